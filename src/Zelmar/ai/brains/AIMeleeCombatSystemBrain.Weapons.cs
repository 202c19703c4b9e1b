/*
 * Looks after the supply of melee weapons: drawing one when the target comes near, dropping it,
 * and taking or stealing another. The IWeaponSeeker members are the answers and actions that
 * weaponSearch can use, as it is handed this brain in each update.
 * weaponSearch.characterHasWeapons is the shared result: takeTurn attacks while it is true and
 * looks for a weapon while it is false, so it has to be counted again whenever a weapon goes.
 */
namespace Zelmar;

/// <summary>Drawing a melee weapon, dropping it, and getting another.</summary>
public partial class AIMeleeCombatSystemBrain : IWeaponSeeker
{
    public bool canDropWeaponExternallyEnabled = true;
    /// <summary>Off: the next one it has.</summary>
    public bool drawRandomWeaponOnWeaponDrop;
    public AIWeaponSearch weaponSearch = new();

    /// <summary>A weapon that has just been dropped is left where it lies.</summary>
    const float timeAfterDrop = 1;

    /// <summary>
    /// Armed when the system is switched on and by resetBehaviorStates, then used up by the first
    /// check, even if a weapon is already carried.
    /// </summary>
    bool checkIfDrawMeleeWeaponActive;

    public override void updateInsideMinDistance(bool state)
    {
        base.updateInsideMinDistance(state);
        // Coming near may draw the weapon; leaving ends the aim of one that is used from afar.
        if (state) checkIfDrawMeleeWeaponAfterResumingAI();
        else setAimMeleeWeaponState(false);
    }

    public void checkIfDrawMeleeWeaponAfterResumingAI()
    {
        if (!systemActive || !checkIfDrawMeleeWeaponActive) return;
        checkIfDrawMeleeWeaponActive = false;
        if (melee.carryingObject) return;
        melee.drawOrKeepMeleeWeapon();
        weaponEquiped = true;
    }

    public void dropWeapon()
    {
        if (!isAwake || !weaponEquiped || behaviorStatesPaused || !canDropWeaponExternallyEnabled) return;
        // No drop in the middle of an attack or another action.
        if (attackInProcess || melee.isActionActive()) return;
        weaponSearch.droppedWeapon = melee.currentMeleeWeapon;
        // The weapon and its name are read before the drop, while they are still the current ones.
        var dropped = melee.getCurrentMeleeWeaponName();
        if (!melee.dropMeleeWeaponsExternally()) return;

        setAimMeleeWeaponState(false);
        updateWeaponsAvailableState();
        // True as long as any weapon is left, because one of those is drawn right below.
        weaponEquiped = weaponSearch.characterHasWeapons;
        if (!weaponEquiped) return;
        if (drawRandomWeaponOnWeaponDrop) melee.drawRandomWeaponFromPrefabList(dropped);
        else melee.drawNextWeaponAvailable();
    }

    public bool isWeaponEquiped() => weaponEquiped;
    public void checkNoMeleeWeaponsAvailableState() => weaponSearch.check(this);
    public void updateWeaponsAvailableState() => weaponSearch.characterHasWeapons = melee.getCurrentNumberOfWeaponsAvailable() > 0;

    AICombatBrain IWeaponSeeker.brain => this;
    string IWeaponSeeker.weaponKind => "melee";
    /// <summary>
    /// Counts afresh, while characterHasWeapons holds the result of the last count.
    /// </summary>
    bool IWeaponSeeker.hasWeapons() => melee.getCurrentNumberOfWeaponsAvailable() > 0;
    bool IWeaponSeeker.canUse(string weaponName) => melee.checkIfCanUseMeleeWeaponPrefabByName(weaponName);
    void IWeaponSeeker.repair(string weaponName) => melee.repairObjectFully(weaponName);

