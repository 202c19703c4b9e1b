namespace Game.Content;

/// <summary>
/// The hero's enemies. Each asks something else of the player. Those in <see cref="All"/> can be called on the Drill Ground, and
/// missions name them in <see cref="Levels"/>.
/// </summary>
public static class Enemies
{
    public static readonly Enemy Thug =
        new("Thug", Looks.Thug, Temper.Brawler, Health: 60, Color.Hex(0xA8232B), new FistsFeature { Damage = 8 });

    public static readonly Enemy Bruiser = new("Bruiser", Looks.Brute, Temper.Heavy, Health: 130, Color.Hex(0x4F5B2E),
        new FistsFeature { Damage = 14 }, new MeleeFeature { Holds = Arms.Bat, Strength = 0.55f });

    public static readonly Enemy Blade = new("Blade", EnemyLooks.Blade, Temper.Nimble, Health: 50, Color.Yellow,
        new FistsFeature { Damage = 7 }, new MeleeFeature { Holds = Arms.Blades, Strength = 0.45f });

    public static readonly Enemy Gunman =
        new("Gunman", EnemyLooks.Gunman, Temper.Shooter, Health: 50, Color.White, new FistsFeature { Damage = 6 },
            new FirearmsFeature { Gun = Guns.Pistol });

    public static readonly Enemy Trooper =
        new("Trooper", Looks.Trooper, Temper.Marksman, Health: 80, Color.Grey, new FistsFeature { Damage = 8 },
            new FirearmsFeature { Gun = Guns.Rifle });

    public static readonly Enemy Adept = new("Adept", EnemyLooks.Adept, Temper.Caster, Health: 70, Color.Hex(0x6226B8),
        new PowersFeature { Damage = 9, Color = EnemyLooks.Bolt }, new AbilitiesFeature());

    public static readonly Enemy Thief = new("Thief", EnemyLooks.Thief, Temper.Sly, Health: 70, Color.Black,
        new FistsFeature { Damage = 6 }, new MeleeFeature { Strength = 0.45f });

    public static readonly Enemy Conjurer = new("Conjurer", EnemyLooks.Conjurer, Temper.Aloof, Health: 70, Color.Hex(0xF07818),
        new FistsFeature { Damage = 7 }, new MeleeFeature { Holds = Arms.Staff, Strength = 0.55f });

    public static readonly Enemy[] All = [Thug, Bruiser, Blade, Gunman, Trooper, Adept, Thief, Conjurer];

    public static Enemy Named(string name) => Array.Find(All, enemy => enemy.Name == name) ?? throw WiringException.Unknown("enemy", name);
}
