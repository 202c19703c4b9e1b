/*
 * Receives calls by name and turns them into the events set up in eventInfoList. Each call goes
 * through findEnabled, which leaves the matching entry in currentEventInfo; the caller then
 * invokes the event for its kind of value and switches off a one-time entry. Plain calls use
 * callRemoteEvent, those with a value share callWithValue. Names can also be called at start, and
 * entries switched on or off by name.
 */
namespace Zelmar;

/// <summary>
/// What an object does when others call a name on it; only the object knows what that is. The first enabled entry of that
/// exact name answers; a name nobody answers to is ignored.
/// </summary>
public class remoteEventSystem : Component
{
    public bool remoteEventsEnabled = true;

    public bool activateRemoteEventsOnStart;
    public List<string> remoteEventsOnStartList = new();

    public List<eventInfo> eventInfoList = new();

    public bool showDebugPrint;

    /// <summary>The entry that the last call looked at.</summary>
    public eventInfo currentEventInfo;

    protected override void OnStart()
    {
        if (activateRemoteEventsOnStart) StartRoutine(callStartEvents());
    }

    /// <summary>At the end of the first frame, when every neighbour has started.</summary>
    IEnumerator callStartEvents()
    {
        yield return Wait.EndOfFrame;
        checkRemoteEventsOnStartList();
    }

    public void checkRemoteEventsOnStartList()
    {
        // The names go out in list order and without a value, so only regular events can answer
        // them.
        foreach (var eventName in remoteEventsOnStartList) callRemoteEvent(eventName);
    }

    // ---- calls

    public void callRemoteEvent(string eventName)
    {
        if (!findEnabled(eventName)) return;
        // Held locally because a handler may call another name on this object, which moves
        // currentEventInfo. Without this copy the wrong entry could be switched off afterwards.
        var called = currentEventInfo;
        if (showDebugPrint) Log.Write(eventName);
        if (called.useRegularEvent) called.eventToActive.Invoke();
        // Stands outside the check above: a one-time entry is used up by the call even if its
        // regular event is not in use.
        if (called.disableEventAfterActivation) called.eventEnabled = false;
    }

    /// <summary>
    /// Invokes the amount event alone; the regular event of the same entry stays quiet. The other
    /// calls with a value work likewise.
    /// </summary>
    public void callRemoteEventWithAmount(string eventName, float amount) =>
        callWithValue(eventName, static info => info.useAmountOnEvent, static info => info.eventToActiveAmount, amount);

    public void callRemoteEventWithBool(string eventName, bool state) =>
        callWithValue(eventName, static info => info.useBoolOnEvent, static info => info.eventToActiveBool, state);

    public void callRemoteEventWithGameObject(string eventName, SceneObject objectToSend) =>
        callWithValue(eventName, static info => info.useGameObjectOnEvent, static info => info.eventToActiveGameObject, objectToSend);

    public void callRemoteEventWithTransform(string eventName, Transform transformToSend) =>
        callWithValue(eventName, static info => info.useTransformOnEvent, static info => info.eventToActiveTransform, transformToSend);

    /// <summary>The name that some scene data calls; the same as <see cref="callRemoteEvent"/>.</summary>
    public void callRemoveEvent(string eventName) => callRemoteEvent(eventName);

    /// <summary>
    /// Shared by the calls with a value: used reads the entry's flag for that kind, typedEvent
    /// picks the event to invoke. A new kind needs a flag, an event and one more short method that
    /// passes both.
    /// </summary>
    void callWithValue<T>(string eventName, Func<eventInfo, bool> used, Func<eventInfo, EventList<T>> typedEvent, T value)
    {
        if (!findEnabled(eventName)) return;
        var called = currentEventInfo;
        if (used(called)) typedEvent(called).Invoke(value);
        // Applies even when the entry does not use this kind of value, so a mismatched call also
        // spends a one-time entry.
        if (called.disableEventAfterActivation) called.eventEnabled = false;
        if (showDebugPrint) Log.Write(eventName);
    }

    bool findEnabled(string eventName)
    {
        if (!remoteEventsEnabled) return false;
        foreach (var info in eventInfoList)
        {
            // Set for each entry passed over, too. After a failed search it holds the last entry
            // of a non-empty list, so callers may read it only when the result is true.
            currentEventInfo = info;
            if (info.eventEnabled && info.Name == eventName) return true;
        }
        return false;
    }

    // ---- switching single events

    public void setEnabledOrDisabledEventState(bool state, string eventName)
    {
        // Takes the first entry of that name, enabled or not. With two enabled entries named Open,
        // disabling Open turns off the first, and the second answers from then on. An unknown name
        // changes nothing.
        if (eventInfoList.Find(info => info.Name == eventName) is { } found) found.eventEnabled = state;
    }

    public void setEnabledEventState(string eventName) => setEnabledOrDisabledEventState(true, eventName);
    public void setDisabledEventState(string eventName) => setEnabledOrDisabledEventState(false, eventName);

    public class eventInfo
    {
        public string Name;
        public bool eventEnabled = true;
        public bool disableEventAfterActivation;

        public bool useRegularEvent = true;
        public EventList eventToActive = new();

        public bool useAmountOnEvent;
        public eventParameters.eventToCallWithAmount eventToActiveAmount = new();

        public bool useBoolOnEvent;
        public eventParameters.eventToCallWithBool eventToActiveBool = new();

        public bool useGameObjectOnEvent;
        public eventParameters.eventToCallWithGameObject eventToActiveGameObject = new();

        public bool useTransformOnEvent;
        public eventParameters.eventToCallWithTransform eventToActiveTransform = new();
    }
}
