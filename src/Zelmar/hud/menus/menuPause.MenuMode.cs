namespace Zelmar;

/// <summary>
/// What becomes of the player while a window is open. A window opens in this order, and closes in the same one with false:
/// <see cref="openOrClosePlayerMenu(bool, Transform, bool)"/>, its own object, <see cref="setIngameMenuOpenedState"/>,
/// <see cref="enableOrDisablePlayerMenu"/>.
/// </summary>
public partial class menuPause
{
    const characterHold.hold window = characterHold.hold.cursor | characterHold.hold.view | characterHold.hold.subMenu |
        characterHold.hold.marks | characterHold.hold.touchZones | characterHold.hold.touchControls;

    /// <summary>Of the player, whom windows and the pause hold like everybody else.</summary>
    public characterHold holds => characterHold.of(playerControllerManager ? playerControllerManager.SceneObject : SceneObject);

    /// <summary>The game runs, no other window is open, and the character uses nothing but perhaps a vehicle.</summary>
    public bool canOpenWindow()
    {
        var body = playerControllerManager;
        return !isGamePaused() && (!body || !body.playerMenuActive && (!body.usingDevice || body.driving));
    }

    public void openOrClosePlayerMenu(bool state, Transform blurUIParent, bool useBlurUIPanel)
    {
        if (state) holds.take(this, characterHold.hold.menu, closeIngameMenus);
        else holds.giveBack(this, characterHold.hold.menu);
        if (playerControllerManager) playerControllerManager.setLastTimeMoved();
        if (mainWeaponsManager) mainWeaponsManager.setLastTimeMoved();
        changeBlurUIPanelValue(this, state, blurUIParent, useBlurUIPanel && useBlurUIPanelOnPlayerMenu);
    }

    /// <summary>Only <see cref="characterHold"/> calls it.</summary>
    public void setPlayerMenuActiveState(bool state)
    {
        playerMenuActive = state;
        if (playerControllerManager) playerControllerManager.setPlayerMenuActiveState(state);
    }

    public void enableOrDisablePlayerMenu(bool state, bool pausePlayerMovement, bool ignoreActionActiveCheck)
    {
        if (state) holds.take(this, ignoreDisableTouchZoneList ? window & ~characterHold.hold.touchZones : window);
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

    // ---- touch controls

    /// <summary>Only <see cref="characterHold"/> calls it.</summary>
    public void checkEnableOrDisableTouchZoneList(bool state)
    {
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
