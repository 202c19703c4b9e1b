/*
 * Chooses one user among the players in its trigger and carries the use from start to end.
 * Contacts fill playerFoundList and set currentPlayer; then a press through activateDevice, or the
 * contact itself where neither useOnlyForTrigger nor useMoveCameraToDevice is set, leads to
 * setDeviceState. That sets usingDevice first and then holds the user, moves the camera and fires
 * the events, so that listeners can read the new state. When the user leaves, the use ends or the
 * next in the list takes it over. The methods at the end work the other way and tell the
 * usingDevicesSystem of each player standing by to drop, list or refresh this device.
 */
namespace Zelmar;

/// <summary>
/// Makes an object a device and turns its use into events. Terminals, locks and machines hang on those, and report back
/// through <see cref="unlockObject"/>, <see cref="lockObject"/> and <see cref="stopUsindDevice"/>.
/// </summary>
public class electronicDevice : Component
{
    /// <summary>
    /// Asked by activateDevice, for the press that would end a use as well as for the one that
    /// starts it. setDeviceState does not look at it.
    /// </summary>
    public bool deviceCanBeUsed = true;
    /// <summary>Coming near does not start the use.</summary>
    public bool useOnlyForTrigger;
    /// <summary>
    /// Starts the use through the player's usingDevicesSystem, as if he had chosen the device
    /// himself.
    /// </summary>
    public bool activateDeviceOnTriggerEnter;

    /// <summary>Further presses don't end the use, but fire <see cref="freeInteractionEvent"/>.</summary>
    public bool useFreeInteraction;
    public bool useFreeInteractionEvent;
    public EventList freeInteractionEvent = new();

    /// <summary>
    /// The use then needs a press, holds the user and moves the camera, unless useOnlyForTrigger is
    /// set, which leaves out the hold and the camera.
    /// </summary>
    public bool useMoveCameraToDevice;
    /// <summary>Walking away ends the use even though the camera has moved.</summary>
    public bool disableDeviceWhenStopUsing;
    public bool stopUsingDeviceWhenUnlock;
    public bool disableAndRemoveDeviceWhenUnlock;
    public bool disableDeviceInteractionAfterUsingOnce;

    /// <summary>At the start of a use and at its end.</summary>
    public EventList functionToUseDevice = new();
    public EventList unlockFunctionCall = new();
    public EventList lockFunctionCall = new();

    public bool activateEventOnTriggerStay;
    public EventList triggerStayEvent = new();
    /// <summary>
    /// Seconds that must have passed since the last stay event; it fires on the first frame after
    /// that. With 0.5 and a last event at 10, that is the first frame later than 10.5.
    /// </summary>
    public float eventOnTriggerStayRate;
    public bool activateEventOnTriggerEnter;
    public EventList triggerEnterEvent = new();
    public bool activateEventOnTriggerExit;
    public EventList triggerExitEvent = new();
    public bool sendPlayerOnTriggerEnter;
    public eventParameters.eventToCallWithGameObject eventToSendPlayerOnTriggerEnter = new();
    public bool sendPlayerOnTriggerExit;
    public eventParameters.eventToCallWithGameObject eventToSendPlayerOnTriggerExit = new();
    public bool activateEventIfUnableToUseDevice;
    public EventList unableToUseDeviceEvent = new();
    public bool sendCurrentPlayerOnEvent;
    public eventParameters.eventToCallWithGameObject setCurrentPlayerEvent = new();
    public bool useEventOnStartUsingDevice;
    public EventList eventOnStartUsingDevice = new();
    public bool useEventOnStopUsingDevice;
    public EventList eventOnStopUsingDevice = new();

    public moveCameraToDevice cameraMovementManager;
    public moveDeviceToCamera deviceMovementManager;

    public bool usingDevice;
    public SceneObject currentPlayer;
    /// <summary>
    /// In order of arrival, each player once. The first one left takes over when the user goes.
    /// </summary>
    public List<SceneObject> playerFoundList = new();

    bool playerInside => playerFoundList.Count > 0;
    float lastTimeEventOnTriggerStay;

    protected override void OnStart()
    {
        if (!cameraMovementManager) cameraMovementManager = GetComponent<moveCameraToDevice>();
        if (!deviceMovementManager) deviceMovementManager = GetComponent<moveDeviceToCamera>();
    }

    protected override void OnFrame()
    {
        // Comes before the stay event, so that a destroyed player no longer counts as standing
        // inside.
        forgetVanishedPlayers();
        if (!playerInside || !activateEventOnTriggerStay || Time.Now <= lastTimeEventOnTriggerStay + eventOnTriggerStayRate) return;
        triggerStayEvent.Invoke();
        lastTimeEventOnTriggerStay = Time.Now;
    }

