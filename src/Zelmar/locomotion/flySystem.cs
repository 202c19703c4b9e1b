/*
 * Flies the character by adding forces to mainRigidbody for as long as flyModeActive is set.
 * enableOrDisableFlyingMode starts and ends a flight: it takes over from a running mode, registers
 * with the controller, changes the air animation and the dash, and clears the button flags. In
 * between, updateControllerBehavior turns the input into targetDirection, then calls lean for the
 * pose and push for the force. The buttons for up and down set flags that the next step reads,
 * while the turbo also shows its effect at once.
 */
namespace Zelmar;

/// <summary>
/// Free flight to where the camera looks, up and down on buttons of their own, with a turbo. Forces move the body;
/// it ends when it is told to, not by touching the ground.
/// </summary>
public class flySystem : externalControllerBehavior
{
    public bool flyModeEnabled = true;

    // ---- forces

    public float flyForce;
    /// <summary>Brakes who does not move, per second.</summary>
    public float airFriction = 5;
    /// <summary>The most that the forces of a moving character add up to.</summary>
    public float maxFlyVelocity = 50;
    public float flyHorizontalSpeedMultiplier = 1;
    public float flyVerticalSpeedMultiplier = 2;
    /// <summary>Off: plain forces.</summary>
    public bool useForceMode = true;
    public ForceMode flyForceMode;
    public bool moveUpAndDownEnabled = true;
    public float flyMoveUpSpeed = 2;
    public float flyMoveDownSpeed = 2;
    public float flySpeedOnAimMultiplier = 0.5f;

    // ---- turbo

    public bool turboEnabled = true;
    public float flyTurboSpeed;
    public string shakeCameraStateName = "Use Fly Turbo";

    // ---- pose

    /// <summary>Turning and leaning to where the camera looks, per second.</summary>
    public float flyRotationSpeedTowardCameraDirection = 10;
    public int regularAirID = -1;
    public int flyingID = 4;
    public bool useIKFlying;
    public string flyingModeName = "Flying Mode";

    /// <summary>The dash ability has another entry for the air.</summary>
    public bool setNewDashID;
    public int newDashID;

    public EventList eventOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    // ---- parts

    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public IKSystem IKManager;
    public Body mainRigidbody;
    public Transform mainCameraTransform;
    public Transform playerCameraTransform;
    public Transform playerTransform;
    public dashSystem mainDashSystem;
    /// <summary>The visible body hangs on it and leans with it.</summary>
    public Transform COM;

    // ---- state

    public bool flyModeActive;
    public bool turboActive;
    public bool playerIsMoving;
    public bool movingUp;
    public bool movingDown;
    public bool flyForcesPaused;
    public Vector3 totalForce;
    public float velocityMagnitude;

    bool originalFlyModeEnabled;
    int previousDashID = -1;
    Routine resetCOMCoroutine;

    /// <summary>
    /// Remembered before anything switches it, so that setOriginalFlyModeEnabledState can go back
    /// to it.
    /// </summary>
    protected override void OnStart() => originalFlyModeEnabled = flyModeEnabled;

    public void enableOrDisableFlyingMode(bool state)
    {
        // The test holds for ending as well as for starting: while flyModeEnabled is off, a flight
        // cannot be ended here either. Asking for the state it already has raises no event and
        // leaves the saved dash alone.
        if (!flyModeEnabled || mainPlayerController.useExternalControllerBehaviorPaused || flyModeActive == state) return;
        // Comes before any change to this mode, so a refusal leaves nothing to undo.
        if (state && !takeOver(mainPlayerController)) return;

        flyModeActive = state;
        mainPlayerController.enableOrDisableFlyingMode(state);
        // False when a flight ends after another mode has taken its place. The air ID and air
        // speed then belong to that mode and are not reset below.
        var inCharge = setAsCurrent(mainPlayerController, state);
        if (useIKFlying && IKManager) IKManager.setIKBodyState(state, flyingModeName);

        if (state) mainPlayerController.currentAirID = flyingID;
        else if (inCharge)
        {
            mainPlayerController.setLastTimeFalling();
            mainPlayerController.currentAirID = regularAirID;
            mainPlayerController.currentAirSpeed = 1;
        }
        mainPlayerController.updateAirIDOnAnimator(); // at once: a gradual change would show the clips of the IDs between

        if (setNewDashID && mainDashSystem) changeDash(state);
        (state ? eventOnStateEnabled : eventOnStateDisabled).Invoke();

        // A button still held when the flight ends would otherwise go on pushing at the start of
        // the next one.
        movingUp = movingDown = flyForcesPaused = false;
        if (state) leaveGround();
        else
        {
            resetCOMRotation();
            // Calls the method directly, because inputChangeTurboState does nothing once
            // flyModeActive is off, as it is by now.
            if (turboActive) enableOrDisableTurbo(false);
        }
        mainPlayerController.stopShakeCamera();
    }

