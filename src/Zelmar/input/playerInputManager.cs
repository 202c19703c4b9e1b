namespace Zelmar;

/// <summary>
/// A character's input: fires the actions whose key, button or touch button was used this frame, and gathers the
/// movement and look axes from keyboard, mouse, gamepad or touch joysticks for everything that moves by them.
/// <para>The work of a frame is in <c>playerInputManager.Frame.cs</c>, what others read in <c>.Axes.cs</c>, and the
/// controls on the screen in <c>.Screen.cs</c>.</para>
/// </summary>
public partial class playerInputManager : boundActions<playerInputManager.multiAxes, playerInputManager.Axes>
{
    public class multiAxes : boundActionGroup<Axes>
    {
        /// <summary>The group works on while the rest of the player's actions are avoided.</summary>
        public bool canUseInputOnPlayerPaused;

        public multiAxes() { }
        public multiAxes(multiAxes newAxes) => axesName = newAxes.axesName;
    }

    public class Axes : boundAction;

    public class inputCurrentlyActiveInfo
    {
        public string inputName;
        public bool currentState;
    }

    // ---- switches

    public bool inputEnabled = true;
    /// <summary>Off: only the actions for the paused game are asked.</summary>
    public bool inputCurrentlyActive = true;
    public bool inputPaused;
    public bool ignoreAllActionsInput;
    public bool ignoreAllAxisInput;
    /// <summary>Neither actions nor axes are read; the axes keep their last values.</summary>
    public bool ignorePlayerActionsInput;
    public bool axisInputPaused;
    public bool avoidInputActive;
    /// <summary>For vehicles and machines that this player operates.</summary>
    public bool inputPausedForExternalComponents;
    public bool ignorePlayerIsDeadOnCameraAxis;
    public bool usingPlayerMenu;
    /// <summary>Something that is no menu, such as a device, has all keys, even if it was opened from a menu.</summary>
    internal bool keysHeld;
    internal bool keysTaken => keysHeld || usingPlayerMenu;
    /// <summary>Keyboard and mouse alone: the player has no gamepad number.</summary>
    public bool useOnlyKeyboard;

    // ---- sensitivities

    public float leftTouchSensitivity = 1;
    public float rightTouchSensitivity = 1;
    public float mouseSensitivity = 1;
    public float leftGamepadJoystickSensitivity = 1;
    public float rightGamepadJoystickSensitivity = 1;

    /// <summary>1 keeps an axis, -1 turns it round.</summary>
    public bool useMovementOrientation;
    public int horizontalMovementOrientation = 1;
    public int verticalMovementOrientation = 1;
    public bool useCameraOrientation;
    public int horizontalCameraOrientation = 1;
    public int verticalCameraOrientation = 1;

    // ---- on the screen

    public SceneObject touchPanel;
    public touchJoystick touchMovementControl;
    public touchJoystick touchCameraControl;
    /// <summary>Off: movement comes from direction buttons.</summary>
    public bool usingTouchMovementJoystick = true;
    public bool useHorizontaTouchMovementButtons;
    public bool useVerticalTouchMovementButtons;
    public SceneObject horizontalTouchMovementButtons;
    public SceneObject verticalTouchMovementButtons;
    /// <summary>Units per second.</summary>
    public float inputLerpSpeedTouchMovementButtons = 5;
    public playerInputPanelSystem mainPlayerInputPanelSystem;

    // ---- the menu in which keys are changed

    public SceneObject editInputPanelPrefab;
    public SceneObject editInputMenu;
    public Text currentInputPanelListText;

    // ---- names

    public string horizontalString = "Horizontal";
    public string verticalString = "Vertical";
    public string mouseXString = "Mouse X";
    public string mouseYString = "Mouse Y";
    /// <summary>With the player's number behind it, an axis of their gamepad.</summary>
    public string horizontalXString = "Horizontal X";
    public string verticalYString = "Vertical Y";
    public List<string> keyNumberListString = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    public playerController playerControllerManager;

    // ---- state

