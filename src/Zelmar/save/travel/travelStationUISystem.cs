/*
 * Keeps the list of stations that a player has found and runs the menu from which he travels to
 * them. A station hands itself over through setCurrentTravelStationSystem, which records it and
 * marks the known destinations in that station's own list. Opening the menu rebuilds the buttons
 * from those marks and preselects one; checkPressedButton changes the choice, and
 * confirmTravelToStationSelected saves a checkpoint at the destination and loads it. A station is
 * identified throughout by its scene number and level manager ID together.
 */
namespace Zelmar;

/// <summary>A player's way to the stations that he has found. The game is saved on the way.</summary>
public class travelStationUISystem : Component
{
    public const string menuName = "Travel Station System";

    public bool travelStationUIActive = true;
    public bool menuOpened;
    public bool useBlurUIPanel;
    public bool saveCurrentTravelStationToSaveFile = true;
    public bool allStationsUnlocked;
    public bool showDebugPrint;

    /// <summary>In the order in which he found them.</summary>
    public List<foundTravelStationInfo> foundTravelStationInfoList = new();
    public travelStationSystem currentTravelStationSystem;

    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();

    // ---- the menu

    public SceneObject travelStationMenu;
    public SceneObject travelStationPanelPrefab;
    public Transform travelStationPanelParent;
    /// <summary>
    /// The same list object as the current station's, not a copy, so marks set here are set on the
    /// station.
    /// </summary>
    public List<travelStationSystem.travelStationInfo> currentTravelStationInfoList = new();
    public List<travelStationPanelInfo> travelStationPanelInfoList = new();
    public travelStationPanelInfo currentTravelStationPanelInfo;

    // ---- word of a new one

    public bool showTravelStationFoundPanel;
    /// <summary>Seconds.</summary>
    public float showTraveStationPanelDuration = 1;
    public string travelStationFoundExtraMessage = "Travel Station Found";
    public SceneObject travelStationFoundPanel;
    public Text travelStationFoundPanelText;

    public menuPause pauseManager;
    public playerController playerControllerManager;
    public saveGameSystem mainSaveGameSystem;
    public usingDevicesSystem usingDevicesManager;

    /// <summary>
    /// The running notice, kept so that the next one can stop it.
    /// </summary>
    Routine notice;

    public void initializeTravelStationValues() => checkEventOnSystemDisabled();

