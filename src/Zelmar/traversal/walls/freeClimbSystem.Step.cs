namespace Zelmar;

/// <summary>The physics step on a surface, and what the stick may do there. Rays and probe share this.</summary>
public partial class freeClimbSystem
{
    /// <summary>How far the stick must be pushed for the turbo.</summary>
    const float turboInput = 0.7f;

    // ---- a ray ahead of the movement, which keeps the climber off what he must not climb

    public bool useClimbZoneDetectionRaycast;
    public float upOffsetToDetectSurfaceOnMovementInput = 0.5f;
    public float downOffsetToDetectSurfaceOnMovementInput = 0.2f;
    public float rightOffsetToDetectSurfaceOnMovementInput = 0.2f;
    public float leftOffsetToDetectSurfaceOnMovementInput = 0.2f;
    public bool avoidMovementTowardNoClimbZones;
    public bool avoidMovementTowardSurfacesToIgnore;
    public bool stopClimbIfSurfaceToIgnoreDetected;

    // ---- state

    public bool moving;
    public bool movementInputPressed;
    public bool movementInputPausedActive;
    public bool movementInputDisabledOnSurface;
    public bool cancelMovementInputActive;
    public bool surfaceDetectedOnMovementInputRaycast;
    public SceneObject currentSurfaceDetected;
    public bool slidingDownActive;
    public bool activateAutoSlideDownOnSurface;
    public bool slidingDownResult;
    public bool turboActive;
    public float currentClimbTurboSpeed = 1;

    Vector2 rawInput;
    bool firstPersonChecked, thirdPersonChecked;
    int currentIDValue = -1;

    bool sliding => slidingDownActive || activateAutoSlideDownOnSurface;
    float currentClimbMovementSpeed => firstPersonChecked ? climbMovementSpeedFirstPerson : climbMovementSpeedThirdPerson;
    float currentClimbRotationSpeed => firstPersonChecked ? climbRotationSpeedFirstPerson : climbRotationSpeedThirdPerson;
    float currentClimbVelocity => sliding
        ? firstPersonChecked ? SlideDownSpeedFirstPerson : slideDownSpeedThirdPerson
        : firstPersonChecked ? climbVelocityFirstPerson : climbVelocityThirdPerson;
    float pullRate => shaped(currentClimbMovementSpeed, useMovementCurve, mainMovementCurve);

    static float shaped(float value, bool useCurve, Curve curve) =>
        useCurve && curve is { Keys.Count: > 0 } ? curve.Evaluate(value) : value;
    Vector3 above(float height) => playerTransform.Position + playerTransform.Up * height;

    public override void updateControllerBehavior()
    {
        if (!climbActive) return;
        endStartClip(lastTimeClimbActive);
        if (Time.Now > lastTimeClimbActive + minDelayToUseMovementInputOnClimbStart) movementInputPausedActive = false;
        readStick();

        var holdsOn = usesProbe
            ? updateCollisionDetectionState(playerTransform.Forward, Time.Delta)
            : updateRaycastDetectionState(chest, playerTransform.Forward, Time.Delta);
        if (!holdsOn) return;

        checkSurfaceAngleToStopClimb();
        if (climbActive && !surfaceFoundOnSide) checkIfTopSurfaceReached();
        if (climbActive) checkTopBottomAndFrontSurfaces();
    }

    /// <summary>A key that is let go stops the climber at once.</summary>
    void readStick()
    {
        rawInput = movementInputPausedActive || movementInputDisabledOnSurface ? Vector2.Zero : mainPlayerController.rawAxisValues;
        currentHorizontalMovement = rawInput.X == 0 ? 0 : mainPlayerController.horizontalInput;
        currentVerticalMovement = rawInput.Y == 0 ? 0 : mainPlayerController.verticalInput;
    }

    /// <summary>Makes of the stick what the surroundings allow. False when they have ended the climb.</summary>
    bool chooseMovement()
    {
        updateCheckCameraViewState();
        checkCurrentSurfaceDetected();
        if (!climbActive) return false;

        if (sliding && !movementInputPausedActive && lowerBodySurfaceDetected && surfaceDetectedOnMovementInputRaycast)
        {
            currentVerticalMovement = rawInput.Y = -1;
            currentHorizontalMovement /= 2;
        }
        if (cancelMovementInputActive) currentHorizontalMovement = rawInput.X = 0;
        var stuck = cancelMovementInputActive || !usesProbe && !lowerBodySurfaceDetected && !surfaceDetectedOnMovementInputRaycast;
        var (least, most) = (stuck || surfafeDetectedBelowPlayer ? 0 : -1, stuck || surfaceDetectedAbovePlayer ? 0 : 1);
        currentVerticalMovement = Maths.Clamp(currentVerticalMovement, least, most);
        rawInput.Y = Maths.Clamp(rawInput.Y, least, most);

        slidingDownResult = sliding && currentVerticalMovement != 0;
        showIdle(slidingDownResult ? 1 : 0);
        var amount = MathF.Max(MathF.Abs(currentHorizontalMovement), MathF.Abs(currentVerticalMovement));
        moving = amount > 0.01f;
        movementInputPressed = !Maths.Same(rawInput, Vector2.Zero);
        switchTurbo(mainPlayerController.running && movementInputPressed && amount > turboInput && !sliding);

        animate(horizontalAnimatorID, currentHorizontalMovement);
        animate(verticalAnimatorID, slidingDownResult ? 0 : currentVerticalMovement);
        return true;
    }

