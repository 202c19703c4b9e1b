/*
 * Turns look input, or the place of a target, into the point at which a player aims in a fixed
 * view. updateLockedAim chooses between side view, view from above and free cursor, and
 * setLookDirection carries the state between its passes: the first aiming pass copies the view's
 * limits and places the point, later ones move it, limit it and put the cursor there. When aiming
 * stops, endAim runs once and restAim takes over. The point hangs below lookCameraPivot, so it is
 * limited in local coordinates, while targets and steps of input are applied in world space.
 */
namespace Zelmar;

// Aiming in a fixed view: a point moves in the plane of the picture, or a cursor over it, and the rig turns to what it points at.
public partial class playerCamera
{
    // ---- the parts of the aim, below the view's pivot
    public Transform lookCameraParent;
    /// <summary>
    /// Carries the height of the aim; its parent carries the turn of the arm. The limits are
    /// measured from here.
    /// </summary>
    public Transform lookCameraPivot;
    /// <summary>The point aimed at.</summary>
    public Transform lookCameraDirection;
    /// <summary>The same, held to a few directions.</summary>
    public Transform clampAimDirectionTransform;
    /// <summary>
    /// In the side view it swings between the plane's two ways, and aimInSteps reads from it which
    /// side is ahead.
    /// </summary>
    public Transform lookDirectionTransform;

    // ---- how far it goes; copied from the view as an aim begins
    public Vector2 moveCameraLimitsX2_5d, moveCameraLimitsY2_5d;
    public bool useCircleCameraLimit2_5d;
    /// <summary>
    /// The first is the radius in use, the second the view's own. Scaling starts from the second on
    /// each pass, so the growth does not add up.
    /// </summary>
    public float circleCameraLimit2_5d, originalCircleCameraLimit2_5d;
    public Vector2 moveCameraLimitsXTopDown, moveCameraLimitsYTopDown;
    public bool useCircleCameraLimitTopDown;
    public float circleCameraLimitTopDown, originalCircleCameraLimitTopDown;

    public bool clampAimDirections;
    /// <summary>2, 4 or 8.</summary>
    public int numberOfAimDirections = 8;
    /// <summary>Closer to the middle than this, it points straight ahead.</summary>
    public float minDistanceToCenterClampAim = 1.2f;

    /// <summary>The aim's height above the player's feet, from above.</summary>
    public float customPivotOffset, extraPivotOffset;

    /// <summary>The aim has found its first point.</summary>
    public bool setLookDirection;
    /// <summary>
    /// From the side, the last step of input; from above, the box edge or corner chosen by
    /// diagonalAim. Zeroed while the player does not aim.
    /// </summary>
    Vector3 currentCameraMovementPosition;
    /// <summary>
    /// Kept up to date only while he does not aim, so an aim from above starts out along the way he
    /// faced before it.
    /// </summary>
    Vector3 targetToFollowForward;

    public Transform getCurrentLookDirection2_5d() => lookCameraDirection;
    public Transform getCurrentLookDirectionTopDown() => lookCameraDirection;
    /// <summary>
    /// Lasts until a side view is entered, since prepareSideView copies the view's own setting over
    /// it.
    /// </summary>
    public void setClampAimDirectionsState(bool state) => clampAimDirections = state;

    /// <summary>
    /// Zero input does not stop the aim: the point is still limited and the cursor still placed.
    /// </summary>
    Vector2 aimInput => cameraCanBeUsed && !lookingAtFixedTarget ? lookInput : Vector2.Zero;

    void updateLockedAim()
    {
        if (isAiming)
        {
            if (!currentLockedCameraCursor) return;
            if (using2_5ViewActive) aimFromTheSide();
            else if (useTopDownView) aimFromAbove();
            else aimWithCursor();
            return;
        }
        // The flag is cleared right after, so endAim runs in the first pass without aim and not in
        // the following ones.
        if (setLookDirection) endAim();
        setLookDirection = false;
        currentCameraMovementPosition = Vector3.Zero;
        // While the picture glides to a view, the rig is not turned here.
        if (!lockedCameraMoving) restAim();
        targetToFollowForward = targetToFollow.Forward;
    }

