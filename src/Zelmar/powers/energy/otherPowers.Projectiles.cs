/*
 * Spawns projectiles at the muzzle, aims them by the camera's ray, and lets them fly or settles
 * them at once by a ray. A single shot runs through fireProjectile, where launched powers get an
 * arc and the others are turned to the aimed point. A homing volley has two stages: while
 * homingProjectiles is set, locateHomingTarget gathers locatedEnemies, and fireHomingProjectiles
 * then spends them. Both kinds take their projectiles from spawnProjectile.
 */
namespace Zelmar;

/// <summary>What leaves the hand. It is aimed from the camera, so that it lands on the reticle.</summary>
public partial class otherPowers
{
    /// <summary>What aiming rays stop at.</summary>
    public LayerMask layerToDamage;
    public LayerMask targetForScorchLayer;
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;
    public Transform mainCameraTransform;
    public Camera mainCamera;
    public Collider playerCollider;

    public SceneObject currentProjectile;
    public SceneObject closestEnemy;
    /// <summary>A volley is collecting its targets.</summary>
    public bool homingProjectiles;
    public List<SceneObject> locatedEnemies = [];

    /// <summary>
    /// Written for powers with useParableSpeed. After a miss the old point stays, and
    /// objectiveFound tells that it does not count.
    /// </summary>
    Vector3 aimedZone;
    bool objectiveFound;

    Ray cameraRay => mainCameraTransform.sightLine();
    Vector3 muzzle => shootsettings.shootZone.Position;

    bool findAimed(Ray ray, out RaycastHit hit) => weaponAids.castPast(SceneObject, ray, layerToDamage, out hit);