    public int playerID;
    string playerIDString = "";
    string horizontalXPlayerIDString = "", vertircalYPlayerIDString = "", mouseXPlayerIDString = "", mouseYPlayerIDString = "";
    string dPadXPlayerIDString = "", dPadYPlayerIDString = "";
    bool originalUsingTouchMovementJoystickValue;
    bool playerIsDead;
    readonly List<inputCurrentlyActiveInfo> inputCurrentlyActiveInfoList = new();
    Routine enablePlayerInputCoroutine;

    protected override void OnCreate() => findInputManager();

    protected override void OnStart()
    {
        findInputManager(); // the table may have come after the character
        if (playerControllerManager)
        {
            if (useOnlyKeyboard) playerControllerManager.playerID = 0;
            playerID = playerControllerManager.playerID;
        }
        switchPlayerID(playerID);
        originalUsingTouchMovementJoystickValue = usingTouchMovementJoystick;
        if (input) usingTouchControls = input.usingTouchControls;
        currentMultiAxesCount = multiAxesList.Count;
    }

    /// <summary>From now on the player reads the gamepad of that number.</summary>
    public void switchPlayerID(int newID)
    {
        playerID = newID;
        playerIDString = newID.ToString();
        horizontalXPlayerIDString = horizontalXString + playerIDString;
        (dPadXPlayerIDString, dPadYPlayerIDString) = ("DPad X" + playerIDString, "DPad Y" + playerIDString);
        vertircalYPlayerIDString = verticalYString + playerIDString;
        mouseXPlayerIDString = mouseXString + playerIDString;
        mouseYPlayerIDString = mouseYString + playerIDString;
    }

    /// <summary>The number alone; the gamepad's axes stay those of <see cref="switchPlayerID"/>.</summary>
    public void setPlayerID(int newID) => playerID = newID;
    public int getPlayerID() => playerID;

    public inputManager getInputManager() => input;

    // ---- groups of actions; an unknown name changes nothing

    public void setPlayerInputMultiAxesState(bool playerInputMultiAxesState, string multiAxesInputName) =>
        setPlayerInputMultiAxesStateAndGetPreviousState(playerInputMultiAxesState, multiAxesInputName);

    public bool setPlayerInputMultiAxesStateAndGetPreviousState(bool playerInputMultiAxesState, string multiAxesInputName)
    {
        var group = findGroup(multiAxesInputName);
        if (group == null) return false;
        var previous = group.currentlyActive;
        group.currentlyActive = playerInputMultiAxesState;
        return previous;
    }

    public void enablePlayerInputMultiAxes(string multiAxesInputName) => setPlayerInputMultiAxesState(true, multiAxesInputName);
    public void disablePlayerInputMultiAxes(string multiAxesInputName) => setPlayerInputMultiAxesState(false, multiAxesInputName);
    public bool getPlayerInputMultiAxesState(string multiAxesInputName) => findGroup(multiAxesInputName)?.currentlyActive ?? false;

    multiAxes findGroup(string groupName)
    {
        foreach (var group in multiAxesList)
            if (group.axesName == groupName) return group;
        return null;
    }

    /// <summary>
    /// Remembers which groups are on, for <see cref="setCurrentActiveInputList"/>. A dead character's groups say nothing.
    /// </summary>
    public void updateCurrentActiveInputList()
    {
        if (playerControllerManager && playerControllerManager.checkIfPlayerDeadFromHealthComponent()) return;
        if (inputCurrentlyActiveInfoList.Count == 0)
            foreach (var group in multiAxesList) inputCurrentlyActiveInfoList.Add(new() { inputName = group.axesName });
        for (var i = 0; i < Math.Min(multiAxesList.Count, inputCurrentlyActiveInfoList.Count); i++)
            inputCurrentlyActiveInfoList[i].currentState = multiAxesList[i].currentlyActive;
    }

    public void setCurrentActiveInputList()
    {
        for (var i = 0; i < Math.Min(multiAxesList.Count, inputCurrentlyActiveInfoList.Count); i++)
            multiAxesList[i].currentlyActive = inputCurrentlyActiveInfoList[i].currentState;
    }

    public void updateCurrentInputValues() => Log.Write("Player Input Manager settings updated");

    // ---- switching the whole input

    public void setPlayerInputEnabledState(bool state)
    {
        stopDelayedEnable();
        inputEnabled = state;
    }

