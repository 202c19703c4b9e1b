namespace Game.Humanoid;

/// <summary>The poses that movements start from and come back to.</summary>
public static class Stances
{
    /// <summary>Upright and ready, weight on both legs, chest open.</summary>
    public static readonly BodyPose Stand = new()
    {
        Hips = new(0, -0.008f, -0.005f),
        Spine = new(-1, 0, 0),
        Head = new(3, 0, 0),
        Left = new(0, 11, 12, 24, 38, 0.32f),
        Right = new(0, 11, 12, 24, 38, 0.32f),
        LeftLeg = new() { Foot = new(0.035f, 0, 0), Yaw = 10 },
        RightLeg = new() { Foot = new(0.035f, 0, 0), Yaw = 10 }
    };

    /// <summary>Low and quiet, left foot ahead.</summary>
    public static readonly BodyPose Crouch = new()
    {
        Hips = new(0, -0.36f, -0.09f),
        HipsTurn = new(22, 8, 0),
        Spine = new(22, -6, 0),
        Head = new(-34, -2, 0),
        Left = new(30, 14, 14, 62, 30, 0.3f),
        Right = new(8, 16, 14, 58, 30, 0.3f),
        LeftLeg = new() { Foot = new(0.05f, 0, 0.13f), Yaw = 8 },
        RightLeg = new() { Foot = new(0.06f, 0, -0.24f), Yaw = 16, Pitch = 28 }
    };

    /// <summary>Fists up, left side ahead, weight on the balls of the feet.</summary>
    public static readonly BodyPose Guard = new()
    {
        Hips = new(0, -0.085f, -0.01f),
        HipsTurn = new(4, 32, 0),
        Spine = new(10, -8, 0),
        Head = new(-8, -22, 0),
        Left = new(52, 14, 20, 102, 40, 1) { Shrug = 6 },
        Right = new(34, 12, 26, 122, 40, 1) { Shrug = 6 },
        LeftLeg = new() { Foot = new(0.03f, 0, 0.20f), Yaw = -12 },
        RightLeg = new() { Foot = new(0.07f, 0, -0.20f), Yaw = 46, Pitch = 12 }
    };

    /// <summary>In the air, both ways of the jump: legs half drawn up, arms out for balance.</summary>
    public static readonly BodyPose Air = Hang(new()
    {
        Spine = new(4, 0, 0),
        Left = new(10, 42, 0, 35, 20, 0.2f),
        Right = new(10, 42, 0, 35, 20, 0.2f)
    }, new() { Flex = 22, Bend = 35, Point = 25, Spread = 5 }, new() { Flex = 8, Bend = 22, Point = 30, Spread = 4 });

    /// <summary>The same pose with legs that hang from the hips.</summary>
    public static BodyPose Hang(BodyPose pose, BodyPose.Leg left, BodyPose.Leg right)
    {
        left.Free = right.Free = 1;
        (pose.LeftLeg, pose.RightLeg) = (left, right);
        return pose;
    }
}
