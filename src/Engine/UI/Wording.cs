namespace Engine;

/// <summary>
/// Between what a text holds and what the player reads. Texts keep their own wording, so code can compare it; everything
/// that draws letters asks here first.
/// </summary>
public static class Wording
{
    static Func<string, string> translator;

    /// <summary>None: every text is shown as it is written.</summary>
    public static Func<string, string> Translator
    {
        get => translator;
        set
        {
            translator = value;
            Changed();
        }
    }

    /// <summary>Rises whenever the same text may read differently.</summary>
    public static int Version { get; private set; }

    /// <summary>The texts on the screen ask again.</summary>
    public static void Changed() => Version++;

    public static string Of(string text) => string.IsNullOrEmpty(text) ? "" : translator is null ? text : translator(text);

    /// <summary>The usual rules leave a small letter in the middle of "STRAßE".</summary>
    public static string InCapitals(string text) => text?.ToUpperInvariant().Replace('ß', 'ẞ');
}
