namespace Zelmar;

/// <summary>Numbers and flags of a thing, such as a weapon: loaded into its parts, collected from them, and shown at the
/// workbench.</summary>
public class objectStatsSystem : Component
{
    /// <summary>The thing's name in the inventory.</summary>
    public string objectName = "";
    /// <summary>Off: the thing is only entered with whoever holds it.</summary>
    public bool useStats;
    public float loadStatsDelay;
    public List<statInfo> statInfoList = new();
    public bool showDebugPrint;

    public bool characterLocated;
    public SceneObject mainCharacterGameObject;
    /// <summary>What the workbench shows.</summary>
    public objectStatsInfoTemplate mainObjectStatsInfoTemplate;
    /// <summary>The stat that waits for its value.</summary>
    public string currentStatNameToCheck = "";

    public class statInfo
    {
        public string Name = "";
        public bool statIsAmount = true;
        public float currentFloatValue;
        public EventList<float> eventToInitializeFloatStat = new();
        /// <summary>Whoever has the value answers by <see cref="setCurrentFloatValueToSave"/>.</summary>
        public EventList eventToGetFloatStat = new();
        public bool currentBoolState;
        public EventList<bool> eventToInitializeBoolStat = new();
        public EventList eventToGetBoolStat = new();
    }

    // ---- the character who has it

    public virtual void getMainCharacterGameObject()
    {
    }

    public void checkMainCharacterGameObject()
    {
        if (characterLocated) return;
        if (!mainCharacterGameObject) getMainCharacterGameObject();
        characterLocated = mainCharacterGameObject;
    }

    public void setMainCharacterGameObject(SceneObject newObject) => mainCharacterGameObject = newObject;

    public void addObjectStatsToMainManager()
    {
        checkMainCharacterGameObject();
        var hub = characterLocated && mainCharacterGameObject ? mainCharacterGameObject.GetComponent<playerComponentsManager>() : null;
        if (hub && hub.mainObjectsStatsSystem) hub.mainObjectsStatsSystem.addObjectStatsSystem(this);
    }

    // ---- loading

    public void checkStatsStateOnLoad()
    {
        if (loadStatsDelay > 0) setStatsOnLoadWithDelay();
        else setStatsOnLoad();
    }

    public void setStatsOnLoadWithDelay()
    {
        if (useStats) CallLater(loadStatsDelay, setStatsOnLoad);
    }

    public void setStatsOnLoad()
    {
        if (!useStats) return;
        if (showDebugPrint) Log.Write($"\nSETTING STATS INFO ON {SceneObject.Name}\n");
        foreach (var stat in statInfoList)
            if (stat.statIsAmount) stat.eventToInitializeFloatStat.Invoke(stat.currentFloatValue);
            else stat.eventToInitializeBoolStat.Invoke(stat.currentBoolState);
    }

    // ---- collecting

    public void checkEventOnStatsSave()
    {
        if (!useStats) return;
        foreach (var stat in statInfoList)
        {
            currentStatNameToCheck = stat.Name;
            (stat.statIsAmount ? stat.eventToGetFloatStat : stat.eventToGetBoolStat).Invoke();
        }
    }

    statInfo asked => useStats ? statInfoList.Find(stat => stat.Name == currentStatNameToCheck) : null;

    public void setCurrentStatNameToSave(string statName) => currentStatNameToCheck = statName;

    public void setCurrentFloatValueToSave(float newValue) => asked?.currentFloatValue = newValue;
    public void setCurrentBoolValueToSave(bool newValue) => asked?.currentBoolState = newValue;
}

/// <summary>Its character is the one who holds the weapon.</summary>
public class objectStatsSystemOnMeleeWeapons : objectStatsSystem
{
    public override void getMainCharacterGameObject()
    {
        var weapon = GetComponent<grabPhysicalObjectMeleeAttackSystem>();
        if (weapon) mainCharacterGameObject = weapon.currentCharacter;
    }
}
