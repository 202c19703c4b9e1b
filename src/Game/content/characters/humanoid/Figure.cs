using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>Turns a told pose into the rotations of all bones.</summary>
public static class Figure
{
    static readonly float thighLength = Skeleton.Offset(RightLowerLeg).Length(), shinLength = Skeleton.Offset(RightFoot).Length();
    static readonly float soleHeight = Skeleton.Place(RightFoot).Y;

    // The points a foot rolls over, seen from its ankle.
    static readonly Vector3 ball = new(0, -soleHeight, Skeleton.Offset(RightToes).Z + 0.005f), heel = new(0, -soleHeight, -0.045f);

    /// <summary>
    /// Writes each bone's own rotation, and returns the place of the hips. Both are relative to the travelling root.
    /// </summary>
    public static Vector3 Solve(in BodyPose pose, Span<Quaternion> bones)
    {
        bones.Fill(Quaternion.Identity);
        var hipsPlace = Skeleton.Place(Hips) + pose.Hips;
        var hips = Turn(pose.HipsTurn);
        bones[(int)Hips] = hips;

        var spine = Turn(pose.Spine * 0.34f);
        bones[(int)Spine] = Turn(pose.Spine * 0.32f);
        bones[(int)Chest] = bones[(int)UpperChest] = spine;
        bones[(int)Neck] = Turn(pose.Head * 0.4f);
        bones[(int)Head] = Turn(pose.Head * 0.6f);

        SolveArm(pose, pose.Left, -1, hipsPlace, bones);
        SolveArm(pose, pose.Right, 1, hipsPlace, bones);
        SolveLeg(pose, pose.LeftLeg, -1, hips, bones);
        SolveLeg(pose, pose.RightLeg, 1, hips, bones);
        return hipsPlace;
    }

    /// <summary>Places of all joints for bones turned that way, relative to the root.</summary>
    public static void Place(Vector3 hips, ReadOnlySpan<Quaternion> bones, Span<Vector3> places, Span<Quaternion> turns)
    {
        places[0] = hips;
        turns[0] = bones[0];
        foreach (var bone in Skeleton.Order.AsSpan(1))
        {
            var parent = (int)Skeleton.Parents[(int)bone];
            places[(int)bone] = places[parent] + Vector3.Transform(Skeleton.Offset(bone), turns[parent]);
            turns[(int)bone] = turns[parent] * bones[(int)bone];
        }
    }

    static void SolveArm(in BodyPose pose, in BodyPose.Arm arm, float side, Vector3 hips, Span<Quaternion> bones)
    {
        var first = side > 0 ? 1 : 0;
        // Arms are told as they hang; the skeleton rests with them half raised.
        var rest = Z(side * Skeleton.ArmAngle);
        var back = Quaternion.Conjugate(rest);

        var upper = X(-arm.Swing) * Z(side * arm.Out) * Y(-side * arm.Twist);
        // A raised arm takes the shoulder with it.
        var down = Vector3.Transform(-Vector3.UnitY, upper);
        var raised = MathF.Max(0, MathF.Acos(Math.Clamp(-down.Y, -1, 1)) * 180 / MathF.PI - 35) * 0.16f;
        var shoulder = Z(side * (arm.Shrug + raised)) * Y(-side * (arm.Reach + 8 * down.Z));

        bones[(int)LeftShoulder + first] = shoulder;
        bones[(int)LeftUpperArm + first] = Quaternion.Conjugate(shoulder) * upper * back;
        bones[(int)LeftLowerArm + first] = rest * X(-arm.Elbow) * Y(-side * arm.Turn * 0.7f) * back;
        bones[(int)LeftHand + first] = rest * Y(-side * arm.Turn * 0.3f) * Z(-side * arm.Wrist) * X(-arm.Tilt) * back;

        if (arm.Held > 0) Hold(pose, arm, side, hips, bones);

        var thumb = side > 0 ? RightThumbProximal : LeftThumbProximal;
        for (var finger = 1; finger < 5; finger++)
        {
            // A loose hand is slightly bent, more so towards the little finger.
            var curl = 8 + 4 * finger;
            for (var joint = 0; joint < 3; joint++)
            {
                var bend = float.Lerp(curl, joint switch { 0 => 82, 1 => 104, _ => 66 }, arm.Fist);
                bones[(int)thumb + finger * 3 + joint] = rest * Z(-side * bend) * back;
            }
        }
        // The thumb lies along a loose hand, and closes over the fingers of a fist.
        bones[(int)thumb] = rest * X(24 * (1 - arm.Fist)) * Y(-side * 58 * arm.Fist) * Z(-side * 6) * back;
        bones[(int)thumb + 1] = rest * Y(-side * 46 * arm.Fist) * Z(-side * 8) * back;
        bones[(int)thumb + 2] = rest * Y(-side * 34 * arm.Fist) * Z(-side * 8) * back;
    }

