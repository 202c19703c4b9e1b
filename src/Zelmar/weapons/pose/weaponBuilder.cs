/*
 * Turns a copied weapon into a new one from the choices held in its fields. The small setters at
 * the end fill those fields, and buildWeapon then applies them in a fixed order: parts, arms,
 * settings, name and catalog entries. Until the build, removeTemporalWeaponParts can drop previews
 * and pending part changes. A second, separate component strips listed objects, such as arms, from
 * a weapon mesh.
 */
namespace Zelmar;

/// <summary>Makes a new firearm out of a copy of another: other parts, arms and settings, a new name, its entries in the catalog.</summary>
public class weaponBuilder : Component
{
    public string weaponName;
    /// <summary>The weapon it was copied from, whose pocket it shares.</summary>
    public string previousWeaponName;
    public string weaponDescription;
    public Texture weaponIconTexture;
    public bool showDebugLog = true;

    /// <summary>
    /// May be missing: the build then skips the pocket and the layers, but still names the weapon.
    /// </summary>
    public playerWeaponsManager mainPlayerWeaponsManager;
    public IKWeaponSystem mainIKWeaponSystem;
    public playerWeaponSystem mainPlayerWeaponSystem;
    public Transform weaponParent;
    /// <summary>
    /// Parent of the new arms, and where grips wait while the part under them is replaced.
    /// </summary>
    public SceneObject weaponMeshParent;

    public bool replaceArmsModel;
    public SceneObject currentArmsModel;
    public SceneObject newArmsModel;

    public List<partInfo> weaponPartInfoList = new();
    public List<settingsInfo> weaponSettingsInfoList = new();
    public List<SceneObject> weaponPartsNotUsedOnAIList = new();

    public bool createWeaponInventoryActive;
    public float objectWeight;
    public bool canBeSold = true;
    public float vendorPrice = 1000;
    public float sellPrice = 500;
    public bool useDurability;
    public float durabilityAmount;
    public float maxDurabilityAmount;
    public float durabilityUsedOnAttack;

    public bool createWeaponAmmoInventoryActive;
    public int weaponAmmoAmountValue = 10;
    public SceneObject customAmmoMesh;
    public Texture customAmmoIcon;
    public string customAmmoDescription;

    /// <summary>A part of the model that can be replaced or left off.</summary>
    public class partInfo
    {
        public string Name;
        public Transform weaponMeshParent;
        public SceneObject currentWeaponMesh;
        public SceneObject newWeaponMesh;
        /// <summary>
        /// Wins over newWeaponMesh: when set, the part goes even if a new mesh was given.
        /// </summary>
        public bool removeWeaponPartIfNoNewMesh;
        /// <summary>They go when the part goes.</summary>
        public List<SceneObject> extraWeaponPartMeshesList = new();
        /// <summary>Grips sit on this part, and must outlive it.</summary>
        public bool containsIKTransform;
        /// <summary>
        /// Moved only while containsIKTransform is set.
        /// </summary>
        public List<Transform> IKPositionsListOnMesh = new();

        /// <summary>A copy of the new mesh that was put in place to look at; the build keeps it as it stands.</summary>
        public bool temporalWeaponMeshInstantiated;
        public SceneObject temporalWeaponMesh;
        public Vector3 newWeaponMeshPositionOffset;
        public Vector3 newWeaponMeshEulerOffset;

        public bool useEventOnUseWeaponPartEnabled;
        public EventList eventOnUseWeaponPartEnabled = new();
        public bool useEventOnUseWeaponPartDisabled;
        public EventList eventOnUseWeaponPartDisabled = new();
    }

    /// <summary>A value, and the setter that takes it.</summary>
    public class settingsInfo
    {
        public string Name;
        /// <summary>
        /// The bool and the float are independent; a setting may use both, one or neither.
        /// </summary>
        public bool useBoolState;
        public bool boolState;
        public eventParameters.eventToCallWithBool eventToSetBoolState = new();
        public bool useFloatValue;
        public float floatValue;
        public eventParameters.eventToCallWithAmount eventToSetFloatValue = new();
    }

    /// <summary>
    /// The order matters. The parts step takes over the previewed meshes, so their references may
    /// be cleared only after it, and the weapon gets its new name before the inventory entries are
    /// made from it.
    /// </summary>
    public void buildWeapon()
    {
        adjustWeaponParts();
        checkArmsToReplace();
        resetTemporalWeaponParts();
        adjustWeaponSettings();
        completeWeaponBuild();
        checkIfCreateInventoryWeapon();
        checkIfCreateInventoryWeaponAmmo();
        mainIKWeaponSystem.removeWeaponRegularPickup();
    }

    // ---- the model

