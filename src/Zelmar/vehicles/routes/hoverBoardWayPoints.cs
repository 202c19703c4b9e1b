namespace Zelmar;

/// <summary>A rail that takes over a driven hoverboard which touches it, carries it to its end and pushes it off.</summary>
public partial class hoverBoardWayPoints : Component
{
    const float arrivalDistance = 0.01f, runOut = 2;
    /// <summary>So many seconds a board that has left a rail is not caught again.</summary>
    const float catchPause = 0.7f;

    /// <summary>In the order of the ride.</summary>
    public List<wayPointsInfo> wayPoints = new();
    public string vehicleTag = "vehicle";
    public float movementSpeed;
    /// <summary>Degrees about the board's up: 90 rides sideways.</summary>
    public float extraRotation;
    /// <summary>Metres a second that the board gains at the end.</summary>
    public float forceAtEnd;

    /// <summary>The throttle takes the speed towards these multiples of it.</summary>
    public bool modifyMovementSpeedEnabled = true;
    public float maxMovementSpeed = 2, minMovementSpeed = 0.1f;
    public float modifyMovementSpeed = 5;

    public class wayPointsInfo
    {
        public string Name;
        public Transform wayPoint;
        /// <summary>The board is carried to it, and looks along it from there on.</summary>
        public Transform direction;
        public CapsuleCollider trigger;
        public SceneObject railMesh;
    }

    // ---- state

    public bool inside, moving;
    public float speedMultiplier = 1;
    public float currentMovementSpeed;

    hoverBoardController currentHoverBoardController;
    SceneObject currentvehicleCamera;
    Routine movement;

    protected override void OnTriggerEnter(Collider other)
    {
        // a vehicle touches things with the hull below it
        var vehicle = other.Body ? other.Body.SceneObject : other.SceneObject;
        if (inside || vehicle.Tag != vehicleTag) return;
        var (board, hub) = (vehicle.GetComponent<hoverBoardController>(), vehicle.GetComponent<vehicleHUDManager>());
        if (!board || !hub || !hub.isBeingDriven) return;
        var released = board.getLastTimeReleasedFromWaypoint();
        if (released > 0 && !board.isUsingHoverBoardWaypoint() && Time.Now < released + catchPause) return;

        currentHoverBoardController = board;
        currentvehicleCamera = hub.vehicleCameraManager ? hub.vehicleCameraManager.SceneObject : null;
        pickOrReleaseVehicle(state: true, auto: false);
        StopRoutine(movement);
        movement = StartRoutine(moveThroughWayPoints(board));
    }

    /// <param name="auto">The rail has ended, and gives its push.</param>
    public void pickOrReleaseVehicle(bool state, bool auto)
    {
        var board = currentHoverBoardController;
        inside = state && board;
        if (board)
        {
            board.SceneObject.SendMessage("enterOrExitFromWayPoint", state);
            board.SceneObject.SendMessage("receiveWayPoints", this);
        }
        if (currentvehicleCamera) currentvehicleCamera.SendMessage("startOrStopFollowVehiclePosition", !inside);
        if (inside) return;

        StopRoutine(movement);
        if (auto && board && board.GetComponent<Body>() is var body && body)
            body.AddForce(board.Transform.Forward * (body.Mass * forceAtEnd), ForceMode.Impulse);
        moving = false;
        currentHoverBoardController = null;
        currentvehicleCamera = null;
    }

    IEnumerator moveThroughWayPoints(hoverBoardController board)
    {
        moving = true;
        for (var i = firstAhead(board.Transform.Position); i < wayPoints.Count && isWhole(); i++)
        {
            var marker = wayPoints[i].direction;
            var goal = marker.Position + marker.Forward * (i == wayPoints.Count - 1 ? runOut : 0);
            var heading = Quaternion.Euler(wayPoints[Math.Max(0, i - 1)].direction.EulerAngles + board.Transform.Up * extraRotation);
            while (isWhole() && Vector3.Distance(board.Transform.Position, goal) > arrivalDistance)
            {
                carry(board, goal, heading);
                yield return null;
            }
        }
        pickOrReleaseVehicle(state: false, auto: isWhole());

        // a wreck leaves the rail where it is
        bool isWhole() => board && !board.vehicleDestroyed;
    }

    /// <summary>The nearest waypoint, or the next when that one lies behind.</summary>
    int firstAhead(Vector3 position)
    {
        if (wayPoints.MinBy(point => Vector3.Distance(point.wayPoint.Position, position)) is not { } nearest) return 0;
        var passed = Vector3.Dot(position - nearest.wayPoint.Position, nearest.direction.Forward) > 0;
        return wayPoints.IndexOf(nearest) + (passed ? 1 : 0);
    }

    void carry(hoverBoardController board, Vector3 goal, Quaternion heading)
    {
        if (modifyMovementSpeedEnabled)
        {
            var wanted = board.verticalAxis > 0 ? maxMovementSpeed : board.verticalAxis < 0 ? minMovementSpeed : 1;
            speedMultiplier = Maths.Lerp(speedMultiplier, wanted, Time.Delta * modifyMovementSpeed);
        }
        currentMovementSpeed = speedMultiplier * movementSpeed;

        var (step, ride) = (Time.Delta * currentMovementSpeed, board.Transform);
        ride.SetPositionAndRotation(Maths.MoveTowards(ride.Position, goal, step), Maths.Slerp(ride.Rotation, heading, step));
        if (currentvehicleCamera)
            currentvehicleCamera.Transform.Position = Maths.MoveTowards(currentvehicleCamera.Transform.Position, goal, step);
    }
}
