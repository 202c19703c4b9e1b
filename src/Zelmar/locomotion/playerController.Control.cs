/*
 * Lets other code take movement away from the character, give it back, or hand the steering to an
 * AI. A full freeze goes through changeScriptState, which sets canMove and wipes input, jump and
 * fall flags and animator values in one call; setters such as setCanMoveState change one flag and
 * leave the rest as it stands. Scripted actions report their end to setActionActiveState, which
 * can release or freeze the character on the way out. The steering methods set usedByAI and clear
 * the override held by playerInput, and Move copies a path-finding record into the fields that
 * drive movement.
 */
namespace Zelmar;

/// <summary>Who drives the character, and when it may not move: the freeze that every device, menu and cutscene uses.</summary>
public partial class playerController
{
    /// <summary>
    /// One-shot request, read when an action ends: setActionActiveState(false) then releases the
    /// character unless playerIsBusy() is true. The flag is cleared in both cases, so a release
    /// that was held back is not tried again.
    /// </summary>
    public bool enableChangeScriptStateAfterFinishActionState;
    public bool disableChangeScriptStateAfterFinishActionState;

    // ---- moving or not

    /// <summary>Freezes or releases the character. Either way what it was about to do is forgotten.</summary>
    public void changeScriptState(bool state)
    {
        stopAnimatorMovement();
        isMoving = false;
        setCanMoveState(state);
        resetOtherInputFields();
        resetPlayerControllerInput();
    }

    void stopAnimatorMovement()
    {
        if (!usingAnimator || customCharacterControllerActive || !animator) return;
        animator.SetFloat(forwardAnimatorID, 0);
        animator.SetFloat(turnAnimatorID, 0);
    }

    /// <summary>
    /// Flips the flag and nothing more: input already read, a pending jump and the animator values
    /// survive. For a clean stop use changeScriptState.
    /// </summary>
    public void setCanMoveState(bool state)
    {
        canMove = state;
        Log.WriteIf(showDebugPrint, $"setting can move state to {state}");
    }

    public void setCanMoveAIState(bool state)
    {
        mayMoveAI = state;
        Log.WriteIf(showDebugPrint, $"setting can move AI state to {state}");
    }

    /// <summary>
    /// Drops a jump or slow fall that was still pending. gravityMultiplier goes back to
    /// currentGravityMultiplier in the same call, so a fall continues with that value and not with
    /// one left over from the cancelled state.
    /// </summary>
    public void resetOtherInputFields()
    {
        jump = jumpInput = doubleJump = slowingFall = slowingFallInput = slowFallExternallyActive = setHeadbodStatesPaused = false;
        gravityMultiplier = currentGravityMultiplier;
    }

    /// <summary>
    /// Leaves axisValues and rawAxisValues alone. With the stick held during a freeze,
    /// isPlayerMovingHorizontal(0) is false right after this call while
    /// isPlayerUsingHorizontalInput() can still be true.
    /// </summary>
    public void resetPlayerControllerInput() => horizontalInput = verticalInput = 0;

    /// <summary>As <see cref="setCanMoveState"/>, but a character that has to stop slows down first.</summary>
    public void smoothChangeScriptState(bool state)
    {
        // canMove changes at once in both directions; it is the input that takes time to run down.
        setCanMoveState(state);
        // A slow-down left over from an earlier stop has to be ended here, or it would go on
        // pulling the input to zero after the release.
        if (state) StopRoutine(resetInputCoroutine);
        else smoothResetPlayerControllerInput();
    }

    public void enableOrDisablePlayerControllerScript(bool state)
    {
        Enabled = state;
        // Switching off needs a clean-up, because an animator keeps the last values it was given:
        // without the zeros below, the body could go on walking or jumping while the script is
        // off.
        if (state || customCharacterControllerActive || !animator) return;
        foreach (var id in (ReadOnlySpan<int>)[forwardAnimatorID, turnAnimatorID, jumpAnimatorID, jumpLegAnimatorID, horizontalAnimatorID,
            verticalAnimatorID])
            animator.SetFloat(id, 0);
        animator.SetBool(movingAnimatorID, false);
    }

