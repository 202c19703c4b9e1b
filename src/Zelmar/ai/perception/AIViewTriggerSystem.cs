/*
 * Turns trigger contacts into reports about suspects. Entering and leaving each pass the common
 * switch and their own flag, then invoke the optional events, and at last tell the objectives
 * system to check the object or to cancel that check.
 */
namespace Zelmar;

/// <summary>The space that a character looks into: whoever enters it is a suspect.</summary>
public class AIViewTriggerSystem : Component
{
    /// <summary>
    /// Gates both directions: while it is off, someone who leaves is not reported, so a check begun
    /// on entry is not cancelled from here.
    /// </summary>
    public bool checkTriggerEnabled = true;
    public bool onTriggerEnter;
    public bool onTriggerExit;

    /// <summary>
    /// Master switch for the events alone; the objectives system is told either way.
    /// </summary>
    public bool useEvents;
    public EventList onTriggerEnterEvent = new();
    public EventList onTriggerExitEvent = new();
    public bool useOnTriggerEnterEventWithObject;
    public eventParameters.eventToCallWithGameObject onTriggerEnterEventWithObject = new();
    public bool useOnTriggerExitEventWithObject;
    public eventParameters.eventToCallWithGameObject onTriggerExitEventWithObject = new();

    public findObjectivesSystem mainFindObjectivesSystem;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!checkTriggerEnabled || !onTriggerEnter) return;
        if (useEvents) callEvent(onTriggerEnterEvent);
        // Needs both switches; the plain event above has already run by then.
        if (useEvents && useOnTriggerEnterEventWithObject) callEventWithObject(onTriggerEnterEventWithObject, other.SceneObject);
        if (mainFindObjectivesSystem) mainFindObjectivesSystem.checkSuspect(other.SceneObject);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!checkTriggerEnabled || !onTriggerExit) return;
        if (useEvents) callEvent(onTriggerExitEvent);
        if (useEvents && useOnTriggerExitEventWithObject) callEventWithObject(onTriggerExitEventWithObject, other.SceneObject);
        if (mainFindObjectivesSystem) mainFindObjectivesSystem.cancelCheckSuspect(other.SceneObject);
    }

    public void setCheckTriggerEnabledState(bool state) => checkTriggerEnabled = state;
    public void callEvent(EventList eventToCall) => eventToCall.Invoke();
    public void callEventWithObject(EventList<SceneObject> eventToCall, SceneObject objectToSend) => eventToCall.Invoke(objectToSend);
}
