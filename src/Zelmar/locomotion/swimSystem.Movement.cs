/*
 * Computes the force of one swimming step and applies it to the body. updateSwimActiveState runs
 * the parts in order: readMovement takes the stick, or replaces it while the character rises or
 * sinks; the surface check may end a rise; the view in use sets the aim factor and the clips; and
 * push adds everything up. The depth must have been measured before, and the aim factor set before
 * push. An automatic return holds the stick until reachSurface ends it or readMovement gives it up
 * for a dive.
 */
namespace Zelmar;

/// <summary>One step of swimming: what the player wants, where that is, and the forces that bring the body there.</summary>
public partial class swimSystem
{
    public Vector3 targetDirection;
    public Vector3 totalForce;
    public Vector3 extraForce;
    public float velocityMagnitude;
    public bool playerIsMoving;

    float currentHorizontalMovement;
    float currentVerticalMovement;
    float currentAimSpeedMultipler = 1;
    bool checkIfCloseToSurface;
    bool checkingToActivateMovementToSurfaceAutomaticallyActive;
    bool reachingSurfaceFromMovingInput;
    float lastTimeSurfaceReachedFromMovingInput;
    bool lookingInCameraDirection;
    bool checkingDivingDirection;
    /// <summary>
    /// Whether the controller's stick is replaced from here; releaseMovementInput leaves it alone
    /// otherwise.
    /// </summary>
    bool movementInputOverridden;
    float lastTimeRising;

    void updateSwimActiveState()
    {
        readMovement();
        if (checkIfCloseToSurface) checkSurfaceReached();

        // under water one swims to where one looks; at the surface looking down does not matter
        var view = currentlyDiving ? mainCameraTransform : playerCameraTransform;
        var (ahead, aside) = currentlyDiving
            ? (diveVerticalSpeedMultiplier, diveHorizontalSpeedMultiplier)
            : (swimVerticalSpeedMultiplier, swimHorizontalSpeedMultiplier);
        // Clamped, so that a stick pushed diagonally is no faster: with both factors at 1, 1 ahead
        // and 1 aside make 1.41 and are cut to 1.
        targetDirection = Maths.ClampLength(
            view.Forward * (currentVerticalMovement * ahead) + view.Right * (currentHorizontalMovement * aside), 1);
        playerIsMoving = mainPlayerController.isPlayerMoving(0.1f);

        if (mainPlayerController.firstPersonActive) updateFirstPerson();
        else updateThirdPerson();

        push();

        // The rise runs on for a moment and is then cut off. A jump or a new dive clears the mark
        // first and so keeps its speed.
        if (reachingSurfaceFromMovingInput &&
            Time.Now > lastTimeSurfaceReachedFromMovingInput + delayToResetVelocityWhenReachingSurfaceFromMovingInput)
        {
            mainPlayerController.setPlayerVelocityToZero();
            reachingSurfaceFromMovingInput = false;
        }
    }

    void readMovement()
    {
        (currentHorizontalMovement, currentVerticalMovement) = (mainPlayerController.horizontalInput, mainPlayerController.verticalInput);

        if (overridingMovementToSurfaceActive)
        {
            currentHorizontalMovement = currentVerticalMovement = 0;
            checkIfCloseToSurface = true;
            overrideMovementInput(1);
            // Sinking counts too, as isStopped looks at speed either way. Entered at 10 and last
            // moving at 10.8, it is held to be stuck after 11.5.
            if (!isStopped) lastTimeRising = Time.Now;
            // Asks the input itself, as the controller's stick is overridden by now. The limit is
            // for the square, so a push of 0.00001 is enough.
            var isPressed = cancelReturnToSurfaceIfInputPressed && playerInput &&
                playerInput.getRealMovementAxisInputAnyType().LengthSquared() >= 1e-10f;
            if (isPressed || isStuckBelow)
            {
                // Ends the rise before the dive begins, or the dive would start with the clip for
                // moving up.
                enableOrDisableVerticalMovementUp(false);
                overridingMovementToSurfaceActive = false;
                setDivingState(true);
                Log.WriteIf(showDebugPrint, "cancel movement to surface");
            }
            return;
        }

        checkIfCloseToSurface = movingUp;
        if (!movingUp && !movingDown) return;
        if (isStopped)
        {
            releaseMovementInput(); // along the hull or the bed
            return;
        }
        currentHorizontalMovement = currentVerticalMovement = 0;
        overrideMovementInput(lookingInCameraDirection ? 1 : -1); // keeps the body turned as it is
    }

