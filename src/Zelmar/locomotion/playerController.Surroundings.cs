/*
 * Keeps what vehicles, platforms, devices, menus and fights report about the character, so that
 * the controller and outside code can ask for it later. The plain setters store one value and
 * leave related values alone, so a caller who needs two of them changed makes two calls. Entering
 * or leaving a vehicle does more: it also ends a fall, stops the animator's movement and tells the
 * animator and the camera. Setters with "Original" in their name copy a remembered value back over
 * the current one. The camera manager and the icon manager are optional, and calls meant for them
 * are dropped when they are missing.
 */
namespace Zelmar;

/// <summary>What others tell the character, and ask of it: vehicles, platforms, devices, menus, fights, who can see it.</summary>
public partial class playerController
{
    // ---- vehicles

    public void setDrivingState(bool state, SceneObject vehicle, string vehicleName, Transform vehicleCameraControllerTransform)
    {
        driving = state;
        // Vehicle and name are taken only on entering. On leaving, both arguments are ignored and
        // the stored values cleared, so no reference to the vehicle stays behind here.
        currentVehicle = state ? vehicle : null;
        currentVehicleName = state ? vehicleName : "";
        // Stored as passed on leaving too, so the caller decides what
        // getCurrentVehicleCameraControllerTransform returns after the ride.
        currentVehicleCameraControllerTransform = vehicleCameraControllerTransform;
        // Runs on getting in and on getting out, and before the ground state is set, so that a
        // fall under way is closed first.
        endFall();
        if (state) playerOnGround = true; // in a seat: who came flying gets up from it like anybody else
        stopAnimatorMovement();
        // Animator and camera manager may both be missing; the driving state above is stored
        // either way.
        if (animator) animator.SetBool(drivingAnimatorName, state);
        if (playerCameraManager) playerCameraManager.setDrivingState(state);
    }

    public bool isPlayerDriving() => driving;
    public SceneObject getCurrentVehicle() => currentVehicle;
    public string getCurrentVehicleName() => currentVehicleName;
    public Transform getCurrentVehicleCameraControllerTransform() => currentVehicleCameraControllerTransform;
    /// <summary>
    /// Independent of setDrivingState, which neither sets nor clears it. With driving and
    /// drivingRemotely both true, isPlayerDriving answers true but isInVehicle false.
    /// </summary>
    public void setDrivingRemotelyState(bool state) => drivingRemotely = state;
    public bool isDrivingRemotely() => drivingRemotely;
    /// <summary>Not for somebody who drives from afar: for friend and foe he stands where he stood.</summary>
    public bool isInVehicle => driving && !drivingRemotely;
    public void setOverridingElementState(bool state) => overridingElement = state;
    public bool isOverridingElement() => overridingElement;
    /// <summary>
    /// Kept apart from currentVehicle: setDrivingState does not touch it, so getting in or out
    /// leaves it as it is.
    /// </summary>
    public void setTemporalVehicle(SceneObject newVehicle) => currentTemporaVehicle = newVehicle;
    public SceneObject getTemporalVehicle() => currentTemporaVehicle;
    public void setCanCharacterGetOnVehiclesState(bool state) => canGetOnVehicles = state;
    public bool canCharacterGetOnVehicles() => canGetOnVehicles;
    /// <summary>
    /// Copies the remembered value back, which may be false as well: this restores a permission and
    /// does not grant one.
    /// </summary>
    public void setOriginalCanCharacterGetOnVehiclesState() => canGetOnVehicles = originalCanCharacterGetOnVehiclesState;
    public void setCanDriveState(bool state) => canDrive = state;
    public bool canCharacterDrive() => canDrive;
    public void setOriginalCanDriveState() => canDrive = originalCanDrive;
    public void setActionToGetOnVehicleActiveState(bool state) => actionToGetOnVehicleActive = state;
    public bool isActionToGetOnVehicleActive() => actionToGetOnVehicleActive;
    public void setActionToGetOffFromVehicleActiveState(bool state) => actionToGetOffFromVehicleActive = state;
    public bool isActionToGetOffFromVehicleActive() => actionToGetOffFromVehicleActive;
    public void setMovingInsideVehicleState(bool state) => movingInsideVehicle = state;
    /// <summary>
    /// Stores only the force and leaves movingInsideVehicle as it is; the bool overload does the
    /// reverse.
    /// </summary>
    public void setMovingInsideVehicleState(Vector3 externalForceInsideVehicleValue) =>
        externalForceInsideVehicle = externalForceInsideVehicleValue;
    public bool isMovingInsideVehicle() => movingInsideVehicle;

    // ---- platforms

    /// <summary>Carries the character and its camera along with something, or lets them go.</summary>
    public void setPlayerAndCameraParent(Transform newParent)
    {
        // The body is not attached in this method itself: the camera manager gets the parent, and
        // without a manager the parent is only recorded in the two fields below.
        if (playerCameraManager) playerCameraManager.setPlayerAndCameraParent(newParent);
        // The reference becomes a flag: an existing parent gives true, null gives false. Passing
        // null is therefore the way to let go.
        playerSetAsChildOfParent = newParent;
        currentTemporalPlayerParent = newParent;
    }

