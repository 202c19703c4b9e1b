namespace Zelmar;

/// <summary>
/// The scene's table of named actions, and the devices in use. Everybody who reacts to actions asks here, by the place of
/// the action in the table, whether its key, gamepad button or touch button was used this frame.
/// <para>The check is in <c>inputManager.Check.cs</c>, gamepads in <c>.Gamepads.cs</c>, the file with the player's own keys
/// in <c>.File.cs</c>, the menu that changes them in <c>.Rebind.cs</c>, and the buttons on the screen in
/// <c>.TouchButtons.cs</c>.</para>
/// </summary>
public partial class inputManager : Component
{
    /// <summary>How an action is tested. The numbers of the three enumerations stand in files.</summary>
    public enum buttonType { getKey, getKeyDown, getKeyUp, negMouseWheel, posMouseWheel }

    /// <summary>From <see cref="LeftDPadX"/> on these are sides of axes, which count as buttons here.</summary>
    public enum joystickButtons
    {
        None = -1, A, B, X, Y, LeftBumper, RightBumper, Back, Start, LeftStickClick, RightStickClick,
        LeftDPadX, RightDPadX, TopDPadY, BottomDPadY, LeftTrigger, RightTrigger,
    }

    public enum loadType { loadFile, loadEditorConfig }

    /// <summary>A group of actions. This class and the next are written to the binding file as they stand.</summary>
    public class multiAxes
    {
        public string axesName;
        public bool currentlyActive = true;
        public List<Axes> axes = new();
        /// <summary>The group has a page in the menu in which keys are changed.</summary>
        public bool multiAxesEditPanelActive = true;
    }

    public class Axes
    {
        public string Name = "";
        public bool actionEnabled = true;
        public bool showActionInRebindPanel = true;
        /// <summary>The name of <see cref="key"/>.</summary>
        public string keyButton = "";
        public joystickButtons joystickButton;
        /// <summary>Counted from 1; 0 for an action without a touch button.</summary>
        public int touchButtonPanelIndex;
        public int touchButtonIndex;
        public string touchButtonName;
        public string touchButtonPanel;
        /// <summary>Place in the list of all touch buttons.</summary>
        public int currentTouchButtonIndex;
        public Key key = Key.A;
    }

    public List<multiAxes> multiAxesList = new();

    // ---- which devices count

    public bool ignoreGamepad;
    public bool allowKeyboardAndGamepad;
    public bool allowGamepadInTouchDevice;

    // ---- lines for the log

    public bool showMissingInputWarningMessagesEnabled = true;
    public bool showKeyboardPressed;
    public bool showKeyboardPressedAction;
    public bool showGamepadPressed;
    public bool showGamepadPressedAction;
    public bool showPressedKeyWhenEditingInput;
    public bool showDebugKeyPressed;

    public playerCharactersManager charactersManager;
    public gameManager mainGameManager;

    // ---- state

    public bool touchPlatform;
    public bool usingTouchControls;
    /// <summary>What was last chosen, for menus; the game manager's choice is what counts.</summary>
    public bool useTouchControls;
    public bool usingGamepad;
    public bool usingKeyBoard;
    public bool gameManagerPaused;
    /// <summary>A pause menu is open.</summary>
    public bool gameCurrentlyPaused;
    /// <summary>The last action came from a gamepad, or from the keyboard.</summary>
    public bool lastButtonPressedOnGamepad, lastKeyPressedOnKeyboard;
    public menuPause pauseManager;
    public List<playerInputManager> playerInputManagerList = new();

    int currentNumberOfTouchButtonsPressed;
    static readonly Key[] validKeyCodes = Enum.GetValues<Key>().Distinct().Order().ToArray();

    // The table as it was loaded: the places that others hold stay valid whatever happens to the lists.
    multiAxes[] loadedGroups = [];
    Axes[][] loadedActions = [];

    protected override void OnCreate()
    {
        if (!mainGameManager) mainGameManager = SceneObject.FindComponent<gameManager>();
        if (!charactersManager) charactersManager = SceneObject.FindComponent<playerCharactersManager>();
    }

