/*
 * callRemoteEvent looks an event up by name in eventInfoList, notes it in currentEventInfo and
 * invokes it.
 */
namespace Zelmar;

/// <summary>The named events that an animator's states may call. They are kept apart from those that other objects call.</summary>
public class remoteAnimatorEventTriggerSystem : Component
{
    public bool remoteEventsEnabled = true;
    public bool showDebugPrint;
    public List<remoteEventSystem.eventInfo> eventInfoList = new();
    public remoteEventSystem.eventInfo currentEventInfo;

    public void callRemoteEvent(string eventName)
    {
        // Disabled entries are skipped, so of two with one name the second is called once the
        // first has been disabled.
        if (!remoteEventsEnabled || eventInfoList.Find(info => info.eventEnabled && info.Name == eventName) is not { } called) return;
        currentEventInfo = called;
        if (called.useRegularEvent) called.eventToActive.Invoke();
        // Done after the call, and also for an event that invokes nothing.
        if (called.disableEventAfterActivation) called.eventEnabled = false;
        if (showDebugPrint) Log.Write(eventName);
    }

    public void setEnabledEventState(string eventName) => setEnabledOrDisabledEventState(true, eventName);
    public void setDisabledEventState(string eventName) => setEnabledOrDisabledEventState(false, eventName);

    public void setEnabledOrDisabledEventState(bool state, string eventName)
    {
        // Only the first entry of that name is switched; an unknown name changes nothing.
        var index = eventInfoList.FindIndex(info => info.Name == eventName);
        if (index >= 0) eventInfoList[index].eventEnabled = state;
    }
}
