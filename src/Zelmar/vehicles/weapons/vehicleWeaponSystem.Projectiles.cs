/*
 * Puts projectiles at the muzzles, fills in their record and sends them off in one of three ways:
 * flying, settled at once by a ray, or held on a launcher. fireProjectile handles one of them and
 * chooses the way. Held ones wait in heldShots until releaseFromClips finds their clip finished; a
 * launcher without a clip lets go at once. Directions come from the shared aim, except where a gun
 * can't follow it and shoots along its barrel.
 */
namespace Zelmar;

/// <summary>What leaves the muzzles. It lands where the driver aims, wherever the barrels are.</summary>
public partial class vehicleWeaponSystem
{
    const float missedTrailLength = 50;
    const float missedTrailSeconds = 0.3f;

    public LayerMask targetForScorchLayer;
    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;
    /// <summary>Shows where a launched projectile will come down.</summary>
    public launchTrayectory parable;

    /// <summary>They lie on their launcher until its clip has thrown them.</summary>
    readonly List<heldShot> heldShots = new();

    /// <summary>
    /// True while a projectile lies on its launcher, and what makes runEffects look for finished
    /// clips.
    /// </summary>
    public bool launchingProjectile => heldShots.Count > 0;

    /// <summary>It keeps the weapon that it was loaded into, and the place that was aimed at.</summary>
    sealed record heldShot(projectileSystem projectile, vehicleWeapons weapon, Vector3? aimedZone);

    Vector3 shotUp => gravityControlManager ? gravityControlManager.getCurrentNormal() : Vector3.Up;

    /// <summary>Without a turret that can follow, a gun shoots along its barrel.</summary>
    bool followsAim(vehicleWeapons weapon) => hasBaseRotation && aimingCorrectly && !weapon.fireWeaponForward;

    void fireProjectile(vehicleWeapons weapon, int muzzleIndex)
    {
        var muzzle = weapon.projectilePosition[muzzleIndex];
        // Nothing leaves the muzzle, yet fire still takes the round.
        if (!weapon.projectileToShoot) return;

        var projectile = borrow(weapon.projectileToShoot, muzzle).GetComponent<projectileSystem>();
        if (!projectile) return;
        // A pooled projectile may have flown before, so its old state goes before the new record
        // is written.
        projectile.checkToResetProjectile();
        projectile.setProjectileInfo(describe(weapon, projectile));

        // Launchers branch off here, so neither spread nor a target to follow applies to them.
        if (weapon.launchProjectile)
        {
            hold(projectile, weapon, muzzle);
            return;
        }

        // Up to the turn below, a ray shot runs along the aim itself and not from the muzzle, so
        // it hits what the driver sees in the middle.
        var ray = aim;
        // The projectile is turned towards the point hit, or one 1000 away along the aim if
        // nothing is.
        if (followsAim(weapon)) shotSteps.sendTo(projectile.Transform, findAimed(layer, out var hit) ? hit.Point : aim.At(farAway), aim);
        else ray = new(muzzle.Position, (weapon.weapon ? weapon.weapon.Transform : muzzle).Forward);
        // Rolled once and used for both projectile and ray, so that the two deviate alike.
        var spread = weapon.useProjectileSpread ? shotSteps.scatter(weapon.spreadAmount) : Vector3.Zero;
        projectile.Transform.Rotate(spread);

        // The target has to be set before the projectile starts. A homing one that has none is
        // removed instead of flying off blindly.
        if (!handOverTarget(projectile, weapon, muzzleIndex)) projectile.destroyProjectile();
        else if (weapon.useRayCastShoot) resolveByRay(projectile, weapon, ray.turnedBy(spread));
        else projectile.initializeProjectile();
    }

