/*
 * Shows a station's missions in one of two panels and starts the one the player accepts. The
 * station is set first through setCurrentObjectiveStationSystem, because it decides which panel is
 * used and where the mission list comes from. openOrCloseObjectiveStationMenu then does the
 * switching: opening fills the panel, and closing starts the chosen mission if
 * startMissionAfterPressingClosingStationActive was set meanwhile. Starting runs through
 * checkStartCurrentMission, which may wait, to startOrOnlyList, which either begins the mission or
 * only lists it in the player's log.
 */
namespace Zelmar;

/// <summary>
/// A player's screen for mission stations: the board (<c>objectiveStationUISystem.Board.cs</c>), the panel of a character who
/// offers a mission (<c>.Character.cs</c>), and the messages of every mission that is accepted or done (<c>.Messages.cs</c>).
/// </summary>
public partial class objectiveStationUISystem : Component
{
    const string boardMenuName = "Objective Station System", characterMenuName = "Character Objective Panel System";

    public bool objectiveStationUIEnabled = true;
    public bool menuOpened;
    public Color buttonUsable, buttonNotUsable;

    // ---- what accepting does

    /// <summary>While another runs, an accepted mission only goes into the log.</summary>
    public bool onlyActiveNewMissionIfNoPreviousInProcess;
    public bool onlyAddNewMissionsToPlayerLogMenuWithoutActivateThem;
    public bool showMissionsWithHigherLevel = true;
    public EventList eventOnMissionWithHigherLevel = new();
    public EventList eventOnMissionAccepted = new();
    public bool useBlurUIPanel;

    // ---- the player's parts

    public SceneObject playerControllerObject;
    public menuPause pauseManager;
    public usingDevicesSystem usingDevicesManager;
    public playerExperienceSystem mainPlayerExperienceSystem;
    public playerController playerControllerManager;
    public objectiveLogSystem mainObjectiveLogSystem;
    public objectiveManager mainObjectiveManager;

    // ---- state

    /// <summary>Of the open station.</summary>
    public List<objectiveStationSystem.objectiveInfo> currentObjectiveInfoList = new();
    public objectiveStationSystem currentObjectiveStationSystem;
    public objectiveStationSystem.objectiveInfo currentObjectiveInfo;
    public bool componentInitialized;
    public bool startMissionAfterPressingClosingStationActive;

    Routine startCoroutine;

    /// <summary>
    /// Null while no mission is selected; startCurrentMission then does nothing.
    /// </summary>
    objectiveEventSystem offered => currentObjectiveInfo?.mainObjectiveEventSystem;

    /// <summary>
    /// While the screen is disabled nothing is set up, and componentInitialized stays false.
    /// </summary>
    protected override void OnStart()
    {
        if (!objectiveStationUIEnabled) return;
        if (!mainObjectiveManager) mainObjectiveManager = SceneObject.FindComponent<objectiveManager>();
        clearTexts();
        componentInitialized = true;
    }

    void clearTexts()
    {
        updateObjectiveTextContent("", "", "", "");
        updateChracterObjectiveTextContent("", "", "", "");
    }

    /// <summary>
    /// The station must not be null, as its panel kind is copied here. Call it while the menu is
    /// closed: closing picks the panel by the same flag, and would otherwise hide a different panel
    /// from the one that was opened.
    /// </summary>
    public void setCurrentObjectiveStationSystem(objectiveStationSystem newObjectiveStationSystem)
    {
        currentObjectiveStationSystem = newObjectiveStationSystem;
        useCharacterObjectivePanel = newObjectiveStationSystem.useCharacterObjectivePanel;
    }

    // ---- opening and closing

    public void openOrCloseObjectiveMenuFromTouch() => openOrCloseObjectiveStationMenu(!menuOpened);

    /// <summary>As if the player had used the station again. A dead one can't, but his menu closes too.</summary>
    public void openOrCloseObjectiveStationMenuByButton()
    {
        // Both are remembered before useDevice, which can itself close the menu or change the
        // station.
        var (wasOpened, station) = (menuOpened, currentObjectiveStationSystem);
        if (usingDevicesManager) usingDevicesManager.useDevice();
        if (!station) return;
        // If the menu is still open after useDevice, the device did not close it, so it is let go
        // of here.
        if (wasOpened && menuOpened) heldDevice.letGo(station.SceneObject);
        // Asked again because letting go may have closed the menu by now; only if it has not does
        // the station close it directly.
        if (wasOpened && menuOpened) station.activateObjectiveStation(); // it was opened without a device
        // Passes on the state that was really reached, not the one the button asked for.
        station.setUsingObjectiveStationState(menuOpened);
    }

