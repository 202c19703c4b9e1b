/*
 * Poses the visible car from the physics state and brings it back onto its wheels. In the physics
 * step, showWheels puts meshes, suspension and mud guards where the colliders are, then
 * updateDrift writes the camber and drift angle that showWheels reads one step later. The chassis
 * rotation has two writers, leanChassis and the bounce routine, which share the lean fields and
 * take turns. steadyInTheAir works in flight after a count in timeToStabilize, which ground,
 * contacts and righting set back to zero; checkIfOverturned handles a car that is nearly at rest.
 */
namespace Zelmar;

/// <summary>How the car looks while it moves, and how it gets its wheels below it again.</summary>
public partial class carController
{
    const float crawlSpeed = 5, secondsOverturned = 1.5f, secondsToStabilize = 0.6f;

    /// <summary>On its side or roof it turns back by itself.</summary>
    public bool rotateVehicleUpward = true;
    public bool bounceVehicleOnPassengerGettingOnOff;

    float driftAngle, timeToStabilize;
    bool bouncingVehicle => bounceCoroutine is { IsRunning: true };
    Routine bounceCoroutine;

    /// <summary>
    /// Degrees added to the steered meshes: a drift of 35 with the divider 5 gives 7. The
    /// colliders' own steer angle does not include it.
    /// </summary>
    float driftSteering => Maths.Divide(driftAngle, settings.steeringAssistanceDivider);

    // ---- wheels

    static void rememberFittings(Wheels wheel)
    {
        // The offsets are differences of local positions, so they only hold while hub, suspension
        // and mud guard share one parent frame.
        if (!wheel.wheelMesh) return;
        var hub = wheel.wheelMesh.Transform.LocalPosition;
        if (wheel.suspension) wheel.suspensionOffset = wheel.suspension.Transform.LocalPosition - hub;
        if (!wheel.mudGuard) return;
        wheel.mudGuardOffset = wheel.mudGuard.Transform.LocalPosition - hub;
        wheel.mudGuardOriginalLocalEuler = wheel.mudGuard.Transform.LocalEulerAngles;
    }

    void showWheels()
    {
        foreach (var wheel in wheelsList)
        {
            // Placed before the mesh check, so that the spring position is also kept for a wheel
            // without a mesh.
            wheel.suspensionSpringPos = -placeWheel(wheel);
            if (!wheel.wheelMesh) continue;
            var (mesh, collider) = (wheel.wheelMesh.Transform, wheel.wheelCollider);
            var yaw = wheel.steerable ? collider.SteerAngle + driftSteering : 0;
            mesh.Rotation = collider.Transform.Rotation * Quaternion.Euler(wheel.rotationValue, yaw, 0);

            if (wheel.suspension) wheel.suspension.Transform.LocalPosition = mesh.LocalPosition + wheel.suspensionOffset;
            if (!wheel.mudGuard) continue;
            wheel.mudGuard.Transform.LocalPosition = mesh.LocalPosition + wheel.mudGuardOffset;
            if (wheel.steerable)
                wheel.mudGuard.Transform.LocalEulerAngles =
                    wheel.mudGuardOriginalLocalEuler + Vector3.Up * (settings.steerAngleLimit * steerInput);
        }
    }

    /// <summary>The wheels on the right speak for their axles.</summary>
    void updateDrift()
    {
        // The last match in the list wins, and a wheel that is both powered and steerable fills
        // both. Without a match the slip stays 0.
        WheelHit rear = default, front = default;
        foreach (var wheel in wheelsList)
        {
            wheel.wheelCollider.GetGroundHit(out var hit);
            if (wheel.rightSide && wheel.powered) rear = hit;
            if (wheel.rightSide && wheel.steerable) front = hit;

            // With 8000 as full load, a load of 6000 gives -1 + 2 * 0.75 = 0.5 on the right and
            // -0.5 on the left. Changes up to 0.01 are not written to the collider.
            var camber = Maths.Lerp(-1, 1, Maths.Divide(hit.Force, settings.steerWheelRotationPercentage)) * (wheel.leftSide ? -1 : 1);
            if (MathF.Abs(camber - wheel.lastWheelColliderRotationValue) <= 0.01f) continue;
            wheel.lastWheelColliderRotationValue = camber;
            wheel.wheelCollider.Transform.LocalEulerAngles = wheel.wheelCollider.Transform.LocalEulerAngles with { Z = camber };
        }
        driftAngle = Maths.Lerp(driftAngle, Maths.Clamp(rear.SidewaysSlip, settings.driftAngleLimit.X, settings.driftAngleLimit.Y),
            2 * Time.Delta);
        updateSkidSound(rear.SidewaysSlip, front.ForwardSlip, rear.ForwardSlip);
    }

