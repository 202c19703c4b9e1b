namespace Game.Content;

public enum EnemyKind { Thug, Bruiser, Blade, Gunman, Trooper, Adept, Thief, Conjurer, Turret }

/// <summary>The hero's enemies, by kind. Each asks something else of the player.</summary>
public static class Enemies
{
    static readonly Dictionary<(EnemyKind, bool Hunts), SceneObject> templates = [];

    /// <summary>One that minds its own business until it sees or hears the hero.</summary>
    public static SceneObject OnGuard(EnemyKind kind) => Kept(kind, hunts: false);

    /// <summary>One that knows where the hero is, and never gives up.</summary>
    public static SceneObject ForMission(EnemyKind kind) => Kept(kind, hunts: true);

    /// <summary>A template of the caller's own, to add to.</summary>
    public static SceneObject Make(EnemyKind kind, bool hunts) => kind switch
    {
        EnemyKind.Thug => Person("Thug", Looks.Thug, hunts, health: 60, Temper.Brawler, new FistsFeature { Damage = 8 }),
        EnemyKind.Bruiser => Person("Bruiser", Looks.Brute, hunts, health: 130, Temper.Heavy, new FistsFeature { Damage = 14 },
            new MeleeFeature { Holds = Arms.Bat, Strength = 0.55f }),
        EnemyKind.Blade => Person("Blade", EnemyLooks.Blade, hunts, health: 50, Temper.Nimble, new FistsFeature { Damage = 7 },
            new MeleeFeature { Holds = Arms.Blades, Strength = 0.45f }),
        EnemyKind.Gunman => Person("Gunman", EnemyLooks.Gunman, hunts, health: 50, Temper.Shooter, new FirearmsFeature { Gun = "Pistol" }),
        EnemyKind.Trooper => Person("Trooper", Looks.Trooper, hunts, health: 80, Temper.Marksman, new FirearmsFeature { Gun = "Rifle" }),
        EnemyKind.Adept => Person("Adept", EnemyLooks.Adept, hunts, health: 70, Temper.Caster,
            new PowersFeature { Damage = 9, Color = EnemyLooks.Bolt }, new AbilitiesFeature()),
        EnemyKind.Thief => Person("Thief", EnemyLooks.Thief, hunts, health: 70, Temper.Sly, new FistsFeature { Damage = 6 },
            new MeleeFeature { Strength = 0.45f }),
        EnemyKind.Conjurer => Person("Conjurer", EnemyLooks.Conjurer, hunts, health: 70, Temper.Aloof, new FistsFeature { Damage = 7 },
            new MeleeFeature { Holds = Arms.Staff, Strength = 0.55f }),
        _ => Turret.Make(AITurret.weaponType.machineGun, reach: hunts ? 30 : Turret.GuardedRadius),
    };

    /// <summary>Into the scene, on guard. What is returned is what moves and can be hurt.</summary>
    public static SceneObject Spawn(EnemyKind kind, Vector3 feet, float yaw = 0) =>
        SceneObject.Instantiate(OnGuard(kind), feet, Quaternion.Euler(0, yaw, 0)).GetComponentInChildren<health>().SceneObject;

    static SceneObject Kept(EnemyKind kind, bool hunts) =>
        templates.TryGetValue((kind, hunts), out var known) ? known : templates[(kind, hunts)] = Make(kind, hunts);

    static SceneObject Person(string name, Look look, bool hunts, float health, Temper temper, params Feature[] arms)
    {
        var mind = new EnemiesFeature { Temper = temper, Faction = Factions.Gang, Hunts = hunts };
        var enemy = Character.AI(name, look, Tags.Enemy, [mind, .. arms]);
        enemy.Health.healthAmount = enemy.Health.maxHealthAmount = health;
        Visor.MakeScannable(enemy);
        Siphon.MakeDrainable(enemy);
        Loot.AddTo(enemy);
        GrowthFeature.Reward(enemy);
        enemy.Add<Drowning>().Chest = enemy.Bone(HumanBone.Chest);
        return enemy.Root;
    }
}