    protected override void OnStart()
    {
        touchPlatform = touchJoystick.checkTouchPlatform();
        getPlayerInputManagerList();
        getGameManagerSettings();
        usingTouchControls = isUsingTouchControlsOnGameManager();
        loadButtonsInput();
        startGamepads();
    }

    protected override void OnFrame()
    {
        usingTouchControls = isUsingTouchControlsOnGameManager();
        gameManagerPaused = mainGameManager && mainGameManager.gamePaused;
        if (gameManagerPaused) currentNumberOfTouchButtonsPressed = 0;

        checkGamepads();
        if (editingInput && captureInput()) return;
        if (!showDebugKeyPressed || !Devices.AnyKeyDown) return;
        foreach (var key in validKeyCodes)
            if (Devices.WentDown(key)) Log.Write("KeyCode Pressed: " + key);
    }

    /// <summary>Asks the registry for the players when one of them has gone.</summary>
    void getPlayerInputManagerList()
    {
        if (!charactersManager) return;
        var complete = playerInputManagerList.Count > 0 && playerInputManagerList.TrueForAll(static player => player);
        if (!complete) charactersManager.checkPlayerElementsOnScene();
        pauseManager = charactersManager.getPauseManagerFromPlayerByIndex(0);
        if (complete) return;

        playerInputManagerList.Clear();
        foreach (var player in charactersManager.playerList)
            if (player.playerInput) playerInputManagerList.Add(player.playerInput);
        if (playerInputManagerList.Count == 0) return;

        var first = playerInputManagerList[0];
        currentInputPanelListText = first.getCurrentInputPanelListText();
        editInputPanelPrefab = first.getEditInputPanelPrefab();
        editInputMenu = first.getEditInputMenu();
    }

    // ---- questions

    public bool isUsingGamepad() => usingGamepad;
    public bool isUsingKeyBoard() => usingKeyBoard;
    public bool isUsingTouchControls() => usingTouchControls;
    public bool isTouchPlatform() => touchPlatform;
    public bool isGameManagerPaused() => gameManagerPaused;
    public bool isAllowKeyboardAndGamepad() => allowKeyboardAndGamepad;
    public bool isAllowGamepadInTouchDevice() => allowGamepadInTouchDevice;
    /// <summary>The choice itself; <see cref="isUsingTouchControls"/> follows it in the next frame.</summary>
    public bool isUsingTouchControlsOnGameManager() => mainGameManager && mainGameManager.isUsingTouchControls();

    // ---- switching

    public void enableMultiAxesInputByName(string multiAxesName) => enableOrDisableMultiAxesInputByName(true, multiAxesName);
    public void disableMultiAxesInputByName(string multiAxesName) => enableOrDisableMultiAxesInputByName(false, multiAxesName);

    public void enableOrDisableMultiAxesInputByName(bool state, string multiAxesName)
    {
        if (findGroup(multiAxesName) is { } group) group.currentlyActive = state;
    }

    multiAxes findGroup(string groupName) =>
        multiAxesList.Find(group => string.Equals(group.axesName, groupName, StringComparison.OrdinalIgnoreCase));

    /// <summary>True for keys and gamepad, false for the buttons on the screen.</summary>
    public void setKeyboardControls(bool state)
    {
        var touch = !state;
        if (mainGameManager) mainGameManager.setUseTouchControlsState(touch);
        if (pauseManager) pauseManager.setUseTouchControlsState(touch);
        setUseTouchControlsState(touch);
        if (!touch) takeUpGamepad();
        foreach (var player in playerInputManagerList)
            if (player) player.changeControlsType(touch);
    }

    public void setUseTouchControlsState(bool state) => useTouchControls = state;

    // ---- touch buttons that are held at this moment, for gestures on the free screen

    public void increaseCurrentNumberOfTouchButtonsPressed() => Log.Write($"increase {++currentNumberOfTouchButtonsPressed}");

    public void decreaseCurrentNumberOfTouchButtonsPressed()
    {
        currentNumberOfTouchButtonsPressed = Math.Max(0, currentNumberOfTouchButtonsPressed - 1);
        Log.Write($"decrease {currentNumberOfTouchButtonsPressed}");
    }

    public int getCurrentNumberOfTouchButtonsPressed() => currentNumberOfTouchButtonsPressed;
}
