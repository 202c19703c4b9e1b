namespace Zelmar;

public partial class inputManager
{
    /// <summary>Whether the action at that place of the table was used this frame, on any device that counts for this player.</summary>
    public bool checkPlayerInputButtonFromMultiAxesList(int multiAxesIndex, int axesIndex, buttonType buttonPressType, int controllerNumber,
        bool canBeUsedOnPausedGame, bool useOnlyKeyboard)
    {
        if (usingTouchControls) return getTouchButtonFromMultiAxesList(multiAxesIndex, axesIndex, buttonPressType);

        if (usingGamepad && !useOnlyKeyboard && (!usingKeyBoard || allowKeyboardAndGamepad) &&
            getJoystickButtonFromMultiAxesList(multiAxesIndex, axesIndex, buttonPressType, controllerNumber, canBeUsedOnPausedGame))
        {
            if (!lastButtonPressedOnGamepad) ZLM_Utils.eventOnPressingGamepadInput(controllerNumber);
            checkButtonPressedOnGamepadOrKeyboard(false);
            return true;
        }
        if ((useOnlyKeyboard || usingKeyBoard || allowKeyboardAndGamepad) &&
            getKeyboardButtonFromMultiAxesList(multiAxesIndex, axesIndex, buttonPressType, canBeUsedOnPausedGame))
        {
            // a click may come from the gamepad that moves the pointer, and doesn't mean that the player has taken up the mouse
            var pointer = pauseManager ? pauseManager.mouseCursorControllerManager : null;
            if (pointer && pointer.isClicking) return true;
            if (!lastKeyPressedOnKeyboard) ZLM_Utils.eventOnPressingKeyboardInput(controllerNumber);
            checkButtonPressedOnGamepadOrKeyboard(true);
            return true;
        }
        return false;
    }

    public void checkButtonPressedOnGamepadOrKeyboard(bool checkKeyboard)
    {
        lastKeyPressedOnKeyboard = checkKeyboard;
        lastButtonPressedOnGamepad = !checkKeyboard;
    }

    public bool getTouchButtonFromMultiAxesList(int multiAxesIndex, int axesIndex, buttonType buttonPressType)
    {
        if (gameManagerPaused || !usingTouchControls) return false;
        var action = findUsableAction(multiAxesIndex, axesIndex);
        var button = action == null ? null : findTouchButton(action);
        if (button && button.isTap(buttonPressType)) return true;
        if (!button || !button.isPressed(buttonPressType)) return false;

        // The button says for longer than a frame that it went down or came up. The phase of its finger tells whether it was in this one;
        // and another finger may land right after it.
        foreach (var touch in touchJoystick.getTouches())
        {
            if (touch.Finger != button.currentFingerId) continue;
            var matches = buttonPressType switch
            {
                buttonType.getKeyDown => touch.Phase == TouchPhase.Began,
                buttonType.getKeyUp => touch.Phase is TouchPhase.Ended or TouchPhase.Canceled,
                _ => touch.Phase is TouchPhase.Moved or TouchPhase.Stationary,
            };
            if (matches) return true;
        }
        return false;
    }

    touchButtonListener findTouchButton(Axes action) =>
        action.touchButtonPanelIndex > 0 && (uint)action.currentTouchButtonIndex < (uint)touchButtonList.Count
        ? touchButtonList[action.currentTouchButtonIndex] : null;

    public bool getJoystickButtonFromMultiAxesList(int multiAxesIndex, int axesIndex, buttonType buttonPressType, int controllerNumber,
        bool canBeUsedOnPausedGame)
    {
        if (!keysUsable(canBeUsedOnPausedGame) || controllerNumber < 1 || controllerNumber > numberOfGamepads) return false;
        var action = findUsableAction(multiAxesIndex, axesIndex);
        if (action == null || action.joystickButton == joystickButtons.None ||
            !isPressed(action.joystickButton, controllerNumber, buttonPressType, byMap: useMultipleGamepadDictionary)) return false;

        if (showGamepadPressedAction) Log.Write($"{controllerNumber} Action On {describe(buttonPressType)}: {action.Name}");
        return true;
    }

    public bool getKeyboardButtonFromMultiAxesList(int multiAxesIndex, int axesIndex, buttonType buttonPressType,
        bool canBeUsedOnPausedGame)
    {
        if (!keysUsable(canBeUsedOnPausedGame)) return false;
        var action = findUsableAction(multiAxesIndex, axesIndex);
        if (action == null || !isPressed(action.key, buttonPressType)) return false;

        if (showKeyboardPressed) Log.Write($"Get {describe(buttonPressType)}: {action.key}");
        if (showKeyboardPressedAction) Log.Write($"Action Name On {describe(buttonPressType)}: {action.Name}");
        return true;
    }

    bool keysUsable(bool canBeUsedOnPausedGame) =>
        (!gameManagerPaused || canBeUsedOnPausedGame) && (!usingTouchControls || allowGamepadInTouchDevice);

