using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>Hand over hand on walls and ropes, and hanging from edges and handles.</summary>
public static class ClimbMoves
{
    /// <summary>From the body's axis to the wall that it is on.</summary>
    public const float WallAhead = 0.34f;
    /// <summary>Metres per second at which hands and feet stay where they hold.</summary>
    public const float Pace = 2.6f;
    /// <summary>From the hanging feet up to an edge, and to the handle of a zipline.</summary>
    public const float LedgeHeight = 1.85f, HandleHeight = 1.98f;
    public const float PullUpSeconds = 1.05f;
    /// <summary>Where the palms lie on an edge: out, up, ahead.</summary>
    public static readonly Vector3 LedgePalm = new(0.26f, LedgeHeight, WallAhead + 0.04f);

    /// <summary>A limb holds for half of a cycle, and reaches for its next hold in the other half.</summary>
    const float Cycle = 0.5f, Stride = Pace * Cycle / 2;

    static readonly BodyPose onWall = new()
    {
        Hips = new(0, -0.04f, -0.1f),
        HipsTurn = new(8, 0, 0),
        Spine = new(4, 0, 0),
        Head = new(-30, 0, 0),
        Left = Holding(0.31f, 1.5f, WallAhead - 0.035f),
        Right = Holding(0.31f, 1.5f, WallAhead - 0.035f),
        LeftLeg = Treading(0.14f, 0.36f, WallAhead - 0.17f),
        RightLeg = Treading(0.14f, 0.36f, WallAhead - 0.17f),
    };

    // The rope runs where the body's axis would be: the body hangs behind it.
    static readonly BodyPose onRope = onWall with
    {
        Hips = new(0, -0.04f, -0.36f),
        HipsTurn = new(2, 0, 0),
        Left = Holding(0.035f, 1.5f, -0.05f, fist: 0.9f),
        Right = Holding(0.035f, 1.5f, -0.05f, fist: 0.9f),
        LeftLeg = Treading(-0.04f, 0.36f, -0.08f) with { Knee = 22, Yaw = 14 },
        RightLeg = Treading(-0.04f, 0.36f, -0.08f) with { Knee = 22, Yaw = 14 },
    };

    static readonly BodyPose onLedge = Hang(new()
    {
        Hips = new(0, 0.02f, 0.1f),
        HipsTurn = new(2, 0, 0),
        Head = new(-26, 0, 0),
        Left = new(150, 14, 0, 20, 60, 0.1f) { Hand = LedgePalm, Held = 1, Steep = 20 },
        Right = new(150, 14, 0, 20, 60, 0.1f) { Hand = LedgePalm, Held = 1, Steep = 20 },
    }, Dangling(16, 42), Dangling(4, 20));

    static BodyPose.Arm Holding(float aside, float height, float ahead, float fist = 0.1f) =>
        new(80, 35, -10, 80, 70, fist) { Hand = new(aside, height, ahead), Held = 1, Steep = 90 };

    static BodyPose.Leg Treading(float aside, float height, float ahead) =>
        new() { Foot = new(aside, height, ahead), Knee = 38, Yaw = 36, Pitch = 8 };

    static BodyPose.Leg Dangling(float flex, float bend) => new() { Free = 1, Flex = flex, Bend = bend, Spread = 7, Point = 28 };

    public static void Add()
    {
        AddCrawl("Wall Up", onWall, Vector2.UnitY);
        AddCrawl("Wall Down", onWall, -Vector2.UnitY);
        // sideways the limbs must not cross
        AddCrawl("Wall Right", onWall, new(0.65f, 0));
        AddCrawl("Wall Left", onWall, new(-0.65f, 0));
        AddCrawl("Rope Up", onRope, Vector2.UnitY);
        AddRest("Wall Rest", Crawling(onWall, new(0, 0.5f), 0));
        AddRest("Rope Rest", Crawling(onRope, new(0, 0.45f), 0));
        AddRest("Rope Down", Crawling(onRope, new(0, 0.3f), 0) with { Head = new(24, 18, 0) });
        AddRest("Wall Slip", Crawling(onWall, new(0, 0.8f), 0) with { Head = new(24, 40, 0) });

        Moves.Add("Hold On Ledge", () => new KeyPoses(onLedge).Key(0)
            .Key(1.2f, (ref p) => (p.Hips.Y, p.LeftLeg, p.RightLeg) = (0.035f, Dangling(8, 28), Dangling(12, 34)))
            .Loop(2.4f));
        Moves.Add("Pull Up", PullingUp);
        Moves.Add("Zipline", () => new KeyPoses(onLedge)
            .Key(0, (ref p) =>
            {
                (p.Hips, p.HipsTurn.X, p.Spine.X, p.Head.X) = (new(0, 0.04f, 0.08f), -20, 14, 8);
                p.Left = p.Right = new(160, 10, 0, 20, 70, 0.9f) { Hand = new(0.2f, HandleHeight - 0.14f, 0), Held = 1, Steep = 80 };
                (p.LeftLeg, p.RightLeg) = (Dangling(62, 70), Dangling(52, 48));
            })
            .Key(0.7f, (ref p) => (p.LeftLeg, p.RightLeg) = (Dangling(54, 56), Dangling(60, 62)))
            .Loop(1.4f));
    }

