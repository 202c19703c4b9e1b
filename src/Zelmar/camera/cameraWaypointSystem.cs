/*
 * Moves currentCameraTransform through waypointList in one routine, either in straight legs and
 * cuts or along a spline. checkMovementCoroutine ends any earlier flight, finds a camera and
 * starts moveThroughWayPoints, which borrows the lens if the camera belongs to a playerCamera,
 * flies, gives the lens back and then raises the end event. Two things are changed for the time of
 * a flight and must be undone however it ends: the loan of the lens, and the first point of the
 * spline. The remaining methods lay out the waypoints as child objects.
 */
namespace Zelmar;

/// <summary>Flies a camera through the level, from point to point or along a curve.</summary>
public class cameraWaypointSystem : Component
{
    /// <summary>A point of the flight. A setting that it has for itself replaces the system's.</summary>
    public class cameraWaypointInfo
    {
        public string Name = "";
        public Transform waypointTransform;
        /// <summary>Looks at this point on the way to it.</summary>
        public bool rotateCameraToNextWaypoint;
        public bool usePointToLook;
        public Transform pointToLook;
        /// <summary>Off: a cut.</summary>
        public bool smoothTransitionToNextPoint = true;
        /// <summary>Metres per second; on a curve a factor on its duration.</summary>
        public bool useCustomMovementSpeed;
        public float movementSpeed;
        /// <summary>Share of the way per second.</summary>
        public bool useCustomRotationSpeed;
        public float rotationSpeed;
        /// <summary>Seconds after a cut.</summary>
        public float timeOnFixedPosition;
        public bool useCustomWaitTimeBetweenPoint;
        public float waitTimeBetweenPoints;
        public bool useEventOnPointReached;
        public EventList eventOnPointReached = new();
    }

    public Transform currentCameraTransform;
    public bool searchPlayerOnSceneIfNotAssigned = true;

    public List<cameraWaypointInfo> waypointList = new();
    public float waitTimeBetweenPoints;
    public float movementSpeed;
    public float rotationSpeed;

    public bool useBezierCurve;
    public BezierSpline spline;
    public float bezierDuration = 10;
    /// <summary>Off: the curve begins where the camera is.</summary>
    public bool snapCameraToFirstSplinePoint;
    public bool useExternalProgress;
    /// <summary>How far along, from 0 to 1.</summary>
    public Func<float> externalProgress;

    public bool useEventOnEnd;
    public EventList eventOnEnd = new();

    public int currentWaypointIndex;
    public cameraWaypointInfo currentCameraWaypointInfo;

    Routine movement;
    playerCamera lender;
    lensLoan loan;
    /// <summary>
    /// Kept from point to point, so that a point without a look setting goes on with the last
    /// direction.
    /// </summary>
    Vector3 targetDirection;
    /// <summary>
    /// The spline's own first point while a flight may have replaced it; null when there is nothing
    /// to put back.
    /// </summary>
    Vector3? firstOfCurve;

    public bool isFlying => movement is { IsRunning: true };

    public void setCurrentCameraTransform(SceneObject cameraGameObject)
    {
        if (cameraGameObject) currentCameraTransform = cameraGameObject.Transform;
    }

    public void findPlayerOnScene()
    {
        if (!searchPlayerOnSceneIfNotAssigned) return;
        var player = ZLM_Utils.findMainPlayerOnScene();
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        if (hub && hub.mainPlayerCamera) currentCameraTransform = hub.mainPlayerCamera.getMainCamera().Transform;
    }

    /// <summary>Starts from the first point, or stops.</summary>
    public void checkMovementCoroutine(bool play)
    {
        // Also before a start: two routines would pull at the same camera, and the old loan must
        // be over before a new one is made.
        stopMoveThroughWayPointsCoroutine();
        if (!play) return;
        if (!currentCameraTransform) findPlayerOnScene();
        if (!currentCameraTransform)
        {
            Log.Warning("WARNING: no current camera transform has been assigned on the camera waypoint system. Make sure to use a " +
                "trigger to activate the element or assign the player manually");
            return;
        }
        movement = StartRoutine(moveThroughWayPoints());
    }

    public void stopMoveThroughWayPointsCoroutine()
    {
        endFlight();
        giveLensBack();
    }

