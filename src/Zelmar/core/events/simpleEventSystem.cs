/*
 * Fires either one regular event or, in turn, one of two events chosen by the activated flag.
 * activateDevice is the entry point that honours the delay; callEvent acts at once. The flag is
 * flipped before the event is chosen, so handlers already see the new state.
 */
namespace Zelmar;

/// <summary>A switch: its events take turns. Or simply one event, as often as it is called.</summary>
public class simpleEventSystem : Component
{
    public bool useEventsOnActivateAndDisabled = true;
    public bool useDelayToEvent;
    public float delayToEvent;
    public bool activated;
    public bool callOnStart;

    public EventList eventToCallOnActivate = new();
    public EventList eventToCallOnDisable = new();
    /// <summary>In place of the two, when they are not used.</summary>
    public EventList regularEventToCall = new();

    Routine delayedCall;

    protected override void OnStart()
    {
        // If activated was set to true beforehand, this first call flips it to false and fires the
        // disable event.
        if (callOnStart) activateDevice();
    }

    public void activateDevice()
    {
        if (!useDelayToEvent)
        {
            callEvent();
            return;
        }
        // A new call restarts the wait. With a delay of 2 seconds, calls at 0 and 1 lead to a
        // single event at 3.
        StopRoutine(delayedCall);
        delayedCall = StartRoutine(callEventAfterDelay());
    }

    IEnumerator callEventAfterDelay()
    {
        yield return Wait.Seconds(delayToEvent);
        callEvent();
    }

    public void callEvent()
    {
        if (useEventsOnActivateAndDisabled) setActivatedStateAndCallEvents(!activated);
        else regularEventToCall.Invoke();
    }

    public void setActivatedStateAndCallEvents(bool state)
    {
        if (!useEventsOnActivateAndDisabled) return;
        activated = state;
        callEventsForCurrentActivatedState();
    }

    public void callEventsForCurrentActivatedState()
    {
        if (useEventsOnActivateAndDisabled) (activated ? eventToCallOnActivate : eventToCallOnDisable).Invoke();
    }

    /// <summary>
    /// Fires nothing, but decides the next turn: after true, callEvent fires the disable event.
    /// </summary>
    public void setActivatedState(bool state) => activated = state;
}
