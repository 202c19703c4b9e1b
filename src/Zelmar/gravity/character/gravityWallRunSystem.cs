/*
 * Decides in the physics steps when a run becomes a wall walk and when the walk is over.
 * setWalkWallEnabledState starts the update routine, which calls checkActivation and, while a walk
 * is active, followWalls. A walk begins in activateWallWalk, either after the run button was held
 * long enough or through startWithoutButton, and it ends in stopWallWalk. Both ways in note
 * originalNormal first, because turnBack needs it later.
 */
namespace Zelmar;

/// <summary>Whoever keeps running makes every wall ahead its floor. This file is about when that begins and ends.</summary>
public partial class gravityWallRunSystem : Component
{
    const float runTimeToStart = 0.5f;
    const float movingTolerance = 0.1f;

    public bool wallWalkEnabled;
    public bool setAnimSpeedMultiplierOnWallRun = true;
    public float animSpeedMultiplierOnWallRun = 2;
    /// <summary>The end of the run gives back the gravity that it began with.</summary>
    public bool stopGravityAdherenceWhenStopRun = true;

    public bool useEventOnWallWalkStart;
    public EventList eventOnWallWalkStart = new();
    public bool useEventOnWallWalkEnd;
    public EventList eventOnWallWalkEnd = new();

    public playerController mainPlayerController;
    public gravitySystem mainGravitySystem;
    public ragdollActivator mainRagdollActivator;
    public Transform playerTransform;

    public bool wallWalkActive;
    /// <summary>Any step on the ground starts it, without the run button.</summary>
    public bool forceWalkWallActiveExternally;

    float originalAnimSpeedMultiplierOnWallRun;
    Vector3 originalNormal;
    /// <summary>
    /// Set from the first step of a run that is seen here, so that later steps do not overwrite
    /// originalNormal.
    /// </summary>
    bool timingRun;
    Routine updateCoroutine;

    /// <summary>
    /// Keeps a timed or forced walk from starting in checkActivation, and makes followWalls end one
    /// that is under way.
    /// </summary>
    bool otherModeHasTheBody => mainPlayerController.wallRunningActive || mainPlayerController.externalControlBehaviorForAirTypeActive;

    protected override void OnStart()
    {
        // Kept so that setOriginalAnimSpeedMultiplierOnWallRunValue can undo later changes.
        originalAnimSpeedMultiplierOnWallRun = animSpeedMultiplierOnWallRun;
        if (wallWalkEnabled) setWalkWallEnabledState(true);
    }

    public void setWalkWallEnabledState(bool state)
    {
        // Without a controller and a gravity system it stays off, even if asked to go on.
        wallWalkEnabled = state && mainPlayerController && mainGravitySystem;
        // A routine that is still fading trails after a switch-off is used again, so two never run
        // side by side.
        if (!wallWalkEnabled) stopWallWalk();
        else if (updateCoroutine is not { IsRunning: true }) updateCoroutine = StartRoutine(update());
    }

    public void toggleWalkWallEnabledState() => setWalkWallEnabledState(!wallWalkEnabled);
    public void disableWalkWallState() => setWalkWallEnabledState(false);

    public void enableOrDisableWalkWallExternally(bool state, bool activateRunAction)
    {
        setWalkWallEnabledState(state);
        if (state && activateRunAction && !mainPlayerController.running) startWithoutButton();
        // With activateRunAction set, switching off ends the wall walk but leaves the player
        // running.
        if (!state && !activateRunAction && mainPlayerController.running) mainPlayerController.forceStopRun();
    }

    IEnumerator update()
    {
        // The fade outlasts the switch-off. Without the second condition the trails would stay as
        // they were when the routine ended.
        while (wallWalkEnabled || trailTimer > 0)
        {
            yield return Wait.PhysicsStep;
            // While the player is busy a walk is neither started, steered nor ended here, but the
            // trails go on fading.
            if (wallWalkEnabled && !mainPlayerController.playerIsBusy())
            {
                checkActivation();
                if (wallWalkActive) followWalls();
            }
            fadeTrails();
        }
    }

    void checkActivation()
    {
        var controller = mainPlayerController;
        if (wallWalkActive || otherModeHasTheBody)
        {
            if (!controller.running) stopWallWalk();
        }
        else if (forceWalkWallActiveExternally && controller.isPlayerMoving(movingTolerance) && controller.isPlayerOnGround())
        {
            startWithoutButton();
        }
        else
        {
            // Has to come before timingRun is updated, or the first step of a run could not be
            // told from the others.
            if (controller.running && !timingRun) originalNormal = mainGravitySystem.currentRotatingNormal;
            timingRun = controller.running;
            // A button time of exactly 0.5 does not start the walk yet. Nor does a longer one
            // while gravity is still turning back from the last walk.
            if (timingRun && controller.runButtonPressedTimer > runTimeToStart && !mainGravitySystem.circumnavigableSurfaceFound
                && !(resetingSurfaceRotationAfterWallWalkActive && mainGravitySystem.rotating))
                activateWallWalk();
        }
    }

    void startWithoutButton()
    {
        // The run has to be on, because checkActivation ends a walk as soon as it finds the
        // controller not running.
        mainPlayerController.inputStartToRun();
        originalNormal = mainGravitySystem.currentRotatingNormal;
        activateWallWalk();
    }

    void activateWallWalk()
    {
        if (!wallWalkEnabled || wallWalkActive) return;
        wallWalkActive = true;
        showWallWalk();
        // The multiplier is read once, so a value set in mid-run counts from the next walk.
        if (setAnimSpeedMultiplierOnWallRun) mainPlayerController.stepPace.Hold(this, animSpeedMultiplierOnWallRun);
        if (useEventOnWallWalkStart) eventOnWallWalkStart.Invoke();
    }

    void stopWallWalk()
    {
        // Comes before the return, so that a run too short to become a walk is forgotten too and
        // the next one notes its own normal.
        timingRun = false;
        if (!wallWalkActive) return;
        // Cleared before turnBack, which may set the second flag again for the turn that follows.
        wallWalkActive = resetingSurfaceRotationAfterWallWalkActive = false;
        probesRestUntil = 0;
        hideWallWalk();

        if (stopGravityAdherenceWhenStopRun) turnBack();
        else mainGravitySystem.changeColor(!mainGravitySystem.isUsingRegularGravity());

        // Does not ask for setAnimSpeedMultiplierOnWallRun, so clearing that in mid-run leaves no
        // hold behind.
        mainPlayerController.stepPace.LetGo(this);
        if (useEventOnWallWalkEnd) eventOnWallWalkEnd.Invoke();
    }

    public bool isWallWalkActive() => wallWalkActive;
    public void setForceWalkWallActiveExternallyState(bool state) => forceWalkWallActiveExternally = state;
    public void setAnimSpeedMultiplierOnWallRunValue(float newValue) => animSpeedMultiplierOnWallRun = newValue;
    public void setOriginalAnimSpeedMultiplierOnWallRunValue() => animSpeedMultiplierOnWallRun = originalAnimSpeedMultiplierOnWallRun;
}
