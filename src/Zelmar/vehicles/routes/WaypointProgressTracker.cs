/*
 * Moves target along a WaypointCircuit for the vehicle AI to chase. setTrackActiveState finds the
 * circuit, places the marker and switches the AI's driving on or off. After that each frame either
 * slides the marker ahead of progressDistance by a lead that grows with speed, or holds it on
 * waypoint progressNum until the vehicle is near.
 */
namespace Zelmar;

/// <summary>Carries a marker along a circuit, ahead of an AI driver who steers for it.</summary>
public class WaypointProgressTracker : Component
{
    public enum ProgressStyle { SmoothAlongRoute, PointToPoint }

    public bool waypointActive;
    public ProgressStyle progressStyle;
    /// <summary>Metres ahead, and more for each metre a second: where the marker is.</summary>
    public float lookAheadForTargetOffset = 5, lookAheadForTargetFactor = 0.1f;
    /// <summary>The same for the piece of the route that it points along, which tells the driver of a bend.</summary>
    public float lookAheadForSpeedOffset = 10, lookAheadForSpeedFactor = 0.2f;
    public float pointToPointThreshold = 4;

    public vehicleAINavMesh vehicleAI;
    public Transform vehicleTransform;
    public Transform target;
    /// <summary>Any in the scene when empty.</summary>
    public WaypointCircuit circuit;

    // ---- state

    public float progressDistance;
    /// <summary>
    /// An index into the circuit's waypointList. Resetting keeps it, so a restarted point-to-point
    /// run goes on with the same waypoint.
    /// </summary>
    public int progressNum;

    Vector3 lastPosition;
    float speed;

    bool hasRoute => circuit && circuit.waypointList.Count > 0 && target;
    Transform body => vehicleTransform ? vehicleTransform : Transform;

    protected override void OnStart()
    {
        if (waypointActive) setTrackActiveState(true);
    }

    public void setTrackActiveState(bool state)
    {
        if (!circuit) circuit = SceneObject.FindComponent<WaypointCircuit>();
        // Without a route both the request and the flag turn false, so the AI below is told to
        // stop, not to drive.
        if (!hasRoute) waypointActive = state = false;
        // Comes before follow, so the marker is already in place when the AI starts after it.
        if (state) resetTrackerState();
        if (!vehicleAI) return;
        if (state && vehicleAI.useNavmeshActive) vehicleAI.follow(target);
        vehicleAI.setDrivingState(state);
        vehicleAI.setUsingTrackActive(state);
    }

    /// <summary>
    /// The flag is set before the call, which may clear it again when there is no route.
    /// </summary>
    public void setWaypointActiveState(bool state) => setTrackActiveState(waypointActive = state);

    public void activateTrackState()
    {
        if (!waypointActive) setWaypointActiveState(true);
    }

    public void stopTrackState()
    {
        if (waypointActive) setWaypointActiveState(false);
    }

    public void resetTrackerState()
    {
        // Without this the first frame would measure speed from wherever the body stood before.
        lastPosition = body.Position;
        if (progressStyle == ProgressStyle.PointToPoint) mark(circuit.waypointList[progressNum]);
        else
        {
            mark(body);
            progressDistance = circuit.getProgressValue(body.Position);
        }
    }

    void mark(Transform place) => target.SetPositionAndRotation(place.Position, place.Rotation);

    protected override void OnFrame()
    {
        if (!waypointActive || !hasRoute) return;
        var (position, smooth) = (body.Position, progressStyle == ProgressStyle.SmoothAlongRoute);
        if (smooth)
        {
            // Eases towards the measured speed by a share equal to the frame time: from 0, at 10
            // metres a second and a 0.02 second frame, it rises to 0.2.
            speed = Maths.Lerp(speed, Maths.Divide(Vector3.Distance(lastPosition, position), Time.Delta), Time.Delta);
            // At speed 20 the defaults look 10 + 0.2 * 20 = 14 ahead for the direction, and 5 +
            // 0.1 * 20 = 7 for the position.
            var speedPoint = circuit.GetRoutePoint(progressDistance + lookAheadForSpeedOffset + lookAheadForSpeedFactor * speed);
            target.SetPositionAndRotation(
                circuit.GetRoutePosition(progressDistance + lookAheadForTargetOffset + lookAheadForTargetFactor * speed),
                Maths.LookRotation(speedPoint.direction));
        }
        else
        {
            // The remainder closes the lap: with three waypoints, index 2 is followed by 0.
            if (Vector3.Distance(target.Position, position) < pointToPointThreshold)
                progressNum = (progressNum + 1) % circuit.waypointList.Count;
            mark(circuit.waypointList[progressNum]);
        }

        var progressPoint = circuit.GetRoutePoint(progressDistance);
        var toPoint = progressPoint.position - position;
        // A negative product means the body has passed the progress point. Smooth style makes up
        // half the gap each frame, so 2 metres past adds 1; the other style adds it whole.
        // Progress is not taken back when the body reverses.
        if (Vector3.Dot(toPoint, progressPoint.direction) < 0) progressDistance += toPoint.Length() * (smooth ? 0.5f : 1);
        lastPosition = position;
    }
}
