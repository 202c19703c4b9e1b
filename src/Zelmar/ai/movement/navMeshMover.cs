using System.Collections;

namespace Zelmar;

/// <summary>
/// Following a path over the navigation mesh, for an AI and for a player who points and clicks. The agent only advises: the
/// character is moved by its own controller, which gets the advice in place of a stick.
/// </summary>
public abstract partial class navMeshMover : Component
{
    // ---- where it stops

    public float minDistanceToFriend;
    public float minDistanceToEnemy;
    public float minDistanceToObjects;
    public bool useCustomMinDistance;
    public float customMinDistance;

    // ---- how fast it goes

    /// <summary>Slows down near a friend.</summary>
    public bool smoothSpeedWhenCloseToTarget = true;
    public bool useCustomNavMeshSpeed;
    public float customNavMeshSpeed;

    // ---- how often it asks the way: at these rates, or at once when the goal has moved that far

    public float updateNavMeshPositionRate = 0.5f;
    public float calculatePathRate = 0.5f;
    public float maxDistanceToRecalculatePath = 1;
    /// <summary>The goal lies so far above the target's feet.</summary>
    public float positionOffset = 0.1f;

    // ---- jumps; links shorter than the least distances are walked

    public bool checkOffMeshLinkJumpsEnabled = true;
    public bool checkDistanceOnOffMeshLink;
    public float minDistanceOnOffMeshLink;
    public bool checkHorizontalDistanceOnOffMeshLink;
    public float minHorizontalDistanceOnOffMeshLink;
    public bool checkVerticalDistanceOnOffMeshLink;
    public float minVerticalDistanceOnOffMeshLink;
    public bool adjustJumpPowerToDistance = true;
    public float regularJumpPower = 6;
    public float maxJumpPower = 15;
    /// <summary>Jump power for each metre.</summary>
    public float jumpMultiplierPercentage = 0.5f;

    public bool showPathRenderer;
    public bool showGizmo;

    // ---- parts

    /// <summary>On an object of its own, which is kept at the character's feet.</summary>
    public NavigationAgent agent;
    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    /// <summary>Its forward is where the character's camera is turned.</summary>
    public Transform rayCastPosition;
    public LineRenderer lineRenderer;

    // ---- state

    public bool navMeshPaused;
    public bool onGround;
    /// <summary>On the way, and not yet near enough.</summary>
    public bool followingTarget;
    public bool targetIsFriendly;
    public bool targetIsObject;
    public bool attacking, following, waiting, hiding;
    public bool canReachCurrentTarget = true;
    public bool lookingPathAfterJump;
    public float navSpeed = 1;
    public float currentDistanceToTarget;
    public float currentMinDistance;
    public Vector3 currentMovementDirection;
    public AINavMeshMoveInfo AIMoveInput = new();
    public List<Vector3> pathCorners = new();

    /// <summary>Nearer than this to the end of a path that doesn't arrive, the character gives up.</summary>
    const float endOfPartialPath = 2;
    const float shortestJump = 0.6f;
    const float slowingDistance = 20;

    protected readonly NavigationPath currentNavMeshPath = new();
    /// <summary>Where the character wants to go in this frame.</summary>
    protected Vector3 currentTargetPosition;
    protected Vector3 lastPathTargetPosition;
    protected bool checkingToResumeNavmesh;

    Vector3 lastTargetPosition;
    float lastTimeUpdateNavMeshPosition = float.NegativeInfinity;
    float lastTimeCalculatePath = float.NegativeInfinity;
    bool warpPositionAssigned;
    float lastTimeJumpDetected;
    Vector3 currentNavmeshOffLinkEndPos;
    /// <summary>The target flies or swings high above all ways, and the character follows below it.</summary>
    bool goesBelowTarget;
    Routine resumeRoutine;

    public PathStatus currentNavMeshPathStatus => currentNavMeshPath.Status;

    /// <summary>The root of the character that is moved.</summary>
    protected abstract Transform walker { get; }
    protected bool agentIsEnabled => agent && agent.Enabled;

    public abstract void moveNavMesh(Vector3 moveInput, bool crouch, bool jump);
    protected void standStill() => moveNavMesh(Vector3.Zero, crouch: false, jump: false);

    /// <summary>For the debug log of a subclass.</summary>
    protected virtual void report(string text) { }

    // ---- asking the way