    public bool canPlayerMove() => canMove;
    public void setMoveInputPausedState(bool state) => moveIputPaused = state;
    public void setPlayerActionsInputEnabledState(bool state) => playerActionsInputEnabled = state;
    public void enablePlayerActionsInput() => playerActionsInputEnabled = true;
    public void disablePlayerActionsInput() => playerActionsInputEnabled = false;
    public void setCanRagdollMoveState(bool state) => canRagdollMove = state;
    public bool canPlayerRagdollMove() => canRagdollMove;
    public void setRagdollCurrentlyActiveState(bool state) => ragdollCurrentlyActive = state;
    public bool isRagdollCurrentlyActive() => ragdollCurrentlyActive;

    public float getHorizontalInput() => horizontalInput;
    public float getVerticalInput() => verticalInput;
    public Vector2 getAxisValues() => axisValues;
    public Vector2 getRawAxisValues() => rawAxisValues;
    public Vector3 getMoveInputDirection() => currentMoveInput;
    public bool isPlayerUsingHorizontalInput() => rawAxisValues.X != 0;
    public bool isPlayerUsingVerticalInput() => rawAxisValues.Y != 0;
    /// <summary>
    /// The sign is ignored and the limit itself does not count: with a tolerance of 0.1, an input
    /// of -0.3 is moving and exactly 0.1 is not.
    /// </summary>
    public bool isPlayerMovingHorizontal(float movingTolerance) => MathF.Abs(horizontalInput) > movingTolerance;
    public bool isPlayerMovingVertical(float movingTolerance) => MathF.Abs(verticalInput) > movingTolerance;
    public playerInputManager getPlayerInput() => playerInput;

    // ---- scripted actions

    public void setActionActiveState(bool state)
    {
        actionActive = state;
        if (state) return;

        // The order decides when both requests are set: the character is released, then frozen
        // again, and ends up unable to move.
        if (enableChangeScriptStateAfterFinishActionState)
        {
            if (!playerIsBusy()) changeScriptState(true);
            enableChangeScriptStateAfterFinishActionState = false;
        }
        if (disableChangeScriptStateAfterFinishActionState)
        {
            changeScriptState(false);
            disableChangeScriptStateAfterFinishActionState = false;
        }
        lastTimeActionActive = Time.Now;
    }

    public bool isActionActive() => actionActive;
    public void setEnableChangeScriptStateAfterFinishActionState(bool state) => enableChangeScriptStateAfterFinishActionState = state;
    public void setDisableChangeScriptStateAfterFinishActionState(bool state) => disableChangeScriptStateAfterFinishActionState = state;
    public void setActionActiveWithMovementState(bool state) => actionActiveWithMovement = state;
    public void setActionCanHappenOnAirState(bool state) => actionCanHappenOnAir = state;
    public void setAllowDownVelocityDuringActionState(bool state) => allowDownVelocityDuringAction = state;
    public void setIgnoreExternalActionsActiveState(bool state) => ignoreExternalActionsActiveState = state;
    public bool isIgnoreExternalActionsActiveState() => ignoreExternalActionsActiveState;

    /// <summary>
    /// Does nothing when the character has no action system. The calls below keep the same guard,
    /// and the two getters answer with an empty string in that case.
    /// </summary>
    public void activateCustomAction(string actionName)
    {
        if (playerActionSystemLocated) mainPlayerActionSystem.activateCustomAction(actionName);
    }

    public void stopCustomAction(string actionName)
    {
        if (playerActionSystemLocated) mainPlayerActionSystem.stopCustomAction(actionName);
    }

    public void stopAllActionsOnActionSystem()
    {
        if (playerActionSystemLocated) mainPlayerActionSystem.stopAllActions();
    }

