/*
 * Holds the list of weapons, the one in hand and the links to the present driver, and drives the
 * other parts. changeWeaponState starts and ends a driver's turn: greetDriver collects camera,
 * input and HUD, and leaving stops fire, lock and beam. In between, OnFrame takes the aim first
 * and then handles weapon choice, lock-on, laser and fire on sight. choose is the way from one
 * weapon to another; it ends what the old one was doing before weaponChanged shows the new one.
 */
namespace Zelmar;

/// <summary>
/// The weapons mounted on a vehicle, of which one is in the driver's hands.
/// <para>This file switches them on and off and chooses one; Aiming turns turret and cursor; Shooting pulls the trigger;
/// Projectiles lets the shots go; Ammo keeps the magazines; Effects is what is seen, heard and felt.</para>
/// </summary>
public partial class vehicleWeaponSystem : Component
{
    public bool weaponsEnabled = true;
    /// <summary>There is a driver.</summary>
    public bool weaponsActivate;
    public bool weaponsPaused;

    public List<vehicleWeapons> weapons = new();
    public int weaponIndexToStart;
    /// <summary>The highest number key of a weapon.</summary>
    public int weaponsSlotsAmount;
    /// <summary>Pixels.</summary>
    public float minSwipeDist = 20;
    /// <summary>All that is seen of them.</summary>
    public SceneObject mainVehicleWeaponsGameObject;

    /// <summary>Whose shots they are.</summary>
    public SceneObject vehicle;
    public vehicleHUDManager hudManager;
    public vehicleCameraController vehicleCameraManager;
    public inputActionManager actionManager;
    public Body mainRigidbody;
    public vehicleGravityControl gravityControlManager;

    /// <summary>
    /// Null until initializeComponents has succeeded, which is why the entry points test for it.
    /// </summary>
    public vehicleWeapons currentWeapon;
    public int choosedWeapon;

    SceneObject currentDriver;
    playerCamera playerCameraManager;
    Camera mainCamera;
    playerInputManager playerInput;
    playerHUDManager vehicleHUDInfoManager;
    playerScreenObjectivesSystem driversMarks;
    wheelFinger finger;
    /// <summary>
    /// Null while no swipe is under way.
    /// </summary>
    Vector2? swipeStartPos;
    bool componentsInitialized;

    /// <summary>
    /// The gate for input, frame and turret: switched on, a driver aboard and a weapon chosen.
    /// </summary>
    bool answersDriver => weaponsEnabled && weaponsActivate && currentWeapon != null;

    protected override void OnStart()
    {
        weapons.ForEach(static weapon => weapon.InitializeAudioElements());
        outOfAmmoAudioElement.takeOver(outOfAmmo, null);
        if (weaponsEnabled) initializeComponents();
    }

    void initializeComponents()
    {
        if (componentsInitialized) return;
        // Also true for an empty list with index 0. The flag stays unset, so a later call tries
        // again, and until then currentWeapon remains null.
        if (weaponIndexToStart >= weapons.Count)
        {
            Log.Write("WARNING: The weapon index configured is higher than the current amount of weapons in the vehicle, " +
                "check that the index is lower than the current amount of weapons.");
            return;
        }

        if (!vehicle) vehicle = SceneObject;
        choosedWeapon = weaponIndexToStart;
        currentWeapon = weapons[choosedWeapon];
        // componentsInitialized keeps this to a single time: 5 becomes 6, and a later call leaves
        // it there.
        if (weaponsSlotsAmount <= 9) weaponsSlotsAmount++;
        componentsInitialized = true;
    }

    protected override void OnFrame()
    {
        if (answersDriver)
        {
            // Comes first, because sight, lock and shots below all search along the ray it sets.
            takeAim();
            if (playerInput && playerInput.usingTouchControls) followSwipe();
            else checkNumberKeys();
            checkAutoShootOnTag();
            lockHomingTarget();
            feedLaser();
            checkIfDisableWeaponCursor();
            // After checkAutoShootOnTag, which may have just ended the fire on sight.
            if (autoShootOnTagActive) shootWeapon(true);
        }
        // Outside the condition, so that lights, shells and held projectiles are finished without
        // a driver.
        runEffects();
    }

    // ---- on and off

    public void changeWeaponState(bool state)
    {
        // Only switching on can be refused, so a driver can still leave after the weapons were
        // disabled.
        if (state && !weaponsEnabled) return;
        initializeComponents();
        if (currentWeapon == null) return;

        // Set before the calls below. With it false, the release in resetAutoShootValues drops a
        // lock instead of firing, and turnBack keeps running.
        weaponsActivate = state;
        if (state) greetDriver();
        else
        {
            resetAutoShootValues();
            homing.end(driversMarks);
            changeWeaponLaserState(false);
            showCursor(true); // the next vehicle's driver sees it too
            returnTurret();
        }
        checkParableTrayectory(state);
    }

    void greetDriver()
    {
        // Every link is replaced, with null where the chain breaks, so nothing of the driver
        // before is left.
        vehicleHUDInfoManager = hudManager ? hudManager.getCurrentVehicleHUDInfo() : null;
        currentDriver = hudManager ? hudManager.getCurrentDriver() : null;
        var hub = currentDriver ? currentDriver.GetComponent<playerComponentsManager>() : null;
        playerCameraManager = hub ? hub.mainPlayerCamera : null;
        mainCamera = playerCameraManager ? playerCameraManager.getMainCamera() : null;
        playerInput = hub ? hub.mainPlayerInputManager : null;
        driversMarks = hub ? hub.mainPlayerScreenObjectivesSystem : null;
        // Needs the HUD link from above, and weaponChanged needs the cursor found here to give it
        // the weapon's reticle.
        getWeaponCursorElements();
        weaponChanged();
    }

