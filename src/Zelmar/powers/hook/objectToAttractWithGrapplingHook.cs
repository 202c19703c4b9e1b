/*
 * Holds the state of an object that a hook can attract, and what happens to its motion when that
 * ends. setAttractObjectState switches gravity and events; switching off may start reduceSpeed,
 * which stores the arrival speed, holds the bodies at a slow drift and then gives the speed back.
 * The stored values are shared with the methods that cut the drift short, which differ in what
 * speed they leave behind. attractionHookRemovedByDistance has to be set before reduceSpeed
 * begins, or there is no drift.
 */
namespace Zelmar;

/// <summary>Something that a hook pulls to its owner, or that pulls the owner in a way of its own.</summary>
public class objectToAttractWithGrapplingHook : Component
{
    public bool attractObjectEnabled = true;
    public bool attractPlayerEnabled;
    /// <summary>It is weightless on its way.</summary>
    public bool enableGravityOnDeactivateAttract = true;

    /// <summary>On arrival it drifts for a moment, to be struck or caught, and then goes on.</summary>
    public bool useReducedVelocityOnDisableAttract;
    /// <summary>
    /// The drift's speed itself rather than an upper limit: a body that arrives slower is sped up
    /// to it.
    /// </summary>
    public float maxReducedSpeed;
    public float reducedSpeedDuration;
    public float newSpeedAfterReducedDurationMultiplier = 1;

    public bool ignoreApplySpeedOnHookStopOnPlayer;
    public bool resetPlayerSpeedOnHookStop;
    public bool useHookTargetPostionOffset;
    public Vector3 hookTargetPositionOffset;

    public bool autoGrabObjectOnCloseDistance;
    public float minDistanceToAutoGrab;
    public bool activateInteractionActionWithObject;
    public float minDistanceToActivateInteractionActionWithObject;
    public SceneObject objectToActivate;

    public Body mainRigidbody;
    public bool useRigidbodyList;
    public List<Body> rigidbodyList = new();
    public Transform mainTransform;

    /// <summary>In place of the hook's own.</summary>
    public bool useCustomForceAttractionValues;
    public float customMinDistanceToStopAttractObject = 5;
    public bool customAddUpForceForAttraction;
    public float customUpForceForAttraction;
    public float customAddUpForceForAttractionDuration;

    public bool useEventsOnAttractState;
    public EventList eventOnActivateAttract = new();
    public EventList eventOnDeactivateAttract = new();
    public bool useEventAfterReduceSpeed;
    public EventList eventAfterReduceSpeed = new();
    /// <summary>Called on the hook's owner.</summary>
    public bool useRemoteEventsOnStateChange;
    public List<string> remoteEventNameListOnStart = new();
    public List<string> remoteEventNameListOnEnd = new();

    public bool attractingObjectActive;
    public bool attractionHookRemovedByDistance;
    public bool reducedSpeedInProcess;

    Vector3 speedDirection, previousAngularVelocity;
    float previousSpeed;
    Routine reduceCoroutine;

    /// <summary>
    /// Evaluated anew at each use, and leaves out bodies that are missing or destroyed.
    /// </summary>
    IEnumerable<Body> bodies => (useRigidbodyList ? rigidbodyList : [mainRigidbody]).Where(static body => body);

    public Body getRigidbodyToAttract() => mainRigidbody;
    public void setAttractionHookRemovedByDistanceState(bool state) => attractionHookRemovedByDistance = state;

    /// <returns>Whether it is being attracted now.</returns>
    public bool setAttractObjectState(bool state)
    {
        // A disabled object ignores both states, so its gravity and events stay untouched.
        if (!attractObjectEnabled) return false;
        attractingObjectActive = state;
        if (enableGravityOnDeactivateAttract)
            foreach (var body in bodies) body.UseGravity = !state;
        if (useEventsOnAttractState) (state ? eventOnActivateAttract : eventOnDeactivateAttract).Invoke();
        if (!state) checkToReduceSpeed();
        return state;
    }

    // ---- the moment after its arrival

    public void checkToReduceSpeed()
    {
        // A routine needs an active object; on an inactive one neither the drift nor its closing
        // event takes place.
        if (!useReducedVelocityOnDisableAttract || !SceneObject.ActiveInHierarchy) return;
        // Ends an earlier drift first, so that two routines don't write the velocities against
        // each other.
        stopCheckToReduceSpeed();
        reduceCoroutine = StartRoutine(reduceSpeed());
    }

