/*
 * Builds the scene objects and catalog entries that a weapon needs outside the hands, from the
 * fields here and the settings of its firing component. createWeaponPrefab makes a pickup for use
 * without the inventory. createInventoryWeapon makes a mesh template, hands it to the catalog with
 * the item's data, then looks the finished template up by name and keeps it. The two methods
 * ending in Externally first copy their arguments into the fields, then run the ordinary creation,
 * which reads those fields. Apart from this, one pose can be copied from a transform and pasted
 * onto another through a list that weaponsManager provides.
 */
namespace Zelmar;

// For whoever puts a weapon together: its pickup, its entries in the catalog, and a clipboard for poses.
public partial class IKWeaponSystem
{
    /// <summary>
    /// createInventoryWeapon writes this name to the firing component, while createWeaponPrefab
    /// takes the component's name and ignores this one.
    /// </summary>
    public string weaponName = "New Weapon Name";
    public string weaponDescription;
    public Texture weaponIconTexture;
    public string inventoryWeaponCategoryName = "Weapons";
    public float objectWeight;
    public bool canBeSold = true;
    public float vendorPrice = 1000;
    public float sellPrice = 500;
    public bool useDurability;
    public float durabilityAmount;
    public float maxDurabilityAmount;

    public SceneObject weaponAmmoMesh;
    public Texture weaponAmmoIconTexture;
    public string inventoryAmmoCategoryName = "Ammo";
    /// <summary>
    /// An amount of zero or less passed to createInventoryWeaponAmmoExternally leaves this as it
    /// is.
    /// </summary>
    public int ammoAmountPerPickup = 10;
    public string customAmmoDescription;

    /// <summary>What lies on the ground when the weapon is dropped: past the inventory, or out of it.</summary>
    public SceneObject weaponPrefabModel;
    public SceneObject inventoryWeaponPrefabObject;
    /// <summary>A pickup without a model, from which this weapon's is made.</summary>
    public SceneObject emtpyWeaponPrefab;

    /// <summary>
    /// Needs emtpyWeaponPrefab to be set. Both checks come before anything is made, so a failed
    /// call leaves weaponPrefabModel as it was.
    /// </summary>
    public void createWeaponPrefab()
    {
        var firing = weaponGameObject ? weaponGameObject.GetComponent<playerWeaponSystem>() : null;
        if (!firing)
        {
            Log.Warning("WARNING: No player weapon system component found on the weapon");
            return;
        }
        if (!firing.weaponSettings.weaponMesh)
        {
            Log.Warning("WARNING: No mesh parts configured in the player weapon system inspector");
            return;
        }

        var name = firing.getWeaponSystemName();
        weaponPrefabModel = templateOf(emtpyWeaponPrefab, name + " Pickup (No Inventory)");
        putModelInto(weaponPrefabModel, firing.weaponSettings.weaponMesh);
        var label = weaponPrefabModel.GetComponentInChildren<deviceStringAction>();
        // The label and the pickup component are optional: a template without one of them just
        // doesn't get the name there.
        if (label) label.deviceName = name;
        var pickup = weaponPrefabModel.GetComponentInChildren<weaponPickup>();
        if (pickup) pickup.weaponName = name;
    }

    /// <summary>
    /// Forgets the reference; the template object itself is not destroyed here.
    /// </summary>
    public void removeWeaponRegularPickup() => weaponPrefabModel = null;

    /// <summary>
    /// Works on a copy, so the original keeps its name and contents. A further call makes a further
    /// copy.
    /// </summary>
    static SceneObject templateOf(SceneObject original, string name)
    {
        var copy = SceneObject.Instantiate(original, SceneObject.Template("Weapon Templates").Transform);
        copy.Name = name;
        return copy;
    }

    /// <summary>Without the parts that only a weapon in the hands has.</summary>
    static void putModelInto(SceneObject template, SceneObject mesh)
    {
        var model = SceneObject.Instantiate(mesh, template.Transform);
        model.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        // Shows the model even if the mesh was switched off when it was copied.
        model.SetActive(true);
        // Runs on the copy, so the weapon in the hands keeps its parts.
        foreach (var parts in model.GetComponents<weaponPartstToRemoveOnPickupCreation>()) parts.removeWeaponObjects();
    }

    public void createInventoryWeapon()
    {
        // The name goes to the firing component first, because the search at the end asks for
        // getWeaponSystemName and has to find the entry made under weaponName.
        weaponSystemManager.setWeaponSystemName(weaponName);
        var model = SceneObject.Template(weaponName + " Mesh");
        putModelInto(model, weaponSystemManager.weaponSettings.weaponMesh);
        // The icon falls back to the firing component's slot icon when weaponIconTexture is not
        // set.
        ZLM_Utils.createInventoryWeapon(inventoryWeaponCategoryName, new()
        {
            Name = weaponName,
            inventoryGameObject = model,
            objectInfo = weaponDescription,
            icon = weaponIconTexture ? weaponIconTexture : weaponSystemManager.getWeaponInventorySlotIcon(),
            useDurability = useDurability,
            durabilityAmount = durabilityAmount,
            maxDurabilityAmount = maxDurabilityAmount,
            weight = objectWeight,
            canBeSold = canBeSold,
            sellPrice = sellPrice,
            vendorPrice = vendorPrice,
        });
        // Comes last, since the entry has to exist before its template can be found.
        searchWeaponInventoryPrefab();
    }

