/*
 * Runs a locked view for one frame through updateLockedCamera: follow the target, hand over
 * walking directions, turn, shift, orbit and zoom, then aim. The input methods mostly just store
 * flags and amounts, which the next update turns into movement. What the player adds is kept apart
 * from the view's original pose and laid over it, so zero means the view at rest. Yaw and sideways
 * shift go to lockedCameraAxis, pitch and depth to lockedCameraPosition, and orbiting to
 * lockedCameraPivot, while lockedMainCameraTransform holds the frame for the player's directions.
 */
namespace Zelmar;

// What a fixed view does each frame: it hands its directions to the player, looks after him, and lets him turn, shift and zoom it.
public partial class playerCamera
{
    /// <summary>A new view is there, but the player still walks by the old one.</summary>
    public bool lockedCameraChanged;
    /// <summary>The player's directions turn along with a view that looks after him.</summary>
    public bool lockedCameraCanFollow;
    /// <summary>
    /// The axis whose directions the player walks by now. It is null once he walks freely, so the
    /// next view counts as new.
    /// </summary>
    Transform previousLockedCameraAxisTransform;
    /// <summary>
    /// Remembers that the stick was seen at rest since the cut, until the directions are handed
    /// over.
    /// </summary>
    bool inputNotPressed;

    // ---- what the player has done to the view; degrees, metres
    /// <summary>x: yaw; y: pitch.</summary>
    public Vector2 currentLockedLoonAngle;
    public Vector3 currentLockedMoveCameraPosition;
    public float lockedCameraZoomMovingCameraValue;
    /// <summary>
    /// When look input last came, one clock each, so turning and shifting spring back
    /// independently.
    /// </summary>
    float lastTimeLockedSpringRotation, lastTimeLockedSpringMovement;

    public bool useMouseInputToRotateCameraHorizontally;
    public bool rotatingLockedCameraToRight, rotatingLockedCameraToLeft;
    public float lockedCameraRotationDirection;
    public bool rotatingLockedCameraFixedRotationAmountActive => rotateLockedCameraFixedAmountCoroutine is { IsRunning: true };
    Routine rotateLockedCameraFixedAmountCoroutine;

    lockedCameraSystem.cameraAxis lockedView => currentLockedCameraAxisInfo;
    bool playerTurnsLockedView => cameraCanBeUsed && !isAiming;
    bool isAiming => playerControllerManager && playerControllerManager.isPlayerAiming();
    Vector2 lookInput => playerInput ? playerInput.getPlayerMouseAxis() : Vector2.Zero;

    /// <summary>
    /// Directions are handed over before looking, because lookAfterPlayer reads the
    /// lockedCameraCanFollow that the handover may just have set. While the picture glides,
    /// following, handover and aim go on, but nothing turns, shifts or zooms the view.
    /// </summary>
    void updateLockedCamera()
    {
        checkCameraPosition();
        playerCameraTransform.Position = targetToFollow.Position;
        handDirectionsOver();
        if (!lockedCameraMoving)
        {
            if (lockedView.lookAtPlayerPosition) lookAfterPlayer();
            if (lockedView.cameraCanRotate && playerTurnsLockedView) turnByInput();
            if (lockedView.canMoveCamera && playerTurnsLockedView) shiftByInput();
        }
        if (useEventOnMovingLockedCamera) checkEventOnMoveCamera(lookInput);
        if (!lockedCameraMoving)
        {
            if (cameraCanBeUsed && lockedView.canRotateCameraHorizontally && !rotatingLockedCameraFixedRotationAmountActive)
                turnAroundPlayer(yawOfThisFrame());
            if (lockedView.useDistanceToTransformToMoveCameraCloserOrFarther) keepDistance();
            if (lockedView.useZoomByMovingCamera && lockedView.canUseZoom) zoomByMoving();
        }
        updateLockedAim();
    }

    /// <summary>
    /// Forgets turn and shift, but not the moving zoom, which leaveLockedView sets to 0.
    /// </summary>
    void resetLockedInput()
    {
        currentLockedLoonAngle = Vector2.Zero;
        currentLockedMoveCameraPosition = Vector3.Zero;
        lastTimeLockedSpringRotation = lastTimeLockedSpringMovement = 0;
        usingLockedZoomOn = false;
    }

