/*
 * Invokes its events either at once or from a routine that waits for their delays. Two timings
 * exist: for delays of 1 and 2 seconds, the accumulative one fires at about 1 and 3 seconds, the
 * other at about 1 and 2. Both go through fire, which also calls the remote event where one is
 * set.
 */
namespace Zelmar;

/// <summary>Fires a list of events, each after its delay.</summary>
public class eventInfoSystem : Component
{
    public bool eventInfoEnabled = true;
    public bool useDelayEnabled = true;
    /// <summary>Each delay counts from the event before it, not from the start.</summary>
    public bool useAccumulativeDelay;
    public List<eventInfo> eventInfoList = new();
    public remoteEventSystem mainRemoteEventSystem;

    public bool eventInProcess => delayedRun is { IsRunning: true };

    Routine delayedRun;

    public void activateActionEventInfoList()
    {
        if (!eventInfoEnabled) return;
        if (useDelayEnabled)
        {
            // Starting again abandons the run in progress, so events it had not reached are fired
            // only by the new run.
            stopCheckActionEventInfoList();
            // fireFromTheStart picks events by this flag and would end at once if the flags of an
            // earlier run were still set.
            foreach (var info in eventInfoList) info.eventTriggered = false;
            delayedRun = StartRoutine(useAccumulativeDelay ? fireOneAfterAnother() : fireFromTheStart());
        }
        else
        {
            foreach (var info in eventInfoList) fire(info);
        }
    }

    public void stopCheckActionEventInfoList() => StopRoutine(delayedRun);

    IEnumerator fireOneAfterAnother()
    {
        foreach (var info in eventInfoList)
        {
            yield return Wait.Seconds(info.delayToActivate);
            fire(info);
        }
    }

    IEnumerator fireFromTheStart()
    {
        var start = Time.Precise;
        while (eventInfoList.Exists(static info => !info.eventTriggered))
        {
            // Events that fall due in the same frame fire in list order, whatever their delays.
            foreach (var info in eventInfoList)
                if (!info.eventTriggered && Time.Precise > start + info.delayToActivate) fire(info);
            yield return null;
        }
    }

    void fire(eventInfo info)
    {
        // Marked before the call, so that a handler which restarts the list does not have its
        // freshly cleared flag set again.
        info.eventTriggered = true;
        info.eventToUse.Invoke();
        if (info.useRemoteEvent && mainRemoteEventSystem) mainRemoteEventSystem.callRemoteEvent(info.remoteEventName);
    }

    public void setEventInfoEnabledState(bool state) => eventInfoEnabled = state;
    public void addNewEvent() => eventInfoList.Add(new());

    public class eventInfo
    {
        /// <summary>Seconds.</summary>
        public float delayToActivate;
        public EventList eventToUse = new();
        public bool useRemoteEvent;
        public string remoteEventName;
        public bool eventTriggered;
    }
}
