namespace Zelmar;

/// <summary>Fires for whoever drives it: a blade, a throwing arm. It has a magazine and effects, but no pose and no input.</summary>
public class simpleWeaponSystem : Component
{
    const float launchSpeedWithoutTarget = 100;

    public weaponInfo weaponSettings = new();
    public SceneObject weaponProjectile;
    public LayerMask layer, targetToDamageLayer;
    public bool projectilesPoolEnabled = true;
    public int maxAmountOfPoolElementsOnWeapon = 30;
    public int impactDecalIndex;
    public AudioClip outOfAmmo;
    public AudioElement outOfAmmoAudioElement = new();

    public bool sendProjectileEventOnFire;
    public eventParameters.eventToCallWithGameObject projectileEventOnFire = new();
    public bool useRemoteEventOnObjectsFound, useRemoteEventOnObjectsFoundOnExplosion;
    public List<string> remoteEventNameList = new();
    public string remoteEventNameOnExplosion;

    public playerWeaponsManager mainPlayerWeaponsManager;
    public AudioSource weaponsEffectsSource;

    public bool reloading, holdShootActive;
    public SceneObject externalProjectileToFire;

    readonly List<projectileSystem> lastProjectilesSystemListFired = new();
    float lastShoot, reloadEnds;
    float weaponSpeed = 1;

    weaponInfo settings => weaponSettings;
    /// <summary>Whose magazine and reserve it uses.</summary>
    protected virtual weaponInfo ammo => weaponSettings;
    protected virtual float secondsToReload => settings.reloadDelayThirdPerson;
    protected virtual float spreadDegrees => settings.thirdPersonSpreadAmountAiming;
    SceneObject owner => mainPlayerWeaponsManager.SceneObject;
    bool hasReserve => ammo.remainAmmo > 0 || ammo.infiniteAmmo;

    protected override void OnStart()
    {
        settings.InitializeAudioElements();
        outOfAmmoAudioElement.takeOver(outOfAmmo, null);
        (settings.ammoPerClip, settings.auxRemainAmmo) = (settings.clipSize, settings.remainAmmo);
        if (settings.startWithEmptyClip) settings.clipSize = 0;
    }

    protected override void OnFrame()
    {
        if (holdShootActive) shootWeapon(true);
        if (reloading && Time.Now >= reloadEnds) checkRemainingAmmo();
        if (!remainAmmoInClip() && hasReserve && settings.autoReloadWhenClipEmpty) manualReload();
    }

    // ---- the trigger

    public void inputShootWeaponOnPressDown() => shootWeapon(true);
    public void inputShootWeaponOnPressUp() => shootWeapon(false);

    public void inputShootWeaponOnPress()
    {
        if (settings.automatic) shootWeapon(true);
    }

    public void inputHoldOrReleaseShootWeapon(bool holdingButton)
    {
        if (holdShootActive) shootWeapon(false);
        holdShootActive = holdingButton;
    }

    public void shootWeaponExternally()
    {
        shootWeapon(true);
        shootWeapon(false);
    }

    /// <param name="state">False for the release, which fires nothing.</param>
    public virtual void shootWeapon(bool state)
    {
        if (settings.weaponWithAbility && (state ? settings.useDownButton : settings.useUpButton))
            (state ? settings.downButtonAction : settings.upButtonAction).Invoke();
        if (!state || Time.Now <= lastShoot + settings.fireRate) return;
        if (!remainAmmoInClip())
        {
            if (hasReserve) return;
            playSound(outOfAmmoAudioElement);
            lastShoot = Time.Now;
            return;
        }

        lastShoot = Time.Now;
        giveFeedback();
        lastProjectilesSystemListFired.Clear();
        foreach (var muzzle in settings.projectilePosition)
        {
            if (settings.shootParticles) borrow(settings.shootParticles, muzzle.Position, muzzle.Rotation).Transform.SetParent(muzzle);
            for (var i = 0; i < settings.projectilesPerShoot; i++) fire(muzzle);
            if (!ammo.infiniteAmmo) useAmmo();
            if (sendProjectileEventOnFire && getCurrentProjectileSystem() is var last && last)
                projectileEventOnFire.Invoke(last.SceneObject);
        }
    }

    protected virtual void giveFeedback()
    {
        playSound(settings.shootAudioElement);
        if (settings.useNoise && settings.useNoiseDetection)
            applyDamage.sendNoiseSignal(settings.noiseRadius, owner.Transform.Position, settings.noiseDetectionLayer,
                settings.noiseDecibels, settings.forceNoiseDetection, settings.showNoiseDetectionGizmo, settings.noiseID);
    }

