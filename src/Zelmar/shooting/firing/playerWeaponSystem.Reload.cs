/*
 * Runs a reload as a routine that waits between its steps and refills the magazine at the end.
 * Reloads begin from reloadIfEmpty, which starts one when the magazine is spent, from
 * manualReload, or from reloadWeapon directly; both of the former go through the latter. reload
 * guards the reloading flag and leaves the timed steps to changeMagazine, then calls
 * checkRemainAmmo. Stopping the routine before that call leaves the ammunition alone, while
 * stopReloadAction stops it and makes the call itself.
 */
namespace Zelmar;

/// <summary>When a reload starts, and its steps in time.</summary>
public partial class playerWeaponSystem
{
    /// <summary>An empty weapon is raised before it is reloaded.</summary>
    const float secondsToSettleAim = 0.3f;

    /// <summary>
    /// Kept so that reloadWeapon can stop the running reload before it starts another; two at once
    /// would both reach checkRemainAmmo.
    /// </summary>
    Routine reloadCoroutine;
    SceneObject currentMagazine;
    float lastTimeAimWeapon;

    /// <summary>
    /// A time of 0 means no aim has been recorded. With an aim at 10.0 this turns true just after
    /// 10.3.
    /// </summary>
    bool aimHasSettled => lastTimeAimWeapon > 0 && Time.Now > lastTimeAimWeapon + secondsToSettleAim;

    bool playsReloadClip =>
        weaponHasAnimation && weaponSettings.useReloadAnimation && canUseReloadAnimation() &&
        fireClip.exists(weaponAnimation, weaponSettings.reloadAnimationName);

    public bool isWeaponReloading() => reloading;
    public bool isReloadingWithAnimationActive() => reloadingWithAnimationActive;
    public void setReloadingWithAnimationActiveState(bool state) => reloadingWithAnimationActive = state;
    public void setNewReloadTimeFirstPerson(float seconds) => weaponSettings.reloadTimeFirstPerson = seconds;
    public bool canUseReloadAnimation() => inFirstPerson ? weaponSettings.useReloadOnFirstPerson : weaponSettings.useReloadOnThirdPerson;

    void reloadIfEmpty()
    {
        if (!magazineIsSpent || !weaponSettings.autoReloadWhenClipEmpty || !hasReserve) return;
        // Nothing is queued while the weapon moves or is being raised; a later call of this method
        // tries again.
        if (IKWeaponManager.moving || IKWeaponManager.aimingWeaponInProcess) return;
        // First person needs no settling time, so the reload starts straight away.
        if (carryingWeaponInFirstPerson || aimHasSettled) reloadWeapon();
    }

    public void manualReload()
    {
        // A full magazine is left alone: with 30 of 30 nothing happens, with 29 a reload starts.
        if (!reloading && weaponSettings.weaponUsesAmmo && weaponSettings.clipSize < fullMagazine) reloadWeapon();
    }

    public void reloadWeapon()
    {
        if (weaponsManager.pauseWeaponReloadActive) return;
        stopReloadCoroutine();
        reloadCoroutine = StartRoutine(reload(inFirstPerson));
    }

    /// <summary>The magazine stays as it is.</summary>
    public void stopReloadCoroutine() => StopRoutine(reloadCoroutine);

    /// <summary>Completes a reload without waiting.</summary>
    public void stopReloadAction()
    {
        // The routine is stopped first, so it cannot refill a second time after the call below.
        stopReloadCoroutine();
        checkRemainAmmo();
        if (playsReloadClip) weaponAnimation.Rewind(weaponSettings.reloadAnimationName);
    }

    IEnumerator reload(bool firstPerson)
    {
        burst.stop();
        if (!hasReserve)
        {
            // With no reserve there is only the empty click. The routine ends before reloading is
            // raised, so there is nothing to lower again.
            playWeaponSoundEffect(hasAmmo: false);
            yield break;
        }

        reloading = true;
        try
        {
            // Ignoring wait times skips the whole of changeMagazine, so its reload event, dropped
            // magazine, shells and sound are left out too.
            if (!weaponSettings.ignoreAnyWaitTimeOnReload) yield return changeMagazine(firstPerson);
            checkRemainAmmo();
        }
        finally
        {
            // In a finally block, so the flag is lowered also when a step throws or the iterator
            // is disposed midway; left raised, it would make manualReload refuse from then on.
            reloading = false;
        }
    }

