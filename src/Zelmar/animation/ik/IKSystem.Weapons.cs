/*
 * Brings the hands onto a weapon, a pair of weapons or a carried thing, and lets them go again.
 * Callers set flags and target values; while usingWeapons is on, updateWeaponWeights moves the
 * weights in the frame update and placeHandsOnWeapon gives them to the animator in the IK pass.
 * usingDualWeapon decides whether the pair's settings or the single weapon's are read. Weapons can
 * end softly: a disable flag is raised, and leaveWeapons clears the state once the hand weights
 * are 0. A carried thing has no fading.
 */
namespace Zelmar;

/// <summary>Hands on a firearm, on one each, or on a carried thing: their weights, and their goals in the pass.</summary>
public partial class IKSystem
{
    public bool usingWeapons;
    public bool usingDualWeapon;
    /// <summary>The weapon state ends as soon as its hands have let go.</summary>
    public bool disableWeapons;
    public bool disablingDualWeapons;

    public bool objectGrabbed;
    public bool IKSystemEnabledToGrab;

    /// <summary>They belong to the weapons, and to the carried thing.</summary>
    public IKWeaponInfo IKWeaponsSettings { get; set; }
    public IKWeaponInfo IKWeaponsRightHandSettings { get; set; }
    public IKWeaponInfo IKWeaponsLeftHandSettings { get; set; }
    public List<grabObjects.handInfo> handInfoList { get; private set; } = new();

    /// <summary>The poses of one weapon of a pair; none while that hand has no weapon.</summary>
    dualWeaponInfo dualPoses(bool right) =>
        (right ? IKWeaponsRightHandSettings : IKWeaponsLeftHandSettings) is { dualWeaponActive: true } weapon
        ? weapon.getHandInfo(right) : null;

    IKWeaponsPosition dualHand(bool right) => firstHand(dualPoses(right));
    /// <summary>
    /// Gives null for missing poses and for an empty list; blendDualHand takes null as a hand that
    /// has let go, placeHand as nothing to place.
    /// </summary>
    static IKWeaponsPosition firstHand(dualWeaponInfo poses) => poses is { handsInfo: [var hand, ..] } ? hand : null;

    // ---- weights

    void updateWeaponWeights()
    {
        // The blend stands left of && because it has to run in frames without a disable flag too;
        // the other way round the weights would stand still until the weapon is put away.
        var handsDisabled = usingDualWeapon ? blendPair() && disablingDualWeapons : blendSingle() && disableWeapons;
        if (!handsDisabled) return;

        // first, while it is still known whether there were two weapons
        checkHandsInPosition(drawingWeapon: false);
        leaveWeapons();
    }

    /// <summary>True when no hand holds on any more.</summary>
    bool blendPair() => blendDualHand(dualHand(right: true)) & blendDualHand(dualHand(right: false));

    /// <summary>
    /// The result asks for the hand's weight alone, so the state can end while the elbow still
    /// fades. blendPair joins the two results with &amp; and not &amp;&amp;, so that the second
    /// hand moves on even while the first still holds.
    /// </summary>
    bool blendDualHand(IKWeaponsPosition hand)
    {
        if (hand is null) return true;
        hand.HandIKWeight = blend(hand.HandIKWeight, hand.targetValue);
        hand.elbowInfo.elbowIKWeight = blend(hand.elbowInfo.elbowIKWeight, hand.elbowInfo.targetValue);
        return hand.HandIKWeight == 0;
    }

    /// <summary>
    /// Hands with handUsedInWeapon off are blended too but do not hold up the end. Missing settings
    /// or an empty list count as let go at once.
    /// </summary>
    bool blendSingle()
    {
        var letGo = true;
        if (IKWeaponsSettings is null) return true;
        foreach (var hand in IKWeaponsSettings.handsInfo)
        {
            var elbow = hand.elbowInfo;
            // With ignoreIKWeight a weight is not raised here, but it still fades out: at target 1
            // a weight of 0.3 stays 0.3, at target 0 it falls.
            if (!hand.ignoreIKWeight || hand.targetValue == 0) hand.HandIKWeight = blend(hand.HandIKWeight, hand.targetValue);
            if (!hand.ignoreIKWeight || elbow.targetValue == 0) elbow.elbowIKWeight = blend(elbow.elbowIKWeight, elbow.targetValue);
            letGo &= hand.HandIKWeight == 0 || !hand.handUsedInWeapon;
        }
        return letGo;
    }

    /// <summary>
    /// Sets the goal alone; the weight follows at IKSpeed in later frames, as long as usingWeapons
    /// is on.
    /// </summary>
    public void setIKHandTargetValue(IKWeaponsPosition IKWeapon, float newTargetValue) => IKWeapon.targetValue = newTargetValue;

    public void setElbowsIKTargetValue(float leftValue, float rightValue)
    {
        if (IKWeaponsSettings is null) return;
        foreach (var hand in IKWeaponsSettings.handsInfo) hand.elbowInfo.targetValue = hand.isRightHand ? rightValue : leftValue;
    }

