/*
 * Control starts in overrideControlState, which finds the player's components, fires the start
 * events, hands the input over and starts a routine that calls fireActions once a frame. Actions
 * are asked of playerInput, and the object's controllers poll the axis getters, which give zero
 * while inputEnabled is false. Two inputs are in play: playerInput is the one that is read,
 * controllingInput that of the player in charge. They are the same unless the object is a
 * character.
 */
namespace Zelmar;

/// <summary>
/// The input of something that a player controls from a distance: a turret, a drone, a camera, another character. While
/// they do, its own actions answer to the player's devices, and the player's own character stands still.
/// </summary>
public class overrideInputManager : boundActions<overrideInputManager.multiAxes, overrideInputManager.Axes>
{
    public class multiAxes : boundActionGroup<Axes>;
    public class Axes : boundAction;

    /// <summary>The object is a character with an input of its own, set in <see cref="playerInput"/>.</summary>
    public bool isPlayerController;
    /// <summary>Whose devices are read.</summary>
    public playerInputManager playerInput;

    public EventList startOverrideFunction = new();
    public EventList stopOverrideFunction = new();
    /// <summary>While the view travels to the object and back.</summary>
    public bool usePreOverrideFunctions;
    public EventList preStartOverrideFunction = new();
    public EventList preStopOverrideFunction = new();

    /// <summary>Shows the keys on the player's screen.</summary>
    public bool activateActionScreen = true;
    public string actionScreenName;

    public bool destroyObjectOnStopOverride;
    public EventList eventToDestroy = new();

    public overrideCameraController overrideCameraControllerManager;

    public bool inputEnabled;
    public SceneObject currentPlayer;
    playerController playerControllerManager;
    playerInputManager controllingInput;
    overrideElementControlSystem currentOverrideElementControlSystem;
    Routine updateCoroutine;

    /// <summary>
    /// On stop newPlayer is not looked at: everything runs on what the last start stored, so the
    /// same player gets his input back.
    /// </summary>
    public void overrideControlState(bool state, SceneObject newPlayer)
    {
        if (state) findPlayer(newPlayer);
        (state ? startOverrideFunction : stopOverrideFunction).Invoke();

        if (playerInput)
        {
            if (isPlayerController)
            {
                // The character has to read the devices of whoever steers it, and its input looks
                // them up by player ID.
                if (playerControllerManager) playerInput.switchPlayerID(playerControllerManager.playerID);
                playerInput.borrowTouchJoysticks(state ? controllingInput : null);
                playerInput.setPlayerInputEnabledState(state);
            }
            else
            {
                // Comes before the switch-off: with his own actions inactive, a key held at the
                // takeover could otherwise stay pressed for them.
                if (state) playerInput.endPresses();
                playerInput.setInputCurrentlyActiveState(!state);
            }
        }
        setCustomInputEnabledState(state);
        if (activateActionScreen && controllingInput) controllingInput.enableOrDisableActionScreen(actionScreenName, state);
    }

    /// <summary>
    /// With a null player, or one without playerComponentsManager, currentPlayer changes but the
    /// components found earlier stay.
    /// </summary>
    void findPlayer(SceneObject newPlayer)
    {
        currentPlayer = newPlayer;
        if (!newPlayer) return;
        findInputManager();
        currentMultiAxesCount = multiAxesList.Count;
        var parts = newPlayer.GetComponent<playerComponentsManager>();
        if (!parts) return;
        playerControllerManager = parts.mainPlayerController;
        currentOverrideElementControlSystem = parts.mainOverrideElementControlSystem;
        controllingInput = parts.mainPlayerInputManager;
        // A character keeps the input of its own; for a turret or a drone the player's input
        // itself is read.
        if (!isPlayerController) playerInput = controllingInput;
    }

    public void setPreOverrideControlState(bool state)
    {
        if (usePreOverrideFunctions) (state ? preStartOverrideFunction : preStopOverrideFunction).Invoke();
    }

