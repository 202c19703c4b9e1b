namespace Zelmar;

/// <summary>Finding the ground, gliding over it, and sticking to it.</summary>
public partial class slideSystem
{
    /// <summary>Seconds from a start or an end to the next start.</summary>
    const float restTime = 1;
    /// <summary>On ground that is too flat, the slide is over below this speed.</summary>
    const float slowestSpeed = 0.5f;

    public float currentSlideSpeed;
    public bool runningActive;

    Vector3 currentSurfaceNormal, originalNormal;

    bool followsZone => slideActivatedBySlideZone && currentSlideTransform;
    Transform mainSlideTransform => followsZone ? currentSlideTransform : playerTransform;

    public override void updateControllerBehavior()
    {
        if (slideActive) slide();
        else if (mayStart && hasSlidFor(restTime) && cast(chest, -playerTransform.Up, raycastDistance, out var ground))
        {
            currentSurfaceNormal = ground.Normal;
            setSlideActiveState(true);
        }
    }

    void slide()
    {
        endStartClip(lastTimeSlideActive);
        updateInputValues();
        animate(horizontalAnimatorID, localMove.X);
        setRunning(mainPlayerController.running && !canUseRunPaused);
        setVelocity(pushVelocity);

        if (!chooseSpeed()) disableExternalControllerState();
        else if (!glide()) stopSlide();
        else
        {
            turnDownhill();
            if (mainPlayerController.updateHeadbobState) mainPlayerController.setCurrentHeadBobState();
            if (adhereToSurfacesActive) updateGravityValues();
            if (manualSlideActive && stopManualSlideAfterTimeDelay && hasSlidFor(timeDelayToStopManualSlide)) endManualSlide();
        }
    }

    void setRunning(bool state)
    {
        if (runningActive == state) return;
        runningActive = state;
        checkEventsOnRunOnSlideStateChange(state);
    }

    public void checkEventsOnRunOnSlideStateChange(bool state)
    {
        if (useEventtsOnRunSlideStateChange) (state ? eventOnStartRunOnSlide : eventOnStopRunOnSlide).Invoke();
    }

    /// <summary>False when the slide has run out on flat ground.</summary>
    bool chooseSpeed()
    {
        var slope = Maths.Angle(playerTransform.Up, currentSurfaceNormal);
        if (!adhereToSurfacesActive && stopSlideIfSurfaceAngleTooLow && slope < minAngleToStopSlide)
            return (currentSlideSpeed /= 2) >= slowestSpeed;

        var speed = (runningActive ? slideSprintSpeed : slideSpeed) + MathF.Abs(localMove.X) * slideHorizontalSpeed;
        speed += localMove.Z * (localMove.Z > 0 ? slideVerticalSpeed : runningActive ? 0 : slideSlowDownSped);
        currentSlideSpeed = speed * slideSpeedMultiplier;
        if (!adhereToSurfacesActive && changeSpeedBasedOnSurfaceAngle && slope > minAngleToIncreaseSpeed)
            currentSlideSpeed += slope * speedOnSurfaceAngleMultiplier;
        return true;
    }

    /// <summary>False when there is no ground ahead.</summary>
    bool glide()
    {
        // from no higher than the chest, or what he slides under would be his ground
        var ahead = chest + playerTransform.Forward * regularSlideMovementAmount +
            mainSlideTransform.Right * (localMove.X * horizontalInputAmount);
        if (!cast(ahead, -playerTransform.Up, slideActiveRaycastDistance - 1, out var slideHit)) return false;
        mainRigidbody.Position += pastObstacles(
            Maths.MoveTowards(mainRigidbody.Position, slideHit.Point, currentSlideSpeed * Time.Delta) - mainRigidbody.Position);
        currentSurfaceNormal = slideHit.Normal;
        return true;
    }

    /// <summary>A body that is put there, rather than pushed, would be squeezed into a gap where it does not fit, and stay.</summary>
    Vector3 pastObstacles(Vector3 way)
    {
        const float radius = 0.25f;
        var middle = mainRigidbody.Position + playerTransform.Up * (2 * radius);
        for (var walls = 0; walls < 2; walls++)
        {
            if (!Physics.SphereCast(middle, radius, way, out var wall, way.Length(), raycastLayermask, hitTriggers: false)) return way;
            way = Maths.ProjectOnPlane(way, wall.Normal);
        }
        return Vector3.Zero;
    }

    void turnDownhill()
    {
        var heading = Maths.ProjectOnPlane((followsZone ? currentSlideTransform : playerCameraTransform).Forward, playerTransform.Up);
        targetRotation = Maths.SignedAngle(playerTransform.Forward, heading, playerTransform.Up);
        if (MathF.Abs(targetRotation) > 0.001f) playerTransform.Rotate(Vector3.Up, Time.Delta * targetRotation * slideRotationSpeed);
    }

    // ---- sticking to the surface

    public void setAdhereToSurfacesActiveState(bool state)
    {
        if (!adhereToSurfacesEnabled) return;
        if (state && !adhereToSurfacesActive) originalNormal = getCurrentNormal();
        if (!state && disableSlideWhenDisablingAdhereState && slideActive) stopSlide();
        adhereToSurfacesActive = state;
    }

    public void updateGravityValues()
    {
        if (!mainGravitySystem) return;
        var share = adhereToSurfacesRotationSpeed * Time.Delta;
        var normal = Maths.Lerp(mainGravitySystem.getCurrentNormal(), currentSurfaceNormal, share).Normalized;
        foreach (var part in (ReadOnlySpan<Transform>)[playerTransform, playerCameraTransform])
            part.Rotation = Maths.Lerp(part.Rotation, Maths.LookRotation(Vector3.Cross(part.Right, normal), normal), share);
        mainGravitySystem.setCurrentNormal(normal);
        mainGravitySystem.updateCurrentRotatingNormal(normal);
        mainPlayerController.setCurrentNormalCharacter(normal);
    }

    public void checkResetGravityState()
    {
        if (!adhereToSurfacesActive || !mainGravitySystem) return;
        if (resetGravityDirectionOnSlideExitEnabled && originalNormal != Vector3.Zero &&
            !Maths.Same(mainGravitySystem.getCurrentRotatingNormal(), originalNormal))
            mainGravitySystem.checkRotateToSurface(originalNormal, speed: 2);
        originalNormal = Vector3.Zero;
    }
}
