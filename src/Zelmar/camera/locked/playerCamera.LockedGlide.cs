namespace Zelmar;

// How the picture gets into a fixed view and out of it.
public partial class playerCamera
{
    void hangLensInView((Vector3 position, Quaternion rotation) picture)
    {
        if (lockedLens is not { isRunning: true }) lockedLens = lendLens(lockedCameraPosition, recalled: null, lensUse.view);
        else lockedLens.moveTo(lockedCameraPosition);
        if (lockedLens.hasLens) mainCamera.Transform.SetPositionAndRotation(picture.position, picture.rotation);
    }

    void moveToView(bool smoothly, float fieldOfView)
    {
        if (smoothly) lockedCameraMovement(isBeingSetToLocked: true);
        else
        {
            stopLockedCameraMovementCoroutine();
            if (lockedLens.hasLens) settleLens(0);
            lockedCameraChanged = true;
        }
        changeFieldOfView(fieldOfView, atOnce: !smoothly);
    }

    float fieldOfViewOf(lockedCameraSystem.cameraAxis view) => view.useDifferentCameraFov
        ? view.fovValue
        : (playerCameraStates.FindLast(state => state.Name == defaultLockedCameraStateName) ?? lerpState).initialFovValue;

    void changeFieldOfView(float value, bool atOnce)
    {
        if (!atOnce)
        {
            setMainCameraFov(value, zoomSpeed);
            return;
        }
        stopCameraFovStartAndEndCoroutine();
        stopFovChangeCoroutine();
        quickChangeFovValue(value);
    }

    /// <summary>The picture stays where it is in the world.</summary>
    void putLensOutsideOfPivot()
    {
        if (!putCameraOutsideOfPivotTransform)
            putCameraOutsideOfPivotTransform =
                new SceneObject("Put Camera Outside Of Pivot Transform", lockedCameraElementsParent).Transform;
        putCameraOutsideOfPivotTransform.SetPositionAndRotation(mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        lockedLens.moveTo(putCameraOutsideOfPivotTransform);
    }

    public void lockedCameraMovement(bool isBeingSetToLocked)
    {
        stopRotateLockedCameraFixedRotationAmount();
        stopLockedCameraMovementCoroutine();
        lockedCameraMoving = true;
        lockedCameraCoroutine = StartRoutine(lockedCameraMovementCoroutine(isBeingSetToLocked));
    }

    public void stopLockedCameraMovementCoroutine()
    {
        lockedCameraMoving = false;
        StopRoutine(lockedCameraCoroutine);
    }

    IEnumerator lockedCameraMovementCoroutine(bool isBeingSetToLocked)
    {
        var lens = mainCamera.Transform;
        var (parent, position, rotation) = (lens.Parent, lens.LocalPosition, lens.LocalRotation);
        var speed = currentLockedCameraAxisInfo.cameraTransitionSpeed;
        for (var share = speed > 0 ? 0f : 1; share < 1;)
        {
            share = MathF.Min(share + getCurrentDeltaTime() * speed, 1);
            // somebody else may have the lens by now
            if (lens.Parent == parent) cameraGlide.bringHome(lens, position, rotation, lensRest, Maths.Ease(share));
            if (isAiming) seeFreelyOnWayOut();
            yield return null;
        }
        if (lens.Parent == parent) lens.SetLocalPositionAndRotation(lensRest, Quaternion.Identity);
        lockedCameraMoving = false;
        if (isBeingSetToLocked) lockedCameraChanged = true;
        else seeFreelyOnWayOut();
    }

    /// <summary>
    /// The player is free of the fixed view: when the picture has arrived, or earlier if he aims or takes a target. Then the picture glides
    /// on.
    /// </summary>
    void seeFreelyOnWayOut()
    {
        if (!leavingLockedCamera) return;
        endLockedType();
        // he may have stood up or begun to swim since the way home began
        if (!driving && currentStateName != stateNow()) setCameraState(stateNow());
    }
}
