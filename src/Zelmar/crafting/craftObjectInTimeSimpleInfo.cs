namespace Zelmar;

/// <summary>A crafting job that takes its time, as it is saved.</summary>
public class craftObjectInTimeSimpleInfo
{
    public string objectName = "";
    public string objectCategoryName = "";
    public int amount;
    /// <summary>Seconds for one piece.</summary>
    public float timeToCraftObject;
    public bool objectCreatedOnWorkbench;
    public int workbenchID;
}
