/*
 * Changes which listed weapon is in the hand, and shows or hides the copies worn on the body. Most
 * requests end in checkWeaponByNumber, which marks the chosen entry, holsters the one before it
 * and draws, at once or through a routine that waits for the running action. checkMeleeWeaponToUse
 * can also make a weapon from the catalog and put it straight in the hand. The flags
 * isCurrentWeapon and carryingWeapon and the field currentWeaponIndex are shared by these steps: a
 * holstered weapon is still carried, but no longer current.
 */
namespace Zelmar;

/// <summary>Between the body and the hand. Both ways lead through the grab component.</summary>
public partial class meleeWeaponsGrabbedManager
{
    const float drawAfterActionDelay = 0.2f, drawAfterKeepDelay = 0.3f;
    /// <summary>
    /// Ends the search when the catalog offers nothing but the previous weapon. After 100 failed
    /// tries nothing is drawn.
    /// </summary>
    const int mostRandomTries = 100;

    Routine drawAfterKeepCoroutine;

    /// <summary>Another weapon is being put away first.</summary>
    public bool isDrawWaiting => drawAfterKeepCoroutine is { IsRunning: true };

    /// <summary>
    /// The player's input is asked about only if the caller wants that; the other conditions hold
    /// for both kinds of call. A thrown weapon still on its way to its target blocks the change.
    /// </summary>
    bool mayChangeHand(bool checkIfInputActive) => meleeWeaponsGrabbedManagerActive && isGrabObjectsEnabled() && melee &&
        (!checkIfInputActive || melee.canUseWeaponsInput()) && !melee.isObjectThrownTravellingToTarget();

    // ---- requests

    public void inputDrawOrKeepMeleeWeapon()
    {
        // A thrown weapon takes the input for itself, so the same button calls it back instead of
        // drawing another one.
        if (isCurrentWeaponThrown()) melee.inputThrowOrReturnObject();
        else if (getCurrentNumberOfWeaponsAvailable() > 0) drawOrKeepMeleeWeapon(checkIfInputActive: true);
    }

    public void drawOrKeepMeleeWeaponWithoutCheckingInputActive() => drawOrKeepMeleeWeapon(checkIfInputActive: false);

    public void drawOrKeepMeleeWeapon(bool checkIfInputActive)
    {
        // A running attack blocks this toggle. keepWeaponExternally has no such test and can put
        // the weapon away during an attack.
        if (!mayChangeHand(checkIfInputActive) || melee.attackInProcess) return;
        if (holdsWeapon) keepWeapon(currentWeaponIndex);
        else checkIfDrawWeapon();
    }

    public void drawMeleeWeaponGrabbedCheckingAnimationDelay()
    {
        // An index outside the list, -1 included, gives null here; the request then goes on
        // without the delay.
        var weapon = stored.ElementAtOrDefault(currentWeaponIndex)?.weapon;
        if (weapon && weapon.useDrawKeepWeaponAnimation) CallLater(drawAfterActionDelay, drawOrKeepMeleeWeaponWithoutCheckingInputActive);
        else drawOrKeepMeleeWeaponWithoutCheckingInputActive();
    }

    public void checkToKeepWeapon() => keepWeaponExternally(checkIfInputActive: true);
    public void checkToKeepWeaponWithoutCheckingInputActive() => keepWeaponExternally(checkIfInputActive: false);

    public void keepWeaponExternally(bool checkIfInputActive)
    {
        if (mayChangeHand(checkIfInputActive)) keepWeapon(currentWeaponIndex);
    }

    public void checkIfDrawWeapon()
    {
        // With an inventory, carryingWeapon flags of false, true, false and a current index of 2,
        // indexToDraw gives 1. If no entry is carried it gives -1, which checkWeaponByNumber turns
        // away.
        if (meleeWeaponsGrabbedManagerActive) drawAndTell(indexToDraw);
    }

    public bool checkWeaponToSelectOnQuickAccessSlots(string weaponName)
    {
        if (find(weaponName) is not { } entry) return false;
        drawAndTell(stored.IndexOf(entry));
        // True also while the draw is still waiting in the routine, since the entry is marked
        // beforehand. If the weapon can't be made, confirmToDrawNextWeapon has cleared the mark
        // and this gives false.
        return entry.isCurrentWeapon;
    }

