/*
 * Plays a weapon's reload and tells the weapon system when it is done. setReloadState starts
 * reloadCoroutine through startPlaying, with setReloading as its setter. The coroutine waits out
 * one timed animation or hands over to loadOneByOne, then goes back to the aim or to idle.
 */
namespace Zelmar;

public partial class weaponAnimatorSystem
{
    public string reloadWithAmmoAnimatorName = "Reload With Ammo";
    public string reloadWithoutAmmoAnimatorName = "Reload Without Ammo";
    /// <summary>For each projectile, where they are loaded one by one.</summary>
    public float reloadWithAmmoDuration = 4.5f;
    public float reloadWithoutAmmoDuration = 4.5f;
    public bool useReloadPosition;
    public Transform reloadPosition;

    public bool reloadProjectilesOneByOne;
    public float reloadProjectileOpenDuration = 0.5f;
    public float reloadProjectileCloseDuration = 0.5f;
    public bool useReloadProjectileClose;
    public string reloadProjectileCloseAnimatorName = "Reload Close";
    public bool pauseRegularReloadSound;
    public EventList eventOnReloadProjectileOpen = new();
    public EventList eventOnReloadProjectileOneByone = new();
    public EventList eventOnReloadProjectileClose = new();

    bool reloadActive;
    bool reloadSoundPaused;

    /// <summary>
    /// False only lowers the flag and leaves the coroutine running; cancelReload is what stops it.
    /// </summary>
    public void setReloadState(bool state)
    {
        if (!request("Reload", state)) return;
        if (state) startPlaying(reloadCoroutine(), setReloading);
        else reloadActive = false;
    }

    public void cancelReload()
    {
        if (reloadActive) stopAnimatorCoroutine();
    }

    void setReloading(bool state)
    {
        reloadActive = state;
        if (state) return;
        pauseReloadSound(false);
        mainIKWeaponSystem.endReloadMovement();
    }

    IEnumerator reloadCoroutine()
    {
        aimActive = false;
        var reloadWithoutAmmoActive = !reloadProjectilesOneByOne && mainIKWeaponSystem.isCurrentMagazineEmpty();
        play(reloadWithoutAmmoActive ? reloadWithoutAmmoAnimatorName : reloadWithAmmoAnimatorName);
        if (reloadProjectilesOneByOne) yield return loadOneByOne();
        else yield return Wait.Seconds(reloadWithoutAmmoActive ? reloadWithoutAmmoDuration : reloadWithAmmoDuration);

        mainIKWeaponSystem.reloadAnimatorStateComplete();
        // playAim keeps aimingPreviously up to date during the reload, so the last aim request
        // decides. playGait is called directly because setGait refuses while reloadActive is set.
        if (aimingPreviously) playAim(true);
        else playGait(gait.idle);
    }

    IEnumerator loadOneByOne()
    {
        pauseReloadSound(pauseRegularReloadSound);
        // Counted once, before loading changes the magazine. With room for 8, 3 loaded and 4 in
        // reserve, 5 are missing but only 4 get loaded; infinite ammo skips that cap.
        var missing = mainIKWeaponSystem.weaponSystemManager.getMagazineSize() - mainIKWeaponSystem.getProjectilesInMagazine();
        if (mainIKWeaponSystem.weaponSystemManager.weaponSettings is { infiniteAmmo: false } ammo)
            missing = Math.Min(missing, ammo.remainAmmo);
        if (showDebugPrint) Log.Write(missing);
        var openAndClose = reloadProjectileOpenDuration + reloadProjectileCloseDuration;
        // With the default times and 4 projectiles: 0.5 + 0.5 + 4.5 * 4 = 19 seconds.
        mainIKWeaponSystem.setNewReloadTimeFirstPerson(openAndClose + reloadWithAmmoDuration * missing);

        eventOnReloadProjectileOpen.Invoke();
        yield return Wait.Seconds(reloadProjectileOpenDuration);
        for (; missing > 0; missing--)
        {
            eventOnReloadProjectileOneByone.Invoke();
            yield return Wait.Seconds(reloadWithAmmoDuration);
            // Added only after its wait, so a reload stopped midway keeps what was loaded before
            // and leaves out the projectile in progress.
            mainIKWeaponSystem.reloadSingleProjectile();
        }
        if (useReloadProjectileClose) play(reloadProjectileCloseAnimatorName);
        eventOnReloadProjectileClose.Invoke();
        yield return Wait.Seconds(reloadProjectileCloseDuration);
    }

    void pauseReloadSound(bool state)
    {
        // Passed on only when it changes, so ending a reload that never paused the sound does not
        // resume it.
        if (reloadSoundPaused != state) mainIKWeaponSystem.pauseOrResumePlaySoundOnWeapon(state);
        reloadSoundPaused = state;
    }
}
