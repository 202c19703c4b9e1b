namespace Zelmar;

/// <summary>
/// A magazine, muzzles and the effects of a shot, without a pose or a place in the list of firearms. What a
/// <see cref="simpleWeaponSystem"/> and a mounted <see cref="weaponSystem"/> have in common; they differ in who pulls the trigger.
/// </summary>
public abstract partial class lightWeaponSystem : Component
{
    public SceneObject weaponProjectile;
    /// <summary>What all its rays meet.</summary>
    public LayerMask layer;
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;
    public AudioClip outOfAmmo;
    public AudioElement outOfAmmoAudioElement = new();

    public string[] impactDecalList;
    public int impactDecalIndex;
    public string impactDecalName;
    public bool getImpactListEveryFrame;
    public string mainDecalManagerName = "Decal Manager";
    public string mainNoiseMeshManagerName = "Noise Mesh Manager";
    public decalManager impactDecalManager;

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();
    public bool useRemoteEventOnObjectsFoundOnExplosion;
    public string remoteEventNameOnExplosion;

    // ---- the shooter; what is left empty is asked of the manager

    public SceneObject playerControllerGameObject;
    /// <summary>The camera's rig. Arcs rise along its up.</summary>
    public SceneObject playerCameraGameObject;
    public Collider playerCollider;
    public Transform mainCameraTransform;
    public Camera mainCamera;

    public AudioSource weaponsEffectsSource;
    public ClipPlayer weaponAnimation;

    float lastShoot;
    bool started;

    /// <summary>The settings of either kind.</summary>
    public abstract weaponInfo settings { get; }
    protected abstract playerWeaponsManager manager { get; }

    protected bool fireIntervalIsOver => Time.Now > lastShoot + settings.fireRate;
    protected bool inFirstPerson => manager && manager.isFirstPersonActive();

    protected override void OnStart() => startOnce();

    /// <summary>An owner may switch it on and fire in the same frame, before the start has come.</summary>
    protected void startOnce()
    {
        if (started) return;
        started = true;
        InitializeAudioElements();
        takeStartAmmo();
        if (weaponHasAnimation) weaponAnimation[settings.animation].Speed = settings.animationSpeed;
        originalWeaponSpeed = weaponSpeed;
    }

    public virtual void InitializeAudioElements()
    {
        settings.InitializeAudioElements();
        outOfAmmoAudioElement.takeOver(outOfAmmo, null);
    }

    protected void findShooter()
    {
        if (!playerControllerGameObject) playerControllerGameObject = manager.SceneObject;
        if (!playerCameraGameObject && manager.playerCameraManager) playerCameraGameObject = manager.playerCameraManager.SceneObject;
        if (!playerCollider) playerCollider = playerControllerGameObject.GetComponent<Collider>();
        if (!mainCameraTransform) mainCameraTransform = manager.getMainCameraTransform();
        if (!mainCameraTransform) mainCameraTransform = Transform; // without a view it is aimed by its barrel
        if (!mainCamera) mainCamera = manager.getMainCamera();
    }

    /// <summary>What follows a shot: its shells, and then the slide's way back or the reload.</summary>
    protected void followUpShot()
    {
        if (!shellCreated && !(weaponHasAnimation && weaponAnimation.IsPlaying(settings.animation))) createShells();
        if (reloading) return;

        if (!remainAmmoInClip())
        {
            if (hasReserve && settings.autoReloadWhenClipEmpty) reloadWeapon(secondsToReload);
        }
        else if (weaponHasAnimation)
        {
            slide.finish(weaponAnimation, settings);
        }
    }

    protected override void OnFrame()
    {
        if (Time.Now >= muzzleLightEndTime) putOutMuzzleLight();
        checkDroppedShellsRemoval();
    }

    protected override void OnDisable()
    {
        if (muzzleLightEndTime != never) putOutMuzzleLight();
    }

    protected override void OnDestroy() => shells.removeAll();

    public void checkWeaponAbility(bool keyDown) => settings.raiseAbilityEvent(keyDown);
    public string getWeaponSystemName() => settings.Name;
    public void getImpactListInfo() => impactDecalList = shotSteps.listImpacts(mainDecalManagerName, ref impactDecalManager);
}
