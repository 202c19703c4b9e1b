namespace Zelmar;

/// <summary>Finding a wall beside the character, and the steps along it.</summary>
public partial class wallRunningSystem
{
    /// <summary>Seconds: between two starts; beside a wall on the side of the last run; until that side is forgotten.</summary>
    const float restTime = 0.05f, sameSideWait = 0.3f, sideMemoryTime = 0.5f;
    /// <summary>How far the stick must be pushed to run on, and to steer up or down.</summary>
    const float runInput = 0.7f, steerInput = 0.5f;
    const float wallReach = 1;

    SceneObject previousSurfaceDetected;
    bool checkSurfaceDetected = true;
    /// <summary>He waits beside a wall on that side, since that time.</summary>
    bool previouslyWallRunningOnRightSide, previouslyWallRunningOnLeftSide;
    float lastTimeWallRunningOnRightSide;
    RaycastHit wallRunningHit;
    float playerYPositionOnWallRunningStart, extraYPosition, rotationAmount;

    bool cast(Vector3 origin, Vector3 direction, float distance, out RaycastHit hit) =>
        Physics.Raycast(origin, direction, out hit, distance, raycastLayermask, hitTriggers: false);

    // ---- in the air

    public override void checkIfActivateExternalForce()
    {
        if (!wallRunningEnabled || !wallRunningCanBeUsed || wallRunningActive || isCharacterOccupied) return;
        var wantsToRun = mainPlayerController.verticalInput > 0 && !mainPlayerController.crouching &&
            Time.Now > lastTimeWallRunningActive + restTime;
        if (wantsToRun && findWall(out var wall, out var onRight) && tryWall(wall, onRight)) return;
        if (Time.Now > lastTimeWallRunningDisabled + sideMemoryTime) forgetSides();
    }

    bool findWall(out RaycastHit wall, out bool onRight) =>
        (onRight = cast(chest, playerTransform.Right, raycastDistance, out wall)) ||
        cast(chest, -playerTransform.Right, raycastDistance, out wall);

    /// <summary>
    /// True when the run starts, or will in a moment: on the side of his last run he waits, or he would be back on the wall that he has
    /// just left.
    /// </summary>
    bool tryWall(RaycastHit wall, bool onRight)
    {
        judge(wall.Collider);
        var ranOnThisSide = onRight ? wallRunningOnRightSide : wallRunningOnLeftSide;
        ref var waits = ref onRight ? ref previouslyWallRunningOnRightSide : ref previouslyWallRunningOnLeftSide;
        if (ranOnThisSide && !waits)
        {
            waits = true;
            lastTimeWallRunningOnRightSide = Time.Now;
            Log.WriteIf(showDebugPrint, onRight ? "Running Right Side" : "Running Left Side");
        }
        if (!checkSurfaceDetected) return false;
        if (isObstacleAhead(chest + playerTransform.Right * (onRight ? -1 : 1)))
        {
            forgetSides();
            forgetSurface(accepted: false);
            return false;
        }

        (wallRunningOnRightSide, wallRunningOnLeftSide) = (onRight, !onRight);
        (onRight ? ref previouslyWallRunningOnLeftSide : ref previouslyWallRunningOnRightSide) = false;
        if (waits && Time.Now <= lastTimeWallRunningOnRightSide + sameSideWait) return true;
        waits = false;
        wallRunningHit = wall;
        setWallRunningActiveState(true);
        return true;
    }

    void judge(Collider wall)
    {
        if (wall.SceneObject == previousSurfaceDetected) return;
        previousSurfaceDetected = wall.SceneObject;
        checkSurfaceDetected = !(ignoreRigidbodies && wall.Body) && !(useTagsToIgnore && tagsToIgnore.Contains(wall.SceneObject.Tag));
    }

    bool isObstacleAhead(Vector3 from) =>
        checkForObstaclesInFront && cast(from, playerTransform.Forward, raycastDistanceObstaclesInFront, out var hit) &&
        (minAngleForObstaclesInFront == 0 || Maths.Angle(playerTransform.Forward, -hit.Normal) < minAngleForObstaclesInFront);

    void forgetSurface(bool accepted)
    {
        previousSurfaceDetected = null;
        checkSurfaceDetected = accepted;
    }

    void forgetSides() =>
        wallRunningOnRightSide = wallRunningOnLeftSide = previouslyWallRunningOnRightSide = previouslyWallRunningOnLeftSide = false;

    // ---- on the wall

    public override void updateControllerBehavior()
    {
        if (!wallRunningActive) return;
        setVelocity(Vector3.Zero);
        var toWall = playerTransform.Right * side;
        var timeIsUp = (useStopWallRunnigAfterDelay || autoUseStopWallRunningAfterDelay) && hasRunFor(stopWallRunningDelay);

        if (!mainPlayerController.isPlayerMovingVertical(runInput) || timeIsUp) endWith(wallRunningStopMovemmentImpulse);
        else if (!cast(chest, toWall, wallReach, out wallRunningHit) || isObstacleAhead(chest)) endWith(wallRunningEndOfSurfaceImpulse);
        else
        {
            runAlong();
            turnAlong(toWall);
            mainPlayerController.setCurrentFootStepsState();
            if (mainPlayerController.updateHeadbobState) mainPlayerController.setCurrentHeadBobState();
            if (leans) lean(-side * rotationOffsetOnCharacterCOM, -side * positionOffsetOnCharacterCOM, offsetAdjustmentSpeed * Time.Delta);
        }
    }

    bool hasRunFor(float seconds) => Time.Now > lastTimeWallRunningActive + seconds;

    void runAlong()
    {
        var beside = wallRunningHit.Point + wallRunningHit.Normal * mainPlayerController.characterRadius + playerTransform.Forward;
        var target = Maths.ProjectOnPlane(beside, playerTransform.Up) +
            playerTransform.Up * (playerYPositionOnWallRunningStart + extraYPosition);
        extraYPosition += rise();

        var speed = mainPlayerController.running ? wallSprintSpeed : wallRunningSpeed;
        mainRigidbody.Position = Maths.MoveTowards(mainRigidbody.Position, target, speed * mainPlayerController.getCurrentDeltaTime());
    }

    float rise()
    {
        if (useDownMovementOnWallRunning || autoUseDownMovementOnWallRunningActive)
            return hasRunFor(delayDownMovementOnWallRunning) ? -downMovementOnWallRunningAmount : 0;
        var steers = useUpAndDownMovementOnWallRunning && hasRunFor(upAndDownMovementOnWallRunningDelay) &&
            mainPlayerController.isPlayerMovingHorizontal(steerInput);
        return steers ? mainPlayerController.horizontalInput * side * upAndDownMovementOnWallRunningAmount : 0;
    }

    void turnAlong(Vector3 toWall)
    {
        var speed = isFirstPersonActive ? playerRotationToSurfaceSpeedFirstPerson : playerRotationToSurfaceSpeedThirdPerson;
        var angle = Maths.SignedAngle(toWall, Maths.ProjectOnPlane(-wallRunningHit.Normal, playerTransform.Up), playerTransform.Up);
        rotationAmount = Maths.Lerp(rotationAmount, angle, speed * Time.Delta);
        if (MathF.Abs(rotationAmount) > 0.001f) playerTransform.Rotate(Vector3.Up, rotationAmount);
    }
}
