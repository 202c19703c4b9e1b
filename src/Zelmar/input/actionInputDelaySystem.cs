namespace Zelmar;

/// <summary>Fires after a button has been held for a while, or when it is released after a long or a short press.</summary>
public class actionInputDelaySystem : Component
{
    public enum pressType { hold, up }

    public bool checkInputEnabled = true;
    public pressType pressTypeCheck;
    /// <summary>Seconds.</summary>
    public float actionDelay;
    /// <summary>On release: fires after a press shorter than the delay instead of a longer one.</summary>
    public bool useLowerDelay;
    public EventList actionEvent = new();

    bool pressedDown, eventTriggered;
    float lastTimePressedDown;

    /// <summary>Bound to the held button: called in every frame.</summary>
    public void inputSetPressedDownState()
    {
        if (!checkInputEnabled) return;
        if (!pressedDown)
        {
            pressedDown = true;
            eventTriggered = false;
            lastTimePressedDown = Time.Now;
        }
        if (!eventTriggered && pressTypeCheck == pressType.hold && Time.Now > lastTimePressedDown + actionDelay) trigger();
    }

    public void inpuSetPressedUpState()
    {
        if (!checkInputEnabled || !pressedDown) return;
        pressedDown = false;
        if (pressTypeCheck != pressType.up) return;
        var due = lastTimePressedDown + actionDelay;
        if (useLowerDelay ? Time.Now < due : Time.Now > due) trigger();
    }

    void trigger()
    {
        eventTriggered = true;
        actionEvent.Invoke();
    }
}
