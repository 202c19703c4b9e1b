/*
 * Connects gear in the inventory to the character's weapon, melee and clothing systems. The
 * pickups carry the names by which those systems know their things, and most classes here pass
 * these names on. Equipping answers with a bool that says whether it worked, while combining
 * reports through setCombineObjectsWithNewBehaviorResult. For guns, picking and dropping move
 * rounds between the character's gun and the copy in the world, by way of remainingAmmo.
 */
namespace Zelmar;

/// <summary>A gun keeps what was in its magazine while it lies on the ground. Its owner then has that much less.</summary>
public class weaponOnInventory : objectOnInventory
{
    public weaponPickup mainWeaponPickup;
    public bool checkEventsOnChangeEquipState = true;
    /// <summary>-1 for one that nobody has dropped, which is full, and for a spare: the rounds are in the one that he uses.</summary>
    public int remainingAmmo = -1;

    playerWeaponSystem gunOf(SceneObject character) => hubOf(character) is playerComponentsManager hub && hub.mainPlayerWeaponsManager
        ? hub.mainPlayerWeaponsManager.getWeaponSystemByName(mainWeaponPickup.weaponName)
        : null;

    public override void eventOnDropObject(SceneObject character)
    {
        if (gunOf(character) is not playerWeaponSystem gun) return;
        // The rounds go into the dropped copy and the magazine is emptied, so that they exist
        // once. The count has to be read before it is set to 0.
        remainingAmmo = gun.getProjectilesInMagazine();
        gun.setCurrentProjectilesInMagazine(0);
    }

    public override void eventOnPickObject(SceneObject character)
    {
        if (gunOf(character) is not playerWeaponSystem gun) return;
        // A dropped gun brings back just what it had, and 0 counts as that: an empty one stays
        // empty. A new magazine comes with a gun that nobody has owned, provided the character has
        // no other of that name.
        if (remainingAmmo >= 0) gun.takeMagazine(remainingAmmo);
        else if (!mainInventoryObject.wasOwned && !hasAnother(character)) gun.takeNewMagazine();
    }

    /// <summary>
    /// More than 1, because the gun just picked up is itself in the count.
    /// </summary>
    bool hasAnother(SceneObject character) =>
        inventoryOf(character) is var bag && bag && bag.getInventoryObjectAmountByName(mainInventoryObject.inventoryObjectInfo.Name) > 1;

    public override bool setObjectEquippedStateOnInventory(SceneObject character, bool state) =>
        !checkEventsOnChangeEquipState || tellOfEquipping(character, state);
}

/// <summary>Combined with its gun, it goes into that.</summary>
public class ammoOnInventory : objectOnInventory
{
    public ammoPickup mainAmmoPickup;

    public override void activateCombineObjectActionOnInventory(SceneObject character, inventoryInfo inventoryInfoToUse)
    {
        var inventory = inventoryOf(character);
        if (!inventory) return;
        var (first, second) = (inventory.firstObjectToCombine, inventory.secondObjectToCombine);
        var ammoName = mainAmmoPickup.ammoName;
        Log.Write("ammo selected for the weapon " + ammoName);
        Log.Write("first inventory object selected is " + first.Name);
        Log.Write("second inventory object selected is " + second.Name);

        var guns = inventory.weaponsManager;
        // The gun and its ammo may have been selected in either order, so both are tried. If
        // neither fires the other, weapon stays null and the attempt ends in the failure below.
        var weapon = fires(first, second) ? first : fires(second, first) ? second : null;
        var gun = weapon != null && guns ? guns.getWeaponSystemByName(weapon.Name) : null;
        if (!gun)
        {
            Log.Write("Weapon selected doesn't use the ammo of the " + ammoName);
            inventory.setCombineObjectsWithNewBehaviorResult(0, combinedSuccessfully: false);
            return;
        }

        Log.Write($"ammo type selected is {weapon.Name} to combine with the ammo for the weapon {ammoName}");
        // With storeTotalAmountPerUnit the amount is already in rounds. Otherwise a single unit is
        // on offer: 3 boxes of 30 give 30, not 90.
        var available = inventoryInfoToUse.storeTotalAmountPerUnit ? inventoryInfoToUse.amount : inventoryInfoToUse.amountPerUnit;
        Log.Write("amount available " + available);
        var isLimited = guns.checkIfWeaponIsAvailable(weapon.Name) && guns.hasAmmoLimit(weapon.Name);
        // A gun that the character has, and that has an ammo limit, is bounded by its reserve; for
        // the others roomIn decides.
        var picked = isLimited ? roomInReserve(guns, weapon.Name, available) : roomIn(gun, available);
        Log.Write(picked);
        if (picked > 0)
        {
            guns.setWeaponRemainAmmoFromInventory(gun);
            guns.AddAmmo(picked, weapon.Name);
        }
        // && binds before ||: anything picked is a success, and so is 0 rounds for a gun without a
        // limit that draws on the inventory, whose magazine may simply be full.
        inventory.setCombineObjectsWithNewBehaviorResult(picked, picked > 0 || !isLimited && gun.isUseRemainAmmoFromInventoryActive());
    }

