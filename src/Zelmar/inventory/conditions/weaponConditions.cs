/*
 * Tests the weapons in a player's hands, or the state of one given firearm. The firearm and melee
 * conditions supply checkConditionResult and forgetPlayer, while their base class decides when a
 * result reaches setConditionResult: on request, or from the update step. The manager found
 * through hub is kept between steps and dropped when the trigger is left. The last class stands
 * apart: it knows no player, reads the weapon assigned to it and invokes its own event lists.
 */
namespace Zelmar;

/// <summary>A condition that can change while the player stands there.</summary>
public abstract class changingConditionInfo : ZLMConditionInfo
{
    /// <summary>While he stays, each change is reported, once; otherwise only that it is met, in every step.</summary>
    public bool checkBothConditionsOnCoroutineUpdate;
    /// <summary>The last report.</summary>
    public bool currentConditionCompleteChecked, currentConditionNotCompleteChecked;

    protected abstract bool checkConditionResult();
    protected abstract void forgetPlayer();

    /// <summary>
    /// Reports on every request and leaves the two report flags alone, so the next update step may
    /// report the same result once more.
    /// </summary>
    public override void checkIfConditionComplete()
    {
        if (checkIfPlayerAssigned()) setConditionResult(checkConditionResult());
    }

    public override void checkFunctionOnTriggerExit()
    {
        base.checkFunctionOnTriggerExit();
        forgetPlayer();
        // With both flags cleared, the first step of the next visit reports again, whatever the
        // last visit ended with.
        currentConditionCompleteChecked = currentConditionNotCompleteChecked = false;
    }

    public override void checkConditionOnUpdateState()
    {
        var result = checkConditionResult();
        if (!checkBothConditionsOnCoroutineUpdate)
        {
            if (result) setConditionResult(true);
            return;
        }
        // Silent while the result equals the last report. For the results false, false, true it
        // reports false, nothing, then true; the very first step reports in either case, since
        // both flags start off.
        if (result ? currentConditionCompleteChecked : currentConditionNotCompleteChecked) return;
        currentConditionCompleteChecked = result;
        currentConditionNotCompleteChecked = !result;
        setConditionResult(result);
    }
}

/// <summary>A firearm in the player's hands.</summary>
public class ZLMFireWeaponsConditionSystem : changingConditionInfo
{
    public bool checkIfCarryinWeapon;
    public bool checkIfCarryingWeaponByName;
    public string weaponCarriedName = "";

    public playerWeaponsManager mainPlayerWeaponsManager;
    public bool mainPlayerWeaponsManagerLocated;

    protected override void forgetPlayer()
    {
        mainPlayerWeaponsManager = null;
        mainPlayerWeaponsManagerLocated = false;
    }

    protected override bool checkConditionResult()
    {
        // Looked up through hub only until it is found. Should the reference be unset later, the
        // flag drops with it and the next call looks again.
        if (!mainPlayerWeaponsManagerLocated && hub) mainPlayerWeaponsManager = hub.mainPlayerWeaponsManager;
        mainPlayerWeaponsManagerLocated = mainPlayerWeaponsManager;
        if (!mainPlayerWeaponsManagerLocated) return false;
        // Without this flag a located manager is enough, and the name further down isn't compared
        // either.
        if (!checkIfCarryinWeapon) return true;
        if (!mainPlayerWeaponsManager.isPlayerCarringWeapon()) return false;
        var carried = mainPlayerWeaponsManager.currentWeaponName;
        // An empty carried name never matches, not even an empty weaponCarriedName.
        return !checkIfCarryingWeaponByName || !string.IsNullOrEmpty(carried) && carried == weaponCarriedName;
    }
}

/// <summary>A melee weapon in the player's hands, or none.</summary>
public class ZLMMeleeConditionSystem : changingConditionInfo
{
    public bool checkIfCarryinWeapon;
    /// <summary>Empty: none at all.</summary>
    public string weaponCarriedName = "";
    public bool checkIfWeaponOnHand;
    public bool checkIfWeaponSecondaryAbilityActive;

    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public bool mainGrabbedObjectMeleeAttackSystemLocated;

    protected override void forgetPlayer()
    {
        mainGrabbedObjectMeleeAttackSystem = null;
        mainGrabbedObjectMeleeAttackSystemLocated = false;
    }

    protected override bool checkConditionResult()
    {
        if (!mainGrabbedObjectMeleeAttackSystemLocated && hub)
            mainGrabbedObjectMeleeAttackSystem = hub.mainGrabbedObjectMeleeAttackSystem;
        var melee = mainGrabbedObjectMeleeAttackSystem;
        mainGrabbedObjectMeleeAttackSystemLocated = melee;
        // Each switched-off flag passes. The name must match exactly, so an empty
        // weaponCarriedName is met only while the current name is empty too.
        return melee &&
            (!checkIfCarryinWeapon || melee.getCurrentMeleeWeaponName() == weaponCarriedName) &&
            (!checkIfWeaponOnHand || melee.carryingObject) &&
            (!checkIfWeaponSecondaryAbilityActive || melee.isSecondaryAbilityActiveOnCurrentWeapon());
    }
}

/// <summary>The state of one firearm, tested when somebody asks.</summary>
public class simpleFireWeaponsConditionSystem : Component
{
    public bool conditionCheckEnabled;
    public bool checkIfCurrentWeapon, checkIfAimingWeapon;
    public bool checkIfThirdPersonActive, checkIfFirstPersonActive;
    public EventList eventOnConditionComplete = new();
    public EventList eventOnConditionNotComplete = new();
    public bool showDebugPrint;
    public IKWeaponSystem mainIKWeaponSystem;

    public void checkIfConditionComplete()
    {
        if (conditionCheckEnabled) setConditionResult(checkConditionResult());
    }

    /// <summary>
    /// Can be asked directly, even with conditionCheckEnabled off, and invokes no events. With both
    /// view flags on it fails, because they ask for opposite views.
    /// </summary>
    public bool checkConditionResult()
    {
        var gun = mainIKWeaponSystem;
        return gun &&
            (!checkIfCurrentWeapon || gun.currentWeapon) &&
            (!checkIfAimingWeapon || gun.aiming) &&
            (!checkIfThirdPersonActive || !gun.isFirstPersonActive()) &&
            (!checkIfFirstPersonActive || gun.isFirstPersonActive());
    }

    /// <summary>
    /// Keeps no memory of the last result: each call invokes one of the two lists again, even when
    /// nothing has changed.
    /// </summary>
    public void setConditionResult(bool state)
    {
        if (showDebugPrint) Log.Write("Condition result: " + state);
        (state ? eventOnConditionComplete : eventOnConditionNotComplete).Invoke();
    }
}
