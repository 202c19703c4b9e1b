using static Zelmar.findObjectivesSystem;

namespace Game.Content;

/// <summary>How somebody fights.</summary>
public sealed record Temper
{
    /// <summary>What it likes best. Without the feature for that, it takes a gun if it has one, or else its fists.</summary>
    public AIAttackType Style = AIAttackType.closeCombat;
    /// <summary>Of the hero's run.</summary>
    public float Pace = 0.9f;
    /// <summary>Seconds between two attacks, or two shots.</summary>
    public Vector2 Rest = new(1, 1.8f);
    public bool Combos, Blocks, Dodges;
    /// <summary>With a punch that lands, the melee weapon that its target holds.</summary>
    public bool Steals;
    /// <summary>Sends bolts from its staff, and strikes only who comes close.</summary>
    public bool Conjures;

    // ---- from afar

    /// <summary>It comes no nearer than y, and backs away from who is nearer than x.</summary>
    public Vector2 Distance = new(0, 8);
    /// <summary>Of one bullet. The hero's own are far worse.</summary>
    public float ShotDamage = 7;

    public static readonly Temper Brawler = new();
    public static readonly Temper Heavy = new() { Style = AIAttackType.melee, Pace = 0.7f, Rest = new(1.3f, 2), Blocks = true };
    public static readonly Temper Nimble = new()
    {
        Style = AIAttackType.melee, Pace = 1, Rest = new(1, 1.6f), Combos = true, Dodges = true,
    };
    public static readonly Temper Shooter = new() { Style = AIAttackType.weapons, Rest = new(1.3f) };
    public static readonly Temper Marksman = new()
    {
        Style = AIAttackType.weapons, Rest = new(0.55f), Distance = new(8, 15), ShotDamage = 4,
    };
    public static readonly Temper Caster = new() { Style = AIAttackType.powers, Rest = new(1.5f), Distance = new(5, 11), Dodges = true };
    public static readonly Temper Sly = new() { Pace = 1, Steals = true };
    public static readonly Temper Aloof = new()
    {
        Style = AIAttackType.melee, Pace = 0.8f, Rest = new(1.4f, 2.2f), Conjures = true, Distance = new(0, 9), ShotDamage = 10,
    };
    public static readonly Temper Loyal = new() { Pace = 1, Rest = new(0.6f, 1) };
}