    static void AddCrawl(string name, BodyPose rest, Vector2 way) =>
        Moves.Add(name, clip => Recorder.Record(clip, Cycle, loops: true, phase => Crawling(rest, way, phase)));

    static void AddRest(string name, BodyPose pose) =>
        Moves.Add(name, () => new KeyPoses(pose).Key(0).Key(1, (ref p) => p.Hips += new Vector3(0, -0.02f, -0.012f)).Loop(2));

    /// <summary>Each hand goes with the foot of the other side, and the trunk bends towards the knee that is up.</summary>
    static BodyPose Crawling(BodyPose pose, Vector2 way, float phase)
    {
        var (first, second) = (Reach(way, phase), Reach(way, phase + 0.5f));
        pose.Right.Hand += first;
        pose.LeftLeg.Foot += first with { X = -first.X, Y = first.Y * 0.85f };
        pose.Left.Hand += second with { X = -second.X };
        pose.RightLeg.Foot += second with { Y = second.Y * 0.85f };

        var sway = MathF.Cos(phase * MathF.Tau) * way.Y;
        pose.HipsTurn.Z = -9 * sway;
        pose.Spine.Z = 20 * sway;
        pose.Head = new(way.Y < 0 ? 18 : pose.Head.X, way.X * 60, -9 * sway);
        return pose;
    }

    /// <summary>A limb's place, from the middle of its stride.</summary>
    static Vector3 Reach(Vector2 way, float phase)
    {
        var half = Maths.Repeat(phase, 1) * 2;
        var along = half <= 1 ? 0.5f - half : Maths.Ease(half - 1) - 0.5f;
        var lifted = half <= 1 ? 0 : MathF.Sin((half - 1) * MathF.PI) * 0.08f;
        return new(way * (along * Stride), -lifted);
    }

    // A pull to the chin, a press to straight arms, a foot between the hands.
    static KeyPoses PullingUp() => new KeyPoses(onLedge) { Drag = 0 }
        .Key(0)
        .Key(0.24f, (ref p) =>
        {
            (p.Travel.Y, p.Hips, p.HipsTurn.X, p.Spine.X) = (0.56f, new(0, 0, 0.02f), 12, 8);
            p.Left = p.Right = new(60, 30, 0, 110, 60, 0.1f) { Hand = LedgePalm, Held = 1 };
            (p.LeftLeg, p.RightLeg) = (Dangling(16, 30), Dangling(44, 86));
        })
        .Key(0.44f, (ref p) =>
        {
            (p.Travel, p.HipsTurn.X, p.Spine.X, p.Head.X) = (new(0, 1.02f, 0.08f), 30, 16, -22);
            p.Left.Swing = p.Right.Swing = 30;
            (p.LeftLeg, p.RightLeg) = (Dangling(24, 26), Dangling(52, 90));
        })
        .Key(0.62f, (ref p) =>
        {
            (p.Travel, p.Hips.Y, p.HipsTurn.X, p.Spine.X, p.Head.X) = (new(0, 1.42f, 0.18f), -0.12f, 56, 22, -42);
            p.LeftLeg = Dangling(30, 60);
            p.RightLeg = new() { Foot = new(0.04f, LedgeHeight, 0.48f), Yaw = 14, Pitch = 14, Knee = 14 };
        })
        .Key(0.8f, (ref p) =>
        {
            (p.Travel, p.Hips, p.HipsTurn.X, p.Head.X) = (new(0, LedgeHeight - 0.03f, 0.46f), new(0, -0.34f, -0.06f), 42, -32);
            p.Left = p.Right = new(36, 20, 0, 38, 20, 0.1f) { Hand = LedgePalm };
            p.LeftLeg = Dangling(90, 122);
        })
        .Key(PullUpSeconds, (ref p) =>
        {
            p = Stand with { Travel = new(0, LedgeHeight + 0.02f, 0.54f) };
            p.Left.Hand = p.Right.Hand = LedgePalm;
            p.LeftLeg.Foot += p.Travel;
            p.RightLeg.Foot = new(0.04f, LedgeHeight, 0.48f);
        });
}
