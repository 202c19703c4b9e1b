/*
 * Sets the rigidbody's rotation and velocity from the animator. OnAnimatorMove takes the rotation,
 * and moveWithAnimation the velocity, either from the distance the clip covered or, without root
 * motion, from a pace chosen by noRootSpeed and smoothed by noRootVelocity. Extra velocity is
 * added on top, and a running action gets its own callback afterwards. switchRootMotion keeps the
 * animator's flag in step, and OnLateFrame shifts the character along with a vehicle.
 */
namespace Zelmar;

/// <summary>From animation to movement: the clips carry the body, or choose the pace at which it is carried.</summary>
public partial class playerController
{
    public bool applyRootMotionAlwaysActive;
    public bool applyAnimatorVelocityWithoutMoving;

    bool currentApplyRootMotionValue;
    float currentNoRootMovementSpeed;
    /// <summary>
    /// The smoothed pace, kept between frames; the one above is the pace it is heading for.
    /// </summary>
    float lerpNoRootMovementSpeed;
    bool addExtraCharacterVelocityActive;
    Vector3 currentExtraCharacterVelocity;

    void switchRootMotion()
    {
        var apply = applyRootMotionAlwaysActive || useRootMotionActive && playerOnGround;
        // The animator is only written to on a change, so currentApplyRootMotionValue must go on
        // matching the animator's own flag.
        if (apply == currentApplyRootMotionValue) return;
        animator.ApplyRootMotion = currentApplyRootMotionValue = apply;
    }

    protected override void OnAnimatorMove()
    {
        if (!gravityPowerActive && movedByAnimator)
        {
            mainRigidbody.Rotation = animator.RootRotation;
            if ((playerOnGround || actionActive && !actionCanHappenOnAir) && Time.Delta > 0) moveWithAnimation();
        }

        // Stands outside the check above, so an action is told even while gravity power or
        // something else moves him.
        if (playerActionSystemLocated && mainPlayerActionSystem.actionActive) mainPlayerActionSystem.OnAnimatorMoveFromController();
    }

    void moveWithAnimation()
    {
        // Distance per frame becomes speed: 0.05 units in 0.02 seconds is 2.5 per second. The
        // caller has made sure that Time.Delta is above zero.
        var velocity = useRootMotionActive || actionActive
            ? animator.DeltaPosition * moveSpeedMultiplier / Time.Delta
            : noRootVelocity();
        // The action places him itself. Extra velocity is added after this and still counts.
        if (playerActionSystemLocated && mainPlayerActionSystem.placesCharacter) velocity = Vector3.Zero;

        if (addExtraCharacterVelocityActive) velocity += currentExtraCharacterVelocity;
        // Comes after the extra velocity, so a downward share of that is cut off as well. Y is the
        // world's axis, not the character's.
        if (actionActive && !allowDownVelocityDuringAction) velocity.Y = MathF.Max(velocity.Y, 0);

        // Replaces the old velocity, so what other code wrote before is lost.
        mainRigidbody.Velocity = velocity;
    }

    Vector3 noRootVelocity()
    {
        // a landing takes the pace out of the steps for a moment
        currentNoRootMovementSpeed = Time.Now < lastTimeGround + 0.2f ? 0 : noRootSpeed();
        // The run speed is also the rate of smoothing: raising it makes him reach any pace sooner.
        lerpNoRootMovementSpeed = Maths.Lerp(lerpNoRootMovementSpeed, currentNoRootMovementSpeed, Time.Delta * noRootRunMovementSpeed);

        // With the locked camera the target pace is a hard limit, so a landing stops him at once;
        // otherwise the pace fades.
        return lockedCameraActive && useRelativeMovementToLockedCamera
            ? Maths.ClampLength(lockedCameraMoveInput * lerpNoRootMovementSpeed, currentNoRootMovementSpeed)
            : currentMoveInput * lerpNoRootMovementSpeed;
    }

    float noRootSpeed()
    {
        // corners are taken more slowly
        var lostInTurn = strafeModeActive ? 0 : currentMovementSpeed * MathF.Abs(turnAmount);

        // Crouching is asked first and so wins over running.
        if (crouching) return noRootCrouchMovementSpeed - lostInTurn;
        if (running) return strafeModeActive ? noRootRunStrafeMovementSpeed : noRootSprintMovementSpeed - lostInTurn;
        if (strafeModeActive) return noRootWalkStrafeMovementSpeed;

        // A stick's move vector already contains gait, so dividing by gait in the middle case
        // cancels it and leaves the walking speed. The last case multiplies by it once more, so
        // the speed grows faster than the gait.
        var speed =
            gait < walkingPace ? noRootWalkMovementSpeed :
            forwardAmount < walkingPace ? noRootWalkMovementSpeed / gait :
            gait * noRootRunMovementSpeed;
        return speed - lostInTurn;
    }

    /// <summary>A vehicle carries its passenger along after everything else has moved.</summary>
    protected override void OnLateFrame()
    {
        if (!movingInsideVehicle) return;
        playerTransform.Translate(externalForceInsideVehicle, true);
        if (animator) animator.GoAlong(externalForceInsideVehicle);
    }

    public void setApplyRootMotionAlwaysActiveState(bool state) => applyRootMotionAlwaysActive = state;
    public void setApplyAnimatorVelocityWithoutMovingState(bool state) => applyAnimatorVelocityWithoutMoving = state;
    public void setUseRootMotionActiveState(bool state) => useRootMotionActive = state;
    public void setOriginalUseRootMotionActiveState() => useRootMotionActive = originalSetUseRootMotionActiveState;

    public void setNoRootMotionValues(float noRootWalkMovementSpeedValue, float noRootRunMovementSpeedValue,
        float noRootSprintMovementSpeedValue,
        float noRootCrouchMovementSpeedValue, float noRootWalkStrafeMovementSpeedValue, float noRootRunStrafeMovementSpeedValue)
    {
        noRootWalkMovementSpeed = noRootWalkMovementSpeedValue;
        noRootRunMovementSpeed = noRootRunMovementSpeedValue;
        noRootSprintMovementSpeed = noRootSprintMovementSpeedValue;
        noRootCrouchMovementSpeed = noRootCrouchMovementSpeedValue;
        noRootWalkStrafeMovementSpeed = noRootWalkStrafeMovementSpeedValue;
        noRootRunStrafeMovementSpeed = noRootRunStrafeMovementSpeedValue;
    }

    public void setOriginalNoRootMotionValues() => setNoRootMotionValues(originalNoRootWalkMovementSpeed, originalNoRootRunMovementSpeed,
        originalNoRootSprintMovementSpeed, originalNoRootCrouchMovementSpeed, originalNoRootWalkStrafeMovementSpeed,
        originalNoRootRunStrafeMovementSpeed);

    /// <summary>Comes on top of what the clips do. A ragdoll gets none.</summary>
    public void setExtraCharacterVelocity(Vector3 extraValue)
    {
        // Passing zero is how to end the extra velocity: the flag follows from the stored vector.
        currentExtraCharacterVelocity = canRagdollMove ? extraValue : Vector3.Zero;
        addExtraCharacterVelocityActive = currentExtraCharacterVelocity != Vector3.Zero;
    }
}
