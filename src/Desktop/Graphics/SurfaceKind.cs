namespace Desktop.Graphics;

/// <summary>One member of the shader family: how the surfaces of a material are drawn.</summary>
sealed class SurfaceKind
{
    static readonly Dictionary<string, SurfaceKind> byName = new(StringComparer.OrdinalIgnoreCase);

    static readonly SurfaceKind
        lit = new("LIT HAZE"),
        unlit = new("GLOW HAZE") { CastsShadow = false },
        transparent = new("LIT HAZE") { Blends = true },
        additive = new("SPOT") { Blends = true, Adds = true, TwoSided = true };

    static SurfaceKind()
    {
        Add(lit, "Lit");
        Add(unlit, "Unlit");
        Add(transparent, "Transparent", "Legacy Shaders/Transparent/Diffuse", "Vertex Alpha");
        Add(new("HAZE") { Blends = true, TwoSided = true }, "Unlit Transparent", "Sprites/Default", "Line");
        Add(additive, "Glow", "Particles");
        Add(new("SPOT HAZE") { Blends = true, TwoSided = true }, "Spot", "Smoke");
        Add(new("LIT HAZE WATER"), "Water");
        Add(new("LIT HAZE WATER") { Blends = true }, "Clear Water");
        Add(new("LIT HAZE CUTOUT") { TwoSided = true }, "Cutout");
        Add(new("LIT HAZE LEAVES"), "Leaves");
        Add(new("LIT HAZE CLOTH") { IsCloth = true }, "Cloth");
        Add(new("LIT HAZE SIGN"), "Sign");
        Add(new("LIT HAZE FACADE") { SecondColor = "_Windows" }, "Facade");
        Add(new("LIT HAZE")
        {
            Amount = "_Outline", SecondColor = "_OutlineColor",
            Hull = new("OUTLINE") { IsHull = true, CastsShadow = false }
        }, "Outlined", "Outline");
        Add(new("LIT HAZE DISSOLVE")
        {
            Amount = "_Amount", SecondColor = "_DissolveColor", SecondTexture = "_DissolveTexture",
            TwoSided = true
        }, "Dissolve");
        Add(new("LIT SEETHROUGH") { Blends = true, Amount = "_TransparentAmount" }, "See Through");
        Add(new("LIT HAZE STIPPLE") { Amount = "_TransparentAmount", Extra = "_StippleSize" }, "Stipple");
        Add(new("LIT HAZE STIPPLE CLOSEUP") { Amount = "_TransparentAmount", Extra = "_StippleSize" }, "Close Up");
    }

    static void Add(SurfaceKind kind, params string[] names)
    {
        foreach (var name in names) byName[name] = kind;
    }

    readonly string[] switches;
    readonly ShaderProgram[] programs = new ShaderProgram[128];

    SurfaceKind(string switches) => this.switches = switches.Split(' ');

    /// <summary>Shows what lies behind: drawn last, from back to front.</summary>
    public bool Blends { get; private init; }
    public bool Adds { get; private init; }
    public bool TwoSided { get; private init; }
    public bool CastsShadow { get; private init; } = true;
    /// <summary>Drawn a second time with this kind of surface, as a shell around the thing.</summary>
    public SurfaceKind Hull { get; private init; }
    public bool IsHull { get; private init; }
    /// <summary>An awning that gives way as a whole, so its instances tell how far it reaches in place of a second colour.</summary>
    public bool IsCloth { get; private init; }

    /// <summary>Which of the material's properties drive the kind.</summary>
    public string Amount { get; private init; } = "_Amount";
    public string Extra { get; private init; } = "_Glow";
    public string SecondColor { get; private init; } = "_SecondColor";
    public string SecondTexture { get; private init; } = "_SecondTexture";

    /// <summary>An unknown name gets the nearest kind, so that nothing vanishes for a slip of the pen.</summary>
    public static SurfaceKind Find(string name)
    {
        if (byName.TryGetValue(name, out var kind)) return kind;
        kind = name.Contains("particle", StringComparison.OrdinalIgnoreCase) ||
            name.Contains("additive", StringComparison.OrdinalIgnoreCase) ? additive
            : name.Contains("transparent", StringComparison.OrdinalIgnoreCase) ? transparent
            : name.Contains("unlit", StringComparison.OrdinalIgnoreCase) ? unlit : lit;
        Engine.Log.Warning($"No shader is called \"{name}\".");
        return byName[name] = kind;
    }

    public static void ForgetPrograms()
    {
        foreach (var kind in byName.Values)
        {
            Array.Clear(kind.programs);
            if (kind.Hull is not null) Array.Clear(kind.Hull.programs);
        }
    }

    public ShaderProgram Program(in Look look, Lighting lighting)
    {
        bool skinned = look.Skinned, textured = look.Texture is not null, grained = look.Second is not null;
        int at = (int)lighting + (skinned ? 16 : 0) + (textured ? 32 : 0) + (grained ? 64 : 0);
        if (programs[at] is { } made) return made;
        var all = new List<string>(switches);
        if (skinned) all.Add("SKINNED");
        if (textured) all.Add("TEXTURED");
        if (grained) all.Add("GRAIN");
        foreach (var part in Enum.GetValues<Lighting>())
            if (part != Lighting.Plain && lighting.HasFlag(part)) all.Add(part.ToString().ToUpperInvariant());
        return programs[at] = new ShaderProgram("frame vertex", "frame light surface", all.ToArray());
    }
}

/// <summary>What light there is in a picture.</summary>
[Flags]
enum Lighting
{
    Plain = 0, Shadows = 1, Overhead = 2, Lamps = 4,
    /// <summary>Smoother edges of shadows.</summary>
    Fine = 8,
}
