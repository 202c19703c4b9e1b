namespace Engine;

/// <summary>What the animators of a frame do, in one go.</summary>
public static partial class Animation
{
    internal static void Advance() { }
}

/// <summary>Plays a state machine on a skeleton, driven by named parameters. A name the animator lacks is ignored.</summary>
public sealed partial class Animator : Component
{
    public AnimatorController Controller;
    public Avatar Avatar;
    public float Speed = 1;
    public AnimatorUpdateMode UpdateMode;
    /// <summary>Movement in the clips moves the object, or is handed to <see cref="Component.OnAnimatorMove"/>.</summary>
    public bool ApplyRootMotion;

    public bool IsHuman => Avatar && Avatar.IsHuman;

    /// <summary>A number for a parameter or state name, the same in every run.</summary>
    public static int Id(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        return (int)hash;
    }

    public void SetFloat(string name, float value) => SetFloat(Id(name), value);
    public void SetFloat(int id, float value) { }
    /// <summary>Moves towards the value in about the damping time.</summary>
    public void SetFloat(string name, float value, float dampTime, float deltaTime) => SetFloat(Id(name), value, dampTime, deltaTime);
    public void SetFloat(int id, float value, float dampTime, float deltaTime) { }
    public void SetInteger(string name, int value) => SetInteger(Id(name), value);
    public void SetInteger(int id, int value) { }
    public void SetBool(string name, bool value) => SetBool(Id(name), value);
    public void SetBool(int id, bool value) { }
    public void SetTrigger(string name) => SetTrigger(Id(name));
    public void SetTrigger(int id) { }
    public void ResetTrigger(string name) => ResetTrigger(Id(name));
    public void ResetTrigger(int id) { }
    public float GetFloat(string name) => GetFloat(Id(name));
    public float GetFloat(int id) => 0;
    public int GetInteger(string name) => GetInteger(Id(name));
    public int GetInteger(int id) => 0;
    public bool GetBool(string name) => GetBool(Id(name));
    public bool GetBool(int id) => false;

    public void Play(string state, int layer = 0, float normalizedTime = 0) { }
    /// <summary>Seconds, not a share of the clip.</summary>
    public void CrossFade(string state, float seconds, int layer = 0, float offsetSeconds = 0) { }
    public bool HasState(string state, int layer = 0) => false;
    public AnimatorStateInfo GetCurrentState(int layer = 0) => default;
    public AnimatorStateInfo GetNextState(int layer = 0) => default;
    public bool IsInTransition(int layer = 0) => false;
    public int LayerIndex(string name) => -1;
    public float GetLayerWeight(int layer) => 1;
    public void SetLayerWeight(int layer, float weight) { }

    /// <summary>Back to the default pose and state.</summary>
    public void Rebind() { }
    /// <summary>Advances at once, outside the frame's order.</summary>
    public void Advance(float seconds) { }

    // ---- root motion of the last advance
    public Vector3 DeltaPosition { get; internal set; }
    public Quaternion DeltaRotation { get; internal set; } = Quaternion.Identity;
    public Vector3 RootPosition { get; set; }
    public Quaternion RootRotation { get; set; } = Quaternion.Identity;
    public Vector3 Velocity { get; internal set; }

    /// <summary>Brings a body part to a world pose within a window of the state's normalised time.</summary>
    public void MatchTarget(Vector3 position, Quaternion rotation, AvatarTarget part, Vector3 positionWeight, float rotationWeight, float start, float end) { }
    public bool IsMatchingTarget => false;
    public void InterruptMatchTarget(bool complete = true) { }

    // ---- IK: for use inside OnAnimatorIK; what a pass does not set has weight 0
    public Vector3 GetIKPosition(IKGoal goal) => default;
    public Quaternion GetIKRotation(IKGoal goal) => Quaternion.Identity;
    public void SetIKPosition(IKGoal goal, Vector3 position) { }
    public void SetIKPositionWeight(IKGoal goal, float weight) { }
    public void SetIKRotation(IKGoal goal, Quaternion rotation) { }
    public void SetIKRotationWeight(IKGoal goal, float weight) { }
    public void SetIKHintPosition(IKHint hint, Vector3 position) { }
    public void SetIKHintPositionWeight(IKHint hint, float weight) { }
    public void SetLookAtPosition(Vector3 position) { }
    public void SetLookAtWeight(float weight, float body = 0, float head = 1, float eyes = 0, float clamp = 0.5f) { }

    /// <summary>None when the skeleton lacks it.</summary>
    public Transform GetBone(HumanBone bone) => null;
}

/// <summary>States, transitions, layers and parameters of an animator. Content code makes it.</summary>
public sealed partial class AnimatorController : Asset
{
}

/// <summary>Which transform is which bone of a human.</summary>
public sealed partial class Avatar : Asset
{
    public bool IsHuman = true;
}

public readonly record struct AnimatorStateInfo(string Name, float NormalizedTime, float Length, bool Loops, string Tag = "")
{
    public bool IsName(string name) => Name == name;
    public bool IsTag(string tag) => Tag == tag;
}

public enum AnimatorUpdateMode { Normal, Physics, UnscaledTime }
public enum IKGoal { LeftFoot, RightFoot, LeftHand, RightHand }
public enum IKHint { LeftKnee, RightKnee, LeftElbow, RightElbow }
public enum AvatarTarget { Root, Body, LeftFoot, RightFoot, LeftHand, RightHand }

public enum HumanBone
{
    Hips, LeftUpperLeg, RightUpperLeg, LeftLowerLeg, RightLowerLeg, LeftFoot, RightFoot,
    Spine, Chest, Neck, Head, LeftShoulder, RightShoulder, LeftUpperArm, RightUpperArm,
    LeftLowerArm, RightLowerArm, LeftHand, RightHand, LeftToes, RightToes, LeftEye, RightEye, Jaw,
    LeftThumbProximal, LeftThumbIntermediate, LeftThumbDistal, LeftIndexProximal, LeftIndexIntermediate, LeftIndexDistal,
    LeftMiddleProximal, LeftMiddleIntermediate, LeftMiddleDistal, LeftRingProximal, LeftRingIntermediate, LeftRingDistal,
    LeftLittleProximal, LeftLittleIntermediate, LeftLittleDistal,
    RightThumbProximal, RightThumbIntermediate, RightThumbDistal, RightIndexProximal, RightIndexIntermediate, RightIndexDistal,
    RightMiddleProximal, RightMiddleIntermediate, RightMiddleDistal, RightRingProximal, RightRingIntermediate, RightRingDistal,
    RightLittleProximal, RightLittleIntermediate, RightLittleDistal, UpperChest, Count,
}