    void playSound(AudioElement sound)
    {
        if (!sound.clip || !weaponsEffectsSource) return;
        weaponsEffectsSource.Pitch = weaponSpeed;
        weaponsEffectsSource.PlayOneShot(sound.clip);
    }

    public void setReducedVelocity(float multiplierValue) => weaponSpeed *= multiplierValue;
    public void setNormalVelocity() => weaponSpeed = 1;

    // ---- the projectile

    SceneObject borrow(SceneObject template, Vector3 position, Quaternion rotation) =>
        ZLM_PoolingSystem.SpawnOrCreate(template, position, rotation, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    void fire(Transform muzzle)
    {
        var eye = mainPlayerWeaponsManager.getMainCameraTransform();
        var projectile = takeProjectile(muzzle, settings.fireWeaponForward ? muzzle.Rotation : eye.Rotation);
        var aim = settings.fireWeaponForward ? muzzle.sightLine() : eye.sightLine();
        if (settings.useProjectileSpread)
            aim = aim with { Direction = Vector3.Transform(Vector3.Forward, Maths.LookRotation(aim.Direction) * scatter()) };
        var found = weaponAids.castPast(owner, aim, layer, out var hit);

        projectile.Transform.LookAt(found ? hit.Point : muzzle.Position + aim.Direction);
        if (settings.launchProjectile) launchCurrentProjectile(projectile, aim.Direction, found, hit.Point);
        projectile.setProjectileInfo(describe(projectile.getReusableInfo(), eye.Forward));
        if (settings.isSeeker) seek(projectile);

        if (settings.useRayCastShoot && found)
        {
            if (settings.useFakeProjectileTrails) projectile.creatFakeProjectileTrail(hit.Point);
            projectile.rayCastShoot(hit.Collider, hit.Point, aim.Direction);
            return;
        }
        projectile.initializeProjectile();
        if (settings.useRayCastShoot) projectile.destroyProjectile();
    }

    Quaternion scatter() => Quaternion.Euler(new Vector3(Chance.Range(-1f, 1), Chance.Range(-1f, 1), 0) * spreadDegrees);

    projectileSystem takeProjectile(Transform muzzle, Quaternion rotation)
    {
        var thing = externalProjectileToFire ? externalProjectileToFire : borrow(weaponProjectile, muzzle.Position, rotation);
        var projectile = thing.GetComponent<projectileSystem>();
        if (externalProjectileToFire)
        {
            externalProjectileToFire = null;
            thing.Transform.SetPositionAndRotation(muzzle.Position, muzzle.Rotation);
            projectile.checkEventOnProjectileFiredExternally();
        }
        projectile.checkToResetProjectile();
        lastProjectilesSystemListFired.Add(projectile);
        return projectile;
    }

    void launchCurrentProjectile(projectileSystem projectile, Vector3 direction, bool objectiveFound, Vector3 aimedZone)
    {
        var (body, normal) = (projectile.mainRigidbody, mainPlayerWeaponsManager.getCurrentNormal());
        if (!Maths.Same(normal, Vector3.Up)) projectile.takeOwnGravity().setCurrentGravity(-normal);
        (body.IsKinematic, body.Velocity) = (false, Vector3.Zero);
        if (!settings.useParableSpeed)
        {
            var guide = settings.parableDirectionTransform;
            body.AddForce((guide ? guide.Forward : direction) * settings.projectileSpeed, ForceMode.Impulse);
            return;
        }
        var velocity = ZLM_Utils.getParableSpeed(body.Position, aimedZone, direction,
            mainPlayerWeaponsManager.playerCameraManager.Transform, objectiveFound, settings.useMaxDistanceWhenNoSurfaceFound,
            settings.maxDistanceWhenNoSurfaceFound);
        body.AddForce(velocity == -Vector3.One ? direction * launchSpeedWithoutTarget : velocity, ForceMode.VelocityChange);
    }

    projectileInfo describe(projectileInfo shot, Vector3 forward)
    {
        settings.describeShot(shot);
        (shot.owner, shot.forwardDirection, shot.impactDecalIndex) = (owner, forward, impactDecalIndex);
        (shot.sliceObjectsDetected, shot.allowDamageForProjectileOwner, shot.useCustomIgnoreTags) = (false, false, false);
        (shot.canActivateReactionSystemTemporally, shot.damageReactionID) =
            (settings.canActivateReactionSystemTemporally, settings.damageReactionID);
        (shot.projectilesPoolEnabled, shot.maxAmountOfPoolElementsOnWeapon) = (projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);
        (shot.targetToDamageLayer, shot.targetForScorchLayer) = (targetToDamageLayer, mainPlayerWeaponsManager.targetForScorchLayer);
        (shot.useRemoteEventOnObjectsFound, shot.remoteEventNameList) = (useRemoteEventOnObjectsFound, remoteEventNameList);
        (shot.useRemoteEventOnObjectsFoundOnExplosion, shot.remoteEventNameOnExplosion) =
            (useRemoteEventOnObjectsFoundOnExplosion, remoteEventNameOnExplosion);
        return shot;
    }

    void seek(projectileSystem projectile)
    {
        var closestEnemy = applyDamage.setSeekerProjectileInfo(projectile.Transform.Position, settings.tagToLocate,
            mainPlayerWeaponsManager.isUsingScreenSpaceCamera(), settings.targetOnScreenForSeeker, mainPlayerWeaponsManager.getMainCamera(),
            targetToDamageLayer, Transform.Position, checkIfAttackerLocatedOnRaycast: false, attackerCollider: null);
        if (closestEnemy) projectile.setEnemy(closestEnemy);
    }

    public void setCustomprojectilePosition(List<Transform> muzzles) => settings.projectilePosition = muzzles;
    public projectileSystem getCurrentProjectileSystem() => lastProjectilesSystemListFired.LastOrDefault();
    public List<projectileSystem> getLastProjectilesSystemListFired() => lastProjectilesSystemListFired;
    public void addExternalProjectileToFire(SceneObject newProjectile) => externalProjectileToFire = newProjectile;

    public void removeExternalProjectileToFire(SceneObject projectile)
    {
        if (externalProjectileToFire == projectile) externalProjectileToFire = null;
    }

    public void sendRemoteEventToExternalProjectile(string remoteEventName)
    {
        if (externalProjectileToFire) ZLM_Utils.activateRemoteEvent(remoteEventName, externalProjectileToFire);
    }

    // ---- ammunition

    public void manualReload()
    {
        if (!reloading && ammo.clipSize < ammo.ammoPerClip) reloadWeapon(secondsToReload);
    }

    public void reloadWeapon(float waitTimeAmount)
    {
        (reloading, reloadEnds) = (hasReserve, Time.Now + waitTimeAmount);
        playSound(reloading ? settings.reloadAudioElement : outOfAmmoAudioElement);
    }

    public void checkRemainingAmmo()
    {
        reloading = false;
        if (settings.removePreviousAmmoOnClip) ammo.clipSize = 0;
        var taken = Math.Max(0, ammo.ammoPerClip - ammo.clipSize);
        if (!ammo.infiniteAmmo) taken = Math.Min(taken, ammo.remainAmmo);
        ammo.clipSize += taken;
        getAmmo(ammo.infiniteAmmo ? 0 : -taken);
    }

    public void useAmmo() => useAmmo(1);

    public void useAmmo(int amount)
    {
        ammo.clipSize = Math.Max(0, ammo.clipSize - amount);
        showAmmo();
    }

    public void getAmmo(int amount)
    {
        ammo.auxRemainAmmo = ammo.remainAmmo += amount;
        showAmmo();
    }

    protected virtual void showAmmo() { }

    public void addAuxRemainAmmo(int amount) => ammo.auxRemainAmmo += amount;
    public bool canIncreaseRemainAmmo() => ammo.auxRemainAmmo < ammo.ammoLimit;
    public bool hasAmmoLimit() => ammo.useAmmoLimit;
    public bool hasMaximumAmmoAmount() => hasAmmoLimit() && ammo.remainAmmo >= ammo.ammoLimit;
    public int ammoAmountToMaximumLimit() => ammo.ammoLimit - ammo.auxRemainAmmo;
    public bool hasAnyAmmo() => hasReserve || remainAmmoInClip();
    public bool remainAmmoInClip() => ammo.clipSize > 0;
    public int getWeaponClipSize() => ammo.clipSize;
    public string getWeaponSystemName() => settings.Name;
    public string getCurrentAmmoText() => ammo.clipSize + (ammo.infiniteAmmo ? "/Inf" : "/" + ammo.remainAmmo);
}
