/*
 * Turns the character in three ways: towards the camera, towards the stick, and in a quick turn
 * when the stick is thrown round. The physics step calls lookCameraDirection first and
 * addExtraRotation right after it, and both work with turnAmount: turning to the camera adjusts
 * it, the extra rotation then makes yaw of it. Wall running takes over from both. A quick turn is
 * armed by moving at nearly full input, started by a large enough change of angle, and ended by
 * time or by letting go of the stick. While it runs, pausePlayerTransformExtraRotationActive keeps
 * addExtraRotation out of its way.
 */
namespace Zelmar;

/// <summary>Where the character faces: where it goes, or where the camera looks.</summary>
public partial class playerController
{
    /// <summary>
    /// Blocks turnToCamera only. Without an animator, or while floating, the character still
    /// follows the camera.
    /// </summary>
    public bool ignoreLookInCameraDirection;
    public bool ignoreCameraDirectionOnStrafeMovement;
    public bool rotateInCameraDirectionOnAirOnExternalActionActive;
    /// <summary>
    /// Read only where no animator is in use, whichever view is active.
    /// </summary>
    public bool pausePlayerRotateToCameraDirectionOnFirstPersonActive;

    // turning on the heel
    float quickTurnMovementDuration;
    /// <summary>
    /// When the running quick turn began; its end is measured from here.
    /// </summary>
    float lastTimeQuickTurnActive;
    /// <summary>
    /// When the check was armed, or 0 while it is not.
    /// </summary>
    float lastTimeMovementInputPressed;
    bool checkingQuickMovementDirectionActive;
    /// <summary>
    /// Whether updateQuickTurn turns the body itself during the current quick turn.
    /// </summary>
    bool activateExtraRotationInQuickTurnMovement;
    /// <summary>
    /// True for as long as a quick turn runs.
    /// </summary>
    bool pausePlayerTransformExtraRotationActive;

    /// <summary>Turns the character to where the camera looks, when it has to face that way.</summary>
    public void lookCameraDirection()
    {
        if (wallRunningActive)
        {
            updateWallRunningState();
            return;
        }

        if (!usingAnimator)
        {
            // Without an animator the body takes over the camera's whole rotation at once, with no
            // easing and no projection onto the ground plane. A character being turned to a
            // surface is left alone, as this would overwrite its tilt.
            if (!characterRotatingToSurface && !pausePlayerRotateToCameraDirectionOnFirstPersonActive && playerCameraTransform)
                playerTransform.Rotation = playerCameraTransform.Rotation;
            return;
        }

        if (!playerCameraTransform) return;
        if (hasToTurnToCamera()) turnToCamera();

        if (isPlayerOnFFOrZeroGravityModeOn() && !firstPersonActive && !playerOnGround && !characterRotatingToSurface) turnWhileFloating();
    }

    bool hasToTurnToCamera()
    {
        // On ground, aiming counts only together with the free fire setting, while either of the
        // other two flags is enough without aiming. In the air only aiming outside free fire
        // counts.
        var look = playerOnGround
            ? playerIsAiming && lookInCameraDirectionOnFreeFireActive || lookInCameraDirection || lookInCameraDirectionActive
            : playerIsAiming && !usingFreeFireMode;

        // Widens the air case for an external action. Somebody in free fire in the air gets false
        // above and true here.
        if (rotateInCameraDirectionOnAirOnExternalActionActive && !look && !playerOnGround) look = playerIsAiming || usingFreeFireMode;

        // A floating character in the air is excluded, because turnWhileFloating turns it instead.
        return look && !ignoreLookInCameraDirection && (playerOnGround || !isPlayerOnFFOrZeroGravityModeOn());
    }

