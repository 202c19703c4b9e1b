/*
 * Switches the swimming mode on and off, and moves the character between wading, surface and depth
 * while it is on. setSwimSystemActivestate is the way in and out: entering over near ground starts
 * wading, otherwise enableOrDisableSwimState sets up the controller and chooseDepth picks surface,
 * dive or an automatic return. From then on updateControllerBehavior runs step by step and
 * measures the depth first, because wading, strokes and the ground check read it. Both
 * swimSystemActive and walkingOnWater have to be set before enableOrDisableSwimState, which
 * decides by them.
 */
namespace Zelmar;

/// <summary>Into the water and out of it, between wading and swimming, between surface and depth.</summary>
public partial class swimSystem
{
    bool setMovementToSurfaceOnEnterWaterActive;
    bool turnAndForwardAnimatorValuesPaused;
    bool cameraBelowWater;
    /// <summary>
    /// With the next, the view that the animator was last prepared for: at most one is true, and
    /// neither while the mode is off. Entering sets them to the view in use, so that the first step
    /// resets nothing.
    /// </summary>
    bool firstPersonChecked;
    bool thirdPersonChecked;
    /// <summary>
    /// When chooseDepth last ran; the waits of one and three seconds after an entry count from
    /// here.
    /// </summary>
    float lastTimeSwimActive;
    float lastTimeWalkingOnWaterActive;
    int currentStatID;

    Vector3 up => playerTransform.Up;

    public void setSwimSystemActivestate(bool state)
    {
        if (!canChangeTo(state)) return;

        swimSystemActive = state;
        mainPlayerController.removeJumpInputState();
        setAsCurrent(mainPlayerController, state);
        walkingOnWater = setMovementToSurfaceOnEnterWaterActive = false;

        if (state && groundBelow(playerTransform.Position, groundDetectionRaycastDistance)) wade();
        else enableOrDisableSwimState(state);

        if (swimCollider)
        {
            if (state && mainPlayerCollider) Physics.IgnoreCollision(mainPlayerCollider, swimCollider);
            swimCollider.Enabled = state;
        }
        setSwimCamera(state);
        // checkResumeStateAfterExternalForceOrBehavior does nothing while the mode is off, so a
        // pause left standing here would rob the next swim of its forces.
        if (!state) swimForcesPaused = false;

        firstPersonChecked = state && mainPlayerController.firstPersonActive;
        thirdPersonChecked = state && !mainPlayerController.firstPersonActive;
    }

    bool canChangeTo(bool state)
    {
        // The first reason that applies wins. takeOver stands last, so that it is called for an
        // entry that nothing else refuses; leaving skips it, as well as the checks for vehicle and
        // death.
        var refusal =
            !swimSystemEnabled ? "swim system not eanbled, cancelling" :
            state && mainPlayerController.movingInsideVehicle ? "moving inside vehicle, cancelling" :
            state == swimSystemActive ? "setting same swim state, cancelling" :
            state && mainPlayerController.isDead ? "character is dead, cancelling" :
            state && !takeOver(mainPlayerController) ? "can't enable external controller, cancelling" :
            null;
        if (refusal != null) Log.WriteIf(showDebugPrint, refusal);
        return refusal == null;
    }

    bool groundBelow(Vector3 from, float distance) => Physics.Raycast(from, -up, distance, layerForGroundDetection, false);

    void wade()
    {
        walkingOnWater = true;
        if (useEventOnWalkingOnWater) eventOnWalkingOnWater.Invoke();
    }

    void setSwimCamera(bool state)
    {
        if (!mainPlayerCamera) return;
        if (!state) mainPlayerCamera.releaseCameraState(this, returnToPreviuosViewOnSwimEnd ? "" : newCameraStateOnThirdPerson);
        else if (setNewCameraStateOnThirdPerson && !mainPlayerController.firstPersonActive)
            mainPlayerCamera.holdCameraState(this, newCameraStateOnThirdPerson);
    }

    /// <summary>A mode that takes over ends this one. The dead may go on floating.</summary>
    public override void disableExternalControllerState()
    {
        if (keepSwimStateActiveOnDeath)
        {
            var dead = mainPlayerController.checkIfPlayerDeadFromHealthComponent();
            Log.Write("character dead: " + dead);
            if (dead) return;
        }
        setSwimSystemActivestate(false);
    }

    // ---- swimming proper

