namespace Zelmar;

public partial class jetpackSystem : externalControllerBehavior
{
    public void enableOrDisableJetpack(bool state) => NotBuilt.Yet();
    public void inputStartOrStopJetpack(bool state) => NotBuilt.Yet();
    public void inputChangeTurboState(bool state) => NotBuilt.Yet();
}