    public void setAgentDestination(Vector3 targetPosition)
    {
        if (!agent) return;
        agent.Transform.Position = walker.Position;
        if (isFresh(targetPosition, lastTargetPosition, lastTimeUpdateNavMeshPosition, updateNavMeshPositionRate)) return;

        if (!warpPositionAssigned) warpAgent();
        warpPositionAssigned = true;
        lastTargetPosition = targetPosition;
        lastTimeUpdateNavMeshPosition = Time.Now;
        if (!agent.SetDestination(targetPosition) && findGroundBelow(targetPosition, out var ground)) agent.SetDestination(ground);
    }

    /// <summary>Whether there is a path to the point, if only one that gets near it.</summary>
    public bool updateCurrentNavMeshPath(Vector3 targetPosition)
    {
        if (pathCorners.Count > 0 && isFresh(targetPosition, lastPathTargetPosition, lastTimeCalculatePath, calculatePathRate)) return true;
        setAgentDestination(targetPosition);
        return calculatePath(targetPosition);
    }

    protected bool calculatePath(Vector3 targetPosition)
    {
        lastPathTargetPosition = targetPosition;
        lastTimeCalculatePath = Time.Now;
        pathCorners.Clear();
        if (!agent) return false;
        agent.Transform.Position = walker.Position;
        var found = agent.CalculatePath(targetPosition, currentNavMeshPath);
        goesBelowTarget = !found && findGroundBelow(targetPosition, out var ground) && agent.CalculatePath(ground, currentNavMeshPath);
        pathCorners.AddRange(currentNavMeshPath.Corners);
        return found || goesBelowTarget;
    }

    protected bool isFresh(Vector3 goal, Vector3 lastGoal, float lastTime, float rate) =>
        Time.Now <= lastTime + rate && Vector3.Distance(goal, lastGoal) <= maxDistanceToRecalculatePath;

    /// <summary>
    /// The ground below a target in the air. Only a friend follows there; an enemy waits, since the target may come back to the roof.
    /// </summary>
    bool findGroundBelow(Vector3 target, out Vector3 ground)
    {
        var found = Physics.Raycast(target, Vector3.Down, out var hit, layerMask: layerToDropOn, hitTriggers: false);
        ground = hit.Point;
        return found && targetIsFriendly;
    }

    public void warpAgent()
    {
        if (agent) agent.Warp(walker.Position);
    }

    public void recalculatePath()
    {
        if (agentIsEnabled) agent.IsStopped = false;
    }

    protected void stopFollowing()
    {
        if (followingTarget && agentIsEnabled) agent.ResetPath();
        if (followingTarget) lastTimeUpdateNavMeshPosition = float.NegativeInfinity;
        followingTarget = false;
        hidePathLine();
    }

    // ---- going it

    protected static float speedAt(float distance) => Maths.Clamp(distance / slowingDistance, 0.1f, 1);

    protected void applySpeedOverrides(bool keepsItsPace)
    {
        if (!keepsItsPace && (!targetIsFriendly || targetIsObject)) navSpeed = 1;
        if (useCustomNavMeshSpeed) navSpeed = customNavMeshSpeed;
        if (lookingPathAfterJump)
        {
            navSpeed = 1;
            currentTargetPosition = currentNavmeshOffLinkEndPos;
        }
    }

    /// <param name="leadsToTarget">False for a path to the nearest point from which one gets no farther.</param>
    protected void followPath(bool leadsToTarget = true)
    {
        var status = currentNavMeshPathStatus;
        var arrives = status == PathStatus.Complete && !goesBelowTarget;
        canReachCurrentTarget = arrives && leadsToTarget;
        if (!canReachCurrentTarget) report(status == PathStatus.Partial ? "Can get close" : "Can't reach");

        var isOnTheWay = canReachCurrentTarget || lookingPathAfterJump ||
            pathCorners.Count > 0 && Vector3.Distance(walker.Position, pathCorners[^1]) > endOfPartialPath;
        if (!isOnTheWay) lookForDrop();
        var goesOn = isOnTheWay || arrives;
        var desiredVelocity = goesOn || agent.IsOnLink ? agent.DesiredVelocity : Vector3.Zero;
        moveNavMesh(desiredVelocity * navSpeed, crouch: false, jump: startsJump());
        showPathLine(status switch { PathStatus.Complete => Color.White, PathStatus.Partial => Color.Yellow, _ => Color.Red });
    }

    // ---- jumps

