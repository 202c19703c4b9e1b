/*
 * Turns a weapon the character does not own into an owned one, along two paths. pickWeapon takes
 * it from the world and drops the owned weapon that holds its place on the body, while equipWeapon
 * takes it from the inventory and, for a single weapon, unequips the one in its place. Both clear
 * that place before own marks the weapon enabled, then pass it to takeInHand or select, or leave
 * the hands as they are. equipWeapon calls instantiateWeaponInRunTime ahead of its lookup by name;
 * pickWeapon searches weaponsList as it stands.
 */
namespace Zelmar;

/// <summary>How a weapon comes to be owned: picked up in the world, or equipped from the inventory.</summary>
public partial class playerWeaponsManager
{
    public bool storePickedWeaponsOnInventory;
    public string mainInventoryManagerName = "Main Inventory Manager";
    public bool canStoreAnyNumberSameWeapon = true;
    public bool setWeaponWhenPicked;
    public bool drawWeaponWhenPicked;
    /// <summary>
    /// Read twice in equipWeapon: while a fresh pickup is equipped it leaves another weapon in the
    /// hands alone, and in a quiet equip it still draws the weapon if the hands were empty at the
    /// start.
    /// </summary>
    public bool drawPickedWeaponOnlyItNotPreviousWeaponEquipped;
    public bool changeToNextWeaponWhenEquipped;

    /// <summary>Set by the inventory while it equips what was just picked up.</summary>
    public bool equippingPickedWeaponActive;

    public bool canStoreAnyNumberSameWeaponState() => canStoreAnyNumberSameWeapon;
    public void setEquippingPickedWeaponActiveState(bool state) => equippingPickedWeaponActive = state;

    /// <summary>
    /// False for an owned weapon as well as for an unknown name. Capitals must match, unlike in
    /// pickWeapon.
    /// </summary>
    public bool checkIfWeaponCanBePicked(string weaponName)
    {
        instantiateWeaponInRunTime(weaponName);
        return weaponsList.Exists(weapon => !weapon.weaponEnabled && weapon.getWeaponSystemName() == weaponName);
    }

    public void enableWeaponByName(string weaponName)
    {
        if (weaponsLiveInInventory) playerInventoryManager.tryToPickUpObjectByName(weaponName);
        else pickWeapon(weaponName);
    }

    // ---- from the world

    /// <param name="weaponName">In capitals or not.</param>
    /// <returns>Whether the weapon is owned now.</returns>
    public bool pickWeapon(string weaponName)
    {
        var weapon = weaponsList.Find(each => string.Equals(each.getWeaponSystemName(), weaponName, StringComparison.OrdinalIgnoreCase));
        if (!weapon) return false;
        // An owned weapon counts as success, but nothing is dropped, selected or drawn for it.
        if (weapon.weaponEnabled) return true;

        checkTypeView();
        var IKWeaponToDrop = ownedWeaponInPlaceOf(weapon);
        // The drop comes before own, so a refusal returns with the new weapon still not owned. The
        // message names the weapon that stays in the way, not the one asked for.
        if (IKWeaponToDrop && !dropCurrentWeapon(IKWeaponToDrop, ignoreRagdollCollision: false, checkChangeToNextWeapon: false,
                dropOnlyWeaponMesh: false, justKeepWeaponWithoutChangeToNext: false))
        {
            showRefusal(IKWeaponToDrop.getWeaponSystemName(), cantPickWeaponMessage);
            return false;
        }

        own(weapon);
        if (isThirdPersonView) weapon.enableOrDisableWeaponMesh(!weapon.hideWeaponIfKeptInThirdPerson);

        if (setWeaponWhenPicked && weaponsModeActive) takeInHand(weapon);
        else if (!isUsingWeapons() && !changingWeapon) select(weapon);
        return true;
    }

    void own(IKWeaponSystem weapon)
    {
        freeHandsOf(weapon);
        weapon.setWeaponEnabledState(true);
        anyWeaponAvailable = true;
    }

    static void freeHandsOf(IKWeaponSystem weapon)
    {
        weapon.setHandsIKTargetValue(0, 0);
        weapon.setIKWeight(0, 0);
    }

    void select(IKWeaponSystem weapon)
    {
        setWeaponByElement(weapon);
        getCurrentWeaponRotation(weapon);
    }

    /// <summary>
    /// With a single weapon in hand or moving, choose only records the target and beginChange makes
    /// the switch. Empty hands have nothing to put away, so the weapon is selected and drawn
    /// directly.
    /// </summary>
    void takeInHand(IKWeaponSystem weapon)
    {
        if (usingDualWeapon || changingDualWeapon) leavePairFor(weapon);
        else if (isUsingWeapons() || changingWeapon || currentWeaponIsMoving())
        {
            choose(weaponsList.IndexOf(weapon));
            beginChange();
        }
        else
        {
            select(weapon);
            drawOrKeepWeapon(true);
        }
    }

