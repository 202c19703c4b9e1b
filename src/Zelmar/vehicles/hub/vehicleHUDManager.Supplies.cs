/*
 * Keeps the amounts of boost and fuel, spends them while driving and lets them and health come
 * back after a pause. startSupplies settles the maximums and starting amounts, useBoost and
 * useFuel take one frame's share and note the time, and regenerate compares that time with the
 * delay of each bar. Changes go through setEnergy and setFuel, which also move the bar and reset
 * the auxiliary amount, except for setRemainBoost and setRemainFuel, which set the bare number.
 * The overrides at the end offer the same under general names.
 */
namespace Zelmar;

/// <summary>Boost energy and fuel, and how they and health come back while the vehicle is driven.</summary>
public partial class vehicleHUDManager
{
    public bool vehicleUseBoost = true;
    /// <summary>A maximum of 0 takes the amount that the vehicle starts with.</summary>
    public float boostAmount, maxBoostAmount;
    public bool infiniteBoost;
    /// <summary>Per second.</summary>
    public float boostUseRate;

    public bool vehicleUseFuel;
    public float fuelAmount, maxFuelAmount = 100;
    public bool infiniteFuel;
    public float fuelUseRate;
    public bool startWithGasTankEmpty;
    public SceneObject gasTankGameObject;
    public useInventoryObject gasTankManager;

    // constant: by the speed, each second; otherwise by the amount, once in each time. Both wait that time after the last use.
    public bool regenerateHealth, constantHealthRegenerate;
    public float regenerateHealthSpeed, regenerateHealthTime, regenerateHealthAmount;
    public bool regenerateBoost, constantBoostRegenerate;
    public float regenerateBoostSpeed, regenerateBoostTime, regenerateBoostAmount;
    public bool regenerateFuel, constantFuelRegenerate;
    public float regenerateFuelSpeed, regenerateFuelTime, regenerateFuelAmount;

    public EventList<float> eventToSendCurrentFuelAmount = new();
    public EventList<float> eventToSendCurrentHealthAmount = new();
    public EventList<float> eventToSendCurrentBoostAmount = new();

    // ---- state

    public bool pauseVehicleUseFuel;
    /// <summary>The amounts with what pickups have promised but not yet given.</summary>
    public float auxPowerAmount, auxFuelAmount;
    /// <summary>
    /// The time of the last use, or of the last step given back. regenerate waits from here.
    /// </summary>
    float lastBoostTime, lastFuelTime;

    void startSupplies()
    {
        if (maxBoostAmount == 0) maxBoostAmount = boostAmount;
        // Has to come before the tank is emptied. With fuelAmount 60, a maximum of 0 and
        // startWithGasTankEmpty, the maximum becomes 60 and the tank then starts at 0; the other
        // way round both would be 0.
        if (maxFuelAmount == 0) maxFuelAmount = fuelAmount;
        if (startWithGasTankEmpty) fuelAmount = 0;
        if (gasTankGameObject) setGasTankState(startWithGasTankEmpty);
        // Taken last, so that the auxiliary amounts start from the final values, with nothing
        // promised yet.
        auxPowerAmount = boostAmount;
        auxFuelAmount = fuelAmount;
    }

    // ---- coming back

    void regenerate()
    {
        if (destroyed) return;
        // manageBarInfo is asked last because it may restart the wait. A full bar stops before it,
        // so its time isn't used up, and a gain of 0 calls nothing.
        if (regenerateHealth && healthAmount < maxHealthAmount && manageBarInfo(constantHealthRegenerate, regenerateHealthSpeed,
            regenerateHealthTime, regenerateHealthAmount, ref lastDamageTime) is > 0 and var healing) getHealth(healing);
        if (regenerateBoost && boostAmount < maxBoostAmount && manageBarInfo(constantBoostRegenerate, regenerateBoostSpeed,
            regenerateBoostTime, regenerateBoostAmount, ref lastBoostTime) is > 0 and var energy) getEnergy(energy);
        if (regenerateFuel && fuelAmount < maxFuelAmount && manageBarInfo(constantFuelRegenerate, regenerateFuelSpeed,
            regenerateFuelTime, regenerateFuelAmount, ref lastFuelTime) is > 0 and var fuel) getFuel(fuel);
    }

