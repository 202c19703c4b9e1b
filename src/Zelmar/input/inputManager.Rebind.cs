namespace Zelmar;

/// <summary>
/// The menu in which the player changes keys: a page for each group, a row for each action. A press on a row waits for the
/// next key, which changes the row alone; saving takes the rows over into the table.
/// </summary>
public partial class inputManager
{
    public class multiAxesEditButtonInput
    {
        public List<editButtonInput> buttonsList = new();
        public SceneObject multiAxesEditPanel;
        /// <summary>The page can be shown.</summary>
        public bool multiAxesEditPanelActive;
    }

    public SceneObject editInputMenu;
    public SceneObject editInputPanelPrefab;
    public Text currentInputPanelListText;

    /// <summary>Off: as many pages and rows as the two numbers say.</summary>
    public bool createRebindInputMenuWithCurrentAxes;
    public int rebindInputMenuPanelsAmount;
    public int rebindInputMenuActionsPerPanelAmount;

    /// <summary>Refuses a key that another action has; in all groups, or only in the action's own.</summary>
    public bool checkInputKeyDuplicatedOnRebindAction;
    public bool checkInputKeyDuplicatedOnlyOnSameInputCategory;
    /// <summary>Two groups that are never in use together, and so may have the same keys. Empty: there are none.</summary>
    public Func<string, string, bool> groupsMayShareKeys;

    /// <summary>What actions are called in the menu, if not by their own names.</summary>
    public Dictionary<string, string> shownNames = new();
    /// <summary>The same for keys, and for a gamepad's buttons.</summary>
    public Dictionary<string, string> shownKeys = new(), shownButtons = new();
    /// <summary>Keys that no action can have, and what they do.</summary>
    public Dictionary<string, string> reservedKeys = new();

    /// <summary>The key of this action gives up the wait for a new one, and so goes to no other action.</summary>
    public string pauseActionName;

    public List<multiAxesEditButtonInput> multiAxesEditButtonInputList = new();
    public int currentInputPanelListIndex;
    public bool editInputMenuOpened;
    /// <summary>A row waits for its new key.</summary>
    public bool editingInput;
    /// <summary>The key that was refused last, and the action that has it. Empty again when the row has got a key.</summary>
    public string refusedKey = "", ownerOfRefusedKey = "";
    /// <summary>A row shows a key that is not saved yet. Never while one waits: nothing is saved then.</summary>
    public bool newKeyAssigned;

    editButtonInput currentEditButtonInputToRebind;
    (string Keyboard, string Gamepad) currentEditButtonInputPreviouseValue;
    /// <summary>Other rows had new keys before this one was pressed.</summary>
    bool otherKeysAssigned;
    bool captureRequested;
    /// <summary>When the row was pressed.</summary>
    float lastChoice;
    /// <summary>What chooses in menus, and leads back.</summary>
    static readonly Key[] menuKeys = [Key.Return, Key.Mouse0, Key.JoystickButton0, Key.JoystickButton1];
    int frameOfLastCapture = -1;

    // ---- building the pages

    public void instantiateRebindMenusAndActionsPanels(bool updateComponentActive)
    {
        destroyRebindMenusAndActionsPanels();
        var pages = createRebindInputMenuWithCurrentAxes ? multiAxesList.Count : rebindInputMenuPanelsAmount;
        if (pages == 0) Log.Write("WARNING: Make sure to configure an amount of panels or use the current multi axes list amount");
        if (pages == 0 || !editInputPanelPrefab) return;

        for (var i = 0; i < pages; i++)
            addPage("Input Panel " + (i + 1),
                createRebindInputMenuWithCurrentAxes ? multiAxesList[i].axes.Count : rebindInputMenuActionsPerPanelAmount);
        if (updateComponentActive) Log.Write("Rebind Input Panels and actions buttons created in editor");
    }

    void addPage(string pageName, int rows)
    {
        var panel = SceneObject.Instantiate(editInputPanelPrefab, editInputPanelPrefab.Transform.Parent);
        panel.Name = pageName;
        panel.SetActive(false);
        var page = new multiAxesEditButtonInput { multiAxesEditPanel = panel };
        var info = panel.GetComponent<editInputPanelInfo>();
        for (var i = 0; i < rows; i++)
        {
            var button = SceneObject.Instantiate(info.editButtonInputGameObject, info.buttonsParent);
            button.Name = "Input Button " + (i + 1);
            button.SetActive(false);
            var row = button.GetComponent<editButtonInput>();
            row.editButtonGameObject = button;
            page.buttonsList.Add(row);
        }
        info.editButtonInputGameObject.SetActive(false);
        if (info.bottomGameObject)
        {
            info.bottomGameObject.Transform.SetAsLastSibling();
            info.bottomGameObject.SetActive(false);
        }
        multiAxesEditButtonInputList.Add(page);
    }

