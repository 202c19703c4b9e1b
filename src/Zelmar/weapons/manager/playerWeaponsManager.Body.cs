/*
 * Carries the aiming settings of a weapon over to the character's body. getCurrentWeaponRotation
 * copies them into the fields, and turnUpperBody then applies them to upperBodyRotationManager, so
 * the copy has to come first. A routine moves extraRotation towards targetRotation while the
 * weapon object turns the opposite way, which keeps the weapon on its line as the shoulders turn.
 * If ignoreUpperBodyRotationSystem is set, the head follows the aim instead of the spine. IK and
 * jump states are simply handed to the weapons in hand.
 */
namespace Zelmar;

/// <summary>What a weapon does to the body: the bend of the spine, the head's look, the hands' IK, the poses of a jump.</summary>
public partial class playerWeaponsManager
{
    /// <summary>Only the head follows the aim.</summary>
    public bool ignoreUpperBodyRotationSystem;
    /// <summary>
    /// Makes turnUpperBody stop after the head, so the spine keeps whatever state it had when the
    /// pause began.
    /// </summary>
    public bool pauseUpperBodyRotationSystemActive;

    // copied from the current weapon
    public SceneObject currentWeaponGameObject;
    /// <summary>Degrees that the shoulders turn away while aiming; the weapon turns back by as much.</summary>
    public float targetRotation;
    /// <summary>
    /// The angle reached so far, on its way between 0 and targetRotation. It outlives the routine,
    /// so a new turn continues from here without a jump.
    /// </summary>
    public float extraRotation;
    public bool setUpperBodyBendingMultiplier;
    public float horizontalBendingMultiplier = noMultiplier;
    public float verticalBendingMultiplier = noMultiplier;
    public bool followFullRotationPointDirection;
    public Vector2 followFullRotationClampX;
    public Vector2 followFullRotationClampY;
    public Vector2 followFullRotationClampZ;

    /// <summary>
    /// Marks a multiplier that no weapon has set. It is compared exactly, which is reliable because
    /// the mark is assigned and never calculated.
    /// </summary>
    const float noMultiplier = -1;

    Routine changeExtraRotation;

    bool bendsUpperBody => !ignoreUpperBodyRotationSystem && upperBodyRotationManager;

    /// <summary>Takes over how a weapon wants to be aimed, and what it may do by itself.</summary>
    public void getCurrentWeaponRotation(IKWeaponSystem newWeapon)
    {
        // Without a weapon the previous settings stay in force.
        if (!newWeapon) return;

        // turned back first: a weapon that is put away while it is turned would stay so
        if (currentWeaponGameObject && currentWeaponGameObject != newWeapon.SceneObject) turnWeaponObject(0);
        currentWeaponGameObject = newWeapon.SceneObject;
        // The turn suits a weapon held in both hands. A weapon with 30 degrees keeps them when
        // carried alone, but gets 0 in a pair, during a change to or from a pair, or when wielded
        // in one hand.
        targetRotation = usingDualWeapon || changingDualWeapon || newWeapon.usingWeaponAsOneHandWield ? 0 : newWeapon.extraRotation;

        setUpperBodyBendingMultiplier = newWeapon.setUpperBodyBendingMultiplier;
        // If the new weapon sets no multipliers, the old ones are left on purpose:
        // checkUpperBodyRotationSystemValues needs them to see that the body still has something
        // to restore.
        if (setUpperBodyBendingMultiplier)
        {
            horizontalBendingMultiplier = newWeapon.horizontalBendingMultiplier;
            verticalBendingMultiplier = newWeapon.verticalBendingMultiplier;
        }

        followFullRotationPointDirection = newWeapon.followFullRotationPointDirection;
        // Old clamps may remain when the flag is off; they are not passed on until a weapon sets
        // the flag again.
        if (followFullRotationPointDirection)
        {
            followFullRotationClampX = newWeapon.followFullRotationClampX;
            followFullRotationClampY = newWeapon.followFullRotationClampY;
            followFullRotationClampZ = newWeapon.followFullRotationClampZ;
        }

        currentWeaponCanMarkTargets = newWeapon.canWeaponMarkTargets();
        currentWeaponCanAutoShootOnTag = newWeapon.canWeaponAutoShootOnTag();
        currentWeaponCanWeaponAvoidShootAtTag = newWeapon.canWeaponAvoidShootAtTag();
    }

    // ---- the upper body

    void turnUpperBody(bool state)
    {
        if (ignoreUpperBodyRotationSystem && headTrackManager) headTrackManager.headTrackActiveWhileAiming = state;
        if (!bendsUpperBody || pauseUpperBodyRotationSystemActive) return;

        // The routine only starts the turn. The body is then enabled and given the angle reached
        // so far, so it does not begin from a stale one.
        checkSetExtraRotationCoroutine(state);
        upperBodyRotationManager.enableOrDisableIKUpperBody(state);
        upperBodyRotationManager.setCurrentBodyRotation(extraRotation);
        checkUpperBodyRotationSystemValues(state);
    }