    void changeDash(bool state)
    {
        if (state)
        {
            // -1 means that nothing is saved. With dash 2 in use and newDashID 5, the start saves
            // 2 and sets 5; the end sets 2 and saves -1 again. Without the test a second start
            // would save 5 as the dash to return to.
            if (previousDashID == -1) previousDashID = mainDashSystem.getCurrentDashID();
            mainDashSystem.setCurrentDashID(newDashID);
        }
        else
        {
            if (previousDashID == -1) return;
            mainDashSystem.setCurrentDashID(previousDashID);
            previousDashID = -1;
        }
        mainDashSystem.setCheckGroundPausedState(state);
        mainDashSystem.setOverrideStrafeModeActiveStateResult(state);
    }

    void leaveGround()
    {
        mainPlayerController.setPlayerOnGroundState(false);
        mainPlayerController.setOnGroundAnimatorIDValue(false);
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!flyModeActive || flyForcesPaused) return;

        // verticalInput drives along the camera's view, pitch included, so looking up and pressing
        // forward climbs. The sum is not normalised: with both inputs at 1 and the default
        // multipliers 2 and 1, its length is about 2.24.
        targetDirection = mainCameraTransform.Forward * (mainPlayerController.verticalInput * flyVerticalSpeedMultiplier)
            + mainCameraTransform.Right * (mainPlayerController.horizontalInput * flyHorizontalSpeedMultiplier);
        playerIsMoving = mainPlayerController.isPlayerMoving(0.1f);