    /// <summary>A view that is entered while the player aims begins the aim anew.</summary>
    void startAimAfresh(lockedCameraSystem.cameraAxis view)
    {
        // Set although nobody aims: the next pass of updateLockedAim then goes through endAim,
        // which brings up the cursor.
        setLookDirection = !isAiming && view.useTopDownView && view.showCameraCursorWhenNotAiming;
        if (!isAiming || !currentLockedCameraCursor) return;
        setLookAtTargetOnLockedCameraState();
        setLookAtTargetState(true, null);
    }

    void endAim()
    {
        if (using2_5ViewActive)
        {
            // From the side the point returns to the pivot altogether. From above it keeps its
            // height, because startAimFromAbove goes on from that.
            lookCameraDirection.LocalPosition = Vector3.Zero;
            faceLikePlayer();
        }
        else if (useTopDownView)
        {
            if (lockedView.showCameraCursorWhenNotAiming) showCursorAgain();
            else lookCameraDirection.LocalPosition = new(0, lookCameraDirection.LocalPosition.Y, 0);
        }
    }

    void restAim()
    {
        if (using2_5ViewActive) faceLikePlayer();
        else if (useTopDownView) restAimFromAbove();
    }

    void faceLikePlayer() => playerCameraTransform.Rotation = targetToFollow.Rotation;

    void levelRig()
    {
        pivotCameraTransform.LocalRotation = Quaternion.Identity;
        lookAngle = Vector2.Zero;
    }

    // ---- from the side

    /// <summary>In the plane: to the side, and up.</summary>
    Vector2 inPlane(Vector3 point) => new(moveInXAxisOn2_5d ? point.X : point.Z, point.Y);
    /// <summary>
    /// The way back from inPlane, with the missing coordinate taken from depthOf. In a plane along
    /// z, point (3, 1) and depthOf (7, 0, 0) give (7, 1, 3).
    /// </summary>
    Vector3 fromPlane(Vector2 point, Vector3 depthOf) =>
        moveInXAxisOn2_5d ? new(point, depthOf.Z) : new(depthOf.X, point.Y, point.X);

    Vector3 sideOfAimPivot => moveInXAxisOn2_5d ? lookCameraPivot.Right : lookCameraPivot.Forward;

    void aimFromTheSide()
    {
        const float settles = 0.01f, turns = 5;
        if (Time.Now < lastTimeAiming + settles) return;
        var aim = lookCameraDirection;
        // Must come before the point is moved, since it copies the limits that limitFromTheSide
        // uses below.
        if (!setLookDirection) startAimFromTheSide();

        // A target sets the point directly, without limits; only the depth stays as it was.
        if (targetToLook) aim.Position = fromPlane(inPlane(targetToLook.Position), depthOf: aim.Position);
        else
        {
            // A step for each pass: input 0.5 at a cursor speed of 0.1 moves the point by 0.05.
            var input = aimInput * lockedView.moveCameraCursorSpeed;
            currentCameraMovementPosition = sideAxis * (lockedView.reverseMovementDirection ? -input.X : input.X) + Vector3.Up * input.Y;
            aim.Position += currentCameraMovementPosition;
            aim.LocalPosition = fromPlane(limitFromTheSide(inPlane(aim.LocalPosition)), depthOf: aim.LocalPosition);
        }
        var inSteps = clampAimDirections && !targetToLook;
        // The stepped point is a separate transform. The free point keeps its place, so small
        // movements add up until they reach the next step.
        if (inSteps) clampAimDirectionTransform.LocalPosition = fromPlane(aimInSteps(), depthOf: aim.LocalPosition);

        pointTargetPosition = inSteps ? clampAimDirectionTransform.Position : aim.Position;
        placeCursor(pointTargetPosition);
        // Turns by a share of what is left, a tenth per pass at 0.02 seconds. After the aim
        // crosses to the other side, the swing of 180 degrees passes its middle in the seventh
        // pass, and only then does aimInSteps change sides.
        lookDirectionTransform.LocalRotation = Maths.Slerp(lookDirectionTransform.LocalRotation,
            Quaternion.Euler(getLookDirectionTransformRotationValue(aim.Position - lookDirectionTransform.Position)),
            getCurrentDeltaTime() * turns);
    }

