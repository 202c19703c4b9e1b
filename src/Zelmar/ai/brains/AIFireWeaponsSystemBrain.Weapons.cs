/*
 * Times the change from one firearm to another and carries it out, and supplies what
 * AIWeaponSearch needs when there is none. checkWeaponChange() waits out a random time during a
 * fight, then changeWeapon() has setNextWeapon() choose an entry and tells the weapons system to
 * switch. Until the new weapon's own delay is over, updateWeaponChange() stays true and no further
 * change is planned. The search works through the IWeaponSeeker members, which find, take, steal
 * and repair firearms on its behalf.
 */
namespace Zelmar;

/// <summary>Which firearm: changing between those it has, and getting one when it has none.</summary>
public partial class AIFireWeaponsSystemBrain : IWeaponSeeker
{
    public bool changeWeaponAfterTimeEnabled;
    public bool changeWeaponRandomly;
    public Vector2 randomChangeWeaponRate;
    public List<AIWeaponInfo> AIWeaponInfoList = new();
    public int currentWeaponIndex;

    public AIWeaponSearch weaponSearch = new();

    AIWeaponInfo currentAIWeaponInfo;
    /// <summary>
    /// What senses.onSpotted was at the last check, kept to notice the moment the target is lost.
    /// </summary>
    bool onSpotted;
    bool checkingToChangeWeaponActive;
    float timeToChangeWeapon;
    /// <summary>A new weapon is still on its way into the hands.</summary>
    bool changeWeaponCheckActive;
    /// <summary>
    /// Serves two clocks in turn: the wait before a change, and after it the delay of the new
    /// weapon. They cannot collide, because checkWeaponChange() does nothing while
    /// changeWeaponCheckActive is set.
    /// </summary>
    float lastTimeChangeWeapon;
    float currentMinTimeToUseNewWeaponAfterChange;

    public class AIWeaponInfo
    {
        public string Name = "";
        public bool weaponEnabled;
        public bool isCurrentWeapon;
        public float minTimeToUseNewWeaponAfterChange = 1.8f;
    }

    // ---- changing

    /// <summary>True for as long as the change goes on.</summary>
    bool updateWeaponChange() => changeWeaponCheckActive &= Time.Now < lastTimeChangeWeapon + currentMinTimeToUseNewWeaponAfterChange;

    void checkWeaponChange()
    {
        // Losing the target cancels the wait, so the next fight draws a new one instead of
        // changing weapons at once.
        if (onSpotted && !senses.onSpotted) checkingToChangeWeaponActive = false;
        onSpotted = senses.onSpotted;
        if (!onSpotted || !changeWeaponAfterTimeEnabled || changeWeaponCheckActive) return;

        // The first call only starts the clock. Begun at 20 with 5 drawn, the change comes on the
        // first call after 25 at which canFire holds; until then it is tried again on each call.
        if (!checkingToChangeWeaponActive)
        {
            checkingToChangeWeaponActive = true;
            lastTimeChangeWeapon = Time.Now;
            timeToChangeWeapon = randomChangeWeaponRate.draw();
        }
        else if (hasPassed(timeToChangeWeapon, lastTimeChangeWeapon) && canFire) changeWeapon();
    }

    void changeWeapon()
    {
        // Taken first, because setNextWeapon() replaces currentAIWeaponInfo. The same name
        // afterwards means nothing else was chosen, and the weapon in hand is left undisturbed.
        var before = currentAIWeaponInfo?.Name ?? "";
        setNextWeapon();
        if (currentAIWeaponInfo == null || currentAIWeaponInfo.Name == before) return;

        // Trigger and aim are let go while the old weapon is still the current one, before the
        // switch.
        setShootWeaponState(false);
        aimingWeapon = false;
        currentMinTimeToUseNewWeaponAfterChange = currentAIWeaponInfo.minTimeToUseNewWeaponAfterChange;
        weapons.changeCurrentWeaponByName(currentAIWeaponInfo.Name);
        // The flag and the time belong together: updateWeaponChange() clears the flag once the
        // delay is over. With the default of 1.8, a change at 10 keeps it set until 11.8.
        changeWeaponCheckActive = true;
        lastTimeChangeWeapon = Time.Now;
    }

