namespace Zelmar;

public partial class flySystem : externalControllerBehavior
{
    public void enableOrDisableFlyingMode(bool state) => NotBuilt.Yet();
    public void inputMoveUp(bool state) => NotBuilt.Yet();
    public void inputMoveDown(bool state) => NotBuilt.Yet();
    public void inputChangeTurboState(bool state) => NotBuilt.Yet();
}
