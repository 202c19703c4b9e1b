/*
 * Works out once a frame the flags that movement relies on, and applies the small rules that hang
 * on them. The order in OnFrame matters: input and aiming come first, because the walk events and
 * the slow-fall wait read those fields. The camera direction is settled before the strafe state is
 * updated. dropCameraDirectionWhileFast runs near the end, so its change to
 * lookAlwaysInCameraDirection reaches lookInCameraDirectionActive in the next frame.
 */
namespace Zelmar;

/// <summary>Every frame: the flags that the physics steps and the other subsystems go by.</summary>
public partial class playerController
{
    public float currentDeltaTime;
    public float currentUpdateDeltaTime;

    bool inputCanBeUsed;
    bool playeCurrentlyUsingInput;
    bool lookInCameraDirectionActive;
    bool lookInCameraDirectionOnFreeFireActive;
    bool previousStrafeModeActive;
    bool disableStrafeModeExternallyIfIncreaseWalkSpeedActive;
    bool currentStrafeModeExternallyActive;
    float lastTimeMovingOnRun;

    protected override void OnFrame()
    {
        currentUpdateDeltaTime = getCurrentDeltaTime();
        inputCanBeUsed = canUseInput();
        playerIsAiming = isPlayerAiming();
        // Must come before the call to hasToLookInCameraDirection() below, which reads this field
        // and does not ask again.
        lookInCameraDirectionOnFreeFireActive = hasToLookInCameraDirectionOnFreeFire();
        playerUsingInput = isPlayerUsingInput();

        callWalkAndRunEvents();
        updateWaitTimeToSlowDown();
        keepOn2_5dPlane();

        // Ends a timed pause of gravity. The argument below is an assignment: it clears the
        // request and passes false, so the pause is lifted once.
        if (unPauseGravityForceActive && Time.Now > lastTimeGravityForcePaused + gravityForcePausedTime)
            setGravityForcePuase(unPauseGravityForceActive = false);

        // Crouched with a weapon in use, he faces the camera only if
        // lookInCameraDirectionOnCrouchState allows it.
        lookInCameraDirectionActive = hasToLookInCameraDirection() &&
            (!crouching || lookInCameraDirectionOnCrouchState || !weaponsManagerLocated || !weaponsManager.isUsingWeapons());

        updateStrafeModeActiveState();
        // Root motion is written when strafing begins or ends, so a value set elsewhere in between
        // holds until the next change.
        if (strafeModeActive != previousStrafeModeActive)
        {
            previousStrafeModeActive = strafeModeActive;
            if (deactivateRootMotionOnStrafeActiveOnLockedView) useRootMotionActive = !strafeModeActive;
        }

        dropCameraDirectionWhileFast();
        stopRunAtRest();
    }

    /// <summary>The length of this frame or physics step, stretched back to normal where the character ignores slow motion.</summary>
    public float getCurrentDeltaTime()
    {
        currentDeltaTime = Time.Delta;
        // The utility's value serves as a factor, not a duration: a step of 0.005 and a factor of
        // 4 give 0.02.
        if (regularMovementOnBulletTime) currentDeltaTime *= ZLM_Utils.getCurrentDeltaTime();
        return currentDeltaTime;
    }

    /// <summary>
    /// The ignore flag beats the rest. With neither free fire nor a weapon kept up after shooting
    /// the answer is yes; otherwise one of the last two settings must ask for it.
    /// </summary>
    public bool hasToLookInCameraDirectionOnFreeFire() => !ignoreLookInCameraDirectionOnFreeFireActive &&
        (!usingFreeFireMode && !checkToKeepWeaponAfterAimingWeaponFromShooting || lookInCameraDirectionOnFreeFire ||
        useRelativeMovementToLockedCamera);

    public bool hasToLookInCameraDirection() =>
        (lookAlwaysInCameraDirection || lookInCameraDirectionIfLookingAtTarget && isPlayerLookingAtTarget()) &&
        lookInCameraDirectionOnFreeFireActive && (playerOnGround || !ignoreStrafeStateOnAirEnabled);

