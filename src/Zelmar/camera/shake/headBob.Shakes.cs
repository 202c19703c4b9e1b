/*
 * Writes a shake's numbers into one bob state, keeps that state current while the shake runs, and
 * ends, fades or repeats it. The public starters go through selectShakeState, which can refuse,
 * then setShakeAmounts and setExternalShakeDuration, which sets the deadline. From then on the
 * per-frame updateShake drives it by comparing Time.Now with phaseEndTime and decreaseStartTime.
 * While externalShakingActive is true it blocks other states, so an ending has to clear it.
 */
namespace Zelmar;

// Shakes from outside: they write their numbers into a state of their own, which holds until they are over.
public partial class headBob
{
    public bool externalShakeEnabled;
    public string externalForceStateName = "";
    public List<externalShakeInfoListElement> externalShakeInfoList = new();
    public externalShakeListManager externalShakeManager;
    public string mainManagerName = "External Shake List Manager";

    public bool externalShakingActive;
    /// <summary>The running one was asked for by name.</summary>
    public bool damageShakeActive;

    // deadlines and no routines: a rifle starts ten shakes a second
    enum shakePhases { none, playing, beforeRepeat }
    shakePhases shakePhase;
    float phaseEndTime;
    float externalShakeDelay;
    int currentNumberOfRepeatShake;
    externalShakeInfo currentExternalShakeInfo;
    bobStates shakeState;

    bool decreaseShakeInTime;
    float decreaseStartTime, decreaseProgress;

    bool useShakeEvent;
    EventList currentEventAtStart, currentEventAtEnd;

    // ---- starting

    public void setShotShakeState(weaponShotShakeInfo shotShakeInfo)
    {
        if (!selectShakeState()) return;
        shakeState.posSpeed = shakeState.eulSpeed = new(shotShakeInfo.shotForce);
        setShakeAmounts(shotShakeInfo.shakePosition, shotShakeInfo.shakeSmooth, shotShakeInfo.shakeRotation, shotShakeInfo.shakeSmooth);
        setExternalShakeDuration(shotShakeInfo.shakeDuration);
    }

    /// <summary>
    /// Resets the repeat count, which setExternalShakeStateToRepeat must leave alone because it
    /// also starts each repeat.
    /// </summary>
    public void setExternalShakeState(externalShakeInfo shakeInfo)
    {
        currentExternalShakeInfo = shakeInfo;
        currentNumberOfRepeatShake = 0;
        setExternalShakeStateToRepeat(shakeInfo);
    }

    void setExternalShakeStateToRepeat(externalShakeInfo shake)
    {
        if (!selectShakeState()) return;
        shakeState.posSpeed = shake.shakePositionSpeed;
        shakeState.eulSpeed = shake.shakeRotationSpeed;
        shakeState.repeatShake = shake.repeatShake;
        shakeState.numberOfRepeats = shake.numberOfRepeats;
        shakeState.delayBetweenRepeats = shake.delayBetweenRepeats;
        setShakeAmounts(shake.shakePosition, shake.shakePositionSmooth, shake.shakeRotation, shake.shakeRotationSmooth);

        externalShakeDelay = shake.externalShakeDelay;
        decreaseShakeInTime = shake.decreaseShakeInTime;
        decreaseProgress = 0;
        decreaseStartTime = Time.Now + (shake.useDelayBeforeStartDecrease ? shake.delayBeforeStartDecrease : 0);
        setExternalShakeDuration(shake.shakeDuration);
    }

    public void setExternalShakeStateByIndex(int index, bool isFirstPerson)
    {
        if (externalShakeInfoList.ElementAtOrDefault(index) is { } entry) setExternalShakeState(entry.forView(isFirstPerson));
    }

    /// <summary>The multiplier changes how far and how fast it shakes, not how long.</summary>
    public void setExternalShakeStateByName(string shakeName, float multiplier)
    {
        if (!headBobEnabled || playerControllerManager && playerControllerManager.driving) return;
        if (externalShakeInfoList.FindLast(listed => listed.name == shakeName) is not { } entry)
        {
            Log.Write($"WARNING: the shake type called {shakeName} wasn't found, make sure the name exist in the external shake list " +
                "manager and it is assigned in the head bod manager");
            return;
        }
        // With sameValueBothViews the third person's use flag decides as well as its numbers, even
        // in first person.
        var ownEyes = firstPersonMode && !entry.sameValueBothViews;
        if (!(ownEyes ? entry.useDamageShakeInFirstPerson : entry.useDamageShakeInThirdPerson)) return;

        // Scales a copy, because the list entry is shared: two shakes at 0.5 would otherwise leave
        // it at a quarter.
        var shake = new externalShakeInfo(entry.forView(ownEyes));
        shake.shakePosition *= multiplier;
        shake.shakePositionSpeed *= multiplier;
        shake.shakeRotation *= multiplier;
        shake.shakeRotationSpeed *= multiplier;
        setExternalShakeState(shake);
        damageShakeActive = externalShakingActive;
    }

    /// <summary>Where the list has no state for shakes they get a spare one, so that no sway is written over.</summary>
    bool selectShakeState()
    {
        if (!headBobEnabled || !externalShakeEnabled || !headBobCanBePlayed) return false;
        setState(externalForceStateName);
        if (playerBobState.Name != externalForceStateName)
            playerBobState = shakeState ?? new() { Name = externalForceStateName, enableBobIn = viewTypes.both };
        shakeState = playerBobState;
        // A rotation reset would overwrite the shake's turn in every frame, so it is cut off. One
        // that also moves the position goes on, since its end clears headBobPaused.
        if (!resetMovesPosition) resetProgress = 1;
        return true;
    }

