namespace Zelmar;

/// <summary>What a shooter tells one projectile for one flight. The projectile writes into it, so no two share one.</summary>
public class projectileInfo
{
    // ---- steering

    public bool isHommingProjectile;
    public bool isSeeker;
    public bool targetOnScreenForSeeker = true;
    public float waitTimeToSearchTarget;

    // ---- the swept test, and shots that a ray decides

    public bool useRaycastCheckingOnRigidbody;
    /// <summary>Above 0, slow projectiles are swept that often too.</summary>
    public float customRaycastCheckingRate;
    public float customRaycastCheckingDistance = 0.1f;
    public bool useRayCastShoot;
    public bool useRaycastShootDelay;
    public float raycastShootDelay;
    public bool getDelayWithDistance;
    public float delayWithDistanceSpeed;
    public float maxDelayWithDistance;
    public bool useFakeProjectileTrails;

    // ---- a direct hit

    public float projectileDamage;
    public float projectileSpeed;
    public float impactForceApplied;
    public ForceMode forceMode;
    public bool applyImpactForceToVehicles;
    public float impactForceToVehiclesMultiplier;
    /// <summary>Times the body's mass scales the force; 0 leaves the force as it is.</summary>
    public float forceMassMultiplier = 1;
    /// <summary>The projectile handles its hits by itself.</summary>
    public bool projectileWithAbility;

    // ---- effects, target and owner

    public AudioClip impactSoundEffect;
    public AudioElement impactAudioElement = new();
    public SceneObject scorch;
    public SceneObject target;
    public SceneObject owner;
    public SceneObject projectileParticles;
    public SceneObject impactParticles;

    // ---- explosion

    public bool isExplosive;
    public bool isImplosive;
    public float explosionForce;
    public float explosionRadius;
    public bool useExplosionDelay;
    public float explosionDelay;
    public float explosionDamage;
    public bool pushCharacters;
    public bool canDamageProjectileOwner;
    public bool applyExplosionForceToVehicles;
    public float explosionForceToVehiclesMultiplier;
    public bool killInOneShot;

    // ---- how long it stays

    public bool useDisableTimer;
    /// <summary>Seconds left; an impact sets them anew.</summary>
    public float noImpactDisableTimer;
    public float impactDisableTimer;

    // ---- what counts as a hit

    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();
    public LayerMask targetToDamageLayer;
    public LayerMask targetForScorchLayer;
    public float scorchRayCastDistance;
    public int impactDecalIndex;

    // ---- arcs, sticking and piercing

    public bool launchProjectile;
    public bool adhereToSurface;
    public bool adhereToLimbs;
    public bool ignoreSetProjectilePositionOnImpact;
    public bool useGravityOnLaunch;
    public bool useGraivtyOnImpact;
    public bool breakThroughObjects;
    public bool infiniteNumberOfImpacts;
    public int numberOfImpacts;
    public bool canDamageSameObjectMultipleTimes;
    /// <summary>Where the shooter looked.</summary>
    public Vector3 forwardDirection;

    // ---- damage over time

    public bool damageTargetOverTime;
    public float damageOverTimeDelay;
    public float damageOverTimeDuration;
    public float damageOverTimeAmount;
    public float damageOverTimeRate;
    public bool damageOverTimeToDeath;
    public bool removeDamageOverTimeState;

    // ---- sedation and push

    public bool sedateCharacters;
    public float sedateDelay;
    public bool useWeakSpotToReduceDelay;
    public bool sedateUntilReceiveDamage;
    public float sedateDuration;
    public bool pushCharacter;
    public float pushCharacterForce;
    public float pushCharacterRagdollForce;
    public bool setProjectileMeshRotationToFireRotation;

    // ---- what the target is told

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();
    public bool useRemoteEventOnObjectsFoundOnExplosion;
    public string remoteEventNameOnExplosion;
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    /// <summary>-1 for none, as with the type.</summary>
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    // ---- pool, armour and cutting

    public bool projectilesPoolEnabled;
    public int maxAmountOfPoolElementsOnWeapon;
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
    /// <summary>Percent.</summary>
    public float generalProbabilitySliceObjects;

    public void InitializeAudioElements() => impactAudioElement.takeOver(impactSoundEffect, null);

    /// <summary>Shares the lists and the sound.</summary>
    public projectileInfo copy() => (projectileInfo)MemberwiseClone();
}
