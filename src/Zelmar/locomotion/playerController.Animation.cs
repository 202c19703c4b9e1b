/*
 * Turns the character's movement state into animator parameters, eased or at once.
 * initilizeAnimatorIDValues has to run first, because the writes go by the IDs it looks up. After
 * that, updateAnimator is the path for a step: it either hands the amounts to a custom character
 * controller and stops, or runs the write methods in a fixed order, as later ones read or
 * overwrite what earlier ones left in shared fields such as turnAmount and tankModeActive. The
 * public setters mostly store values that the next step picks up, while a few methods write to the
 * animator immediately.
 */
namespace Zelmar;

/// <summary>Tells the animator, in every physics step, what the character is doing.</summary>
public partial class playerController
{
    // names of the animator's parameters; read once, when the component is made
    public string forwardAnimatorName = "Forward";
    public string turnAnimatorName = "Turn";
    public string horizontalAnimatorName = "Horizontal";
    public string verticalAnimatorName = "Vertical";
    public string horizontalStrafeAnimatorName = "Horizontal Strafe";
    public string verticalStrafeAnimatorName = "Vertical Strafe";
    public string onGroundAnimatorName = "OnGround";
    public string crouchAnimatorName = "Crouch";
    public string movingAnimatorName = "Moving";
    public string jumpAnimatorName = "Jump";
    public string jumpLegAnimatorName = "JumpLeg";
    public string strafeModeActiveAnimatorName = "Strafe Mode Active";
    public string movementInputActiveAnimatorName = "Movement Input Active";
    public string movementRelativeToCameraAnimatorName = "Movement Relative To Camera";
    public string movementIDAnimatorName = "Movement ID";
    public string playerModeIDAnimatorName = "Player Mode ID";
    public string movementSpeedAnimatorName = "Movement Speed";
    public string lastTimeInputPressedAnimatorName = "Last Time Input Pressed";
    public string carryingWeaponAnimatorName = "Carrying Weapon";
    public string aimingModeActiveAnimatorName = "Aiming Mode Active";
    public string playerStatusIDAnimatorName = "Player Status ID";
    public string idleIDAnimatorName = "Idle ID";
    public string strafeIDAnimatorName = "Strafe ID";
    public string crouchIDAnimatorName = "Crouch ID";
    public string airIDAnimatorName = "Air ID";
    public string airSpeedAnimatorName = "Air Speed";
    public string quickTurnRightDirectionName = "Quick Turn Right Direction";
    public string quickTurnLeftDirectionName = "Quick Turn Left Direction";
    public string quickTurnDirectionIDSpeedName = "Quick Turn Direction ID";
    public string shieldActiveAnimatorName = "Shield Active";
    public string inputAmountName = "Input Amount";
    public string useStrafeLandingName = "Use Strafe Landing";
    public string weaponIDAnimatorName = "Weapon ID";
    /// <summary>
    /// Has no ID among the fields below: resetAnimator passes the name itself when it restores this
    /// parameter after a rebind.
    /// </summary>
    public string drivingAnimatorName = "Driving";

    /// <summary>
    /// All are 0 until initilizeAnimatorIDValues fills them. A new parameter needs a name, a field
    /// here and a line in that method.
    /// </summary>
    int forwardAnimatorID, turnAnimatorID, horizontalAnimatorID, verticalAnimatorID, horizontalStrafeAnimatorID, verticalStrafeAnimatorID;
    int onGroundAnimatorID, crouchAnimatorID, movingAnimatorID, jumpAnimatorID, jumpLegAnimatorID;
    int strafeModeActiveAnimatorID, movementInputActiveAnimatorID, movementRelativeToCameraAnimatorID, movementIDAnimatorID,
        playerModeIDAnimatorID;
    int movementSpeedAnimatorID, lastTimeInputPressedAnimatorID, carryingWeaponAnimatorID, aimingModeActiveAnimatorID;
    int playerStatusIDAnimatorID, idleIDAnimatorID, strafeIDAnimatorID, crouchIDAnimatorID, airIDAnimatorID, airSpeedAnimatorID;
    int quickTurnRightDirectionID, quickTurnLeftDirectionID, quickTurnDirectionIDSpeedID;
    int shieldActiveAnimatorID, inputAmountID, useStrafeLandingID, weaponIDAnimatorID;

