/*
 * Holds one player's canvas, camera and menu flags, and gives access to the mouse cursor through
 * static helpers. The helpers write straight to Devices, which belongs to no single player or
 * menu, so a state set for one menu stays until somebody sets it again.
 */
namespace Zelmar;

/// <summary>The pause menu and the menus inside the game, for one player.</summary>
public class menuPause : Component
{
    public Camera mainCanvasCamera;
    public Canvas mainCanvas;
    public List<canvasInfo> canvasInfoList = new();
    /// <summary>
    /// Also decides in whose name resetPauseMenuBlurPanel asks for the blur: thePause while this is
    /// true, otherwise whoAsks.
    /// </summary>
    public bool gamePaused;
    public bool useTouchControls;
    public bool openOrClosePlayerOpenMenuByNamePaused;
    public bool ignoreChangeHUDElements;

    public static bool isCursorVisible() => Devices.CursorVisible;
    public static void setCursorVisibleState(bool state) => Devices.CursorVisible = state;
    /// <summary>
    /// Visibility is a separate setting: a menu that needs a free pointer to be seen calls this
    /// with false and setCursorVisibleState with true.
    /// </summary>
    public static void setCursorLockState(bool state) => Devices.CursorLock = state ? CursorLock.Locked : CursorLock.Free;

    public void addNewCanvasToList(Canvas newCanvas) => NotBuilt.Yet();
    public canvasInfo getCanvasInfoListByCanvasObject(Canvas newCanvas) => NotBuilt.Yet<canvasInfo>();
    public void setCanvasInfo(bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void setMenuPausedState(bool state) => NotBuilt.Yet();
    public void setTimeScale(float newValue) => NotBuilt.Yet();
    public void openOrClosePlayerMenu(bool state, Transform blurUIParent, bool useBlurUIPanel) => NotBuilt.Yet();
    public void setIngameMenuOpenedState(string ingameMenuName, bool state, bool activateEvents) => NotBuilt.Yet();
    public void enableOrDisablePlayerMenu(bool state, bool pausePlayerMovement, bool ignoreActionActiveCheck) => NotBuilt.Yet();
    public void enableOrDisablePlayerHUD(bool state) => NotBuilt.Yet();
    public void enableOrDisableDynamicElementsOnScreen(bool state) => NotBuilt.Yet();
    public void setUseTouchControlsStateFromEditor(bool state) => NotBuilt.Yet();
    public void updateTouchButtonsComponents() => NotBuilt.Yet();

    public void inputPauseGame() => NotBuilt.Yet();
}
