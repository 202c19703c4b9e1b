namespace Zelmar;

/// <summary>
/// Sways the view with the steps, tilts it at a jump, and shakes it. It sits on the camera's own object and changes only that
/// one's local pose; the rig places the parents.
/// </summary>
public partial class headBob : Component
{
    public enum bobTransformType { onlyPosition, onlyRotation, both, none }
    public enum viewTypes { firstPerson, thirdPerson, both }

    /// <summary>Amounts are metres and degrees, speeds radians per second; the smooths say how fast the camera follows.</summary>
    public class bobStates
    {
        public string Name = "";
        public bobTransformType bobTransformStyle;
        public viewTypes enableBobIn;
        public Vector3 posAmount, posSpeed;
        public float posSmooth;
        public Vector3 eulAmount, eulSpeed;
        public float eulSmooth;
        public bool isCurrentState;
        public bool repeatShake;
        public int numberOfRepeats;
        public float delayBetweenRepeats;
        public bool useUnscaledTime;
    }

    public playerController playerControllerManager;
    public playerCamera playerCameraManager;

    public bool headBobEnabled;
    /// <summary>Off while dead, or paused from outside.</summary>
    public bool headBobCanBeUsed = true;
    public bool firstPersonMode;
    public bool shakeCameraInLockedMode;

    /// <summary>In scene data: the one it starts with.</summary>
    public string currentState = "";
    public List<bobStates> bobStatesList = new();
    public bobStates playerBobState = new();
    /// <summary>Share of the way back to rest per second.</summary>
    public float resetSpeed;

    public bool useDynamicIdle;
    public float timeToActiveDynamicIdle;
    public string staticIdleName = "";
    public string dynamicIdleName = "";

    // ---- jumps, in first person: degrees, and shares of the way per second
    public string jumpStartStateName = "Jump Start";
    public string jumpEndStateName = "Jump End";
    public Vector3 jumpStartMaxIncrease, jumpEndMaxDecrease;
    public float jumpStartSpeed, jumpEndSpeed, jumpResetSpeed;

    /// <summary>A tilt has the camera.</summary>
    public bool headBobPaused;
    public bool stopHeadMovementsActive;
    public bool dead;

    const float secondsBeforeFirstState = 1;

    string defaultState = "";
    bool stateChanged;
    Routine tiltCoroutine, pauseCoroutine;

    // the way back to rest; no routine, since it follows every shot
    float resetProgress = 1;
    bool resetMovesPosition;
    (Vector3 position, Quaternion rotation) resetStart;

    bool headBobCanBePlayed => Time.Now > secondsBeforeFirstState;
    bool isFirstPerson => playerCameraManager && playerCameraManager.isFirstPersonActive();

    protected override void OnStart()
    {
        if (!headBobEnabled) return;
        setState(currentState);
        defaultState = currentState;
        externalShakeManager = hudParts.findManager<externalShakeListManager>(mainManagerName);
    }

    protected override void OnFrame()
    {
        // a camera that is away on a flight would be pulled back in each frame and never arrive
        if (!headBobEnabled || playerCameraManager && playerCameraManager.lensIsVisiting) return;
        if (headBobCanBeUsed) playCurrentState();
        updateShake();
        updateReset();
    }

    // ---- states

    /// <summary>While a shake runs no other state is accepted. Of several with one name the last counts.</summary>
    public void setState(string stateName)
    {
        if (!headBobEnabled || !headBobCanBePlayed || !accepts(stateName)) return;
        foreach (var state in bobStatesList)
        {
            state.isCurrentState = state.Name == stateName;
            if (state.isCurrentState)
            {
                playerBobState = state;
                currentState = stateName;
            }
        }
        if (!firstPersonMode) return;
        if (stateName == jumpStartStateName) jumpStarted();
        if (stateName == jumpEndStateName) jumpEnded();
    }

    bool accepts(string stateName) => stateName == externalForceStateName ||
        !externalShakingActive && (stateName != playerBobState.Name || useDynamicIdle && stateName == dynamicIdleName &&
            !damageShakeActive);

    public void setDefaultState()
    {
        if (!headBobEnabled) return;
        setState(defaultState);
        if (playerControllerManager) playerControllerManager.resetHeadBodState();
    }

    void playCurrentState()
    {
        if (playerBobState.bobTransformStyle == bobTransformType.none)
        {
            if (stateChanged) return;
            if (!headBobPaused) stopBobTransform();
            stateChanged = true;
        }
        // a swimmer's or climber's controller chooses no new state after a shake
        else if (canBeUsed() && (externalShakingActive || playerBobState != shakeState))
        {
            movementBob(playerBobState);
            stateChanged = false;
        }
    }

    public bool canBeUsed() => playerBobState.enableBobIn switch
    {
        viewTypes.both => true,
        viewTypes.firstPerson => isFirstPerson && firstPersonMode && !headBobPaused,
        _ => !isFirstPerson && !headBobPaused,
    };

    public bool cameraLockedAllowsShake() => shakeCameraInLockedMode || !playerCameraManager || playerCameraManager.isCameraTypeFree();

