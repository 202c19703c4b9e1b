namespace Zelmar;

/// <summary>From the trigger to the shot: whether it goes off, how it feels, bursts and homing locks.</summary>
public partial class playerWeaponSystem
{
    readonly List<SceneObject> locatedEnemies = new();
    float lastShoot;
    bool shootingBurst;
    int currentBurstAmount;
    bool aimingHommingProjectile;
    bool animationForwardPlayed;
    bool animationBackPlayed;

    /// <summary>Seconds between two shots, with the character's skill.</summary>
    public float getFireRate() => weaponSettings.fireRate * weaponsManager.fireRateMultiplierStat;

    public bool isShootingBurst() => shootingBurst;

    bool fireIntervalIsOver => Time.Now > lastShoot + getFireRate();

    /// <param name="shootAtKeyDown">The trigger is pressed or held; false for its release.</param>
    public void shootWeapon(bool isThirdPersonView, bool shootAtKeyDown)
    {
        if (!IKWeaponManager.weaponCanFire() || IKWeaponManager.moving || reloading || reloadingWithAnimationActive) return;

        checkWeaponAbility(shootAtKeyDown);
        if (magazineIsSpent)
        {
            if (shootAtKeyDown) pullTriggerOnEmptyMagazine();
            return;
        }

        if (!fireIntervalIsOver) return;
        if (weaponSettings.shootAProjectile || weaponSettings.launchProjectile) weaponsManager.setVisibleToAIState(true);
        if (!triggerFires(shootAtKeyDown) || fireClipIsPlaying) return;

        startBurst();
        giveFeedback(isThirdPersonView);
        fireMuzzles(isThirdPersonView);
        finishShot();
    }

    void pullTriggerOnEmptyMagazine()
    {
        if (weaponSettings.remainAmmo != 0 || weaponSettings.infiniteAmmo) return;
        weaponsManager.setWeaponRemainAmmoFromInventory(this);
        if (weaponSettings.remainAmmo != 0) return;

        playWeaponSoundEffect(hasAmmo: false);
        if (!weaponsManager.pauseWeaponReloadActive && weaponsManager.changeToNextWeaponIfAmmoEmpty)
            weaponsManager.changeToNextWeaponWithAmmo();
    }

    /// <summary>A homing weapon locks on while the trigger is held and fires at its release; all others fire at the press.</summary>
    bool triggerFires(bool pressed)
    {
        if (pressed)
        {
            if (weaponSettings.isHommingProjectile) aimingHommingProjectile = true;
            return !weaponSettings.isHommingProjectile;
        }

        if (weaponSettings.isHommingProjectile && locatedEnemies.Count > 0) return true;
        aimingHommingProjectile = false;
        return false;
    }

    void giveFeedback(bool isThirdPersonView)
    {
        if (weaponsManager.useCameraShakeOnShootEnabled) checkWeaponCameraShake();
        IKWeaponManager.startRecoil(isThirdPersonView);
        IKWeaponManager.setLastTimeMoved();
        shakeUpperBody();
        IKWeaponManager.setShotCameraNoise();
        checkWeaponShootNoise();
        playWeaponSoundEffect(hasAmmo: true);
        enableMuzzleFlashLight();
        createMuzzleFlash();
        playFireClip();
        if (!weaponSettings.createShellsOnReload) shellCreated = false;
    }

    void shakeUpperBody()
    {
        var settings = weaponSettings;
        if (usingDualWeapon && settings.shakeUpperBodyShootingDualWeapons)
            weaponsManager.checkDualWeaponShakeUpperBodyRotationCoroutine(settings.dualWeaponShakeAmount, settings.dualWeaponShakeSpeed,
                usingRightHandDualWeapon);
        else if (!usingDualWeapon && settings.shakeUpperBodyWhileShooting)
            weaponsManager.checkShakeUpperBodyRotationCoroutine(settings.shakeAmount, settings.shakeSpeed);
    }