    // ---- by which the player walks

    void takeFrameOf(Transform source) =>
        lockedMainCameraTransform.SetPositionAndRotation(source.Position, Quaternion.Euler(0, source.EulerAngles.Y, 0));

    public void setCurrentAxisTransformValues(Transform newValues)
    {
        if (lockedMainCameraTransform) takeFrameOf(newValues);
    }

    /// <summary>Across a cut he keeps his way until the stick has been let go.</summary>
    void handDirectionsOver()
    {
        // The flag stays set while the handover is held up, so it is tried again each frame until
        // it succeeds.
        if (!lockedCameraChanged) return;
        if (lockedView.axis != previousLockedCameraAxisTransform)
        {
            var player = playerControllerManager;
            if (!player.isPlayerMoving(0.6f) && !player.isPlayerUsingInput()) inputNotPressed = true;
            // A player who runs through the cut with the stick pushed keeps the old directions.
            // Once it has dropped, either fresh input or a full stop counts as letting go; a view
            // without changeLockedCameraDirectionOnInputReleased doesn't wait.
            var letGo = inputNotPressed && (player.isPlayerUsingInput() || !player.isPlayerMoving(0));
            if (!letGo && lockedView.changeLockedCameraDirectionOnInputReleased) return;
            takeFrameOf(lockedCameraAxis);
            inputNotPressed = false;
            lockedCameraCanFollow = true;
            previousLockedCameraAxisTransform = lockedView.axis;
        }
        lockedCameraChanged = false;
    }

    // ---- looking

    void lookAfterPlayer()
    {
        calculateLockedCameraLookAtPlayerPosition();
        var share = getCurrentDeltaTime() * lockedView.lookAtPlayerPositionSpeed;
        // The share is of the remaining angle, so the turn slows as it nears: at speed 5 and 0.02
        // s it covers 10% a frame. Pitch and yaw sit on separate transforms, which keeps roll out
        // of the picture.
        lockedCameraPosition.LocalRotation =
            Maths.Slerp(lockedCameraPosition.LocalRotation, Quaternion.Euler(currentLockedLimitLookAngle.X, 0, 0), share);
        lockedCameraAxis.LocalRotation =
            Maths.Slerp(lockedCameraAxis.LocalRotation, Quaternion.Euler(0, currentLockedLimitLookAngle.Y, 0), share);
        // Before the handover the frame must stay as it was, or the player's way would bend in
        // mid-run.
        if (lockedCameraCanFollow) takeFrameOf(lockedCameraAxis);
    }

    void turnByInput()
    {
        var (view, look) = (lockedView, lookInput);
        ref var angle = ref currentLockedLoonAngle;
        // rangeAngleY limits yaw, which turns about Y, and rangeAngleX limits pitch. The stored
        // sum itself is clamped: at a limit of 30, 28 plus 5 becomes 30, so turning back responds
        // at once.
        angle.X = Maths.Clamp(angle.X + look.X * currentHorizontalRotationSpeed, view.rangeAngleY.X, view.rangeAngleY.Y);
        angle.Y = Maths.Clamp(angle.Y - look.Y * currentVerticalRotationSpeed, view.rangeAngleX.X, view.rangeAngleX.Y);
        if (view.smoothRotation && view.useSpringRotation &&
            hasSprungBack(look, ref lastTimeLockedSpringRotation, view.springRotationDelay)) angle = Vector2.Zero;

        // Without smoothing a share of 1 puts the view straight at its angle. The spring needs
        // smoothing too, so the way back to rest is a glide.
        var share = view.smoothRotation ? getCurrentDeltaTime() * view.rotationSpeed : 1;
        lockedCameraPosition.LocalRotation =
            Maths.Slerp(lockedCameraPosition.LocalRotation, Quaternion.Euler(view.originalCameraRotationX + angle.Y, 0, 0), share);
        lockedCameraAxis.LocalRotation =
            Maths.Slerp(lockedCameraAxis.LocalRotation, Quaternion.Euler(0, view.originalPivotRotationY + angle.X, 0), share);
    }

