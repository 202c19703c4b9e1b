namespace Zelmar;

// Between the carry pose and the aim pose, in third person.
public partial class IKWeaponSystem
{
    /// <summary>What an aimed weapon hangs on: it turns with the camera where the weapon has a rotation point.</summary>
    Transform aimParent
    {
        get
        {
            if (!thirdPersonWeaponInfo.useWeaponRotationPoint) return Transform;
            var poses = thirdPersonPoses is dualWeaponInfo { useDualRotationPoint: true } ? thirdPersonPoses : thirdPersonWeaponInfo;
            return poses.weaponRotationPointHolder;
        }
    }

    Transform thirdPersonRestPose => aiming ? thirdPersonPoses.aimPosition : thirdPersonPoses.walkPosition;

    public void aimOrDrawWeaponThirdPerson(bool state)
    {
        if (!currentWeapon || !carrying) return;
        stopWeaponMovement();
        aiming = state;
        aimingWeaponInProcess = true;
        forgetSurface();
        setTarget(thirdPersonRestPose);
        if (!weaponsManager.pauseWeaponAimMovementActive) startMovement(aimOrDrawWeaponThirdPersonCoroutine());
        settleAfterChangeOfPose();
    }

    void settleAfterChangeOfPose()
    {
        disableOtherWeaponsStates();
        setPlayerControllerMovementValues();
        if (thirdPersonWeaponInfo.useSwayInfo && aiming) resetSwayValue();
    }

    IEnumerator aimOrDrawWeaponThirdPersonCoroutine()
    {
        prepareHandsToAim();
        var goesStraightToHand = !aiming && checkIfDeactivateIKIfNotAimingActive()
            && !thirdPersonPoses.placeWeaponOnWalkPositionBeforeDeactivateIK;
        if (!actionActive && !weaponSystemManager.reloadingWithAnimationActive && !goesStraightToHand)
        {
            moving = true;
            yield return moveWeaponToPositionCoroutine(thirdPersonWeaponInfo.aimMovementSpeed);
            moving = false;
        }

        if (checkIfDeactivateIKIfNotAimingActive())
        {
            if (!aiming) handWeaponToDrawHand();
            var weight = aiming ? 1 : 0;
            setArmsTargetValue(weight, weight);
        }
        else if (!actionActive)
        {
            // both hands hold the weapon again: the free one may have been off it for a pause that this aim has ended
            setArmsTargetValue(1, 1);
        }
        aimingWeaponInProcess = false;
        if (carrying && !aiming && !ignoreCrouchWhileWeaponActive && isPlayerCrouching()) enableOrDisableIKOnHands(false);
    }

    void prepareHandsToAim()
    {
        var wasPaused = IKPausedOnHandsActive;
        if (wasPaused) actionActive = IKPausedOnHandsActive = false;

        if (wasPaused || checkIfDeactivateIKIfNotAimingActive())
        {
            // the carry pose is a place on the body, like the aim pose: on the way to either the weapon doesn't hang on the hand
            if (aiming || thirdPersonPoses.placeWeaponOnWalkPositionBeforeDeactivateIK) takeWeaponFromHand(drawGrips, aimParent);
            holdWithDrawArmOnly();
        }
        else if (!actionActive)
        {
            setWeaponTransformParent(aiming ? aimParent : Transform);
        }
    }
}
