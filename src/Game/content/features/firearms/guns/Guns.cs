namespace Game.Content;

/// <summary>All that <see cref="GunKit"/> needs to make a gun.</summary>
/// <param name="Load">Sets what and how it fires; muzzle and shell port are in place by then.</param>
public sealed record Gun(string Name, GunModel Model, GunStance Stance, Holster Holster, Action<playerWeaponSystem> Load)
{
    /// <summary>None for a tool that needs none.</summary>
    public Ammunition Ammo { get; init; }
    /// <summary>What only burns, shines, heals or lays something doesn't, nor does a tool: no enemy can fight with it.</summary>
    public bool Shoots { get => field && Ammo != null; init; } = true;
    /// <summary>On a table of its own feature, or nowhere. All others lie on the long table at the Range.</summary>
    public bool LiesElsewhere { get; init; }
    /// <summary>How far a shot throws it back, in metres, and its muzzle up, in degrees.</summary>
    public float Kick { get; init; } = 0.04f;
    public float Rise { get; init; } = 3;
    /// <summary>Seconds in which it is back in its pose.</summary>
    public float Settles { get; init; } = 0.12f;
    /// <summary>Degrees of view while aiming in first person.</summary>
    public float Zoom { get; init; } = 55;
    public float BlowDamage { get; init; } = 25;
    /// <summary>Others see it drawn and held with the left hand, so that it can hang on the left hip.</summary>
    public bool LeftHanded { get; init; }
    /// <summary>Too bulky for its holster, or sharing the hip with another: it shows only in the hands.</summary>
    public bool HiddenWhenKept { get; init; }
    /// <summary>Runs when the gun is complete, for what the kit does not set: attachments, a sight, abilities.</summary>
    public Action<Character, IKWeaponSystem> Finish { get; init; }
}

/// <summary>What goes into a gun's magazine, and the box that it is found in.</summary>
/// <param name="Rounds">In a box.</param>
/// <param name="Paint">Of the box.</param>
public sealed record Ammunition(string Name, int Rounds, int Paint);

/// <summary>Where a gun hangs on the body: a spot of the resting skeleton, and the bone that carries it along.</summary>
/// <param name="Clear">On the way to the hands, where the gun has come free of the body.</param>
public sealed record Holster(HumanBone Bone, Placement Kept, Placement Clear)
{
    public static readonly Holster Hip = new(HumanBone.Hips, new(0.17f, 0.95f, -0.03f, pitch: 94), new(0.27f, 1.1f, 0.08f, pitch: 70));

    public static readonly Holster Back = OnBack(-0.03f, 1.29f, -0.145f, lean: 22);
    /// <summary>With room for a thick one.</summary>
    public static readonly Holster BackOuter = OnBack(-0.1f, 1.21f, -0.185f, lean: 20);

    /// <summary>Muzzle down, flat against the back, where the hand can take the grip from behind the hip.</summary>
    static Holster OnBack(float x, float y, float z, float lean) => new(HumanBone.Chest,
        new(new(x, y, z), Quaternion.Euler(0, 0, -lean) * Maths.LookRotation(Vector3.Down, Vector3.Right)),
        new(0.38f, 1.13f, -0.1f, pitch: 70, yaw: 35));
}

/// <summary>
/// Who stands in <see cref="All"/> is on the hero's wheel, on the long table at the Range and at an enemy's call. EveryGunTests checks its
/// grips and its aim.
/// </summary>
public static class Guns
{
    public static readonly Gun Pistol = new("Pistol", GunModels.Pistol, GunStance.Handgun, Holster.Hip, GunRecipes.Pistol)
    {
        Ammo = new("Pistol Ammo", Rounds: 24, Paint: 0xD9A441),
        Kick = 0.045f, Rise = 11, Settles = 0.14f, Zoom = 60, BlowDamage = 20, Finish = Fittings.OnPistol,
    };

    /// <summary>The other half of the pair.</summary>
    public static readonly Gun SecondPistol =
        Pistol with { Name = "Second Pistol", Model = GunModels.BlackPistol, LeftHanded = true };

    public static readonly Gun Rifle = new("Rifle", GunModels.Rifle, GunStance.LongGun, Holster.Back, GunRecipes.Rifle)
    {
        Ammo = new("Rifle Ammo", Rounds: 60, Paint: 0x5E7F4A),
        Kick = 0.028f, Rise = 1.5f, Settles = 0.07f, Zoom = 48, Finish = Fittings.OnRifle,
    };

    public static readonly Gun Shotgun = new("Shotgun", GunModels.Shotgun, GunStance.LongGun, Holster.Back, GunRecipes.Shotgun)
    {
        Ammo = new("Shotgun Ammo", Rounds: 12, Paint: 0xB5412F),
        Kick = 0.075f, Rise = 9, Settles = 0.26f, Zoom = 60, BlowDamage = 30,
    };

    public static readonly Gun Launcher =
        new("Rocket Launcher", GunModels.Launcher, GunStance.OnShoulder, Holster.BackOuter, GunRecipes.Launcher)
        {
            Ammo = new("Rockets", Rounds: 2, Paint: 0x566B8C),
            Kick = 0.09f, Rise = 5, Settles = 0.4f, BlowDamage = 40,
        };

    /// <summary>Its place here is also the number that takes a gun to hand.</summary>
    public static readonly Gun[] All =
        [Pistol, Rifle, Shotgun, Launcher, SecondPistol, GravityGun.Gun, .. FittedGuns.All, .. SpecialGuns.All, Phone.Gun];

    /// <summary>One for each kind of ammunition.</summary>
    public static readonly Gun[] Fed = [.. All.Where(static gun => gun.Ammo != null).DistinctBy(static gun => gun.Ammo)];
}
