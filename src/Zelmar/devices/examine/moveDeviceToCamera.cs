/*
 * Carries a device between its home and a spot before the camera. moveCamera starts either bring
 * or takeBack; both change the parent, set a target local to it and leave the trip to
 * checkCameraPosition, which glides or jumps. Trips end in arrive, which restores layers,
 * colliders and body only when the device is no longer in use, so they stay altered during the
 * flight home. Zoom and the resets set a new target and start the trip again. OnStart has to run
 * first, as it records the home, the distance and the layers.
 */
using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>On a small device: in use it flies before its user's camera, which draws it over the world, and home again after.</summary>
public partial class moveDeviceToCamera : closeLook
{
    public SceneObject deviceGameObject;
    public float distanceFromCamera;
    public bool rotateObjectOnCameraDirectionEnabled = true;

    public float zoomSpeed;
    public float minZoomDistance, maxZoomDistance;

    /// <summary>That of the camera that draws what is examined.</summary>
    public string layerToExaminateDevices = "";
    public bool activateExaminateObjectSystem;
    public examineObjectSystem examineObjectManager;
    /// <summary>Shows it before the blurred world.</summary>
    public bool useBlurUIPanel;
    public bool hideMouseCursorIfUsingGamepad;

    // ---- its body and colliders

    public bool objectHasActiveRigidbody;
    public Body mainRigidbody;
    public Collider deviceTrigger;
    /// <summary>It is not to be used again.</summary>
    public bool ignoreDeviceTriggerEnabled;
    public List<Collider> colliderListToDisable = new();
    /// <summary>They stay, but don't push the player. When there are none, all that it has.</summary>
    public List<Collider> colliderListButtons = new();
    public bool useListOfDisabledObjects;
    public List<SceneObject> disabledObjectList = new();

    Transform deviceTransform;
    (Transform Parent, Vector3 Position, Quaternion Rotation) home;
    /// <summary>
    /// Both targets are local to the parent of the moment, so the parent is changed before they are
    /// set.
    /// </summary>
    Vector3 devicePositionTarget;
    Quaternion deviceRotationTarget;
    /// <summary>
    /// Zooming overwrites distanceFromCamera, so the starting value is kept here for the next use
    /// and for resetRotationAndPosition.
    /// </summary>
    float originalDistanceFromCamera;
    /// <summary>At its place, and not on the way there either.</summary>
    public bool isHome { get; private set; } = true;
    Routine way;

    usingDevicesSystem finder => mainPlayerComponentsManager.mainUsingDevicesSystem;
    menuPause menus => mainPlayerComponentsManager.mainPauseManager;

    public moveDeviceToCamera()
    {
        (cameraMovementSpeedThirdPerson, cameraMovementSpeedFirstPerson) = (2, 1);
        disableInteractionTouchButtonOnUsingDevice = true;
    }

    protected override void OnStart()
    {
        // The defaults come first, because the home, the layers and the colliders below are all
        // read from this object.
        if (!deviceGameObject) deviceGameObject = SceneObject;
        deviceTransform = deviceGameObject.Transform;
        rememberHome();
        originalDistanceFromCamera = distanceFromCamera;
        setLayerList();
        if (colliderListButtons.Count == 0)
            colliderListButtons.AddRange(deviceGameObject.GetComponentsInChildren<Collider>().Where(static part => !part.IsTrigger));
        if (useListOfDisabledObjects) disabledObjectList.ForEach(static thing => thing.SetActive(false));
        if (activateExaminateObjectSystem && !examineObjectManager) examineObjectManager = GetComponent<examineObjectSystem>();
        if (objectHasActiveRigidbody && !mainRigidbody) mainRigidbody = GetComponent<Body>();
    }

    void rememberHome() => home = (deviceTransform.Parent, deviceTransform.LocalPosition, deviceTransform.LocalRotation);

    public override void moveCamera(bool state)
    {
        // A repeated state is ignored, so bring and takeBack alternate.
        if (state == deviceEnabled || !mainPlayerComponentsManager) return;
        // Set before the trip starts: without a glide, arrive runs inside this same call and reads
        // it to tell coming from going.
        deviceEnabled = state;
        if (state) bring();
        else takeBack();
        if (activateExaminateObjectSystem && examineObjectManager) examineObjectManager.examineDevice();
    }

