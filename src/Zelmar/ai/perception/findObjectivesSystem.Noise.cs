/*
 * Sends the character to look at a noise or makes it run from one, and afterwards brings it back
 * to its partner, patrol or post. checkNoisePosition filters the noise, applies a reaction chosen
 * by number, and starts the walk or the flight. Once there is nowhere left to walk,
 * checkStateAfterArriving counts the waiting time and finishCheckingNoise starts the way back,
 * which checkIfReturnIsComplete ends with an optional turn. The flags checkingNoiseActive,
 * runningAwayFromPosition and returningToPositionActive carry the state between these calls.
 */
namespace Zelmar;

/// <summary>Going to see what made a noise, or running from it; and going back afterwards.</summary>
public partial class findObjectivesSystem
{
    public bool canHearNoises = true;
    public bool checkNoiseDecibels;
    /// <summary>
    /// Quieter noises are ignored, but only while checkNoiseDecibels is set; a noise exactly this
    /// loud is heard.
    /// </summary>
    public float decibelsDetectionAmount = 0.1f;
    public bool checkNoisesEvenIfPartnerFound = true;
    /// <summary>The ground that is looked for under a noise, from a metre above it.</summary>
    public LayerMask layerToCheckNoises;
    public float raycastDistanceToCheckNoises = 2;
    public bool useMaxHearDistance;
    /// <summary>
    /// Used only with useMaxHearDistance, and replaced by the reaction's own limit when an enabled
    /// reaction matches.
    /// </summary>
    public float maxHearDistance;
    /// <summary>How long it stays where the noise was.</summary>
    public float timeToCheckNoise = 4;
    public bool useEventOnStartCheckNoise;
    public EventList eventOnStartCheckNoise = new();

    public bool useNoiseReactionInfo;
    public noiseReactionData mainNoiseReactionData;
    /// <summary>Whether noises without a number are checked at all.</summary>
    public bool checkRegularNoiseStateIfReactionInfoNotFound = true;

    // ---- posts to go back to

    public bool returnToPositionWhenNoiseChecked;
    public Transform positionToReturnAfterNoiseChecked;
    public bool adjustPlayerRotationAfterNoiseChecked;

    public bool returnToPositionWhenPartnerRemoved;
    public Transform positionToReturnAfterPartnerRemoved;
    public bool adjustPlayerRotationAfterPlayerRemoved;

    public bool returnToPositionAfterNoEnemiesFound;
    public Transform positionToReturnAfterNoEnemiesFound;
    public bool adjustPlayerRotationAfterNoEnemiesFound;

    public bool checkingNoiseActive;
    public bool runningAwayFromPosition;
    public bool returningToPositionActive;

    /// <summary>
    /// In seconds since lastTimeSpotted: after a target last spotted at 10, noises count again from
    /// 12 on.
    /// </summary>
    const float deafAfterFight = 2;
    /// <summary>After so many seconds of running that lead no farther away, the flight is over: there is a wall.</summary>
    const float timeToFeelCornered = 3;

    float currentTimeCheckingNoise;
    Vector3 lastPositionBeforeRunningAwayFromPosition;
    float distanceFromRunningAwayPosition;
    float farthestFled, lastTimeFledFarther;
    Transform currentPositionToReturn;
    bool adjustRotationOnReturnToPositionActive;
    bool checkIfReturnCompleteActive;

    public void setUseNoiseReactionInfoState(bool state) => useNoiseReactionInfo = state;

    public void checkNoisePosition(Vector3 noisePosition, float noiseDecibels, bool forceNoiseDetection, int noiseID)
    {
        if (!hasParts || !hears(noiseDecibels, forceNoiseDetection)) return;
        // A negative number marks a regular noise. It is turned away here only when reactions are
        // in use and regular noises are not wanted.
        if (useNoiseReactionInfo && noiseID < 0 && !checkRegularNoiseStateIfReactionInfoNotFound) return;

        var limit = useMaxHearDistance ? maxHearDistance : float.PositiveInfinity;
        // A number without a reaction, or with a disabled one, is treated like a regular noise
        // with the character's own hearing limit.
        if (reactionTo(noiseID) is { noiseReactionEnabled: true } reaction)
        {
            Log.WriteIf(showDebugPrint, $"custom noise reaction activated {reaction.Name}");
            // Replaces the hearing limit instead of narrowing it: without a distance of its own,
            // the reaction works at any range.
            limit = reaction.useMaxNoiseDistance ? reaction.maxNoiseDistance : float.PositiveInfinity;
            if (reaction.useRemoteEventOnNoise) ZLM_Utils.activateRemoteEvent(reaction.remoteEventOnNoise, AIGameObject);
            // A flight needs no ground: if none is found within the limit, the character runs from
            // the noise itself.
            if (reaction.runAwayFromNoiseOrigin) runAwayFrom(groundUnder(noisePosition, limit) ?? noisePosition);
            if (!reaction.checkNoiseOrigin) return;
        }

        // Without ground inside the limit there is no place to walk to, and the noise is dropped.
        if (groundUnder(noisePosition, limit) is { } place) goToCheckNoise(place);
    }