    /// <summary>A character that wades doesn't swim, but the mode itself (<see cref="swimSystemActive"/>) goes on.</summary>
    void enableOrDisableSwimState(bool swims, bool enteringOnWaterFromWalking = false)
    {
        (swims ? eventBeforeActivatingSwimSystem : eventBeforeDeactivatingSwimSystem).Invoke();
        // Two flags tell three cases apart: swims with the mode on is swimming, no swims with the
        // mode on is wading, and both off is out of the water.
        mainPlayerController.enableOrDisableSwimMode(swims);

        if (swims) mainPlayerController.currentAirID = swimID;
        else
        {
            mainPlayerController.setLastTimeFalling();
            mainPlayerController.currentAirID = regularID;
            mainPlayerController.currentAirSpeed = 1;
        }
        mainPlayerController.updateAirIDOnAnimator(); // at once: a gradual change would show the clips of the IDs between

        // Fires at each change between wading and swimming too, because the mode stays on through
        // them.
        if (swimSystemActive) eventOnStateEnabled.Invoke();
        else
        {
            eventOnStateDisabled.Invoke();
            enableOrDisableTurbo(false);
            enableOrDisableVerticalMovementUp(false);
            enableOrDisableVerticalMovementDown(false);
        }
        if (mainHeadTrack) mainHeadTrack.useSmoothHeadTrackDisable = swimSystemActive;

        mainPlayerController.stopShakeCamera();
        // movingUp and movingDown are cleared by hand below, without setVerticalMovement, so the
        // stick it may have overridden has to be given back here.
        releaseMovementInput();
        movingUp = movingDown = false;
        if (currentlyDiving) setDivingState(false);

        if (swimSystemActive) chooseDepth(enteringOnWaterFromWalking);
        else overridingMovementToSurfaceActive = currentlyOnSurface = false;

        pauseTurnAndForward(false);
        updateCurrentStateIDValue();
        if (!swimSystemActive) setCameraBelowWater(false);
        mainPlayerController.setFootStepManagerState(swims);
    }

    /// <summary>Surface, depth, or down and up again: by how fast the character comes, and how deep it is.</summary>
    void chooseDepth(bool enteringOnWaterFromWalking)
    {
        currentDistanceToSurface = distanceToSurface();
        var verticalSpeed = mainPlayerController.getVerticalSpeed();
        var speed = MathF.Abs(verticalSpeed);
        // For three seconds after a revival the three branches that lead to the surface are
        // barred: revived at 40, that holds until 43.
        var justRevived = mainPlayerController.lastTimeResurrect > 0 && Time.Now < mainPlayerController.lastTimeResurrect + 3;
        var sinksSlowly = currentDistanceToSurface > 2 && speed < 1;
        var comesBackUp = setInitialStateOnSurfaceOnEnterWater && useMaxSpeedToMoveToSurfaceOnSwimEnabled && !justRevived;

        // With the default speeds of 5 and 20, both settings for coming back up on, and no wading
        // before: 0.5 m/s at 4 m dives, 3 m/s at 1 m stays at the surface, 12 m/s at 2 m returns
        // by itself, and 25 m/s dives.
        if (sinksSlowly)
        {
            Log.WriteIf(showDebugPrint, "entering on deep water on low speed, setting dive state");
            setDivingState(true);
        }
        else if ((walkingOnWater || enteringOnWaterFromWalking) && !justRevived)
        {
            overridingMovementToSurfaceActive = checkIfCloseToSurface = false;
            setDivingState(false);
        }
        else if (comesBackUp && speed < minSpeedToSetSwimOnSurfaceState)
        {
            setDivingState(false);
            setMovementToSurfaceOnEnterWaterActive = true;
            Log.WriteIf(showDebugPrint, $"starting on suface {verticalSpeed}");
        }
        else if (comesBackUp && speed < maxSpeedToMoveToSurfaceOnSwimEnabled && currentDistanceToSurface < 5)
        {
            Log.WriteIf(showDebugPrint, "return to surface");
            // The first flag makes checkSurfaceReached wait a second; without it, feet still close
            // to the surface would count as arrived at once.
            checkingToActivateMovementToSurfaceAutomaticallyActive = overridingMovementToSurfaceActive = movingUp = true;
            checkIfLookingInCameraDirection();
            movingDown = false;
            updateCurrentStateIDValue();
        }
        else if (speed > maxSpeedToMoveToSurfaceOnSwimEnabled || currentDistanceToSurface > 3)
        {
            setDivingState(true);
            Log.WriteIf(showDebugPrint, "setting diving state");
        }
        lastTimeSwimActive = Time.Now;
    }

