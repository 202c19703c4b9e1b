using static Engine.HumanBone;

namespace Game.Content;

/// <summary>How a weapon lies in a fist, and the arm that brings it to a place. A weapon points along z, its edge along -y.</summary>
static class Grasp
{
    /// <summary>Degrees by which it leans from across the palm towards the fingers.</summary>
    const float Lean = 25;

    /// <summary>What a joint can do, for the numbers of an arm from its swing to its tilt.</summary>
    static readonly Vector2[] limits = [new(-60, 190), new(-35, 110), new(-90, 90), new(4, 140), new(-90, 130), new(-55, 55), new(-62, 25)];

    /// <summary>Where a weapon's origin goes.</summary>
    public static Transform In(Character character, bool right) =>
        On(character, right ? RightHand : LeftHand, "Grip", new(right ? -0.03f : 0.03f, -0.085f, 0), Quaternion.Euler(Lean, 0, 0));

    /// <summary>A place on a bone of an arm, told as the arm hangs.</summary>
    public static Transform On(Character character, HumanBone bone, string name, Vector3 place, Quaternion turn)
    {
        var rest = Quaternion.Euler(0, 0, Skeleton.IsLeft(bone) ? -Skeleton.ArmAngle : Skeleton.ArmAngle);
        var mount = new SceneObject(name, character.Bone(bone)).Transform;
        mount.SetLocalPositionAndRotation(Vector3.Transform(place, rest), rest * turn);
        return mount;
    }

    /// <summary>
    /// Bends the right arm so that its wrist is at that place, seen from the feet, and the weapon points that way. Of the many arms
    /// that would do it takes one near the pose's own, so that one key flows into the next. Set the trunk first.
    /// </summary>
    public static void Wield(this ref BodyPose pose, Vector3 wrist, Vector3 pointing)
    {
        Span<Quaternion> bones = stackalloc Quaternion[Skeleton.Count], turns = stackalloc Quaternion[Skeleton.Count];
        Span<Vector3> places = stackalloc Vector3[Skeleton.Count];
        Figure.Place(Figure.Solve(pose, bones), bones, places, turns);
        var fromChest = Quaternion.Conjugate(turns[(int)UpperChest]);
        wrist = Vector3.Transform(wrist - places[(int)RightUpperArm], fromChest);
        pointing = Vector3.Transform(pointing.Normalized, fromChest);

        var arm = pose.Right;
        float[] before = [arm.Swing, arm.Out, arm.Twist, arm.Elbow, arm.Turn, arm.Wrist, arm.Tilt];
        var best = Nearest(before, angles => Miss(angles, wrist, pointing));
        pose.Right = new(best[0], best[1], best[2], best[3], best[4], fist: 0.9f) { Wrist = best[5], Tilt = best[6] };
    }

    /// <summary>Tries one joint after the other, in ever smaller steps.</summary>
    static float[] Nearest(float[] before, Func<float[], float> miss)
    {
        const float reluctance = 2e-6f;
        var (angles, least) = (before.ToArray(), miss(before));
        for (var step = 24f; step > 1; step *= 0.96f)
        {
            for (var move = 0; move < 2 * angles.Length; move++)
            {
                var (joint, old) = (move / 2, angles[move / 2]);
                angles[joint] = Maths.Clamp(old + (move % 2 == 0 ? step : -step), limits[joint].X, limits[joint].Y);
                var cost = miss(angles);
                for (var i = 0; i < angles.Length; i++) cost += reluctance * (angles[i] - before[i]) * (angles[i] - before[i]);

                if (cost < least) least = cost;
                else angles[joint] = old;
            }
        }
        return angles;
    }

    static float Miss(float[] angles, Vector3 wrist, Vector3 pointing)
    {
        var upper = Quaternion.Euler(-angles[0], 0, angles[1]) * Quaternion.Euler(0, -angles[2], 0);
        var lower = upper * Quaternion.Euler(-angles[3], 0, 0);
        var hand = lower * Quaternion.Euler(0, -angles[4], -angles[5]) * Quaternion.Euler(Lean - angles[6], 0, 0);
        var reached = Vector3.Transform(Vector3.Down, upper) * Skeleton.Offset(RightLowerArm).Length() +
            Vector3.Transform(Vector3.Down, lower) * Skeleton.Offset(RightHand).Length();
        return 6 * Vector3.DistanceSquared(reached, wrist) + Vector3.DistanceSquared(Vector3.Transform(Vector3.Forward, hand), pointing);
    }
}