    public void openOrCloseObjectiveStationMenu(bool state)
    {
        // A repeated request for the same state ends here, so the pause menu is not told twice and
        // the list is not rebuilt.
        if (!objectiveStationUIEnabled || state == menuOpened) return;
        menuOpened = state;
        var menu = useCharacterObjectivePanel ? characterObjectivePanelObject : objectiveStationMenu;
        // The character panel passes no transform and never blurs; the board passes its own
        // transform, if it has one.
        if (pauseManager)
            pauseManager.openOrClosePlayerMenu(state, useCharacterObjectivePanel || !menu ? null : menu.Transform,
                useBlurUIPanel && !useCharacterObjectivePanel);
        hudParts.show(menu, state);
        if (pauseManager)
        {
            pauseManager.setIngameMenuOpenedState(useCharacterObjectivePanel ? characterMenuName : boardMenuName, state,
                activateEvents: true);
            pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: true);
        }

        // Must come before the list is built, or it would wipe out the slot that selectFirstSlot
        // has just chosen.
        forgetSelection();
        disableMissionCompletePanel();
        disableMissionAcceptedPanel();
        StopRoutine(acceptCoroutine);

        if (state)
        {
            // Without a station the list is empty rather than left over from the last one.
            currentObjectiveInfoList = currentObjectiveStationSystem ? currentObjectiveStationSystem.getObjectiveInfoList() : [];
            setObjectiveInfoList();
            if (!useCharacterObjectivePanel) selectFirstSlot();
        }
        else if (startMissionAfterPressingClosingStationActive)
        {
            // Cleared before starting, so the next closing does not start the mission again.
            startMissionAfterPressingClosingStationActive = false;
            checkStartCurrentMission();
        }
    }

    /// <summary>
    /// Drops the slot and its texts but keeps currentObjectiveInfo, which the start after closing
    /// still needs through offered.
    /// </summary>
    void forgetSelection()
    {
        hudParts.show(currentObjectiveSlot?.selectedObjectiveIcon, false);
        currentObjectiveSlot = null;
        setButtonsColor(false);
        clearTexts();
    }

    public void setObjectiveInfoList()
    {
        if (useCharacterObjectivePanel) showOffer();
        else buildBoard();
    }

    // ---- starting what was accepted

    bool playerHasLevelFor(objectiveEventSystem mission)
    {
        // The mission gets its player before the level question is put to it. A refusal also
        // raises eventOnMissionWithHigherLevel, so this is more than a silent check.
        mission.setCurrentPlayer(playerControllerObject);
        if (mission.playerHasLevel()) return true;
        eventOnMissionWithHigherLevel.Invoke();
        return false;
    }

    void startOrOnlyList(objectiveEventSystem mission)
    {
        // Without a log system, no other mission counts as running.
        var anotherRuns = mainObjectiveLogSystem && mainObjectiveLogSystem.isObjectiveInProcess();
        // The && binds first: onlyAddNewMissionsToPlayerLogMenuWithoutActivateThem alone is enough
        // to list, while the other option needs a running mission too. With only the latter option
        // on and nothing running, the mission starts.
        var isOnlyListed = onlyActiveNewMissionIfNoPreviousInProcess && anotherRuns || onlyAddNewMissionsToPlayerLogMenuWithoutActivateThem;
        if (isOnlyListed) mission.addObjectiveToPlayerLogMenu();
        else mission.startObjective();
    }

    public void checkStartCurrentMission()
    {
        // At most one delayed start waits at a time; a new call replaces it.
        StopRoutine(startCoroutine);
        var station = currentObjectiveStationSystem;
        // The mission is read now and handed over, so selecting another during the delay does not
        // change which one starts.
        if (station && station.useDelayToStartMission) startCoroutine = StartRoutine(startLater(offered, station.delayToStartMission));
        else startCurrentMission();
    }

    /// <summary>The player may look at other missions meanwhile.</summary>
    IEnumerator startLater(objectiveEventSystem mission, float seconds)
    {
        yield return Wait.Seconds(seconds);
        // The mission may have gone from the scene during the wait.
        if (mission) startOrOnlyList(mission);
    }

    public void startCurrentMission()
    {
        if (offered) startOrOnlyList(offered);
    }

    /// <summary>For the selected or offered mission, if its reward still waits.</summary>
    static bool hasRewardToClaim(objectiveEventSystem mission) =>
        mission && mission.isObjectiveComplete() && !mission.giveRewardOnObjectiveComplete && !mission.isRewardsObtained();
}