    void stampShot()
    {
        lastShoot = Time.Now;
        destroyShellsTimer = 0;
    }

    void finishShot()
    {
        var settings = weaponSettings;
        if (settings.weaponWithAbility)
        {
            stampShot();
            raise(settings.useEventOnFireWeapon, settings.eventOnFireWeapon);
        }

        if (settings.applyForceAtShoot)
        {
            var push = settings.forceDirection with { Z = settings.forceDirection.Z * settings.forceAmount };
            weaponsManager.externalForce(mainCameraTransform.TransformDirection(push));
        }

        if (settings.isHommingProjectile && aimingHommingProjectile) endHomingLock();
        checkDurabilityOnAttack();
    }

    // ---- bursts

    void startBurst()
    {
        if (shootingBurst || !weaponSettings.automatic || !weaponSettings.useBurst || weaponSettings.burstAmount < 1) return;
        shootingBurst = true;
        currentBurstAmount = weaponSettings.burstAmount;
    }

    /// <summary>The last step lets go of the trigger.</summary>
    void continueBurst()
    {
        if (!shootingBurst || !fireIntervalIsOver || fireClipIsPlaying) return;
        currentBurstAmount--;
        var goesOn = currentBurstAmount > 0;
        shootWeapon(!inFirstPerson, shootAtKeyDown: goesOn);
        if (!goesOn) shootingBurst = false;
    }

    // ---- homing

    /// <summary>One target for each muzzle.</summary>
    void lockHomingTarget()
    {
        if (!aimingHommingProjectile || locatedEnemies.Count >= weaponSettings.projectilePosition.Count) return;
        if (!castPastShooter(cameraRay, weaponsManager.targetToDamageLayer, out var hit)) return;

        var target = applyDamage.getCharacterOrVehicle(hit.Collider.SceneObject);
        if (!target || !weaponSettings.tagToLocate.Contains(target.Tag)) return;

        var placeToShoot = applyDamage.getPlaceToShootGameObject(target);
        if (!placeToShoot || locatedEnemies.Contains(placeToShoot)) return;

        locatedEnemies.Add(placeToShoot);
        weaponsManager.addElementToPlayerList(placeToShoot, false, false, 0, true, false, false, false,
            weaponSettings.locatedEnemyIconName, false, Color.White, true, -1, 0, false);
    }

    void endHomingLock()
    {
        removeLocatedEnemiesIcons();
        aimingHommingProjectile = false;
    }

    public void removeLocatedEnemiesIcons()
    {
        foreach (var target in locatedEnemies) weaponsManager.removeLocatedEnemiesIcons(target);
        locatedEnemies.Clear();
    }

    // ---- the clip of slide, bolt or pump

    bool hasFireClip => weaponSettings.useFireAnimation && hasClip(weaponSettings.animation);
    bool fireClipIsPlaying => hasFireClip && (animationForwardPlayed || animationBackPlayed);

    bool hasClip(string clipName) => weaponAnimation && !string.IsNullOrEmpty(clipName) && weaponAnimation[clipName] != null;

    void playClip(string clipName, float speed)
    {
        var clip = weaponAnimation[clipName];
        clip.Speed = speed;
        clip.Time = speed < 0 ? clip.Length : 0;
        weaponAnimation.Play(clipName);
    }

    void playFireClip()
    {
        if (!hasFireClip) return;
        playClip(weaponSettings.animation, weaponSettings.animationSpeed);
        animationForwardPlayed = true;
        playSound(weaponSettings.cockSoundAudioElement);
    }

    void finishFireClip()
    {
        if (weaponSettings.playAnimationBackward && weaponAnimation.IsPlaying(weaponSettings.animation)) return;
        animationBackPlayed = animationForwardPlayed && weaponSettings.playAnimationBackward;
        animationForwardPlayed = false;
        if (animationBackPlayed) playClip(weaponSettings.animation, -weaponSettings.animationSpeed);
    }
}
