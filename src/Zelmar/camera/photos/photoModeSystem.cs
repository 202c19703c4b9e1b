/*
 * Borrows the player camera's lens, hangs it under pivotTransform and moves it by input.
 * setPhotoModeActiveState leads in and out: going in, it changes time and calls takeLens, after
 * which OnFrame turns and moves the lens; going out, flyHome gives the lens back and waits until
 * it has settled. If the lens is recalled early, endAtOnce ends the mode without the flight. The
 * buttons for rising, sinking and rolling only set flags, which the next OnFrame uses up.
 */
namespace Zelmar;

/// <summary>Lets the lens fly about freely while the world waits. All its own time is real time.</summary>
public class photoModeSystem : Component
{
    /// <summary>Degrees per unit of look input; the follow rates are shares per second.</summary>
    public float rotationSpeed;
    public float smoothCameraRotationSpeedVertical, smoothCameraRotationSpeedHorizontal;
    /// <summary>How far up and how far down it tilts.</summary>
    public Vector2 clampTiltX;
    /// <summary>Metres per second, also on the way home.</summary>
    public float movementSpeed;
    /// <summary>Degrees of roll for each press.</summary>
    public float sidesRotationSpeed = 1;
    public bool clampCameraDistance;
    public float maxCameraRadius;
    public bool canUseTurboEnabled = true;
    public float turboSpeedMultiplier = 2;

    public bool setCustomTimeScale;
    public float customTimeScale;
    public bool freezeAllCharactersOnScene;

    public EventList eventOnPhotoModeActive = new();
    public EventList eventOnPhotoModeDeactive = new();
    public EventList eventOnTakePhoto = new();

    /// <summary>Place, yaw and roll; below it the pitch.</summary>
    public Transform mainTransform, pivotTransform;
    public playerInputManager playerInput;
    public playerCamera mainPlayerCamera;
    public timeBullet mainTimeBullet;
    public menuPause pauseManager;

    public bool photoModeActive, photoModeInputActive, turboActive;
    public bool cameraRotationActive = true;
    /// <summary>On its way home; until then nothing can be switched.</summary>
    public bool resetingCamera;
    public Vector2 movementAxisValues, mouseAxisValues;
    /// <summary>x: yaw of this frame; y: pitch; degrees.</summary>
    public Vector2 currentLookAngle;

    /// <summary>
    /// The eased yaw step in degrees, turned anew each frame, so a turn fades out after the input
    /// ends.
    /// </summary>
    float currentCameraUpRotation;
    /// <summary>
    /// Where the lens was when the mode began: the centre of the sphere that maxCameraRadius
    /// allows.
    /// </summary>
    Vector3 lastCameraPosition;
    bool movingCameraUp, movingCameraDown, rotatingCameraToRight, rotatingCameraToLeft;
    lensLoan loan;

    // ---- on and off

    public void enableOrDisablePhotoMode() => setPhotoModeActiveState(!photoModeActive);
    public void inputEnableOrDisablePhotoMode() => enableOrDisablePhotoMode();

    public void setPhotoModeActiveState(bool state)
    {
        // A repeated call would take or return the lens twice, and one during the flight home
        // would take it before it has arrived; both are ignored.
        if (state == photoModeActive || resetingCamera) return;
        photoModeActive = state;
        stopTime(state);
        // Has to come before takeLens, which writes the lens's pitch into currentLookAngle.
        currentLookAngle = mouseAxisValues = movementAxisValues = Vector2.Zero;
        currentCameraUpRotation = 0;
        turboActive = false;
        if (state) takeLens();
        else
        {
            photoModeInputActive = false;
            resetCameraPosition();
        }
    }

    void stopTime(bool state)
    {
        if (freezeAllCharactersOnScene) ZLM_Utils.pauseOrResumeAllCharactersScene(state);
        // Leaving lets go of time in any case, as does entering without a custom scale. Otherwise
        // pauseManager decides which way is used, and with neither helper present time stays as it
        // is.
        if (!state || !setCustomTimeScale) Time.LetGo(this);
        else if (pauseManager) Time.Hold(this, customTimeScale);
        else if (mainTimeBullet) mainTimeBullet.slowDownFor(this, customTimeScale);
    }

    void takeLens()
    {
        // Fired before the lens's place is read, so that a listener which moves the camera is
        // taken into account.
        eventOnPhotoModeActive.Invoke();
        var lens = mainPlayerCamera.getMainCamera().Transform;
        lastCameraPosition = lens.Position;
        // Yaw goes here and pitch to the pivot; roll is dropped, so the flight starts level.
        mainTransform.SetPositionAndRotation(lens.Position, Quaternion.Euler(0, lens.EulerAngles.Y, 0));
        // Brought to a signed angle: 350 becomes -10, a slight look upwards. Left at 350, the
        // clamp in turn would throw the view to its lowest tilt.
        currentLookAngle.Y = Maths.DeltaAngle(0, lens.EulerAngles.X);
        pivotTransform.LocalRotation = Quaternion.Euler(currentLookAngle.Y, 0, 0);
        loan = mainPlayerCamera.lendLens(pivotTransform, recalled: endAtOnce);
        photoModeInputActive = true;
    }

    /// <summary>The player has died, or the scene ends.</summary>
    void endAtOnce()
    {
        // During the flight home the mode is already off and setPhotoModeActiveState has released
        // time, so that isn't done twice.
        if (photoModeActive) stopTime(false);
        photoModeActive = photoModeInputActive = resetingCamera = false;
        eventOnPhotoModeDeactive.Invoke();
    }

    // ---- home

