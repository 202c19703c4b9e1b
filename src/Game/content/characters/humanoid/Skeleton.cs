using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>
/// The bones that all people in the game share: standing on the origin, looking forward, arms half lowered.
/// In this rest pose no bone is turned, so any pose is told by rotations alone and fits every build.
/// </summary>
public static class Skeleton
{
    /// <summary>Angle of the resting arms, from hanging down towards the side.</summary>
    public const float ArmAngle = 45;

    /// <summary>
    /// Helpers that turn half as far as the upper arms: the skin around a shoulder hangs on them, or it would be
    /// wrung out when the arm is raised.
    /// </summary>
    public const HumanBone LeftDeltoid = HumanBone.Count, RightDeltoid = HumanBone.Count + 1;

    public const int Count = (int)HumanBone.Count + 2;

    /// <summary>Every bone after its parent.</summary>
    public static readonly HumanBone[] Order;
    public static readonly HumanBone[] Parents = new HumanBone[Count];

    /// <summary>Rest places of the joints, in metres; the whole body stands 1.8 m tall.</summary>
    public static readonly Vector3[] Places = new Vector3[Count];

    static readonly Vector3 armDown = new(MathF.Sin(ArmAngle * MathF.PI / 180), -MathF.Cos(ArmAngle * MathF.PI / 180), 0);

    static Skeleton()
    {
        var order = new List<HumanBone>();
        void Bone(HumanBone bone, HumanBone parent, Vector3 place)
        {
            order.Add(bone);
            Parents[(int)bone] = parent;
            Places[(int)bone] = place;
        }
        // Right bones are numbered right after their left twins.
        void Pair(HumanBone left, HumanBone parent, Vector3 place)
        {
            var twin = Mirror(left);
            Bone(left, parent, place with { X = -place.X });
            Bone(twin, Mirror(parent), place);
        }

        Bone(Hips, Hips, new(0, 0.96f, 0));
        Bone(Spine, Hips, new(0, 1.07f, -0.005f));
        Bone(Chest, Spine, new(0, 1.19f, -0.01f));
        Bone(UpperChest, Chest, new(0, 1.32f, -0.015f));
        Bone(Neck, UpperChest, new(0, 1.495f, -0.02f));
        Bone(Head, Neck, new(0, 1.585f, 0));
        Pair(LeftEye, Head, new(0.032f, 1.675f, 0.085f));
        Bone(Jaw, Head, new(0, 1.63f, 0.02f));

        Pair(LeftUpperLeg, Hips, new(0.095f, 0.92f, 0));
        Pair(LeftLowerLeg, LeftUpperLeg, new(0.095f, 0.495f, 0.012f));
        Pair(LeftFoot, LeftLowerLeg, new(0.095f, 0.085f, -0.02f));
        Pair(LeftToes, LeftFoot, new(0.095f, 0.022f, 0.115f));

        Pair(LeftShoulder, UpperChest, new(0.03f, 1.445f, 0.005f));
        var shoulder = new Vector3(0.185f, 1.435f, -0.015f);
        var wrist = shoulder + armDown * 0.545f;
        Pair(LeftUpperArm, LeftShoulder, shoulder);
        Pair(LeftDeltoid, LeftShoulder, shoulder);
        Pair(LeftLowerArm, LeftUpperArm, shoulder + armDown * 0.285f);
        Pair(LeftHand, LeftLowerArm, wrist);

        Finger(LeftThumbProximal, 0.025f, 0.026f, Vector3.Normalize(armDown * 0.75f + new Vector3(-0.15f, -0.15f, 0.65f)), 0.045f, 0.034f);
        Finger(LeftIndexProximal, 0.092f, 0.029f, armDown, 0.043f, 0.025f);
        Finger(LeftMiddleProximal, 0.096f, 0.0085f, armDown, 0.047f, 0.028f);
        Finger(LeftRingProximal, 0.092f, -0.0115f, armDown, 0.043f, 0.026f);
        Finger(LeftLittleProximal, 0.084f, -0.030f, armDown, 0.034f, 0.020f);
        Order = order.ToArray();

        void Finger(HumanBone first, float along, float forward, Vector3 direction, float length, float second)
        {
            var at = wrist + armDown * along + new Vector3(0, 0, forward);
            Pair(first, LeftHand, at);
            Pair(first + 1, first, at + direction * length);
            Pair(first + 2, first + 1, at + direction * (length + second));
        }
    }

    public static string Name(HumanBone bone) => bone switch
    {
        LeftDeltoid => nameof(LeftDeltoid),
        RightDeltoid => nameof(RightDeltoid),
        _ => bone.ToString()
    };

    public static Vector3 Place(HumanBone bone) => Places[(int)bone];

    /// <summary>From the parent's joint to this one.</summary>
    public static Vector3 Offset(HumanBone bone) =>
        bone == Hips ? Place(Hips) : Place(bone) - Place(Parents[(int)bone]);

    /// <summary>The bone's twin on the other side; itself for those in the middle.</summary>
    public static HumanBone Mirror(HumanBone bone) => bone switch
    {
        Hips or Spine or Chest or UpperChest or Neck or Head or Jaw => bone,
        >= LeftThumbProximal and <= LeftLittleDistal => bone + 15,
        >= RightThumbProximal and <= RightLittleDistal => bone - 15,
        LeftEye => RightEye,
        RightEye => LeftEye,
        _ => IsLeft(bone) ? bone + 1 : bone - 1
    };

    public static bool IsLeft(HumanBone bone) => bone switch
    {
        LeftUpperLeg or LeftLowerLeg or LeftFoot or LeftToes or LeftShoulder or LeftUpperArm or LeftLowerArm or LeftHand or LeftEye or
            LeftDeltoid => true,
        _ => bone is >= LeftThumbProximal and <= LeftLittleDistal
    };
}
