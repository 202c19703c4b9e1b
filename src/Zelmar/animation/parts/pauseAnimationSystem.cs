/*
 * After the animator has posed the bones, the late frame writes a stored pose over them, and a
 * fresh one is stored only numberOfFrames times a second. A timed pause switches this on through a
 * routine, or holds the body's pace at 0 instead.
 */
namespace Zelmar;

/// <summary>Freezes a character for a while, or lets it move in jerks like a stop-motion puppet.</summary>
public class pauseAnimationSystem : Component
{
    static readonly HumanBone[] mainBones =
    [
        HumanBone.Head, HumanBone.Neck, HumanBone.Chest, HumanBone.Spine, HumanBone.Hips,
        HumanBone.RightLowerArm, HumanBone.LeftLowerArm, HumanBone.RightHand, HumanBone.LeftHand,
        HumanBone.RightLowerLeg, HumanBone.LeftLowerLeg, HumanBone.RightFoot, HumanBone.LeftFoot, HumanBone.RightToes, HumanBone.LeftToes
    ];

    public bool pauseAnimationEnabled = true;
    /// <summary>A timed pause stops the animator, and does not hold the bones.</summary>
    public bool pauseAnimatorStateInsteadOfReduceFrames;
    /// <summary>How often in a second held bones move on.</summary>
    public int numberOfFrames = 1;
    public List<Transform> transformList = new();
    public playerController mainPlayerController;
    public Animator animator;

    public bool pauseAnimationActive;

    readonly record struct Snapshot(Transform transform, Vector3 localPosition, Quaternion localRotation);

    readonly List<Snapshot> snapshots = new();
    /// <summary>
    /// Lies infinitely far back, so the first held frame stores a pose at once.
    /// </summary>
    float updateTime = float.NegativeInfinity;
    Routine pauseCoroutine;

    protected override void OnLateFrame()
    {
        if (!pauseAnimationActive) return;
        // With 4 frames the pose is renewed after more than 0.25 s. With 0 the interval is
        // infinite and no new pose is taken.
        if (Time.Now - updateTime > 1f / numberOfFrames) takeSnapshots();
        foreach (var (bone, position, rotation) in snapshots)
            if (bone) bone.SetLocalPositionAndRotation(position, rotation);
    }

    void takeSnapshots()
    {
        updateTime = Time.Now;
        snapshots.Clear();
        // A list filled by storeCharacterBones may have gaps where the model lacks a bone.
        foreach (var bone in transformList)
            if (bone) snapshots.Add(new(bone, bone.LocalPosition, bone.LocalRotation));
    }

    /// <summary>
    /// Switching off works even while pauseAnimationEnabled is false.
    /// </summary>
    public void setPauseAnimationActiveState(bool state) => pauseAnimationActive = state && pauseAnimationEnabled;
    public void setNumberOfFrames(int newValue) => numberOfFrames = newValue;
    public void storeCharacterBones() => transformList = [.. mainBones.Select(animator.GetBone)];

    public void activatPauseAnimationXSeconds(float newDuration)
    {
        // Ends the earlier timer first, so that it cannot cut the new pause short.
        StopRoutine(pauseCoroutine);
        if (!pauseAnimationEnabled) return;
        if (!pauseAnimatorStateInsteadOfReduceFrames) pauseCoroutine = KeepOn(Wait.Seconds(newDuration), on => pauseAnimationActive = on);
        else pauseCoroutine = KeepOn(Wait.Seconds(newDuration), on => mainPlayerController.bodyPace.Hold(this, 0, on));
    }
}
