namespace Zelmar;

/// <summary>
/// Pointer, view and marks as somebody wants them. Who that is, <see cref="characterHold"/> knows: only it calls these. Whoever needs
/// one of them holds it there.
/// </summary>
public partial class menuPause
{
    bool cursorShown;

    public static bool isCursorVisible() => Devices.CursorVisible;
    public static void setCursorVisibleState(bool state) => Devices.CursorVisible = state;
    public static void setCursorLockState(bool state) => Devices.CursorLock = state ? CursorLock.Locked : CursorLock.Free;

    public void showOrHideCursor(bool value)
    {
        cursorShown = value;
        updateCursor();
        showOrHideMouseCursorController(value);
        if (showDebugPrint) Log.Write($"show or hide cursor state: {value} {isCursorVisible()} {Devices.CursorLock}");
    }

    /// <summary>A finger always finds it free. A menu that is walked from button to button needs none.</summary>
    void updateCursor()
    {
        var shown = (cursorShown || useTouchControls) && !previousMenuUsingUINavigationActive;
        setCursorLockState(!shown);
        setCursorVisibleState(shown);
    }

    public void changeCameraState(bool state)
    {
        if (playerCameraManager) playerCameraManager.pauseOrPlayCamera(state);
    }

    // ---- the cursor that a gamepad moves

    public void showOrHideMouseCursorController(bool state)
    {
        if (!mouseCursorControllerManager) return;
        if (previousMenuUsingUINavigationActive) mouseCursorControllerManager.setIgnoreSetSelectedGameObjectOnUIByGamepadState(true);
        mouseCursorControllerManager.showOrHideMouseController(playerInput, state, playerID, pausingGame: gamePaused);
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