    void endFlight()
    {
        // A stopped routine does not reach its own last lines, so the curve has to be restored
        // from here.
        StopRoutine(movement);
        restoreCurve();
    }

    // ---- a player's own lens is lent for the flight

    const float secondsHome = 0.6f;

    void borrowLens()
    {
        // Finds no rig for a camera that is not a player's; the flight then goes on without a
        // loan.
        lender = SceneObject.FindComponents<playerCamera>()
            .FirstOrDefault(rig => rig.mainCamera && rig.mainCamera.Transform == currentCameraTransform);
        // A recall gets endFlight and not the full stop, so the flight ends without also giving
        // the lens back and sending it home.
        if (lender) loan = lender.lendLens(Transform, recalled: endFlight);
    }

    void giveLensBack()
    {
        // Covers a flight that borrowed nothing and a loan that is already over, so each way out
        // of a flight may call this.
        if (loan is not { isRunning: true }) return;
        loan.giveBack();
        lender.bringLensHome(secondsHome);
    }

    // ---- the flight

    IEnumerator moveThroughWayPoints()
    {
        // An empty list ends here, before anything is lent and without the end event. The curve
        // relies on this too, since it always looks up a waypoint.
        if (waypointList.Count == 0) yield break;
        borrowLens();
        currentWaypointIndex = 0;
        // Otherwise the first point could turn the camera to where the flight before it looked
        // last.
        targetDirection = Vector3.Zero;
        yield return useBezierCurve && spline ? moveAlongBezierCurve() : moveAlongWaypoints();
        giveLensBack();
        if (useEventOnEnd) eventOnEnd.Invoke();
    }

    float movementSpeedAt(cameraWaypointInfo point) => point.useCustomMovementSpeed ? point.movementSpeed : movementSpeed;
    float rotationSpeedAt(cameraWaypointInfo point) => point.useCustomRotationSpeed ? point.rotationSpeed : rotationSpeed;
    Wait waitBefore(cameraWaypointInfo point) =>
        Wait.Seconds(point.useCustomWaitTimeBetweenPoint ? point.waitTimeBetweenPoints : waitTimeBetweenPoints);

    IEnumerator moveAlongWaypoints()
    {
        const float arrived = 0.01f;
        // Goes through a copy, as a list that is changed during a foreach throws. Points added or
        // removed in flight do not affect this run.
        foreach (var point in waypointList.ToArray())
        {
            currentCameraWaypointInfo = point;
            yield return waitBefore(point);
            var (camera, goal, speed) = (currentCameraTransform, point.waypointTransform, movementSpeedAt(point));
            // A point without a transform costs its wait, but moves nothing and raises no event.
            if (!goal) continue;
            // With a speed of 0 the loop would not get any nearer to its goal, so such a point is
            // treated as a cut.
            if (point.smoothTransitionToNextPoint && speed > 0)
            {
                // The goal's position is read anew each frame, so a waypoint that moves is
                // followed.
                while (camera && Vector3.Distance(camera.Position, goal.Position) > arrived)
                {
                    camera.Position = Maths.MoveTowards(camera.Position, goal.Position, Time.Delta * speed);
                    look(point, goal.Position);
                    yield return null;
                }
            }
            else if (camera)
            {
                camera.Position = goal.Position;
                if (point.usePointToLook && point.pointToLook)
                    camera.Rotation = Maths.LookRotation(point.pointToLook.Position - goal.Position);
                else if (!point.rotateCameraToNextWaypoint) camera.Rotation = goal.Rotation;
                yield return Wait.Seconds(point.timeOnFixedPosition);
            }
            reach(point);
            currentWaypointIndex++;
        }
    }

    static void reach(cameraWaypointInfo point)
    {
        if (point.useEventOnPointReached) point.eventOnPointReached.Invoke();
    }

    /// <summary>Turns the camera to what the point says, or goes on turning to where it looked last.</summary>
    void look(cameraWaypointInfo point, Vector3 next)
    {
        var camera = currentCameraTransform;
        if (point.usePointToLook && point.pointToLook) targetDirection = point.pointToLook.Position - camera.Position;
        else if (point.rotateCameraToNextWaypoint) targetDirection = next - camera.Position;
        // A direction this short gives no usable rotation. The share is taken of what is left: at
        // 0.02 seconds a frame and a speed of 2 each frame covers 4 percent, so the turn slows
        // towards its end.
        if (targetDirection.Length() > 0.01f)
            camera.Rotation =
                cameraGlide.turn(camera.Rotation, Maths.LookRotation(targetDirection), Time.Delta * rotationSpeedAt(point));
    }

