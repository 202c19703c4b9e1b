namespace Zelmar;

/// <summary>On ground: what a landing brings with it, and each step after it.</summary>
public partial class playerController
{
    /// <summary>The landing has been dealt with.</summary>
    public bool onGroundChecked;
    public footStepState currentFootStepState;

    headbobState currentHeadbobState;
    bool setHeadbodStatesPaused;
    float lastTimeGround;
    float lastFrameAirVelocity, lastTimeFreeFall;
    bool checkingDisableRootMotionTemporaly;
    bool rootMotionDisabledTemporaly;
    float lastTimeRootMotionDisabledTemporaly;

    void updateOnGround()
    {
        onGroundVelocity();
        if (playerOnGround) externalForceOnAirActive = false; // meant for a flight that is over
        if (!onGroundChecked)
        {
            land();
            fallNoDeeperThanGround();
        }
        getUpWhereHeCan();
        if (checkingDisableRootMotionTemporaly) updateRootMotionAfterLanding();
        setCurrentFootStepsState();

        if (!physicMaterialAssigmentPaused)
        {
            if (currentMoveInput == Vector3.Zero) setHighFrictionMaterial();
            else setZeroFrictionMaterial();
        }

        if (updateHeadbobState && headBobManagerLocated && headBobManager.headBobEnabled && !setHeadbodStatesPaused)
            setCurrentHeadBobState();
    }

    /// <summary>Stops a character that has nowhere to go, and jumps when asked to.</summary>
    public void onGroundVelocity()
    {
        if (currentMoveInput == Vector3.Zero && !actionActiveWithMovement && (!applyAnimatorVelocityWithoutMoving || actionActive) &&
            !movingInsideVehicle)
            currentVelocity = Vector3.Zero;

        if (jumpInput && canJumpOffGround()) jumpOffGround();
        jumpInput = false;
    }

    /// <summary>The feet may already be on the ground, with the speed of a long fall still in the body.</summary>
    void fallNoDeeperThanGround()
    {
        var room = MathF.Max(0, Vector3.Dot(mainRigidbody.Position - mainHitPoint, playerTransformUp));
        var deepest = -room / Time.Delta;
        currentVelocity = noFaster(currentVelocity, deepest);
        // without the animator the next step goes on from the body's own velocity, so the fall has to end there as well
        if (!movedByAnimator) mainRigidbody.Velocity = noFaster(mainRigidbody.Velocity, 0);

        Vector3 noFaster(Vector3 velocity, float fall) => velocity + playerTransformUp * MathF.Max(0, fall - upSpeed(velocity));
    }

    void land()
    {
        if (gravityManager) gravityManager.onGroundOrOnAir(true);
        onGroundChecked = true;

        sendHeadBobState(headbobState.Jump_End);
        sendFootStepState(footStepState.Air_Landing);

        jumpsAmount = 0;
        if (weaponsManagerLocated) weaponsManager.setWeaponsJumpEndPositionState(true);

        checkFallDamage();

        if (isPlayerOnFFOrZeroGravityModeOn()) setFootStepManagerState(false);
        lastTimeGround = Time.Now;
        if (wallRunningActive) setWallRunningActiveState(false);

        landCrouching();

        if (disableRootMotionTemporalyOnLandThirdPerson && !firstPersonActive) checkingDisableRootMotionTemporaly = true;
        jumpButtonHoldActive = false;
        if (customCharacterControllerActive) currentCustomCharacterControllerBase.updateOnGroundValue(true);

        if (jumpActivatedByInput)
        {
            jumpActivatedByInput = false;
            if (useEventOnLandFromJumpInput) eventOnLandFromJumpInput.Invoke();
        }
        if (useEventOnLand) eventOnLand.Invoke();
    }

    /// <summary>A hard landing may hold the character for a moment: its clips do not move it meanwhile.</summary>
    void updateRootMotionAfterLanding()
    {
        if (!rootMotionDisabledTemporaly)
        {
            if (firstPersonActive || Time.Now <= lastTimeGround + waitToDisableRootMotionTemporalyOnLandThirdPerson) return;
            useRootMotionActive = false;
            rootMotionDisabledTemporaly = true;
            lastTimeRootMotionDisabledTemporaly = Time.Now;
        }
        else if (firstPersonActive || Time.Now > lastTimeRootMotionDisabledTemporaly + durationDisableRootMotionTemporalyOnLandThirdPerson)
        {
            useRootMotionActive = originalSetUseRootMotionActiveState;
            rootMotionDisabledTemporaly = checkingDisableRootMotionTemporaly = false;
        }
    }

    // ---- fall damage

    /// <summary>Held by all that catches him: a web, a rope, a slam. No fall hurts until the last has let go.</summary>
    public readonly Held<bool> softLanding = new();
    public bool fallDamageCheckPaused => softLanding.Of(false);

    /// <summary>Metres that he falls and lives. What hurts is speed times time, and that is twice the way.</summary>
    public float deepestFall => fallDamageEnabled && applyFallDamageEnabled && healthManager && fallingDamageMultiplier > 0
        ? healthManager.getCurrentHealthAmount() / (2 * fallingDamageMultiplier) : float.PositiveInfinity;