    public void destroyRebindMenusAndActionsPanels()
    {
        foreach (var page in multiAxesEditButtonInputList) SceneObject.DestroyNow(page.multiAxesEditPanel);
        multiAxesEditButtonInputList.Clear();
    }

    /// <summary>Writes the table into the pages.</summary>
    public void getCurrentAxesListFromInspector()
    {
        foreach (var group in multiAxesList)
            foreach (var action in group.axes) action.keyButton = action.key.ToString();

        if (multiAxesEditButtonInputList.Count == 0)
        {
            createRebindInputMenuWithCurrentAxes = true;
            instantiateRebindMenusAndActionsPanels(false);
        }
        for (var i = 0; i < multiAxesEditButtonInputList.Count; i++) fillPage(i);

        if (editInputPanelPrefab) editInputPanelPrefab.SetActive(false);
        setKeyNamesInActionsList();
        if (editInputMenuOpened) updateCurrentInputPanel(currentInputPanelListIndex);
        else if (editInputMenu) editInputMenu.SetActive(false);
    }

    /// <summary>A table from a file may have fewer groups and actions than there are pages and rows.</summary>
    void fillPage(int index)
    {
        var page = multiAxesEditButtonInputList[index];
        var group = index < multiAxesList.Count && multiAxesList[index].currentlyActive ? multiAxesList[index] : null;
        page.multiAxesEditPanelActive = group is { multiAxesEditPanelActive: true } &&
            group.axes.Exists(static action => action.actionEnabled && action.showActionInRebindPanel);
        page.multiAxesEditPanel.SetActive(page.multiAxesEditPanelActive);
        if (group != null) page.multiAxesEditPanel.Name = group.axesName;
        for (var i = 0; i < page.buttonsList.Count; i++)
        {
            var (row, action) = (page.buttonsList[i], i < group?.axes.Count ? group.axes[i] : null);
            row.editButtonInputActive = action is { actionEnabled: true };
            row.editButtonGameObject.SetActive(row.editButtonInputActive && action.showActionInRebindPanel);
            if (!row.editButtonInputActive) continue;
            row.editButtonGameObject.Name = action.Name;
            row.actionNameText.Content = shownNames.GetValueOrDefault(action.Name, action.Name);
            row.keyboardActionKey = action.keyButton;
            row.gamepadActionKey = action.joystickButton == joystickButtons.None ? "" : action.joystickButton.ToString();
            row.multiAxesIndex = index;
            row.axesIndex = i;
        }
    }

    // ---- showing the pages

    public void openInputMenu()
    {
        if (!showActionKeysOnMenu) return;
        currentInputPanelListIndex = -1;
        setNextInputPanel();
        setKeyNamesInActionsList();
    }

    public void setNextInputPanel() => movePage(1);
    public void setPreviousInputPanel() => movePage(-1);

    void movePage(int step)
    {
        if (editingInput) cancelEditingInput();
        var count = multiAxesEditButtonInputList.Count;
        for (var i = 0; i < count; i++)
        {
            currentInputPanelListIndex += step;
            if (currentInputPanelListIndex >= count) currentInputPanelListIndex = 0;
            if (currentInputPanelListIndex < 0) currentInputPanelListIndex = count - 1;
            if (multiAxesEditButtonInputList[currentInputPanelListIndex].multiAxesEditPanelActive) break;
        }
        updateCurrentInputPanel(currentInputPanelListIndex);
    }

    public void updateCurrentInputPanel(int index)
    {
        for (var i = 0; i < multiAxesEditButtonInputList.Count; i++)
        {
            var panel = multiAxesEditButtonInputList[i].multiAxesEditPanel;
            panel.SetActive(i == index);
            if (i == index && currentInputPanelListText) currentInputPanelListText.Content = panel.Name;
        }
        var bar = editInputMenu ? editInputMenu.GetComponentInChildren<Scrollbar>() : null;
        if (bar) bar.Value = 1;
    }

    /// <summary>Keys or gamepad buttons, whatever was pressed last.</summary>
    public void setKeyNamesInActionsList()
    {
        foreach (var row in usedRows()) showKey(row);
    }

