/*
 * Narrows the camera's field of view for a telescopic sight and puts it back afterwards.
 * enableOrDisableSniperSight checks the settings for the current view, and setSniperSightState
 * then shows the panel and starts a coroutine that takes over the camera. Switching off stops that
 * coroutine and gives back what it has taken. disableSniperSightIfActive and
 * enableSniperSightIfActivePreviously are a pair for a break in aiming, and share one flag.
 */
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
    bool sniperSightActivePreviously, scoped;
    Routine sniperSightCoroutine;

    playerCamera view => mainPlayerCamera;

    public void enableOrDisableSniperSight(bool state)
    {
        var firstPerson = view.isFirstPersonActive();
        // The test holds for switching off as well; disableSniperSight goes straight to
        // setSniperSightState without it.
        if ((firstPerson ? sniperSightFirstPersonEnabled : sniperSightThirdPersonEnabled) && view.isCameraTypeFree())
            setSniperSightState(state, firstPerson);
    }

    public void setSniperSightState(bool state, bool isFirstPersonActive)
    {
        // Stopped first, or a coroutine still in its wait would take the camera after the sight
        // has been switched off.
        StopRoutine(sniperSightCoroutine);
        sniperSightPanelGameObject.showIfThere(sniperSightActive = state);
        view.pauseChangeCameraFovActive = view.ignoreMainCameraFovOnSetCameraState = state;
        sniperSightActivePreviously = false;

        if (state)
        {
            sniperSightCoroutine = StartRoutine(enableSniperSightCoroutine(isFirstPersonActive));
        }
        else if (scoped)
        {
            // Set by the coroutine, so switching off a sight that never went on leaves the
            // camera's state and field of view alone.
            scoped = false;
            view.releaseCameraState(this);
            setCameraStateValues();
            if (isFirstPersonActive && weaponsCamera) weaponsCamera.Enabled = true;
        }
    }

    /// <summary>Waits until the aim has made its own changes to the camera.</summary>
    IEnumerator enableSniperSightCoroutine(bool firstPerson)
    {
        scoped = true;
        yield return Wait.Seconds(0.001f);
        view.holdCameraState(this, firstPerson ? sniperCameraFirstPersonStateName : sniperCameraThirdPersonStateName);
        if (firstPerson && weaponsCamera) weaponsCamera.Enabled = false;
        // This sets the original field of view, so it has to come before the sight's own value,
        // and changes already running are stopped in between.
        setCameraStateValues();
        view.stopFovChangeCoroutine();
        view.stopCameraFovStartAndEndCoroutine();

        // the field of view is paused for everybody else, and not for the sight itself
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
        // Set after the call, because setSniperSightState clears it.
        sniperSightActivePreviously = true;
    }

    public void enableSniperSightIfActivePreviously()
    {
        if (sniperSightActivePreviously && mainPlayerController.isPlayerAiming()) enableOrDisableSniperSight(true);
        // Used up even when the player no longer aims, so an old break cannot bring the sight back
        // later.
        sniperSightActivePreviously = false;
    }
}
