namespace Zelmar;

/// <summary>From the fire button to the shot: whether it goes off, what it costs, how it feels.</summary>
public partial class otherPowers
{
    /// <summary>Seconds between the shots of a power that has no pace of its own.</summary>
    public float minimumFireRate = 0.2f;
    public headBob headBobManager;

    /// <summary>The fire button is held, with energy left.</summary>
    public bool shooting;
    public bool autoShootOnTagActive;

    float lastTimeFired;
    float lastShoot = float.NegativeInfinity;
    readonly burstCount burst = new();
    SceneObject previousTargetDetectedOnAutoShootOnTag;
    Routine muzzleFlashCoroutine;

    public bool shootingBurst => burst.shootingBurst;

    bool listensToTrigger => listensToInput && canMove && currentPower != null;
    /// <summary>A burst runs by itself from the press.</summary>
    bool firesWhileHeld => currentPower is { automatic: true, useBurst: false };
    bool holdsSomething => grabObjectsManager && grabObjectsManager.isGrabbedObject() && !grabObjectsManager.isCarryingMeleeWeapon();

    // ---- the buttons

    public void inputHoldOrReleaseShootPower(bool holdingButton)
    {
        if (!listensToTrigger) return;
        if (holdingButton)
        {
            beginFreeFire();
            if (!firesWhileHeld) shootPower(true);
            return;
        }

        shootPower(false);
        if (homingProjectiles) fireHomingProjectiles();
        releaseFreeFire();
    }

    public void inputHoldShootPower()
    {
        if (!listensToTrigger) return;
        beginFreeFire();
        if (firesWhileHeld) shootPower(true);
    }

    public void inputActivateSecondaryAction()
    {
        if (listensToTrigger && currentPower.useSecondaryAction) currentPower.secondaryAction.Invoke();
    }

    /// <summary>One shot, as if the character were aiming.</summary>
    public void shootPowerExternally()
    {
        var wasAiming = aimingInThirdPerson;
        aimingInThirdPerson = true;
        shootPower(true);
        shootPower(false);
        aimingInThirdPerson &= wasAiming;
    }

    public void shootPowerExternally(string powerName)
    {
        setCurrentPowerByName(powerName);
        shootPowerExternally();
    }

    public void shootPower(bool state)
    {
        if (state && shootingBurst) return;
        shooting = state && shootsettings.powerAmount > 0;
        powerShoot(state);
        if (state) setLastTimeFired();
    }

    public void resetLastShoot() => lastShoot = float.NegativeInfinity;
    public float getLastTimeFired() => lastTimeFired;

    public void setLastTimeFired()
    {
        lastTimeFired = Time.Now;
        if (playerControllerManager) playerControllerManager.setLastTimeFiring();
    }

    // ---- one shot

    /// <param name="shootAtKeyDown">The button is pressed or held; false for its release.</param>
    public void powerShoot(bool shootAtKeyDown)
    {
        var power = currentPower;
        if (power == null || Time.Now < lastShoot + (power.useFireRate || power.automatic ? power.fireRate : minimumFireRate)) return;
        lastShoot = Time.Now;
        if (!isAimingPower() && !firstPersonActive || !settings.shootEnabled || !canMove) return;

        if (holdsSomething) grabObjectsManager.checkGrabbedObjectAction();
        else if (shootsettings.powerAmount >= power.amountPowerNeeded && amountPowersEnabled >= 1) use(power, shootAtKeyDown);
    }

    void use(Powers power, bool pressed)
    {
        if (power.powerWithAbility && (pressed ? power.useDownButton : power.useUpButton))
            (pressed ? power.downButtonAction : power.upButtonAction).Invoke();
        if (!triggerFires(power, pressed)) return;

        burst.start(power);
        // a volley sounds and is paid for when it leaves
        if (!power.isHommingProjectile) soundAndPay(power);
        if (!usedByAI) checkPowerShake();
        if (power.useEventToCall)
        {
            power.eventToCall.Invoke();
            return;
        }

        if (!power.isHommingProjectile && !power.powerWithAbility) fireProjectile(power);
        recoil(power);
        if (holdsSomething) grabObjectsManager.checkGrabbedObjectAction();
    }

    /// <summary>A homing power locates targets from the press on and fires at the release; all others fire at the press.</summary>
    bool triggerFires(Powers power, bool pressed)
    {
        if (pressed)
        {
            homingProjectiles |= power.isHommingProjectile;
            return !power.isHommingProjectile;
        }

        if (power.isHommingProjectile && locatedEnemies.Count > 0) return true;
        homingProjectiles = false;
        return false;
    }

    void soundAndPay(Powers power)
    {
        AudioPlayer.PlayOneShot(power.shootAudioElement, SceneObject, 1);
        usePowerBar(power.amountPowerNeeded);
    }

    void recoil(Powers power)
    {
        if (power.useRecoil && IKSystemManager) IKSystemManager.startRecoil(power.recoilSpeed, power.recoilAmount);
    }

    public void checkPowerShake()
    {
        var power = currentPower;
        if (!headBobManager || power is not { useShake: true }) return;
        if (power.sameValueBothViews || !firstPersonActive && power.useShakeInThirdPerson)
            headBobManager.setShotShakeState(power.thirdPersonShakeInfo);
        else if (firstPersonActive && power.useShakeInFirstPerson) headBobManager.setShotShakeState(power.firstPersonShakeInfo);
    }

    /// <summary>For events: no shot lights it by itself.</summary>
    public void enableMuzzleFlashLight()
    {
        if (currentPower is not { useMuzzleFlash: true } || !currentPower.muzzleFlahsLight) return;
        StopRoutine(muzzleFlashCoroutine);
        var light = currentPower.muzzleFlahsLight.SceneObject;
        muzzleFlashCoroutine = KeepOn(Wait.Seconds(currentPower.muzzleFlahsDuration), light.showIfThere);
    }

    // ---- bursts

    void continueBurst()
    {
        if (shootingBurst && powersModeActive && Time.Now > lastShoot + currentPower.fireRate) powerShoot(burst.step());
    }

    // ---- firing by itself

    void followAutoShoot()
    {
        if (isAimingPower()) checkAutoShootOnTag();
        else resetAutoShootValues();
        if (autoShootOnTagActive) shootPower(true);
    }

    void checkAutoShootOnTag()
    {
        var power = currentPower;
        if (power is not { autoShootOnTag: true } ||
            !weaponAids.castPast(SceneObject, cameraRay, power.layerToAutoShoot, out var hit, power.maxDistanceToRaycast))
        {
            resetAutoShootValues();
            return;
        }

        var seen = hit.Collider.SceneObject;
        if (seen == previousTargetDetectedOnAutoShootOnTag) return;
        if (power.firesByItselfAt(seen)) autoShootOnTagActive = true;
        else resetAutoShootValues();
        previousTargetDetectedOnAutoShootOnTag = seen;
    }

    public void resetAutoShootValues()
    {
        if (!autoShootOnTagActive) return;
        shootPower(false);
        autoShootOnTagActive = false;
        previousTargetDetectedOnAutoShootOnTag = null;
    }
}
