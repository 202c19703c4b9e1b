/*
 * Reads the keyboard while the console is open and keeps the line being typed. readKeys polls once
 * a frame and passes each pressed key to checkKeyPressed, which edits the line, recalls an old
 * one, completes a command or submits. Submitting goes on to checkCurrentCommand, which sets the
 * history index and clears the completion state that the arrow and tab keys use here. Held delete
 * keys are repeated by readKeys itself.
 */
namespace Zelmar;

public partial class consoleMode
{
    /// <summary>Real seconds between two letters that a held key deletes, and before it begins.</summary>
    public float deletingTextRate = 0.3f;
    public float startDeletingTimeAmount = 0.5f;

    // ---- names of keys, in lower case

    public List<string> allowedKeysList = new();
    public string tabKeyName = "tab";
    public string deleteKeyName = "delete";
    public string spaceKeyName = "space";
    public string backSpaceKeyName = "backspace";
    public string returnKeyName = "return";
    public string enterKeyName = "enter";
    public string leftShiftKeyName = "leftshift";
    public string downArrowKeyName = "downarrow";
    public string upArrowKeyName = "uparrow";
    /// <summary>What the keys of the number row begin with.</summary>
    public string alphaKeyName = "alpha";
    public string capslockKeyName = "capslock";

    // ---- state

    public string currentTextWritten = "";
    /// <summary>The line that was sent last, in lower case.</summary>
    public string previousTextWritten = "";
    /// <summary>
    /// Turns letters to upper case. Caps lock flips it once a press, left shift both on the way
    /// down and on the way up.
    /// </summary>
    public bool capsLockActivated;
    /// <summary>Oldest first.</summary>
    public List<string> previousCommandList = new();

    /// <summary>
    /// The line that the arrows are at. Sending a line sets it to the newest one, and clearing the
    /// list sets it to 0.
    /// </summary>
    int previousCommandListIndex;
    bool arrowKeyPressed;
    bool deletingText;
    float lastTimeDeletePressed, lastTimeDeletingText;
    /// <summary>
    /// True while a later command in the list still fits the prefix, so the next tab searches on
    /// from there; false makes it start at the top.
    /// </summary>
    bool autocompletingCommand;
    int currentAutocompleteCommandIndex;
    /// <summary>What was typed before the first tab.</summary>
    string currentAutocompleteCommandFound = "";

    /// <summary>By frames and the real clock: the game may stand still.</summary>
    IEnumerator readKeys()
    {
        while (true)
        {
            yield return null; // first, or the key that opened the window would be typed
            var down = input.getKeyPressed(inputManager.buttonType.getKeyDown, canBeUsedOnPausedGame: true).ToLowerInvariant();
            if (down != "") checkKeyPressed(down);
            if (deletes(down))
            {
                deletingText = true;
                lastTimeDeletePressed = Time.UnscaledNow;
            }

            var up = input.getKeyPressed(inputManager.buttonType.getKeyUp, canBeUsedOnPausedGame: true).ToLowerInvariant();
            // Undoes the flip that checkKeyPressed made when shift went down, so shift gives the
            // other case just while it is held. Both ask allowedKeysList, which keeps the two
            // flips paired.
            if (up == leftShiftKeyName && allowedKeysList.Contains(up)) capsLockActivated = !capsLockActivated;
            if (deletes(up)) stopDeletingText();
            if (deletingText) repeatDeleting();
        }
    }

    bool deletes(string key) => key == deleteKeyName || key == backSpaceKeyName;

    void repeatDeleting()
    {
        var now = Time.UnscaledNow;
        // The press itself has already deleted one letter. With the default values, a key that
        // went down at 10.0 deletes the next one just after 10.5, then another about every 0.3
        // seconds.
        if (now <= lastTimeDeletePressed + startDeletingTimeAmount || now <= lastTimeDeletingText + deletingTextRate) return;
        lastTimeDeletingText = now;
        deleteLastLetter();
        showTypedLine();
    }

    public void stopDeletingText() => deletingText = false;

