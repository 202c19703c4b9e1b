/*
 * Fires one projectile per pellet from each muzzle and decides where it goes. fireMuzzles takes
 * the camera ray once and hands it to fireProjectile, which borrows a projectile, aims it,
 * scatters it, fills its record and gives it a target, in that order. The projectile then either
 * flies by itself or is resolved at once along a ray, the latter also when the barrel crosses a
 * surface. Aiming rays skip the shooter's own colliders. currentProjectileSystem, aimedZone and
 * objectiveFound carry the state of the present shot between the methods.
 */
namespace Zelmar;

/// <summary>What leaves the muzzles. It is aimed from the camera, so that it lands on the reticle wherever the barrel is.</summary>
public partial class playerWeaponSystem
{
    /// <summary>The shooter's capsule, and an arm or two, may lie in the way of an aiming ray.</summary>
    const int mostOwnColliders = 8;
    /// <summary>
    /// The next cast starts this far beyond the collider just hit, so that it does not strike the
    /// same surface again.
    /// </summary>
    const float stepPastOwnCollider = 0.2f;
    const float crossingTestReach = 2;
    const float missedTrailLength = 50;
    /// <summary>
    /// Given to a trail that hit nothing as its speed multiplier.
    /// </summary>
    const float missedTrailSeconds = 0.3f;

    /// <summary>The barrel pokes through something: the shot is decided from the camera.</summary>
    public bool weaponCrossingSurface;

    /// <summary>
    /// aimedZone is only meaningful while objectiveFound is true: a miss leaves the point of an
    /// earlier launch in place.
    /// </summary>
    Vector3 aimedZone;
    bool objectiveFound;
    projectileSystem currentProjectileSystem;

    Ray cameraRay => mainCameraTransform.sightLine();

    void fireMuzzles(bool isThirdPersonView)
    {
        // Read once, so the muzzles and pellets of one shot share the same aim.
        var aim = cameraRay;
        // Tested in first person only; in third person the field is set to false, which clears the
        // result of an earlier shot.
        weaponCrossingSurface = !isThirdPersonView &&
            weaponSettings.muzzleCrossesSurface(aim, currentRaycastDistance + crossingTestReach, currentLayerToCheck);

        for (var muzzle = 0; muzzle < weaponSettings.projectilePosition.Count; muzzle++)
        {
            for (var pellet = 0; pellet < weaponSettings.projectilesPerShoot; pellet++) fireProjectile(muzzle, aim);
            // Ammunition is used per muzzle, not per pellet: 2 muzzles with 8 pellets each fire 16
            // projectiles and call useAmmo twice.
            useAmmo();
            stampShot();
        }
    }

    void fireProjectile(int muzzleIndex, Ray aim)
    {
        var settings = weaponSettings;
        var muzzle = settings.projectilePosition[muzzleIndex];
        if (!weaponProjectile) return;

        // It starts at the muzzle but with the camera's rotation, so if no surface is found to
        // turn to, it still flies parallel to the view.
        var projectile = borrow(weaponProjectile, muzzle.Position, mainCameraTransform.Rotation).GetComponent<projectileSystem>();
        // Set before setProjectileInfo is called, which takes the reusable record from this field.
        currentProjectileSystem = projectile;
        // A pooled projectile may carry state from its last flight, so it is reset before anything
        // is set on it.
        projectile.checkToResetProjectile();
        if (projectileSpecialActionActive) projectile.setProjectileSpecialActionActiveState(projectileSpecialActionValue);

        shareGravityWith(projectile);
        if (settings.launchProjectile) launchAtAimedPoint(projectile, aim);
        else if (!weaponCrossingSurface && !settings.fireWeaponForward) turnToAimedPoint(projectile.Transform, aim);

        // Scatter comes after aiming, since turning to the aimed point afterwards would wipe it
        // out.
        var spread = settings.useProjectileSpread ? setProjectileSpread() : Vector3.Zero;
        // A multiplier of 0 or less is ignored and does not remove the spread: 4 degrees become 2
        // with 0.5, but stay 4 with 0.
        if (weaponsManager.spreadMultiplierStat > 0) spread *= weaponsManager.spreadMultiplierStat;
        projectile.Transform.Rotate(spread);
        if (settings.setProjectileMeshRotationToFireRotation) projectile.setProjectileLocalRotation(muzzle.LocalEulerAngles);

        projectile.setProjectileInfo(setProjectileInfo());
        handOverTarget(projectile, muzzleIndex);

        // The ray is turned by the same spread as the projectile, so pellets resolved by a ray
        // scatter like flying ones. A crossed surface forces this path even for weapons whose
        // projectiles normally fly.
        if (settings.useRayCastShoot || weaponCrossingSurface) resolveByRay(projectile, shotRay(muzzle, aim).turnedBy(spread));
        else projectile.initializeProjectile();
    }