    void shiftByInput()
    {
        var (view, look) = (lockedView, lookInput);
        ref var shift = ref currentLockedMoveCameraPosition;
        shift.X = Maths.Clamp(shift.X + look.X * view.moveCameraSpeed, view.moveCameraLimitsX.X, view.moveCameraLimitsX.Y);
        shift.Y = Maths.Clamp(shift.Y + look.Y * view.moveCameraSpeed, view.moveCameraLimitsY.X, view.moveCameraLimitsY.Y);
        if (view.smoothCameraMovement && view.useSpringMovement &&
            hasSprungBack(look, ref lastTimeLockedSpringMovement, view.springMovementDelay)) shift = Vector3.Zero;

        // Measured from the view's original place, not from the present one, so the shift isn't
        // added twice.
        var goal = view.originalCameraAxisLocalPosition + shift;
        lockedCameraAxis.LocalPosition = view.smoothCameraMovement
            ? Maths.MoveTowards(lockedCameraAxis.LocalPosition, goal, getCurrentDeltaTime() * view.smoothCameraSpeed)
            : goal;
    }

    /// <summary>
    /// With a delay of 2 and the last input at 10 s, it turns true just after 12 s. Input in this
    /// frame restarts the clock first, so with a delay of 0 or more it gives false.
    /// </summary>
    static bool hasSprungBack(Vector2 look, ref float lastInput, float delay)
    {
        if (look != Vector2.Zero) lastInput = Time.Now;
        return Time.Now > lastInput + delay;
    }

    // ---- going round the player

    float yawOfThisFrame()
    {
        var speed = lockedView.horizontalCameraRotationSpeed;
        // look input is this frame's share already
        if (lockedView.useMouseInputToRotateCameraHorizontally || useMouseInputToRotateCameraHorizontally)
            return isAiming ? 0 : lookInput.X * speed * Time.PhysicsStep;
        // A held button is a rate, hence the frame time: a speed of 90 held for half a second
        // turns 45 degrees.
        var held = rotatingLockedCameraToRight || rotatingLockedCameraToLeft;
        return held ? lockedCameraRotationDirection * speed * getCurrentDeltaTime() : 0;
    }

    /// <summary>
    /// The walking frame and the pivot turn by the same amount, so the player's directions keep
    /// matching the picture.
    /// </summary>
    void turnAroundPlayer(float degrees)
    {
        if (degrees == 0) return;
        lockedMainCameraTransform.Rotate(Vector3.Up, degrees);
        lockedCameraPivot.Rotate(Vector3.Up, degrees);
    }

    public void inputRotateLockedCameraToRight(bool holdingButton)
    {
        // Letting go gets through even when input is off or the camera is free; otherwise the
        // button would stay held.
        if (!holdingButton || cameraActionsInputEnabled && !isCameraTypeFree()) setLockedCameraRotationActiveToRight(holdingButton);
    }

    public void inputRotateLockedCameraToLeft(bool holdingButton)
    {
        if (!holdingButton || cameraActionsInputEnabled && !isCameraTypeFree()) setLockedCameraRotationActiveToLeft(holdingButton);
    }

    public void setLockedCameraRotationActiveToRight(bool holdingButton) =>
        turnLockedCamera(ref rotatingLockedCameraToRight, holdingButton, toRight: true);
    public void setLockedCameraRotationActiveToLeft(bool holdingButton) =>
        turnLockedCamera(ref rotatingLockedCameraToLeft, holdingButton, toRight: false);

    void turnLockedCamera(ref bool held, bool holdingButton, bool toRight)
    {
        if (holdingButton && lockedView.useFixedRotationAmount)
        {
            // A press during a fixed turn is dropped, not queued.
            if (rotatingLockedCameraFixedRotationAmountActive) return;
            rotateLockedCameraFixedAmountCoroutine = StartRoutine(rotateLockedCameraFixedRotationAmount(toRight));
            return;
        }
        // The flag is written before the checks below read it. With right held, pressing left
        // gives -1, and letting left go finds right still held and gives 1 again.
        held = holdingButton;
        if (holdingButton) lockedCameraRotationDirection = toRight ? 1 : -1;
        else if (rotatingLockedCameraToRight) lockedCameraRotationDirection = 1;
        else if (rotatingLockedCameraToLeft) lockedCameraRotationDirection = -1;
    }