    // numbers that choose a set of clips; other subsystems set them, and who needs others for a while holds his
    public readonly Held<int> statusHold = new(), idleHold = new(), strafeHold = new();
    /// <summary>
    /// The character's own numbers, kept apart from the holds. Setting playerStatusID changes the
    /// own number, but reading it goes through statusHold, so a read need not return what was just
    /// set. Idle and strafe work alike.
    /// </summary>
    int ownStatusID, ownIdleID, ownStrafeID;
    public int playerStatusID { get => statusHold.Of(ownStatusID); set => ownStatusID = value; }
    public int currentIdleID { get => idleHold.Of(ownIdleID); set => ownIdleID = value; }
    public int currentStrafeID { get => strafeHold.Of(ownStrafeID); set => ownStrafeID = value; }
    public int currentCrouchID;
    public int currentAirSpeed = 1;
    public int currentShieldActive;
    public int currentWeaponID;
    int currentUseStrafeLanding;

    public float currentMovementSpeed;
    public bool jumpLegExternallyActiveState;
    public bool ignoreStrafeModeInputCheckActive;
    public bool ignoreLookInCameraDirectionOnFreeFireActive;
    public bool playerOnGroundAnimatorStateOnOverrideOnGround = true;
    public bool playerOnGroundAnimatorStateOnOverrideOnGroundWithTime = true;
    public bool pauseResetAnimatorStateFOrGroundAnimator;

    bool overrideOnGroundAnimatorValueActive;
    float overrideOnGroundDuration;
    float lastTimeOverrideOnGroundAnimator;
    float turnAmountClampValue = 1;
    bool overrideTurnAmountActive;
    float overrideTurnAmount;
    float lastTimeInput;
    /// <summary>
    /// Doubles as a flag in writeTurn: above 0 means strafe input was seen and its axes have not
    /// yet come back to zero; 0 means there is nothing to wait for.
    /// </summary>
    float lastTimePlayerUserInput;
    float lastTimeCheckToKeepWeapon;
    /// <summary>
    /// Carried from step to step while the character is in the air, so that the float and gravity
    /// cases in writeJumpLeg can ease on from where the last one stopped. Landing does not clear
    /// it.
    /// </summary>
    float currentJumpLeg;
    bool tankModeCurrentlyEnabled;
    bool tankModeActive;
    bool scrollModeActive;
    Vector3 lockedCameraMoveInput;

    bool animatorSpeedUpdatePaused;
    // two values that differ, so that the first update writes the speed
    float currentAnimatorSpeed = -2;
    float previousAnimatorSpeed = -1;