    public void checkKeyPressed(string keyName)
    {
        var key = keyName.ToLowerInvariant();
        if (!allowedKeysList.Contains(key)) return;
        if (showDebugPrint) Log.Write(keyName);
        // Any other allowed key ends a run of tabs, shift and the arrows included; the next tab
        // then takes the line as it stands for its prefix.
        if (key != tabKeyName) resetAutocompleteParameters();
        if (key == capslockKeyName || key == leftShiftKeyName)
        {
            capsLockActivated = !capsLockActivated;
            return;
        }

        // Keys with a task of their own come first, since the last branch types a key's name.
        // There "alpha7" gives "7", its last character, and "a" is typed as it is.
        if (key == tabKeyName) completeCommand();
        else if (key == upArrowKeyName || key == downArrowKeyName) recallLine(key == upArrowKeyName ? -1 : 1);
        else if (key == spaceKeyName) type(" ");
        else if (deletes(key)) deleteLastLetter();
        else if (key == enterKeyName || key == returnKeyName) submitLine();
        else type(key.Contains(alphaKeyName) ? key[^1..] : key);
        // Needed after a submit too: printing leaves a bare ">" in the typed line, and this puts
        // the prompt back.
        showTypedLine();
        scrollToLastLine();
    }

    /// <summary>
    /// Recalled and completed lines come through here as well and take the current case, which does
    /// no harm to commands, as they are matched without regard to case.
    /// </summary>
    void type(string text) => currentTextWritten += capsLockActivated ? text.ToUpperInvariant() : text.ToLowerInvariant();

    void replaceLine(string text)
    {
        currentTextWritten = "";
        type(text);
    }

    void deleteLastLetter()
    {
        if (currentTextWritten != "") currentTextWritten = currentTextWritten[..^1];
    }

    void showTypedLine()
    {
        if (currentConsoleCommandText) currentConsoleCommandText.Content = prompt + currentTextWritten;
    }

    void submitLine()
    {
        // Set before the command runs, because spawnObject reads its name and count from here.
        previousTextWritten = currentTextWritten.ToLowerInvariant();
        checkCurrentCommand(currentTextWritten);
        currentTextWritten = "";
    }

    /// <summary>The first arrow after a line was sent brings that line back.</summary>
    void recallLine(int step)
    {
        if (previousCommandList.Count == 0) return;
        // After sending a, b and c, the up arrow gives c, b, a and then a again: the first press
        // doesn't move the index, and the ends hold it.
        if (arrowKeyPressed) previousCommandListIndex = Math.Clamp(previousCommandListIndex + step, 0, previousCommandList.Count - 1);
        arrowKeyPressed = true;
        replaceLine(previousCommandList[previousCommandListIndex]);
    }

    /// <summary>Each tab gives the next command that begins with what was typed, and after the last the first again.</summary>
    void completeCommand()
    {
        if (currentTextWritten == "") return;
        // The line now holds a completed name, so later tabs must go by what was typed at first.
        var prefix = currentAutocompleteCommandFound != "" ? currentAutocompleteCommandFound : currentTextWritten;
        var index = commandInfoList.FindIndex(autocompletingCommand ? currentAutocompleteCommandIndex + 1 : 0, fits);
        if (index < 0) return;

        currentAutocompleteCommandIndex = index;
        currentAutocompleteCommandFound = prefix;
        // If "kill all" and "kill enemies" are the only fits for "k", the first tab leaves this
        // true, and the second gives "kill enemies" and leaves it false, so the third starts over.
        // Searching from one past the last command is allowed and finds nothing.
        autocompletingCommand = commandInfoList.FindIndex(index + 1, fits) >= 0;
        replaceLine(commandInfoList[index].Name + (commandInfoList[index].takesParameters ? " " : ""));

        bool fits(commandInfo command) => command.Name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase);
    }

    public void resetAutocompleteParameters()
    {
        autocompletingCommand = false;
        currentAutocompleteCommandIndex = 0;
        currentAutocompleteCommandFound = "";
    }
}
