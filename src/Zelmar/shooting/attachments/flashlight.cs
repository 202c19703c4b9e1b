/*
 * Runs a lamp that drains a weapon's magazine, goes out when that is empty and lights again after
 * a reload. Each frame an active lamp is turned and drained; when the drain fails, it is switched
 * off and reloading is set, and from then on the frames wait for the weapon to be recharged.
 * Switching goes through setFlashlightState, which checks the battery, clicks the switch and shows
 * the light, while turnOn and turnOff work the switch only. The indicator has to be set up by
 * enableOrDisableFlashlightIndicator before the slider is updated.
 */
namespace Zelmar;

/// <summary>A lamp on a weapon, whose magazine is its battery. While the weapon is aimed it shines where the camera looks.</summary>
public class flashlight : Component
{
    public bool flashlightEnabled = true;
    /// <summary>
    /// When off, the frame update does nothing: no draining, no turning and no relighting.
    /// </summary>
    public bool usedThroughWeaponSystem = true;
    public bool infiniteEnergy;
    /// <summary>Seconds between two drains, and the rounds that each takes.</summary>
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

    public playerWeaponsManager weaponsManager;
    /// <summary>Its magazine is the battery.</summary>
    public playerWeaponSystem weaponManager;
    public Transform mainCameraTransform;
    public SceneObject mainLight, flashlightMeshes;
    public Light mainFlashlight;

    public bool isActivated, usingFlashlight, flashLightInputPausedState, highIntensityActivated;
    /// <summary>It went out for lack of power, and comes back by itself.</summary>
    public bool reloading;

    /// <summary>
    /// Set only once a slider is known to exist, which is why the frame update uses mainSlider
    /// without a test.
    /// </summary>
    bool UIElementsLocated;
    /// <summary>
    /// lastTimeUsed is handed to the weapon's drain by reference and so carries over from frame to
    /// frame. originalIntensity is read once at start, and is what the lamp returns to after high
    /// intensity.
    /// </summary>
    float lastTimeUsed, originalIntensity;

    protected override void OnStart()
    {
        InitializeAudioElements();
        if (!weaponManager) weaponManager = GetComponent<playerWeaponSystem>();
        if (!mainFlashlight && mainLight) mainFlashlight = mainLight.GetComponent<Light>();
        if (mainFlashlight) originalIntensity = mainFlashlight.Intensity;
        if (!flashlightEnabled) enableOrDisableFlashlightMeshes(false);
    }

    void InitializeAudioElements()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        turnOnAudioElement.takeOver(turnOnSound, mainAudioSource);
        turnOffAudioElement.takeOver(turnOffSound, mainAudioSource);
    }

    void initializeComponents()
    {
        if (usedThroughWeaponSystem && weaponManager && !weaponsManager) weaponsManager = weaponManager.weaponsManager;
    }

    protected override void OnFrame()
    {
        if (!usedThroughWeaponSystem || !weaponManager) return;
        if (isActivated)
        {
            // The frame that fetches the camera does not turn the lamp; turning begins with the
            // next one.
            if (mainCameraTransform) turnLight();
            else mainCameraTransform = weaponManager.mainCameraTransform;
            if (!infiniteEnergy) useEnergy();
        }
        else if (reloading && weaponManager.isRecharged())
        {
            // Goes through the same checks as switching on by hand, so a lamp that has been
            // disabled meanwhile stays dark. The wait ends either way.
            setFlashlightState(true);
            reloading = false;
        }
        if (usingFlashlight && useFlashlightIndicatorPanel && !infiniteEnergy && UIElementsLocated)
            mainSlider.Value = weaponManager.getWeaponClipSize();
    }

    void useEnergy()
    {
        // A true result means that there was power enough, or that no drain was due yet, and the
        // lamp stays on.
        if (weaponManager.drain(amountEnergyUsed, useEnergyRate, ref lastTimeUsed)) return;
        setFlashlightState(false);
        reloading = true;
    }

    void turnLight()
    {
        if (!mainLight) return;
        // The share is of the turn still left: at speed 10 and a frame of 0.02 seconds it is 0.2,
        // so the lamp moves fast at first and then settles.
        var (lamp, share) = (mainLight.Transform, Time.Delta * lightRotationSpeed);
        var editing = weaponsManager && weaponsManager.editingWeaponAttachments;
        if (!editing && !weaponManager.weaponIsMoving() && (weaponManager.aimingInThirdPerson || weaponManager.carryingWeaponInFirstPerson))
            lamp.Rotation = Maths.Slerp(lamp.Rotation, Maths.LookRotation(mainCameraTransform.Forward), share);
        else
            lamp.LocalRotation = Maths.Slerp(lamp.LocalRotation, Quaternion.Identity, share);
    }

    /// <summary>
    /// Without a weapon there is no magazine to run dry, so that counts as enough.
    /// </summary>
    public bool checkIfEnoughBattery() => infiniteEnergy || !weaponManager || weaponManager.remainAmmoInClip();
    public void setFlashLightInputPausedState(bool state) => flashLightInputPausedState = state;
    /// <summary>
    /// Hiding always works, but showing is refused while the flashlight is disabled.
    /// </summary>
    public void enableOrDisableFlashlightMeshes(bool state) => flashlightMeshes.showIfThere(state && flashlightEnabled);

    public void changeFlashLightState()
    {
        if (!flashLightInputPausedState) setFlashlightState(!isActivated);
    }

    public void setFlashlightState(bool state)
    {
        // Only switching on can be refused; switching off must work with an empty battery too, as
        // useEnergy relies on it.
        if (state && !(flashlightEnabled && checkIfEnoughBattery())) return;
        // Fetches the weapons manager, by which turnLight learns whether attachments are being
        // edited.
        initializeComponents();
        click(state);
        mainLight.showIfThere(state);
    }

    /// <summary>This and <see cref="turnOff"/> are the switch alone: the light stays as it is.</summary>
    public void turnOn()
    {
        if (checkIfEnoughBattery()) click(true);
    }

    public void turnOff() => click(false);

    void click(bool state)
    {
        // The state is set and the sound played even if the lamp was already in that state.
        isActivated = state;
        if (!useSound) return;
        if (mainAudioSource) ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        AudioPlayer.PlayOneShot(state ? turnOnAudioElement : turnOffAudioElement, SceneObject, 1);
    }

    public void setHighIntensity() => changeLightIntensity(true);
    public void setOriginalIntensity() => changeLightIntensity(false);

    public void changeLightIntensity(bool state)
    {
        if (!useHighIntentity) return;
        highIntensityActivated = state;
        if (mainFlashlight) mainFlashlight.Intensity = state ? highIntensityAmount : originalIntensity;
    }

    public void enableOrDisableFlashlightIndicator(bool state)
    {
        usingFlashlight = state;
        if (!useFlashlightIndicatorPanel) return;
        flahslightIndicatorPanel.showIfThere(state);
        if (!mainSlider) return;
        // The slider's range is read here and not per frame, so a change of magazine size shows
        // only after the next call.
        if (usedThroughWeaponSystem && weaponManager) mainSlider.MaxValue = weaponManager.getMagazineSize();
        UIElementsLocated = true;
    }
}
