/*
 * Keeps the player's accepted missions as slots and decides which running mission has the screen
 * and which the clock. addObjective makes or finds a slot and ties it to the mission; after that
 * the mission reports its start, cancel, completion and single steps. There are two records: the
 * slots, which also stand for missions of scenes that are not loaded, and running, which holds
 * mission objects in order of their start. Each start or end updates both, then objectiveInProcess
 * and the marks in the menu. Slots are found by mission object for reports of start and end, and
 * by ID and scene together for step flags, rewards and removal.
 */
namespace Zelmar;

/// <summary>
/// A player's missions: a slot for each that he has accepted, also for those of other scenes. Missions report to it, its menu
/// shows it, and saved games keep it. The menu is in <c>objectiveLogSystem.Menu.cs</c>.
/// </summary>
public partial class objectiveLogSystem : Component
{
    /// <summary>Off: missions are neither listed nor saved.</summary>
    public bool objectiveMenuActive = true;
    public bool objectiveMenuOpened;
    /// <summary>Any of them is running.</summary>
    public bool objectiveInProcess;
    public bool checkMinLevelOnMissions;
    public Color buttonUsable, buttonNotUsable;
    public bool saveCurrentPlayerMissionsToSaveFile;
    public string mainMissionManagerName = "Mission Manager";
    public bool showDebugPrint;

    /// <summary>In the order in which they were accepted.</summary>
    public List<objectiveSlotInfo> objectiveSlotInfoList = new();

    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();

    // ---- the menu's parts

    public SceneObject objectiveMenuObject, objectiveSlotTemplate;
    public Transform objectiveListContent;
    public Text objectiveNameText, objectiveDescriptionText, objectiveFullDescriptionText, objectiveRewardsText;
    public Image activeObjectiveButtonImage, cancelObjectiveButtonImage;

    // ---- the others

    public SceneObject playerControllerObject;
    public menuPause pauseManager;
    public playerController playerControllerManager;
    public objectiveManager mainObjectiveManager;

    // ---- state

    /// <summary>Selected in the menu.</summary>
    public objectiveSlotInfo currentObjectiveSlot;
    /// <summary>The mission that was started last.</summary>
    public objectiveEventSystem currentObjectiveEventManager;

    /// <summary>In the order in which they were started.</summary>
    readonly List<objectiveEventSystem> running = [];
    /// <summary>Chosen in the menu. It has the screen until it ends or another one starts.</summary>
    objectiveEventSystem chosen;

    /// <summary>One mission, as the log knows it.</summary>
    public class objectiveSlotInfo
    {
        public SceneObject objectiveSlotObject;
        /// <summary>Keys of the mission table.</summary>
        public string objectiveName = "", objectiveDescription = "", objectiveFullDescription = "", objectiveLocation = "",
            objectiveRewards = "";
        public SceneObject currentObjectiveIcon, objectiveCompletePanel, selectedObjectiveIcon;
        public SceneObject objectiveCompleteText, objectiveAcceptedText;
        public bool disableObjectivePanelOnMissionComplete;
        /// <summary>Off: it is hidden.</summary>
        public bool addObjectiveToPlayerLogSystem;
        /// <summary>Only on a board.</summary>
        public bool slotSelectedByPlayer;
        /// <summary>
        /// missionInProcess is what the log's objectiveInProcess is worked out from;
        /// missionComplete keeps a loaded mission from being tied to the slot again.
        /// </summary>
        public bool missionComplete, missionInProcess, rewardObtained, missionAccepted;
        public int missionScene, missionID;
        public objectiveMenuIconElement objectiveMenuIconElementManager;
        /// <summary>None: the mission belongs to another scene.</summary>
        public objectiveEventSystem objectiveEventManager;
        /// <summary>
        /// One flag for each step, or for each count in a counter mission. Its length decides which
        /// indexes setSubObjectiveCompleteState accepts.
        /// </summary>
        public List<bool> subObjectiveCompleteList = new();

        /// <summary>
        /// Both numbers must match, as an ID alone may occur in more than one scene.
        /// </summary>
        internal bool isFor(int ID, int scene) => missionID == ID && missionScene == scene;

