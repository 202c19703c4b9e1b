/*
 * Turns the scan visor on and off and runs its camera. Pressing the button only sets
 * holdScannerInputActive, which the physics step reads to scan; letting go ends the hold and goes
 * through activateScanner to enableScanner, which switches the visor over. Each switch sets
 * scannerModeIsActivated first, then calls clearVisor, which empties the display and starts the
 * lens towards its new field of view. The routine in changeFov shows or hides the camera and its
 * screen parts according to that same flag.
 */
using static Zelmar.hudParts;

namespace Zelmar;

/// <summary>A visor that names what the player looks at, and its weak spots.</summary>
public partial class scannerSystem : Component
{
    public bool scannerSystemEnabled;
    public bool infiniteScanDistance;
    public float scanDistance;
    public bool scanDistanceAffectedByZoom;
    public float scanDistanceExtraWithZoom;
    public bool ignoreChangeToFirstPersonEnabled;

    public float initialCameraFov;
    public float zoomCameraFov;
    public float fovChangeSpeed;

    public EventList eventOnScannerEnabled = new();
    public EventList eventOnScannerDisabled = new();

    public SceneObject scannerHUD;
    public SceneObject scannerCamera;
    public SceneObject scannerCameraUI;
    public Camera scannerMainCamera;
    public playerCamera mainPlayerCamera;
    public playerController playerControllerManager;
    public Transform mainCameraTransform;
    public Camera mainCamera;

    public bool scannerModeIsActivated;
    public bool holdScannerInputActive;
    public bool zoomActive;
    public bool pauseEnableOrDisableScannerCameraElement;
    public float distanceToScan;

    /// <summary>The view came with the visor, and goes with it.</summary>
    bool changedView;
    /// <summary>
    /// Taken in OnStart, so that later changes are worked out from these and not from the current
    /// values.
    /// </summary>
    float originalScannerCameraFov, originalScanDistance;
    Routine fovCoroutine;

    bool takesInput => scannerSystemEnabled && !playerControllerManager.playerIsBusy();
    float unzoomedFov => scannerModeIsActivated ? initialCameraFov : originalScannerCameraFov;

    protected override void OnStart()
    {
        if (scannerMainCamera) originalScannerCameraFov = scannerMainCamera.FieldOfView;
        distanceToScan = originalScanDistance = infiniteScanDistance ? float.PositiveInfinity : scanDistance;
        enableOrDisableScannerCamera(false);
        if (!mainCamera && mainPlayerCamera) mainCamera = mainPlayerCamera.getMainCamera();
    }

    public bool isScannerActivated() => scannerModeIsActivated;
    public void setScannerSystemEnabledState(bool state) => scannerSystemEnabled = state;

    // ---- on and off

    public void inputHoldScanner()
    {
        if (takesInput) holdScannerInputActive = true;
    }

    public void inputReleaseScanner()
    {
        // The hold ends even when input is not taken, or a scan would run on with no button held.
        holdScannerInputActive = false;
        if (!takesInput) return;
        if (mainPlayerCamera.isFirstPersonActive() || mainPlayerCamera.isChangeCameraViewEnabled() || ignoreChangeToFirstPersonEnabled)
            activateScanner();
    }

    public void activateScanner()
    {
        enableScanner();
        // If the visor stayed on because it rests on an object, that object is let go here, so a
        // scan broken off starts again from 0.
        if (scannedObject) reset();
    }

    /// <summary>Turns the visor on, or off. While it rests on something to scan, the button means that.</summary>
    public void enableScanner()
    {
        if (!scannerSystemEnabled || lookingObject || !mainPlayerCamera.isCameraTypeFree()) return;
        if (playerControllerManager.isPlayerAimingInThirdPerson() || playerControllerManager.usingDevice) return;

        if (scannerModeIsActivated)
        {
            disableScanner();
            returnToView();
            return;
        }
        scannerModeIsActivated = true;
        eventOnScannerEnabled.Invoke();
        // Decided before the view is changed; returnToView undoes only a change made here, and
        // only if the player is still in first person.
        changedView = !ignoreChangeToFirstPersonEnabled && !mainPlayerCamera.isFirstPersonActive();
        if (changedView) mainPlayerCamera.changeCameraView();
        clearVisor();
    }

    /// <summary>The view stays as it is.</summary>
    public void disableScanner()
    {
        var wasOn = scannerModeIsActivated;
        scannerModeIsActivated = holdScannerInputActive = lookingObject = false;
        if (wasOn) eventOnScannerDisabled.Invoke();
        clearVisor();
    }

    /// <summary>To the one from before the visor.</summary>
    public void returnToView()
    {
        if (changedView && mainPlayerCamera.isFirstPersonActive()) mainPlayerCamera.changeCameraView();
        changedView = false;
    }

    void clearVisor()
    {
        reset();
        checkScannerCameraFov();
    }

    // ---- its camera

    public void checkScannerCameraFov()
    {
        if (zoomActive) enableOrDisableScannerZoom(scannerModeIsActivated);
        else changeFov(unzoomedFov);
    }

    public void enableOrDisableScannerZoom(bool value)
    {
        // The player's camera may still be zoomed when the visor's zoom ends. Then zoomActive
        // stays true and the lens goes to that camera's field of view, though the extra scan
        // distance is taken away.
        var viewStaysZoomed = !value && mainPlayerCamera.isUsingZoom();
        zoomActive = value || viewStaysZoomed;
        checkScanDistance(value);
        changeFov(value ? zoomCameraFov : viewStaysZoomed ? mainPlayerCamera.getMainCameraCurrentFov() : unzoomedFov);
    }

    public void checkScanDistance(bool zoomed)
    {
        // Reckoned from the start value, so it does not add up: 50 with 20 extra is 70 zoomed and
        // 50 again after. An infinite distance stays infinite.
        if (scanDistanceAffectedByZoom) distanceToScan = originalScanDistance + (zoomed ? scanDistanceExtraWithZoom : 0);
    }

    void changeFov(float targetScannerCameraFov)
    {
        // Two routines at once would pull the lens two ways.
        StopRoutine(fovCoroutine);
        fovCoroutine = StartRoutine(change());

        IEnumerator change()
        {
            if (scannerModeIsActivated) enableOrDisableScannerCamera(true);
            var lens = scannerMainCamera;
            while (lens && lens.FieldOfView != targetScannerCameraFov)
            {
                // MoveTowards stops exactly at the target, so the comparison above can end the
                // loop. From 60 to 30 at 60 per second takes half a second.
                lens.FieldOfView = Maths.MoveTowards(lens.FieldOfView, targetScannerCameraFov, fovChangeSpeed * Time.Delta);
                yield return null;
            }
            // Hidden only after the lens has come back, so the change is still seen on the way
            // out.
            if (!scannerModeIsActivated) enableOrDisableScannerCamera(false);
        }
    }

    public void enableOrDisableScannerCamera(bool state)
    {
        // The pause covers only the camera object; the screen parts follow the state anyway.
        if (!pauseEnableOrDisableScannerCameraElement) show(scannerCamera, state);
        show(scannerCameraUI, state);
        show(scannerHUD, state);
    }

    public void toggleScannerCameraElement() => show(scannerCamera, scannerCamera && !scannerCamera.ActiveSelf);
    public void setPauseEnableOrDisableScannerCameraElementState(bool state) => pauseEnableOrDisableScannerCameraElement = state;
    public void togglePauseEnableOrDisableScannerCameraElementState() => pauseEnableOrDisableScannerCameraElement ^= true;
}