    /// <summary>
    /// Without a catalog in the scene, or without an entry of that name, it warns and
    /// inventoryWeaponPrefabObject keeps its earlier value.
    /// </summary>
    public void searchWeaponInventoryPrefab()
    {
        var name = getWeaponSystemName();
        var catalog = SceneObject.FindComponent<inventoryListManager>();
        var template = catalog ? catalog.getInventoryPrefabByName(name) : null;
        if (!template)
        {
            Log.Warning($"WARNING: The inventory template of {name} was not found, configure it in the inventory catalog");
            return;
        }
        inventoryWeaponPrefabObject = template;
        Log.Write($"The inventory template of {name} was assigned");
    }

    /// <summary>
    /// Every argument overwrites its field, even when it is null or zero. The category is not among
    /// them, so inventoryWeaponCategoryName has to be right beforehand.
    /// </summary>
    public void createInventoryWeaponExternally(string newWeaponName, string weaponDescriptionValue, Texture icon, bool useDurabilityValue,
        float durability, float maxDurability, float durabilityUsedOnAttack, float weight, bool canBeSoldValue, float newSellPrice,
        float newVendorPrice)
    {
        weaponName = newWeaponName;
        weaponDescription = weaponDescriptionValue;
        weaponIconTexture = icon;
        useDurability = useDurabilityValue;
        durabilityAmount = durability;
        maxDurabilityAmount = maxDurability;
        objectWeight = weight;
        canBeSold = canBeSoldValue;
        sellPrice = newSellPrice;
        vendorPrice = newVendorPrice;
        // Durability is kept in two places: the fields here go to the catalog entry, the firing
        // component gets its own copy. The cost per attack goes to the component alone.
        weaponSystemManager.setDurabilityUsedOnAttackValueFromEditor(durabilityUsedOnAttack);
        weaponSystemManager.setMaxDurabilityAmountFromEditor(maxDurability);
        weaponSystemManager.setDurabilityAmountFromEditor(durability);
        weaponSystemManager.setObjectNameFromEditor(newWeaponName);
        createInventoryWeapon();
    }

    public void createInventoryWeaponAmmo() => ZLM_Utils.createInventoryWeaponAmmo(getWeaponSystemName(), getWeaponSystemAmmoName(),
        weaponAmmoMesh, weaponAmmoIconTexture, inventoryAmmoCategoryName, ammoAmountPerPickup, customAmmoDescription);

    public void createInventoryWeaponAmmoExternally(string newWeaponAmmoName, int ammoAmount, SceneObject ammoMesh, Texture ammoIcon,
        string ammoDescription)
    {
        weaponSystemManager.weaponSettings.ammoName = newWeaponAmmoName;
        if (!weaponAmmoMesh)
        {
            Log.Warning($"WARNING: No ammo mesh is assigned in the ammo settings of the weapon {getWeaponSystemName()}");
            return;
        }
        // The given mesh wins; without one, the present mesh is copied. The copy then takes its
        // place in weaponAmmoMesh, so the ammo entry is made from the template.
        weaponAmmoMesh = templateOf(ammoMesh ? ammoMesh : weaponAmmoMesh, $"Ammo Pickup ({newWeaponAmmoName}) Mesh");
        // A missing icon keeps the present one, whereas the description below is replaced in any
        // case.
        if (ammoIcon) weaponAmmoIconTexture = ammoIcon;
        customAmmoDescription = ammoDescription;
        if (ammoAmount > 0) ammoAmountPerPickup = ammoAmount;
        createInventoryWeaponAmmo();
    }

    // ---- the clipboard

    List<objectTransformInfo> copiedPoses => weaponsManager.getMainObjectTransformData().objectTransformInfoList;

    public void copyTransformValuesToBuffer(Transform source)
    {
        // Clearing first keeps a single pose in the list, so pasting can rely on index 0 being the
        // latest.
        copiedPoses.Clear();
        copiedPoses.Add(objectTransformInfo.copyOf(source));
    }

    /// <summary>
    /// Pasting leaves the pose in the list, so it can go onto several transforms. With nothing
    /// copied, the target is not touched.
    /// </summary>
    public void pasteTransformValuesToBuffer(Transform target)
    {
        if (copiedPoses.Count > 0) copiedPoses[0].pasteTo(target);
        else Log.Warning("WARNING: there is no previous transform info saved, make sure to press the copy button before the paste button");
    }
}
