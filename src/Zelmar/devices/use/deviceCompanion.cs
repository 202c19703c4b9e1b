/*
 * Holds the busy flag for a character's side of a device. Derived classes change it through
 * setBusyState, which then fires the matching event list if useEventsOnStateChange is set.
 */
namespace Zelmar;

/// <summary>On a character: its side of one kind of device.</summary>
public abstract class deviceCompanion : Component
{
    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    protected bool isBusy;

    protected void setBusyState(bool state)
    {
        isBusy = state;
        checkEventsOnStateChange(state);
    }

    public void checkEventsOnStateChange(bool state)
    {
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
    }
}