    /// <summary>Brings a palm to its place on the ground, the elbow behind and outside.</summary>
    static void Hold(in BodyPose pose, in BodyPose.Arm arm, float side, Vector3 hips, Span<Quaternion> bones)
    {
        var first = side > 0 ? 1 : 0;
        var (at, turn) = (hips, bones[(int)Hips]);
        HumanBone[] way = [Spine, Chest, UpperChest, LeftShoulder + first, LeftUpperArm + first];
        Quaternion chest = default;
        foreach (var bone in way)
        {
            at += Vector3.Transform(Skeleton.Offset(bone), turn);
            if (bone == LeftUpperArm + first) break;
            turn *= bones[(int)bone];
            if (bone == UpperChest) chest = turn;
        }

        var upright = Y(-pose.Heading);
        var palm = Vector3.Transform(new Vector3(side * arm.Hand.X, arm.Hand.Y + 0.075f, arm.Hand.Z) - pose.Travel, upright);
        float upperLength = Skeleton.Offset(RightLowerArm).Length(), lowerLength = Skeleton.Offset(RightHand).Length();
        var direction = Vector3.Normalize(palm - at);
        var length = MathF.Min((palm - at).Length(), (upperLength + lowerLength) * 0.998f);
        var bend = Vector3.Transform(new Vector3(side * 0.8f, 0.1f, -0.7f), chest);
        bend = Vector3.Normalize(bend - Vector3.Dot(bend, direction) * direction);
        var along = (length * length + upperLength * upperLength - lowerLength * lowerLength) / (2 * length);
        var elbow = along * direction + MathF.Sqrt(MathF.Max(0, upperLength * upperLength - along * along)) * bend;

        // From the arm's turn as told, the short way to where it has to be.
        var rest = Vector3.Normalize(Skeleton.Offset(LeftLowerArm + first));
        var upper = turn * bones[(int)LeftUpperArm + first];
        var heldUpper = Maths.FromTo(Vector3.Transform(rest, upper), elbow) * upper;
        var lower = upper * bones[(int)LeftLowerArm + first];
        var heldLower = Maths.FromTo(Vector3.Transform(rest, lower), length * direction - elbow) * lower;
        var flat = X(-arm.Steep) * Y(side * -12) * Maths.LookRotation(Vector3.UnitZ,
            Vector3.UnitY) * Quaternion.Conjugate(Person.Avatar.GoalTurns[2 + first]);

        bones[(int)LeftUpperArm + first] =
            Quaternion.Slerp(bones[(int)LeftUpperArm + first], Quaternion.Conjugate(turn) * heldUpper, arm.Held);
        bones[(int)LeftLowerArm + first] =
            Quaternion.Slerp(bones[(int)LeftLowerArm + first], Quaternion.Conjugate(heldUpper) * heldLower, arm.Held);
        bones[(int)LeftHand + first] = Quaternion.Slerp(bones[(int)LeftHand + first], Quaternion.Conjugate(heldLower) * flat, arm.Held);
    }