    void bring()
    {
        // The device may still be flying home from the last use; left running, that trip would
        // pull against the new one.
        StopRoutine(way);
        setRigidbodyState(true);
        holdPlayer(hold.cursor | hold.leftStick | hold.touchZones);

        distanceFromCamera = originalDistanceFromCamera;
        // An object with a body may have been moved since the last use, so its home is taken
        // afresh, without a parent and thus in world space. Caught on its way back it is not at
        // home, and the older home stays valid instead of a point in mid-flight.
        if (objectHasActiveRigidbody && isHome)
        {
            deviceTransform.SetParent(null);
            rememberHome();
        }
        isHome = false;
        deviceTransform.SetParent(mainPlayerComponentsManager.mainPlayerCamera.getMainCamera().Transform);
        // Read after the change of parent, so that the rotation it keeps is the one relative to
        // the camera.
        setTargets(new(0, 0, distanceFromCamera),
            rotateObjectOnCameraDirectionEnabled ? Quaternion.Identity : deviceTransform.LocalRotation);
        setColliderListState(false);
        setLayerListState(false);
        finder.setExamineteDevicesCameraState(true, useBlurUIPanel);
        showBlur(true);
        checkCameraPosition();
    }

    void takeBack()
    {
        if (!currentPlayer) return;
        letPlayerGo();
        // The cursor goes back to what the lock demands: hidden if locked, otherwise visible.
        if (hideMouseCursorIfUsingGamepad) menuPause.setCursorVisibleState(Devices.CursorLock != CursorLock.Locked);
        showBlur(false);
        // The home pose is local to this parent, so the same numbers would mean another place
        // under the camera.
        deviceTransform.SetParent(home.Parent);
        setTargets(home.Position, home.Rotation);
        checkCameraPosition();
    }

    /// <summary>Whoever takes up his mouse meanwhile sees its cursor again.</summary>
    protected override void OnFrame()
    {
        // With a gamepad the cursor still shows while the game is paused.
        if (deviceEnabled && hideMouseCursorIfUsingGamepad && menus)
            menuPause.setCursorVisibleState(!menus.isUsingGamepad() || menus.isGamePaused());
    }

    void showBlur(bool state)
    {
        if (!useBlurUIPanel) return;
        var panel = finder.getExamineObjectRenderTexturePanel();
        if (state && panel) panel.SetActive(true);
        if (menus) menus.changeBlurUIPanelValue(this, state, finder.getExamineObjectBlurPanelParent(), useBlurUIPanel: true);
    }

    // ---- the way

    void setTargets(Vector3 position, Quaternion rotation) => (devicePositionTarget, deviceRotationTarget) = (position, rotation);

    /// <summary>Switched off, it is at home at once.</summary>
    public void checkCameraPosition()
    {
        // One trip at a time: two glides would both write to the same transform.
        StopRoutine(way);
        if (smoothCameraMovement && IsActiveAndEnabled)
        {
            way = StartRoutine(move());
            return;
        }
        deviceTransform.SetLocalPositionAndRotation(devicePositionTarget, deviceRotationTarget);
        arrive();
    }

    IEnumerator move()
    {
        yield return glide(deviceTransform, () => (devicePositionTarget, deviceRotationTarget));
        arrive();
    }

    void arrive()
    {
        if (deviceEnabled) return;
        isHome = true;
        setColliderListState(true);
        setLayerListState(true);
        setRigidbodyState(false);
        // The device itself is restored by now, with or without a player; the rest is reached
        // through the player's finder.
        if (!currentPlayer) return;
        finder.setExamineteDevicesCameraState(false, useBlurUIPanel);
        var panel = useBlurUIPanel ? finder.getExamineObjectRenderTexturePanel() : null;
        if (panel) panel.SetActive(false);
    }

    // ---- nearer, farther, and as it came

    public void changeDeviceZoom(bool zoomIn)
    {
        // The step is scaled by the frame time, so zoomSpeed is distance per second. Math.Clamp
        // throws when the lower limit exceeds the upper, hence the Max: limits of 0.5 and 0 become
        // 0.5 and 0.5, and the distance is held there.
        distanceFromCamera = Math.Clamp(distanceFromCamera + (zoomIn ? 1 : -1) * Time.Delta * zoomSpeed, minZoomDistance,
            MathF.Max(minZoomDistance, maxZoomDistance));
        // The present rotation becomes the target, so a zoom doesn't undo how the user has turned
        // the device.
        setTargets(new(0, 0, distanceFromCamera), deviceTransform.LocalRotation);
        checkCameraPosition();
    }

    public void resetRotation()
    {
        // Only the turn is undone; the place it has at this moment becomes the target.
        setTargets(deviceTransform.LocalPosition, Quaternion.Identity);
        checkCameraPosition();
    }

    public void resetRotationAndPosition()
    {
        // The stored distance is reset as well, or the next zoom step would jump back to the old
        // one.
        distanceFromCamera = originalDistanceFromCamera;
        setTargets(new(0, 0, distanceFromCamera), Quaternion.Identity);
        checkCameraPosition();
    }

    /// <summary>
    /// Only the flag changes here; the trigger follows at the next setColliderListState.
    /// </summary>
    public void setIgnoreDeviceTriggerEnabledState(bool state) => ignoreDeviceTriggerEnabled = state;
}
