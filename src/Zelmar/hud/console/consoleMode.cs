/*
 * Opens and closes the console and prints its lines. inputActivateConsoleMode decides whether a
 * switch is allowed, and openOrCloseConsoleMode carries it out: it starts or stops the routine
 * that reads keys, shows the window, and has takeScreen pause the game and hold the player.
 * Printed text goes through createNewCommandText, which copies the typed line's element and
 * scrolls down. The command list, the line objects and their count are shared with the other parts
 * of the class.
 */
using hold = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>
/// A window in which the player types commands. Typing is in <c>consoleMode.Typing.cs</c>, reading a line in
/// <c>.Lines.cs</c>, and what commands can be bound to in <c>.Commands.cs</c>.
/// </summary>
public partial class consoleMode : Component
{
    const string prompt = "> ";

    public class commandInfo
    {
        public class eventToCallWithAmount : EventList<float>;
        public class eventToCallWithBool : EventList<bool>;
        public class eventToCallWithName : EventList<string>;

        /// <summary>One or more words.</summary>
        public string Name = "";
        public string description;
        public string commandExecutedText;
        public string incorrectParametersText;
        public EventList eventToCall = new();

        /// <summary>The events with values are called in place of <see cref="eventToCall"/>.</summary>
        public bool eventSendValues;
        /// <summary>
        /// Each of these three makes its part compulsory: a line without it is refused with
        /// incorrectParametersText.
        /// </summary>
        public bool containsAmount;
        public bool containsBool;
        public bool containsName;
        public eventToCallWithAmount eventToCallAmount = new();
        public eventToCallWithBool eventToCallBool = new();
        public eventToCallWithName eventToCallName = new();

        /// <summary>
        /// Lets text follow the name when a line is matched, and makes completion add a space after
        /// it.
        /// </summary>
        public bool takesParameters => containsAmount || containsBool || containsName;
    }

    public bool consoleModeEnabled = true;
    public List<commandInfo> commandInfoList = new();
    public string incorrectCommandMessage;

    // ---- the window

    public SceneObject consoleWindow;
    public Transform commandTextParent;
    /// <summary>Moved up to scroll.</summary>
    public RectTransform commandTextParentRectTransform;
    /// <summary>The line being typed; printed lines are copies of it.</summary>
    public Text currentConsoleCommandText;
    /// <summary>
    /// Height of one line for scrolling: 20 with 12 printed lines moves the text to 240.
    /// </summary>
    public float lineSpacingAmount;
    public ScrollView commandListScrollRect;

    public inputManager input;
    public playerInputManager playerInput;
    public menuPause pauseManager;
    public playerController playerControllerManager;
    public gameManager mainGameManager;
    public bool showDebugPrint;

    // ---- state

    public bool consoleOpened;
    public List<SceneObject> commandTextGameObjectList = new();
    public int numberOfLines;

    Routine consoleCoroutine;
    Routine scrollRectCoroutine;

    protected override void OnStart() => hudParts.show(consoleWindow, consoleOpened);

    /// <summary>
    /// Bars the way through inputActivateConsoleMode, but doesn't close a window that is open.
    /// </summary>
    public void setConsoleModeEnabledState(bool state) => consoleModeEnabled = state;
    public void addCommand() => commandInfoList.Add(new() { Name = "New Command" });

    public void inputActivateConsoleMode()
    {
        if (!consoleModeEnabled || pauseManager && pauseManager.openOrClosePlayerOpenMenuByNamePaused) return;
        // in a pause the console only closes; the pause key may have gone down in this same frame
        if (consoleOpened || !pauseManager || !pauseManager.gamePaused) openOrCloseConsoleMode(!consoleOpened);
    }

    public void openOrCloseConsoleMode(bool state)
    {
        // A repeated call changes nothing, so the player is taken once and given back once for
        // each opening.
        if (consoleOpened == state) return;
        // first, since a window that closes gives the whole screen back
        if (state && pauseManager) pauseManager.checkCloseIngameMenusIfOpened();
        consoleOpened = state;
        // The old routine is stopped before another starts, or each key would be typed twice.
        StopRoutine(consoleCoroutine);
        if (!input) input = SceneObject.FindComponent<inputManager>();
        if (!mainGameManager) mainGameManager = SceneObject.FindComponent<gameManager>();
        // Without an inputManager in the scene the window still opens, but no keys are read.
        if (state && input) consoleCoroutine = StartRoutine(readKeys());

        hudParts.show(consoleWindow, state);
        takeScreen(state);
        // Otherwise a delete key that was held while the window closed would go on deleting when
        // it opens again.
        stopDeletingText();
        if (pauseManager) pauseManager.setIngameMenuOpenedState("Console Mode", state, activateEvents: true);
    }

    /// <summary>
    /// Closing undoes here what opening did, so whatever is added for one state needs its
    /// counterpart for the other. The player's holds are taken in the name of this component and
    /// must be given back in the same name. Switching playerInput off doesn't stop the typing,
    /// which is read through the separate input field.
    /// </summary>
    void takeScreen(bool state)
    {
        if (playerControllerManager)
        {
            var player = characterHold.of(playerControllerManager.SceneObject);
            if (state) player.take(this, hold.cursor | hold.menu | hold.headBob | hold.movement);
            else player.giveBack(this);
        }
        if (pauseManager) pauseManager.usingDeviceState(state);
        if (mainGameManager) mainGameManager.setGamePauseState(state);
        if (playerInput) playerInput.setPlayerInputEnabledState(!state);
    }

    // ---- printing

    public void createNewCommandText(string text)
    {
        // Commands may have no text for a result; nothing is printed then and no line is counted.
        if (string.IsNullOrEmpty(text) || !currentConsoleCommandText) return;
        var line = hudParts.copyUnder(currentConsoleCommandText.SceneObject, commandTextParent);
        line.GetComponent<Text>().Content = text;
        commandTextGameObjectList.Add(line);
        // The copy was added at the end, so the typed line has to move behind it to stay the
        // lowest.
        currentConsoleCommandText.Transform.SetAsLastSibling();
        currentConsoleCommandText.Content = ">";
        numberOfLines++;
        scrollToLastLine();
    }

    void scrollToLastLine() => setScrollRectPosition(new(0, lineSpacingAmount * numberOfLines));

    public void setScrollRectPosition(Vector2 position)
    {
        // Stops the wait of an earlier call, so that its end can't change Vertical in the middle
        // of this one.
        StopRoutine(scrollRectCoroutine);
        if (!commandListScrollRect || !commandTextParentRectTransform) return;
        commandTextParentRectTransform.AnchoredPosition = position;
        // Counted in real seconds because the game is paused while the console is open.
        scrollRectCoroutine = KeepOn(Wait.RealSeconds(0.01f), scrolling => commandListScrollRect.Vertical = !scrolling);
    }
}