    float distanceToSurface()
    {
        if (currentWaterSurfaceSystem)
        {
            var level = currentWaterSurfaceSystem.GetWaterLevel(playerTransform.Position);
            // -1 is taken as no level, and the zone's transform is used instead. The result is a
            // bare distance: feet at height 3 under a level of 4.5 give 1.5, and so do feet at 6.
            if (level != -1) return MathF.Abs(playerTransform.Position.Y - level);
        }
        // Measured along the character's own up axis, while the level above is compared by world
        // height. With no water known the depth is 0.
        return currentSwimZoneTransform ? MathF.Abs(playerTransform.InverseTransformPoint(currentSwimZoneTransform.Position).Y) : 0;
    }

    void setDivingState(bool state)
    {
        // Remembered before the field is overwritten, as the last two events need a real change;
        // those for start and end fire at every call.
        var changed = currentlyDiving != state;
        currentlyDiving = state;
        currentlyOnSurface = !state;
        if (useEventsOnDiveStateChange) (state ? eventOnStartDive : eventOnEndDive).Invoke();
        updateCurrentStateIDValue();
        Log.WriteIf(showDebugPrint, $"setting diving state as {currentlyDiving} is character on surface {currentlyOnSurface}");
        // Drops a halt that is pending, which is why reachSurface asks for its own after calling
        // this.
        reachingSurfaceFromMovingInput = false;

        if (!swimSystemActive || !changed) return;
        if (state && useEventOnChangeSwimToDive) eventOnChangeSwimToDive.Invoke();
        if (!state && useEventOnChangeDiveToSwim) eventOnChangeDiveToSwim.Invoke();
    }

    void updateCurrentStateIDValue()
    {
        if (!swimSystemActive || walkingOnWater) currentStatID = regularIdleID;
        else if (currentlyDiving) currentStatID = movingUp ? movingUpStateID : movingDown ? movingDownStateID : diveStateID;
        else currentStatID = currentlyOnSurface ? swimStateID : -1;
        mainPlayerController.currentIdleID = currentStatID;
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!swimSystemActive) return;
        if (mainPlayerController.isDead)
        {
            setSwimSystemActivestate(false);
            return;
        }

        currentDistanceToSurface = distanceToSurface();
        if (walkingOnWater)
        {
            updateWading();
            return;
        }
        updateSwimActiveState();
        checkIfGroundDetectedOnSwimActiveState();
        if (useEventOnCameraUnderwaterEffect && mainCameraTransform && currentSwimZoneTransform)
            setCameraBelowWater(mainCameraTransform.Position.Y < currentSwimZoneTransform.Position.Y);
    }

    void updateWading()
    {
        // a step down is no swim yet
        var lostGround = !mainPlayerController.playerOnGround &&
            (lastTimeWalkingOnWaterActive == 0 || Time.Now > lastTimeWalkingOnWaterActive + 1);
        // Too deep, it swims at once. Off the ground it gets a second after standing up: up at 10,
        // it still wades at 10.6 and swims at 11.1.
        var tooDeep = currentDistanceToSurface > maxDistanceToWalkOnWater;
        if (!lostGround && !tooDeep) return;

        if (lostGround) lastTimeWalkingOnWaterActive = 0;
        walkingOnWater = false;
        // Too deep with ground underfoot means that it walked in and begins at the surface; once
        // the ground is lost, speed and depth decide.
        enableOrDisableSwimState(true, enteringOnWaterFromWalking: !lostGround);
    }

    void checkIfGroundDetectedOnSwimActiveState()
    {
        // Begins 5 cm above the feet, so that ground level with them is still hit. With the
        // default reach of 0.1 m the ray ends 5 cm below them.
        var from = playerTransform.Position + up * 0.05f;
        if (currentDistanceToSurface < maxDistanceToWalkOnWater && groundBelow(from, groundDetectionRaycastDistanceOnWater))
        {
            lastTimeWalkingOnWaterActive = Time.Now;
            wade();
            enableOrDisableSwimState(false);
        }

        if (walkingOnWater || !swimCollider || !checkGroundDistanceOnSwimOnSurface || currentDistanceToSurface >= 2) return;
        swimCollider.Enabled = !groundBelow(from, raycastDistanceToCheckOnSwimOnSurface);
    }

    void setCameraBelowWater(bool state)
    {
        // Keeps the events to the crossing itself, though the step may report the camera each
        // time.
        if (cameraBelowWater == state) return;
        cameraBelowWater = state;
        (state ? eventOnCameraUnderWaterStart : eventOnCameraUnderWaterEnd).Invoke();
    }
}