    void turnSteeringWheel()
    {
        var wheel = otherCarParts.SteeringWheel;
        if (wheel) wheel.LocalEulerAngles = wheel.LocalEulerAngles with { Z = 2 * driftSteering - settings.steerAngleLimit * steerInput };
    }

    // ---- the chassis

    /// <summary>Out of the bend, and with the pitching of the body.</summary>
    void leanChassis()
    {
        // While the bounce runs it owns the chassis rotation; leaning here as well would pull
        // against it.
        if (bouncingVehicle || !otherCarParts.chassis) return;
        var spin = Transform.InverseTransformDirection(mainRigidbody.AngularVelocity);
        verticalLean = limitLean(Maths.Lerp(verticalLean, spin.X * settings.chassisLean.Y, 3 * Time.Delta));
        // The sign of the forward speed turns the sideways lean round when the car rolls backward.
        horizontalLean = limitLean(Maths.Lerp(horizontalLean, spin.Y * Maths.Sign(lastVelocity) * settings.chassisLean.X, 3 * Time.Delta));
        otherCarParts.chassis.Transform.LocalRotation = Quaternion.Euler(verticalLean, 0, horizontalLean);
    }

    /// <summary>
    /// The limit must not be negative. At its default of 0 the chassis stays level.
    /// </summary>
    float limitLean(float degrees) => Maths.Clamp(degrees, -settings.chassisLeanLimit, settings.chassisLeanLimit);

    public override void passengerGettingOnOff() =>
        vehicleBounceMovement(settings.horizontalLeanPassengerAmount, settings.verticalLeanPassengerAmount);

    public void vehicleBounceMovement(float horizontalAmount, float verticalAmount)
    {
        if (!bounceVehicleOnPassengerGettingOnOff || !otherCarParts.chassis) return;
        StopRoutine(bounceCoroutine);
        // A new bounce replaces the running one. It leaves its angles in the lean fields, so
        // leanChassis eases back from there without a jump.
        bounceCoroutine = StartRoutine(bounce(otherCarParts.chassis.Transform));

        IEnumerator bounce(Transform chassis)
        {
            (horizontalLean, verticalLean) = (limitLean(horizontalAmount), limitLean(verticalAmount));
            for (var share = 0f; share < 1;)
            {
                // A speed of 2 ends the bounce after half a second. The speed must be above 0, or
                // share stays below 1 and leanChassis remains shut out.
                share += Time.Delta * settings.leanPassengerSpeed;
                chassis.LocalRotation = Maths.Slerp(chassis.LocalRotation, Quaternion.Euler(verticalLean, 0, horizontalLean), share);
                yield return null;
            }
        }
    }

    // ---- wheels down

    /// <summary>After a moment in the air it stops tumbling, turns its roof up and its nose to where it flies.</summary>
    void steadyInTheAir()
    {
        if (anyOnGround) timeToStabilize = 0;
        if (anyOnGround || !settings.preserveDirectionWhileInAir || rotating || currentSpeed <= crawlSpeed) return;
        timeToStabilize += Time.Delta;
        if (timeToStabilize < secondsToStabilize) return;

        // The cross product's length is the sine of the angle between the two directions, and its
        // axis is the one to turn about.
        var tilt = Transform.InverseTransformDirection(Vector3.Cross(currentNormal, Transform.Up));
        var slew = Transform.InverseTransformDirection(Vector3.Cross(mainRigidbody.Velocity.Normalized, Transform.Forward));
        mainRigidbody.AngularVelocity = Vector3.Zero;
        // Takes back about a Time.Delta share of the angle: a tilt of 30 degrees has the sine 0.5
        // and loses 0.6 degrees in a step of 0.02 seconds.
        Transform.Rotate(new Vector3(angleOf(tilt.X), angleOf(slew.Y), angleOf(tilt.Z)) * -Time.Delta);

        // Rounding can push a sine just past 1, where Asin would give NaN.
        static float angleOf(float sine) => MathF.Asin(Maths.Clamp(sine, -1, 1)) * Maths.Rad2Deg;
    }

    public override void setCollisionDetected(Contact collision)
    {
        base.setCollisionDetected(collision);
        timeToStabilize = 0;
    }

    /// <summary>
    /// A car that scrapes along something with its wheels off the ground is not flying, so the
    /// count starts again.
    /// </summary>
    protected override void OnContactStay(Contact contact) => timeToStabilize = 0;

    void checkIfOverturned()
    {
        if (!isUseOfGravityActive() || currentSpeed >= crawlSpeed) return;
        if (currentGear > 0 && !changingGear) changeGear(0);
        if (!rotateVehicleUpward) return;
        countTilt(secondsOverturned);
        // Holds the count at zero during the righting, so that steadyInTheAir waits its full time
        // afterwards.
        if (rotating) timeToStabilize = 0;
    }
}
