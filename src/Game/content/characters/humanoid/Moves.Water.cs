namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Swimming()
    {
        Add("Swim Idle", SwimIdle);
        Add("Swim", Swim);
        Add("Dive Idle", DiveIdle);
        Add("Dive", Dive);
        Add("Climb Out", ClimbOut);
    }

    /// <summary>From the swimmer's feet to where it stands when it has climbed out, and to where the rim of the water is.</summary>
    public static readonly Vector3 ClimbOutWay = new(0, 1.6f, 0.74f), Rim = new(0, ClimbOutWay.Y, 0.36f);
    /// <summary>So long the hands reach for the rim; the climb itself begins then.</summary>
    public const float ReachSeconds = 0.16f;

    static readonly Vector3 RimForHands = Rim + new Vector3(0.26f, 0, 0.09f);

    /// <summary>Upright in the water, hands sculling, legs circling.</summary>
    static KeyPoses SwimIdle() => new KeyPoses(Air) { Drag = 0.08f, Alive = Paddle(1.6f, 14) }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 6;
            p.Spine.X = 2;
            p.Head.X = -8;
            p.Left = p.Right = new(42, 52, 0, 50, 60, 0.05f);
            p.LeftLeg.Flex = 34; p.LeftLeg.Bend = 52; p.LeftLeg.Spread = 14;
            p.RightLeg.Flex = 22; p.RightLeg.Bend = 40; p.RightLeg.Spread = 14;
        })
        .Key(0.8f, (ref p) =>
        {
            p.Left = p.Right = new(36, 24, 0, 62, 40, 0.05f);
            p.Hips.Y = 0.025f;
            p.LeftLeg.Flex = 22; p.LeftLeg.Bend = 40;
            p.RightLeg.Flex = 34; p.RightLeg.Bend = 52;
        })
        .Loop(1.6f);

    /// <summary>A crawl: one arm pulls while the other comes over the water, the body rolling with them.</summary>
    static KeyPoses Swim() => new KeyPoses(Air)
    {
        Drag = 0,
        Alive = (pose, time) =>
        {
            var stroke = time / 1.2f;
            pose = Paddle(0.4f, 13)(pose, time);
            pose.Left = Crawl(stroke);
            pose.Right = Crawl(stroke + 0.5f);
            var roll = MathF.Cos(2 * MathF.PI * (stroke - 0.05f));
            pose.HipsTurn.Z = 11 * roll;
            pose.Spine.Z = 9 * roll;
            pose.Head.Y = 6 + 12 * roll;
            return pose;
        }
    }
    .Key(0, (ref p) => { Prone(ref p, 78, 0.50f); p.Head.X = -40; })
    .Loop(1.2f);

    static KeyPoses DiveIdle() => new KeyPoses(Air) { Drag = 0.1f, Alive = Paddle(2.4f, 9) }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 24;
            p.Head.X = -20;
            p.Left = p.Right = new(46, 48, 0, 36, 40, 0.05f);
            p.LeftLeg.Flex = 8; p.LeftLeg.Bend = 30;
            p.RightLeg.Flex = -4; p.RightLeg.Bend = 18;
        })
        .Key(1.2f, (ref p) => { p.Left = p.Right = new(30, 32, 0, 44, 30, 0.05f); p.Hips.Y = 0.03f; })
        .Loop(2.4f);

    /// <summary>Under water: a wide stroke of both arms, then a long glide.</summary>
    static KeyPoses Dive() => new KeyPoses(Air) { Drag = 0, Alive = Paddle(0.7f, 9) }
        .Key(0, (ref p) => { Prone(ref p, 84, 0.12f); p.Head.X = -34; p.Left = p.Right = new(172, 5, 0, 4, 60, 0) { Reach = 10 }; })
        .Key(0.35f, (ref p) => p.Left = p.Right = new(150, 52, 0, 22, 20, 0))
        .Key(0.7f, (ref p) => { p.Left = p.Right = new(60, 62, 0, 46, 10, 0.05f); p.Spine.X = 2; })
        .Key(1.0f, (ref p) => { p.Left = p.Right = new(4, 12, 0, 14, 20, 0.05f); p.Spine.X = -6; })
        .Key(1.35f, (ref p) => p.Left = p.Right = new(50, 8, 20, 118, 40, 0))
        .Key(1.75f, (ref p) => p.Left = p.Right = new(172, 5, 0, 4, 60, 0) { Reach = 10 })
        .Loop(2.1f);

    /// <summary>From the water onto its rim: hands on the edge, up on both arms, a foot beside them, and up.</summary>
    static KeyPoses ClimbOut() => new KeyPoses(Air) { Drag = 0 }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 6;
            p.Left = p.Right = new(110, 20, 0, 50, 60, 0.05f) { Hand = RimForHands };
            p.LeftLeg.Flex = 26; p.LeftLeg.Bend = 44;
            p.RightLeg.Flex = 12; p.RightLeg.Bend = 30;
        })
        .Key(ReachSeconds, (ref p) =>
        {
            p.Hips.Y = -0.10f;
            p.Head.X = -22;
            p.Left.Held = p.Right.Held = 1;
        })
        .Key(0.44f, (ref p) =>
        {
            p.Travel.Y = 0.82f;
            p.Hips.Y = 0;
            p.HipsTurn.X = 24;
            p.Spine.X = 14;
            p.Head.X = -12;
            p.LeftLeg.Flex = 4; p.LeftLeg.Bend = 20;
            p.RightLeg.Flex = 30; p.RightLeg.Bend = 60;
        })
        .Key(0.68f, (ref p) =>
        {
            p.Travel = new(0, 1.24f, 0.26f);
            p.Hips.Y = -0.12f;
            p.HipsTurn.X = 58;
            p.Spine.X = 20;
            p.Head.X = -40;
            p.RightLeg = new() { Foot = new(0.10f, ClimbOutWay.Y, 0.44f), Yaw = 14, Pitch = 16 };
            p.LeftLeg.Flex = 10; p.LeftLeg.Bend = 62;
        })
        .Key(0.88f, (ref p) =>
        {
            p.Travel = new(0, 1.56f, 0.56f);
            p.Hips = new(0, -0.36f, -0.06f);
            p.HipsTurn.X = 44;
            p.Spine.X = 16;
            p.Head.X = -34;
            p.Left = new(40, 18, 0, 34, 20, 0.1f) { Hand = RimForHands };
            p.Right = new(34, 22, 0, 40, 20, 0.1f) { Hand = RimForHands };
            p.RightLeg.Pitch = 0;
            p.LeftLeg.Flex = 54; p.LeftLeg.Bend = 96;
        })
        .Key(1.15f, (ref p) =>
        {
            p = Stand;
            p.Travel = ClimbOutWay;
            p.Left.Hand = p.Right.Hand = RimForHands;
            p.LeftLeg.Foot += ClimbOutWay;
            p.RightLeg.Foot += ClimbOutWay;
        });

    /// <summary>One arm of a crawl: reaches out, pulls down along the body, comes back over the water with a high elbow.</summary>
    static BodyPose.Arm Crawl(float stroke)
    {
        stroke -= MathF.Floor(stroke);
        var over = MathF.Max(0, MathF.Sin(2 * MathF.PI * (stroke - 0.5f)));
        var pull = MathF.Max(0, MathF.Sin(2 * MathF.PI * stroke));
        return new(172 - 360 * stroke, 8 + 56 * over, 10 * pull, 10 + 48 * pull + 74 * over, 30, 0.05f) { Reach = 8 - 8 * over };
    }

    /// <summary>Legs beating in turn, from the hips, the feet whipping after.</summary>
    static Func<BodyPose, float, BodyPose> Paddle(float beat, float degrees) => (pose, time) =>
    {
        var angle = 2 * MathF.PI * time / beat;
        pose.LeftLeg.Flex += degrees * MathF.Sin(angle);
        pose.RightLeg.Flex -= degrees * MathF.Sin(angle);
        pose.LeftLeg.Bend += degrees * (1 + MathF.Sin(angle - 1.2f));
        pose.RightLeg.Bend += degrees * (1 - MathF.Sin(angle - 1.2f));
        return pose;
    };
}
