namespace Zelmar;

/// <summary>A lamp on a weapon, whose magazine is its battery. While the weapon is aimed it shines where the camera looks.</summary>
public class flashlight : Component
{
    public bool flashlightEnabled = true;
    public bool usedThroughWeaponSystem = true;
    public bool infiniteEnergy;
    public float useEnergyRate;
    public int amountEnergyUsed;
    public bool useHighIntentity;
    public float highIntensityAmount;
    public float lightRotationSpeed = 10;

    public bool useSound;
    public AudioClip turnOnSound, turnOffSound;
    public AudioElement turnOnAudioElement = new(), turnOffAudioElement = new();
    public AudioSource mainAudioSource;

    public bool useFlashlightIndicatorPanel;
    public Slider mainSlider;
    public SceneObject flahslightIndicatorPanel;

    public playerWeaponSystem weaponManager;
    public SceneObject mainLight, flashlightMeshes;
    public Light mainFlashlight;

    public bool isActivated, reloading, usingFlashlight, flashLightInputPausedState, highIntensityActivated;
    float lastTimeUsed, originalIntensity;

    protected override void OnStart()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        turnOnAudioElement.takeOver(turnOnSound, mainAudioSource);
        turnOffAudioElement.takeOver(turnOffSound, mainAudioSource);
        if (!weaponManager) weaponManager = GetComponent<playerWeaponSystem>();
        if (!mainFlashlight && mainLight) mainFlashlight = mainLight.GetComponent<Light>();
        if (mainFlashlight) originalIntensity = mainFlashlight.Intensity;
        if (!flashlightEnabled) enableOrDisableFlashlightMeshes(false);
    }

    protected override void OnFrame()
    {
        if (!usedThroughWeaponSystem || !weaponManager) return;
        if (isActivated)
        {
            turnLight();
            reloading = !infiniteEnergy && !weaponManager.drain(amountEnergyUsed, useEnergyRate, ref lastTimeUsed);
            if (reloading) setFlashlightState(false);
        }
        else if (reloading && weaponManager.isRecharged())
        {
            setFlashlightState(true);
            reloading = false;
        }
        if (usingFlashlight && useFlashlightIndicatorPanel && !infiniteEnergy && mainSlider)
            mainSlider.Value = weaponManager.getWeaponClipSize();
    }

    void turnLight()
    {
        var (lamp, share) = (mainLight.Transform, Time.Delta * lightRotationSpeed);
        if (weaponManager.followsView())
            lamp.Rotation = Maths.Slerp(lamp.Rotation, Maths.LookRotation(weaponManager.mainCameraTransform.Forward), share);
        else
            lamp.LocalRotation = Maths.Slerp(lamp.LocalRotation, Quaternion.Identity, share);
    }

    public bool checkIfEnoughBattery() => infiniteEnergy || !weaponManager || weaponManager.remainAmmoInClip();
    public void setFlashLightInputPausedState(bool state) => flashLightInputPausedState = state;
    public void enableOrDisableFlashlightMeshes(bool state) => flashlightMeshes.showIfThere(state && flashlightEnabled);

    public void changeFlashLightState()
    {
        if (!flashLightInputPausedState) setFlashlightState(!isActivated);
    }

    public void setFlashlightState(bool state)
    {
        if (!state) turnOff();
        else if (flashlightEnabled) turnOn();
        mainLight.showIfThere(isActivated);
    }

    public void turnOn()
    {
        if (checkIfEnoughBattery()) click(true);
    }

    public void turnOff() => click(false);

    void click(bool state)
    {
        isActivated = state;
        if (!useSound) return;
        if (mainAudioSource) ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        AudioPlayer.PlayOneShot(state ? turnOnAudioElement : turnOffAudioElement, SceneObject, 1);
    }

    public void setHighIntensity() => changeLightIntensity(true);
    public void setOriginalIntensity() => changeLightIntensity(false);

    public void changeLightIntensity(bool state)
    {
        if (useHighIntentity) (highIntensityActivated, mainFlashlight.Intensity) = (state, state ? highIntensityAmount : originalIntensity);
    }

    public void enableOrDisableFlashlightIndicator(bool state)
    {
        usingFlashlight = state;
        if (!useFlashlightIndicatorPanel) return;
        flahslightIndicatorPanel.showIfThere(state);
        if (mainSlider && weaponManager) mainSlider.MaxValue = weaponManager.getMagazineSize();
    }
}