    void showIdle(int id)
    {
        if (currentIDValue == id) return;
        mainPlayerController.currentIdleID = currentIDValue = id;
        mainPlayerController.updateIdleIDOnAnimator();
    }

    void switchTurbo(bool state)
    {
        currentClimbTurboSpeed = state ? climbTurboSpeed : 1;
        if (turboActive == state) return;
        turboActive = state;
        mainPlayerController.currentAirSpeed = state ? 2 : 1;
        checkEventsOnTurbo(state);
        if (state) return;
        mainPlayerController.stopShakeCamera();
        eventOnRegularClimbSpeed.Invoke();
    }

    public void checkEventsOnTurbo(bool state)
    {
        if (useEventOnTurbo) (state ? eventOnStartTurbo : eventOnEndTurbo).Invoke();
    }

    /// <summary>The view can be changed on the wall; the body that appears then must be seen climbing.</summary>
    public void updateCheckCameraViewState()
    {
        var firstPerson = mainPlayerController.firstPersonActive;
        if (firstPerson ? firstPersonChecked : thirdPersonChecked) return;
        if (!firstPerson && firstPersonChecked)
        {
            mainPlayerController.setOnGroundState(false);
            mainPlayerController.setOnGroundAnimatorIDValueWithoutCheck(false);
            mainPlayerController.setFootStepManagerState(true);
            mainAnimator.Play(freeClimbAnimatorName);
            startClips(0);
        }
        (firstPersonChecked, thirdPersonChecked) = (firstPerson, !firstPerson);
        mainPlayerController.pausePlayerRotateToCameraDirectionOnFirstPersonActive = firstPerson;
    }

    public void checkCurrentSurfaceDetected()
    {
        if (!useClimbZoneDetectionRaycast) return;
        var (x, y) = (rawInput.X, slidingDownResult ? -1 : rawInput.Y);
        var ahead = chest +
            playerTransform.Right * (x * (x > 0 ? rightOffsetToDetectSurfaceOnMovementInput : leftOffsetToDetectSurfaceOnMovementInput)) +
            playerTransform.Up * (y * (y > 0 ? upOffsetToDetectSurfaceOnMovementInput : downOffsetToDetectSurfaceOnMovementInput));

        surfaceDetectedOnMovementInputRaycast = cast(ahead, playerTransform.Forward, raycastDistance, out var currentSurfaceHit);
        var previousSurfaceDetected = currentSurfaceDetected;
        currentSurfaceDetected = surfaceDetectedOnMovementInputRaycast ? currentSurfaceHit.Collider.SceneObject : null;
        if (currentSurfaceDetected == previousSurfaceDetected) return;

        cancelMovementInputActive = currentSurfaceDetected && avoidMovementTowardNoClimbZones && !zoneOf(currentSurfaceHit);
        if (!currentSurfaceDetected || !avoidMovementTowardSurfacesToIgnore) return;
        if (!surfacesToIgnoreTagsList.Contains(currentSurfaceDetected.Tag)) return;
        if (stopClimbIfSurfaceToIgnoreDetected) stopClimbAndDetectState();
        else cancelMovementInputActive = true;
    }

    /// <summary>Where the feet are when the chest is just in front of that point.</summary>
    Vector3 placeAt(RaycastHit surface) => surface.Point + surface.Normal * surfaceOffset - playerTransform.Up;

    void pullTo(Vector3 target, float rate, float seconds) =>
        mainRigidbody.Position = Maths.Lerp(mainRigidbody.Position, target, currentClimbTurboSpeed * rate * seconds);

    void turnTo(Vector3 direction, float seconds)
    {
        var share = currentClimbRotationSpeed * seconds;
        var facing = Maths.LookRotation(direction, getCurrentNormal(), playerTransform.Rotation);
        playerTransform.Rotation = Maths.Lerp(playerTransform.Rotation, facing, share);

        var (view, up) = (playerCameraTransform, playerTransform.Up);
        if (rotateCameraToPlayerRotationOnClimbActiveEnabled)
            view.Rotation = Maths.Lerp(view.Rotation, Maths.LookRotation(Vector3.Cross(view.Right, up), up), share);
    }

    void resetMovement(bool starts)
    {
        movementInputPausedActive = starts;
        slidingDownActive = slidingDownResult = moving = cancelMovementInputActive = false;
        currentSurfaceDetected = null;
        switchTurbo(false);
        if (starts) return;
        movementInputDisabledOnSurface = activateAutoSlideDownOnSurface = false;
        showIdle(0);
        currentIDValue = -1;
    }

    public void inputSetSlideDownState(bool state)
    {
        if (climbActive && slideDownEnabled && (!state || canUseInput()) && !activateAutoSlideDownOnSurface) slidingDownActive = state;
    }

    public void setMovementInputDisabledOnSurfaceState(bool state) => movementInputDisabledOnSurface = state;
    public bool isPlayerMoving() => moving;
    public bool isTurboActive() => turboActive;
    public float getCurrentClimbTurboSpeed() => currentClimbTurboSpeed;
}