        /// <summary>
        /// The made object is kept beside its parts, because the menu finds the selected slot by it
        /// and removal destroys it.
        /// </summary>
        internal void takeWidget(objectiveMenuIconElement widget, SceneObject made)
        {
            objectiveSlotObject = made;
            objectiveMenuIconElementManager = widget;
            currentObjectiveIcon = widget.currentObjectiveIcon;
            objectiveCompletePanel = widget.objectiveCompletePanel;
            selectedObjectiveIcon = widget.selectedObjectiveIcon;
            objectiveCompleteText = widget.objectiveCompleteText;
            objectiveAcceptedText = widget.objectiveAcceptedText;
        }

        internal void writeWidget()
        {
            // A slot has no widget when the log has no template to copy; it is still a full entry
            // in the list.
            if (!objectiveMenuIconElementManager) return;
            missionTexts.write(objectiveMenuIconElementManager.objectiveNameText, objectiveName);
            missionTexts.write(objectiveMenuIconElementManager.objectiveLocationText, objectiveLocation);
        }
    }

    /// <summary>Before anything is loaded, and in a new game.</summary>
    public void initializeMissionValues()
    {
        // A log that is switched off only raises its event; no manager is looked up.
        if (!objectiveMenuActive)
        {
            checkEventOnSystemDisabled();
            return;
        }
        if (!mainObjectiveManager) mainObjectiveManager = hudParts.findManager<objectiveManager>(mainMissionManagerName);
        updateObjectiveTextContent("", "", "", "");
    }

