/*
 * Samples a pose function at even steps and bakes the result into an animation clip. Record first
 * corrects the sampled poses in place: SinkToReach lowers the hips where a grounded foot is too
 * far away, then LayDown, on request, fits the body to the ground. Only then does Figure.Solve
 * turn each pose into bone rotations and a hip position, so a correction made after that would not
 * reach the curves.
 */
using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>Turns told poses into clips that an animator plays.</summary>
public static class Recorder
{
    const int FramesPerSecond = 60;
    /// <summary>
    /// Slightly less than the 0.836 m that the rest bones measure from hip joint over knee to
    /// ankle.
    /// </summary>
    const float LegReach = 0.833f;

    /// <summary>Samples a movement told as a pose for each moment, given as its share of the whole.</summary>
    public static AnimationClip Record(string name, float seconds, bool loops, Func<float, BodyPose> at, bool lies = false)
    {
        // Both ends are sampled: 0.5 s gives 31 frames, at shares 0, 1/30 and so on to 1. At least
        // two keep the division below from being by zero.
        var frames = Math.Max(2, (int)MathF.Ceiling(seconds * FramesPerSecond) + 1);
        var poses = new BodyPose[frames];
        for (var i = 0; i < frames; i++) poses[i] = at(i / (frames - 1f));
        SinkToReach(poses, loops);
        if (lies) LayDown(poses);

        var clip = new AnimationClip(name, seconds, frames, loops);
        var turns = new Quaternion[Skeleton.Count][];
        for (var bone = 0; bone < turns.Length; bone++) turns[bone] = new Quaternion[frames];
        var hips = new Vector3[frames];
        var solved = new Quaternion[Skeleton.Count];
        for (var i = 0; i < frames; i++)
        {
            hips[i] = Figure.Solve(poses[i], solved);
            // The solved array is reused for each frame, so its turns are copied out before the
            // next Solve.
            for (var bone = 0; bone < turns.Length; bone++) turns[bone][i] = solved[bone];
        }
        // The two deltoid helpers lie past HumanBone.Count and get no curve; Shoulders turns them
        // after the upper arms.
        foreach (var bone in Skeleton.Order)
            if (bone < HumanBone.Count) clip.Rotations(bone.ToString(), turns[(int)bone]);
        clip.Positions(Hips.ToString(), hips);
        clip.HipsHeight = Skeleton.Place(Hips).Y;
        clip.Feet(Array.ConvertAll(poses, p => Stands(p.LeftLeg)), Array.ConvertAll(poses, p => Stands(p.RightLeg)));
        if (poses.Any(p => p.Travel != default || p.Heading != 0))
            clip.Root(poses.Select(p => p.Travel).ToArray(), poses.Select(p => p.Heading).ToArray());
        return clip;
    }

    static bool Stands(in BodyPose.Leg leg) => leg.Free < 0.5f && leg.Foot.Y < 0.003f;

    /// <summary>
    /// Where a planted foot is out of a stretched leg's reach, the hips go down for it, softly before and after:
    /// the rise and fall of a walking body comes from its legs.
    /// </summary>
    static void SinkToReach(BodyPose[] poses, bool loops)
    {
        var count = poses.Length;
        var sink = new float[count];
        for (var i = 0; i < count; i++)
            sink[i] = MathF.Max(Missing(poses[i], poses[i].LeftLeg, -1), Missing(poses[i], poses[i].RightLeg, 1));

        const int reach = 3;
        var wide = new float[count];
        // Widening each peak by two frames first keeps the averaging from flattening it: a lone
        // need of 0.08 m still gets 14/16 of that, 0.07 m.
        for (var i = 0; i < count; i++)
            for (var k = -2; k <= 2; k++) wide[i] = MathF.Max(wide[i], sink[Wrap(i + k)]);
        for (var i = 0; i < count; i++)
        {
            float sum = 0, weights = 0;
            for (var k = -reach; k <= reach; k++)
            {
                var weight = reach + 1 - Math.Abs(k);
                sum += wide[Wrap(i + k)] * weight;
                weights += weight;
            }
            poses[i].Hips.Y -= sum / weights;
        }

        // A loop's last frame repeats its first, so the cycle is count - 1 long: with 31 frames,
        // -1 becomes 29 and 30 becomes 0.
        int Wrap(int i) => loops ? (i % (count - 1) + count - 1) % (count - 1) : Math.Clamp(i, 0, count - 1);
    }

    // How much flesh is around the joints that can touch the ground.
    static readonly (HumanBone bone, Vector3 offset, float radius)[] flesh =
    [
        (Head, new(0, 0.10f, 0.005f), 0.098f), (UpperChest, new(0, 0.04f, 0), 0.118f), (Chest, default, 0.10f),
        (Hips, new(0, -0.03f, -0.01f), 0.112f),
        (LeftUpperArm, default, 0.058f), (RightUpperArm, default, 0.058f), (LeftLowerArm, default, 0.036f),
        (RightLowerArm, default, 0.036f),
        (LeftHand, default, 0.022f), (RightHand, default, 0.022f), (LeftMiddleDistal, default, 0.012f),
        (RightMiddleDistal, default, 0.012f), (LeftLowerLeg, default, 0.052f), (RightLowerLeg, default, 0.052f),
        (LeftFoot, default, 0.04f), (RightFoot, default, 0.04f), (LeftToes, default, 0.02f), (RightToes, default, 0.02f)
    ];

    /// <summary>Nothing sinks into the ground, and a body that doesn't stand on its feet lies on it.</summary>
    static void LayDown(BodyPose[] poses)
    {
        var bones = new Quaternion[Skeleton.Count];
        var turns = new Quaternion[Skeleton.Count];
        var places = new Vector3[Skeleton.Count];
        foreach (ref var pose in poses.AsSpan())
        {
            Figure.Place(Figure.Solve(pose, bones), bones, places, turns);
            var lowest = float.MaxValue;
            foreach (var (bone, offset, radius) in flesh)
            {
                // A planted leg finds the ground by itself.
                var planted = bone is LeftLowerLeg or LeftFoot or LeftToes ? 1 - pose.LeftLeg.Free
                    : bone is RightLowerLeg or RightFoot or RightToes ? 1 - pose.RightLeg.Free : 0;
                // A fully planted leg counts a metre higher, which keeps it from being the lowest
                // point.
                lowest = MathF.Min(lowest, places[(int)bone].Y + Vector3.Transform(offset, turns[(int)bone]).Y - radius + planted);
            }
            var lying = MathF.Min(pose.LeftLeg.Free, pose.RightLeg.Free);
            // A body 0.05 m deep is raised by all of it; one 0.2 m above the ground comes down
            // fully only when both legs are free, and not at all while one is fully planted.
            pose.Hips.Y -= lowest < 0 ? lowest : lowest * lying;
        }
    }

    static float Missing(in BodyPose pose, in BodyPose.Leg leg, float side)
    {
        if (leg.Free > 0.5f || leg.Foot.Y > 0.04f) return 0;
        Figure.Reach(pose, leg, side, out var top, out var ankle);
        var flat = new Vector2(ankle.X - top.X, ankle.Z - top.Z).LengthSquared();
        // With the foot 0.5 m away along the ground, the leg spans 0.666 m of height; the floor of
        // 0.04 keeps the root real and the span at least 0.2 m.
        var height = MathF.Sqrt(MathF.Max(0.04f, LegReach * LegReach - flat));
        return Math.Clamp(top.Y - ankle.Y - height, 0, 0.3f);
    }
}
