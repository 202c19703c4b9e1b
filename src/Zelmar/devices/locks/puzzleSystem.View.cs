/*
 * Swings the camera around the station with two nested transforms, the pivot for sideways and the
 * point below it for the tilt. OnStart calls rememberView before anything has moved them, OnFrame
 * calls lookAround while the station is used, and resetView restores the start when it is left.
 * lookAngle holds the whole turn so far, and both transforms are written from it.
 */
namespace Zelmar;

/// <summary>Looking at the station from all sides, with the keys or the stick.</summary>
public partial class puzzleSystem
{
    public bool rotateAroundPointEnabled;
    /// <summary>Degrees for each frame of a full stick.</summary>
    public float rotateAroundPointSpeed;
    /// <summary>Turned sideways; below it hangs the point that is tilted, and the camera on that.</summary>
    public Transform rotationPointPivot;
    public Transform rotationPointCamera;
    public Transform cameraPosition;
    public bool useVerticalRotationLimit;
    public Vector2 verticalRotationLimit = new(-90, 90);
    public bool useHorizontalRotationLimit;
    public Vector2 horizontalRotationLimit = new(-90, 90);

    Quaternion originalRotationPointPivotRotation, oriinalRotationPointCameraRotation;
    /// <summary>Sideways, and up.</summary>
    Vector2 lookAngle;

    void rememberView()
    {
        if (rotationPointPivot) originalRotationPointPivotRotation = rotationPointPivot.LocalRotation;
        if (rotationPointCamera) oriinalRotationPointCameraRotation = rotationPointCamera.LocalRotation;
    }

    void resetView()
    {
        // Has to go back together with the transforms, or the next lookAround would jump to the
        // old view.
        lookAngle = Vector2.Zero;
        if (rotationPointPivot) rotationPointPivot.LocalRotation = originalRotationPointPivotRotation;
        if (rotationPointCamera) rotationPointCamera.LocalRotation = oriinalRotationPointCameraRotation;
    }

    void lookAround()
    {
        // Turning a piece uses the same movement axis, so the view holds still meanwhile.
        if (!rotateAroundPointEnabled || rotatingObject || !rotationPointPivot || !rotationPointCamera) return;
        var turn = user.mainPlayerInputManager.getPlayerMovementAxis() * (rotateAroundPointSpeed * ZLM_Utils.nominalFrames);
        lookAngle = new(limit(lookAngle.X - turn.X, useHorizontalRotationLimit, horizontalRotationLimit),
            limit(lookAngle.Y + turn.Y, useVerticalRotationLimit, verticalRotationLimit));
        rotationPointPivot.LocalRotation = Quaternion.Euler(0, lookAngle.X, 0);
        rotationPointCamera.LocalRotation = Quaternion.Euler(lookAngle.Y, 0, 0);
    }

    /// <summary>
    /// With a range of -90 to 90, 100 becomes 90. Without a limit the angle wraps and keeps its
    /// sign: 370 becomes 10 and -370 becomes -10.
    /// </summary>
    static float limit(float angle, bool isLimited, Vector2 range) => isLimited ? Math.Clamp(angle, range.X, range.Y) : angle % 360;
}
