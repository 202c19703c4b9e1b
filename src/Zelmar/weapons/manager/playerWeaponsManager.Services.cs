/*
 * Gives the weapons and the rest of the character one object to talk to. The switches store a flag
 * and do nothing else, so they take effect when other code next reads it. The queries return these
 * flags and the shared transforms, while the controller relays pass calls and values straight to
 * playerManager. Except for getPlayerGameObject, those relays do not test playerManager, so it
 * must be set before they are used. Settings for speed and running stay with the controller until
 * setPlayerControllerMovementOriginalValues takes them back.
 */
namespace Zelmar;

/// <summary>The one door between the weapons and the rest of the character: switches for others, relays for the weapons.</summary>
public partial class playerWeaponsManager
{
    /// <summary>
    /// The pause flags stop nothing by themselves here: they are reported through the matching
    /// queries, and a weapon has to ask before it acts.
    /// </summary>
    public bool pauseRecoilOnWeaponActive;
    public bool pauseWeaponReloadActive;
    public bool pauseWeaponAimMovementActive;
    public bool carryWeaponInLowerPositionActive;
    public bool ignoreCheckSurfaceCollisionThirdPerson;
    public bool ignoreCheckSurfaceCollisionFirstPerson;
    public bool ignoreNewAnimatorWeaponIDSettings = true;

    // ---- switches

    public void setGeneralWeaponsInputActiveState(bool state) => generalWeaponsInputActive = state;
    public void setFireWeaponsInputActiveState(bool state) => fireWeaponsInputActive = state;
    /// <summary>
    /// Governs checkNumberKeys alone; swipes, quick access slots and requests by name go on
    /// working.
    /// </summary>
    public void setChangeWeaponsWithNumberKeysActiveState(bool state) => changeWeaponsWithNumberKeysActive = state;
    public void setChangeWeaponsWithKeysActive(bool state) => changeWeaponsWithKeysActive = state;
    /// <summary>
    /// Raises or clears the flag without starting or ending a change. While it is up,
    /// checkNumberKeys makes no requests and pickWeapon does not silently select a new weapon.
    /// </summary>
    public void setChangingWeaponState(bool state) => changingWeapon = state;
    public void setOpenWeaponAttachmentsMenuPausedState(bool state) => openWeaponAttachmentsMenuPaused = state;
    public void setIgnoreCheckUsingDevicesOnWeaponAttachmentsActiveState(bool state) =>
        ignoreCheckUsingDevicesOnWeaponAttachmentsActive = state;
    public void setIgnoreCrouchWhileWeaponActiveState(bool state) => ignoreCrouchWhileWeaponActive = state;
    public void setPivotPointRotationActiveOnCurrentWeaponState(bool state) => pivotPointRotationActiveOnCurrentWeapon = state;
    public void seIgnoreUpperBodyRotationSystem(bool state) => ignoreUpperBodyRotationSystem = state;
    public void setPauseUpperBodyRotationSystemActiveState(bool state) => pauseUpperBodyRotationSystemActive = state;
    public void setPauseCurrentWeaponSwayMovementInputActiveState(bool state) => pauseCurrentWeaponSwayMovementInputActive = state;
    public void setPauseRecoilOnWeaponActiveState(bool state) => pauseRecoilOnWeaponActive = state;
    public void setPauseWeaponReloadActiveState(bool state) => pauseWeaponReloadActive = state;
    public void setPauseWeaponAimMovementActiveState(bool state) => pauseWeaponAimMovementActive = state;
    public void setCarryWeaponInLowerPositionActiveState(bool state) => carryWeaponInLowerPositionActive = state;
    /// <summary>
    /// Separate from the flag of the same name on grabObjectsManager, which is the one
    /// checkWeaponToChangeByIndex reads before it drops an object.
    /// </summary>
    public void setCarryingPhysicalObjectState(bool state) => carryingPhysicalObject = state;
    /// <summary>
    /// isPlayerRunning answers from this stored value and does not ask the controller, so it is
    /// only as current as the last call.
    /// </summary>
    public void setRunningState(bool state) => running = state;

    public void setUsedByAIState(bool state) => usedByAI = state;
    /// <summary>A player takes the character over.</summary>
    public void startOverride() => usedByAI = false;
    public void stopOverride() => usedByAI = true;
    /// <summary>
    /// The state is inverted: true means a player has control, the same as startOverride, and false
    /// gives the character back to the AI, like stopOverride.
    /// </summary>
    public void overrideTurretControlState(bool state) => usedByAI = !state;

    // ---- what the weapons ask