    /// <summary>
    /// Call it again if a name is changed afterwards, since the writes keep using the IDs found
    /// here.
    /// </summary>
    public void initilizeAnimatorIDValues()
    {
        forwardAnimatorID = Animator.Id(forwardAnimatorName);
        turnAnimatorID = Animator.Id(turnAnimatorName);
        horizontalAnimatorID = Animator.Id(horizontalAnimatorName);
        verticalAnimatorID = Animator.Id(verticalAnimatorName);
        horizontalStrafeAnimatorID = Animator.Id(horizontalStrafeAnimatorName);
        verticalStrafeAnimatorID = Animator.Id(verticalStrafeAnimatorName);
        onGroundAnimatorID = Animator.Id(onGroundAnimatorName);
        crouchAnimatorID = Animator.Id(crouchAnimatorName);
        movingAnimatorID = Animator.Id(movingAnimatorName);
        jumpAnimatorID = Animator.Id(jumpAnimatorName);
        jumpLegAnimatorID = Animator.Id(jumpLegAnimatorName);
        strafeModeActiveAnimatorID = Animator.Id(strafeModeActiveAnimatorName);
        movementInputActiveAnimatorID = Animator.Id(movementInputActiveAnimatorName);
        movementRelativeToCameraAnimatorID = Animator.Id(movementRelativeToCameraAnimatorName);
        movementIDAnimatorID = Animator.Id(movementIDAnimatorName);
        playerModeIDAnimatorID = Animator.Id(playerModeIDAnimatorName);
        movementSpeedAnimatorID = Animator.Id(movementSpeedAnimatorName);
        lastTimeInputPressedAnimatorID = Animator.Id(lastTimeInputPressedAnimatorName);
        carryingWeaponAnimatorID = Animator.Id(carryingWeaponAnimatorName);
        aimingModeActiveAnimatorID = Animator.Id(aimingModeActiveAnimatorName);
        playerStatusIDAnimatorID = Animator.Id(playerStatusIDAnimatorName);
        idleIDAnimatorID = Animator.Id(idleIDAnimatorName);
        strafeIDAnimatorID = Animator.Id(strafeIDAnimatorName);
        crouchIDAnimatorID = Animator.Id(crouchIDAnimatorName);
        airIDAnimatorID = Animator.Id(airIDAnimatorName);
        airSpeedAnimatorID = Animator.Id(airSpeedAnimatorName);
        quickTurnRightDirectionID = Animator.Id(quickTurnRightDirectionName);
        quickTurnLeftDirectionID = Animator.Id(quickTurnLeftDirectionName);
        quickTurnDirectionIDSpeedID = Animator.Id(quickTurnDirectionIDSpeedName);
        shieldActiveAnimatorID = Animator.Id(shieldActiveAnimatorName);
        inputAmountID = Animator.Id(inputAmountName);
        useStrafeLandingID = Animator.Id(useStrafeLandingName);
        weaponIDAnimatorID = Animator.Id(weaponIDAnimatorName);
    }

    /// <summary>
    /// Expects forwardAmount, turnAmount and the input axes to be set for this step already.
    /// </summary>
    public void updateAnimator()
    {
        switchRootMotion();
        // This changes the field, so the custom controller, writeForward and writeJumpLeg all see
        // the doubled amount. A second call before forwardAmount is set anew would double it
        // again, from 1 to 2 to 4.
        if (running && isSprintEnabled()) forwardAmount *= 2;

        // A custom controller replaces the regular parameter writes altogether. It gets the values
        // it asks for first, then the animator's speed is settled, and its own update comes last
        // so that it works with this step's values.
        if (customCharacterControllerActive)
        {
            var other = currentCustomCharacterControllerBase;
            if (other.updateForwardAmountInputValueFromPlayerController) other.updateForwardAmountInputValue(forwardAmount);
            if (other.updateTurnAmountInputValueFromPlayerController) other.updateTurnAmountInputValue(turnAmount);
            if (other.updateUsingInputValueFromPlayerController) other.updatePlayerUsingInputValue(playerUsingInput);
            updateAnimatorSpeed();
            other.updateCharacterControllerAnimator();
            return;
        }

        // writeTurn settles tankModeActive, which writeStates and writeMoveAxes read, and
        // writeStates settles scrollModeActive before it picks the player mode. writeFall may set
        // forward and turn back to zero, so it has to follow both of their writes.
        writeForward();
        writeTurn();
        writeStates();
        writeMoveAxes();
        if (!playerOnGround) writeFall();
        writeJumpLeg();
        // Stays false while playerIsAiming is true but the aim comes from free fire, or from
        // keeping the weapon up after a shot.
        animator.SetBool(aimingModeActiveAnimatorID,
            playerIsAiming && !usingFreeFireMode && !checkToKeepWeaponAfterAimingWeaponFromShooting);
        updateAnimatorSpeed();
        writeSelectors();
    }

    /// <summary>
    /// Eases towards the value over the given damping time, using the physics step's length. Direct
    /// SetFloat calls with two arguments take effect at once instead.
    /// </summary>
    void write(int id, float value, float damping) => animator.SetFloat(id, value, damping, currentFixedUpdateDeltaTime);

