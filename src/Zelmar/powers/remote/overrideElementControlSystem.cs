/*
 * Holds the state of one remote control at a time, and starts, watches and ends it. A pick sets
 * holdingObject; startOverride then hands over the input, for a vehicle at once and otherwise when
 * the camera arrives. OnFrame ends the control when the object or the driver's seat is lost.
 * stopOverride alone clears holdingObject: it gives the character back directly after a vehicle,
 * and otherwise sends the camera home, where endControl finishes the work.
 */
namespace Zelmar;

/// <summary>
/// Takes remote control of characters, turrets, vehicles and loose things. The player's own character waits meanwhile.
/// <para>The files follow a control's course: Pick, Player (who waits, and comes back), Camera (its flight there and back).</para>
/// </summary>
public partial class overrideElementControlSystem : Component
{
    public bool startControllingCharacter;
    public bool useSmoothTransitionAtStart;
    public SceneObject characterToControlAtStart;
    public string stopOverrideTouchButtonName = "Activate Devices";

    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();
    public bool showDebugPrint;

    public Transform playerCameraTransform;
    public Camera mainCamera;
    public Transform mainPlayerTransform;
    public menuPause pauseManager;
    public playerController playerControllerManager;
    public usingDevicesSystem devicesManager;
    public playerCamera playerCameraManager;
    public playerStatesManager statesManager;
    public mapSystem mapSystemManager;
    public remoteEventSystem mainRemoteEventSystem;
    public inputManager input;
    public playerWeaponsManager weaponsManager;
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    public footStepManager stepManager;
    public playerAbilitiesSystem mainPlayerAbilitiesSystem;

    // ---- state

    /// <summary>The object has the input: from the camera's arrival until the stop.</summary>
    public bool usingOverride;
    public bool controllingVehicle;
    public bool inputStopOverrideControlPaused;
    /// <summary>What receives the input.</summary>
    public SceneObject currentCharacter;
    /// <summary>Objects that were made only to be controlled.</summary>
    public List<SceneObject> temporalObjectList = new();
    public bool currentOverrideActivatedByAbility;
    public string abilityNameUsedToActivateOverride = "";

    overrideInputManager currentOverrideInputManager;
    overrideCameraController currentOverrideCameraController;
    vehicleHUDManager currentVehicleHUDManager;
    objectToOverrideSystem currentObjectToOverrideSystem;
    bool startFunctionCalled;
    /// <summary>From the pick until the stop; the flight back comes after it.</summary>
    bool holdingObject;

    protected override void OnStart()
    {
        if (!mainPlayerTransform && playerControllerManager) mainPlayerTransform = playerControllerManager.Transform;
    }

    protected override void OnFrame()
    {
        if (!startFunctionCalled)
        {
            // The flag below is set only after this call, because launchCamera reads it to tell
            // the pick at the start from later ones.
            if (startControllingCharacter && characterToControlAtStart) overrideElementControl(characterToControlAtStart);
            startFunctionCalled = true;
        }
        if (!holdingObject) return;

        if (controllingVehicle)
        {
            // The player can lose the seat without a call to stopOverride, so it is checked in
            // each frame.
            if (!drivesVehicle || currentVehicleHUDManager.destroyed) stopOverride();
        }
        else if (objectIsGone) stopOverride();
        else if (followingTargetPosition)
            mainPlayerTransform.Position = playerCameraTransform.Position = currentCharacter.Transform.Position;
    }

    /// <summary>
    /// False without a vehicle, so a destroyed one reads as no longer driven.
    /// </summary>
    bool drivesVehicle =>
        currentVehicleHUDManager && currentVehicleHUDManager.IKDrivingManager.isAboard(playerControllerManager.SceneObject);

    /// <summary>
    /// An object that is merely switched off counts as gone too. The &amp;&amp; binds tighter than
    /// the ||, so the mesh is asked about only when a thing hangs in a controller, which can
    /// outlive it.
    /// </summary>
    bool objectIsGone => !currentCharacter || !currentCharacter.ActiveInHierarchy || !currentOverrideInputManager ||
        isDefaultController && (!controllerMesh || !controllerMesh.ActiveSelf);

    // ---- starting

    void startOverride()
    {
        usingOverride = true;
        Log.WriteIf(showDebugPrint, "Override Active");
        if (useEventsOnStateChange) evenOnStateEnabled.Invoke();

        var player = playerControllerManager.SceneObject;
        if (controllingVehicle)
        {
            currentVehicleHUDManager.IKDrivingManager.setCanBeDrivenRemotelyState(true);
            currentVehicleHUDManager.IKDrivingManager.setDriverExternally(player);
        }
        else
        {
            if (devicesManager)
            {
                devicesManager.clearDeviceList();
                devicesManager.disableIcon();
            }
            currentOverrideInputManager.overrideControlState(true, player);
        }
        if (controllerFoundOnMesh) currentOverrideController.mainRigidbody.IsKinematic = false;
        enableOrDisableStopOverridButton(true);
    }

