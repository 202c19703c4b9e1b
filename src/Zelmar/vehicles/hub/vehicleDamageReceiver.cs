/*
 * Stands in for a vehicle's hub wherever one of its parts is hit, healed or asked about. Calls
 * come in through the overrides of healthManagement, which mostly lead to the plain methods here,
 * and those go to hudManager. Health, fuel and energy are kept in the hub, so every part gives the
 * same answers; a part's own share is damageMultiplier and the spot check. setVehicle, or the two
 * public fields, must supply the vehicle and the hub before anything else is called.
 */
namespace Zelmar;

/// <summary>A part of a vehicle that can be hit. It weighs the damage, and passes that and all else on to the vehicle's hub.</summary>
public class vehicleDamageReceiver : healthManagement
{
    /// <summary>
    /// Weighs direct hits only, in setDamage: 0.5 halves them, 2 doubles them and 0 cancels their
    /// amount. Damage over time, healing, fuel and energy pass unweighed.
    /// </summary>
    public float damageMultiplier = 1;
    public SceneObject vehicle;
    public vehicleHUDManager hudManager;

    /// <summary>
    /// Both values belong together: most calls go to the hub, while questions about which vehicle
    /// this is are answered from the vehicle field.
    /// </summary>
    public void setVehicle(SceneObject newVehicle, vehicleHUDManager hub)
    {
        vehicle = newVehicle;
        hudManager = hub;
    }
    public vehicleHUDManager getHUDManager() => hudManager;

    // ---- damage

    public void setDamage(float amount, Vector3 fromDirection, Vector3 damagePos, SceneObject bulletOwner, SceneObject projectile,
        bool damageConstant, bool searchClosestWeakSpot)
    {
        // Weighed once, before both uses: a hit of 20 with a multiplier of 1.5 reaches the hub and
        // the spot check as 30. Callers must pass the raw amount, or it is weighed twice.
        amount *= damageMultiplier;
        hudManager.setDamage(amount, fromDirection, damagePos, bulletOwner, projectile, damageConstant, searchClosestWeakSpot);
        checkHealthAmountOnSpot(amount);
    }

    /// <summary>
    /// Goes through setDamage, so the multiplier applies here too. The shield, screen, block and
    /// reaction flags and both IDs stop here; a change that needs one of them must widen setDamage
    /// and the hub's method.
    /// </summary>
    public override void setDamageWithHealthManagement(float damageAmount, Vector3 fromDirection, Vector3 damagePos, SceneObject attacker,
        SceneObject projectile, bool damageConstant, bool searchClosestWeakSpot, bool ignoreShield, bool ignoreDamageInScreen,
        bool damageCanBeBlocked, bool canActivateReactionSystemTemporally, int damageReactionID, int damageTypeID) =>
        setDamage(damageAmount, fromDirection, damagePos, attacker, projectile, damageConstant, searchClosestWeakSpot);

    /// <summary>
    /// Goes straight to the hub, so neither the multiplier nor the spot check sees this amount.
    /// </summary>
    public void setDamageTargetOverTimeState(float delay, float duration, float amount, float rate, bool toDeath, int damageTypeID) =>
        hudManager.setDamageTargetOverTimeState(delay, duration, amount, rate, toDeath, damageTypeID);

    public override void setDamageTargetOverTimeStateWithHealthManagement(float delay, float duration, float amount, float rate,
        bool toDeath, int damageTypeID) => setDamageTargetOverTimeState(delay, duration, amount, rate, toDeath, damageTypeID);

    public void removeDamagetTargetOverTimeState() => hudManager.stopDamageOverTime();
    public override void removeDamagetTargetOverTimeStateWithHealthManagement() => removeDamagetTargetOverTimeState();

    public void destroyVehicle() => hudManager.destroyVehicle();
    public override void killCharacterWithHealthManagement() => destroyVehicle();

    /// <summary>
    /// Who killed it, with what and from where plays no part: the vehicle is destroyed just as in
    /// the version without arguments.
    /// </summary>
    public override void killCharacterWithHealthManagement(SceneObject projectile, Vector3 direction, Vector3 position,
        SceneObject attacker, bool damageConstant) => destroyVehicle();

    /// <summary>
    /// Read from the hub on each call, so all parts of one vehicle report its end together.
    /// </summary>
    public bool isVehicleDestroyed() => hudManager.destroyed;
    public override bool checkIfDeadWithHealthManagement() => isVehicleDestroyed();

    // ---- health

