/*
 * Records a player's weapons with their ammunition and attachments, and restores them in two
 * steps. loadInfoOnMainComponent initializes the weapons manager, sets which weapons are enabled
 * and current unless the inventory stores them, and fits attachments. OnStart fits them again and
 * gives the ammunition, when more weapons may exist. Both steps read persistanceInfoList and skip
 * a weapon that is not found.
 */
namespace Zelmar;

/// <summary>
/// A player's firearms with what is fitted to them. Where the inventory keeps the weapons, it brings them back itself, and only
/// their attachments come from here.
/// </summary>
public class savePlayerWeaponsInfo : saveGameInfo<persistanceWeaponListBySaveSlotInfo, persistanceWeaponListByPlayerInfo>
{
    public playerWeaponsManager mainPlayerWeaponsManager;
    /// <summary>Of the last load.</summary>
    public List<persistanceWeaponInfo> persistanceInfoList = new();

    List<IKWeaponSystem> weapons => mainPlayerWeaponsManager.weaponsList;

    protected override saveReport report { get; } = new("Saving player weapons", "Loading player weapons",
        "Weapons Loaded in Save Number ", "Number of weapons: ", "Weapons amount: ");

    protected override IEnumerable<string> describe(persistanceWeaponListByPlayerInfo player) => player.weaponList.Select(static weapon =>
        $"Weapon Name: {weapon.Name} Is Enabled: {weapon.isWeaponEnabled}Is Current Weapon: {weapon.isCurrentWeapon} " +
            $"Remain Ammo: {weapon.remainingAmmo}");

    // ---- saving

    protected override bool canSave() => mainPlayerWeaponsManager && mainPlayerWeaponsManager.saveCurrentPlayerWeaponsToSaveFile;

    /// <summary>
    /// The switch for attachments decides about the whole list: with it off, the record has no
    /// weapons, so no states and no ammunition either.
    /// </summary>
    public override persistanceWeaponListByPlayerInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        weaponList = mainPlayerWeaponsManager.saveWeaponAttachmentsInfoToSaveFile ? [.. weapons.Select(recordOf)] : [],
    };

    static persistanceWeaponInfo recordOf(IKWeaponSystem weapon, int place)
    {
        // Reserve and clipSize are saved as one sum: 30 and 12 give 42. giveAmmo hands this sum
        // back as the total.
        var settings = weapon.weaponSystemManager.weaponSettings;
        var fitted = weapon.weaponUsesAttachment && weapon.mainWeaponAttachmentSystem;
        return new()
        {
            Name = weapon.getWeaponSystemName(),
            index = place,
            isWeaponEnabled = weapon.weaponEnabled,
            isCurrentWeapon = weapon.currentWeapon,
            remainingAmmo = settings.remainAmmo + settings.clipSize,
            weaponUsesAttachment = fitted,
            weaponAttachmentPlaceList = fitted ? weapon.mainWeaponAttachmentSystem.getPersistanceAttachmentWeaponInfoList() : [],
        };
    }

    // ---- loading

    protected override bool canLoad()
    {
        if (!mainPlayerWeaponsManager) return false;
        if (mainPlayerWeaponsManager.loadWeaponAttachmentsInfoFromSaveFile) return true;
        // With loading off, the manager is still initialized here, because a refusal leaves
        // loadInfoOnMainComponent out.
        initializeValues();
        return false;
    }

    protected override void takeLoaded(persistanceWeaponListByPlayerInfo player) =>
        persistanceInfoList = player is null ? new() : player.weaponList;

    protected override void loadInfoOnMainComponent()
    {
        initializeValues();
        // Without records, or with this switch off, the weapons stay as initializeValues left
        // them.
        if (persistanceInfoList.Count == 0 || !mainPlayerWeaponsManager.loadCurrentPlayerWeaponsFromSaveFile) return;
        if (!mainPlayerWeaponsManager.storePickedWeaponsOnInventory) giveWeapons();
        fitAttachments();
    }

    /// <summary>By now the inventory has made the weapons that the player carries; their own starts are still to come.</summary>
    protected override void OnStart()
    {
        if (!mainPlayerWeaponsManager || !mainPlayerWeaponsManager.loadCurrentPlayerWeaponsFromSaveFile) return;
        // Repeated for weapons that the first pass could not find because they did not exist yet.
        fitAttachments();
        giveAmmo();
    }

    /// <summary>
    /// The total comes from the record, but the count in the magazine is asked of the weapon
    /// itself. A record whose weapon is missing is passed over.
    /// </summary>
    void giveAmmo()
    {
        foreach (var saved in persistanceInfoList)
            if (find(saved) is var weapon && weapon)
                weapon.weaponSystemManager.setAllAmmo(saved.remainingAmmo, weapon.getProjectilesInMagazine());
    }

    /// <summary>A weapon is known by its name: its place in the list depends on when it was first needed.</summary>
    IKWeaponSystem find(persistanceWeaponInfo saved) => weapons.Find(weapon => weapon.getWeaponSystemName() == saved.Name);

    void giveWeapons()
    {
        foreach (var saved in persistanceInfoList)
        {
            var weapon = find(saved);
            if (!weapon) continue;
            weapon.setWeaponEnabledState(saved.isWeaponEnabled);
            weapon.setCurrentWeaponState(saved.isCurrentWeapon);
        }
        // If the saved current weapon is gone, no weapon may be current. Then the first enabled
        // one is chosen: with B disabled and C enabled, it is C. If none is enabled, none becomes
        // current.
        if (weapons.Exists(static weapon => weapon.currentWeapon)) return;
        var first = weapons.Find(static weapon => weapon.weaponEnabled);
        if (first) first.setCurrentWeaponState(true);
    }

    void fitAttachments()
    {
        // Has its own switch, tested here because OnStart calls this without asking for it.
        if (!mainPlayerWeaponsManager.loadWeaponAttachmentsInfoFromSaveFile) return;
        foreach (var saved in persistanceInfoList)
        {
            var weapon = saved.weaponUsesAttachment ? find(saved) : null;
            if (weapon && weapon.mainWeaponAttachmentSystem)
                weapon.mainWeaponAttachmentSystem.initializeAttachmentValues(saved.weaponAttachmentPlaceList);
        }
    }

    public void initializeValues() => mainPlayerWeaponsManager.initializePlayerWeaponsValues();

    public override void initializeValuesOnComponent()
    {
        if (mainPlayerWeaponsManager) initializeValues();
    }
}
