/*
 * Shows the chosen thing's model through one objectPreview and runs the close-up view on top of
 * it. Input methods only set flags, and movePreview turns, zooms and advances the model from
 * OnFrame while the menu is open. examineCurrentObject switches the view for a slot. For a pickup
 * in the world, examineCurrentPickupObject opens the menu first, and leaving the view closes the
 * menu again. setOpenOrCloseInventoryMenuState calls leaveExamineView on opening and on closing,
 * so no examine state outlives either.
 */
namespace Zelmar;

/// <summary>The model of the chosen thing, and the view in which it is looked at closely: also before it is picked up.</summary>
public partial class inventoryManager
{
    public Camera inventoryCamera;
    public Light inventoryLight;
    /// <summary>Models are put here, and on its layer.</summary>
    public Transform lookObjectsPosition;
    public float rotationSpeed;

    /// <summary>Degrees of view per second.</summary>
    public float zoomSpeed;
    /// <summary>With the next: the narrowest and the widest view, for things without a range of their own.</summary>
    public float maxZoomValue;
    public float minZoomValue;

    public bool examineObjectBeforeStoreEnabled;
    public SceneObject examineObjectPanel;
    public Text examineObjectName;
    public Text examineObjectDescription;
    public SceneObject takeObjectInExaminePanelButton;

    public float distanceToPlaceObjectInCamera = 10;
    public float placeObjectInCameraSpeed = 10;
    public int numberOfRotationsObjectInCamera = 3;
    /// <summary>Seconds for all of the turns.</summary>
    public float placeObjectInCameraRotationSpeed = 0.02f;
    public float extraCameraFovOnExamineObjects = 20;

    public bool examiningObject;
    public pickUpObject currentPickupObject;

    /// <summary>
    /// Turns degrees into radians: an axis value of 1 at a rotationSpeed of 10 gives about 0.175.
    /// </summary>
    const float turnPerAxisUnit = MathF.PI / 180;
    const float pauseAfterTaking = 0.5f;

    objectPreview madePreview;
    bool enableRotation, zoomingIn, zoomingOut;
    /// <summary>
    /// The camera's view as prepareMenu found it, before any zoom; the menu returns to it on each
    /// opening and closing.
    /// </summary>
    float originalFov;

    /// <summary>
    /// Built on first access from the camera and position set at that moment; assigning others
    /// later doesn't reach it. Go through this property, as madePreview may still be null.
    /// </summary>
    objectPreview preview => madePreview ??= new(inventoryCamera, lookObjectsPosition);
    bool hasOwnZoom => currentInventoryObjectManager && currentInventoryObjectManager.useZoomRange;
    /// <summary>
    /// The view to settle on: the thing's own starting zoom if it has a range, else the camera's.
    /// </summary>
    float restingFov => hasOwnZoom ? currentInventoryObjectManager.initialZoom : originalFov;

    public SceneObject objectInCamera => preview.objectInCamera;

    public bool playerIsExaminingInventoryObject() => examiningObject;
    public void setExamineObjectBeforeStoreEnabledState(bool state) => examineObjectBeforeStoreEnabled = state;
    public void setCurrentPickupObject(pickUpObject pickup) => currentPickupObject = pickup;

    public void destroyObjectInCamera() => preview.clear();
    /// <summary>
    /// Stays false while there is no model to turn.
    /// </summary>
    public void enableObjectRotation() => enableRotation = objectInCamera;
    public void disableObjectRotation() => enableRotation = false;
    public void placeObjectInCameraPosition() => preview.flyIn(distanceToPlaceObjectInCamera, placeObjectInCameraSpeed);
    public void placeObjectInCameraRotation() => preview.spin(numberOfRotationsObjectInCamera, placeObjectInCameraRotationSpeed);
    public void stopObjectInCameraPositionMovevement() => preview.stopFlying();
    public void stopObjectInCameraRotationMovevement() => preview.stopSpinning();

    public void adjustCameraFovToSeeInventoryObject() => checkResetCameraFov(restingFov);
    public void checkResetCameraFov(float targetValue) => preview.easeFovTo(targetValue);
    public void zoomInEnabled() => zoomingIn = true;
    public void zoomInDisabled() => zoomingIn = false;
    public void zoomOutEnabled() => zoomingOut = true;
    public void zoomOutDisabled() => zoomingOut = false;
    /// <summary>
    /// A press counts only while the menu is open, but a release clears the flag at any time.
    /// </summary>
    public void inputSetZoomInState(bool state) => zoomingIn = state && inventoryEnabled && inventoryOpened;
    public void inputSetZoomOutState(bool state) => zoomingOut = state && inventoryEnabled && inventoryOpened;

    void switchCamera(bool state)
    {
        if (inventoryCamera) inventoryCamera.Enabled = state;
        if (inventoryLight) inventoryLight.Enabled = state;
    }

