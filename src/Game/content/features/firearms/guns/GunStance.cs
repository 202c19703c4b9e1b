namespace Game.Content;

/// <summary>
/// How a kind of gun is held. Every spot is that of the gun's grip: as others see it, on the resting skeleton, which stands on the
/// origin and is 1.8 m tall; as its owner sees it, from the eyes.
/// </summary>
public sealed class GunStance : DataAsset
{
    public required Placement Carry, Run, Aim, Reload;
    /// <summary>Aimed, but with a wall in the way.</summary>
    public required Placement Blocked;
    public required Placement WindUp, Strike;
    /// <summary>Degrees by which the chest turns behind the aimed gun, bringing the other shoulder forward.</summary>
    public float ChestTurn;
    /// <summary>What the aimed gun turns about.</summary>
    public Vector3 Pivot = new(0.12f, 1.45f, -0.02f);

    public required Placement Seen, SeenRunning, SeenReloading, SeenStriking;
    /// <summary>Metres from the eye to the rear sight.</summary>
    public float EyeRelief;

    /// <summary>In one hand, by itself or as half of a pair.</summary>
    public GunStance OneHanded;

    static readonly GunStance handgunOfPair = new()
    {
        Carry = new(0.26f, 1.04f, 0.2f, pitch: 48),
        Run = new(0.26f, 1.12f, 0.22f, pitch: 35),
        Aim = new(0.19f, 1.45f, 0.56f, roll: 8),
        Reload = new(0.25f, 1.1f, 0.1f, pitch: 12, yaw: 12),
        Blocked = new(0.24f, 1.42f, 0.24f, pitch: -75),
        WindUp = new(0.3f, 1.58f, 0.14f, pitch: -85),
        Strike = new(0.16f, 1.4f, 0.5f, pitch: -40),
        Pivot = new(0, 1.44f, 0),
        Seen = new(0.2f, -0.19f, 0.4f, yaw: -1, roll: 5),
        SeenRunning = new(0.22f, -0.22f, 0.34f, pitch: -40),
        SeenReloading = new(0.2f, -0.42f, 0.3f, pitch: 45),
        SeenStriking = new(0.1f, -0.12f, 0.52f, pitch: -45, roll: 25),
    };

    public static readonly GunStance Handgun = new()
    {
        Carry = new(0.04f, 1.15f, 0.33f, pitch: 38, yaw: -6),
        Run = new(0.05f, 1.22f, 0.3f, pitch: 32, yaw: -14),
        Aim = new(0.07f, 1.52f, 0.52f),
        Reload = new(0.1f, 1.36f, 0.34f, pitch: -38, yaw: -22, roll: -20),
        Blocked = new(0.08f, 1.42f, 0.26f, pitch: -65),
        WindUp = new(0.16f, 1.52f, 0.24f, pitch: -75),
        Strike = new(0.02f, 1.38f, 0.5f, pitch: -40),
        ChestTurn = 10,
        Pivot = new(0, 1.44f, 0),
        Seen = new(0.13f, -0.17f, 0.36f, yaw: -1),
        SeenRunning = new(0.14f, -0.21f, 0.3f, pitch: -35, yaw: -10),
        SeenReloading = new(0.1f, -0.12f, 0.33f, pitch: -28, yaw: -22, roll: -24),
        SeenStriking = new(0.02f, -0.1f, 0.5f, pitch: -45, roll: 25),
        EyeRelief = 0.32f,
        OneHanded = handgunOfPair,
    };

    public static readonly GunStance LongGun = new()
    {
        Carry = new(0.09f, 1.17f, 0.25f, pitch: 22, yaw: -52),
        Run = new(0.1f, 1.2f, 0.24f, pitch: 10, yaw: -64),
        Aim = new(0.135f, 1.43f, 0.25f),
        Reload = new(0.16f, 1.27f, 0.29f, pitch: -22, yaw: -26, roll: -25),
        Blocked = new(0.14f, 1.27f, 0.22f, pitch: 48, yaw: -28),
        WindUp = new(0.14f, 1.33f, 0.23f, pitch: -12, yaw: -62),
        Strike = new(0.06f, 1.44f, 0.46f, pitch: -8, yaw: -118, roll: 25),
        ChestTurn = 38,
        Seen = new(0.14f, -0.2f, 0.27f, yaw: -1),
        SeenRunning = new(0.12f, -0.23f, 0.26f, pitch: 12, yaw: -42, roll: 12),
        SeenReloading = new(0.13f, -0.15f, 0.3f, pitch: -20, yaw: -24, roll: -28),
        SeenStriking = new(0.04f, -0.13f, 0.46f, pitch: -6, yaw: -105, roll: 30),
        EyeRelief = 0.2f,
    };

    public static readonly GunStance OnShoulder = new()
    {
        Carry = new(0.22f, 1.39f, 0.24f, pitch: 13, yaw: -2),
        Run = new(0.22f, 1.41f, 0.23f, pitch: 8, yaw: -2),
        Aim = new(0.19f, 1.45f, 0.22f),
        Reload = new(0.21f, 1.42f, 0.22f, pitch: 10, yaw: -8),
        Blocked = new(0.2f, 1.33f, 0.2f, pitch: 42),
        WindUp = new(0.21f, 1.45f, 0.14f, pitch: -4),
        Strike = new(0.24f, 1.42f, 0.3f, pitch: -8, yaw: 10),
        ChestTurn = 24,
        Seen = new(0.21f, -0.25f, 0.3f, yaw: -1),
        SeenRunning = new(0.22f, -0.3f, 0.27f, pitch: 14, yaw: -12),
        SeenReloading = new(0.2f, -0.19f, 0.34f, pitch: -18, yaw: -14, roll: -22),
        SeenStriking = new(0.12f, -0.22f, 0.56f, yaw: -6),
        EyeRelief = 0.26f,
    };
}
