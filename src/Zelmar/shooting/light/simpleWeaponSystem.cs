/*
 * Lets other code work a trigger. Press, release, hold and the external call all end in the
 * shootWeapon with two parameters, which turns away what may not fire and passes the rest to fire.
 * While that runs, the overrides here put a waiting external projectile in place of a new one,
 * collect what was fired, pay the round and raise the projectile event. OnFrame then sees to
 * shells and reloads through followUpShot. Without a manager no shot gets through.
 */
namespace Zelmar;

/// <summary>Fires for whoever drives it: a blade, a bow, a throwing arm. It has no input of its own, no recoil and no display.</summary>
public class simpleWeaponSystem : lightWeaponSystem
{
    public weaponInfo weaponSettings = new();
    public LayerMask targetToDamageLayer;
    /// <summary>To be set before the first shot.</summary>
    public playerWeaponsManager mainPlayerWeaponsManager;

    /// <summary>After each muzzle, with the last projectile that left it.</summary>
    public bool sendProjectileEventOnFire;
    public eventParameters.eventToCallWithGameObject projectileEventOnFire = new();

    public bool holdShootActive;
    /// <summary>Something picked up, to be fired once in place of a new projectile.</summary>
    public bool externalProjectileToFireAssigned;
    public SceneObject externalProjectileToFire;

    readonly List<projectileSystem> lastProjectilesSystemListFired = new();
    Routine holdShootWeaponCoroutine;
    bool triggerIsDown;

    public override weaponInfo settings => weaponSettings;
    protected override playerWeaponsManager manager => mainPlayerWeaponsManager;
    protected override LayerMask layersToDamage => targetToDamageLayer;
    protected override float secondsToReload => weaponSettings.reloadDelayThirdPerson;
    protected override float spreadDegrees => weaponSettings.thirdPersonSpreadAmountAiming;

    protected override void OnFrame()
    {
        followUpShot();
        base.OnFrame();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // With the whole object inactive the hold is forgotten, so a later stop sends no release
        // for it. Disabling the component alone leaves the flag as it is.
        if (!SceneObject.ActiveInHierarchy) holdShootActive = false;
    }

    // ---- the trigger

    public void inputShootWeaponOnPressDown() => shootWeapon(true);
    public void inputShootWeaponOnPressUp() => shootWeapon(false);
    public void inputHoldOrReleaseShootWeapon(bool holdingButton) => setHoldShootWeaponState(holdingButton);

    public void inputShootWeaponOnPress()
    {
        if (weaponSettings.automatic) shootWeapon(true);
    }

    public void shootWeaponExternally()
    {
        shootWeapon(true);
        // Fires nothing more, since the press has just been noted; it only brings the trigger up
        // again for the next call.
        shootWeapon(false);
    }

    public void setHoldShootWeaponState(bool state)
    {
        // Ends a hold that is still running first, so that two routines never fire side by side.
        stopUpdateHoldShootWeaponCoroutine();
        if (!state) return;
        holdShootWeaponCoroutine = StartRoutine(updateHoldShootWeaponCoroutine());
        holdShootActive = true;
    }

    public void stopUpdateHoldShootWeaponCoroutine()
    {
        StopRoutine(holdShootWeaponCoroutine);
        // Sent only after a real hold. A release without a press counts as a shot, so stopping an
        // idle weapon would otherwise fire it.
        if (holdShootActive) shootWeapon(false);
        holdShootActive = false;
    }

    IEnumerator updateHoldShootWeaponCoroutine()
    {
        while (true)
        {
            // Waits before it fires, so the first shot comes with the next physics step. Steps
            // that fall within the fire interval are turned away in shootWeapon.
            yield return Wait.PhysicsStep;
            shootWeapon(true);
        }
    }

    public void shootWeapon(bool state) => shootWeapon(isThirdPersonView: !inFirstPerson, shootAtKeyDown: state);

