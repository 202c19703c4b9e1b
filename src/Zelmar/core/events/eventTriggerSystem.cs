/*
 * Filters contacts and direct calls, then runs a list of steps against target objects. A contact
 * passes the layer test in checkContact, then the direction, object and tag tests in
 * checkTriggerEventType, and activateFor records the object before activateEvent starts the steps.
 * The steps run at once or in a routine, each through callElementFromList, which reads the
 * recorded object. The eventTriggered flag lets a trigger fire once unless it is repeatable.
 */
namespace Zelmar;

/// <summary>
/// Runs a list of steps when something enters or leaves its volume, or when it is told to. A step sends messages,
/// invokes an event or calls remote events, each after its delay.
/// </summary>
public class eventTriggerSystem : Component
{
    /// <summary>The steps of a trigger for entering or for leaving.</summary>
    public List<eventInfo> eventList = new();
    /// <summary>The steps of a trigger for both.</summary>
    public List<eventInfo> enterEventList = new();
    public List<eventInfo> exitEventList = new();

    // ---- who gets the messages

    public bool useSameFunctionInList;
    /// <summary>
    /// When in use, these functions replace a step's own functions, events and remote events; its
    /// delay, target and object to send still count.
    /// </summary>
    public List<string> sameFunctionList = new();
    public bool useSameObjectToCall;
    public bool callThisObject;
    public SceneObject sameObjectToCall;

    // ---- what sets it off

    /// <summary>Direct activation only.</summary>
    public bool triggeredByButton;
    public bool useObjectToTrigger;
    public SceneObject objectNeededToTrigger;
    public bool useTagToTrigger;
    public string tagNeededToTrigger;
    public bool useTagList;
    public List<string> tagList = new();
    /// <summary>Any object does.</summary>
    public bool justCallOnTrigger;
    public bool callFunctionEveryTimeTriggered;
    public bool eventTriggered;

    public triggerType triggerEventType;
    public bool useLayerMask;
    public LayerMask layerMask;
    public bool triggerEventAtStart;

    // ---- when the steps run

    public bool dontUseDelay;
    /// <summary>Every step waits <see cref="generalDelay"/>, whatever its own delay.</summary>
    public bool useSameDelay;
    public float generalDelay;
    public bool useRandomDelay;
    public Vector2 randomDelayRange;

    public bool setParentToNull;

    // ---- the last activation

    public SceneObject objectDetected;
    /// <summary>
    /// Contacts write this pair only while the type is both, to choose between the two lists.
    /// </summary>
    public bool isEnter;
    public bool isExit;
    public SceneObject currentObjectToCall;

    /// <summary>
    /// At most one delayed run is kept: a new activation stops the earlier one, and its remaining
    /// steps are dropped.
    /// </summary>
    Routine delayedRun;

    public enum triggerType { enter, exit, both }

    protected override void OnStart()
    {
        if (triggerEventAtStart) activateEvent();
    }

    // ---- contacts

    protected override void OnTriggerEnter(Collider other) => checkContact(other, triggerType.enter);
    protected override void OnTriggerExit(Collider other) => checkContact(other, triggerType.exit);

    void checkContact(Collider other, triggerType trigger)
    {
        // The layer is tested only here, so callers of checkTriggerEventEnterType and
        // checkTriggerEventExitType are not filtered by it.
        if (!useLayerMask || layerMask.Has(other.SceneObject.Layer)) checkTriggerEventType(other.SceneObject, trigger);
    }

    /// <summary>As if the object had just entered.</summary>
    public void setObjectOnTriggerEnterExternally(SceneObject newObject)
    {
        var collider = newObject ? newObject.GetComponent<Collider>() : null;
        if (collider) checkContact(collider, triggerType.enter);
    }

    public void checkTriggerEventEnterType(SceneObject objectToCheck) => checkTriggerEventType(objectToCheck, triggerType.enter);
    public void checkTriggerEventExitType(SceneObject objectToCheck) => checkTriggerEventType(objectToCheck, triggerType.exit);