    bool startsJump()
    {
        if (!checkOffMeshLinkJumpsEnabled || lookingPathAfterJump || !agent.IsOnLink) return false;
        currentNavmeshOffLinkEndPos = agent.LinkEnd;
        var way = currentNavmeshOffLinkEndPos - agent.LinkStart;
        var (distance, vertical, horizontal) = (way.Length(), MathF.Abs(way.Y), (way with { Y = 0 }).Length());
        report(distance + " " + vertical + " " + horizontal);
        if (checkDistanceOnOffMeshLink && distance < minDistanceOnOffMeshLink) return false;
        if (checkVerticalDistanceOnOffMeshLink && vertical < minVerticalDistanceOnOffMeshLink) return false;
        if (checkHorizontalDistanceOnOffMeshLink && horizontal < minHorizontalDistanceOnOffMeshLink) return false;

        report("jump detected");
        lookingPathAfterJump = true;
        lastTimeJumpDetected = Time.Now;
        agent.AutoTraverseLinks = false;
        if (adjustJumpPowerToDistance && playerControllerManager)
            playerControllerManager.jumpPower = Maths.Clamp(regularJumpPower + distance * jumpMultiplierPercentage, 0, maxJumpPower);
        return true;
    }

    protected void checkIfJumpEnded()
    {
        if (onGround && lookingPathAfterJump && Time.Now > lastTimeJumpDetected + shortestJump) jumpEnded();
    }

    public void jumpEnded()
    {
        lookingPathAfterJump = navMeshPaused = false;
        if (!agent) return;
        agent.Enabled = agent.AutoTraverseLinks = true;
        agent.CompleteLink();
        agent.IsStopped = false;
        warpAgent();
    }

    // ---- pause

    protected void stopAgent()
    {
        if (!agentIsEnabled) return;
        agent.IsStopped = true;
        agent.Enabled = false;
    }

    protected void resumeAgent()
    {
        if (!agent || agent.Enabled) return;
        agent.Enabled = true;
        StopRoutine(resumeRoutine);
        resumeRoutine = StartRoutine(resumeInNextFrame());
    }

    IEnumerator resumeInNextFrame()
    {
        yield return null;
        recalculatePath();
        checkingToResumeNavmesh = true;
    }

    /// <summary>After a pause the character goes on only once it stands on the ground.</summary>
    protected bool waitsToResume()
    {
        if (!checkingToResumeNavmesh) return false;
        if (onGround) recalculatePath();
        checkingToResumeNavmesh = !onGround;
        return true;
    }

    // ---- the path, for whoever debugs it

    void showPathLine(Color color)
    {
        if (!showPathRenderer) return;
        if (!lineRenderer)
        {
            lineRenderer = walker.SceneObject.GetOrAddComponent<LineRenderer>();
            lineRenderer.SharedMaterial = new Material(Color.White, "Sprites/Default");
            lineRenderer.StartWidth = lineRenderer.EndWidth = 0.5f;
        }
        lineRenderer.Enabled = true;
        lineRenderer.StartColor = lineRenderer.EndColor = color;
        lineRenderer.Points.Clear();
        lineRenderer.Points.AddRange(pathCorners);
    }

    protected void hidePathLine()
    {
        if (lineRenderer) lineRenderer.Enabled = false;
    }

    // ---- orders and settings

    public void setCharacterStates(bool attackValue, bool followValue, bool waitValue, bool hideValue)
    {
        attacking = attackValue;
        following = followValue;
        waiting = waitValue;
        hiding = hideValue;
    }

    protected void clearOrders() => attacking = following = waiting = hiding = false;

    public bool isCharacterAttacking() => attacking;
    public bool isCharacterFollowing() => following;
    public bool isCharacterWaiting() => waiting;
    public bool isCharacterHiding() => hiding;
    public bool isFollowingTarget() => followingTarget;
    public void setOnGroundState(bool state) => onGround = state;
    public Vector3 getCurrentMovementDirection() => currentMovementDirection;

    public void enableCustomNavMeshSpeed(float newValue)
    {
        useCustomNavMeshSpeed = true;
        customNavMeshSpeed = newValue;
    }
    public void disableCustomNavMeshSpeed() => useCustomNavMeshSpeed = false;
    public void enableCustomMinDistance(float newValue)
    {
        useCustomMinDistance = true;
        customMinDistance = newValue;
    }
    public void disableCustomMinDistance() => useCustomMinDistance = false;
}
