namespace Zelmar;

/// <summary>Runs a spray and pays for it from the magazine. What the spray does is up to its particles.</summary>
public class flamethrowerWeapon : Component
{
    public bool weaponEnabled, reloading;
    public bool configuredOnWeapon = true;
    public float useEnergyRate;
    public int amountEnergyUsed;
    public AudioClip soundEffect;
    public AudioElement soundEffectAudioElement = new();
    public float playSoundRate, minDelayToPlaySound;
    public bool useEventsOnWeaponStateChange;
    public EventList eventOnWeaponEnabled = new(), eventOnWeaponDisabled = new();
    public playerWeaponSystem weaponManager;
    public ParticleSystem mainParticleSystem;
    public AudioSource mainAudioSource;

    float lastTimeUsed, nextSoundTime;

    protected override void OnStart() => initializeComponents();

    public void initializeComponents()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        soundEffectAudioElement.takeOver(soundEffect, mainAudioSource);
    }

    protected override void OnFrame()
    {
        awaitAmmunition();
        if (!weaponEnabled) return;
        if (configuredOnWeapon && !weaponManager.drain(amountEnergyUsed, useEnergyRate, ref lastTimeUsed))
        {
            disableWeapon();
            reloading = true;
        }
        else if (Time.Now > nextSoundTime)
        {
            nextSoundTime = Time.Now + playSoundRate;
            playWeaponSoundEffect();
        }
    }

    void awaitAmmunition() => reloading = reloading && !weaponManager.isRecharged();

    public void enableWeapon() => setWeaponState(true);
    public void disableWeapon() => setWeaponState(false);

    public void setWeaponState(bool state)
    {
        // whoever holds the trigger may ask in the very frame in which the magazine is full again
        awaitAmmunition();
        if (reloading || state == weaponEnabled) return;
        weaponEnabled = state;
        nextSoundTime = Time.Now + minDelayToPlaySound;
        if (mainParticleSystem && state) mainParticleSystem.Play();
        if (mainParticleSystem && !state) mainParticleSystem.Stop();
        checkEventsOnStateChange(state);
        if (!state) stopWeaponSoundEffect();
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnWeaponStateChange) (state ? eventOnWeaponEnabled : eventOnWeaponDisabled).Invoke();
    }

    public void playWeaponSoundEffect() => AudioPlayer.PlayOneShot(soundEffectAudioElement, SceneObject, 1);

    public void stopWeaponSoundEffect() => AudioPlayer.Stop(soundEffectAudioElement, SceneObject);
}
