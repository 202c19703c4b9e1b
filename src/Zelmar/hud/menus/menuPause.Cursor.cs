using hold = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>
/// Pointer and view. Whoever needs them for long holds them at the player's <see cref="characterHold"/>; who only asks for them here has
/// what he asked for once the others have let go.
/// </summary>
public partial class menuPause
{
    /// <summary>As it is now, and as it will be when everything that lies over the game has closed.</summary>
    public readonly record struct cursorStateInfo(bool currentVisible, bool previousVisible, bool currentCameraEnabled,
        bool previousCameraEnabled);

    /// <summary>All players look at one screen.</summary>
    static readonly Held<bool> cursorOfAll = new();

    /// <summary>Holds parts of the screen for whoever asks one of the operations here, and has no hold of his own.</summary>
    readonly object whoAsks = new();
    bool cursorShown;

    public bool usingPointAndClick;
    public bool mouseButtonPressPaused;
    public bool ignoreHideCursorOnClickActive;

    /// <summary>At a device, in a vehicle, or at something else that needs his clicks.</summary>
    public bool usingDevice
    {
        get => field || playerControllerManager && playerControllerManager.usingDevice;
        set;
    }

    public cursorStateInfo cursorState => new(isCursorVisible(), holds.isHeldBy(whoAsks, hold.cursor),
        playerCameraManager && playerCameraManager.cameraCanBeUsed, !holds.isHeldBy(whoAsks, hold.view));

    public static bool isCursorVisible() => Devices.CursorVisible;
    public static void setCursorVisibleState(bool state) => Devices.CursorVisible = state;
    public static void setCursorLockState(bool state) => Devices.CursorLock = state ? CursorLock.Locked : CursorLock.Free;

    public void usingDeviceState(bool state) => usingDevice = state;
    public void usingPointAndClickState(bool state) => usingPointAndClick = state;
    public void setMouseButtonPressPausedState(bool state) => mouseButtonPressPaused = state;
    public void setIgnoreHideCursorOnClickActiveState(bool state) => ignoreHideCursorOnClickActive = state;

    public void showOrHideCursor(bool value)
    {
        ask(hold.cursor, value);
        updateCursor(); // also for a cursor that was set free directly, without anybody holding it
        if (showDebugPrint) Log.Write($"show or hide cursor state: {value} {isCursorVisible()} {Devices.CursorLock}");
    }

    public void changeCameraState(bool state) => ask(hold.view, !state);
    /// <summary>Whether the view follows the hand while the cursor is free.</summary>
    public void changeCursorState(bool state) => changeCameraState(state);

    // ---- a single part of the state: what is as it should be already is not held

    public void setPreviousCursorState(bool state) => showOrHideCursor(state);
    public void setPreviousCameraState(bool state) => changeCameraState(state);

    public void setCurrentCursorState(bool state)
    {
        if (state != cursorState.currentVisible) showOrHideCursor(state);
    }

    public void setCurrentCameraState(bool state)
    {
        if (state != cursorState.currentCameraEnabled) changeCameraState(state);
    }

    void ask(hold part, bool state)
    {
        if (state) holds.take(whoAsks, part);
        else holds.giveBack(whoAsks, part);
    }

    void showCursor(bool state)
    {
        // a cursor that was free before, without anybody holding it, is held from now on, so that it is still there afterwards
        if (state && isCursorVisible() && !cursorOfAll.IsHeld) ask(hold.cursor, true);
        cursorShown = state;
        updateCursor();
        showOrHideMouseCursorController(state);
    }

    /// <summary>With touch controls the cursor is always free. A menu that is walked from button to button needs none.</summary>
    void updateCursor()
    {
        cursorOfAll.Hold(this, true, (cursorShown || useTouchControls) && !previousMenuUsingUINavigationActive);
        setCursorLockState(!cursorOfAll.IsHeld);
        setCursorVisibleState(cursorOfAll.IsHeld);
    }

    /// <summary>A click into the running game takes a cursor back that nobody needs.</summary>
    void checkClickIntoGame()
    {
        if (gamePaused || mouseButtonPressPaused || useTouchControls || ignoreHideCursorOnClickActive) return;
        if (!Devices.WentDown(Key.Mouse0) && !Devices.WentDown(Key.Mouse1)) return;
        if (Devices.CursorLock != CursorLock.Free && !isCursorVisible()) return;
        if (dead || mainGameManager && mainGameManager.anyCharacterDead() || isCursorNeeded()) return;
        if (isUsingGamepad() && mouseCursorControllerManager && mouseCursorControllerManager.getCurrentJoystickNumber() != playerID) return;
        showOrHideCursor(false);
    }

    bool isCursorNeeded() => usingDevice && (!isDriving || playerMenuActive) || usingPointAndClick ||
        holds.isHeldByOthers(whoAsks, hold.cursor) || ingameMenuInfoList.Exists(static menu => menu.menuOpened);

    // ---- the cursor that a gamepad moves

    public void showOrHideMouseCursorController(bool state) => showOrHideMouseCursorController(playerInput, state, pausingGame: gamePaused);

    public void showOrHideMouseCursorController(playerInputManager newPlayerInput, bool state, bool pausingGame)
    {
        if (!mouseCursorControllerManager) return;
        if (previousMenuUsingUINavigationActive) mouseCursorControllerManager.setIgnoreSetSelectedGameObjectOnUIByGamepadState(true);
        mouseCursorControllerManager.showOrHideMouseController(newPlayerInput, state, playerID, pausingGame);
    }

    int playerID => playerControllerManager ? playerControllerManager.playerID : 0;
    bool isDriving => playerControllerManager && playerControllerManager.isPlayerDriving();

    public void setMouseCursorControllerSpeedOnGameValue(float newValue)
    {
        if (mouseCursorControllerManager) mouseCursorControllerManager.setMouseCursorControllerSpeedOnGameValue(newValue);
    }

    public void setOriginalMouseCursorControllerSpeedOnGameValue()
    {
        if (mouseCursorControllerManager) mouseCursorControllerManager.setOriginalMouseCursorControllerSpeedOnGameValue();
    }
}