    SceneObject borrow(SceneObject template, Transform place) =>
        ZLM_PoolingSystem.SpawnOrCreate(template, place.Position, place.Rotation, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    /// <summary>The record of a shot from the weapon in hand.</summary>
    public projectileInfo setProjectileInfo() => describe(currentWeapon, null);

    projectileInfo describe(vehicleWeapons weapon, projectileSystem projectile)
    {
        // A projectile lends its own record to be filled again; without one a new record is made.
        var shot = projectile ? projectile.getReusableInfo() : new();
        weapon.describeShot(shot);
        // Written after describeShot, so the vehicle's values have the last word where both set a
        // field.
        shot.owner = vehicle;
        shot.forwardDirection = aim.Direction;
        shot.targetToDamageLayer = layer;
        shot.targetForScorchLayer = targetForScorchLayer;
        shot.useCustomIgnoreTags = useCustomIgnoreTags;
        shot.customTagsToIgnoreList = customTagsToIgnoreList;
        shot.projectilesPoolEnabled = projectilesPoolEnabled;
        shot.maxAmountOfPoolElementsOnWeapon = maxAmountOfPoolElementsOnWeapon;
        return shot;
    }

    /// <summary>False when a muzzle has nothing to follow.</summary>
    bool handOverTarget(projectileSystem projectile, vehicleWeapons weapon, int muzzleIndex)
    {
        var enemy = weapon.isHommingProjectile ? homing.targetOf(muzzleIndex)
            : weapon.isSeeker ? setSeekerProjectileInfo(weapon.projectilePosition[muzzleIndex].Position) : null;
        if (enemy) projectile.setEnemy(enemy);
        // Only a homing shot needs its target: a seeker that finds nobody still flies, straight
        // on.
        return enemy || !weapon.isHommingProjectile;
    }

    public SceneObject setSeekerProjectileInfo(Vector3 shootPosition) =>
        applyDamage.setSeekerProjectileInfo(shootPosition, currentWeapon.tagToLocate,
            playerCameraManager && playerCameraManager.usingScreenSpaceCamera, currentWeapon.targetOnScreenForSeeker && mainCamera,
            mainCamera, layer, Transform.Position, checkIfAttackerLocatedOnRaycast: false, attackerCollider: null);

    void resolveByRay(projectileSystem projectile, vehicleWeapons weapon, Ray ray)
    {
        if (castPastHull(ray, layer, out var hit))
        {
            if (weapon.useFakeProjectileTrails) projectile.creatFakeProjectileTrail(hit.Point);
            // The point is lifted 0.02 off the surface along its normal, so it doesn't lie in the
            // surface itself.
            projectile.rayCastShoot(hit.Collider, hit.Point + hit.Normal * 0.02f, ray.Direction);
            return;
        }

        // A miss still starts the projectile, gives it a trail along the ray if wanted, and then
        // ends it in the same call.
        projectile.initializeProjectile();
        if (weapon.useFakeProjectileTrails)
        {
            projectile.creatFakeProjectileTrail(ray.At(missedTrailLength));
            projectile.setFakeProjectileTrailSpeedMultiplier(missedTrailSeconds);
            projectile.setDestroyTrailAfterTimeState(true);
        }
        projectile.destroyProjectile();
    }

    // ---- launchers

    void hold(projectileSystem projectile, vehicleWeapons weapon, Transform muzzle)
    {
        if (weapon.projectileModel)
        {
            projectile.Transform.SetParent(muzzle);
            projectile.Transform.LocalRotation = Quaternion.Euler(0, 0, -90);
        }
        // Physics must not move it while it lies on the launcher.
        if (projectile.getProjectileRigibody() is var body && body) body.IsKinematic = true;
        // Only where up isn't the world's up does it need a gravity of its own, pointing against
        // the vehicle's normal.
        if (!Maths.Same(shotUp, Vector3.Up)) projectile.takeOwnGravity().setCurrentGravity(-shotUp);
        if (projectile.GetComponent<explosiveBarrel>() is var barrel && barrel)
        {
            barrel.canExplodeState(true);
            barrel.setExplosiveBarrelOwner(vehicle);
            barrel.setExplosionValues(weapon.explosionForce, weapon.explosionRadius);
        }

        // Recorded at loading, so the arc ends where the driver aimed then, even if the view turns
        // before the clip is over. Null when nothing was hit.
        Vector3? aimedZone = weapon.useParableSpeed && findAimed(layer, out var hit) ? hit.Point : null;
        heldShots.Add(new(projectile, weapon, aimedZone));
        // The model gives way to the real projectile that now lies in its place, and
        // releaseFromClips shows it again.
        if (weapon.hasClip) weapon.projectileModel.showIfThere(false);
        else releaseHeldShots(weapon);
    }

    void releaseFromClips()
    {
        for (var i = heldShots.Count - 1; i >= 0; i--)
        {
            var weapon = heldShots[i].weapon;
            if (weapon.hasClip && weapon.weaponAnimation.IsPlaying(weapon.animation)) continue;
            releaseHeldShots(weapon);
            // releaseHeldShots takes all shots of that weapon out, so the old index may lie past
            // the end. The search starts over from the last one: of 3 held, 2 removed, i becomes 1
            // and then 0. Each restart has fewer shots, so it ends.
            i = heldShots.Count;
            if (weapon.hasClip) fireClip.play(weapon.weaponAnimation, weapon.animation, -1);
            weapon.projectileModel.showIfThere(true);
        }
    }

    void releaseHeldShots(vehicleWeapons weapon)
    {
        // The list can't shrink while it is being walked, so removal comes after. Projectiles
        // destroyed in the meantime are skipped but removed as well.
        foreach (var shot in heldShots)
            if (shot.weapon == weapon && shot.projectile) launch(shot);
        heldShots.RemoveAll(shot => shot.weapon == weapon);
    }

    void launch(heldShot shot)
    {
        var projectile = shot.projectile.Transform;
        // Let go of the muzzle first, or it would go on moving with the turret.
        projectile.SetParent(null);
        var arc = shot.weapon.useParableSpeed ? getParableSpeed(shot, projectile.Position) : default;
        // The direction is that of the present aim, while the arc leads to the place kept since
        // loading.
        shot.weapon.launch(projectile, shot.projectile.getProjectileRigibody(), aim.Direction, arc);
        shot.projectile.initializeProjectile();
    }

    /// <summary>(-1, -1, -1) when nothing is aimed at.</summary>
    Vector3 getParableSpeed(heldShot shot, Vector3 origin) =>
        ZLM_Utils.getParableSpeed(origin, shot.aimedZone ?? default, aim.Direction,
            vehicleCameraManager ? vehicleCameraManager.Transform : Transform, shot.aimedZone != null,
            shot.weapon.useMaxDistanceWhenNoSurfaceFound, shot.weapon.maxDistanceWhenNoSurfaceFound);

    public void checkParableTrayectory(bool state)
    {
        if (!parable) return;
        var weapon = currentWeapon;
        var shown = state && weapon.activateLaunchParable && weapon.launchProjectile;
        if (shown)
        {
            if (weapon.parableTrayectoryPosition is var place && place) parable.Transform.SetPositionAndRotation(place.Position,
                place.Rotation);
            if (weapon.projectilePosition.Count > 0) parable.shootPosition = weapon.projectilePosition[0];
            parable.mountedWeapons = this;
        }
        // Also called when it isn't to be shown, which clears the arc of the weapon before.
        parable.changeParableState(shown);
    }
}