    /// <summary>
    /// Third person gets zero position smoothing, which also lets decreaseShake see the camera as
    /// standing once the rotation smoothing alone has reached 0.
    /// </summary>
    void setShakeAmounts(Vector3 position, float positionSmooth, Vector3 rotation, float rotationSmooth)
    {
        shakeState.eulAmount = rotation;
        shakeState.eulSmooth = rotationSmooth;
        (shakeState.posAmount, shakeState.posSmooth, shakeState.bobTransformStyle) =
            firstPersonMode ? (position, positionSmooth, bobTransformType.both) : (Vector3.Zero, 0, bobTransformType.onlyRotation);
    }

    void setExternalShakeDuration(float externalShakeDuration)
    {
        externalShakingActive = true;
        shakePhase = shakePhases.playing;
        // The camera already shakes during the delay: a delay of 0.5 and a duration of 2 shake for
        // 2.5 seconds.
        phaseEndTime = Time.Now + externalShakeDelay + externalShakeDuration;
        // Fires for each repeat too, because endPlay leaves useShakeEvent on while repeats remain.
        if (useShakeEvent) currentEventAtStart?.Invoke();
    }

    // ---- running

    bool repeatsRemain => shakeState.repeatShake && currentNumberOfRepeatShake < shakeState.numberOfRepeats;

    void updateShake()
    {
        if (decreaseShakeInTime && Time.Now >= decreaseStartTime) decreaseShake();
        if (shakePhase == shakePhases.none || Time.Now < phaseEndTime) return;
        var played = shakePhase == shakePhases.playing;
        // Cleared before either branch, which set the next phase themselves; if a repeat is
        // refused, the phase stays none and the series ends.
        shakePhase = shakePhases.none;
        if (played) endPlay();
        else setExternalShakeStateToRepeat(currentExternalShakeInfo);
    }

    void endPlay()
    {
        // Picked up before useShakeEvent is cleared and fired last, so that a new shake started by
        // the event is not stopped by the lines between.
        var endEvent = useShakeEvent ? currentEventAtEnd : null;
        if (repeatsRemain && currentExternalShakeInfo != null)
        {
            currentNumberOfRepeatShake++;
            shakePhase = shakePhases.beforeRepeat;
            phaseEndTime = Time.Now + shakeState.delayBetweenRepeats;
        }
        else
        {
            useShakeEvent = false;
        }
        stopExternalShake();
        damageShakeActive = false;
        endEvent?.Invoke();
    }

    /// <summary>The camera follows the wave less and less, so the shake dies out where it is.</summary>
    void decreaseShake()
    {
        // The growing progress is itself the step taken off the smoothing, so the fade speeds up:
        // at speed 2 and frames of 0.1 seconds the steps are 0.2, 0.4 and 0.6, and a smoothing of
        // 1 goes to 0.8, 0.4 and 0.
        decreaseProgress += Time.Delta * currentExternalShakeInfo.decreaseShakeSpeed;
        var stands = externalShakingActive && shakeState.eulSmooth == 0 && shakeState.posSmooth == 0;
        // With time stopped the progress stands still but need not be zero, and without the second
        // test it would go on draining the smoothing.
        if (externalShakingActive && Time.Delta > 0)
        {
            shakeState.eulSmooth = Maths.MoveTowards(shakeState.eulSmooth, 0, decreaseProgress);
            shakeState.posSmooth = Maths.MoveTowards(shakeState.posSmooth, 0, decreaseProgress);
        }
        if (decreaseProgress < 1 && !stands) return;
        decreaseShakeInTime = false;
        // While repeats remain the state is kept until phaseEndTime. When stopped here the phase
        // runs on, so endPlay still fires the end event at its time.
        if (!repeatsRemain) stopExternalShake();
    }

    public void stopExternalShake()
    {
        if (!headBobEnabled) return;
        if (externalShakingActive && playerControllerManager) playerControllerManager.setLastTimeMoved();
        // Has to drop before the controller is called below, since setState refuses other states
        // while it is up.
        externalShakingActive = false;
        // Third person turns the camera back here; stateChanged keeps a state of style none from
        // starting a full reset over this one.
        if (!firstPersonMode)
        {
            stopBobRotation();
            stateChanged = true;
        }
        if (playerControllerManager) playerControllerManager.resetHeadBodState();
    }

    // ---- the source's events, and the scene's list

    public void setCurrentExternalCameraShakeSystemEvents(EventList eventAtStart, EventList eventAtEnd)
    {
        currentEventAtStart = eventAtStart;
        currentEventAtEnd = eventAtEnd;
        useShakeEvent = true;
    }

    public void disableUseShakeEventState() => useShakeEvent = false;
    public void updateExternalShakeInfoList(List<externalShakeInfoListElement> list) => externalShakeInfoList = list;

    public void setShakeInManagerList(int index)
    {
        if (externalShakeManager && externalShakeInfoList.ElementAtOrDefault(index) is { } entry)
            externalShakeManager.setShakeInManagerList(entry, index);
    }
}
