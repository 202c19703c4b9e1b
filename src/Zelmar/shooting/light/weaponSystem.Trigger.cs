/*
 * Leads from a button to the shot in three stages. hearsInput refuses input or brings the carry
 * and aim states up to date, shootWeapon(bool) informs the manager and the cursor, and the
 * shootWeapon with two parameters makes the last checks, kicks and fires. Two helpers keep state
 * between frames: burst, whose further shots continueBurst fires from OnFrame, and homing, which
 * gathers targets there and has a say in whether a press or a release fires.
 */
namespace Zelmar;

/// <summary>From its buttons to the shot.</summary>
public partial class weaponSystem
{
    readonly homingLock homing = new();
    readonly burstCount burst = new();

    /// <summary>
    /// Shares the work between the two press handlers, so that just one of them shoots. An
    /// automatic weapon that uses bursts counts as one that fires on the press.
    /// </summary>
    bool firesWhileHeld => weaponSettings.automatic && !weaponSettings.useBurst;

    public void inputShootWeaponOnPressDown()
    {
        if (hearsInput() && !firesWhileHeld) shootWeapon(true);
    }

    /// <summary>In every frame in which the button is held.</summary>
    public void inputShootWeaponOnPress()
    {
        if (hearsInput() && firesWhileHeld) shootWeapon(true);
    }

    public void inputShootWeaponOnPressUp()
    {
        if (hearsInput()) shootWeapon(false);
    }

    bool hearsInput()
    {
        if (!manager || !manager.canUseWeaponsInput()) return false;
        // Has to precede the test below, as readyToFire reads the very states that this refreshes.
        checkCarryAndAimStates();
        return readyToFire && manager.cursorLocked;
    }

    public void shootWeapon(bool state)
    {
        if (manager.playerIsBusy()) return;
        if (!state)
        {
            manager.setShootingState(false);
            // A release goes through the same checks as a press, since homing.triggerFires judges
            // both.
            shootWeapon(!inFirstPerson, shootAtKeyDown: false);
            return;
        }
        // A new press can't restart or lengthen a burst that is under way.
        if (burst.shootingBurst) return;

        if (pose.cursorHidden)
        {
            manager.enableOrDisableGeneralWeaponCursor(true);
            pose.cursorHidden = false;
        }
        manager.disablePlayerRunningState();
        manager.setShootingState(!reloading && remainAmmoInClip());
        shootWeapon(!inFirstPerson, shootAtKeyDown: true);
        manager.setLastTimeFired();
    }

    public void shootWeapon(bool isThirdPersonView, bool shootAtKeyDown)
    {
        startOnce();
        if (!pose.weaponCanFire() || pose.moving || reloading) return;
        checkWeaponAbility(shootAtKeyDown);
        if (clicksEmpty() || !fireIntervalIsOver) return;
        if (settings.shootAProjectile || settings.launchProjectile) manager.setVisibleToAIState(true);
        // triggerFires is asked first, so it hears of the trigger even while the fire clip is
        // playing.
        if (!homing.triggerFires(settings, shootAtKeyDown) || fireClipIsPlaying) return;

        burst.start(settings);
        kick(isThirdPersonView);
        fire(isThirdPersonView);
        if (settings.applyForceAtShoot)
            manager.externalForce(mainCameraTransform.TransformDirection(settings.forceDirection) * settings.forceAmount);
        // Only after fire, because handOverTarget reads the locked targets for each muzzle.
        if (settings.isHommingProjectile) homing.end(manager.playerScreenObjectivesManager);
    }

    void kick(bool isThirdPersonView)
    {
        pose.weaponSystemManager.checkWeaponCameraShake();
        pose.startRecoil(isThirdPersonView);
        pose.setLastTimeMoved();
        if (settings.shakeUpperBodyWhileShooting) manager.checkShakeUpperBodyRotationCoroutine(settings.shakeAmount, settings.shakeSpeed);
        pose.setShotCameraNoise();
    }

    void continueBurst()
    {
        // Skips shootWeapon(bool), which would refuse because a burst is running. step is called
        // only when the interval and the clip allow a shot.
        if (burst.shootingBurst && fireIntervalIsOver && !fireClipIsPlaying) shootWeapon(!inFirstPerson, shootAtKeyDown: burst.step());
    }

    // ---- homing

    void lockHomingTarget()
    {
        if (homing.wantsTarget(settings) &&
            weaponAids.castPast(playerControllerGameObject, mainCameraTransform.sightLine(), layersToDamage, out var hit))
            homing.lockOn(hit.Collider, settings, manager.playerScreenObjectivesManager);
    }

    public void removeLocatedEnemiesIcons() => homing.forgetTargets(manager.playerScreenObjectivesManager);

    protected override void handOverTarget(projectileSystem projectile, int muzzleIndex)
    {
        base.handOverTarget(projectile, muzzleIndex);
        // Comes after the base class, so a locked target has the last word over the closest enemy
        // that a seeker found.
        if (homing.targetOf(muzzleIndex) is var locked && locked) projectile.setEnemy(locked);
    }

    // ---- its projectiles

    protected override LayerMask layersToDamage => manager.targetToDamageLayer;
    protected override bool drawsFakeTrail => false;

    protected override float spreadDegrees
    {
        get
        {
            // The first match wins. Aiming in first person gives lowerSpreadAmount if that is in
            // use, or 0 if neither option is; with useSpreadAming alone it falls through to the
            // carry states and gets spreadAmount.
            var own = weaponSettings;
            if (aimingInFirstPerson && own.useLowerSpreadAiming) return own.lowerSpreadAmount;
            if (aimingInFirstPerson && !own.useSpreadAming) return 0;
            if (carryingWeaponInThirdPerson) return own.sameSpreadInThirdPerson ? own.spreadAmount : own.thirdPersonSpreadAmount;
            return carryingWeaponInFirstPerson ? own.spreadAmount : 0;
        }
    }

    public override projectileInfo setProjectileInfo()
    {
        var shot = base.setProjectileInfo();
        // The extra is added before the multiplier: damage 20, extra 5 and multiplier 1.5 make
        // 37.5.
        shot.projectileDamage = manager.damageMultiplierStat * (settings.projectileDamage + manager.extraDamageStat);
        return shot;
    }
}
