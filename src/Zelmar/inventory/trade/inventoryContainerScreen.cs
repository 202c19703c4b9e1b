namespace Zelmar;

/// <summary>
/// What the screens of vendors and banks have in common: the thing that is chosen, its model to be turned and zoomed, how many of it,
/// and a way out that also closes the container.
/// </summary>
public abstract class inventoryContainerScreen : Component
{
    /// <summary>Degrees of view per second.</summary>
    public float zoomSpeed;
    /// <summary>With the next: the narrowest and the widest view, for things without a range of their own.</summary>
    public float maxZoomValue;
    public float minZoomValue;
    public float rotationSpeed;
    public bool useBlurUIPanel = true;

    /// <summary>Seconds between two steps of a held button, at first and after the wait below.</summary>
    public float configureNumberObjectsToUseRate = 0.4f;
    public float fasterNumberObjectsToUseRate = 0.1f;
    public float waitTimeToUseFasterNumberObjectsToUseRate = 1;

    public string mainInventoryManagerName = "Main Inventory Manager";
    public bool showDebugPrint;

    // ---- the screen

    public Camera inventoryCamera;
    /// <summary>Shows what that camera sees.</summary>
    public RawImage inventoryMenuRenderTexture;
    public Transform lookObjectsPosition;
    public Text numberOfObjectsToUseText;

    // ---- partners

    public inventoryManager playerInventoryManager;
    public usingDevicesSystem usingDevicesManager;
    public inventoryListManager mainInventoryManager;
    public playerInputManager playerInput;
    public menuPause pauseManager;

    // ---- its state

    public bool menuOpened;
    public inventoryInfo currentInventoryObject;
    public int numberOfObjectsToUse;
    public SceneObject currentInventoryBankObject;
    public inventoryBankSystem currentInventoryBankSystem;

    const float turnPerAxisUnit = MathF.PI / 180;

    readonly heldSteps steps = new();
    objectPreview madePreview;
    inventoryObject currentInventoryObjectManager;
    bool enableRotation, zoomingIn, zoomingOut, equippingWasPaused;
    float originalFov;

    objectPreview preview => madePreview ??= new(inventoryCamera, lookObjectsPosition);
    bool hasOwnZoom => currentInventoryObjectManager && currentInventoryObjectManager.useZoomRange;
    protected float restingFov => hasOwnZoom ? currentInventoryObjectManager.initialZoom : originalFov;
    public SceneObject objectInCamera => preview.objectInCamera;

    protected inventoryListManager catalog => mainInventoryManager
        ? mainInventoryManager
        : mainInventoryManager = hudParts.findManager<inventoryListManager>(mainInventoryManagerName);

    /// <summary>The name under which the pause controller knows it.</summary>
    protected abstract string menuName { get; }
    protected abstract SceneObject menuRoot { get; }
    protected abstract void fillOrEmpty(bool opening);

    public void setCurrentInventoryBankObject(SceneObject bank) => currentInventoryBankObject = bank;

    protected override void OnStart()
    {
        if (inventoryCamera)
        {
            originalFov = inventoryCamera.FieldOfView;
            inventoryCamera.Enabled = false;
        }
        hudParts.show(menuRoot, false);
    }

    // ---- opening and closing

    protected void openOrCloseMenu(bool state)
    {
        if (menuOpened == state) return;
        menuOpened = state;
        if (pauseManager) pauseManager.openOrClosePlayerMenu(state, menuRoot ? menuRoot.Transform : null, useBlurUIPanel);
        hudParts.show(menuRoot, state);
        if (pauseManager) pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: true);
        pauseEquipping(state);

        fillOrEmpty(state);
        if (pauseManager) pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
        if (inventoryCamera) inventoryCamera.Enabled = state;
        if (!state && playerInventoryManager) playerInventoryManager.updateAllWeaponSlotAmmo();
    }

    /// <summary>Or every weapon that comes into the bag would be drawn behind the window.</summary>
    void pauseEquipping(bool state)
    {
        if (!playerInventoryManager) return;
        if (state) equippingWasPaused = playerInventoryManager.equipWeaponsWhenPickedPaused;
        playerInventoryManager.setEquipWeaponsWhenPickedPausedState(state || equippingWasPaused);
    }

    /// <summary>Through the container, which closes this screen; or without it, where it is gone.</summary>
    protected void leave()
    {
        if (currentInventoryBankSystem) currentInventoryBankSystem.setUsingInventoryBankState(false);
        if (menuOpened)
        {
            openOrCloseMenu(false);
            if (pauseManager) pauseManager.setUsingDeviceState(false);
        }
        if (usingDevicesManager) usingDevicesManager.updateClosestDeviceList();
    }

    protected override void OnFrame()
    {
        if (!menuOpened) return;
        if (!currentInventoryBankSystem)
        {
            leave();
            return;
        }
        movePreview();
        var (now, rates) = (clock.getTimeTime(), (configureNumberObjectsToUseRate, fasterNumberObjectsToUseRate));
        if (steps.due(now, rates, waitTimeToUseFasterNumberObjectsToUseRate) is var step && step > 0) addObjectToUse();
        else if (step < 0) removeObjectToUse();
        followInput();
    }

    /// <summary>It goes on when the window has stopped the game.</summary>
    protected inventoryManager clock => playerInventoryManager;

    protected virtual void followInput() { }

    // ---- how many

    public abstract void addObjectToUse();
    public abstract void removeObjectToUse();
    public abstract void resetNumberOfObjectsToUse();

    public void startToAddObjectToUse() => steps.start(1, clock.getTimeTime());
    public void startToRemoveObjectToUse() => steps.start(-1, clock.getTimeTime());
    public void stopToAddObjectToUse() => steps.stop(1);
    public void stopToRemoveObjectToUse() => steps.stop(-1);

    // ---- the model

    protected void showModelOf(inventoryInfo entry)
    {
        currentInventoryObjectManager = entry != null && catalog
            ? catalog.getInventoryObjectComponentByInventoryGameObject(entry.inventoryGameObject)
            : null;
        if (!currentInventoryObjectManager && entry != null && entry.inventoryGameObject)
            currentInventoryObjectManager = entry.inventoryGameObject.GetComponentInChildren<inventoryObject>();
        hudParts.show(inventoryMenuRenderTexture, entry != null);
        if (entry != null) preview.show(entry.inventoryGameObject, currentInventoryObjectManager);
        else destroyObjectInCamera();
    }

    public void destroyObjectInCamera()
    {
        disableObjectRotation();
        preview.clear();
    }

    public void enableObjectRotation() => enableRotation = objectInCamera;
    public void disableObjectRotation() => enableRotation = false;
    public void zoomInEnabled() => zoomingIn = true;
    public void zoomInDisabled() => zoomingIn = false;
    public void zoomOutEnabled() => zoomingOut = true;
    public void zoomOutDisabled() => zoomingOut = false;
    protected void setFov(float degrees) => preview.setFov(degrees);
    protected void easeFovTo(float degrees) => preview.easeFovTo(degrees);

    void movePreview()
    {
        if (enableRotation && playerInput) preview.turn(playerInput.getPlayerMouseAxis() * rotationSpeed * turnPerAxisUnit);
        var narrowest = hasOwnZoom ? currentInventoryObjectManager.maxZoom : maxZoomValue;
        var widest = hasOwnZoom ? currentInventoryObjectManager.minZoom : minZoomValue;
        if (zoomingIn != zoomingOut) preview.zoom(clock.getDeltaTime() * (zoomingIn ? -zoomSpeed : zoomSpeed), narrowest, widest);
        preview.advance(clock.getDeltaTime(), zoomSpeed);
    }
}