    void showKey(editButtonInput row)
    {
        var byGamepad = usingGamepad && (!usingKeyBoard || lastButtonPressedOnGamepad);
        row.actionKeyText.Content = editingInput && row == currentEditButtonInputToRebind ? "..."
            : byGamepad ? nameOfButton(row.gamepadActionKey) : nameOf(row.keyboardActionKey);
    }

    string nameOf(string key) => shownKeys.GetValueOrDefault(key, key);
    string nameOfButton(string button) => shownButtons.GetValueOrDefault(button, button);

    IEnumerable<editButtonInput> usedRows() => multiAxesEditButtonInputList.Where(static page => page.multiAxesEditPanelActive)
        .SelectMany(static page => page.buttonsList).Where(static row => row.editButtonInputActive);

    public void reloadInputMenu()
    {
        updateCurrentInputPanel(currentInputPanelListIndex);
        setKeyNamesInActionsList();
    }

    public void setEditInputMenuOpenedState(bool state) => editInputMenuOpened = state;

    // ---- waiting for a key

    public bool isEditingInput() => editingInput;

    /// <summary>In this frame: a button that also means "back" has become a row's, and nothing else.</summary>
    public bool hasJustCaptured => frameOfLastCapture == Time.FrameCount;

    public void startEditingInput(SceneObject button)
    {
        if (!editingInput && !captureRequested) StartRoutine(startEditingInputCoroutine(button));
    }

    /// <summary>Begins a frame later, or the click on the row would be taken for the new key.</summary>
    IEnumerator startEditingInputCoroutine(SceneObject button)
    {
        captureRequested = true;
        yield return null;
        captureRequested = false;
        var row = button ? button.GetComponentInParent<editButtonInput>() : null;
        if (!row) yield break;
        currentEditButtonInputToRebind = row;
        currentEditButtonInputPreviouseValue = (row.keyboardActionKey, row.gamepadActionKey);
        refusedKey = ownerOfRefusedKey = "";
        editingInput = true;
        lastChoice = Time.UnscaledNow;
        showKey(row);
        otherKeysAssigned = newKeyAssigned;
        newKeyAssigned = false;
    }

    /// <summary>The last row gets its old key back, even if it has a new one; what other rows have got is still to be saved.</summary>
    public void cancelEditingInput()
    {
        editingInput = false;
        refusedKey = ownerOfRefusedKey = "";
        var row = currentEditButtonInputToRebind;
        currentEditButtonInputToRebind = null;
        if (!row) return;
        newKeyAssigned = otherKeysAssigned;
        (row.keyboardActionKey, row.gamepadActionKey) = currentEditButtonInputPreviouseValue;
        showKey(row);
    }

    /// <summary>True when the row has got its new key.</summary>
    bool captureInput()
    {
        if (isChosenAgain()) return false;
        var button = usingGamepad ? findGamepadButton() : null;
        foreach (var captured in button != null ? [button] : findKeys())
        {
            if (givesUp(captured, button != null)) return false; // the menus hear the same key, and cancel the wait
            if (showPressedKeyWhenEditingInput) Log.Write(captured);
            ownerOfRefusedKey = ownerOf(captured, button != null);
            refusedKey = ownerOfRefusedKey == "" ? "" : captured;
            if (refusedKey == "")
            {
                give(captured, button != null);
                return true;
            }
            Log.Write($"Key {captured} already assigned on the action {ownerOfRefusedKey}");
        }
        return false;
    }

    void give(string captured, bool isButton)
    {
        var row = currentEditButtonInputToRebind;
        if (isButton) row.gamepadActionKey = captured;
        else row.keyboardActionKey = captured;
        editingInput = false;
        frameOfLastCapture = Time.FrameCount;
        newKeyAssigned = true;
        row.actionKeyText.Content = isButton ? nameOfButton(captured) : nameOf(captured);
    }

    /// <summary>A second press of the gamepad's button right after the first only chooses the row again, and isn't its new key.</summary>
    bool isChosenAgain()
    {
        const float quickly = 0.5f;
        if (Time.UnscaledNow > lastChoice + quickly || !Devices.WentDown(Key.JoystickButton0)) return false;
        lastChoice = Time.UnscaledNow;
        return true;
    }

    bool givesUp(string captured, bool isButton) => multiAxesList.SelectMany(static group => group.axes).Any(action =>
        action.Name == pauseActionName && captured == (isButton ? action.joystickButton.ToString() : action.keyButton));

