/*
 * Walks the player's character to a mark that is placed where a press, a waypoint or a caller
 * points. walkToPositionToReach tests the path and makes the mark the target; from then on OnFrame
 * compares the distance each frame and either walks on or arrives. Walking goes through the base
 * class, which asks the agent for a velocity and passes it to moveNavMesh, and from there it
 * reaches playerControllerManager as if it were input. The mode has to be switched on first, since
 * OnFrame does nothing without it.
 */
namespace Zelmar;

/// <summary>Lets a player walk by pointing at the ground; the level can walk it the same way.</summary>
public partial class playerNavMeshSystem : navMeshMover
{
    public float minDistanceToSurface;
    public float lookAtTargetSpeed = 15;
    /// <summary>Off: paths are found and shown, but the character stays.</summary>
    public bool debugMoveEnabled = true;
    public bool showDebugPrint;

    /// <summary>The mark that the character walks to.</summary>
    public Transform transformToFollow;
    public SceneObject particlesInTransformToFollow;
    public bool useParticlesToTargetPosition = true;
    /// <summary>
    /// removeTarget sets this back to true, so switching it off lasts for one target.
    /// </summary>
    public bool canUseTargetParticles = true;

    public Camera mainCamera;
    public menuPause pauseManager;
    public usingDevicesSystem devicesManager;
    public Transform playerTransform;

    // ---- state

    public bool playerNavMeshEnabled;
    /// <summary>The level walks the character: taps are ignored.</summary>
    public bool usingPlayerNavmeshExternally;
    public bool showCursorPaused;
    /// <summary>
    /// Null while there is nowhere to go; OnFrame then keeps the character standing.
    /// </summary>
    public Transform targetToReach;
    public bool targetSelected;
    public bool targetIsSurface;
    public bool useCustomElementMinDistance;
    public float customElementMinDistance;

    public bool waypointListActive;
    public List<Transform> waypointList = new();
    public Transform currentWayPoint;
    public int currentPointIndex;

    protected override Transform walker => playerTransform ? playerTransform : Transform;
    protected override Transform goalObject => currentObjectPressed && !targetIsSurface ? currentObjectPressed.Transform : null;

    protected override void OnStart()
    {
        if (!playerTransform && playerControllerManager) playerTransform = playerControllerManager.Transform;
        originalUseDynamicObstacleDetection = useDynamicObstacleDetection;
        if (transformToFollow && !playerNavMeshEnabled) transformToFollow.SceneObject.SetActive(false);
    }

    Transform marker
    {
        get
        {
            // Made on first need, so the scene may leave it out.
            if (!transformToFollow) transformToFollow = new SceneObject("Transform To Follow (Nav Mesh)").Transform;
            return transformToFollow;
        }
    }

    // ---- on and off

    public void setPlayerNavMeshEnabledState(bool state)
    {
        // The walking itself is switched there; this method adds the mark, the pause menu and the
        // cursor.
        enablePlayerNavmeshWithoutPointAndClick(state);
        marker.SceneObject.SetActive(state);
        if (pauseManager) pauseManager.usingPointAndClickState(state);
        if (!playerControllerManager) return;
        var player = characterHold.of(playerControllerManager.SceneObject);
        // The cursor is held only while the mode is on and showCursorPaused is off; otherwise the
        // hold is given back.
        if (state && !showCursorPaused) player.take(this, characterHold.hold.cursor);
        else player.giveBack(this);
    }

    public void enablePlayerNavmeshWithoutPointAndClick(bool state)
    {
        playerNavMeshEnabled = state;
        if (state && !mainCamera && playerCameraManager) mainCamera = playerCameraManager.getMainCamera();
        if (agent) agent.Enabled = state;
        if (playerControllerManager) playerControllerManager.setPlayerNavMeshEnabledState(state);
        if (playerCameraManager) playerCameraManager.playerNavMeshEnabled = state;
        if (state) return;
        removeTarget();
        disablePanelInfo();
        standStill();
    }

