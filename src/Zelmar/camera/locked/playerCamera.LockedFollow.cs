/*
 * Computes where the pivot of a fixed view goes and at which angles it looks after the player.
 * startFollowing sets the gliding values at the beginning of a view; after that,
 * followPlayerPositionOnLockedCamera finds a goal, either on a rail or through getPositionToLimit,
 * and moves the pivot there at once or by approach. getPositionToLimit builds its point in steps:
 * group or player, focus box, offsets ahead and above, then the level limits. The velocities,
 * offsets and the focus box are kept in fields between calls, so a new view has to reset them
 * before it follows.
 */
namespace Zelmar;

// How a fixed view follows the player: freely, on a rail, only when he pushes, or in the middle of a group.
public partial class playerCamera
{
    Vector3 lockedCameraFollowPlayerPositionVelocity;
    /// <summary>
    /// Smoothed on their own rather than read back from the pivot, so startFollowing has to set
    /// them to the pivot's position first.
    /// </summary>
    float newVerticalPosition, newVerticalPositionVelocity;
    float newHorizontalPosition, newHorizontalPositionVelocity;

    /// <summary>
    /// Index into waypointList of the waypoint nearest to the player, or -1 if the last search
    /// found none.
    /// </summary>
    public int closestWaypointIndex;
    public Transform closestWaypoint;

    // ---- the edges of the level
    public bool useCameraLimit;
    /// <summary>
    /// The limits below are distances from this point, not coordinates.
    /// </summary>
    public Vector3 currentCameraLimitPosition;
    public bool useWidthLimit;
    public float widthLimitRight, widthLimitLeft;
    public bool useHeightLimit;
    public float heightLimitUpper, heightLimitLower;
    public bool useDepthLimit;
    public float depthLimitFront, depthLimitBackward;

    // ---- seeing ahead
    Vector3 horizontalOffsetOnSide, horizontalOffsetOnFaceSideSpeed;
    Vector3 horizontalOffsetOnSideOnMoving, horizontalOffsetOnFaceSideOnMovingSpeed;
    Vector3 verticalOffsetOnMove, verticalOffsetOnMoveSpeed;

    public FocusArea focusArea;
    public Vector3 focusTargetPosition;

    /// <summary>A view begins with everything that glides already at its goal.</summary>
    void startFollowing(lockedCameraSystem.cameraAxis view)
    {
        var pivot = lockedCameraPivot.Position;
        newVerticalPosition = pivot.Y;
        // Has to pick the same axis as approach does, or the first step would glide from a
        // coordinate of the other axis.
        newHorizontalPosition = using2_5ViewActive && moveInXAxisOn2_5d ? pivot.X : pivot.Z;
        newVerticalPositionVelocity = newHorizontalPositionVelocity = 0;
        lockedCameraFollowPlayerPositionVelocity = Vector3.Zero;
        // Builds a new focus box round the player; the run-time calls only push the existing one.
        if (view.useBoundToFollowPlayer) calculateBoundPosition(calculateOnRunTime: false);
        if (view.lookAtPlayerPosition)
        {
            calculateLockedCameraLookAtPlayerPosition();
            // The pitch goes on one transform and the yaw on another, so each turns about a single
            // axis.
            lockedCameraPosition.LocalRotation = Quaternion.Euler(currentLockedLimitLookAngle.X, 0, 0);
            lockedCameraAxis.LocalRotation = Quaternion.Euler(0, currentLockedLimitLookAngle.Y, 0);
        }
        // Offsets left from the view before would otherwise shift this one until they had faded.
        horizontalOffsetOnSide = horizontalOffsetOnSideOnMoving = verticalOffsetOnMove = Vector3.Zero;
    }

    public void followPlayerPositionOnLockedCamera(float deltaTimeToUse)
    {
        var view = lockedView;
        if (!view.followPlayerPosition || !lockedCameraPivot || leavingLockedCamera) return;

        var goal = view.useWaypoints ? pointOnRail(view, targetToFollow.Position) : pointToFollow();
        // deltaTimeToUse affects only this glide; the offsets inside the goal advance by
        // Time.Delta.
        lockedCameraPivot.Position = !view.followPlayerPositionSmoothly ? goal : approach(view, goal, deltaTimeToUse);
        lockedMainCameraTransform.Position = lockedCameraPivot.Position;
    }

