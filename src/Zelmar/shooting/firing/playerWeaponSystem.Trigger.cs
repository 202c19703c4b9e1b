namespace Zelmar;

/// <summary>From the trigger to the shot: whether it goes off, how it feels, bursts and homing locks.</summary>
public partial class playerWeaponSystem
{
    readonly homingLock homing = new();
    readonly burstCount burst = new();
    readonly fireClip slide = new();
    float lastShoot;

    /// <summary>Seconds between two shots, with the character's skill.</summary>
    public float getFireRate() => weaponSettings.fireRate * weaponsManager.fireRateMultiplierStat;

    public bool isShootingBurst() => burst.shootingBurst;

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
        if (!homing.triggerFires(weaponSettings, shootAtKeyDown) || fireClipIsPlaying) return;

        burst.start(weaponSettings);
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
        shells.noteShot();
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

        if (settings.isHommingProjectile) homing.end(weaponsManager.playerScreenObjectivesManager);
        checkDurabilityOnAttack();
    }

    void continueBurst()
    {
        if (burst.shootingBurst && fireIntervalIsOver && !fireClipIsPlaying) shootWeapon(!inFirstPerson, shootAtKeyDown: burst.step());
    }

    void lockHomingTarget()
    {
        if (homing.wantsTarget(weaponSettings) && castPastShooter(cameraRay, weaponsManager.targetToDamageLayer, out var hit))
            homing.lockOn(hit.Collider, weaponSettings, weaponsManager.playerScreenObjectivesManager);
    }

    public void removeLocatedEnemiesIcons() => homing.forgetTargets(weaponsManager.playerScreenObjectivesManager);

    // ---- the clip of slide, bolt or pump

    bool hasFireClip => weaponSettings.useFireAnimation && fireClip.exists(weaponAnimation, weaponSettings.animation);
    bool fireClipIsPlaying => hasFireClip && slide.isPlaying;

    void playFireClip()
    {
        if (!hasFireClip) return;
        slide.start(weaponAnimation, weaponSettings);
        playSound(weaponSettings.cockSoundAudioElement);
    }
}