    public void setHeal(float amount) => hudManager.getHealth(amount);
    public float getMaxHealthAmount() => hudManager.maxHealthAmount;
    public float getAuxHealthAmount() => hudManager.auxHealthAmount;
    public void addAuxHealthAmount(float amount) => hudManager.addAuxHealthAmount(amount);
    /// <summary>
    /// Reads the hub's present value; nothing is stored in the part that could go stale.
    /// </summary>
    public override float getCurrentHealthAmount() => hudManager.healthAmount;
    public override float getCurrentHealthAmountWithHealthManagement() => getCurrentHealthAmount();
    public override bool checkIfMaxHealthWithHealthManagement() => hudManager.checkIfMaxHealth();
    public override void setHealWithHealthManagement(float healAmount) => setHeal(healAmount);
    public override float getMaxHealthAmountWithHealthManagement() => getMaxHealthAmount();
    public override float getAuxHealthAmountWithHealthManagement() => getAuxHealthAmount();
    public override void addAuxHealthAmountWithHealthManagement(float amount) => addAuxHealthAmount(amount);
    /// <summary>
    /// Only asks the hub, with the amount on offer, and leaves the answer to its rules.
    /// </summary>
    public override float getHealthAmountToPickWithHealthManagement(float amount) => hudManager.getHealthAmountToPick(amount);

    // ---- fuel and energy

    public void getFuel(float amount) => hudManager.getFuel(amount);
    public void removeFuel(float amount) => hudManager.removeFuel(amount);
    public float getCurrentFuelAmount() => hudManager.fuelAmount;
    public float getMaxFuelAmount() => hudManager.maxFuelAmount;
    /// <summary>
    /// Set here means handing an amount to the hub's getFuel, which despite its name returns
    /// nothing to this caller. getFuelAmount-style questions go through getCurrentFuelAmount.
    /// </summary>
    public override void setFuelWithHealthManagement(float fuelAmount) => getFuel(fuelAmount);
    public override void removeFuelWithHealthManagement(float fuelAmount) => removeFuel(fuelAmount);
    public override float getCurrentFuelAmountWithHealthManagement() => getCurrentFuelAmount();
    public override bool checkIfMaxFuelWithHealthManagement() => hudManager.checkIfMaxFuel();

    public void getEnergy(float amount) => hudManager.getEnergy(amount);
    public void removeEnergy(float amount) => hudManager.removeEnergy(amount);
    /// <summary>
    /// Energy is called boost in the hub, and the auxiliary energy below is its auxPowerAmount;
    /// look for those names when following a value.
    /// </summary>
    public float getCurrentEnergyAmount() => hudManager.boostAmount;
    public float getMaxEnergyAmount() => hudManager.maxBoostAmount;
    public float getAuxEnergyAmount() => hudManager.auxPowerAmount;
    public void addAuxEnergyAmount(float amount) => hudManager.addAuxEnergyAmount(amount);
    /// <summary>
    /// Follows the same pattern as fuel: the amount goes to the hub's getEnergy, not into a field
    /// here.
    /// </summary>
    public override void setEnergyWithHealthManagement(float energyAmount) => getEnergy(energyAmount);
    public override void removeEnergyWithHealthManagement(float energyAmount) => removeEnergy(energyAmount);
    public override float getCurrentEnergyAmountWithHealthManagement() => getCurrentEnergyAmount();
    public override bool checkIfMaxEnergyWithHealthManagement() => hudManager.checkIfMaxEnergy();

    // ---- what it belongs to

    public int getDecalImpactIndex() => hudManager.impactDecalIndex;
    public override int getDecalImpactIndexWithHealthManagement() => getDecalImpactIndex();
    public override Transform getPlaceToShootWithHealthManagement() => hudManager.placeToShoot;
    public override SceneObject getPlaceToShootGameObjectWithHealthManagement() =>
        hudManager.getPlaceToShootGameObjectWithHealthManagement();
    public override bool isVehicleWithHealthManagement() => hudManager.isVehicleWithHealthManagement();
    /// <summary>
    /// Answers with the vehicle, not with the part that was hit or its driver, so a hit on any part
    /// leads to the same object.
    /// </summary>
    public override SceneObject getCharacterOrVehicleWithHealthManagement() => vehicle;
    public override SceneObject getVehicleWithHealthManagement() => vehicle;
    public override vehicleHUDManager getVehicleHUDManagerWithHealthManagement() => hudManager;
    /// <summary>
    /// Asked of the hub each time, since the driver can change while the vehicle field stays the
    /// same.
    /// </summary>
    public override SceneObject getVehicleDriverWithHealthManagement() => hudManager.getCurrentDriver();

    /// <summary>
    /// The hub holds the list of solid colliders, so one call on any part covers the vehicle and
    /// not just this part.
    /// </summary>
    public void ignoreCollisionWithSolidVehicleColliderList(Collider other, bool state) =>
        hudManager.ignoreCollisionWithSolidVehicleColliderList(other, state);
}