    public void setWeaponsEnabledState(bool state)
    {
        weaponsEnabled = state;
        // OnStart leaves the set-up out for disabled weapons, so this may be where it happens.
        if (state) initializeComponents();
    }

    public void setWeaponsEnabedStateAndWeaponMeshes(bool state)
    {
        setWeaponsEnabledState(state);
        mainVehicleWeaponsGameObject.showIfThere(state);
    }

    public void setMainVehicleWeaponsGameObjectParent(Transform newParent)
    {
        if (mainVehicleWeaponsGameObject) mainVehicleWeaponsGameObject.Transform.SetParent(newParent);
    }

    public void setWeaponsPausedState(bool state) => weaponsPaused = state;

    // ---- choosing one

    public string getCurrentWeaponName() => currentWeapon != null ? currentWeapon.Name : "";
    public int getCurrentWeaponClipSize() => currentWeapon != null ? currentWeapon.clipSize : 0;
    public int getCurrentWeaponRemainAmmo() => currentWeapon != null ? currentWeapon.remainAmmo : 0;

    void checkNumberKeys()
    {
        var key = playerInput && !weaponsPaused ? playerInput.checkNumberInput(weaponsSlotsAmount) : -1;
        // The key of the weapon in hand does nothing. If several enabled weapons share a key, the
        // last in the list is taken; an unused key gives -1, which choose ignores.
        if (key >= 0 && currentWeapon.numberKey != key) choose(weapons.FindLastIndex(weapon => isOnKey(weapon, key)));
    }

    /// <summary>Of the finger on the panel alone: another steers.</summary>
    void followSwipe()
    {
        if (!vehicleHUDInfoManager) return;
        var touchPlatform = touchJoystick.checkTouchPlatform();
        // The finger is taken only while no start is noted, so later frames keep the first
        // position.
        if (vehicleHUDInfoManager.isFingerPressingTouchPanel()) swipeStartPos ??= finger.takeLatest(touchPlatform).Position;
        var touch = finger.follow(touchPlatform);
        if (touch.Phase != TouchPhase.Ended) return;

        // Without a noted start the way is 0 and nothing changes. With a minimum of 20, from 100
        // to 130 takes the weapon before, to 70 the next, and to 115 none.
        var way = swipeStartPos is { } start ? touch.Position.X - start.X : 0;
        if (way > minSwipeDist) choosePreviousWeapon();
        else if (-way > minSwipeDist) chooseNextWeapon();
        swipeStartPos = null;
        vehicleHUDInfoManager.setTouchingMenuPanelState(false);
    }

    public void inputNextOrPreviousWeapon(bool setNextWeapon)
    {
        if (!answersDriver || weaponsPaused) return;
        if (setNextWeapon) chooseNextWeapon();
        else choosePreviousWeapon();
    }

    /// <summary>
    /// Seen from the end of the list here and from its start below, so a shared key gives its last
    /// weapon going forward and its first going back.
    /// </summary>
    public void chooseNextWeapon() => step(1, key => weapons.FindLastIndex(weapon => isOnKey(weapon, key)));
    public void choosePreviousWeapon() => step(-1, key => weapons.FindIndex(weapon => isOnKey(weapon, key)));

    static bool isOnKey(vehicleWeapons weapon, int key) => weapon.enabled && weapon.numberKey == key;

    /// <summary>To the nearest key that has a weapon, all around. Two on one key are passed as one.</summary>
    void step(int way, Func<int, int> indexOnKey)
    {
        if (!weaponsActivate || currentWeapon == null) return;
        var keys = weaponsSlotsAmount + 1;
        for (var steps = 1; steps <= keys; steps++)
        {
            // Wraps both ways over keys 0 to weaponsSlotsAmount. With 7 keys, three on from 5 is 8
            // and so 1; three back from 1 is -2 and so 5. The last step comes back to the key it
            // began at.
            var index = indexOnKey(((currentWeapon.numberKey + way * steps) % keys + keys) % keys);
            if (index < 0) continue;
            choose(index);
            return;
        }
    }

    void choose(int index)
    {
        if (index < 0 || index == choosedWeapon) return;
        // These three calls still have to see the old weapon, so they come before the index
        // changes.
        changeWeaponLaserState(false);
        homing.end(driversMarks);
        resetAutoShootValues();
        choosedWeapon = index;
        weaponChanged();
    }

    public void weaponChanged()
    {
        currentWeapon = weapons[choosedWeapon];
        if (hudManager) hudManager.setWeaponName(currentWeapon.Name, currentWeapon.ammoPerClip, currentWeapon.clipSize);
        updateAmmo();
        // Passes true whatever the weapon; checkParableTrayectory itself hides the arc for one
        // that doesn't use it.
        checkParableTrayectory(true);
        removeLocatedEnemiesIcons();
        checkCurrentWeaponCustomReticle();
        // Shows a cursor that was hidden and starts the new weapon's hiding delay from now.
        checkIfEnableWeaponCursor();
    }
}