    /// <summary>A player who was destroyed has never left the trigger.</summary>
    void forgetVanishedPlayers()
    {
        ZLM_Utils.removeNullGameObjectsFromList(playerFoundList);
        // A destroyed object tests as false although the reference is still there, while a user
        // who was never set is a true null. Only the destroyed one gets past this line.
        if (currentPlayer || ReferenceEquals(currentPlayer, null)) return;
        // Cleared before the use ends, so holdUser finds nobody and does not reach for the hold of
        // a destroyed character.
        currentPlayer = null;
        if (usingDevice) setDeviceState(false);
    }

    // ---- being used

    public void setCurrentUser(SceneObject newPlayer)
    {
        // The user cannot be exchanged during a use, or the hold and the camera would be given
        // back to somebody other than the one they were taken from.
        if (usingDevice) return;
        currentPlayer = newPlayer;
        tellMoversOfPlayer();
    }

    void tellMoversOfPlayer()
    {
        if (cameraMovementManager) cameraMovementManager.setCurrentPlayer(currentPlayer);
        if (deviceMovementManager) deviceMovementManager.setCurrentPlayer(currentPlayer);
    }

    /// <summary>
    /// What a press does depends on the state: it is refused, starts the use, fires the free
    /// interaction, or ends the use. A device used by mere presence matches none of these while in
    /// use, so the press does nothing and walking away ends it.
    /// </summary>
    public void activateDevice()
    {
        if (!deviceCanBeUsed)
        {
            if (activateEventIfUnableToUseDevice) invokeIfBound(unableToUseDeviceEvent);
        }
        else if (!usingDevice)
        {
            setDeviceState(true);
        }
        else if (useFreeInteraction)
        {
            if (useFreeInteractionEvent) freeInteractionEvent.Invoke();
        }
        else if (useOnlyForTrigger || useMoveCameraToDevice)
        {
            setDeviceState(false);
        }
    }

    /// <summary>
    /// Does not compare with the old state: each call moves the camera and fires the events again,
    /// even if nothing has changed. Callers decide whether there is a change, and listeners must
    /// bear a repeated end.
    /// </summary>
    public void setDeviceState(bool state)
    {
        // Set before everything else, because holdUser, moveCamera and the listeners of
        // functionToUseDevice read it.
        usingDevice = state;
        if (!useOnlyForTrigger && useMoveCameraToDevice) holdUser();
        if (!useOnlyForTrigger && useMoveCameraToDevice) moveCamera();
        functionToUseDevice.Invoke();

        if (usingDevice && useEventOnStartUsingDevice) eventOnStartUsingDevice.Invoke();
        else if (!usingDevice && useEventOnStopUsingDevice) eventOnStopUsingDevice.Invoke();

        if (!usingDevice && disableDeviceInteractionAfterUsingOnce) removeDeviceFromList();
    }

    /// <summary>A user who falls or dies leaves the device first, whatever else it holds of him.</summary>
    void holdUser()
    {
        if (!currentPlayer) return;
        // The callback ends the use by the usual path, so the camera goes back, the events fire,
        // and giveBack is reached from there.
        if (usingDevice) characterHold.of(currentPlayer).take(this, characterHold.hold.none, () => setDeviceState(false));
        else characterHold.of(currentPlayer).giveBack(this);
    }

    protected override void OnDisable()
    {
        // A device switched off in the middle of a use would otherwise leave its user held and the
        // camera with it. Uses without a hold are left alone.
        if (usingDevice && !useOnlyForTrigger && useMoveCameraToDevice && Host.IsPlaying) setDeviceState(false);
    }

    public void moveCamera()
    {
        if (cameraMovementManager) cameraMovementManager.moveCamera(usingDevice);
        if (deviceMovementManager) deviceMovementManager.moveCamera(usingDevice);
    }

    public void unlockObject()
    {
        invokeIfBound(unlockFunctionCall);
        if (disableAndRemoveDeviceWhenUnlock) removeDeviceFromList();
    }

    public void lockObject() => invokeIfBound(lockFunctionCall);

    static void invokeIfBound(EventList happening)
    {
        if (happening.BoundCount > 0) happening.Invoke();
    }

    public void stopUsindDevice()
    {
        if (stopUsingDeviceWhenUnlock) setDeviceState(false);
    }

    /// <summary>As if its user had pressed the button again.</summary>
    public void stopUseDeviceToPlayer()
    {
        var finder = finderOf(currentPlayer);
        if (finder) finder.useDevice();
    }

    public void cancelUseElectronicDevice()
    {
        if (usingDevice) activateDevice();
    }

    /// <summary>For a part that is told of each change: whether it is in use now. Without a device it is switched to and fro.</summary>
    public static bool isInUse(electronicDevice device, bool before) => device ? device.usingDevice : !before;

    /// <summary>
    /// Changes the flag alone. The hold, the camera and the events belong to setDeviceState.
    /// </summary>
    public void setUsingDeviceState(bool state) => usingDevice = state;
    public void setDeviceCanBeUsedState(bool state) => deviceCanBeUsed = state;
    public SceneObject getCurrentPlayer() => currentPlayer;

