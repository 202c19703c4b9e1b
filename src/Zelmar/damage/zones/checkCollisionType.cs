/*
 * Relays the contact and trigger callbacks of its object in up to three forms: a plain event, an
 * event that carries the other object, and a message. The callbacks lead to checkOnCollision,
 * checkTrigger or checkTriggerOnState, which test checkCollisionsEnabled and the flag for that
 * kind of touch. Coming and staying must also pass counts. Whatever gets through ends in tell,
 * which sends all the forms that are set up.
 */
namespace Zelmar;

/// <summary>Passes on what touches its object, as events and as messages.</summary>
public class checkCollisionType : Component
{
    /// <summary>
    /// Tested in the methods that take a contact or a collider. checkTriggerWithGameObject doesn't
    /// look at it, so a direct call there goes by the other flags alone.
    /// </summary>
    public bool checkCollisionsEnabled = true;
    public bool onCollisionEnter, onCollisionExit, onTriggerEnter, onTriggerExit, onTriggerStay;
    /// <summary>When set, only this object counts as coming or staying. Whatever leaves is always told.</summary>
    public SceneObject objectToCollide;
    /// <summary>It has passed something on.</summary>
    public bool active;

    // ---- messages, with the other object as their argument
    /// <summary>Gets them; its own object when empty.</summary>
    public SceneObject parent;
    /// <summary>
    /// An empty name sends no message. Names work without useEvents, which governs only the events.
    /// </summary>
    public string onCollisionEnterFunctionName = "", onCollisionExitFunctionName = "";
    public string onTriggerEnterFunctionName = "", onTriggerExitFunctionName = "", onTriggerStayFunctionName = "";

    // ---- events
    public bool useEvents;
    public EventList onCollisionEnterEvent = new(), onCollisionExitEvent = new();
    public EventList onTriggerEnterEvent = new(), onTriggerExitEvent = new(), onTriggerStayEvent = new();

    /// <summary>
    /// These add to the plain event, they don't replace it, and they count only while useEvents is
    /// on too.
    /// </summary>
    public bool useOnCollisionEnterEventWithObject, useOnCollisionExitEventWithObject;
    public bool useOnTriggerEnterEventWithObject, useOnTriggerExitEventWithObject, useOnTriggerStayEventWithObject;
    public eventParameters.eventToCallWithGameObject onCollisionEnterEventWithObject = new(), onCollisionExitEventWithObject = new(),
        onTriggerEnterEventWithObject = new(), onTriggerExitEventWithObject = new(), onTriggerStayEventWithObject = new();

    public void setCheckCollisionsEnabledState(bool state) => checkCollisionsEnabled = state;

    protected override void OnContactEnter(Contact contact) => checkOnCollision(contact, isEnter: true);
    protected override void OnContactExit(Contact contact) => checkOnCollision(contact, isEnter: false);
    protected override void OnTriggerEnter(Collider other) => checkTrigger(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTrigger(other, isEnter: false);
    protected override void OnTriggerStay(Collider other) => checkTriggerOnState(other);

    public void checkOnCollision(Contact col, bool isEnter)
    {
        if (!checkCollisionsEnabled) return;
        // An arrival that fails the flag or the filter falls through to the second branch, where
        // isEnter rules it out, so it is never told as an exit.
        if (isEnter && onCollisionEnter && counts(col.SceneObject))
            tell(col.SceneObject, onCollisionEnterEvent, useOnCollisionEnterEventWithObject, onCollisionEnterEventWithObject,
                onCollisionEnterFunctionName);
        else if (!isEnter && onCollisionExit)
            tell(col.SceneObject, onCollisionExitEvent, useOnCollisionExitEventWithObject, onCollisionExitEventWithObject,
                onCollisionExitFunctionName);
    }

    public void checkTrigger(Collider col, bool isEnter)
    {
        if (checkCollisionsEnabled) checkTriggerWithGameObject(col.SceneObject, isEnter);
    }

    /// <summary>For shots, which are too fast to be felt.</summary>
    public void checkTriggerWithGameObject(SceneObject obj, bool isEnter)
    {
        if (isEnter && onTriggerEnter && counts(obj))
            tell(obj, onTriggerEnterEvent, useOnTriggerEnterEventWithObject, onTriggerEnterEventWithObject, onTriggerEnterFunctionName);
        else if (!isEnter && onTriggerExit)
            tell(obj, onTriggerExitEvent, useOnTriggerExitEventWithObject, onTriggerExitEventWithObject, onTriggerExitFunctionName);
    }

    public void checkTriggerOnState(Collider col)
    {
        // Staying can be reported many times during one visit and nothing here thins that out, so
        // listeners must bear repeated calls.
        if (checkCollisionsEnabled && onTriggerStay && counts(col.SceneObject))
            tell(col.SceneObject, onTriggerStayEvent, useOnTriggerStayEventWithObject, onTriggerStayEventWithObject,
                onTriggerStayFunctionName);
    }

    /// <summary>
    /// The very same object is asked for: if a child of objectToCollide is what gets reported, it
    /// doesn't count.
    /// </summary>
    bool counts(SceneObject other) => !objectToCollide || other == objectToCollide;

    void tell(SceneObject other, EventList plain, bool useEventWithObject, EventList<SceneObject> withObject, string functionName)
    {
        // Set before the listeners run, so they already find it true. Nothing in this class sets
        // it back.
        active = true;
        if (useEvents) callEvent(plain);
        if (useEvents && useEventWithObject) callEventWithObject(withObject, other);
        // The receiver is found by the method's name at run time, so renaming that method breaks
        // the link without a compile error.
        if (!string.IsNullOrEmpty(functionName)) (parent ? parent : SceneObject).SendMessage(functionName, other);
    }

    public void callEvent(EventList eventToCall) => eventToCall.Invoke();
    public void callEventWithObject(EventList<SceneObject> eventToCall, SceneObject objectToSend) => eventToCall.Invoke(objectToSend);
}
