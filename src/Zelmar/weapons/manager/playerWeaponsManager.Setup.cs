/*
 * Checks weapon objects, connects them to the character and keeps weaponsList, the pockets and the
 * list of available names in step. The hub is addWeaponToListInRunTime: it turns away incomplete
 * objects, has getAnimatorElements find the bones, copies a template if told to, lets connect hand
 * over the references, and then adds the weapon. In play, instantiateWeaponInRunTime feeds it a
 * template and startNewWeapon gets the copy going. While a character is built, setWeaponList
 * empties the list and feeds it the weapons already hanging below the character. The remaining
 * methods remove, hide or enable weapons and then refresh what depends on the list.
 */
namespace Zelmar;

/// <summary>Ties weapon objects to the character: while it is being built, or later from a template.</summary>
public partial class playerWeaponsManager
{
    public Transform rightHandTransform;
    public Transform leftHandTransform;
    public Transform rightHandMountPoint;
    public Transform leftHandMountPoint;
    public objectTransformData mainObjectTransformData = new();

    /// <summary>
    /// Set once the search has been made, even if it found no Animator. Clear it to have the bones
    /// looked up again.
    /// </summary>
    public bool animatorInfoAssigned;
    public Animator mainCharacterAnimator;
    public Transform chest;
    public Transform spine;
    /// <summary>What a new weapon is kept on, unless it names a bone.</summary>
    public Transform temporalWeaponsParent;

    /// <summary>
    /// Makes a weapon from the first template of that name. Nothing happens if templates are
    /// switched off, the weapon exists already or the name is unknown, so it can be called again
    /// for the same name. The new weapon starts out as not owned.
    /// </summary>
    public void instantiateWeaponInRunTime(string weaponName)
    {
        if (!useUsableWeaponPrefabInfoList || checkIfWeaponExists(weaponName)) return;
        if (usableWeaponPrefabInfoList.Find(info => info.Name == weaponName) is { } found)
            addWeaponToListInRunTime(found.usableWeaponPrefab, showDebugInfo: false, addingOnRunTime: true, weaponEnabledState: false);
    }

    /// <param name="addingOnRunTime">The object is a template to be copied; otherwise it hangs below the character already.</param>
    public void addWeaponToListInRunTime(SceneObject weaponObject, bool showDebugInfo, bool addingOnRunTime, bool weaponEnabledState)
    {
        // The check comes before the copy, so a template that is turned away leaves no half-made
        // object below the character. Past this point connect and park can use the pose component,
        // the firing component and the third-person keep position without testing them.
        if (missingPartOf(weaponObject) is { } part)
        {
            Log.Warning($"The weapon {(weaponObject ? weaponObject.Name : "")} is not added to {Name}: it has no {part}");
            return;
        }

        // A character under construction may have been given another model since the last call, so
        // the bones are looked up anew. In play the first result is kept.
        if (!addingOnRunTime) animatorInfoAssigned = false;
        getAnimatorElements();
        // From here on the variable means the copy, so the template itself is neither connected
        // nor listed.
        if (addingOnRunTime) weaponObject = copyBelowWeaponsParent(weaponObject);

        var weapon = weaponObject.GetComponent<IKWeaponSystem>();
        connect(weapon, verbose: showDebugInfo || showDebugLog);
        weaponsList.Add(weapon);
        updateWeaponListCount();

        // A copy made in play has to be started by hand here. A weapon added while building is not
        // started; for an AI the keys are handed out again by list position instead.
        if (addingOnRunTime) startNewWeapon(weapon, owned: weaponEnabledState);
        else if (usedByAI) numberWeaponsInListOrder();
    }

