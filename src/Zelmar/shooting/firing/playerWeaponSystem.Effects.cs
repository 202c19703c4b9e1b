/*
 * Turns a shot into shells, sounds, a light at the muzzle, noise and camera shake. The firing code
 * calls the public methods at the moment of a shot, and what must happen later is stored as a
 * point in time. runEffectTimers compares those times with the clock, so it has to be called
 * regularly, or the light stays on and delayed shells are not ejected. Sounds go through the
 * weapon's own source or a growing pool of sources, and the silencer and the current view choose
 * between variants.
 */
namespace Zelmar;

/// <summary>What is seen, heard and felt of a shot. Its waits are deadlines, because a routine for each shot would be garbage.</summary>
public partial class playerWeaponSystem
{
    /// <summary>
    /// A deadline that no clock value reaches, so an idle timer needs no flag beside it: Time.Now
    /// &gt;= never is false.
    /// </summary>
    const float never = float.PositiveInfinity;

    readonly spentShells shells = new();
    /// <summary>
    /// Starts true, so ejectShellsOfLastShot has nothing to eject until the flag is cleared;
    /// createShells raises it again, which limits each shot to one ejection.
    /// </summary>
    bool shellCreated = true;
    float shellsDueTime = never;
    float muzzleLightEndTime = never;

    readonly List<AudioSource> weaponEffectsSourceList = new();
    AudioSource currentWeaponEffectsSource;
    bool playSoundPaused;
    bool pauseDrawKeepWeaponSounds;
    noiseMeshSystem noiseMeshManager;

    void runEffectTimers()
    {
        if (Time.Now >= muzzleLightEndTime) putOutMuzzleLight();
        if (Time.Now < shellsDueTime) return;
        // Cleared before the ejection, so one deadline gives one ejection and not one on each
        // later call.
        shellsDueTime = never;
        createShellsAtOnce();
    }

    // ---- shells

    /// <summary>With a fire clip the shell leaves when the slide is back.</summary>
    void ejectShellsOfLastShot()
    {
        // Weapons that eject on reload are left out here, because changeMagazine calls
        // createShells for them. The others wait until the fire clip has stopped playing, or eject
        // at once if there is no clip.
        if (shellCreated || weaponSettings.createShellsOnReload) return;
        if (!hasFireClip || !weaponAnimation.IsPlaying(weaponSettings.animation)) createShells();
    }

    public void createShells()
    {
        shellCreated = true;
        if (weaponSettings.useShellDelay) createShellsWithDelay();
        else createShellsAtOnce();
    }

    /// <summary>
    /// The delay is picked by the view at the time of the call. There is a single deadline, so a
    /// call made while an ejection is pending moves it.
    /// </summary>
    public void createShellsWithDelay() =>
        shellsDueTime = Time.Now + (inFirstPerson ? weaponSettings.shellDelayFirsPerson : weaponSettings.shellDelayThirdPerson);

    public void createShellsAtOnce()
    {
        // Ammunition is counted when the shells come out, not when the shot was fired, so a
        // delayed ejection sees what is left by then.
        if (weaponSettings.checkToCreateShellsIfNoRemainAmmo && !hasAnyAmmo()) return;
        shells.eject(weaponSettings, playerCollider, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);
    }

    public void checkDroppedShellsRemoval() => shells.age(weaponSettings);

    /// <summary>Nobody else would clear up after a shooter who is gone.</summary>
    protected override void OnDestroy() => shells.removeAll();

    // ---- sounds

    public void playWeaponSoundEffect(bool hasAmmo)
    {
        // The source is chosen first, because both the clip and the routing below are applied to
        // it.
        if (weaponSettings.useSoundsPool) currentWeaponEffectsSource = getAudioSourceFromPool();

        if (hasAmmo)
        {
            var shot = silencerActive ? weaponSettings.silencerShootAudioElement : weaponSettings.shootAudioElement;
            if (currentWeaponEffectsSource)
                currentWeaponEffectsSource.Clip = silencerActive ? weaponSettings.silencerShootEffect : weaponSettings.shootSoundEffect;
            routeThroughCurrentSource(shot);
            AudioPlayer.Play(shot, SceneObject);
        }
        else if (fireIntervalIsOver)
        {
            routeThroughCurrentSource(outOfAmmoAudioElement);
            AudioPlayer.PlayOneShot(outOfAmmoAudioElement, SceneObject, 1);
            // An empty click stamps lastShoot just as it waits for the fire interval, so clicks
            // are spaced by the same clock as shots.
            lastShoot = Time.Now;
        }
    }

    /// <summary>
    /// The pitch follows weaponSpeed, so a weapon slowed to 0.5 sounds at half pitch. With no
    /// current source the sound keeps the one it has.
    /// </summary>
    void routeThroughCurrentSource(AudioElement sound)
    {
        if (!currentWeaponEffectsSource) return;
        currentWeaponEffectsSource.Pitch = weaponSpeed;
        sound.audioSource = currentWeaponEffectsSource;
    }

