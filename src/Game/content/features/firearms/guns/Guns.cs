namespace Game.Content;

/// <summary>All that <see cref="GunKit"/> needs to make a gun.</summary>
/// <param name="Key">Its number key, from 1.</param>
/// <param name="Load">Sets what and how it fires; muzzle and shell port are in place by then.</param>
public sealed record Gun(string Name, int Key, GunModel Model, GunStance Stance, Holster Holster, Action<playerWeaponSystem> Load)
{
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

/// <summary>Where a gun hangs on the body: a spot of the resting skeleton, and the bone that carries it along.</summary>
/// <param name="Clear">On the way to the hands, where the gun has come free of the body.</param>
public sealed record Holster(HumanBone Bone, Placement Kept, Placement Clear)
{
    public static readonly Holster Hip = new(HumanBone.Hips, new(0.205f, 0.96f, -0.05f, pitch: 94), new(0.27f, 1.1f, 0.08f, pitch: 70));

    public static readonly Holster Back = OnBack(-0.03f, 1.29f, -0.145f, lean: 22);
    /// <summary>With room for a thick one.</summary>
    public static readonly Holster BackOuter = OnBack(-0.1f, 1.21f, -0.185f, lean: 20);

    /// <summary>Muzzle down, flat against the back, where the hand can take the grip from behind the hip.</summary>
    static Holster OnBack(float x, float y, float z, float lean) => new(HumanBone.Chest,
        new(new(x, y, z), Quaternion.Euler(0, 0, -lean) * Maths.LookRotation(Vector3.Down, Vector3.Right)),
        new(0.38f, 1.13f, -0.1f, pitch: 70, yaw: 35));
}

/// <summary>
/// To add a gun: draw it in <see cref="GunModels"/>, say how it fires in <see cref="GunRecipes"/>, pick a <see cref="GunStance"/> and a
/// <see cref="Holster"/>, put it into <see cref="All"/>, and give its name a German row. It is then on the hero's wheel, on the Range's
/// table and at an AI's call, and EveryGunTests checks its grips and its aim.
/// </summary>
public static class Guns
{
    public static readonly Gun Pistol = new("Pistol", 1, GunModels.Pistol, GunStance.Handgun, Holster.Hip, GunRecipes.Pistol)
    {
        Kick = 0.045f, Rise = 11, Settles = 0.14f, Zoom = 60, BlowDamage = 20, Finish = Fittings.OnPistol,
    };

    /// <summary>The other half of the pair.</summary>
    public static readonly Gun SecondPistol =
        Pistol with { Name = "Second Pistol", Key = 5, Model = GunModels.BlackPistol, LeftHanded = true };

    public static readonly Gun Rifle = new("Rifle", 2, GunModels.Rifle, GunStance.LongGun, Holster.Back, GunRecipes.Rifle)
    {
        Kick = 0.028f, Rise = 1.5f, Settles = 0.07f, Zoom = 48, Finish = Fittings.OnRifle,
    };

    public static readonly Gun Shotgun = new("Shotgun", 3, GunModels.Shotgun, GunStance.LongGun, Holster.Back, GunRecipes.Shotgun)
    {
        Kick = 0.075f, Rise = 9, Settles = 0.26f, Zoom = 60, BlowDamage = 30,
    };

    public static readonly Gun Launcher =
        new("Rocket Launcher", 4, GunModels.Launcher, GunStance.OnShoulder, Holster.BackOuter, GunRecipes.Launcher)
        {
            Kick = 0.09f, Rise = 5, Settles = 0.4f, BlowDamage = 40,
        };

    public static readonly Gun[] Usual = [Pistol, Rifle, Shotgun, Launcher, SecondPistol, GravityGun.Gun];
    public static readonly Gun[] All = [.. Usual, .. FittedGuns.All, .. SpecialGuns.All, Phone.Gun];
}