    /// <summary>
    /// Names the first part that is missing, or returns null if the object can be used. A null
    /// object counts as one without a pose component. The order matters, since each test reads
    /// through the part that the one before has found.
    /// </summary>
    static string missingPartOf(SceneObject weaponObject)
    {
        var weapon = weaponObject ? weaponObject.GetComponent<IKWeaponSystem>() : null;
        if (!weapon) return "pose component";
        if (!weapon.weaponGameObject || !weapon.weaponGameObject.GetComponent<playerWeaponSystem>()) return "firing component";
        return weapon.thirdPersonWeaponInfo.keepPosition ? null : "keep position";
    }

    /// <summary>
    /// The copy is created at the pose of the character and then set to zero offset and no rotation
    /// below weaponsParent, so moving that root between the views carries the weapon along.
    /// </summary>
    SceneObject copyBelowWeaponsParent(SceneObject template)
    {
        var copy = SceneObject.Instantiate(template, Transform.Position, Transform.Rotation, weaponsParent);
        copy.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        return copy;
    }

    /// <summary>
    /// Gives the weapon its owner, hands, parent and cameras. Call it with an object that passed
    /// missingPartOf, because the gun and its firing component are used unchecked, and after
    /// getAnimatorElements, because temporalWeaponsParent and the Animator are handed on.
    /// </summary>
    void connect(IKWeaponSystem weapon, bool verbose)
    {
        var gun = weapon.weaponGameObject;
        var firing = gun.GetComponent<playerWeaponSystem>();
        var weaponName = firing.getWeaponSystemName();

        weapon.player = getPlayerGameObject();
        weapon.weaponsManager = this;
        firing.setCharacter(weapon.player, playerCameraManager ? playerCameraManager.SceneObject : null);
        weapon.setHandTransform(rightHandTransform, leftHandTransform, rightHandMountPoint, leftHandMountPoint);
        firing.setWeaponParent(temporalWeaponsParent, mainCharacterAnimator);
        weapon.setWeaponSystemManager();
        weapon.checkWeaponBuilder();
        firing.getWeaponComponents();

        if (verbose)
        {
            Log.Write("Warning: Assign weapon parent into PlayerWeaponSystem inspector of the weapon: " + weaponName);
            Log.Write(firing.getWeaponsParent()
                ? firing.getWeaponsParent().Name + " Assigned by default, change it in the player weapon system inspector"
                : "Parent not assigned or assigned by using Human Bones configuration. " +
                    "Check it in the player weapon system inspector if there is any issue");
        }

        // Inactive children are searched too, so parts that are switched off at this moment are
        // connected as well. A gun without this component is left as it is.
        var arc = gun.GetComponentInChildren<launchTrayectory>(includeInactive: true);
        if (arc)
        {
            arc.character = weapon.player;
            arc.mainCameraTransform = getMainCameraTransform();
        }

        foreach (var mounted in gun.GetComponentsInChildren<weaponSystem>(includeInactive: true))
        {
            mounted.getWeaponComponents(this);
            if (verbose) Log.Write($"Weapon attachment {mounted.Name} found in weapon  {weaponName} updated");
        }

        // A gun without attachments has the link removed explicitly, so a weapon that is connected
        // a second time does not keep an old one.
        var attachments = gun.GetComponentInChildren<weaponAttachmentSystem>(includeInactive: true);
        if (attachments) weapon.setWeaponAttachmentSystem(attachments);
        else weapon.removeAttachmentSystem();
        if (verbose) Log.Write("\n\n");
    }

    /// <summary>
    /// The weapon is started before it is parked on the body, because its start notes what it hangs on when drawn, and moves its holster to
    /// the body.
    /// </summary>
    void startNewWeapon(IKWeaponSystem weapon, bool owned)
    {
        // The view is read once, so that parking and dressing below work for the same one.
        var firstPerson = isFirstPersonActive();
        weapon.initializeComponents();
        weapon.weaponSystemManager.initializeComponents();
        // This call is needed because setWeaponsParent, when told that a weapon is being added,
        // parks nothing.
        park(weapon, firstPerson);

        // Comes before setWeaponsParent, where dressForView reads weaponEnabled to decide whether
        // it touches the mesh.
        weapon.setWeaponEnabledState(owned);
        addWeaponToPocketByPrefab(weapon.Name, weapon.SceneObject);
        setWeaponsParent(firstPerson, settingInEditor: false, addingOnRunTime: true);
    }

