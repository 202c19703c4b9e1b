namespace Zelmar;

/// <summary>Tells when the pointer comes onto an element, and when it leaves.</summary>
public class UIMouseHoverEvent : Component, IPointerHandler
{
    public EventList eventOnTriggerEnter = new();
    public EventList eventOnTriggerExit = new();

    public void OnPointerEnter(PointerEvent pointer) => eventOnTriggerEnter.Invoke();
    public void OnPointerExit(PointerEvent pointer) => eventOnTriggerExit.Invoke();
}
