/*
 * Handles pickups that become inventory items, weapons, attachments or worn gear. Taking one has
 * two steps: checkIfCanBePicked decides and may already store or equip the thing, then
 * confirmTakePickup announces it and clears up the pickup. The confirm step must follow a
 * successful check for the same taker, because weaponPickup keeps its manager and its choice of
 * storage in fields between the two. equipmentPickup fixes that flow for melee gear and clothing,
 * whose classes supply a name and, where needed, their own accept.
 */
namespace Zelmar;

/// <summary>Anything at all, for the inventory.</summary>
public class inventoryPickup : pickupType
{
    /// <summary>
    /// The order matters: store() is not reached unless the finder is a player.
    /// </summary>
    public override bool checkIfCanBePicked() => finderIsPlayer && store();

    public override void confirmTakePickup()
    {
        announce(storePickupOnInventory ? storedText : "");
        checkIfUseInventoryObjectWhenPicked();
        leaveRest();
    }
}

public class weaponPickup : pickupType
{
    public string weaponName = "";

    /// <summary>
    /// Set by the check and used by the confirm step, which does not test it again.
    /// </summary>
    playerWeaponsManager weaponsManager;
    /// <summary>
    /// True when the check chose the inventory; the confirm step then must not hand the weapon to
    /// the manager as well.
    /// </summary>
    bool storePickedWeaponsOnInventory;

    public void setWeaponName(string newName) => weaponName = newName;

    public override bool checkIfCanBePicked()
    {
        // Both fields are set afresh at each check, so nothing is left over from an earlier taker.
        weaponsManager = hub && !finderIsVehicle ? hub.mainPlayerWeaponsManager : null;
        storePickedWeaponsOnInventory = false;
        if (!weaponsManager || weaponsManager.weaponsAreMoving()) return false;
        // nobody knows how long a gun stays up after a shot
        if (weaponsManager.isAimingWeapons() && !weaponsManager.isUsingFreeFireMode()) return false;

        var isNew = weaponsManager.checkIfWeaponCanBePicked(weaponName);
        // Such a finder takes a weapon only if it is new to him and he is searching for one.
        // Storage is skipped, so the confirm step goes through pickWeapon.
        if (finderIsCharacter) return isNew && hub.mainFindObjectivesSystem && hub.mainFindObjectivesSystem.searchingWeapon;

        // If duplicates may be kept, the weapon only has to exist for this manager, so a second
        // copy of a carried one fits. Otherwise it has to pass as new.
        var fits = weaponsManager.canStoreAnyNumberSameWeapon ? weaponsManager.checkIfWeaponExists(weaponName) : isNew;
        if (!fits || weaponsManager.currentWeaponIsMoving()) return false;
        storePickedWeaponsOnInventory = weaponsManager.storePickedWeaponsOnInventory && record != null;
        return !storePickedWeaponsOnInventory || store();
    }

    public override void confirmTakePickup()
    {
        // When pickWeapon refuses, the method ends before the message and vanish(), so the pickup
        // stays where it is.
        if (!storePickedWeaponsOnInventory && !weaponsManager.pickWeapon(weaponName)) return;
        announce(weaponName + " Picked");
        vanish();
    }
}

public class weaponAttachmentPickup : pickupType
{
    public string weaponName = "";
    public string attachmentName = "";

    public void setAttachmentName(string newName) => attachmentName = newName;

    public override bool checkIfCanBePicked() =>
        storePickupOnInventory ? pickup.tryToPickUpObject() : finderIsPlayer && hub && fitTo(hub.mainPlayerWeaponsManager, weaponName);

    /// <summary>The character says so when it does not fit.</summary>
    internal bool fitTo(playerWeaponsManager weaponsManager, string weapon)
    {
        if (!weaponsManager) return false;
        // The fitting happens here, during the check, which is why confirmTakePickup only
        // announces and vanishes.
        if (weaponsManager.pickupAttachment(weapon, attachmentName)) return true;
        weaponsManager.showCantPickAttacmentMessage(attachmentName);
        return false;
    }

    public override void confirmTakePickup()
    {
        announce($"Attachment {attachmentName} {(storePickupOnInventory ? "Stored" : "Picked")}");
        vanish();
    }
}

/// <summary>Something to wield or to wear, which only a player takes.</summary>
public abstract class equipmentPickup : pickupType
{
    protected abstract string equipmentName { get; }
    protected virtual bool accept() => store();

    /// <summary>
    /// accept() comes last because it may store or equip; the player and the record are tested
    /// before anything changes.
    /// </summary>
    public override bool checkIfCanBePicked() => finderIsPlayer && record != null && accept();

    public override void confirmTakePickup()
    {
        announce(equipmentName + " Picked");
        vanish();
    }
}

public class meleeWeaponPickup : equipmentPickup
{
    public string weaponName = "";

    protected override string equipmentName => weaponName;
    public void setMeleeWeaponName(string newName) => weaponName = newName;
}

/// <summary>An oil or a poison for a blade.</summary>
public class meleeWeaponConsumablePickup : equipmentPickup
{
    public string weaponConsumableName = "";

    protected override string equipmentName => weaponConsumableName;
    public void setWeaponConsumableName(string newName) => weaponConsumableName = newName;
}

public class meleeShieldPickup : equipmentPickup
{
    public string shieldName = "";

    protected override string equipmentName => shieldName;
    public void setMeleeShieldName(string newName) => shieldName = newName;

    protected override bool accept()
    {
        // The shield goes to the inventory if the melee manager keeps picked weapons there. If it
        // does not, the manager activates the shield by name at once and takeAll() gives the
        // answer.
        var melee = hub ? hub.mainMeleeWeaponsGrabbedManager : null;
        if (melee && melee.storePickedWeaponsOnInventory) return store();
        if (melee) melee.setShieldActiveState(true, shieldName);
        return takeAll();
    }
}

public class armorClothPickup : equipmentPickup
{
    public string objectName = "";
    /// <summary>Where on the body it is worn.</summary>
    public string categoryName = "";

    protected override string equipmentName => objectName;
    public void setObjectName(string newName) => objectName = newName;

    /// <summary>
    /// Clothing is stored only for a character with a customization system; for others takeAll()
    /// decides.
    /// </summary>
    protected override bool accept() => hub && hub.mainInventoryCharacterCustomizationSystem ? store() : takeAll();
}
