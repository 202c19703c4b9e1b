/*
 * Turns one accepted shot into projectiles. fire settles the shooter, the line of sight and
 * whether the muzzle is through a surface once, then goes through every muzzle and pellet. Each
 * projectile is taken, aimed, spread, given its record and its target, and then either flies by
 * itself or is resolved at once by a ray. currentProjectileSystem names the one in hand, which
 * setProjectileInfo and the subclasses rely on. Subclasses decide the layers, the spread and how a
 * round is paid, and need a manager before fire is called.
 */
namespace Zelmar;

/// <summary>What leaves the muzzles, aimed from the camera.</summary>
public abstract partial class lightWeaponSystem
{
    protected projectileSystem currentProjectileSystem;

    Vector3 aimedZone;
    bool objectiveFound;

    protected abstract LayerMask layersToDamage { get; }
    /// <summary>Degrees about each axis.</summary>
    protected abstract float spreadDegrees { get; }

    /// <summary>A shot that nothing has refused.</summary>
    protected void fire(bool isThirdPersonView)
    {
        // Has to come first: the shells need the collider, and the aim below needs the camera
        // transform, both of which it fills in if empty.
        findShooter();
        showShot();
        var aim = mainCameraTransform.sightLine();
        // Asked in first person only. When true, the shot is decided by a ray along the line of
        // sight, so it doesn't begin on the far side of a wall that the barrel pokes through.
        var weaponCrossingSurface = !isThirdPersonView && settings.muzzleCrossesSurface(aim, float.PositiveInfinity, layer);

        for (var muzzle = 0; muzzle < settings.projectilePosition.Count; muzzle++)
        {
            // Two muzzles with 8 pellets each make 16 projectiles, yet afterMuzzle runs twice:
            // payment goes by muzzle, not by pellet.
            for (var pellet = 0; pellet < settings.projectilesPerShoot; pellet++) fireProjectile(muzzle, aim, weaponCrossingSurface);
            stampShot();
            afterMuzzle();
        }
        // Starts the fire interval even when the list of muzzles is empty and the loop has stamped
        // nothing.
        if (settings.weaponWithAbility) stampShot();
    }

    void stampShot()
    {
        lastShoot = Time.Now;
        shells.noteShot();
    }

    /// <summary>Pays the round.</summary>
    protected abstract void afterMuzzle();

    void fireProjectile(int muzzleIndex, Ray aim, bool weaponCrossingSurface)
    {
        var muzzle = settings.projectilePosition[muzzleIndex];
        // Assigned even when nothing was taken, so that afterMuzzle can't mistake an earlier
        // projectile for this one.
        var projectile = currentProjectileSystem = takeProjectile(muzzle);
        if (!projectile) return;

        if (settings.launchProjectile) launchAtAimedPoint(projectile, aim);
        else if (!weaponCrossingSurface) turnToAimedPoint(projectile.Transform, muzzle, aim);

        // Drawn once and used twice, on the projectile and on the ray below, so that both stray by
        // the same angles.
        var spread = settings.useProjectileSpread ? setProjectileSpread() : Vector3.Zero;
        projectile.Transform.Rotate(spread);
        projectile.setProjectileInfo(setProjectileInfo());
        handOverTarget(projectile, muzzleIndex);

        if (!settings.useRayCastShoot && !weaponCrossingSurface)
        {
            projectile.initializeProjectile();
            return;
        }
        // A ray follows the line of sight unless the weapon fires forward; then it starts at the
        // muzzle. A muzzle that is through a surface rules that out, as the ray would start beyond
        // it.
        var alongBarrel = settings.fireWeaponForward && !weaponCrossingSurface;
        resolveByRay(projectile, (alongBarrel ? new Ray(muzzle.Position, Transform.Forward) : aim).turnedBy(spread));
    }

    protected virtual projectileSystem takeProjectile(Transform muzzle)
    {
        // Without a prefab, or without a projectileSystem on what was spawned, the result is null
        // and the pellet is skipped; the muzzle is still stamped and paid.
        if (!weaponProjectile) return null;
        var projectile = ZLM_PoolingSystem.SpawnOrCreate(weaponProjectile, muzzle.Position, mainCameraTransform.Rotation,
            projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon).GetComponent<projectileSystem>();
        // An object from the pool may have flown before, so it is reset ahead of its new record.
        if (projectile) projectile.checkToResetProjectile();
        return projectile;
    }

    protected virtual void turnToAimedPoint(Transform projectile, Transform muzzle, Ray aim)
    {
        // When the weapon fires forward or the ray meets nothing, the projectile keeps the
        // camera's rotation that it was spawned with.
        if (settings.fireWeaponForward || !weaponAids.castPast(playerControllerGameObject, aim, layer, out var hit)) return;
        shotSteps.sendTo(projectile, hit.Point, aim);
    }