    void writeForward()
    {
        // Three cases let the forward amount through: 2.5D movement under a locked camera, not
        // aiming, or aiming without facing the camera's way while free fire or a kept weapon is
        // the cause, including 0.2 seconds after lastTimeCheckToKeepWeapon. In other aiming the
        // forward value drops to 0 without easing, and the strafe axes carry the movement.
        var runsFree = lockedCameraActive && isPlayerMovingOn2_5dWorld() || !playerIsAiming ||
            !lookInCameraDirectionActive &&
            (usingFreeFireMode || checkToKeepWeaponAfterAimingWeaponFromShooting || Time.Now < lastTimeCheckToKeepWeapon + 0.2f);
        if (runsFree) write(forwardAnimatorID, forwardAmount, animatorForwardInputLerpSpeed);
        else animator.SetFloat(forwardAnimatorID, 0);
    }

    void writeTurn()
    {
        // The axes can still be running out after playerUsingInput has gone false, so they are
        // tested on their own.
        var smoothedInput = horizontalInput != 0 || verticalInput != 0;

        if (isTankModeActive())
        {
            // Without aiming, tank mode sends no turn to the animator, and the early return means
            // that an override from setOverrideTurnAmount has no effect here either.
            if (!playerIsAiming)
            {
                animator.SetFloat(turnAnimatorID, 0);
                tankModeActive = tankModeCurrentlyEnabled;
                return;
            }
            if (smoothedInput) turnAmount = 0;
            // If the character may not move while aiming, tankModeActive keeps its value from the
            // step before, and writeStates uses it to hold back the movement input.
            if (playerCanMoveOnAimInTankMode) tankModeActive = false;
            writeTurnAmount(1);
            return;
        }

        // Works once: the request ends strafe mode, clears itself and forgets earlier strafe
        // input, so that turnAmount is not zeroed below.
        if (ignoreStrafeModeInputCheckActive)
        {
            lastTimePlayerUserInput = 0;
            ignoreStrafeModeInputCheckActive = strafeModeActive = false;
        }
        else if (strafeModeActive && (playerUsingInput || lookAlwaysInCameraDirection && lookOnlyIfMoving && !playerIsAiming))
        {
            turnAmount = 0;
            lastTimePlayerUserInput = Time.Now;
        }

        // Holds the turn at zero until the strafe axes have run out, so that the character doesn't
        // swing round as the input is let go. With playerUsingInput false and horizontalInput at
        // 0.3, turnAmount becomes 0; once both axes are 0, the stamp is cleared and later turns
        // pass.
        if (lastTimePlayerUserInput > 0)
        {
            if (smoothedInput) turnAmount = 0;
            else lastTimePlayerUserInput = 0;
        }
        tankModeActive = false;
        writeTurnAmount(turnAmountClampValue);
    }

    void writeTurnAmount(float limit)
    {
        // The override comes after all the zeroing in writeTurn, so strafing cannot cancel it, but
        // before the clamp, so the limit still binds it: an override of 2 with a limit of 1 gives
        // 1.
        if (overrideTurnAmountActive) turnAmount = overrideTurnAmount;
        turnAmount = Math.Clamp(turnAmount, -limit, limit);
        write(turnAnimatorID, turnAmount, animatorTurnInputLerpSpeed);
    }

