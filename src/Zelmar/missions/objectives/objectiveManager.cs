/*
 * Keeps the stations of a level and reaches a mission by its mission and scene numbers. At start
 * it has the listed stations check what is left to do. Searches end in find, which walks the
 * stations in list order, remembers the hit in the two current fields and returns it; the remote
 * calls then pass progress to that mission. setMissionSubObjectiveStateRemotelySystem is the
 * sending end: it looks up the manager at the moment of sending and hands over its own numbers.
 * Searches compare numbers held by the missions, so these must be assigned beforehand.
 */
namespace Zelmar;

/// <summary>The stations of a level, and the way to any of its missions by the numbers that saved games use.</summary>
public class objectiveManager : Component
{
    public int missionScene;
    public List<objectiveStationSystem> objectiveStationSystemList = new();

    // ---- for builders

    public LayerMask layerToPlaceObjects;
    public SceneObject missionStationTemplate, missionSystemTemplate, emptyMissionStationTemplate, characterMissionSystemTemplate;
    public string explanation = "";

    // ---- what the last search found

    public objectiveStationSystem currentObjectiveStationSystem;
    public objectiveStationSystem.objectiveInfo currentObjectiveInfo;

    protected override void OnStart()
    {
        foreach (var station in objectiveStationSystemList)
        {
            // This check also raises the station's events and sets a character's first offer, so
            // listeners are called during start.
            if (station) station.checkMissionsState();
            else Log.Warning("WARNING: there is a list of missions stations configured in this main mission manager but the element is " +
                "empty or missing, please make sure the mission station system is configured properly in the list of this main " +
                "mission manager");
        }
    }

    // ---- missions by their numbers

    public objectiveEventSystem getObjectiveEventSystem(int missionID, int missionScene)
    {
        // Only an empty list is filled from the level. One that has entries is used as it stands,
        // and stations absent from it are not searched.
        if (objectiveStationSystemList.Count == 0) getAllStationSystemOnLevel();
        // The scene must match exactly here; -1 stands for any scene only in findRemotely.
        return find(mission => mission.missionID == missionID && mission.missionScene == missionScene);
    }

    /// <summary>
    /// Takes the first match in the order of stations and their lists, so of two missions with the
    /// same numbers the earlier one wins. Empty stations and entries are passed over.
    /// </summary>
    objectiveEventSystem find(Func<objectiveEventSystem, bool> isMeant)
    {
        foreach (var station in objectiveStationSystemList)
        {
            if (!station) continue;
            foreach (var entry in station.objectiveInfoList)
            {
                if (!entry.mainObjectiveEventSystem || !isMeant(entry.mainObjectiveEventSystem)) continue;
                currentObjectiveStationSystem = station;
                currentObjectiveInfo = entry;
                return entry.mainObjectiveEventSystem;
            }
        }
        return null;
    }

    /// <param name="missionScene">-1: any.</param>
    objectiveEventSystem findRemotely(int missionScene, int missionID) =>
        find(mission => mission.missionID == missionID && (missionScene == -1 || mission.missionScene == missionScene));

    /// <summary>
    /// The scene comes before the mission number here, while getObjectiveEventSystem takes them the
    /// other way round. Both are int, so a swapped call compiles and looks for the wrong mission.
    /// </summary>
    public void addSubObjectiveCompleteRemotely(string subObjectiveName, int missionScene, int missionID)
    {
        var mission = findRemotely(missionScene, missionID);
        if (mission) mission.addSubObjectiveComplete(subObjectiveName);
    }

    public void increaseObjectiveCounterRemotely(int missionScene, int missionID)
    {
        var mission = findRemotely(missionScene, missionID);
        if (mission) mission.increaseObjectiveCounter();
    }

    // ---- the list

    public void getAllStationSystemOnLevel() => objectiveStationSystemList = [.. SceneObject.FindComponents<objectiveStationSystem>()];
    public void getAllStationSystemOnLevelByEditor() => getAllStationSystemOnLevel();
    /// <summary>
    /// After this, the next getObjectiveEventSystem collects the stations of the level again.
    /// </summary>
    public void clearStationSystemList() => objectiveStationSystemList.Clear();

    /// <summary>Numbers the missions by the order of the stations and of their lists. Saved games hang on it.</summary>
    public void getAllStationSystemOnLevelAndAssignInfoToAllMissions()
    {
        getAllStationSystemOnLevel();
        var number = 0;
        foreach (var mission in objectiveStationSystemList.SelectMany(static station => station.objectiveInfoList)
            .Select(static entry => entry.mainObjectiveEventSystem))
        {
            // An empty entry uses up no number: a list of A, empty, B gives A 0 and B 1, and the
            // next station goes on with 2. Adding or moving a mission therefore shifts the numbers
            // of those behind it.
            if (!mission) continue;
            mission.assignIDToMission(number++);
            mission.assignMissionScene(missionScene);
        }
    }

    // ---- building

    public void instantiateMissionStation() => place(missionStationTemplate);
    public void instantiateMissionSystem() => place(missionSystemTemplate);
    public void instantiateEmptyMissionSystem() => place(emptyMissionStationTemplate);
    public void instantiateCharacterMissionSystem() => place(characterMissionSystemTemplate);

    /// <summary>At the origin: only an editor has a camera to place things with.</summary>
    internal static SceneObject place(SceneObject template)
    {
        // The copy is returned for the caller to set up; without a template there is a warning and
        // null.
        if (template) return SceneObject.Instantiate(template, Vector3.Zero, Quaternion.Identity);
        Log.Warning("WARNING: prefab gameObject is empty, make sure it is assigned correctly");
        return null;
    }
}

/// <summary>Tells a mission of its progress, for things that hold no reference to it.</summary>
public class setMissionSubObjectiveStateRemotelySystem : Component
{
    public bool setMissionInfoEnabled = true;
    public int missionID;
    /// <summary>-1: in any scene.</summary>
    public int missionScene = -1;
    public string subObjectiveName = "";
    /// <summary>
    /// When set, the mission's counter goes up by the call and the sub-objective name is ignored,
    /// even one passed in by the caller.
    /// </summary>
    public bool useObjectiveCounterInsteadOfList;

    public void addSubObjectiveCompleteRemotely() => sendMissionInfo(subObjectiveName);
    public void addSubObjectiveCompleteRemotely(string customSubObjectiveName) => sendMissionInfo(customSubObjectiveName);

    public void sendMissionInfo(string newSubObjectiveName)
    {
        // Being disabled and finding no manager end the same way: nothing is sent and nothing is
        // logged.
        var manager = setMissionInfoEnabled ? SceneObject.FindComponent<objectiveManager>() : null;
        if (!manager) return;
        if (useObjectiveCounterInsteadOfList) manager.increaseObjectiveCounterRemotely(missionScene, missionID);
        else manager.addSubObjectiveCompleteRemotely(newSubObjectiveName, missionScene, missionID);
    }

    public void setMissionID(int newID) => missionID = newID;
    public void setSubObjectiveName(string newName) => subObjectiveName = newName;
    public void setMissionInfoEnabledState(bool state) => setMissionInfoEnabled = state;
    public void setMissionInfoEnabledStateFromEditor(bool state) => setMissionInfoEnabled = state;
}
