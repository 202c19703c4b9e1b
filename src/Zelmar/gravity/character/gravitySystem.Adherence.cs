namespace Zelmar;

/// <summary>Staying on round and moving surfaces.</summary>
public partial class gravitySystem
{
    const float probeHeight = 0.1f;
    const float groundedReach = 0.5f;
    const float endlessReach = 1000;
    const float ledgeProbeLead = 0.2f;
    const float ledgeDepth = 1;

    public string tagForCircumnavigate = "sphere";
    public string tagForMovingObjects = "moving";
    public float circumnavigateRotationSpeed = 10;
    /// <summary>Also under regular gravity.</summary>
    public bool circumnavigateCurrentSurfaceActive;
    public bool checkCircumnavigateSurfaceOnZeroGravity = true;
    public bool useLerpRotation;
    public float raycastDistanceToCheckBelowPlayer = 10;
    public bool useInfiniteRaycastDistanceToCheckBelowPlayer;

    /// <summary>Turned to where the character is going, with the two probes under it.</summary>
    public Transform gravityAdherenceRaycastParent;
    public bool checkSurfaceBelowLedge;
    public float surfaceBelowLedgeRaycastDistance = 3;
    public float belowLedgeRotationSpeed = 10;
    public Transform surfaceBelowRaycastTransform;
    public bool checkSurfaceInFront;
    public float surfaceInFrontRaycastDistance = 0.5f;
    public float surfaceInFrontRotationSpeed = 10;
    public Transform surfaceInFrontRaycastTransform;

    /// <summary>Moving surfaces carry the character under regular gravity too.</summary>
    public bool checkSurfaceBelowOnRegularState;
    public float timeToSetNullParentOnAir = 0.5f;

    public bool recalculatingSurface;
    public bool circumnavigableSurfaceFound;
    public Transform currentSurfaceBelowPlayer;
    public Vector3 surfaceNormal;

    Transform previousSurfaceBelowPlayer;
    float lastTimeParentFound;
    bool surfaceFound;
    RaycastHit currentSurfaceFound;
    float currentCircumnagivateRotationSpeed;

    bool followsSurfaces => gravityPowerActive || circumnavigateCurrentSurfaceActive || zeroGravityModeOn
        && checkCircumnavigateSurfaceOnZeroGravity;

    public bool isCurcumnavigating() => circumnavigableSurfaceFound;
    public Transform getCurrentSurfaceBelowPlayer() => currentSurfaceBelowPlayer;
    public void setCheckSurfaceInFrontState(bool state) => checkSurfaceInFront = state;
    public void setCheckSurfaceBelowLedgeState(bool state) => checkSurfaceBelowLedge = state;

    public void setCircumnavigateSurfaceState(bool state)
    {
        circumnavigateCurrentSurfaceActive = state;
        if (state) return;
        circumnavigableSurfaceFound = recalculatingSurface = false;
        if (playerIsChildOfParentActive) removeParent();
    }

    // ---- following the surface's normal

    bool adheres => recalculatingSurface && (circumnavigableSurfaceFound || playerIsChildOfParentActive)
        && !lifting && !searchingSurface && !rotating;

    void adhereToSurface()
    {
        probeSurfaces();
        if (surfaceFound) takeSurfaceNormal(currentSurfaceFound);
        else if (playerIsChildOfParentActive) removeParent();

        if (surfaceNormal != Vector3.Zero && (onGround || !weightless))
        {
            var step = currentCircumnagivateRotationSpeed * Time.Delta;
            currentNormal = useLerpRotation ? Maths.Lerp(currentNormal, surfaceNormal, step) : Maths.Slerp(currentNormal, surfaceNormal,
                step);
            currentRotatingNormal = currentNormal;
            leanTo(currentNormal, step);
        }
        playerControllerManager.setCurrentNormalCharacter(currentNormal);
    }

    void leanTo(Vector3 normal, float step)
    {
        leanTo(Transform, normal, step);
        if (playerCameraTransform) leanTo(playerCameraTransform, normal, step);
    }

    void leanTo(Transform body, Vector3 normal, float step)
    {
        var goal = standingOn(body, normal);
        body.Rotation = useLerpRotation ? Maths.Lerp(body.Rotation, goal, step) : Maths.Slerp(body.Rotation, goal, step);
    }

    /// <summary>A wall in front counts before what lies beyond a ledge, and that before the ground.</summary>
    void probeSurfaces()
    {
        var reach =
            onGround || weightless ? groundedReach :
            useInfiniteRaycastDistanceToCheckBelowPlayer ? endlessReach :
            raycastDistanceToCheckBelowPlayer;
        var feet = Transform.Position + Transform.Up * probeHeight;

        surfaceFound = false;
        probe(feet, -Transform.Up, reach, circumnavigateRotationSpeed);
        if (!checkSurfaceBelowLedge && !checkSurfaceInFront) return;

        var heading = aimProbes();
        if (checkSurfaceBelowLedge && !Physics.Raycast(feet + heading * ledgeProbeLead, -Transform.Up, ledgeDepth, layer))
            probe(surfaceBelowRaycastTransform, surfaceBelowLedgeRaycastDistance, belowLedgeRotationSpeed);
        if (checkSurfaceInFront) probe(surfaceInFrontRaycastTransform, surfaceInFrontRaycastDistance, surfaceInFrontRotationSpeed);
    }

