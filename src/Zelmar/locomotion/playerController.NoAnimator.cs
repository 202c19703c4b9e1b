/*
 * Moves the rigidbody by changing its velocity directly. In each step moveWithoutAnimator takes
 * one branch: steps on the ground, an outside force in the air, or the character's own air
 * control. push goes to the target velocity as fast as maxVelocityChange allows, while steer
 * approaches it gradually and then goes through push as well. steersJump carries the memory of an
 * undisturbed jump from step to step, and lastTimeCrouchSlidingActive times the slide for the
 * ground and the air. The speed setters at the end scale from stored start values.
 */
namespace Zelmar;

/// <summary>Moving without the animator, as in first person: the body is pushed towards the speed it should have.</summary>
public partial class playerController
{
    public bool useFirstPersonPhysicsInThirdPersonActive;

    /// <summary>He is in a jump of his own, and nothing has pushed him since it began: he steers it as directly as his steps.</summary>
    bool steersJump;
    float noAnimatorCurrentMovementSpeed;
    /// <summary>
    /// Eased from step to step while a slide slows down; each step within the delay sets it back to
    /// the full sliding speed.
    /// </summary>
    float currentNoAnimatorSlidingCrouchSpeed;

    void moveWithoutAnimator()
    {
        // The flag is read before it is cleared and only the last branch sets it again. Landing,
        // an outside force or a wall run therefore ends direct steering, and this method does not
        // bring it back.
        var ownJump = steersJump && !isThrown();
        steersJump = false;
        if (playerOnGround)
        {
            // Without this, a leftover vector would keep him walking; a zero one makes the push
            // brake him.
            if (!isMoving) currentMoveInput = Vector3.Zero;
            chooseNoAnimatorSpeed();
            var way = currentMoveInput * noAnimatorSpeed * noAnimatorCurrentMovementSpeed;
            // The part of the way along his up axis is taken out, so a tilted direction, such as
            // that of a camera looking down, does not press him into the ground or lift him.
            push((way - playerTransformUp * upSpeed(way)) * noAnimatorMovementSpeedMultiplier * paceOfSteps(1));
        }
        else if (externalForceOnAirActive)
        {
            steer(externalForceOnAirValue, externalForceOnAirControlValue);
            // An outside force lasts for one step; whoever applies it has to set the flag again
            // for the next.
            externalForceOnAirActive = false;
        }
        else if (!wallRunningActive && !pauseAllPlayerDownForces && !ignoreInputOnAirControlActive && !isCarriedThroughAir())
        {
            // A slide and an undisturbed jump reach their target at once, within the limit of
            // push. Any other fall only bends towards it at the rate of airControl.
            steersJump = ownJump;
            if (crouchSlidingOnAirActive) push(velocityInAir(airSlideSpeed()));
            else if (ownJump) push(velocityInAir(noAnimatorAirSpeed));
            else steer(velocityInAir(noAnimatorAirSpeed), airControl);
        }
    }

    /// <summary>
    /// The upward speed he already has goes into the target, so with a multiplier of 1 steering
    /// does not alter his rise or fall. Another multiplier scales that part too.
    /// </summary>
    Vector3 velocityInAir(float speed) =>
        (currentMoveInput * speed + playerTransformUp * upSpeed(currentVelocity)) * noAnimatorMovementSpeedMultiplier;

    /// <summary>
    /// Something has pushed him: his velocity has changed since the last step by more than his weight or a wall in his way can do.
    /// </summary>
    bool isThrown()
    {
        var now = mainRigidbody.Velocity;
        // Upward speed lost since the last step is given back before comparing, so weight alone
        // does not count as a push; upward speed gained is left in and does count. With a written
        // velocity of 4 ahead, a wall that stops him leaves a distance of 2 from the midpoint,
        // within 2 plus the limit. Thrown to 10 ahead, the distance is 8, which is too much if the
        // limit is below 6.
        now += playerTransformUp * MathF.Max(0, upSpeed(writtenVelocity) - upSpeed(now));
        // a wall takes away a part of a velocity, and what it leaves lies in the sphere that has the old velocity as its diameter
        return Vector3.Distance(now, writtenVelocity / 2) > writtenVelocity.Length() / 2 + maxVelocityChange;
    }

    /// <summary>Changes his course little by little, as in third person: when he falls off an edge, or something has thrown him.</summary>
    void steer(Vector3 target, float rate) =>
        push(Maths.Lerp(mainRigidbody.Velocity, target, currentFixedUpdateDeltaTime * rate));

    void push(Vector3 target)
    {
        // A limit of 3 and a difference of 10 give a change of 3 in this step; the rest follows in
        // later ones.
        velocityChange = Maths.ClampLength(target - mainRigidbody.Velocity, maxVelocityChange);
        mainRigidbody.Velocity += velocityChange;
    }

    void chooseNoAnimatorSpeed()
    {
        // Zero counts as forward, so purely sideways steps use the forward speeds.
        var backward = verticalInput < 0;
        if (running && (!noAnimatorCanRun || backward && !noAnimatorCanRunBackwards))
        {
            // Leaves without choosing, so this step still moves at the speed of the one before.
            stopRun();
            return;
        }

        // The slide comes before the table because it is also a crouched run. In the table only
        // walking has diagonal speeds: a stick at (0.6, 0.6) takes the strafe speed, one at (1,
        // 0.4) the plain walking speed.
        if (running && crouching && !backward && crouchSlidingActive) noAnimatorCurrentMovementSpeed = slideSpeed();
        else
            noAnimatorCurrentMovementSpeed = (running, crouching) switch
            {
                (true, true) => backward ? noAnimatorRunCrouchBackwardMovementSpeed : noAnimatorRunCrouchMovementSpeed,
                (true, false) => backward ? noAnimatorRunBackwardMovementSpeed : noAnimatorRunMovementSpeed,
                (false, true) => backward ? noAnimatorCrouchBackwardMovementSpeed : noAnimatorCrouchMovementSpeed,
                _ when MathF.Abs(verticalInput) > 0.5f && MathF.Abs(horizontalInput) > 0.5f =>
                    backward ? noAnimatorStrafeBackwardMovementSpeed : noAnimatorStrafeMovementSpeed,
                _ => backward ? noAnimatorWalkBackwardMovementSpeed : noAnimatorWalkMovementSpeed,
            };
    }