    void drawAndTell(int index)
    {
        checkWeaponByNumber(index);
        melee.checkEventWhenKeepingOrDrawingMeleeWeapon(keep: false);
    }

    /// <summary>True when the change of weapon has to wait for the thrown one to come back.</summary>
    public bool checkIfReturnThrowWeaponOrDropItExternally()
    {
        if (!isCurrentWeaponThrown()) return false;
        if (dropThrownWeaponIfChangingToAnotherWeaponEnabled) melee.dropMeleeWeaponsExternallyWithoutResult();
        else melee.inputThrowOrReturnObject();
        // A dropped weapon is out of the way, so the caller can go on at once (false). One that
        // was called back must arrive first (true).
        return !dropThrownWeaponIfChangingToAnotherWeaponEnabled;
    }

    public void drawNextWeaponAvailable()
    {
        // The first entry of the list is taken, not the one after the current weapon.
        if (getCurrentNumberOfWeaponsAvailable() > 0) checkMeleeWeaponToUse(stored[0].Name, startWithWeaponOnlyIfAlreadyAvailable);
    }

    public void drawRandomWeaponFromPrefabList(string previousWeaponName)
    {
        var catalog = meleeWeaponPrefabInfoList;
        for (var tries = 0; tries < mostRandomTries && catalog.Count > 0; tries++)
        {
            var name = catalog[drawIndex(catalog.Count)].Name;
            if (name == previousWeaponName) continue;
            checkMeleeWeaponToUse(name, checkIfWeaponNotFound: false);
            return;
        }
    }

    /// <param name="checkIfWeaponNotFound">Only when it is in the list already; else it is made from the catalog.</param>
    public bool checkMeleeWeaponToUse(string weaponNameToSearch, bool checkIfWeaponNotFound)
    {
        Log.WriteIf(showDebugPrint, weaponNameToSearch);
        var entry = find(weaponNameToSearch);
        if (entry == null && checkIfWeaponNotFound) return false;
        // An entry whose weapon has been made goes the usual way through the list. One that is
        // listed but not yet made falls through to the catalog, as an unknown name does.
        if (entry is { weaponInstantiated: true })
        {
            Log.WriteIf(showDebugPrint, "check weapon by number");
            checkWeaponByNumber(stored.IndexOf(entry));
            return true;
        }

        Log.WriteIf(showDebugPrint, "instantiate new weapon");
        if (getWeaponPrefabByName(weaponNameToSearch) is not { } known) return false;
        // or the grab would let it fall, and the list would go on believing it holstered
        if (getCurrentWeaponName() != "") keepWeapon(currentWeaponIndex);
        putInHand(make(known.weaponPrefab));
        return true;
    }

    // ---- drawing

    /// <summary>
    /// The place in the list of the weapon to draw. The list also remembers weapons that have left the inventory: if the chosen one is
    /// such, the last one that is still there serves.
    /// </summary>
    int indexToDraw => inventory && stored.ElementAtOrDefault(currentWeaponIndex) is not { carryingWeapon: true }
        ? stored.FindLastIndex(static entry => entry.carryingWeapon)
        : currentWeaponIndex;

