/*
 * Decides when the weapon in hand fires and what that sets off. Presses, releases and fire on
 * sight all meet in shootWeapon, which checks ammunition, pause and fire interval, asks homing
 * whether the trigger fires, and then fires projectiles or switches on the laser. A laser costs
 * nothing there; feedLaser takes its rounds while it burns. lastShoot is the one clock for shots,
 * beam and empty clicks.
 */
namespace Zelmar;

/// <summary>The trigger, and what it does besides letting a projectile go: lock-on, laser, and fire without a finger.</summary>
public partial class vehicleWeaponSystem
{
    readonly homingLock homing = new();

    /// <summary>The rate of fire counts from it. Letting go of the trigger clears it.</summary>
    float lastShoot;
    vehicleLaser currentVehicleLaser;
    bool autoShootOnTagActive;
    SceneObject previousTargetDetectedOnAutoShootOnTag;

    public bool usingLaser => currentVehicleLaser && currentVehicleLaser.laserActive;

    /// <summary>
    /// fireRate is the time between shots: at 0.5, a shot at 10 allows the next after 10.5.
    /// </summary>
    bool fireIntervalIsOver => Time.Now > lastShoot + currentWeapon.fireRate;

    public void inputHoldOrReleaseShootWeapon(bool holdingButton)
    {
        if (!answersDriver) return;
        // Before lastShoot is cleared, so a homing shot let go by the release still keeps to the
        // interval.
        shootWeapon(holdingButton);
        if (holdingButton) return;
        lastShoot = 0;
        changeWeaponLaserState(false);
    }

    /// <summary>While it is held.</summary>
    public void inputShootWeapon()
    {
        if (answersDriver && currentWeapon.automatic) shootWeapon(true);
    }

    public void shootWeapon(bool shootAtKeyDown)
    {
        // A release matters only while a homing weapon is aiming, since that one may fire on
        // letting go.
        if (currentWeapon == null || !shootAtKeyDown && !homing.isAiming) return;
        var weapon = currentWeapon;
        if (!weaponsActivate || weaponsPaused || weapon.clipSize <= 0)
        {
            // With an empty magazine, a pause or no driver, letting go gives up the lock. A press
            // reloads only if emptiness is the sole obstacle.
            if (!shootAtKeyDown) homing.end(driversMarks);
            else if (weaponsActivate && !weaponsPaused && weapon.autoReloadWhenClipEmpty) autoReload();
            return;
        }
        if (!fireIntervalIsOver) return;
        if (!homing.triggerFires(weapon, shootAtKeyDown))
        {
            if (!shootAtKeyDown) removeLocatedEnemiesIcons();
            return;
        }

        // Only switches the beam on. feedLaser counts its rounds from then on.
        if (weapon.isLaser) changeWeaponLaserState(true);
        else fire(weapon);
        if (weapon.isHommingProjectile) homing.end(driversMarks);
    }

    void fire(vehicleWeapons weapon)
    {
        checkShotShake(weapon);
        playWeaponSoundEffect(hasAmmo: true);
        createMuzzleParticles(weapon);
        enableMuzzleFlashLight();
        if (weapon.hasClip) fireClip.play(weapon.weaponAnimation, weapon.animation, 1);

        for (var muzzle = 0; muzzle < weapon.projectilePosition.Count; muzzle++)
        {
            // Pellets are free, muzzles are not: 2 muzzles with 8 pellets each send 16 projectiles
            // for 2 rounds.
            for (var pellet = 0; pellet < weapon.projectilesPerShoot; pellet++) fireProjectile(weapon, muzzle);
            useAmmo();
            lastShoot = Time.Now;
            if (weapon.applyForceAtShoot) pushVehicle(weapon);
        }
        checkIfEnableWeaponCursor();
        createShells(weapon);
    }

    void pushVehicle(vehicleWeapons weapon)
    {
        var axes = weapon.useCustomTransformToForceShoot ? weapon.customTransformToForceShoot : mainCameraTransform;
        // An impulse is divided by the mass, so multiplying by it gives the same change of speed
        // to light and heavy vehicles.
        if (mainRigidbody && axes)
            mainRigidbody.AddForce(axes.TransformDirection(weapon.forceDirection) * weapon.forceAmount * mainRigidbody.Mass,
                ForceMode.Impulse);
    }

    // ---- lock-on

    void lockHomingTarget()
    {
        if (homing.wantsTarget(currentWeapon) && findAimed(layer, out var hit))
            homing.lockOn(hit.Collider, currentWeapon, driversMarks);
    }

    public void removeLocatedEnemiesIcons() => homing.forgetTargets(driversMarks);

    // ---- fire by itself

    public void checkAutoShootOnTag()
    {
        var weapon = currentWeapon;
        var seen = weapon.autoShootOnTag && findAimed(weapon.layerToAutoShoot, out var hit, weapon.maxDistanceToRaycast)
            ? hit.Collider.SceneObject : null;
        // The same object as last frame changes nothing: fire goes on, or stays off if it was
        // refused.
        if (seen && seen == previousTargetDetectedOnAutoShootOnTag) return;

        if (!seen || !weapon.firesByItselfAt(seen)) resetAutoShootValues();
        else autoShootOnTagActive = true;
        // After the reset, which clears this field. A refused object is remembered too and isn't
        // asked about again until the aim leaves it.
        previousTargetDetectedOnAutoShootOnTag = seen;
    }

    public void resetAutoShootValues()
    {
        previousTargetDetectedOnAutoShootOnTag = null;
        if (!autoShootOnTagActive) return;
        // Lowered before the release below, which acts as a finger leaving the trigger and may let
        // a homing shot go.
        autoShootOnTagActive = false;
        shootWeapon(false);
        changeWeaponLaserState(false);
    }

    // ---- the beam

    /// <summary>Each weapon has its own.</summary>
    public void changeWeaponLaserState(bool state)
    {
        // Past this line a request for off means that a beam is on, so currentVehicleLaser can't
        // be null there.
        if (usingLaser == state) return;
        if (!state)
        {
            currentVehicleLaser.changeLaserState(false);
            return;
        }
        currentVehicleLaser = currentWeapon.weapon ? currentWeapon.weapon.GetComponentInChildren<vehicleLaser>(includeInactive: true)
            : null;
        if (currentVehicleLaser) currentVehicleLaser.changeLaserState(true);
    }

    void feedLaser()
    {
        // No time passes, so neither a shake nor a round is due.
        if (!usingLaser || Time.Delta == 0) return;
        var weapon = currentWeapon;
        if (weapon.clipSize <= 0 || weaponsPaused)
        {
            changeWeaponLaserState(false);
            // A pause only puts the beam out; an empty magazine also starts the reload.
            if (weapon.autoReloadWhenClipEmpty && weapon.clipSize <= 0) autoReload();
            return;
        }

        checkShotShake(weapon);
        if (weapon.hasClip && !weapon.weaponAnimation.IsPlaying(weapon.animation)) weapon.weaponAnimation.Play(weapon.animation);
        // Shake and clip go on each frame, but a round and its sound are due only once an
        // interval.
        if (!fireIntervalIsOver) return;
        lastShoot = Time.Now;
        checkIfEnableWeaponCursor();
        playWeaponSoundEffect(hasAmmo: true);
        useAmmo();
    }
}