    void writeStates()
    {
        if (horizontalInput != 0 || verticalInput != 0) lastTimeInput = Time.Now;
        // A bool despite its name: true once both axes have been at zero for longer than
        // minTimeToSetIdleOnStrafe. Tank controls or an obstacle make it true at once.
        animator.SetBool(lastTimeInputPressedAnimatorID,
            useTankControls || obstacleToAvoidMovementFound || Time.Now > lastTimeInput + minTimeToSetIdleOnStrafe);

        animator.SetBool(onGroundAnimatorID, onGroundForAnimator());
        animator.SetBool(crouchAnimatorID, crouching);

        scrollModeActive = lockedCameraActive && isPlayerMovingOn2_5dWorld();
        animator.SetBool(strafeModeActiveAnimatorID, strafeModeActive && !scrollModeActive);

        animator.SetBool(movingAnimatorID, isMoving && !obstacleToAvoidMovementFound);

        // In tank mode a character who must stand still to aim reports no movement input, even
        // while the player is pressing.
        var standsToAim = tankModeActive && playerIsAiming && !playerCanMoveOnAimInTankMode;
        animator.SetBool(movementInputActiveAnimatorID,
            playerUsingInput && !obstacleToAvoidMovementFound && !standsToAim && !movementInputIgnoredOnAimActive);
        animator.SetBool(movementRelativeToCameraAnimatorID, lockedCameraActive && useRelativeMovementToLockedCamera);

        write(movementIDAnimatorID, playerIsAiming ? 1 : 0, 0.1f);
        // Scroll mode wins over tank mode, so the target is 2 when both are active. The value is
        // eased and passes through numbers in between on a change.
        write(playerModeIDAnimatorID, scrollModeActive ? 2 : tankModeActive ? 1 : 0, 0.1f);
        animator.SetBool(carryingWeaponAnimatorID, weaponsManagerLocated && weaponsManager.isUsingWeapons());
    }

    /// <summary>
    /// Also ends a timed override. The call that finds the time over still returns the override
    /// state, and the real one follows at the next call: with 0.5 seconds started at 10, a step at
    /// 10.52 clears the flag and the step after it reports playerOnGround. Without the timed
    /// option, the override lasts until it is disabled.
    /// </summary>
    bool onGroundForAnimator()
    {
        if (!overrideOnGroundAnimatorValueActive) return playerOnGround;
        if (playerOnGroundAnimatorStateOnOverrideOnGroundWithTime && Time.Now > lastTimeOverrideOnGroundAnimator + overrideOnGroundDuration)
            overrideOnGroundAnimatorValueActive = false;
        return playerOnGroundAnimatorStateOnOverrideOnGround;
    }

    void writeMoveAxes()
    {
        var (horizontal, vertical) = (0f, 0f);
        if (lockedCameraActive && useRelativeMovementToLockedCamera)
        {
            var camera = currentLockedCameraTransform ? currentLockedCameraTransform : playerTransform;
            // The input is laid along the camera's axes in world space, then turned into the
            // character's own space, where X is sideways and Z is forward. If the camera faces the
            // character's right, a verticalInput of 1 at full gait gives horizontal 1 and vertical
            // 0. Without a camera transform the character's own axes serve, so the input keeps its
            // direction.
            lockedCameraMoveInput = (playerIsAiming ? 1 : gait) * (verticalInput * camera.Forward + horizontalInput * camera.Right);
            var local = playerTransform.InverseTransformDirection(lockedCameraMoveInput);
            (horizontal, vertical) = (local.X, local.Z);
        }
        else
        {
            // Changes the verticalInput field itself. A sprint doubles it; otherwise only forward
            // input is capped, so with a gait of 0.5 an input of 1 becomes 0.5, while -1 stays -1.
            if (tankModeActive)
            {
                if (running && isSprintEnabled()) verticalInput *= 2;
                else if (verticalInput > 0) verticalInput = MathF.Min(verticalInput, playerIsAiming ? 1 : gait);
            }
            (horizontal, vertical) = (horizontalInput, verticalInput);
        }

        var turnsWithCamera = flyModeActive || swimModeActive || externalControlBehaviorForAirTypeActive;
        if (turnsWithCamera && !firstPersonActive && !characterRotatingToSurface && isMoving && playerIsAiming) horizontal = vertical = 0;
        write(horizontalAnimatorID, horizontal, useTankControls ? inputTankControlsHorizontalLerpSpeed : inputHorizontalLerpSpeed);
        write(verticalAnimatorID, vertical, useTankControls ? inputTankControlsVerticalLerpSpeed : inputVerticalLerpSpeed);

        // Comes after the first pair is written, so an obstacle, or an AI that neither aims nor
        // strafes, stills the strafe axes alone. The zeroing above it affects both pairs.
        if (obstacleToAvoidMovementFound || usedByAI && !playerIsAiming && !AIStrafeModeActive) horizontal = vertical = 0;
        write(horizontalStrafeAnimatorID, horizontal,
            useTankControls ? inputTankControlsHorizontalStrafeLerpSpeed : inputStrafeHorizontalLerpSpeed);
        write(verticalStrafeAnimatorID, vertical,
            useTankControls ? inputTankControlsVerticalStrafeLerpSpeed : inputStrafeVerticalLerpSpeed);

        currentMovementSpeed = strafeModeActive && running ? defaultStrafeRunSpeed : defaultStrafeWalkSpeed;
        write(movementSpeedAnimatorID, currentMovementSpeed, strafeLerpSpeed);
    }

