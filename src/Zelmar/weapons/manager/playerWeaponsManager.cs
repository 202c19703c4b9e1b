namespace Zelmar;

/// <summary>
/// A character's firearms: which it has, which is in its hands, and what it does with it. A weapon of the list is
/// <i>owned</i> or not, <i>current</i> when it is the selected one, and <i>drawn</i> or <i>kept</i> on the body.
/// Each file of the class has the settings of its own subject; this one has what they all look at.
/// </summary>
public partial class playerWeaponsManager : Component
{
    /// <summary>Firearms may be used at all.</summary>
    public bool weaponsModeActive;
    public bool usedByAI;
    public bool showDebugLog;

    // ---- the list and the current weapon

    /// <summary>Owned or not; a weapon never leaves it while the game runs.</summary>
    public List<IKWeaponSystem> weaponsList = new();
    public int weaponListCount;
    public bool anyWeaponAvailable;
    /// <summary>Place in the list of the current weapon; during a change, of the one to come.</summary>
    public int choosedWeapon;
    public IKWeaponSystem currentIKWeapon;
    public playerWeaponSystem currentWeaponSystem;
    public bool currentIKWeaponLocated;
    public string currentWeaponName;

    // ---- what the character does with it

    public bool carryingWeaponInThirdPerson;
    public bool carryingWeaponInFirstPerson;
    public bool aimingInThirdPerson;
    public bool aimingInFirstPerson;
    public bool shootingSingleWeapon;
    public bool reloadingWithAnimationActive;
    public float lastTimeReload;
    public float lastTimeFired;
    public float lastTimeWeaponUsed;
    public float lastTimeDrawWeapon;

    // ---- the character, as last seen

    public bool isThirdPersonView;
    public bool running;
    public bool canMove;
    public bool playerOnGround;
    public bool playerIsDead;
    public bool playerCurrentlyBusy;
    public bool carryingPhysicalObject;

    // ---- its other parts

    public playerController playerManager;
    public playerCamera playerCameraManager;
    public headBob headBobManager;
    public playerInputManager playerInput;
    public IKSystem IKManager;
    public upperBodyRotationSystem upperBodyRotationManager;
    public headTrack headTrackManager;
    public grabObjects grabObjectsManager;
    public inventoryManager playerInventoryManager;
    public inventoryListManager mainInventoryListManager;
    public usingDevicesSystem usingDevicesManager;
    public menuPause pauseManager;
    public playerScreenObjectivesSystem playerScreenObjectivesManager;
    public Collider mainCollider;
    public ragdollActivator ragdollManager;
    public weaponListManager mainWeaponListManager;
    public simpleSniperSightSystem mainSimpleSniperSightSystem;
    public SceneObject cameraController;

    /// <summary>After a reload no weapon is changed or dropped for that many seconds.</summary>
    const float restAfterReload = 0.5f;
    const float reloadActionLength = 0.8f;

    /// <summary>The current weapon, or the right and then the left one of a pair. Walking them makes no garbage.</summary>
    weaponPair weaponsInHand => usingDualWeapon ? pair : new(currentIKWeapon, null);
    weaponPair pair => new(currentRightIKWeapon, currentLeftIkWeapon);

    /// <summary>The weapon that speaks for both of a pair: the right one.</summary>
    IKWeaponSystem leadingWeapon => usingDualWeapon ? currentRightIKWeapon : currentIKWeapon;

    bool currentWeaponIsSelected => currentIKWeapon && currentIKWeapon.currentWeapon;
    bool drawnInThisView => isThirdPersonView ? carryingWeaponInThirdPerson : carryingWeaponInFirstPerson;
    bool weaponsLiveInInventory => storePickedWeaponsOnInventory && playerInventoryManager;
    bool freeToUseWeapons => canMove && weaponsModeActive && !playerIsBusy() && anyWeaponAvailable;

    /// <summary>Nothing is under way that a change or a drop would cut short.</summary>
    bool weaponIsAtRest =>
        !reloadingWithAnimationActive && !weaponsAreMoving() && !playerManager.gamePaused &&
        !(currentIKWeapon && (currentIKWeapon.moving || currentIKWeapon.isReloadingWeapon()));

    bool readyToChangeWeapon => weaponIsAtRest && (lastTimeReload <= 0 || Time.Now > lastTimeReload + restAfterReload);

