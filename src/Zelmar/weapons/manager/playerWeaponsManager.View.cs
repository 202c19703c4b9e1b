/*
 * Moves weaponsParent and the guns between body and camera and adapts layers, meshes and HUD to
 * the view. A change of view enters through setCurrentWeaponsParent: leaveView puts a drawn weapon
 * away in the old view, setWeaponsParent moves the root and dresses the weapons, and one of the
 * drawAgain methods draws it in the new view. The resting poses must have been read by
 * getComponents before the root is placed. Starting and adding weapons use the same placing and
 * parking methods.
 */
namespace Zelmar;

/// <summary>The weapons hang on the body in third person and on the camera in first; this moves them across.</summary>
public partial class playerWeaponsManager
{
    /// <summary>All weapons hang below it.</summary>
    public Transform weaponsParent;
    public Transform thirdPersonParent;
    public Transform firstPersonParent;
    /// <summary>Their local poses are those of <see cref="weaponsParent"/> in each view.</summary>
    public Transform weaponsTransformInThirdPerson;
    public Transform weaponsTransformInFirstPerson;
    public Transform temporalParentForWeapons;
    public bool ignoreParentWeaponOutsidePlayerBodyWhenNotActive;
    /// <summary>The layer of weapons in first person, which only <see cref="weaponsCamera"/> sees.</summary>
    public string weaponsLayer;

    /// <summary>
    /// The poses that placeWeaponsRoot applies. getComponents reads them from the two transforms
    /// above; if one is missing, the stored values stay.
    /// </summary>
    public Vector3 originalWeaponsPositionThirdPerson;
    public Quaternion originalWeaponsRotationThirdPerson = Quaternion.Identity;
    public Vector3 originalWeaponsPositionFirstPerson;
    public Quaternion originalWeaponsRotationFirstPerson = Quaternion.Identity;

    public void getComponents()
    {
        if (weaponsTransformInThirdPerson)
        {
            originalWeaponsPositionThirdPerson = weaponsTransformInThirdPerson.LocalPosition;
            originalWeaponsRotationThirdPerson = weaponsTransformInThirdPerson.LocalRotation;
        }
        if (weaponsTransformInFirstPerson)
        {
            originalWeaponsPositionFirstPerson = weaponsTransformInFirstPerson.LocalPosition;
            originalWeaponsRotationFirstPerson = weaponsTransformInFirstPerson.LocalRotation;
        }
    }

    /// <summary>The camera has changed its view. A drawn weapon is drawn in the new one too.</summary>
    public void setCurrentWeaponsParent(bool isFirstPerson)
    {
        checkTypeView();
        if (weaponsList.Count == 0)
        {
            placeWeaponsRoot(isFirstPerson);
            return;
        }

        // Asks about the view being left, so it has to be read before leaveView clears both flags.
        var wasDrawn = isFirstPerson ? carryingWeaponInThirdPerson : carryingWeaponInFirstPerson;
        // The weapon is put away while the root still hangs in the old view. Weapons caught in a
        // movement are likewise finished at their old place, so that no motion runs on across the
        // change.
        if (wasDrawn) leaveView(toFirstPerson: isFirstPerson);
        foreach (var weapon in weaponsList)
            if (weapon.moving) parkAtOnce(weapon, firstPerson: !isFirstPerson);

        playerCameraManager.setOriginalRotationSpeed();
        setWeaponsParent(isFirstPerson, settingInEditor: false, addingOnRunTime: false);

        // during a change the old weapon has just been put away here, and the change draws the new one by itself
        if (changingWeapon) keepingWeapon = true;
        else if (wasDrawn && isFirstPerson) drawAgainInFirstPerson();
        else if (wasDrawn) drawAgainInThirdPerson();

        // Hands are checked after the redraw. A standing character with a weapon in third person
        // is finished here. When crouching, the hands are released from the weapon and its
        // position is adjusted to that. In first person only the pause on the hands is lifted.
        foreach (var weapon in weaponsInHand) weapon.checkHandsPosition();
        if (carryingWeaponInThirdPerson && !playerManager.crouching) return;

        foreach (var weapon in weaponsInHand) weapon.IKPausedOnHandsActive = false;
        if (!carryingWeaponInThirdPerson) return;

        enableOrDisableIKOnHands(false);
        foreach (var weapon in weaponsInHand) weapon.adjustWeaponPositionToDeactivateIKOnHands();
    }