    SceneObject spawnAtMuzzle(SceneObject template) => ZLM_PoolingSystem.SpawnOrCreate(template, muzzle, mainCameraTransform.Rotation,
        projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    public void createShootParticles()
    {
        if (currentPower != null && currentPower.shootParticles) spawnAtMuzzle(currentPower.shootParticles);
    }

    projectileSystem spawnProjectile(Powers power)
    {
        currentProjectile = spawnAtMuzzle(power.projectile);
        var projectile = currentProjectile.GetComponent<projectileSystem>();
        // A pooled instance may still carry its last shot, so it is reset before the new info goes
        // in.
        projectile.checkToResetProjectile();
        projectile.setProjectileInfo(setPowerProjectileInfo(power));
        return projectile;
    }

    public projectileInfo setPowerProjectileInfo(Powers power)
    {
        var shot = new projectileInfo
        {
            owner = SceneObject,
            forwardDirection = mainCameraTransform.Forward,
            targetToDamageLayer = shootsettings.targetToDamageLayer,
            useCustomIgnoreTags = shootsettings.useCustomIgnoreTags,
            customTagsToIgnoreList = shootsettings.customTagsToIgnoreList,
            targetForScorchLayer = targetForScorchLayer,
            projectilesPoolEnabled = projectilesPoolEnabled,
            maxAmountOfPoolElementsOnWeapon = maxAmountOfPoolElementsOnWeapon,
        };
        // Comes last because the power builds on the values already set, as with
        // removeDamageOverTimeState, which it can only switch off.
        power.describeShot(shot);
        return shot;
    }

    // ---- a single shot

    void fireProjectile(Powers power)
    {
        createShootParticles();
        if (!power.projectile) return;

        var aim = cameraRay;
        // Tested in first person alone. An obstructed shot is settled by the camera's ray, past
        // whatever blocks the hand.
        var obstructed = aimingInFirstPerson && handIsObstructed(aim);
        var projectile = spawnProjectile(power);
        if (power.launchProjectile) launchAtAimedPoint(projectile, aim);
        else if (!obstructed) turnToAimedPoint(projectile.Transform, aim);

        // One spread turns both the projectile and the ray below, so a shot settled by ray
        // scatters as a flying one does. It follows the aiming, since LookAt would undo it.
        var spread = power.useProjectileSpread ? shotSteps.scatter(power.spreadAmount) : Vector3.Zero;
        projectile.Transform.Rotate(spread);
        if (power.isSeeker) seekWith(projectile, power);

        // A ray shot or an obstructed one is settled here and now; if its ray meets nothing, the
        // projectile is removed.
        if (!power.useRayCastShoot && !obstructed) projectile.initializeProjectile();
        else if (!resolveByRay(projectile, aim.turnedBy(spread))) projectile.destroyProjectile();

        if (power.applyForceAtShoot)
            playerControllerManager.externalForce(mainCameraTransform.TransformDirection(power.forceDirection) * power.forceAmount);
    }

    /// <summary>The eye sees past something that the hand does not.</summary>
    bool handIsObstructed(Ray aim) =>
        findAimed(aim, out var seen) && findAimed(new(muzzle, aim.Direction), out var met) && seen.Collider != met.Collider;

    /// <summary>What lies between the camera and the hand is no reason to shoot backwards.</summary>
    void turnToAimedPoint(Transform projectile, Ray aim)
    {
        // With the camera 4 m behind the body and a hit 1 m in front of the camera, the product is
        // about -3. The projectile then keeps the camera's rotation, as it does when nothing is
        // hit.
        if (findAimed(aim, out var hit) && Vector3.Dot(hit.Point - Transform.Position, aim.Direction) > 0) projectile.LookAt(hit.Point);
    }

    bool resolveByRay(projectileSystem projectile, Ray ray)
    {
        // A miss leaves the projectile untouched for the caller to decide: fireProjectile destroys
        // it, a volley lets it fly.
        if (!findAimed(ray, out var hit)) return false;
        projectile.rayCastShoot(hit.Collider, hit.Point, ray.Direction);
        return true;
    }

    void seekWith(projectileSystem projectile, Powers power)
    {
        if (!mainCamera) mainCamera = playerCameraManager.getMainCamera();
        var layers = weaponsManager ? weaponsManager.targetToDamageLayer : shootsettings.targetToDamageLayer;
        closestEnemy = applyDamage.setSeekerProjectileInfo(muzzle, power.tagToLocate, playerCameraManager.usingScreenSpaceCamera,
            power.targetOnScreenForSeeker, mainCamera, layers, Transform.Position, checkIfAttackerLocatedOnRaycast: true, playerCollider);
        if (closestEnemy) projectile.setEnemy(closestEnemy);
    }

    // ---- arcs

    void launchAtAimedPoint(projectileSystem projectile, Ray aim)
    {
        var normal = playerControllerManager.getCurrentNormal();
        // Where the ground's normal is not straight up, the arc has to fall towards that ground,
        // so the projectile gets a gravity of its own.
        if (!Maths.Same(normal, Vector3.Up)) projectile.takeOwnGravity().setCurrentGravity(-normal);
        if (currentPower.useParableSpeed)
        {
            objectiveFound = findAimed(aim, out var hit);
            if (objectiveFound) aimedZone = hit.Point;
        }
        launchCurrentProjectile(projectile.getProjectileRigibody(), aim.Direction);
    }

    public void launchCurrentProjectile(Body body, Vector3 cameraDirection)
    {
        if (!body) return;
        // The arc's settings come from currentPower, so the power being fired must be the current
        // one.
        currentPower.launch(body.Transform, body, cameraDirection, getParableSpeed(body.Transform.Position, aimedZone, cameraDirection));
    }

    /// <summary>(-1, -1, -1) when nothing is aimed at.</summary>
    public Vector3 getParableSpeed(Vector3 origin, Vector3 target, Vector3 cameraDirection) =>
        ZLM_Utils.getParableSpeed(origin, target, cameraDirection, Transform, objectiveFound,
            currentPower.useMaxDistanceWhenNoSurfaceFound, currentPower.maxDistanceWhenNoSurfaceFound);

    // ---- homing volleys

    void locateHomingTarget()
    {
        // At most one target joins per call, and a maximum of 0 lets none in.
        if (!homingProjectiles || locatedEnemies.Count >= currentPower.homingProjectilesMaxAmount) return;
        if (!findAimed(cameraRay, out var hit)) return;

        var target = applyDamage.getCharacterOrVehicle(hit.Collider.SceneObject);
        var placeToShoot = target && currentPower.tagToLocate.Contains(target.Tag) ? applyDamage.getPlaceToShootGameObject(target) : null;
        if (!placeToShoot || locatedEnemies.Contains(placeToShoot)) return;
        // The list holds the place to shoot at, not the character. The duplicate check and the
        // icons rely on that same object.
        locatedEnemies.Add(placeToShoot);
        ZLM_Utils.addElementToPlayerScreenObjectivesManager(SceneObject, placeToShoot, currentPower.locatedEnemyIconName);
    }

    /// <summary>One projectile for each located target, for the price of one shot.</summary>
    public void fireHomingProjectiles()
    {
        // Collecting ends even when no target was found, and in that case nothing is paid.
        homingProjectiles = false;
        if (locatedEnemies.Count == 0) return;

        var power = currentPower;
        createShootParticles();
        for (var i = 0; i < locatedEnemies.Count && power.projectile; i++)
        {
            var projectile = spawnProjectile(power);
            projectile.setEnemy(locatedEnemies[i]);
            // Unlike a single shot, one whose ray misses is not destroyed but flies with its
            // target set.
            if (!power.useRayCastShoot || !resolveByRay(projectile, cameraRay)) projectile.initializeProjectile();
        }
        removeLocatedEnemiesIcons();
        soundAndPay(power);
        recoil(power);
    }

    public void removeLocatedEnemiesIcons()
    {
        // A target may be gone since it was located. Its icon is then passed over, but the list is
        // emptied all the same.
        foreach (var target in locatedEnemies)
            if (target) ZLM_Utils.removeElementToPlayerScreenObjectivesManager(SceneObject, target);
        locatedEnemies.Clear();
    }
}
