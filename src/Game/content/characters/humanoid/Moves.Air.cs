namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Jumping()
    {
        // Held shapes of one arc, blended by the vertical speed.
        Add("Jump Rise Right", Rise);
        Add("Jump Rise Left", () => Rise().Mirrored());

        static KeyPoses Rise() => new KeyPoses(Air) { Alive = Wind(0.4f) }
            .Key(0, (ref p) =>
            {
                p.Spine = new(-4, 0, 0);
                p.Head = new(-8, 0, 0);
                p.Left = new(60, 30, 0, 45, 20, 0.5f);
                p.Right = new(-25, 30, 0, 50, 20, 0.5f);
                p.LeftLeg.Flex = -4; p.LeftLeg.Bend = 14; p.LeftLeg.Point = 40;
                p.RightLeg.Flex = 62; p.RightLeg.Bend = 88; p.RightLeg.Point = 20;
            })
            .Loop(0.8f);

        // From a stand both legs push, and one arm pulls the body up.
        Add("Jump Rise", () => new KeyPoses(Air) { Alive = Wind(0.4f) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 4;
                p.Spine = new(-10, 0, 0);
                p.Head = new(-12, 0, 0);
                p.Left = new(-16, 26, 0, 38, 20, 0.7f);
                p.Right = new(98, 16, 10, 52, 30, 0.8f) { Shrug = 5 };
                p.LeftLeg.Flex = -8; p.LeftLeg.Bend = 16; p.LeftLeg.Point = 50;
                p.RightLeg.Flex = 8; p.RightLeg.Bend = 34; p.RightLeg.Point = 46;
            })
            .Loop(0.8f));

        Add("Jump Top", () => new KeyPoses(Air) { Alive = Wind(0.6f) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 6;
                p.Spine.X = 10;
                p.LeftLeg.Flex = 40; p.LeftLeg.Bend = 72;
                p.RightLeg.Flex = 58; p.RightLeg.Bend = 84;
                p.Left = new(30, 48, 0, 48, 20, 0.2f);
                p.Right = new(12, 52, 0, 48, 20, 0.2f);
            })
            .Loop(0.8f));
        // The second jump needs no ground: the body throws itself over.
        Add("Air Roll", () => new KeyPoses(Air) { Drag = 0 }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 6;
                p.Left = p.Right = new(70, 26, 0, 46, 20, 0.6f);
                p.LeftLeg.Flex = 14; p.LeftLeg.Bend = 40;
                p.RightLeg.Flex = 4; p.RightLeg.Bend = 30;
            })
            .Key(0.14f, (ref p) =>
            {
                p.HipsTurn.X = 74;
                p.Spine.X = 34;
                p.Head.X = 28;
                p.Left = p.Right = new(62, 16, 16, 82, 30, 0.8f);
                Tuck(ref p, 96, 112);
            })
            .Key(0.38f, (ref p) => { p.HipsTurn.X = 278; p.Spine.X = 40; })
            .Key(0.54f, (ref p) =>
            {
                p.HipsTurn.X = 352;
                p.Spine.X = 12;
                p.Head.X = 4;
                p.Left = new(30, 50, 0, 40, 20, 0.3f);
                p.Right = new(20, 54, 0, 40, 20, 0.3f);
                Tuck(ref p, 48, 74);
            })
            .Key(0.66f, (ref p) => { p.HipsTurn.X = 366; p.Spine.X = 10; p.Head.X = 0; }));

        // The legs look for the ground, one a little ahead, and the arms come down.
        Add("Jump Down", () => new KeyPoses(Air) { Alive = Wind(0.8f) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 3;
                p.Spine.X = 9;
                p.Head.X = 10;
                p.Left = new(28, 42, 0, 52, 15, 0.25f);
                p.Right = new(6, 46, 0, 48, 15, 0.25f);
                p.LeftLeg.Flex = 34; p.LeftLeg.Bend = 40; p.LeftLeg.Point = 14;
                p.RightLeg.Flex = 16; p.RightLeg.Bend = 34; p.RightLeg.Point = 24;
            })
            .Loop(0.8f));
        Add("Fall", () => new KeyPoses(Air) { Alive = Wind(1.6f) }
            .Key(0, (ref p) =>
            {
                p.Spine.X = 8;
                p.Head.X = 16;
                p.Left = new(34, 60, 0, 58, 10, 0.1f);
                p.Right = new(-8, 70, 0, 52, 10, 0.1f);
                p.LeftLeg.Flex = 16; p.LeftLeg.Bend = 24; p.LeftLeg.Spread = 9;
                p.RightLeg.Flex = 34; p.RightLeg.Bend = 48; p.RightLeg.Spread = 8;
            })
            .Loop(0.8f));

        Add("Land", () => new KeyPoses(Stand) { Drag = 0.04f }
            .Key(0, (ref p) =>
            {
                p.Hips = new(0, -0.10f, -0.02f);
                p.Spine.X = 10;
                p.Left = new(10, 48, 0, 38, 15, 0.2f);
                p.Right = new(10, 48, 0, 38, 15, 0.2f);
            })
            .Key(0.11f, (ref p) =>
            {
                p.Hips = new(0, -0.24f, -0.07f);
                p.HipsTurn.X = 18;
                p.Spine.X = 16;
                p.Head.X = -16;
                p.Left = new(-12, 26, 0, 34, 15, 0.2f);
                p.Right = new(-12, 26, 0, 34, 15, 0.2f);
            })
            .Key(0.45f, (ref p) => p = Stand));

        // From high up: down on one knee and a fist, a moment of weight, then up again.
        Add("Land Hard", () => new KeyPoses(Stand) { Drag = 0.03f }
            .Key(0, (ref p) =>
            {
                p.Hips = new(0, -0.14f, -0.02f);
                p.Spine.X = 14;
                p.Left = new(10, 62, 0, 34, 15, 0.5f);
                p.Right = new(40, 40, 0, 40, 15, 1);
                p.Tread(false, 0.07f, 0.16f, 14);
                p.Tread(true, 0.05f, -0.24f, 10);
                p.RightLeg.Pitch = 20;
                p.Right.Hand = new(0.16f, 0.03f, 0.34f);
            })
            .Key(0.13f, (ref p) =>
            {
                p.Hips = new(0, -0.56f, -0.12f);
                p.HipsTurn = new(34, -10, 0);
                p.Spine = new(34, -6, 0);
                p.Head = new(-4, 6, 0);
                p.Left = new(-62, 34, 0, 18, 0, 0.6f);
                p.Right.Held = 1;
                p.RightLeg.Pitch = 58;
                p.RightLeg.Knee = 4;
                p.LeftLeg.Knee = 12;
            })
            .Key(0.40f, (ref p) => { p.Hips.Y = -0.54f; p.Spine.X = 31; })
            .Key(0.62f, (ref p) => { p.Head.X = -46; p.Spine.X = 28; })
            .Key(0.86f, (ref p) =>
            {
                p.Hips = new(0, -0.30f, -0.05f);
                p.HipsTurn = new(22, -4, 0);
                p.Spine = new(16, 0, 0);
                p.Head = new(-26, 0, 0);
                p.Left = new(-6, 24, 0, 30, 15, 0.6f);
                p.Right = new(14, 20, 8, 40, 15, 0.8f) { Hand = p.Right.Hand };
                p.RightLeg.Pitch = 30;
            })
            .Key(1.06f, (ref p) => { p.Tread(true, 0.035f, -0.1f); p.RightLeg.Foot.Y = 0.05f; p.Hips.Y = -0.14f; })
            .Key(1.30f, (ref p) => p = Stand));

        // Over one shoulder, out into the next step.
        Add("Land Roll", () => new KeyPoses(Stand) { Drag = 0, Lies = true }
            .Key(0, (ref p) =>
            {
                p.Hips = new(0, -0.16f, 0);
                p.Spine.X = 16;
                p.Left = new(70, 26, 0, 40, 30, 0.1f);
                p.Right = new(70, 26, 0, 40, 30, 0.1f);
                p.Tread(false, 0.04f, 0.10f);
                p.Tread(true, 0.04f, -0.10f);
            })
            .Key(0.14f, (ref p) =>
            {
                p.Travel.Z = 0.45f;
                p.Hips = new(0, -0.46f, 0);
                p.HipsTurn.X = 62;
                p.Spine.X = 48;
                p.Head.X = 30;
                p.Left = new(104, 14, 10, 70, 30, 0.1f);
                p.Right = new(96, 14, 10, 60, 30, 0.1f);
                Tuck(ref p, 70, 86);
                p.LeftLeg.Free = p.RightLeg.Free = 0.5f;
                p.LeftLeg.Pitch = p.RightLeg.Pitch = 60;
            })
            .Key(0.30f, (ref p) =>
            {
                p.Travel.Z = 1.15f;
                p.Hips = new(0, -0.50f, 0);
                p.HipsTurn.X = 178;
                p.Spine.X = 62;
                p.Head.X = 46;
                Tuck(ref p, 104, 118);
            })
            .Key(0.44f, (ref p) =>
            {
                p.Travel.Z = 1.85f;
                p.Hips = new(0, -0.82f, 0);
                p.HipsTurn.X = 278;
                p.Spine.X = 52;
                p.Head.X = 40;
                p.Left = new(60, 16, 10, 80, 30, 0.3f);
                p.Right = new(60, 16, 10, 80, 30, 0.3f);
                Tuck(ref p, 106, 126);
            })
            .Key(0.51f, (ref p) =>
            {
                // The legs come down ahead before the feet take over.
                p.Travel.Z = 2.15f;
                p.Hips = new(0, -0.64f, 0);
                p.HipsTurn.X = 322;
                p.Spine.X = 46;
                p.Head.X = 16;
                p.LeftLeg.Flex = 80; p.RightLeg.Flex = 62;
                p.LeftLeg.Bend = 94; p.RightLeg.Bend = 118;
                p.LeftLeg.Point = p.RightLeg.Point = -6;
                p.Tread(false, 0.04f, 0.62f, free: 1);
                p.Tread(true, 0.04f, 0.20f, free: 1);
            })
            .Key(0.65f, (ref p) =>
            {
                p.Travel.Z = 2.62f;
                p.Hips = new(0, -0.50f, -0.06f);
                p.HipsTurn.X = 372;
                p.Spine.X = 34;
                p.Head.X = -10;
                p.Left = new(34, 22, 10, 50, 30, 0.3f);
                p.Right = new(-6, 22, 10, 50, 30, 0.3f);
                p.Tread(false, 0.04f, 0.22f);
                p.Tread(true, 0.04f, -0.20f);
                p.RightLeg.Pitch = 40;
            })
            .Key(0.95f, (ref p) =>
            {
                p = Stand;
                p.Travel.Z = 3.3f;
                p.HipsTurn.X = 360;
                p.Tread(false);
                p.Tread(true);
            }));
    }

    static void Tuck(ref BodyPose p, float flex, float bend)
    {
        p.LeftLeg.Free = p.RightLeg.Free = 1;
        p.LeftLeg.Flex = flex; p.RightLeg.Flex = flex - 8;
        p.LeftLeg.Bend = bend; p.RightLeg.Bend = bend + 4;
        p.LeftLeg.Spread = p.RightLeg.Spread = 6;
        p.LeftLeg.Point = p.RightLeg.Point = 14;
    }

    /// <summary>From the swimmer's feet to where it stands when it has climbed out, and to where the rim of the water is.</summary>
    public static readonly Vector3 ClimbOutWay = new(0, 1.6f, 0.74f), Rim = new(0, ClimbOutWay.Y, 0.36f);
    /// <summary>So long the hands reach for the rim; the climb itself begins then.</summary>
    public const float ReachSeconds = 0.16f;

    static readonly Vector3 RimForHands = Rim + new Vector3(0.26f, 0, 0.09f);

    static void Floating()
    {
        // Upright in the water, hands sculling, legs circling.
        Add("Swim Idle", () => new KeyPoses(Air) { Drag = 0.08f, Alive = Paddle(1.6f, 14) }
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
            .Loop(1.6f));

        // A crawl: one arm pulls while the other comes over the water, the body rolling with them.
        Add("Swim", () => new KeyPoses(Air)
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
        .Loop(1.2f));

        Add("Dive Idle", () => new KeyPoses(Air) { Drag = 0.1f, Alive = Paddle(2.4f, 9) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 24;
                p.Head.X = -20;
                p.Left = p.Right = new(46, 48, 0, 36, 40, 0.05f);
                p.LeftLeg.Flex = 8; p.LeftLeg.Bend = 30;
                p.RightLeg.Flex = -4; p.RightLeg.Bend = 18;
            })
            .Key(1.2f, (ref p) => { p.Left = p.Right = new(30, 32, 0, 44, 30, 0.05f); p.Hips.Y = 0.03f; })
            .Loop(2.4f));

        // From the water onto its rim: hands on the edge, up on both arms, a foot beside them, and up.
        Add("Climb Out", () => new KeyPoses(Air) { Drag = 0 }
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
            }));

        // Under water: a wide stroke of both arms, then a long glide.
        Add("Dive", () => new KeyPoses(Air) { Drag = 0, Alive = Paddle(0.7f, 9) }
            .Key(0, (ref p) => { Prone(ref p, 84, 0.12f); p.Head.X = -34; p.Left = p.Right = new(172, 5, 0, 4, 60, 0) { Reach = 10 }; })
            .Key(0.35f, (ref p) => p.Left = p.Right = new(150, 52, 0, 22, 20, 0))
            .Key(0.7f, (ref p) => { p.Left = p.Right = new(60, 62, 0, 46, 10, 0.05f); p.Spine.X = 2; })
            .Key(1.0f, (ref p) => { p.Left = p.Right = new(4, 12, 0, 14, 20, 0.05f); p.Spine.X = -6; })
            .Key(1.35f, (ref p) => p.Left = p.Right = new(50, 8, 20, 118, 40, 0))
            .Key(1.75f, (ref p) => p.Left = p.Right = new(172, 5, 0, 4, 60, 0) { Reach = 10 })
            .Loop(2.1f));

        // In the air by will alone: still at rest, an arrow at speed.
        Add("Fly Idle", () => new KeyPoses(Air) { Drag = 0.12f, Alive = Wind(0.3f, 3.2f) }
            .Key(0, (ref p) =>
            {
                p.Spine.X = -3;
                p.Left = p.Right = new(-4, 30, 0, 24, 20, 0.1f);
                p.LeftLeg.Flex = 2; p.LeftLeg.Bend = 10; p.LeftLeg.Point = 48;
                p.RightLeg.Flex = 34; p.RightLeg.Bend = 62; p.RightLeg.Point = 44;
            })
            .Key(1.6f, (ref p) => { p.Hips.Y = 0.06f; p.Left.Out = p.Right.Out = 35; p.RightLeg.Flex = 30; })
            .Loop(3.2f));
        Add("Fly", () => new KeyPoses(Air) { Alive = Wind(0.5f) }
            .Key(0, (ref p) =>
            {
                Prone(ref p, 56, 0);
                p.Spine.X = -6;
                p.Head.X = -40;
                p.Left = new(14, 14, 0, 18, 20, 1);
                p.Right = new(150, 8, 0, 14, 60, 1) { Reach = 12 };
                p.RightLeg.Flex = 26; p.RightLeg.Bend = 54;
            })
            .Loop(0.8f));
        Add("Fly Fast", () => new KeyPoses(Air) { Alive = Wind(0.9f) }
            .Key(0, (ref p) =>
            {
                Prone(ref p, 82, 0);
                p.Spine.X = -8;
                p.Head.X = -54;
                p.Left = p.Right = new(170, 8, 0, 6, 60, 1) { Reach = 16 };
            })
            .Loop(0.8f));

        // Under a wing: hanging from both hands, legs trailing.
        Add("Glide", () => new KeyPoses(Air) { Drag = 0.06f, Alive = Wind(0.8f) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 34;
                p.Spine.X = -8;
                p.Head.X = -22;
                p.Left = p.Right = new(138, 34, 0, 34, 60, 0.95f) { Shrug = 12 };
                p.LeftLeg.Flex = -10; p.LeftLeg.Bend = 20; p.LeftLeg.Point = 46;
                p.RightLeg.Flex = 4; p.RightLeg.Bend = 36; p.RightLeg.Point = 46;
            })
            .Loop(0.8f));

        // Falling free, flat on the wind.
        Add("Free Fall", () => new KeyPoses(Air) { Alive = Wind(1.8f) }
            .Key(0, (ref p) =>
            {
                Prone(ref p, 80, 0);
                p.Spine.X = -16;
                p.Head.X = -36;
                p.Left = p.Right = new(60, 84, 0, 72, 0, 0.05f);
                p.LeftLeg.Spread = p.RightLeg.Spread = 20;
                p.LeftLeg.Bend = 46; p.RightLeg.Bend = 42;
            })
            .Loop(0.8f));

        // The jets pull at the shoulders; the legs hang and steer.
        Add("Jetpack", () => new KeyPoses(Air) { Alive = Wind(0.9f) }
            .Key(0, (ref p) =>
            {
                p.HipsTurn.X = 12;
                p.Spine.X = 4;
                p.Head.X = -8;
                p.Left = p.Right = new(16, 24, 10, 64, 20, 0.9f) { Shrug = 9 };
                p.LeftLeg.Flex = 10; p.LeftLeg.Bend = 26; p.LeftLeg.Point = 34;
                p.RightLeg.Flex = 22; p.RightLeg.Bend = 44; p.RightLeg.Point = 34;
            })
            .Key(0.4f, (ref p) => p.Hips.Y = 0.015f)
            .Loop(0.8f));

        static void Prone(ref BodyPose p, float pitch, float higher)
        {
            p.HipsTurn.X = pitch;
            p.Hips = new(0, higher, 0);
            p.LeftLeg = new() { Free = 1, Flex = -4, Bend = 8, Spread = 2, Point = 52 };
            p.RightLeg = new() { Free = 1, Flex = -4, Bend = 8, Spread = 2, Point = 52 };
        }
    }

    /// <summary>What the air does to limbs. The length of the clip must hold whole gusts.</summary>
    static Func<BodyPose, float, BodyPose> Wind(float strength, float gust = 0.8f) => (pose, time) =>
    {
        float fast = MathF.Sin(4 * MathF.PI * time / gust), slow = MathF.Sin(2 * MathF.PI * time / gust);
        pose.Left.Out += 2.4f * strength * fast;
        pose.Right.Out -= 2.2f * strength * fast;
        pose.Left.Swing += 2 * strength * slow;
        pose.Right.Swing += 2 * strength * slow;
        pose.LeftLeg.Flex += 2.5f * strength * slow;
        pose.RightLeg.Flex -= 2.5f * strength * slow;
        pose.Spine.X += 0.8f * strength * fast;
        return pose;
    };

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
