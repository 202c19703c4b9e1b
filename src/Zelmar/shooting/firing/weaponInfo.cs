namespace Zelmar;

/// <summary>Everything that makes one firearm differ from another. Metres, seconds and degrees.</summary>
public partial class weaponInfo
{
    /// <summary>What everybody looks the weapon up by.</summary>
    public string Name;
    /// <summary>Its slot, from 1.</summary>
    public int numberKey;

    // ---- shots that a ray decides, and fast ones that are swept

    public bool useRayCastShoot;
    public bool useInfiniteRaycastDistance = true;
    public float maxRaycastDistance = 200;
    public bool checkIfSurfacesCloseToWeapon;
    public float minDistanceToCheck = 2;
    public bool useRaycastShootDelay;
    public float raycastShootDelay;
    public bool getDelayWithDistance;
    public float delayWithDistanceSpeed;
    public float maxDelayWithDistance;
    public bool useFakeProjectileTrails;
    /// <summary>Along the barrel, wherever the camera looks.</summary>
    public bool fireWeaponForward;
    public bool useRaycastCheckingOnRigidbody;
    public float customRaycastCheckingRate;
    public float customRaycastCheckingDistance = 0.1f;

    // ---- magazine and reserve

    public bool weaponUsesAmmo = true;
    /// <summary>What the magazine takes; 0 for as much as it starts with.</summary>
    public int ammoPerClip;
    public bool removePreviousAmmoOnClip;
    public bool infiniteAmmo;
    public bool useRemainAmmoFromInventory;
    /// <summary>The reserve.</summary>
    public int remainAmmo;
    /// <summary>What is in the magazine now.</summary>
    public int clipSize;
    public bool startWithEmptyClip;
    public bool useAmmoLimit;
    public int ammoLimit;
    /// <summary>The reserve with what pickups have promised.</summary>
    public int auxRemainAmmo;
    /// <summary>The inventory object that feeds it.</summary>
    public string ammoName;
    public bool ignoreAnyWaitTimeOnReload;

    // ---- what leaves the barrel

    public bool shootAProjectile;
    public bool launchProjectile;
    public bool projectileWithAbility;
    public bool weaponWithAbility;
    public bool setProjectileMeshRotationToFireRotation;
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    // ---- pace, damage and spread

    public bool automatic;
    public bool useBurst;
    public int burstAmount;
    /// <summary>Seconds between two shots.</summary>
    public float fireRate;
    public float projectileDamage;
    public float projectileSpeed;
    /// <summary>Pellets from each muzzle.</summary>
    public int projectilesPerShoot;
    public bool useProjectileSpread;
    /// <summary>Degrees about each axis, like the next three.</summary>
    public float thirdPersonSpreadAmountAiming;
    public float thirdPersonSpreadAmountNoAiming;
    public float firstPersonSpreadAmountAiming;
    public float firstPersonSpreadAmountNoAiming;

    // ---- explosion

    public bool isImplosive;
    public bool isExplosive;
    public float explosionForce;
    public float explosionRadius;
    public bool useExplosionDelay;
    public float explosionDelay;
    public float explosionDamage;
    public bool pushCharacters;
    public bool canDamageProjectileOwner = true;
    public bool applyExplosionForceToVehicles = true;
    public float explosionForceToVehiclesMultiplier = 0.2f;

    // ---- muzzles, and the push on the shooter

    public List<Transform> projectilePosition = new();
    public bool checkCrossingSurfacesOnCameraDirection = true;
    public bool applyForceAtShoot;
    /// <summary>In the axes of the camera.</summary>
    public Vector3 forceDirection;
    /// <summary>Multiplies the forward part only.</summary>
    public float forceAmount;

    // ---- projectiles that steer

    public bool isHommingProjectile;
    public bool isSeeker;
    public bool targetOnScreenForSeeker = true;
    public float waitTimeToSearchTarget;
    public string locatedEnemyIconName = "Homing Located Enemy";
    public List<string> tagToLocate = new();

    // ---- the push on what is hit, and how long a projectile stays