    /// <summary>A repeatable trigger goes off once for each test that the object passes.</summary>
    public void checkTriggerEventType(SceneObject objectToCheck, triggerType trigger)
    {
        if (!canFire || triggeredByButton) return;
        if (trigger != triggerEventType && triggerEventType != triggerType.both) return;
        if (triggerEventType == triggerType.both)
        {
            isEnter = trigger == triggerType.enter;
            isExit = !isEnter;
        }

        // For a trigger that fires once, the first test passed sets eventTriggered, and
        // activateEvent then turns the later ones away.
        if (useObjectToTrigger && objectToCheck == objectNeededToTrigger) activateFor(objectToCheck);
        if (checkTag(objectToCheck)) activateFor(objectToCheck);
        if (justCallOnTrigger) activateFor(objectToCheck);
    }

    public bool checkTag(SceneObject objectToCheck) =>
        useTagToTrigger && (useTagList ? tagList.Contains(objectToCheck.Tag) : objectToCheck.Tag == tagNeededToTrigger);

    bool canFire => !eventTriggered || callFunctionEveryTimeTriggered;

    void activateFor(SceneObject detected)
    {
        // Stored first because steps read it when they run. Direct activation does not touch it,
        // so such steps see the object of the last contact, or none.
        objectDetected = detected;
        activateEvent();
    }

    // ---- activation

    public void checkTriggerEventTypeByFunction()
    {
        if (!triggeredByButton) activateEvent();
    }

    public void activateEventIfObjectActiveSelf()
    {
        if (SceneObject.ActiveInHierarchy) activateEvent();
    }

    public void activateEvent()
    {
        if (!canFire) return;
        // Set before any step runs, so a step that activates this trigger again cannot loop when
        // it fires only once, and a step that resets the trigger is not overruled afterwards.
        eventTriggered = true;
        if (setParentToNull) Transform.SetParent(null);
        if (dontUseDelay)
        {
            activateEventAtOnce();
            return;
        }
        stopEventCoroutine();
        delayedRun = StartRoutine(activateEventInTime());
    }

    /// <summary>
    /// For the type both, a leaving contact sets isExit and gets exitEventList, an entering one
    /// enterEventList. Activated directly before any contact, with neither flag set, it falls
    /// through to eventList.
    /// </summary>
    List<eventInfo> currentEventList => triggerEventType switch
    {
        triggerType.both when isExit => exitEventList,
        triggerType.both when isEnter => enterEventList,
        triggerType.exit when isExit => exitEventList,
        _ => eventList,
    };

    public void activateEventAtOnce()
    {
        // A copy is walked because a step may add steps to this trigger, and changing a list
        // during foreach throws. Called directly, this method neither checks nor sets
        // eventTriggered.
        foreach (var step in currentEventList.ToArray()) callElementFromList(step);
    }

    IEnumerator activateEventInTime()
    {
        foreach (var step in currentEventList.ToArray())
        {
            // Waits add up: steps with delays of 1 and 2 seconds run about 1 and 3 seconds after
            // activation.
            yield return Wait.Seconds(delayBefore(step));
            callElementFromList(step);
        }
    }

    float delayBefore(eventInfo step)
    {
        // The common setting wins: with generalDelay 2 and no random delay, a step with
        // secondsDelay 5 waits 2. A random delay is drawn anew for each step.
        if (useSameDelay) return useRandomDelay ? Chance.Range(randomDelayRange.X, randomDelayRange.Y) : generalDelay;
        return step.useRandomDelay ? Chance.Range(step.randomDelayRange.X, step.randomDelayRange.Y) : step.secondsDelay;
    }

    public void stopEventCoroutine() => StopRoutine(delayedRun);

    /// <summary>Not to fire again until it is reset.</summary>
    public void stopAllEventsAndDisableTriggerSystem()
    {
        stopEventCoroutine();
        // Both flags are needed, since canFire stays true for a repeatable trigger. After
        // resetEventTriggered it can therefore fire just once more.
        callFunctionEveryTimeTriggered = false;
        eventTriggered = true;
    }

    /// <summary>
    /// Leaves a delayed run going; it only permits the next activation.
    /// </summary>
    public void resetEventTriggered() => eventTriggered = false;
    public void setEventAsTriggered() => eventTriggered = true;
    public SceneObject getLastObjectDetected() => objectDetected;

    // ---- one step