    void writeFall()
    {
        // Without gravity there is no fall to show, so the value is 0 at once. Otherwise it
        // follows the upward speed, or a fixed -9 when the state is set from outside, and half the
        // step's length makes it ease more slowly.
        if (gravityPowerActive || isPlayerOnFFOrZeroGravityModeOn()) animator.SetFloat(jumpAnimatorID, 0);
        else animator.SetFloat(jumpAnimatorID, jumpLegExternallyActiveState ? -9 : upSpeed(mainRigidbody.Velocity), 0.1f,
            currentFixedUpdateDeltaTime * 0.5f);

        // An ordinary jump or fall keeps the forward and turn values already written in this step;
        // the other cases overwrite them with zero.
        if (!usingJetpack && !flyModeActive && !turnAndForwardAnimatorValuesPaused) return;
        animator.SetFloat(forwardAnimatorID, 0);
        animator.SetFloat(turnAnimatorID, 0);
    }

    void writeJumpLeg()
    {
        // Whole loops are dropped, and the half of the run cycle picks the sign. A normalized time
        // of 3.7 with an offset of 0.2 gives 0.9, which is in the second half, so leg is
        // -forwardAmount.
        var cycle = animator.GetCurrentState(baseLayerIndex).NormalizedTime + runCycleLegOffset;
        var leg = Maths.Repeat(cycle, 1) < 0.5f ? forwardAmount : -forwardAmount;

        // An ordinary jump matches none of these cases, so the parameter keeps its last value from
        // the ground and the leg pose does not flip in mid-air.
        if (playerOnGround) animator.SetFloat(jumpLegAnimatorID, leg);
        else if (zeroGravityModeOn) animator.SetFloat(jumpLegAnimatorID, currentJumpLeg = 1);
        else if (freeFloatingModeOn)
        {
            // Starts from the current leg instead of a jump from zero, then drifts towards 1. From
            // 0.5, a step of 0.02 seconds gives 0.51.
            if (currentJumpLeg == 0) currentJumpLeg = leg;
            currentJumpLeg = Maths.Lerp(currentJumpLeg, 1, currentFixedUpdateDeltaTime);
            animator.SetFloat(jumpLegAnimatorID, currentJumpLeg);
        }
        else if (gravityPowerActive || jumpLegExternallyActiveState)
        {
            var armed = weaponsManagerLocated && weaponsManager.isUsingWeapons() || aimingPowers;
            // Armed or aiming powers leads to 1, otherwise to 0, at half the rate of free
            // floating: from 1 down, a step of 0.02 seconds gives 0.99.
            currentJumpLeg = Maths.Lerp(currentJumpLeg, armed ? 1 : 0, currentFixedUpdateDeltaTime * 0.5f);
            animator.SetFloat(jumpLegAnimatorID, currentJumpLeg, 0.1f, currentFixedUpdateDeltaTime * 0.5f);
        }
    }