        var thirdPerson = !mainPlayerController.firstPersonActive;
        // False in first person, so neither the slower flight nor the upright pose of aiming
        // applies there.
        var aiming = thirdPerson && mainPlayerController.isPlayerAiming();
        if (thirdPerson && !mainPlayerController.characterRotatingToSurface && mainPlayerController.isPlayerMovingOn3dWorld()) lean(aiming);
        push(aiming ? flySpeedOnAimMultiplier : 1);
    }

    /// <summary>
    /// Set at the top of each step that is not skipped, before lean and push read it.
    /// </summary>
    Vector3 targetDirection;

    void lean(bool aiming)
    {
        var factor = flyRotationSpeedTowardCameraDirection * Time.Delta;
        // Upright is the goal unless a case below replaces it, so the body straightens again when
        // the character stops, aims or looks nearly level.
        var target = Quaternion.Identity;
        if (playerIsMoving && targetDirection != Vector3.Zero)
        {
            var pitch = Maths.SignedAngle(playerCameraTransform.Forward, mainCameraTransform.Forward, playerCameraTransform.Right);
            var most = turboActive ? 50 : 30;
            // A pitch of 40 degrees leans the body by 30, or by the full 40 with the turbo, whose
            // limit is 50. At 10 or less it stays upright, which keeps small camera movements out
            // of the pose.
            if (MathF.Abs(pitch) > 10 && !aiming) target = Maths.AngleAxis(Math.Clamp(pitch, -most, most), Vector3.UnitX);
            // Inside the test for movement: a character that hovers can look around without
            // turning its body.
            playerTransform.Rotation = Maths.Slerp(playerTransform.Rotation, playerCameraTransform.Rotation, factor);
        }
        if (COM) COM.LocalRotation = Maths.Slerp(COM.LocalRotation, target, factor);
    }

    void push(float multiplier)
    {
        totalForce = targetDirection * (flyForce * multiplier);
        // Up and down are added after flyForce and the aiming factor, so neither scales them; the
        // turbo and the limit below do.
        if (movingUp) totalForce += playerTransform.Up * flyMoveUpSpeed;
        if (movingDown) totalForce -= playerTransform.Up * flyMoveDownSpeed;
        // Rising or sinking alone counts as movement from here on, or else the brake would work
        // against it. lean has already run and saw the inputs alone.
        playerIsMoving |= movingUp || movingDown;

        if (!playerIsMoving)
        {
            // Pushes against the velocity: at 4 units per second and the default friction of 5,
            // the force is 20 the other way. It replaces what little the input gave, and the
            // return skips turbo and limit.
            if (mainRigidbody.Velocity != Vector3.Zero) totalForce = mainRigidbody.Velocity * -airFriction;
            mainRigidbody.AddForce(totalForce, flyForceMode);
            return;
        }

        // The turbo comes before the limit, so the limit holds for it too: a force of 30 with a
        // turbo of 3 makes 90 and is cut to 50 by default.
        if (turboActive) totalForce *= flyTurboSpeed;
        totalForce = Maths.ClampLength(totalForce, maxFlyVelocity);
        velocityMagnitude = totalForce.Length();
        mainRigidbody.AddForce(totalForce, useForceMode ? flyForceMode : ForceMode.Force);
    }

    // ---- buttons

    public void inputMoveUp(bool state)
    {
        if (flyModeActive && moveUpAndDownEnabled) enableOrDisableVerticalMovementUp(state);
    }

    public void inputMoveDown(bool state)
    {
        if (flyModeActive && moveUpAndDownEnabled) enableOrDisableVerticalMovementDown(state);
    }

    public void enableOrDisableVerticalMovementUp(bool state)
    {
        movingUp = state;
        // The later button wins. Press down while up is held and movingUp goes off; letting go of
        // down then leaves both off until up is pressed anew.
        if (state) movingDown = false;
    }

    public void enableOrDisableVerticalMovementDown(bool state)
    {
        movingDown = state;
        if (state) movingUp = false;
    }

    public void inputChangeTurboState(bool state)
    {
        if (flyModeActive && turboEnabled) enableOrDisableTurbo(state);
    }

    public void enableOrDisableTurbo(bool state)
    {
        turboActive = state;
        mainPlayerController.enableOrDisableFlyModeTurbo(state);
        showTurbo(state, mainPlayerController, mainPlayerCamera, shakeCameraStateName);
    }

    // ---- upright again

    public void resetCOMRotation()
    {
        // Two routines at once would both turn COM, so the earlier one goes first.
        StopRoutine(resetCOMCoroutine);
        if (COM) resetCOMCoroutine = StartRoutine(turnUpright());
    }

    IEnumerator turnUpright()
    {
        for (var t = 0f; t < 1;)
        {
            // Four per second makes a quarter of a second in all: at 0.02 seconds a frame, t grows
            // by 0.08 and the loop ends after 13 frames. Each turn starts from the rotation
            // reached so far, so it closes in faster than an even turn.
            t += 4 * Time.Delta;
            COM.LocalRotation = Maths.Slerp(COM.LocalRotation, Quaternion.Identity, t);
            yield return null;
        }
    }

    // ---- switched from outside

    public void setFlyModeEnabledState(bool state)
    {
        // Has to come before the flag changes: with flyModeEnabled off the call would return at
        // its first test and the flight would go on.
        enableOrDisableFlyingMode(false);
        flyModeEnabled = state;
    }

    public void setOriginalFlyModeEnabledState() => setFlyModeEnabledState(originalFlyModeEnabled);

    public void setEnableExternalForceOnFlyModeState(bool state)
    {
        if (flyModeActive) mainPlayerController.setEnableExternalForceOnFlyModeState(state);
    }

    /// <summary>
    /// This is how takeOver of another mode ends the flight.
    /// </summary>
    public override void disableExternalControllerState() => enableOrDisableFlyingMode(false);
    public override void setCurrentPlayerActionSystemCustomActionCategoryID() => setActionCategory(mainPlayerController);
    /// <summary>
    /// Set even when no flight is on; the next start clears it.
    /// </summary>
    public override void checkPauseStateDuringExternalForceOrBehavior() => flyForcesPaused = true;

    public override void checkResumeStateAfterExternalForceOrBehavior()
    {
        if (!flyModeActive) return;
        // behaviorCurrentlyActive is still set after a pause, so this selects the category for
        // flying again.
        setCurrentPlayerActionSystemCustomActionCategoryID();
        flyForcesPaused = false;
    }
}
