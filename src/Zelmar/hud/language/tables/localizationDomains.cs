/*
 * Binds each domain of texts to a static table of its own, so that a key can be looked up without
 * holding a manager. A manager configures its table when it is created; before that the table is
 * disabled and a look-up gives back the key. On a change of language the base class has the table
 * read anew and then calls updateSystemElements, which the domains with screens of their own to
 * redraw override.
 */
namespace ZLM.Localization;

/// <summary>The prompts of devices.</summary>
public class interactionObjectsLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);

    public override void updateSystemElements()
    {
        // Reached only when the table's file was found, and after it was read again. A file
        // without a column for the language still leads here, and look-ups then give back the
        // keys.
        foreach (var devices in SceneObject.FindComponents<usingDevicesSystem>()) devices.updateUIInfo();
    }
}

/// <summary>Names and descriptions of what is carried, sold and stored.</summary>
public class inventoryLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);

    public override void updateSystemElements()
    {
        foreach (var inventory in SceneObject.FindComponents<inventoryManager>()) inventory.updateFullInventorySlots();
        foreach (var vendor in SceneObject.FindComponents<vendorUISystem>()) vendor.updateAllInventoryVendorUI();
    }
}

/// <summary>Missions and their rewards.</summary>
public class missionLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);

    public override void updateSystemElements()
    {
        foreach (var log in SceneObject.FindComponents<objectiveLogSystem>()) log.updateUIElements();
    }
}

/// <summary>Skills and their levels.</summary>
public class skillsLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);
}

/// <summary>What a click on something will do.</summary>
public class pointAndClickLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);
}

/// <summary>The labels of the screens.</summary>
public class UIElementsLocalizationManager : languageLocalizationManager
{
    public static readonly localizationTable table = new();

    protected override localizationTable domain => table;

    /// <summary>
    /// languageCheckerUIElement looks up its key here. Its labels need no updateSystemElements,
    /// because gameLanguageSelector writes them again once the managers have reloaded, if that
    /// update is switched on.
    /// </summary>
    public static string GetLocalizedValue(string key) => table.GetLocalizedValue(key);
}
