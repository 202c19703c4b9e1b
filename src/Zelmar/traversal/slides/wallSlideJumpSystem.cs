namespace Zelmar;

/// <summary>Sticks to a wall met in the air, slides down it, and jumps off it with a half turn: so one gets up between two walls.</summary>
public class wallSlideJumpSystem : slidingMode
{
    /// <summary>Less than this of the stick is none.</summary>
    const float noInput = 0.001f;

    // ---- sticking

    public float adhereToWallSpeed = 5;
    /// <summary>The wall is met at most so far from head-on.</summary>
    public float minAngleToAdhereToWall = 20;
    /// <summary>So much air there must be below the chest.</summary>
    public float downRaycastDistanceToCheckToAdhereToWall = 3;
    public float minWaitTimeToAdhereAgain = 0.3f;
    public bool useInputPressUpToAdhereToSurface;
    public float slideRotationSpeedThirdPerson = 200;
    public float slideRotationSpeedFirstPerson = 100;

    // ---- sliding down

    public bool slideDownOnWall;
    public bool slideDownIfInputNotPressed;
    public float slideDownOnWallSpeed;
    public float waitTimeToStartToSlideDown;
    public bool stopSlideDownAfterTime;
    public float timeToStopSlideDown;
    public bool disableSlideOnWallAfterTime;
    public float timeToDisableSlideDown;
    public bool disableSlideIfInputPressedDown;

    // ---- state

    public float slideDownSpeedMultiplier = 1;
    public bool forceSlowDownOnSurfaceActive;
    public bool slideDownInProcess;
    public bool wallJumpSlidePaused;

    Vector3 adherePosition;
    float lastTimeInputPressed;

    bool pushesAtWall => localMove.Z > noInput;
    bool pullsAway => disableSlideIfInputPressedDown && localMove.Z < -noInput;

    public void setCheckIfDetectSlideActiveState(bool state) => arm(state);

    public override void setSlideActiveState(bool state)
    {
        if (!slideEnabled || state == slideActive || state && wallJumpSlidePaused) return;
        switchSlide(state, actionID);
        lastTimeInputPressed = 0;
    }

    public override void updateControllerBehavior()
    {
        if (slideActive) slide();
        else if (mayStart && !mainPlayerController.playerOnGround) lookForWall();
    }

    void lookForWall()
    {
        updateInputValues();
        if (pullsAway || useInputPressUpToAdhereToSurface && !pushesAtWall || !hasSlidFor(minWaitTimeToAdhereAgain)) return;
        if (!cast(chest, playerTransform.Forward, raycastDistance, out var wall)) return;
        if (MathF.Abs(angleTo(wall)) > minAngleToAdhereToWall) return;
        if (cast(chest, -playerTransform.Up, downRaycastDistanceToCheckToAdhereToWall)) return;
        adherePosition = inFrontOf(wall) + playerTransform.Up;
        setSlideActiveState(true);
    }

    float angleTo(RaycastHit wall) => Maths.SignedAngle(-playerTransform.Forward, wall.Normal, playerTransform.Up);

    /// <summary>As close as the body can get.</summary>
    Vector3 inFrontOf(RaycastHit wall) => wall.Point + wall.Normal * MathF.Max(0.1f, mainPlayerController.characterRadius);

    void slide()
    {
        endStartClip(lastTimeSlideActive);
        updateInputValues();
        setVelocity(pushVelocity);
        if (!cast(chest, playerTransform.Forward, slideActiveRaycastDistance, out var wall) ||
            disableSlideOnWallAfterTime && hasSlidFor(timeToDisableSlideDown))
        {
            arm(false);
            return;
        }

        slideDownInProcess = slipsByItself() || forceSlowDownOnSurfaceActive;
        animate(horizontalAnimatorID, slideDownInProcess ? 1 : 0);
        var seconds = mainPlayerController.getCurrentDeltaTime();
        if (pullsAway || !move(seconds))
        {
            setSlideActiveState(false);
            return;
        }

        var rate = isFirstPersonActive ? slideRotationSpeedFirstPerson : slideRotationSpeedThirdPerson;
        targetRotation = Maths.Lerp(targetRotation, angleTo(wall), rate);
        if (MathF.Abs(targetRotation) > 0.001f) turnedByView.Rotate(Vector3.Up, seconds * targetRotation);
    }

