namespace Zelmar;

/// <summary>
/// On an object whose state outlives a save: whether it is still there, where it stands, and its own numbers. Its events put the object
/// into the loaded state; by itself it switches nothing on or off.
/// </summary>
public class elementOnScene : Component
{
    /// <summary>The scene of what a player has with him in all of them.</summary>
    public const int everyScene = -1;

    public bool saveElementEnabled = true;
    /// <summary>With the ID it is this element's name in every save.</summary>
    public int elementScene;
    public int elementID;
    /// <summary>False once it is used up, destroyed or taken.</summary>
    public bool elementActiveState = true;

    public bool savePositionValues;
    public bool saveRotationValues;
    public bool useCustomTransform;
    public Transform customTransform;

    /// <summary>Its template's number, to make it anew when the scene no longer has it.</summary>
    public int elementPrefabID = -1;
    public bool useElementPrefabID;

    public bool useStats;
    /// <summary>Seconds.</summary>
    public float loadStatsDelay;
    public List<statInfo> statInfoList = new();

    public bool useEventOnObjectActive;
    public EventList eventOnObjectActive = new();
    public bool useEventOnObjectInactive = true;
    public EventList eventOnObjectInactive = new();
    public bool useDelayForEvent;
    /// <summary>Seconds.</summary>
    public float delayForEvent;

    public bool showDebugPrint;
    /// <summary>It stands in the scene from the start.</summary>
    public bool objectOriginallyOnScene;

    public Vector3 newPosition;
    public Vector3 newRotation;
    public string currentStatNameToCheck;

    Transform place => useCustomTransform && customTransform ? customTransform : Transform;

    public Vector3 getElementPosition() => place.Position;
    public Vector3 getElementRotation() => place.EulerAngles;

    public void setElementScene(int newValue) => elementScene = newValue;
    public void setElementID(int newValue) => elementID = newValue;
    public void setNewPositionValues(Vector3 newValue) => newPosition = newValue;
    public void setNewRotationValues(Vector3 newValue) => newRotation = newValue;
    public void setElementPrefabIDValue(int newValue) => elementPrefabID = newValue;
    public void setUseEventOnObjectActiveState(bool state) => useEventOnObjectActive = state;
    public void setUseEventOnObjectInactive(bool state) => useEventOnObjectInactive = state;
    public void setSaveElementEnabledState(bool state) => saveElementEnabled = state;
    public void setObjectOriginallyOnSceneState(bool state) => objectOriginallyOnScene = state;
    public void setUseElementPrefabIDState(bool state) => useElementPrefabID = state;
    public bool isSaveElementEnabled() => saveElementEnabled;

    // ---- what happens to it in play

    public void setElementActiveState(bool state)
    {
        elementActiveState = state;
        if (showDebugPrint) Log.Write($"SETTING ELEMENT STATE ON {Name} as {state}");
    }

    /// <summary>For an object that is about to go: the scene remembers what became of it.</summary>
    public void setElementActiveStateToMainElementOnSceneManager(bool state)
    {
        if (!saveElementEnabled) return;
        setElementActiveState(state);
        var manager = SceneObject.FindComponent<elementOnSceneManager>();
        if (!manager) return;
        if (objectOriginallyOnScene)
        {
            manager.setTemporalElementActiveState(elementID, elementScene, state);
            return;
        }
        manager.removeElementFromSceneList(this);
        SceneObject.Destroy(this);
    }

    public void setNewInstantiatedElementOnSceneManagerIngame() =>
        tellManager(static (manager, element) => manager.setNewInstantiatedElementOnSceneManagerIngame(element));
    public void addNewElementOnSceneManager() => tellManager(static (manager, element) => manager.addNewElementOnScene(element));

    public void setNewInstantiatedElementOnSceneManagerIngameWithInfo()
    {
        var manager = SceneObject.FindComponent<elementOnSceneManager>();
        if (manager) manager.setNewInstantiatedElementOnSceneManagerIngameWithInfo(this);
    }

    public void addSingleElementOnSceneToManager()
    {
        var manager = SceneObject.FindComponent<elementOnSceneManager>();
        if (manager) manager.addSingleElementOnSceneToManager(this);
    }

    void tellManager(Action<elementOnSceneManager, elementOnScene> tell)
    {
        var manager = saveElementEnabled ? SceneObject.FindComponent<elementOnSceneManager>() : null;
        if (manager) tell(manager, this);
    }