    bool hears(float decibels, bool forced)
    {
        // Forcing gets past deafness and loudness only. The conditions below still hold: the dead
        // and those busy with a target or a possible threat do not react.
        if (!forced && (!canHearNoises || checkNoiseDecibels && decibels < decibelsDetectionAmount)) return false;
        if (AIDead || onSpotted || possibleThreatDetected || partnerFound && !checkNoisesEvenIfPartnerFound) return false;
        return Time.Now >= lastTimeSpotted + deafAfterFight;
    }

    noiseReactionInfo reactionTo(int noiseID) => useNoiseReactionInfo && noiseID >= 0 && mainNoiseReactionData
        ? mainNoiseReactionData.noiseReactionInfoList.Find(reaction => reaction.ID == noiseID)
        : null;

    /// <summary>The floor, not the crate that has fallen on it.</summary>
    Vector3? groundUnder(Vector3 noisePosition, float limit)
    {
        // Starting a metre up finds ground that lies level with the noise. With the default length
        // of 2, the ray ends a metre below it.
        var from = noisePosition + Vector3.Up;
        var hits = Physics.RaycastAll(from, Vector3.Down, raycastDistanceToCheckNoises, layerToCheckNoises, hitTriggers: false);
        // RaycastAll promises no order, so the hits are sorted to get the highest ground first.
        // Whatever applyForce finds a body for is passed over, as it may move away.
        foreach (var hit in hits.OrderBy(static hit => hit.Distance))
            if (Vector3.Distance(hit.Point, AITransform.Position) <= limit && !applyDamage.applyForce(hit.Collider.SceneObject))
                return above(hit);
        return null;
    }

    void goToCheckNoise(Vector3 place)
    {
        if (useEventOnStartCheckNoise) eventOnStartCheckNoise.Invoke();
        walkToPlace(markPosition(place));
        AINavMeshManager.patrolling = false;
        // Keeps the patrol from taking over during the check; returnToPatrol lifts the pause
        // again.
        AINavMeshManager.patrollingPaused = true;
        // Starts from zero for each noise, so a new one heard while waiting gets its full time.
        currentTimeCheckingNoise = 0;
        checkingNoiseActive = true;
        playerControllerManager.setCharacterStateIcon(wonderingCharacterStateName);
    }

    void runAwayFrom(Vector3 place)
    {
        AINavMeshManager.avoidTarget(markPosition(place));
        AINavMeshManager.runFromTarget = runningAwayFromPosition = true;
        AINavMeshManager.patrolling = false;
        lastPositionBeforeRunningAwayFromPosition = AITransform.Position;
        // Restarts the measure of progress along with its time, or a new flight could be taken for
        // cornered because of the last one.
        farthestFled = 0;
        lastTimeFledFarther = Time.Now;
        // The present distance counts in: 4 away from the noise, with an extra radius of 10 and a
        // running distance of 5, makes 19.
        distanceFromRunningAwayPosition =
            Vector3.Distance(AITransform.Position, place) + extraFieldOfViewRadiusOnSpot + AINavMeshManager.minDistanceToRunFromTarget;
        checkIfInterruptWanderState();
    }

    void stopRunningAwayFromPosition()
    {
        // Clears runFromTarget only if a noise has set it, so that a flight with another cause
        // goes on.
        if (runningAwayFromPosition) AINavMeshManager.runFromTarget = runningAwayFromPosition = false;
    }