    /// <summary>
    /// The targets stay, so a hand whose target is above 0 climbs again with the next blend, unless
    /// ignoreIKWeight keeps it down.
    /// </summary>
    public void resetWeaponHandIKWeight()
    {
        if (IKWeaponsSettings is null) return;
        foreach (var hand in IKWeaponsSettings.handsInfo) hand.HandIKWeight = 0;
    }

    // ---- in the pass

    void placeHandsOnWeapon()
    {
        if (usingDualWeapon)
        {
            placeHand(dualHand(right: true));
            placeHand(dualHand(right: false));
        }
        else if (IKWeaponsSettings != null)
        {
            foreach (var hand in IKWeaponsSettings.handsInfo)
                if (hand.handUsedInWeapon) placeHand(hand);
        }

        var weapons = weaponsManager;
        if (!weapons || !weapons.currentWeaponUsesHeadLookWhenAiming()) return;
        // A reload with animation takes the head off the target as well. The weight then eases at
        // the weapon's own speed: at speed 2 and a Time.Delta of 0.02 it changes by 0.04 in a
        // pass.
        headWeightTarget = weapons.aimingInThirdPerson && !weapons.reloadingWithAnimationActive ? 1 : 0;
        currentHeadWeight = Maths.MoveTowards(currentHeadWeight, headWeightTarget, weapons.getCurrentWeaponHeadLookSpeed() * Time.Delta);
        turnHead(currentHeadWeight, weapons.getCurrentHeadLookTargetPosition());
    }

    void placeHand(IKWeaponsPosition hand)
    {
        if (hand is null) return;
        placeLimb(hand.limb, hand.HandIKWeight, hand.transformFollowByHand);
        placeHint(hand.elbowInfo.elbow, hand.elbowInfo.elbowIKWeight, hand.elbowInfo.position);
    }

    // ---- switches of the weapons manager

    public void quickKeepWeaponState() => setDisableWeaponsState(true);
    public void setDisableWeaponsState(bool state) => disableWeapons = disablingDualWeapons = state;
    public void setDisableSingleWeaponState(bool state) => disableWeapons = state;
    public void setDisableDualWeaponsState(bool state) => disablingDualWeapons = state;
    /// <summary>
    /// OnFrame and OnAnimatorIK enter the weapon steps only while this is on, so usingDualWeapon by
    /// itself moves no hand.
    /// </summary>
    public void setUsingWeaponsState(bool state) => usingWeapons = state;
    /// <summary>
    /// Ends the pair without a fade; usingWeapons stays as it is, so the next blend goes by the
    /// single weapon's settings.
    /// </summary>
    public void disableUsingDualWeaponState() => usingDualWeapon = disablingDualWeapons = false;
    public void setIKWeaponsRightHandSettings(IKWeaponInfo IKPositions) => IKWeaponsRightHandSettings = IKPositions;
    public void setIKWeaponsLeftHandSettings(IKWeaponInfo IKPositions) => IKWeaponsLeftHandSettings = IKPositions;

    /// <summary>False only begins the end: the hands let go first.</summary>
    public void setUsingDualWeaponState(bool state)
    {
        // The flag itself stays on during the fade, since blending and placing need it to find the
        // pair; leaveWeapons clears it.
        if (state) usingDualWeapon = true;
        else disablingDualWeapons = true;
    }

    /// <summary>
    /// Skips the fade and clears the weapon flags whatever the weights are.
    /// </summary>
    public void stopIKWeaponsActions()
    {
        stopHandsInUse();
        leaveWeapons();
    }

    void leaveWeapons()
    {
        // Has to come before the flags are cleared, as it asks usingWeapons. The grips of a
        // carried thing are left closed.
        if (usingWeapons && !objectGrabbed) setGrips(0, 0);
        usingWeapons = usingDualWeapon = disableWeapons = disablingDualWeapons = false;
    }

    // ---- a carried thing

    public void setGrabedObjectState(bool state, bool IKSystemEnabledToGrabState, List<grabObjects.handInfo> handInfo)
    {
        objectGrabbed = state;
        IKSystemEnabledToGrab = IKSystemEnabledToGrabState;
        if (!state)
        {
            setGrips(0, 0);
            return;
        }

        // Null becomes an empty list: the thing then counts as carried, and usingHands with it,
        // but no hand is placed.
        handInfoList = handInfo ?? [];
        foreach (var hand in handInfoList)
            if (hand.useAnimationGrabbingHand) setGrabbingHandState(hand.grabbingHandID, hand.IKGoal == IKGoal.RightHand);
    }

    void placeHandsOnGrabbedObject()
    {
        foreach (var hand in handInfoList)
        {
            if (!hand.useHand) continue;
            // Without a transform the hand goes to the position and rotation already stored in its
            // info.
            if (hand.handTransform) (hand.handPosition, hand.handRotation) = (hand.handTransform.Position, hand.handTransform.Rotation);
            // Full weight from the first pass on; the elbow below uses the same value.
            hand.currentHandWeight = 1;
            animator.SetIK(hand.IKGoal, hand.currentHandWeight, hand.handPosition, hand.handRotation);

            if (!hand.useElbow) continue;
            if (hand.elbowTransform) hand.elbowPosition = hand.elbowTransform.Position;
            animator.SetIKHint(hand.IKHint, hand.currentHandWeight, hand.elbowPosition);
        }
    }
}