    void turnToCamera()
    {
        // Flattened onto the plane across the character's up, so that looking up or down does not
        // tilt the body.
        var direction = Maths.ProjectOnPlane(playerCameraTransform.Forward, playerTransformUp).Normalized;
        var target = Maths.LookRotation(direction, playerTransformUp, mainRigidbody.Rotation);
        var rate = aimTurnSpeed;
        // With lookAlwaysInCameraDirection and lookOnlyIfMoving both set, a character without
        // input that is not aiming may stand facing elsewhere.
        var allowed = !ignoreCameraDirectionOnStrafeMovement &&
            (!lookAlwaysInCameraDirection || !lookOnlyIfMoving || playerUsingInput || playerIsAiming);

        // Measured against the unflattened camera direction, so the camera's pitch counts too.
        // Within the threshold turnAmount runs down to 0 by 2 per second and the rate stays
        // aimTurnSpeed.
        if (Maths.Angle(playerCameraTransform.Forward, playerTransformForward) < MathF.Abs(thresholdAngleDifference))
            turnAmount = Maths.MoveTowards(turnAmount, 0, 2 * currentFixedUpdateDeltaTime);
        else if (allowed)
        {
            rate = autoTurnSpeed;
            var local = playerTransform.InverseTransformDirection(direction);
            // Adds 0.06 for each degree still to turn, with its sign: a camera 90 degrees to the
            // right adds 5.4 in this step.
            turnAmount += MathF.Atan2(local.X, local.Z) * Maths.Rad2Deg * 0.01f * 6;
        }

        // Leaves nothing in turnAmount for addExtraRotation to add on top of the rotation below.
        if (rotateDirectlyTowardCameraOnStrafe) turnAmount = 0;
        // Covers a share of the remaining angle: at rate 10 and a step of 0.02 s that is a fifth,
        // so the turn slows down as it nears the target.
        if (allowed) mainRigidbody.MoveRotation(Maths.Slerp(mainRigidbody.Rotation, target, rate * currentFixedUpdateDeltaTime));
    }

    void turnWhileFloating()
    {
        // Aiming needs the exact direction at once; otherwise the character eases towards it, and
        // only in a 3D world.
        if (playerIsAiming) playerTransform.Rotation = playerCameraTransform.Rotation;
        else if (isPlayerMovingOn3dWorld())
            playerTransform.Rotation = Maths.Slerp(playerTransform.Rotation, playerCameraTransform.Rotation,
                zeroGravityLookCameraSpeed * currentFixedUpdateDeltaTime);
    }

    /// <summary>Held by whatever turns the character itself: a web, a wall, a dive.</summary>
    public readonly Held<bool> turningHold = new();
    public bool addExtraRotationPaused => turningHold.Of(false);

    /// <summary>Turns the character to where the stick points.</summary>
    public void addExtraRotation()
    {
        // These states have the character facing the camera or a wall; turning to the stick as
        // well would pull it away again.
        if (addExtraRotationPaused || !usingAnimator || wallRunningActive || lookInCameraDirectionActive ||
            playerIsAiming && lookInCameraDirectionOnFreeFireActive) return;

        var floating = isPlayerOnFFOrZeroGravityModeOn() && !playerOnGround;
        // Floating characters are turned by turnWhileFloating, and a quick turn must not be mixed
        // with ordinary turning.
        if (isPlayerMovingOn3dWorld() && floating || pausePlayerTransformExtraRotationActive) return;

        // forwardAmount blends the two rates: with 180 and 200, standing gives 180, half forward
        // 190, full forward 200.
        var rate = Maths.Lerp(stationaryTurnSpeed, movingTurnSpeed, forwardAmount);
        float angle;
        // Tank controls turn by the sideways stick itself, all others by turnAmount. Aiming with a
        // free camera and without useTurnSpeedOnAim adds no turn at all.
        if (lockedCameraActive && useTankControls) angle = horizontalInput * rate * tankModeRotationSpeed;
        else if (lockedCameraActive || !playerIsAiming || useTurnSpeedOnAim) angle = rate * turnAmount;
        else return;

        // Degrees for this step. Standing at rate 180 with turnAmount 0.5 gives 90, and over 0.02
        // s that makes 2.7 degrees.
        var yaw = currentFixedUpdateDeltaTime * angle * 1.5f;
        if (ignorePlayerExtraRotationOnAirEnabled && !playerOnGround) yaw = 0;
        if (MathF.Abs(yaw) > 0.001f) playerTransform.Rotate(Vector3.UnitY, yaw);
    }

    // ---- turning on the heel: the stick held for a while, then thrown round

    public void updatecheckQuickMovementTurn180DegreesOnRun(Vector3 localMove)
    {
        // with tank controls the stick pulled back means a step back
        var runsUpright = playerOnGround && !crouching && !strafeModeActive && !customCharacterControllerActive && !isTankModeActive();
        // Any of these cancels a quick turn, even one halfway through, and so does an action that
        // was active within the last second.
        if (playerIsAiming || firstPersonActive || !runsUpright || actionActive || Time.Now < lastTimeActionActive + 1)
        {
            if (checkingQuickMovementDirectionActive || pausePlayerTransformExtraRotationActive) endQuickTurn();
            return;
        }

        armQuickTurn();

        var angle = MathF.Atan2(localMove.X, localMove.Z);
        // Angle 0 is straight ahead and plus or minus pi straight behind; the default of 0.95
        // radians is about 54 degrees. The check must also have been armed for longer than the
        // delay.
        if (checkingQuickMovementDirectionActive && MathF.Abs(angle) > minAngleToActivateQuickMovementTurn &&
            Time.Now > lastTimeMovementInputPressed + minDelayToActivateQuickMovementTurn180OnRun) startQuickTurn(angle > 0);

        if (pausePlayerTransformExtraRotationActive) updateQuickTurn();
    }

