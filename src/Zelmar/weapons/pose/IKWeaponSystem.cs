namespace Zelmar;

/// <summary>
/// Holds one firearm in its poses: holstered, carried, aimed, lowered, kicking, reloading. It moves the weapon, which is a child
/// object with the firing component, and tells the IK pass where the hands belong.
/// </summary>
public partial class IKWeaponSystem : weaponObjectInfo
{
    public IKWeaponInfo thirdPersonWeaponInfo = new();
    public IKWeaponInfo firstPersonWeaponInfo = new();

    public SceneObject weaponGameObject;
    public Transform weaponTransform;
    public playerWeaponSystem weaponSystemManager;
    public playerWeaponsManager weaponsManager;
    public SceneObject player;
    /// <summary>What lowers the weapon when it is in front of the muzzle, and what a blow can hit.</summary>
    public LayerMask layer;

    public bool hideWeaponIfKeptInThirdPerson;
    public bool canBeDropped = true;
    public bool canUnlockCursor;
    public bool canUnlockCursorOnThirdPerson;
    public bool disableHUDWhenCursorUnlocked;

    // ---- aiming

    public bool canAimInFirstPerson;
    public float aimFovValue;
    public float aimFovSpeed;
    public bool useLowerRotationSpeedAimed;
    public float verticalRotationSpeedAimedInFirstPerson = 4;
    public float horizontalRotationSpeedAimedInFirstPerson = 4;
    public bool useLowerRotationSpeedAimedThirdPerson;
    public float verticalRotationSpeedAimedInThirdPerson = 4;
    public float horizontalRotationSpeedAimedInThirdPerson = 4;

    public bool headLookWhenAiming;
    public float headLookSpeed;
    public Transform headLookTarget;
    public Transform currentHeadLookTarget;

    // ---- the character's animation and upper body

    public bool setNewAnimatorWeaponID;
    public int newAnimatorWeaponID;
    public bool setNewAnimatorDualWeaponID = true;
    public int newAnimatorDualWeaponID;
    public bool setNewAnimatorCrouchID;
    public int newAnimatorCrouchID;
    public bool ignoreCrouchWhileWeaponActive = true;
    public bool pivotPointRotationActive = true;

    /// <summary>Degrees by which the chest turns sideways behind the aimed weapon.</summary>
    public float extraRotation;
    public bool setUpperBodyBendingMultiplier;
    public float horizontalBendingMultiplier = 1;
    public float verticalBendingMultiplier = 1;
    public bool followFullRotationPointDirection;
    public Vector2 followFullRotationClampX = new(80, 80);
    public Vector2 followFullRotationClampY = new(40, 1);
    public Vector2 followFullRotationClampZ = new(80, 80);
    public bool useNewMaxAngleDifference;
    public float horizontalMaxAngleDifference = 90;
    public float verticalMaxAngleDifference = 90;
    public bool usingWeaponRotationPoint;

    // ---- state

    /// <summary>The character owns it.</summary>
    public bool weaponEnabled;
    public bool currentWeapon;
    /// <summary>Drawn or on its way to the hands: what was asked for.</summary>
    public bool carrying;
    /// <summary>What <see cref="carrying"/> was when the weapon last arrived.</summary>
    public bool carryingWeapon;
    public bool aiming;
    /// <summary>
    /// It is being drawn, holstered, aimed or reloaded; the small changes of pose don't count. Such a movement sets this as it begins, and
    /// whatever ends it clears it: see <see cref="comeToRest"/>.
    /// </summary>
    public bool moving;
    public bool aimingWeaponInProcess;
    public float lastTimeMoved;

    bool startInitialized;
    bool componentsInitialized;
    bool weaponRotationPointHolderInitialized;
    float lastTimeWeaponActive;
    Routine updateWeaponCoroutine;

    /// <summary>For so long a weapon that was put away goes on updating.</summary>
    const float updateAfterLastUse = 5;

    IKWeaponInfo viewInfo => infoOf(isFirstPersonActive());
    IKWeaponInfo infoOf(bool firstPerson) => firstPerson ? firstPersonWeaponInfo : thirdPersonWeaponInfo;

    /// <summary>Half of a pair takes its poses from the record of its hand.</summary>
    weaponPoses posesOf(IKWeaponInfo view) => isUsingDualWeapon() ? view.getHandInfo(usingRightHandDualWeapon) : view;
    weaponPoses thirdPersonPoses => posesOf(thirdPersonWeaponInfo);
    weaponPoses firstPersonPoses => posesOf(firstPersonWeaponInfo);

    protected override void OnStart() => initializeComponents();

    public void initializeComponents()
    {
        if (componentsInitialized || !weaponGameObject || !weaponSystemManager || !weaponsManager) return;
        var mesh = weaponSystemManager.weaponSettings.weaponMesh;
        if (mesh) mainWeaponMeshTransform = mesh.Transform;
        weaponTransform = weaponGameObject.Transform;
        thirdPersonWeaponInfo.weapon = firstPersonWeaponInfo.weapon = weaponGameObject;
        thirdPersonWeaponInfo.InitializeAudioElements();
        firstPersonWeaponInfo.InitializeAudioElements();
        setCurrentSwayInfo(true);

        useRunPositionThirdPerson = thirdPersonWeaponInfo.useRunPosition;
        useRunPositionFirstPerson = firstPersonWeaponInfo.useRunPosition;
        useNewFovOnRunThirdPerson = thirdPersonWeaponInfo.useNewFovOnRun;
        useNewFovOnRunFirstPerson = firstPersonWeaponInfo.useNewFovOnRun;

        usingWeaponRotationPoint = thirdPersonWeaponInfo.useWeaponRotationPoint;
        if (usingWeaponRotationPoint) checkWeaponRotationPointHolderInitialized();
        currentHeadLookTarget = usingWeaponRotationPoint ? thirdPersonWeaponInfo.weaponRotationPointHeadLookTarget : headLookTarget;

        activateWeaponUpdate();
        componentsInitialized = true;
    }

