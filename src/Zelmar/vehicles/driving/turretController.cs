/*
 * Turns a chassis towards an angle that the gunner steers with keys or camera. vehicleUpdate only
 * moves lookAngle, and vehicleFixedUpdate eases the chassis after it. changeVehicleState switches
 * the gunner in and out, and on leaving starts turnBack, which then has the chassis to itself
 * because turns is false.
 */
namespace Zelmar;

/// <summary>A turret with a seat. It stays where it is, turns with its gunner, and back when they leave.</summary>
public class turretController : vehicleController
{
    public otherVehicleParts vehicleParts = new();
    public vehicleSettings settings = new();

    public class otherVehicleParts
    {
        public SceneObject chassis;
    }

    public class vehicleSettings
    {
        public bool turretCanRotate;
        public bool rotationLimited;
        /// <summary>Degrees to the right and to the left.</summary>
        public Vector2 clampTiltXTurret;
        /// <summary>Degrees in a sixtieth of a second.</summary>
        public float rotationSpeed;
        /// <summary>
        /// The share of the remaining angle closed per second: at 5, a step of 0.02 seconds closes
        /// a tenth of it.
        /// </summary>
        public float smoothRotationSpeed = 5;
        public SceneObject vehicleCamera;
    }

    /// <summary>Where it is to look. To the left is more.</summary>
    public float lookAngle;

    /// <summary>
    /// Kept so that the next change of gunner can stop it.
    /// </summary>
    Routine returning;

    bool turns => driving && settings.turretCanRotate && vehicleParts.chassis;

    public override void vehicleUpdate()
    {
        if (!turns) return;
        var smooth = useHorizontalInputLerp || touchPlatform;
        horizontalAxis = (smooth ? getPlayerMovementAxis() : rawAxisValues = mainInputActionManager.getPlayerRawMovementAxis()).X;
        if (horizontalAxis == 0 && mainVehicleCameraController && mainVehicleCameraController.currentState.useCameraSteer)
        {
            // Measured against the chassis and not the base, so the pull weakens as the chassis
            // comes round to the view.
            localLook = vehicleParts.chassis.Transform.InverseTransformDirection(mainVehicleCameraController.getLookDirection());
            if (localLook.Z < 0) localLook.X = Maths.Sign(localLook.X);
            horizontalAxis = steering = Maths.Clamp(localLook.X, -1, 1);
        }
        lookAngle -= horizontalAxis * settings.rotationSpeed * ZLM_Utils.nominalFrames;
        // Right is negative here: limits of 60 and 45 keep the angle between -60 and 45.
        if (settings.rotationLimited) lookAngle = Maths.Clamp(lookAngle, -settings.clampTiltXTurret.X, settings.clampTiltXTurret.Y);
    }

    public override void vehicleFixedUpdate()
    {
        if (!turns) return;
        var chassis = vehicleParts.chassis.Transform;
        chassis.LocalRotation = Maths.Slerp(chassis.LocalRotation, Quaternion.Euler(0, -lookAngle, 0),
            Time.Delta * settings.smoothRotationSpeed);
    }

    public override void changeVehicleState()
    {
        driving = !driving;
        // Stopped before anything else, or a gunner who climbs in early would fight the routine
        // over the rotation.
        StopRoutine(returning);
        if (driving || !vehicleParts.chassis) return;
        // The next gunner starts from the rest position, not from the last one's aim.
        lookAngle = 0;
        returning = StartRoutine(turnBack(vehicleParts.chassis.Transform));
    }

    IEnumerator turnBack(Transform chassis)
    {
        // Blending from a fixed start takes about a third of a second, whatever the angle.
        var from = chassis.LocalRotation;
        for (var share = 0f; share < 1;)
        {
            share += 3 * Time.Delta;
            chassis.LocalRotation = Maths.Slerp(from, Quaternion.Identity, share);
            yield return null;
        }
    }

    public override void disableVehicle() => Enabled = false;
    public override float getCurrentSpeed() => 0;
}
