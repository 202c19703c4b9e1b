/*
 * Keeps a list of shields made from a catalog, and chooses which one the fighting component uses.
 * Equipping, drawing and unequipping all pass through setShieldActiveState, which makes a missing
 * shield, marks it current, hides the others and then hands it over. The fighting component does
 * the actual drawing and sheathing. A shield used alone may have an empty weapon standing in the
 * hand, and unequipeShield clears that away, too.
 */
namespace Zelmar;

/// <summary>The shields. One of them is current, and is handed to the component that fights.</summary>
public partial class meleeWeaponsGrabbedManager
{
    public class shieldPrefabInfo
    {
        public string Name = "";
        public SceneObject shieldPrefab;
        /// <summary>Its local pose on the arm, and on the back.</summary>
        public Transform shieldHandMountPointTransformReference, shieldBackMountPointTransformReference;
        public int shieldPrefabIndex;
        public bool equipShieldWhenPickedIfNotShieldEquippedPrevioulsy;
    }

    public class shieldGrabbedInfo
    {
        public string Name = "";
        public SceneObject shieldStored;
        public bool isCurrentShield, carryingShield;
        public meleeShieldObjectSystem mainMeleeShieldObjectSystem;
        public bool useEventsOnEquipShieldChangeState;
        public EventList eventOnEquipShield = new();
        public EventList eventOnUnequippShield = new();

        internal void tell(bool equipped)
        {
            if (useEventsOnEquipShieldChangeState) (equipped ? eventOnEquipShield : eventOnUnequippShield).Invoke();
        }

        internal void show(bool state)
        {
            if (shieldStored) shieldStored.SetActive(state);
        }
    }

    public bool startGameWithShield;
    public string shieldNameToStartGame = "";
    public List<shieldPrefabInfo> shieldPrefabInfoList = new();
    public List<shieldGrabbedInfo> shieldGrabbedInfoList = new();

    public bool startWithShieldChecked;

    shieldGrabbedInfo currentShieldGrabbedInfo;

    shieldGrabbedInfo findShield(string shieldName) => shieldGrabbedInfoList.Find(entry => entry.Name == shieldName);

    public string getCurrentShieldName() => shieldGrabbedInfoList.Find(static entry => entry.isCurrentShield)?.Name ?? "";
    public string getEmptyWeaponToUseOnlyShield() => melee.getEmptyWeaponToUseOnlyShield();
    public bool equipShield(string shieldName) => setShieldActiveState(true, shieldName);

    void checkStartShield()
    {
        // While grabbing isn't enabled the check isn't marked as done, so a later call can still
        // equip the shield.
        if (!startGameWithShield || !isGrabObjectsEnabled()) return;
        startWithShieldChecked = true;
        equipShield(shieldNameToStartGame);
    }

    /// <summary>Makes it the current one, shown or not. False for a name that nobody knows.</summary>
    public bool setShieldActiveState(bool state, string shieldName)
    {
        // A shield may be listed without being in the catalog, so known can be null further down.
        // Only a name missing from both makes the call fail.
        var known = shieldPrefabInfoList.Find(entry => entry.Name == shieldName);
        if (!melee || (findShield(shieldName) ?? storeShield(known)) is not { } chosen) return false;

        currentShieldGrabbedInfo = chosen;
        foreach (var entry in shieldGrabbedInfoList)
        {
            var isChosen = entry == chosen;
            // Events are told only when the mark changes. With A current, a call for B with state
            // true tells A that it is unequipped and B that it is equipped; a second such call
            // tells nobody.
            if (entry.isCurrentShield != isChosen) entry.tell(equipped: isChosen && state);
            entry.isCurrentShield = isChosen;
            entry.show(isChosen && state);
        }
        chosen.carryingShield = true;

        // one that is not in the catalog sits right on its mount points
        melee.setShieldInfo(shieldName, chosen.shieldStored, known?.shieldHandMountPointTransformReference,
            known?.shieldBackMountPointTransformReference, state);
        // Comes after setShieldInfo, so that the fighting component already has the right shield
        // when its state changes.
        melee.setShieldActiveState(state);
        return true;
    }