    /// <summary>
    /// With a sword current at 0 and an axe at 1, a call with 1 marks the axe, sets the index to 1,
    /// then finds the sword still marked and holsters it. If the sword uses the animation, the axe
    /// follows from the routine; otherwise it is drawn before this method returns.
    /// </summary>
    public void checkWeaponByNumber(int currentNumberInput)
    {
        if (stored.ElementAtOrDefault(currentNumberInput) is not { } chosen || !melee) return;
        // Already chosen and its object exists, so there is nothing to swap and only the shield is
        // brought out.
        if (chosen.isCurrentWeapon && chosen.weaponStored)
        {
            confirmToDrawNextWeapon(isCurrentWeapon: true, chosen);
            return;
        }

        // An earlier choice may still be waiting for its turn; it must not be drawn after this
        // one.
        StopRoutine(drawAfterKeepCoroutine);
        chosen.isCurrentWeapon = chosen.carryingWeapon = currentMeleeWeaponSheathedOrCarried = true;
        currentWeaponIndex = currentNumberInput;

        meleeWeaponGrabbedInfo holstered = null;
        for (var i = 0; i < stored.Count; i++)
        {
            if (stored[i] == chosen || !stored[i].isCurrentWeapon) continue;
            // The entry is held on to because its weapon decides below whether the draw waits.
            holstered = stored[i];
            keepWeapon(i);
            // keepWeapon returns early when the hand is empty and leaves the mark standing.
            // Clearing it here keeps the chosen entry the only current one in that case, too.
            holstered.isCurrentWeapon = false;
        }

        // Nothing from the list was put away, yet the hand is full. When grabbed weapons aren't
        // stored, such a weapon has no entry to be holstered in, so it is dropped to make room.
        if (holstered == null && !storeEachGrabbedWeapon && holdsWeapon)
        {
            melee.dropMeleeWeaponsExternally();
            mainGrabObjects.clearPhysicalObjectToGrabFoundList();
        }

        if (holstered != null && holstered.weapon && holstered.weapon.useDrawKeepWeaponAnimation && !melee.ignoreUseDrawKeepWeaponAnimation)
            activateDrawkeepMeleeWeaponAnimation(chosen, useExtraDelay: true);
        else confirmToDrawNextWeapon(isCurrentWeapon: false, chosen);
    }

    public void activateDrawkeepMeleeWeaponAnimation(meleeWeaponGrabbedInfo entry, bool useExtraDelay)
    {
        StopRoutine(drawAfterKeepCoroutine);
        drawAfterKeepCoroutine = StartRoutine(drawAfterKeep());

        IEnumerator drawAfterKeep()
        {
            // The fixed wait comes before the question below, which would otherwise end the wait
            // if the holstering action had not begun yet.
            if (useExtraDelay) yield return Wait.Seconds(drawAfterKeepDelay);
            while (melee.isActionActive()) yield return null;
            yield return null;
            // During the wait another weapon may have been chosen or this one put away. The mark
            // is therefore checked again before anything reaches the hand.
            if (entry.isCurrentWeapon) confirmToDrawNextWeapon(isCurrentWeapon: false, entry);
        }
    }

    public void confirmToDrawNextWeapon(bool isCurrentWeapon, meleeWeaponGrabbedInfo entry)
    {
        if (!isCurrentWeapon)
        {
            // An entry may have lost its object or never had one, so it is made on demand. On
            // failure the method leaves before the shield is drawn.
            if (!entry.weaponStored && !spawn(entry))
            {
                entry.isCurrentWeapon = false;
                return;
            }
            entry.weaponStored.SetActive(true);
            showCopy(entry, false);
            putInHand(entry.weaponStored);
            melee.activateStartDrawAnimation();
        }
        melee.drawOrSheatheShield(true);
    }

    /// <summary>
    /// Makes the entry's weapon from the catalog. A weapon that was made before and is lost is made again only where that is allowed.
    /// </summary>
    bool spawn(meleeWeaponGrabbedInfo entry)
    {
        // weaponInstantiated remembers that the weapon was made once, even after its object is
        // gone. Either permission, the entry's own or the general one, lifts the limit.
        if (entry.weaponInstantiated && !entry.canBeSpawnedInfiniteTimes && !canSpawnAnyWeaponStoredInfiniteTimes) return false;
        entry.weaponInstantiated = true;
        if (findInCatalogOrWarn(entry.Name) is not { } known) return false;
        entry.weaponStored = make(known.weaponPrefab);
        entry.weaponPrefabIndex = known.weaponPrefabIndex;
        return true;
    }

    void putInHand(SceneObject weaponObject)
    {
        // The object must have a grabPhysicalObjectSystem, since the result is used unchecked. The
        // player is set before the grab begins.
        weaponObject.GetComponent<grabPhysicalObjectSystem>().setCurrentPlayer(character);
        // The fighting component must not strike weapons from the list during this grab. The state
        // goes back to true right after it, so that later drops count again.
        melee.setRemoveWeaponsFromManagerState(false);
        mainGrabObjects.grabPhysicalObjectExternally(weaponObject);
        melee.setRemoveWeaponsFromManagerState(true);
    }