    /// <summary>Puts the aim at the side to which the player faces.</summary>
    void startAimFromTheSide()
    {
        var (view, aim) = (lockedView, lookCameraDirection);
        (moveCameraLimitsX2_5d, moveCameraLimitsY2_5d) = (view.moveCameraLimitsX2_5d, view.moveCameraLimitsY2_5d);
        useCircleCameraLimit2_5d = view.useCircleCameraLimit2_5d;
        circleCameraLimit2_5d = originalCircleCameraLimit2_5d = view.circleCameraLimit2_5d;

        if (!targetToLook)
        {
            var ahead = Vector3.Dot(targetToFollow.Forward, sideOfAimPivot) > 0;
            // With limits of -3 and 3 the point starts at 3 if the player faces along the pivot's
            // side axis, else at -3, level with the pivot.
            currentCameraMovementPosition.X = ahead ? moveCameraLimitsX2_5d.Y : moveCameraLimitsX2_5d.X;
            aim.LocalPosition = fromPlane(new(currentCameraMovementPosition.X, 0), depthOf: aim.LocalPosition);
        }
        levelRig();
        setLookDirection = true;
        // Before the next line, which reads the rig's forward. That one sets the direction at once
        // instead of swinging, so the first stepped aim already has the right side.
        faceLikePlayer();
        lookDirectionTransform.LocalEulerAngles = getLookDirectionTransformRotationValue(playerCameraTransform.Forward);
        clampAimDirectionTransform.LocalPosition = aim.LocalPosition;
    }

    /// <summary>Which of the plane's two ways a direction has, as Euler angles.</summary>
    public Vector3 getLookDirectionTransformRotationValue(Vector3 forwardDirection)
    {
        // Measured against the axes of the aim point, not the world's. A direction straight across
        // the plane gives 0 and counts as along.
        var along = Vector3.Dot(forwardDirection, moveInXAxisOn2_5d ? lookCameraDirection.Right : lookCameraDirection.Forward) >= 0;
        return new(0, moveInXAxisOn2_5d ? along ? 90 : -90 : along ? 0 : -180, 0);
    }

    Vector2 aimInSteps()
    {
        var aim = lookCameraDirection;
        var ahead = Vector3.Dot(lookDirectionTransform.Forward, sideOfAimPivot) > 0;
        var (x, y) = (moveCameraLimitsX2_5d, moveCameraLimitsY2_5d);
        var side = ahead ? x.Y : x.X;

        // how far it points up, whichever way the player faces
        var way = inPlane(lookCameraPivot.InverseTransformDirection(aim.Position - lookDirectionTransform.Position));
        // Mirrored when the player faces the other way, so straight ahead is 0 degrees on both
        // sides: facing back, a way of (-1, 1) gives 45, just as (1, 1) does facing forward.
        var angle = MathF.Atan2(way.Y, ahead ? way.X : -way.X) * Maths.Rad2Deg;
        var steep = aim.LocalPosition.Length() < minDistanceToCenterClampAim ? 0 : MathF.Abs(angle);
        var vertical = angle > 0 ? y.Y : y.X;
        // With limits of -3 and 3, facing forward and eight directions, 20 degrees gives (3, 0),
        // 45 gives (3, 3) and 80 gives (0, 3). With four, 45 degrees is already straight up. Any
        // other count than 2, 4 or 8 leaves the point at the pivot.
        return numberOfAimDirections switch
        {
            2 => new(side, 0),
            4 => steep >= 45 ? new(0, vertical) : new(side, 0),
            8 => steep < 30 ? new(side, 0) : new(steep is > 30 and < 60 ? side : 0, vertical),
            _ => Vector2.Zero,
        };
    }

    Vector2 limitFromTheSide(Vector2 point)
    {
        var view = lockedView;
        if (!useCircleCameraLimit2_5d)
            return new(Maths.Clamp(point.X, moveCameraLimitsX2_5d.X, moveCameraLimitsX2_5d.Y),
                Maths.Clamp(point.Y, moveCameraLimitsY2_5d.X, moveCameraLimitsY2_5d.Y));
        if (view.scaleCircleCameraLimitWithDistanceToCamera2_5d)
            circleCameraLimit2_5d = scaledCircle(originalCircleCameraLimit2_5d, view.circleCameraLimitScaleClamp2_5d);
        return onCircle(point, circleCameraLimit2_5d, circleCameraLimit2_5d, view.moveReticleInFixedCircleRotation2_5d);
    }

