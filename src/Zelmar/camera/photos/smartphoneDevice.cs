namespace Zelmar;

/// <summary>A phone that is carried like a gun: its screen shows what its camera sees, and the trigger takes the photo.</summary>
public class smartphoneDevice : Component
{
    public bool canMakePhotos;
    public bool storeCapturesEnabled = true;
    public bool usePhotoSound;
    public AudioClip photoSound;
    public AudioElement photoAudioElement = new();
    public AudioSource mainAudioSource;
    public bool canUseFlash;
    public float flashDuration = 0.1f;

    // ---- the zoom sweeps to and fro: degrees, and degrees per second
    public bool canUseZoom;
    public float maxZoomAmout, minZoomAmount;
    public float zoomSpeed;
    public bool changingZoom;
    public float currentFov;
    public float zoomDirection = -1;

    // ---- what is in the photo
    public bool checkObjectFoundOnCapture;
    public LayerMask layerToCheckObjectFound;
    public float rayDistanceToCheckObjectFound;
    public bool useCapsuleRaycast;
    public float capsuleCastRadius;
    public Transform raycastTransform;
    public bool sendObjectOnCapture;
    public SceneObject objectToSendOnCapture;
    /// <summary>Takes remote control of what it sees.</summary>
    public bool useOverrideSystemOnCapture;

    public bool useEventOnCapture;
    public EventList eventOnCapture = new();
    public bool useEventsOnCameraViewChange;
    public EventList eventOnCameraViewChangeToThirdPerson = new();
    public EventList eventOnCameraViewChangeToFirstPerson = new();
    public bool useEventsOnSmartphoneTurnOnOff;
    public EventList eventOnSmartphoneTurnedOn = new();
    public EventList eventOnSmartphoneTurnedOff = new();
    public bool showDebugPrint;

    // ---- its parts
    public Camera smartphoneMainCamera;
    public SceneObject smartphoneScreenCanvas, smartphoneScreenCenter;
    public SceneObject cameraFlash;
    public Transform mainScreenCenter, screenCenter;

    public playerWeaponSystem weaponManager;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public Transform playerCameraTransform;
    public cameraCaptureSystem cameraCaptureManager;
    public overrideElementControlSystem mainOverrideElementControlSystem;
    public eventObjectFoundOnRaycastSystem mainEventObjectFoundOnRaycastSystem;

    public bool isActivated;
    public bool firstPersonActive;
    public cameraPerspectiveSystem currentPerspectiveSystem;
    bool componentsInitialized;
    Routine flash;

    protected override void OnStart() => photoAudioElement.takeOver(photoSound, mainAudioSource);

    // ---- on and off

    public void turnOn() => setSmartphoneState(true);
    public void turnOff() => setSmartphoneState(false);
    public void changeSmartphoneState() => setSmartphoneState(!isActivated);

    public void setSmartphoneState(bool state)
    {
        isActivated = state;
        show(smartphoneScreenCanvas, state);
        show(smartphoneScreenCenter, state);
        show(smartphoneMainCamera ? smartphoneMainCamera.SceneObject : null, state);
        // put away right after a photo, it would flash on in the pocket
        if (!state) show(cameraFlash, false);
        changingZoom = false;
        initializeComponents();
        if (state && mainPlayerWeaponsManager)
        {
            if (smartphoneScreenCanvas) mainPlayerWeaponsManager.setWeaponPartLayer(smartphoneScreenCanvas);
            if (smartphoneScreenCenter) mainPlayerWeaponsManager.setWeaponPartLayer(smartphoneScreenCenter);
        }
        if (useEventsOnSmartphoneTurnOnOff) (state ? eventOnSmartphoneTurnedOn : eventOnSmartphoneTurnedOff).Invoke();
    }

    static void show(SceneObject part, bool state)
    {
        if (part) part.SetActive(state);
    }

    void initializeComponents()
    {
        if (componentsInitialized || !weaponManager) return;
        if (!mainPlayerWeaponsManager) mainPlayerWeaponsManager = weaponManager.weaponsManager;
        var hub = mainPlayerWeaponsManager ? mainPlayerWeaponsManager.GetComponent<playerComponentsManager>() : null;
        if (!hub || !hub.mainPlayerCamera) return;
        componentsInitialized = true;
        cameraCaptureManager = hub.mainCameraCaptureSystem;
        playerCameraTransform = hub.mainPlayerCamera.Transform;
        // where he aims: in a fixed view the lens looks at him instead
        raycastTransform = hub.mainPlayerCamera.getCameraTransform();
        mainOverrideElementControlSystem = hub.mainOverrideElementControlSystem;
        if (mainEventObjectFoundOnRaycastSystem) mainEventObjectFoundOnRaycastSystem.setRaycastTransform(raycastTransform);
    }

