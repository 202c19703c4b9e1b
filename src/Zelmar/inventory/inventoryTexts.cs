namespace Zelmar;

/// <summary>The wording of things and of the messages about them.</summary>
public static class inventoryTexts
{
    /// <summary>In the player's language. Ask before a number or a name goes into a text: no table knows it afterwards.</summary>
    public static string localized(string text) => string.IsNullOrEmpty(text)
        ? ""
        : Wording.Of(gameLanguageSelector.checkLanguageActiveValue ? inventoryLocalizationManager.GetLocalizedValue(text) : text);

    public static string withAmount(string message, int amount) => localized(message).Replace("-AMOUNT-", amount.ToString());

    /// <summary>A text as it stands in the tables: the label translates it itself, and so follows the language.</summary>
    public static void writeName(Text label, string text) => write(label, Wording.Translator == null ? localized(text) : text);

    public static void write(Text label, string text)
    {
        if (label) label.Content = text;
    }
}
