namespace Zelmar;

/// <summary>A switch with an event for either side.</summary>
public class simpleThrowFireWaveAbility : Component
{
    public bool currentState;
    public EventList eventOnActivateState = new();
    public EventList eventOnDeactivateState = new();

    public void setCurrentState(bool state)
    {
        if (state == currentState) return;
        currentState = state;
        (state ? eventOnActivateState : eventOnDeactivateState).Invoke();
    }

    public void toggleCurrentState() => setCurrentState(!currentState);
}
