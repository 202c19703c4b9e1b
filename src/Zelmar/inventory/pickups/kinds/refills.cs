/*
 * Refills health, energy, shield, stamina, oxygen, fuel or ammunition. For immediate use,
 * checkIfCanBePicked asks book how much of the offer fits and passes that to take, and
 * confirmTakePickup later calls give, which hands out amountTaken. For storage, the check goes to
 * store() and give is skipped. The check must therefore run before the confirm step, for the same
 * taker. vehicleFuelPickup stands apart from this pattern, since its choice depends on whether the
 * finder is a vehicle.
 */
namespace Zelmar;

/// <summary>Fills one of the taker's reserves at once, or goes into his inventory to do that later.</summary>
public abstract class refillPickup : pickupType
{
    protected abstract string text { get; }

    /// <summary>How much of the offer fits. It counts as promised from now on.</summary>
    protected abstract float book(int offered);
    /// <summary>
    /// Hands out amountTaken without asking about room again, relying on what book answered.
    /// </summary>
    protected abstract void give();
    /// <summary>
    /// A step between the message and leaveRest() for kinds that have more to do; by default it
    /// does nothing.
    /// </summary>
    protected virtual void afterSound() { }

    public override bool checkIfCanBePicked() => storePickupOnInventory ? store() : take(book(pickup.amount));

    public override void confirmTakePickup()
    {
        // A stored refill must leave the reserve untouched now, or the taker would gain it both at
        // once and on later use.
        if (!storePickupOnInventory) give();
        announce(text);
        afterSound();
        leaveRest();
    }
}

public class healthPickup : refillPickup
{
    protected override string text => counted("Health");
    /// <summary>
    /// Works on takerOrVehicle, so a vehicle can be repaired by the same pickup that heals a
    /// character.
    /// </summary>
    protected override float book(int offered) => applyDamage.getHealthAmountToPick(takerOrVehicle, offered);
    protected override void give() => applyDamage.setHeal(amountTaken, takerOrVehicle);
    protected override void afterSound() => checkIfUseInventoryObjectWhenPicked();
}

public class energyPickup : refillPickup
{
    protected override string text => counted("Energy");
    protected override float book(int offered) => applyDamage.getEnergyAmountToPick(takerOrVehicle, offered);
    protected override void give() => applyDamage.setEnergy(amountTaken, takerOrVehicle);
}

public class shieldPickup : refillPickup
{
    protected override string text => counted("Shield");
    protected override float book(int offered) => applyDamage.getShieldAmountToPick(takerOrVehicle, offered);
    protected override void give() => applyDamage.setShield(amountTaken, takerOrVehicle);
}

public class staminaPickup : refillPickup
{
    protected override string text => counted("Stamina");
    /// <summary>
    /// A vehicle has 0 booked and the stamina helper is not asked.
    /// </summary>
    protected override float book(int offered) => finderIsVehicle ? 0 : applyDamage.getStaminaAmountToPick(taker, offered);
    protected override void give() => applyDamage.setStamina(amountTaken, taker, refillFullStamina: false);
}

public class oxygenPickup : refillPickup
{
    /// <summary>Fills the lungs, whatever its amount.</summary>
    public bool refillOxygen;

    /// <summary>
    /// A stored pickup is announced by its count even with refillOxygen set, as no lungs have been
    /// filled yet.
    /// </summary>
    protected override string text => refillOxygen && !storePickupOnInventory ? "Oxygen Refilled" : counted("Oxygen");
    /// <summary>
    /// With refillOxygen the whole offer is booked without asking for room: an offer of 20 books 20
    /// even if less is lacking.
    /// </summary>
    protected override float book(int offered) =>
        finderIsVehicle ? 0 : refillOxygen ? offered : applyDamage.getOxygenAmountToPick(taker, offered);

    protected override void give()
    {
        // Only a player gets the full refill. Another character with refillOxygen set receives
        // amountTaken like an ordinary dose.
        if (refillOxygen && finderIsPlayer) applyDamage.refillFullOxygen(player);
        else applyDamage.setOxygen(amountTaken, taker);
    }
}

public class jetpackFuelPickup : refillPickup
{
    protected override string text => counted("Jetpack Fuel");
    /// <summary>
    /// No limit is asked for: a player books the whole offer and others book 0.
    /// </summary>
    protected override float book(int offered) => finderIsPlayer ? offered : 0;