    public void checkEventOnSystemDisabled()
    {
        if (!travelStationUIActive && useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
    }

    // ---- finding stations

    /// <param name="settingPhysicalStation">He stands at it, and so has found it.</param>
    public void setCurrentTravelStationSystem(travelStationSystem newTravelStationSystem, bool settingPhysicalStation)
    {
        var station = currentTravelStationSystem = newTravelStationSystem;
        currentTravelStationInfoList = station.travelStationInfoList;
        // Has to be worked out before the station is added below, or it would never count as new.
        // A station picked without standing at it is not recorded.
        var isNew = settingPhysicalStation && !foundTravelStationInfoList.Exists(
            found => station.isAt(found.sceneNumberToLoad, found.levelManagerIDToLoad));
        if (isNew)
        {
            if (showDebugPrint) Log.Write("new station");
            foundTravelStationInfoList.Add(new()
            {
                sceneNumberToLoad = station.sceneNumberToLoad,
                levelManagerIDToLoad = station.levelManagerIDToLoad,
            });
        }

        if (station.allStationsUnlocked || allStationsUnlocked)
        {
            // Unlocking marks the destinations and leaves at once, so no notice appears here even
            // for a new station, though it has been recorded above.
            foreach (var destination in currentTravelStationInfoList) destination.zoneFound = true;
            return;
        }
        foreach (var destination in currentTravelStationInfoList)
        {
            // Marks are only ever set here, not cleared, so a destination that was already marked
            // stays known.
            if (isFound(destination)) destination.zoneFound = true;
            // The name for the notice comes from the station's own entry in its list of
            // destinations; a station that does not list itself is recorded without a notice.
            if (isNew && station.isAt(destination.sceneNumberToLoad, destination.levelManagerIDToLoad))
                showTravelStationFound(destination.Name);
        }
    }

    bool isFound(travelStationSystem.travelStationInfo destination) => foundTravelStationInfoList.Exists(found =>
        found.sceneNumberToLoad == destination.sceneNumberToLoad && found.levelManagerIDToLoad == destination.levelManagerIDToLoad);

    public void showTravelStationFound(string travelStationName)
    {
        if (!showTravelStationFoundPanel) return;
        // Otherwise the routine of an earlier notice could hide the panel while the new one is
        // still due to be shown.
        StopRoutine(notice);
        if (travelStationFoundPanelText) travelStationFoundPanelText.Content = $"{travelStationName} {travelStationFoundExtraMessage}";
        notice = KeepOn(Wait.Seconds(showTraveStationPanelDuration), on => hudParts.show(travelStationFoundPanel, on));
    }

    // ---- the menu

    public void openOrCloseTravelStationMenu(bool state)
    {
        menuOpened = state;
        if (pauseManager)
            pauseManager.openOrClosePlayerMenu(state, travelStationMenu ? travelStationMenu.Transform : null, useBlurUIPanel);
        hudParts.show(travelStationMenu, state);
        if (pauseManager)
        {
            pauseManager.setIngameMenuOpenedState(menuName, state, activateEvents: false);
            pauseManager.enableOrDisablePlayerMenu(state, pausePlayerMovement: true, ignoreActionActiveCheck: false);
        }
        if (!state) return;

        // The buttons are built anew at each opening, so stations found since the last one appear.
        setTravelStationInfoList();
        // Compares the scene alone, and the last match wins: with buttons for scenes 1, 2 and 2
        // and a station in scene 2, the third is preselected. Without a match the first button is
        // taken, and without buttons nothing is chosen.
        var here = currentTravelStationSystem
            ? travelStationPanelInfoList.FindLast(panel => currentTravelStationInfoList[panel.travelStationInfoIndex].sceneNumberToLoad ==
                currentTravelStationSystem.sceneNumberToLoad)
            : null;
        if ((here ?? travelStationPanelInfoList.FirstOrDefault()) is { } first) checkPressedButton(first.panelGameObject);
    }

    /// <summary>A button for each destination that he knows.</summary>
    public void setTravelStationInfoList()
    {
        // The choice is dropped along with the buttons, because its icon belongs to one that is
        // being destroyed.
        foreach (var panel in travelStationPanelInfoList) SceneObject.Destroy(panel.panelGameObject);
        travelStationPanelInfoList.Clear();
        currentTravelStationPanelInfo = null;
        // Lets the menu open away from a station by borrowing the destinations of one in the
        // scene. It is passed as not physical, so that borrowing it does not count as finding it.
        if (!currentTravelStationSystem || currentTravelStationInfoList.Count == 0)
        {
            var any = SceneObject.FindComponent<travelStationSystem>();
            if (any) setCurrentTravelStationSystem(any, settingPhysicalStation: false);
        }

        for (var i = 0; i < currentTravelStationInfoList.Count; i++)
        {
            if (!currentTravelStationInfoList[i].zoneFound || !travelStationPanelPrefab) continue;
            var button = hudParts.copyUnder(travelStationPanelPrefab, travelStationPanelParent);
            button.SetActive(true);
            var panel = button.GetComponent<travelStationPanel>().mainTravelStationPanelInfo;
            if (panel.panelText) panel.panelText.Content = currentTravelStationInfoList[i].Name;
            // This is the place in the full list, not among the buttons: if the first and third of
            // three destinations are known, the two buttons hold 0 and 2.
            panel.travelStationInfoIndex = i;
            travelStationPanelInfoList.Add(panel);
        }
    }

    /// <summary>
    /// Finds the choice by comparing the button's object with panelGameObject, so the prefab has to
    /// refer to its own button there.
    /// </summary>
    public void checkPressedButton(SceneObject buttonObject)
    {
        if (currentTravelStationPanelInfo != null) hudParts.show(currentTravelStationPanelInfo.pressedPanelIcon, false);
        if (travelStationPanelInfoList.Find(panel => panel.panelGameObject == buttonObject) is not { } pressed) return;
        currentTravelStationPanelInfo = pressed;
        hudParts.show(pressed.pressedPanelIcon, true);
    }

    /// <summary>The chosen one, unless he is there already.</summary>
    travelStationSystem.travelStationInfo goal
    {
        get
        {
            // With nothing chosen the index becomes larger than any list, so the range check below
            // also covers that case.
            var index = currentTravelStationPanelInfo?.travelStationInfoIndex ?? int.MaxValue;
            if (!currentTravelStationSystem || index >= currentTravelStationInfoList.Count) return null;
            var chosen = currentTravelStationInfoList[index];
            return currentTravelStationSystem.isAt(chosen.sceneNumberToLoad, chosen.levelManagerIDToLoad) ? null : chosen;
        }
    }

    /// <summary>
    /// Says only that a destination other than the current station is chosen; confirming also needs
    /// mainSaveGameSystem.
    /// </summary>
    public bool canTravel => goal != null;

    public void confirmTravelToStationSelected()
    {
        if (goal is not { } chosen)
        {
            if (showDebugPrint) Log.Write("trying to travel to this station system");
            return;
        }
        if (!mainSaveGameSystem) return;
        // The checkpoint carries the destination's scene and entrance instead of the player's
        // present place, and it has to be written before the load is asked for, which is what
        // makes the load end there.
        mainSaveGameSystem.saveGameCheckpoint(customTransform: null, chosen.levelManagerIDToLoad, chosen.sceneNumberToLoad,
            overwriteThisCheckpointActive: true, savingGameToChangeScene: true, autoSaveGameOnSceneChangeEnabled: true);
        mainSaveGameSystem.activateAutoLoad();
    }

    // ---- its buttons

    public void openOrCloseTravelStationMenuFromTouch()
    {
        openOrCloseTravelStationMenu(!menuOpened);
        // The menu has already told the pause manager with events off; this repeats it with events
        // on, and menuOpened holds the new state by now.
        if (pauseManager) pauseManager.setIngameMenuOpenedState(menuName, menuOpened, activateEvents: true);
    }

    public void checkOpenOrCloseTravelStationMenuByButton()
    {
        if (!pauseManager || !pauseManager.openOrClosePlayerOpenMenuByNamePaused) oopenOrCloseTravelStationMenuByButton();
    }

    /// <summary>
    /// While a device is in use the request goes through the device system instead of toggling the
    /// menu directly.
    /// </summary>
    public void oopenOrCloseTravelStationMenuByButton()
    {
        if (!playerControllerManager || !playerControllerManager.isUsingDevice())
        {
            openOrCloseTravelStationMenuFromTouch();
            return;
        }
        if (usingDevicesManager) usingDevicesManager.useDevice();
        // The station toggles its own flag in activateTravelStation, so the flag must match the
        // menu, or the next use would ask for the state that it is already in.
        if (currentTravelStationSystem) currentTravelStationSystem.setUsingTravelStationSystemState(menuOpened);
    }

    public class foundTravelStationInfo
    {
        public int sceneNumberToLoad;
        public int levelManagerIDToLoad;
    }
}

/// <summary>The button of a destination.</summary>
public class travelStationPanel : Component
{
    public travelStationPanelInfo mainTravelStationPanelInfo = new();
}

public class travelStationPanelInfo
{
    /// <summary>
    /// Both the object that setTravelStationInfoList destroys and the key by which a press is
    /// recognised.
    /// </summary>
    public SceneObject panelGameObject;
    /// <summary>Shown while it is chosen.</summary>
    public SceneObject pressedPanelIcon;
    public Text panelText;
    public int travelStationInfoIndex;
}
