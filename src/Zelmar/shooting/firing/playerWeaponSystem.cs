namespace Zelmar;

/// <summary>
/// Fires one firearm and counts its ammo. It sits on a child of the object that poses the weapon, and is told by that
/// and by the character's manager when it is carried, aimed and fired.
/// </summary>
public partial class playerWeaponSystem : Component
{
    /// <summary>A weapon that was put away still finishes its burst and clears up its shells for so long.</summary>
    const float secondsOfUpdateAfterUse = 5;

    public SceneObject playerControllerGameObject;
    public SceneObject playerCameraGameObject;
    public weaponInfo weaponSettings = new();

    public AudioClip outOfAmmo;
    public AudioElement outOfAmmoAudioElement = new();
    public SceneObject weaponProjectile;
    /// <summary>What aiming rays meet, unless the manager has layers of its own.</summary>
    public LayerMask layer;
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;

    public string[] impactDecalList;
    public int impactDecalIndex;
    public string impactDecalName;
    public string mainDecalManagerName = "Decal Manager";
    public string mainNoiseMeshManagerName = "Noise Mesh Manager";
    public decalManager impactDecalManager;

    /// <summary>The holster is this bone of whoever gets the weapon.</summary>
    public bool useHumanBodyBonesEnum;
    public HumanBone weaponParentBone;

    // ---- marking what is aimed at; the manager does it

    public bool canMarkTargets;
    public List<string> tagListToMarkTargets = new();
    public LayerMask markTargetsLayer;
    public string markTargetName;
    public float maxDistanceToMarkTargets;
    public bool canMarkTargetsOnFirstPerson;
    public bool canMarkTargetsOnThirdPerson;
    public bool aimOnFirstPersonToMarkTarget;
    public bool useMarkTargetSound;
    public AudioClip markTargetSound;
    public AudioElement markTargetAudioElement = new();

    // ---- its neighbours

    public IKWeaponSystem IKWeaponManager;
    public playerWeaponsManager weaponsManager;
    public launchTrayectory parable;
    public Collider playerCollider;
    public Camera mainCamera;
    public Transform mainCameraTransform;
    public ClipPlayer weaponAnimation;
    public AudioSource weaponEffectsSource;

    // ---- events and links

    public bool useEventOnSetDualWeapon;
    public EventList eventOnSetRightWeapon = new();
    public EventList eventOnSetLeftWeapon = new();
    public bool useEventOnSetSingleWeapon;
    public EventList eventOnSetSingleWeapon = new();

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();
    public bool useRemoteEventOnObjectsFoundOnExplosion;
    public string remoteEventNameOnExplosion;

    public bool useAbilitiesListToEnableOnWeapon;
    public List<string> abilitiesListToEnableOnWeapon = new();
    public bool useAbilitiesListToDisableOnWeapon;
    public List<string> abilitiesListToDisableOnWeapon = new();

    public bool useObjectDurability;
    public float durabilityUsedOnAttack = 1;
    public durabilityInfo mainDurabilityInfo;

    // ---- state that others read

    public bool carryingWeaponInThirdPerson;
    public bool carryingWeaponInFirstPerson;
    public bool aimingInThirdPerson;
    public bool aimingInFirstPerson;
    public bool reloading;
    /// <summary>The first-person animator runs the reload.</summary>
    public bool reloadingWithAnimationActive;
    public bool usingDualWeapon;
    public bool usingRightHandDualWeapon;
    public bool currentWeapon;

    bool componentsInitialized;
    Transform originalParent;
    bool weaponHasAnimation;
    bool usingScreenSpaceCamera;
    float currentRaycastDistance;
    LayerMask currentLayerToCheck;
    float lastTimeWeaponActive;
    Routine updateWeaponCoroutine;

    /// <summary>Raised to the eye in third person; in first person it always is.</summary>
    bool readyToFire => aimingInThirdPerson || carryingWeaponInFirstPerson;
    bool inFirstPerson => weaponsManager.isFirstPersonActive();

    protected override void OnDisable() => putOutMuzzleLight();

    protected override void OnStart()
    {
        InitializeAudioElements();
        initializeComponents();
    }

    protected override void OnFrame() => runEffectTimers();

    public void InitializeAudioElements()
    {
        weaponSettings.InitializeAudioElements();
        outOfAmmoAudioElement.takeOver(outOfAmmo, null);
        markTargetAudioElement.takeOver(markTargetSound, null);
    }