    // ---- stopping

    public void inputStopOverrideControl()
    {
        if (!inputStopOverrideControlPaused) stopCurrentOverrideControl();
    }

    /// <summary>What an ability has begun, that ability ends.</summary>
    public void stopCurrentOverrideControl()
    {
        // While the camera is still on its way out usingOverride is false, so this request is
        // dropped; stopOverride has no such limit.
        if (!usingOverride) return;
        if (currentOverrideActivatedByAbility && pressAbilityAgain()) return;

        // Chosen before stopOverride, which clears controllingVehicle; for a vehicle the event is
        // left out.
        var remote = controllingVehicle ? null : currentOverrideInputManager;
        stopOverride();
        if (remote && remote.destroyObjectOnStopOverride) remote.eventToDestroy.Invoke();
    }

    bool pressAbilityAgain()
    {
        var abilityName = abilityNameUsedToActivateOverride;
        // Both fields are cleared before the ability is pressed. If the ability calls
        // stopCurrentOverrideControl in turn, that call goes on to stopOverride instead of
        // pressing again.
        currentOverrideActivatedByAbility = false;
        abilityNameUsedToActivateOverride = "";
        // With no ability to press, false lets the caller go on to the plain stop.
        if (string.IsNullOrEmpty(abilityName) || !mainPlayerAbilitiesSystem) return false;

        mainPlayerAbilitiesSystem.inputSelectAndPressDownNewAbilityTemporally(abilityName, abilityIsTemporallyActivated: false);
        mainPlayerAbilitiesSystem.inputPressUpUseCurrentAbility();
        return true;
    }

    /// <summary>Ends the control whoever began it, also while the camera is still on its way.</summary>
    public void stopOverride()
    {
        // The stop can be asked for by the input, by OnFrame or by the lens being recalled. The
        // first call clears holdingObject, and a later one returns here without repeating the
        // work.
        if (!holdingObject) return;
        holdingObject = followingTargetPosition = currentOverrideActivatedByAbility = inputStopOverrideControlPaused = false;
        if (controllingVehicle) leaveVehicle();
        else
        {
            reapearCharacter();
            launchCamera(launchingToCharacter: false);
        }

        resetState();
        if (useEventsOnStateChange) eventOnStateDisabled.Invoke();
        enableOrDisableStopOverridButton(false);
    }

    void leaveVehicle()
    {
        // The seat may already be empty, because OnFrame also comes here after the player has left
        // it; then there is nothing to switch off.
        if (drivesVehicle) currentVehicleHUDManager.manualStartOrStopVehicle(false, playerControllerManager.SceneObject);
        if (currentVehicleHUDManager && reapearCloseToControllerObject) reapearBesideVehicle();
        checkCharacterMesh(false);
        pauseOrPlayPlayerComponents(false);
    }

    /// <summary>
    /// currentCharacter, the input manager and the orbit camera keep their values, because the
    /// flight home still reads them up to releaseObject.
    /// </summary>
    void resetState()
    {
        usingOverride = controllingVehicle = false;
        Log.WriteIf(showDebugPrint, "Override Deactivate");
        if (currentObjectToOverrideSystem) currentObjectToOverrideSystem.callRemoteEvents(starting: false, mainRemoteEventSystem);
        // Forgotten at once, so that the marker gets its closing events once for each start.
        currentObjectToOverrideSystem = null;
    }

    public void enableOrDisableStopOverridButton(bool state)
    {
        if (!pauseManager || !pauseManager.isUsingTouchControls()) return;
        // Looked up on the first need and then kept, and only with touch controls in use.
        if (!input) input = SceneObject.FindComponent<inputManager>();
        if (input) input.enableOrDisableTouchButtonByName(state, stopOverrideTouchButtonName);
    }

    // ---- switches and questions

    public void setInputStopOverrideControlPausedState(bool state) => inputStopOverrideControlPaused = state;
    /// <summary>
    /// Works together with the ability's name: without one, pressAbilityAgain returns false and the
    /// control stops directly. stopOverride clears the flag, so it has to be set anew for each
    /// control.
    /// </summary>
    public void setCurrentOverrideActivatedByAbilityState(bool state) => currentOverrideActivatedByAbility = state;
    public void setCurrentAbilityNameUsedToActivateOverride(string abilityName) => abilityNameUsedToActivateOverride = abilityName;

    public void addNewTemporalObject(SceneObject newObject)
    {
        if (!checkIfTemporalObjectOnList(newObject)) temporalObjectList.Add(newObject);
    }

    public void removeNewTemporalObject(SceneObject objectToRemove) => temporalObjectList.Remove(objectToRemove);
    /// <summary>
    /// A null or destroyed object is answered with false before the list is searched.
    /// </summary>
    public bool checkIfTemporalObjectOnList(SceneObject objectToCheck) => objectToCheck && temporalObjectList.Contains(objectToCheck);

    /// <summary>Nothing to do here: a death ends the control through the state manager.</summary>
    public void setDeadState() { }
}