    public void pauseAI(bool state)
    {
        // Set before standStill, since moveNavMesh reads it. Resuming takes longer: the agent is
        // enabled at once, but walking waits for the next frame and for ground underfoot.
        navMeshPaused = state;
        if (state)
        {
            stopAgent();
            standStill();
            hidePathLine();
        }
        else resumeAgent();
    }

    // ---- a frame

    protected override void OnFrame()
    {
        if (!playerNavMeshEnabled || !playerControllerManager) return;
        if (playerControllerManager.gamePaused || playerControllerManager.playerMenuActive) return;
        if (!usingPlayerNavmeshExternally) readTouches();
        // Taps were read above even in a pause. stopFollowing leaves targetToReach alone, so the
        // walk can go on afterwards.
        if (navMeshPaused)
        {
            stopFollowing();
            return;
        }

        // Must come before the next two calls, which both decide by it.
        onGround = playerControllerManager.playerOnGround;
        checkIfJumpEnded();
        if (waitsToResume()) return;

        if (!targetToReach || !agentIsEnabled)
        {
            lootAtTarget(null);
            standStill();
            stopFollowing();
        }
        else if (playerControllerManager.isPlayerAiming()) removeTarget();
        else if (isTooFarFromTarget() || lookingPathAfterJump) walkToTarget();
        else arrive();
    }

    /// <summary>
    /// Also stores the distance by which walkToTarget sets the speed, so it has to run first.
    /// </summary>
    bool isTooFarFromTarget()
    {
        currentDistanceToTarget = Vector3.Distance(walker.Position, targetToReach.Position);
        // The first rule that applies wins, so a custom distance beats one set by the element, and
        // that beats the kinds of target. Being exactly at the distance counts as arrived: 2 > 2
        // is false.
        currentMinDistance =
            useCustomMinDistance ? customMinDistance :
            useCustomElementMinDistance ? customElementMinDistance :
            targetIsObject ? minDistanceToObjects :
            targetIsSurface ? minDistanceToSurface :
            targetIsFriendly ? minDistanceToFriend : minDistanceToEnemy;
        return currentDistanceToTarget > currentMinDistance;
    }

    void walkToTarget()
    {
        currentTargetPosition = targetToReach.Position + targetToReach.Up * positionOffset;
        // The distance is divided by 20 and kept between 0.1 and 1, so 5 metres give 0.25.
        // applySpeedOverrides puts it back to 1 unless the target is a friend.
        navSpeed = smoothSpeedWhenCloseToTarget ? speedAt(currentDistanceToTarget) : 1;
        followingTarget = true;
        lootAtTarget(targetToReach);

        // Comes before the path is asked for, because during a jump it replaces the goal with the
        // end of the link.
        applySpeedOverrides(keepsItsPace: false);
        // Called even when the path is still fresh, since it also keeps the agent at the
        // character's feet.
        setAgentDestination(currentTargetPosition);
        updateCurrentNavMeshPath(currentTargetPosition);
        followPath();
    }

    void arrive()
    {
        if (useDeviceButtons && isElementInReach) prepareStartButton();
        // The index is raised after use. In a list of three, index 2 sends the character to the
        // last waypoint and becomes 3, so the next arrival ends the list.
        if (waypointListActive && currentPointIndex < waypointList.Count)
        {
            goToWaypoint(currentPointIndex++);
            return;
        }

        if (waypointListActive)
        {
            usingPlayerNavmeshExternally = false;
            setPlayerNavMeshEnabledState(false);
            setNewWaypointList(null);
        }
        // Without a target the next frame takes the standing branch, so arrival isn't handled
        // twice.
        standStill();
        removeTarget();
    }

