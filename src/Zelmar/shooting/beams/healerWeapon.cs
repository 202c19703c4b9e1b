namespace Zelmar;

/// <summary>Gives health, fuel and energy to what is aimed at, or, in its other mode, takes them away.</summary>
public class healerWeapon : Component
{
    public LayerMask layer;
    public bool useWithVehicles, useWithCharacters;
    public bool healModeActive;
    public bool canHeal, canDamage, canRefillEnergy, canRefillFuel;
    /// <summary>Seconds between two transfers.</summary>
    public float healRate, damageRate, energyRate, fuelRate;
    public float healtAmount, damageAmount, energyAmount, fuelAmount;
    /// <summary>What is given comes out of the magazine, and what is taken goes to the weapon.</summary>
    public bool canGatherHealth, canGatherEnergy, canGatherFuel;
    public bool ignoreShield, canActivateReactionSystemTemporally;
    public int damageTypeID = -1, damageReactionID = -1;
    public playerWeaponSystem weaponManager;
    public Transform mainCameraTransform;

    public bool searchinTargets, targetFound;
    public SceneObject currentObjectToCheck, currentHealthElement;
    /// <summary>Of the last transfer of any kind.</summary>
    float lastTime;

    SceneObject target => currentHealthElement;

    public void initializeComponents()
    {
        if (!mainCameraTransform && weaponManager) mainCameraTransform = weaponManager.mainCameraTransform;
    }

    public void downButtonAction()
    {
        initializeComponents();
        searchinTargets = true;
    }

    public void changeMode() => healModeActive = !healModeActive;

    public void upButtonAction()
    {
        searchinTargets = false;
        dropTarget();
    }

    public void changeTriggerState(bool inside, SceneObject thing, float time)
    {
        targetFound = inside;
        currentHealthElement = thing;
        lastTime = time;
    }

    void dropTarget() => changeTriggerState(inside: false, null, 0);

    public void checkTarget(SceneObject thing)
    {
        if (useWithVehicles && applyDamage.isVehicle(thing) || useWithCharacters && applyDamage.isCharacter(thing))
            changeTriggerState(inside: true, thing, Time.Now);
    }

    protected override void OnFrame()
    {
        if (searchinTargets) search();
        if (!targetFound) return;
        if (healModeActive) give();
        else take();
    }

    void search()
    {
        var sighted = weaponAids.castPast(weaponManager.playerControllerGameObject, mainCameraTransform.sightLine(), layer, out var hit);
        currentObjectToCheck = sighted ? hit.Collider.SceneObject : null;
        if (sighted && !targetFound) checkTarget(currentObjectToCheck);
        else if (!sighted || currentObjectToCheck != target) dropTarget();
    }

    bool isDue(bool wanted, float rate) => wanted && target && Time.Now > lastTime + rate;

    void give()
    {
        if (isDue(canHeal, healRate) && transfers(!applyDamage.checkIfMaxHealth(target), canGatherHealth, healtAmount))
            applyDamage.setHeal(healtAmount, target);
        if (isDue(canRefillFuel, fuelRate) && transfers(!applyDamage.checkIfMaxFuel(target), canGatherFuel, fuelAmount))
            applyDamage.setFuel(fuelAmount, target);
        if (isDue(canRefillEnergy, energyRate) && transfers(!applyDamage.checkIfMaxEnergy(target), canGatherEnergy, energyAmount))
            applyDamage.setEnergy(energyAmount, target);
    }

    void take()
    {
        if (isDue(canDamage, damageRate) && transfers(!applyDamage.checkIfDead(target), canGatherHealth, damageAmount))
        {
            applyDamage.checkHealth(SceneObject, target, damageAmount, Vector3.Zero, target.Transform.Position + target.Transform.Up,
                SceneObject, damageConstant: true, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
            if (!target || applyDamage.checkIfDead(target)) dropTarget();
        }
        if (isDue(canRefillFuel, fuelRate) && transfers(applyDamage.getCurrentFuelAmount(target) > 0, canGatherFuel, fuelAmount))
            applyDamage.removeFuel(fuelAmount, target);
        if (isDue(canRefillEnergy, energyRate) && transfers(applyDamage.getCurrentEnergyAmount(target) > 0, canGatherEnergy, energyAmount))
            applyDamage.removeEnergy(energyAmount, target);
    }

    /// <summary>Settles the weapon's side of a transfer. Where there can be none, it lets go of the target.</summary>
    bool transfers(bool possible, bool gathers, float amount)
    {
        if (!possible || healModeActive && !weaponManager.remainAmmoInClip())
        {
            dropTarget();
            return false;
        }
        lastTime = Time.Now;
        if (!gathers) return true;

        var rounds = (int)MathF.Round(amount);
        if (healModeActive) weaponManager.useAmmo(rounds);
        else weaponManager.getAndUpdateAmmo(rounds);
        weaponManager.checkToUpdateInventoryWeaponAmmoTextFromWeaponSystem();
        return true;
    }
}
