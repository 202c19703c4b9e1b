/*
 * Holds a list of missions, tells whether any is left to do and keeps the position of a
 * character's offer. A player is set first, which finds his screen; activateObjectiveStation then
 * switches between open and closed and passes the station to that screen. checkMissionsState runs
 * at the manager's start and again on closing, and raises one of two events. The character panel
 * reads the index from here, so the station is where the offer is moved on.
 */
namespace Zelmar;

/// <summary>Missions that belong together: on a board, offered by a character one after another, or only kept for others to
/// start.</summary>
public class objectiveStationSystem : Component
{
    public class objectiveInfo
    {
        public string Name = "";
        public objectiveEventSystem mainObjectiveEventSystem;
    }

    /// <summary>A character's panel with one mission, in place of a board.</summary>
    public bool useCharacterObjectivePanel;
    public int currentCharacterObjectiveIndex;
    public bool startMissionAfterPressingClosingStation;
    public bool useDelayToStartMission;
    public float delayToStartMission;
    public List<objectiveInfo> objectiveInfoList = new();

    /// <summary>
    /// Flipped by activateObjectiveStation, and decides whether that call opens or closes the menu.
    /// </summary>
    public bool usingObjectiveStation;
    public bool firstTimeMissionsStateChecked;
    public EventList eventOnMissionAvailables = new();
    public EventList eventOnAllMissionsComplete = new();
    public string explanation = "";

    public SceneObject currentPlayer;
    public playerComponentsManager mainPlayerComponentsManager;
    public objectiveStationUISystem currentObjectiveStationUISystem;

    /// <summary>
    /// Stays at 0 for an empty list, where Count - 1 would give -1.
    /// </summary>
    int last => Math.Max(0, objectiveInfoList.Count - 1);

    // ---- being used

    public void setCurrentPlayer(SceneObject newPlayer)
    {
        currentPlayer = newPlayer;
        mainPlayerComponentsManager = newPlayer ? newPlayer.GetComponent<playerComponentsManager>() : null;
        currentObjectiveStationUISystem = mainPlayerComponentsManager ? mainPlayerComponentsManager.mainObjectiveStationUISystem : null;
    }

    /// <summary>
    /// Without a screen it returns before the state flips, so setCurrentPlayer has to come first.
    /// </summary>
    public void activateObjectiveStation()
    {
        var screen = currentObjectiveStationUISystem;
        if (!screen) return;
        setUsingObjectiveStationState(!usingObjectiveStation);
        // The screen must know its station before the menu opens. On closing, the missions are
        // checked again, as some may have been finished or rewarded meanwhile.
        if (usingObjectiveStation) screen.setCurrentObjectiveStationSystem(this);
        else checkMissionsState();
        screen.openOrCloseObjectiveStationMenu(usingObjectiveStation);
    }

    public void setUsingObjectiveStationState(bool state) => usingObjectiveStation = state;
    public List<objectiveInfo> getObjectiveInfoList() => objectiveInfoList;

    // ---- what is left to do

    /// <summary>The first time it also leads a character to the mission that he has to offer.</summary>
    public void checkMissionsState()
    {
        // -1 means nothing left to do. The loop ends at the first mission that is incomplete or
        // has its reward outstanding: with the first done and rewarded and the second done but
        // unrewarded, next is 1.
        var next = -1;
        for (var i = 0; i < objectiveInfoList.Count && next < 0; i++)
        {
            var mission = objectiveInfoList[i].mainObjectiveEventSystem;
            if (!mission)
                Log.Warning("WARNING: There is a list of missions configured in this mission station but the element is empty or " +
                    "missing! Please make sure the mission system is configured properly.");
            else if (!mission.isObjectiveComplete() || !mission.isRewardsObtained()) next = i;
        }

        // Later checks leave the index alone, so they don't undo a move made through
        // setCurrentCharacterObjectiveIndex. With nothing left, the offer rests on the last
        // mission.
        if (!firstTimeMissionsStateChecked) setCurrentCharacterObjectiveIndex(next < 0 ? last : next);
        (next < 0 ? eventOnAllMissionsComplete : eventOnMissionAvailables).Invoke();
        firstTimeMissionsStateChecked = true;
    }

    // ---- a character's offer

    public void increaseCurrentCharacterObjectiveIndex() => setCurrentCharacterObjectiveIndex(currentCharacterObjectiveIndex + 1);
    /// <summary>
    /// Stops at the last entry: with three missions, 5 becomes 2, and increasing from 2 stays at 2.
    /// </summary>
    public void setCurrentCharacterObjectiveIndex(int newIndex) => currentCharacterObjectiveIndex = Math.Min(newIndex, last);
    public int getCurrentCharacterObjectiveIndex() => currentCharacterObjectiveIndex;

    public bool isThereMissionsAvailableOnStation(int index) =>
        index >= currentCharacterObjectiveIndex && objectiveInfoList.Exists(static entry => isOpen(entry.mainObjectiveEventSystem));

    /// <summary>
    /// Completion alone counts here; a finished mission with an unclaimed reward is not open,
    /// though checkMissionsState still reports it as available.
    /// </summary>
    static bool isOpen(objectiveEventSystem mission) => mission && !mission.isObjectiveComplete();

    /// <summary>
    /// Replaces the whole list. The manager numbers missions by this order, so a new order gives
    /// other numbers at the next assignment.
    /// </summary>
    public void getAllMissionsSystemOnLevel() => objectiveInfoList = [.. SceneObject.FindComponents<objectiveEventSystem>()
        .Select(static mission => new objectiveInfo { Name = mission.generalObjectiveName, mainObjectiveEventSystem = mission })];
}