    /// <summary>
    /// Looks for the Animator below the first child, then on the character itself. The parent for
    /// weapons is thirdPersonParent if there is one, else the chest bone, else a bone found by
    /// walking down from the head. Without an Animator and a thirdPersonParent it stays null.
    /// </summary>
    public void getAnimatorElements()
    {
        if (animatorInfoAssigned) return;
        animatorInfoAssigned = true;

        mainCharacterAnimator = Transform.ChildCount > 0 ? Transform.GetChild(0).GetComponentInChildren<Animator>() : null;
        if (!mainCharacterAnimator) mainCharacterAnimator = GetComponent<Animator>();

        temporalWeaponsParent = thirdPersonParent;
        if (temporalWeaponsParent || !mainCharacterAnimator) return;

        chest = mainCharacterAnimator.GetBone(HumanBone.Chest);
        spine = mainCharacterAnimator.GetBone(HumanBone.Spine);
        temporalWeaponsParent = chest ? chest : boneBelowNeck();
    }

    /// <summary>
    /// Stands in for a missing chest bone. It climbs two steps from the head, and one more unless
    /// that bone already sits right on the spine. With spine, A, B, neck, head it reaches B, whose
    /// parent is A and not the spine, so A is returned; with spine, A, neck, head it returns A at
    /// once. The result is null if the head or its upper bones are missing. The spine field must
    /// have been read before.
    /// </summary>
    Transform boneBelowNeck()
    {
        var head = mainCharacterAnimator.GetBone(HumanBone.Head);
        var bone = head && head.Parent ? head.Parent.Parent : null;
        return bone && bone.Parent != spine ? bone.Parent : bone;
    }

    // ---- for whoever builds a character

    /// <summary>Makes the list anew from the active weapons below the character.</summary>
    public void setWeaponList()
    {
        // Starting from an empty list keeps a weapon from being entered twice when this is run
        // again. Inactive weapons are not found below and so drop out.
        weaponsList.Clear();
        Log.Write("\n\n");
        Log.Write("SETTING WEAPONS INFO");
        Log.Write("\n\n");

        foreach (var weapon in GetComponentsInChildren<IKWeaponSystem>())
            addWeaponToListInRunTime(weapon.SceneObject, showDebugInfo: true, addingOnRunTime: false, weaponEnabledState: false);

        // Each added weapon has updated the count already; this call also covers the case that
        // none was found or all were turned away.
        updateWeaponListCount();
        getAvailableWeaponListString();
        removeAllNullWeaponsFromPocketList();
    }

    /// <summary>The character carries real weapons from the start, instead of making them from templates.</summary>
    public void instantiateUsableWeaponPrefabInfoListFromEditor()
    {
        // A filled list means that the character has weapons already, so nothing is copied on top
        // of them.
        if (!useUsableWeaponPrefabInfoList || weaponsList.Count > 0) return;

        foreach (var info in usableWeaponPrefabInfoList) copyBelowWeaponsParent(info.usableWeaponPrefab);
        // The copies are found as children of the character, so weaponsParent must lie below it.
        // The switch is cleared after this call: if no copy is enabled,
        // getAvailableWeaponListString can still offer the template names.
        setWeaponList();
        useUsableWeaponPrefabInfoList = false;
    }

