/*
 * Builds the clips for jumping, falling and flying. Jumping and Flying register each clip by name
 * with a function that makes its KeyPoses, starting from the Air stance. Most hold a single pose:
 * one key at 0 and a Loop that repeats it, so the visible movement comes from Wind, which
 * KeyPoses.At applies last through Alive. Air Roll is the exception, played once through without
 * wind, while Fly Idle and Jetpack add a slow rise and fall. Each key changes the pose left by the
 * one before, so a value stays until it is set again.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Jumping()
    {
        // Held shapes of one arc, blended by the vertical speed.
        Add("Jump Rise Right", RunningLeap);
        // Mirrored swaps the sides of the stored key poses only; the wind is added later and stays
        // as it is.
        Add("Jump Rise Left", () => RunningLeap().Mirrored());
        Add("Jump Rise", JumpRise);
        Add("Jump Top", JumpTop);
        Add("Air Roll", AirRoll);
        Add("Jump Down", JumpDown);
        Add("Fall", Fall);
    }

    static void Flying()
    {
        Add("Fly Idle", FlyIdle);
        Add("Fly", Fly);
        Add("Fly Fast", FlyFast);
        Add("Glide", Glide);
        Add("Free Fall", FreeFall);
        Add("Jetpack", Jetpack);
    }

    /// <summary>
    /// The clip lasts 0.8 s because that is one gust of Wind by default; Loop stores the first pose
    /// again at that time, so the held shape has no seam.
    /// </summary>
    static KeyPoses RunningLeap() => new KeyPoses(Air) { Alive = Wind(0.4f) }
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

    /// <summary>From a stand both legs push, and one arm pulls the body up.</summary>
    static KeyPoses JumpRise() => new KeyPoses(Air) { Alive = Wind(0.4f) }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 4;
            p.Spine = new(-10, 0, 0);
            p.Head = new(-12, 0, 0);
            p.Left = new(-16, 26, 0, 38, 20, 0.7f);
            // A new arm replaces all values of the old one, so anything extra, like Shrug, must be
            // given here again.
            p.Right = new(98, 16, 10, 52, 30, 0.8f) { Shrug = 5 };
            p.LeftLeg.Flex = -8; p.LeftLeg.Bend = 16; p.LeftLeg.Point = 50;
            p.RightLeg.Flex = 8; p.RightLeg.Bend = 34; p.RightLeg.Point = 46;
        })
        .Loop(0.8f);

    /// <summary>
    /// Both knees are drawn up, the right further than the left, so that the top of the arc doesn't
    /// look symmetrical.
    /// </summary>
    static KeyPoses JumpTop() => new KeyPoses(Air) { Alive = Wind(0.6f) }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 6;
            p.Spine.X = 10;
            p.LeftLeg.Flex = 40; p.LeftLeg.Bend = 72;
            p.RightLeg.Flex = 58; p.RightLeg.Bend = 84;
            p.Left = new(30, 48, 0, 48, 20, 0.2f);
            p.Right = new(12, 52, 0, 48, 20, 0.2f);
        })
        .Loop(0.8f);

    /// <summary>The second jump needs no ground: the body throws itself over.</summary>
    static KeyPoses AirRoll() => new KeyPoses(Air) { Drag = 0 }
        .Key(0, (ref p) =>
        {
            // The turn counts on through 74, 278 and 352 to 366, which is this 6 plus a full 360.
            // The curves run through plain numbers, so writing 6 at the end would spin the body
            // back again.
            p.HipsTurn.X = 6;
            p.Left = p.Right = new(70, 26, 0, 46, 20, 0.6f);
            p.LeftLeg.Flex = 14; p.LeftLeg.Bend = 40;
            p.RightLeg.Flex = 4; p.RightLeg.Bend = 30;
        })
        .Key(0.14f, (ref p) =>
        {
            // Between this key and the next the hips turn by 204 in 0.24 s, the fastest part of
            // the roll. Drag is 0, so arms and head are read at the same moment as the trunk and
            // stay tucked with it.
            p.HipsTurn.X = 74;
            p.Spine.X = 34;
            p.Head.X = 28;
            p.Left = p.Right = new(62, 16, 16, 82, 30, 0.8f);
            Tuck(ref p, 96, 112);
        })
        .Key(0.38f, (ref p) => { p.HipsTurn.X = 278; p.Spine.X = 40; })
        .Key(0.54f, (ref p) =>
        {
            // The body opens before the turn is complete: the tuck loosens and the arms go out for
            // the last 14 degrees.
            p.HipsTurn.X = 352;
            p.Spine.X = 12;
            p.Head.X = 4;
            p.Left = new(30, 50, 0, 40, 20, 0.3f);
            p.Right = new(20, 54, 0, 40, 20, 0.3f);
            Tuck(ref p, 48, 74);
        })
        .Key(0.66f, (ref p) => { p.HipsTurn.X = 366; p.Spine.X = 10; p.Head.X = 0; });

    /// <summary>The legs look for the ground, one a little ahead, and the arms come down.</summary>
    static KeyPoses JumpDown() => new KeyPoses(Air) { Alive = Wind(0.8f) }
        .Key(0, (ref p) =>
        {
            // The left leg reaches ahead with Flex 34 against 16, and the head tips by 10 towards
            // the ground.
            p.HipsTurn.X = 3;
            p.Spine.X = 9;
            p.Head.X = 10;
            p.Left = new(28, 42, 0, 52, 15, 0.25f);
            p.Right = new(6, 46, 0, 48, 15, 0.25f);
            p.LeftLeg.Flex = 34; p.LeftLeg.Bend = 40; p.LeftLeg.Point = 14;
            p.RightLeg.Flex = 16; p.RightLeg.Bend = 34; p.RightLeg.Point = 24;
        })
        .Loop(0.8f);

    /// <summary>
    /// Wind is four times as strong as in the rising jump: at 1.6 the left arm sways by up to 3.84
    /// in Out, against 0.96 at 0.4.
    /// </summary>
    static KeyPoses Fall() => new KeyPoses(Air) { Alive = Wind(1.6f) }
        .Key(0, (ref p) =>
        {
            p.Spine.X = 8;
            p.Head.X = 16;
            p.Left = new(34, 60, 0, 58, 10, 0.1f);
            p.Right = new(-8, 70, 0, 52, 10, 0.1f);
            p.LeftLeg.Flex = 16; p.LeftLeg.Bend = 24; p.LeftLeg.Spread = 9;
            p.RightLeg.Flex = 34; p.RightLeg.Bend = 48; p.RightLeg.Spread = 8;
        })
        .Loop(0.8f);

    /// <summary>In the air by will alone: still at rest, an arrow at speed.</summary>
    static KeyPoses FlyIdle() => new KeyPoses(Air) { Drag = 0.12f, Alive = Wind(0.3f, 3.2f) }
        .Key(0, (ref p) =>
        {
            // The gust given to Wind is 3.2, as long as this clip. The key at 1.6 lifts the hips
            // by 0.06 halfway and Loop brings them back, which makes one slow bob.
            p.Spine.X = -3;
            p.Left = p.Right = new(-4, 30, 0, 24, 20, 0.1f);
            p.LeftLeg.Flex = 2; p.LeftLeg.Bend = 10; p.LeftLeg.Point = 48;
            p.RightLeg.Flex = 34; p.RightLeg.Bend = 62; p.RightLeg.Point = 44;
        })
        .Key(1.6f, (ref p) => { p.Hips.Y = 0.06f; p.Left.Out = p.Right.Out = 35; p.RightLeg.Flex = 30; })
        .Loop(3.2f);

    static KeyPoses Fly() => new KeyPoses(Air) { Alive = Wind(0.5f) }
        .Key(0, (ref p) =>
        {
            // Prone has to come first: it replaces both legs and would wipe out the bent right leg
            // set below.
            Prone(ref p, 56, 0);
            p.Spine.X = -6;
            p.Head.X = -40;
            p.Left = new(14, 14, 0, 18, 20, 1);
            // One arm leads, at 150, while the other stays along the body at 14. The head is bent
            // back so that the eyes look ahead in spite of the pitch.
            p.Right = new(150, 8, 0, 14, 60, 1) { Reach = 12 };
            p.RightLeg.Flex = 26; p.RightLeg.Bend = 54;
        })
        .Loop(0.8f);

    static KeyPoses FlyFast() => new KeyPoses(Air) { Alive = Wind(0.9f) }
        .Key(0, (ref p) =>
        {
            Prone(ref p, 82, 0);
            p.Spine.X = -8;
            // The body lies flatter than in Fly, 82 against 56, so the head bends back further,
            // -54 against -40.
            p.Head.X = -54;
            p.Left = p.Right = new(170, 8, 0, 6, 60, 1) { Reach = 16 };
        })
        .Loop(0.8f);

    /// <summary>Under a wing: hanging from both hands, legs trailing.</summary>
    static KeyPoses Glide() => new KeyPoses(Air) { Drag = 0.06f, Alive = Wind(0.8f) }
        .Key(0, (ref p) =>
        {
            p.HipsTurn.X = 34;
            p.Spine.X = -8;
            p.Head.X = -22;
            p.Left = p.Right = new(138, 34, 0, 34, 60, 0.95f) { Shrug = 12 };
            p.LeftLeg.Flex = -10; p.LeftLeg.Bend = 20; p.LeftLeg.Point = 46;
            p.RightLeg.Flex = 4; p.RightLeg.Bend = 36; p.RightLeg.Point = 46;
        })
        .Loop(0.8f);

    /// <summary>Falling free, flat on the wind.</summary>
    static KeyPoses FreeFall() => new KeyPoses(Air) { Alive = Wind(1.8f) }
        .Key(0, (ref p) =>
        {
            Prone(ref p, 80, 0);
            p.Spine.X = -16;
            p.Head.X = -36;
            p.Left = p.Right = new(60, 84, 0, 72, 0, 0.05f);
            // Overrides the narrow Spread of 2 that Prone gives, and so must follow it.
            p.LeftLeg.Spread = p.RightLeg.Spread = 20;
            p.LeftLeg.Bend = 46; p.RightLeg.Bend = 42;
        })
        .Loop(0.8f);

    /// <summary>The jets pull at the shoulders; the legs hang and steer.</summary>
    static KeyPoses Jetpack() => new KeyPoses(Air) { Alive = Wind(0.9f) }
        .Key(0, (ref p) =>
        {
            // The hips rise by 0.015 at 0.4 s, half of the loop, and sink again.
            p.HipsTurn.X = 12;
            p.Spine.X = 4;
            p.Head.X = -8;
            p.Left = p.Right = new(16, 24, 10, 64, 20, 0.9f) { Shrug = 9 };
            p.LeftLeg.Flex = 10; p.LeftLeg.Bend = 26; p.LeftLeg.Point = 34;
            p.RightLeg.Flex = 22; p.RightLeg.Bend = 44; p.RightLeg.Point = 34;
        })
        .Key(0.4f, (ref p) => p.Hips.Y = 0.015f)
        .Loop(0.8f);

    /// <summary>What the air does to limbs. The length of the clip must hold whole gusts.</summary>
    static Func<BodyPose, float, BodyPose> Wind(float strength, float gust = 0.8f) => (pose, time) =>
    {
        // In one gust fast swings twice and slow once, and both are zero at its ends. A clip of 1
        // s with a gust of 0.8 would end with slow at 1, and at strength 1 the left leg would jump
        // by 2.5 on each round.
        float fast = MathF.Sin(4 * MathF.PI * time / gust), slow = MathF.Sin(2 * MathF.PI * time / gust);
        // Out gets opposite signs and slightly different amounts on the two sides, and the legs
        // below also move against each other, while both arms swing together.
        pose.Left.Out += 2.4f * strength * fast;
        pose.Right.Out -= 2.2f * strength * fast;
        pose.Left.Swing += 2 * strength * slow;
        pose.Right.Swing += 2 * strength * slow;
        pose.LeftLeg.Flex += 2.5f * strength * slow;
        pose.RightLeg.Flex -= 2.5f * strength * slow;
        pose.Spine.X += 0.8f * strength * fast;
        return pose;
    };

    /// <summary>
    /// Lays the body forward by pitch and sets the hips to the given height. Hips and both legs are
    /// replaced whole, so the caller's own changes to them belong after this call.
    /// </summary>
    static void Prone(ref BodyPose p, float pitch, float higher)
    {
        p.HipsTurn.X = pitch;
        p.Hips = new(0, higher, 0);
        p.LeftLeg = new() { Free = 1, Flex = -4, Bend = 8, Spread = 2, Point = 52 };
        p.RightLeg = new() { Free = 1, Flex = -4, Bend = 8, Spread = 2, Point = 52 };
    }
}
