namespace Zelmar;

/// <summary>What firearms and powers have in common: how they fire, and what their shots do.</summary>
public abstract partial class shotSettings
{
    // ---- shots that a ray decides, and fast ones that are swept

    public bool useRayCastShoot;
    public bool useRaycastCheckingOnRigidbody;
    public float customRaycastCheckingRate;
    public float customRaycastCheckingDistance = 0.1f;

    // ---- what leaves

    public bool launchProjectile;
    public bool projectileWithAbility;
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
    public bool useProjectileSpread;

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

    // ---- the push on the shooter

    public bool applyForceAtShoot;
    /// <summary>In the axes of the camera.</summary>
    public Vector3 forceDirection;
    /// <summary>Multiplies the whole direction for a power, only its forward part for a firearm.</summary>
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

    // ---- firing by itself

    public bool autoShootOnTag;
    public LayerMask layerToAutoShoot;
    public List<string> autoShootTagList = new();
    public float maxDistanceToRaycast;
    public bool shootAtLayerToo;

    // ---- the mark it leaves

    public SceneObject scorch;
    public float scorchRayCastDistance;

    // ---- sounds, light and particles

    public bool useMuzzleFlash;
    public Light muzzleFlahsLight;
    public float muzzleFlahsDuration;
    public AudioClip shootSoundEffect;
    public AudioElement shootAudioElement = new();
    public AudioClip impactSoundEffect;
    public AudioElement impactAudioElement = new();
    public SceneObject shootParticles;
    public SceneObject projectileParticles;
    public SceneObject impactParticles;

    // ---- aiming

    public bool useCustomReticle;

    // ---- events, each behind its switch

    public bool useDownButton;
    public EventList downButtonAction = new();
    public bool useUpButton;
    public EventList upButtonAction = new();
    public bool useSecondaryAction;
    public EventList secondaryAction = new();

    // ---- armour, and what it cuts

    public bool projectileCanBeDeflected = true;
    public bool sliceObjectsDetected;
    public LayerMask layerToSlice;
    public bool useBodyPartsSliceList;
    public List<string> bodyPartsSliceList = new();
    public float maxDistanceToBodyPart;
    public bool randomSliceDirection;

    public bool firesByItselfAt(SceneObject seen)
    {
        var owner = applyDamage.getCharacterOrVehicle(seen);
        var target = owner ? owner : seen;
        return autoShootTagList.Contains(target.Tag) || shootAtLayerToo && layerToAutoShoot.Has(target.Layer);
    }
}