    public void setWeaponSystemManager()
    {
        weaponSystemManager = weaponGameObject.GetComponent<playerWeaponSystem>();
        if (!weaponSystemManager || !weaponSystemManager.playerControllerGameObject) return;
        weaponsManager = weaponSystemManager.playerControllerGameObject.GetComponent<playerWeaponsManager>();
    }

    public void checkWeaponBuilder()
    {
        var builder = GetComponent<weaponBuilder>();
        if (builder) builder.checkWeaponBuilder(weaponsManager);
    }

    /// <summary>
    /// Lays what holds the weapon while it is aimed onto this object, while the body is at rest: so a pose means the same place below
    /// either.
    /// </summary>
    public void checkWeaponRotationPointHolderInitialized()
    {
        if (weaponRotationPointHolderInitialized) return;
        weaponRotationPointHolderInitialized = true;
        alignHolder(thirdPersonWeaponInfo);
        if (thirdPersonWeaponInfo.rightHandDualWeaopnInfo.useDualRotationPoint) alignHolder(thirdPersonWeaponInfo.rightHandDualWeaopnInfo);
        if (thirdPersonWeaponInfo.leftHandDualWeaponInfo.useDualRotationPoint) alignHolder(thirdPersonWeaponInfo.leftHandDualWeaponInfo);

        void alignHolder(weaponPoses poses) => placeAt(poses.weaponRotationPointHolder, Transform);
    }

    // ---- the update, which runs only around the time in which the weapon is in use

    public void activateWeaponUpdate()
    {
        if (!SceneObject.ActiveInHierarchy) return;
        stopActivateWeaponUpdate();
        updateWeaponCoroutine = StartRoutine(updateWeaponStateCoroutine());
    }

    public void stopActivateWeaponUpdate() => StopRoutine(updateWeaponCoroutine);
    public bool isWeaponUpdateActive() => updateWeaponCoroutine is { IsRunning: true };

    IEnumerator updateWeaponStateCoroutine()
    {
        do
        {
            yield return Wait.PhysicsStep;
            if (!startInitialized) takeFirstStep();
            updateWeaponState();
        }
        while (currentWeapon || Time.Now <= lastTimeWeaponActive + updateAfterLastUse);
    }

    void takeFirstStep()
    {
        setInitialWeaponState();
        startInitialized = true;
        lastTimeWeaponActive = Time.Now;
        if (!carrying) setWeaponParent(false);
    }

    public void setInitialWeaponState()
    {
        if (!weaponEnabled || hideWeaponIfKeptInThirdPerson && !carrying) enableOrDisableWeaponMesh(false);
    }

    // ---- what others ask and tell

    /// <summary>A weapon that is lowered before a wall still fires in first person.</summary>
    public bool weaponCanFire() => !(surfaceDetected && weaponSystemManager.aimingInThirdPerson);

    public bool isFirstPersonActive() => weaponsManager && weaponsManager.isFirstPersonActive();
    public bool isPlayerCrouching() => weaponsManager.isPlayerCrouching();
    public bool isCurrentWeapon() => currentWeapon;
    public bool isWeaponEnabled() => weaponEnabled;
    public bool isAimingWeapon() => aiming;
    public bool isPlayerCarringWeapon() => carryingWeapon;
    public bool isWeaponMoving() => moving;
    public bool isAimingWeaponInProcess() => aimingWeaponInProcess;
    public playerWeaponSystem getWeaponSystemManager() => weaponSystemManager;
    public playerWeaponsManager getPlayerWeaponsManager() => weaponsManager;
    public SceneObject getPlayerGameObject() => player;

    public void setPlayer(SceneObject newPlayer) => player = newPlayer;
    public void setLastTimeMoved() => lastTimeMoved = Time.Now;
    public void setWeaponMovingState(bool state) => moving = state;
    public void enableOrDisableWeaponMesh(bool state) => weaponSystemManager.enableOrDisableWeaponMesh(state);
    public void resetWeaponMeshTransform() => weaponSystemManager.resetWeaponMeshTransform();
    public void activateCustomAction(string actionName) => weaponsManager.activateCustomAction(actionName);

    public void setWeaponEnabledState(bool state)
    {
        weaponEnabled = state;
        weaponSystemManager.checkEventsOnWeaponActivatedOrDeactivated(state);
    }

    public void setCurrentWeaponState(bool state)
    {
        currentWeapon = state;
        weaponSystemManager.setCurrentWeaponState(state);
        if (state) return;
        lastTimeWeaponActive = Time.Now;
        IKPausedOnHandsActive = false;
    }

    public bool isUseReticleOnAimingEnabled() => isFirstPersonActive()
        ? weaponSystemManager.weaponSettings.useAimReticleFirstPerson
        : weaponSystemManager.weaponSettings.useAimReticleThirdPerson;

    public bool isUseReticleEnabled() => isFirstPersonActive()
        ? weaponSystemManager.weaponSettings.useReticleFirstPerson
        : weaponSystemManager.weaponSettings.useReticleThirdPerson;
}
