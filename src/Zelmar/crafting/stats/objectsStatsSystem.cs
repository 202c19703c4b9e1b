namespace Zelmar;

/// <summary>The things with stats that a character has ever held. The workbench asks it what can be improved.</summary>
public class objectsStatsSystem : Component
{
    public bool objectsStatsSystemEnabled = true;
    public List<objectStatsSystem> objectStatsSystemList = new();

    // ---- for whoever sets things up

    public List<objectStatsInfoTemplateData> objectStatsInfoTemplateDataList = new();
    public List<objectStatsInfo> objectStatsInfoList = new();

    public void setObjectsStatsSystemEnabledState(bool state) => objectsStatsSystemEnabled = state;
    public void setObjectsStatsSystemEnabledStateFromEditor(bool state) => objectsStatsSystemEnabled = state;
    public List<objectStatsInfoTemplateData> getObjectStatsInfoTemplateDataList() => objectStatsInfoTemplateDataList;

    public void addObjectStatsSystem(objectStatsSystem newObjectStatsSystem)
    {
        if (objectsStatsSystemEnabled && !objectStatsSystemList.Contains(newObjectStatsSystem))
            objectStatsSystemList.Add(newObjectStatsSystem);
    }

    /// <summary>A thing that is gone is no longer known.</summary>
    objectStatsSystem find(string objectName) => objectsStatsSystemEnabled
        ? objectStatsSystemList.Find(thing => thing && thing.objectName == objectName)
        : null;

    public bool objectCanBeUpgraded(string objectName) => find(objectName);

    /// <summary>None when the thing is not known.</summary>
    public List<objectStatInfo> getStatsFromObjectByName(string objectName)
    {
        var thing = find(objectName);
        return thing && thing.mainObjectStatsInfoTemplate ? thing.mainObjectStatsInfoTemplate.objectStatInfoList : null;
    }

    /// <summary>Things cannot be improved yet.</summary>
    public void increaseStat(string statName, float statExtraValue)
    {
    }
}

public class objectStatsInfoTemplateData : DataAsset
{
    public int ID;
    public string description = "";
    public List<objectStatsInfoTemplate> objectStatsInfoTemplateList = new();
}

public class objectStatsInfoTemplate : DataAsset
{
    public int ID;
    public bool usedOnObject;
    public List<string> usableObjectList = new();
    public List<objectStatInfo> objectStatInfoList = new();
}

public class objectStatsInfo
{
    public string Name = "";
    public List<objectStatInfo> objectStatInfoList = new();
    public bool usedOnObject;
    public List<string> usableObjectList = new();
}

/// <summary>As the workbench shows it.</summary>
public class objectStatInfo
{
    public string Name = "";
    public bool statIsAmount = true;
    public Texture statIcon;
    public float currentFloatValue, maxFloatValue;
    public bool currentBoolState;
}
