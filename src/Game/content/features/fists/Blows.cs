using static Game.Humanoid.Stances;
using static Zelmar.closeCombatSystem.colliderPlace;

namespace Game.Content;

/// <summary>All punches and kicks, in the order of their combos.</summary>
public static class Blows
{
    public static readonly Blow[] Punches =
    [
        new("Jab", Jab, left_arm, WoundUp: 0.10f, Contact: 0.19f, Over: 0.52f, Strength: 1, Gap: 0.52f),
        new("Cross", Cross, right_arm, WoundUp: 0.11f, Contact: 0.23f, Over: 0.58f, Strength: 1, Gap: 0.62f),
        new("Hook", Hook, left_arm, WoundUp: 0.13f, Contact: 0.24f, Over: 0.62f, Strength: 1.15f, Gap: 0.48f),
        new("Uppercut", Uppercut, right_arm, WoundUp: 0.16f, Contact: 0.27f, Over: 0.78f, Strength: 1.55f, Gap: 0.46f),
    ];

    public static readonly Blow[] Kicks =
    [
        new("Round Kick", RoundKick, right_leg, WoundUp: 0.2f, Contact: 0.31f, Over: 0.82f, Strength: 1.55f, Gap: 0.66f),
        new("Push Kick", PushKick, left_leg, WoundUp: 0.2f, Contact: 0.31f, Over: 0.82f, Strength: 1.7f, Gap: 0.64f) { KnocksDown = true },
    ];

    public static readonly Blow[] AirPunches =
    [
        new("Air Jab", () => AirPunch().Mirrored(), left_arm, 0.11f, 0.24f, 0.52f, Strength: 1, Gap: 0.55f) { InTheAir = true },
        new("Air Cross", AirPunch, right_arm, 0.11f, 0.24f, 0.52f, Strength: 1.55f, Gap: 0.55f) { InTheAir = true },
    ];

    public static readonly Blow[] AirKicks =
    [
        new("Flying Kick", FlyingKick, right_leg, 0.15f, 0.26f, 0.56f, Strength: 1.7f, Gap: 0.58f) { InTheAir = true, KnocksDown = true },
    ];

    /// <summary>An AI leads with its big swings, which read from afar, and floors nobody.</summary>
    public static readonly Blow[] AnnouncedPunches = [Punches[1].Announced(), Punches[2].Announced()];
    public static readonly Blow[] AnnouncedKicks = [Kicks[0].Announced()];

    public static readonly Blow[] All = [.. Punches, .. Kicks, .. AirPunches, .. AirKicks, .. AnnouncedPunches, .. AnnouncedKicks];

