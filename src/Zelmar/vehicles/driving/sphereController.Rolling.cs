/*
 * Moves the ball by working out its velocity and writing it back to the body once a step.
 * Collision and trigger callbacks gather reports between steps; vehicleFixedUpdate then settles
 * the footing, applies drag, steering, jump, gravity and brake in that order, and clearState
 * empties the reports. Before that it saves what showRolling needs, which vehicleUpdate calls
 * between steps. The counts of steps since the last jump and footing keep the ground from taking
 * back a fresh jump.
 */
namespace Zelmar;

/// <summary>How the ball moves. Each physics step reads the contacts and the water that the last one reported.</summary>
public partial class sphereController
{
    /// <summary>The share of the climbing acceleration that presses it onto the surface.</summary>
    const float grip = 0.9f;

    // ---- state

    public bool anyOnGround;
    /// <summary>How much of it is under water.</summary>
    public float submergence;
    public int stepsSinceLastJump, stepsSinceLastGrounded, jumpPhase;

    readonly rollingContacts contacts = new();
    Vector3 velocity, lastContactNormal = Vector3.Up, lastSteepNormal, lastConnectionVelocity;
    float measuredSubmergence;
    bool wasOnGround, wasOnSteep, wasClimbing;
    Body carrier;

    Vector3 upAxis => contacts.upAxis;

    rollingContacts.limits limits => new()
    {
        maxGroundAngle = maxGroundAngle,
        maxStairsAngle = maxStairsAngle,
        maxClimbAngle = maxClimbAngle,
        stairsMask = stairsMask,
        climbMask = climbMask,
        maxSnapSpeed = maxSnapSpeed,
        probeDistance = probeDistance,
        probeMask = probeMask,
    };

    // ---- reports

    protected override void OnContactEnter(Contact contact) => EvaluateCollision(contact);
    protected override void OnContactStay(Contact contact) => EvaluateCollision(contact);

    public void EvaluateCollision(Contact contact)
    {
        if (!isSwimmingActive()) contacts.evaluate(contact, desiresClimbing, limits);
    }

    protected override void OnTriggerEnter(Collider other) => evaluateSubmergence(other);
    protected override void OnTriggerStay(Collider other) => evaluateSubmergence(other);

    void evaluateSubmergence(Collider water)
    {
        if (!waterMask.Has(water.SceneObject.Layer)) return;
        var from = mainRigidbody.Position + upAxis * submergenceOffset;
        // With a range of 1, a surface 0.25 below the start gives 0.75. The ray is one metre
        // longer than the range so that a surface just beyond it is hit and gives 0, for no hit at
        // all is read as fully under water.
        measuredSubmergence = Physics.Raycast(from, -upAxis, out var surface, submergenceRange + 1, waterMask)
            ? MathF.Max(0, 1 - surface.Distance / submergenceRange) : 1;
        if (measuredSubmergence >= swimThreshold) contacts.connectedBody = water.Body;
    }

    // ---- a step

    public override void vehicleFixedUpdate()
    {
        if (driving) mainRigidbody.WakeUp();
        submergence = measuredSubmergence;
        // Read before findFooting, so it tells of reported contacts only, not of a footing that
        // snapping finds.
        anyOnGround = contacts.isOnGround;
        contacts.upAxis = getCurrentNormal();
        velocity = mainRigidbody.Velocity;
        findFooting();

        if (insideWater()) velocity *= 1 - Maths.Clamp01(submergence * waterDrag * Time.Delta);
        adjustVelocity();
        var gravity = -upAxis * (mainVehicleGravityControl ? mainVehicleGravityControl.getGravityForce() : Physics.Gravity.Length());
        if (desiredJump) activeJump(gravity);
        // Cleared even when activeJump refused, so a press does not wait for a later chance.
        desiredJump = false;
        velocity += pull(gravity) * Time.Delta;
        if (braking && (anyOnGround || isClimbingActive())) brake();

        mainRigidbody.Velocity = velocity;
        currentSpeed = velocity.Length();
        clearState();
    }

    void findFooting()
    {
        stepsSinceLastGrounded++;
        stepsSinceLastJump++;
        if (isSwimmingActive())
        {
            contacts.groundContactCount = 0;
            contacts.contactNormal = upAxis;
        }
        // The first footing found ends the search, so the order matters: snapping, which is handed
        // the velocity to change, is tried only without wall, water or ground.
        var footing = isClimbingActive() && contacts.takeWall(limits) || isSwimmingActive() || contacts.isOnGround || snapToGround() ||
            contacts.takeValley(limits);
        if (footing)
        {
            stepsSinceLastGrounded = 0;
            // One step after a jump the reports may still show the ground just left; a reset then
            // would give that jump back.
            if (stepsSinceLastJump > 1) jumpPhase = 0;
        }
        contacts.contactNormal = footing ? contacts.contactNormal.Normalized : upAxis;
        contacts.followConnection(mainRigidbody);
    }

    /// <summary>
    /// The first counter has already gone up this step, so 1 means there was footing in the step
    /// before.
    /// </summary>
    bool snapToGround() => stepsSinceLastGrounded <= 1 && stepsSinceLastJump >= 3 && !insideWater() &&
        contacts.snapToGround(mainRigidbody.Position, ref velocity, limits);

    /// <summary>For what throws the ball: for three steps the ground does not hold it.</summary>
    public void preventSnapToGround() => stepsSinceLastJump = -1;

