/*
 * Describes how a figure meets the ground after a fall, in three clips of timed poses: a light
 * landing, a hard one onto one knee, and a roll. Landing registers the builders, which run only
 * when a clip is asked for. Each builder starts from Stand, and a key changes some values of the
 * pose left by the key before, so a value stays until a later key replaces it. All three end in
 * Stand, the roll further along and one full turn on.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Landing()
    {
        Add("Land", Land);
        Add("Land Hard", LandHard);
        Add("Land Roll", LandRoll);
    }

    /// <summary>
    /// Goes down fast and comes up slowly: the hips sink from -0.10 to -0.24 in 0.11 seconds and
    /// take another 0.34 to reach Stand.
    /// </summary>
    static KeyPoses Land() => new KeyPoses(Stand) { Drag = 0.04f }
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
            // Takes back the 16 of the spine, so the head doesn't nod down with it.
            p.Head.X = -16;
            p.Left = new(-12, 26, 0, 34, 15, 0.2f);
            p.Right = new(-12, 26, 0, 34, 15, 0.2f);
        })
        .Key(0.45f, (ref p) => p = Stand);

    /// <summary>From high up: down on one knee and a fist, a moment of weight, then up again.</summary>
    static KeyPoses LandHard() => new KeyPoses(Stand) { Drag = 0.03f }
        .Key(0, (ref p) =>
        {
            p.Hips = new(0, -0.14f, -0.02f);
            p.Spine.X = 14;
            p.Left = new(10, 62, 0, 34, 15, 0.5f);
            p.Right = new(40, 40, 0, 40, 15, 1);
            p.Tread(false, 0.07f, 0.16f, 14);
            p.Tread(true, 0.05f, -0.24f, 10);
            p.RightLeg.Pitch = 20;
            // Only sets the spot for the fist. Held follows in the next key, which keeps this Hand
            // because it touches nothing else of the right arm.
            p.Right.Hand = new(0.16f, 0.03f, 0.34f);
        })
        .Key(0.13f, (ref p) =>
        {
            // The lowest point, kept almost unchanged until 0.40 (-0.56 to -0.54), which gives the
            // landing its weight.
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
            // A new arm replaces the whole old one, so Hand is copied across to keep its spot;
            // Held is not carried along.
            p.Right = new(14, 20, 8, 40, 15, 0.8f) { Hand = p.Right.Hand };
            p.RightLeg.Pitch = 30;
        })
        .Key(1.06f, (ref p) => { p.Tread(true, 0.035f, -0.1f); p.RightLeg.Foot.Y = 0.05f; p.Hips.Y = -0.14f; })
        .Key(1.30f, (ref p) => p = Stand);

    /// <summary>Over one shoulder, out into the next step.</summary>
    static KeyPoses LandRoll() => new KeyPoses(Stand) { Drag = 0, Lies = true }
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
            // Must follow Tuck, which sets Free to 1; here the legs are only halfway there.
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
            // Twelve past the full turn: the body comes up leaning forward, then settles back to
            // 360.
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
            // Has to come after the reset to Stand. 360 is as upright as 0, but going from 372 to
            // a value near 0 would unwind the whole roll in the last 0.3 seconds.
            p.HipsTurn.X = 360;
            p.Tread(false);
            p.Tread(true);
        });

    /// <summary>
    /// Folds both legs, the right a little differently so that they don't move as one: 70 and 86
    /// give the left leg 70 and 86, the right 62 and 90. Free, Spread and Point are overwritten
    /// too, so a key that wants other values sets them afterwards.
    /// </summary>
    static void Tuck(ref BodyPose p, float flex, float bend)
    {
        p.LeftLeg.Free = p.RightLeg.Free = 1;
        p.LeftLeg.Flex = flex; p.RightLeg.Flex = flex - 8;
        p.LeftLeg.Bend = bend; p.RightLeg.Bend = bend + 4;
        p.LeftLeg.Spread = p.RightLeg.Spread = 6;
        p.LeftLeg.Point = p.RightLeg.Point = 14;
    }
}
