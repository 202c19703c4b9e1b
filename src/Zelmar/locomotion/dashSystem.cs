namespace Zelmar;

/// <summary>
/// A short burst of movement, on an action of its own or a double tap of a direction. In first person it drives the
/// character itself; in third person it picks the side and calls what the character's scene data binds to it.
/// </summary>
public partial class dashSystem : Component
{
    public bool dashEnabled = true;
    /// <summary>From letting a direction go to pressing it again.</summary>
    public float maxTimeBetweenInputPress;
    public bool useDashCoolDown;
    public float dashCoolDownTime;

    /// <summary>Some scripted actions can be left with a dash.</summary>
    public bool canUseDashWhileActionActive;
    public List<string> actionCategoryToUseDash = new();

    // ---- first person

    public bool useDashOnFirstPerson = true;
    public float dashDuration;
    public float dashSpeed;
    public string dashCameraState = "";
    public float timeToDisableDashCamera;
    public bool onlyDashOnGround;
    public bool useDoubleTapToDashOnFirstPersonEnabled;
    public EventList eventOnDashOnFirstPerson = new();

    // ---- third person

    public bool useDashOnThirdPerson;
    /// <summary>Which of the entries below counts.</summary>
    public int currentDashID;
    public List<dashInfo> dashInfoList = new();

    public bool showDebugPrint;

    // ---- parts

    public playerController mainPlayerController;
    public playerInputManager playerInput;
    public playerCamera mainPlayerCamera;
    public staminaSystem mainStaminaSystem;

    // ---- state

    public bool dashActive;
    public bool dashCanBeUsedCurrently;
    public bool dashOnThirdPersonInTransition;
    /// <summary>A dash may start off the ground.</summary>
    public bool checkGroundPaused;
    /// <summary>The side is picked as for a character that faces the camera.</summary>
    public bool overrideStrafeModeActiveState;
    public bool dashOnThirdPersonPaused;
    public Vector2 dashMovementDirection;
    public thirdPersonStrafeDashDirection thirdPersonStrafeDashDirectionResult;
    /// <summary>While a dash starts that was given a direction of its own: x to the character's right, y ahead.</summary>
    public Vector3? customDashDirection { get; private set; }

    public enum thirdPersonStrafeDashDirection { forward, backward, right, left, forwardRight, forwardLeft, backwardRight, backwardLeft }

    dashInfo currentDashInfo;
    bool initialized;
    Vector2 rawAxisValues;
    /// <summary>Right, left, up, down.</summary>
    readonly tap[] taps = [new(), new(), new(), new()];
    bool dashActivatedOnFirstPerson;
    bool dashCameraActive;
    float lastTimeDashActive = float.NegativeInfinity;
    float originalNoAnimatorSpeedValue;

    sealed class tap
    {
        public bool Pressed;
        public float LastTime;
    }

    protected override void OnFrame()
    {
        if (!dashEnabled || !mainPlayerController) return;
        if (!initialized)
        {
            initialized = true;
            setCurrentDashID(currentDashID);
        }
        dashCanBeUsedCurrently = canUseDash();
        if (dashCanBeUsedCurrently) checkTaps();
        if (dashActive) updateDash();
    }

    // ---- may it start

    public bool canUseDash()
    {
        if (!mainPlayerController.canMove &&
            !(canUseDashWhileActionActive && mainPlayerController.actionActive && checkIfActionToUseOnDashIsOnCategoryList())) return false;
        if (dashActive || useDashCoolDown && Time.Now <= lastTimeDashActive + dashCoolDownTime) return false;

        var needsGround = true;
        if (mainPlayerController.firstPersonActive)
        {
            if (!useDashOnFirstPerson) return false;
            needsGround = onlyDashOnGround;
        }
        else if (!useDashOnThirdPerson || dashOnThirdPersonPaused) return false;
        return !needsGround || mainPlayerController.playerOnGround || checkGroundPaused;
    }

    public bool checkIfActionToUseOnDashIsOnCategoryList() =>
        actionCategoryToUseDash.Contains(mainPlayerController.getCurrentActionCategoryActive());

    // ---- asking for it

    public void inputActivateDashState()
    {
        if (Enabled && dashEnabled && canUseDash()) enableDashState();
    }

