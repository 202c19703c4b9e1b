/*
 * Carries a character along a spline by advancing progress between 0 and 1 and setting the
 * position from it. A spline has to be set before the mode is switched on, because the start is
 * refused without one; the start then picks the nearest point and a direction. Steps do nothing
 * until the character has been placed there. After that, each step works out the time for the
 * whole way, reads aim and stick, moves the character, and ends the ride with a push once progress
 * passes its target.
 */
namespace Zelmar;

/// <summary>A ride along a spline. Its pace is told as the time for the whole way, so factors above 1 make it slower.</summary>
public class railSystem : lineMode
{
    public bool railSystemEnabled = true;
    /// <summary>Metres per second of the way onto the rail.</summary>
    public float adjustPlayerToRailSpeed = 5;
    /// <summary>Divides the time.</summary>
    public float turboSpeed;
    /// <summary>
    /// Taken along the character's axes at the moment the ride ends, and limited by
    /// maxVelocityChangeOnJump.
    /// </summary>
    public Vector3 endOfSurfaceImpulse;
    public bool movementOnRailPausedDebug;

    // ---- turning round, with the stick against the ride

    public bool canChangeDirectionEnabled;
    public float minWaitToChangeDirection = 0.8f;
    public float delayToReverseDirection = 1;
    public float delayToResumeMovementOnReverseDirection = 0.5f;
    /// <summary>While it turns round, the ride goes on at a share of its speed, and does not stand still.</summary>
    public bool reduceSlideSpeedOnReversingDirection;
    public float reduceSlideSpeedOnReversingDirectionMultiplier = 0.2f;

    // ---- slopes

    public bool adjustSpeedBasedOnInclination;
    public float speedMultiplierOnInclinationUp;
    public float speedMultiplierOnInclinationDown;
    /// <summary>
    /// In degrees; up to and including this difference the slope counts as level, with a factor of
    /// 1.
    /// </summary>
    public float minInclinationDifferenceToAffectSpeed;
    public float speedMultiplierOnInclinationLerp;

    // ---- state

    public bool railSystemActive => behaviorCurrentlyActive;
    public bool adjustingPlayerToRail => placing;
    public BezierSpline currentSpline;
    public float bezierDuration;
    public bool movingForward;
    /// <summary>0 to 1 along the spline.</summary>
    public float progress;
    /// <summary>
    /// 1 when riding forward, 0 when riding backward; progress has to pass it, not just reach it,
    /// for the ride to end.
    /// </summary>
    public float progressTarget;
    public float currentInclinationSpeed = 1;
    public bool playerAiming;

    Vector3 lookDirection;
    bool originalCanChangeDirectionEnabled, activateReverseDirectionActive, resetCameraShakeActive;
    float lastTimeDirectionChanged, lastTimeReverseMovementDirectionInput, reverseDirectionValue;

    /// <summary>
    /// Also checked in every step, so clearing the spline during a ride ends the mode.
    /// </summary>
    protected override bool hasLine => currentSpline;
    protected override bool calmsCamera => false;

    protected override void OnStart() => originalCanChangeDirectionEnabled = canChangeDirectionEnabled;

    /// <summary>
    /// While the rail is disabled this ignores both values, so a ride can't be ended through it
    /// either.
    /// </summary>
    public void setRailSystemActivestate(bool state)
    {
        if (railSystemEnabled) switchMode(state);
    }

    /// <summary>
    /// Runs inside switchMode. The 0 lets the character's facing choose the direction, and the call
    /// also starts the way onto the rail.
    /// </summary>
    protected override void getOnOrOff(bool state)
    {
        playerAiming = resetCameraShakeActive = false;
        currentInclinationSpeed = 1;
        if (state) calculateMovementDirection(0);
    }

    /// <summary>Puts the character on the nearest point. Above 0 it rides forward, below 0 backward, else the way it faces.</summary>
    public void calculateMovementDirection(float inputDirection)
    {
        adjustPlayerToRailOnStart(currentSpline.FindNearestPointTo(playerTransform.Position, out progress));

        lookDirection = currentSpline.GetDirection(progress);
        var angle = Maths.SignedAngle(playerTransform.Forward, lookDirection, playerTransform.Up);
        // An angle of 120 degrees to the spline's direction gives a backward ride with target 0;
        // so does exactly 90.
        movingForward = MathF.Abs(angle) < 90;
        Log.WriteIf(showDebugPrint, $"{movingForward} {progress}  {angle}");
        if (inputDirection != 0) movingForward = inputDirection > 0;
        progressTarget = movingForward ? 1 : 0;

        lastTimeDirectionChanged = Time.Now;
        // 0 means no reversal is pending; without this the character would go on braking after the
        // turn.
        lastTimeReverseMovementDirectionInput = 0;
        activateReverseDirectionActive = false;
    }

