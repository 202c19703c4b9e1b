/*
 * Moves a hooked character as a weight on a rope, one physics step at a time. updateSwingForces
 * decides whether the automatic pull is on, steers the stored velocity by the stick, adds weight
 * and pull, takes out what leads into surfaces and clips the new position to the rope. The
 * velocity is carried from step to step in swingGravityForces, while the body receives one that
 * also contains the push out of surfaces and the rope's correction. The rope's length is
 * initialDistanceToTarget, first set by the throw, and a step can end by removing the hook.
 */
namespace Zelmar;

/// <summary>The swing: a velocity of its own, steered, weighed down, kept off surfaces and held by the rope.</summary>
public partial class grapplingHookSystem
{
    public bool useSwingForcesActive;
    /// <summary>Otherwise each swing begins at rest.</summary>
    public bool keepSpeedOnSwingStart;
    public bool jumpOnSwingEnabled = true;
    /// <summary>y upwards, z ahead.</summary>
    public Vector3 jumpOnSwingForceAmount;

    // ---- steering
    public float AirAccelCoeff = 1;
    public float AirDecelCoeff = 1.5f;
    /// <summary>The stick speeds the swing up to this, the way it points.</summary>
    public float MaxSpeedAlongOneDimension = 8;
    public float AirControlPrecision = 16;
    /// <summary>These three are metres per second, gained in each step of normal length.</summary>
    public float gravityForceDown = 9.8f, SideAccelHold = 0.1f, SideAccelPull = 0.8f;
    /// <summary>Metres in one step; 0 for no limit.</summary>
    public float maxSwingSpeedClamp = 40;

    // ---- the pull that shortens the rope
    public float HookPullForce = 1;
    /// <summary>
    /// Share of the velocity lost in each step of normal length, and only while a pull is on: 0.01
    /// takes one percent.
    /// </summary>
    public float DampingCoeff = 0.01f;
    public float durationAutoPullOnThrowHook = 1;
    public bool useMaxSwingLength;
    public float maxSwingLength;
    public float raycastDistanceToCheckBelowPlayer = 5;

    // ---- surfaces, and the end
    public float radiusToCheckCollisionsOnSwing = 2.5f;
    public float minDistanceToHookPointOnSwing = 5;
    public bool checkIfTooCloseToGroundToStopSwing;
    public float minDistanceToStopSwingOnGroundDetected;
    public bool onlyCheckIfCloseToGroundWhenAutomaticPullNotActive;

    /// <summary>The velocity of the swing.</summary>
    public Vector3 swingGravityForces;
    public bool manualPullActive;
    public bool automaticPullActive;
    public bool pullFromRaycastDetectedActive;

    const float normalStep = 0.02f, pullLingers = 0.5f;
    /// <summary>Metres from the hook's origin that are kept free, and how fast a body that is nearer gets out.</summary>
    const float roomBelow = 3, roomAround = 2, pushOutSpeed = 8;

    readonly Collider[] _overlappingColliders = new Collider[10];
    /// <summary>
    /// What the aim found when the throw was requested. With swing forces on, the hook sticks there
    /// even if the view has turned during the throw animation.
    /// </summary>
    bool swingRaycastDetected;
    RaycastHit swingRacyastCheck;
    /// <summary>
    /// float.MinValue stands for never: with pullLingers added it still lies far before Time.Now,
    /// so no pull is on at the start.
    /// </summary>
    float lastTimeAutomaticPullActive = float.MinValue, lastTimePullFromRaycastDetectedActive = float.MinValue;

    bool isSwinging => useSwingForcesActive && grapplingHookActive;
    bool anyPullActive => manualPullActive || automaticPullActive || pullFromRaycastDetectedActive;

    public void setUseSwingForcesActiveState(bool state) => useSwingForcesActive = state;
    public void inputToggleManualPullActiveState() => inputSetManualPullActiveState(!manualPullActive);

    public void inputSetManualPullActiveState(bool state)
    {
        // Outside a swing the request is dropped, so it can't prepare a pull for the next one.
        if (isSwinging) manualPullActive = state;
    }

    public void inputUseJumpOnSwing()
    {
        if (!isSwinging || !jumpOnSwingEnabled) return;
        // Letting go resumes the player's state and calls disableExternalForceOnAirActive, so the
        // push has to come after it.
        removeHook();
        var push = up * jumpOnSwingForceAmount.Y + playerControllerTransform.Forward * jumpOnSwingForceAmount.Z;
        mainPlayerController.useJumpPlatform(push, ForceMode.Impulse);
    }