    public void activateDashStateWithoutGroundCheck()
    {
        var paused = checkGroundPaused;
        checkGroundPaused = true;
        inputActivateDashState();
        checkGroundPaused = paused;
    }

    public void activateDashStateWithCustomDirection(Vector3 dashDirection)
    {
        if (!Enabled || !dashEnabled || !canUseDash()) return;
        customDashDirection = dashDirection;
        enableDashState();
        customDashDirection = null;
    }

    void checkTaps()
    {
        rawAxisValues = readRawAxes();
        var (x, y) = (rawAxisValues.X, rawAxisValues.Y);
        checkTap(taps[0], x > 0, x == 0);
        checkTap(taps[1], x < 0, x == 0);
        checkTap(taps[2], y > 0, y == 0);
        checkTap(taps[3], y < 0, y == 0);
    }

    void checkTap(tap direction, bool held, bool centred)
    {
        if (held)
        {
            direction.Pressed = true;
            if (direction.LastTime > 0 && Time.Now <= direction.LastTime + maxTimeBetweenInputPress) checkDoubleTapDash();
            direction.LastTime = 0;
        }
        else if (direction.Pressed && centred)
        {
            direction.Pressed = false;
            direction.LastTime = Time.Now;
        }
    }

    public void checkDoubleTapDash()
    {
        var allowed = mainPlayerController.firstPersonActive
            ? useDoubleTapToDashOnFirstPersonEnabled
            : currentDashInfo is { useDoubleTapToDashOnThirdPersonEnabled: true };
        if (allowed && canUseDash()) enableDashState();
    }

    /// <summary>During an action the controller reads no stick.</summary>
    Vector2 readRawAxes() => canUseDashWhileActionActive && mainPlayerController.actionActive && playerInput
        ? playerInput.getPlayerRawMovementAxisWithoutCheckingEnabled()
        : mainPlayerController.rawAxisValues;

    // ---- switched from outside

    public void setDashEnabledState(bool state)
    {
        dashEnabled = state;
        if (!state) disableDashState(); // nobody would end it any more
    }

    public void setCheckGroundPausedState(bool state) => checkGroundPaused = state;
    public void setOverrideStrafeModeActiveStateResult(bool state) => overrideStrafeModeActiveState = state;
    public void setUseDashOnFirstPersonState(bool state) => useDashOnFirstPerson = state;
    public void setUseDashOnThirdPersonState(bool state) => useDashOnThirdPerson = state;
    public void setDashOnThirdPersonPausedState(bool state) => dashOnThirdPersonPaused = state;

    public int getCurrentDashID() => currentDashID;

    public void setCurrentDashID(int newValue)
    {
        currentDashID = newValue;
        Log.WriteIf(showDebugPrint, $"Setting new dash id {newValue}");
        foreach (var info in dashInfoList)
        {
            info.isCurrentState = info.dashID == newValue;
            if (!info.isCurrentState) continue;
            currentDashInfo = info;
            Log.WriteIf(showDebugPrint, $"Setting new dash {info.Name}");
        }
    }

    public void setDashInfoOnThirdPersonPausedState(bool state, string dashInfoName) =>
        pause(state, dashInfoList.Find(info => info.Name == dashInfoName));
    public void pauseDashInfoOnThirdPerson(string dashInfoName) => setDashInfoOnThirdPersonPausedState(true, dashInfoName);
    public void resumeDashInfoOnThirdPerson(string dashInfoName) => setDashInfoOnThirdPersonPausedState(false, dashInfoName);

    public void setDashInfoOnThirdPersonPausedByStaminaState(bool state, string dashInfoName) =>
        pause(state, dashInfoList.Find(info => info.useStamina && info.Name == dashInfoName));
    public void pauseByStaminaDashInfoOnThirdPerson(string dashInfoName) =>
        setDashInfoOnThirdPersonPausedByStaminaState(true, dashInfoName);
    public void resumeByStaminaDashInfoOnThirdPerson(string dashInfoName) =>
        setDashInfoOnThirdPersonPausedByStaminaState(false, dashInfoName);

    static void pause(bool state, dashInfo info)
    {
        if (info != null) info.dashOnThirdPersonPaused = state;
    }
}
