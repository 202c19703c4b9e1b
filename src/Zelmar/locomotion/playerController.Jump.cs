/*
 * Turns jump, slow-fall and dash requests into velocity, forces and flags. setJumpActive records a
 * request in jumpInput or doubleJump without moving the body. On ground, onGroundVelocity spends
 * jumpInput through canJumpOffGround and jumpOffGround and then clears it. The jump writes
 * currentVelocity, whereas the held-button boost and the dash push the rigidbody directly. Landing
 * closes the cycle: land() zeroes jumpsAmount and ends the boost, and takeGround zeroes the dash
 * count.
 */
namespace Zelmar;

/// <summary>Jumps off the ground and in the air, the boost of a held button, the braked fall and the dash.</summary>
public partial class playerController
{
    /// <summary>A jump off the ground is asked for.</summary>
    public bool jumpInput;
    /// <summary>Jumps made in the air since the last landing.</summary>
    public int jumpsAmount;
    public float lastDoubleJumpTime;
    public bool slowFallExternallyActive;

    /// <summary>A jump in the air is asked for.</summary>
    bool doubleJump;
    /// <summary>
    /// Written by jumpOffGround alone, so readyToDoubleJumpTime counts from leaving the ground, not
    /// from the previous jump in the air.
    /// </summary>
    float lastJumpTime;
    /// <summary>
    /// Set by activateJump too, not just by the button. land() clears it and may raise
    /// eventOnLandFromJumpInput.
    /// </summary>
    bool jumpActivatedByInput;
    bool jumpButtonHoldActive;
    float lastTimeJumpButtonHoldActive;
    bool slowingFallInput;
    bool slowingFall;
    /// <summary>
    /// A moment on the Time.Now clock, not a duration: a fall cannot be braked until it has passed.
    /// </summary>
    float waitTimeToSlowDown;
    bool unPauseGravityForceActive;
    float lastTimeGravityForcePaused;
    /// <summary>What the multiplier returns to after a braked fall.</summary>
    public float currentGravityMultiplier;
    float lastTimeDash;
    /// <summary>
    /// Raised only while useDashLimit is on.
    /// </summary>
    int currentNumberOfDash;

    /// <summary>Whether the player's buttons are listened to at all.</summary>
    bool inputAllowed => playerActionsInputEnabled && inputCanBeUsed && Enabled;

    // ---- asking for a jump

    public void inputJump()
    {
        if (inputAllowed && canJumpActive && !jumpInputPaused) setJumpActive(false);
    }

    public void inputReleaseJumpButton() => releaseJumpButton();

    /// <summary>
    /// Skips the button checks of inputJump, but the rules in setJumpActive still apply.
    /// </summary>
    public void activateJump() => setJumpActive(false);

    public void releaseJumpButton()
    {
        // Ends the boost only; the jump itself goes on.
        if (addJumpForceWhileButtonPressed) jumpButtonHoldActive = false;
    }

    /// <summary>The step carries it out. True asks for a jump in the air whatever the rules say.</summary>
    public void setJumpActive(bool activateJumpOnAir)
    {
        // A wall run or an active external behaviour takes the request for itself. Returning here
        // keeps an ordinary jump from being queued on top of it.
        if (wallRunningActive)
        {
            if (wallRunnigEnabled && wallRunningExternalControllerBehavior)
                wallRunningExternalControllerBehavior.setJumpActiveForExternalForce();
            return;
        }
        if (externalControllBehaviorActive && currentExternalControllerBehavior.externalControllerJumpEnabled &&
            currentExternalControllerBehavior.behaviorCurrentlyActive)
        {
            currentExternalControllerBehavior.setJumpActiveForExternalForce();
            return;
        }
        if (!enabledRegularJump) return;

        // On a ladder the jump never counts as one off the ground; it has to pass canJumpInAir
        // instead.
        jumpInput = !ladderFound && !activateJumpOnAir;
        jumpActivatedByInput = true;
        // Only ever raised here, so a refused request does not cancel one that is still waiting.
        if (activateJumpOnAir || canJumpInAir()) doubleJump = true;

        if (addJumpForceWhileButtonPressed && (playerOnGround || useJumpForceOnAirJumpEnabled))
        {
            // The boost is timed from the request, not from the moment the feet leave the ground.
            lastTimeJumpButtonHoldActive = Time.Now;
            jumpButtonHoldActive = true;
        }
    }

