/*
 * Keeps the aiming flags, the choice between first and third person and the locked camera's
 * settings, and passes camera and limb requests on to their managers. Aiming is recorded
 * separately for each view, and enableOrDisableAiminig picks the one that the camera manager
 * reports. The view is switched in two independent calls: setFirstPersonViewActiveState changes
 * the flag and the movement tied to it, checkAnimatorIsEnabled decides whether the animator runs.
 * The latter sets usingAnimator, on which the physics step and the turning depend. A missing
 * manager makes requests do nothing and queries answer false or null.
 */
namespace Zelmar;

/// <summary>Aiming, first and third person, and the cameras around the character.</summary>
public partial class playerController
{
    /// <summary>The animator stays on in first person.</summary>
    public bool usingAnimatorInFirstMode;

    // ---- aiming

    public void enableOrDisableAiminig(bool state)
    {
        // The camera manager is asked here, not firstPersonActive. Each branch clears the other
        // view's flag, so that aiming never stays on in both after this call.
        if (playerCameraManager && playerCameraManager.isFirstPersonActive())
        {
            aimingInFirstPerson = state;
            aimingInThirdPerson = false;
            returnToRegularAirbone();
        }
        else
        {
            // Goes through the method and not the field, because checkOtherStatesOnAirID has to
            // hear of the change.
            enableOrDisableAimingInThirdPerson(state);
            aimingInFirstPerson = false;
        }
        // Zero puts the last input far into the past for anything that measures the time since
        // then.
        if (!state) lastTimePlayerUserInput = 0;
    }

    public void enableOrDisableAimingInThirdPerson(bool state)
    {
        aimingInThirdPerson = state;
        checkOtherStatesOnAirID(state);
    }

    /// <summary>
    /// Sets this one flag only; unlike enableOrDisableAiminig it leaves third person aiming as it
    /// is.
    /// </summary>
    public void enableOrDisableAimingInFirstPerson(bool state) => aimingInFirstPerson = state;
    public bool isPlayerAimingInThirdPerson() => aimingInThirdPerson;
    public bool isPlayerAimingInFirstPerson() => aimingInFirstPerson;

    /// <summary>
    /// Aiming counts only if free fire has to look that way; the other two conditions are each
    /// enough alone.
    /// </summary>
    public bool isLookingInCameraDirection() =>
        isPlayerAiming() && hasToLookInCameraDirectionOnFreeFire() || lookInCameraDirectionActive || firstPersonActive;

    public void setLookInCameraDirectionState(bool state) => lookInCameraDirection = state;

    // ---- first and third person

    public void setFirstPersonViewActiveState(bool state)
    {
        // Set first, so that the calls below already find the new view.
        firstPersonActive = state;
        // A slide ends on every call, whether the view is entered or left.
        if (crouchSlidingActive) getUpFromSlide();
        resetHeadBodState();
        if (state && setHeadbodStatesPaused) stopSprintShake();
    }

    public bool isPlayerOnFirstPerson() => firstPersonActive;

    /// <summary>The body is not seen in first person, so its animator rests there.</summary>
    public void checkAnimatorIsEnabled(bool state)
    {
        if (state) stopAnimatorMovement(); // whoever sees him from outside sees him stand
        // True means first person, so the animator is switched off for true. With
        // usingAnimatorInFirstMode its Enabled is left untouched in both directions.
        if (animator && !usingAnimatorInFirstMode) animator.Enabled = !state;
        // Read back from the animator and not taken from the argument: an animator kept on in
        // first person gives true, a missing one false.
        usingAnimator = animator && animator.Enabled;
        if (updateFootStepStateActive && stepManager) stepManager.changeFootStespType(usingAnimator);
    }

    // ---- the camera

    public playerCamera getPlayerCameraManager() => playerCameraManager as playerCamera;
    public SceneObject getPlayerCameraGameObject() => playerCameraGameObject;

    public void stopShakeCamera()
    {
        if (playerCameraManager) playerCameraManager.stopShakeCamera();
    }

    public bool isPlayerLookingAtTarget() => playerCameraManager && playerCameraManager.isPlayerLookingAtTarget();
    public bool istargetToLookLocated() => playerCameraManager && playerCameraManager.istargetToLookLocated();
    public Transform getCurrentTargetToLook() => playerCameraManager ? playerCameraManager.getCurrentTargetToLook() : null;

    public void setUpdatePlayerCameraPositionOnLateUpdateActiveState(bool state)
    {
        if (playerCameraManager) playerCameraManager.setUpdatePlayerCameraPositionOnLateUpdateActiveState(state);
    }

    public void setUpdatePlayerCameraPositionOnFixedUpdateActiveState(bool state)
    {
        if (playerCameraManager) playerCameraManager.setUpdatePlayerCameraPositionOnFixedUpdateActiveState(state);
    }

    public void setLockedCameraState(bool state, bool useTankControlsValue, bool useRelativeMovementToLockedCameraValue,
        bool playerCanMoveOnAimInTankModeValue)
    {
        lockedCameraActive = state;
        // Stored even when the camera is being released, so readers must test lockedCameraActive
        // as well, as addExtraRotation does. tankModeCurrentlyEnabled below already combines the
        // two.
        useTankControls = useTankControlsValue;
        useRelativeMovementToLockedCamera = useRelativeMovementToLockedCameraValue;
        playerCanMoveOnAimInTankMode = playerCanMoveOnAimInTankModeValue;
        tankModeCurrentlyEnabled = state && useTankControlsValue;
        // Raised only on release, and not lowered here when the camera is locked again.
        if (!state) checkCameraDirectionFromLockedToFree = true;
    }

    public bool isLockedCameraStateActive() => lockedCameraActive;
    public void setCanMoveWhileAimLockedCameraValue(bool state) => canMoveWhileAimLockedCamera = state;
    public void setOriginalCanMoveWhileAimLockedCameraValue() => canMoveWhileAimLockedCamera = originalCanMoveWhileAimLockedCamera;

    public void set3dOr2_5dWorldType(bool movingOn3dWorld) =>
        lockedPlayerMovement = movingOn3dWorld ? lockedPlayerMovementMode.world3d : lockedPlayerMovementMode.world2_5d;

    public void setHeadTrackCanBeUsedState(bool state) => headTrackCanBeUsed = state;
    public bool canHeadTrackBeUsed() => headTrackCanBeUsed;

    // ---- limbs

    public void enableOrDisableIKSystemManagerState(bool state)
    {
        if (IKSystemManager) IKSystemManager.enableOrDisableIKSystemManagerState(state);
    }

    public void setIKBodyPausedState(bool state)
    {
        // Written straight to the manager and not remembered here, so without a manager the
        // request is lost.
        if (IKSystemManager) IKSystemManager.IKBodyPaused = state;
    }
}