    Vector3 pointToFollow()
    {
        // The parent is placed first, because getPositionToLimit then reads the position of
        // playerCameraTransform.
        if (useCameraLimit) lookCameraParent.Position = targetToFollow.Position;
        else lookCameraParent.LocalPosition = Vector3.Zero;
        return getPositionToLimit(calculateOnRunTime: true);
    }

    Vector3 approach(lockedCameraSystem.cameraAxis view, Vector3 goal, float deltaTime)
    {
        var now = lockedCameraPivot.Position;
        // Here followPlayerPositionSpeed is a speed: 5 with a delta of 0.02 moves at most 0.1
        // units. In the damped branch below the same number is a smoothing time, so a larger one
        // follows more slowly.
        if (view.useLerpToFollowPlayerPosition) return Maths.MoveTowards(now, goal, view.followPlayerPositionSpeed * deltaTime);
        if (!view.useSeparatedVerticalHorizontalSpeed)
            return Maths.SmoothDamp(now, goal, ref lockedCameraFollowPlayerPositionVelocity, view.followPlayerPositionSpeed, deltaTime);

        // Height and the way along the plane are damped apart, each with its own time and
        // velocity. The third coordinate stays where the pivot has it.
        var alongX = using2_5ViewActive && moveInXAxisOn2_5d;
        newVerticalPosition = Maths.SmoothDamp(newVerticalPosition, goal.Y, ref newVerticalPositionVelocity,
            view.verticalFollowPlayerPositionSpeed, deltaTime);
        newHorizontalPosition = Maths.SmoothDamp(newHorizontalPosition, alongX ? goal.X : goal.Z, ref newHorizontalPositionVelocity,
            view.horizontalFollowPlayerPositionSpeed, deltaTime);
        return alongX ? new(newHorizontalPosition, newVerticalPosition, now.Z) : new(now.X, newVerticalPosition, newHorizontalPosition);
    }

    // ---- rails

    Vector3 pointOnRail(lockedCameraSystem.cameraAxis view, Vector3 player)
    {
        // A spline takes precedence over the waypoints. If it is wanted but not set, the player's
        // own position is the goal.
        if (view.useSpline) return view.mainSpline ? view.mainSpline.FindNearestPointTo(player, view.splineAccuracy) : player;

        var rail = view.waypointList;
        closestWaypointIndex = -1;
        for (var (i, least) = (0, float.PositiveInfinity); i < rail.Count; i++)
        {
            var distance = Vector3.DistanceSquared(rail[i].Position, player);
            // Strictly less, so of two waypoints equally near the earlier one wins. Squared
            // distances are enough for comparing.
            if (distance < least)
            {
                closestWaypointIndex = i;
                least = distance;
            }
        }
        // An empty list ends here, and the view then follows the player directly.
        if (closestWaypointIndex < 0)
        {
            Log.Warning("WARNING: Closest position of the player to the waypoint list not found, make sure it is properly configured");
            return player;
        }

        var nearest = closestWaypointIndex;
        closestWaypoint = rail[nearest];
        var at = closestWaypoint.Position;
        if (rail.Count == 1) return at;
        // At either end of the rail there is only one segment to project on.
        if (nearest == 0) return projectOnSegment(at, rail[1].Position, player);
        var before = projectOnSegment(rail[nearest - 1].Position, at, player);
        if (nearest == rail.Count - 1) return before;
        // With waypoints at x 0, 10 and 20 and the player at x 12, z 3, the nearest is 10. The
        // segment before ends at 10, squared distance 13; the one after gives 12, squared distance
        // 9, and wins.
        var after = projectOnSegment(rail[nearest + 1].Position, at, player);
        return Vector3.DistanceSquared(before, player) <= Vector3.DistanceSquared(after, player) ? before : after;
    }

