namespace Zelmar;

/// <summary>How it flies and steers, and how it notices that it has hit.</summary>
public partial class projectileSystem
{
    /// <summary>A thrown projectile gets that long to leave the thrower.</summary>
    const float launchGraceSeconds = 0.05f;
    const float returnSpeed = 15;
    const float secondsOfCirclingToTurnHarder = 0.8f;
    const float stepPastSurface = 0.001f;
    const int mostSurfacesInOneStep = 16;

    SceneObject flightParticles;
    Vector3 velocityDirection;

    Transform currentTargetTransform;
    Vector3 currentTargetDirection;
    float orbitingTargetTime;

    Vector3? previousPosition;
    float sqrMinimumExtent;
    float lastTimeRaycastCheckingActive;

    bool pauseCheckTriggerActive;
    Vector3 originalProjectilePosition;
    Collider delayedSurface;
    float delayedHitTime = never;
    fakeProjectileTrailSystem trailOfThisShot;

    void forgetFlight()
    {
        SceneObject.Destroy(flightParticles);
        flightParticles = null;
        velocityDirection = currentTargetDirection = Vector3.Zero;
        currentTargetTransform = null;
        orbitingTargetTime = 0;
        rotationSpeed = defaultRotationSpeed;
        previousPosition = null;
        pauseCheckTriggerActive = false;
        delayedHitTime = never;
        trailOfThisShot = null;
    }

    public void initializeProjectile()
    {
        if (projectileInitialized || info == null) return;
        projectileInitialized = true;
        findParts();

        if (bulletMesh && info.setProjectileMeshRotationToFireRotation) bulletMesh.Transform.LocalEulerAngles = projectileLocalRotation;
        showTrail(true);

        if (info.launchProjectile)
        {
            pullDown();
        }
        else if (!info.useRayCastShoot)
        {
            if (info.useGravityOnLaunch) pullDown();
            flyForward();
        }

        if (info.projectileParticles)
            flightParticles = SceneObject.Instantiate(info.projectileParticles, Transform.Position, Transform.Rotation, Transform);
        if (info.projectileWithAbility) SceneObject.SendMessage(abilityFunctionNameAtStart);

        if (!info.useRaycastCheckingOnRigidbody) return;
        previousPosition = null;
        var extents = mainCollider ? mainCollider.Bounds.Extents : Vector3.Zero;
        var minimumExtent = MathF.Min(extents.X, MathF.Min(extents.Y, extents.Z));
        sqrMinimumExtent = minimumExtent * minimumExtent;
    }

    /// <summary>The world's gravity would pull besides the shooter's.</summary>
    void pullDown() => setUseGravityState(!gravityOfThisFlight);

    void flyForward()
    {
        if (mainRigidbody) mainRigidbody.Velocity = Transform.Forward * info.projectileSpeed;
    }

    protected override void OnFrame()
    {
        if (info == null) return;
        if ((info.isHommingProjectile || info.isSeeker) && mainRigidbody && !mainRigidbody.IsKinematic) steer();
        if (info.launchProjectile && mainRigidbody && mainRigidbody.Velocity != Vector3.Zero) velocityDirection = mainRigidbody.Velocity;

        // each of these may end the flight, and take the record with it
        runDeadlines();
        if (info != null) runDisableTimer();
        if (info != null) leaveDeadCarrier();
    }

    /// <summary>The delayed hit and the delayed explosion. A projectile with a frame hook of its own calls this.</summary>
    protected void runDeadlines()
    {
        if (Time.Now >= delayedHitTime) landDelayedHit();
        if (Time.Now >= explosionTime) explodeProjectileFunction();
    }

    void runDisableTimer()
    {
        if (!info.useDisableTimer || projectilePaused || info.noImpactDisableTimer <= 0) return;
        info.noImpactDisableTimer -= Time.Delta;
        if (info.noImpactDisableTimer > 0) return;

        if (projectileUsed || !explodes)
        {
            destroyProjectile();
            return;
        }
        projectileUsed = true;
        checkExplodeProjectile();
    }

    // ---- homing

    public void setEnemy(SceneObject enemy) => StartRoutine(lockOn(enemy));

    IEnumerator lockOn(SceneObject enemy)
    {
        yield return Wait.Seconds(info.waitTimeToSearchTarget);
        if (!enemy || info == null) yield break;
        info.target = enemy;
        var placeToShoot = applyDamage.getPlaceToShoot(enemy);
        currentTargetTransform = placeToShoot ? placeToShoot : enemy.Transform;
    }

