/*
 * Lets the player aim with a screen cursor while the view is fixed, and walks him onto the plane
 * of a side view. The cursor is handed over through setCurrentLockedCameraCursor, which also sets
 * the limits that aimWithCursor later keeps. Both findTargetBelowCursor and aimWithCursor cast a
 * ray through that cursor and leave their result in pointTargetPosition, the first from the aiming
 * point of a target, the second from the surface that was hit. The walk runs as a routine held in
 * fixPlayerZPositionCoroutine, and a new walk stops the one before.
 */
namespace Zelmar;

// The cursor of a fixed view, and the player's way onto the plane of a side view.
public partial class playerCamera
{
    public RectTransform currentLockedCameraCursor;
    /// <summary>
    /// Also the least x and y of the cursor in aimWithCursor, which keeps it its own size away from
    /// the left and lower edges.
    /// </summary>
    public Vector2 currentLockedCameraCursorSize;
    /// <summary>How far on the screen the cursor goes.</summary>
    public float horizontaLimit, verticalLimit;

    public LayerMask layerToCheckPossibleTargetsBelowCursor;
    public SceneObject currentDetectedSurface, currentTargetDetected;
    /// <summary>Where to hit what lies below the cursor.</summary>
    public Transform currentTargetToAim;

    /// <summary>While set, the free cursor is only shown again, and no target is taken.</summary>
    bool settingShowCameraCursorWhenNotAimingBackToActive;
    Routine fixPlayerZPositionCoroutine;
    /// <summary>The player walks onto the plane by himself.</summary>
    public override bool isPlayerMovingOntoPlane() => fixPlayerZPositionCoroutine is { IsRunning: true };

    /// <summary>None puts the last one back where the HUD had it.</summary>
    public void setCurrentLockedCameraCursor(RectTransform newCursor)
    {
        if (newCursor)
        {
            // A cursor of 50 by 50 on a screen of 1920 by 1080 gives limits of 1870 and 1030, so
            // it may move from 50 to 1870 across and from 50 to 1030 in height.
            currentLockedCameraCursorSize = newCursor.Size;
            horizontaLimit = Screen.Width - newCursor.Size.X;
            verticalLimit = Screen.Height - newCursor.Size.Y;
        }
        else if (currentLockedCameraCursor)
        {
            // Must happen while the field still holds the old cursor, because the assignment below
            // drops it.
            currentLockedCameraCursor.AnchoredPosition = Vector2.Zero;
        }
        currentLockedCameraCursor = newCursor;
    }

    void placeCursor(Vector3 point) => hudParts.place(currentLockedCameraCursor, mainCamera.WorldToScreen(point));

    Ray rayThroughCursor() => mainCamera.ScreenRay(new(currentLockedCameraCursor.Position.X, currentLockedCameraCursor.Position.Y));

    /// <summary>Where the player aims: through the cursor of a fixed view, else where the camera looks.</summary>
    public Ray getCameraRaycastDirection() => !isCameraTypeFree() && currentLockedCameraCursor
        ? rayThroughCursor()
        : new(mainCamera.Transform.Position, mainCamera.Transform.Forward);

    /// <summary>On the canvas, from its middle.</summary>
    public Vector2 getIconPosition(Vector3 worldPosition)
    {
        // The viewport runs from 0 to 1. On a canvas of 1920 by 1080, (0.5, 0.5) becomes (0, 0)
        // and (1, 1) becomes (960, 540).
        var view = mainCamera.WorldToViewport(worldPosition);
        return new Vector2(view.X, view.Y) * mainCanvasSizeDelta - halfMainCanvasSizeDelta;
    }

