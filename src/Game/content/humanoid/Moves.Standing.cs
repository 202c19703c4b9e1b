/*
 * Supplies the two idle clips, upright and crouched, and the breathing laid over them. Standing
 * runs from the static constructor and stores recipes; Get has them recorded on demand. Both clips
 * shift between a key at 0 and one at 3 in a loop of 6.
 */
namespace Game.Humanoid;

using static Stances;

public static partial class Moves
{
    static void Add(string name, Func<Score> score) => recipes.Add(name, n => score().Record(n));

    /// <summary>Breath lifts chest and shoulders, and nobody stands quite still.</summary>
    static Func<BodyPose, float, BodyPose> Breathing(float cycle, float depth = 1) => (pose, time) =>
    {
        // A cycle of 3 fits twice into the loop of 6, so the breath is at zero on both sides of
        // the seam.
        var breath = MathF.Sin(2 * MathF.PI * time / cycle) * depth;
        pose.Spine.X -= 1.3f * breath;
        pose.Head.X += 0.9f * breath;
        pose.Left.Shrug += 1.2f * breath;
        pose.Right.Shrug += 1.2f * breath;
        pose.Left.Out += 0.8f * breath;
        pose.Right.Out += 0.8f * breath;
        pose.Hips.Y += 0.002f * breath;
        return pose;
    };

    static void Standing()
    {
        Add("Idle", () => new Score(Stand)
        {
            Alive = Breathing(3), Drag = 0.15f
        }
        .Key(0, (ref p) => { p.Hips.X = 0.014f; p.HipsTurn.Z = 1; p.Spine.Z = -1.2f; })
        .Key(3, (ref p) => { p.Hips.X = -0.012f; p.HipsTurn.Z = -1; p.Spine.Z = 1.2f; p.Spine.Y = 2; p.Head.Y = -3; })
        .Loop(6));

        Add("Crouch Idle", () => new Score(Crouch) { Alive = Breathing(3, 0.8f), Drag = 0.1f }
            .Key(0)
            .Key(3, (ref p) => { p.Hips.X = 0.01f; p.Head.Y = 8; p.Spine.Y = 3; })
            .Loop(6));
    }
}