    static bool isPressed(Key key, buttonType buttonPressType) => buttonPressType switch
    {
        buttonType.getKey => Devices.IsHeld(key),
        buttonType.getKeyDown => Devices.WentDown(key),
        buttonType.getKeyUp => Devices.WentUp(key),
        buttonType.negMouseWheel => Devices.WheelNotches < 0,
        buttonType.posMouseWheel => Devices.WheelNotches > 0,
        _ => false,
    };

    static bool isPressed(string keyName, buttonType buttonPressType) => buttonPressType switch
    {
        buttonType.getKey => Devices.IsHeld(keyName),
        buttonType.getKeyDown => Devices.WentDown(keyName),
        buttonType.getKeyUp => Devices.WentUp(keyName),
        _ => false,
    };

    static string describe(buttonType buttonPressType) => buttonPressType switch
    {
        buttonType.getKeyDown => "Key Down",
        buttonType.getKeyUp => "Key Up",
        _ => "Key",
    };

    /// <summary>None when the group or the action is off, and when the table has no such place.</summary>
    Axes findUsableAction(int multiAxesIndex, int axesIndex)
    {
        if ((uint)multiAxesIndex >= (uint)loadedGroups.Length || (uint)axesIndex >= (uint)loadedActions[multiAxesIndex].Length)
        {
            if (showMissingInputWarningMessagesEnabled) warnAboutMissingAction(multiAxesIndex);
            return null;
        }
        var action = loadedActions[multiAxesIndex][axesIndex];
        return loadedGroups[multiAxesIndex].currentlyActive && action.actionEnabled ? action : null;
    }

    void warnAboutMissingAction(int multiAxesIndex)
    {
        const string advice = " \n Please, check the Player Input Manager to configure properly this group of actions according to the " +
            "settings in the main custom Input Manager of ZLM";
        const string update = "\n Use the Update Input List button on Player Input Manager and make sure to remove any removed action " +
            "from it where the Axe field appears as empty.\n\n";
        Log.Write((multiAxesIndex >= loadedGroups.Length
            ? "WARNING: The input manager is trying to access to an action which has changed or has been removed. " + advice + "."
            : multiAxesIndex < 0
            ? "WARNING: The input manager is trying to access to a multi axes which has changed or has been removed. " + advice
            : "WARNING: The input manager is trying to access to an action which has changed or has been removed in the Group of " +
            "actions called " + loadedGroups[multiAxesIndex].axesName + advice) + update);
    }

    // ---- questions of others

    /// <summary>Whether the named action is held on any device, whatever else is switched off.</summary>
    public bool isKeyboardButtonPressed(int controllerNumber, string multiAxesName, string axesName) => isKey(controllerNumber,
        findGroup(multiAxesName)?.axes.Find(action => string.Equals(action.Name, axesName, StringComparison.OrdinalIgnoreCase)),
        buttonType.getKey, byMap: false);

    public bool isKey(int controllerNumber, int multiAxesIndex, int axesIndex, buttonType state) =>
        isKey(controllerNumber, findUsableAction(multiAxesIndex, axesIndex), state, byMap: useMultipleGamepadDictionary);

    bool isKey(int controllerNumber, Axes action, buttonType state, bool byMap)
    {
        if (action == null) return false;
        if (usingTouchControls)
        {
            var touchButton = findTouchButton(action);
            return touchButton && touchButton.isPressed(state);
        }
        if (isPressed(action.key, state)) return true;
        var button = action.joystickButton;
        return usingGamepad && (!usingKeyBoard || allowKeyboardAndGamepad) && button != joystickButtons.None && controllerNumber >= 1 &&
            controllerNumber <= numberOfGamepads && isPressed(button, controllerNumber, state, byMap);
    }

    /// <summary>The name of the first key, button or mouse button in that state; empty when there is none.</summary>
    public string getKeyPressed(buttonType buttonPressType, bool canBeUsedOnPausedGame)
    {
        if (!keysUsable(canBeUsedOnPausedGame) || buttonPressType > buttonType.getKeyUp) return "";
        foreach (var key in validKeyCodes)
            if (isPressed(key, buttonPressType)) return key.ToString();
        return "";
    }

    public bool checkJoystickButton(string joystickString, buttonType buttonPressType) =>
        usingGamepad && (!usingTouchControls || allowGamepadInTouchDevice) && (!usingKeyBoard || allowKeyboardAndGamepad) &&
        buttonPressType != buttonType.getKey && isPressed(joystickString, buttonPressType);

    /// <summary>What the player has to press for that action, as a text for the screen.</summary>
    public string getButtonKey(string actionName)
    {
        foreach (var group in multiAxesList)
            foreach (var action in group.axes)
            {
                if (action.Name != actionName) continue;
                var byKeyboard = (!usingGamepad || usingKeyBoard) && !lastButtonPressedOnGamepad;
                return byKeyboard || action.joystickButton == joystickButtons.None
                    ? nameOf(action.keyButton)
                    : nameOfButton(action.joystickButton.ToString());
            }
        Log.Write("WARNING: no input key found for the action called " + actionName);
        return "";
    }
}
