using hold = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>
/// What becomes of the player while a window is open. A window opens in this order, and closes in the same one with false:
/// <see cref="openOrClosePlayerMenu(bool, Transform, bool)"/>, its own object, <see cref="setIngameMenuOpenedState"/>,
/// <see cref="enableOrDisablePlayerMenu"/>.
/// </summary>
public partial class menuPause
{
    const hold window = hold.cursor | hold.view | hold.subMenu | hold.marks | hold.touchZones | hold.touchControls;

    /// <summary>The marks in the world and the list of keys stay under a window.</summary>
    public bool ignoreChangeHUDElements;

    /// <summary>The game runs, no other window is open, and the character uses nothing but perhaps a vehicle.</summary>
    public bool canOpenWindow()
    {
        var body = playerControllerManager;
        return !isGamePaused() && (!body || !body.playerMenuActive && (!body.usingDevice || body.driving));
    }

    public void openOrClosePlayerMenu(bool state, Transform blurUIParent, bool useBlurUIPanel)
    {
        if (state) holds.take(this, hold.menu, closeIngameMenus);
        else holds.giveBack(this, hold.menu);
        if (playerControllerManager) playerControllerManager.setLastTimeMoved();
        if (mainWeaponsManager) mainWeaponsManager.setLastTimeMoved();
        changeBlurUIPanelValue(this, state, blurUIParent, useBlurUIPanel && useBlurUIPanelOnPlayerMenu);
    }

    /// <summary>Blurs the world behind the open window, or no longer when none is open.</summary>
    public void openPlayerMenuWithBlurPanel(Transform blurUIParent)
    {
        if (playerControllerManager) playerControllerManager.setLastTimeMoved();
        changeBlurUIPanelValue(this, playerMenuActive, blurUIParent, useBlurUIPanelOnPlayerMenu);
    }

    public void setPlayerMenuActiveState(bool state)
    {
        playerMenuActive = state;
        if (playerControllerManager) playerControllerManager.setPlayerMenuActiveState(state);
    }

    public void enableOrDisablePlayerMenu(bool state, bool pausePlayerMovement, bool ignoreActionActiveCheck)
    {
        if (state) holds.take(this, ignoreChangeHUDElements ? window & ~hold.marks : window);
        else holds.giveBack(this, window);
        if (pausePlayerMovement && playerControllerManager && !isDriving) pauseMovement(state, ignoreActionActiveCheck);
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
        setUseTouchControlsState(touch);
        enableOrDisableTouchControls(touch);
        pause();
        if (mainGameManager) mainGameManager.setUseTouchControlsState(touch);
        if (input) input.setUseTouchControlsState(touch);
    }

    public void enableOrDisableTouchControls(bool state)
    {
        if (input) input.setKeyboardControls(!state);
    }

    /// <summary>
    /// False: the player uses keys instead of the touch controls, until it is true again. For one who has none it changes nothing.
    /// </summary>
    public void checkTouchControls(bool state) => ask(hold.fingers, !state);
    /// <summary>The same, but the touch controls are only hidden.</summary>
    public void checkTouchControlsWithoutDisableThem(bool state) => ask(hold.touchControls, !state);

    public void enableOrDisableTouchControlsExternally(bool state)
    {
        if (playerInput) playerInput.enableOrDisableTouchControls(state);
    }

    public void updateTouchButtonsComponents()
    {
        if (editControlPositionManager) editControlPositionManager.getTouchButtonsComponents();
    }

    public bool isUsingTouchControls() => useTouchControls;
    public void setUseTouchControlsStateFromEditor(bool state) => setUseTouchControlsState(state);

    public void setUseTouchControlsState(bool state)
    {
        useTouchControls = state;
        updateCursor();
    }
}
