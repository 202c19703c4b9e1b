namespace Engine;

/// <summary>The look of the whole interface in one place: colours, type sizes, spacing. Sizes are canvas units.</summary>
public static class Theme
{
    /// <summary>What layouts are made for.</summary>
    public static readonly Vector2 Resolution = new(1920, 1080);

    public static readonly Color Ink = Color.Hex(0xF4F6FA);
    public static readonly Color QuietInk = Color.Hex(0xA9B4C6);
    public static readonly Color Panel = Color.Hex(0x141B2A, 0.88f);
    public static readonly Color PanelEdge = Color.Hex(0xFFFFFF, 0.08f);
    public static readonly Color Surface = Color.Hex(0x374865);
    public static readonly Color SurfaceHover = Color.Hex(0x4A5F84);
    public static readonly Color SurfacePressed = Color.Hex(0x1A2334);
    public static readonly Color Accent = Color.Hex(0xFFB02E);
    public static readonly Color AccentInk = Color.Hex(0x1B1405);
    public static readonly Color Danger = Color.Hex(0xF2545B);
    public static readonly Color Good = Color.Hex(0x57C785);
    /// <summary>Times the colour of what cannot be used.</summary>
    public const float DisabledOpacity = 0.4f;

    public const int Small = 20, Body = 26, Heading = 38, Title = 64;

    public const float Gap = 12, Margin = 24, RowHeight = 56, Radius = 10, Line = 2;
}
