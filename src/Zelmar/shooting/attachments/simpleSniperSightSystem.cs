namespace Zelmar;

/// <summary>The picture through a telescopic sight.</summary>
public class simpleSniperSightSystem : Component
{
    public bool sniperSightThirdPersonEnabled = true, sniperSightFirstPersonEnabled = true;
    public string sniperCameraThirdPersonStateName = "Sniper Camera View Third Person";
    public string sniperCameraFirstPersonStateName = "Sniper Camera View First Person";
    public float newCameraFovValue = 10;
    public bool changeFovSmoothly;
    public float changeFovSpeed;

    public SceneObject sniperSightPanelGameObject;
    public playerCamera mainPlayerCamera;
    public playerController mainPlayerController;
    public Camera weaponsCamera;

    public bool sniperSightActive;
    bool sniperSightActivePreviously, scopedInFirstPerson;
    string previuousCameraState;
    Routine sniperSightCoroutine;

    playerCamera view => mainPlayerCamera;

    public void enableOrDisableSniperSight(bool state)
    {
        var firstPerson = view.isFirstPersonActive();
        if ((firstPerson ? sniperSightFirstPersonEnabled : sniperSightThirdPersonEnabled) && view.isCameraTypeFree())
            setSniperSightState(state, firstPerson);
    }

    public void setSniperSightState(bool state, bool isFirstPersonActive)
    {
        StopRoutine(sniperSightCoroutine);
        sniperSightPanelGameObject.showIfThere(sniperSightActive = state);
        view.pauseChangeCameraFovActive = view.ignoreMainCameraFovOnSetCameraState = state;
        sniperSightActivePreviously = false;

        if (state)
        {
            sniperSightCoroutine = StartRoutine(enableSniperSightCoroutine(isFirstPersonActive));
        }
        else if (previuousCameraState != null)
        {
            // after a change of view, the state of the other view would put the camera in the wrong place
            if (isFirstPersonActive == scopedInFirstPerson) view.setCameraState(previuousCameraState);
            setCameraStateValues();
            if (isFirstPersonActive && weaponsCamera) weaponsCamera.Enabled = true;
            previuousCameraState = null;
        }
    }

    /// <summary>Waits until the aim has made its own changes to the camera.</summary>
    IEnumerator enableSniperSightCoroutine(bool firstPerson)
    {
        previuousCameraState ??= view.currentStateName;
        scopedInFirstPerson = firstPerson;
        yield return Wait.Seconds(0.001f);
        view.setCameraState(firstPerson ? sniperCameraFirstPersonStateName : sniperCameraThirdPersonStateName);
        if (firstPerson && weaponsCamera) weaponsCamera.Enabled = false;
        setCameraStateValues();
        view.stopFovChangeCoroutine();
        view.stopCameraFovStartAndEndCoroutine();

        // the pause is meant for everybody else
        view.pauseChangeCameraFovActive = false;
        if (changeFovSmoothly) view.setMainCameraFov(newCameraFovValue, changeFovSpeed);
        else view.quickChangeFovValue(newCameraFovValue);
        view.pauseChangeCameraFovActive = true;
    }

    public void setCameraStateValues()
    {
        view.resetCurrentCameraStateAtOnce();
        view.configureCameraAndPivotPositionAtOnce();
        view.quickChangeFovValue(view.getOriginalCameraFov());
    }

    public void disableSniperSight() => setSniperSightState(false, view.isFirstPersonActive());

    public void disableSniperSightIfActive()
    {
        if (!sniperSightActive) return;
        disableSniperSight();
        sniperSightActivePreviously = true;
    }

    public void enableSniperSightIfActivePreviously()
    {
        if (sniperSightActivePreviously && mainPlayerController.isPlayerAiming()) enableOrDisableSniperSight(true);
        sniperSightActivePreviously = false;
    }
}