    public void adjustPlayerToRailOnStart(Vector3 position) => place(position, adjustPlayerToRailSpeed);

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!beginStep(movementOnRailPausedDebug)) return;
        // With 10 seconds, a turboSpeed of 2 and a slope factor of 1.5 the whole way takes 7.5
        // seconds. A turboSpeed of 0 leaves the time as it is, which avoids a division by zero.
        var duration = (turboActive && turboSpeed > 0 ? bezierDuration / turboSpeed : bezierDuration) * slopeFactor();

        watchAim();
        if (!playerAiming) listenForReversal();
        if (activateReverseDirectionActive && Time.Now > lastTimeReverseMovementDirectionInput + delayToReverseDirection)
            calculateMovementDirection(reverseDirectionValue);

        var braking = isBraking();
        animate(horizontalAnimatorID, turboActive && !braking ? 1 : 0);
        // At 0 the character stays on its point but still turns; at 0.2 a step of 0.02 seconds
        // counts as 0.004.
        var pace = !braking ? 1 : reduceSlideSpeedOnReversingDirection ? reduceSlideSpeedOnReversingDirectionMultiplier : 0;
        ride(Maths.Divide(Time.Delta * pace, duration * currentAimSpeedMultipler));

        // From 0.995 a share of 0.01 gives 1.005: ride clamps the position to the spline's end,
        // and then the push follows.
        if (movingForward ? progress > progressTarget : progress < progressTarget) stopRail();
    }

    float slopeFactor()
    {
        if (!adjustSpeedBasedOnInclination) return 1;
        var pitch = Maths.SignedAngle(playerTransform.Up, getCurrentNormal(), playerTransform.Right);
        var factor = MathF.Abs(pitch) <= minInclinationDifferenceToAffectSpeed ? 1
            : pitch < 0 ? speedMultiplierOnInclinationDown : speedMultiplierOnInclinationUp;
        // Approaches the factor gradually: from 1 towards 1.5, with a delta of 0.02 and a lerp
        // speed of 5, this step gives 1.05.
        return currentInclinationSpeed = Maths.Lerp(currentInclinationSpeed, factor, Time.Delta * speedMultiplierOnInclinationLerp);
    }

    void watchAim()
    {
        var character = mainPlayerController;
        playerAiming = !isFirstPersonActive && (character.isPlayerAiming() || character.usingFreeFireMode) &&
            !character.checkToKeepWeaponAfterAimingWeaponFromShooting;
        // Has to come before the ride is advanced, since it sets the aim multiplier used there.
        followAim(playerAiming);
        if (!playerAiming) return;

        // the shake of a shot ends with the shooting
        var shooting = Time.Now <= character.lastTimeFiring + 0.2f;
        if (resetCameraShakeActive && !shooting && mainPlayerCamera) mainPlayerCamera.stopAllHeadbobMovements();
        resetCameraShakeActive = shooting;
    }

    /// <summary>
    /// Reached only when the aim state changes, including when switchMode clears it, so leaving the
    /// rail while aiming also gives back the rotation.
    /// </summary>
    protected override void aimChanged(bool aiming)
    {
        mainPlayerController.rotateInCameraDirectionOnAirOnExternalActionActive = aiming;
        if (!aiming && mainPlayerCamera) mainPlayerCamera.stopAllHeadbobMovements();
    }

    /// <summary>
    /// Skipped while aiming, because the character's facing, which the stick is compared with, then
    /// no longer follows the ride.
    /// </summary>
    void listenForReversal()
    {
        var (character, stick) = (mainPlayerController, mainPlayerController.rawAxisValues);
        if (!canChangeDirectionEnabled || stick == Vector2.Zero || Time.Now <= lastTimeDirectionChanged + minWaitToChangeDirection) return;
        var way = character.currentForwardDirection * stick.Y + character.currentRightDirection * stick.X;
        if (Maths.Angle(way, playerTransform.Forward) <= 90) return;
        reverseDirectionValue = movingForward ? -1 : 1;
        // Renewed in each step in which the stick still points against the ride, so waiting counts
        // from the last such step.
        lastTimeReverseMovementDirectionInput = Time.Now;
        activateReverseDirectionActive = true;
    }

    bool isBraking()
    {
        if (Time.Now >= lastTimeReverseMovementDirectionInput + delayToResumeMovementOnReverseDirection)
            lastTimeReverseMovementDirectionInput = 0;
        return lastTimeReverseMovementDirectionInput > 0;
    }

    void ride(float share)
    {
        var sign = movingForward ? 1 : -1;
        progress += share * sign;
        playerTransform.Position = currentSpline.GetPoint(Maths.Clamp01(progress));
        lookDirection = currentSpline.GetDirection(Maths.Clamp01(progress)) * sign;
        // While aiming only the position follows the rail; turning here would work against the
        // rotation towards the camera.
        if (playerAiming) return;
        playerTransform.Rotation = Maths.Lerp(playerTransform.Rotation, Maths.LookRotation(lookDirection), Time.Delta * lookDirectionSpeed);
    }

    public void stopRail() => leaveWith(endOfSurfaceImpulse);

    // ---- switched from outside

    public override void setExternalForceActiveState(bool state) => setRailSystemActivestate(state);
    public override void setExternalForceEnabledState(bool state) => setRailEnabledState(state);

    public void setRailEnabledState(bool state)
    {
        // Has to come before the flag is cleared, as setRailSystemActivestate does nothing once
        // the rail is disabled.
        if (!state) setRailSystemActivestate(false);
        railSystemEnabled = state;
    }

    public void setCanChangeDirectionEnabledState(bool state) => canChangeDirectionEnabled = state;
    /// <summary>
    /// Returns to the value stored in OnStart, undoing what a rail's zone has set.
    /// </summary>
    public void setOriginalCanChangeDirectionEnabled() => canChangeDirectionEnabled = originalCanChangeDirectionEnabled;
    public void setCurrentSpline(BezierSpline newSpline) => currentSpline = newSpline;
    public void setCurrentBezierDuration(float newValue) => bezierDuration = newValue;
}
