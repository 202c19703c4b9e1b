/*
 * Runs the walking of one frame: OnFrame settles the target, measures the distance to it, has
 * chooseGoal pick a goal and a pace, lays a path there and follows it. Being paused, or lacking a
 * target or an enabled agent, ends the frame early through halt. When the goal can't be reached,
 * samplePosition can take its place until the target is tried again. The steps share
 * currentTargetPosition, currentDistanceToTarget and the path corners, so their order matters.
 */
namespace Zelmar;

/// <summary>One frame of walking: the goal, the pace, the path.</summary>
public partial class AINavMesh
{
    /// <summary>What <see cref="getRemainingDistanceToTarget"/> answers while the character is not on its way.</summary>
    public const float noDistance = -100;

    /// <summary>The target is out of reach, and the nearest point that isn't stands in for it.</summary>
    bool usingSamplePosition;
    Vector3 samplePosition;
    /// <summary>Where the target was, and when, as that point was looked for.</summary>
    Vector3 unreachablePosition;
    float lastTimeSampled;

    protected override void OnFrame()
    {
        if (navMeshPaused)
        {
            halt();
            return;
        }

        checkInitialTarget();
        checkIfJumpEnded();
        if (waitsToResume()) return;
        checkGuideTarget();

        if (!currentTarget || !agentIsEnabled)
        {
            standStill();
            halt();
            return;
        }

        // This and the distance are needed first, as leaveSpaceToPartner decides by both.
        followingPartner = partnerLocated && currentTarget == partner;
        currentDistanceToTarget = Vector3.Distance(AITransform.Position, currentTarget.Position);
        if (!chooseGoal(leaveSpaceToPartner()) && !lookingPathAfterJump)
        {
            arrive();
            return;
        }

        followingTarget = true;
        applySpeedOverrides(keepsItsPace: patrolling);
        updatePath();
        followPath(leadsToTarget: !usingSamplePosition);
    }

    void halt()
    {
        usingSamplePosition = false;
        stopFollowing();
    }

    void checkInitialTarget()
    {
        if (initialTargetChecked) return;
        // Set before the search, so there is one try: a target missing on the first frame that
        // isn't paused isn't looked for again.
        initialTargetChecked = true;
        if (!setInitialTarget) return;
        var target = setMainPlayerAsTarget ? ZLM_Utils.findMainPlayerTransformOnScene() : initialTargetTransform;
        if (target) setTarget(target);
    }

    // ---- the goal

    /// <summary>False when the character is near enough.</summary>
    bool chooseGoal(Transform target)
    {
        var away = (AITransform.Position - target.Position).Normalized;
        currentTargetPosition = target.Position + target.Up * positionOffset;
        if (patrolling) navSpeed = patrollingPaused ? 0 : patrolSpeed;
        else if (runFromTarget)
        {
            currentTargetPosition = AITransform.Position + away * minDistanceToRunFromTarget;
            // Full pace up to 20 away, 0.5 at 40, and 0.1 from 200 on.
            navSpeed = smoothSpeedWhenCloseToTarget ? Maths.Clamp(20 / currentDistanceToTarget, 0.1f, 1) : 1;
        }
        else if (isTooFarFromTarget() || leavingSpaceToPartner)
        {
            // The distance is still the one to the partner, not to the spot beside him, so
            // stepping aside gets the full pace instead of one derived from it.
            navSpeed = smoothSpeedWhenCloseToTarget && !leavingSpaceToPartner ? speedAt(currentDistanceToTarget) : 1;
            rangeToTargetReached = false;
        }
        else if (currentDistanceToTarget < minDistanceToMoveBack && !targetIsObject && !calculateMoveValueWithDirectionToTargetActive)
        {
            // One beyond the limit: at a minimum of 2 the goal lies 3 from the target, apart from
            // positionOffset, so the character ends up clear of the limit.
            currentTargetPosition += away * (minDistanceToMoveBack + 1);
            navSpeed = speedAt(currentDistanceToTarget);
        }
        else return false;
        return true;
    }

    bool isTooFarFromTarget()
    {
        currentMinDistance =
            useCustomMinDistance ? customMinDistance :
            // stepping aside leads to a place: the distance that the character keeps from its enemies doesn't count there
            targetIsObject || calculateMoveValueWithDirectionToTargetActive ? minDistanceToObjects :
            targetIsFriendly ? minDistanceToFriend : minDistanceToEnemy;
        // A distance of 5 with a multiplier of 0.5 gives 2.5, or 3 if the clamp is 3. The request
        // is cleared below, so it holds for one evaluation.
        if (useHalfMinDistance)
            currentMinDistance = MathF.Max(currentMinDistance * minDistanceToTargetNotVisibleMultiplier,
                minDistanceToTargetNotVisibleClamp);
        useHalfMinDistance = false;
        // Two limits keep the character from starting and stopping at the edge: with 3 and an
        // offset of 1 it sets out beyond 3, but after arriving not until beyond 4.
        return moveToTargetActive = currentDistanceToTarget > currentMinDistance +
            (rangeToTargetReached ? currentDistanceToTargetOffset : 0);
    }

    void arrive()
    {
        standStill();
        followingTarget = usingSamplePosition = false;
        if (targetIsObject) removeTarget();
        else rangeToTargetReached |= useMinDistanceOffsetItTargetReached;
        hidePathLine();
    }

    // ---- the path

    void updatePath()
    {
        if (!usingSamplePosition || !isFresh(currentTargetPosition, unreachablePosition, lastTimeSampled, calculatePathRate))
        {
            setAgentDestination(currentTargetPosition);
            var found = updateCurrentNavMeshPath(currentTargetPosition);
            if (!found || !canReachCurrentTarget) checkClosestPosition();
        }
        if (!usingSamplePosition) return;

        setAgentDestination(samplePosition);
        updateCurrentNavMeshPath(samplePosition);
    }

    void checkClosestPosition()
    {
        // Cleared first, so a target that has become reachable is walked to directly again.
        usingSamplePosition = false;
        if (!getClosestPositionIfTargetCantBeReached || currentNavMeshPathStatus == PathStatus.Complete) return;

        // The search starts where the incomplete path ends; without corners it starts at the goal
        // itself.
        var end = pathCorners.Count > 0 ? pathCorners[^1] : currentTargetPosition;
        usingSamplePosition = NavigationMesh.SamplePosition(end + Vector3.Up, out samplePosition, 4, agent.AreaMask);
        (unreachablePosition, lastTimeSampled) = (currentTargetPosition, Time.Now);
    }

    public float getRemainingDistanceToTarget()
    {
        if (!followingTarget || pathCorners.Count < 2) return noDistance;
        // Corner 0 isn't counted: from 1, with corners at 0, 3 and 7 on a line, this gives 2 + 4 =
        // 6.
        var distance = Vector3.Distance(AITransform.Position, pathCorners[1]);
        for (var i = 2; i < pathCorners.Count; i++) distance += Vector3.Distance(pathCorners[i - 1], pathCorners[i]);
        return distance;
    }

    /// <summary>To the next corner; one that has been reached is dropped.</summary>
    public Vector3 getMovementDirection()
    {
        if (pathCorners.Count > 0 && Vector3.Distance(pathCorners[0], AITransform.Position) <= 0.1f) pathCorners.RemoveAt(0);
        return pathCorners.Count > 0 ? (pathCorners[0] - AITransform.Position).Normalized : Vector3.Zero;
    }
}