    // ---- zoom

    public void changeZoom() => changingZoom = !changingZoom;

    protected override void OnFrame()
    {
        if (!isActivated || !canUseZoom || !changingZoom || !smartphoneMainCamera) return;
        currentFov = smartphoneMainCamera.FieldOfView + Time.Delta * zoomSpeed * zoomDirection;
        if (zoomDirection > 0 && currentFov > maxZoomAmout) zoomDirection = -1;
        else if (zoomDirection < 0 && currentFov < minZoomAmount) zoomDirection = 1;
        smartphoneMainCamera.FieldOfView = currentFov;
    }

    // ---- a photo

    public void takePhoto()
    {
        if (!canMakePhotos) return;
        playSound();
        checkFlash();
        if (storeCapturesEnabled && cameraCaptureManager) cameraCaptureManager.takeCapture(smartphoneMainCamera);
        if (currentPerspectiveSystem)
            currentPerspectiveSystem.checkCurrentPlayerPosition(playerCameraTransform, raycastTransform, smartphoneMainCamera);
        Log.WriteIf(showDebugPrint, "Take Photo");
        if (checkObjectFoundOnCapture)
            foreach (var thing in captureView.thingsBefore(raycastTransform, rayDistanceToCheckObjectFound, layerToCheckObjectFound,
                useCapsuleRaycast ? capsuleCastRadius : 0)) checkObjectDetected(thing);
        changingZoom = false;
        if (useEventOnCapture)
        {
            eventOnCapture.Invoke();
            Log.WriteIf(showDebugPrint, "Send Event On Capture");
        }
        if (useOverrideSystemOnCapture && mainOverrideElementControlSystem)
            mainOverrideElementControlSystem.checkElementToControl(raycastTransform);
    }

    public void playSound()
    {
        if (!usePhotoSound) return;
        ZLM_Utils.checkAudioSourcePitch(photoAudioElement.audioSource);
        AudioPlayer.PlayOneShot(photoAudioElement, SceneObject, 1);
    }

    public void checkFlash()
    {
        if (!canUseFlash || !cameraFlash) return;
        StopRoutine(flash);
        flash = KeepOn(Wait.Seconds(flashDuration), cameraFlash.SetActive);
    }

    void checkObjectDetected(SceneObject thing)
    {
        Log.WriteIf(showDebugPrint, $"Object Detected On Photo {thing.Name}");
        var found = thing.GetComponent<eventObjectFoundOnCaptureSystem>();
        if (found) found.tell(sendObjectOnCapture ? objectToSendOnCapture : null);
    }

    // ---- how it is held

    public void rotateScreenToRight() => rollScreen(0);
    public void rotateScreenToLeft() => rollScreen(180);

    void rollScreen(float degrees)
    {
        foreach (var part in new[] { mainScreenCenter, screenCenter, smartphoneMainCamera ? smartphoneMainCamera.Transform : null })
            if (part) part.LocalEulerAngles = new(0, 0, degrees);
    }

    public void setFirstOrThirdPersonViewState(bool state)
    {
        firstPersonActive = state;
        if (useEventsOnCameraViewChange) (state ? eventOnCameraViewChangeToFirstPerson : eventOnCameraViewChangeToThirdPerson).Invoke();
    }

    // ---- plain

    public void setCurrentPerspectiveSystem(cameraPerspectiveSystem perspective) => currentPerspectiveSystem = perspective;
    public void removeCurrentPerspectiveSystem() => currentPerspectiveSystem = null;
    public Camera getSmarthphoneMainCamera() => smartphoneMainCamera;
    public void setUseEventOnCaptureState(bool state) => useEventOnCapture = state;
    public void setStoreCapturesEnabledState(bool state) => storeCapturesEnabled = state;
    public void setUseOverrideSystemOnCaptureState(bool state) => useOverrideSystemOnCapture = state;
}