    protected override void give()
    {
        if (hub && hub.mainJetpackSystem) hub.mainJetpackSystem.getJetpackFuel(amountTaken);
    }
}

public class ammoPickup : refillPickup
{
    /// <summary>The name of the weapon that fires it.</summary>
    public string ammoName = "";
    public string unableToPickAmmoMessage = "You haven't weapons with this ammo type";

    /// <summary>
    /// Filled by bookForCharacter and used by give, so the booking has to come first. A booking
    /// above 0 for a character implies that it is set.
    /// </summary>
    playerWeaponsManager weaponsManager;

    public void setAmmoName(string newName) => ammoName = newName;

    protected override string text => counted("Ammo " + ammoName);
    protected override float book(int offered) => finderIsVehicle ? bookForVehicle(offered) : bookForCharacter(offered);

    int bookForCharacter(int offered)
    {
        weaponsManager = hub ? hub.mainPlayerWeaponsManager : null;
        if (!weaponsManager) return 0;
        // A weapon that is not at hand still counts if the inventory holds one of that name.
        // Failing both, the taker is told why and 0 is booked.
        if (!weaponsManager.checkIfWeaponIsAvailable(ammoName))
        {
            if (!hub.mainInventoryManager || !hub.mainInventoryManager.existInPlayerInventoryFromName(ammoName))
            {
                showPickupTakenMessage(unableToPickAmmoMessage);
                return 0;
            }
            Log.WriteIf(showDebugPrint,
                "weapon is available in the inventory not equipped, but the ammo can be taken and added directly to the weapon");
        }

        // Asked in this order: without a limit the whole offer is booked, say 30 of 30; with a
        // limit and some room the helper works out the share; at the maximum it is 0.
        if (!weaponsManager.hasAmmoLimit(ammoName)) return offered;
        if (!weaponsManager.hasMaximumAmmoAmount(ammoName))
            return applyDamage.getPlayerWeaponAmmoAmountToPick(weaponsManager, ammoName, offered);
        Log.WriteIf(showDebugPrint, $"maximum amount on {ammoName}");
        return 0;
    }

    int bookForVehicle(int offered)
    {
        // The weapons are sought among the children of the vehicle's HUD object, which must exist
        // when the finder is a vehicle. Unlike on foot, a refusal shows no message.
        var mounts = pickup.vehicleHUD.GetComponentInChildren<vehicleWeaponSystem>();
        if (!mounts || !mounts.checkIfWeaponIsAvailable(ammoName)) return 0;
        if (!mounts.hasAmmoLimit(ammoName)) return offered;
        return mounts.hasMaximumAmmoAmount(ammoName) ? 0 : applyDamage.getVehicleWeaponAmmoAmountToPick(mounts, ammoName, offered);
    }

    protected override void give()
    {
        // Must branch as book did, since weaponsManager is set only on the character's path.
        if (finderIsVehicle) pickup.vehicleHUD.getAmmo(ammoName, amountTaken);
        else weaponsManager.AddAmmo(amountTaken, ammoName);
    }
}

/// <summary>A vehicle drinks it; a player on foot carries it along.</summary>
public class vehicleFuelPickup : pickupType
{
    public override bool checkIfCanBePicked()
    {
        if (!finderIsVehicle) return finderIsPlayer && store();
        // The cast drops any fraction of the fuel, so a need below one unit gives 0 and the check
        // fails.
        amountTaken = (int)applyDamage.getFuelAmountToPick(vehicle, pickup.getAmountPicked());
        // Converts fuel back into units of the pickup: 30 fuel at 10 per unit makes 3. The lower
        // bound of 1 keeps a zero amountPerUnit from causing a division by zero.
        var units = pickup.useAmountPerUnit ? amountTaken / Math.Max(1, pickup.amountPerUnit) : amountTaken;
        Log.WriteIf(showDebugPrint, $"TOTAL {units}");
        // The amount falls here in the check, before the fuel is given, so a check is not a mere
        // question and should not be repeated freely.
        pickup.amount -= units;
        return amountTaken > 0;
    }

    public override void confirmTakePickup()
    {
        // On foot there is nothing to give here, since store() ran in the check.
        if (finderIsVehicle) applyDamage.setFuel(amountTaken, vehicle);
        announce(finderIsVehicle ? "Fuel x " + amountTaken : storedText);
        if (finderIsVehicle) vanish();
        else leaveRest();
    }
}
