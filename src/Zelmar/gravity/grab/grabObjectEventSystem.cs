/*
 * Passes the grab and drop calls it receives on to events, each behind its own switch, with only
 * the grab switched on by default.
 */
namespace Zelmar;

/// <summary>Tells when its object is grabbed and dropped.</summary>
public class grabObjectEventSystem : Component
{
    public bool useEventOnGrab = true;
    public EventList eventOnGrab = new();
    public bool useEventOnDrop;
    public EventList eventOnDrop = new();

    public void callEventOnGrab()
    {
        if (useEventOnGrab) eventOnGrab.Invoke();
    }

    public void callEventOnDrop()
    {
        if (useEventOnDrop) eventOnDrop.Invoke();
    }
}