    /// <summary>
    /// He has had time to turn round and doesn't rise: below a hull or a pier he would be held there until he drowns. Where a plunge
    /// ends he stops, too, but only for a moment.
    /// </summary>
    bool isStuckBelow => Time.Now > MathF.Max(lastTimeSwimActive + 1, lastTimeRising) + 0.5f;
    bool isStopped => MathF.Abs(mainPlayerController.getVerticalSpeed()) < 0.1f;

    void overrideMovementInput(float ahead)
    {
        mainPlayerController.updateOverrideInputValues(new(0, ahead), true);
        movementInputOverridden = true;
    }

    void releaseMovementInput()
    {
        if (!movementInputOverridden) return;
        mainPlayerController.updateOverrideInputValues(Vector2.Zero, false);
        movementInputOverridden = false;
    }

    void checkSurfaceReached()
    {
        if (checkingToActivateMovementToSurfaceAutomaticallyActive)
        {
            if (Time.Now < lastTimeSwimActive + 1) return; // still on the way down
            checkingToActivateMovementToSurfaceAutomaticallyActive = false;
        }
        if (currentDistanceToSurface < minDistanceForSwimSurface) reachSurface();
    }

    void reachSurface()
    {
        Log.WriteIf(showDebugPrint, "close to surface reached");
        enableOrDisableVerticalMovementUp(false);
        overridingMovementToSurfaceActive = checkIfCloseToSurface = false;
        // Has to come before the last line, since it clears reachingSurfaceFromMovingInput and the
        // halt would be lost.
        setDivingState(false);
        lastTimeSurfaceReachedFromMovingInput = Time.Now;
        reachingSurfaceFromMovingInput = true;
    }

    // ---- the two views

    void updateThirdPerson()
    {
        if (!thirdPersonChecked)
        {
            Log.WriteIf(showDebugPrint, "checking swim state on third person");
            if (firstPersonChecked)
            {
                Log.WriteIf(showDebugPrint, "reset animator state for first person");
                mainPlayerController.resetAnimator();
                // After its reset the animator has to be told again that the character is off the
                // ground.
                mainPlayerController.setOnGroundState(false);
                mainPlayerController.setOnGroundAnimatorIDValueWithoutCheck(false);
                mainPlayerController.setFootStepManagerState(false);
            }
            (firstPersonChecked, thirdPersonChecked) = (false, true);
        }

        if (!mainPlayerController.characterRotatingToSurface && mainPlayerController.isPlayerMovingOn3dWorld()) chooseDiveClip();

        var aiming = mainPlayerController.isPlayerAiming();
        currentAimSpeedMultipler = aiming ? swimSpeedOnAimMultiplier : 1;
        pauseTurnAndForward(aiming);
    }

    void chooseDiveClip()
    {
        if (!playerIsMoving)
        {
            // Runs once on coming to rest, and puts back the clip of the state in place of the one
            // that the view had chosen.
            if (checkingDivingDirection) updateCurrentStateIDValue();
            checkingDivingDirection = false;
        }
        else if (mainPlayerController.isPlayerAiming()) return;
        else if (currentlyOnSurface)
        {
            if (movingUp) mainPlayerController.currentIdleID = movingUpStateID;
        }
        else if (currentlyDiving && !movingUp && !movingDown)
        {
            // Above 45 degrees plays the way down, below -45 the way up, and between them the
            // plain dive. At -60 and a depth of 0.15 m, under the default 0.2, the swimmer arrives
            // at the surface without the button.
            var pitch = Maths.SignedAngle(playerCameraTransform.Forward, mainCameraTransform.Forward, playerCameraTransform.Right);
            var looksUp = pitch < -45;
            currentStatID = pitch > 45 ? movingDownStateID : looksUp ? movingUpStateID : diveStateID;
            mainPlayerController.currentIdleID = currentStatID;
            checkingDivingDirection = true;
            if (looksUp && currentDistanceToSurface < minDistanceForSwimSurface) reachSurface();
        }
    }

