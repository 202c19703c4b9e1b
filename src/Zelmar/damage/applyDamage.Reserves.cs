/*
 * Reads, fills and drains the reserves of characters and vehicles by passing each request to the
 * component that holds the reserve. Energy is looked for in otherPowers first and on the vehicle's
 * side only when there is none; fuel concerns vehicles alone, and stamina and oxygen are found
 * through the character's hub. The methods that end in AmountToPick measure the room left, cut the
 * offered amount to it, add the result to the auxiliary amount and return it, so each call changes
 * state. Without a fitting component, setters do nothing and questions answer 0 or false.
 */
namespace Zelmar;

// Energy, fuel, stamina and oxygen. The amounts "to pick" say how much of a pickup fits, and count it as promised from then on.
public static partial class applyDamage
{
    /// <summary>
    /// Room 30 turns an offer of 50 into 30 and leaves an offer of 10 alone; room 0 or -5 gives 0.
    /// Only the room is checked, so the amount must not be negative: Min would let it through.
    /// </summary>
    static float fit(float room, float amount) => room > 0 ? MathF.Min(room, amount) : 0;

    /// <summary>
    /// Gives the same number as fit, but logs the room and the result. A full reserve returns first
    /// and leaves no log line.
    /// </summary>
    static float fitAndTell(float room, float amount)
    {
        if (room <= 0) return 0;
        Log.Write($"amount to refill {room}");
        Log.Write($"{fit(room, amount)}");
        return fit(room, amount);
    }

    // ---- energy: a character's powers, or else a vehicle's boost

    public static void setEnergy(float energyAmount, SceneObject objectToRecharge)
    {
        if (has(objectToRecharge, out otherPowers powers)) powers.getEnergy(energyAmount);
        else if (find(objectToRecharge, out var receiver)) receiver.setEnergyWithHealthManagement(energyAmount);
    }

    public static void removeEnergy(float energyAmount, SceneObject objectToRecharge)
    {
        if (has(objectToRecharge, out otherPowers powers)) powers.removeEnergy(energyAmount);
        else if (find(objectToRecharge, out var receiver)) receiver.removeEnergyWithHealthManagement(energyAmount);
    }

    /// <summary>
    /// The fallback asks the receiver, whereas getMaxEnergyAmount reads vehicleHUDManager. Each can
    /// be 0 for want of a different component, so test the maximum before dividing by it.
    /// </summary>
    public static float getCurrentEnergyAmount(SceneObject character) =>
        has(character, out otherPowers powers) ? powers.getCurrentEnergyAmount()
        : find(character, out var receiver) ? receiver.getCurrentEnergyAmountWithHealthManagement() : 0;

    public static float getMaxEnergyAmount(SceneObject character) =>
        has(character, out otherPowers powers) ? powers.getMaxEnergyAmount()
        : has(character, out vehicleHUDManager vehicle) ? vehicle.maxBoostAmount : 0;

    public static float getAuxEnergyAmount(SceneObject character) =>
        has(character, out otherPowers powers) ? powers.auxPowerAmount
        : has(character, out vehicleHUDManager vehicle) ? vehicle.auxPowerAmount : 0;

    public static void addAuxEnergyAmount(SceneObject character, float amount)
    {
        if (has(character, out otherPowers powers)) powers.addAuxEnergyAmount(amount);
        else if (has(character, out vehicleHUDManager vehicle)) vehicle.addAuxEnergyAmount(amount);
    }

    public static float getEnergyAmountToPick(SceneObject character, float amount)
    {
        // Only the otherPowers branch logs. With 20 missing and 50 offered, taken is 20.
        var taken = has(character, out otherPowers powers) ? fitAndTell(powers.getEnergyAmountToLimit(), amount)
            : has(character, out vehicleHUDManager vehicle) ? fit(vehicle.getEnergyAmountToLimit(), amount) : 0;
        // Chooses its component in the same order as the line above, so the promise lands where
        // the room was measured. Change both orders together. A taken of 0 is passed on too.
        addAuxEnergyAmount(character, taken);
        return taken;
    }

    /// <summary>
    /// Unlike the other energy methods, this one still asks the receiver when powers exist but are
    /// not full, so either side can make it true.
    /// </summary>
    public static bool checkIfMaxEnergy(SceneObject character) =>
        has(character, out otherPowers powers) && powers.getCurrentEnergyAmount() >= powers.getMaxEnergyAmount() ||
        find(character, out var receiver) && receiver.checkIfMaxEnergyWithHealthManagement();

