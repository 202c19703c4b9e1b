/*
 * Carries a player's melee weapons between the weapon manager and a save record, if the manager
 * itself stores what is picked up. Saving reduces each grabbed weapon to its prefab index and a
 * flag for the current one. Loading goes the other way: takeLoaded leaves the records in
 * persistanceInfoList, and loadInfoOnMainComponent looks up each index in the prefab list to
 * rebuild the grabbed list.
 */
namespace Zelmar;

/// <summary>The melee weapons of a player whose inventory does not keep them.</summary>
public class saveMeleeWeaponsInfo : saveGameInfo<persistanceMeleeWeaponListBySaveSlotInfo, persistanceMeleeWeaponInfo>
{
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    /// <summary>Of the last load.</summary>
    public List<persistanceMeleeInfo> persistanceInfoList = new();

    meleeWeaponsGrabbedManager manager => mainMeleeWeaponsGrabbedManager;
    /// <summary>
    /// The manager is tested first because both flags are read from it. canSave and canLoad rest on
    /// this, so the methods that capture and load use the manager without a test of their own.
    /// </summary>
    bool keepsWeapons => manager && manager.meleeWeaponsGrabbedManagerEnabled && !manager.storePickedWeaponsOnInventory;

    protected override saveReport report { get; } = new("Saving melee weapons", "Loading melee weapons",
        "Melee Weapons Loaded in Save Number ", "Number of Melee Weapons: ");

    protected override IEnumerable<string> describe(persistanceMeleeWeaponInfo player) => player.meleeList.Select(weapon =>
        $"Weapon {manager.meleeWeaponPrefabInfoList.ElementAtOrDefault(weapon.weaponActiveIndex)?.Name} {weapon.weaponActiveIndex} " +
            $"{weapon.isCurrentWeapon}");

    // ---- saving

    protected override bool canSave() => keepsWeapons && manager.saveCurrentMeleeWeaponListToSaveFile;

    public override persistanceMeleeWeaponInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        meleeList = manager.meleeWeaponGrabbedInfoList.ConvertAll(static weapon => new persistanceMeleeInfo
        {
            weaponActiveIndex = weapon.weaponPrefabIndex,
            isCurrentWeapon = weapon.isCurrentWeapon,
        }),
    };

    // ---- loading

    protected override bool canLoad() => keepsWeapons;

    /// <summary>
    /// A null record gives a new empty list, so nothing of an earlier load is left. Otherwise the
    /// list is shared with the record, not copied.
    /// </summary>
    protected override void takeLoaded(persistanceMeleeWeaponInfo player) =>
        persistanceInfoList = player is null ? new() : player.meleeList;

    protected override void loadInfoOnMainComponent()
    {
        initializeValues();
        foreach (var saved in persistanceInfoList)
        {
            // The saved index is used as a position in the prefab list. One outside it gives null
            // and is skipped: with 3 prefabs, index 5 adds no weapon.
            if (manager.meleeWeaponPrefabInfoList.ElementAtOrDefault(saved.weaponActiveIndex) is not { } known) continue;
            manager.meleeWeaponGrabbedInfoList.Add(new() { Name = known.Name, weaponPrefabIndex = known.weaponPrefabIndex });
            if (saved.isCurrentWeapon) manager.currentWeaponIndex = known.weaponPrefabIndex;
        }
        // Where grabbing is off, the list is filled but no weapon is instantiated, and
        // isLoadingGame stays false from initializeValues.
        if (!manager.isGrabObjectsEnabled()) return;
        manager.instantiateStoredWeapons();
        manager.isLoadingGame = persistanceInfoList.Count > 0;
    }

    public void initializeValues() => manager.isLoadingGame = false;

    public override void initializeValuesOnComponent()
    {
        if (manager) initializeValues();
    }
}
