namespace Game.Content;

/// <summary>What the player has chosen in the options, kept between runs under the option's name.</summary>
public static class Preferences
{
    public const string Sound = "Sound", PictureQuality = "Picture quality", SmoothEdges = "Smooth edges", WindowSize = "Window size",
        FullScreen = "Full screen", MouseSpeed = "Mouse speed", InvertMouse = "Invert mouse", Language = "Language",
        ByTouch = "Touch controls";

    public const float FullVolume = 10;
    public static readonly string[] Qualities = ["Low", "Medium", "High"];
    public static readonly Vector2[] Sizes = [new(800, 600), new(1280, 720), new(1600, 900), new(1920, 1080), new(2560, 1440)];

    /// <summary>The buttons on the screen instead of keys, wherever he goes from here. On a phone every scene begins with them.</summary>
    public static bool PlaysByTouch
    {
        get => Devices.IsTouchPlatform || Settings.GetInt(KeyOf(ByTouch)) == 1;
        set => Settings.SetInt(KeyOf(ByTouch), value ? 1 : 0);
    }

    public static string KeyOf(string option) => "Option " + option;
    public static string NameOf(Vector2 size) => $"{size.X} x {size.Y}";

    /// <summary>Once, when the window is there: what belongs to the machine rather than to a scene.</summary>
    public static void ApplyAtLaunch()
    {
        Audio.Volume = Maths.Clamp01(Settings.GetFloat(KeyOf(Sound), FullVolume) / FullVolume);
        if (Array.IndexOf(Qualities, Settings.GetString(KeyOf(PictureQuality))) is >= 0 and var level) Quality.Level = level;
        if (Texts.TryNumber(Settings.GetString(KeyOf(SmoothEdges)), out int samples)) Quality.AntiAliasing = samples;

        var size = Array.Find(Sizes, size => NameOf(size) == Settings.GetString(KeyOf(WindowSize)));
        var full = Settings.GetInt(KeyOf(FullScreen)) == 1;
        if (size != default) Screen.SetSize((int)size.X, (int)size.Y, full);
        else if (full) Screen.SetSize(Screen.Width, Screen.Height, fullScreen: true);
    }
}