    public Transform getCurrentTemporalPlayerParent() => currentTemporalPlayerParent;
    public bool isPlayerSetAsChildOfParent() => playerSetAsChildOfParent;
    /// <summary>
    /// Changes the flag alone. currentTemporalPlayerParent keeps its value, so the two can disagree
    /// until setPlayerAndCameraParent is called again.
    /// </summary>
    public void setPlayerSetAsChildOfParentState(bool state) => playerSetAsChildOfParent = state;
    public void setMovingOnPlatformActiveState(bool state) => movingOnPlatformActive = state;
    public bool isMovingOnPlatformActive() => movingOnPlatformActive;
    public SceneObject getPlayerManagersParentGameObject() => playerManagersParentGameObject;

    // ---- devices, menus, pause

    public void setUsingDeviceState(bool state)
    {
        usingDevice = state;
        // Called on starting and on stopping, so the time since the last movement is counted
        // afresh from either moment.
        setLastTimeMoved();
    }

    public void setGamePausedState(bool state)
    {
        gamePaused = state;
        setLastTimeMoved();
    }

    public void setUsingSubMenuState(bool state) => usingSubMenu = state;
    public void setPlayerMenuActiveState(bool state) => playerMenuActive = state;
    public bool isUsingDevice() => usingDevice;
    public bool isUsingSubMenu() => usingSubMenu;
    public bool isPlayerMenuActive() => playerMenuActive;
    public bool isGamePaused() => gamePaused;
    /// <summary>Whoever paused the character with a higher priority is the one to release it.</summary>
    public void setPauseCharacterPriorityValue(int newValue) => pauseCharacterPriority = newValue;
    public int getPauseCharacterPriorityValue() => pauseCharacterPriority;

    // ---- fighting

    public bool isPlayerUsingWeapons() => weaponsManagerLocated && weaponsManager.isUsingWeapons();
    /// <summary>
    /// Aiming powers and using them are separate flags; neither setter touches the other.
    /// </summary>
    public void setAimingPowersState(bool state) => aimingPowers = state;
    public void setUsingPowersState(bool state) => usingPowers = state;
    public bool isPlayerUsingPowers() => usingPowers;
    public void setUsingFreeFireModeState(bool state) => usingFreeFireMode = state;
    public bool isUsingFreeFireMode() => usingFreeFireMode;
    public void setUsingAbilityActiveState(bool state) => usingAbilityActive = state;
    public bool isUsingAbilityActive() => usingAbilityActive;
    public void setPlayerUsingMeleeWeaponsState(bool state) => playerUsingMeleeWeapons = state;
    public bool isPlayerUsingMeleeWeapons() => playerUsingMeleeWeapons;
    public void setPlayerMeleeWeaponThrownState(bool state) => playerMeleeWeaponThrown = state;
    public bool isPlayerMeleeWeaponThrown() => playerMeleeWeaponThrown;
    public void setUsingCloseCombatActiveState(bool state) => usingCloseCombatActive = state;
    public bool isUsingCloseCombatActive() => usingCloseCombatActive;
    public void setCloseCombatAttackInProcessState(bool state) => closeCombatAttackInProcess = state;
    public bool iscloseCombatAttackInProcess() => closeCombatAttackInProcess;
    /// <summary>
    /// Stores a point in time, not a duration: the time since the last shot is Time.Now less this
    /// value.
    /// </summary>
    public void setLastTimeFiring() => lastTimeFiring = Time.Now;
    public float getLastTimeFiring() => lastTimeFiring;

    public void setCheckToKeepWeaponAfterAimingWeaponFromShootingState(bool state)
    {
        checkToKeepWeaponAfterAimingWeaponFromShooting = state;
        // Only switching off sets the time, so it marks the end of the check. A repeated false
        // moves it forward again.
        if (!state) lastTimeCheckToKeepWeapon = Time.Now;
    }

    public bool isCheckToKeepWeaponAfterAimingWeaponFromShooting() => checkToKeepWeaponAfterAimingWeaponFromShooting;
    public void setIgnoreLookInCameraDirectionOnFreeFireActiveState(bool state) => ignoreLookInCameraDirectionOnFreeFireActive = state;

    // ---- who can see it

    public void setVisibleToAIState(bool state) => visibleToAI = state;
    public bool isCharacterInVisibleState() => visibleToAI;
    public void setStealthModeActiveState(bool state) => stealthModeActive = state;
    public bool isCharacterInStealthMode() => stealthModeActive;

    public void setCharacterStateIcon(string stateName)
    {
        if (characterStateIconManager) characterStateIconManager.setCharacterStateIcon(stateName);
    }

    public void disableCharacterStateIcon()
    {
        if (characterStateIconManager) characterStateIconManager.disableCharacterStateIcon();
    }
}