    /// <summary>Swings about another point than the one where the tip sticks, on a rope as long as the way there.</summary>
    public void setSwingPivot(Vector3 pivot)
    {
        useHookTargetPostionOffset = true;
        // tipPosition adds this offset to the tip, so the pivot still travels along when the tip's
        // carrier moves. The tip must exist before this call.
        hookTargetPositionOffset = pivot - grapplingHookTipTransform.Position;
        initialDistanceToTarget = Vector3.Distance(hookOrigin, pivot);
    }

    void resetPulls()
    {
        manualPullActive = automaticPullActive = pullFromRaycastDetectedActive = false;
        lastTimeAutomaticPullActive = lastTimePullFromRaycastDetectedActive = float.MinValue;
    }

    /// <summary>
    /// Uses currentDistance as it stands, so that has to be up to date before the call.
    /// </summary>
    public void updateSwingForces(Vector3 playerPosition, Vector3 targetPosition)
    {
        var dt = Time.PhysicsStep;
        var stick = mainPlayerController.getRawAxisValues();
        movementDirection = new Vector3(stick.X, 0, stick.Y).Normalized;
        updateAutomaticPull(playerPosition);

        var velocity = addWeightAndPull(steer(swingGravityForces, dt), dt);
        // The limit is a length per step, hence the division: 40 with a step of 0.02 s allows 2000
        // m/s.
        if (maxSwingSpeedClamp != 0) velocity = Maths.ClampLength(velocity, maxSwingSpeedClamp / dt);
        var correction = ResolveCollisions(ref velocity);
        // The rope comes last and so has the final word on the position, even over the way out of
        // a surface.
        var next = holdByRope(playerPosition + velocity * dt + correction, targetPosition, ref velocity);

        // the solver carries the body there, and so stops it at whatever the rays have missed
        mainRigidbody.Velocity = (next - playerPosition) / dt;
        // Only the velocity is kept. If the correction were stored too, each push out of a wall
        // would live on as speed in the following steps.
        lastVelocityAdded = swingGravityForces = velocity;
        // Since holdByRope has already capped the distance, the rope can only get shorter here. A
        // pull caused solely by a surface below leaves its length alone.
        if (automaticPullActive || manualPullActive) initialDistanceToTarget = Vector3.Distance(next, targetPosition);

        // Worked out after the forces, so a surface found below in this step adds its pull from
        // the next one, and for half a second after it was last seen.
        pullFromRaycastDetectedActive = Time.Now <= lastTimePullFromRaycastDetectedActive + pullLingers;
        if (currentDistance < minDistanceToHookPointOnSwing || isTooCloseToGround(playerPosition)) removeHook();
    }

    /// <summary>
    /// Any of three reasons is enough: a surface below now or within the last half second, a throw
    /// less than durationAutoPullOnThrowHook ago, or a rope longer than maxSwingLength where that
    /// limit is in use.
    /// </summary>
    void updateAutomaticPull(Vector3 position)
    {
        if (findSurface(position, -up, raycastDistanceToCheckBelowPlayer, out _)) lastTimeAutomaticPullActive = Time.Now;
        automaticPullActive = Time.Now <= lastTimeAutomaticPullActive + pullLingers ||
            Time.Now < lastTimeHookActive + durationAutoPullOnThrowHook || useMaxSwingLength && currentDistance > maxSwingLength;
    }

    Vector3 steer(Vector3 velocity, float dt)
    {
        var wished = TransformDirectionHorizontal(mainCameraTransform, movementDirection);
        var speed = Vector3.Dot(velocity, wished);
        var room = MaxSpeedAlongOneDimension - speed;
        // Never overshoots the top speed. From rest, a step of 0.02 s adds 0.02 * 8 * 1.5 = 0.24;
        // at 7.9 along the stick, only the missing 0.1 is added. AirDecelCoeff applies at rest and
        // against the course.
        if (room > 0) velocity += wished * MathF.Min(room, dt * MaxSpeedAlongOneDimension * (speed > 0 ? AirAccelCoeff : AirDecelCoeff));

        // pushing ahead or back bends the course towards the view, at no cost in speed
        var flat = ToHorizontal(velocity);
        var agreement = Vector3.Dot(wished, flat.Normalized);
        // A stick held purely sideways, or one pointing across or against the course, doesn't bend
        // it.
        if (MathF.Abs(movementDirection.Z) <= 0.0001f || agreement <= 0) return velocity;
        // Squaring the agreement, a cosine, makes the bend fade quickly: at 60 degrees off course
        // it has a quarter of its strength.
        var course = (flat + wished * dt * agreement * agreement * AirControlPrecision).Normalized;
        return course * flat.Length() + Vector3.UnitY * velocity.Y;
    }