    void steer()
    {
        flyForward();
        if (currentTargetTransform) turnToTarget();
        if (projectileCaptured && !info.target) findNearestTarget();
    }

    void turnToTarget()
    {
        if (Maths.Angle(Transform.Up, currentTargetDirection) is > 80 and < 100) orbitingTargetTime += Time.Delta;
        if (orbitingTargetTime > secondsOfCirclingToTurnHarder)
        {
            orbitingTargetTime = 0;
            rotationSpeed *= 2;
        }

        var target = currentTargetTransform;
        var currentRotationSpeed = Maths.Divide(1, Vector3.Distance(Transform.Position, target.Position)) + rotationSpeed;
        currentTargetDirection = target.Position + target.Up * targetPositionOffset - Transform.Position;
        Transform.Rotation = Maths.Lerp(Transform.Rotation, Maths.LookRotation(currentTargetDirection), Time.Delta * currentRotationSpeed);
    }

    void findNearestTarget()
    {
        var nearest = float.MaxValue;
        foreach (var candidate in Physics.OverlapSphere(Transform.Position, info.explosionRadius, info.targetToDamageLayer))
        {
            var distance = Vector3.Distance(candidate.Transform.Position, Transform.Position);
            if (distance >= nearest) continue;
            nearest = distance;
            info.target = candidate.SceneObject;
            currentTargetTransform = candidate.Transform;
        }
    }

    /// <summary>Throws a caught projectile back: at whoever fired it, or else at the point.</summary>
    public void returnBullet(Vector3 point, SceneObject owner, bool ignoreProjectileOwner)
    {
        if (info == null) return;
        var shooter = info.owner && info.owner != owner && !ignoreProjectileOwner ? applyDamage.getPlaceToShoot(info.owner) : null;
        if (shooter)
        {
            info.target = shooter.SceneObject;
            currentTargetTransform = shooter;
        }
        Transform.LookAt(shooter ? shooter.Position : point);

        info.owner = owner;
        info.projectileSpeed = returnSpeed;
        info.useRayCastShoot = false;
        showTrail(true);
        if (mainCollider) mainCollider.Enabled = true;
        projectilePaused = false;
        previousPosition = null;
        Transform.SetParent(null);
        checkCollisionDetectionMode();
        setKinematicState(false);
        if (mainRigidbody) flyForward();
        else returnByRay();
    }

    /// <summary>A shot without a body goes back as it came.</summary>
    void returnByRay()
    {
        var from = Transform.Position;
        var surfaces = info.targetToDamageLayer & ~LayerMask.Of(armorSurfaceLayer);
        if (!Physics.Raycast(from, Transform.Forward, out var hit, layerMask: surfaces, hitTriggers: false))
        {
            destroyProjectile();
            return;
        }
        if (info.useFakeProjectileTrails) creatFakeProjectileTrail(hit.Point);
        rayCastShoot(hit.Collider, hit.Point, Transform.Forward);
    }

    // ---- noticing a hit

    /// <summary>Its capsule, or one of its limbs; the hull of a vehicle.</summary>
    public static bool isPartOf(Collider collider, SceneObject shooter) =>
        shooter && (collider.SceneObject == shooter || applyDamage.getCharacterOrVehicle(collider.SceneObject) == shooter);

    public bool canActivateEffect(Collider col)
    {
        if (!col || info == null || projectileUsed || projectilePaused) return false;
        var thing = col.SceneObject;
        if (!info.targetToDamageLayer.Has(thing.Layer)) return false;
        if (info.useCustomIgnoreTags && info.customTagsToIgnoreList.Contains(thing.Tag)) return false;
        if (!info.allowDamageForProjectileOwner && !projectileCaptured && isPartOf(col, info.owner)) return false;
        return !info.launchProjectile || info.useRayCastShoot || Time.Now > lastTimeFired + launchGraceSeconds;
    }

    bool isSwept => info is { useRaycastCheckingOnRigidbody: true, useRayCastShoot: false } && !projectilePaused && !projectileUsed;