    SceneObject borrow(SceneObject template, Vector3 position, Quaternion rotation) =>
        ZLM_PoolingSystem.SpawnOrCreate(template, position, rotation, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    void shareGravityWith(projectileSystem projectile)
    {
        if (!weaponSettings.checkGravitySystemOnProjectile) return;
        var normal = weaponsManager.getCurrentNormal();
        // With an upright normal the projectile is given no gravity of its own.
        if (Maths.Same(normal, Vector3.Up)) return;

        var gravity = projectile.takeOwnGravity();
        // Gravity pulls against the surface normal: a shooter standing on a wall with normal (1,
        // 0, 0) gets projectiles that fall towards (-1, 0, 0).
        gravity.setCurrentGravity(-normal);
        // Zero gravity goes before circumnavigation, so the player's gravity values are not copied
        // over it.
        if (weaponsManager.isPlayerOnZeroGravityMode())
            gravity.setZeroGravityActiveState(true);
        else if (weaponSettings.checkCircumnavigationValuesOnProjectile)
            ZLM_Utils.setGravityValueOnObjectFromPlayerValues(gravity, playerControllerGameObject,
                weaponSettings.gravityForceForCircumnavigationOnProjectile);
    }

    void handOverTarget(projectileSystem projectile, int muzzleIndex)
    {
        if (weaponSettings.isSeeker)
        {
            var closestEnemy = setSeekerProjectileInfo(weaponSettings.projectilePosition[muzzleIndex].Position);
            if (closestEnemy) projectile.setEnemy(closestEnemy);
        }
        // Comes after the seeker's search, so a target locked for this muzzle replaces the closest
        // enemy.
        if (homing.targetOf(muzzleIndex) is var locked && locked) projectile.setEnemy(locked);
    }

    public SceneObject setSeekerProjectileInfo(Vector3 shootPosition)
    {
        if (!mainCamera) mainCamera = weaponsManager.getMainCamera();
        return applyDamage.setSeekerProjectileInfo(shootPosition, weaponSettings.tagToLocate, usingScreenSpaceCamera,
            weaponSettings.targetOnScreenForSeeker, mainCamera, weaponsManager.targetToDamageLayer, Transform.Position,
            checkIfAttackerLocatedOnRaycast: false, attackerCollider: null);
    }

    /// <summary>A turn in degrees for one pellet.</summary>
    public Vector3 setProjectileSpread()
    {
        // Stays 0 when the weapon is carried in neither view. In third person, free fire counts as
        // not aiming.
        var settings = weaponSettings;
        var most = 0f;
        if (carryingWeaponInThirdPerson)
            most = weaponsManager.isUsingFreeFireMode() ? settings.thirdPersonSpreadAmountNoAiming : settings.thirdPersonSpreadAmountAiming;
        else if (carryingWeaponInFirstPerson)
            most = aimingInFirstPerson ? settings.firstPersonSpreadAmountAiming : settings.firstPersonSpreadAmountNoAiming;
        return shotSteps.scatter(most);
    }

    /// <summary>The record for the projectile that is being fired.</summary>
    public projectileInfo setProjectileInfo()
    {
        // The projectile's own record is reused to spare an allocation. It may still hold the last
        // shot's values, so a field added here should be written on each call and not only when it
        // applies.
        var shot = currentProjectileSystem ? currentProjectileSystem.getReusableInfo() : new();
        weaponSettings.describeShot(shot);
        // The bonus is added before multiplying: damage 10, bonus 5 and multiplier 1.2 give 18.
        shot.projectileDamage = weaponsManager.damageMultiplierStat * (weaponSettings.projectileDamage + weaponsManager.extraDamageStat);
        shot.owner = playerControllerGameObject;
        shot.forwardDirection = mainCameraTransform.Forward;
        shot.impactDecalIndex = impactDecalIndex;
        shot.projectilesPoolEnabled = projectilesPoolEnabled;
        shot.maxAmountOfPoolElementsOnWeapon = maxAmountOfPoolElementsOnWeapon;
        shot.targetToDamageLayer = weaponsManager.targetToDamageLayer;
        shot.targetForScorchLayer = weaponsManager.targetForScorchLayer;
        shot.useCustomIgnoreTags = weaponsManager.useCustomIgnoreTags;
        shot.customTagsToIgnoreList = weaponsManager.customTagsToIgnoreList;
        shot.useRemoteEventOnObjectsFound = useRemoteEventOnObjectsFound;
        shot.remoteEventNameList = remoteEventNameList;
        shot.useRemoteEventOnObjectsFoundOnExplosion = useRemoteEventOnObjectsFoundOnExplosion;
        shot.remoteEventNameOnExplosion = remoteEventNameOnExplosion;
        return shot;
    }

    // ---- aiming

    /// <summary>The camera is behind the shooter, whose body is never what is aimed at.</summary>
    bool castPastShooter(Ray ray, LayerMask layers, out RaycastHit hit, bool hitTriggers = true)
    {
        var origin = ray.Origin;
        // Each hit on the shooter moves the origin forward and casts again. Eight own colliders
        // can be passed; if the ninth hit is also the shooter's, the search ends as a miss. In
        // that case hit still holds the shooter's collider, so callers must check the result
        // before they use it.
        for (var passed = 0; Physics.Raycast(origin, ray.Direction, out hit, currentRaycastDistance, layers, hitTriggers); passed++)
        {
            if (hit.Collider != playerCollider && !projectileSystem.isPartOf(hit.Collider, playerControllerGameObject)) return true;
            if (passed == mostOwnColliders) break;
            origin = hit.Point + ray.Direction * stepPastOwnCollider;
        }
        return false;
    }

    void turnToAimedPoint(Transform projectile, Ray aim)
    {
        // Triggers are ignored here, so an invisible zone does not become the aimed point. On a
        // miss the projectile keeps the camera's rotation.
        if (!castPastShooter(aim, currentLayerToCheck, out var hit, hitTriggers: false)) return;
        shotSteps.sendTo(projectile, hit.Point, aim);
    }

    // ---- shots that a ray decides

    Ray shotRay(Transform muzzle, Ray aim)
    {
        // The shot follows the weapon when it is set to fire forward and the barrel is clear, or
        // when a surface is right at the muzzle. Otherwise it follows the camera.
        var alongBarrel = weaponSettings.fireWeaponForward && !weaponCrossingSurface || surfaceIsAtMuzzle(muzzle, aim);
        return alongBarrel ? new(muzzle.Position, Transform.Forward) : aim;
    }

    /// <summary>
    /// Only for a player in third person, where the camera may see past a wall that the muzzle
    /// touches. The ray starts a little behind the muzzle, so that a surface at its tip still lies
    /// ahead.
    /// </summary>
    bool surfaceIsAtMuzzle(Transform muzzle, Ray aim) =>
        weaponSettings.checkIfSurfacesCloseToWeapon && carryingWeaponInThirdPerson && !weaponsManager.usedByAI &&
        Physics.Raycast(muzzle.Position - muzzle.Forward * shotSteps.closeSurfaceBackOff, aim.Direction,
            weaponSettings.minDistanceToCheck, currentLayerToCheck);

    void resolveByRay(projectileSystem projectile, Ray ray)
    {
        // On a hit the trail is made first, then the projectile is told what it struck, without
        // having flown.
        if (castPastShooter(ray, currentLayerToCheck, out var hit))
        {
            if (weaponSettings.useFakeProjectileTrails) projectile.creatFakeProjectileTrail(hit.Point);
            projectile.rayCastShoot(hit.Collider, hit.Point, ray.Direction);
            return;
        }

        projectile.initializeProjectile();
        if (weaponSettings.useFakeProjectileTrails)
        {
            // With nothing hit, the trail runs to a point 50 units along the ray, so that the shot
            // is still seen. It is set up before destroyProjectile ends the projectile that makes
            // it.
            projectile.creatFakeProjectileTrail(ray.At(missedTrailLength));
            projectile.setFakeProjectileTrailSpeedMultiplier(missedTrailSeconds);
            projectile.setDestroyTrailAfterTimeState(true);
        }
        projectile.destroyProjectile();
    }

    // ---- arcs

    void launchAtAimedPoint(projectileSystem projectile, Ray aim)
    {
        if (weaponSettings.useParableSpeed)
        {
            // Written on each such launch, so getParableSpeed can tell a fresh aimedZone from a
            // stale one. Triggers count as targets here, unlike in turnToAimedPoint.
            objectiveFound = castPastShooter(aim, currentLayerToCheck, out var hit);
            if (objectiveFound) aimedZone = hit.Point;
        }
        launchCurrentProjectile(projectile.SceneObject, projectile.getProjectileRigibody(), aim.Direction);
    }

    public void launchCurrentProjectile(SceneObject projectile, Body body, Vector3 cameraDirection)
    {
        // Uses the aimed point of the latest launchAtAimedPoint, so a caller from outside gets an
        // arc to that point. Without parable speed the arc is the zero vector.
        var arc = weaponSettings.useParableSpeed ? getParableSpeed(projectile.Transform.Position, aimedZone, cameraDirection) : default;
        weaponSettings.launch(projectile.Transform, body, cameraDirection, arc);
    }

    /// <summary>(-1, -1, -1) when nothing is aimed at.</summary>
    public Vector3 getParableSpeed(Vector3 origin, Vector3 target, Vector3 cameraDirection) =>
        ZLM_Utils.getParableSpeed(origin, target, cameraDirection, playerCameraGameObject.Transform, objectiveFound,
            weaponSettings.useMaxDistanceWhenNoSurfaceFound, weaponSettings.maxDistanceWhenNoSurfaceFound);

    public void checkParableTrayectory(bool usingThirdPerson, bool usingFirstPerson) =>
        weaponSettings.showArc(parable, usingThirdPerson, usingFirstPerson);
}