    /// <summary>
    /// The old routine is stopped before a new one starts, so calling this twice with true does not
    /// leave two loops that fire the actions twice a frame. Switching off also ends the presses
    /// still held.
    /// </summary>
    public void setCustomInputEnabledState(bool state)
    {
        inputEnabled = state;
        if (!state) endPresses();
        StopRoutine(updateCoroutine);
        if (state) updateCoroutine = StartRoutine(readPlayer());
    }

    /// <summary>
    /// Goes through playerInput's own checks, so a paused, dead or disabled player triggers nothing
    /// on the object. isKey below asks without them.
    /// </summary>
    protected override bool isUsed(multiAxes group, Axes action) => playerInput &&
        playerInput.checkPlayerInputButtonFromMultiAxesList(group.multiAxesStringIndex, action.axesStringIndex, action.buttonPressType,
        action.canBeUsedOnPausedGame);
    protected override bool isKey(multiAxes group, Axes action, inputManager.buttonType state) =>
        playerInput && playerInput.isKey(group.multiAxesStringIndex, action.axesStringIndex, state);
    /// <summary>The windows of the player who steers count: what he steers has none.</summary>
    protected override bool windowOpen => controllingInput && controllingInput.isUnderWindow();

    /// <summary>Every frame, also while the game's time stands still.</summary>
    IEnumerator readPlayer()
    {
        while (inputEnabled)
        {
            fireActions();
            yield return null;
        }
    }

    // ---- what the object's controllers read

    public Vector2 getCustomMovementAxis() => inputEnabled && playerInput ? playerInput.getPlayerMovementAxis() : Vector2.Zero;
    public Vector2 getCustomRawMovementAxis() => inputEnabled && playerInput ? playerInput.getPlayerRawMovementAxis() : Vector2.Zero;
    public Vector2 getCustomMouseAxis() => inputEnabled && playerInput ? playerInput.getPlayerMouseAxis() : Vector2.Zero;
    public bool isGamePaused() => playerInput && playerInput.gameManagerPaused;
    public overrideCameraController getOverrideCameraControllerManager() => overrideCameraControllerManager;

    // ---- bound to the object's events

    public void stopOverride()
    {
        // Only asks the player's control system to stop; inputEnabled is not changed here, and an
        // object that nobody steers ignores the call.
        if (inputEnabled && currentOverrideElementControlSystem) currentOverrideElementControlSystem.stopCurrentOverrideControl();
    }

    public void removeNewTemporalObjectFromOverrideControlSystem(SceneObject newObject)
    {
        if (currentOverrideElementControlSystem) currentOverrideElementControlSystem.removeNewTemporalObject(newObject);
    }

    public void enablePlayerInputMultiAxes(string multiAxesInputName) => setPlayerInputMultiAxesState(true, multiAxesInputName);
    public void disablePlayerInputMultiAxes(string multiAxesInputName) => setPlayerInputMultiAxesState(false, multiAxesInputName);

    /// <summary>
    /// Sets each group that bears the name, so two groups named alike switch together; an unknown
    /// name changes nothing.
    /// </summary>
    public void setPlayerInputMultiAxesState(bool playerInputMultiAxesState, string multiAxesInputName)
    {
        foreach (var group in multiAxesList)
            if (group.axesName == multiAxesInputName) group.currentlyActive = playerInputMultiAxesState;
    }

    // ---- linking: here the stored places lead, and the names follow them

    public override void updateMultiAxesList()
    {
        findInputManager();
        if (!input) return;
        foreach (var group in multiAxesList)
        {
            // The check after this casts to uint, which turns a negative index into a huge number,
            // -1 into 4294967295, so one comparison rejects both ends. A group with such an index
            // keeps its old name.
            group.multiAxesStringList = groupNames();
            if ((uint)group.multiAxesStringIndex < (uint)group.multiAxesStringList.Length)
                group.axesName = group.multiAxesStringList[group.multiAxesStringIndex];
        }
    }

    /// <summary>
    /// multiAxesListIndex must lie within multiAxesList. The lists of names to choose from are
    /// renewed, while the stored axesStringIndex stays.
    /// </summary>
    public override void updateAxesList(int multiAxesListIndex)
    {
        findInputManager();
        if (!input) return;
        var group = multiAxesList[multiAxesListIndex];
        foreach (var action in group.axes) action.axesStringList = actionNames(group);
    }
}