    // ---- who stands by

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void setPlayerManually(SceneObject newPlayer)
    {
        // A player without a collider is turned away by the null test in checkTriggerInfo.
        if (newPlayer) checkTriggerInfo(newPlayer.GetComponent<Collider>(), isEnter: true);
    }

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        if (!col || col.SceneObject.Tag != "Player") return;
        if (isEnter) welcome(col.SceneObject);
        else seeOff(col.SceneObject);
    }

    void welcome(SceneObject player)
    {
        // Asked before the player is added. A second contact of the same player, by another
        // collider or through setPlayerManually, must not list him twice or start the use again
        // below.
        var isNew = !playerFoundList.Contains(player);
        if (isNew) playerFoundList.Add(player);
        if (usingDevice) return; // the newcomer changes nothing, but takes the use over when its user leaves

        currentPlayer = player;
        // A device that takes the camera for its use is left out here; its movers learn of the
        // user through setCurrentUser.
        if (useOnlyForTrigger || !useMoveCameraToDevice) tellMoversOfPlayer();
        // Use by mere presence: coming near is the start, and no press is needed.
        if (!useOnlyForTrigger && !useMoveCameraToDevice) setDeviceState(true);

        if (sendCurrentPlayerOnEvent) setCurrentPlayerEvent.Invoke(player);
        if (activateEventOnTriggerEnter) triggerEnterEvent.Invoke();
        if (sendPlayerOnTriggerEnter) eventToSendPlayerOnTriggerEnter.Invoke(player);

        var finder = finderOf(player);
        if (activateDeviceOnTriggerEnter && isNew && finder) finder.useCurrentDevice(SceneObject);
    }

    void seeOff(SceneObject player)
    {
        playerFoundList.Remove(player);
        var isUser = player == currentPlayer;
        var mayWalkOff = isUser && (useFreeInteraction || disableDeviceWhenStopUsing);
        // While the camera is held, a departure only shortens the list, unless it is the user's
        // and he may walk off. A user pushed out of the trigger thus keeps his use until he ends
        // it.
        if (holdsCamera && !mayWalkOff) return;
        if (playerInside)
        {
            // A bystander who leaves changes nothing for the user who stays.
            if (isUser) handOver();
            return;
        }

        // The flag is dropped without camera or events, unlike the branch below, which ends the
        // use in full.
        if (useOnlyForTrigger) usingDevice = false;
        else if (usingDevice && (!useMoveCameraToDevice || disableDeviceWhenStopUsing)) setDeviceState(false);
        // Cleared only after setDeviceState, which needs the user to give back the hold and whose
        // listeners may ask for him.
        currentPlayer = null;

        if (activateEventOnTriggerExit) triggerExitEvent.Invoke();
        if (sendPlayerOnTriggerExit) eventToSendPlayerOnTriggerExit.Invoke(player);
        // The next visitor does not wait for what is left of the last interval.
        lastTimeEventOnTriggerStay = 0;
    }

    bool holdsCamera => usingDevice && useMoveCameraToDevice;

    /// <summary>
    /// Passes the device on to the next player who stands by. A use that has moved the camera ends: it was the camera of the one who
    /// leaves.
    /// </summary>
    void handOver()
    {
        // The use has to end before currentPlayer changes, so that the hold goes back to the one
        // who leaves. The list is not empty here, as seeOff has asked playerInside. Without a
        // camera the use simply goes on under the new user.
        if (holdsCamera && disableDeviceWhenStopUsing) setDeviceState(false);
        currentPlayer = playerFoundList[0];
    }

    // ---- the finders of those who stand by

    static usingDevicesSystem finderOf(SceneObject player) => player ? player.GetComponent<usingDevicesSystem>() : null;

    /// <summary>
    /// The loop runs over the list itself, so a call must not add or remove players, or the
    /// enumeration would throw.
    /// </summary>
    void tellFinders(Action<usingDevicesSystem, SceneObject> call)
    {
        foreach (var player in playerFoundList)
        {
            var finder = finderOf(player);
            if (finder) call(finder, SceneObject);
        }
    }

    /// <summary>For good: without its tag no finder lists it again.</summary>
    public void removeDeviceFromList()
    {
        removeDeviceFromListWithoutDisablingDevice();
        untag();
    }

    public void removeDeviceFromListExternalCall()
    {
        tellFinders(static (finder, device) => finder.removeDeviceFromListExternalCall(device));
        untag();
    }

    void untag()
    {
        if (playerFoundList.Count > 0) SceneObject.Tag = "Untagged";
    }

    public void removeDeviceFromListWithoutDisablingDevice() => tellFinders(static (finder, device) => finder.removeDeviceFromList(device));
    public void addDeviceToList() => tellFinders(static (finder, device) => finder.addDeviceToList(device));
    public void clearDeviceList() => tellFinders(static (finder, _) => finder.clearDeviceList());
    public void reloadDeviceStringActionOnPlayer() =>
        tellFinders(static (finder, device) => finder.reloadDeviceStringActionOnPlayer(device));
}
