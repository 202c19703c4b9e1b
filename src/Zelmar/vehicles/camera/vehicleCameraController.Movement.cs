namespace Zelmar;

/// <summary>Going with the vehicle, keeping out of walls, and turning.</summary>
public partial class vehicleCameraController
{
    public bool followVehiclePosition = true;
    /// <summary>The vehicle itself when empty.</summary>
    public Transform vehicleTransformToFollow;
    public bool useSmoothCameraFollow;
    /// <summary>Seconds; beyond the distance they are multiplied by the other speed.</summary>
    public float smoothCameraFollowSpeed;
    public float smoothCameraFollowMaxDistance, smoothCameraFollowMaxDistanceSpeed;
    /// <summary>How eagerly a fixed view swings in.</summary>
    public float rotationDamping = 3;

    public LayerMask layer;
    public float clipCastRadius = 0.16f;
    /// <summary>Seconds in which it moves out again after a wall.</summary>
    public float backClipSpeed;

    // degrees in a physics step, for an axis of 1
    public float firstPersonVerticalRotationSpeed = 5, firstPersonHorizontalRotationSpeed = 5;
    public float thirdPersonVerticalRotationSpeed = 5, thirdPersonHorizontalRotationSpeed = 5;

    public bool useSmoothCameraRotation, useSmoothCameraRotationThirdPerson, useSmoothCameraRotationFirstPerson;
    public float smoothCameraRotationSpeedVerticalThirdPerson = 10, smoothCameraRotationSpeedHorizontalThirdPerson = 10;
    public float smoothCameraRotationSpeedVerticalFirstPerson = 10, smoothCameraRotationSpeedHorizontalFirstPerson = 10;

    // ---- state

    /// <summary>Yaw and pitch of the look within the rig. Where the whole rig turns, the yaw is only that of one step.</summary>
    public Vector2 lookAngle;
    public float currentCameraDistance;
    /// <summary>How far it may be when nothing is in the way.</summary>
    public float originalCameraDistance;

    /// <summary>What smoothing has made of the look so far: the pitch of one who turns his head, or the step of a rig that turns.</summary>
    float shownPitch, shownTurn;
    float cameraSpeed;
    Vector3 cameraVelocity;

    protected override void OnFrame()
    {
        follow();
        if (answersDriver && (currentState.cameraFixed || !isFirstPerson)) keepOutOfWalls();
        if (boosting) updateBoostDistance();
    }

    void follow()
    {
        // with a driver, the picture must move rig and vehicle alike between two physics steps
        Transform.DrawnWith = followVehiclePosition && IKDrivingManager && IKDrivingManager.passengersOnVehicle
            ? vehicleTransformToFollow : null;
        if (!followVehiclePosition || !vehicleTransformToFollow) return;
        var (here, goal) = (Transform.Position, vehicleTransformToFollow.Position);
        if (here == goal) return;
        var isFar = Vector3.Distance(here, goal) > smoothCameraFollowMaxDistance;
        var time = smoothCameraFollowSpeed * (isFar ? smoothCameraFollowMaxDistanceSpeed : 1);
        Transform.Position = useSmoothCameraFollow ? Maths.SmoothDamp(here, goal, ref cameraVelocity, time, Time.Delta) : goal;
    }

    public void startOrStopFollowVehiclePosition(bool state) => followVehiclePosition = state;

    // ---- walls

    public void adjustCameraToCurrentCollisionDistance()
    {
        if (isFirstPerson) return;
        currentCameraDistance = originalCameraDistance;
        keepOutOfWalls();
    }

    void keepOutOfWalls()
    {
        currentCameraDistance = Maths.Clamp(checkCameraCollision(), 0, originalCameraDistance);
        lensPlace.LocalPosition = new(0, 0, -currentCameraDistance);
    }

    /// <summary>The distance for this frame: in at once, out slowly.</summary>
    public float checkCameraCollision()
    {
        var room = originalCameraDistance;
        if (Physics.SphereCast(pivot.Position, clipCastRadius, -pivot.Forward, out var hit, clipCastRadius + room, layer,
            hitTriggers: false))
            room = Maths.Clamp(hit.Distance, 0, room);
        if (currentCameraDistance <= room) return Maths.SmoothDamp(currentCameraDistance, room, ref cameraSpeed, backClipSpeed, Time.Delta);
        cameraSpeed = 0;
        return room;
    }

    // ---- turning