    IEnumerator rotateLockedCameraFixedRotationAmount(bool toRight)
    {
        var view = lockedView;
        // The sign isn't changed for the left, so the view's own amount decides which way it goes.
        var amount = toRight ? view.fixedRotationAmountToRight : view.fixedRotationAmountToLeft;
        // An amount of 90 at speed 45 takes 2 seconds. If the time isn't above 0, the share starts
        // at 1 and the whole turn happens in one pass.
        var (seconds, turned) = (Maths.Divide(MathF.Abs(amount), view.fixedRotationAmountSpeed), 0f);
        for (var share = seconds > 0 ? 0f : 1; ;)
        {
            var due = amount * Maths.Ease(share);
            // Just the difference to what has been turned so far is applied, and the loop ends
            // after the step for share 1, so the last piece isn't lost.
            turnAroundPlayer(due - turned);
            turned = due;
            if (share >= 1) break;
            yield return null;
            share = MathF.Min(share + getCurrentDeltaTime() / seconds, 1);
        }
    }

    /// <summary>
    /// A turn stopped halfway stays where it got to.
    /// </summary>
    public void stopRotateLockedCameraFixedRotationAmount() => StopRoutine(rotateLockedCameraFixedAmountCoroutine);

    // ---- closer and farther

    void keepDistance()
    {
        var view = lockedView;
        // Without a transform the distance is 0, and the lens drifts to its original place.
        var distance = !view.transformToCalculateDistance ? 0
            : Vector3.Distance(view.transformToCalculateDistance.Position, targetToFollow.Position) * view.cameraDistanceMultiplier;
        if (view.useClampCameraBackwardDirection) distance = Maths.Clamp(distance, 0, view.clampCameraBackwardDirection);
        // Ten metres at a multiplier of 0.5 give 5; a backward limit of 4 makes it 4, and the
        // proportional case -4, behind the original place. The forward clamp then rules out any
        // place ahead of it.
        var offset = view.useDistanceDirectlyProportional ? -distance : distance;
        if (view.useClampCameraForwardDirection && offset > 0) offset = 0;
        slideLens(Vector3.Forward * offset, view.moveCameraCloserOrFartherSpeed);
    }

    void zoomByMoving()
    {
        var view = lockedView;
        // The input methods add without a limit, so the stored value is clamped here. With a limit
        // of 5 and steps of 2, 7 falls back to 5, and one step back gives 3.
        lockedCameraZoomMovingCameraValue =
            Maths.Clamp(lockedCameraZoomMovingCameraValue, view.zoomCameraOffsets.X, view.zoomCameraOffsets.Y);
        var offset = view.originalCameraForward * lockedCameraZoomMovingCameraValue;
        slideLens(view.zoomByMovingCameraDirectlyProportional ? -offset : offset, view.zoomByMovingCameraSpeed);
    }

    /// <summary>
    /// The offset counts from the original place, so calling this every frame approaches one goal
    /// instead of moving on.
    /// </summary>
    void slideLens(Vector3 offset, float speed) => lockedCameraPosition.LocalPosition =
        Maths.Lerp(lockedCameraPosition.LocalPosition, lockedView.originalCameraLocalPosition + offset, getCurrentDeltaTime() * speed);

    public void inputMoveLockedCameraZoomOn() => inputMoveLockedCameraZoom(true);
    public void inputMoveLockedCameraZoomOff() => inputMoveLockedCameraZoom(false);

    public void inputMoveLockedCameraZoom(bool moveForward)
    {
        if (!cameraActionsInputEnabled || isCameraTypeFree()) return;
        lockedCameraZoomMovingCameraValue += moveForward ? lockedView.zoomByMovingCameraAmount : -lockedView.zoomByMovingCameraAmount;
    }

    /// <summary>By the field of view.</summary>
    void zoomLockedCamera()
    {
        // A view that zooms by moving its lens leaves the field of view alone here.
        if (!lockedView.canUseZoom || lockedView.useZoomByMovingCamera) return;
        usingLockedZoomOn = !usingLockedZoomOn;
        setOriginalCameraFov();
    }

    /// <summary>
    /// A target to aim at, or a pivot height of the view's own, rules this case out.
    /// </summary>
    bool looksLevelFromAbove() =>
        !isCameraTypeFree() && useTopDownView && !lockedView.useCustomPivotHeightOffset && !currentTargetToAim;
}