    public void setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(bool state)
    {
        disableStrafeModeExternallyIfIncreaseWalkSpeedActive = state;
        // Forgets the last speed acted on, so a character who is already fast counts as a change
        // in the next frame and the setting takes hold.
        currentStrafeModeExternallyActive = false;
    }

    void callWalkAndRunEvents()
    {
        // Goes by input starting or stopping; a change from walk to run with the stick held raises
        // nothing here. Stopping raises the end events of both gaits in use, so listeners must
        // accept an end without a start.
        if (!useEventsOnWalk && !useEventsOnRun || playerUsingInput == playeCurrentlyUsingInput) return;
        playeCurrentlyUsingInput = playerUsingInput;

        if (!playerUsingInput)
        {
            if (useEventsOnWalk) eventOnWalkEnd.Invoke();
            if (useEventsOnRun) eventOnRunEnd.Invoke();
        }
        else if (gait > walkingPace)
        {
            if (useEventsOnWalk) eventOnWalkEnd.Invoke();
            if (useEventsOnRun) eventOnRunStart.Invoke();
        }
        else
        {
            if (useEventsOnRun) eventOnRunEnd.Invoke();
            if (useEventsOnWalk) eventOnWalkStart.Invoke();
        }
    }

    /// <summary>Holding the jump button brakes a fall only some time after the jump itself.</summary>
    void updateWaitTimeToSlowDown()
    {
        if (!inputCanBeUsed || playerOnGround || gravityPowerActive || !holdJumpSlowDownFallEnabled) return;
        // A jump at 10.0 gives 10.2; a double jump at 10.5 moves it to 11.5.
        waitTimeToSlowDown = lastJumpTime + 0.2f;
        if (enabledDoubleJump && lastDoubleJumpTime > lastJumpTime) waitTimeToSlowDown = lastDoubleJumpTime + 1;
    }

    void keepOn2_5dPlane()
    {
        var place = on2_5dPlane(playerTransform.Position);
        if (place != playerTransform.Position) playerTransform.Position = place;
    }

    /// <summary>Seen from the side, he has but one line to be on.</summary>
    internal Vector3 on2_5dPlane(Vector3 place)
    {
        if (!lockedCameraActive || isPlayerMovingOn3dWorld()) return place;
        if (!playerCameraManager || playerCameraManager.isPlayerMovingOntoPlane()) return place;
        var pivot = playerCameraManager.getOriginalLockedCameraPivotPosition();
        // With movement along X and the pivot at Z = 5, (3, 1, 5.2) becomes (3, 1, 5); otherwise X
        // is pinned instead. Height stays free.
        return playerCameraManager.isMoveInXAxisOn2_5d() ? place with { Z = pivot.Z } : place with { X = pivot.X };
    }

    void dropCameraDirectionWhileFast()
    {
        var fast = sprintEnabled ? running : gait == 1;

        // This rule writes the flag every frame. The next one writes it when he turns fast or
        // slow, so there a value set elsewhere lasts until that change.
        if (originalLookAlwaysInCameraDirection && disableLookAlwaysInCameraDirectionIfIncreaseWalkSpeedActive)
            lookAlwaysInCameraDirection = !fast;

        if (disableStrafeModeExternallyIfIncreaseWalkSpeedActive && fast != currentStrafeModeExternallyActive)
        {
            lookAlwaysInCameraDirection = !fast;
            currentStrafeModeExternallyActive = fast;
        }
    }

    void stopRunAtRest()
    {
        // A run under AI control is not ended here, whatever its input.
        if (!running || usedByAI) return;
        if (currentMoveInput == Vector3.Zero && Time.Now > lastTimeMovingOnRun + 0.26f) stopRun();
        lastTimeMovingOnRun = isPlayerMoving(0.05f) || isPlayerUsingInput() ? Time.Now : 0;
    }
}
