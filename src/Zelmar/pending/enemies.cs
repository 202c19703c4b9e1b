namespace Zelmar;

public partial class otherPowers
{
    public bool canMove;
    public bool isActionActiveInPlayer() => NotBuilt.Yet(false);
    public void inputSetAimPowerState(bool state) => NotBuilt.Yet();
    public void inputHoldOrReleaseShootPower(bool holdingButton) => NotBuilt.Yet();
    public void inputHoldShootPower() => NotBuilt.Yet();
}