    public bool isFirstPersonActive() => playerCameraManager && playerCameraManager.isFirstPersonActive();
    public void checkTypeView() => isThirdPersonView = !isFirstPersonActive();
    public bool isCameraTypeFree() => playerCameraManager.isCameraTypeFree();

    public bool isPlayerCarringWeapon() => usingDualWeapon
        ? hasPair && currentRightIKWeapon.carryingWeapon && currentLeftIkWeapon.carryingWeapon
        : currentIKWeapon && currentIKWeapon.carryingWeapon;

    public bool isUsingWeapons() => carryingWeaponInFirstPerson || carryingWeaponInThirdPerson;
    public bool isAimingWeapons() => aimingInFirstPerson || aimingInThirdPerson;
    public bool isCharacterShooting() => usingDualWeapon ? shootingRightWeapon || shootingLeftWeapon : shootingSingleWeapon;

    public void setShootingState(bool state)
    {
        if (usingDualWeapon) shootingRightWeapon = shootingLeftWeapon = state;
        else shootingSingleWeapon = state;
    }

    public bool weaponsAreMoving() => changingWeapon || keepingWeapon;
    public bool currentWeaponIsMoving() => weaponsInHand.anyMoving;
    public bool checkIfWeaponStateIsBusy() => currentWeaponIsMoving() || !isPlayerCarringWeapon();
    public bool currentWeaponWithHandsInPosition() => currentIKWeapon && currentIKWeapon.thirdPersonWeaponInfo.handsInPosition;

    /// <summary>Whether the weapons would let something else have the hands now.</summary>
    public bool checkPlayerIsNotCarringWeapons() => !checkIfWeaponsAvailable() || weaponIsAtRest;

    public bool playerIsBusy() =>
        carryingPhysicalObject || editingWeaponAttachments ||
        playerManager && (playerManager.usingDevice || playerManager.usingSubMenu || playerManager.playerMenuActive);

    public bool canUseInput() => !playerManager.closeCombatAttackInProcess;
    public bool canUseWeapons() => weaponsModeActive;
    public bool isWeaponsModeActive() => weaponsModeActive;
    public void updateCanMoveValue() => canMove = !playerIsDead && playerManager && playerManager.canMove;
    public string getCurrentWeaponName() => currentWeaponName;

    // ---- moments

    public void setLastTimeUsed() => lastTimeWeaponUsed = Time.Now;

    public void setLastTimeFired()
    {
        lastTimeFired = Time.Now;
        if (playerManager) playerManager.setLastTimeFiring();
    }

    public float getLastTimeFired() => lastTimeFired;

    public void setLastTimeMoved()
    {
        foreach (var weapon in weaponsInHand) weapon.setLastTimeMoved();
    }

    /// <summary>Time spent in a menu or at a device does not count as idle time.</summary>
    public void setGamePausedState(bool state) => restartIdleTime();
    public void setUsingDeviceState(bool state) => restartIdleTime();

    void restartIdleTime()
    {
        setLastTimeFired();
        setLastTimeMoved();
    }

    public void setReloadingWithAnimationActiveState(bool state)
    {
        reloadingWithAnimationActive = state;
        if (!state) setLastTimeReload();
    }

    public void setLastTimeReload() => lastTimeReload = Time.Now;
    public float getLastTimeReload() => lastTimeReload;
    public bool isReloadingWithAnimationActive() => reloadingWithAnimationActive;

    public bool reloadingActionNotActive()
    {
        if (Time.Now > lastTimeReload + reloadActionLength) lastTimeReload = 0;
        return lastTimeReload <= 0;
    }

    static void show(SceneObject thing, bool state)
    {
        if (thing && thing.ActiveSelf != state) thing.SetActive(state);
    }

    static bool isShown(SceneObject thing) => thing && thing.ActiveSelf;

    /// <summary>Up to two weapons; a missing one is passed over.</summary>
    struct weaponPair(IKWeaponSystem first, IKWeaponSystem second)
    {
        int visited;

        public readonly bool anyMoving => first && first.moving || second && second.moving;
        public readonly bool contains(IKWeaponSystem weapon) => weapon && (weapon == first || weapon == second);

        public readonly bool any(Func<IKWeaponSystem, bool> holds) => first && holds(first) || second && holds(second);

        public readonly weaponPair GetEnumerator() => this;
        public readonly IKWeaponSystem Current => visited == 1 ? first : second;

        public bool MoveNext()
        {
            while (++visited <= 2)
                if (Current) return true;
            return false;
        }
    }
}