    /// <summary>For a weapon that lends its hands to an action, and takes them back.</summary>
    public void enableOrDisableIKUpperBodyExternally(bool state)
    {
        turnUpperBody(state);
        if (ignoreUpperBodyRotationSystem && headTrackManager) headTrackManager.useSmoothHeadTrackDisable = !state;
        // The rotation point is switched on again only when the hands come back, and only if the
        // spine takes part at all.
        if (state && bendsUpperBody && !pauseUpperBodyRotationSystemActive) upperBodyRotationManager.usingWeaponRotationPoint = true;
    }

    /// <summary>
    /// Relies on the weapons in hand being set already. In a pair each side hands over its point
    /// only if its hold uses one; a single weapon does so through currentHold.
    /// </summary>
    void handOverRotationPoints()
    {
        var body = upperBodyRotationManager;
        if (!body) return;

        if (usingDualWeapon)
        {
            var right = currentRightIKWeapon.thirdPersonWeaponInfo;
            var left = currentLeftIkWeapon.thirdPersonWeaponInfo;
            if (right.useWeaponRotationPoint)
                body.setCurrentRightWeaponRotationPoint(rotationPointOf(right, right.rightHandDualWeaopnInfo), right.rotationPointInfo, 1);
            if (left.useWeaponRotationPoint)
                body.setCurrentLeftWeaponRotationPoint(rotationPointOf(left, left.leftHandDualWeaponInfo), left.rotationPointInfo, 1);
        }
        else if (currentHold.useWeaponRotationPoint)
            body.setCurrentWeaponRotationPoint(currentHold.weaponRotationPoint, currentHold.rotationPointInfo, 1);

        body.usingDualWeapon = usingDualWeapon;
        body.usingWeaponRotationPoint = true;
    }

    /// <summary>
    /// A hand with a rotation point of its own for dual use gets that one; otherwise the weapon's
    /// ordinary point serves.
    /// </summary>
    static Transform rotationPointOf(IKWeaponInfo hold, dualWeaponInfo hand) =>
        hand.useDualRotationPoint ? hand.weaponRotationPoint : hold.weaponRotationPoint;

    public void checkUpperBodyRotationSystemValues(bool state)
    {
        var body = upperBodyRotationManager;
        if (!body) return;

        if (setUpperBodyBendingMultiplier && state)
        {
            body.horizontalBendingMultiplier = horizontalBendingMultiplier;
            body.verticalBendingMultiplier = verticalBendingMultiplier;
        }
        else
        {
            // Restores only what a weapon has replaced. With a multiplier of 0.5, lowering the aim
            // restores the body's original but keeps 0.5 for the next aim. Once a weapon without
            // multipliers follows, the original is restored again and both fields return to -1, so
            // later calls skip this.
            if (horizontalBendingMultiplier != noMultiplier) body.setOriginalHorizontalBendingMultiplier();
            if (verticalBendingMultiplier != noMultiplier) body.setOriginalVerticalBendingMultiplier();
            if (!setUpperBodyBendingMultiplier) horizontalBendingMultiplier = verticalBendingMultiplier = noMultiplier;
        }

        // Full following lasts only while state is true, and the clamps are needed only then.
        body.followFullRotationPointDirection = followFullRotationPointDirection && state;
        if (!body.followFullRotationPointDirection) return;
        body.followFullRotationClampX = followFullRotationClampX;
        body.followFullRotationClampY = followFullRotationClampY;
        body.followFullRotationClampZ = followFullRotationClampZ;
    }

    public void checkSetExtraRotationCoroutine(bool state)
    {
        if (!bendsUpperBody) return;
        // The earlier routine must be stopped first, or two of them would pull extraRotation in
        // different directions.
        stopSetExtraRotationCoroutine();
        changeExtraRotation = StartRoutine(setExtraRotation(state));
    }

    public void stopSetExtraRotationCoroutine() => StopRoutine(changeExtraRotation);

    public IEnumerator setExtraRotation(bool state)
    {
        // Nothing to turn and nothing to turn back. With a target of 0 but an angle left over, the
        // routine must still run to bring it down.
        if (targetRotation == 0 && extraRotation == 0) yield break;

        for (var progress = 0f; progress < 1;)
        {
            progress += Time.Delta;
            // Interpolates from the angle just reached, not from the first one, so the turn
            // gathers pace. Towards 30 with steps of 0.1 it goes 0, 3, 8.4, 14.88, and as progress
            // nears 1 it covers almost all that is left. targetRotation is read at each step, so a
            // change of weapon takes effect midway.
            extraRotation = Maths.Lerp(extraRotation, state ? targetRotation : 0, progress);
            // Shoulders at 30 degrees need the weapon at -30, or it would point away from the aim.
            turnWeaponObject(-extraRotation);
            upperBodyRotationManager.setCurrentBodyRotation(extraRotation);
            yield return null;
        }
    }