    protected override void OnPhysicsStep()
    {
        if (!isSwept) return;
        if (previousPosition is { } from)
        {
            var rate = info.customRaycastCheckingRate;
            var mayHaveSkippedSomething = Vector3.DistanceSquared(from, Transform.Position) > sqrMinimumExtent;
            if (mayHaveSkippedSomething || rate > 0 && Time.Now > lastTimeRaycastCheckingActive + rate) sweepFrom(from);
        }
        previousPosition = Transform.Position;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (pauseCheckTriggerActive) return;

        // what it flew through on the way here was hit first
        if (isSwept && previousPosition is { } from)
        {
            sweepFrom(from);
            previousPosition = Transform.Position;
            if (listOfColliderImpacts.Contains(other)) return;
        }
        checkSurface(other);
    }

    /// <summary>Meets each surface along the last step in turn, at the place where it lies.</summary>
    void sweepFrom(Vector3 from)
    {
        lastTimeRaycastCheckingActive = Time.Now;
        var reached = Transform.Position;
        var direction = (reached - from).Normalized;
        var left = Vector3.Distance(from, reached) + info.customRaycastCheckingDistance;

        for (var met = 0; met < mostSurfacesInOneStep; met++)
        {
            if (!Physics.Raycast(from, direction, out var surface, left, info.targetToDamageLayer)) return;
            if (canActivateEffect(surface.Collider) && !listOfColliderImpacts.Contains(surface.Collider))
            {
                Transform.Position = surface.Point;
                checkSurface(surface.Collider);
                if (!isSwept) return;
                Transform.Position = reached;
            }
            from = surface.Point + direction * stepPastSurface;
            left -= surface.Distance + stepPastSurface;
        }
    }

    // ---- shots that a ray has decided

    public void rayCastShoot(Collider surface, Vector3 hitPosition, Vector3 shotDirection)
    {
        if (info == null) return;
        originalProjectilePosition = Transform.Position;
        Transform.Position = hitPosition;
        info.useRayCastShoot = true;
        initializeProjectile();
        Transform.Rotation = Maths.LookRotation(shotDirection);

        if (!info.useRaycastShootDelay)
        {
            checkSurface(surface);
            return;
        }
        if (disableProjectileMeshOnImpact) show(bulletMesh, false);
        pauseCheckTriggerActive = true;
        checkSurfaceWithDelay(surface);
    }

    /// <summary>The hit lands when its trail arrives.</summary>
    public void checkSurfaceWithDelay(Collider surface)
    {
        var delay = info.raycastShootDelay;
        if (info.getDelayWithDistance)
        {
            delay = Maths.Divide(Vector3.Distance(originalProjectilePosition, Transform.Position), info.delayWithDistanceSpeed);
            if (info.maxDelayWithDistance > 0) delay = Maths.Clamp(delay, 0, info.maxDelayWithDistance);
        }
        if (info.useFakeProjectileTrails) setFakeProjectileTrailSpeedMultiplier(delay);
        delayedSurface = surface;
        delayedHitTime = Time.Now + delay;
    }

    void landDelayedHit()
    {
        delayedHitTime = never;
        pauseCheckTriggerActive = false;
        if (trailOfThisShot) trailOfThisShot.stopTrailMovement();
        trailOfThisShot = null;
        checkSurface(delayedSurface);
    }

    public void creatFakeProjectileTrail(Vector3 targetPoint)
    {
        if (!fakeProjectileTrail) return;
        var pooled = info is { projectilesPoolEnabled: true };
        var trail = fakeProjectileTrail;
        if (trail.SceneObject.IsTemplate)
            trail = ZLM_PoolingSystem.SpawnOrCreate(trail.SceneObject, Transform.Position, Transform.Rotation, pooled)
                .GetComponent<fakeProjectileTrailSystem>();

        trail.resetFakeProjectileTrail();
        trail.Transform.Position = Transform.Position;
        if (pooled) trail.changeDestroyForSetActiveFunction(true);
        trail.instantiateFakeProjectileTrail(targetPoint);
        trailOfThisShot = trail;
    }

    public void setDestroyTrailAfterTimeState(bool state)
    {
        if (trailOfThisShot) trailOfThisShot.setDestroyTrailAfterTimeState(state);
    }

    /// <summary>Seconds that the trail takes to its end.</summary>
    public void setFakeProjectileTrailSpeedMultiplier(float seconds)
    {
        if (trailOfThisShot) trailOfThisShot.setSpeedMultiplier(seconds);
    }
}