    /// <summary>Off at once; on after a moment, so that the key that closed a menu does nothing in the game.</summary>
    public void setPlayerInputEnabledStateWithDelay(bool state)
    {
        stopDelayedEnable();
        inputEnabled &= state;
        if (state) enablePlayerInputCoroutine = StartRoutine(setPlayerInputEnabledStateWithDelayCoroutine());
    }

    void stopDelayedEnable() => LetGoOf(enablePlayerInputCoroutine);

    IEnumerator setPlayerInputEnabledStateWithDelayCoroutine()
    {
        try
        {
            yield return Wait.RealSeconds(0.3f); // in real seconds, since the game's own time may stand still
        }
        finally
        {
            inputEnabled = true;
        }
    }

    public void pauseOrResumeInput(bool state) => inputPaused = state;
    public void setInputCurrentlyActiveState(bool state) => inputCurrentlyActive = state;
    public void toggleInputCurrentlyActiveState() => setInputCurrentlyActiveState(!inputCurrentlyActive);
    public void setIgnorePlayerActionsInputState(bool state) => ignorePlayerActionsInput = state;
    public void setAxisInputPausedState(bool state) => axisInputPaused = state;
    public void toggleAxisInputPausedState() => setAxisInputPausedState(!axisInputPaused);
    public void setAvoidInputActiveState(bool state) => avoidInputActive = state;
    public void setInputPausedForExternalComponentsState(bool state) => inputPausedForExternalComponents = state;
    public void setIgnorePlayerIsDeadOnCameraAxisState(bool state) => ignorePlayerIsDeadOnCameraAxis = state;
    public void setUsingPlayerMenuState(bool state) => usingPlayerMenu = state;
    public void setIgnoreOverrideInputState(bool state) => ignoreOverrideInput = state;

    // ---- options of the player

    public void setRightSensitivityValue(float value) => rightTouchSensitivity = value;
    public void setLeftSensitivityValue(float value) => leftTouchSensitivity = value;
    public void setMouseSensitivityValue(float value) => mouseSensitivity = value;
    public void setLeftGamepadJoystickSensitivityValue(float value) => leftGamepadJoystickSensitivity = value;
    public void setRightGamepadJoystickSensitivityValue(float value) => rightGamepadJoystickSensitivity = value;

    public void setHorizontalMovementOrientationValue(int value) => horizontalMovementOrientation = value;
    public void setVerticalMovementOrientationValue(int value) => verticalMovementOrientation = value;
    public void setHorizontalCameraOrientationValue(int value) => horizontalCameraOrientation = value;
    public void setVerticalCameratOrientationValue(int value) => verticalCameraOrientation = value;
    public void setHorizontalMovementOrientationValue(bool value) => horizontalMovementOrientation = value ? 1 : -1;
    public void setVerticalMovementOrientationValue(bool value) => verticalMovementOrientation = value ? 1 : -1;
    public void setHorizontalCameraOrientationValue(bool value) => horizontalCameraOrientation = value ? 1 : -1;
    public void setVerticalCameratOrientationValue(bool value) => verticalCameraOrientation = value ? 1 : -1;

    // ---- questions

    public bool isAnyMenuActive() => gameManagerPaused ||
        playerControllerManager && (playerControllerManager.playerMenuActive || playerControllerManager.usingSubMenu);
    /// <summary>Whether a window or a menu is open that gets the keys.</summary>
    public bool isUnderWindow() => keysTaken || isAnyMenuActive();
    public bool isUsingTouchControls() => input && input.isUsingTouchControls();
    public bool isUsingTouchControlsOnGameManager() => input && input.isUsingTouchControlsOnGameManager();
    public bool isUsingGamepad() => input && input.isUsingGamepad();
    public bool isGameManagerPaused() => input && input.isGameManagerPaused();
    public bool isPlayerDead() => playerIsDead;
    public bool isInputPaused() => inputPaused;
    public bool isInputPausedForExternalComponents() => inputPausedForExternalComponents;
    public bool isUsingPlayerMenu() => usingPlayerMenu;

    /// <summary>What the player has to press for that action, as a text for the screen.</summary>
    public string getButtonKey(string actionName) => input ? input.getButtonKey(actionName) : "";
}
