/*
 * Works out in each frame who has the hands and moves the weights, then turns those weights into
 * limb and head goals in the animator's IK pass. States are flags that setters switch and the
 * callbacks read afresh. In the pass, driving shuts out weapons, the power arm and the head look;
 * the zipline, a carried thing and the attached components follow and can overwrite what was set
 * before them. The small helpers for limbs, hints, head and blending are shared by the steps.
 */
namespace Zelmar;

/// <summary>
/// The one place where a character's limbs and head are set by IK, in a fixed order in which the later one wins. It starts
/// nothing by itself: weapons, powers, seats and modes of travel switch its states.
/// </summary>
public partial class IKSystem : Component
{
    /// <summary>Weight gained or lost per second, for arms and hands.</summary>
    public float IKSpeed;
    public string rightHandGrabbingIDName = "Right Hand Grabbing ID";
    public string leftHandGrabbingIDName = "Left Hand Grabbing ID";

    /// <summary>What the body model hangs on.</summary>
    public Transform IKBodyCOM;
    public Transform rightHandMountPoint;
    public Transform leftHandMountPoint;
    public Transform rightLowerArmMountPoint;
    public Transform leftLowerArmMountPoint;

    public OnAnimatorIKComponent handsOnSurfaceIKComponent;
    public OnAnimatorIKComponent IKFootSystemComponent;
    public OnAnimatorIKComponent headTrackIKComponent;
    public OnAnimatorIKComponent bulletTimeIKComponent;
    /// <summary>
    /// A slot for one guest at a time. It runs as the last step of the pass, so its goals win over
    /// those of the other components.
    /// </summary>
    public OnAnimatorIKComponent temporalOnAnimatorIKComponent;

    public Animator animator;
    public playerController playerControllerManager;
    public playerWeaponsManager weaponsManager;
    public otherPowers powersManager;

    // ---- state

    public bool componentEnabled = true;
    /// <summary>Something has the hands, as of this frame.</summary>
    public bool usingHands;
    public bool isThirdPersonView;
    /// <summary>Of the power arm, or of all limbs on a zipline.</summary>
    public float IKWeight;
    public float IKWeightTargetValue;
    public float currentHeadWeight;
    public float headWeightTarget;

    protected override void OnCreate()
    {
        if (!animator) animator = GetComponent<Animator>();
    }

    protected override void OnStart() => recordRestPositions();

    protected override void OnFrame()
    {
        // Without a player controller the character counts as seen in third person, so carried
        // things and the body state are still handled in the pass.
        isThirdPersonView = !playerControllerManager || !playerControllerManager.firstPersonActive;
        // Taken before the updates below, so a weapon state that ends in this frame still counts
        // as busy until the next one.
        usingHands = usingWeapons || usingArms || driving || usingZipline || objectGrabbed;

        // On a seat the power arm stands still, while weapon weights go on blending although the
        // pass does not show them.
        if (!driving && usingArms) updatePowerArm();
        if (usingWeapons) updateWeaponWeights();
        if (usingZipline) IKWeight = blend(IKWeight, IKWeightTargetValue);

        // Happens once: the flag falls with it, so further frames in first person leave the body's
        // rotation alone.
        if (IKBodyInfoActive && !isThirdPersonView && resetIKCOMRotationChecked)
        {
            if (IKBodyCOM) IKBodyCOM.LocalRotation = Quaternion.Identity;
            resetIKCOMRotationChecked = false;
        }
    }

    protected override void OnAnimatorIK(int layer)
    {
        if (!animator) return;
        if (driving) placeOnSeat();
        else
        {
            // Weapons go before the power arm even while their weights are still 0. The arm in
            // turn is left out at weight 0, so that it sets no goals.
            if (usingWeapons) placeHandsOnWeapon();
            else if (usingArms && IKWeight > 0) placePowerArm();
            if (headLookStateEnabled) lookAlongPower();
        }
        // Stands outside the branch above, so its goals come after those of seat, weapon or power.
        if (usingZipline) hangOnZipline();

        if (isThirdPersonView)
        {
            if (objectGrabbed && IKSystemEnabledToGrab) placeHandsOnGrabbedObject();
            if (IKBodyInfoActive) updateBodyState();
        }

        // These two are called whatever their updateIKEnabled says; the three after them are asked
        // first.
        if (handsOnSurfaceIKComponent) handsOnSurfaceIKComponent.updateOnAnimatorIKState();
        if (IKFootSystemComponent) IKFootSystemComponent.updateOnAnimatorIKState();
        runIfEnabled(headTrackIKComponent);
        runIfEnabled(bulletTimeIKComponent);
        runIfEnabled(temporalOnAnimatorIKComponent);
    }

    protected override void OnLateFrame()
    {
        if (driving) turnHeadOnSeat();
    }