    void movePreview()
    {
        if (playerInput && (enableRotation || examiningObject))
        {
            // The mouse turns the model while rotation is enabled and wins over the movement axis,
            // which serves the examine view otherwise.
            var axisValues = enableRotation ? playerInput.getPlayerMouseAxis() : playerInput.getPlayerMovementAxis();
            preview.turn(axisValues * rotationSpeed * turnPerAxisUnit);
        }

        var currentMaxZoomValue = hasOwnZoom ? currentInventoryObjectManager.maxZoom : maxZoomValue;
        var currentMinZoomValue = hasOwnZoom ? currentInventoryObjectManager.minZoom : minZoomValue;
        // Both flags at once cancel out. Zooming in narrows the view, hence the minus: a zoomSpeed
        // of 30 over a 0.02 s frame changes it by -0.6 degrees.
        if (zoomingIn != zoomingOut)
            preview.zoom(getDeltaTime() * (zoomingIn ? -zoomSpeed : zoomSpeed), currentMaxZoomValue, currentMinZoomValue);
        preview.advance(getDeltaTime(), zoomSpeed);
    }

    // ---- the examine view

    public void examineCurrentObject(bool state)
    {
        // A repeated call does nothing. Opening needs a chosen thing, closing doesn't.
        if (state == examiningObject || state && !isCurrentObjectNotNull()) return;
        ZLM_Utils.setSelectedGameObjectOnUI(ignoreCheckGamepad: false, isUsingGamepad: false, null, showDebugPrint);
        examiningObject = state;
        hudParts.show(examineObjectPanel, state);
        // Hidden for things already owned; examineCurrentPickupObject shows it again after this
        // call.
        hudParts.show(takeObjectInExaminePanelButton, false);
        checkInventoryOptionsOnSlot(false);
        blurBehind(state ? examineObjectPanel : inventoryPanel);

        if (state)
        {
            inventoryTexts.write(examineObjectName, inventoryTexts.localized(currentInventoryObject.Name));
            inventoryTexts.write(examineObjectDescription, inventoryTexts.localized(currentInventoryObject.objectInfo));
            placeObjectInCameraPosition();
            placeObjectInCameraRotation();
            // Starts wider than the resting view: from 60 degrees the default extra of 20 gives
            // 80.
            preview.setFov(restingFov + extraCameraFovOnExamineObjects);
            return;
        }
        stopObjectInCameraPositionMovevement();
        stopObjectInCameraRotationMovevement();
        // With a pickup the menu was opened only for this view, so it closes as well.
        if (currentPickupObject) openOrCloseInventory(false);
    }

    void leaveExamineView()
    {
        // Clears the flags directly, because examineCurrentObject(false) would close the menu if a
        // pickup were still set.
        examiningObject = enableRotation = zoomingIn = zoomingOut = false;
        currentPickupObject = null;
        hudParts.show(examineObjectPanel, false);
        destroyObjectInCamera();
    }

    /// <returns>Whether the view opened.</returns>
    public bool examineCurrentPickupObject(inventoryInfo pickupRecord)
    {
        // Opening runs leaveExamineView, which clears currentPickupObject, so
        // setCurrentPickupObject has to be called after this method.
        openOrCloseInventory(true);
        // openOrCloseInventory may refuse, for instance while the game is paused or a device is in
        // use.
        if (!inventoryOpened) return false;

        // Opening has cleared the choice or pressed the first slot, so the pickup's record must be
        // set before examineCurrentObject reads it.
        setObjectInfo(new(pickupRecord));
        examineCurrentObject(true);
        hudParts.show(takeObjectInExaminePanelButton, true);
        adjustCameraFovToSeeInventoryObject();
        // Replaces the plain name that examineCurrentObject wrote, giving for example "Ammo x 30".
        inventoryTexts.write(examineObjectName, $"{inventoryTexts.localized(pickupRecord.Name)} x {pickupRecord.amount}");
        return true;
    }

    public void confirmToPickCurrentObjectInExaminingPanel()
    {
        if (!currentPickupObject) return;
        // Read before the view is left, since that closes the menu and sets inventoryOpened to
        // false.
        var wasOpen = inventoryOpened;
        // The pickup is taken first, because leaving the view clears currentPickupObject.
        currentPickupObject.pickObjectByButton();
        examineCurrentObject(false);
        // Closing already asked for this with ignoreActionActiveCheck false; here it is asked
        // again with that check ignored.
        if (wasOpen && pauseManager)
            pauseManager.enableOrDisablePlayerMenu(false, pausePlayerMovement: true, ignoreActionActiveCheck: true);
    }

    public void inputConfirmToPickCurrentObjectInExaminingPanel()
    {
        if (!currentPickupObject || !examiningObject) return;
        confirmToPickCurrentObjectInExaminingPanel();
        // or the same press would also use whatever else is near
        if (usingDevicesManager) usingDevicesManager.setPauseUseDeviceButtonForDurationState(pauseAfterTaking);
    }
}