    public void adjustWeaponParts()
    {
        foreach (var part in weaponPartInfoList)
        {
            // Destroying a mesh takes its children with it, so the grips move out first. After a
            // replacement they go under the new mesh; after a removal they stay under
            // weaponMeshParent.
            moveGrips(part, weaponMeshParent);
            var removed = part.removeWeaponPartIfNoNewMesh;
            // Three cases: a removed part loses its meshes and gets none, a part with a new mesh
            // is replaced, and a part with neither keeps the mesh it has.
            if (removed || part.newWeaponMesh) destroyMeshes(part);
            if (!removed && part.newWeaponMesh)
            {
                // A preview is taken over with the place and rotation it was given by hand.
                // Without one, a fresh copy is made at the zero pose of the part's parent.
                var wasPreviewed = part.temporalWeaponMeshInstantiated && part.temporalWeaponMesh;
                part.currentWeaponMesh = wasPreviewed ? part.temporalWeaponMesh : copyTo(part.weaponMeshParent, part.newWeaponMesh);
                moveGrips(part, part.currentWeaponMesh);
            }
            // Cleared so that another build does not replace the part again.
            part.newWeaponMesh = null;

            if (removed && part.useEventOnUseWeaponPartDisabled) part.eventOnUseWeaponPartDisabled.Invoke();
            // Also fires for a part that kept its old mesh, since it means "present", not
            // "changed".
            if (!removed && part.useEventOnUseWeaponPartEnabled) part.eventOnUseWeaponPartEnabled.Invoke();
        }
    }

    static void moveGrips(partInfo part, SceneObject newParent)
    {
        if (!part.containsIKTransform) return;
        foreach (var grip in part.IKPositionsListOnMesh) grip.SetParent(newParent.Transform);
    }

    static void destroyMeshes(partInfo part)
    {
        SceneObject.DestroyNow(part.currentWeaponMesh);
        destroyAll(part.extraWeaponPartMeshesList);
    }

    static void destroyAll(List<SceneObject> things)
    {
        things.ForEach(SceneObject.DestroyNow);
        // Emptied so that no references to destroyed objects stay behind.
        things.Clear();
    }

    static SceneObject copyTo(Transform parent, SceneObject original)
    {
        var copy = SceneObject.Instantiate(original, parent);
        // Only position and rotation are reset; the scale is left alone.
        copy.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        return copy;
    }

    public void checkArmsToReplace()
    {
        if (!replaceArmsModel) return;
        if (!newArmsModel)
        {
            // replaceArmsModel stays set here, so the build can be repeated once an arms model is
            // assigned.
            Log.Warning("WARNING: no new arms were found, please, drop an arms model into the new arms field to assign it");
            return;
        }
        var arms = copyTo(weaponMeshParent.Transform, newArmsModel);
        SceneObject.DestroyNow(currentArmsModel);
        // The weapon system and the next replacement must see the new arms, as the old ones are
        // already destroyed.
        currentArmsModel = arms;
        mainIKWeaponSystem.setNewFirstPersonArms(arms);
        // The request is used up; a later build leaves these arms in place until it is set again.
        replaceArmsModel = false;
        newArmsModel = null;
        if (mainPlayerWeaponsManager) mainPlayerWeaponsManager.setWeaponPartLayerFromCameraView(arms, firstPersonActive: true);
    }

    public void toogleArmsMeshActiveState()
    {
        if (currentArmsModel) currentArmsModel.SetActive(!currentArmsModel.ActiveSelf);
    }

    /// <summary>
    /// Only forgets the previews and does not destroy them. After a build they are the weapon's
    /// real meshes, so destroying them here would strip it.
    /// </summary>
    public void resetTemporalWeaponParts()
    {
        foreach (var part in weaponPartInfoList)
        {
            part.temporalWeaponMeshInstantiated = false;
            part.temporalWeaponMesh = null;
            part.newWeaponMeshPositionOffset = part.newWeaponMeshEulerOffset = Vector3.Zero;
        }
    }

    /// <summary>Takes back every change that was not built yet.</summary>
    public void removeTemporalWeaponParts()
    {
        foreach (var part in weaponPartInfoList)
        {
            // Must come before the reset at the end, which drops the reference needed to find the
            // preview.
            SceneObject.DestroyNow(part.temporalWeaponMesh);
            part.newWeaponMesh = null;
            part.removeWeaponPartIfNoNewMesh = false;
            // The part's own mesh and its extra meshes are switched on again, whichever of them
            // had been hidden; empty entries are skipped.
            foreach (var mesh in part.extraWeaponPartMeshesList.Prepend(part.currentWeaponMesh))
                if (mesh) mesh.SetActive(true);
        }
        resetTemporalWeaponParts();
    }

    public void checkWeaponsPartsToRemoveOnAI() => destroyAll(weaponPartsNotUsedOnAIList);

    // ---- settings, name and catalog

    public void adjustWeaponSettings()
    {
        // Each value reaches the weapon only through its bound setter, so a setting with nothing
        // bound has no effect.
        foreach (var setting in weaponSettingsInfoList)
        {
            if (setting.useBoolState) setting.eventToSetBoolState.Invoke(setting.boolState);
            if (setting.useFloatValue) setting.eventToSetFloatValue.Invoke(setting.floatValue);
        }
    }

