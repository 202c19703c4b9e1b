namespace Zelmar;

/// <summary>What firearms and powers have in common: how they fire, and what their shots do.</summary>
public abstract partial class shotSettings
{
    // ---- shots that a ray decides, and fast ones that are swept

    /// <summary>What is hit is known at once, by a ray. Else something flies there.</summary>
    public bool useRayCastShoot;
    /// <summary>What flies meets everything on its way, however fast it is.</summary>
    public bool useRaycastCheckingOnRigidbody;
    /// <summary>Seconds between two looks back at the way of a slow one. 0 looks only after long steps.</summary>
    public float customRaycastCheckingRate;
    /// <summary>Metres that each look reaches ahead.</summary>
    public float customRaycastCheckingDistance = 0.1f;

    // ---- what leaves

    /// <summary>Thrown as a body, as a grenade is, instead of flying by itself.</summary>
    public bool launchProjectile;
    /// <summary>The projectile decides itself what a hit means; it has a specialProjectile.</summary>
    public bool projectileWithAbility;
    /// <summary>Goes through a shield. Only then do the next two count.</summary>
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    /// <summary>-1 leaves the choice to the character that is hit.</summary>
    public int damageReactionID = -1;
    /// <summary>-1 for a shot of no type.</summary>
    public int damageTypeID = -1;

    // ---- pace, damage and spread

    /// <summary>Fires for as long as the trigger is held. Bursts need it too.</summary>
    public bool automatic;
    public bool useBurst;
    /// <summary>Shots, with useBurst.</summary>
    public int burstAmount;
    /// <summary>Seconds between two shots.</summary>
    public float fireRate;
    /// <summary>Health that one projectile takes, and each pellet of several.</summary>
    public float projectileDamage;
    /// <summary>Metres per second. For what is thrown it is the impulse.</summary>
    public float projectileSpeed;
    /// <summary>Each projectile leaves at an angle of its own, by the four amounts of the weapon.</summary>
    public bool useProjectileSpread;

    // ---- explosion

    /// <summary>Draws things in instead of throwing them out. Either of these two switches the group on.</summary>
    public bool isImplosive;
    public bool isExplosive;
    public float explosionForce;
    /// <summary>Metres.</summary>
    public float explosionRadius;
    public bool useExplosionDelay;
    /// <summary>Seconds after the hit, with useExplosionDelay.</summary>
    public float explosionDelay;
    /// <summary>Health, at any distance within the radius.</summary>
    public float explosionDamage;
    public bool pushCharacters;
    public bool canDamageProjectileOwner = true;
    public bool applyExplosionForceToVehicles = true;
    public float explosionForceToVehiclesMultiplier = 0.2f;

    // ---- the push on the shooter

    /// <summary>Each shot pushes the shooter.</summary>
    public bool applyForceAtShoot;
    /// <summary>In the axes of the camera.</summary>
    public Vector3 forceDirection;
    /// <summary>Multiplies the whole direction for a power, only its forward part for a firearm.</summary>
    public float forceAmount;

    // ---- projectiles that steer

    /// <summary>Targets are marked while the trigger is held, and fired at when it is let go.</summary>
    public bool isHommingProjectile;
    /// <summary>Finds its target itself.</summary>
    public bool isSeeker;
    public bool targetOnScreenForSeeker = true;
    /// <summary>Seconds of straight flight.</summary>
    public float waitTimeToSearchTarget;
    public string locatedEnemyIconName = "Homing Located Enemy";
    /// <summary>What both of them go for.</summary>
    public List<string> tagToLocate = new();

    // ---- the push on what is hit, and how long a projectile stays

    /// <summary>Metres per second that a loose thing gains, with ForceMode.Impulse.</summary>
    public float impactForceApplied;
    public ForceMode forceMode;
    public bool applyImpactForceToVehicles;
    public float impactForceToVehiclesMultiplier = 1;
    /// <summary>Without effect: each shot keeps its own.</summary>
    public float forceMassMultiplier = 1;
    /// <summary>Whoever is hit dies, whatever his health.</summary>
    public bool killInOneShot;
    /// <summary>Without it a projectile that meets nothing flies for ever.</summary>
    public bool useDisableTimer;
    /// <summary>Seconds of flight.</summary>
    public float noImpactDisableTimer;
    /// <summary>Seconds that it stays where it has hit.</summary>
    public float impactDisableTimer;