    // ---- from the inventory

    /// <param name="initializingInventory">The inventory is putting back what it had saved.</param>
    /// <returns>The weapon of that name, if there is one.</returns>
    public IKWeaponSystem equipWeapon(string weaponName, bool initializingInventory, bool equippingDualWeapon, string rightWeaponName,
        string lefWeaponName)
    {
        checkTypeView();
        instantiateWeaponInRunTime(weaponName);
        var weapon = getIKWeaponSystem(weaponName);
        // An owned weapon still goes on when it is half of a pair, because the pair has to be
        // formed even if both halves are owned already.
        if (!weapon || weapon.weaponEnabled && !equippingDualWeapon) return weapon;

        var what = equippingDualWeapon ? $"dual weapons: {rightWeaponName} and {lefWeaponName}" : "single weapon: " + weaponName;
        if (!initializingInventory) Log.WriteIf(showDebugLog, $"equip {what}");

        // Read before unequipWeaponInPlaceOf, which can unselect the weapon in hand; asked later,
        // hands that had just lost their weapon would pass for hands that carried nothing.
        var wasCarrying = isUsingWeapons();
        if (!equippingDualWeapon) unequipWeaponInPlaceOf(weapon);
        if (!weapon.weaponEnabled) own(weapon);

        if (!isThirdPersonView && initializingInventory) weapon.enableOrDisableWeaponMesh(false);
        if (isThirdPersonView && drawWeaponWhenPicked && !weapon.hideWeaponIfKeptInThirdPerson) weapon.enableOrDisableWeaponMesh(true);

        // quietly: the weapon just joins the others on the body, or at most comes to hands that carried nothing
        var quietly = initializingInventory || !changeToNextWeaponWhenEquipped && !drawWeaponWhenPicked;
        // With a rifle in hand and both changeToNextWeaponWhenEquipped and drawWeaponWhenPicked
        // off, quietly is true, so a newly equipped pistol is owned and the method returns with
        // the rifle untouched.
        var givesWay = quietly || drawPickedWeaponOnlyItNotPreviousWeaponEquipped && equippingPickedWeaponActive;
        if (givesWay && isUsingWeapons() && currentIKWeapon != weapon) return weapon;

        if (equippingDualWeapon) equipPair(weapon, rightWeaponName, lefWeaponName, draws: !quietly && weaponsModeActive);
        else if (quietly ? drawPickedWeaponOnlyItNotPreviousWeaponEquipped && !wasCarrying : weaponsModeActive) takeInHand(weapon);
        else if (!isUsingWeapons()) select(weapon);
        return weapon;
    }

    void equipPair(IKWeaponSystem named, string rightName, string leftName, bool draws)
    {
        if (!currentWeaponIsSelected && !isUsingWeapons()) select(named);
        if (draws)
        {
            equippingDualWeaponsFromInventoryMenu = true;
            changeDualWeapons(rightName, leftName);
        }
        else if (!isUsingWeapons())
        {
            // The old pair is dissolved before the new one is formed. If weapons are in use and
            // nothing is to be drawn, the pair in hand stays as it is.
            foreach (var weapon in pair) unpair(weapon);
            formPair(rightName, leftName);
        }
    }

    void unequipWeaponInPlaceOf(IKWeaponSystem weapon)
    {
        var other = ownedWeaponInPlaceOf(weapon);
        if (!other) return;

        if (usingDualWeapon && pair.contains(other)) Log.WriteIf(showDebugLog,
            $"carrying the weapon to remove {other.Name} as dual weapon");
        // Looked up before disown and unselect run, so that the partner is found whatever they do
        // to the link.
        var partner = other.weaponConfiguredAsDualWeapon ? getIKWeaponSystem(other.linkedDualWeaponName) : null;
        if (partner) Log.WriteIf(showDebugLog, $"{other.Name} was configured as dual weapon with {other.linkedDualWeaponName}");

        disown(other);
        unselect(other);
        if (playerInventoryManager) playerInventoryManager.unEquipObjectByName(other.getWeaponSystemName());
        Log.WriteIf(showDebugLog, $"{other.Name} is on the same pocket as {weapon.getWeaponSystemName()} so it will be unequipped");

        if (!partner || !weaponsLiveInInventory) return;
        playerInventoryManager.updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(partner.getWeaponSystemName());
        updateCurrentChoosedDualWeaponIndex();
    }
}
