namespace Zelmar;

/// <summary>
/// Glides from point to point, to and fro or in circles, and carries what stands on it: by itself, while a player is on it, when
/// something comes below it, or when it is told to.
/// </summary>
public partial class waypointPlatform : playerCarrier
{
    public class eventOnWaypointInfo
    {
        public string Name = "";
        /// <summary>How many points of the run have been reached, the first being 1.</summary>
        public int waypointToReach;
        public EventList eventOnWaypoint = new();
    }

    public class vehiclesInfo
    {
        public Transform vehicleTransform;
        public vehicleHUDManager HUDManager;
    }

    public bool platformActive = true;
    /// <summary>What moves; its own object when empty.</summary>
    public Transform platformTransform;
    public List<Transform> wayPoints = new();
    public Transform waypointsParent;
    public bool repeatWaypoints;
    /// <summary>From the last point straight to the first.</summary>
    public bool moveInCircles;
    /// <summary>It runs only while a player is on it.</summary>
    public bool stopIfPlayerOutside;
    public float waitTimeBetweenPoints;
    public float movementSpeed;
    public bool movingForward = true;
    /// <summary>It only follows orders, and carries nobody.</summary>
    public bool useJustToMovePlatform;

    public string playerTag = "Player", vehicleTag = "vehicle";
    /// <summary>What else rides along.</summary>
    public List<string> tagToCheckToMove = new();
    /// <summary>What starts it from below, beside loose things.</summary>
    public List<string> tagToCheckBelow = new();

    public bool mirrorPlatformMovement;
    public Vector3 mirrorMovementDirection = Vector3.One;
    public waypointPlatform platformToMirror;

    public bool useEventOnWaypointReached;
    public List<eventOnWaypointInfo> eventOnWaypointReachedList = new();
    public deviceStringAction deviceStringActionManager;

    // ---- state

    public List<Transform> forwardPath = new(), inversePath = new(), currentPath = new();
    /// <summary>The next point, counted along the way it goes.</summary>
    public int currentPlatformIndex;
    public Transform currentWaypoint;
    public bool activateMovementForward;
    public List<vehiclesInfo> vehiclesInfoList = new();
    public List<SceneObject> objectsDetectedBelowList = new();
    /// <summary>A platform and the one that mirrors it keep the same distance from their first places.</summary>
    public Vector3 originalPlatformPosition;
    public bool mirroringPlatformActive, settingPositionOnMirrorPlatflorm;
    public float distanceToMirror;

    Routine movement;

    protected override Transform carryingTransform => platformTransform;

    protected override void OnStart()
    {
        if (!platformTransform) platformTransform = Transform;
        originalPlatformPosition = platformTransform.Position;
        forwardPath = [.. wayPoints];
        inversePath = [.. wayPoints.AsEnumerable().Reverse()];
        if (!stopIfPlayerOutside && !useJustToMovePlatform) checkMovementCoroutine(true);
        if (!deviceStringActionManager) deviceStringActionManager = GetComponent<deviceStringAction>();
    }

    /// <summary>A metre ahead of the last one.</summary>
    public Transform addNewWayPoint()
    {
        var last = wayPoints.Count > 0 ? wayPoints[^1] : null;
        var point = new SceneObject((wayPoints.Count + 1).ToString(), waypointsParent).Transform;
        point.SetPositionAndRotation(last ? last.Position + last.Forward : Transform.Position, last ? last.Rotation : Transform.Rotation);
        wayPoints.Add(point);
        return point;
    }

    // ---- orders

    public void activatePlatformMovement()
    {
        if (currentPath.Count == 0) currentPath = rest(forwardPath);
        checkMovementCoroutine(true);
    }

    public void deactivatePlatformMovement() => checkMovementCoroutine(false);

    public void stopPlatformMovement()
    {
        StopRoutine(movement);
        isToMove = false;
    }

    /// <summary>The other way, through the points that it has passed.</summary>
    public void activetMovementByButton()
    {
        activateMovementForward = !activateMovementForward;
        turnBack();
        currentPath = rest(activateMovementForward ? forwardPath : inversePath);
        setDeviceStringActionState(activateMovementForward);
        checkMovementCoroutine(true);
    }

    public void setDeviceStringActionState(bool state)
    {
        if (deviceStringActionManager) deviceStringActionManager.changeActionName(state);
    }

    public void disablePlatform()
    {
        stopPlatformMovement();
        platformActive = false;
        setAllPlayersParent(null);
        setAllVehiclesParent(null);
        if (GetComponent<Collider>() is var collider && collider) collider.Enabled = false;
        Enabled = false;
    }

    // ---- what comes below it

    public void addObjectDetectedBelow(SceneObject objectToCheck)
    {
        if (objectsDetectedBelowList.Contains(objectToCheck)) return;
        if (!tagToCheckBelow.Contains(objectToCheck.Tag) && !objectToCheck.GetComponent<Body>()) return;
        objectsDetectedBelowList.Add(objectToCheck);
        currentPlatformIndex = 0;
        checkMovementCoroutine(true);
    }

    public void removeObjectDetectedBelow(SceneObject objectToCheck) => objectsDetectedBelowList.Remove(objectToCheck);
}