    public Vector3 setProjectileSpread() => shotSteps.scatter(spreadDegrees);

    /// <summary>The record for the projectile that is being fired.</summary>
    public virtual projectileInfo setProjectileInfo()
    {
        // The record belongs to the projectile and is used again, so what an earlier shot wrote is
        // still in it. A field that only some shots set must be reset here, as the three flags
        // below are.
        var shot = currentProjectileSystem ? currentProjectileSystem.getReusableInfo() : new();
        settings.describeShot(shot);
        shot.sliceObjectsDetected = shot.allowDamageForProjectileOwner = shot.useCustomIgnoreTags = false;
        shot.canActivateReactionSystemTemporally = settings.canActivateReactionSystemTemporally;
        shot.damageReactionID = settings.damageReactionID;

        shot.owner = playerControllerGameObject;
        shot.forwardDirection = mainCameraTransform.Forward;
        shot.targetToDamageLayer = layersToDamage;
        shot.targetForScorchLayer = manager.targetForScorchLayer;
        shot.impactDecalIndex = impactDecalIndex;
        shot.projectilesPoolEnabled = projectilesPoolEnabled;
        shot.maxAmountOfPoolElementsOnWeapon = maxAmountOfPoolElementsOnWeapon;
        shot.useRemoteEventOnObjectsFound = useRemoteEventOnObjectsFound;
        shot.remoteEventNameList = remoteEventNameList;
        shot.useRemoteEventOnObjectsFoundOnExplosion = useRemoteEventOnObjectsFoundOnExplosion;
        shot.remoteEventNameOnExplosion = remoteEventNameOnExplosion;
        return shot;
    }

    protected virtual void handOverTarget(projectileSystem projectile, int muzzleIndex)
    {
        var closestEnemy = settings.isSeeker ? setSeekerProjectileInfo(settings.projectilePosition[muzzleIndex].Position) : null;
        if (closestEnemy) projectile.setEnemy(closestEnemy);
    }

    public SceneObject setSeekerProjectileInfo(Vector3 shootPosition) =>
        applyDamage.setSeekerProjectileInfo(shootPosition, settings.tagToLocate, manager.isUsingScreenSpaceCamera(),
            settings.targetOnScreenForSeeker, mainCamera, layersToDamage, Transform.Position, checkIfAttackerLocatedOnRaycast: false,
            attackerCollider: null);

    // ---- shots that a ray decides

    protected virtual bool drawsFakeTrail => settings.useFakeProjectileTrails;

    void resolveByRay(projectileSystem projectile, Ray ray)
    {
        // On a miss the projectile is still initialised before it is destroyed; on a hit it goes
        // straight to rayCastShoot with the collider and the point.
        if (!weaponAids.castPast(playerControllerGameObject, ray, layer, out var hit, hitTriggers: true))
        {
            projectile.initializeProjectile();
            projectile.destroyProjectile();
            return;
        }
        if (drawsFakeTrail) projectile.creatFakeProjectileTrail(hit.Point);
        projectile.rayCastShoot(hit.Collider, hit.Point, ray.Direction);
    }

    // ---- arcs

    void launchAtAimedPoint(projectileSystem projectile, Ray aim)
    {
        var normal = manager.getCurrentNormal();
        // Where the shooter's up isn't the world's, the projectile gets a gravity of its own: a
        // normal of (1, 0, 0) pulls it towards (-1, 0, 0).
        if (!Maths.Same(normal, Vector3.Up)) projectile.takeOwnGravity().setCurrentGravity(-normal);
        if (settings.useParableSpeed)
        {
            objectiveFound = weaponAids.castPast(playerControllerGameObject, aim, layer, out var hit);
            // A miss leaves the former point in place, so aimedZone counts only while
            // objectiveFound is true; getParableSpeed passes both on.
            if (objectiveFound) aimedZone = hit.Point;
        }
        launchCurrentProjectile(projectile.SceneObject, projectile.getProjectileRigibody(), aim.Direction);
    }

    public void launchCurrentProjectile(SceneObject projectile, Body body, Vector3 cameraDirection)
    {
        // Called from outside, this works with the aimedZone and objectiveFound of the last arc
        // that was aimed. Without parable speed the arc is the zero vector.
        var arc = settings.useParableSpeed ? getParableSpeed(projectile.Transform.Position, aimedZone, cameraDirection) : default;
        settings.launch(projectile.Transform, body, cameraDirection, arc);
    }

    /// <summary>(-1, -1, -1) when nothing is aimed at.</summary>
    public Vector3 getParableSpeed(Vector3 origin, Vector3 target, Vector3 cameraDirection) =>
        ZLM_Utils.getParableSpeed(origin, target, cameraDirection, playerCameraGameObject.Transform, objectiveFound,
            settings.useMaxDistanceWhenNoSurfaceFound, settings.maxDistanceWhenNoSurfaceFound);
}