    /// <summary>The camera chases a wave that hangs on the clock alone, so one state blends into the next.</summary>
    public void movementBob(bobStates state)
    {
        if (!cameraLockedAllowsShake() || stopHeadMovementsActive) return;
        var (time, step) = state.useUnscaledTime && Time.Scale != 1 ? (Time.UnscaledNow, Time.UnscaledDelta) : (Time.Now, Time.Delta);
        if (state.bobTransformStyle is bobTransformType.onlyPosition or bobTransformType.both)
            Transform.LocalPosition = Maths.Lerp(Transform.LocalPosition, wave(state.posSpeed) * state.posAmount, step * state.posSmooth);
        if (state.bobTransformStyle is bobTransformType.onlyRotation or bobTransformType.both)
            Transform.LocalRotation =
                Maths.Lerp(Transform.LocalRotation, Quaternion.Euler(wave(state.eulSpeed) * state.eulAmount), step * state.eulSmooth);

        Vector3 wave(Vector3 speed) => new(MathF.Sin(time * speed.X), MathF.Sin(time * speed.Y), MathF.Cos(time * speed.Z));
    }

    // ---- back to rest

    public void stopBobTransform()
    {
        if (!headBobEnabled) return;
        resetProgress = 1;
        if (firstPersonMode || playerBobState.bobTransformStyle == bobTransformType.none) startReset(withPosition: true);
    }

    public void stopBobRotation()
    {
        if (headBobEnabled) startReset(withPosition: false);
    }

    void startReset(bool withPosition)
    {
        resetProgress = 0;
        resetMovesPosition = withPosition;
        resetStart = (Transform.LocalPosition, Transform.LocalRotation);
    }

    void updateReset()
    {
        if (resetProgress >= 1) return;
        resetProgress += Time.Delta * resetSpeed;
        Transform.LocalRotation = Maths.Lerp(resetStart.rotation, Quaternion.Identity, resetProgress);
        if (!resetMovesPosition) return;
        Transform.LocalPosition = Maths.Lerp(resetStart.position, Vector3.Zero, resetProgress);
        if (resetProgress >= 1) headBobPaused = false;
    }

    // ---- jumps

    public void jumpStarted()
    {
        if (headBobEnabled && !stopHeadMovementsActive) startTilt(-jumpStartMaxIncrease, jumpStartSpeed, comesBack: false);
    }

    public void jumpEnded()
    {
        if (headBobEnabled && !stopHeadMovementsActive && isFirstPerson && !dead)
            startTilt(jumpEndMaxDecrease, jumpEndSpeed, comesBack: true);
    }

    void startTilt(Vector3 degrees, float speed, bool comesBack)
    {
        StopRoutine(tiltCoroutine);
        tiltCoroutine = KeepOn(tilt(), on => headBobPaused = on);

        IEnumerator tilt()
        {
            yield return turnTo(Quaternion.Euler(Transform.LocalEulerAngles + degrees), speed);
            if (comesBack) yield return turnTo(Quaternion.Identity, jumpResetSpeed);
        }
    }

    IEnumerator turnTo(Quaternion goal, float speed)
    {
        var start = Transform.LocalRotation;
        for (var progress = 0f; progress < 1 && speed > 0;)
        {
            progress += Time.Delta * speed;
            Transform.LocalRotation = Maths.Lerp(start, goal, progress);
            yield return null;
        }
    }

    // ---- stopping and pausing

    /// <summary>Called when the camera changes hands: nothing that is under way here may go on moving it there.</summary>
    public void letGoOfLens()
    {
        stopAllHeadbobMovements();
        resetProgress = 1;
    }

    public void stopAllHeadbobMovements()
    {
        if (!headBobEnabled) return;
        StopRoutine(tiltCoroutine);
        resetProgress = 1;
        shakePhase = shakePhases.none;
        externalShakingActive = damageShakeActive = decreaseShakeInTime = stopHeadMovementsActive = headBobPaused = false;
        stateChanged = true;
        setState(staticIdleName);
        // the states of third person don't turn the camera, so the tilt of a shake that was broken off would stay
        if (!firstPersonMode && playerBobState.enableBobIn == viewTypes.firstPerson && Transform.LocalRotation != Quaternion.Identity)
            stopBobRotation();
    }

    public void pauseHeadBodWithDelay(float delayAmount)
    {
        if (!headBobEnabled) return;
        stopAllHeadbobMovements();
        StopRoutine(pauseCoroutine);
        pauseCoroutine = KeepOn(Wait.Seconds(delayAmount), on => stopHeadMovementsActive = on);
    }

    /// <summary>True is dead.</summary>
    public void playerAliveOrDead(bool state)
    {
        if (!headBobEnabled) return;
        dead = state;
        headBobCanBeUsed = !state;
        if (!dead) return;
        stateChanged = true;
        headBobPaused = false;
        setState(staticIdleName);
    }

    public void playOrPauseHeadBob(bool state) => headBobCanBeUsed = state;
    public void setFirstOrThirdMode(bool state) => firstPersonMode = state;

    public void setFirstOrThirdHeadBobView(bool state)
    {
        if (!headBobEnabled) return;
        firstPersonMode = state;
        if (!state) stopBobRotation();
    }
}