    /// <summary>What a bar gains in this frame.</summary>
    static float manageBarInfo(bool constant, float speed, float delay, float step, ref float lastTime)
    {
        // With a delay of 5 and the last use at 10, nothing comes back up to and including 15.
        // After that a constant speed of 20 gives 0.4 in a frame of 0.02 seconds.
        if (Time.Now <= lastTime + delay) return 0;
        if (constant) return Time.Delta * speed;
        // Only the stepwise way restarts the wait, which gives one step for each delay. The
        // constant way leaves the time alone and so goes on in every frame.
        lastTime = Time.Now;
        return step;
    }

    // ---- energy

    /// <summary>One frame of boosting. False when there can be none.</summary>
    public bool useBoost(bool moving)
    {
        if (!moving || !infiniteBoost && boostAmount <= 0) return false;
        // An infinite supply is set to its maximum, not merely left alone. Otherwise the use is
        // scaled by the frame time and stops at 0.
        setEnergy(infiniteBoost ? maxBoostAmount : MathF.Max(0, boostAmount - Time.Delta * boostUseRate));
        lastBoostTime = Time.Now;
        return true;
    }

    public void getEnergy(float amount)
    {
        if (!destroyed) setEnergy(MathF.Min(maxBoostAmount, boostAmount + amount));
    }

    /// <summary>
    /// Leaves lastBoostTime as it is, so a loss by this way doesn't delay the regeneration as
    /// boosting does.
    /// </summary>
    public void removeEnergy(float amount) => setEnergy(MathF.Max(0, boostAmount - amount));

    void setEnergy(float amount)
    {
        // Both are set together, so each real change, even one frame of boosting, drops what
        // addAuxEnergyAmount had promised.
        auxPowerAmount = boostAmount = amount;
        updateEnergySlider(amount);
    }

    public float getCurrentEnergyAmount() => boostAmount;
    public float getMaxEnergyAmount() => maxBoostAmount;
    public bool checkIfMaxEnergy() => boostAmount >= maxBoostAmount;
    public float getAuxEnergyAmount() => auxPowerAmount;
    public void addAuxEnergyAmount(float amount) => auxPowerAmount += amount;
    /// <summary>
    /// The room still left for pickups: with a maximum of 100, an amount of 40 and 25 promised,
    /// auxPowerAmount is 65 and this gives 35.
    /// </summary>
    public float getEnergyAmountToLimit() => maxBoostAmount - auxPowerAmount;
    /// <summary>
    /// Sets the bare number: no limit is applied, and neither the bar nor auxPowerAmount follows
    /// until the next setEnergy.
    /// </summary>
    public void setRemainBoost(float newValue) => boostAmount = newValue;
    public void setInfiniteEnergyState(bool state) => infiniteBoost = state;

    // ---- fuel

    /// <summary>One frame of driving. The frame that empties the tank still has its fuel.</summary>
    public bool useFuel()
    {
        // True without using anything, so a vehicle that needs no fuel, or has its use paused, can
        // drive on.
        if (!vehicleUseFuel || pauseVehicleUseFuel) return true;
        if (!infiniteFuel && fuelAmount <= 0) return false;
        // With 0.01 left and 0.02 to use, the tank goes to 0 and this frame still returns true;
        // the next one returns false.
        removeFuel(Time.Delta * fuelUseRate);
        lastFuelTime = Time.Now;
        return true;
    }

    public void removeFuel(float amount)
    {
        if (!vehicleUseFuel) return;
        setFuel(infiniteFuel ? maxFuelAmount : MathF.Max(0, fuelAmount - amount));
        // As soon as something is missing, the tank can be filled again. An infinite one is at its
        // maximum here and keeps the trigger as it is.
        if (fuelAmount < maxFuelAmount) setGasTankState(true);
    }