    public float impactForceApplied;
    public ForceMode forceMode;
    public bool applyImpactForceToVehicles;
    public float impactForceToVehiclesMultiplier = 1;
    public float forceMassMultiplier = 1;
    public bool killInOneShot;
    public bool useDisableTimer;
    public float noImpactDisableTimer;
    public float impactDisableTimer;

    // ---- throwing in an arc

    public bool activateLaunchParableThirdPerson;
    public bool activateLaunchParableFirstPerson;
    public bool useParableSpeed;
    public Transform parableDirectionTransform;
    public bool useMaxDistanceWhenNoSurfaceFound;
    public float maxDistanceWhenNoSurfaceFound;
    public bool checkGravitySystemOnProjectile = true;
    public bool checkCircumnavigationValuesOnProjectile;
    public float gravityForceForCircumnavigationOnProjectile = 9.8f;

    // ---- sticking and piercing

    public bool adhereToSurface;
    public bool adhereToLimbs;
    public bool ignoreSetProjectilePositionOnImpact;
    public bool useGravityOnLaunch;
    public bool useGraivtyOnImpact;
    public bool breakThroughObjects;
    public bool infiniteNumberOfImpacts;
    public int numberOfImpacts;
    public bool canDamageSameObjectMultipleTimes;

    // ---- what a hit does besides damage

    public bool damageTargetOverTime;
    public float damageOverTimeDelay;
    public float damageOverTimeDuration;
    public float damageOverTimeAmount;
    public float damageOverTimeRate;
    public bool damageOverTimeToDeath;
    public bool removeDamageOverTimeState;
    public bool sedateCharacters;
    public float sedateDelay;
    public bool useWeakSpotToReduceDelay;
    public bool sedateUntilReceiveDamage;
    public float sedateDuration;
    public bool pushCharacter;
    public float pushCharacterForce;
    public float pushCharacterRagdollForce;

    // ---- what enemies hear

    public bool useNoise;
    public float noiseRadius;
    public float noiseExpandSpeed;
    public bool useNoiseDetection;
    public LayerMask noiseDetectionLayer;
    public bool showNoiseDetectionGizmo;
    public int noiseID = -1;
    public bool useNoiseMesh = true;
    public float noiseDecibels = 1;
    public bool forceNoiseDetection;

    // ---- firing by itself, and holding fire

    public bool autoShootOnTag;
    public LayerMask layerToAutoShoot;
    public List<string> autoShootTagList = new();
    public float maxDistanceToRaycast;
    public bool shootAtLayerToo;
    public bool avoidShootAtTag;
    public LayerMask layertToAvoidShoot;
    public List<string> avoidShootTagList = new();
    public float avoidShootMaxDistanceToRaycast;
    public bool avoidShootAtLayerToo;
    public bool useLowerPositionOnAvoidShoot;

    // ---- the model and its clips

    public SceneObject weaponMesh;
    /// <summary>The bone it is holstered on.</summary>
    public Transform weaponParent;
    public bool useFireAnimation = true;
    /// <summary>The name of the fire clip.</summary>
    public string animation;
    public float animationSpeed = 1;
    public bool useReloadAnimation;
    public bool useReloadOnThirdPerson = true;
    public bool useReloadOnFirstPerson = true;
    public string reloadAnimationName;
    public float reloadAnimationSpeed;
    public bool playAnimationBackward = true;

    // ---- reloading

    public bool dropClipWhenReload;
    public bool dropClipWhenReloadFirstPerson = true;
    public bool dropClipWhenReloadThirdPerson = true;
    public Transform positionToDropClip;
    /// <summary>The magazine that is dropped.</summary>
    public SceneObject clipModel;
    public bool autoReloadWhenClipEmpty = true;
    public float delayDropClipWhenReloadThirdPerson;
    public float delayDropClipWhenReloadFirstPerson;
    public Transform magazineInHandTransform;
    public SceneObject magazineInHandGameObject;
    public SceneObject scorch;
    public float scorchRayCastDistance;
    public float reloadTimeThirdPerson = 1;
    public float reloadTimeFirstPerson = 1;
    public bool useReloadDelayThirdPerson;
    public float reloadDelayThirdPerson;
    public bool useReloadDelayFirstPerson;
    public float reloadDelayFirstPerson;
    public bool usePreReloadDelayThirdPerson;
    public float preReloadDelayThirdPerson;
    public bool usePreReloadDelayFirstPerson;
    public float preReloadDelayFirstPerson;

