namespace Zelmar;

public partial class otherPowers
{
    public aimSettings aimsettings = new();
    public class aimSettings { public SceneObject leftHand, rightHand; }
}

public partial class mapSystem
{
    public void searchBuildingList() => NotBuilt.Yet();
}

public partial class characterCustomizationManager : Component
{
}

public partial class inventoryCharacterCustomizationSystem
{
    public characterCustomizationManager mainCharacterCustomizationManager;
}
