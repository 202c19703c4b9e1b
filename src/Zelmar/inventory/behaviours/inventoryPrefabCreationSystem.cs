/*
 * Copies the name in an item's record into the pickup component of the same template, so that both
 * agree. createInventoryPrefabObject is the entry point: in the base it does nothing, and each
 * subclass hands objectName to its own kind of pickup. The record must have its name before the
 * call, as the name is read at that moment and later changes are not followed.
 */
namespace Zelmar;

/// <summary>For those who build pickups: tells a template's kind the name that its record has.</summary>
public class inventoryPrefabCreationSystem : Component
{
    /// <summary>
    /// Looked up at each read; there must be an inventoryObject for it to find.
    /// </summary>
    protected string objectName => GetComponentInChildren<inventoryObject>().inventoryObjectInfo.Name;

    public virtual void createInventoryPrefabObject() { }
}

public class ammoInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    /// <summary>
    /// A record named Rifle Ammo gives the ammo name Rifle. A name without that word passes
    /// unchanged.
    /// </summary>
    public override void createInventoryPrefabObject() => GetComponent<ammoPickup>().setAmmoName(objectName.Replace(" Ammo", ""));
}

public class armorClothInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<armorClothPickup>().setObjectName(objectName);
}

public class meleeShieldInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<meleeShieldPickup>().setMeleeShieldName(objectName);
}

public class meleeWeaponConsumableInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<meleeWeaponConsumablePickup>().setWeaponConsumableName(objectName);
}

public class meleeWeaponInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<meleeWeaponPickup>().setMeleeWeaponName(objectName);
}

public class weaponAttachmentInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<weaponAttachmentPickup>().setAttachmentName(objectName);
}

public class weaponInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject() => GetComponent<weaponPickup>().setWeaponName(objectName);
}

public class consumableInventoryPrefabCreationSystem : inventoryPrefabCreationSystem
{
    public override void createInventoryPrefabObject()
    {
        var kind = GetComponent<generalPickup>();
        kind.setConsumableName(objectName);
        // -AMOUNT- is written as it stands and not filled in here: Bandage becomes Bandage x
        // -AMOUNT-.
        kind.setObjectTakenAsPickupMessage(objectName + " x -AMOUNT-");
        kind.setObjectTakenAsInventoryMessage(objectName + " x -AMOUNT- Stored");
    }
}