    List<(string name, SceneObject thing)> IWeaponSeeker.findWeapons(Func<Component, bool> isNear)
    {
        var pickups = SceneObject.FindComponents<meleeWeaponPickup>().Where(pickup => isNear(pickup)).ToList();
        // A single pickup nearby is enough to leave the physical objects out of the search.
        if (pickups.Count > 0) return pickups.ConvertAll(static pickup => (pickup.weaponName, pickup.SceneObject));

        Log.WriteIf(showDebugPrint, "no pickups detected, searching for physical objects");
        // Weapons in someone's hands are passed over, and so is one dropped less than a second
        // ago; otherwise a weapon could be picked up again in the moment it falls.
        return [.. SceneObject.FindComponents<grabPhysicalObjectMeleeAttackSystem>()
            .Where(weapon => isNear(weapon) && !weapon.isWeaponCarriedByCharacter() &&
            hasPassed(timeAfterDrop, weapon.lastTimeWeaponDropped))
            .Select(static weapon => (weapon.weaponName, weapon.SceneObject))];
    }

    /// <summary>
    /// True means that the object was of a kind that can be taken, not that the weapon reached the
    /// hand: the outcome of takePickup is not passed on.
    /// </summary>
    bool IWeaponSeeker.take(SceneObject weapon)
    {
        if (weapon.GetComponent<meleeWeaponPickup>() is { } pickup) takePickup(pickup);
        else if (weapon.GetComponent<grabPhysicalObjectMeleeAttackSystem>())
            ZLM_Utils.grabPhysicalObjectExternally(mainAINavmeshManager.AIGameObject, weapon);
        else return false;
        return true;
    }

    /// <summary>Takes the weapon into the hand. The pickup's own button could only put it into a player's inventory.</summary>
    void takePickup(meleeWeaponPickup pickup)
    {
        // The pickup leaves the level only if the manager accepted the weapon; otherwise it stays
        // for others.
        if (melee.mainMeleeWeaponsGrabbedManager.checkMeleeWeaponToUse(pickup.weaponName, checkIfWeaponNotFound: false))
            pickup.mainPickupObject.removePickupFromLevel();
    }

    /// <summary>
    /// Returns null when there is nothing to steal: no melee system, no melee weapon in use, or one
    /// that is protected from theft.
    /// </summary>
    string IWeaponSeeker.stealableWeaponOf(playerComponentsManager victim)
    {
        var held = victim.mainGrabbedObjectMeleeAttackSystem;
        return held && victim.mainPlayerController.playerUsingMeleeWeapons && held.weaponsCanBeStolenFromCharacter
            ? held.getCurrentMeleeWeaponName()
            : null;
    }

    void IWeaponSeeker.steal(playerComponentsManager victim, string weaponName, inventoryInfo owned)
    {
        if (victim.mainPlayerController.usedByAI)
        {
            // The victim's copy is destroyed instead of falling to the ground, as the thief is
            // given one of its own below.
            victim.mainGrabbedObjectMeleeAttackSystem.dropMeleeWeaponsExternallyWithoutResultAndDestroyIt();
            // or the victim's brain would go on swinging the weapon that it no longer has
            if (victim.GetComponentInChildren<AIMeleeCombatSystemBrain>() is { } robbed) robbed.updateWeaponsAvailableState();
        }
        var weapons = melee.mainMeleeWeaponsGrabbedManager;
        weapons.checkMeleeWeaponToUse(weaponName, false);
        // The stolen weapon keeps the wear it had with its owner. This needs the weapon to be
        // taken up first, and is skipped when owned is null or the list has no such entry. The var
        // pattern also matches null, hence the test after it.
        if (owned != null && weapons.meleeWeaponGrabbedInfoList.Find(entry => entry.Name == weaponName)?.weapon is var weapon && weapon)
            weapon.initializeDurabilityValue(owned.durabilityAmount);
        if (victim.mainMeleeWeaponsGrabbedManager) victim.mainMeleeWeaponsGrabbedManager.checkEventOnWeaponStolen();
    }
}