    /// <summary>
    /// Measures how far along the segment the player stands and keeps the result between its ends.
    /// From x 0 to x 10, a player at x 4, y 3 gives x 4, y 0; at x -2 he gives the first end, at x
    /// 12 the second.
    /// </summary>
    public Vector3 projectOnSegment(Vector3 first, Vector3 second, Vector3 playerPosition)
    {
        var way = second - first;
        var along = Vector3.Dot(playerPosition - first, way.Normalized);
        return along < 0 ? first : along > way.Length() ? second : first + way.Normalized * along;
    }

    // ---- the point that is followed

    public Vector3 getPositionToLimit(bool calculateOnRunTime)
    {
        var (view, point) = (lockedView, playerCameraTransform.Position);
        if (followingMultipleTargets) point = middleOfGroup(point);
        else point += extraPositionOffset;

        // This call only sets up the focus box; its result is not used, and the point goes on
        // without box or offsets.
        if (!calculateOnRunTime) calculateBoundPosition(calculateOnRunTime: false);
        else
        {
            // The box replaces the point, while the offsets are added to it, so it has to come
            // first.
            if (view.useBoundToFollowPlayer) point = calculateBoundPosition(calculateOnRunTime: true);
            if (view.useHorizontalOffsetOnFaceSide || view.useHorizontalOffsetOnFaceSideOnMoving) point += offsetAhead(view);
            if (using2_5ViewActive && view.use2_5dVerticalOffsetOnMove) point += offsetAboveOrBelow(view);
        }
        // Limits come last, so that no offset can carry the point past the edge of the level.
        return useCameraLimit ? limit(point) : point;
    }

    /// <summary>More room on the side to which the player faces, and yet more, or less, while he moves.</summary>
    Vector3 offsetAhead(lockedCameraSystem.cameraAxis view)
    {
        if (!using2_5ViewActive && !useTopDownView) return Vector3.Zero;
        var player = playerControllerManager;
        var ahead = using2_5ViewActive ? sideAxis * (facesAlongSide ? 1 : -1) : targetToFollow.Forward;
        // Each offset has its own tolerance, so still and moving are judged separately and need
        // not be opposites.
        var still = view.useHorizontalOffsetOnFaceSide && !moves(view.inputToleranceOnFaceSide);
        var moving = view.useHorizontalOffsetOnFaceSideOnMoving && moves(view.inputToleranceOnFaceSideOnMoving);
        // Both offsets are damped on each call, also towards zero, so they cross over smoothly.
        // With 2 at rest and 3 on the move, setting off lets the first sink from 2 while the
        // second rises to 3.
        horizontalOffsetOnSide = Maths.SmoothDamp(horizontalOffsetOnSide, still ? ahead * view.horizontalOffsetOnFaceSide : Vector3.Zero,
            ref horizontalOffsetOnFaceSideSpeed, view.horizontalOffsetOnFaceSideSpeed, Time.Delta);
        horizontalOffsetOnSideOnMoving = Maths.SmoothDamp(horizontalOffsetOnSideOnMoving,
            moving ? ahead * view.horizontalOffsetOnFaceSideOnMoving : Vector3.Zero,
            ref horizontalOffsetOnFaceSideOnMovingSpeed, view.horizontalOffsetOnFaceSideOnMovingSpeed, Time.Delta);
        return horizontalOffsetOnSide + horizontalOffsetOnSideOnMoving;

        // In a side view only horizontal input counts as moving; from above, movement in any
        // direction does.
        bool moves(float tolerance) => using2_5ViewActive ? player.isPlayerMovingHorizontal(tolerance) : player.isPlayerMoving(tolerance);
    }

    Vector3 sideAxis => moveInXAxisOn2_5d ? Vector3.Right : Vector3.Forward;
    /// <summary>
    /// Compares the facing with the pivot's own axis, and a facing exactly across it counts as the
    /// negative side.
    /// </summary>
    bool facesAlongSide =>
        Vector3.Dot(targetToFollow.Forward, moveInXAxisOn2_5d ? lockedCameraPivot.Right : lockedCameraPivot.Forward) > 0;