    void armQuickTurn()
    {
        if (!isPlayerUsingInput())
        {
            // Letting go of the stick does not disarm at once, only when the character has nearly
            // stopped. The stick may thus pass through its centre on the way round.
            if (!checkingQuickMovementDirectionActive || isPlayerMoving(0.1f)) return;
            lastTimeMovementInputPressed = 0;
            checkingQuickMovementDirectionActive = false;
            Log.WriteIf(showDebugPrint, "Resetting check");
        }
        else if (!checkingQuickMovementDirectionActive && isPlayerMoving(0.95f))
        {
            // Set only on arming, so easing the stick afterwards does not start the delay again.
            lastTimeMovementInputPressed = Time.Now;
            checkingQuickMovementDirectionActive = true;
            Log.WriteIf(showDebugPrint, "Starting to check");
        }
    }

    void startQuickTurn(bool toTheRight)
    {
        (var id, quickTurnMovementDuration) =
            gait < 1 ? (0, quickTurnMovementDurationWalking) :
            running ? (2, quickTurnMovementDurationRunning) :
            (1, quickTurnMovementDurationSprinting);
        // Only id 1 is turned by updateQuickTurn; the other two get no rotation from there.
        activateExtraRotationInQuickTurnMovement = id == 1;

        // Set before the trigger, so that the animator already has the speed when the turn is
        // triggered.
        animator.SetInteger(quickTurnDirectionIDSpeedID, id);
        animator.SetTrigger(toTheRight ? quickTurnRightDirectionID : quickTurnLeftDirectionID);

        pausePlayerTransformExtraRotationActive = true;
        // Disarmed, so that another quick turn has to wait out the full delay again.
        checkingQuickMovementDirectionActive = false;
        lastTimeQuickTurnActive = Time.Now;
        Log.WriteIf(showDebugPrint, "quick change of direction");
    }

    void updateQuickTurn()
    {
        // Without a playerInput the stick counts as released, so the turn ends at half its
        // duration.
        var released = !playerInput || playerInput.getPlayerRawMovementAxisWithoutCheckingEnabled() == Vector2.Zero;
        // With a duration of 0.8 s the turn ends after 0.8 s, or from 0.4 s on as soon as the
        // stick is released.
        if (Time.Now > lastTimeQuickTurnActive + quickTurnMovementDuration ||
            released && Time.Now > lastTimeQuickTurnActive + quickTurnMovementDuration * 0.5f)
        {
            endQuickTurn();
            Log.WriteIf(showDebugPrint, "resume player");
        }
        else if (activateExtraRotationInQuickTurnMovement)
        {
            // Follows the present input, so the stick can still steer the turn while it runs.
            var target = Maths.LookRotation(currentMoveInput, playerTransformUp, mainRigidbody.Rotation);
            mainRigidbody.MoveRotation(Maths.Slerp(mainRigidbody.Rotation, target,
                quickTurnMovementRotationSpeed * currentFixedUpdateDeltaTime));
        }
    }

    /// <summary>
    /// Serves both the regular end and a cancellation, and clears the armed check along with the
    /// turn.
    /// </summary>
    void endQuickTurn()
    {
        lastTimeMovementInputPressed = 0;
        checkingQuickMovementDirectionActive = activateExtraRotationInQuickTurnMovement = pausePlayerTransformExtraRotationActive = false;
    }

    public void setIgnoreLookInCameraDirectionValue(bool state) => ignoreLookInCameraDirection = state;
    public void setRotateInCameraDirectionOnAirOnExternalActionActiveState(bool state) =>
        rotateInCameraDirectionOnAirOnExternalActionActive = state;
    public void setPausePlayerRotateToCameraDirectionOnFirstPersonActiveState(bool state) =>
        pausePlayerRotateToCameraDirectionOnFirstPersonActive = state;
    public void setNewStationaryTurnSpeedValue(float newValue) => stationaryTurnSpeed = newValue;
    public void setOriginalStationaryTurnSpeed() => stationaryTurnSpeed = originalStationaryTurnSpeed;
    public void setAutoTurnSpeed(float newValue) => autoTurnSpeed = newValue;
    public void setAimTurnSpeed(float newValue) => aimTurnSpeed = newValue;
    /// <summary>
    /// The controller itself is passed as the holder, so callers of this method share one hold.
    /// </summary>
    public void setAddExtraRotationPausedState(bool state) => turningHold.Hold(this, true, state);
}