    /// <summary>
    /// A ladder lifts both the enabledDoubleJump rule and the limit. Otherwise, with
    /// maxNumberJumpsInAir at 1, the first jump passes at jumpsAmount 0 and raises it to 1, and the
    /// next is refused until a landing.
    /// </summary>
    bool canJumpInAir() =>
        !playerOnGround && !gravityPowerActive && (ladderFound || enabledDoubleJump) && !isPlayerOnFFOrZeroGravityModeOn() &&
        Time.Now > lastJumpTime + readyToDoubleJumpTime && (ladderFound || jumpsAmount < maxNumberJumpsInAir);

    // ---- jumping

    bool canJumpOffGround()
    {
        // checkOnGround renews lastTimeAir while it finds no ground, so this wait runs from
        // touching down.
        if (Time.Now <= lastTimeAir + readyToJumpTime) return false;
        if (!movedByAnimator || customCharacterControllerActive) return playerOnGround;
        // The Grounded state is enough by itself. In any other state he must be on ground and have
        // landed over half a second ago, so a slow landing clip cannot hold up the jump for long.
        return animator.GetCurrentState(baseLayerIndex).IsName("Grounded") || playerOnGround && Time.Now > lastTimeGround + 0.5f;
    }

    void jumpOffGround()
    {
        sendFootStepState(footStepState.Jumping);
        if (customCharacterControllerActive) currentCustomCharacterControllerBase.activateJumpAnimatorState();
        else if (animator) animator.SetFloat(jumpAnimatorID, 0);

        // Must be cleared now: updateOnGround reads it right after onGroundVelocity and would
        // otherwise end externalForceOnAirActive for a flight that has just begun.
        playerOnGround = false;
        // Replaces the old velocity, running speed included. With jumpPower 12, checkOnGround
        // ignores the ground until the body's upward speed drops below 6.
        currentVelocity = currentMoveInput * currentAirMoveSpeed + playerTransformUp * jumpPower;
        jump = steersJump = true;
        lastJumpTime = Time.Now;

        sendHeadBobState(headbobState.Jump_Start);
        if (weaponsManagerLocated) weaponsManager.setWeaponsJumpStartPositionState(true);
        if (useEventOnJump) eventOnJump.Invoke();
        getUpToJump();
    }

    void jumpInAir()
    {
        currentVelocity += currentMoveInput * currentAirMoveSpeed;
        // Falling at 8 with a jump power of 10, he would rise at only 2; with the fall removed
        // first he rises at the full 10.
        if (removeVerticalSpeedOnDoubleJump) currentVelocity -= playerTransformUp * upSpeed(currentVelocity);
        currentVelocity += playerTransformUp * (useNewDoubleJumpPower ? doubleJumpPower : jumpPower);

        if (!ladderFound) jumpsAmount++;
        lastDoubleJumpTime = Time.Now;
        if (useEventOnJump) eventOnJump.Invoke();
    }

    float currentAirMoveSpeed => movedByAnimator ? airSpeed : noAnimatorAirSpeed;

    /// <summary>The longer the button is held, the higher the jump.</summary>
    void boostJumpWhileHeld()
    {
        if (!jumpButtonHoldActive) return;
        // With a wait of 0.1 and a duration of 0.3, the force acts from 0.1 to 0.3 seconds after
        // the request.
        if (Time.Now > lastTimeJumpButtonHoldActive + addJumpForceDuration) jumpButtonHoldActive = false;
        else if (Time.Now > lastTimeJumpButtonHoldActive + minWaitToAddJumpForceAfterButtonPressed)
            mainRigidbody.AddForce(currentNormal * jumpForceAmontWhileButtonPressed * mainRigidbody.Mass);
    }

    // ---- braking a fall