    /// <summary>Fast at first, then slower to the pace of a crouched run; a slope keeps the slide going.</summary>
    float slideSpeed()
    {
        // On a steep enough slope the timer starts anew in each step, so neither the slowing nor
        // the end comes. The ray looks down half a unit ahead, and the ground there must differ in
        // height by more than 0.1, so a slope that levels out no longer counts.
        if (keepCrouchSlidingOnInclinatedSurface && hitAngle > minInclinitaonSurfaceAngleToCrouchcSliding &&
            Physics.Raycast(playerTransform.Position + playerTransformForward * 0.5f, -playerTransformUp, out var below, 1, layer, false) &&
            MathF.Abs(heightOf(below.Point)) > 0.1f)
            lastTimeCrouchSlidingActive = Time.Now;

        // After the delay each step closes a fraction of the gap: with a step of 0.02 and a lerp
        // speed of 5 that is a tenth of what remains.
        currentNoAnimatorSlidingCrouchSpeed = Time.Now > lastTimeCrouchSlidingActive + noAnimatorCrouchSlidingLerpDelay
            ? Maths.Lerp(currentNoAnimatorSlidingCrouchSpeed, noAnimatorRunCrouchMovementSpeed,
            Time.PhysicsStep * noAnimatorCrouchSlidingLerpSpeed)
            : noAnimatorCrouchSlidingSpeed;
        // Copied before getUpFromSlide can run, so the last step of a slide still moves at the
        // sliding pace.
        var speed = currentNoAnimatorSlidingCrouchSpeed;

        if (Time.Now > lastTimeCrouchSlidingActive + noAnimatorCrouchSlidingDuration) getUpFromSlide();
        return speed;
    }

    float airSlideSpeed()
    {
        // Without the duration setting, time does not end the slide here. The step that ends it
        // still returns the sliding speed.
        if (useNoAnimatorCrouchSlidingDurationOnAir && Time.Now > lastTimeCrouchSlidingActive + noAnimatorCrouchSlidingDurationOnAir)
            stopCrouchSliding();
        return noAnimatorCrouchSlidingOnAirSpeed;
    }

    public void setUseFirstPersonPhysicsInThirdPersonActiveState(bool state) => useFirstPersonPhysicsInThirdPersonActive = state;

    // ---- speeds: a factor always scales the start value, so that two callers do not add up

    public void setNoAnimatorWalkMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorWalkMovementSpeed = scaled(originalNoAnimWalkMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorRunMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorRunMovementSpeed = scaled(originalNoAnimRunMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorCrouchMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorCrouchMovementSpeed = scaled(originalNoAnimCrouchMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorStrafeMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorStrafeMovementSpeed = scaled(originalNoAnimStrafeMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorWalkBackwardMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorWalkBackwardMovementSpeed = scaled(originalNoAnimWalkBackwardMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorRunBackwardMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorRunBackwardMovementSpeed = scaled(originalNoAnimRunBackwardMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorCrouchBackwardMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorCrouchBackwardMovementSpeed = scaled(originalNoAnimCrouchBackwardMovementSpeed, newValue, setOriginalValue);
    public void setNoAnimatorStrafeBackwardMovementSpeed(float newValue, bool setOriginalValue) =>
        noAnimatorStrafeBackwardMovementSpeed = scaled(originalNoAnimStrafeBackwardMovementSpeed, newValue, setOriginalValue);

    /// <summary>
    /// With a start value of 4, a factor of 1.5 gives 6 however often it is applied. When the start
    /// value is asked for, the factor is ignored.
    /// </summary>
    static float scaled(float original, float factor, bool setOriginalValue) => setOriginalValue ? original : original * factor;

    /// <summary>
    /// newValue is a factor and not a speed; it goes to the walk, run, crouch and strafe speeds,
    /// forward and backward.
    /// </summary>
    public void setNoAnimatorGeneralMovementSpeed(float newValue, bool setOriginalValue)
    {
        setNoAnimatorWalkMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorRunMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorCrouchMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorStrafeMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorWalkBackwardMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorRunBackwardMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorCrouchBackwardMovementSpeed(newValue, setOriginalValue);
        setNoAnimatorStrafeBackwardMovementSpeed(newValue, setOriginalValue);
    }

    public void setNoAnimatorCanRunState(bool newState, bool setOriginalValue) =>
        noAnimatorCanRun = setOriginalValue ? originalNoAnimCanRun : newState;
    public void setNoAnimatorSpeedValue(float newValue) => noAnimatorSpeed = newValue;
    /// <summary>
    /// Replaces the multiplier outright and is not relative to the start value, unlike the speeds
    /// above.
    /// </summary>
    public void setNoAnimatorMovementSpeedMultiplierValue(float newValue) => noAnimatorMovementSpeedMultiplier = newValue;
    public void setOriginalNoAnimatorMovementSpeedMultiplierValue() =>
        noAnimatorMovementSpeedMultiplier = originalNoAnimatorMovementSpeedMultiplier;
}