    public void completeWeaponBuild()
    {
        // Both the weapon system and this object carry the new name before the manager refreshes
        // its list and is asked for the pocket of previousWeaponName.
        mainPlayerWeaponSystem.setWeaponSystemName(weaponName);
        Name = weaponName;
        if (mainPlayerWeaponsManager)
        {
            mainPlayerWeaponsManager.setWeaponList();
            mainPlayerWeaponsManager.addWeaponToSamePocket(weaponName, previousWeaponName);
            mainPlayerWeaponsManager.setWeaponPartLayer(weaponMeshParent);
        }
        if (showDebugLog) Log.Write("New Weapon Built: " + weaponName);
    }

    public void checkIfCreateInventoryWeapon()
    {
        if (!createWeaponInventoryActive) return;
        Log.Write("");
        Log.Write("Create inventory weapon\n\n");
        // Mind the order at the end: sellPrice comes before vendorPrice. All the numbers are
        // floats, so the compiler would not notice a swap.
        mainIKWeaponSystem.createInventoryWeaponExternally(weaponName, weaponDescription, weaponIconTexture, useDurability,
            durabilityAmount, maxDurabilityAmount, durabilityUsedOnAttack, objectWeight, canBeSold, sellPrice, vendorPrice);
    }

    public void checkIfCreateInventoryWeaponAmmo()
    {
        if (!createWeaponAmmoInventoryActive) return;
        // The ammo is named after the weapon: "Rifle" gives "Rifle Ammo".
        mainIKWeaponSystem.createInventoryWeaponAmmoExternally(weaponName + " Ammo", weaponAmmoAmountValue, customAmmoMesh, customAmmoIcon,
            customAmmoDescription);
    }

    public void checkWeaponBuilder(playerWeaponsManager manager)
    {
        // Without a manager, the fields keep what they held before.
        if (!manager) return;
        mainPlayerWeaponsManager = manager;
        weaponParent = manager.weaponsParent;
    }

    // ---- for bound events

    public void setNewWeaponName(string newName)
    {
        // The old name must be saved before it is overwritten. Call this once per build: going
        // from "Rifle" to "Carbine" to "Scout" leaves "Carbine" as the previous name, and the
        // pocket is then asked for under that.
        previousWeaponName = weaponName;
        weaponName = newName;
    }
    public void setNewWeaponIconTexture(Texture texture) => weaponIconTexture = texture;
    public void setNewWeaponDescription(string description) => weaponDescription = description;
    public void setObjectWeight(float weight) => objectWeight = weight;
    public void setCanBeSold(bool state) => canBeSold = state;
    public void setvendorPrice(float price) => vendorPrice = price;
    public void setSellPrice(float price) => sellPrice = price;
    public void setCreateWeaponInventoryActiveState(bool state) => createWeaponInventoryActive = state;
    public void setCreateWeaponAmmoInventoryActiveState(bool state) => createWeaponAmmoInventoryActive = state;
    /// <summary>
    /// The cast drops the fraction, so 10.9 becomes 10.
    /// </summary>
    public void setWeaponAmmoAmountValue(float amount) => weaponAmmoAmountValue = (int)amount;
    /// <summary>
    /// Goes straight to the weapon system, unlike the setters above, which only store a value for
    /// the build.
    /// </summary>
    public void setWeaponInventorySlotIconInEditor(Texture texture) => mainPlayerWeaponSystem.setWeaponInventorySlotIcon(texture);

    public void setCustomAmmoMeshInfo(SceneObject mesh, Texture icon, string description)
    {
        customAmmoMesh = mesh;
        customAmmoIcon = icon;
        customAmmoDescription = description;
    }

    public void setWeaponDurabilityInfo(bool use, float amount, float maxAmount, float usedOnAttack)
    {
        // Stored only; the values take effect when the inventory weapon is created, and only if
        // createWeaponInventoryActive is set.
        useDurability = use;
        durabilityAmount = amount;
        maxDurabilityAmount = maxAmount;
        durabilityUsedOnAttack = usedOnAttack;
    }
}

/// <summary>On a weapon's mesh: the parts, such as the arms, that a copy lying on the ground must not have.</summary>
public class weaponPartstToRemoveOnPickupCreation : Component
{
    public List<SceneObject> objectListToRemove = new();

    public void removeWeaponObjects()
    {
        // Entries that are empty or already destroyed are skipped, so the name can be read below.
        foreach (var part in objectListToRemove.Where(part => part))
        {
            Log.Write("destroy " + part.Name);
            SceneObject.DestroyNow(part);
        }
        // Cleared after the loop, because changing a list while it is being enumerated throws. A
        // second call then finds nothing to do.
        objectListToRemove.Clear();
    }
}