    public void getFuel(float amount)
    {
        if (destroyed) return;
        // Decided before setFuel, while fuelAmount is still the old value; afterwards the sum
        // would count the amount twice.
        if (fuelAmount + amount > maxFuelAmount) setGasTankState(false);
        setFuel(MathF.Min(maxFuelAmount, fuelAmount + amount));
    }

    void setFuel(float amount)
    {
        // As with the energy, a real change drops what addAuxFuelAmount had promised.
        auxFuelAmount = fuelAmount = amount;
        updateFuelSlider(amount);
    }

    public void setGasTankState(bool state)
    {
        if (gasTankManager) gasTankManager.enableOrDisableTrigger(state);
    }

    /// <summary>With what the tank has just been given.</summary>
    public void refillFuelTank()
    {
        if (gasTankManager && gasTankManager.currentAmountUsed > 0) getFuel(gasTankManager.currentAmountUsed);
    }

    /// <summary>From the driver's own bag, without getting out.</summary>
    public void refillFuelTankByInventoryObject()
    {
        var driver = getCurrentDriver();
        if (!isBeingDriven || !gasTankManager || !driver) return;
        // The type is switched for this one use and put back at the end, so the tank works as
        // before for somebody who stands at it.
        gasTankManager.useInventoryType = useInventoryObject.useInventoryObjectType.automatic;
        gasTankManager.setCharacterDirectly(driver);
        gasTankManager.setOriginalUseInventoryType();
    }

    /// <summary>
    /// A vehicle that uses no fuel counts as having some, whatever the amount.
    /// </summary>
    public bool hasFuel() => fuelAmount > 0 || !vehicleUseFuel;
    public float getCurrentFuelAmount() => fuelAmount;
    public float getMaxFuelAmount() => maxFuelAmount;
    public bool checkIfMaxFuel() => fuelAmount >= maxFuelAmount;
    public float getAuxFuelAmount() => auxFuelAmount;
    public void addAuxFuelAmount(float amount) => auxFuelAmount += amount;
    /// <summary>
    /// Reckoned from the auxiliary amount, so that fuel already promised isn't fetched twice.
    /// </summary>
    public float getFuelAmountToLimit() => maxFuelAmount - auxFuelAmount;
    /// <summary>
    /// Like setRemainBoost: no limit, and the bar, the auxiliary amount and the tank's trigger
    /// don't follow.
    /// </summary>
    public void setRemainFuel(float newValue) => fuelAmount = newValue;
    public void setVehicleUseFuelState(bool state) => vehicleUseFuel = state;
    public void setPauseVehicleUseFuelState(bool state) => pauseVehicleUseFuel = state;
    public void setInfiniteFuelState(bool state) => infiniteFuel = state;

    public void activateEventToSendCurrentFuelAmount() => eventToSendCurrentFuelAmount.Invoke(fuelAmount);
    public void activateEventToSendCurrentHealthAmount() => eventToSendCurrentHealthAmount.Invoke(healthAmount);
    public void activateEventToSendCurrentBoostAmount() => eventToSendCurrentBoostAmount.Invoke(boostAmount);

    // ---- for whoever only knows that it can be refuelled

    public override void setFuelWithHealthManagement(float fuelAmount) => getFuel(fuelAmount);
    /// <summary>
    /// The parameter hides the field of the same name: it is the amount to take out, not the level
    /// to set.
    /// </summary>
    public override void removeFuelWithHealthManagement(float fuelAmount) => removeFuel(fuelAmount);
    public override float getCurrentFuelAmountWithHealthManagement() => fuelAmount;
    public override bool checkIfMaxFuelWithHealthManagement() => checkIfMaxFuel();
    /// <summary>
    /// In spite of its name this adds to the boost, up to the maximum, and does nothing once the
    /// vehicle is destroyed.
    /// </summary>
    public override void setEnergyWithHealthManagement(float energyAmount) => getEnergy(energyAmount);
    public override void removeEnergyWithHealthManagement(float energyAmount) => removeEnergy(energyAmount);
    public override float getCurrentEnergyAmountWithHealthManagement() => boostAmount;
    public override bool checkIfMaxEnergyWithHealthManagement() => checkIfMaxEnergy();
}
