using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Standing on a board, at a gun, and sitting on a broad back.</summary>
static class RidingMoves
{
    /// <summary>The action numbers that such seats give.</summary>
    public const int OnBoard = 666780, AtGun = 666781, OnBack = 666782;

    static readonly (string Name, int Number, KeyPoses.Change Pose)[] all =
        [("Surfing", OnBoard, Surfing), ("Manning A Gun", AtGun, Manning), ("Riding A Beast", OnBack, Mounted)];

    public static void AddClips()
    {
        foreach (var (name, _, pose) in all) Moves.Add(name, () => SeatedMoves.Holding(pose));
    }

    public static void AddStates(HumanController animator)
    {
        foreach (var (name, number, _) in all) SeatedMoves.AddSeatState(animator, name, number, hop: number == OnBack);
    }

    /// <summary>Left foot first, and low.</summary>
    static void Surfing(ref BodyPose p)
    {
        p.Hips = new(0, -0.2f, -0.02f);
        p.HipsTurn = new(12, 52, 0);
        p.Spine = new(14, -22, 0);
        p.Head = new(-14, -26, 0);
        p.LeftLeg = new() { Foot = new(0, 0.09f, 0.36f), Knee = 24 };
        p.RightLeg = new() { Foot = new(0, 0.09f, -0.36f), Knee = 24 };
        (p.Left, p.Right) = (new(48, 48, 10, 34, 60, 0.15f), new(-12, 58, 0, 40, 60, 0.15f));
    }

    static void Manning(ref BodyPose p)
    {
        p.Hips = new(0, -0.08f, -0.04f);
        p.HipsTurn.X = 8;
        p.Spine.X = 8;
        p.Head.X = -10;
        p.LeftLeg = new() { Foot = new(0.14f, 0.09f, 0.12f), Knee = 8 };
        p.RightLeg = new() { Foot = new(0.14f, 0.09f, -0.16f), Knee = 8 };
        p.Left = p.Right = new(55, 18, 10, 50, 70, 0.8f);
    }

    static void Mounted(ref BodyPose p)
    {
        p.Hips = new(0, -0.1f, 0);
        p.HipsTurn.X = 16;
        p.Spine.X = 14;
        p.Head.X = -24;
        p.LeftLeg = p.RightLeg = new() { Foot = new(0.3f, 0.22f, -0.1f), Knee = 26 };
        p.Left = p.Right = new(50, 16, 10, 40, 70, 0.8f);
    }
}