    static bool fires(inventoryInfo weapon, inventoryInfo ammo) =>
        weapon.isWeapon && weapon.mainWeaponObjectInfo && weapon.mainWeaponObjectInfo.getWeaponAmmoName() == ammo.Name;

    static int roomInReserve(playerWeaponsManager guns, string weaponName, int available)
    {
        var isFull = guns.hasMaximumAmmoAmount(weaponName);
        Log.Write(isFull ? "maximum amount on " + weaponName : "use weapon ammo limit");
        return isFull ? 0 : applyDamage.getPlayerWeaponAmmoAmountToPick(guns, weaponName, available);
    }

    static int roomIn(playerWeaponSystem gun, int available)
    {
        if (!gun.isUseRemainAmmoFromInventoryActive()) return available;

        var free = gun.getAmmoAmountToRefillMagazine();
        Log.Write("magazine free space " + free);
        Log.Write("use remain ammo from inventory active");
        // With 12 free and 30 available, 12 go in; with 30 free and 8 available, 8. A negative
        // free space counts as 0.
        return Math.Clamp(free, 0, available);
    }
}

public class weaponAttachmentOnInventory : objectOnInventory
{
    public weaponAttachmentPickup mainWeaponAttachmentPickup;

    public override void activateCombineObjectActionOnInventory(SceneObject character, inventoryInfo inventoryInfoToUse)
    {
        var inventory = inventoryOf(character);
        if (!inventory) return;
        var weapon = inventory.firstObjectToCombine.isWeapon ? inventory.firstObjectToCombine : inventory.secondObjectToCombine;
        // The second object may not be a weapon either, so that is checked before fitTo is called.
        // The amount reported is 1 in both outcomes; the bool tells them apart.
        inventory.setCombineObjectsWithNewBehaviorResult(1, weapon.isWeapon &&
            mainWeaponAttachmentPickup.fitTo(inventory.weaponsManager, weapon.Name));
    }
}

public class meleeWeaponOnInventory : objectOnInventory
{
    public meleeWeaponPickup mainMeleeWeaponPickup;
    public bool checkEventsOnChangeEquipState = true;

    public override bool setObjectEquippedStateOnInventory(SceneObject character, bool state) =>
        !checkEventsOnChangeEquipState || tellOfEquipping(character, state);
}

public class meleeShieldOnInventory : objectOnInventory
{
    public meleeShieldPickup mainMeleeShieldPickup;

    public override void activateUseObjectActionOnInventory(SceneObject character, int amountToUse)
    {
        if (hubOf(character) is not playerComponentsManager hub) return;
        // The effects of a use happen even without a melee manager; only the toggling needs one.
        checkExternalElementsOnUseInventoryObject(character);
        if (hub.mainMeleeWeaponsGrabbedManager)
            hub.mainMeleeWeaponsGrabbedManager.toggleDrawOrSheatheShield(mainMeleeShieldPickup.shieldName);
    }

    public override bool setObjectEquippedStateOnInventory(SceneObject character, bool state)
    {
        var melee = hubOf(character) is playerComponentsManager hub ? hub.mainMeleeWeaponsGrabbedManager : null;
        var shieldName = mainMeleeShieldPickup.shieldName;
        return melee && (state ? melee.setShieldActiveState(true, shieldName) : melee.unequipeShield(shieldName));
    }
}

public class armorClothOnInventory : objectOnInventory
{
    public armorClothPickup mainArmorClothPickup;

    public override bool setObjectEquippedStateOnInventory(SceneObject character, bool state)
    {
        var wardrobe = hubOf(character) is playerComponentsManager hub ? hub.mainInventoryCharacterCustomizationSystem : null;
        if (!wardrobe) return false;
        var (piece, category) = (mainArmorClothPickup.objectName, mainArmorClothPickup.categoryName);
        // The events follow just when the wardrobe has accepted the change, since && stops at the
        // first false.
        return (state ? wardrobe.equipObject(piece, category) : wardrobe.unequipObject(piece, category)) &&
            tellOfEquipping(character, state);
    }
}

/// <summary>Out of the inventory, straight into the hands.</summary>
public class carryPhysicallyObjectFromInventory : objectOnInventory
{
    public grabPhysicalObjectSystem mainGrabPhysicalObjectSystem;

    public override void carryPhysicalObjectFromInventory(SceneObject character)
    {
        mainGrabPhysicalObjectSystem.setCurrentPlayer(character);
        if (character.GetComponent<grabObjects>() is not { } hands) return;
        // grabObject is given no target, so the search for the closest object has to come right
        // before it.
        hands.getClosestPhysicalObjectToGrab();
        hands.grabObject();
    }
}