    /// <summary>Who keeps the row from having that key. Empty: nobody.</summary>
    string ownerOf(string captured, bool isButton)
    {
        var row = currentEditButtonInputToRebind;
        var ownGroup = multiAxesList[row.multiAxesIndex];
        var own = ownGroup.axes[row.axesIndex];
        // the pause key can't be one that chooses in menus: the player could never open them again
        if (own.Name == pauseActionName && menuKeys.Any(Devices.WentDown)) return ownGroup.axesName;
        if (isButton || !checkInputKeyDuplicatedOnRebindAction) return "";
        if (reservedKeys.TryGetValue(captured, out var use) && use != own.Name) return use;

        for (var i = 0; i < multiAxesList.Count; i++)
        {
            var group = multiAxesList[i];
            if (group != ownGroup && (checkInputKeyDuplicatedOnlyOnSameInputCategory ||
                groupsMayShareKeys?.Invoke(group.axesName, ownGroup.axesName) == true))
                continue;
            for (var j = 0; j < group.axes.Count; j++)
                if (group.axes[j].Name is var owner && owner != own.Name && keyAfterSaving(i, j) == captured)
                    return shownNames.GetValueOrDefault(owner, owner);
        }
        if (checkInputKeyDuplicatedOnlyOnSameInputCategory)
            Log.Write($"No key {captured} assigned to other action on the category {ownGroup.axesName}.\nNew key assigned to action " +
                $"{own.Name}");
        return "";
    }

    /// <summary>The action's key as it will be once the rows are saved.</summary>
    string keyAfterSaving(int multiAxesIndex, int axesIndex)
    {
        var rows = multiAxesIndex < multiAxesEditButtonInputList.Count ? multiAxesEditButtonInputList[multiAxesIndex].buttonsList : [];
        return axesIndex < rows.Count && rows[axesIndex].editButtonInputActive
            ? rows[axesIndex].keyboardActionKey
            : multiAxesList[multiAxesIndex].axes[axesIndex].key.ToString();
    }

    static readonly joystickButtons[] axisButtonsByRank =
    [
        joystickButtons.TopDPadY, joystickButtons.BottomDPadY, joystickButtons.LeftDPadX, joystickButtons.RightDPadX,
        joystickButtons.RightTrigger, joystickButtons.LeftTrigger,
    ];

    /// <summary>Axes go first: some gamepads report a trigger as a button as well. Empty for a button that no action can have.</summary>
    string findGamepadButton()
    {
        foreach (var button in axisButtonsByRank)
            if (getAxisValue(1, button, buttonType.getKeyDown)) return button.ToString();
        for (var number = 0; number < 20; number++)
            if (Devices.WentDown(Key.JoystickButton0 + number)) return Enum.GetName((joystickButtons)number) ?? "";
        return null;
    }

    IEnumerable<string> findKeys() =>
        from key in validKeyCodes
        where Devices.WentDown(key) && !(key == Key.Mouse0 && isOnControl)
        select key.ToString();

    /// <summary>The pointer is on a control of the menu, so a click is for that, and is no new key.</summary>
    static bool isOnControl
    {
        get
        {
            var top = UISystem.ElementsAt(Devices.MousePosition).FirstOrDefault();
            return top && top.GetComponentInParent<Control>();
        }
    }

    // ---- taking the rows over

    public void checkIfSaveInputAfterRebind()
    {
        if (!newKeyAssigned) return;
        saveButtonsInput();
        newKeyAssigned = false;
        currentEditButtonInputToRebind = null;
    }

    void applyRebindRows()
    {
        foreach (var row in usedRows())
        {
            var action = multiAxesList[row.multiAxesIndex].axes[row.axesIndex];
            if (row.keyboardActionKey != action.keyButton) changeKeyValue(row.keyboardActionKey, row.multiAxesIndex, row.axesIndex);
            if (row.gamepadActionKey != action.joystickButton.ToString())
                changeGamepadKeyValue(row.gamepadActionKey, row.multiAxesIndex, row.axesIndex);
        }
    }

    /// <summary>A text that names no key changes nothing.</summary>
    public void changeKeyValue(string keyText, int multiAxesIndex, int axesIndex)
    {
        if (!Enum.TryParse<Key>(keyText, out var key) || Enum.GetName(key) != keyText) return;
        var action = multiAxesList[multiAxesIndex].axes[axesIndex];
        action.key = key;
        action.keyButton = keyText;
        Log.Write($"{action.Name} {keyText}");
    }

    public void changeGamepadKeyValue(string keyText, int multiAxesIndex, int axesIndex)
    {
        if (!Enum.TryParse<joystickButtons>(keyText, out var button) || Enum.GetName(button) != keyText) return;
        var action = multiAxesList[multiAxesIndex].axes[axesIndex];
        action.joystickButton = button;
        Log.Write($"{action.Name} {keyText}");
    }
}