    /// <summary>
    /// Sets the whole local rotation instead of adding to it, so repeated calls do not build up; x
    /// and z become 0.
    /// </summary>
    void turnWeaponObject(float yaw)
    {
        if (currentWeaponGameObject) currentWeaponGameObject.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
    }

    public void resetCurrentWeaponRotation(IKWeaponSystem weapon) => weapon.Transform.LocalEulerAngles = Vector3.Zero;

    public void checkShakeUpperBodyRotationCoroutine(float extraAngleValue, float speedValue)
    {
        if (bendsUpperBody) upperBodyRotationManager.checkShakeUpperBodyRotationCoroutine(extraAngleValue, speedValue);
    }

    /// <summary>
    /// The hand alone decides the direction, whatever the sign passed in: both 4 and -4 give 4 for
    /// the right weapon and -4 for the left.
    /// </summary>
    public void checkDualWeaponShakeUpperBodyRotationCoroutine(float extraAngleValue, float speedValue, bool isRightWeapon) =>
        checkShakeUpperBodyRotationCoroutine(MathF.Abs(extraAngleValue) * (isRightWeapon ? 1 : -1), speedValue);

    public void setHorizontalMaxAngleDifference(float newValue)
    {
        if (upperBodyRotationManager) upperBodyRotationManager.horizontalMaxAngleDifference = newValue;
    }

    public void setVerticalMaxAngleDifference(float newValue)
    {
        if (upperBodyRotationManager) upperBodyRotationManager.verticalMaxAngleDifference = newValue;
    }

    public void setOriginalHorizontalMaxAngleDifference()
    {
        if (upperBodyRotationManager) upperBodyRotationManager.setOriginalHorizontalMaxAngleDifference();
    }

    public void setOriginalVerticalMaxAngleDifference()
    {
        if (upperBodyRotationManager) upperBodyRotationManager.setOriginalVerticalMaxAngleDifference();
    }

    // ---- the head

    public void setOriginalCameraBodyWeightValue()
    {
        if (headTrackManager) headTrackManager.setOriginalCameraBodyWeightValue();
    }

    public bool currentWeaponUsesHeadLookWhenAiming() => leadingWeapon && leadingWeapon.headLookWhenAiming;
    public float getCurrentWeaponHeadLookSpeed() => leadingWeapon ? leadingWeapon.headLookSpeed : 0;

    /// <summary>
    /// Zero stands for no weapon or no target, so it should not be read as a place to look at.
    /// </summary>
    public Vector3 getCurrentHeadLookTargetPosition() =>
        leadingWeapon && leadingWeapon.currentHeadLookTarget ? leadingWeapon.currentHeadLookTarget.Position : Vector3.Zero;

    // ---- the hands

    public void enableOrDisableIKOnHands(bool state)
    {
        foreach (var weapon in weaponsInHand) weapon.enableOrDisableIKOnHands(state);
    }

    public void enableOrDisableIKOnWeaponsDuringAction(bool state)
    {
        foreach (var weapon in weaponsInHand) weapon.enableOrDisableIKOnWeaponsDuringAction(state);
    }

    public void setActionActiveState(bool state)
    {
        foreach (var weapon in weaponsInHand) weapon.setActionActiveState(state);
    }

    public void resetWeaponHandIKWeight()
    {
        if (IKManager) IKManager.resetWeaponHandIKWeight();
    }

    /// <summary>
    /// Requires a current weapon. getCurrentWeaponRotation comes last because it reads the weapon's
    /// wield state, which has to be changed by then for the shoulder turn to be dropped.
    /// </summary>
    public void setCurrentWeaponAsOneHandWield()
    {
        currentIKWeapon.setUsingDualWeaponState(true);
        currentIKWeapon.setCurrentWeaponAsOneHandWield();
        getCurrentWeaponRotation(currentIKWeapon);
    }

    /// <summary>
    /// The same order in reverse: once the weapon is back in both hands, its own extraRotation can
    /// become the target again.
    /// </summary>
    public void setCurrentWeaponAsTwoHandsWield()
    {
        currentIKWeapon.setUsingDualWeaponState(false);
        currentIKWeapon.setCurrentWeaponAsTwoHandsWield();
        getCurrentWeaponRotation(currentIKWeapon);
    }

    // ---- jumps

    public void setWeaponsJumpStartPositionState(bool state)
    {
        // Weapons without jump positions are skipped. The start and end flags are independent, so
        // setting one does not clear the other.
        foreach (var weapon in weaponsInHand)
            if (weapon.weaponUseJumpPositions()) weapon.playerOnJumpStart = state;
    }

    public void setWeaponsJumpEndPositionState(bool state)
    {
        foreach (var weapon in weaponsInHand)
            if (weapon.weaponUseJumpPositions()) weapon.playerOnJumpEnd = state;
    }

    public void disableWeaponJumpState()
    {
        // Clears both flags on each weapon in hand without asking for jump positions, so no pose
        // is left over after a jump is broken off.
        foreach (var weapon in weaponsInHand) weapon.playerOnJumpStart = weapon.playerOnJumpEnd = false;
    }
}