    static void runIfEnabled(OnAnimatorIKComponent part)
    {
        if (part && part.updateIKEnabled) part.updateOnAnimatorIKState();
    }

    /// <summary>
    /// Moves in even steps and stops at the target, so the tests for a weight of exactly 0 can
    /// succeed. At IKSpeed 2 and a Time.Delta of 0.02 a step is 0.04, and the way from 1 to 0 takes
    /// about 25 frames.
    /// </summary>
    float blend(float weight, float target) => Maths.MoveTowards(weight, target, IKSpeed * Time.Delta);

    /// <summary>
    /// Without a target no call is made, so a goal set earlier in the pass stays in force.
    /// </summary>
    void placeLimb(IKGoal limb, float weight, Transform target)
    {
        if (target) animator.SetIK(limb, weight, target.Position, target.Rotation);
    }

    void placeHint(IKHint joint, float weight, Transform target)
    {
        if (target) animator.SetIKHint(joint, weight, target.Position);
    }

    /// <summary>
    /// The overall weight is fixed at 1 and the head's share carries the blend; with a body share
    /// of 0 the trunk does not turn along.
    /// </summary>
    void turnHead(float weight, Vector3 point)
    {
        animator.SetLookAtWeight(1, body: 0, head: weight);
        animator.SetLookAtPosition(point);
    }

    /// <summary>Tells the animator which grip the fingers take; 0 opens them.</summary>
    public void setGrabbingHandState(int grabbingHandID, bool isRightHand)
    {
        if (componentEnabled && animator)
            animator.SetInteger(isRightHand ? rightHandGrabbingIDName : leftHandGrabbingIDName, grabbingHandID);
    }

    void setGrips(int right, int left)
    {
        setGrabbingHandState(right, isRightHand: true);
        setGrabbingHandState(left, isRightHand: false);
    }

    /// <summary>
    /// The target falls together with the weight; otherwise the next blend would raise the head
    /// again.
    /// </summary>
    public void disableIKWeight() => currentHeadWeight = headWeightTarget = 0;

    // ---- a part for the time being, such as a climber's hands

    public void setTemporalOnAnimatorIKComponent(OnAnimatorIKComponent newComponent, bool state)
    {
        // The slot takes the component even when it is being switched off, and the pass goes on
        // calling it while its updateIKEnabled is on. Null empties the slot.
        temporalOnAnimatorIKComponent = newComponent;
        if (newComponent) newComponent.setActiveState(state);
    }

    public void setTemporalOnAnimatorIKComponentActive(OnAnimatorIKComponent newComponent) =>
        setTemporalOnAnimatorIKComponent(newComponent, state: true);

    public void setTemporalOnAnimatorIKComponentDeactivate(OnAnimatorIKComponent newComponent) =>
        setTemporalOnAnimatorIKComponent(newComponent, state: false);

    // ---- all at once

    public void enableOrDisableIKSystemManagerState(bool state)
    {
        // Must come before componentEnabled falls, because setGrabbingHandState does nothing after
        // that and the fingers would stay closed on a weapon.
        if (!state) disableAllIKStates();
        Enabled = componentEnabled = state;
    }

    public void disableAllIKStates()
    {
        disableArmsState();
        // OnFrame is what otherwise renews this, and others may ask before it runs again.
        usingHands = false;
        stopIKWeaponsActions();

        // nothing would turn a leaning body upright after this
        if (IKBodyInfoActive && IKBodyCOM) IKBodyCOM.LocalRotation = Quaternion.Identity;
        resetIKCOMRotationChecked = headLookStateEnabled = IKBodyInfoActive = disablingIKBodyInfoActive = false;
        disableIKWeight();

        // Asked first, so that a character on foot does not go through the leaving of a seat; the
        // same holds for the zipline.
        if (driving) setDrivingState(false, IKDrivingSettings);
        if (usingZipline) ziplineState(false, IKZiplineSettings);
        objectGrabbed = IKSystemEnabledToGrab = false;
    }

    public void stopAllMovementCoroutines()
    {
        StopRoutine(recoilCoroutine);
        StopRoutine(resetBodyRotationCoroutine);
        stopHands(IKWeaponsSettings);
    }

    /// <summary>
    /// The answer of the last OnFrame: a state switched on since then does not show yet.
    /// </summary>
    public bool getUsingHands() => usingHands;
    public float getHeadWeight() => currentHeadWeight;
    public bool isUsingWeapons() => usingWeapons;
    public Transform getIKBodyCOM() => IKBodyCOM;
    public Transform getRightHandMountPoint() => rightHandMountPoint;
    public Transform getLeftHandMountPoint() => leftHandMountPoint;
    public Transform getRightLowerArmMountPoint() => rightLowerArmMountPoint;
    public Transform getLeftLowerArmMountPoint() => leftLowerArmMountPoint;
}
