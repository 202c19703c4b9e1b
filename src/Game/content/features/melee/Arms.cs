/*
 * Lists the melee weapons as data, with their numbers, blows and the code that draws them. Other
 * code walks All to make items, templates, animations and attack settings, and finds a weapon
 * again by its name, so names must be unique. The drawing methods build upwards from a fist at the
 * origin, and a weapon's Length has to agree with where its drawing ends, because a swing's reach
 * is worked out from it.
 */
using static Game.Content.Swings;

namespace Game.Content;

/// <summary>How an arm holds what it carries, between blows.</summary>
public enum Carry { None, Lowered, Shouldered, Shield }

/// <summary>One kind of melee weapon.</summary>
/// <param name="Length">Metres from the fist to the tip.</param>
/// <param name="Shape">Drawn upright, the fist at the origin and the edge ahead.</param>
/// <param name="Combo">What one press after the other gives.</param>
public sealed record Arm(string Name, string Description, float Length, float Damage, Action<MeshBuilder> Shape, Blow[] Combo, Blow Heavy)
{
    public float Weight { get; init; } = 2;
    /// <summary>
    /// Handling sends this to the right arm while the weapon is at ease, and to the left one too
    /// for a pair.
    /// </summary>
    public Carry Carried { get; init; } = Carry.Lowered;
    public Timbre Timbre { get; init; } = Timbre.Blade;
    public bool IsPair { get; init; }
    public bool Cuts { get; init; }
    /// <summary>It goes with a shield, and sends shots back.</summary>
    public bool IsKnightly { get; init; }
    public bool ComesBack { get; init; }
    /// <summary>Its heavy blow shoots.</summary>
    public bool Casts { get; init; }
    /// <summary>Metres across its flat, with which it lies against the back.</summary>
    public float Thickness { get; init; } = 0.02f;
}

/// <summary>All melee weapons, and the shield.</summary>
public static class Arms
{
    /// <summary>
    /// Catalog and weapon carrier both register the shield under this name, which ties the item to
    /// its prefab.
    /// </summary>
    public const string Shield = "Round Shield";

    static readonly Color steel = Color.Hex(0xD5DEE6), darkSteel = Color.Hex(0x6E7B8A), brass = Color.Hex(0xE0B04A);
    static readonly Color leather = Color.Hex(0x3B2A24), ash = Color.Hex(0xD9A566), glow = Color.Hex(0x6FE3FF);

    public static readonly Arm Bat = new("Bat", "Plain wood. Its heavy blow floors anybody.", 0.8f, 24, DrawBat, [Slash, BackSlash], Smash)
    {
        Timbre = Timbre.Wood,
        Carried = Carry.Shouldered,
        Thickness = 0.06f,
    };

    /// <summary>
    /// Length is where the drawing ends: the blade's last piece starts at 0.79 and is 0.13 long,
    /// which gives 0.92.
    /// </summary>
    public static readonly Arm Sword = new("Sword", "Goes with a shield, and sends shots back while it blocks.", 0.92f, 22, DrawSword,
        [Slash, BackSlash, Thrust], Chop)
    {
        IsKnightly = true,
        Cuts = true,
    };

    public static readonly Arm Blades = new("Twin Blades", "One for each hand, and no pause between them.", 0.58f, 19, DrawBlade,
        [Slash, LeftSlash, BackSlash, Thrust], Chop)
    {
        IsPair = true,
    };

    public static readonly Arm Hammer = new("Hammer", "Thrown, it sticks where it lands. Called, it comes back.", 0.66f, 30, DrawHammer,
        [Slash, BackSlash], Smash)
    {
        Timbre = Timbre.Iron,
        Carried = Carry.Shouldered,
        ComesBack = true,
        Weight = 5,
        Thickness = 0.07f,
    };

    public static readonly Arm Staff = new("Storm Staff", "Its heavy blow sends a bolt.", 0.95f, 16, DrawStaff, [Slash, BackSlash], Cast)
    {
        Timbre = Timbre.Wood,
        Casts = true,
        Thickness = 0.04f,
    };

    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below the weapons or
    /// it would hold nulls. Lists built from it are later paired up by position, so its order must
    /// not change while the game runs.
    /// </summary>
    public static readonly Arm[] All = [Bat, Sword, Blades, Hammer, Staff];

    /// <summary>
    /// Null if no weapon has exactly that name; Handling relies on this to leave unknown weapons
    /// alone.
    /// </summary>
    public static Arm Named(string name) => Array.Find(All, arm => arm.Name == name);

