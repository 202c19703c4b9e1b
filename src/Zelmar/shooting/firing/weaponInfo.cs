namespace Zelmar;

/// <summary>Everything that makes one firearm differ from another. Metres, seconds and degrees.</summary>
public partial class weaponInfo : gunSettings
{
    // ---- shots that a ray decides, and fast ones that are swept

    /// <summary>Off, the next one is how far it is aimed.</summary>
    public bool useInfiniteRaycastDistance = true;
    public float maxRaycastDistance = 200;
    /// <summary>In third person a wall close before the muzzle is hit, and not what the camera sees past it.</summary>
    public bool checkIfSurfacesCloseToWeapon;
    public float minDistanceToCheck = 2;

    // ---- magazine and reserve

    /// <summary>Off, it fires without a magazine and never reloads.</summary>
    public bool weaponUsesAmmo = true;
    /// <summary>The reserve lies in the bag, in boxes named as below.</summary>
    public bool useRemainAmmoFromInventory;
    /// <summary>The inventory object that feeds it.</summary>
    public string ammoName;
    public bool ignoreAnyWaitTimeOnReload;

    // ---- what leaves the barrel

    /// <summary>The trigger does what the events of its button say, whether or not anything is fired.</summary>
    public bool weaponWithAbility;
    public bool setProjectileMeshRotationToFireRotation;

    // ---- pace, damage and spread

    /// <summary>Degrees about each axis, like the next three.</summary>
    public float thirdPersonSpreadAmountAiming;
    public float thirdPersonSpreadAmountNoAiming;
    public float firstPersonSpreadAmountAiming;
    public float firstPersonSpreadAmountNoAiming;

    // ---- muzzles, and the push on the shooter

    public bool checkCrossingSurfacesOnCameraDirection = true;

    // ---- throwing in an arc

    public bool checkGravitySystemOnProjectile = true;
    public bool checkCircumnavigationValuesOnProjectile;
    public float gravityForceForCircumnavigationOnProjectile = 9.8f;

    // ---- what enemies hear

    /// <summary>Each shot makes a noise, unless there is a silencer.</summary>
    public bool useNoise;
    /// <summary>Metres.</summary>
    public float noiseRadius;
    public float noiseExpandSpeed;
    /// <summary>Those on the layers below hear it. Without this there is only the ring, if useNoiseMesh shows it.</summary>
    public bool useNoiseDetection;
    public LayerMask noiseDetectionLayer;
    public bool showNoiseDetectionGizmo;
    /// <summary>Which kind of noise it is to those who hear it; -1 for no particular one.</summary>
    public int noiseID = -1;
    public bool useNoiseMesh = true;
    public float noiseDecibels = 1;
    public bool forceNoiseDetection;

    // ---- firing by itself, and holding fire

    /// <summary>Holds its fire while what is aimed at bears one of the tags: switches on the next five.</summary>
    public bool avoidShootAtTag;
    public LayerMask layertToAvoidShoot;
    public List<string> avoidShootTagList = new();
    /// <summary>Metres.</summary>
    public float avoidShootMaxDistanceToRaycast;
    public bool avoidShootAtLayerToo;
    public bool useLowerPositionOnAvoidShoot;

    // ---- the model and its clips

    public SceneObject weaponMesh;
    /// <summary>The bone it is holstered on.</summary>
    public Transform weaponParent;
    public bool useFireAnimation = true;
    public float animationSpeed = 1;
    /// <summary>The clip of the weapon itself; the hands have their own.</summary>
    public bool useReloadAnimation;
    public bool useReloadOnThirdPerson = true;
    public bool useReloadOnFirstPerson = true;
    public string reloadAnimationName;
    /// <summary>0 is a clip that stands still.</summary>
    public float reloadAnimationSpeed;
    public bool playAnimationBackward = true;

    // ---- reloading

    /// <summary>The old magazine falls to the ground: switches on the next six.</summary>
    public bool dropClipWhenReload;
    public bool dropClipWhenReloadFirstPerson = true;
    public bool dropClipWhenReloadThirdPerson = true;
    public Transform positionToDropClip;
    /// <summary>The magazine that is dropped.</summary>
    public SceneObject clipModel;
    public float delayDropClipWhenReloadThirdPerson;
    public float delayDropClipWhenReloadFirstPerson;
    public Transform magazineInHandTransform;
    public SceneObject magazineInHandGameObject;
    /// <summary>Seconds, as all times below.</summary>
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

    /// <summary>Switches on the next two; the three after them are for a pair.</summary>
    public bool shakeUpperBodyWhileShooting;
    public float shakeAmount;
    public float shakeSpeed;
    public bool shakeUpperBodyShootingDualWeapons;
    public float dualWeaponShakeAmount;
    public float dualWeaponShakeSpeed;

    // ---- shells

    public bool useShellDelay;
    public float shellDelayThirdPerson;
    public float shellDelayFirsPerson;
    public bool createShellsOnReload;
    public bool checkToCreateShellsIfNoRemainAmmo;
    public float createShellsOnReloadDelayThirdPerson;
    public float createShellsOnReloadDelayFirstPerson;

    // ---- sounds, light and particles

    public bool useSoundOnDrawKeepWeapon;
    public AudioClip drawWeaponSound;
    public AudioElement drawWeaponAudioElement = new();
    public AudioClip keepWeaponSound;
    public AudioElement keepWeaponAudioElement = new();
    public AudioClip cockSound;
    public AudioElement cockSoundAudioElement = new();
    public AudioClip silencerShootEffect;
    public AudioElement silencerShootAudioElement = new();
    public bool useSoundsPool;
    /// <summary>Grows when all sources are busy.</summary>
    public int maxSoundsPoolAmount;
    public SceneObject weaponEffectSourcePrefab;
    public Transform weaponEffectSourceParent;
    public bool setShootParticlesLayerOnFirstPerson;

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

    public bool useHoldButton;
    public EventList holdButtonAction = new();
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

    public override void InitializeAudioElements()
    {
        base.InitializeAudioElements();
        drawWeaponAudioElement.takeOver(drawWeaponSound, null);
        keepWeaponAudioElement.takeOver(keepWeaponSound, null);
        cockSoundAudioElement.takeOver(cockSound, null);
        silencerShootAudioElement.takeOver(silencerShootEffect, null);
    }
}