    // ---- the kick in the shoulders

    public bool shakeUpperBodyWhileShooting;
    public float shakeAmount;
    public float shakeSpeed;
    public bool shakeUpperBodyShootingDualWeapons;
    public float dualWeaponShakeAmount;
    public float dualWeaponShakeSpeed;

    // ---- shells

    public SceneObject shell;
    /// <summary>Shells leave along the right axis of each.</summary>
    public List<Transform> shellPosition = new();
    public float shellEjectionForce = 100;
    public List<AudioClip> shellDropSoundList = new();
    public List<AudioElement> shellDropAudioElements = new();
    public bool useShellDelay;
    public float shellDelayThirdPerson;
    public float shellDelayFirsPerson;
    public bool createShellsOnReload;
    public bool checkToCreateShellsIfNoRemainAmmo;
    public bool removeDroppedShellsAfterTime = true;
    public float createShellsOnReloadDelayThirdPerson;
    public float createShellsOnReloadDelayFirstPerson;
    public int maxAmountOfShellsBeforeRemoveThem = 15;

    // ---- sounds, light and particles

    public bool useSoundOnDrawKeepWeapon;
    public AudioClip drawWeaponSound;
    public AudioElement drawWeaponAudioElement = new();
    public AudioClip keepWeaponSound;
    public AudioElement keepWeaponAudioElement = new();
    public bool useMuzzleFlash;
    public Light muzzleFlahsLight;
    public float muzzleFlahsDuration;
    public AudioClip reloadSoundEffect;
    public AudioElement reloadAudioElement = new();
    public AudioClip cockSound;
    public AudioElement cockSoundAudioElement = new();
    public AudioClip shootSoundEffect;
    public AudioElement shootAudioElement = new();
    public AudioClip impactSoundEffect;
    public AudioElement impactAudioElement = new();
    public AudioClip silencerShootEffect;
    public AudioElement silencerShootAudioElement = new();
    public bool useSoundsPool;
    /// <summary>Grows when all sources are busy.</summary>
    public int maxSoundsPoolAmount;
    public SceneObject weaponEffectSourcePrefab;
    public Transform weaponEffectSourceParent;
    public bool setShootParticlesLayerOnFirstPerson;
    public SceneObject shootParticles;
    public SceneObject projectileParticles;
    public SceneObject impactParticles;

    // ---- icons, reticles and the display on the weapon

    public Texture weaponIcon;
    public Texture weaponInventorySlotIcon;
    public Texture weaponIConHUD;
    public bool showWeaponNameInHUD = true;
    public bool showWeaponIconInHUD = true;
    public bool showWeaponAmmoSliderInHUD = true;
    public bool showWeaponAmmoTextInHUD = true;
    public bool useReticleThirdPerson;
    public bool useAimReticleThirdPerson = true;
    public bool useReticleFirstPerson = true;
    public bool useAimReticleFirstPerson = true;
    public bool useCustomReticle;
    public Texture regularCustomReticle;
    public bool useAimCustomReticle;
    public Texture aimCustomReticle;
    public bool sniperSightThirdPersonEnabled;
    public bool sniperSightFirstPersonEnabled;
    public bool useCanvasHUD = true;
    public Text clipSizeText;
    public Text remainAmmoText;
    public SceneObject HUD;
    public SceneObject ammoInfoHUD;
    public bool useHUD;
    public bool changeHUDPosition;
    public bool disableHUDInFirstPersonAim;
    public Transform HUDTransformInThirdPerson;
    public Transform HUDTransformInFirstPerson;
    public bool useHUDDualWeaponThirdPerson;
    public bool useHUDDualWeaponFirstPerson;
    public bool changeHUDPositionDualWeapon;
    public Transform HUDRightHandTransformThirdPerson;
    public Transform HUDLeftHandTransformThirdPerson;
    public Transform HUDRightHandTransformFirstPerson;
    public Transform HUDLeftHandTransformFirstPerson;

