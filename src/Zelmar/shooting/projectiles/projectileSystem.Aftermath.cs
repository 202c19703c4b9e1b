namespace Zelmar;

/// <summary>What is left of a hit: the explosion, a projectile that sticks, a mark, dust and a sound.</summary>
public partial class projectileSystem
{
    const float secondsLeftAfterFuse = 0.1f;
    const float stickRayBackOff = 0.7f;
    const float stickProbeRadius = 0.3f;
    const float stickProbeLength = 0.35f;
    const float scorchRayBackOff = 0.4f;
    const int impactSoundPoolSize = 30;

    bool explosionActivated;
    float explosionTime = never;
    bool impactParticlesCreated;
    bool projectileAttachedToSurface;
    healthManagement mainHealthManagement;

    bool explodes => info.isExplosive || info.isImplosive;

    // ---- exploding

    public void checkExplodeProjectile()
    {
        if (info == null) return;
        if (!info.useExplosionDelay)
        {
            explodeProjectileFunction();
            return;
        }

        explosionTime = Time.Now + info.explosionDelay;
        info.noImpactDisableTimer = info.explosionDelay + secondsLeftAfterFuse;
        if (audioClipBipManager) audioClipBipManager.increasePlayTime(info.explosionDelay);
    }

    public void explodeProjectileFunction()
    {
        explosionTime = never;
        if (info == null || !explodes) return;
        explodeProjectile();
        if (info == null) return;
        setProjectileScorch();
        checkMapIcon();
        disableBullet(info.impactDisableTimer);
    }

    public void explodeProjectile()
    {
        if (explosionActivated) return;
        explosionActivated = true;
        creatImpactParticles();

        var shot = info;
        applyDamage.setExplosion(Transform.Position, shot.explosionRadius, userLayerMask: true, shot.targetToDamageLayer, shot.owner,
            shot.canDamageProjectileOwner, SceneObject, killObjectsInRadius: shot.killInOneShot, shot.isExplosive, shot.isImplosive,
            shot.explosionDamage, shot.pushCharacters, shot.applyExplosionForceToVehicles, shot.explosionForceToVehiclesMultiplier,
            shot.explosionForce, shot.forceMode, checkObjectsInsideExplosionOwner: false, shot.owner ? shot.owner.Transform : Transform,
            shot.ignoreShield, shot.useRemoteEventOnObjectsFoundOnExplosion, shot.remoteEventNameOnExplosion, shot.damageTypeID,
            shot.damageTargetOverTime, shot.damageOverTimeDelay, shot.damageOverTimeDuration, shot.damageOverTimeAmount,
            shot.damageOverTimeRate, shot.damageOverTimeToDeath, shot.removeDamageOverTimeState);

        if (useEventOnExplosion) evenOnExplosion.Invoke();
    }

    // ---- sticking

    public void attachProjectileToSurface()
    {
        var forward = Transform.Forward;
        if (Physics.Raycast(Transform.Position - forward * stickRayBackOff, forward, out var hit, info.scorchRayCastDistance,
                info.targetToDamageLayer))
            show(secondaryBulletMesh, true);
        else if (!feelFor(forward, out hit) && !feelFor(-Transform.Up, out hit) && !feelFor(Transform.Up, out hit))
            return;

        var stuck = decalManager.placeProjectileInSurface(Transform.Rotation, Transform, hit, objectToDamage, info.adhereToLimbs,
            info.ignoreSetProjectilePositionOnImpact);
        if (stuck) checkProjectilesParent();
        enableOrDisableProjectileCollider(!stuck);
        if (stuck && useEventOnAdhereToSurface) eventOnAdhereToSurface.Invoke(objectToDamage);
    }

    bool feelFor(Vector3 direction, out RaycastHit hit) =>
        Physics.SphereCast(Transform.Position, stickProbeRadius, direction, out hit, stickProbeLength, info.targetToDamageLayer);

    /// <summary>From now on it is stuck in its parent.</summary>
    public void checkProjectilesParent()
    {
        projectileAttachedToSurface = true;
        if (Transform.Parent) mainHealthManagement = Transform.Parent.GetComponent<healthManagement>();
    }

    void leaveDeadCarrier()
    {
        if (!projectileUsed || !projectileAttachedToSurface || !mainHealthManagement) return;
        if (mainHealthManagement.checkIfDeadWithHealthManagement()) parentDestroyed();
    }

    /// <summary>It drops, if it has a shape to lie on the ground with.</summary>
    public void parentDestroyed()
    {
        projectileAttachedToSurface = false;
        if (!secondaryBulletMeshCollider)
        {
            destroyProjectile();
            return;
        }
        Transform.SetParent(null);
        enableOrDisableProjectileCollider(true);
    }

    // ---- marks, dust and sound

    /// <summary>A surface of a known kind answers in its own way; any other gets what the shot brings along.</summary>
    public void setProjectileScorch()
    {
        var surfaceAnswered = objectToDamage && decalManager.setImpactDecal(decalManager.checkIfHasDecalImpact(objectToDamage), Transform,
            objectToDamage, info.scorchRayCastDistance, info.targetForScorchLayer, useSorch: true, info.projectilesPoolEnabled);

        // a blast is heard whatever it has hit
        if (!surfaceAnswered || explodes) createImpactSound(info.impactAudioElement);
        if (surfaceAnswered) return;

        var behind = Transform.Position - Transform.Forward * scorchRayBackOff;
        if (objectToDamage && info.scorch &&
            Physics.Raycast(behind, Transform.Forward, out var hit, info.scorchRayCastDistance, info.targetForScorchLayer))
            decalManager.setScorch(Transform.Rotation, info.scorch, hit, objectToDamage, info.projectilesPoolEnabled);
        creatImpactParticles();
    }

    public void creatImpactParticles()
    {
        if (impactParticlesCreated || !info.impactParticles) return;
        impactParticlesCreated = true;
        ZLM_PoolingSystem.SpawnOrCreate(info.impactParticles, Transform.Position, Transform.Rotation, info.projectilesPoolEnabled,
            info.maxAmountOfPoolElementsOnWeapon);
    }

    public void createImpactSound(AudioElement sound)
    {
        if (sound == null || !mainProjectileImpactSystem) return;
        var speaker = mainProjectileImpactSystem;
        if (info is { projectilesPoolEnabled: true })
        {
            speaker = ZLM_PoolingSystem.Spawn(speaker.SceneObject, Transform.Position, Transform.Rotation, impactSoundPoolSize)
                .GetComponent<projectileImpactSystem>();
            speaker.setSendObjectToPoolSystemToDisableState(true);
        }
        speaker.activateImpactElements(Transform.Position, sound);
    }
}