    /// <summary>The farther the view has drawn back, the larger the circle for the aim.</summary>
    float scaledCircle(float radius, Vector2 limits)
    {
        const float share = 0.5f;
        // Radius 3 with the camera moved by 4 gives 5, which limits of (2, 4) cut to 4. Limits of
        // zero mean that nothing is cut.
        radius += lockedCameraZoomMovingCameraValue * share;
        return limits == Vector2.Zero ? radius : Maths.Clamp(radius, limits.X, limits.Y);
    }

    /// <summary>
    /// Either held on the rim or only kept from going beyond it: on a rim of 2, (3, 4) becomes
    /// (1.2, 1.6). A point in the very middle has no direction to normalize and stays there.
    /// </summary>
    static Vector2 onCircle(Vector2 point, float most, float radius, bool always) =>
        always && point != Vector2.Zero ? Vector2.Normalize(point) * radius : Maths.ClampLength(point, most);

    // ---- from above

    void aimFromAbove()
    {
        // First, because it moves and turns the parents of the point, and the world positions used
        // below depend on them.
        raiseAim();
        if (!setLookDirection) startAimFromAbove();
        moveAimFromAbove(aimInput);
        var view = lockedView;
        var place = lookCameraDirection.LocalPosition;
        var point = new Vector2(place.X, place.Z);
        // A target may lie outside the limits; only a point moved by input is held back.
        if (!targetToLook) point = limitFromAbove(point, useCircleCameraLimitTopDown, view);
        pointFromAbove(new(point.X, place.Y, point.Y));
    }

    /// <summary>The cursor may be seen all the time.</summary>
    void restAimFromAbove()
    {
        var view = lockedView;
        if (view.showCameraCursorWhenNotAiming && currentLockedCameraCursor)
        {
            raiseAim();
            moveAimFromAbove(aimInput);
            var place = lookCameraDirection.LocalPosition;
            // The resting cursor is held to the box even if the view limits its aim to a circle.
            var point = limitFromAbove(new(place.X, place.Z), inCircle: false, view);
            pointFromAbove(new(point.X, place.Y, point.Y));
            return;
        }
        var armed = playerControllerManager.isPlayerUsingMeleeWeapons();
        // Unless he strafes with melee weapons, the rig faces as he does. The exception is a
        // player without melee weapons who looks at a target: his rig is left as it is.
        if (!armed || !playerControllerManager.isStrafeModeActive())
        {
            if (armed || !isPlayerLookingAtTarget()) faceLikePlayer();
            return;
        }
        var holdsTarget = isPlayerLookingAtTarget() && targetToLook;
        if (!view.showCameraCursorWhenNotAiming) useMouseInputToRotateCameraHorizontally = !holdsTarget;
        // The zero input has no effect here, since with a target the point goes straight to it.
        // Without one the rig takes the turn of the frame by which the player walks.
        if (holdsTarget) moveAimFromAbove(Vector2.Zero);
        else playerCameraTransform.Rotation = lockedMainCameraTransform.Rotation;
    }

    void raiseAim()
    {
        var view = lockedView;
        if (view.useCustomPivotHeightOffset)
        {
            // Taken afresh from the view on each pass, so the eased extra below is added once and
            // does not pile up. With the stick at rest the extra eases back to 0.
            customPivotOffset = view.customPivotOffset;
            if (view.useOldSchoolAim)
            {
                var raw = playerInput ? playerInput.getPlayerRawMovementAxis().Y : 0;
                extraPivotOffset = Maths.Lerp(extraPivotOffset, raw > 0 ? view.aimOffsetUp : raw < 0 ? view.aimOffsetDown : 0,
                    getCurrentDeltaTime() * view.aimOffsetChangeSpeed);
                customPivotOffset += extraPivotOffset;
            }
            lookCameraPivot.LocalPosition = Vector3.Up * customPivotOffset;
        }
        // Turns the aim's box with the arm, so that input and limits follow the view.
        lookCameraParent.LocalRotation = lockedCameraAxis.LocalRotation;
    }

