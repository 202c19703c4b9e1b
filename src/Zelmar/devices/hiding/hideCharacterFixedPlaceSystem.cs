/*
 * Switches a character between hidden and visible when the device is used. setCurrentPlayer stores
 * the character and its component hub, on which the rest relies. checkIfDetected keeps the device
 * locked while an enemy sees the character, and enableOrDisableHideState then changes view, AI
 * visibility, body, icon and events together. While someone hides, each physics step either ends
 * the stay because they are seen or lets them look out.
 */
using static Zelmar.characterHold;

namespace Zelmar;

/// <summary>A place to hide in. Who sits inside is not seen, and looks out. Nobody can hide from one who sees him.</summary>
public partial class hideCharacterFixedPlaceSystem : Component
{
    /// <summary>Its user can be found in it, and is thrown out then.</summary>
    public bool checkIfDetectedWhileHidden;
    public bool useMessageWhenUnableToHide;
    public string unableToHideMessage = "";
    public float showMessageTime;

    public bool useCharacterStateIcon = true;
    public string visibleCharacterStateName = "Visible";
    public string notVisibleCharacterStateName = "Not Visible";
    public bool activateActionScreen = true;
    public string actionScreenName = "Use Hide System";

    /// <summary>
    /// Seconds between entering and hidenEvent.
    /// </summary>
    public float hideEventDelay;
    public EventList hidenEvent = new();
    public float visibleEventDelay;
    public EventList visbleEvent = new();

    public moveCameraToDevice moveCameraManager;
    public electronicDevice electronicDeviceManager;

    public bool hidingCharacter;
    /// <summary>
    /// The last answer of checkIfDetected. It is not refreshed during a stay, and it bars only
    /// entering.
    /// </summary>
    public bool characterIsDetected;
    /// <summary>
    /// Set together with user, and kept after leaving.
    /// </summary>
    SceneObject currentPlayer;
    playerComponentsManager user;
    Routine eventRoutine;

    protected override void OnStart()
    {
        if (!electronicDeviceManager) electronicDeviceManager = GetComponent<electronicDevice>();
        if (!moveCameraManager) moveCameraManager = GetComponent<moveCameraToDevice>();
        // Has to come before the first change of view, which restores the pose stored here.
        rememberView();
    }

    /// <summary>
    /// A missing player, or one without the hub, leaves the former player and user in place.
    /// </summary>
    public void setCurrentPlayer(SceneObject player)
    {
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        if (!hub) return;
        currentPlayer = player;
        user = hub;
        // Lets zooming start from the present field of view instead of a stale one.
        currentFovValue = camera.FieldOfView;
        if (user.mainHideCharacterFixedPlaceSystemPlayerManagement)
            user.mainHideCharacterFixedPlaceSystemPlayerManagement.setcurrentFixedHideSystem(this);
    }

    bool isSeenByEnemies => user.mainCharacterFactionManager &&
        user.mainCharacterFactionManager.isCharacterDetectedAsEnemyByOtherFaction(currentPlayer);

    /// <summary>Bound to what happens while a character stands by.</summary>
    public void checkIfDetected()
    {
        // Skipped during a stay, so that being seen doesn't lock the device for the one inside.
        if (hidingCharacter || !electronicDeviceManager) return;
        if (electronicDeviceManager.currentPlayer != currentPlayer) setCurrentPlayer(electronicDeviceManager.currentPlayer);
        if (!currentPlayer) return;
        characterIsDetected = isSeenByEnemies;
        electronicDeviceManager.setDeviceCanBeUsedState(!characterIsDetected);
    }

    /// <summary>
    /// Stays silent until some player has been stored as user.
    /// </summary>
    public void showUnableToHideMessage()
    {
        if (useMessageWhenUnableToHide && user) user.mainUsingDevicesSystem.checkShowObjectMessage(unableToHideMessage, showMessageTime);
    }

    /// <summary>Bound to the use of the device.</summary>
    public void enableOrDisableHideState()
    {
        var state = electronicDevice.isInUse(electronicDeviceManager, hidingCharacter);
        // Nothing is done twice for the same state. Detection stops an entry but never an exit.
        if (state == hidingCharacter || state && characterIsDetected) return;
        // Read anew only on entering; leaving must undo the changes on the same character that
        // went in.
        if (state) setCurrentPlayer(electronicDeviceManager ? electronicDeviceManager.currentPlayer : currentPlayer);
        if (!user) return;
        // Set before the calls below, because setCharacterState reads it.
        hidingCharacter = state;

        changeView(state);
        var body = user.mainPlayerController;
        if (state && user.mainPlayerStatesManager) user.mainPlayerStatesManager.checkPlayerStates();
        body.setVisibleToAIState(!state);
        holdBody(body, state);
        setCharacterState();

        // Drops an event still waiting: with a hideEventDelay of 2, leaving after one second means
        // that hidenEvent is not called.
        StopRoutine(eventRoutine);
        eventRoutine = StartRoutine(callEvent(state ? hideEventDelay : visibleEventDelay, state ? hidenEvent : visbleEvent));
        if (user.mainHideCharacterFixedPlaceSystemPlayerManagement)
            user.mainHideCharacterFixedPlaceSystemPlayerManagement.setPlayerHidingState(state);
        if (activateActionScreen) user.mainPlayerInputManager.enableOrDisableActionScreen(actionScreenName, state);
    }

    /// <summary>Without its collider it would fall through the floor.</summary>
    void holdBody(playerController body, bool state)
    {
        // The hold is taken before the collider goes and given back after it returns, so the body
        // never lacks both. With checkIfDetectedWhileHidden the collider isn't touched at all.
        if (state) characterHold.of(currentPlayer).take(this, hold.place);
        if (!checkIfDetectedWhileHidden) body.setMainColliderState(!state);
        if (!state) characterHold.of(currentPlayer).giveBack(this);
    }

    /// <summary>
    /// Reads hidingCharacter and needs user, so call it after both are set.
    /// </summary>
    public void setCharacterState()
    {
        if (useCharacterStateIcon)
            user.mainPlayerController.setCharacterStateIcon(hidingCharacter ? notVisibleCharacterStateName : visibleCharacterStateName);
    }

    static IEnumerator callEvent(float delay, EventList happening)
    {
        yield return Wait.Seconds(delay);
        if (happening.BoundCount > 0) happening.Invoke();
    }

    protected override void OnPhysicsStep()
    {
        if (!hidingCharacter || !currentPlayer) return;
        // Being seen comes before looking out. The stay is not undone here: that happens in
        // enableOrDisableHideState once the use ends.
        if (checkIfDetectedWhileHidden && isSeenByEnemies) user.mainUsingDevicesSystem.checkIfStopUseDevice();
        else if (currentPlayerCameraIsFree && !(moveCameraManager && moveCameraManager.isCameraMoving())) lookOut();
    }
}