    IEnumerator moveAlongBezierCurve()
    {
        // Must be saved before setInitialSplinePoint moves the start of the curve to the camera.
        firstOfCurve = spline.points.Count > 0 ? spline.points[0] : null;
        if (!snapCameraToFirstSplinePoint) spline.setInitialSplinePoint(currentCameraTransform.Position);
        // Makes the first waypoint count as a change, so that its wait is kept, while no point is
        // reported as reached.
        currentCameraWaypointInfo = null;
        for (var progress = 0f; progress < 1 && currentCameraTransform;)
        {
            // The spline may have more points than there are waypoints; the last waypoint then
            // serves for the rest.
            currentWaypointIndex = Math.Min(spline.getPointIndex(progress), waypointList.Count - 1);
            var point = waypointList[currentWaypointIndex];
            if (point != currentCameraWaypointInfo)
            {
                // On a curve a point's event comes when the next waypoint takes over from it.
                if (currentCameraWaypointInfo != null) reach(currentCameraWaypointInfo);
                currentCameraWaypointInfo = point;
                yield return waitBefore(point);
            }
            if (useExternalProgress && externalProgress == null)
            {
                Log.Error("useExternalProgress is set but no externalProgress func is assigned");
                break;
            }
            var seconds = bezierDuration * movementSpeedAt(point);
            // With a bezierDuration of 10 and a factor of 2 the flight takes 20 seconds, so a
            // frame of 0.02 seconds adds 0.001. A duration of 0 goes straight to the end.
            progress = useExternalProgress ? externalProgress() : seconds > 0 ? progress + Time.Delta / seconds : 1;
            currentCameraTransform.Position = spline.GetPoint(progress);
            if (point.waypointTransform) look(point, point.waypointTransform.Position);
            yield return null;
        }
        restoreCurve();
    }

    /// <summary>The curve belongs to the level, not to this flight.</summary>
    void restoreCurve()
    {
        if (firstOfCurve is { } first && spline) spline.points[0] = first;
        // Cleared so that a later stop does not write an old point into a curve that may have been
        // edited since.
        firstOfCurve = null;
    }

    // ---- laying a path out

    /// <param name="insertAtIndex">The new point follows that one; negative: the last one.</param>
    public Transform addNewWayPoint(int insertAtIndex = -1)
    {
        const float apart = 2;
        // In a list of four, 1 gives index 2 and -1 gives index 4. Index 0 comes up only for an
        // empty list, and the new point is then laid out from this object itself.
        var index = insertAtIndex >= 0 && insertAtIndex < waypointList.Count ? insertAtIndex + 1 : waypointList.Count;
        var before = index > 0 ? waypointList[index - 1].waypointTransform : Transform;
        var point = new SceneObject("", Transform).Transform;
        point.SetPositionAndRotation(before.Position + before.Forward * apart, before.Rotation);
        waypointList.Insert(index, new() { waypointTransform = point });
        renameAllWaypoints();
        return point;
    }

    /// <summary>
    /// Names count from 1 and replace whatever a point or its object was called.
    /// </summary>
    public void renameAllWaypoints()
    {
        foreach (var (index, point) in waypointList.Index())
        {
            point.Name = $"{index + 1}";
            if (point.waypointTransform) point.waypointTransform.Name = point.Name;
        }
    }

    /// <summary>
    /// Destroys the point's object too. An index out of range is ignored, and the other points keep
    /// their names.
    /// </summary>
    public void removeWaypoint(int index)
    {
        if (index < 0 || index >= waypointList.Count) return;
        if (waypointList[index].waypointTransform) SceneObject.DestroyNow(waypointList[index].waypointTransform.SceneObject);
        waypointList.RemoveAt(index);
    }

    /// <summary>
    /// Goes from the end, so no removal shifts a point that is still to go.
    /// </summary>
    public void removeAllWaypoints()
    {
        while (waypointList.Count > 0) removeWaypoint(waypointList.Count - 1);
    }
}