    void updateFirstPerson()
    {
        if (!firstPersonChecked)
        {
            Log.WriteIf(showDebugPrint, "checking swim state on first person");
            if (thirdPersonChecked) mainPlayerController.resetAnimator();
            (firstPersonChecked, thirdPersonChecked) = (true, false);
        }
        currentAimSpeedMultipler = 1;
        pauseTurnAndForward(false);
    }

    void pauseTurnAndForward(bool state)
    {
        // Passes on changes alone, though both views call this at each step.
        if (turnAndForwardAnimatorValuesPaused == state) return;
        turnAndForwardAnimatorValuesPaused = state;
        mainPlayerController.setTurnAndForwardAnimatorValuesPausedState(state);
    }

    // ---- forces

    void push()
    {
        totalForce = targetDirection * (swimForce * currentAimSpeedMultipler);
        if (movingUp) totalForce += up * swimMoveUpSpeed;
        if (movingDown) totalForce -= up * swimMoveDownSpeed;
        // Rising or sinking counts as moving, so that the friction for who rests doesn't brake it.
        playerIsMoving |= movingUp || movingDown;
        extraForce = currentlyOnSurface ? keepAfloat() : Vector3.Zero;

        var mode = swimForceMode;
        if (playerIsMoving)
        {
            totalForce += extraForce;
            if (turboActive) totalForce *= swimTurboSpeed;
            // Comes after the turbo, so that the limit holds for it as well: 30 doubled to 60 is
            // cut to 50 if that is the maximum.
            totalForce = Maths.ClampLength(totalForce, maxSwimVelocity);
            if (!useForceMode) mode = ForceMode.Force;
        }
        else totalForce = mainRigidbody.Velocity * -waterFriction + extraForce;

        velocityMagnitude = totalForce.Length();
        // Leaves after the public values are worked out, so they stay up to date during a pause.
        if (swimForcesPaused) return;
        // Comes after the limit, so a factor above 1 can exceed it; the friction of who rests is
        // scaled too.
        if (mainPlayerController.firstPersonActive) totalForce *= firstPersonSpeedMultiplier;
        mainRigidbody.AddForce(totalForce, mode);
    }

    /// <summary>Holds a swimmer at the depth at which its head is in the air.</summary>
    Vector3 keepAfloat()
    {
        if (setMovementToSurfaceOnEnterWaterActive)
        {
            if (Time.Now < lastTimeSwimActive + 1)
            {
                // At steps of 0.02 s a fifth of the speed goes each time. During a pause the
                // velocity is left alone.
                if (!swimForcesPaused)
                    mainPlayerController.setCurrentVelocityValue(
                        Maths.Lerp(mainPlayerController.currentVelocity, Vector3.Zero, Time.Delta * 10));
                return Vector3.Zero;
            }
            setMovementToSurfaceOnEnterWaterActive = false;
        }

        // With the defaults, less than 1.6 m of depth pushes down and more than 1.8 m pushes up.
        // The 0.2 m between get no force, so that the body doesn't bob from one to the other.
        if (currentDistanceToSurface < autoAdjustDistanceToSwimSurface) return -up * autoAdjustDistanceToSwimSurfaceSpeed;
        // The lift waits three seconds after an entry; the push down doesn't.
        var settled = Time.Now > lastTimeSwimActive + 3;
        return settled && currentDistanceToSurface > autoAdjustDistanceToSwimSurface + 0.2f
            ? up * autoAdjustDistanceToSwimSurfaceSpeed : Vector3.Zero;
    }
}
