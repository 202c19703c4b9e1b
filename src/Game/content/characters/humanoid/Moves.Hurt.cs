/*
 * Builds the clips for dying and for getting up from back or belly. The lying poses are shared:
 * Death ends in LieOnBack and Get Up From Back begins with it, so one can follow the other without
 * a jump. Both ways up end in Stand. Each key changes the pose before it, so contacts such as a
 * held hand last until a later key lets go. None of the three loops, and all set Lies because more
 * than the feet touches the ground.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Hurt()
    {
        Add("Death", Death);
        Add("Get Up From Back", GetUpFromBack);
        Add("Get Up From Belly", GetUpFromBelly);
    }

    /// <summary>Knees first, then over backwards: the weight goes before the arms do.</summary>
    static KeyPoses Death() => new KeyPoses(Stand) { Drag = 0.05f, Lies = true }
        .Key(0)
        .Key(0.16f, (ref p) =>
        {
            // The hips sink faster and faster at first, to -0.06, -0.40 and -0.74, and come to
            // rest at -0.845.
            p.Hips = new(0, -0.06f, -0.08f);
            p.Spine = new(24, 8, 0);
            p.Head = new(20, 10, 0);
            p.Left = new(40, 14, 30, 88, 30, 0.4f);
            p.Right = new(46, 14, 30, 92, 30, 0.4f);
        })
        .Key(0.60f, (ref p) =>
        {
            p.Hips = new(0.02f, -0.40f, -0.20f);
            p.HipsTurn = new(-6, 0, 3);
            p.Spine = new(26, 6, 3);
            p.Head = new(16, 14, 6);
            // The feet roll up as the knees go down; the next key lays them flat again while the
            // hips fall back.
            p.LeftLeg.Pitch = 30; p.RightLeg.Pitch = 30;
            p.LeftLeg.Knee = 10; p.RightLeg.Knee = 10;
            p.Left = new(20, 20, 20, 50, 30, 0.2f);
            p.Right = new(24, 20, 20, 60, 30, 0.2f);
        })
        .Key(0.92f, (ref p) =>
        {
            p.Hips = new(0.02f, -0.74f, -0.44f);
            p.HipsTurn = new(-42, 2, 3);
            p.Spine = new(22, 4, 2);
            p.Head = new(10, 12, 4);
            p.LeftLeg.Pitch = p.RightLeg.Pitch = 0;
            p.Left = new(-16, 46, 0, 30, 20, 0.1f);
            p.Right = new(-10, 50, 0, 36, 20, 0.1f);
        })
        .Key(1.16f, (ref p) =>
        {
            // LieOnBack sets the whole body, so the changes to spine, head and arms must follow
            // it. The next key calls it again before adding 0.015 to the hips, a small bounce from
            // -0.845 to -0.83, and the last key settles.
            LieOnBack(ref p);
            p.Spine.X = 6;
            p.Head.X = 12;
            p.Left = new(40, 60, 0, 20, 10, 0.1f);
            p.Right = new(44, 64, 0, 24, 10, 0.1f);
        })
        .Key(1.34f, (ref p) => { LieOnBack(ref p); p.Hips.Y += 0.015f; })
        .Key(1.70f, LieOnBack);

    static KeyPoses GetUpFromBack() => new KeyPoses(Stand) { Drag = 0.03f, Lies = true }
        .Key(0, LieOnBack)
        .Key(0.35f, (ref p) =>
        {
            // Draws the legs in and swings the arms.
            p.Spine.X = 26;
            p.Head.X = 30;
            p.LeftLeg.Flex = 58; p.LeftLeg.Bend = 92;
            p.RightLeg.Flex = 50; p.RightLeg.Bend = 84;
            p.Left = new(20, 30, 0, 50, 20, 0.2f);
            // The hand gets its place on the ground one key before Held becomes 1, so it is
            // already on its way there when it has to carry weight.
            p.Right = new(-30, 34, 0, 40, 20, 0.1f) { Hand = new(0.34f, 0, -0.62f) };
        })
        .Key(0.75f, (ref p) =>
        {
            // Sits up on one hand.
            p.Hips = new(0, -0.80f, -0.34f);
            p.HipsTurn = new(-24, 10, 6);
            p.Spine = new(30, 6, 4);
            p.Head = new(4, -8, 0);
            // Only Held changes; the arm keeps the Hand given at 0.35 s.
            p.Right.Held = 1;
            p.Left = new(70, 20, 10, 50, 20, 0.2f);
            p.Tread(false, 0.06f, 0.02f, 12);
            p.Tread(true, 0.08f, -0.12f, 20);
        })
        .Key(1.20f, (ref p) =>
        {
            // Comes over the feet.
            p.Hips = new(0.02f, -0.54f, -0.14f);
            p.HipsTurn = new(32, 10, 4);
            p.Spine = new(34, 4, 0);
            p.Head = new(-24, -6, 0);
            p.Right.Held = 0.6f;
            p.Left = new(34, 24, 10, 40, 20, 0.2f);
            p.RightLeg.Pitch = 32;
        })
        .Key(1.60f, (ref p) =>
        {
            p.Hips = new(0, -0.20f, -0.06f);
            p.HipsTurn = new(18, 2, 0);
            p.Spine = new(16, 0, 0);
            p.Head = new(-18, 0, 0);
            // Hand is copied because a new arm would lose it, and the curve would then drag the
            // hand's place along while its hold fades.
            p.Right = new(4, 18, 8, 30, 20, 0.2f) { Hand = p.Right.Hand };
            p.Left = new(8, 18, 8, 30, 20, 0.2f);
            p.RightLeg.Pitch = 8;
        })
        .Key(2.0f, (ref p) => p = Stand);

    static KeyPoses GetUpFromBelly() => new KeyPoses(Stand) { Drag = 0.03f, Lies = true }
        .Key(0, LieOnBelly)
        .Key(0.40f, (ref p) =>
        {
            p.Left.Held = p.Right.Held = 1;
            p.Head.X = -10;
            p.Spine.X = -8;
            // Gives the feet their places while the legs are still free. The next key names the
            // same places, -0.74 and -0.80, with Free at 0, so the feet don't slide when they
            // begin to count.
            p.Tread(false, 0.03f, -0.74f, 4, free: 1);
            p.Tread(true, 0.03f, -0.80f, 4, free: 1);
        })
        .Key(0.80f, (ref p) =>
        {
            // Pushes up; the knees follow under the body.
            p.Hips = new(0, -0.46f, -0.42f);
            p.HipsTurn = new(62, 0, 0);
            p.Spine.X = 10;
            p.Head.X = -26;
            p.LeftLeg.Free = p.RightLeg.Free = 0;
            p.Tread(false, 0.03f, -0.74f, 4);
            p.Tread(true, 0.03f, -0.80f, 4);
            p.LeftLeg.Pitch = p.RightLeg.Pitch = 62;
        })
        .Key(1.20f, (ref p) =>
        {
            // The hips move forward from -0.42 to -0.16 at the same height, while the left foot
            // steps from -0.74 to 0.06 in front of them; the right knee stays behind.
            p.Hips = new(0, -0.46f, -0.16f);
            p.HipsTurn = new(46, 8, 0);
            p.Spine.X = 28;
            p.Head.X = -34;
            p.Tread(false, 0.05f, 0.06f, 10);
            p.RightLeg.Pitch = 62;
            p.Tread(true, 0.05f, -0.44f, 6);
            p.RightLeg.Pitch = 60;
        })
        .Key(1.50f, (ref p) =>
        {
            p.Hips = new(0, -0.26f, -0.06f);
            p.HipsTurn = new(26, 6, 0);
            p.Spine.X = 20;
            p.Head.X = -26;
            p.Left.Held = p.Right.Held = 0;
            // As in getting up from the back, the hands' places are carried over so that only the
            // hold ends.
            p.Left = new(30, 16, 10, 40, 20, 0.3f) { Hand = p.Left.Hand };
            p.Right = new(6, 18, 10, 36, 20, 0.3f) { Hand = p.Right.Hand };
            // Draws the right foot from -0.44 to -0.2, halfway to where it stands in the last key.
            p.RightLeg.Foot.Y = 0.06f;
            p.RightLeg.Foot.Z = -0.2f;
            p.RightLeg.Pitch = 30;
        })
        .Key(2.0f, (ref p) => p = Stand);

    /// <summary>Flat on the back, head away from where the feet stood.</summary>
    static void LieOnBack(ref BodyPose p)
    {
        // The pose is set outright, not added to, so it comes out the same from whatever pose the
        // call finds, except for the feet.
        p.Hips = new(0.02f, -0.845f, -0.50f);
        p.HipsTurn = new(-86, 4, 2);
        p.Spine = new(-2, 2, 0);
        p.Head = new(6, 16, 0);
        // A new leg would lose its Foot, so the old place is kept for the keys that put the foot
        // down again.
        p.LeftLeg = new() { Foot = p.LeftLeg.Foot, Free = 1, Flex = 8, Bend = 12, Spread = 9, Roll = 26, Point = 28 };
        p.RightLeg = new() { Foot = p.RightLeg.Foot, Free = 1, Flex = 22, Bend = 40, Spread = 12, Roll = 20, Point = 20 };
        p.Left = new(-6, 50, -30, 8, 0, 0.15f);
        p.Right = new(-4, 34, 40, 34, 0, 0.15f);
    }

    static void LieOnBelly(ref BodyPose p)
    {
        p.Hips = new(0, -0.835f, -0.55f);
        // Turned forwards by 88, where LieOnBack turns backwards by 86.
        p.HipsTurn = new(88, 0, 0);
        p.Spine = new(-3, 0, 0);
        p.Head = new(-8, 50, 0);
        p.LeftLeg = new() { Foot = p.LeftLeg.Foot, Free = 1, Flex = 0, Bend = 6, Spread = 8, Point = 56 };
        p.RightLeg = new() { Foot = p.RightLeg.Foot, Free = 1, Flex = 0, Bend = 10, Spread = 10, Point = 56 };
        // Both hands lie beside the chest and are partly held from the start; the next key raises
        // Held from 0.6 to 1 for the push.
        p.Left = new(70, 50, 0, 96, 0, 0.1f) { Hand = new(0.30f, 0, 0.0f), Held = 0.6f };
        p.Right = new(70, 50, 0, 96, 0, 0.1f) { Hand = new(0.30f, 0, 0.0f), Held = 0.6f };
    }
}