    void checkFallDamage()
    {
        if (isDead || !canRagdollMove || !fallDamageEnabled || gravityPowerActive || fallDamageCheckPaused || checkFallStatePaused) return;

        // the solver may have stopped the body already, so the last step in the air counts too
        var speed = MathF.Max(mainRigidbody.Velocity.Length(), lastFrameAirVelocity);
        if (speed <= (firstPersonActive ? minPlayerVelocityToApplyDamageFirstPerson : minPlayerVelocityToApplyDamageThirdPerson)) return;

        var timeInAir = Time.Now - lastTimeFalling;
        if (applyFallDamageEnabled && !fallDamageCheckOnHealthPaused && timeInAir > maxTimeInAirBeforeGettingDamage && healthManager)
            applyFallDamage(speed * timeInAir * fallingDamageMultiplier);

        if (callEventOnFallDamage && (!isDead || !callEventOnlyIfPlayerAlive) && timeInAir > minTimeOnAirToUseEvent)
            eventOnFallDamage.Invoke();
    }

    /// <summary>
    /// Remembers how fast he falls. An edge that he glances off takes half of that in a single step, but the ground right below it hurts
    /// him as if there had been no edge.
    /// </summary>
    void noteFallSpeed()
    {
        const float glancingLoss = 3, secondsToGround = 0.3f;
        var speed = mainRigidbody.Velocity.Length();
        var hasGlancedOff = speed < lastFrameAirVelocity - glancingLoss && upSpeed(mainRigidbody.Velocity) < 0;
        if (hasGlancedOff && Time.Now < lastTimeFreeFall + secondsToGround) return;
        lastFrameAirVelocity = speed;
        lastTimeFreeFall = Time.Now;
    }

    /// <summary>He has been caught: how fast and how long he fell until now does him no harm.</summary>
    void endFall()
    {
        lastFrameAirVelocity = 0;
        setLastTimeFalling();
    }

    /// <summary>The damage isn't cut to the health that he has: on its way something may still reduce it, such as a thick skin.</summary>
    void applyFallDamage(float amount)
    {
        if (amount > 0)
            healthManager.setDamageWithHealthManagement(amount, -mainRigidbody.Velocity.Normalized,
                playerTransform.Position + playerTransformUp,
                SceneObject, SceneObject, damageConstant: false, searchClosestWeakSpot: false, ignoreShieldOnFallDamage,
                ignoreDamageInScreen: false, damageCanBeBlocked: false, canActivateReactionSystemTemporally: false, -2,
                damageTypeIDOnFallDamage);
    }

    public void setCheckFallStatePausedState(bool state) => checkFallStatePaused = state;
    public void setFallDamageCheckPausedState(bool state) => softLanding.Hold(this, true, state);
    public void setFallDamageCheckOnHealthPausedState(bool state) => fallDamageCheckOnHealthPaused = state;

    // ---- footsteps

    /// <summary>True switches the steps of both feet off, false on again.</summary>
    public void setFootStepManagerState(bool state)
    {
        if (!updateFootStepStateActive || !stepManager) return;
        if (state) stepManager.enableOrDisableFootStepsComponents(false);
        else stepManager.enableOrDisableFootStepsWithDelay(true, 0);
    }

    public void setCurrentFootStepsState()
    {
        if (!stepManager || stepManager.delayToNewStateActive) return;
        sendFootStepState(byPace(footStepState.Walking, footStepState.Crouching, footStepState.Running, footStepState.Run_Crouching));
    }

    T byPace<T>(T walks, T crouches, T runs, T runsCrouched) =>
        running ? crouching ? runsCrouched : runs : crouching ? crouches : walks;

    void sendFootStepState(footStepState state)
    {
        if (!updateFootStepStateActive || !stepManager || currentFootStepState == state) return;
        currentFootStepState = state;
        stepManager.setFootStepState(nameOf(state));
    }

    /// <summary>Footsteps and head bob know their states by names with spaces.</summary>
    static string nameOf(Enum state) => state.ToString().Replace('_', ' ');

    // ---- head bob

    /// <summary>Kept, because the state is sent anew after every shot.</summary>
    static readonly string[] headBobStateNames = [.. Enum.GetValues<headbobState>().Select(static state => nameOf(state))];

    /// <summary>How the view sways on ground.</summary>
    public void setCurrentHeadBobState()
    {
        if (!headBobManagerLocated) return;
        if (!isMoving || obstacleToAvoidMovementFound)
        {
            sendHeadBobState(idlesLongEnough() ? headbobState.Dynamic_Idle : headbobState.Static_Idle);
            return;
        }

        sendHeadBobState(byPace(headbobState.Walking, headbobState.Crouching, headbobState.Running, headbobState.Run_Crouching));
        if (headBobManager.useDynamicIdle) setLastTimeMoved();
    }

    /// <summary>Breathing only begins to show when the player has kept still for a while.</summary>
    bool idlesLongEnough()
    {
        if (!firstPersonActive || !headBobManager.useDynamicIdle || !canMove || usingDevice || headBobManager.externalShakingActive ||
            headBobPaused) return false;
        var lastTime = MathF.Max(MathF.Max(lastTimeMoved, lastTimeFiring),
            playerCameraManager ? playerCameraManager.getLastTimeMoved() : 0);
        return Time.Now > lastTime + headBobManager.timeToActiveDynamicIdle;
    }

    void sendHeadBobState(headbobState state)
    {
        if (!updateHeadbobState || !headBobManagerLocated || currentHeadbobState == state) return;
        currentHeadbobState = state;
        headBobManager.setState(headBobStateNames[(int)state]);
    }

    /// <summary>The next update chooses the head bob anew.</summary>
    public void resetHeadBodState() => currentHeadbobState = headbobState.None;
    public void setHeadBobPausedState(bool state) => headBobPaused = state;

    public void setLastTimeMoved() => lastTimeMoved = Time.Now;
}
