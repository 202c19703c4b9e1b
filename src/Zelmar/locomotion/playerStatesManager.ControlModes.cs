/*
 * Keeps the current control mode by name and switches by firing the events of the modes. The
 * toggle, default and next-mode calls all arrive at setCurrentControlMode, which records the name,
 * looks up the index and takes canSetRegularModeActive from the chosen mode. That flag then
 * decides whether disablePlayerModes has any effect and whether the menu may open while driving.
 * The index serves only to step through the modes, with next finding the following enabled one.
 */
namespace Zelmar;

/// <summary>Control modes, chosen from a menu or one after the other.</summary>
public partial class playerStatesManager
{
    /// <summary>A control scheme of a character: walking as usual, driving a sphere, flying.</summary>
    public class playerControl
    {
        public string Name = "";
        public bool modeEnabled = true;
        public bool isCurrentState;
        public Texture modeTexture;
        /// <summary>Others may not return the character to its regular controls meanwhile.</summary>
        public bool avoidToSetRegularModeWhenActive;
        public EventList activateControlModeEvent = new();
        public EventList deactivateControlModeEvent = new();
    }

    public List<playerControl> playerControlList = new();
    public string defaultControlStateName = "Regular Mode";
    public string currentControlStateName = "";
    /// <summary>
    /// Starting at -1 makes the first step try entry 0, as (-1 + 1) % Count is 0.
    /// </summary>
    public int currentControlIndex = -1;
    public RawImage currentPlayerControlModeImage;
    public bool changePlayerControlEnabled = true;
    /// <summary>The button goes on to the next mode, in place of opening the menu.</summary>
    public bool switchBetweenPlayerControlsEnabled;
    /// <summary>False while a mode is selected that will not be left for the regular one.</summary>
    public bool canSetRegularModeActive = true;

    public bool openPlayerModeMenuEnabled = true;
    public SceneObject playerControlModeMenu;
    public bool closeMenuWhenModeSelected = true;
    public bool useBlurUIPanel = true;
    public bool menuOpened;
    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();

    public void setCurrentControlMode(string controlModeNameToCheck)
    {
        // Choosing the current mode again fires no events and leaves an open menu open.
        if (controlModeNameToCheck == currentControlStateName) return;
        currentControlStateName = controlModeNameToCheck;
        // Where names repeat, the last enabled entry gives the index. An unmatched name leaves the
        // index as it was, and the loop below then deactivates each enabled mode.
        var index = playerControlList.FindLastIndex(mode => mode.modeEnabled && mode.Name == controlModeNameToCheck);
        if (index >= 0) currentControlIndex = index;

        foreach (var mode in playerControlList)
        {
            if (!mode.modeEnabled) continue;
            mode.isCurrentState = mode.Name == controlModeNameToCheck;
            if (!mode.isCurrentState)
            {
                // Fired for each enabled mode that isn't chosen, whether it was current or not, in
                // list order. With A, B and C, choosing B deactivates A, activates B, then
                // deactivates C, so the listeners of C run after those of B.
                mode.deactivateControlModeEvent.Invoke();
                continue;
            }
            if (currentPlayerControlModeImage) currentPlayerControlModeImage.Texture = mode.modeTexture;
            canSetRegularModeActive = !mode.avoidToSetRegularModeWhenActive;
            mode.activateControlModeEvent.Invoke();
        }
        if (closeMenuWhenModeSelected && pauseManager && menuOpened) openOrCloseControlMode(false);
    }

    /// <summary>
    /// Asked for the current mode, it goes back to the default one, so one and the same call turns
    /// a mode on and off.
    /// </summary>
    public void toogleCurrentControlMode(string controlModeNameToCheck) =>
        setCurrentControlMode(controlModeNameToCheck == currentControlStateName ? defaultControlStateName : controlModeNameToCheck);

    public void setDefaultControlState() => setCurrentControlMode(defaultControlStateName);

    public void disablePlayerModes()
    {
        if (canSetRegularModeActive) setDefaultControlState();
    }

    public void setNextPlayerControl()
    {
        if (!changePlayerControlEnabled) return;
        // With three enabled modes, index 2 leads to (2 + 1) % 3 = 0. It is -1 when no mode is
        // enabled.
        var index = next(playerControlList, currentControlIndex, static mode => mode.modeEnabled);
        if (index >= 0) setCurrentControlMode(playerControlList[index].Name);
    }

    public void inputSetNextPlayerControl()
    {
        if (changePlayerControlEnabled && canUseInput()) setNextPlayerControl();
    }

    public void inputChangePlayerControlMode()
    {
        // Without this flag the button doesn't step through the modes either.
        if (!openPlayerModeMenuEnabled) return;
        if (switchBetweenPlayerControlsEnabled) inputSetNextPlayerControl();
        else if (!pauseManager || !pauseManager.openOrClosePlayerOpenMenuByNamePaused) openOrCloseControlMode(!menuOpened);
    }

    // ---- the menu

    public void openOrCloseControlMode(bool state)
    {
        // While playerMenuActive is set this menu can't be opened, but one already open gets past
        // this check to be closed.
        if (playerManager.playerMenuActive && !menuOpened) return;
        // A mode that holds off the regular one clears canSetRegularModeActive, and only then does
        // the menu work while driving or using a device.
        if (canSetRegularModeActive && (playerManager.driving || playerManager.usingDevice)) return;
        if (!playerManager.checkWeaponsState()) return;

        // Set only past the checks, which apply to closing too, so a refused call leaves flag,
        // camera and menu object as they were.
        menuOpened = state;
        if (playerManager.driving && playerManager.currentVehicle &&
            playerManager.currentVehicle.GetComponent<vehicleHUDManager>() is var vehicle && vehicle)
            vehicle.vehicleCameraManager.cameraPaused = menuOpened;

        if (playerControlModeMenu) playerControlModeMenu.SetActive(menuOpened);
        if (!pauseManager) return;
        pauseManager.openOrClosePlayerMenu(menuOpened, playerControlModeMenu ? playerControlModeMenu.Transform : null, useBlurUIPanel);
        pauseManager.setIngameMenuOpenedState("Player States Manager", menuOpened, true);
        pauseManager.enableOrDisablePlayerMenu(menuOpened, pausePlayerMovement: false, ignoreActionActiveCheck: false);
    }

    /// <summary>
    /// Goes by menuOpened, so after a refused call the next touch asks for the same again.
    /// </summary>
    public void openOrCLoseControlModeMenuFromTouch() => openOrCloseControlMode(!menuOpened);
    public void setOpenPlayerModeMenuEnabledState(bool state) => openPlayerModeMenuEnabled = state;

    public void checkEventOnSystemDisabled()
    {
        if (useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
    }
}