    /// <summary>Takes over the numbers of an element that this one replaces.</summary>
    public void setStatsSearchingByInfo(int currentElementScene, int currentElementID)
    {
        var manager = SceneObject.FindComponent<elementOnSceneManager>();
        if (manager) manager.setStatsSearchingByInfo(currentElementScene, currentElementID, this);
    }

    // ---- after a load

    public void checkStateOnLoad()
    {
        if (!saveElementEnabled) return;
        if (useDelayForEvent) activateStateOnLoadWithDelay();
        else activateStateOnLoad();
    }

    public void activateStateOnLoadWithDelay() => StartRoutine(after(delayForEvent, activateStateOnLoad));

    static IEnumerator after(float seconds, Action act)
    {
        yield return Wait.Seconds(seconds);
        act();
    }

    public void activateStateOnLoad()
    {
        if (!saveElementEnabled) return;
        if (!elementActiveState)
        {
            if (useEventOnObjectInactive) eventOnObjectInactive.Invoke();
            return;
        }
        if (useEventOnObjectActive) eventOnObjectActive.Invoke();
        if (savePositionValues) place.Position = newPosition;
        if (saveRotationValues) place.EulerAngles = newRotation;
    }

    // ---- its numbers

    bool hasStats => saveElementEnabled && useStats;

    public void checkStatsStateOnLoad()
    {
        if (!hasStats) return;
        if (loadStatsDelay > 0) setStatsOnLoadWithDelay();
        else setStatsOnLoad();
    }

    public void setStatsOnLoadWithDelay() => StartRoutine(after(loadStatsDelay, setStatsOnLoad));

    public void setStatsOnLoad()
    {
        if (!hasStats || !elementActiveState) return;
        if (showDebugPrint) Log.Write("SETTING STATS INFO ON " + Name);
        foreach (var stat in statInfoList)
        {
            if (stat.statIsAmount) stat.eventToInitializeFloatStat.Invoke(stat.currentFloatValue);
            else stat.eventToInitializeBoolStat.Invoke(stat.currentBoolState);
        }
    }

    public void setCurrentStatNameToSave(string statName) => currentStatNameToCheck = statName;

    public void setCurrentFloatValueToSave(float newValue)
    {
        if (currentStat is { } stat) stat.currentFloatValue = newValue;
    }

    public void setCurrentBoolValueToSave(bool newValue)
    {
        if (currentStat is { } stat) stat.currentBoolState = newValue;
    }

    statInfo currentStat => hasStats ? statInfoList.Find(stat => stat.Name == currentStatNameToCheck) : null;

    /// <summary>What a save keeps of them, each kind in its order.</summary>
    public virtual (List<float> amounts, List<bool> flags) tellStats()
    {
        checkEventOnStatsSave();
        var stats = useStats ? statInfoList : [];
        return ([.. stats.Where(static stat => stat.statIsAmount).Select(static stat => stat.currentFloatValue)],
            [.. stats.Where(static stat => !stat.statIsAmount).Select(static stat => stat.currentBoolState)]);
    }

    /// <summary>A stat for which nothing was saved stays as it is.</summary>
    public virtual void takeStats(List<float> amounts, List<bool> flags)
    {
        var (nextAmount, nextFlag) = (0, 0);
        foreach (var stat in statInfoList)
        {
            if (stat.statIsAmount && nextAmount < amounts.Count) stat.currentFloatValue = amounts[nextAmount++];
            else if (!stat.statIsAmount && nextFlag < flags.Count) stat.currentBoolState = flags[nextFlag++];
        }
        setStatsOnLoad();
    }

    /// <summary>Asks for each number. Who knows it answers by the two operations above.</summary>
    public void checkEventOnStatsSave()
    {
        if (!hasStats) return;
        foreach (var stat in statInfoList)
        {
            currentStatNameToCheck = stat.Name;
            (stat.statIsAmount ? stat.eventToGetFloatStat : stat.eventToGetBoolStat).Invoke();
        }
    }

    public class statInfo
    {
        public string Name;
        /// <summary>Or else a flag.</summary>
        public bool statIsAmount = true;
        public float currentFloatValue;
        public EventList<float> eventToInitializeFloatStat = new();
        public EventList eventToGetFloatStat = new();
        public bool currentBoolState;
        public EventList<bool> eventToInitializeBoolStat = new();
        public EventList eventToGetBoolStat = new();
    }
}