    // ---- holstering

    public void keepWeapon(int index)
    {
        // An empty hand or an index outside the list makes this a no-op. carryingWeapon is left
        // alone on purpose of the holster: the weapon can be drawn again from the list.
        if (!holdsWeapon || stored.ElementAtOrDefault(index) is not { } entry) return;
        if (entry.weaponStored)
        {
            Log.WriteIf(showDebugPrint, $"Keep current weapon {entry.Name}");
            // Told before holster, while the weapon is still in the hand.
            melee.checkEventWhenKeepingOrDrawingMeleeWeapon(keep: true);
            holster(entry);
            melee.drawOrSheatheShield(false);

            // In these states no keep animation is started; the pending animation data is removed
            // instead.
            var body = melee.mainPlayerController;
            if (body.customCharacterControllerActive || body.driving || body.usingDevice) melee.removeDrawKeepWeaponAnimationInfo();
            else melee.activateStartKeepAnimation();
        }
        entry.isCurrentWeapon = false;
    }

    /// <summary>Takes away the empty weapon that stands in the hand for a shield alone.</summary>
    public void disableCurrentMeleeWeapon(string weaponName)
    {
        if (!holdsWeapon || find(weaponName) is not { isCurrentWeapon: true } entry) return;
        if (entry.weaponStored) holster(entry);
        // Unlike keepWeapon, this ends the carrying as well, so that with an inventory indexToDraw
        // won't pick the empty weapon later. There is also no keep event and no animation.
        entry.isCurrentWeapon = entry.carryingWeapon = currentMeleeWeaponSheathedOrCarried = false;
    }

    void holster(meleeWeaponGrabbedInfo entry)
    {
        // The grab component has to let go before the object is switched off; only then does the
        // copy appear on the body.
        takeFromHand(entry.weaponStored);
        entry.weaponStored.SetActive(false);
        showCopy(entry, true);
    }

    void takeFromHand(SceneObject weaponObject)
    {
        // a weapon may be put away before the animation of its draw has shown it
        melee.enableOrDisableWeaponMeshActiveState(true);
        // Here the hand is emptied through a drop, but the weapon stays in the inventory. With
        // removal off, that drop isn't taken for a real loss.
        melee.setRemoveWeaponsFromManagerState(false);
        mainGrabObjects.grabbed = true;
        mainGrabObjects.checkIfDropObject(weaponObject);
        mainGrabObjects.removeCurrentPhysicalObjectToGrabFound(weaponObject);
        melee.setRemoveWeaponsFromManagerState(true);
    }

    // ---- the copies on the body

    public bool checkIfHideWeaponMeshWhenNotUsed(bool currentValue) =>
        overrideOptionToHideWeaponMeshWhenNotUsed ? hideWeaponMeshWhenNotUsed : currentValue;

    void showCopy(meleeWeaponGrabbedInfo entry, bool state)
    {
        // Weapons that are hidden when not used skip this altogether, so no copy is made for them
        // here.
        if (!checkIfHideWeaponMeshWhenNotUsed(entry.hideWeaponMeshWhenNotUsed)) checkObjectMeshToEnableOrDisable(state, entry);
    }

    public void checkObjectMeshToEnableOrDisable(bool enableWeaponMesh, meleeWeaponGrabbedInfo entry)
    {
        var weapon = entry.weapon;
        if (!weapon) return;
        // The copy is made on first need, even by a call that hides it, and then reused. A weapon
        // without a mesh gets none.
        if (!entry.weaponMesh) entry.weaponMesh = makeCopy(weapon);
        if (!entry.weaponMesh) return;

        if (entry.weaponMesh.ActiveSelf != enableWeaponMesh) Log.WriteIf(showDebugPrint, $"{enableWeaponMesh} {Time.Now}");
        entry.weaponMesh.SetActive(enableWeaponMesh);
        if (!enableWeaponMesh) return;

        // Refreshed with each showing, because the same copy may have to lie where the weapon was
        // thrown or hang on the body.
        entry.objectThrown = weapon.objectThrown;
        var copy = entry.weaponMesh.Transform;
        if (entry.objectThrown) leaveWhereThrown(copy, weapon);
        else placeOnBody(copy, weapon);
        copy.LocalScale = Vector3.One;
    }