    protected override void OnPhysicsStep()
    {
        if (!answersDriver) return;
        if (currentState.cameraFixed)
        {
            swingBehindVehicle();
            return;
        }
        if (currentState.useRotationInput && actionManager) look(actionManager.getPlayerMouseAxis());
        if (currentState.useIdentityRotation || playerCameraIsLocked) Transform.Rotation = Quaternion.Identity;
    }

    /// <summary>In reverse it swings to the front, so that one sees where one is going.</summary>
    void swingBehindVehicle()
    {
        const float reverseSpeed = 2 / 3f;
        var reverses = mainRigidbody && Vector3.Dot(mainRigidbody.Velocity, vehicle.Transform.Forward) < -reverseSpeed;
        var off = Vector3.Dot(Vector3.Cross(Transform.Right, vehicle.Transform.Right), Transform.Up);
        var upRotationAmount = MathF.Asin(Maths.Clamp(off, -1, 1)) * Maths.Rad2Deg;

        // exactly in front of the vehicle the sine is 0 too, and it would stay there while the car drives at it
        if (!reverses && Vector3.Dot(Transform.Forward, vehicle.Transform.Forward) < 0) upRotationAmount = 90 * Maths.Sign(off);
        Transform.Rotate(Vector3.Up, (reverses ? -upRotationAmount : upRotationAmount) * Time.Delta * rotationDamping);
    }

    void look(Vector2 mouseAxis)
    {
        var turn = mouseAxis * (isFirstPerson ? new Vector2(firstPersonHorizontalRotationSpeed, firstPersonVerticalRotationSpeed)
            : new Vector2(thirdPersonHorizontalRotationSpeed, thirdPersonVerticalRotationSpeed));
        var smooth = useSmoothCameraRotation && (isFirstPerson ? useSmoothCameraRotationFirstPerson : useSmoothCameraRotationThirdPerson);
        var share = !smooth ? Vector2.One : Time.Delta * (isFirstPerson
            ? new Vector2(smoothCameraRotationSpeedHorizontalFirstPerson, smoothCameraRotationSpeedVerticalFirstPerson)
            : new Vector2(smoothCameraRotationSpeedHorizontalThirdPerson, smoothCameraRotationSpeedVerticalThirdPerson));
        lookAngle.Y = Maths.Clamp(lookAngle.Y - turn.Y, -currentState.xLimits.X, currentState.xLimits.Y);
        if (isFirstPerson && !currentState.rotateMainCameraOnFirstPerson) turnHead(turn.X, share.Y);
        else turnRig(turn.X, share);
    }

    /// <summary>In the seat: the pivot takes the yaw, the lens the pitch, and the rig stays with the vehicle.</summary>
    void turnHead(float yaw, float share)
    {
        lookAngle.X = Maths.Clamp(lookAngle.X + yaw, -currentState.yLimits.X, currentState.yLimits.Y);
        pivot.LocalRotation = Maths.Slerp(pivot.LocalRotation, Quaternion.Euler(0, lookAngle.X, 0), share);
        shownPitch = Maths.Lerp(shownPitch, lookAngle.Y, share);
        lensPlace.LocalRotation = Quaternion.Euler(shownPitch, 0, 0);
    }

    /// <summary>Round the vehicle: the rig takes the yaw, step by step, and the pivot the pitch.</summary>
    void turnRig(float yaw, Vector2 share)
    {
        lookAngle.X = yaw;
        pivot.LocalRotation = Maths.Slerp(pivot.LocalRotation, Quaternion.Euler(lookAngle.Y, 0, 0), share.Y);
        shownTurn = Maths.Lerp(shownTurn, yaw, share.X);
        Transform.Rotate(Vector3.Up, shownTurn);
    }

    /// <summary>For a vehicle that is steered by looking.</summary>
    public Vector3 getLookDirection()
    {
        var direction = isFirstPerson ? pivot.Forward : Transform.Forward;
        return currentState.useDeadZoneForCameraSteer && Maths.Angle(direction, Vector3.Forward) < currentState.deadZoneAngle
            ? Vector3.Forward : direction;
    }

    public Vector2 getVehicleLookAngle() => lookAngle;
    public void resetCameraRotation() => pivot.LocalRotation = lensPlace.LocalRotation = Quaternion.Identity;
    public void resetAxisCameraRotationToVehicleForwardDirection() => turnAlong(Transform, vehicle.Transform.Forward);

    public void resetCameraTransformRotation()
    {
        Transform.Rotation = Quaternion.Identity;
        resetCameraRotation();
    }

    /// <summary>About its own up.</summary>
    internal static void turnAlong(Transform rig, Vector3 heading) =>
        rig.Rotation = Maths.LookRotation(Maths.Level(heading, rig.Up), rig.Up);
}
