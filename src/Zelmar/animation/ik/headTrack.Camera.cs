/*
 * Turns the camera's view into something for the head to look at. cameraSight gives the point,
 * whether it is in range and the weights, or null when the camera is not to be followed. If the
 * point is out of range it can offer a second one instead, which placeOppositePoint swings around
 * on its parent arm. lookingAtRight remembers the side between calls, so that the head does not
 * flip to and fro when the camera stands in front.
 */
namespace Zelmar;

/// <summary>Looking where the camera looks; and back at the camera, when that would wring the neck.</summary>
public partial class headTrack
{
    public bool lookInCameraDirection;
    public Transform cameraTargetToLook;
    public Vector2 cameraRangeAngleX = new(-90, 90);
    public Vector2 cameraRangeAngleY = new(-90, 90);
    public float cameraHeadWeight = 1;
    public float cameraBodyWeight = 0.4f;
    public float cameraBodyWeightTarget;
    public float cameraBodyWeightSpeed = 2;
    /// <summary>A camera whose pivot has left the character is not followed.</summary>
    public float maxDistanceToHeadToLookAtCameraTarget = 1;

    public bool lookInOppositeDirectionOutOfRange;
    public Transform oppositeCameraTargetToLook;
    /// <summary>Is turned to place the point above.</summary>
    public Transform oppositeCameraTargetToLookParent;
    public float oppositeCameraParentRotationSpeed;
    /// <summary>Degrees by which the camera must pass the front before the head changes sides.</summary>
    public float lookInOppositeDirectionExtraRange = 20;

    /// <summary>A character that runs towards the camera looks over its shoulder.</summary>
    public bool lookBehindIfMoving;
    public float lookBehindRotationSpeed;
    public bool useDeadZone;
    public float deadZoneLookBehind = 10;

    public bool lookingAtRight = true;
    public float currentHorizontalAngle;

    float originalCameraBodyWeight;
    bool originalLookInOppositeDirectionOutOfRangeValue;

    sight? cameraSight()
    {
        var view = playerCameraManager;
        if (!lookInCameraDirection || !view || !cameraTargetToLook || !head || playerControllerManager.lockedCameraActive) return null;
        if (!view.isCurrentCameraStateHeadTrackActive()) return null;
        if (Vector3.Distance(head.Position, view.pivotCameraTransform.Position) >= maxDistanceToHeadToLookAtCameraTarget) return null;

        var point = cameraTargetToLook.Position;
        // Uses the body weight as it was before this call's easing. The easing goes on only in
        // calls that get past the checks above.
        var ahead = new sight(point, isInRange(point, cameraRangeAngleX, cameraRangeAngleY), cameraHeadWeight, cameraBodyWeight);
        cameraBodyWeight = Maths.Lerp(cameraBodyWeight, cameraBodyWeightTarget, cameraBodyWeightSpeed * Time.Delta);

        // The replacement point is declared in range without a test of its own.
        var looksBack = !ahead.inRange && lookInOppositeDirectionOutOfRange && oppositeCameraTargetToLook;
        return looksBack ? ahead with { position = oppositeCameraTargetToLook.Position, inRange = true } : ahead;
    }

    void placeOppositePoint()
    {
        var angle = Maths.SignedAngle(Transform.Forward, playerCameraManager.playerCameraTransform.Forward, Transform.Up);
        // Near 180 degrees the sign flips with the slightest movement, so the side is kept there:
        // with an extra range of 20 it changes only below 160 degrees.
        if (angle != 0 && MathF.Abs(angle) < 180 - lookInOppositeDirectionExtraRange) lookingAtRight = angle > 0;
        // Turns the camera's angle into one from the front: 150 gives 30, -150 gives -30, 180
        // gives 0. At exactly 0 the remembered side chooses between -180 and 180.
        currentHorizontalAngle = angle > 0 || angle == 0 && !lookingAtRight ? 180 - angle : -(angle + 180);

        var speed = oppositeCameraParentRotationSpeed;
        var offCentre = MathF.Abs(currentHorizontalAngle);
        if (lookBehindIfMoving && offCentre < 30 && playerControllerManager.verticalInput < -0.5f)
        {
            speed = lookBehindRotationSpeed;
            // At a camera angle of 165 the head is 15 off centre, outside a dead zone of 10, and
            // goes to the limit of the remembered side, 90 or -90 by default. Inside the dead zone
            // it keeps its angle, though at the look-behind speed.
            if (!useDeadZone || offCentre > deadZoneLookBehind)
                currentHorizontalAngle = lookingAtRight ? cameraRangeAngleY.Y : cameraRangeAngleY.X;
        }

        var arm = oppositeCameraTargetToLookParent;
        var wanted = Quaternion.Euler(playerCameraManager.pivotCameraTransform.LocalEulerAngles.X, currentHorizontalAngle, 0);
        arm.LocalRotation = Maths.Lerp(arm.LocalRotation, wanted, Time.Delta * speed);
    }

    /// <summary>
    /// Sets the goal; cameraSight eases the weight towards it.
    /// </summary>
    public void setCameraBodyWeightValue(float newValue) => cameraBodyWeightTarget = newValue;
    public void setOriginalCameraBodyWeightValue() => cameraBodyWeightTarget = originalCameraBodyWeight;
    public void setLookInOppositeDirectionOutOfRangeValue(bool state) => lookInOppositeDirectionOutOfRange = state;
    public void setOriginalLookInOppositeDirectionOutOfRangeValue() =>
        lookInOppositeDirectionOutOfRange = originalLookInOppositeDirectionOutOfRangeValue;
}