    /// <summary>
    /// The grip runs from -0.1 to 0.09, around the fist at the origin. Shafts that follow it start
    /// at 0.09.
    /// </summary>
    static void Handle(MeshBuilder mesh, Color end) => mesh
        .In(leather).Pillar(new(0, -0.1f, 0), 0.018f, 0.19f, sides: 8)
        .In(end).Ball(new(0, -0.11f, 0), new(0.029f, 0.02f, 0.029f), 8);

    static void DrawBat(MeshBuilder mesh)
    {
        Handle(mesh, ash);
        // Wood from 0.09 to 0.45, a red band up to 0.5, then wood to 0.77, where a ball rounds off
        // the end at 0.8.
        mesh.In(ash).Pillar(new(0, 0.09f, 0), 0.018f, 0.36f, 0.04f).Pillar(new(0, 0.5f, 0), 0.041f, 0.27f, 0.044f)
            .Ball(new(0, 0.77f, 0), new(0.044f, 0.03f, 0.044f))
            .In(Color.Hex(0xC8402F)).Pillar(new(0, 0.45f, 0), 0.041f, 0.05f);
    }

    static void DrawSword(MeshBuilder mesh)
    {
        Handle(mesh, brass);
        // The last number narrows a block's upper end: 0.07 times 0.8 is 0.056, the width at which
        // the point begins. The dark strip is 0.02 thick against the blade's 0.016, so it shows on
        // both faces.
        mesh.In(brass).Block(new(0, 0.08f, 0), new(0.035f, 0.03f, 0.22f))
            .In(steel).Block(new(0, 0.11f, 0), new(0.016f, 0.68f, 0.07f), 0.8f).Block(new(0, 0.79f, 0), new(0.013f, 0.13f, 0.056f), 0.05f)
            .In(darkSteel).Block(new(0, 0.11f, 0), new(0.02f, 0.56f, 0.016f), 0.8f);
    }

    static void DrawBlade(MeshBuilder mesh)
    {
        Handle(mesh, darkSteel);
        // This blade widens instead: 0.045 times 1.5 is 0.0675, where the tip takes over at 0.44.
        mesh.In(darkSteel).Pillar(new(0, 0.08f, 0), 0.045f, 0.014f)
            .In(steel).Block(new(0, 0.09f, 0), new(0.012f, 0.35f, 0.045f), new Vector2(1, 1.5f))
            .Block(new(0, 0.44f, 0), new(0.012f, 0.14f, 0.0675f), 0.05f);
    }

    static void DrawHammer(MeshBuilder mesh)
    {
        Handle(mesh, brass);
        // The glowing band is slightly larger than the head in width and height, so it stands out
        // from it instead of flickering in the same plane.
        mesh.In(darkSteel).Pillar(new(0, 0.09f, 0), 0.02f, 0.43f, sides: 8).Block(new(0, 0.51f, 0), new(0.12f, 0.13f, 0.24f))
            .In(glow).Block(new(0, 0.5f, 0), new(0.135f, 0.15f, 0.04f));
        // One cap for each end of the head. They reach from 0.105 to 0.155 along z and so overlap
        // the head, which ends at 0.12.
        foreach (var end in (float[])[-0.13f, 0.13f]) mesh.In(brass).Block(new(0, 0.49f, end), new(0.15f, 0.17f, 0.05f));
    }

    /// <summary>
    /// It does without Handle, as its leather shaft runs in one piece from -0.3 to 0.75, through
    /// the fist.
    /// </summary>
    static void DrawStaff(MeshBuilder mesh) => mesh
        .In(leather).Pillar(new(0, -0.3f, 0), 0.016f, 1.05f, 0.021f, sides: 8)
        .In(brass).Ball(new(0, -0.3f, 0), new(0.026f), 8).Pillar(new(0, 0.72f, 0), 0.022f, 0.09f, 0.055f, sides: 8)
        .In(Color.Hex(0xB58CFF)).Ball(new(0, 0.87f, 0), new(0.055f, 0.09f, 0.055f), 6);

    /// <summary>Lying on its back.</summary>
    public static void DrawShield(MeshBuilder mesh) => mesh
        .In(darkSteel).Pillar(Vector3.Zero, 0.31f, 0.022f, sides: 20)
        .In(Color.Hex(0x2E6F8E)).Pillar(new(0, 0.022f, 0), 0.28f, 0.025f, 0.2f, sides: 20)
        .In(brass).Ball(new(0, 0.045f, 0), new(0.07f, 0.045f, 0.07f)).Block(new(0, 0.03f, 0), new(0.4f, 0.02f, 0.04f))
        .Block(new(0, 0.03f, 0), new(0.04f, 0.02f, 0.4f));
}