    /// <summary>
    /// Sends the clip-set numbers as eased floats. currentWeaponID is not among them and goes out
    /// through updateWeaponID.
    /// </summary>
    void writeSelectors()
    {
        write(playerStatusIDAnimatorID, playerStatusID, playerStatusIDLerpSpeed);
        write(idleIDAnimatorID, currentIdleID, 0.1f);
        write(strafeIDAnimatorID, currentStrafeID, 0.1f);
        write(crouchIDAnimatorID, currentCrouchID, 0.1f);
        write(airIDAnimatorID, currentAirID, 0.1f);
        write(airSpeedAnimatorID, currentAirSpeed, 0.1f);
        write(shieldActiveAnimatorID, currentShieldActive, 0.1f);
        write(inputAmountID, playerUsingInput ? 1 : 0, 0.1f);

        if (!updateUseStrafeLandingEnabled) return;
        // In the air, ignoreStrafeStateOnAirEnabled turns this to 0 even in strafe mode. When
        // updates are disabled, the return above leaves the parameter as it was.
        currentUseStrafeLanding = strafeModeActive && (playerOnGround || !ignoreStrafeStateOnAirEnabled) ? 1 : 0;
        animator.SetFloat(useStrafeLandingID, currentUseStrafeLanding);
    }

    /// <summary>Clips play faster on foot where the character is faster; slow motion may be evened out.</summary>
    public void updateAnimatorSpeed()
    {
        var onFoot = playerOnGround && currentMoveInput != Vector3.Zero;
        // An override beats the pause. When paused without an override, neither branch runs and
        // currentAnimatorSpeed keeps its value, which updateCurrentAnimatorSpeed can set from
        // outside. Otherwise standing still or being in the air gives 1.
        if (overrideAnimationSpeedActive || onFoot && !animatorSpeedUpdatePaused) currentAnimatorSpeed = getAnimSpeedMultiplier();
        else if (!animatorSpeedUpdatePaused) currentAnimatorSpeed = 1;

        var speed = regularMovementOnBulletTime ? currentAnimatorSpeed * ZLM_Utils.getCurrentDeltaTime() : currentAnimatorSpeed;
        // Compares with the last speed written here, not with the animator's own, so a speed set
        // on the animator elsewhere stays until this result changes.
        if (speed == previousAnimatorSpeed) return;
        previousAnimatorSpeed = speed;
        animator.Speed = speed;
    }

    // ---- back to a plain stand

    public void resetAnimatorState()
    {
        if (crouching) crouch();
        if (!customCharacterControllerActive && animator)
        {
            animator.SetBool(crouchAnimatorID, false);
            animator.SetFloat(jumpAnimatorID, 0);
            animator.SetFloat(jumpLegAnimatorID, 0);
            animator.SetFloat(turnAnimatorID, 0);
            animator.SetFloat(forwardAnimatorID, 0);
            // The pause keeps the ground state out of one reset. It is cleared below even if the
            // writes were skipped, so it has to be set again before each reset that needs it.
            if (!pauseResetAnimatorStateFOrGroundAnimator) animator.SetBool(onGroundAnimatorID, true);
        }
        pauseResetAnimatorStateFOrGroundAnimator = false;
    }

    public void setPauseResetAnimatorStateFOrGroundAnimatorState(bool state) => pauseResetAnimatorStateFOrGroundAnimator = state;

    public void setOnGroundAnimatorIDValue(bool state)
    {
        if (!customCharacterControllerActive) setOnGroundAnimatorIDValueWithoutCheck(state);
    }

    /// <summary>
    /// Writes even under a custom controller. There writeStates does not run, so this method's
    /// value is not replaced by the regular step.
    /// </summary>
    public void setOnGroundAnimatorIDValueWithoutCheck(bool state)
    {
        if (animator) animator.SetBool(onGroundAnimatorID, state);
    }

    /// <summary>The animator is told another ground state for a while, so that a clip is not cut short.</summary>
    public void overrideOnGroundAnimatorValue(float newOverrideOnGroundDuration)
    {
        // Calling again restarts the time with the new duration. The state reported meanwhile is
        // playerOnGroundAnimatorStateOnOverrideOnGround, which is true unless changed.
        overrideOnGroundDuration = newOverrideOnGroundDuration;
        overrideOnGroundAnimatorValueActive = true;
        lastTimeOverrideOnGroundAnimator = Time.Now;
    }

