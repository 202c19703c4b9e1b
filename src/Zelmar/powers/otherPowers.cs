namespace Zelmar;

/// <summary>A character's powers and the energy they draw on.</summary>
public partial class otherPowers : Component
{
    public class aimSettings
    {
        public SceneObject leftHand, rightHand;
    }

    public aimSettings aimsettings = new();
    public bool aimingInThirdPerson;
    public bool actionActive;
    /// <summary>Energy with what pickups have already promised.</summary>
    public float auxPowerAmount;

    public void setCurrentPowerByName(string powerName) => NotBuilt.Yet();
    public void useAimMode() => NotBuilt.Yet();
    public void deactivateAimMode() => NotBuilt.Yet();
    public bool isAimingPower() => NotBuilt.Yet<bool>();
    public void setAimModeSide(bool state) => NotBuilt.Yet();
    public void changeCameraToThirdOrFirstView(bool isFirstPersonActive) => NotBuilt.Yet();
    public void death(bool state) => NotBuilt.Yet();
    public void enableOrDisableIKOnPowersDuringAction(bool state) => NotBuilt.Yet();
    public void setLastTimeFired() => NotBuilt.Yet();

    public void getEnergy(float amount) => NotBuilt.Yet();
    public void removeEnergy(float amount) => NotBuilt.Yet();
    public float getCurrentEnergyAmount() => NotBuilt.Yet<float>();
    public float getMaxEnergyAmount() => NotBuilt.Yet<float>();
    public float getEnergyAmountToLimit() => NotBuilt.Yet<float>();
    public void addAuxEnergyAmount(float amount) => NotBuilt.Yet();
    public bool canMove;
    public bool isActionActiveInPlayer() => NotBuilt.Yet(false);
    public void inputSetAimPowerState(bool state) => NotBuilt.Yet();
    public void inputHoldOrReleaseShootPower(bool holdingButton) => NotBuilt.Yet();
    public void inputHoldShootPower() => NotBuilt.Yet();
}