    void adjustVelocity()
    {
        var climbs = isClimbingActive();
        var (speed, acceleration) = climbs ? (climbSpeed, maxClimbAcceleration) : rollingPace();
        var xAxis = contacts.alongSurface(climbs ? Vector3.Cross(contacts.contactNormal, upAxis) : rightAxis);
        var zAxis = contacts.alongSurface(climbs ? upAxis : forwardAxis);

        var relative = velocity - contacts.connectionVelocity;
        var rise = isSwimmingActive() ? speed * moveInput.Y - Vector3.Dot(relative, upAxis) : 0;
        // Differences are taken against the connection, so without input the ball comes to rest
        // relative to what carries it. They are clamped together: from rest, with 10 metres a
        // second wanted, an acceleration of 10 and a step of 0.02 seconds, the change is only 0.2.
        var change = Maths.ClampLength(new Vector3(speed * moveInput.X - Vector3.Dot(relative, xAxis), rise,
            speed * moveInput.Z - Vector3.Dot(relative, zAxis)), acceleration * Time.Delta);
        velocity += (xAxis * change.X + zAxis * change.Z) * boostInput + upAxis * change.Y;
    }

    float climbSpeed => usingBoost ? maxBoostClimbSpeed : maxClimbSpeed;

    (float speed, float acceleration) rollingPace()
    {
        var (speed, acceleration) = (maxSpeed * boostInput, contacts.isOnGround ? maxAcceleration : maxAirAcceleration);
        if (!insideWater()) return (desiresClimbing && contacts.isOnGround ? climbSpeed : speed, acceleration);
        // Halfway to the threshold, say 0.25 of 0.5, the pace lies midway between rolling and
        // swimming: speeds of 10 and 5 give 7.5.
        var swims = MathF.Min(1, Maths.Divide(submergence, swimThreshold));
        return (Maths.LerpUnclamped(speed, maxSwimSpeed, swims), Maths.LerpUnclamped(acceleration, maxSwimAcceleration, swims));
    }

    /// <summary>Weight, water, and the grip on a wall. At rest it does not roll off a gentle slope.</summary>
    Vector3 pull(Vector3 gravity)
    {
        var normal = contacts.contactNormal;
        if (isClimbingActive()) return -normal * (maxClimbAcceleration * grip);
        if (insideWater()) return gravity * (1 - submergence * buoyancy);
        if (!contacts.isOnGround) return gravity;
        // Below 0.1 metres a second only the part of gravity into the surface is kept, so nothing
        // pulls the ball down the slope.
        if (velocity.LengthSquared() < 0.01f) return Maths.Project(gravity, normal);
        return desiresClimbing ? gravity - normal * (maxClimbAcceleration * grip) : gravity;
    }

    void brake()
    {
        var up = mainVehicleCameraController ? mainVehicleCameraController.Transform.Up : upAxis;
        // Keeps the speed along up and fades the rest, by a tenth each step at a force of 5 and
        // 0.02 seconds.
        velocity = Maths.Lerp(velocity, Maths.Project(velocity, up), Time.Delta * settings.brakeForce);
    }

    void clearState()
    {
        lastContactNormal = contacts.contactNormal;
        lastSteepNormal = contacts.steepNormal.Normalized;
        lastConnectionVelocity = contacts.connectionVelocity;
        (wasOnGround, wasOnSteep, wasClimbing) = (contacts.isOnGround, contacts.isOnSteep, isClimbingActive());
        // Set only when the same body was connected for two steps in a row, so it is null on the
        // first step with a new one.
        carrier = contacts.connectedBody == contacts.previousConnectedBody ? contacts.connectedBody : null;
        contacts.clear();
        measuredSubmergence = 0;
    }

    // ---- jumping

    /// <summary>Off the ground, off a wall, or in the air as often as it may; always somewhat upward.</summary>
    void activeJump(Vector3 gravity)
    {
        var direction = contacts.contactNormal;
        if (!contacts.isOnGround && contacts.isOnSteep)
        {
            direction = contacts.steepNormal;
            jumpPhase = 0;
        }
        else if (!contacts.isOnGround)
        {
            if (maxAirJumps == 0 || jumpPhase > maxAirJumps) return;
            // Falling off an edge counts as the first jump. With maxAirJumps at 1, a jump in the
            // air takes the phase from 1 to 2, and 2 > 1 refuses the next.
            jumpPhase = Math.Max(1, jumpPhase);
        }
        stepsSinceLastJump = 0;
        jumpPhase++;

        direction = (direction.Normalized + upAxis).Normalized;
        // jumpPower acts as a height: 2 metres under a gravity of 9.81 needs 6.26 metres a second.
        // Speed already held in that direction is deducted below, so 4 leaves 2.26 to add.
        var speed = MathF.Sqrt(2 * gravity.Length() * vehicleControllerSettings.jumpPower);
        if (insideWater()) speed *= MathF.Max(0, 1 - Maths.Divide(submergence, swimThreshold));
        var already = Vector3.Dot(velocity, direction);
        velocity += direction * (already > 0 ? MathF.Max(speed - already, 0) : speed);
    }

    public override void useVehicleJumpPlatform(Vector3 direction)
    {
        // The -1 this sets also holds off climbing for the same three steps, as isClimbingActive
        // needs a count above 2.
        preventSnapToGround();
        base.useVehicleJumpPlatform(direction);
    }

    // ---- what is seen of it

    void showRolling()
    {
        var onSide = !wasClimbing && !wasOnGround && wasOnSteep && !isSwimmingActive();
        var share = wasClimbing ? 1 : isSwimmingActive() ? sphereSwimRotation : wasOnGround || wasOnSteep ? 1 : sphereAirRotation;
        rollingContacts.roll(sphereTransform, (mainRigidbody.Velocity - lastConnectionVelocity) * Time.Delta,
            onSide ? lastSteepNormal : lastContactNormal, share, sphereRadius, sphereAlignSpeed, carrier);
    }
}