    Vector3 addWeightAndPull(Vector3 velocity, float dt)
    {
        // slow motion shortens the steps
        var steps = dt / normalStep;
        // gravityForceDown is a gain per 0.02 s, so a step of 0.01 s adds half of it, 4.9 by
        // default.
        velocity -= mainPlayerController.getCurrentNormal() * gravityForceDown * steps;
        velocity += playerControllerTransform.Right * movementDirection.X * (anyPullActive ? SideAccelPull : SideAccelHold) * steps;
        return anyPullActive ? velocity + pullForceToApply * HookPullForce * dt - velocity * DampingCoeff * steps : velocity;
    }

    /// <summary>
    /// Within the rope's length nothing happens, so the rope can hang slack. Beyond it, the outward
    /// part of the velocity goes and the position returns to the sphere: 12 m out on a 10 m rope
    /// ends at 10 m.
    /// </summary>
    Vector3 holdByRope(Vector3 position, Vector3 pivot, ref Vector3 velocity)
    {
        if (Vector3.Distance(position, pivot) <= initialDistanceToTarget) return position;
        var inwards = (pivot - position).Normalized;
        stopAgainst(inwards, ref velocity);
        return pivot - inwards * initialDistanceToTarget;
    }

    /// <summary>
    /// Removes only the part that runs against the normal. A velocity along the surface or away
    /// from it has a dot product of zero or more and stays whole.
    /// </summary>
    static void stopAgainst(Vector3 normal, ref Vector3 velocity) => velocity -= normal * MathF.Min(0, Vector3.Dot(velocity, normal));

    /// <summary>Takes from the velocity what leads into surfaces nearby, and returns this step's way out of them.</summary>
    public Vector3 ResolveCollisions(ref Vector3 playerVelocity)
    {
        var (body, origin) = (playerControllerTransform, hookOrigin);
        var correction = leaveOverlaps(origin, ref playerVelocity);

        // The surface below is the one that also starts a pull; those at the sides only push back.
        if (keepOff(origin, -up, roomBelow, ref playerVelocity, ref correction)) lastTimePullFromRaycastDetectedActive = Time.Now;
        foreach (var side in (ReadOnlySpan<Vector3>)[body.Forward, -body.Forward, body.Right, -body.Right])
            keepOff(origin, side, roomAround, ref playerVelocity, ref correction);
        return correction;
    }

    Vector3 leaveOverlaps(Vector3 origin, ref Vector3 velocity)
    {
        var mainCollider = mainPlayerController.getMainCollider();
        var correction = Vector3.Zero;
        var count = Physics.OverlapSphere(origin, radiusToCheckCollisionsOnSwing + 0.1f, _overlappingColliders, layerToCheckSurfaces,
            hitTriggers: false);
        foreach (var other in _overlappingColliders.AsSpan(0, count))
        {
            if (!Physics.ComputePenetration(mainCollider, mainCollider.Transform.Position, mainCollider.Transform.Rotation,
                other, other.Transform.Position, other.Transform.Rotation, out var direction, out var distance)) continue;
            // direction is the way that moves the player's collider out of the other one, so it
            // serves as the surface normal.
            stopAgainst(direction, ref velocity);
            correction += direction * distance;
        }
        // Lets go of the colliders, so the buffer doesn't keep them referenced between steps.
        Array.Clear(_overlappingColliders);
        return correction;
    }

    bool keepOff(Vector3 origin, Vector3 direction, float room, ref Vector3 velocity, ref Vector3 correction)
    {
        if (!findSurface(origin, direction, room, out var hit)) return false;
        stopAgainst(hit.Normal, ref velocity);
        // The push grows as the gap shrinks: with 3 m of room and a surface at 1.5 m it is 0.5 * 8
        // * 0.02 = 0.08 m in this step, and nothing at the full 3 m.
        correction += hit.Normal * (1 - hit.Distance / room) * pushOutSpeed * Time.PhysicsStep;
        return true;
    }

    bool isTooCloseToGround(Vector3 position) =>
        checkIfTooCloseToGroundToStopSwing && !(automaticPullActive && onlyCheckIfCloseToGroundWhenAutomaticPullNotActive) &&
        findSurface(position, -up, minDistanceToStopSwingOnGroundDetected, out _);

    public static Vector3 ToHorizontal(Vector3 vector) => vector with { Y = 0 };
    /// <summary>
    /// Normalised after flattening, so a camera that looks steeply down steers as strongly as a
    /// level one.
    /// </summary>
    public static Vector3 TransformDirectionHorizontal(Transform space, Vector3 way) =>
        ToHorizontal(space.TransformDirection(way)).Normalized;

    public static Vector3 InverseTransformDirectionHorizontal(Transform space, Vector3 way) =>
        ToHorizontal(space.InverseTransformDirection(way)).Normalized;
}
