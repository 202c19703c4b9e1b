/*
 * Pulls a hooked thing toward the character. takeHoldOf looks for an
 * objectToAttractWithGrapplingHook on what was hit and, if the thing agrees, records its body.
 * applyAttractionForces then sets the body's velocity toward hookOrigin, call by call, until it is
 * near enough or stuck. letGoOfObject tells the thing, lets the player grab or use it if it is
 * close, and clears the state. The thing's yes-or-no settings are read through properties that
 * give false when nothing is hooked.
 */
namespace Zelmar;

/// <summary>Things that come to the character.</summary>
public partial class grapplingHookSystem
{
    public bool attractObjectsEnabled = true;
    /// <summary>Metres per second.</summary>
    public float regularAttractionForce, increasedAttractionForce;
    public float minDistanceToStopAttractObject;
    public bool addUpForceForAttraction;
    public float upForceForAttraction;
    public float addUpForceForAttractionDuration;

    public bool attractingObjectActive;
    public SceneObject currentObjectToAttract;
    public objectToAttractWithGrapplingHook currentobjectToAttractWithGrapplingHook;
    public Body currentRigidbodyToAttract;
    public bool useHookTargetPostionOffset;
    public Vector3 hookTargetPositionOffset;

    bool attractionHookRemovedByDistance;

    // ---- what the hooked thing asks for
    objectToAttractWithGrapplingHook hooked => currentobjectToAttractWithGrapplingHook;
    bool attractPlayerActive => hooked && hooked.attractPlayerEnabled;
    bool ignoreApplySpeedOnHookStopOnPlayer => hooked && hooked.ignoreApplySpeedOnHookStopOnPlayer;
    bool resetPlayerSpeedOnHookStop => hooked && hooked.resetPlayerSpeedOnHookStop;
    bool useCustomForceAttractionValues => hooked && hooked.useCustomForceAttractionValues;
    /// <summary>
    /// Has no null check of its own, so read it only after useCustomForceAttractionValues has
    /// proved true.
    /// </summary>
    float customMinDistanceToStopAttractObject => hooked.customMinDistanceToStopAttractObject;

    public void setAttractObjectsEnabled(bool state) => attractObjectsEnabled = state;

    /// <returns>False when the hook has dropped off again.</returns>
    bool takeHoldOf(SceneObject thing)
    {
        // Cleared before anything else, so that a hook on plain ground keeps nothing of the last
        // thing.
        useHookTargetPostionOffset = false;
        currentobjectToAttractWithGrapplingHook = null;
        // True says that the hook holds, not that something is being attracted.
        if (!attractObjectsEnabled) return true;

        // Hitting a part of a vehicle takes hold of the vehicle itself.
        currentObjectToAttract = applyDamage.getVehicle(thing) is var vehicle && vehicle ? vehicle : thing;
        currentobjectToAttractWithGrapplingHook = currentObjectToAttract.GetComponent<objectToAttractWithGrapplingHook>();
        // A character may have no such component on its own object; then its
        // playerComponentsManager is asked.
        if (!hooked && currentObjectToAttract.GetComponent<playerComponentsManager>() is var hub && hub)
            currentobjectToAttractWithGrapplingHook = hub.getObjectToAttractWithGrapplingHook();
        if (!hooked) return true;

        useHookTargetPostionOffset = hooked.useHookTargetPostionOffset;
        hookTargetPositionOffset = hooked.hookTargetPositionOffset;
        // With attractPlayerActive the thing is not even asked, since the character is the one to
        // move. Otherwise it can refuse by returning false.
        attractingObjectActive = !attractPlayerActive && hooked.setAttractObjectState(true);
        if (attractingObjectActive)
        {
            currentRigidbodyToAttract = hooked.getRigidbodyToAttract();
            if (!currentRigidbodyToAttract)
            {
                Log.Warning("WARNING: No rigidbody has been configured in the object " + hooked.Name);
                removeHook();
                return false;
            }
            placeTip(currentRigidbodyToAttract.Transform, currentRigidbodyToAttract.Position);
        }
        callRemoteEvents(hooked.remoteEventNameListOnStart);
        return true;
    }

    void callRemoteEvents(List<string> names)
    {
        // Reads hooked without a check, so letGoOfObject calls it before the reference is cleared.
        if (hooked.useRemoteEventsOnStateChange && mainRemoteEventSystem) names.ForEach(mainRemoteEventSystem.callRemoteEvent);
    }

    public void applyAttractionForces()
    {
        var way = hookOrigin - tipPosition;
        // Goes into the field because checkIfObjectIsMoving compares it later in the same step.
        currentDistance = way.Length();
        if (currentDistance <= (useCustomForceAttractionValues ? customMinDistanceToStopAttractObject : minDistanceToStopAttractObject))
        {
            // Set before the hook goes, since letGoOfObject passes it to the thing and then clears
            // it.
            attractionHookRemovedByDistance = true;
            removeHook();
            return;
        }

        // Distance plays no part in the speed: a way of (3, 4, 0) becomes (0.6, 0.8, 0), and with
        // a force of 10 the body moves at (6, 8, 0).
        var velocity = way.Normalized * (increaseSpeedActive ? increasedAttractionForce : regularAttractionForce);
        var (lifts, lift, seconds) = useCustomForceAttractionValues
            ? (hooked.customAddUpForceForAttraction, hooked.customUpForceForAttraction, hooked.customAddUpForceForAttractionDuration)
            : (addUpForceForAttraction, upForceForAttraction, addUpForceForAttractionDuration);
        // The lift is added only while lastTimeHookActive is less than that many seconds ago.
        if (lifts && Time.Now < lastTimeHookActive + seconds) velocity += up * lift;

        // Replaces the velocity instead of adding to it, so the speed does not build up from step
        // to step.
        currentRigidbodyToAttract.Velocity = lastVelocityAdded = velocity;
        checkIfObjectIsMoving();
    }

    void letGoOfObject()
    {
        if (hooked) callRemoteEvents(hooked.remoteEventNameListOnEnd);
        if (hooked && attractingObjectActive)
        {
            hooked.setAttractionHookRemovedByDistanceState(attractionHookRemovedByDistance);
            hooked.setAttractObjectState(false);
            // The body may have been destroyed on the way; then there is nothing to grab or use.
            if (currentRigidbodyToAttract) takeWhatHasArrived();
        }
        attractingObjectActive = attractionHookRemovedByDistance = false;
        currentobjectToAttractWithGrapplingHook = null;
        currentObjectToAttract = null;
        currentRigidbodyToAttract = null;
    }

    /// <summary>
    /// Runs however the hook came off, not just on arrival: with minDistanceToAutoGrab at 2, a
    /// thing released at 1.5 is grabbed. The distance is taken afresh from the body's position, and
    /// grabbing and using can both happen.
    /// </summary>
    void takeWhatHasArrived()
    {
        var player = playerControllerTransform.SceneObject;
        currentDistance = Vector3.Distance(hookOrigin, currentRigidbodyToAttract.Position);
        if (hooked.autoGrabObjectOnCloseDistance && currentDistance < hooked.minDistanceToAutoGrab)
            ZLM_Utils.grabPhysicalObjectExternally(player, currentRigidbodyToAttract.SceneObject);
        if (hooked.activateInteractionActionWithObject && currentDistance < hooked.minDistanceToActivateInteractionActionWithObject)
            ZLM_Utils.useObjectExternally(player, hooked.objectToActivate);
    }
}