    /// <summary>With nothing else to choose it keeps what it has.</summary>
    public void setNextWeapon()
    {
        // Cleared even if no other weapon is found, so that a full new wait passes before the next
        // try.
        checkingToChangeWeaponActive = false;
        var isEnabled = static (AIWeaponInfo weapon) => weapon.weaponEnabled;
        var index = changeWeaponRandomly
            ? AIChance.anyOther(AIWeaponInfoList, currentWeaponIndex, isEnabled)
            : AIChance.nextInOrder(AIWeaponInfoList, currentWeaponIndex, isEnabled);
        if (index < 0) return;

        setNewWeaponByName(AIWeaponInfoList[index].Name);
        Log.WriteIf(showDebugPrint, $"changing weapon to {AIWeaponInfoList[index].Name}");
    }

    /// <summary>
    /// Records the choice only; changeWeapon() does the actual switch. An unknown name, or a
    /// weapons system that is off, leaves index, entry and flags as they were.
    /// </summary>
    public void setNewWeaponByName(string weaponName)
    {
        var index = AIWeaponInfoList.FindIndex(weapon => weapon.Name == weaponName);
        if (!weaponsSystemEnabled || index < 0) return;
        currentWeaponIndex = index;
        currentAIWeaponInfo = AIWeaponInfoList[index];
        foreach (var weapon in AIWeaponInfoList) weapon.isCurrentWeapon = weapon == currentAIWeaponInfo;
    }

    // ---- without one

    public void checkNoFireWeaponsAvailableState() => weaponSearch.check(this);
    /// <summary>
    /// The search keeps this answer as a value of its own, so it has to be refreshed after the
    /// weapons change.
    /// </summary>
    public void updateWeaponsAvailableState() => weaponSearch.characterHasWeapons = weapons.checkIfWeaponsAvailable();

    AICombatBrain IWeaponSeeker.brain => this;
    string IWeaponSeeker.weaponKind => "fire";
    public bool hasWeapons() => weapons.checkIfWeaponsAvailable() || weapons.checkIfUsableWeaponsPrefabListActive();
    bool IWeaponSeeker.canUse(string weaponName) => weapons.checkIfWeaponCanBePicked(weaponName);
    void IWeaponSeeker.repair(string weaponName) => weapons.repairObjectFully(weaponName);

    /// <summary>
    /// The caller decides what counts as near. The list is filled at once, so pickups that appear
    /// later are not in it.
    /// </summary>
    List<(string name, SceneObject thing)> IWeaponSeeker.findWeapons(Func<Component, bool> isNear) =>
        [.. SceneObject.FindComponents<weaponPickup>().Where(pickup => isNear(pickup))
        .Select(static pickup => (pickup.weaponName, pickup.SceneObject))];

    bool IWeaponSeeker.take(SceneObject weapon)
    {
        if (weapon.GetComponent<weaponPickup>()) AIWeaponSearch.takePickup(this, weapon);
        return true;
    }

    /// <summary>
    /// Null means there is nothing to steal: no weapons manager, no weapon in use, or one that may
    /// not be taken. The manager is tested first, as the last condition reads from it.
    /// </summary>
    string IWeaponSeeker.stealableWeaponOf(playerComponentsManager victim)
    {
        var held = victim.mainPlayerWeaponsManager;
        return held && victim.mainPlayerController.isPlayerUsingWeapons() && held.weaponsCanBeStolenFromCharacter
            ? held.currentWeaponName : null;
    }

    void IWeaponSeeker.steal(playerComponentsManager victim, string weaponName, inventoryInfo owned)
    {
        // The thief is given a weapon of its own by name, so an AI victim's is destroyed, or there
        // would be two. From a victim not used by AI nothing is dropped here.
        if (victim.mainPlayerController.usedByAI) victim.mainPlayerWeaponsManager.dropCurrentWeaponExternallyWithoutResultAndDestroyIt();
        weapons.equipWeapon(weaponName, false, false, "", "");
        weapons.repairObjectFully(weaponName);
        victim.mainPlayerWeaponsManager.checkEventOnWeaponStolen();
    }
}