    public void checkEventOnSystemDisabled()
    {
        if (useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
    }

    public objectiveEventSystem getCurrentObjectiveEventSystem() => currentObjectiveEventManager;
    public bool isObjectiveInProcess() => objectiveInProcess;
    public void setObjectiveMenuActiveState(bool state) => objectiveMenuActive = state;

    // ---- accepting

    public void addObjective(string objectiveName, string objectiveDescription, string objectiveFullDescription, string objectiveLocation,
        string objectiveRewards, objectiveEventSystem currentObjectiveEventSystem, bool addObjectiveToPlayerLogSystem)
    {
        // May be none, for a mission of another scene. The new slot then gets no ID, scene or
        // flags here, and stays untied.
        var mission = currentObjectiveEventSystem;
        objectiveSlotInfo slot = null;
        if (mission)
        {
            // A mission that already has its slot is not added a second time.
            if (objectiveSlotInfoList.Exists(known => known.objectiveEventManager == mission)) return;
            // the mission may have been listed before its scene was loaded
            slot = slotsFor(mission.missionID, mission.missionScene).FirstOrDefault(static known => !known.objectiveEventManager);
            // A mission that the slot knows as complete is not tied or accepted again.
            if (slot is { missionComplete: true }) return;
        }

        if (slot == null)
        {
            // Only a new slot takes the texts and the visibility passed in. One that was listed
            // earlier keeps its own and its widget.
            slot = new()
            {
                objectiveName = objectiveName,
                objectiveDescription = objectiveDescription,
                objectiveFullDescription = objectiveFullDescription,
                objectiveLocation = objectiveLocation,
                objectiveRewards = objectiveRewards,
                addObjectiveToPlayerLogSystem = addObjectiveToPlayerLogSystem,
            };
            makeWidget(slot);
            objectiveSlotInfoList.Add(slot);
            if (showDebugPrint) Log.Write("Activating mission " + objectiveName);
        }
        // Done for a new slot as well as for one found, since both lack the mission object until
        // now.
        if (mission) tie(slot, mission);
        // Hidden, not left out: the slot stays in the list and follows the mission's state like
        // the others.
        if (!addObjectiveToPlayerLogSystem) hudParts.show(slot.objectiveSlotObject, false);
    }

    void makeWidget(objectiveSlotInfo slot)
    {
        if (!objectiveSlotTemplate) return;
        var made = hudParts.copyUnder(objectiveSlotTemplate, objectiveListContent);
        // The copy is switched on explicitly, as it may have taken over an inactive state from the
        // template.
        made.SetActive(true);
        slot.takeWidget(made.GetComponent<objectiveMenuIconElement>(), made);
        slot.writeWidget();
    }

    /// <summary>
    /// Joins both sides: the slot learns the mission's ID, scene and object, and the mission learns
    /// that it is accepted.
    /// </summary>
    static void tie(objectiveSlotInfo slot, objectiveEventSystem mission)
    {
        slot.missionID = mission.missionID;
        slot.missionScene = mission.missionScene;
        slot.disableObjectivePanelOnMissionComplete = mission.disableObjectivePanelOnMissionComplete;
        slot.objectiveEventManager = mission;
        slot.missionAccepted = true;
        mission.setMissionAcceptedState(true);
        // The mission's own flags replace those that the slot held, and give the list the length
        // that later step reports need.
        slot.subObjectiveCompleteList = mission.getSubObjectiveCompleteListState();
    }

    // ---- what missions report of themselves

    public void activeObjective(objectiveEventSystem currentObjectiveEventSystem)
    {
        foreach (var slot in slotsOf(currentObjectiveEventSystem)) setInProcess(slot, true);
        currentObjectiveEventManager = currentObjectiveEventSystem;
        // Removed before it is added, so a restarted mission stands in the list once and at the
        // end: with A and B running, a new start of A gives B, A.
        running.Remove(currentObjectiveEventSystem);
        running.Add(currentObjectiveEventSystem);
        // A new start ends the player's choice, and the screen is given out by the general rule
        // again. It need not go to the new mission: one against the clock comes first.
        chosen = null;
        updateInProcess();
    }

    public void cancelObjective(objectiveEventSystem currentObjectiveEventSystem)
    {
        // The slots come as a copy, because the removal below takes entries out of the list during
        // the loop.
        foreach (var slot in slotsOf(currentObjectiveEventSystem))
        {
            setInProcess(slot, false);
            if (currentObjectiveEventSystem.removeMissionSlotFromObjectiveLogOnCancelMission)
                removeObjectiveSlotFromMenu(slot.missionID, slot.missionScene);
        }
        // Outside the loop, so a mission that has no slot also leaves the running ones.
        end(currentObjectiveEventSystem);
    }

    public void objectiveComplete(objectiveEventSystem currentObjectiveEventSystem)
    {
        // Slots first, then the end, because end works out objectiveInProcess from the slots'
        // flags.
        foreach (var slot in slotsOf(currentObjectiveEventSystem)) showAsComplete(slot);
        end(currentObjectiveEventSystem);
    }

    /// <summary>A copy: the list may shrink meanwhile.</summary>
    objectiveSlotInfo[] slotsOf(objectiveEventSystem mission) =>
        [.. objectiveSlotInfoList.Where(slot => mission && slot.objectiveEventManager == mission)];

    static void setInProcess(objectiveSlotInfo slot, bool state)
    {
        slot.missionInProcess = state;
        hudParts.show(slot.currentObjectiveIcon, state);
    }

    void updateInProcess()
    {
        // Worked out anew from all slots and not just switched off, since another mission may
        // still run when one ends.
        objectiveInProcess = objectiveSlotInfoList.Exists(static slot => slot.missionInProcess);
        markWhoHasScreen();
    }

    public void cancelPreviousObjective()
    {
        // currentObjectiveEventManager is not cleared when its mission ends, so it has to be asked
        // whether it still runs.
        if (currentObjectiveEventManager && currentObjectiveEventManager.isObjectiveInProcess())
            currentObjectiveEventManager.cancelPreviousObjective();
    }

    // ---- who has the screen

    /// <summary>Of those that run the chosen one, or else the one against the clock, or else the one that was started last.</summary>
    public objectiveEventSystem missionOnScreen =>
        running.Contains(chosen) ? chosen : missionOnClock is var hurried && hurried ? hurried : running.LastOrDefault();

    /// <summary>Whoever is in a hurry sees the time that he has left, also while another mission has the rest of the screen.</summary>
    internal objectiveEventSystem missionOnClock => running.FindLast(static mission => mission.useTimeLimit);

    /// <summary>
    /// With A against the clock and B started after it, A has the screen. Choosing B gives B the
    /// texts, while A keeps the clock, because missionOnClock does not look at the choice.
    /// </summary>
    public void giveScreenTo(objectiveEventSystem mission)
    {
        // Also turns away none and missions that are not running, so chosen is only ever set to a
        // running one here.
        if (missionOnScreen == mission || !running.Contains(mission)) return;
        // Set before the call below, as setMissionInfoOnHUd writes the texts only for the mission
        // that missionOnScreen names.
        chosen = mission;
        mission.setMissionInfoOnHUd();
        markWhoHasScreen();
    }

    /// <summary>
    /// Goes through all slots, so the mark is also taken from the one that had the screen before.
    /// Slots without a mission object are never marked.
    /// </summary>
    void markWhoHasScreen()
    {
        foreach (var slot in objectiveSlotInfoList)
            if (slot.objectiveMenuIconElementManager is var row && row)
                hudParts.show(row.onScreenText, slot.objectiveEventManager && slot.objectiveEventManager == missionOnScreen);
    }

    void end(objectiveEventSystem mission)
    {
        // Read before the removal; afterwards the mission can no longer be the one on the screen.
        var hadScreen = missionOnScreen == mission;
        // This also voids the player's choice if it was this mission, because missionOnScreen
        // accepts chosen only while it is in the list.
        running.Remove(mission);
        updateInProcess();
        // The next mission in line has to draw itself, but only if the screen has really become
        // free.
        if (hadScreen && missionOnScreen) missionOnScreen.setMissionInfoOnHUd();
    }

    // ---- slots by the names that saved games use

    IEnumerable<objectiveSlotInfo> slotsFor(int missionID, int missionScene) =>
        objectiveSlotInfoList.Where(slot => slot.isFor(missionID, missionScene));

    public void setSubObjectiveCompleteState(int missionID, int missionScene, int subObjectiveIndex, bool state)
    {
        foreach (var slot in slotsFor(missionID, missionScene))
        {
            if (showDebugPrint) Log.Write($"{slot.subObjectiveCompleteList.Count} {subObjectiveIndex}");
            // As an unsigned number -1 becomes very large, so one comparison turns away both
            // negative and too high indexes. A list of 3 flags accepts 0 to 2, and an empty one
            // nothing.
            if ((uint)subObjectiveIndex >= (uint)slot.subObjectiveCompleteList.Count) continue;
            slot.subObjectiveCompleteList[subObjectiveIndex] = state;
        }
    }

    public void setObtainedRewardState(int missionID, int missionScene, bool state)
    {
        foreach (var slot in slotsFor(missionID, missionScene)) slot.rewardObtained = state;
    }

    public void removeObjectiveSlotFromMenu(int missionID, int missionScene)
    {
        // Takes only the first slot of that name and does nothing if there is none.
        if (slotsFor(missionID, missionScene).FirstOrDefault() is not { } slot) return;
        objectiveSlotInfoList.Remove(slot);
        // Clears the mission's accepted state along with the slot, so that both agree that it is
        // no longer in the log.
        if (slot.objectiveEventManager) slot.objectiveEventManager.setMissionAcceptedState(false);
        if (slot.objectiveSlotObject) SceneObject.Destroy(slot.objectiveSlotObject);
        // The removed slot may be the selected one, so the selection is dropped in any case.
        forgetSelection();
    }

    // ---- for loading

    public void updateObjectiveCompleteSlotInfo(int slotIndex)
    {
        // The index is the position in objectiveSlotInfoList; one outside the list is ignored.
        if ((uint)slotIndex < (uint)objectiveSlotInfoList.Count) showAsComplete(objectiveSlotInfoList[slotIndex]);
    }

    /// <summary>
    /// Used for a mission that has just ended and for a loaded one. The slot may be hidden, but it
    /// stays in the list, and so the log still knows that the mission is complete.
    /// </summary>
    static void showAsComplete(objectiveSlotInfo slot)
    {
        setInProcess(slot, false);
        slot.missionComplete = true;
        // Shown only if the slot is visible in the log at all and the mission does not ask for its
        // panel to go on completion. The slot, its panel and its text follow the same answer.
        var listed = slot.addObjectiveToPlayerLogSystem && !slot.disableObjectivePanelOnMissionComplete;
        hudParts.show(slot.objectiveSlotObject, listed);
        hudParts.show(slot.objectiveCompletePanel, listed);
        hudParts.show(slot.objectiveCompleteText, listed);
    }

    public void updateSubObjectiveCompleteListSlotInfo(int slotIndex, List<bool> subObjectiveCompleteList)
    {
        // Takes a copy, so that later step reports change the slot's flags and not the caller's
        // list.
        if ((uint)slotIndex < (uint)objectiveSlotInfoList.Count)
            objectiveSlotInfoList[slotIndex].subObjectiveCompleteList = [.. subObjectiveCompleteList];
    }
}