    void startAimFromAbove()
    {
        var (view, aim) = (lockedView, lookCameraDirection);
        (moveCameraLimitsXTopDown, moveCameraLimitsYTopDown) = (view.moveCameraLimitsXTopDown, view.moveCameraLimitsYTopDown);
        useCircleCameraLimitTopDown = view.useCircleCameraLimitTopDown;
        circleCameraLimitTopDown = originalCircleCameraLimitTopDown = view.circleCameraLimitTopDown;

        faceLikePlayer();
        setLookDirection = true;
        // No starting point is needed, as moveAimFromAbove puts the point on the target in the
        // same pass.
        if (targetToLook) return;
        if (view.use8DiagonalAim)
        {
            var start = diagonalAim(targetToFollow.EulerAngles.Y + view.extraTopDownYRotation);
            currentCameraMovementPosition = new(start, 0);
            // Halfway to the edge: with limits of 4 and 3, a yaw of 30 degrees chooses the corner
            // (4, 3) and starts at (2, 1.5).
            aim.LocalPosition = new(start.X / 2, aim.LocalPosition.Y, start.Y / 2);
            return;
        }
        const float ahead = 4;
        var place = targetToFollow.Position + targetToFollowForward * ahead;
        aim.Position = new(place.X, aim.Position.Y, place.Z);
    }

    /// <summary>The corner or side of the box that the player faces; right between two the last one holds.</summary>
    Vector2 diagonalAim(float playerYaw)
    {
        // Folds the yaw to the range around 0, so that 350 becomes -10 and counts as straight
        // ahead, and the sign tells right from left.
        var yaw = Maths.DeltaAngle(0, playerYaw);
        var (x, y) = (moveCameraLimitsXTopDown, moveCameraLimitsYTopDown);
        var side = yaw > 0 ? x.Y : x.X;
        return MathF.Abs(yaw) switch
        {
            <= 22.5f => new(0, y.Y),
            < 45 => new(side, y.Y),
            > 45 and < 135 => new(side, 0),
            > 135 and < 157.5f => new(side, y.X),
            >= 157.5f => new(0, y.X),
            _ => new(currentCameraMovementPosition.X, currentCameraMovementPosition.Y),
        };
    }

    void moveAimFromAbove(Vector2 input)
    {
        var aim = lookCameraDirection;
        // Only the ground position of the target is taken; the point stays at the height of the
        // aim.
        if (targetToLook) aim.Position = new(targetToLook.Position.X, aim.Position.Y, targetToLook.Position.Z);
        else aim.Position += aim.TransformDirection(new Vector3(input.X, 0, input.Y) * lockedView.moveCameraCursorSpeed);
    }

    Vector2 limitFromAbove(Vector2 point, bool inCircle, lockedCameraSystem.cameraAxis view)
    {
        if (!inCircle)
            return new(Maths.Clamp(point.X, moveCameraLimitsXTopDown.X, moveCameraLimitsXTopDown.Y),
                Maths.Clamp(point.Y, moveCameraLimitsYTopDown.X, moveCameraLimitsYTopDown.Y));
        if (view.scaleCircleCameraLimitWithDistanceToCamera)
            circleCameraLimitTopDown = scaledCircle(originalCircleCameraLimitTopDown, view.circleCameraLimitScaleClamp);
        return onCircle(point, circleCameraLimitTopDown, originalCircleCameraLimitTopDown, view.moveReticleInFixedCircleRotationTopDown);
    }

    void pointFromAbove(Vector3 place)
    {
        lookCameraDirection.LocalPosition = place;
        // Lowers what the cursor shows, not the aim point itself, so the offset does not add up
        // over the passes. A negative offset counts as 0.
        pointTargetPosition = lookCameraDirection.Position - Vector3.Up * MathF.Max(lockedView.reticleOffset, 0);
        placeCursor(pointTargetPosition);
        // Last, when the cursor already stands at its new place.
        if (lockedView.checkPossibleTargetsBelowCursor) findTargetBelowCursor();
    }
}