    public void inputStartSlowDownFall()
    {
        if (!inputAllowed || !holdJumpSlowDownFallEnabled || Time.Now <= waitTimeToSlowDown) return;
        gravityMultiplier = slowDownGravityMultiplier;
        // Asked for once; while the fall is already being braked, only the multiplier is renewed.
        if (!slowingFall) slowingFallInput = true;
    }

    public void inputStopSlowDownFall()
    {
        if (inputAllowed && holdJumpSlowDownFallEnabled) gravityMultiplier = currentGravityMultiplier;
    }

    // ---- dashing in the air

    public void inputAirDash()
    {
        if (inputAllowed && airDashEnabled && !gravityPowerActive && !playerOnGround && !isSearchingSurface() && !usingAbilityActive &&
            canMove) doAirDash();
    }

    public void doAirDash()
    {
        // With dashLimit 2, counts 0 and 1 pass and the third dash is refused until ground is
        // found.
        if (characterRotatingToSurface || ignoreExternalActionsActiveState || !airDashEnabled ||
            useDashLimit && currentNumberOfDash >= dashLimit) return;
        // checkFallDamage measures time in the air from lastTimeFalling, so the first half second
        // of a fall allows no dash.
        if (Time.Now <= lastTimeDash + airDashColdDown || Time.Now <= lastTimeFalling + 0.5f) return;

        var direction = currentMoveInput;
        // Without a clear direction from the player he dashes where he looks or, in third person,
        // where the body faces.
        if (direction.Length() < 0.1f) direction = firstPersonActive ? cameraForward : playerTransformForward;

        if (resetGravityForceOnDash) mainRigidbody.Velocity = Vector3.Zero;
        // An impulse scaled by mass changes the speed by airDashForce whatever he weighs. The
        // direction is not normalized, so an input of length 0.5 gives half the dash.
        mainRigidbody.AddForce(direction * mainRigidbody.Mass * airDashForce, ForceMode.Impulse);
        lastTimeDash = Time.Now;

        if (pauseGravityForce)
        {
            // The inner assignment also raises the flag that marks this pause as the dash's own.
            setGravityForcePuase(unPauseGravityForceActive = true);
            lastTimeGravityForcePaused = Time.Now;
        }
        if (useDashLimit) currentNumberOfDash++;
        if (changeCameraFovOnDash && playerCameraManager)
            playerCameraManager.setMainCameraFovStartAndEnd(cameraFovOnDash, playerCameraManager.getOriginalCameraFov(),
                cameraFovOnDashSpeed);
        if (useEventsOnAirDash) (firstPersonActive ? eventOnAirDashFirstPerson : eventOnAirDashThirdPerson).Invoke();
    }

    bool isSearchingSurface() => gravityManager && gravityManager.isSearchingSurface();

    // ---- launched by something else

    public void useJumpPlatform(Vector3 direction, ForceMode forceMode)
    {
        // Bypasses setJumpActive, so jumpActivatedByInput stays as it was and enabledRegularJump
        // is not asked.
        jumpInput = true;
        // Both velocities are emptied first, so that the launch speed is exactly the given one,
        // whatever he did before.
        if (forceMode == ForceMode.VelocityChange) currentVelocity = mainRigidbody.Velocity = Vector3.Zero;
        mainRigidbody.AddForce(direction, forceMode);
    }

    /// <summary>
    /// jumpPower also sets the upward speed above which checkOnGround ignores the ground.
    /// </summary>
    public void useJumpPlatformWithKeyButton(bool state, float newJumpPower) => jumpPower = state ? newJumpPower : originalJumpPower;

    public void ejectPlayerFromVehicle(float force)
    {
        jumpInput = true;
        mainRigidbody.AddForce(currentNormal * force, ForceMode.Impulse);
    }

    public void setLadderFoundState(bool state)
    {
        ladderFound = state;
        // A jump still waiting is dropped, or he could leap as soon as he steps off the ladder
        // onto ground.
        if (!state) jumpInput = false;
        else if (wallRunningActive) setWallRunningActiveState(false);
    }

    // ---- values

