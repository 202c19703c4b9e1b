/*
 * Keeps the list of devices within reach and asks at every physics step which of them is chosen
 * and where its prompt goes. Trigger events pass through checkTriggerInfo to meet and leave, which
 * add and remove entries; other code may do the same through the public methods. New contacts are
 * ignored during a use or a ride, and everything around the character is noticed anew at the end
 * of it. Each change has to keep deviceList and deviceGameObjectList in step, since an index into
 * one is used for the other.
 */
namespace Zelmar;

/// <summary>
/// Knows what the character can use from where it stands, and uses it. A device is any object with a tagged trigger that
/// answers the messages "setCurrentUser" and "activateDevice"; a <see cref="deviceStringAction"/> gives it a prompt.
/// </summary>
public partial class usingDevicesSystem : Component
{
    /// <summary>A device that takes itself off the list waits until the use that it is in has returned.</summary>
    const float externalRemovalDelay = 0.01f;

    /// <summary>
    /// Needed both to list a device on touch and to use one.
    /// </summary>
    public bool canUseDevices;
    /// <summary>Touches nothing and chooses nothing: its brain says what to use.</summary>
    public bool usedByAI;
    public List<string> tagsForDevices = new();
    /// <summary>
    /// With this on, the objects below are refused by trigger and by addDeviceToList alike.
    /// </summary>
    public bool useGameObjectListToIgnore;
    public List<SceneObject> gameObjectListToIgnore = new();

    public Camera examinateDevicesCamera;
    public Camera examineObjectRenderCamera;
    public SceneObject examineObjectRenderTexturePanel;
    public Transform examineObjectBlurPanelParent;

    public playerController playerControllerManager;
    public grabObjects grabObjectsManager;
    public playerInputManager playerInput;
    public playerCamera playerCameraManager;
    public Camera mainCamera;
    public Transform mainCameraTransform;
    public Collider mainCollider;

    // ---- state

    /// <summary>What is within reach; the two lists have the same order.</summary>
    public List<deviceInfo> deviceList = new();
    public List<SceneObject> deviceGameObjectList = new();
    /// <summary>The chosen one.</summary>
    public SceneObject objectToUse;
    /// <summary>
    /// While set, no trigger event counts and no device is chosen.
    /// </summary>
    public bool driving;
    public SceneObject currentVehicle;
    public bool pauseVehicleGetOffInput;
    public bool examiningObject;

    deviceInfo currentDeviceInfo;
    /// <summary>
    /// The texts of the chosen device, null if it has none. Hold, named interactions and prompt all
    /// read from here.
    /// </summary>
    deviceStringAction deviceStringManager;
    /// <summary>
    /// Renewed at each physics step; readOptions picks the place of the icon by it.
    /// </summary>
    bool firstPersonActive;

    public bool deviceListContainsElements => deviceList.Count > 0;

    /// <summary>One device within reach.</summary>
    public class deviceInfo
    {
        public SceneObject deviceGameObject;
        public Transform deviceTransform;
        /// <summary>Its texts and options; none for a device without a prompt.</summary>
        public deviceStringAction options;
        /// <summary>
        /// Stays null without options.
        /// </summary>
        public Transform positionToIcon;
        /// <summary>The small marker over it while another is chosen.</summary>
        public SceneObject deviceIcon;
    }

    protected override void OnStart()
    {
        if (!mainCamera && playerCameraManager) mainCamera = playerCameraManager.getMainCamera();
        // Follows the camera lookup, because the transform is taken from the camera that may just
        // have been found.
        if (!mainCameraTransform && mainCamera) mainCameraTransform = mainCamera.Transform;
        if (iconButtonRectTransform) originalDeviceIconPosition = iconButtonRectTransform.AnchoredPosition;
        if (keepInteractionTouchButtonAlwaysActive && !usedByAI) show(touchButton, true);
    }

    protected override void OnPhysicsStep()
    {
        if (usedByAI) return;
        // Stands before the search, so that an end is noticed even with an empty list.
        checkEndOfUse();
        // Brought up to date before a device is chosen, whose icon position may depend on the
        // view.
        firstPersonActive = playerCameraManager && playerCameraManager.isFirstPersonActive();

        var isDead = playerControllerManager && playerControllerManager.isDead;
        var searches = deviceListContainsElements && !examiningObject && !driving && !isDead;
        // Minus one stands for no device; any other number is an index into deviceList.
        var chosen = searches ? getclosestDevice(activeDevicesIcons: true, checkForCameraDistance: true) : -1;
        if (chosen < 0 || !iconButtonCanBeShown)
        {
            enableOrDisableIconButton(false);
            return;
        }

        currentDeviceInfo = deviceList[chosen];
        if (searchingDevicesWithRaycast) searchDevicePart();
        placePrompt();
    }