    Vector3 offsetAboveOrBelow(lockedCameraSystem.cameraAxis view)
    {
        var raw = playerInput ? playerInput.getPlayerRawMovementAxis().Y : 0;
        // With a top offset of 2 and a bottom offset of 1, input upwards aims for 2, downwards for
        // -1, and none, or no playerInput, for 0.
        var goal = Vector3.Up * (raw > 0 ? view.verticalTopOffsetOnMove : raw < 0 ? -view.verticalBottomOffsetOnMove : 0);
        return verticalOffsetOnMove =
            Maths.SmoothDamp(verticalOffsetOnMove, goal, ref verticalOffsetOnMoveSpeed, view.verticalOffsetOnMoveSpeed, Time.Delta);
    }

    // ---- limits

    public void setCameraLimit(bool useCameraLimitValue, bool useWidthLimitValue, float newWidthLimitRight, float newWidthLimitLeft,
        bool useHeightLimitValue, float newHeightLimitUpper, float newHeightLimitLower, Vector3 newCameraLimitPosition,
        bool depthLimitEnabled, float newDepthLimitFront, float newDepthLimitBackward)
    {
        useCameraLimit = useCameraLimitValue;
        currentCameraLimitPosition = newCameraLimitPosition;
        useWidthLimit = useWidthLimitValue;
        widthLimitRight = newWidthLimitRight;
        widthLimitLeft = newWidthLimitLeft;
        useHeightLimit = useHeightLimitValue;
        heightLimitUpper = newHeightLimitUpper;
        heightLimitLower = newHeightLimitLower;
        useDepthLimit = depthLimitEnabled;
        depthLimitFront = newDepthLimitFront;
        depthLimitBackward = newDepthLimitBackward;
    }

    Vector3 limit(Vector3 point)
    {
        var (centre, arm) = (currentCameraLimitPosition, lockedCameraAxis.LocalPosition);
        // The arm is taken off because the axis hangs that far above the pivot: for a centre at 10
        // and an arm of 3, the pivot is limited round 7.
        if (useHeightLimit) point.Y = within(point.Y, centre.Y - arm.Y, heightLimitLower, heightLimitUpper);
        // Width runs along the direction in which the player moves and depth across it, so X and Z
        // change places between the branches.
        if (lockedView.moveInXAxisOn2_5d)
        {
            if (useWidthLimit) point.X = within(point.X, centre.X - arm.X, widthLimitLeft, widthLimitRight);
            if (useDepthLimit) point.Z = within(point.Z, centre.Z, depthLimitBackward, depthLimitFront);
        }
        else
        {
            if (useWidthLimit) point.Z = within(point.Z, centre.Z, widthLimitLeft, widthLimitRight);
            if (useDepthLimit) point.X = within(point.X, centre.X, depthLimitBackward, depthLimitFront);
        }
        return point;

        // A centre of 10 with 4 below and 6 above allows values from 6 to 16.
        static float within(float value, float centre, float below, float above) => Maths.Clamp(value, centre - below, centre + above);
    }

    /// <summary>A box round the player's collider that moves only when he pushes against a face.</summary>
    public struct FocusArea
    {
        public Vector3 centre;
        /// <summary>Its last shift.</summary>
        public Vector3 velocity;
        public float left, right, top, bottom, front, backward;

        /// <summary>
        /// Width and depth are measured from the middle of the collider, but height from its lowest
        /// point, so the box starts at the player's feet.
        /// </summary>
        public FocusArea(Bounds player, lockedCameraSystem.cameraAxis view)
        {
            (left, right) = (player.Centre.X - view.widthBoundLeft, player.Centre.X + view.widthBoundRight);
            (bottom, top) = (player.Min.Y, player.Min.Y + view.heightBoundTop);
            backward = player.Centre.Z - view.depthBoundBackward;
            front = player.Centre.Z + view.depthBoundFront;
            findCentre();
        }