    /// <param name="shootAtKeyDown">False as the trigger comes up, which fires only where its way down wasn't heard.</param>
    public void shootWeapon(bool isThirdPersonView, bool shootAtKeyDown)
    {
        startOnce();
        // Raised ahead of the checks, so the ability also hears of presses and releases that fire
        // nothing.
        checkWeaponAbility(shootAtKeyDown);
        // Must be worked out before triggerIsDown is overwritten. Press then release: the release
        // finds true and false, so it only comes up. Release alone: it finds false and false, and
        // may fire.
        var onlyComesUp = triggerIsDown && !shootAtKeyDown;
        triggerIsDown = shootAtKeyDown;
        if (clicksEmpty() || onlyComesUp || !fireIntervalIsOver || fireClipIsPlaying || !manager) return;

        lastProjectilesSystemListFired.Clear();
        fire(isThirdPersonView);
    }

    /// <summary>Its owners show the arc themselves.</summary>
    public void checkParableTrayectory(bool usingThirdPerson, bool usingFirstPerson) { }

    // ---- its projectiles

    protected override projectileSystem takeProjectile(Transform muzzle)
    {
        // The external one is used up by the first pellet: of three pellets, one is external and
        // two come from the base class.
        var projectile = takeExternalProjectile(muzzle);
        if (!projectile) projectile = base.takeProjectile(muzzle);
        if (projectile) lastProjectilesSystemListFired.Add(projectile);
        return projectile;
    }

    projectileSystem takeExternalProjectile(Transform muzzle)
    {
        var waits = externalProjectileToFireAssigned && externalProjectileToFire;
        var projectile = waits ? externalProjectileToFire.GetComponent<projectileSystem>() : null;
        // The slot is emptied whatever was in it. An object without a projectileSystem is dropped
        // too, and a new projectile takes its place.
        addExternalProjectileToFire(null);
        if (!projectile) return null;

        projectile.Transform.SetPositionAndRotation(muzzle.Position, muzzle.Rotation);
        projectile.checkEventOnProjectileFiredExternally();
        projectile.checkToResetProjectile();
        return projectile;
    }

    protected override void turnToAimedPoint(Transform projectile, Transform muzzle, Ray aim)
    {
        // Needs no ray: the muzzle's rotation replaces the camera's, with which a new projectile
        // is spawned.
        if (weaponSettings.fireWeaponForward) projectile.Rotation = muzzle.Rotation;
        else base.turnToAimedPoint(projectile, muzzle, aim);
    }

    protected override void afterMuzzle()
    {
        if (!weaponSettings.infiniteAmmo) useAmmo();
        checkSendProjectileOnEventFire();
    }

    public void checkSendProjectileOnEventFire()
    {
        if (sendProjectileEventOnFire && currentProjectileSystem) projectileEventOnFire.Invoke(currentProjectileSystem.SceneObject);
    }

    /// <summary>
    /// The length of the list sets the cost of a shot: three transforms mean three rounds of
    /// pellets and three calls of afterMuzzle.
    /// </summary>
    public void setCustomprojectilePosition(List<Transform> customProjectilePosition) =>
        weaponSettings.projectilePosition = customProjectilePosition;

    public projectileSystem getCurrentProjectileSystem() => currentProjectileSystem;
    /// <summary>
    /// Hands out the list itself, which is emptied at the next accepted shot; copy it to keep its
    /// contents longer.
    /// </summary>
    public List<projectileSystem> getLastProjectilesSystemListFired() => lastProjectilesSystemListFired;

    public void addExternalProjectileToFire(SceneObject newProjectile)
    {
        externalProjectileToFire = newProjectile;
        // An object converts to true while it exists, so passing null clears both fields together.
        externalProjectileToFireAssigned = newProjectile;
    }

    public void removeExternalProjectileToFire(SceneObject newProjectile)
    {
        // If another object has been assigned in the meantime, that one stays.
        if (externalProjectileToFire == newProjectile) addExternalProjectileToFire(null);
    }

    public void sendRemoteEventToExternalProjectile(string remoteEventName)
    {
        // The var pattern matches null as well, so it is the last operand that tests whether the
        // component was found.
        if (externalProjectileToFire && externalProjectileToFire.GetComponent<projectileSystem>() is var waiting && waiting)
            waiting.checkRemoteEventOnProjectile(remoteEventName);
    }
}
