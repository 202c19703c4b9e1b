namespace Zelmar;

public partial class menuPause
{
    /// <summary>How things were before the last change, so that a screen over another screen gives back only what it took.</summary>
    public class cursorStateInfo
    {
        public bool currentVisible;
        public bool previousVisible;
        public bool currentCameraEnabled;
        public bool previousCameraEnabled;
    }

    /// <summary>Leaving a player menu locks the cursor only within so many seconds of the last change.</summary>
    public float timeToResetCursorAfterDisable = 0.1f;

    public cursorStateInfo cursorState = new();
    public bool mouseButtonPressPaused;
    public bool ignoreHideCursorOnClickActive;
    public float lastTimeCursorDisabled = 10;
    public bool checkLockCursorBetweenMenus;
    /// <summary>A menu has just given the gamepad its focus; the cursor controller must not take it away.</summary>
    public bool ignoreSetSelectedGameObjectOnUIByGamepad;

    public static bool isCursorVisible() => Devices.CursorVisible;
    public static void setCursorVisibleState(bool state) => Devices.CursorVisible = state;
    public static void setCursorLockState(bool state) => Devices.CursorLock = state ? CursorLock.Locked : CursorLock.Free;

    public void setMouseButtonPressPausedState(bool state) => mouseButtonPressPaused = state;
    public void setIgnoreHideCursorOnClickActiveState(bool state) => ignoreHideCursorOnClickActive = state;
    public void setCurrentCursorState(bool state) => cursorState.currentVisible = state;
    public void setPreviousCursorState(bool state) => cursorState.previousVisible = state;
    public void setCurrentCameraState(bool state) => cursorState.currentCameraEnabled = state;
    public void setPreviousCameraState(bool state) => cursorState.previousCameraEnabled = state;

    /// <summary>A cursor that was there before a screen opened is still there when it closes.</summary>
    public void showOrHideCursor(bool value)
    {
        if (cursorState.currentVisible && (cursorState.previousVisible || useTouchControls))
        {
            cursorState.previousVisible = false;
            return;
        }

        if (value) setCursorLockState(false);
        else if (!checkLockCursorBetweenMenus || getTimeTime() < lastTimeCursorDisabled + timeToResetCursorAfterDisable)
            setCursorLockState(true);
        checkLockCursorBetweenMenus = false;
        lastTimeCursorDisabled = getTimeTime();

        cursorState.previousVisible = isCursorVisible();
        setCursorVisibleState(value);
        cursorState.currentVisible = value;
        if (showDebugPrint) Log.Write($"show or hide cursor state: {value} {isCursorVisible()} {Devices.CursorLock}");
    }

    /// <summary>A click into the running game takes a cursor back that has got loose.</summary>
    void checkClickIntoGame()
    {
        if (gamePaused || mouseButtonPressPaused || useTouchControls) return;
        if (!Devices.WentDown(Key.Mouse0) && !Devices.WentDown(Key.Mouse1)) return;
        if (ignoreHideCursorOnClickActive || dead || mainGameManager && mainGameManager.anyCharacterDead() || isCursorNeeded()) return;
        if (Devices.CursorLock != CursorLock.Free && !isCursorVisible()) return;
        if (isUsingGamepad() && mouseCursorControllerManager && mouseCursorControllerManager.getCurrentJoystickNumber() != playerID) return;
        showOrHideCursor(false);
    }

    bool isCursorNeeded() =>
        usingDevice && (!isDriving || playerMenuActive) || usingPointAndClick || ingameMenuInfoList.Exists(static menu => menu.menuOpened);

    int playerID => playerControllerManager ? playerControllerManager.playerID : 0;
    bool isDriving => playerControllerManager && playerControllerManager.isPlayerDriving();

    // ---- the camera

    /// <summary>A camera that stood still before a screen opened is left alone when it closes.</summary>
    public void changeCameraState(bool state)
    {
        if (!playerCameraManager) return;
        if (!cursorState.currentCameraEnabled && !cursorState.previousCameraEnabled)
        {
            cursorState.previousCameraEnabled = true;
            return;
        }
        cursorState.previousCameraEnabled = playerCameraManager.cameraCanBeUsed;
        playerCameraManager.pauseOrPlayCamera(state);
        cursorState.currentCameraEnabled = playerCameraManager.cameraCanBeUsed;
    }

    /// <summary>Only the record of it, for those who stop the camera themselves.</summary>
    public void changeCursorState(bool state)
    {
        if (!playerCameraManager) return;
        if (cursorState.currentCameraEnabled || cursorState.previousCameraEnabled)
        {
            cursorState.previousCameraEnabled = state;
            cursorState.currentCameraEnabled = !state;
        }
        else
            cursorState.previousCameraEnabled = true;
    }

    // ---- the cursor that a gamepad moves

    public void showOrHideMouseCursorController(playerInputManager newPlayerInput, bool state, bool pausingGame)
    {
        if (mouseCursorControllerManager)
            mouseCursorControllerManager.showOrHideMouseController(newPlayerInput, state, playerID, pausingGame);
    }

    public void showOrHideMouseCursorController(bool state)
    {
        if (mouseCursorControllerManager) mouseCursorControllerManager.showOrHideMouseController(state, pausingGame: false);
    }

    void showMenuCursorController(bool state)
    {
        if (isUsingGamepad()) showOrHideMouseCursorController(playerInput, state, pausingGame: false);
        else showOrHideMouseCursorController(state);
    }

    /// <summary>A menu that is walked from button to button needs no cursor.</summary>
    void leaveFocusToMenu()
    {
        if (!ignoreSetSelectedGameObjectOnUIByGamepad) return;
        ignoreSetSelectedGameObjectOnUIByGamepad = false;
        if (mouseCursorControllerManager) mouseCursorControllerManager.setIgnoreSetSelectedGameObjectOnUIByGamepadState(true);
        setCursorLockState(true);
        setCursorVisibleState(false);
    }

    public void setMouseCursorControllerSpeedOnGameValue(float newValue)
    {
        if (mouseCursorControllerManager) mouseCursorControllerManager.setMouseCursorControllerSpeedOnGameValue(newValue);
    }

    public void setOriginalMouseCursorControllerSpeedOnGameValue()
    {
        if (mouseCursorControllerManager) mouseCursorControllerManager.setOriginalMouseCursorControllerSpeedOnGameValue();
    }
}