    // ---- throwing in an arc

    public bool activateLaunchParableThirdPerson;
    public bool activateLaunchParableFirstPerson;
    /// <summary>As fast as it takes to land where one aims.</summary>
    public bool useParableSpeed;
    public Transform parableDirectionTransform;
    public bool useMaxDistanceWhenNoSurfaceFound;
    /// <summary>Metres, with the switch above.</summary>
    public float maxDistanceWhenNoSurfaceFound;

    // ---- sticking and piercing

    /// <summary>Stays where it hits.</summary>
    public bool adhereToSurface;
    /// <summary>And goes along with whoever is hit.</summary>
    public bool adhereToLimbs;
    public bool ignoreSetProjectilePositionOnImpact;
    public bool useGravityOnLaunch;
    public bool useGraivtyOnImpact;
    /// <summary>Goes on through what it hits. It switches on the next three.</summary>
    public bool breakThroughObjects;
    public bool infiniteNumberOfImpacts;
    /// <summary>After which it is spent.</summary>
    public int numberOfImpacts;
    public bool canDamageSameObjectMultipleTimes;

    // ---- what a hit does besides damage

    /// <summary>Burns or poisons: switches on the next six.</summary>
    public bool damageTargetOverTime;
    /// <summary>Seconds.</summary>
    public float damageOverTimeDelay;
    /// <summary>Seconds.</summary>
    public float damageOverTimeDuration;
    /// <summary>Health at each turn.</summary>
    public float damageOverTimeAmount;
    /// <summary>Seconds between two turns.</summary>
    public float damageOverTimeRate;
    public bool damageOverTimeToDeath;
    /// <summary>Ends what burns him already.</summary>
    public bool removeDamageOverTimeState;
    /// <summary>Puts to sleep: switches on the next four.</summary>
    public bool sedateCharacters;
    /// <summary>Seconds until he falls over.</summary>
    public float sedateDelay;
    public bool useWeakSpotToReduceDelay;
    public bool sedateUntilReceiveDamage;
    /// <summary>Seconds of sleep.</summary>
    public float sedateDuration;
    /// <summary>Throws him over: switches on the next two.</summary>
    public bool pushCharacter;
    public float pushCharacterForce;
    public float pushCharacterRagdollForce;

    // ---- firing by itself

    /// <summary>Fires while what is aimed at bears one of the tags: switches on the next four.</summary>
    public bool autoShootOnTag;
    public LayerMask layerToAutoShoot;
    public List<string> autoShootTagList = new();
    /// <summary>Metres.</summary>
    public float maxDistanceToRaycast;
    /// <summary>Any thing on one of the layers will do as well.</summary>
    public bool shootAtLayerToo;

    // ---- the mark it leaves

    public SceneObject scorch;
    /// <summary>Metres from the hit within which a surface takes the mark.</summary>
    public float scorchRayCastDistance;

    // ---- sounds, light and particles

    public bool useMuzzleFlash;
    public Light muzzleFlahsLight;
    /// <summary>Seconds.</summary>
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
    /// <summary>Cuts through what can be cut: switches on the next five.</summary>
    public bool sliceObjectsDetected;
    public LayerMask layerToSlice;
    public bool useBodyPartsSliceList;
    public List<string> bodyPartsSliceList = new();
    /// <summary>Metres from the hit; 0 for any.</summary>
    public float maxDistanceToBodyPart;
    public bool randomSliceDirection;

    public bool firesByItselfAt(SceneObject seen)
    {
        var owner = applyDamage.getCharacterOrVehicle(seen);
        var target = owner ? owner : seen;
        return autoShootTagList.Contains(target.Tag) || shootAtLayerToo && layerToAutoShoot.Has(target.Layer);
    }
}
