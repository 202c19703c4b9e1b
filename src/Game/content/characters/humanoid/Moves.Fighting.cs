/*
 * Registers the looping guard stance, a gripping pose and the dash, which starts from a low stride
 * over the ground and ends in Stand.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Fighting()
    {
        Add("Guard", () => new KeyPoses(Guard) { Alive = Breathing(1.2f, 0.8f), Drag = 0.05f }
            .Key(0)
            .Key(0.6f, (ref p) => { p.Hips.Y -= 0.018f; p.Hips.X += 0.012f; p.Left.Swing += 4; p.Right.Swing += 3; })
            .Loop(1.2f));

        // The second key changes nothing, but Record takes the length from the last key, and a
        // single key at 0 would give a clip of no length.
        Add("Grip", () => new KeyPoses(Stand).Key(0, (ref p) => p.Left.Fist = p.Right.Fist = 0.85f).Key(1));

        // A few metres in one long stride, low over the ground.
        Add("Dash",
            () =>
            new KeyPoses(Hang(Stand, new() { Flex = -8, Bend = 18, Point = 40 }, new() { Flex = 74, Bend = 74, Point = 4 }))
            {
                Drag =
            0.02f
            }
            .Key(0, (ref p) =>
            {
                // Only the first key sets trunk and arms; they hold until the last key replaces
                // the whole pose.
                p.Hips = new(0, -0.2f, 0);
                p.HipsTurn.X = 36;
                p.Spine.X = 12;
                p.Head.X = -34;
                p.Left = new(-52, 22, 0, 22, 20, 0.6f);
                p.Right = new(-46, 22, 0, 22, 20, 0.6f);
            })
            .Key(0.24f, (ref p) => { p.LeftLeg.Flex = 10; p.RightLeg.Flex = 58; p.RightLeg.Bend = 52; })
            .Key(0.42f, (ref p) => p = Stand));
    }
}
