/*
 * Moves the main camera's field of view for the zoom and the wide sprint view, and keeps rotation
 * speeds, weapon camera and scanner in step. inputZoom leads to the locked camera's zoom or to
 * setZoom; changeCameraFov handles the wide view. setZoom and changeCameraFov pass a target to
 * setMainCameraFov, whose routine calls stepFov once a frame until it is there. The routine of
 * setMainCameraFovStartAndEnd writes the same value, so starting either one first stops both.
 */
namespace Zelmar;

public partial class playerCamera
{
    /// <summary>Degrees per second.</summary>
    public float zoomSpeed = 120;
    public float fovChangeSpeed;
    public bool usingZoomOn;
    /// <summary>The wide view of a sprint.</summary>
    public bool usingZoomOff;
    public bool fieldOfViewChanging;
    public bool pauseChangeCameraFovActive;

    Routine changeFovCoroutine, cameraFovStartAndEndCoroutine, zoomStateDurationCoroutine;

    bool aimsInFirstPerson() => playerControllerManager && playerControllerManager.aimingInFirstPerson;

    public void inputZoom()
    {
        if (!cameraActionsInputEnabled) return;
        // A fixed view zooms without asking for cameraCanBeUsed or zoomEnabled. setZoom doesn't
        // check those two either, so a caller that depends on them must do so itself.
        if (!isCameraTypeFree()) zoomLockedCamera();
        else if (cameraCanBeUsed && settings.zoomEnabled) setZoom(!usingZoomOn);
    }

    public void setZoom(bool state)
    {
        // An aim in first person blocks both directions: a zoom that is on stays on, with its
        // speeds and field of view.
        if (aimsInFirstPerson()) return;
        usingZoomOn = state;
        if (firstPersonActive)
            (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed) = state
                ? (firstPersonVerticalRotationSpeedZoomIn, firstPersonHorizontalRotationSpeedZoomIn)
                : (originalFirstPersonVerticalRotationSpeed, originalFirstPersonHorizontalRotationSpeed);
        else
            (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed) = state
                ? (thirdPersonVerticalRotationSpeedZoomIn, thirdPersonHorizontalRotationSpeedZoomIn)
                : (originalThirdPersonVerticalRotationSpeed, originalThirdPersonHorizontalRotationSpeed);

        // a state that is on its way brings its own field of view
        var target = state ? lerpState.minFovValue : lerpState.initialFovValue;
        setMainCameraFov(target, zoomSpeed);
        setScannerManagerState(state);
        changeWeaponsFov(state, target);
    }

    void changeWeaponsFov(bool closer, float target)
    {
        if (weaponsManager && weaponsManager.carryingWeaponInFirstPerson) weaponsManager.changeWeaponsCameraFov(closer, target, zoomSpeed);
    }

    /// <summary>Leaves the field of view to whoever sets the next one.</summary>
    public void disableZoom()
    {
        // changeCameraFov calls this whether zoomed or not; without the test each change of view
        // would reset the rotation speeds.
        if (!usingZoomOn) return;
        usingZoomOn = false;
        setOriginalRotationSpeed();
        setScannerManagerState(false);
    }

    public void setZoomStateDuration(bool currentState, float duration, bool nextState)
    {
        LetGoOf(zoomStateDurationCoroutine);
        zoomStateDurationCoroutine = KeepOn(Wait.Seconds(duration), during =>
        {
            // setZoom ignores zoomEnabled, so the zoom can end whatever nextState says. With true,
            // 3 and false, zooming is allowed for three seconds, then ended and barred.
            if (!during) setZoom(false);
            settings.zoomEnabled = during ? currentState : nextState;
        });
    }

    public void setZoomEnabledState(bool state) => settings.zoomEnabled = state;
    public bool isUsingZoom() => usingZoomOn;

    public void setUsingZoomOnValue(bool value)
    {
        usingZoomOn = value;
        setScannerManagerState(value);
    }

    public void setScannerManagerState(bool state)
    {
        if (scannerManager) scannerManager.enableOrDisableScannerZoom(state);
    }

    // ---- the wide view

    public override void changeCameraFov(bool state)
    {
        if (pauseChangeCameraFovActive || !settings.enableMoveAwayInAir || aimsInFirstPerson()) return;
        if (!isCameraTypeFree() || weaponsManager && weaponsManager.playerRunningWithNewFov) return;
        usingZoomOff = state;
        var target = state ? goalState.maxFovValue : goalState.initialFovValue;
        if (usingZoomOn) changeWeaponsFov(state, target);
        // This and the weapons' change read usingZoomOn, so disableZoom, which clears it, has to
        // come last. It doesn't touch the fade started here.
        setMainCameraFov(target, usingZoomOn ? zoomSpeed : fovChangeSpeed);
        disableZoom();
    }

    public void setPauseChangeCameraFovActiveState(bool state) => pauseChangeCameraFovActive = state;

    // ---- the field of view over time

    public void setMainCameraFov(float targetValue, float speed)
    {
        // Two routines at once would pull the value toward different targets. On an inactive
        // object none starts: the field of view stays put and fieldOfViewChanging stays false.
        stopCameraFovStartAndEndCoroutine();
        stopFovChangeCoroutine();
        if (SceneObject.ActiveInHierarchy) changeFovCoroutine = StartRoutine(change());

        IEnumerator change()
        {
            fieldOfViewChanging = true;
            while (stepFov(targetValue, speed)) yield return null;
            fieldOfViewChanging = false;
        }
    }

    public override void setMainCameraFovStartAndEnd(float startTargetValue, float endTargetValue, float speed)
    {
        stopCameraFovStartAndEndCoroutine();
        stopFovChangeCoroutine(); // each would undo the other's steps, for ever
        cameraFovStartAndEndCoroutine = StartRoutine(change());

        IEnumerator change()
        {
            while (stepFov(startTargetValue, speed)) yield return null;
            while (stepFov(endTargetValue, speed)) yield return null;
        }
    }

    /// <summary>False once it is there.</summary>
    bool stepFov(float target, float speed)
    {
        // The exact comparison works because MoveTowards lands on the target instead of passing
        // it. From 60 to 40 at 120 degrees per second, frames of 0.02 s take 2.4 each: eight reach
        // 40.8, the ninth 40, and the tenth call returns false.
        if (mainCamera.FieldOfView == target) return false;
        mainCamera.FieldOfView = Maths.MoveTowards(mainCamera.FieldOfView, target, getCurrentDeltaTime() * speed);
        return true;
    }

    public void stopFovChangeCoroutine()
    {
        StopRoutine(changeFovCoroutine);
        // A stopped routine doesn't get to its own last line, so the flag is cleared here.
        fieldOfViewChanging = false;
    }

    public void stopCameraFovStartAndEndCoroutine() => StopRoutine(cameraFovStartAndEndCoroutine);
    public bool isFOVChanging() => fieldOfViewChanging;
    public void quickChangeFovValue(float targetValue) => mainCamera.FieldOfView = targetValue;
    public void setOriginalCameraFov() => setMainCameraFov(getOriginalCameraFov(), zoomSpeed);
    public float getMainCameraCurrentFov() => mainCamera.FieldOfView;
    /// <summary>The state that the rig goes over to; the present one where it isn't on its way, as in a vehicle.</summary>
    cameraStateInfo goalState => lerpState ?? currentState;
    /// <summary>Of the fixed view, or of the state that the rig goes to.</summary>
    public override float getOriginalCameraFov() => seesLockedView && lockedView != null
        ? usingLockedZoomOn ? lockedView.zoomValue : fieldOfViewOf(lockedView)
        : goalState.initialFovValue;
}
