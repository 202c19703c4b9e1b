namespace Zelmar;

/// <summary>The settings that travel with each projectile.</summary>
public abstract partial class shotSettings
{
    /// <summary>
    /// Overwrites all that is decided here, so the record may have flown before. Owner and layers are the shooter's to add.
    /// </summary>
    public virtual void describeShot(projectileInfo shot)
    {
        describeFlight(shot);
        describeHit(shot);
        describeExplosion(shot);
        describeAfterEffects(shot);
        describeCut(shot);
    }

    void describeFlight(projectileInfo shot)
    {
        shot.target = null;
        shot.isHommingProjectile = isHommingProjectile;
        shot.isSeeker = isSeeker;
        shot.targetOnScreenForSeeker = targetOnScreenForSeeker;
        shot.waitTimeToSearchTarget = waitTimeToSearchTarget;
        shot.useRayCastShoot = useRayCastShoot;
        shot.useRaycastCheckingOnRigidbody = useRaycastCheckingOnRigidbody;
        shot.customRaycastCheckingRate = customRaycastCheckingRate;
        shot.customRaycastCheckingDistance = customRaycastCheckingDistance;
        shot.projectileSpeed = projectileSpeed;
        shot.launchProjectile = launchProjectile;
        shot.useGravityOnLaunch = useGravityOnLaunch;
        shot.projectileParticles = projectileParticles;
        shot.useDisableTimer = useDisableTimer;
        shot.noImpactDisableTimer = noImpactDisableTimer;
    }

    void describeHit(projectileInfo shot)
    {
        shot.projectileDamage = projectileDamage;
        shot.damageTypeID = damageTypeID;
        shot.killInOneShot = killInOneShot;
        shot.ignoreShield = ignoreShield;
        shot.canActivateReactionSystemTemporally = ignoreShield && canActivateReactionSystemTemporally;
        shot.damageReactionID = ignoreShield ? damageReactionID : -1;
        shot.projectileCanBeDeflected = projectileCanBeDeflected;
        shot.projectileWithAbility = projectileWithAbility;
        shot.impactForceApplied = impactForceApplied;
        shot.forceMode = forceMode;
        shot.applyImpactForceToVehicles = applyImpactForceToVehicles;
        shot.impactForceToVehiclesMultiplier = impactForceToVehiclesMultiplier;
        shot.impactSoundEffect = impactSoundEffect;
        shot.impactAudioElement = impactAudioElement;
        shot.impactParticles = impactParticles;
        shot.scorch = scorch;
        shot.scorchRayCastDistance = scorchRayCastDistance;
        shot.impactDisableTimer = impactDisableTimer;
        shot.adhereToSurface = adhereToSurface;
        shot.adhereToLimbs = adhereToLimbs;
        shot.ignoreSetProjectilePositionOnImpact = ignoreSetProjectilePositionOnImpact;
        shot.useGraivtyOnImpact = useGraivtyOnImpact;
        shot.breakThroughObjects = breakThroughObjects;
        shot.infiniteNumberOfImpacts = infiniteNumberOfImpacts;
        shot.numberOfImpacts = numberOfImpacts;
        shot.canDamageSameObjectMultipleTimes = canDamageSameObjectMultipleTimes;
    }

    void describeExplosion(projectileInfo shot)
    {
        shot.isExplosive = isExplosive;
        shot.isImplosive = isImplosive;
        shot.useExplosionDelay = useExplosionDelay;
        shot.explosionDelay = explosionDelay;
        shot.explosionForce = explosionForce;
        shot.explosionRadius = explosionRadius;
        shot.explosionDamage = explosionDamage;
        shot.pushCharacters = pushCharacters;
        shot.canDamageProjectileOwner = canDamageProjectileOwner;
        shot.applyExplosionForceToVehicles = applyExplosionForceToVehicles;
        shot.explosionForceToVehiclesMultiplier = explosionForceToVehiclesMultiplier;
    }

    void describeAfterEffects(projectileInfo shot)
    {
        shot.damageTargetOverTime = damageTargetOverTime;
        shot.damageOverTimeDelay = damageOverTimeDelay;
        shot.damageOverTimeDuration = damageOverTimeDuration;
        shot.damageOverTimeAmount = damageOverTimeAmount;
        shot.damageOverTimeRate = damageOverTimeRate;
        shot.damageOverTimeToDeath = damageOverTimeToDeath;
        shot.removeDamageOverTimeState = removeDamageOverTimeState;
        shot.sedateCharacters = sedateCharacters;
        shot.sedateDelay = sedateDelay;
        shot.useWeakSpotToReduceDelay = useWeakSpotToReduceDelay;
        shot.sedateUntilReceiveDamage = sedateUntilReceiveDamage;
        shot.sedateDuration = sedateDuration;
        shot.pushCharacter = pushCharacter;
        shot.pushCharacterForce = pushCharacterForce;
        shot.pushCharacterRagdollForce = pushCharacterRagdollForce;
    }

    void describeCut(projectileInfo shot)
    {
        shot.sliceObjectsDetected = sliceObjectsDetected;
        shot.layerToSlice = layerToSlice;
        shot.useBodyPartsSliceList = useBodyPartsSliceList;
        shot.bodyPartsSliceList = bodyPartsSliceList;
        shot.maxDistanceToBodyPart = maxDistanceToBodyPart;
        shot.randomSliceDirection = randomSliceDirection;
    }
}