    public void initializeComponents()
    {
        if (componentsInitialized || !IKWeaponManager || !weaponsManager) return;

        Name = $"{Name} ({weaponSettings.Name}) ";
        currentWeaponEffectsSource = weaponEffectsSource;
        setAmmoValues();

        originalParent = Transform.Parent;
        if (weaponSettings.weaponParent) hangOnHolster();
        enableHUD(false);

        weaponHasAnimation = hasFireClip || weaponSettings.useReloadAnimation;
        if (hasFireClip) weaponAnimation[weaponSettings.animation].Speed = weaponSettings.animationSpeed;

        recordStartValues();
        usingScreenSpaceCamera = weaponsManager.isUsingScreenSpaceCamera();
        currentRaycastDistance = weaponSettings.useInfiniteRaycastDistance ? float.PositiveInfinity : weaponSettings.maxRaycastDistance;
        currentLayerToCheck = weaponsManager.useCustomLayerToCheck ? weaponsManager.customLayerToCheck : layer;
        componentsInitialized = true;
    }

    /// <summary>The holstered poses go to the bone as well, so that they move with the body.</summary>
    void hangOnHolster()
    {
        if (!inFirstPerson) Transform.SetParent(weaponSettings.weaponParent);

        var holder = new SceneObject(weaponSettings.Name + " Keep Positions Parent", weaponSettings.weaponParent).Transform;
        var poses = IKWeaponManager.thirdPersonWeaponInfo;
        hang(poses.keepPosition, "Keep Position Single Weapon");
        hang(poses.rightHandDualWeaopnInfo?.keepPosition, "Keep Position Right Dual Weapon");
        hang(poses.leftHandDualWeaponInfo?.keepPosition, "Keep Position Left Dual Weapon");

        void hang(Transform pose, string poseName)
        {
            if (!pose) return;
            pose.SetParent(holder);
            pose.Name = poseName;
        }
    }

    // ---- after each physics step

    public void activateWeaponUpdate()
    {
        if (!SceneObject.ActiveInHierarchy) return;
        stopActivateWeaponUpdate();
        updateWeaponCoroutine = StartRoutine(updateWhileInUse());
    }

    public void stopActivateWeaponUpdate() => StopRoutine(updateWeaponCoroutine);
    public bool isWeaponUpdateActive() => updateWeaponCoroutine is { IsRunning: true };

    IEnumerator updateWhileInUse()
    {
        do
        {
            yield return Wait.PhysicsStep;
            updateWeaponState();
        }
        while (currentWeapon || Time.Now <= lastTimeWeaponActive + secondsOfUpdateAfterUse);
    }

    public void updateWeaponState()
    {
        if (readyToFire)
        {
            ejectShellsOfLastShot();
            if (!reloading)
            {
                if (hasFireClip && !magazineIsSpent) slide.finish(weaponAnimation, weaponSettings);
                else reloadIfEmpty();
            }
            lockHomingTarget();
            continueBurst();
        }
        checkDroppedShellsRemoval();
    }

    // ---- putting a weapon together

    public void setCharacter(SceneObject controller, SceneObject camera)
    {
        playerControllerGameObject = controller;
        playerCameraGameObject = camera;
    }

    public void setWeaponParent(Transform parent, Animator animator) =>
        weaponSettings.weaponParent = useHumanBodyBonesEnum && animator ? animator.GetBone(weaponParentBone) : parent;

    /// <summary>Finds its neighbours, once the pose component above knows its manager.</summary>
    public void getWeaponComponents()
    {
        IKWeaponManager = Transform.Parent.GetComponent<IKWeaponSystem>();
        weaponsManager = IKWeaponManager.weaponsManager;
        mainCameraTransform = weaponsManager.getMainCameraTransform();
        mainCamera = weaponsManager.getMainCamera();
        weaponEffectsSource = GetComponent<AudioSource>();
        weaponAnimation = GetComponent<ClipPlayer>();
        parable = GetComponentInChildren<launchTrayectory>();
        if (playerControllerGameObject) playerCollider = playerControllerGameObject.GetComponent<Collider>();
    }

    public void getImpactListInfo() => impactDecalList = shotSteps.listImpacts(mainDecalManagerName, ref impactDecalManager);
}