    static void SolveLeg(in BodyPose pose, in BodyPose.Leg leg, float side, Quaternion hips, Span<Quaternion> bones)
    {
        var first = side > 0 ? 1 : 0;
        // As it hangs from the hips.
        var thigh = hips * X(-leg.Flex) * Z(side * leg.Spread) * Y(side * leg.Roll);
        var shin = thigh * X(leg.Bend);
        var foot = shin * X(leg.Point);
        var toes = X(leg.Point * 0.2f);

        if (leg.Free < 1)
        {
            // As it stands on the ground; in between, the ankle and the knee's hinge go from one to the other.
            var planted = Reach(pose, leg, side, out var top, out var ankle);
            var hinge = Vector3.Transform(Vector3.UnitX, hips * Y(side * leg.Knee + (side * leg.Yaw - pose.Heading - pose.HipsTurn.Y) / 2));
            if (leg.Free > 0)
            {
                var hanging = top + Vector3.Transform(Skeleton.Offset(LeftLowerLeg + first), thigh) +
                    Vector3.Transform(Skeleton.Offset(LeftFoot + first), shin);
                ankle = Vector3.Lerp(ankle, hanging, leg.Free);
                hinge = Vector3.Lerp(hinge, Vector3.Transform(Vector3.UnitX, thigh), leg.Free);
                planted = Quaternion.Slerp(planted, foot, leg.Free);
            }

            var way = ankle - top;
            var direction = Vector3.Normalize(way);
            var length = Stretch(way.Length(), leg.Foot.Y);
            hinge = Vector3.Normalize(hinge - Vector3.Dot(hinge, direction) * direction);
            var along = (length * length + thighLength * thighLength - shinLength * shinLength) / (2 * length);
            var knee = along * direction +
                MathF.Sqrt(MathF.Max(0, thighLength * thighLength - along * along)) * Vector3.Cross(direction, hinge);
            thigh = Limb(hinge, Vector3.Normalize(knee), Skeleton.Offset(LeftLowerLeg + first));
            shin = Limb(hinge, Vector3.Normalize(length * direction - knee), Skeleton.Offset(LeftFoot + first));
            foot = planted;
            // Near the ground the toes stay flat under a lifted heel.
            var flat = X(-Math.Clamp(leg.Pitch, 0, 65) * Math.Clamp(1 - leg.Foot.Y / 0.15f, 0, 1));
            toes = Quaternion.Slerp(flat, toes, leg.Free);
        }
        bones[(int)LeftUpperLeg + first] = Quaternion.Conjugate(hips) * thigh;
        bones[(int)LeftLowerLeg + first] = Quaternion.Conjugate(thigh) * shin;
        bones[(int)LeftFoot + first] = Quaternion.Conjugate(shin) * foot;
        bones[(int)LeftToes + first] = toes;
    }

    /// <summary>
    /// A leg never snaps straight: the last bit to its full length takes ever longer, most of all in the air.
    /// </summary>
    static float Stretch(float wanted, float lifted)
    {
        var soft = 0.006f + 0.06f * Math.Clamp(lifted / 0.12f, 0, 1);
        var free = thighLength + shinLength - soft;
        return MathF.Max(0.2f, wanted <= free ? wanted : free + soft * (1 - MathF.Exp((free - wanted) / soft)));
    }

    /// <summary>Where a leg begins and where its ankle has to be; returns how the foot is turned.</summary>
    internal static Quaternion Reach(in BodyPose pose, in BodyPose.Leg leg, float side, out Vector3 top, out Vector3 ankle)
    {
        // The sole belongs to the ground: seen from the travelling root it moves back.
        var upright = Y(-pose.Heading);
        var standing = Skeleton.Place(RightFoot);
        var sole = new Vector3(side * (standing.X + leg.Foot.X), leg.Foot.Y, standing.Z + leg.Foot.Z);
        sole = Vector3.Transform(sole - pose.Travel, upright);
        var footYaw = upright * Y(side * leg.Yaw);
        var foot = footYaw * X(leg.Pitch);
        var pivot = leg.Pitch > 0 ? ball : heel;
        ankle = sole + Vector3.Transform(pivot, footYaw) - Vector3.Transform(pivot, foot);
        ankle.Y += soleHeight;

        var offset = Skeleton.Offset(RightUpperLeg);
        offset.X *= side;
        top = Skeleton.Place(Hips) + pose.Hips + Vector3.Transform(offset, Turn(pose.HipsTurn));
        return foot;
    }

    /// <summary>The turn that brings a resting limb bone to a direction, bending around a hinge.</summary>
    static Quaternion Limb(Vector3 hinge, Vector3 direction, Vector3 resting)
    {
        var rest = Basis(Vector3.UnitX, Vector3.Normalize(resting));
        return Basis(hinge, direction) * Quaternion.Conjugate(rest);

        static Quaternion Basis(Vector3 right, Vector3 down)
        {
            var forward = Vector3.Cross(right, -down);
            return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
                right.X, right.Y, right.Z, 0, -down.X, -down.Y, -down.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
        }
    }

    static Quaternion Turn(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(
        degrees.Y * MathF.PI / 180, degrees.X * MathF.PI / 180, degrees.Z * MathF.PI / 180);

    static Quaternion X(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, degrees * MathF.PI / 180);
    static Quaternion Y(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
    static Quaternion Z(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180);
}