    /// <summary>
    /// Both aims are dropped before the carry flags are cleared. Each weapon is then parked in the
    /// old view but noted as carried in the new one: going to first person gives third false and
    /// first true. During a weapon change both are false, since that weapon is on its way out.
    /// </summary>
    void leaveView(bool toFirstPerson)
    {
        dropThirdPersonAim();
        dropFirstPersonAim();
        carryingWeaponInThirdPerson = carryingWeaponInFirstPerson = false;
        enableOrDisableWeaponsHUD(false);
        enableOrDisableWeaponCursor(false);

        foreach (var weapon in weaponsInHand)
        {
            weapon.weaponSystemManager.enableHUD(false);
            if (toFirstPerson) letGoOf(weapon);
            parkAtOnce(weapon, firstPerson: !toFirstPerson);
            setCarriedSilently(weapon, thirdPerson: !toFirstPerson && !changingWeapon, firstPerson: toFirstPerson && !changingWeapon);
        }
    }

    /// <summary>
    /// Draws at once, without the usual motion. The IK manager is told about a pair before it
    /// receives the weapons.
    /// </summary>
    void drawAgainInThirdPerson()
    {
        carryingWeaponInThirdPerson = true;
        enableOrDisableWeaponsHUD(true);
        refreshHUD();

        foreach (var weapon in weaponsInHand) weapon.quickDrawWeaponThirdPerson();
        if (usingDualWeapon) IKManager.setUsingDualWeaponState(true);
        foreach (var weapon in weaponsInHand) IKManager.quickDrawWeaponState(weapon.thirdPersonWeaponInfo);
        enableOrDisableWeaponCursor(false);
    }

    /// <summary>
    /// A pair is drawn directly. For a single weapon the two flags are set as if a change were at
    /// the point where the old weapon has been put away, so the running change draws it.
    /// </summary>
    void drawAgainInFirstPerson()
    {
        foreach (var weapon in weaponsInHand) weapon.weaponSystemManager.setPauseDrawKeepWeaponSound();
        if (usingDualWeapon) drawDualWeapons();
        else changingWeapon = keepingWeapon = true;
    }

    /// <param name="settingInEditor">Only layers and meshes change; nothing is moved.</param>
    /// <param name="addingOnRunTime">The weapons stay where they are, in the hands too.</param>
    public void setWeaponsParent(bool isFirstPerson, bool settingInEditor, bool addingOnRunTime)
    {
        if (!settingInEditor)
        {
            // Going to third person switches the weapons camera off. Going to first person does
            // not switch it on here.
            if (!isFirstPerson) enableOrDisableWeaponsCamera(false);
            placeWeaponsRoot(isFirstPerson);
        }

        foreach (var weapon in weaponsList)
        {
            // A carried weapon is skipped entirely, so adding another one does not hide its mesh
            // or reset its HUD.
            if (addingOnRunTime && weapon.carrying) continue;
            if (!settingInEditor && !addingOnRunTime) park(weapon, isFirstPerson);
            dressForView(weapon, isFirstPerson);
        }
        // Adding a weapon leaves the hands alone, because the character may be using another
        // weapon at that moment.
        if (!addingOnRunTime && IKManager) IKManager.stopIKWeaponsActions();
    }

    /// <summary>
    /// Does nothing without a root or a parent for the view. The root takes its new parent first,
    /// since the stored poses are local to that parent.
    /// </summary>
    void placeWeaponsRoot(bool firstPerson)
    {
        var parent = firstPerson ? firstPersonParent : thirdPersonParent;
        if (!weaponsParent || !parent) return;

        weaponsParent.SetParent(parent, keepWorldPose: false);
        if (firstPerson) weaponsParent.SetLocalPositionAndRotation(originalWeaponsPositionFirstPerson, originalWeaponsRotationFirstPerson);
        else weaponsParent.SetLocalPositionAndRotation(originalWeaponsPositionThirdPerson, originalWeaponsRotationThirdPerson);
    }

