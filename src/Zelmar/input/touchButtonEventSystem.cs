namespace Zelmar;

/// <summary>
/// A button on the screen that calls its two events itself. What was pressed is always released, also when the button goes away.
/// </summary>
public class touchButtonEventSystem : Component, IPointerHandler
{
    public bool eventEnabled;
    public bool buttonPressed;
    public EventList eventOnPressDown = new();
    public EventList eventOnPressUp = new();

    void IPointerHandler.OnPointerPress(PointerEvent pointer)
    {
        if (!eventEnabled) return;
        buttonPressed = true;
        eventOnPressDown.Invoke();
    }

    void IPointerHandler.OnPointerRelease(PointerEvent pointer)
    {
        if (!eventEnabled) return;
        buttonPressed = false;
        eventOnPressUp.Invoke();
    }

    public void setEventEnabledState(bool state)
    {
        eventEnabled = state;
        letGo();
    }

    protected override void OnDisable()
    {
        if (eventEnabled) letGo();
    }

    void letGo()
    {
        if (!buttonPressed) return;
        buttonPressed = false;
        eventOnPressUp.Invoke();
    }
}
