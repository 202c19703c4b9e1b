/*
 * Switches what a player sees and touches on the screen. Joysticks and direction buttons are
 * switched here directly, through the two setActive helpers, which pass over a missing object. All
 * that goes by a panel's name, and the key hints, is handed to mainPlayerInputPanelSystem, and
 * without one those calls do nothing. changeControlsType joins both ways: it shows one side and
 * hides the other. usingTouchMovementJoystick decides between joystick and buttons, but a change
 * of it is seen only after enableOrDisableTouchMovementJoystickForButtons has run.
 */
namespace Zelmar;

public partial class playerInputManager
{
    // ---- touch controls

    public SceneObject getTouchPanel() => touchPanel;

    public void setTouchPanelActiveState(bool state) => setActive(touchPanel, state);
    public void enableOrDisableTouchCameraControl(bool state) => setActive(touchCameraControl, state);
    public void enableOrDisableTouchMovementControl(bool state) => setActive(touchMovementControl, state);

    /// <summary>Shows what the player moves by, the joystick or the direction buttons, and hides the other.</summary>
    public void enableOrDisableTouchMovementJoystickForButtons(bool state)
    {
        setActive(touchMovementControl, state && usingTouchMovementJoystick);
        // Each pair of buttons also needs its own switch. With state true, the joystick off,
        // useHorizontaTouchMovementButtons on and useVerticalTouchMovementButtons off, only the
        // horizontal pair is shown. With state false all three are hidden.
        setActive(horizontalTouchMovementButtons, state && !usingTouchMovementJoystick && useHorizontaTouchMovementButtons);
        setActive(verticalTouchMovementButtons, state && !usingTouchMovementJoystick && useVerticalTouchMovementButtons);
    }

    public void enableOrDisableTouchControls(bool state)
    {
        setTouchPanelActiveState(state);
        enableOrDisableTouchCameraControl(state);
        enableOrDisableTouchMovementJoystickForButtons(state);
    }

    /// <summary>True for touch controls; the key hints on the screen give way to them.</summary>
    public void changeControlsType(bool state)
    {
        enableOrDisableTouchControls(state);
        // The panel system refuses to show the hints while the game manager still reports touch
        // controls, so for a change back to keys that setting has to be changed before this call.
        enableOrDisableScreenActionParent(!state);
    }

    public void setJoystickColorVisibleState(bool state)
    {
        if (touchMovementControl) touchMovementControl.setJoystickColorVisibleState(state);
        if (touchCameraControl) touchCameraControl.setJoystickColorVisibleState(state);
    }

    /// <summary>
    /// Tells lent joysticks from the character's own, so that giving back never clears a joystick
    /// that was not borrowed.
    /// </summary>
    bool hasBorrowedJoysticks;

    /// <summary>Lends a player's touch joysticks to a character without any, which he steers from afar. Null gives them back.</summary>
    public void borrowTouchJoysticks(playerInputManager player)
    {
        // Without a loan there is nothing to do if no player is given, or if the character has a
        // joystick of its own, even just one. During a loan the call goes on, so another player
        // can take over or null can end it.
        if (!hasBorrowedJoysticks && (!player || touchMovementControl || touchCameraControl)) return;
        hasBorrowedJoysticks = player;
        // These are the player's own joystick objects, not copies: hiding one through this
        // character hides it for the player too.
        touchMovementControl = player ? player.touchMovementControl : null;
        touchCameraControl = player ? player.touchCameraControl : null;
        // Giving back clears only the joysticks; the sensitivities taken over below keep their
        // values.
        if (!player) return;
        leftTouchSensitivity = player.leftTouchSensitivity;
        rightTouchSensitivity = player.rightTouchSensitivity;
    }

    /// <summary>
    /// Sets the choice only; the controls on the screen stay as they are until they are switched
    /// again.
    /// </summary>
    public void setUsingTouchMovementJoystickState(bool state) => usingTouchMovementJoystick = state;

    /// <summary>
    /// Goes back to the choice that OnStart remembered, so it has a meaning only after that. It
    /// also shows the chosen control if movement controls were hidden.
    /// </summary>
    public void setOriginalTouchMovementInputState()
    {
        usingTouchMovementJoystick = originalUsingTouchMovementJoystickValue;
        enableOrDisableTouchMovementJoystickForButtons(true);
    }

    public bool areTouchJoysticksPressed() =>
        touchMovementControl && touchMovementControl.touching || touchCameraControl && touchCameraControl.touching;

    static void setActive(Component thing, bool state)
    {
        if (thing) setActive(thing.SceneObject, state);
    }

    static void setActive(SceneObject thing, bool state)
    {
        // Compares the object's own switch, not whether its parents are on, and calls SetActive
        // only for a real change.
        if (thing && thing.ActiveSelf != state) thing.SetActive(state);
    }

    // ---- the menu in which keys are changed

    public SceneObject getEditInputPanelPrefab() => editInputPanelPrefab;
    public SceneObject getEditInputMenu() => editInputMenu;
    public Text getCurrentInputPanelListText() => currentInputPanelListText;

    // ---- panels; see playerInputPanelSystem

    public List<touchPanelsInfo> getTouchPanelsList() => mainPlayerInputPanelSystem ? mainPlayerInputPanelSystem.getTouchPanelsList() : [];

    public void enableTouchPanelByName(string panelName) => enableOrDisableTouchPanelByName(panelName, true);
    public void disableTouchPanelByName(string panelName) => enableOrDisableTouchPanelByName(panelName, false);

    public void enableOrDisableTouchPanelByName(string panelName, bool state)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableOrDisableTouchPanelByName(panelName, state);
    }

    public void enableTouchPanelSchemeByName(string panelName)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableTouchPanelSchemeByName(panelName);
    }

    public void enablePreviousTouchPanelScheme()
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enablePreviousTouchPanelScheme();
    }

    /// <param name="panelName">None: he lets go of them.</param>
    public void holdTouchPanelScheme(object who, string panelName)
    {
        if (!mainPlayerInputPanelSystem) return;
        // Only null lets go. A second hold by the same holder replaces the first.
        if (panelName != null) mainPlayerInputPanelSystem.holdTouchPanelScheme(who, panelName);
        else mainPlayerInputPanelSystem.letGoOfTouchPanelScheme(who);
    }

    public void enableOrDisableScreenActionParent(bool state)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableOrDisableScreenActionParent(state);
    }

    /// <summary>
    /// Turns the panel over from its present state; the overload with a state sets it and also
    /// trades places with the panel of normal play.
    /// </summary>
    public void enableOrDisableActionScreen(string actionScreenName)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableOrDisableActionScreen(actionScreenName);
    }

    public void enableOrDisableActionScreen(string actionScreenName, bool state)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableOrDisableActionScreen(actionScreenName, state);
    }

    public void enableActionScreen(string actionScreenName)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableActionScreen(actionScreenName);
    }

    public void disableActionScreen(string actionScreenName)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.disableActionScreen(actionScreenName);
    }

    public void enablePreviousActionScreen()
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enablePreviousActionScreen();
    }

    public void enableSingleActionScreen(string actionScreenName)
    {
        if (mainPlayerInputPanelSystem) mainPlayerInputPanelSystem.enableSingleActionScreen(actionScreenName);
    }
}