    void callElementFromList(eventInfo step)
    {
        var argument = step.sendGameObject ? step.objectToSend : null;
        if (useSameFunctionInList)
        {
            send(step, sameFunctionList, argument);
            return;
        }

        // Comes in addition to the step's regular call below, which still follows.
        if (step.sendObjectDetected && objectDetected)
        {
            if (step.sendObjectDetectedByEvent) step.eventToSendObjectDetected.Invoke(objectDetected);
            else send(step, [step.sendObjectDetectedFunction], objectDetected);
        }
        if (step.useRemoteEvent) checkRemoteEventsOnObjectDetected(step, objectDetected);

        // Just one of the three happens: the event goes before the broadcast, and the broadcast
        // before the messages.
        if (step.useEventFunction) step.eventFunction.Invoke();
        else if (step.useBroadcastMessage) send(step, step.broadcastMessageStringList, null, broadcast: true);
        else send(step, step.functionNameList, argument);
    }

    void send(eventInfo step, List<string> functions, SceneObject argument, bool broadcast = false)
    {
        foreach (var function in functions)
        {
            // Looked up again for each function, so a message that changes the target affects the
            // next one. A missing target gives one warning per function and does not stop the
            // step.
            currentObjectToCall = getObjectToCall(step.objectToCall);
            if (!currentObjectToCall)
                Log.Warning($"WARNING: no object to call has been configure on the event trigger system {SceneObject.Name}, check it " +
                    $"is correctly assigned");
            else if (broadcast)
                currentObjectToCall.BroadcastMessage(function);
            else
                currentObjectToCall.SendMessage(function, argument);
        }
    }

    public SceneObject getObjectToCall(SceneObject defaultObjectToCall)
    {
        if (!useSameObjectToCall) return defaultObjectToCall;
        // The step's own target is ignored here, and callThisObject takes precedence over
        // sameObjectToCall.
        return callThisObject ? SceneObject : sameObjectToCall;
    }

    /// <summary>On the object itself, or else on the character that it is.</summary>
    public void checkRemoteEventsOnObjectDetected(eventInfo currentEventInfo, SceneObject newObjectDetected)
    {
        if (!newObjectDetected) return;
        var events = newObjectDetected.GetComponent<remoteEventSystem>();
        if (!events)
        {
            var hub = newObjectDetected.GetComponent<playerComponentsManager>();
            if (hub) events = hub.mainRemoteEventSystem;
        }
        if (!events) return;
        foreach (var eventName in currentEventInfo.remoteEventNameList) events.callRemoteEvent(eventName);
    }

    // ---- adding steps

    /// <summary>From now on an object with this tag calls the function there.</summary>
    public void setSimpleFunctionByTag(string functionName, SceneObject objectTocall, string tag)
    {
        eventList.Add(new() { objectToCall = objectTocall, functionNameList = { functionName } });
        useTagToTrigger = true;
        // One tag serves the whole trigger: a second call with another tag replaces it for the
        // steps added before as well.
        tagNeededToTrigger = tag;
    }

    public void addNewEvent() => eventList.Add(new());
    /// <summary>
    /// Inserts after the given index. With three steps, 0 gives position 1, -5 is clamped to the
    /// front and 9 to the end.
    /// </summary>
    public void InsertEventAtIndex(int index) => eventList.Insert(Math.Clamp(index + 1, 0, eventList.Count), new());

    /// <summary>One step.</summary>
    public class eventInfo
    {
        public string name;
        public SceneObject objectToCall;
        public List<string> functionNameList = new();

        public float secondsDelay;
        public bool useRandomDelay;
        /// <summary>From x to y seconds.</summary>
        public Vector2 randomDelayRange;

        public bool sendGameObject;
        public SceneObject objectToSend;

        public bool sendObjectDetected;
        /// <summary>
        /// Used only when sendObjectDetectedByEvent is off; otherwise the object goes to
        /// eventToSendObjectDetected.
        /// </summary>
        public string sendObjectDetectedFunction;
        public bool sendObjectDetectedByEvent;
        public eventParameters.eventToCallWithGameObject eventToSendObjectDetected = new();

        public bool useEventFunction;
        public EventList eventFunction = new();
        public bool useBroadcastMessage;
        public List<string> broadcastMessageStringList = new();
        public bool useRemoteEvent;
        /// <summary>
        /// Called on the detected object, not on objectToCall, so they do nothing when no object
        /// was detected.
        /// </summary>
        public List<string> remoteEventNameList = new();
    }
}