    shieldGrabbedInfo storeShield(shieldPrefabInfo known)
    {
        if (known == null) return null;
        var shield = make(known.shieldPrefab);
        // A shield without this component is allowed; the wear methods then treat it as one that
        // doesn't wear.
        var wear = shield.GetComponent<meleeShieldObjectSystem>();
        if (wear) wear.setCurrentCharacter(character);
        shieldGrabbedInfoList.Add(new() { Name = known.Name, shieldStored = shield, mainMeleeShieldObjectSystem = wear });
        return shieldGrabbedInfoList[^1];
    }

    public bool unequipeShield(string shieldName)
    {
        // The shield is first made current but inactive, which passes the new state to the
        // fighting component. Only afterwards are its marks cleared.
        var result = setShieldActiveState(false, shieldName);
        if (findShield(shieldName) is not { } entry) return result;
        entry.show(false);
        entry.isCurrentShield = entry.carryingShield = false;

        // The empty weapon is only switched off and unmarked. Its entry stays in the list and can
        // serve again.
        if (find(getEmptyWeaponToUseOnlyShield()) is { } empty && empty.weaponStored)
        {
            empty.weaponStored.SetActive(false);
            empty.isCurrentWeapon = empty.carryingWeapon = false;
        }
        return result;
    }

    public void toggleDrawOrSheatheShield(string shieldName)
    {
        // Being current isn't enough, since a sheathed shield stays current. Only one that is also
        // active gets sheathed; in the other cases it is drawn.
        var inUse = findShield(shieldName) is { isCurrentShield: true } && melee.shieldActive;
        if (!inUse) currentMeleeWeaponSheathedOrCarried = false;
        drawOrSheatheShield(!inUse, shieldName);
    }

    public void drawOrSheatheShield(bool state, string shieldName)
    {
        // State true even for sheathing, because a shield on the back must still be shown. The
        // field is set back to false below for that reason.
        setShieldActiveState(true, shieldName);
        melee.drawOrSheatheShield(state);
        if (!state) melee.setShieldActiveFieldValueDirectly(false);
    }

    public void checkEquipShieldIfNotCarryingPreviously()
    {
        if (!mainInventoryManager || melee.carryingShield) return;
        // With the weapon manager inactive, a picked shield is equipped only if it can be used
        // without a melee weapon.
        if (!meleeWeaponsGrabbedManagerActive && !melee.shieldCanBeUsedWithoutMeleeWeapon) return;

        var picked = mainInventoryManager.lastInventoryObjectPickedName;
        if (shieldPrefabInfoList.Exists(entry => entry.equipShieldWhenPickedIfNotShieldEquippedPrevioulsy && entry.Name == picked))
            mainInventoryManager.equipObjectByName(picked);
    }

    public void enableOrDisableAllMeleeWeaponShieldMeshesOnCharacterBody(bool state)
    {
        // Hiding takes in each carried shield, while showing leaves out the current one, which the
        // fighting component looks after.
        foreach (var entry in shieldGrabbedInfoList)
            if (entry.carryingShield && (!state || !entry.isCurrentShield)) entry.show(state);
    }

    /// <summary>A new one is worn as the first one is.</summary>
    public void addNewMeleeShieldPrefab(SceneObject newShieldPrefab, string newShieldName)
    {
        if (!newShieldPrefab) return;
        var known = shieldPrefabInfoList.Find(entry => entry.Name == newShieldName);
        if (known == null)
        {
            // The poses are borrowed from the first entry, or stay null in an empty catalog. The
            // index is the count before adding: with three shields known, the new one gets 3.
            var first = shieldPrefabInfoList.FirstOrDefault();
            shieldPrefabInfoList.Add(known = new()
            {
                Name = newShieldName,
                shieldPrefabIndex = shieldPrefabInfoList.Count,
                shieldHandMountPointTransformReference = first?.shieldHandMountPointTransformReference,
                shieldBackMountPointTransformReference = first?.shieldBackMountPointTransformReference,
            });
        }
        // A known name keeps the prefab it has; the new one only fills a gap.
        if (!known.shieldPrefab) known.shieldPrefab = newShieldPrefab;
    }
}
