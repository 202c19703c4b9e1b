/*
 * Gives a shot its sights and sounds for either kind of weapon. showShot runs once for each call
 * of fire, before a projectile leaves, and sets off noise, sound, light, flash, fire clip and
 * shell in turn. Two fields outlast that call: shellCreated, by which followUpShot knows that a
 * shell is still owed, and muzzleLightEndTime, which OnFrame holds against the clock to put the
 * light out.
 */
namespace Zelmar;

/// <summary>What is seen and heard of a shot.</summary>
public abstract partial class lightWeaponSystem
{
    /// <summary>
    /// No clock time reaches infinity, so as an end time it stands for "no light is burning"
    /// without a separate flag.
    /// </summary>
    const float never = float.PositiveInfinity;

    readonly spentShells shells = new();
    readonly fireClip slide = new();
    /// <summary>
    /// True at first, as no earlier shot owes a shell.
    /// </summary>
    bool shellCreated = true;
    float muzzleLightEndTime = never;
    noiseMeshSystem noiseMeshManager;
    /// <summary>The pitch of its shots.</summary>
    float weaponSpeed = 1;
    float originalWeaponSpeed = 1;

    bool weaponHasAnimation => fireClip.exists(weaponAnimation, settings.animation);
    protected bool fireClipIsPlaying => weaponHasAnimation && slide.isPlaying;

    void showShot()
    {
        checkWeaponShootNoise();
        playWeaponSoundEffect(hasAmmo: true);
        enableMuzzleFlashLight();
        createMuzzleFlash();
        if (weaponHasAnimation)
        {
            slide.start(weaponAnimation, settings);
            playSound(settings.cockSoundAudioElement);
        }

        if (!shellCreated) createShells(); // the shot before was too close behind to have dropped its own
        // The shell is owed from here on. followUpShot ejects it once the fire clip has stopped,
        // or on its next call if there is no clip.
        shellCreated = false;
    }

    public void createShells()
    {
        shellCreated = true;
        shells.eject(settings, playerCollider, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);
    }

    public void checkDroppedShellsRemoval() => shells.age(settings);
    public void checkWeaponShootNoise() => settings.makeNoise(playerControllerGameObject, mainNoiseMeshManagerName, ref noiseMeshManager);

    // ---- the flash

    public void createMuzzleFlash() =>
        settings.flashMuzzles(manager, inFirstPerson, projectilesPoolEnabled, maxAmountOfPoolElementsOnWeapon);

    public void enableMuzzleFlashLight()
    {
        if (!settings.useMuzzleFlash || !settings.muzzleFlahsLight) return;
        settings.muzzleFlahsLight.SceneObject.SetActive(true);
        // A further shot moves the end on: with a duration of 0.1, shots at 5.00 and 5.05 keep the
        // light burning until 5.15.
        muzzleLightEndTime = Time.Now + settings.muzzleFlahsDuration;
    }

    void putOutMuzzleLight()
    {
        muzzleLightEndTime = never;
        if (settings.muzzleFlahsLight) settings.muzzleFlahsLight.SceneObject.SetActive(false);
    }

    // ---- sounds

    public void playWeaponSoundEffect(bool hasAmmo)
    {
        if (hasAmmo)
        {
            if (weaponsEffectsSource) weaponsEffectsSource.Pitch = weaponSpeed;
            settings.shootAudioElement.takeOver(null, weaponsEffectsSource);
            AudioPlayer.Play(settings.shootAudioElement, SceneObject);
        }
        else if (fireIntervalIsOver)
        {
            playSound(outOfAmmoAudioElement);
            // The click uses the same clock as a shot, so an empty weapon clicks at most once per
            // fireRate.
            lastShoot = Time.Now;
        }
    }

    public void playSound(AudioElement sound)
    {
        if (sound == null) return;
        sound.takeOver(null, weaponsEffectsSource);
        ZLM_Utils.checkAudioSourcePitch(weaponsEffectsSource);
        AudioPlayer.PlayOneShot(sound, SceneObject, 1);
    }

    /// <summary>
    /// Factors multiply up: 0.5 given twice leaves a quarter of the pitch. setNormalVelocity undoes
    /// them all at once, going back to the pitch that startOnce recorded.
    /// </summary>
    public void setReducedVelocity(float multiplierValue) => weaponSpeed *= multiplierValue;
    public void setNormalVelocity() => weaponSpeed = originalWeaponSpeed;
}