    /// <summary>The rig looks on where the photo camera looked.</summary>
    public void setCameraDirection()
    {
        var rig = mainPlayerCamera;
        // A view that isn't free, or one used for driving, keeps its own direction.
        if (!rig.isCameraTypeFree() || rig.driving) return;
        rig.playerCameraTransform.EulerAngles = rig.playerCameraTransform.Up * mainTransform.EulerAngles.Y;
        rig.pivotCameraTransform.LocalRotation = pivotTransform.LocalRotation;
        rig.setLookAngleValue(new(0, Maths.DeltaAngle(0, pivotTransform.LocalEulerAngles.X)));
    }

    public void resetCameraPosition()
    {
        setCameraDirection();
        // With no loan running there is no lens to bring back, so the closing event fires at once.
        if (loan is not { isRunning: true })
        {
            eventOnPhotoModeDeactive.Invoke();
            return;
        }
        StartRoutine(flyHome());
    }

    IEnumerator flyHome()
    {
        resetingCamera = true;
        loan.giveBack();
        // time runs again while the lens flies home, and until it is there the player doesn't see what happens to him: so not for long
        const float mostSeconds = 0.8f;
        var lens = mainPlayerCamera.getMainCamera().Transform;
        // Distance over speed: 2 metres at 5 per second take 0.4 seconds. From 20 metres it would
        // be 4, which the limit cuts to 0.8.
        var seconds = Maths.Divide(Vector3.Distance(lens.LocalPosition, mainPlayerCamera.lensRest), movementSpeed);
        mainPlayerCamera.bringLensHome(MathF.Min(seconds, mostSeconds));
        while (mainPlayerCamera.lensIsSettling) yield return null;
        // Cleared before the event, so that a listener may already switch the mode on again.
        resetingCamera = false;
        eventOnPhotoModeDeactive.Invoke();
    }

    // ---- flying about

    protected override void OnFrame()
    {
        if (!photoModeActive || !photoModeInputActive) return;
        movementAxisValues = playerInput.getPlayerRawMovementAxisWithoutCheckingEnabled();
        mouseAxisValues = playerInput.getPlayerMouseAxis();
        turn();
        move();
        // Each flag lasts for one frame, so a held button has to report itself every frame to keep
        // its movement going.
        movingCameraUp = movingCameraDown = rotatingCameraToRight = rotatingCameraToLeft = false;
    }

    void turn()
    {
        var look = mouseAxisValues * rotationSpeed;
        if (cameraRotationActive) currentLookAngle = new(look.X, currentLookAngle.Y - look.Y);
        // Both limits are given as positive sizes, and negative pitch looks up: (80, 60) allows
        // -80 to 60.
        currentLookAngle.Y = Maths.Clamp(currentLookAngle.Y, -clampTiltX.X, clampTiltX.Y);
        // Unscaled time here and in move keeps the lens responsive while the world stands still.
        pivotTransform.LocalRotation = Maths.Slerp(pivotTransform.LocalRotation, Quaternion.Euler(currentLookAngle.Y, 0, 0),
            smoothCameraRotationSpeedVertical * Time.UnscaledDelta);
        currentCameraUpRotation =
            Maths.Lerp(currentCameraUpRotation, currentLookAngle.X, smoothCameraRotationSpeedHorizontal * Time.UnscaledDelta);
        mainTransform.Rotate(Vector3.Up, currentCameraUpRotation);
        // Pressing both sides cancels out. The roll is a fixed step per reported press and isn't
        // scaled by time.
        if (rotatingCameraToRight != rotatingCameraToLeft)
            mainTransform.Rotate(Vector3.Forward, rotatingCameraToRight ? -sidesRotationSpeed : sidesRotationSpeed);
    }

    void move()
    {
        // Stick movement follows the view, pitch included, while the up and down buttons keep to
        // the world's vertical.
        var way = pivotTransform.Forward * movementAxisValues.Y + pivotTransform.Right * movementAxisValues.X;
        if (movingCameraUp) way += Vector3.Up;
        if (movingCameraDown) way -= Vector3.Up;
        var speed = turboActive ? movementSpeed * turboSpeedMultiplier : movementSpeed;
        var place = mainTransform.Position + way * speed * Time.UnscaledDelta;
        // Beyond the radius the place is pulled back along the line to the start: at 12 metres
        // with a radius of 10 it ends up at 10, so the lens slides along the sphere.
        if (clampCameraDistance) place = lastCameraPosition + Maths.ClampLength(place - lastCameraPosition, maxCameraRadius);
        mainTransform.Position = place;
    }

    // ---- buttons

    public void takePhoto() => eventOnTakePhoto.Invoke();

    /// <summary>
    /// The mode is checked here and not in takePhoto, which fires its event whenever it is called.
    /// </summary>
    public void inputTakePhoto()
    {
        if (photoModeActive) takePhoto();
    }

    public void inputToogleCameraRotation()
    {
        if (photoModeActive) cameraRotationActive = !cameraRotationActive;
    }

    public void inputSetTurboMode(bool state)
    {
        if (photoModeActive && canUseTurboEnabled) turboActive = state;
    }

    /// <summary>
    /// Outside the mode a press stores false, so no old press moves the lens when the mode begins;
    /// the three below work alike.
    /// </summary>
    public void inputMoveCameraUp() => movingCameraUp = photoModeActive;
    public void inputMoveCameraDown() => movingCameraDown = photoModeActive;
    public void inputRotategCameraToRight() => rotatingCameraToRight = photoModeActive;
    public void inputRotateCameraToLeft() => rotatingCameraToLeft = photoModeActive;
}
