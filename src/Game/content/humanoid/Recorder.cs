using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>Turns told poses into clips that an animator plays.</summary>
public static class Recorder
{
    const int FramesPerSecond = 60;
    const float LegReach = 0.835f;

    /// <summary>Samples a movement told as a pose for each moment, given as its share of the whole.</summary>
    public static AnimationClip Record(string name, float seconds, bool loops, Func<float, BodyPose> at)
    {
        var frames = Math.Max(2, (int)MathF.Ceiling(seconds * FramesPerSecond) + 1);
        var poses = new BodyPose[frames];
        for (var i = 0; i < frames; i++) poses[i] = at(i / (frames - 1f));
        SinkToReach(poses, loops);

        var clip = new AnimationClip(name, seconds, frames, loops);
        var turns = new Quaternion[Skeleton.Count][];
        for (var bone = 0; bone < turns.Length; bone++) turns[bone] = new Quaternion[frames];
        var hips = new Vector3[frames];
        var solved = new Quaternion[Skeleton.Count];
        for (var i = 0; i < frames; i++)
        {
            hips[i] = Figure.Solve(poses[i], solved);
            for (var bone = 0; bone < turns.Length; bone++) turns[bone][i] = solved[bone];
        }
        foreach (var bone in Skeleton.Order) clip.Rotations(bone.ToString(), turns[(int)bone]);
        clip.Positions(Hips.ToString(), hips);
        clip.HipsHeight = Skeleton.Place(Hips).Y;
        if (poses.Any(p => p.Travel != default || p.Heading != 0))
            clip.Root(poses.Select(p => p.Travel).ToArray(), poses.Select(p => p.Heading).ToArray());
        return clip;
    }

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

        const int reach = 4;
        var wide = new float[count];
        for (var i = 0; i < count; i++)
            for (var k = -reach; k <= reach; k++) wide[i] = MathF.Max(wide[i], sink[Wrap(i + k)]);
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

        int Wrap(int i) => loops ? (i % (count - 1) + count - 1) % (count - 1) : Math.Clamp(i, 0, count - 1);
    }

    static float Missing(in BodyPose pose, in BodyPose.Leg leg, float side)
    {
        if (leg.Free > 0.5f || leg.Foot.Y > 0.04f) return 0;
        Figure.Reach(pose, leg, side, out var top, out var ankle);
        var flat = new Vector2(ankle.X - top.X, ankle.Z - top.Z).LengthSquared();
        var height = MathF.Sqrt(MathF.Max(0.04f, LegReach * LegReach - flat));
        return Math.Clamp(top.Y - ankle.Y - height, 0, 0.3f);
    }
}