    bool slipsByItself()
    {
        if (!slideDownOnWall && !slideDownIfInputNotPressed) return false;
        if (!hasSlidFor(waitTimeToStartToSlideDown) || Time.Now <= lastTimeInputPressed + waitTimeToStartToSlideDown) return false;
        if (slideDownIfInputNotPressed && pushesAtWall)
        {
            lastTimeInputPressed = Time.Now;
            return false;
        }
        return !stopSlideDownAfterTime || !hasSlidFor(timeToStopSlideDown);
    }

    /// <summary>False when the slide has come near the ground.</summary>
    bool move(float seconds)
    {
        var (feet, up) = (mainRigidbody.Position, playerTransform.Up);
        if (!slideDownInProcess)
        {
            mainRigidbody.Position = Maths.MoveTowards(feet, adherePosition, seconds * adhereToWallSpeed);
            return true;
        }

        if (cast(feet - up, playerTransform.Forward, slideActiveRaycastDistance, out var below)) adherePosition = inFrontOf(below);
        mainRigidbody.Position = Maths.MoveTowards(feet, adherePosition, seconds * slideDownOnWallSpeed * slideDownSpeedMultiplier);
        return !cast(mainRigidbody.Position, -up, slideActiveRaycastDistance);
    }

    // ---- jumping off

    public override void setJumpActive(Vector3 newImpulseOnJumpAmount)
    {
        if (!slideActive) return;
        jumpOff(newImpulseOnJumpAmount);
        arm(false);
        rotateCharacterOnJump();
    }

    public void rotateCharacterOnJump() => turnAfterJump(Maths.LookRotation(-turnedByView.Forward, turnedByView.Up));

    // ---- switched from outside

    public override void checkIfResumeExternalControllerState()
    {
        if (!checkIfDetectSlideActive) return;
        Log.WriteIf(showDebugPrint, "resuming wall slide jump state");
        endOtherMode();
        checkIfDetectSlideActive = false;
        arm(true);
    }

    public void setWallJumpSlidePausedState(bool state)
    {
        if (state) setSlideActiveState(false);
        wallJumpSlidePaused = state;
    }

    public override void disableExternalControllerState() => arm(false);
    public void enableCheckIfDetectSlideActiveStateExternally() => arm(true);
    public void disableCheckIfDetectSlideActiveStateExternally() => arm(false);
    public void setSlideDownSpeedMultiplier(float newValue) => slideDownSpeedMultiplier = newValue;
    public void setForceSlowDownOnSurfaceActiveState(bool state) => forceSlowDownOnSurfaceActive = state;
}

/// <summary>The space in front of a wall that one can stick to. A jump disarms the mode, so each wall has its own.</summary>
public class wallSlideJumpZoneSystem : traversalZone
{
    public bool slideZoneActive = true;
    public float slideDownSpeedMultiplier = 1;
    /// <summary>Nobody can hold on here without sliding.</summary>
    public bool forceSlowDownOnSurfaceActive;

    protected override bool reactsTo(bool isEnter) => slideZoneActive;

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.wallSlideJumpExteralControllerBehavior is not wallSlideJumpSystem slide) return;
        slide.setSlideDownSpeedMultiplier(isEnter ? slideDownSpeedMultiplier : 1);
        slide.setForceSlowDownOnSurfaceActiveState(isEnter && forceSlowDownOnSurfaceActive);
        slide.setCheckIfDetectSlideActiveState(isEnter);
    }
}