    // ---- events, each behind its switch

    public bool useDownButton;
    public EventList downButtonAction = new();
    public bool useHoldButton;
    public EventList holdButtonAction = new();
    public bool useUpButton;
    public EventList upButtonAction = new();
    public bool useEventOnFireWeapon;
    public EventList eventOnFireWeapon = new();
    public bool useStartDrawAction;
    public EventList startDrawAction = new();
    public bool useStopDrawAction;
    public EventList stopDrawAction = new();
    public bool useStartDrawActionThirdPerson;
    public EventList startDrawActionThirdPerson = new();
    public bool useStopDrawActionThirdPerson;
    public EventList stopDrawActionThirdPerson = new();
    public bool useStartDrawActionFirstPerson;
    public EventList startDrawActionFirstPerson = new();
    public bool useStopDrawActionFirstPerson;
    public EventList stopDrawActionFirstPerson = new();
    public bool useStartAimActionThirdPerson;
    public EventList startAimActionThirdPerson = new();
    public bool useStopAimActionThirdPerson;
    public EventList stopAimActionThirdPerson = new();
    public bool useStartAimActionFirstPerson;
    public EventList startAimActionFirstPerson = new();
    public bool useStopAimActionFirstPerson;
    public EventList stopAimActionFirstPerson = new();
    public bool useSecondaryAction;
    public EventList secondaryAction = new();
    public bool useSecondaryActionOnDownPress;
    public EventList secondaryActionOnDownPress = new();
    public bool useSecondaryActionOnUpPress;
    public EventList secondaryActionOnUpPress = new();
    public bool useSecondaryActionOnHoldPress;
    public EventList secondaryActionOnHoldPress = new();
    public bool useSecondaryActionsOnlyAimingThirdPerson;
    public bool useForwardActionEvent;
    public EventList forwardActionEvent = new();
    public bool useBackwardActionEvent;
    public EventList backwardActionEvent = new();
    public bool useReloadEvent;
    public bool useReloadEventThirdPerson;
    public bool useReloadEventFirstPerson;
    public EventList reloadSingleWeaponThirdPersonEvent = new();
    public EventList reloadDualWeaponThirdPersonEvent = new();
    public EventList reloadSingleWeaponFirstPersonEvent = new();
    public EventList reloadDualWeaponFirstPersonEvent = new();
    public bool useEventOnWeaponActivated;
    public EventList eventOnWeaponActivated = new();
    public bool useEventOnWeaponDeactivated;
    public EventList eventOnWeaponDeactivated = new();

    // ---- whom it may hit, and what it cuts

    public bool allowDamageForProjectileOwner;
    public bool projectileCanBeDeflected = true;
    public bool sliceObjectsDetected;
    public LayerMask layerToSlice;
    public bool useBodyPartsSliceList;
    public List<string> bodyPartsSliceList = new();
    public float maxDistanceToBodyPart;
    public bool randomSliceDirection;
    public bool showSliceGizmo;
    public bool activateRigidbodiesOnNewObjects = true;
    public bool useGeneralProbabilitySliceObjects;
    public float generalProbabilitySliceObjects;

    /// <summary>Hands each clip that was given to the element that plays it.</summary>
    public void InitializeAudioElements()
    {
        drawWeaponAudioElement.takeOver(drawWeaponSound, null);
        keepWeaponAudioElement.takeOver(keepWeaponSound, null);
        reloadAudioElement.takeOver(reloadSoundEffect, null);
        cockSoundAudioElement.takeOver(cockSound, null);
        shootAudioElement.takeOver(shootSoundEffect, null);
        impactAudioElement.takeOver(impactSoundEffect, null);
        silencerShootAudioElement.takeOver(silencerShootEffect, null);
        foreach (var clip in shellDropSoundList) shellDropAudioElements.Add(new() { clip = clip });
    }
}