    /// <summary>Below the character from the start, so that it goes when the character does.</summary>
    SceneObject makeCopy(grabPhysicalObjectMeleeAttackSystem weapon)
    {
        // The custom mesh replaces the usual one when its switch is on, even if none is assigned;
        // then there is no copy.
        var original = weapon.useCustomWeaponMeshToInstantiate ? weapon.customWeaponMeshToInstantiate : weapon.weaponMesh;
        if (!original) return null;
        var copy = SceneObject.Instantiate(original, Vector3.Zero, Quaternion.Identity);
        placeOnBody(copy.Transform, weapon);
        return copy;
    }

    void placeOnBody(Transform copy, grabPhysicalObjectMeleeAttackSystem weapon)
    {
        // A mount point is used only if the weapon asks for it and one of that name is found below
        // the character. Otherwise the copy hangs on the bone.
        var grab = weapon.mainGrabPhysicalObjectSystem;
        var mount = grab.useMountPointToKeepObject
            ? ZLM_Utils.getMountPointTransformByName(grab.mountPointTokeepObjectName, character.Transform) : null;
        copy.seat(mount ? mount : melee.getCharacterHumanBone(grab.boneToKeepObject), weapon.useCustomReferencePositionToKeepObjectMesh
            ? weapon.customReferencePositionToKeepObjectMesh : weapon.referencePositionToKeepObjectMesh);
    }

    static void leaveWhereThrown(Transform copy, grabPhysicalObjectMeleeAttackSystem weapon)
    {
        var stuckIn = weapon.mainGrabPhysicalObjectSystem.getLastParentAssigned();
        if (stuckIn) weapon.Transform.SetParent(stuckIn);
        // Seated on the weapon's own mesh to get the pose, then moved to the weapon's parent. Left
        // below the weapon, it would vanish when holster switches that object off.
        copy.seat(weapon.weaponMesh.Transform);
        copy.SetParent(weapon.Transform.Parent);
    }

    public SceneObject getCurrentWeaponMeshByName(string weaponName) => find(weaponName)?.weaponMesh;

    public void enableOrDisableMeleeWeaponMeshOnCharacterBodyByNameAndInstantiateMesh(bool state, string weaponName)
    {
        // A request to show becomes a request to hide for a weapon that is hidden when not used. A
        // missing copy is made on the way.
        if (find(weaponName) is { } entry)
            checkObjectMeshToEnableOrDisable(state && !checkIfHideWeaponMeshWhenNotUsed(entry.hideWeaponMeshWhenNotUsed), entry);
    }

    public void enableOrDisableMeleeWeaponMeshOnCharacterBodyByName(bool state, string weaponNameToSearch)
    {
        // Works only on a copy that exists and belongs to a carried weapon, and doesn't look at
        // the hiding option.
        if (find(weaponNameToSearch) is { carryingWeapon: true } entry && entry.weaponMesh) entry.weaponMesh.SetActive(state);
    }

    IEnumerable<meleeWeaponGrabbedInfo> onBody =>
        stored.Where(static entry => entry.carryingWeapon && !entry.objectThrown && entry.weaponMesh);

    public void enableOrDisableMeleeWeaponMeshesOnCharacterBody(bool state)
    {
        // The weapon in the hand isn't left out here, so showing brings up its copy as well.
        foreach (var entry in onBody) entry.weaponMesh.SetActive(state);
    }

    /// <summary>Shows or hides the copies on the body. The weapon in the hand has none to show.</summary>
    public void enableOrDisableAllMeleeWeaponMeshesOnCharacterBody(bool state)
    {
        foreach (var entry in onBody)
            if (!state || !entry.isCurrentWeapon) entry.weaponMesh.SetActive(state);
    }
}
