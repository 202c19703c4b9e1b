/*
 * Follows the use of an electronicDevice and lets its user handle the thing meanwhile.
 * examineDevice is called at the start and end of a use; it fetches the player's components and
 * camera first, then sets usingDevice and tells the companion. From then on OnFrame turns touches,
 * mouse or gamepad into rotation about the camera's axes, while the input methods zoom, reset,
 * cancel or show the message. To end the use it presses the device's button through the finder
 * rather than changing its own state.
 */
namespace Zelmar;

/// <summary>A thing in front of the camera: it can be turned, brought nearer, read, and pressed in places.</summary>
public partial class examineObjectSystem : Component
{
    const float reach = 20;
    /// <summary>What a pixel under a finger counts, as a mouse does.</summary>
    const float perPixel = 0.1f;

    public bool objectCanBeRotated;
    /// <summary>A tenth of it in radians for each unit of the look axis.</summary>
    public float rotationSpeed;
    public bool horizontalRotationEnabled = true, verticalRotationEnabled = true;
    public bool zoomCanBeUsed;
    public bool rotationEnabled = true;

    public bool activateActionScreen = true;
    public string actionScreenName = "Examine Object";
    public bool useExamineMessage;
    public string examineMessage = "";
    public bool useSecundaryCancelExamineFunction;
    public EventList secundaryCancelExamineFunction = new();

    /// <summary>It carries an interface of its own.</summary>
    public bool objectUsesCanvas;
    public Canvas mainCanvas;
    /// <summary>A finger that lands on it works the interface, and does not turn the thing.</summary>
    public bool useTriggerOnTopOfCanvas;
    public SceneObject triggerOnTopOfCanvas;

    public Transform objectTransform;
    public moveDeviceToCamera moveDeviceToCameraManager;
    public electronicDevice electronicDeviceManager;
    public Collider mainCollider;
    public AudioSource mainAudioSource;

    public bool usingDevice;
    public bool rotationPaused;
    public bool showingMessage;

    SceneObject currentPlayer;
    /// <summary>
    /// Not cleared when the use ends, so that the closing steps still reach the player's input,
    /// finder and companion.
    /// </summary>
    playerComponentsManager user;
    Camera deviceCamera;
    bool touching;
    /// <summary>Also while something on it is worked at, and the thing itself keeps still.</summary>
    bool isInHand;

    usingDevicesSystem finder => user ? user.mainUsingDevicesSystem : null;
    examineObjectSystemPlayerManagement companion => user ? user.mainExamineObjectSystemPlayerManagement : null;

    protected override void OnStart()
    {
        if (!objectTransform) objectTransform = Transform;
        if (!moveDeviceToCameraManager) moveDeviceToCameraManager = GetComponent<moveDeviceToCamera>();
        if (!electronicDeviceManager) electronicDeviceManager = GetComponent<electronicDevice>();
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        foreach (var place in examinePlaceList) place.soundOnPressAudioElement.takeOver(place.soundOnPress, mainAudioSource);
    }

    // ---- being examined

    /// <summary>Follows the use of the device.</summary>
    public void examineDevice()
    {
        // Without a device there is nothing to ask, so isInHand is passed in and each call
        // switches it over.
        var state = electronicDevice.isInUse(electronicDeviceManager, isInHand);
        // An end without a start is dropped, because electronicDevice fires its function even when
        // the state has not changed.
        if (!state && !isInHand) return;
        isInHand = state;
        // Comes before setExamineDeviceState, which finds the companion through the user fetched
        // here.
        if (state) getPlayerComponents();
        else if (showingMessage) showExamineMessage(false);
        setExamineDeviceState(state);
        if (activateActionScreen && user) user.mainPlayerInputManager.enableOrDisableActionScreen(actionScreenName, state);
    }

    public void setExamineDeviceState(bool state)
    {
        usingDevice = state;
        // A pause or a finger left over from this use must not carry into the next.
        if (!state) touching = rotationPaused = false;
        if (companion) companion.setExaminingObjectState(state);
    }

    public void getPlayerComponents()
    {
        // The player comes from the device alone. Without one no camera is found here, and OnFrame
        // does not turn the thing.
        currentPlayer = electronicDeviceManager ? electronicDeviceManager.currentPlayer : null;
        if (!currentPlayer) return;
        user = currentPlayer.GetComponent<playerComponentsManager>();
        if (companion) companion.setcurrentExanimeObject(this);
        deviceCamera = finder.getExaminateDevicesCamera();
        if (objectUsesCanvas && mainCanvas) mainCanvas.Camera = deviceCamera;
    }

    public void stopExamineDevice()
    {
        // Works like a press of the use button, so the device decides. This object's state changes
        // only when examineDevice is called in turn.
        if (finder) finder.useDevice();
    }