    public override void moveNavMesh(Vector3 moveInput, bool crouch, bool jump)
    {
        // Keeps a paused character still, whoever calls.
        if (navMeshPaused) moveInput = Vector3.Zero;
        if (!useDynamicObstacleDetection || moveInput == Vector3.Zero) forgetObstacle();
        else moveInput = avoidObstacles(moveInput.Normalized, atFullSpeed: true, Time.Delta);

        // Tiny remainders become exactly zero, so that they don't count as movement.
        currentMovementDirection = moveInput.Length() < 0.01f ? Vector3.Zero : moveInput;
        AIMoveInput.moveInput = currentMovementDirection;
        AIMoveInput.crouchInput = crouch;
        AIMoveInput.jumpInput = jump;
        if (debugMoveEnabled && playerControllerManager) playerControllerManager.Move(AIMoveInput);
        if (playerCameraManager && rayCastPosition) playerCameraManager.navMeshCurrentLookPos = rayCastPosition.Forward;
    }

    /// <summary>None: straight ahead.</summary>
    public void lootAtTarget(Transform objective)
    {
        if (!rayCastPosition) return;
        AISight.turn(rayCastPosition, objective ? objective.Position - rayCastPosition.Position : walker.Forward, walker.Up,
            lookAtTargetSpeed);
    }

    // ---- targets

    public void setPlayerTargetPosition(Vector3 targetPosition)
    {
        // Goes straight to the path test: no ray is cast and no surface angle is checked.
        useCustomElementMinDistance = false;
        setTargetType(isFriendly: false, isObject: false, isSurface: true);
        positionToReach = targetPosition;
        walkToPositionToReach();
    }

    void walkToPositionToReach()
    {
        if (!agent) return;
        // Enabled before the path is asked for. If there is none, it is disabled again, and
        // OnFrame then lets the character stand.
        agent.Enabled = true;
        if (!calculatePath(positionToReach))
        {
            agent.Enabled = false;
            return;
        }
        targetSelected = true;
        marker.Position = positionToReach;
        setTarget(marker);
    }

    /// <summary>Starts with the nearest, goes on in the list's order, and switches the mode off after the last.</summary>
    public void setNewWaypointList(List<Transform> newList)
    {
        // A copy, so later changes to the caller's list have no effect here; null counts as an
        // empty list.
        waypointList = [.. newList ?? []];
        currentWayPoint = null;
        currentPointIndex = AISight.indexOfNearest(waypointList, walker.Position);
        waypointListActive = currentPointIndex >= 0;
        if (waypointListActive) goToWaypoint(currentPointIndex);
    }

    void goToWaypoint(int index)
    {
        currentWayPoint = waypointList[index];
        // Takes the same way as a tap, so the surface and element checks apply to waypoints too.
        // An empty entry sends nothing.
        if (currentWayPoint) checkRaycastPositionWithVector3(currentWayPoint.Position);
    }

    public void setTarget(Transform currentTarget) => targetToReach = currentTarget;

    public void removeTarget()
    {
        stopFollowing();
        targetToReach = null;
        targetSelected = targetIsFriendly = targetIsObject = targetIsSurface = false;
        if (particlesInTransformToFollow) particlesInTransformToFollow.SetActive(false);
        canUseTargetParticles = true;
    }

    public void setTargetType(bool isFriendly, bool isObject, bool isSurface)
    {
        targetIsFriendly = isFriendly;
        targetIsObject = isObject;
        targetIsSurface = isSurface;
        // Choosing a friend as target cancels the orders to attack, follow, wait or hide.
        if (isFriendly) clearOrders();
    }

    protected override void report(string text)
    {
        if (showDebugPrint) Log.Write(text);
    }

    public void lookAtTaget(bool state) => AIMoveInput.lookAtTarget = state;
    public bool isPlayerNavMeshEnabled() => playerNavMeshEnabled;
    public bool isUsingPlayerNavmeshExternallyActive() => usingPlayerNavmeshExternally;
    public void setUsingPlayerNavmeshExternallyState(bool state) => usingPlayerNavmeshExternally = state;
    public void setShowCursorPausedState(bool state) => showCursorPaused = state;
    public void setCanUseTargetParticlesState(bool state) => canUseTargetParticles = state;
}