    /// <summary>Lets shots ring out over each other.</summary>
    public AudioSource getAudioSourceFromPool()
    {
        var settings = weaponSettings;
        if (!settings.weaponEffectSourcePrefab) return weaponEffectsSource;

        // Below the limit a new source is made even if an older one is idle. At the limit an idle
        // one is reused, and destroyed ones are skipped. If all are busy the limit itself grows:
        // with 3 sources playing and a limit of 3, it becomes 4 and a fourth is made.
        if (weaponEffectsSourceList.Count >= settings.maxSoundsPoolAmount)
        {
            foreach (var source in weaponEffectsSourceList)
                if (source && !source.IsPlaying) return source;
            settings.maxSoundsPoolAmount++;
        }

        var made = SceneObject.Instantiate(settings.weaponEffectSourcePrefab, Transform.Position, Quaternion.Identity,
            settings.weaponEffectSourceParent);
        weaponEffectsSourceList.Add(made.GetComponent<AudioSource>());
        return weaponEffectsSourceList[^1];
    }

    public void playSound(AudioElement sound)
    {
        if (playSoundPaused || sound == null) return;
        sound.takeOver(null, weaponEffectsSource);
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    public void pauseOrResumePlaySoundOnWeapon(bool state) => playSoundPaused = state;

    /// <summary>The next draw or put-away is silent.</summary>
    public void setPauseDrawKeepWeaponSound() => pauseDrawKeepWeaponSounds = true;

    void playDrawOrKeepSound()
    {
        if (weaponSettings.useSoundOnDrawKeepWeapon && !pauseDrawKeepWeaponSounds)
        {
            if (carryingWeapon()) playSound(weaponSettings.drawWeaponAudioElement);
            else if (carryingWeaponPreviously) playSound(weaponSettings.keepWeaponAudioElement);
        }
        // Reset whether or not a sound was due, so the silence lasts for exactly one draw or
        // put-away.
        pauseDrawKeepWeaponSounds = false;
    }

    // ---- the flash

    public void enableMuzzleFlashLight()
    {
        if (!weaponSettings.useMuzzleFlash || !weaponSettings.muzzleFlahsLight) return;
        weaponSettings.muzzleFlahsLight.Enabled = true;
        // A further shot while the light is on pushes the end back, so rapid fire keeps it lit
        // until the duration has passed since the last shot.
        muzzleLightEndTime = Time.Now + weaponSettings.muzzleFlahsDuration;
    }

    void putOutMuzzleLight()
    {
        // The timer is cleared even when the light is gone, so runEffectTimers does not come back
        // here on each call.
        muzzleLightEndTime = never;
        if (weaponSettings.muzzleFlahsLight) weaponSettings.muzzleFlahsLight.Enabled = false;
    }

    public void createMuzzleFlash() =>
        weaponSettings.flashMuzzles(weaponsManager, carryingWeaponInFirstPerson, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    // ---- noise and shakes

    public void checkWeaponShootNoise()
    {
        // noiseMeshManager is passed by reference, so makeNoise can store the manager there for
        // the next shot.
        if (!silencerActive) weaponSettings.makeNoise(playerControllerGameObject, mainNoiseMeshManagerName, ref noiseMeshManager);
    }

    public void checkWeaponCameraShake()
    {
        var pose = IKWeaponManager;
        // With one value for both views the third person shake is applied without looking at the
        // per-view switches.
        if (pose.sameValueBothViews) weaponsManager.setHeadBobShotShakeState(pose.thirdPersonshotShakeInfo);
        else shakeByView(pose.useShotShakeInFirstPerson, pose.firstPersonshotShakeInfo, pose.useShotShakeInThirdPerson,
            pose.thirdPersonshotShakeInfo);
    }

    public void checkMeleeAttackShakeInfo()
    {
        var pose = IKWeaponManager;
        shakeByView(pose.firstPersonWeaponInfo.useMeleeAttackShakeInfo, pose.firstPersonMeleeAttackShakeInfo,
            pose.thirdPersonWeaponInfo.useMeleeAttackShakeInfo, pose.thirdPersonMeleeAttackShakeInfo);
    }

    /// <summary>
    /// A shake needs both its own switch and the weapon being carried in that view; otherwise the
    /// head bob is left alone.
    /// </summary>
    void shakeByView(bool usedInFirstPerson, weaponShotShakeInfo firstPerson, bool usedInThirdPerson, weaponShotShakeInfo thirdPerson)
    {
        if (usedInFirstPerson && weaponsManager.carryingWeaponInFirstPerson) weaponsManager.setHeadBobShotShakeState(firstPerson);
        if (usedInThirdPerson && weaponsManager.carryingWeaponInThirdPerson) weaponsManager.setHeadBobShotShakeState(thirdPerson);
    }
}