    /// <summary>
    /// Puts the gun at its resting place for the view. In third person it hangs beside
    /// keepPosition, on the same parent, so the local pose can be copied as it is; in first person
    /// it hangs on the weapon object. Without a keep position the gun stays where it is.
    /// </summary>
    static void park(IKWeaponSystem weapon, bool firstPerson)
    {
        var place = (firstPerson ? weapon.firstPersonWeaponInfo : weapon.thirdPersonWeaponInfo).keepPosition;
        if (!place) return;

        var gun = weapon.weaponGameObject.Transform;
        gun.SetParent(firstPerson ? weapon.Transform : place.Parent, keepWorldPose: false);
        gun.SetLocalPositionAndRotation(place.LocalPosition, place.LocalRotation);
    }

    /// <summary>
    /// Fits a weapon that is not in the hands to the view. In first person the mesh of an enabled
    /// weapon is hidden; in third person it shows unless hideWeaponIfKeptInThirdPerson is set. The
    /// mesh of a weapon that is not enabled keeps its state.
    /// </summary>
    void dressForView(IKWeaponSystem weapon, bool firstPerson)
    {
        var firing = weapon.weaponSystemManager;
        setWeaponPartLayerFromCameraView(firing.weaponSettings.weaponMesh, firstPerson);
        firing.enableHUDTemporarily(false);

        if (weapon.weaponEnabled) weapon.enableOrDisableWeaponMesh(!firstPerson && !weapon.hideWeaponIfKeptInThirdPerson);
        if (!firstPerson)
        {
            weapon.enableOrDisableFirstPersonArms(false);
            weapon.resetWeaponMeshTransform();
        }
        firing.changeHUDPosition(!firstPerson);
        weapon.setCurrentSwayInfo(true);
    }

    // ---- layers and meshes

    public void setWeaponPartLayer(SceneObject weaponPart) => setWeaponPartLayerFromCameraView(weaponPart, isFirstPersonActive());

    /// <summary>
    /// If the lookup of weaponsLayer gives a number below the default layer, the default is used,
    /// so a lower number is not assigned to the part. Null parts are ignored.
    /// </summary>
    public void setWeaponPartLayerFromCameraView(SceneObject weaponPart, bool firstPersonActive)
    {
        if (weaponPart)
            setLayer(weaponPart.Transform, firstPersonActive ? Math.Max(Layers.Find(weaponsLayer), Layers.Default) : Layers.Default);
    }

    /// <summary>
    /// Goes down through all children, since a layer set on the parent does not reach them by
    /// itself.
    /// </summary>
    static void setLayer(Transform part, int layer)
    {
        part.SceneObject.Layer = layer;
        for (var i = 0; i < part.ChildCount; i++) setLayer(part.GetChild(i), layer);
    }

    /// <summary>
    /// Works on the gun objects of all listed weapons, whether enabled or not.
    /// </summary>
    public void enableOrDisableWeaponsMesh(bool state)
    {
        foreach (var weapon in weaponsList) show(weapon.weaponGameObject, state);
    }

    public void enableOrDisableEnabledWeaponsMesh(bool state)
    {
        foreach (var weapon in weaponsList)
            if (weapon.weaponEnabled) show(weapon.weaponGameObject, state);
    }

    /// <summary>
    /// Does nothing unless weapons are in use, so guns resting on the body are not affected.
    /// </summary>
    public void enableOrDisableCurrentWeaponsMesh(bool state)
    {
        if (!isUsingWeapons()) return;
        foreach (var weapon in weaponsInHand) show(weapon.weaponGameObject, state);
    }

    /// <summary>
    /// Goes through the mesh switch of each weapon, so the gun object itself is not passed to show
    /// as in the methods above.
    /// </summary>
    public void enableOrDisableAllWeaponsMeshes(bool state)
    {
        foreach (var weapon in weaponsList) weapon.enableOrDisableWeaponMesh(state);
    }
}