    /// <summary>With nowhere left to walk: waits at the noise, or goes back to its post.</summary>
    void checkStateAfterArriving()
    {
        if (checkingNoiseActive)
        {
            // Adds frame time, so this has to run once a frame. It is reached only after arrival,
            // which keeps the walk out of the waiting time.
            currentTimeCheckingNoise += Time.Delta;
            if (currentTimeCheckingNoise > timeToCheckNoise) finishCheckingNoise();
        }
        else if (returnToPositionAfterNoEnemiesFound && checkIfReturnCompleteActive && Time.Now > lastTimeSpotted + 1)
        {
            // Cleared first, so that the character is sent back to its post only once.
            checkIfReturnCompleteActive = false;
            returnToPosition(positionToReturnAfterNoEnemiesFound, adjustPlayerRotationAfterNoEnemiesFound);
        }
    }

    void finishCheckingNoise()
    {
        // Comes before the post, whose walk then replaces the patrol as the destination. With a
        // partner the post is left out, and following the partner stands.
        returnToPartnerOrPatrol();
        playerControllerManager.disableCharacterStateIcon();
        checkingNoiseActive = false;
        if (returnToPositionWhenNoiseChecked && !partnerFound)
            returnToPosition(positionToReturnAfterNoiseChecked, adjustPlayerRotationAfterNoiseChecked);
    }

    void resetCheckingNoiseState()
    {
        checkingNoiseActive = false;
        if (adjustPlayerRotationAfterNoiseChecked || adjustPlayerRotationAfterPlayerRemoved || adjustPlayerRotationAfterNoEnemiesFound)
            playerControllerManager.endTurnOnTheSpot();
    }

    // ---- going back

    bool hasRunningPatrol => AIPatrolManager && !AIPatrolManager.isPatrolPaused();

    /// <summary>
    /// The partner comes before the patrol. A wandering character, or one whose patrol is paused,
    /// gets no destination here.
    /// </summary>
    void returnToPartnerOrPatrol()
    {
        if (partnerFound && partner)
        {
            AINavMeshManager.setTarget(partner.Transform);
            AINavMeshManager.patrolling = false;
            AINavMeshManager.setTargetType(isFriendly: true, isObject: false);
        }
        else if (hasRunningPatrol && !wanderEnabled) returnToPatrol();
    }

    void returnToPatrol()
    {
        AINavMeshManager.patrollingPaused = false;
        AIPatrolManager.setClosestWayPoint();
        AIPatrolManager.setReturningToPatrolState(true);
    }

    void returnToPosition(Transform position, bool adjustRotation)
    {
        // Without a post nothing changes, and the destination set before remains.
        if (!position) return;
        currentPositionToReturn = position;
        walkToPlace(position);
        returningToPositionActive = true;
        adjustRotationOnReturnToPositionActive = adjustRotation;
    }

    void checkIfReturnIsComplete()
    {
        // Arrival is read from the navigation: it neither follows a target nor has one left to
        // reach.
        if (!returningToPositionActive || AINavMeshManager.isFollowingTarget() || AINavMeshManager.anyTargetToReach()) return;
        // Cleared before the turn, so that the turn is started once and not at every check.
        returningToPositionActive = false;
        if (adjustRotationOnReturnToPositionActive && currentPositionToReturn)
            playerControllerManager.rotateCharacterTowardDirection(currentPositionToReturn, 6, 0.05f, 1);
    }
}

/// <summary>How a kind of character takes the noises that bear a number.</summary>
public class noiseReactionData : DataAsset
{
    public List<noiseReactionInfo> noiseReactionInfoList = new();
}

public class noiseReactionInfo
{
    public string Name = "";
    /// <summary>
    /// Matched against the number of the noise. A negative ID can never match, as reactionTo looks
    /// up only numbers from zero on.
    /// </summary>
    public int ID;
    public bool noiseReactionEnabled = true;
    /// <summary>Goes to look, after whatever else it does.</summary>
    public bool checkNoiseOrigin;
    public bool runAwayFromNoiseOrigin;
    public bool useRemoteEventOnNoise;
    public string remoteEventOnNoise = "";
    public bool useMaxNoiseDistance;
    /// <summary>
    /// Measured from the character to the ground under the noise. It limits where the character
    /// goes to look, not the remote event or the flight.
    /// </summary>
    public float maxNoiseDistance;
}