    /// <summary>Gives the way the character is going, which is not its forward while it strafes.</summary>
    Vector3 aimProbes()
    {
        var axisValues = playerInput && playerControllerManager.isLookingInCameraDirection()
            ? playerInput.getPlayerRawMovementAxis() : Vector2.UnitY;
        var moveInput = Transform.Forward * axisValues.Y + Transform.Right * axisValues.X;
        if (gravityAdherenceRaycastParent)
            gravityAdherenceRaycastParent.LocalRotation = Quaternion.Euler(0,
                Maths.SignedAngle(Transform.Forward, moveInput, Transform.Up), 0);
        return moveInput;
    }

    void probe(Transform ray, float reach, float rotationSpeed)
    {
        if (ray) probe(ray.Position, ray.Forward, reach, rotationSpeed);
    }

    void probe(Vector3 rayPosition, Vector3 rayDirection, float reach, float rotationSpeed)
    {
        if (Physics.Raycast(rayPosition, rayDirection, out var hit, reach, layer))
        {
            surfaceFound = true;
            currentSurfaceFound = hit;
            currentCircumnagivateRotationSpeed = rotationSpeed;
        }
    }

    void takeSurfaceNormal(in RaycastHit hit)
    {
        if (hit.Collider.IsTrigger || hit.Body) return;
        var surface = hit.Collider.SceneObject;
        var moves = surface.Tag == tagForMovingObjects;
        if (moves || surface.Tag == tagForCircumnavigate) surfaceNormal = hit.Normal;
        if (moves && !playerIsChildOfParentActive) addParent(surface);
    }

    // ---- what the character stands on

    void checkSurfaceBelow()
    {
        if (followsSurfaces && !powerActivated)
        {
            checkSurfaceToFollow();
            return;
        }

        if (rotating) circumnavigableSurfaceFound = false;
        if (!gravityPowerActive && checkSurfaceBelowOnRegularState && !zeroGravityModeOn
            && !playerControllerManager.isPlayerSetAsChildOfParent())
            checkSurfaceUnderRegularGravity();
        else currentSurfaceBelowPlayer = previousSurfaceBelowPlayer = null;
    }

    void checkSurfaceToFollow()
    {
        currentSurfaceBelowPlayer = playerControllerManager.getCurrentSurfaceBelowPlayer();
        if (!currentSurfaceBelowPlayer)
        {
            previousSurfaceBelowPlayer = null;
            if (rotating) circumnavigableSurfaceFound = false;
            return;
        }

        var front = surfaceInFrontRaycastTransform;
        if (!standsOn(tagForCircumnavigate) && checkSurfaceInFront && front
            && Physics.Raycast(front.Position, front.Forward, out var wall, surfaceInFrontRaycastDistance, layer))
            currentSurfaceBelowPlayer = wall.Collider.Transform;
        circumnavigableSurfaceFound = standsOn(tagForCircumnavigate);

        if (!standsOn(tagForMovingObjects)) leaveParentUnlessOnIt();
        else if (currentSurfaceBelowPlayer != previousSurfaceBelowPlayer) addParent(currentSurfaceBelowPlayer.SceneObject);
        previousSurfaceBelowPlayer = currentSurfaceBelowPlayer;
        recalculatingSurface = circumnavigableSurfaceFound || playerIsChildOfParentActive;
    }

    void checkSurfaceUnderRegularGravity()
    {
        currentSurfaceBelowPlayer = playerControllerManager.getCurrentSurfaceBelowPlayer();
        if (!currentSurfaceBelowPlayer)
        {
            if (playerIsChildOfParentActive && Time.Now > lastTimeParentFound + timeToSetNullParentOnAir) removeParent();
        }
        else
        {
            var isNew = currentSurfaceBelowPlayer != previousSurfaceBelowPlayer;
            if (isNew && standsOn(tagForMovingObjects)) addParent(currentSurfaceBelowPlayer.SceneObject);
            else if (isNew) leaveParentUnlessOnIt();
            // the time counts from the last contact, so a hop on a moving platform doesn't lose it, however long the ride has been
            lastTimeParentFound = Time.Now;
        }
        previousSurfaceBelowPlayer = currentSurfaceBelowPlayer;
    }

    bool standsOn(string tag) => currentSurfaceBelowPlayer.SceneObject.Tag == tag;

    void leaveParentUnlessOnIt()
    {
        if (playerIsChildOfParentActive && !(fatherDetected && currentSurfaceBelowPlayer.IsBelow(fatherDetected.Transform))) removeParent();
    }
}
