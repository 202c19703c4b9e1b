/*
 * Stands for the whole vehicle towards other code, so that a caller needs no more than this one
 * reference. The builder gives it the name and has it set up the parts, while the interface and
 * the laser ask it for the driver. Its limits and amounts are plain public fields.
 */
namespace Zelmar;

/// <summary>A vehicle's hub: its health, fuel and energy, and who sits in it.</summary>
public partial class vehicleHUDManager : healthManagement
{
    public vehicleCameraController vehicleCameraManager;
    public float vehicleRadius;
    public bool isBeingDriven;
    public float maxBoostAmount;
    /// <summary>
    /// Nothing at this field keeps it within a range; whoever writes it has to.
    /// </summary>
    public float auxPowerAmount;
    public float maxFuelAmount;
    public float auxFuelAmount;

    /// <summary>
    /// Callers allow for null: vehicleInterface then has no input to move a panel with, and
    /// vehicleLaser deals its damage without a driver.
    /// </summary>
    public SceneObject getCurrentDriver() => NotBuilt.Yet<SceneObject>();
    public void useJumpPlatform(Vector3 direction) => NotBuilt.Yet();
    public void useJumpPlatformParable(Vector3 direction) => NotBuilt.Yet();
    public void useJumpPlatformWithKeyButton(bool state, float newJumpPower) => NotBuilt.Yet();
    public void destroyVehicleAtOnce() => NotBuilt.Yet();
    public void setPlayerCameraParentAndPosition(Transform mainCameraTransform, playerCamera playerCameraManager) => NotBuilt.Yet();
    public void setVehicleInteractionTriggerState(bool state) => NotBuilt.Yet();
    public void ejectFromVehicle() => NotBuilt.Yet();
    public void activateSelfDestructionOnVehicleExternally(float newSelfDestructDelayTime) => NotBuilt.Yet();
    public void setNewVehicleGravityForce(float newValue) => NotBuilt.Yet();
    public void setOriginalGravityForce() => NotBuilt.Yet();
    public void setReducedVehicleSpeed(float newValue) => NotBuilt.Yet();
    public AudioSource getAudioSourceElement(string name) => NotBuilt.Yet<AudioSource>();
    public void addAuxEnergyAmount(float amount) => NotBuilt.Yet();
    public float getEnergyAmountToLimit() => NotBuilt.Yet<float>();
    public void addAuxFuelAmount(float amount) => NotBuilt.Yet();
    public float getFuelAmountToLimit() => NotBuilt.Yet<float>();
}