    public bool isIgnoreCrouchWhileWeaponActive() => ignoreCrouchWhileWeaponActive;
    public bool isIgnoreNewAnimatorWeaponIDSettings() => ignoreNewAnimatorWeaponIDSettings;
    public bool isPauseRecoilOnWeaponActive() => pauseRecoilOnWeaponActive;
    public bool isPauseWeaponReloadActive() => pauseWeaponReloadActive;
    public bool isPauseWeaponAimMovementActive() => pauseWeaponAimMovementActive;
    public bool isCarryWeaponInLowerPositionActive() => carryWeaponInLowerPositionActive;
    public bool isCheckToKeepWeaponAfterAimingWeaponFromShooting() => checkToKeepWeaponAfterAimingWeaponFromShooting;
    public bool isCarryingWeaponInThirdPerson() => carryingWeaponInThirdPerson;
    public bool isAimingInThirdPerson() => aimingInThirdPerson;
    /// <summary>
    /// The same flag lets checkIfChangeWeapon animate a change; while it is false, switches there
    /// are silent.
    /// </summary>
    public bool canPlayerMove() => canMove;
    public bool isPlayerRunning() => running;
    public bool isPlayerOnGround() => playerOnGround;

    public IKSystem getIKSystem() => IKManager;
    public Transform getRightHandTransform() => rightHandTransform;
    public Transform getLeftHandTransform() => leftHandTransform;
    public Transform getRightHandMountPoint() => rightHandMountPoint;
    public Transform getLeftHandMountPoint() => leftHandMountPoint;
    public Transform getTemporalParentForWeapons() => temporalParentForWeapons;
    public Transform getWeaponsParent() => weaponsParent;
    public playerScreenObjectivesSystem getPlayerScreenObjectivesManager() => playerScreenObjectivesManager;

    // ---- the controller

    public SceneObject getPlayerGameObject() => playerManager ? playerManager.SceneObject : SceneObject;

    /// <summary>
    /// Null if the controller has no such parent object; callers must allow for that.
    /// </summary>
    public Transform getPlayerManagersParentGameObject() =>
        playerManager.playerManagersParentGameObject ? playerManager.playerManagersParentGameObject.Transform : null;

    public Vector3 getCurrentNormal() => playerManager.getCurrentNormal();
    public bool isPlayerOnZeroGravityMode() => playerManager.zeroGravityModeOn;
    public bool isPlayerCrouching() => playerManager.crouching;
    /// <summary>
    /// Ladders and wall running count as ground here, so a character on a ladder gives true
    /// although isPlayerOnGround may give false. Choose between the two according to whether the
    /// weapon needs real ground or just a hold.
    /// </summary>
    public bool isPlayerOnGroundForWeapons() => playerOnGround || playerManager.ladderFound || playerManager.wallRunningActive;
    public bool isPlayerMoving() => playerManager.isPlayerMoving(0);
    public bool isObstacleToAvoidMovementFound() => playerManager.obstacleToAvoidMovementFound;
    public bool isActionActiveInPlayer() => playerManager.actionActive;

    public void activateCrouch() => playerManager.crouch();
    public void activateCustomAction(string actionName) => playerManager.activateCustomAction(actionName);
    public void externalForce(Vector3 direction) => playerManager.externalForce(direction);
    public void setVisibleToAIState(bool state) => playerManager.visibleToAI = state;
    public void setCurrentCrouchID(int newValue) => playerManager.currentCrouchID = newValue;
    public void setPlayerControllerCurrentIdleIDValue(int newValue) => playerManager.currentIdleID = newValue;

    public void setCurrentWeaponID(int newValue)
    {
        // Stored before the update call, which would otherwise run with the previous ID.
        playerManager.currentWeaponID = newValue;
        playerManager.updateWeaponID();
    }

    /// <summary>
    /// Hold is given this manager as the holder, and LetGo below names the same one to end it. The
    /// speed is passed on even when useNewCarrySpeed is false; that flag goes along as the last
    /// argument.
    /// </summary>
    public void setPlayerControllerMovementValues(bool useNewCarrySpeed, float newCarrySpeed) =>
        playerManager.gaitPace.Hold(this, newCarrySpeed, useNewCarrySpeed);

    /// <summary>
    /// A temporary setting: original is false here, and true only in the reset below.
    /// </summary>
    public void setPlayerControllerCanRunValue(bool canRun) => setCanRun(canRun, original: false);

    /// <summary>
    /// Takes back both the carry speed and the run setting. Call it when a weapon's values should
    /// no longer apply, since nothing else among these relays lets go of the speed.
    /// </summary>
    public void setPlayerControllerMovementOriginalValues()
    {
        playerManager.gaitPace.LetGo(this);
        setCanRun(false, original: true);
    }

    /// <summary>
    /// Sets it for first and third person: otherwise what was set in one view would be back after a look through the other.
    /// </summary>
    void setCanRun(bool canRun, bool original)
    {
        playerManager.setNoAnimatorCanRunState(canRun, original);
        playerManager.setAnimatorCanRunState(canRun, original);
    }
}
