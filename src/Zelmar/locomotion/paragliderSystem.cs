namespace Zelmar;

/// <summary>
/// A glider to open in mid-air. It does not push the body itself: in every step it asks the controller's steering in
/// the air for a velocity. Winds carry it.
/// </summary>
public class paragliderSystem : externalControllerBehavior
{
    public bool paragliderModeEnabled = true;

    /// <summary>While open, the character's weight is this where that is less.</summary>
    public float gravityForce = -9.8f;
    public float gravityMultiplier;
    /// <summary>Seconds from the button to the open wing.</summary>
    public float minWaitTimeToActivateParaglider = 0.6f;
    public float airSpeed = 25;
    /// <summary>How fast the course follows the stick, per second.</summary>
    public float airControl = 10;

    /// <summary>Lift, always or for a moment after opening.</summary>
    public bool addExtraUpForce;
    public float extraUpForceAmount = 5;
    public bool removeExtraUpForceAfterDelay;
    public float delayToRemoveExtraUpForce;

    public int regularAirID = -1;
    public int paragliderID = 1;
    public bool showDebugPrint;

    public EventList eventOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    // ---- parts

    public playerController mainPlayerController;
    public playerCamera mainPlayerCamera;
    public Body mainRigidbody;
    public Transform playerTransform;

    // ---- state

    public bool paragliderModeActive;
    public bool paragliderModePaused;
    /// <summary>Asked for, but not open yet.</summary>
    public bool checkingToActivateParaglider => checkingToActivateParagliderCoroutine is { IsRunning: true };
    public bool externalForceActive;
    public Vector3 externaForceDirection;
    public float externalForceAmount;

    bool originalParagliderModeEnabled;
    int externalForcesCounter;
    bool useLastTimeParagliderPauseActive;
    float lastTimeParagliderPauseActive;
    float useLastTimeParagliderPauseActiveDuration;
    float lastTimeParagliderActive;
    Routine checkingToActivateParagliderCoroutine;

    protected override void OnStart() => originalParagliderModeEnabled = paragliderModeEnabled;

    // ---- asking for it

    public void inputToggletParagliderActiveState()
    {
        if (paragliderModeActive) enableOrDisableParagliderMode(false);
        else inputSetParagliderActiveState(!checkingToActivateParaglider);
    }

    public void inputSetParagliderActiveState(bool state)
    {
        if (!paragliderModeEnabled) return;
        if (!isInFreeAir())
        {
            stopCheckingToActivateParagliderCoroutine();
            return;
        }

        if (useLastTimeParagliderPauseActive)
        {
            if (Time.Now < lastTimeParagliderPauseActive + useLastTimeParagliderPauseActiveDuration) return;
            useLastTimeParagliderPauseActive = false;
        }

        stopCheckingToActivateParagliderCoroutine();
        if (state) checkingToActivateParagliderCoroutine = StartRoutine(openAfterDelay());
        else enableOrDisableParagliderMode(false);
    }

    bool isInFreeAir() =>
        !mainPlayerController.isDead && !mainPlayerController.ragdollCurrentlyActive && !mainPlayerController.playerOnGround &&
        !mainPlayerController.isPlayerOnFFOrZeroGravityModeOn() && !mainPlayerController.wallRunningActive &&
        !mainPlayerController.swimModeActive && !mainPlayerController.driving &&
        !mainPlayerController.externalControlBehaviorForAirTypeActive;

    IEnumerator openAfterDelay()
    {
        yield return Wait.Seconds(minWaitTimeToActivateParaglider);
        // the ground, or the water, may have come first
        if (isInFreeAir()) enableOrDisableParagliderMode(true);
    }

    public void stopCheckingToActivateParagliderCoroutine() => StopRoutine(checkingToActivateParagliderCoroutine);

    public void setUseLastTimeParagliderPauseActive(float newDuration)
    {
        useLastTimeParagliderPauseActive = true;
        lastTimeParagliderPauseActive = Time.Now;
        useLastTimeParagliderPauseActiveDuration = newDuration;
    }

    // ---- opening and closing

    public void enableOrDisableParagliderMode(bool state)
    {
        Log.WriteIf(showDebugPrint, $"paraglider {state}");
        if (!paragliderModeEnabled || mainPlayerController.useExternalControllerBehaviorPaused || state && paragliderModePaused ||
            paragliderModeActive == state) return;
        if (state && !takeOver(mainPlayerController)) return;

        paragliderModeActive = state;
        Log.WriteIf(showDebugPrint, "setting state");
        var inCharge = setAsCurrent(mainPlayerController, state);
        if (state) mainPlayerController.currentAirID = paragliderID;
        else if (inCharge)
        {
            mainPlayerController.setLastTimeFalling();
            mainPlayerController.currentAirID = regularAirID;
        }
        mainPlayerController.updateAirIDOnAnimator(); // at once: a gradual change would show the clips of the IDs between

        (state ? eventOnStateEnabled : eventOnStateDisabled).Invoke();
        var hero = mainPlayerController;
        hero.setSlowFallExternallyActiveState(state);
        hero.fallMultiplier.Hold(this, gravityMultiplier, state && hero.getGravityMultiplier() > gravityMultiplier);
        hero.fallForce.Hold(this, gravityForce, state && hero.getGravityForce() > gravityForce);
        hero.stopShakeCamera();
        lastTimeParagliderActive = Time.Now;
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!paragliderModeActive) return;
        if (mustClose()) enableOrDisableParagliderMode(false);
        mainPlayerController.setLastTimeFalling();

        var up = playerTransform.Up;
        var velocity = mainPlayerController.getMoveInputDirection() * airSpeed + up * Vector3.Dot(mainRigidbody.Velocity, up);
        if (addExtraUpForce && (!removeExtraUpForceAfterDelay || Time.Now <= lastTimeParagliderActive + delayToRemoveExtraUpForce))
            velocity += up * extraUpForceAmount;
        if (externalForceActive) velocity += externaForceDirection * externalForceAmount;
        mainPlayerController.setExternalForceOnAir(velocity, airControl);
    }

    bool mustClose() => !isInFreeAir() || !mainPlayerController.firstPersonActive && mainPlayerController.isPlayerAiming();

    // ---- winds

    public override bool isCharacterOnGround() => !paragliderModeActive || mainPlayerController.playerOnGround;
    public override bool isBehaviorActive() => paragliderModeActive;

    /// <summary>Into a wind, or out of it. They may overlap.</summary>
    public override void setExternalForceActiveState(bool state)
    {
        if (!paragliderModeEnabled) return;
        externalForcesCounter = Math.Max(0, externalForcesCounter + (state ? 1 : -1));
        externalForceActive = externalForcesCounter > 0;
    }

    public override void updateExternalForceActiveState(Vector3 forceDirection, float forceAmount)
    {
        if (paragliderModeEnabled)
        {
            externaForceDirection = forceDirection;
            externalForceAmount = forceAmount;
        }
    }

    // ---- switched from outside

    public void setParagliderModePausedState(bool state)
    {
        if (state) enableOrDisableParagliderMode(false);
        paragliderModePaused = state;
    }

    public void setParagliderModeEnabledState(bool state)
    {
        enableOrDisableParagliderMode(false);
        paragliderModeEnabled = state;
    }

    public void setOriginalParagliderModeEnabledState() => setParagliderModeEnabledState(originalParagliderModeEnabled);
    public override void disableExternalControllerState() => enableOrDisableParagliderMode(false);
    public override void setCurrentPlayerActionSystemCustomActionCategoryID() => setActionCategory(mainPlayerController);
}