    public void stopCheckToReduceSpeed() => StopRoutine(reduceCoroutine);

    IEnumerator reduceSpeed()
    {
        // Let go for another reason than distance, or without a main body: there is no drift, only
        // the closing event one frame later.
        if (!attractionHookRemovedByDistance || !mainRigidbody)
        {
            yield return null;
            finish();
            yield break;
        }

        reducedSpeedInProcess = true;
        // Speed and direction are stored apart. Arriving at 20 with maxReducedSpeed 2 and a
        // multiplier of 0.5, the object drifts at 2 and leaves at 10.
        previousSpeed = mainRigidbody.Velocity.Length();
        speedDirection = mainRigidbody.Velocity.Normalized;
        previousAngularVelocity = mainRigidbody.AngularVelocity;
        // A fixed copy, so the loop doesn't depend on changes to rigidbodyList. Bodies destroyed
        // during the drift are skipped by the check inside.
        var drifting = bodies.ToList();
        for (var time = 0f; time < reducedSpeedDuration; time += Time.Delta)
        {
            foreach (var body in drifting)
                if (body)
                {
                    // Written again in each frame, so collisions and gravity can't change the
                    // drift for long.
                    body.Velocity = speedDirection * maxReducedSpeed;
                    body.AngularVelocity = previousAngularVelocity * maxReducedSpeed;
                }
            yield return null;
        }
        resumeSpeed();
        finish();
    }

    void finish()
    {
        // The event goes out before the flags are cleared, so after a drift its listeners still
        // find reducedSpeedInProcess set.
        if (useEventAfterReduceSpeed) eventAfterReduceSpeed.Invoke();
        attractionHookRemovedByDistance = reducedSpeedInProcess = false;
    }

    /// <summary>
    /// Gives every body the main body's stored speed and direction. With no speed stored this
    /// brings them to rest. In a list of bodies each keeps the spin it has.
    /// </summary>
    public void resumeSpeed()
    {
        foreach (var body in bodies)
        {
            body.Velocity = speedDirection * previousSpeed * newSpeedAfterReducedDurationMultiplier;
            if (!useRigidbodyList) body.AngularVelocity = previousAngularVelocity * newSpeedAfterReducedDurationMultiplier;
        }
        forgetSpeed();
    }

    void forgetSpeed()
    {
        speedDirection = default;
        previousAngularVelocity = default;
        previousSpeed = 0;
    }

    /// <summary>
    /// Cuts the drift short: the stored speed returns at once and the closing event is still sent.
    /// Does nothing outside a drift.
    /// </summary>
    public void stopGrapplingHookAndResumeValues()
    {
        if (!reducedSpeedInProcess) return;
        stopCheckToReduceSpeed();
        resumeSpeed();
        finish();
    }

    public void stopGrapplingHookAndResumeValuesWithoutForce()
    {
        // Wiping the stored speed first turns the resume into a stop: the bodies get zero
        // velocity, and the event still follows.
        forgetSpeed();
        stopGrapplingHookAndResumeValues();
    }

    /// <summary>
    /// For an object that is grabbed during the drift: the velocities are left as they are and no
    /// event is sent.
    /// </summary>
    public void stopGrapplingHookIfActiveOnGrabObject()
    {
        if (!reducedSpeedInProcess) return;
        stopCheckToReduceSpeed();
        attractionHookRemovedByDistance = reducedSpeedInProcess = false;
        forgetSpeed();
    }

    /// <summary>For something made of several bodies, as a ragdoll is.</summary>
    public void searchRigidbodyElements()
    {
        useRigidbodyList = true;
        if (!mainTransform) mainTransform = Transform;
        // Takes only bodies with a solid collider, and leaves out the one on mainTransform itself.
        // The first found becomes the main body, whose speed then stands for them all; if none is
        // found it is null.
        rigidbodyList = [.. mainTransform.GetComponentsInChildren<Body>(includeInactive: true).Where(body =>
            body.Transform != mainTransform && body.GetComponent<Collider>() is var collider && collider && !collider.IsTrigger)];
        mainRigidbody = rigidbodyList.FirstOrDefault();
    }
}