    void findTargetBelowCursor()
    {
        var ray = rayThroughCursor();
        // A miss yields null, which counts as a change of surface below and so clears the target.
        currentDetectedSurface = Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: layerToCheckPossibleTargetsBelowCursor)
            ? hit.Collider.SceneObject : null;
        // The character and its aiming point are looked up only when the surface changes, not on
        // each call over the same object.
        if (currentDetectedSurface != currentTargetDetected)
        {
            currentTargetDetected = currentDetectedSurface;
            // the player himself often stands below the cursor, and is no target
            var aimsAtHimself = currentTargetDetected && applyDamage.getCharacter(currentTargetDetected) == playerControllerGameObject;
            currentTargetToAim = currentTargetDetected && !aimsAtHimself ? applyDamage.getPlaceToShoot(currentTargetDetected) : null;
        }
        // Read again on each call, so the aim follows a target that moves. Without a target
        // pointTargetPosition keeps its former value.
        if (currentTargetToAim) pointTargetPosition = currentTargetToAim.Position;
    }

    // ---- a view that is neither from the side nor from above: the cursor moves over the screen

    void aimWithCursor()
    {
        var cursor = currentLockedCameraCursor;
        // After steering by nav mesh the cursor jumps to the finger or mouse; otherwise the aim
        // input pushes it on from where it is.
        if (usingPlayerNavMeshPreviously)
        {
            if (cameraCanBeUsed) hudParts.place(cursor, new(pointer(), 0));
        }
        else
        {
            if (!setLookDirection) startAimWithCursor();
            cursor.Position += new Vector3(aimInput * lockedView.moveCameraCursorSpeed, 0);
        }

        // The clamp comes after both ways of steering, since the pointer as well as the input can
        // carry the cursor past the limits. The ray is cast from the clamped place.
        var (least, place) = (currentLockedCameraCursorSize, cursor.Position);
        hudParts.place(cursor, new(Maths.Clamp(place.X, least.X, horizontaLimit), Maths.Clamp(place.Y, least.Y, verticalLimit), 0));
        var ray = rayThroughCursor();
        var found = Physics.Raycast(ray.Origin, ray.Direction, out var hit, layerMask: layerToLook);
        // Logs only on the step from a hit to a miss, not for as long as the miss lasts.
        if (!found && cursorMeetsSomething) Log.Write("look at screen point in work position");
        cursorMeetsSomething = found;
        // On a miss the aim goes to a point 200 units along the ray, so there is still a direction
        // to aim in.
        pointTargetPosition = found ? hit.Point : ray.At(farAway);
    }

    const float farAway = 200;
    /// <summary>
    /// Starts as true so that a miss on the very first call is logged too.
    /// </summary>
    bool cursorMeetsSomething = true;

    /// <summary>The first finger, or the mouse.</summary>
    static Vector2 pointer() => Devices.Touches.Count > 0 ? Devices.TouchAt(0).Position : Devices.MousePosition;

    void startAimWithCursor()
    {
        const float near = 3;
        // Set at once, because aimWithCursor starts the aim only while this is false; otherwise
        // the cursor would be put back on each call.
        setLookDirection = true;
        faceLikePlayer();
        // With a target to look at, the cursor keeps its place and the rig is not levelled.
        if (targetToLook) return;
        var (eyes, ahead) = (targetToFollow.Position + targetToFollow.Up, targetToFollow.Forward);
        var seen = Vector3.Zero;
        // Both must succeed: something lies ahead of the player, and its point can be projected
        // onto the screen. Failing either, the cursor goes to a point 3 units ahead of the eyes.
        var found = Physics.Raycast(eyes, ahead, out var hit, layerMask: layerToLook) && hudParts.project(mainCamera, hit.Point, out seen);
        hudParts.place(currentLockedCameraCursor, found ? seen : mainCamera.WorldToScreen(eyes + ahead * near));
        levelRig();
    }

    // ---- the cursor without a weapon

    public void setManualAimState(bool state)
    {
        // Switching off passes null, which also puts the old cursor back to its anchor.
        setCurrentLockedCameraCursor(state && weaponsManager ? weaponsManager.cursorRectTransform : null);
        setMaxDistanceToCameraCenter(true, 100);
        if (state && !isCameraTypeFree()) setLookAtTargetOnLockedCameraState();
        setLookAtTargetState(state, null);
        playerControllerManager.enableOrDisableAiminig(state);
    }

    public void setManualAimStateOnLockedCamera(bool state)
    {
        if (!isCameraTypeFree()) setManualAimState(state);
    }

    /// <summary>A view from above that shows its cursor all the time.</summary>
    public void activateShowCameraCursorWhenNotAimingState()
    {
        activateIconWhenNotAiming = true;
        // The cursor is set before the look state is switched on, the same order as in
        // setManualAimState.
        if (weaponsManager) setCurrentLockedCameraCursor(weaponsManager.cursorRectTransform);
        searchingToTargetOnLockedCamera = true;
        setLookAtTargetState(true, null);
        (moveCameraLimitsXTopDown, moveCameraLimitsYTopDown) = (new(-9, 9), new(-7, 7));
    }

    // ---- the plane of a side view

    /// <summary>Moves the camera nearer to the plane, or farther from it.</summary>
    public void setNewCameraForwardPosition(float newCameraForwardPosition)
    {
        if (!using2_5ViewActive) return;
        // The camera's pose is read before the axis moves, so that hangLensInView receives the old
        // pose and not the shifted one.
        var picture = (mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        // The live position and the stored original get the same new depth, so a later return to
        // the original does not undo it. The depth is Z where the player moves along X, and X
        // where he moves along Z.
        var (arm, original) = (lockedCameraAxis.LocalPosition, lockedView.originalCameraAxisLocalPosition);
        if (moveInXAxisOn2_5d) (arm.Z, original.Z) = (newCameraForwardPosition, newCameraForwardPosition);
        else (arm.X, original.X) = (newCameraForwardPosition, newCameraForwardPosition);
        lockedCameraAxis.LocalPosition = arm;
        lockedView.originalCameraAxisLocalPosition = original;
        hangLensInView(picture);
        lockedCameraMovement(isBeingSetToLocked: true);
    }

    public void movePlayerToDefaultHorizontalValue2_5d()
    {
        const float closeEnough = 0.01f;
        var start = targetToFollow.Position;
        // Only the coordinate across the plane changes; his height and his place along the plane
        // stay as they are.
        var goal = moveInXAxisOn2_5d
            ? start with { Z = originalLockedCameraPivotPosition.Z } : start with { X = originalLockedCameraPivotPosition.X };
        // Stopped even if he already stands close enough, since two walks would both write his
        // position.
        StopRoutine(fixPlayerZPositionCoroutine);
        if (Vector3.Distance(start, goal) > closeEnough)
            fixPlayerZPositionCoroutine = KeepOn(moveOntoPlane(start, goal), on => playerControllerManager.setCanMoveState(!on));
    }

    IEnumerator moveOntoPlane(Vector3 start, Vector3 goal)
    {
        const float lingers = 0.6f;
        var (view, player) = (lockedView, targetToFollow);
        playerControllerManager.resetPlayerControllerInput();
        playerControllerManager.resetOtherInputFields();

        var facing = player.Rotation;
        // Without the turn this equals facing, and the loop then leaves his rotation alone.
        var turned = view.rotatePlayerToward2dCameraOnTriggerEnter ? Quaternion.Euler(player.Up * yawTowardsView(view)) : facing;
        // A distance of 2 at a speed of 4 takes 0.5 seconds; a frame of 0.1 seconds then adds 0.2
        // to share.
        var seconds = Maths.Divide(Vector3.Distance(start, goal), view.adjustPlayerPositionToFixed2_5dPosition);
        for (var share = 0f; share < 1;)
        {
            // Capped at 1 so that the last step lands exactly on the goal. A duration of zero gets
            // there in a single step.
            share = seconds > 0 ? MathF.Min(share + getCurrentDeltaTime() / seconds, 1) : 1;
            player.Position = Maths.Lerp(start, goal, share);
            if (turned != facing) player.Rotation = Maths.Slerp(facing, turned, share);
            yield return null;
        }
        // The routine counts as running until the camera has come to rest, or for another 0.6
        // seconds if it is not moving.
        if (lockedCameraMoving)
            while (lockedCameraMoving) yield return null;
        else yield return Wait.Seconds(lingers);
    }

    float yawTowardsView(lockedCameraSystem.cameraAxis view)
    {
        // On a plane along Z the yaw is 180. Along X the sign tells on which side of his forward
        // direction the view lies: left gives -90, right 90.
        if (!moveInXAxisOn2_5d) return 180;
        return Maths.SignedAngle(targetToFollow.Forward, view.axis.Position - targetToFollow.Position, targetToFollow.Up) < 0 ? -90 : 90;
    }
}
