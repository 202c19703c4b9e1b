/*
 * Turns and places an orbiting camera from look input, through three transforms: this object sits
 * on the target and takes the yaw, pivotTransform takes the pitch, and cameraTransform slides
 * along its local z. setCameraActiveState starts or stops a routine that calls updateSystem once
 * per frame. Yaw step, pitch and distance are kept between frames, so each update eases on from
 * the last one. OnStart has to measure the camera's distance before updateSystem can place the
 * camera.
 */
namespace Zelmar;

/// <summary>The camera that orbits a remotely controlled object.</summary>
public class overrideCameraController : Component
{
    public bool cameraControllerEnabled = true;
    public Transform targetToFollow;
    public Transform pivotTransform;
    public Transform cameraTransform;
    public overrideInputManager overrideInput;
    public bool cameraActive;

    /// <summary>Of the pitch.</summary>
    public Vector2 xLimits;
    /// <summary>Degrees per unit of look input.</summary>
    public float rotationSpeed = 10;
    public float cameraRotationSpeedVertical = 5;
    public float cameraRotationSpeedHorizontal = 5;

    /// <summary>What the camera keeps clear of.</summary>
    public LayerMask layer;
    public float clipCastRadius;
    /// <summary>Seconds in which it eases back out.</summary>
    public float backClipSpeed;

    public float controllerRadius = 2;
    /// <summary>The player comes back there, not where the object is.</summary>
    public bool reapearInCertainPosition;
    public Transform positionToReapear;

    /// <summary>x: this frame's yaw; y: the pitch.</summary>
    Vector2 lookAngle;
    /// <summary>
    /// The eased yaw step in degrees, applied anew each frame; after the input stops it fades
    /// towards zero, so a turn runs out softly.
    /// </summary>
    float currentCameraUpRotation;
    float originalCameraDistance, currentCameraDistance, cameraSpeed;
    Routine updateCoroutine;

    protected override void OnStart()
    {
        // Only the length of the offset counts: a camera at (0, 3, -4) gives 5, and updateSystem
        // then puts it at (0, 0, -5) if nothing is in the way.
        if (cameraTransform) currentCameraDistance = originalCameraDistance = cameraTransform.LocalPosition.Length();
    }

    public Transform getCameraTransform() => cameraTransform;
    public bool isCameraControllerEnabled() => cameraControllerEnabled;
    public float getControllerRadius() => controllerRadius;
    public bool reapearInCertainPositionActive() => reapearInCertainPosition;
    public Vector3 getPositionToReapear() => positionToReapear ? positionToReapear.Position : Vector3.Zero;
    public void resetLocalRotationPosition() => Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    public void resetRotation(Quaternion newRotation) => Transform.EulerAngles = new(0, newRotation.ToEuler().Y, 0);

    /// <summary>
    /// True frees the rig from its parent and puts it on the target; false hangs it under the
    /// target without moving it there.
    /// </summary>
    public void setParentState(bool state)
    {
        if (!targetToFollow) return;
        Transform.SetParent(state ? null : targetToFollow);
        if (state) Transform.Position = targetToFollow.Position;
    }

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    public void setCameraActiveState(bool state)
    {
        if (!cameraControllerEnabled) return;
        cameraActive = state;
        // Also before a start: a second call with true would otherwise leave two routines, each
        // turning the rig every frame.
        stopUpdateCoroutine();
        if (state)
        {
            updateCoroutine = StartRoutine(updateSystemCoroutine());
            return;
        }
        // The stored angles go to zero with the rotations, or the next start would ease towards
        // the old pitch.
        lookAngle = Vector2.Zero;
        currentCameraUpRotation = 0;
        Transform.Rotation = Quaternion.Identity;
        if (pivotTransform) pivotTransform.LocalRotation = Quaternion.Identity;
    }

    IEnumerator updateSystemCoroutine()
    {
        while (cameraActive)
        {
            updateSystem();
            yield return null;
        }
    }

    public void updateSystem()
    {
        if (!cameraActive || !cameraControllerEnabled || !pivotTransform || overrideInput && overrideInput.isGamePaused()) return;
        if (targetToFollow) Transform.Position = targetToFollow.Position;

        var mouseAxis = (overrideInput ? overrideInput.getCustomMouseAxis() : Vector2.Zero) * rotationSpeed;
        // Yaw is replaced each frame while pitch adds up: at pitch 10, a scaled look input of 3
        // upwards gives 7. xLimits.X has to be the smaller limit.
        lookAngle = new(mouseAxis.X, Maths.Clamp(lookAngle.Y - mouseAxis.Y, xLimits.X, xLimits.Y));
        pivotTransform.LocalRotation =
            Maths.Slerp(pivotTransform.LocalRotation, Quaternion.Euler(lookAngle.Y, 0, 0), cameraRotationSpeedVertical * Time.Delta);
        currentCameraUpRotation = Maths.Lerp(currentCameraUpRotation, lookAngle.X, cameraRotationSpeedHorizontal * Time.Delta);
        Transform.Rotate(Vector3.Up, currentCameraUpRotation);

        // before its start it doesn't know how far back it belongs
        if (!cameraTransform || originalCameraDistance == 0) return;
        currentCameraDistance = Maths.Clamp(checkCameraCollision(), 0, originalCameraDistance);
        cameraTransform.LocalPosition = new(0, 0, -currentCameraDistance);
    }

    /// <summary>The camera's new distance: in front of a wall at once, softly back out.</summary>
    public float checkCameraCollision()
    {
        // The sphere is cast backwards from the pivot. Behind the pivot local z is negative, so a
        // hit at z -1.8 means 1.8 of free distance; without a hit the full length is free.
        var free = Physics.SphereCast(pivotTransform.Position, clipCastRadius, -pivotTransform.Forward, out var hit,
            clipCastRadius + originalCameraDistance, layer, hitTriggers: false)
            ? Maths.Clamp(-pivotTransform.InverseTransformPoint(hit.Point).Z, 0, originalCameraDistance)
            : originalCameraDistance;
        // Only the way out is eased. When something is nearer than the camera, the free distance
        // is returned as it is, and the speed is cleared so that the next easing starts from rest.
        if (free >= currentCameraDistance) return Maths.SmoothDamp(currentCameraDistance, free, ref cameraSpeed, backClipSpeed, Time.Delta);
        cameraSpeed = 0;
        return free;
    }
}