    /// <summary>
    /// The waits follow one another, so their times add up: 0.2 before the reload, 0.3 to the drop,
    /// 0.1 to the shells, 0.4 of delay and 1.5 of reload time refill the magazine after about 2.5
    /// seconds. The view is fixed when the reload starts, so switching it midway does not change
    /// these waits.
    /// </summary>
    IEnumerator changeMagazine(bool firstPerson)
    {
        var settings = weaponSettings;
        if (firstPerson ? settings.usePreReloadDelayFirstPerson : settings.usePreReloadDelayThirdPerson)
            yield return Wait.Seconds(firstPerson ? settings.preReloadDelayFirstPerson : settings.preReloadDelayThirdPerson);

        if (firstPerson) IKWeaponManager.reloadWeaponFirstPerson();
        raiseReloadEvent(firstPerson);

        if (settings.dropClipWhenReload && (firstPerson ? settings.dropClipWhenReloadFirstPerson : settings.dropClipWhenReloadThirdPerson))
        {
            yield return Wait.Seconds(firstPerson
                ? settings.delayDropClipWhenReloadFirstPerson : settings.delayDropClipWhenReloadThirdPerson);
            dropMagazine();
        }

        if (settings.createShellsOnReload)
        {
            yield return Wait.Seconds(firstPerson
                ? settings.createShellsOnReloadDelayFirstPerson : settings.createShellsOnReloadDelayThirdPerson);
            // If the weapon also uses a shell delay, createShells adds it on top of the wait
            // above.
            createShells();
        }

        if (firstPerson ? settings.useReloadDelayFirstPerson : settings.useReloadDelayThirdPerson)
            yield return Wait.Seconds(firstPerson ? settings.reloadDelayFirstPerson : settings.reloadDelayThirdPerson);

        if (playsReloadClip) fireClip.play(weaponAnimation, settings.reloadAnimationName, settings.reloadAnimationSpeed);
        playSound(settings.reloadAudioElement);
        // The last wait comes before the refill, so a reload that is stopped during it gives no
        // ammunition.
        yield return Wait.Seconds(firstPerson ? settings.reloadTimeFirstPerson : settings.reloadTimeThirdPerson);
    }

    void raiseReloadEvent(bool firstPerson)
    {
        var settings = weaponSettings;
        if (!settings.useReloadEvent) return;
        if (firstPerson)
            raise(settings.useReloadEventFirstPerson,
                usingDualWeapon ? settings.reloadDualWeaponFirstPersonEvent : settings.reloadSingleWeaponFirstPersonEvent);
        else
            raise(settings.useReloadEventThirdPerson,
                usingDualWeapon ? settings.reloadDualWeaponThirdPersonEvent : settings.reloadSingleWeaponThirdPersonEvent);
    }

    void dropMagazine()
    {
        var from = weaponSettings.positionToDropClip;
        if (!weaponSettings.clipModel || !from) return;
        var ignoring = SceneObject.Instantiate(weaponSettings.clipModel, from.Position,
            from.Rotation).GetComponent<ignoreCollisionSystem>();
        // Without this the falling magazine would collide with the player who dropped it.
        if (ignoring) ignoring.activateIgnoreCollision(playerCollider);
    }

    public void placeMagazineInPlayerHand(bool state)
    {
        if (!weaponSettings.clipModel || !weaponSettings.magazineInHandGameObject) return;
        // Made on the first call and then only shown or hidden, so later reloads create no new
        // object.
        if (!currentMagazine)
            currentMagazine = SceneObject.Instantiate(weaponSettings.magazineInHandGameObject, Vector3.Zero, Quaternion.Identity);
        currentMagazine.SetActive(state);
        if (state) IKWeaponManager.placeMagazineInPlayerHand(currentMagazine.Transform, weaponSettings.magazineInHandTransform);
    }
}
