/*
 * Supplies the clips for being in the air and for coming down. Jumping runs from the static
 * constructor and only stores recipes; a score is built and recorded when Get first needs its
 * clip. The three air clips each hold a single key and leave the movement to Wind, while Land
 * passes through three keys and does not loop. HumanController blends the air clips along its Jump
 * parameter.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Jumping()
    {
        // Three held shapes of one arc, blended by the vertical speed.
        Add("Jump Rise", () => new Score(Air) { Alive = Wind(0.4f) }
            .Key(0, (ref p) =>
            {
                p.Spine = new(-4, 0, 0);
                p.Head = new(-8, 0, 0);
                p.Left = new(60, 30, 0, 45, 20, 0.5f);
                p.Right = new(-25, 30, 0, 50, 20, 0.5f);
                p.LeftLeg.Flex = -4; p.LeftLeg.Bend = 14; p.LeftLeg.Point = 40;
                p.RightLeg.Flex = 62; p.RightLeg.Bend = 88; p.RightLeg.Point = 20;
            })
            .Loop(0.8f));
        Add("Jump Top", () => new Score(Air) { Alive = Wind(0.6f) }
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
        Add("Fall", () => new Score(Air) { Alive = Wind(1.6f) }
            .Key(0, (ref p) =>
            {
                p.Spine.X = 8;
                p.Head.X = 16;
                p.Left = new(8, 78, 0, 38, 10, 0.05f);
                p.Right = new(14, 84, 0, 34, 10, 0.05f);
                p.LeftLeg.Flex = 16; p.LeftLeg.Bend = 24; p.LeftLeg.Spread = 9;
                p.RightLeg.Flex = 34; p.RightLeg.Bend = 48; p.RightLeg.Spread = 8;
            })
            .Loop(0.8f));

        Add("Land", () => new Score(Stand) { Drag = 0.04f }
            .Key(0, (ref p) =>
            {
                p.Hips = new(0, -0.10f, -0.02f);
                p.Spine.X = 10;
                p.Left = new(10, 48, 0, 38, 15, 0.2f);
                p.Right = new(10, 48, 0, 38, 15, 0.2f);
            })
            .Key(0.11f, (ref p) =>
            {
                // The lowest point: the hips drop to -0.24 within 0.11, then take until 0.45 to
                // come up again. The head's -16 offsets the spine's 16.
                p.Hips = new(0, -0.24f, -0.07f);
                p.HipsTurn.X = 18;
                p.Spine.X = 16;
                p.Head.X = -16;
                p.Left = new(-12, 26, 0, 34, 15, 0.2f);
                p.Right = new(-12, 26, 0, 34, 15, 0.2f);
            })
            .Key(0.45f, (ref p) => p = Stand));
    }

    /// <summary>What the air does to limbs.</summary>
    static Func<BodyPose, float, BodyPose> Wind(float strength) => (pose, time) =>
    {
        // The periods 0.4 and 0.8 go into the 0.8 loop twice and once, so both waves are back at
        // zero at the seam. Change a period or a loop length alone and the limbs may jump there.
        float fast = MathF.Sin(2 * MathF.PI * time / 0.4f), slow = MathF.Sin(2 * MathF.PI * time / 0.8f);
        // Strength scales each swing: Fall, with 1.6, moves this arm by up to 3.84 either way,
        // Jump Rise, with 0.4, by 0.96. The other arm has the opposite sign, so one opens while
        // the other closes.
        pose.Left.Out += 2.4f * strength * fast;
        pose.Right.Out -= 2.2f * strength * fast;
        pose.Left.Swing += 2 * strength * slow;
        pose.Right.Swing += 2 * strength * slow;
        pose.LeftLeg.Flex += 2.5f * strength * slow;
        pose.RightLeg.Flex -= 2.5f * strength * slow;
        pose.Spine.X += 0.8f * strength * fast;
        return pose;
    };
}
