/*
 * Runs what accompanies the current step: timed events, events for a step cut short, named states,
 * and the moving of an object onto a bone or mount point. The timed events and the object's move
 * are routines whose handles are kept, so that a new start stops the one before. An event may
 * itself end the action or start another list, so each list routine carries the eventRun it began
 * with and quits once the number differs. When an action is stopped, the list is halted first and
 * the stop events fire while currentActionInfo is still set.
 */
namespace Zelmar;

/// <summary>What happens along with a step: timed events, named states, a thing taken into the hand.</summary>
public partial class playerActionSystem
{
    /// <summary>
    /// Remembers which of the two lists was started, so that the stop events come from the same
    /// one.
    /// </summary>
    bool eventInfoListActivatedOnFirstPerson;
    /// <summary>Counts the runs of the event list: a run that one of its own events has ended fires no more.</summary>
    int eventRun;
    Routine eventInfoListCoroutine;
    Routine objectParentCoroutine;

    // ---- timed events

    public void checkActionEventInfoList()
    {
        stopCheckActionEventInfoList();
        if (currentActionInfo is not { useEventInfoList: true }) return;

        var run = eventRun;
        var routine = StartRoutine(checkActionEventInfoListCoroutine());
        // If an event has already changed eventRun during the start, the handle is dropped, or it
        // would overwrite that of a newer run.
        if (run == eventRun) eventInfoListCoroutine = routine;
    }

    public void stopCheckActionEventInfoList()
    {
        eventRun++;
        StopRoutine(eventInfoListCoroutine);
    }

    /// <summary>
    /// Has no yield of its own, so the list is chosen and its flags are reset at the call, before
    /// the routine starts.
    /// </summary>
    public IEnumerator checkActionEventInfoListCoroutine()
    {
        var step = currentActionInfo;
        eventInfoListActivatedOnFirstPerson = actionActivatedOnFirstPerson;
        var events = actionActivatedOnFirstPerson ? step.firstPersonEventInfoList : step.eventInfoList;
        foreach (var timed in events) timed.eventTriggered = false;
        // Delays of 1 and 2 seconds fire at about 1 and 3 when they accumulate, and at about 1 and
        // 2 otherwise.
        return step.useAccumulativeDelay ? fireOneAfterAnother(events, eventRun) : fireEachAtItsTime(events, eventRun);
    }

    IEnumerator fireOneAfterAnother(List<actionSystem.eventInfo> events, int run)
    {
        for (var i = 0; i < events.Count; i++)
        {
            yield return Wait.Seconds(events[i].delayToActivate);
            fire(events[i]);
            if (currentActionInfo is null || run != eventRun) yield break;
        }
    }

    IEnumerator fireEachAtItsTime(List<actionSystem.eventInfo> events, int run)
    {
        var start = Time.Now;
        // Counts the events still to fire, so an empty list ends at once. The list needn't be
        // sorted, as each pass looks at all of it.
        for (var left = events.Count; left > 0 && currentActionInfo != null;)
        {
            for (var i = 0; i < events.Count; i++)
            {
                var timed = events[i];
                if (timed.eventTriggered || Time.Now <= start + timed.delayToActivate) continue;
                // Marked before it fires: if the event restarts this list, the flags are reset,
                // and a mark made afterwards would make the new run skip it.
                timed.eventTriggered = true;
                left--;
                fire(timed);
                if (run != eventRun) yield break;
            }
            yield return null;
        }
    }

    void fire(actionSystem.eventInfo timed)
    {
        // The run is checked only after this method returns, so the remote event and the player
        // event still follow when this one ends the action.
        timed.eventToUse.Invoke();
        if (timed.useRemoteEvent && mainRemoteEventSystem) mainRemoteEventSystem.callRemoteEvent(timed.remoteEventName);
        if (timed.sendCurrentPlayerOnEvent) timed.eventToSendCurrentPlayer.Invoke(player);
    }

    /// <summary>For a step that is cut short.</summary>
    public void checkIfEventOnStopAction()
    {
        if (currentActionInfo is not { } step) return;
        if (step.useEventIfActionStopped) step.eventIfActionStopped.Invoke();
        // A dead or knocked-down character's navigation is left paused.
        if (step.resumeAIOnActionEnd && usingAINavmesh && !isDown) mainAINavmesh.pauseAI(false);

        var events = eventInfoListActivatedOnFirstPerson ? step.firstPersonEventInfoList : step.eventInfoList;
        eventInfoListActivatedOnFirstPerson = false;
        for (var i = 0; i < events.Count; i++)
            if (events[i].callThisEventIfActionStopped) fire(events[i]);
    }

    // ---- named states

    public void checkSetActionState()
    {
        if (currentActionInfo is not { setActionState: true } step) return;
        // Goes through the whole list, so states that share the name are all switched.
        foreach (var state in actionStateInfoList)
            if (state.Name == step.actionStateName)
                (step.actionStateToConfigure ? state.eventToActivateState : state.eventToDeactivateState).Invoke();
    }

    // ---- into the hand

    public void checkSetObjectParent()
    {
        if (currentActionInfo is not { setObjectParent: true }) return;
        stopCheckSetObjectParent();
        objectParentCoroutine = StartRoutine(checkSetObjectParentCoroutine());
    }

    public void stopCheckSetObjectParent() => StopRoutine(objectParentCoroutine);

    public IEnumerator checkSetObjectParentCoroutine()
    {
        // Held across the waits, since currentActionInfo may change or be cleared meanwhile.
        var step = currentActionInfo;
        yield return Wait.Seconds(step.waitTimeToParentObject);

        var thing = step.objectToSetParent;
        if (!thing) yield break;
        var mountPoint = step.useMountPoint ? ZLM_Utils.getMountPointTransformByName(step.mountPointName, playerTransform) : null;
        // An unused or unknown mount point falls back to the bone.
        thing.SetParent(mountPoint ? mountPoint : mainAnimator.GetBone(step.boneParent));
        if (!step.bonePositionReference) yield break;

        // Read once, so a reference that moves later isn't followed. The values are applied
        // relative to the new parent.
        var (position, rotation) = (step.bonePositionReference.LocalPosition, step.bonePositionReference.LocalRotation);
        var move = new timedMove(Vector3.Distance(thing.LocalPosition, position), step.setObjectParentSpeed);
        // Ends on arrival, when the object is gone, or when the move is overdue, so a target that
        // is never quite reached can't keep it running.
        for (var there = false; !there && thing && !move.isLateBy(1);)
        {
            var share = move.advance();
            thing.SetLocalPositionAndRotation(Maths.Slerp(thing.LocalPosition, position, share),
                Maths.Slerp(thing.LocalRotation, rotation, share));
            there = Maths.Angle(thing.LocalRotation, rotation) < 0.2f && Vector3.Distance(thing.LocalPosition, position) < 0.01f;
            yield return null;
        }
    }
}
