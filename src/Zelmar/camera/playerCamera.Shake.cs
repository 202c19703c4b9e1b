/*
 * Moves the view without the player's hand, in two separate ways. A shake is a head-bob state that
 * updateShakeState requests again at each call while the shaking flag is set. Kicks and noise are
 * written by addNoise as look input and sent through clampLookAngle, so the rotation speeds scale
 * them and the pitch limits hold them.
 */
namespace Zelmar;

public partial class playerCamera
{
    /// <summary>The head-bob state played while the camera shakes.</summary>
    public string currentCameraShakeStateName = "";

    public List<cameraNoiseState> cameraNoiseStateList = new();
    public cameraNoiseState currentCameraNoiseState;
    /// <summary>
    /// Raised by setCameraNoiseState together with currentCameraNoiseState; without a state
    /// addNoise would fail on null.
    /// </summary>
    public bool cameraNoiseActive;
    public float tick;

    /// <summary>A kick that a shot gives, for one step.</summary>
    public Vector2 shotCameraNoise;
    public bool addNoiseToCamera;

    public class cameraNoiseState
    {
        public string Name = "";
        /// <summary>
        /// Multiplied with noiseSpeed, so only the product of the two matters; roughness sets how
        /// quickly the noise changes.
        /// </summary>
        public Vector2 noiseAmount;
        public Vector2 noiseSpeed;
        public Vector2 currentNoise;
        public float roughness;
    }

    void updateShakeState()
    {
        if (!cameraCanBeUsed || dead || !settings.enableShakeCamera || !settings.shakingCameraActive || !headBobManager) return;
        headBobManager.setState(settings.accelerateShaking ? "High Shaking" : currentCameraShakeStateName);
    }

    void addNoise()
    {
        if (addNoiseToCamera)
        {
            // Cleared first so that a kick counts once. If the camera may not turn at that moment,
            // clampLookAngle drops it.
            addNoiseToCamera = false;
            (horizontalInput, verticalInput) = (shotCameraNoise.X, shotCameraNoise.Y);
            clampLookAngle(currentFixedUpdateDeltaTime);
        }
        if (!cameraNoiseActive) return;
        // Two different lines through the noise drive the two axes, and a sample of 0.5 means no
        // movement. Amount 2, speed 10, a sample of 0.75 and a 0.02 s step give an input of 0.1,
        // or half a degree at rotation speed 5.
        var sample = new Vector2(Maths.Noise(tick, 0), Maths.Noise(0, tick)) - new Vector2(0.5f);
        tick += currentFixedUpdateDeltaTime * currentCameraNoiseState.roughness;
        currentCameraNoiseState.currentNoise =
            currentCameraNoiseState.noiseAmount * sample * currentCameraNoiseState.noiseSpeed * currentFixedUpdateDeltaTime;
        // the frame has turned its own input into angles already
        (horizontalInput, verticalInput) = (currentCameraNoiseState.currentNoise.X, currentCameraNoiseState.currentNoise.Y);
        clampLookAngle(currentFixedUpdateDeltaTime);
    }

    public void setShotCameraNoise(Vector2 noiseAmount)
    {
        shotCameraNoise = noiseAmount;
        addNoiseToCamera = true;
    }

    public void setCameraNoiseState(string cameraNoiseName)
    {
        // Of several with one name the last counts; an unknown name leaves any running noise
        // alone.
        if (cameraNoiseStateList.FindLast(state => state.Name == cameraNoiseName) is not { } found) return;
        // A random start keeps a state from replaying the same movement each time.
        tick = Chance.Range(-100, 100);
        cameraNoiseActive = true;
        currentCameraNoiseState = found;
    }

    public void disableCameraNoiseState() => cameraNoiseActive = false;

    /// <summary>
    /// Takes the name even when the start is refused. Passing false leaves the head bob in its
    /// present state, unlike stopShakeCamera.
    /// </summary>
    public override void setShakeCameraState(bool state, string stateName)
    {
        setShakingCameraActiveState(state);
        currentCameraShakeStateName = stateName;
    }

    public void setShakingCameraActiveState(bool state)
    {
        // The current state can refuse a start, but not a stop.
        if (state && currentState.ignoreCameraShakeOnRunState) return;
        settings.shakingCameraActive = state;
    }

    public void startShakeCamera() => setShakeCameraState(true, "Shaking");

    public override void stopShakeCamera()
    {
        settings.shakingCameraActive = settings.accelerateShaking = false;
        setDefaultHeadbobState();
    }

    public void accelerateShake(bool value) => settings.accelerateShaking = value;
    public bool isCameraShaking() => settings.shakingCameraActive;

    // ---- passed on to the head bob

    public headBob getHeadBobManager() => headBobManager;

    public void playOrPauseHeadBob(bool state)
    {
        if (headBobManager) headBobManager.headBobCanBeUsed = state;
    }

    public void stopAllHeadbobMovements()
    {
        if (headBobManager) headBobManager.stopAllHeadbobMovements();
    }

    public void pauseHeadBodWithDelay(float delayAmount)
    {
        if (headBobManager) headBobManager.pauseHeadBodWithDelay(delayAmount);
    }

    /// <summary>
    /// During a shake the next updateShakeState puts its own state in place of this one.
    /// </summary>
    public void setHeadbobState(string headBobStateName)
    {
        if (headBobManager) headBobManager.setState(headBobStateName);
    }

    public void setDefaultHeadbobState()
    {
        if (headBobManager) headBobManager.setDefaultState();
    }
}
