namespace Zelmar;

/// <summary>
/// What becomes of the player while a window is open. A window opens in this order, and closes in the same one with false:
/// <see cref="openOrClosePlayerMenu(bool, Transform, bool)"/>, its own object, <see cref="setIngameMenuOpenedState"/>,
/// <see cref="enableOrDisablePlayerMenu"/>.
/// </summary>
public partial class menuPause
{
    /// <summary>Touch controls were on when a screen hid them.</summary>
    public bool usingTouchControlsPreviously;

    /// <summary>The game runs, no other window is open, and the character uses nothing but perhaps a vehicle.</summary>
    public bool canOpenWindow()
    {
        var body = playerControllerManager;
        return !isGamePaused() && (!body || !body.playerMenuActive && (!body.usingDevice || body.driving));
    }

    public void openOrClosePlayerMenu(bool state, Transform blurUIParent, bool useBlurUIPanel)
    {
        playerMenuActive = state;
        if (playerControllerManager)
        {
            playerControllerManager.setPlayerMenuActiveState(state);
            playerControllerManager.setLastTimeMoved();
        }
        if (mainWeaponsManager) mainWeaponsManager.setLastTimeMoved();
        if (useBlurUIPanelOnPlayerMenu) changeBlurUIPanelValue(state, blurUIParent, useBlurUIPanel);
    }

    public void openPlayerMenuWithBlurPanel(Transform blurUIParent)
    {
        if (playerControllerManager) playerControllerManager.setLastTimeMoved();
        if (useBlurUIPanelOnPlayerMenu) changeBlurUIPanelValue(playerMenuActive, blurUIParent, useBlurUIPanel: true);
    }

    public void enableOrDisablePlayerMenu(bool state, bool pausePlayerMovement, bool ignoreActionActiveCheck)
    {
        checkLockCursorBetweenMenus = true;
        showOrHideCursor(state);
        checkTouchControlsWithoutDisableThem(!state);
        changeCameraState(!state);
        if (pausePlayerMovement && playerControllerManager && !isDriving) pauseMovement(state, ignoreActionActiveCheck);
        usingSubMenuState(state);
        if (!ignoreChangeHUDElements)
        {
            enableOrDisableDynamicElementsOnScreen(!state);
            if (playerInput) playerInput.enableOrDisableScreenActionParent(!state && !useTouchControls);
        }
        checkEnableOrDisableTouchZoneList(!state);
        showMenuCursorController(state);
        if (playerInput) playerInput.setUsingPlayerMenuState(state);
    }

    /// <summary>An action that is being played has the body to itself; the change then waits for its end.</summary>
    void pauseMovement(bool state, bool ignoreActionActiveCheck)
    {
        var body = playerControllerManager;
        var waits = body.isActionActive() && !ignoreActionActiveCheck && (state || !body.canMove);
        body.disableChangeScriptStateAfterFinishActionState = waits && state;
        body.enableChangeScriptStateAfterFinishActionState = waits && !state;
        if (waits) return;
        holdCharacter(state);
        body.resetOtherInputFields();
    }

    public void usingSubMenuState(bool state)
    {
        usingSubMenu = state;
        if (playerControllerManager) playerControllerManager.setUsingSubMenuState(state);
    }

    public void setIgnoreChangeHUDElementsState(bool state) => ignoreChangeHUDElements = state;

    // ---- touch controls

    public void setIgnoreDisableTouchZoneListState(bool state) => ignoreDisableTouchZoneList = state;

    public void checkEnableOrDisableTouchZoneList(bool state)
    {
        if (ignoreDisableTouchZoneList && !state) return;
        foreach (var zone in touchZoneList) hudParts.show(zone, state);
    }

    /// <summary>Between touch and keys, from the pause menu, which closes with it.</summary>
    public void switchControls()
    {
        var touch = !useTouchControls;
        useTouchControls = touch;
        enableOrDisableTouchControls(touch);
        pause();
        if (mainGameManager) mainGameManager.setUseTouchControlsState(touch);
        if (input) input.setUseTouchControlsState(touch);
    }

    public void enableOrDisableTouchControls(bool state)
    {
        if (input) input.setKeyboardControls(!state);
    }

    /// <summary>False changes to keys and mouse for a while; true changes back, if the player was using touch.</summary>
    public void checkTouchControls(bool state)
    {
        if (!touchControlsFollow(state)) return;
        enableOrDisableTouchControls(state);
        if (state) showOrHideCursor(true);
    }

    /// <summary>The same, but they are only hidden.</summary>
    public void checkTouchControlsWithoutDisableThem(bool state)
    {
        if (!touchControlsFollow(state)) return;
        if (playerInput) playerInput.changeControlsType(state);
        if (state) showOrHideCursor(true);
    }

    bool touchControlsFollow(bool state)
    {
        if (!state) usingTouchControlsPreviously = useTouchControls;
        return usingTouchControlsPreviously;
    }

    public void enableOrDisableTouchControlsExternally(bool state)
    {
        if (playerInput) playerInput.enableOrDisableTouchControls(state);
    }

    public void updateTouchButtonsComponents()
    {
        if (editControlPositionManager) editControlPositionManager.getTouchButtonsComponents();
    }

    public bool isUsingTouchControls() => useTouchControls;
    public void setUseTouchControlsState(bool state) => useTouchControls = state;
    public void setUseTouchControlsStateFromEditor(bool state) => useTouchControls = state;
}
