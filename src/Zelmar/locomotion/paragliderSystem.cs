namespace Zelmar;

public partial class paragliderSystem : externalControllerBehavior
{
    public void inputToggletParagliderActiveState() => NotBuilt.Yet();
}
