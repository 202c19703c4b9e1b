namespace Zelmar;

/// <summary>What a character can make.</summary>
public class craftingSystem : Component
{
    public List<string> blueprintsUnlockedList = new();
    public bool useOnlyBlueprintsUnlocked;
    public List<string> objectCategoriesToCraftAvailableAtAnyMoment = new();

    public void addNewBlueprintsUnlockedElement(string newBlueprintsUnlockedElement) => NotBuilt.Yet();
    public void setBlueprintsUnlockedListValue(List<string> newBlueprintsUnlockedList) => NotBuilt.Yet();
    public void setUseOnlyBlueprintsUnlockedState(bool state) => NotBuilt.Yet();
    public bool anyObjectToCraftInTimeActive() => NotBuilt.Yet<bool>();
    public List<craftObjectInTimeSimpleInfo> getCraftObjectInTimeInfoList() => NotBuilt.Yet<List<craftObjectInTimeSimpleInfo>>();
    public void setCraftObjectInTimeInfoList(List<craftObjectInTimeSimpleInfo> newCraftObjectInTimeSimpleInfoList) => NotBuilt.Yet();
}