    public string getCurrentActionName() => playerActionSystemLocated ? mainPlayerActionSystem.currentActionName : "";
    public string getCurrentActionCategoryActive() => playerActionSystemLocated ? mainPlayerActionSystem.currentActionCategoryActive : "";

    public void setCurrentCustomActionCategoryID(int newID)
    {
        if (playerActionSystemLocated) mainPlayerActionSystem.currentCustomActionCategoryID = newID;
    }

    // ---- player or AI

    public void changeControlInputType(bool value)
    {
        usedByAI = value;
        // The side that loses control must leave no input behind: handing over to the AI zeroes
        // the last movement, taking back clears the override values.
        if (value) resetPlayerControllerInput();
        else clearInputOverride();
    }

    public void setUsedByAIState(bool state)
    {
        usedByAI = state;
        if (!state) updateOverrideInputValues(Vector2.Zero, false);
    }

    /// <summary>A player takes an AI's character over, or gives it back.</summary>
    public void overrideCharacterControlState(bool state)
    {
        // The two flags are opposites here, so stopOverride() leaves the character marked as an
        // AI's even if it was not one before startOverride().
        usedByAI = !state;
        characterControlOverrideActive = state;
        if (state) clearInputOverride();
    }

    void clearInputOverride()
    {
        if (playerInput) playerInput.overrideInputValues(Vector2.Zero, false);
    }

    public void startOverride() => overrideCharacterControlState(true);
    public void stopOverride() => overrideCharacterControlState(false);
    public bool isCharacterUsedByAI() => usedByAI;
    public bool isCharacterControlOverrideActive() => characterControlOverrideActive;

    public void setPlayerNavMeshEnabledState(bool state)
    {
        playerNavMeshEnabled = state;
        // Movement input is zeroed whether path finding starts or ends; the override is cleared at
        // the end alone.
        resetPlayerControllerInput();
        if (!state) clearInputOverride();
    }

    public bool isPlayerNavMeshEnabled() => playerNavMeshEnabled;

    public void setAIElementsEnabledState(bool state)
    {
        if (AIElements && AIElements.ActiveSelf != state) AIElements.SetActive(state);
    }

    /// <summary>Path finding steers the character with this. The vector in the record itself is cut to length 1, too.</summary>
    public void Move(AINavMeshMoveInfo inputInfo)
    {
        // A far target must not count as a stronger push: (3, 0, 4) has length 5 and becomes (0.6,
        // 0, 0.8), while (0.3, 0, 0) stays as it is.
        inputInfo.moveInput = Maths.ClampLength(inputInfo.moveInput, 1);
        navMeshMoveInput = inputInfo.moveInput;
        if (inputInfo.jumpInput) setJumpActive(false);
        lookInCameraDirection = inputInfo.lookAtTarget;
        AIStrafeModeActive = inputInfo.strafeModeActive;
        AIEnableInputMovementOnStrafe = inputInfo.AIEnableInputMovementOnStrafe;
    }

    // ---- life and death

    public void setPlayerDeadState(bool state)
    {
        isDead = state;
        // A death resets the time to 0, so getLastTimeResurrect() gives a real time after a
        // revival and 0 after a death.
        lastTimeResurrect = state ? 0 : Time.Now;
        if (!state) return;
        stopRun();
        // crouch() is a toggle, hence the test: a standing character would be put down by it. Its
        // own rules still apply, so under a low ceiling the dead character stays crouched.
        if (crouching) crouch();
    }

    public bool isPlayerDead() => isDead;
    public float getLastTimeResurrect() => lastTimeResurrect;
    /// <summary>
    /// Asks the health component itself and not isDead, which setPlayerDeadState sets. Without such
    /// a component the answer is false.
    /// </summary>
    public bool checkIfPlayerDeadFromHealthComponent() => healthManager && healthManager.isDead();
    public int getPlayerID() => playerID;
    public void setPlayerID(int newID) => playerID = newID;
}