    // ---- coming within reach, and leaving it

    protected override void OnTriggerEnter(Collider other)
    {
        // What is touched during a use is picked up at its end by noticeSurroundingsAnew.
        if (!characterUsesDevice) checkTriggerInfo(other, isEnter: true);
    }

    /// <summary>Not when only a part of the body has left, such as the ball as which it tumbles.</summary>
    protected override void OnTriggerExit(Collider other)
    {
        // Without a controller there is no body to ask, and each exit counts as leaving.
        var body = playerControllerManager ? playerControllerManager.mainCollider : null;
        if (!body || !body.Meets(other)) checkTriggerInfo(other, isEnter: false);
    }

    bool characterUsesDevice => playerControllerManager && playerControllerManager.usingDevice;

    bool isIgnored(SceneObject device) => useGameObjectListToIgnore && gameObjectListToIgnore.Contains(device);

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        // Exits are ignored during a ride as well, so the list can go stale; setDrivingState
        // empties it when the ride ends.
        if (!col || driving) return;
        var device = col.SceneObject;
        if (!tagsForDevices.Contains(device.Tag) || isIgnored(device)) return;
        if (isEnter) meet(device);
        else leave(device);
    }

    void meet(SceneObject device)
    {
        // A device that is reported twice, as after the collider has been switched off and on, is
        // listed once.
        if (!canUseDevices || usedByAI || existInDeviceList(device)) return;
        addDeviceToList(device);
        // The last entry is the one just added: ignored objects, which addDeviceToList would
        // refuse, were sorted out before. A device without options stays listed.
        if (!deviceList[^1].options) Log.Warning("WARNING: Device String Action component hasn't been configured on " + device.Name);
    }

    void leave(SceneObject device)
    {
        // The device in use has to stay until the use is over, so its leaving is only noted here
        // and made up for in endUse.
        if (isInUse && device == deviceInUse)
        {
            leftDeviceInUse = true;
            return;
        }
        if (existInDeviceList(device))
        {
            removeDeviceFromList(device);
            checkIfSetOriginalShaderToPreviousDeviceFound(device);
        }
        // With others still in reach, the next physics step chooses again.
        if (deviceListContainsElements) return;
        forgetChoice();
        // Only after the last device has gone, so that an old prompt can't come up again.
        iconButtonCanBeShown = false;
    }

    // ---- the list

    public bool existInDeviceList(SceneObject objectToCheck) => objectToCheck && deviceGameObjectList.Contains(objectToCheck);

    public void addDeviceToList(SceneObject deviceToAdd)
    {
        // Doesn't look for duplicates; a caller who may add a device twice has to ask
        // existInDeviceList first.
        if (!deviceToAdd || isIgnored(deviceToAdd)) return;
        var entry = describe(deviceToAdd);
        // Only listed devices get a marker, as removeEntry is what destroys it.
        entry.deviceIcon = makeMarker();
        deviceList.Add(entry);
        deviceGameObjectList.Add(deviceToAdd);
    }

    deviceInfo describe(SceneObject device)
    {
        var entry = new deviceInfo { deviceGameObject = device, deviceTransform = device.Transform };
        readOptions(entry);
        return entry;
    }

    void readOptions(deviceInfo entry)
    {
        var options = entry.options = entry.deviceGameObject.GetComponent<deviceStringAction>();
        if (!options) return;
        // A device may have one icon position for both views or one for each; the latter holds
        // only for the view at the time of reading.
        if (!options.useSeparatedTransformForEveryViewEnabled()) entry.positionToIcon = options.getRegularTransformForIcon();
        else entry.positionToIcon = firstPersonActive ? options.getTransformForIconFirstPerson() : options.getTransformForIconThirdPerson();
    }

    public void removeDeviceFromList(SceneObject objectToRemove)
    {
        // Runs backwards, because removing entry 2 moves entry 3 down to 2, and a forward loop
        // would skip it. All entries of the object are removed.
        for (var i = deviceList.Count - 1; i >= 0; i--)
            if (deviceGameObjectList[i] == objectToRemove) removeEntry(i);
        if (!deviceListContainsElements) forgetChoice();
    }

    void removeEntry(int index)
    {
        var entry = deviceList[index];
        // The marker is an object of its own and would stay in the scene without its entry.
        SceneObject.Destroy(entry.deviceIcon);
        // Otherwise a hold could run to its end for a device that is out of reach.
        if (currentDeviceToUseHoldInteraction == entry.deviceGameObject) disableHoldInteractionButtonState();
        deviceList.RemoveAt(index);
        // Same index in both lists, or every later entry would point to the wrong device.
        deviceGameObjectList.RemoveAt(index);
        if (!searchingDevicesWithRaycast) forgetDevicePart();
    }

    /// <summary>A driver keeps the touch button, with which he gets out.</summary>
    void forgetChoice()
    {
        // The look has to be restored while objectToUse still tells which device was highlighted.
        if (objectToUse && isCurrentDeviceToUseFound(objectToUse)) checkIfSetOriginalShaderToPreviousDeviceFound(objectToUse);
        objectToUse = null;
        currentDeviceInfo = null;
        if (!driving) enableOrDisableTouchButton(false);
    }

    public void removeDeviceFromListExternalCall(SceneObject objectToRemove) => CallLater(externalRemovalDelay, () =>
    {
        removeDeviceFromList(objectToRemove);
        // The object may have been destroyed during the delay; its entry is removed all the same,
        // but there is no look left to restore.
        if (objectToRemove) checkIfSetOriginalShaderToPreviousDeviceFound(objectToRemove);
    });

    /// <summary>The object itself, and all devices below it.</summary>
    public void removeDeviceFromListUsingParent(SceneObject parent)
    {
        if (!parent) return;
        // Works on a copy, since each removal shortens the list itself.
        foreach (var device in deviceGameObjectList.ToArray())
            if (device && device.Transform.IsBelow(parent.Transform)) removeDeviceFromList(device);
    }

    public void clearDeviceList() => clearDeviceListButOne(null);

    public void clearDeviceListButOne(SceneObject objectToKeep)
    {
        // Clears entries only: objectToUse stays set, so a caller who wants the choice gone calls
        // forgetChoice too.
        for (var i = deviceList.Count - 1; i >= 0; i--)
            if (!objectToKeep || deviceGameObjectList[i] != objectToKeep) removeEntry(i);
    }

    // ---- vehicles

    public void setCurrentVehicle(SceneObject vehicle) => currentVehicle = vehicle;
    public void setCurrentVehicleGameObject(SceneObject vehicle) => setCurrentVehicle(vehicle);

    public void removeCurrentVehicle(SceneObject vehicle)
    {
        // Leaving the reach of a vehicle mustn't clear the one being driven, nor another that has
        // been set since.
        if (!driving && currentVehicle == vehicle) currentVehicle = null;
    }

    public void removeVehicleFromList()
    {
        if (currentVehicle) removeDeviceFromList(currentVehicle);
    }

    public void setDrivingState(bool state)
    {
        // Taken before the field is overwritten. Only the change from driving to not driving
        // counts, so a repeated false doesn't empty the list.
        var getsOff = driving && !state;
        driving = state;
        iconButtonCanBeShown = !state;
        if (!getsOff || usedByAI || !playerControllerManager) return;
        // what was listed before the ride may be gone by now, or far behind him; what is still beside him he notices anew
        clearDeviceList();
        // Needs driving to be false already, or the touch button would be kept.
        forgetChoice();
        // Last, since entering triggers are ignored while driving is set, and the list must be
        // empty before it fills again.
        noticeSurroundingsAnew();
    }

    public void disableIcon()
    {
        enableOrDisableTouchButton(false);
        setDrivingState(false);
        // Cleared here as well, because setDrivingState forgets the choice only when a ride really
        // ends.
        objectToUse = null;
    }

    public void setPauseVehicleGetOffInputState(bool state) => pauseVehicleGetOffInput = state;
    public bool ispauseVehicleGetOffInputActive() => pauseVehicleGetOffInput;

    // ---- switches and questions

    public void setCanUseDevicesState(bool state) => canUseDevices = state;
    public void setUsedByAIState(bool state) => usedByAI = state;
    public bool hasDeviceToUse() => objectToUse;

    public void setExamineteDevicesCameraState(bool state, bool useBlurUIPanel)
    {
        if (examinateDevicesCamera) examinateDevicesCamera.Enabled = state;
        // The second camera is touched only with useBlurUIPanel, so pass the same value when
        // switching off as when switching on.
        if (useBlurUIPanel && examineObjectRenderCamera) examineObjectRenderCamera.Enabled = state;
        // Stops the search for devices, and with it the prompt, while something is examined.
        examiningObject = state;
    }

    public bool isExaminingObject() => examiningObject;
    public Camera getExaminateDevicesCamera() => examinateDevicesCamera;
    public SceneObject getExamineObjectRenderTexturePanel() => examineObjectRenderTexturePanel;
    public Transform getExamineObjectBlurPanelParent() => examineObjectBlurPanelParent;

    static void show(SceneObject part, bool state)
    {
        // Parts of the prompt may be left unset; a missing one is passed over, here and in the
        // overload for components.
        if (part) part.SetActive(state);
    }

    static void show(Component part, bool state)
    {
        if (part) part.SceneObject.SetActive(state);
    }
}