        public void Update(Bounds player)
        {
            // Each axis is pushed independently, so pressing against one face leaves the other two
            // axes at rest.
            velocity = new(push(ref left, ref right, player.Min.X, player.Max.X), push(ref bottom, ref top, player.Min.Y, player.Max.Y),
                push(ref backward, ref front, player.Min.Z, player.Max.Z));
            findCentre();
        }

        void findCentre() => centre = new Vector3(left + right, bottom + top, backward + front) / 2;

        static float push(ref float lower, ref float upper, float least, float most)
        {
            // A box from 0 to 4 and a player from -1 to 1 give a shift of -1, so it becomes -1 to
            // 3. A player from 0 to 6 does not fit, so the shift is 1 and the box lies at 1 to 5,
            // round his middle at 3.
            var shift = most - least > upper - lower ? (least + most - lower - upper) / 2 // he has no room in it: it stays round his middle
                : least < lower ? least - lower : most > upper ? most - upper : 0;
            (lower, upper) = (lower + shift, upper + shift);
            return shift;
        }
    }

    public Vector3 calculateBoundPosition(bool calculateOnRunTime)
    {
        // Without a collider the player counts as a single point at targetToFollow.
        var player = playerControllerManager && playerControllerManager.mainCollider
            ? playerControllerManager.mainCollider.Bounds : new(targetToFollow.Position, Vector3.Zero);
        if (!calculateOnRunTime) focusArea = new(player, lockedView);
        // Runs for a new box too, which matters where the collider already sticks out of it.
        focusArea.Update(player);
        return focusTargetPosition = focusArea.centre + lockedView.boundOffset;
    }

    // ---- looking after somebody

    /// <summary>x: pitch; y: yaw on the pivot; degrees.</summary>
    public Vector2 currentLockedLimitLookAngle;

    /// <summary>
    /// Only computes the angles into currentLockedLimitLookAngle; the caller has to apply them, as
    /// startFollowing does.
    /// </summary>
    public void calculateLockedCameraLookAtPlayerPosition()
    {
        var (view, eye) = (lockedView, lockedCameraPosition.Position);
        if (view.usePositionOffset) eye += lockedCameraAxis.TransformDirection(view.positionOffset);
        var look = Maths.LookRotation(pointToLookAt(view) - eye).ToEuler();
        // both as angles between -180 and 180, so that a limit never sees a full turn
        var (pitch, yaw) = (Maths.DeltaAngle(0, look.X), Maths.DeltaAngle(lockedCameraPivot.LocalEulerAngles.Y, look.Y));
        if (view.useRotationLimits)
        {
            // With limits of -20 and 40, a pitch of -30 becomes -20 and one of 60 becomes 40.
            pitch = Maths.Clamp(pitch, view.rotationLimitsX.X, pitch < 0 ? 0 : view.rotationLimitsX.Y);
            yaw = Maths.Clamp(yaw, view.rotationLimitsY.X, view.rotationLimitsY.Y);
        }
        currentLockedLimitLookAngle = new(pitch, yaw);
    }

    Vector3 pointToLookAt(lockedCameraSystem.cameraAxis view)
    {
        // A group comes first, then the single custom target, then the player. A list without any
        // existing target falls through to the next choice.
        if (view.lookAtCustomTarget && view.lookAtCustomMultipleTargets && boxRound(view.lookAtCustomMultipleTargetsList, out var group))
            return group.Centre;
        return view.lookAtCustomTarget && view.customTargetToLook ? view.customTargetToLook.Position : targetToFollow.Position;
    }

    /// <summary>
    /// The caller takes the middle of the box, not the average: targets at x 0, 0 and 10 give 5.
    /// </summary>
    static bool boxRound(List<Transform> targets, out Bounds box)
    {
        (box, var found) = (default, false);
        foreach (var target in targets)
        {
            if (!target) continue;
            // The first target starts the box, since growing it from the default one would draw in
            // the world's origin.
            if (found) box.Encapsulate(target.Position);
            else box = new(target.Position, Vector3.Zero);
            found = true;
        }
        return found;
    }
}