    public void setPlayerControllerMovementValues(float moveSpeedMultiplierValue, float animSpeedMultiplierValue, float jumpPowerValue,
        float airSpeedValue, float airControlValue)
    {
        moveSpeedMultiplier = moveSpeedMultiplierValue;
        animSpeedMultiplier = animSpeedMultiplierValue;
        jumpPower = jumpPowerValue;
        airSpeed = noAnimatorAirSpeed = airSpeedValue;
        airControl = airControlValue;
    }

    public void resetPlayerControllerMovementValues()
    {
        setPlayerControllerMovementValues(originalMoveSpeedMultiplier, originalAnimationSpeed, originalJumpPower, originalAirSpeed,
            originalAirControl);
        // Has to follow the call above, which writes the same air speed into both fields.
        noAnimatorAirSpeed = originalNoAnimatorAirSpeed;
    }

    /// <summary>
    /// Sets both, so that the end of a braked fall returns to the new value.
    /// </summary>
    public void setGravityMultiplierValue(bool setOriginal, float newValue) =>
        currentGravityMultiplier = gravityMultiplier = setOriginal ? originalGravityMultiplier : newValue;

    /// <summary>Until a braked fall ends or the input is reset.</summary>
    public void setGravityMultiplierValueFromExternalFunction(float newValue) => gravityMultiplier = newValue;

    public void setGravityForceValue(bool setOriginal, float newValue) => gravityForce = setOriginal ? originalGravityForce : newValue;
    public void setOriginalGravityForceValue() => gravityForce = originalGravityForce;

    // who lets him fall faster or more gently for a while holds one of these, and gives back only his own

    public readonly Held<float> fallMultiplier = new();
    public readonly Held<float> fallForce = new();
    public float getGravityMultiplier() => fallMultiplier.Of(gravityMultiplier);
    public float getGravityForce() => fallForce.Of(gravityForce);

    /// <summary>
    /// Off also stops jumps in the air, since setJumpActive returns before either request is set.
    /// Wall runs and external behaviours are asked earlier and keep theirs.
    /// </summary>
    public void enableOrDisableJump(bool state) => enabledRegularJump = state;
    public void enableOrDisableDoubleJump(bool state) => enabledDoubleJump = state;
    /// <summary>
    /// The fraction is cut off: 2.9 allows 2 jumps.
    /// </summary>
    public void setMaxNumberJumpsInAir(float amount) => maxNumberJumpsInAir = (int)amount;
    /// <summary>
    /// Zero gives him back his jumps in the air without a landing.
    /// </summary>
    public void setJumpsAmountValue(int newValue) => jumpsAmount = newValue;
    public void setcanJumpActiveState(bool state) => canJumpActive = state;
    public void setJumpInputPausedState(bool state) => jumpInputPaused = state;
    public void setHoldJumpSlowDownFallEnabledState(bool state) => holdJumpSlowDownFallEnabled = state;
    /// <summary>
    /// A waiting jump in the air stays, as doubleJump is not touched.
    /// </summary>
    public void removeJumpInputState() => jumpInput = false;
    public void setAirDashEnabledState(bool state) => airDashEnabled = state;
    public void setJumpPower(float newValue) => jumpPower = newValue;
    public void setOriginalJumpPower() => jumpPower = originalJumpPower;
    /// <summary>
    /// doAirDash pauses weight through this same holder, so false from any caller also ends the
    /// dash's pause.
    /// </summary>
    public void setGravityForcePuase(bool state) => weightHold.Hold(this, true, state);
    public bool isGravityForcePaused() => gravityForcePaused;
    public void setPauseAllPlayerDownForces(bool state) => pauseAllPlayerDownForces = state;
    public bool isPauseAllPlayerDownForcesActive() => pauseAllPlayerDownForces;
    public void setSlowFallExternallyActiveState(bool state) => slowFallExternallyActive = state;
    public bool isSlowFallExternallyActive() => slowFallExternallyActive;
    public bool isLadderFound() => ladderFound;
    public float getLastJumpTime() => lastJumpTime;
    public float getLastDoubleJumpTime() => lastDoubleJumpTime;
}