    /// <summary>
    /// Lists the names of the enabled weapons. If there are none and templates are in use, it lists
    /// the template names, since those weapons will be made later. The start index returns to 0
    /// because an old one may lie beyond the end of the new list.
    /// </summary>
    public void getAvailableWeaponListString()
    {
        avaliableWeaponList =
            [.. weaponsList.Where(weapon => weapon && weapon.weaponEnabled).Select(weapon => weapon.getWeaponSystemName())];
        if (avaliableWeaponList.Length == 0 && useUsableWeaponPrefabInfoList)
            avaliableWeaponList = [.. usableWeaponPrefabInfoList.Select(info => info.Name)];

        Log.Write($"{avaliableWeaponList.Length} weapons available to use");
        weaponToStartIndex = 0;
    }

    /// <summary>
    /// Takes the names of all listed weapons, enabled or not. Entries must not be null here, unlike
    /// in getAvailableWeaponListString.
    /// </summary>
    public void getWeaponListString()
    {
        avaliableWeaponList = [.. weaponsList.Select(weapon => weapon.getWeaponSystemName())];
        weaponToStartIndex = rightWeaponToStartIndex = leftWeaponToStartIndex = 0;
    }

    /// <summary>
    /// The index must lie within weaponsList. The entry may be a destroyed weapon, in which case
    /// the pockets are left alone. Otherwise the object is taken out of all places of the first
    /// pocket that holds it. The object itself stays in the scene.
    /// </summary>
    public void removeWeaponFromList(int weaponIndex)
    {
        var weapon = weaponsList[weaponIndex];
        weaponsList.RemoveAt(weaponIndex);
        updateWeaponListCount();

        var thing = weapon ? weapon.SceneObject : null;
        if (thing && weaponPocketList.Find(each => each.weaponOnPocketList.Exists(place => place.weaponList.Contains(thing))) is { } pocket)
            foreach (var place in pocket.weaponOnPocketList) place.weaponList.Remove(thing);
        Log.Write($"Weapon {(thing ? thing.Name : "")} removed from weapon list");
    }

    /// <summary>
    /// Forgets the weapons without destroying them. The names are rebuilt from the empty list, so
    /// with templates in use they become the template names.
    /// </summary>
    public void clearWeaponList()
    {
        removeAllWeaponsFromPocketList();
        weaponsList.Clear();
        getAvailableWeaponListString();
        updateWeaponListCount();
    }

    /// <summary>
    /// The objects are destroyed first, while the list still knows them; clearWeaponList then drops
    /// the dead entries and empties the pockets.
    /// </summary>
    public void removeWeaponsFromPlayerBody()
    {
        foreach (var weapon in weaponsList)
            if (weapon) SceneObject.DestroyNow(weapon.SceneObject);
        clearWeaponList();
    }

    /// <summary>
    /// The list is rebuilt afterwards because setWeaponList takes in active weapons alone, and the
    /// call to show may have changed which those are.
    /// </summary>
    public void enableOrDisableWeaponGameObjectList(bool state)
    {
        foreach (var child in weaponsParent.Children) show(child.SceneObject, state);
        setWeaponList();
    }

    /// <summary>
    /// The names are rebuilt because they depend on which weapons are enabled.
    /// </summary>
    public void enableOrDisableWeaponsList(bool value)
    {
        foreach (var weapon in weaponsList) weapon.setWeaponEnabledState(value);
        getAvailableWeaponListString();
    }

    public void setThirdPersonParent(Transform newParent) => thirdPersonParent = newParent;
    public void setRightHandTransform(Transform handTransform) => rightHandTransform = handTransform;
    public void setLeftHandTransform(Transform handTransform) => leftHandTransform = handTransform;
    public objectTransformData getMainObjectTransformData() => mainObjectTransformData;

    public void saveCurrentWeaponListToFile()
    {
        if (pauseManager) pauseManager.saveGameInfoFromEditor("Player Weapons");
    }

    /// <summary>Its shots pass through those of its own tag.</summary>
    public void setCustomIgnoreTagsForCharacterFromEditor()
    {
        if (!playerManager) return;
        useCustomIgnoreTags = true;
        customTagsToIgnoreList = [playerManager.SceneObject.Tag];
    }
}