    public void disableAndRemoveExamineDevice()
    {
        // Without a finder nothing happens at all, so the thing is not retired while still listed.
        if (!finder) return;
        retire();
        finder.removeDeviceFromListExternalCall(SceneObject);
    }

    void retire()
    {
        if (moveDeviceToCameraManager) moveDeviceToCameraManager.setIgnoreDeviceTriggerEnabledState(true);
        if (mainCollider) mainCollider.Enabled = false;
    }

    public void cancelExamine()
    {
        if (secundaryCancelExamineFunction.BoundCount > 0) secundaryCancelExamineFunction.Invoke();
    }

    public void pauseOrResumePlayerInteractionButton(bool state)
    {
        // The finder asks for enabled and the caller says paused, hence the reversal.
        if (finder) finder.setUseDeviceButtonEnabledState(!state);
    }

    public void showExamineMessage(bool state)
    {
        showingMessage = state;
        // Fetched again because the device may have passed to another player since the use began.
        getPlayerComponents();
        if (!finder) return;
        if (state) finder.checkShowObjectMessage(examineMessage, waitTime: 0);
        else finder.stopShowObjectMessage();
    }

    // ---- turning

    public void setRotationState(bool state) => rotationPaused = !state;

    /// <summary>
    /// rotationPaused is cleared when the use ends, while rotationEnabled lasts from one use to the
    /// next.
    /// </summary>
    bool canBeTurned => usingDevice && objectCanBeRotated && rotationEnabled && !rotationPaused;

    protected override void OnFrame()
    {
        // A finger still down after a pause has to be lifted and set down again before it turns
        // the thing.
        if (Time.Delta == 0) touching = false; // the menu has the finger
        if (!canBeTurned || !deviceCamera || Time.Delta == 0) return;
        foreach (var touch in touchJoystick.getTouches())
        {
            // Where the finger lands decides for the whole drag: one that begins on the interface
            // does not turn the thing, even if it slides off. On a touch platform 30 pixels count
            // as 3 units; otherwise the look axis is used.
            if (touch.Phase == TouchPhase.Began) touching = !isOnCanvas(touch.Position);
            else if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) touching = false;
            else if (touching) turn(touchJoystick.checkTouchPlatform() ? touch.Delta * perPixel : lookAxis);
        }
        // The stick is read outside the loop, as it brings no touches, and only while no drag is
        // turning the thing.
        if (!touching && user.mainPlayerInputManager.isUsingGamepad()) turn(lookAxis);
    }

    Vector2 lookAxis => user.mainPlayerInputManager.getPlayerMouseAxis();

    bool isOnCanvas(Vector2 pixel)
    {
        if (!objectUsesCanvas || !useTriggerOnTopOfCanvas || !triggerOnTopOfCanvas) return false;
        var ray = deviceCamera.ScreenRay(pixel);
        // The trigger has to be the first thing the ray meets, so something in front of it hides
        // it. The mask leaves out what this camera does not show.
        return Physics.Raycast(ray.Origin, ray.Direction, out var hit, reach, deviceCamera.CullingMask) &&
            hit.Collider.SceneObject == triggerOnTopOfCanvas;
    }

    void turn(Vector2 axis)
    {
        // With a rotationSpeed of 10 the factor is 10 × 0.01745 × 10, about 1.75 for each unit of
        // the axis.
        var degrees = axis * (rotationSpeed * Maths.Deg2Rad * 10);
        var eye = deviceCamera.Transform;
        // The new turn is multiplied from the left, so it goes about the camera's axis and not the
        // thing's own. A sideways drag therefore looks the same however the thing is already
        // turned.
        if (horizontalRotationEnabled) objectTransform.Rotation = Maths.AngleAxis(-degrees.X, eye.Up) * objectTransform.Rotation;
        if (verticalRotationEnabled) objectTransform.Rotation = Maths.AngleAxis(degrees.Y, eye.Right) * objectTransform.Rotation;
    }

    // ---- what its user presses

    public void inputSetZoomValue(bool state)
    {
        // Zoom and both resets obey canBeTurned too, so a paused rotation holds them back as well.
        if (canBeTurned && zoomCanBeUsed) moveDeviceToCameraManager.changeDeviceZoom(state);
    }

    public void inputResetRotation()
    {
        if (canBeTurned && zoomCanBeUsed) moveDeviceToCameraManager.resetRotation();
    }

    public void inputResetRotationAndPosition()
    {
        if (canBeTurned && zoomCanBeUsed) moveDeviceToCameraManager.resetRotationAndPosition();
    }

    public void inputCancelExamine()
    {
        if (usingDevice && useSecundaryCancelExamineFunction) cancelExamine();
    }

    public void inputCheckIfMessage()
    {
        // The same press shows the message and takes it away again.
        if (usingDevice && useExamineMessage) showExamineMessage(!showingMessage);
    }
}