    /// <summary>A quick straight from the front hand, out of the shoulder.</summary>
    static KeyPoses Jab() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.10f, (ref p) =>
        {
            (p.HipsTurn.Y, p.Spine, p.Head.Y, p.Hips.Z) = (14, new(10, -24, 0), 6, -0.04f);
            p.Left = new(24, 26, 24, 126, 30, 1) { Reach = -10 };
        })
        .Key(0.19f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.12f, new(0, -0.10f, 0.05f));
            (p.HipsTurn.Y, p.Spine, p.Head.Y) = (40, new(12, 16, 0), -50);
            p.Left = new(100, 52, 30, 4, 80, 1) { Reach = 14, Shrug = 4 };
            (p.LeftLeg.Foot.Z, p.RightLeg.Pitch) = (0.38f, 30);
        })
        .Key(0.28f, (ref p) => p.Left.Elbow = 14)
        .Key(0.52f, (ref p) => Settle(ref p, 0.12f));

    /// <summary>The rear hand, with hips and heel turning behind it.</summary>
    static KeyPoses Cross() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.11f, (ref p) =>
        {
            (p.HipsTurn.Y, p.Spine, p.Head.Y, p.Hips.Z) = (48, new(-4, 26, 0), -62, -0.09f);
            p.Right = new(-12, 52, 10, 120, 30, 1) { Reach = -16 };
            p.Left = new(64, 36, 20, 74, 40, 1);
        })
        .Key(0.23f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.14f, new(-0.02f, -0.13f, 0.12f));
            (p.HipsTurn, p.Spine, p.Head) = (new(8, -16, 0), new(14, -30, 0), new(-14, 40, 0));
            p.Right = new(104, 38, 30, 3, 80, 1) { Reach = 18, Shrug = 4 };
            p.Left = new(30, 10, 26, 126, 40, 1) { Shrug = 8 };
            p.LeftLeg.Foot.Z = 0.4f;
            (p.RightLeg.Pitch, p.RightLeg.Yaw, p.RightLeg.Foot.Z) = (48, 4, -0.14f);
        })
        .Key(0.33f, (ref p) => (p.Right.Elbow, p.Spine.Y) = (14, -38))
        .Key(0.58f, (ref p) => Settle(ref p, 0.14f));

    /// <summary>The front hand comes round, elbow high, and goes on past the chin.</summary>
    static KeyPoses Hook() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.13f, (ref p) =>
        {
            p.Hips = new(-0.07f, -0.16f, 0);
            (p.HipsTurn, p.Spine, p.Head) = (new(6, -14, 0), new(10, -36, 8), new(-10, 44, 0));
            p.Left = new(-10, 72, 30, 80, 40, 1) { Reach = -14 };
        })
        .Key(0.24f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.14f, new(0, -0.10f, 0.08f));
            (p.HipsTurn, p.Spine, p.Head) = (new(6, 34, 0), new(12, 12, -4), new(-12, -40, 0));
            p.Left = new(96, 62, 80, 56, 50, 1) { Reach = 14, Shrug = 8 };
            (p.LeftLeg.Foot.Z, p.LeftLeg.Pitch, p.LeftLeg.Yaw) = (0.36f, 22, -34);
        })
        .Key(0.35f, (ref p) =>
        {
            (p.HipsTurn.Y, p.Spine.Y, p.Head.Y, p.Hips.X) = (52, 30, -62, 0.04f);
            (p.Left.Out, p.Left.Elbow) = (34, 88);
        })
        .Key(0.62f, (ref p) => Settle(ref p, 0.14f));

    /// <summary>Up from below, with the whole body stretching behind it.</summary>
    static KeyPoses Uppercut() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.16f, (ref p) =>
        {
            p.Hips = new(0.03f, -0.28f, -0.02f);
            (p.HipsTurn, p.Spine, p.Head) = (new(12, 46, 4), new(22, 18, 8), new(-24, -52, 0));
            p.Right = new(-26, 22, 0, 84, -30, 1) { Shrug = -6 };
            p.RightLeg.Pitch = 24;
        })
        .Key(0.27f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.18f, new(0, -0.08f, 0.12f));
            (p.HipsTurn, p.Spine, p.Head) = (new(2, -12, -2), new(4, -20, -4), new(-8, 28, 0));
            p.Right = new(72, 26, 6, 62, -60, 1) { Reach = 16, Shrug = 8 };
            p.Left = new(10, 22, 20, 110, 40, 1);
            p.LeftLeg.Foot.Z = 0.42f;
            (p.RightLeg.Pitch, p.RightLeg.Yaw, p.RightLeg.Foot.Z) = (50, 6, -0.06f);
        })
        .Key(0.38f, (ref p) =>
        {
            (p.Hips.Y, p.HipsTurn, p.Spine, p.Head) = (0, new(-8, -24, -4), new(-16, -34, -6), new(-4, 42, 0));
            (p.Right.Swing, p.Right.Elbow, p.Right.Shrug) = (140, 44, 14);
        })
        .Key(0.48f, (ref p) => p.Hips.Y = -0.02f)
        .Key(0.78f, (ref p) => Settle(ref p, 0.18f));

    /// <summary>The standing foot opens, the knee comes first, the shin snaps after it.</summary>
    static KeyPoses RoundKick() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.09f, (ref p) => (p.Hips, p.HipsTurn.Y, p.LeftLeg.Yaw, p.RightLeg.Pitch) = (new(-0.06f, -0.09f, 0.03f), 24, 24, 50))
        .Key(0.2f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.06f, new(-0.10f, -0.03f, 0.10f));
            (p.HipsTurn, p.Spine, p.Head) = (new(-8, -18, 16), new(10, 10, -6), new(0, 8, -6));
            p.LeftLeg.Yaw = 62;
            p.RightLeg = p.RightLeg with { Free = 1, Flex = 84, Spread = 34, Bend = 122, Point = 20 };
            (p.Left, p.Right) = (new(46, 20, 20, 112, 40, 1), new(4, 40, 10, 62, 30, 1));
        })
        .Key(0.31f, (ref p) =>
        {
            p.Travel.Z = 0.1f;
            (p.HipsTurn, p.Spine, p.Head) = (new(-20, -58, 34), new(14, 26, -14), new(0, 34, -16));
            p.LeftLeg.Yaw = 84;
            p.RightLeg = p.RightLeg with { Flex = 62, Spread = 52, Bend = 6, Point = 36 };
            p.Right = new(-30, 46, 0, 30, 30, 1);
        })
        .Key(0.41f, (ref p) => (p.HipsTurn.Y, p.RightLeg.Flex, p.RightLeg.Bend) = (-70, 72, 30))
        .Key(0.56f, (ref p) =>
        {
            (p.HipsTurn, p.Spine, p.Head) = (new(-4, -20, 10), new(12, 6, -4), new(-4, 8, -4));
            p.RightLeg = p.RightLeg with { Flex = 56, Spread = 14, Bend = 92 };
            p.LeftLeg.Yaw = 40;
        })
        .Key(0.82f, (ref p) => Settle(ref p, 0.1f));

    /// <summary>The knee to the chest, then the sole through the other's ribs.</summary>
    static KeyPoses PushKick() => new KeyPoses(Guard) { Drag = 0 }
        .Key(0)
        .Key(0.2f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.05f, new(0.05f, -0.07f, -0.02f));
            (p.HipsTurn, p.Spine, p.Head) = (new(-6, 10, 0), new(20, -4, 0), new(-12, -6, 0));
            p.RightLeg = p.RightLeg with { Foot = new(0.05f, 0, 0), Pitch = 0 };
            p.LeftLeg = p.LeftLeg with { Free = 1, Flex = 112, Bend = 124, Point = -10 };
        })
        .Key(0.31f, (ref p) =>
        {
            (p.Travel.Z, p.Hips) = (0.14f, new(0.05f, -0.05f, 0.1f));
            (p.HipsTurn, p.Spine, p.Head) = (new(-28, 14, 0), new(8, -8, 0), new(16, -6, 0));
            p.LeftLeg = p.LeftLeg with { Flex = 78, Spread = 12, Bend = 4, Point = -14 };
            p.Left = new(-34, 30, 0, 40, 30, 1);
        })
        .Key(0.42f, (ref p) => p.LeftLeg.Bend = 14)
        .Key(0.58f, (ref p) => (p.HipsTurn.X, p.Head.X, p.LeftLeg.Flex, p.LeftLeg.Bend) = (-8, -4, 66, 88))
        .Key(0.82f, (ref p) => Settle(ref p, 0.14f));

    static BodyPose AirGuard => Hang(Guard with { Hips = default, HipsTurn = new(6, 0, 0), Spine = new(8, 0, 0), Head = default },
        new() { Flex = 62, Bend = 88, Point = 26 }, new() { Flex = 14, Bend = 66, Point = 34 });

    /// <summary>Down from above, the legs flying out behind.</summary>
    static KeyPoses AirPunch() => new KeyPoses(AirGuard) { Drag = 0 }
        .Key(0)
        .Key(0.11f, (ref p) =>
        {
            (p.HipsTurn, p.Spine, p.Head) = (new(0, 26, 0), new(-10, 30, 0), new(14, -48, 0));
            (p.Left, p.Right) = (new(70, 44, 20, 40, 40, 1), new(-20, 80, -20, 112, 30, 1) { Reach = -14 });
        })
        .Key(0.24f, (ref p) =>
        {
            (p.HipsTurn, p.Spine, p.Head) = (new(24, -14, 0), new(18, -28, 0), new(-14, 36, 0));
            (p.Left, p.Right) = (new(-10, 24, 20, 110, 40, 1), new(100, 36, 30, 4, 80, 1) { Reach = 18 });
            (p.RightLeg.Flex, p.RightLeg.Bend, p.LeftLeg.Flex) = (-10, 30, 84);
        })
        .Key(0.34f, (ref p) => (p.Right.Swing, p.Right.Elbow, p.Spine.Y) = (88, 16, -36))
        .Key(0.52f, (ref p) => p = AirGuard);

    static KeyPoses FlyingKick() => new KeyPoses(AirGuard) { Drag = 0 }
        .Key(0)
        .Key(0.15f, (ref p) =>
        {
            (p.HipsTurn, p.Spine) = (new(-8, -10, 0), new(24, 8, 0));
            (p.RightLeg.Flex, p.RightLeg.Bend, p.LeftLeg.Flex, p.LeftLeg.Bend) = (108, 128, 60, 120);
        })
        .Key(0.26f, (ref p) =>
        {
            (p.HipsTurn, p.Spine, p.Head) = (new(-34, -20, 0), new(18, 14, 0), new(26, 6, 0));
            p.RightLeg = p.RightLeg with { Flex = 52, Spread = 16, Bend = 2, Point = -10 };
            (p.LeftLeg.Flex, p.Right) = (46, new(-36, 44, 0, 24, 30, 1));
        })
        .Key(0.38f, (ref p) => p.RightLeg.Bend = 16)
        .Key(0.56f, (ref p) => p = AirGuard);

    /// <summary>Back into the guard, where the blow has carried the body.</summary>
    static void Settle(ref BodyPose p, float travelled)
    {
        p = Guard;
        p.Travel.Z = travelled;
        p.LeftLeg.Foot.Z += travelled;
        p.RightLeg.Foot.Z += travelled;
    }
}