    // ---- fuel

    public static void setFuel(float fuelAmount, SceneObject vehicle)
    {
        if (find(vehicle, out var receiver)) receiver.setFuelWithHealthManagement(fuelAmount);
    }

    public static void removeFuel(float fuelAmount, SceneObject vehicle)
    {
        if (find(vehicle, out var receiver)) receiver.removeFuelWithHealthManagement(fuelAmount);
    }

    /// <summary>
    /// 0 can mean an empty tank or no receiver at all.
    /// </summary>
    public static float getCurrentFuelAmount(SceneObject vehicle) =>
        find(vehicle, out var receiver) ? receiver.getCurrentFuelAmountWithHealthManagement() : 0;
    /// <summary>
    /// False also covers an object without a receiver, so it does not prove that fuel can be added.
    /// </summary>
    public static bool checkIfMaxFuel(SceneObject vehicle) =>
        find(vehicle, out var receiver) && receiver.checkIfMaxFuelWithHealthManagement();
    public static float getMaxFuelAmount(SceneObject vehicle) => has(vehicle, out vehicleHUDManager hub) ? hub.maxFuelAmount : 0;
    public static float getAuxFuelAmount(SceneObject vehicle) => has(vehicle, out vehicleHUDManager hub) ? hub.auxFuelAmount : 0;

    public static void addAuxFuelAmount(SceneObject vehicle, float amount)
    {
        if (has(vehicle, out vehicleHUDManager hub)) hub.addAuxFuelAmount(amount);
    }

    public static float getFuelAmountToPick(SceneObject vehicle, float amount)
    {
        // The room comes from the same vehicleHUDManager that addAuxFuelAmount then looks up to
        // record the promise.
        var taken = has(vehicle, out vehicleHUDManager hub) ? fitAndTell(hub.getFuelAmountToLimit(), amount) : 0;
        addAuxFuelAmount(vehicle, taken);
        return taken;
    }

    // ---- stamina and oxygen

    public static void setStamina(float staminaAmount, SceneObject objectToAddAmount, bool refillFullStamina)
    {
        if (!findStamina(objectToAddAmount, out var stamina)) return;
        var missing = stamina.originalStaminaAmount - stamina.staminaAmount;
        // A full refill ignores staminaAmount: with 70 left of an original 100 it gives 30, and at
        // 100 or more it gives nothing. Without the flag the amount is passed on uncut.
        if (!refillFullStamina) stamina.getStamina(staminaAmount);
        else if (missing > 0) stamina.getStamina(missing);
    }

    public static float getStaminaAmountToPick(SceneObject character, float amount)
    {
        // Leaves early because the same component must both state the room and take the promise.
        if (!findStamina(character, out var stamina)) return 0;
        var taken = fitAndTell(stamina.getStaminaAmountToLimit(), amount);
        stamina.addAuxStaminaAmount(taken);
        return taken;
    }

    public static void setOxygen(float oxygenAmount, SceneObject objectToAddAmount)
    {
        if (findOxygen(objectToAddAmount, out var oxygen)) oxygen.getOxygen(oxygenAmount);
    }

    public static float getOxygenAmountToPick(SceneObject character, float amount)
    {
        if (!findOxygen(character, out var oxygen)) return 0;
        // Cut like stamina, but without a log line.
        var taken = fit(oxygen.getOxygenAmountToLimit(), amount);
        oxygen.addAuxOxygenAmount(taken);
        return taken;
    }

    public static void refillFullOxygen(SceneObject character)
    {
        // No missing amount is worked out here, as it is for stamina; oxygenSystem fills itself.
        if (findOxygen(character, out var oxygen)) oxygen.refillOxygen(refillDelay: 0);
    }

    /// <summary>
    /// The static lambdas capture nothing, so these lookups need no new closure per call.
    /// </summary>
    static bool findStamina(SceneObject character, out staminaSystem stamina) =>
        inHub(character, static hub => hub.getStaminaSystem(), out stamina);
    static bool findOxygen(SceneObject character, out oxygenSystem oxygen) =>
        inHub(character, static hub => hub.getOxygenSystem(), out oxygen);
}
