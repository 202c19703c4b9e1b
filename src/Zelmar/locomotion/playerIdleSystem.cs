/*
 * Runs a chain of idles: a routine marks the current entry, fires its event, waits out its
 * duration and calls playIdle for the next. Since playIdle opens with stopIdle, no two routines
 * overlap, and the stop event fires at each change as well. Meanwhile OnPhysicsStep halts the
 * chain on input or driving and starts it over once both cease.
 */
namespace Zelmar;

/// <summary>What a character does while its player does nothing: one idle after another, until the stick is touched.</summary>
public class playerIdleSystem : Component
{
    public bool idleEnabledAtStart = true;
    public bool playRandomIdle;
    public List<idleInfo> idleInfoList = new();
    public EventList eventOnStartIdle = new();
    public EventList eventOnStopIdle = new();
    public playerController mainPlayerController;

    public bool idleActive;
    public int currentIdleInfoIndex;
    public idleInfo currentIdleInfo;
    public bool idleStoppedAutomatically;
    Routine idleCoroutine;

    protected override void OnStart()
    {
        if (idleEnabledAtStart) playIdle();
    }

    public void activateIdle() => playIdle();
    public void deactivateIdle() => stopIdle();

    public void playIdle()
    {
        stopIdle();
        idleStoppedAutomatically = false;
        eventOnStartIdle.Invoke();
        // With an index out of range, as with an empty list, idleActive stays false after
        // stopIdle, and the start event has already fired.
        if (currentIdleInfoIndex < 0 || currentIdleInfoIndex >= idleInfoList.Count) return;

        idleActive = true;
        currentIdleInfo = idleInfoList[currentIdleInfoIndex];
        idleCoroutine = StartRoutine(runIdle());
    }

    public void stopIdle()
    {
        StopRoutine(idleCoroutine);
        idleActive = false;
        if (currentIdleInfo != null) currentIdleInfo.currentState = false;
        eventOnStopIdle.Invoke();
    }

    public void setIdleIndex(int newValue) => currentIdleInfoIndex = newValue < idleInfoList.Count ? newValue : 0;

    IEnumerator runIdle()
    {
        currentIdleInfo.currentState = true;
        currentIdleInfo.eventToSetIdle.Invoke();
        yield return Wait.Seconds(currentIdleInfo.duration);
        setIdleIndex(playRandomIdle ? anotherIndex() : currentIdleInfoIndex + 1);
        playIdle();
    }

    /// <summary>Never the same idle twice in a row, unless there is no other.</summary>
    int anotherIndex()
    {
        if (idleInfoList.Count < 2) return 0;
        var index = Chance.Range(0, idleInfoList.Count - 1);
        // Draws from the current index upwards move up by one to step over it: with three idles
        // and index 1, a 0 stays 0 and a 1 becomes 2.
        return index < currentIdleInfoIndex ? index : index + 1;
    }

    /// <summary>The stick interrupts, as does a seat, and rest begins anew.</summary>
    protected override void OnPhysicsStep()
    {
        if (!idleActive || !mainPlayerController) return;
        // Goes on only when the two differ, so once per change and not at each step.
        if ((mainPlayerController.isPlayerUsingInput() || mainPlayerController.driving) == idleStoppedAutomatically) return;
        if (idleStoppedAutomatically)
        {
            currentIdleInfoIndex = 0;
            playIdle();
        }
        else
        {
            stopIdle();
            // stopIdle has just cleared idleActive, and the first check above needs it true for
            // the idles to resume. A call of deactivateIdle meanwhile clears it again and so
            // prevents the return.
            idleActive = idleStoppedAutomatically = true;
        }
    }
}
