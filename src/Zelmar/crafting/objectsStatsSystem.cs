namespace Zelmar;

/// <summary>The stats of the things that a character holds.</summary>
public partial class objectsStatsSystem : Component
{
    public bool objectCanBeUpgraded(string objectName) => NotBuilt.Yet(false);
    public List<objectStatInfo> getStatsFromObjectByName(string objectName) => NotBuilt.Yet<List<objectStatInfo>>();
}

/// <summary>A number, or a yes or no.</summary>
public class objectStatInfo
{
    public string Name;
    public bool statIsAmount = true;
    public Texture statIcon;
    public float currentFloatValue;
    public float maxFloatValue;
    public bool currentBoolState;
}