    public void disableOverrideOnGroundAnimatorValue() => overrideOnGroundAnimatorValueActive = false;
    public void setPlayerOnGroundAnimatorStateOnOverrideOnGround(bool state) => playerOnGroundAnimatorStateOnOverrideOnGround = state;
    public void setPlayerOnGroundAnimatorStateOnOverrideOnGroundWithTime(bool state) =>
        playerOnGroundAnimatorStateOnOverrideOnGroundWithTime = state;
    /// <summary>Holds until the next step tells the animator what is so.</summary>
    public void setPreviousValueOnGroundAnimatorStateValue(bool state) => setOnGroundAnimatorIDValueWithoutCheck(state);

    /// <summary>
    /// The sign gives the side, as rotateToward takes it from the signed angle. The amount stays in
    /// force until a call with false, which turnOnTheSpot makes when a turn ends.
    /// </summary>
    public void setOverrideTurnAmount(float newTurnAmount, bool newOverrideTurnAmountActiveState)
    {
        overrideTurnAmount = newTurnAmount;
        overrideTurnAmountActive = newOverrideTurnAmountActiveState;
    }

    /// <summary>
    /// Must not be negative, or Math.Clamp throws because its minimum would exceed its maximum. A
    /// limit of 0 stops turning, except in tank mode, which uses its own limit of 1.
    /// </summary>
    public void setTurnAmountClampValue(float newValue) => turnAmountClampValue = newValue;
    public void setIgnoreStrafeModeInputCheckActiveState(bool state) => ignoreStrafeModeInputCheckActive = state;
    public void setTurnAndForwardAnimatorValuesPausedState(bool state) => turnAndForwardAnimatorValuesPaused = state;
    public void setJumpLegExternallyActiveState(bool state) => jumpLegExternallyActiveState = state;

    // ---- sets of clips

    void writeNow(int id, int value)
    {
        // Skips the easing of writeSelectors, so the animator doesn't pass through the numbers
        // between the old set and the new one. Does nothing under a custom controller or without
        // an animator.
        if (!customCharacterControllerActive && animator) animator.SetFloat(id, value);
    }

    public void setPlayerStatusIDValue(int newValue) => playerStatusID = newValue;
    /// <summary>
    /// Resets the character's own number and leaves any hold in place, so getPlayerStatusID may
    /// still return a held one.
    /// </summary>
    public void resetPlayerStatusID() => playerStatusID = 0;
    public int getPlayerStatusID() => playerStatusID;
    public void updatePlayerStatusIDOnAnimator() => writeNow(playerStatusIDAnimatorID, playerStatusID);

    public void setCurrentIdleIDValue(int newValue) => currentIdleID = newValue;
    public int getCurrentIdleID() => currentIdleID;
    public void updateIdleIDOnAnimator() => writeNow(idleIDAnimatorID, currentIdleID);

    public void setCurrentStrafeIDValue(int newValue) => currentStrafeID = newValue;
    public int getCurrentStrafeIDValue() => currentStrafeID;
    public void updateStrafeIDOnAnimator() => writeNow(strafeIDAnimatorID, currentStrafeID);

    public void setCurrentCrouchIDValue(int newValue) => currentCrouchID = newValue;
    public int getCurrentCrouchIDValue() => currentCrouchID;

    public void setCurrentAirIDValue(int newValue) => currentAirID = newValue;
    public void setOriginalAirIDValue() => currentAirID = regularAirboneID;
    public int getCurrentAirID() => currentAirID;
    public void updateAirIDOnAnimator() => writeNow(airIDAnimatorID, currentAirID);
    public void updateAirIDAnimatorID() => updateAirIDOnAnimator();

    public void setCurrentAirSpeedValue(int newValue) => currentAirSpeed = newValue;
    public void setCurrentShieldActiveValue(int newValue) => currentShieldActive = newValue;
    public void setCurrentWeaponID(int newValue) => currentWeaponID = newValue;
    /// <summary>
    /// Call it after setCurrentWeaponID, which just stores the number.
    /// </summary>
    public void updateWeaponID() => writeNow(weaponIDAnimatorID, currentWeaponID);
}
