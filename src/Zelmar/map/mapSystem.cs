namespace Zelmar;

/// <summary>The player's map and compass.</summary>
public partial class mapSystem : Component
{
    public void setCompassEnabledStateAndUpdateState(bool state) => NotBuilt.Yet();
    public void searchBuildingList() => NotBuilt.Yet();
}
