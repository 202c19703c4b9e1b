/*
 * Turns stick or path input into moveInput, a vector in world space, and turns currentMoveInput
 * into turnAmount and forwardAmount, which are relative to the character. setMoveInput follows the
 * path for an AI or a navmesh; otherwise it scales two directions, taken from the locked or the
 * free camera, by the stick, and an override transform can replace both.
 * checkObstacleToAvoidMovement clears currentMoveInput, so it only affects the turn and forward
 * amounts if getMoveInput runs after it. The fields for the current directions, the locked camera
 * and the 2.5D turn keep their values between calls.
 */
namespace Zelmar;

/// <summary>Where the stick points in the world: relative to the camera, a fixed camera, the character, or a path.</summary>
public partial class playerController
{
    public Vector3 currentForwardDirection;
    public Vector3 currentRightDirection;
    public bool ignoreCameraDirectionOnMovement;
    public bool useForwardDirectionForCameraDirection;
    public bool useRightDirectionForCameraDirection;

    /// <summary>
    /// Both are stored together when setIgnoreCameraDirectionOnMovementState is switched on, and
    /// used as they are until it is switched off.
    /// </summary>
    Vector3 lastForwardDirection;
    Vector3 lastRigthDirection;
    bool overrideMainCameraTransformActive;
    Transform overrideMainCameraTransform;
    Transform currentLockedCameraTransform;
    /// <summary>A fixed camera was just left: its directions hold until the stick is let go.</summary>
    bool checkCameraDirectionFromLockedToFree;
    /// <summary>
    /// First half of leaving a fixed camera: the stick has been at rest once since the cut.
    /// </summary>
    bool inputNotPressed;
    bool movementInputIgnoredOnAimActive;
    bool movingVertically;
    bool rotatingPlayerIn2_5dToRight;
    bool rotatingPlayerIn2_5dToRLeft;
    bool obstacleDetectedAtRight;
    bool obstacleDetectedAtLeft;

    // ---- where the axes come from; a character that something else drives replaces these

    public virtual void setMainAxisValues() => axisValues = playerInput ? playerInput.getPlayerMovementAxis() : Vector2.Zero;
    public virtual void setMainRawAxisValues() => rawAxisValues = playerInput ? playerInput.getPlayerRawMovementAxis() : Vector2.Zero;
    public virtual void setCustomAxisValues(Vector2 newValue) { }
    public virtual void setAIMainAxisValues() =>
        axisValues = playerInput ? playerInput.getPlayerMovementAxisWithoutCheckingEnabled() : Vector2.Zero;
    public virtual void setMainAIRawAxisValues() =>
        rawAxisValues = playerInput ? playerInput.getPlayerRawMovementAxisWithoutCheckingEnabled() : Vector2.Zero;

    public virtual void updateOverrideInputValues(Vector2 inputValues, bool state)
    {
        if (playerInput) playerInput.overrideInputValues(inputValues, state);
    }

    public virtual void setNewMainCameraTransform(Transform newTransform) => mainCameraTransform = newTransform;
    public virtual void setNewPlayerCameraTransform(Transform newTransform) => playerCameraTransform = newTransform;

    // ---- the way to go

    void setMoveInput()
    {
        if (usedByAI || playerNavMeshEnabled)
        {
            followPathInput();
            return;
        }

        if (lockedCameraActive) setLockedCameraDirections();
        else setFreeCameraDirections();

        // Comes after the camera choice so that it wins over it. Inputs set to zero for aiming
        // stay zero, and an active override without a transform leaves the camera's directions in
        // place.
        if (overrideMainCameraTransformActive && overrideMainCameraTransform)
            setDirections(overrideMainCameraTransform.Forward, overrideMainCameraTransform.Right);

        // The length carries the gait: a stick at (0, 1) with gait 0.5 gives a vector half as long
        // as the forward direction. A diagonal (1, 1) on unit directions at right angles comes out
        // 1.41 times gait; forwardAmount is clamped later.
        moveInput = (verticalInput * currentForwardDirection + horizontalInput * currentRightDirection) * gait;
    }

    void followPathInput()
    {
        // The 2.5D turn reads this transform, and the locked camera branch that normally refreshes
        // it is not reached on a path.
        if (playerNavMeshEnabled && playerCameraManager) currentLockedCameraTransform = playerCameraManager.getLockedCameraTransform();
        // A pause stops the path in every case, an action only while root motion is off. The
        // stored path vector itself is cleared, so it stays zero until someone sets it again.
        if (moveIputPaused || actionActive && !useRootMotionActive) navMeshMoveInput = Vector3.Zero;

        // The path goes into the player's input first and is then read back as axes, so this must
        // precede the two reads. World X and Z become the stick's X and Y; height is dropped.
        updateOverrideInputValues(new(navMeshMoveInput.X, navMeshMoveInput.Z), true);
        setAIMainAxisValues();
        setMainAIRawAxisValues();

        // Unlike the stick's vector, this one is not multiplied by gait.
        moveInput = navMeshMoveInput;
        var strafes = playerIsAiming || AIStrafeModeActive;
        // The whole length counts as forward, whatever the direction: a path vector of (3, 0, 4)
        // gives horizontal 0 and vertical 5.
        if (strafes && !AIEnableInputMovementOnStrafe) (horizontalInput, verticalInput) = (0, moveInput.Length());
        else
        {
            // only the strafing clips want to know which side of the character that is
            var way = strafes ? playerTransform.InverseTransformDirection(moveInput) : moveInput;
            (horizontalInput, verticalInput) = (way.X, way.Z);
        }

        // Stops the movement last, after the axes were read, so axisValues and rawAxisValues still
        // show the path.
        if (canMoveAI) return;
        moveInput = Vector3.Zero;
        horizontalInput = verticalInput = 0;
    }

    void setLockedCameraDirections()
    {
        currentLockedCameraTransform = playerCameraManager.getLockedCameraTransform();
        if (isPlayerMovingOn2_5dWorld())
        {
            // With a zero forward direction the vertical stick adds no movement; it is left for
            // crouching and floating.
            setDirections(Vector3.Zero, currentLockedCameraTransform.Right);
            return;
        }

        // Clears the inputs and not the directions, so the directions stay up to date while he
        // stands and aims.
        if (!canMoveWhileAimLockedCamera && playerIsAiming) horizontalInput = verticalInput = 0;

        if (useTankControls) setDirections(playerTransformForward, playerTransformRight);
        else if (playerCameraManager.isPlayerLookingAtTarget() && playerOnGround) setDirections(cameraForward, cameraRight);
        else setDirections(currentLockedCameraTransform.Forward, currentLockedCameraTransform.Right);
    }

    void setFreeCameraDirections()
    {
        // Kept in a field because the result is also a state: input is being swallowed because of
        // aiming.
        movementInputIgnoredOnAimActive = playerIsAiming && !canMoveWhileAiming();
        if (movementInputIgnoredOnAimActive) horizontalInput = verticalInput = 0;

        if (checkCameraDirectionFromLockedToFree)
        {
            keepLockedCameraDirections();
            return;
        }

        setDirections(
            useForwardDirectionForCameraDirection ? playerTransformForward : cameraForward,
            useRightDirectionForCameraDirection ? playerTransformRight : cameraRight);
        // Set last, so the stored directions win over both the camera's and the character's.
        if (ignoreCameraDirectionOnMovement) setDirections(lastForwardDirection, lastRigthDirection);
    }

    bool canMoveWhileAiming()
    {
        // In free fire the third person setting only counts outside first person, where moving is
        // allowed anyway.
        if (usingFreeFireMode) return canMoveWhileFreeFireOnThirdPerson || firstPersonActive;
        return firstPersonActive ? canMoveWhileAimFirstPerson : canMoveWhileAimThirdPerson;
    }

    /// <summary>A cut to another camera must not turn the character round while the player still pushes the stick.</summary>
    void keepLockedCameraDirections()
    {
        currentLockedCameraTransform = playerCameraManager.getLockedCameraTransform();
        if (currentLockedCameraTransform) setDirections(currentLockedCameraTransform.Forward, currentLockedCameraTransform.Right);

        // Two steps: the stick must first come to rest, then either a new push or inputs of
        // exactly zero end the hold. When the inputs are already zero, both happen in the same
        // call and the free camera takes over on the next one.
        if (!isPlayerMoving(0.6f) && !isPlayerUsingInput()) inputNotPressed = true;
        if (inputNotPressed && (isPlayerUsingInput() || horizontalInput == 0 && verticalInput == 0))
            checkCameraDirectionFromLockedToFree = inputNotPressed = false;
    }

    void setDirections(Vector3 forward, Vector3 right)
    {
        currentForwardDirection = forward;
        currentRightDirection = right;
    }

    // a character without a camera is its own
    Vector3 cameraForward => playerCameraTransform ? playerCameraTransform.Forward : playerTransformForward;
    /// <summary>
    /// Forward and right come from two different transforms, and each falls back to the character
    /// separately.
    /// </summary>
    Vector3 cameraRight => mainCameraTransform ? mainCameraTransform.Right : playerTransformRight;

    // ---- turn and forward amounts

    /// <summary>Puts the way to go into the character's own terms: how far to turn, how far to go ahead.</summary>
    public void getMoveInput()
    {
        // Local X is sideways and Z ahead, so the angle is in radians from straight ahead: a move
        // to the right, (1, 0, 0), gives 1.57, and one straight back gives 3.14 in size. The zero
        // check keeps a standing character from turning, since Atan2 of zero and negative zero is
        // half a turn.
        var localMove = playerTransform.InverseTransformDirection(currentMoveInput);
        turnAmount = currentMoveInput == Vector3.Zero ? 0 : MathF.Atan2(localMove.X, localMove.Z);

        if (isPlayerMovingOn2_5dWorld()) getMoveInputOn2_5d();

        // tank controls turn on the spot and go backwards: there the length says nothing
        forwardAmount = useMoveInpuptMagnitedeToForwardAmount && !isTankModeActive() ? currentMoveInput.Length() : localMove.Z;
        // With gait 0.5 a diagonal input of length 0.7 ends as 0.5. The lower bound only matters
        // for localMove.Z, as a length is not negative.
        forwardAmount = Maths.Clamp(forwardAmount, -gait, gait);

        if (checkQuickMovementTurn180DegreesOnRun) updatecheckQuickMovementTurn180DegreesOnRun(localMove);
    }

    void getMoveInputOn2_5d()
    {
        if (horizontalInput > 0)
        {
            rotatingPlayerIn2_5dToRight = true;
            rotatingPlayerIn2_5dToRLeft = false;
        }
        else if (horizontalInput < 0)
        {
            rotatingPlayerIn2_5dToRight = false;
            rotatingPlayerIn2_5dToRLeft = true;
        }

        // A full push needs no help: the turn worked out from the move vector stands. Less than
        // that, even zero, continues the turn begun by the last tap.
        if (MathF.Abs(horizontalInput) == 1) stopRotatingOn2_5d();
        else if (currentLockedCameraTransform)
        {
            // a tap on the stick still turns the character all the way round
            if (rotatingPlayerIn2_5dToRight) rotatingPlayerIn2_5dToRight = turnOn2_5d(currentLockedCameraTransform.Right);
            // Left is the reverse of the camera's right. Only one of the two flags can be set, so
            // the second call does not overwrite the first one's turn.
            if (rotatingPlayerIn2_5dToRLeft) rotatingPlayerIn2_5dToRLeft = turnOn2_5d(-currentLockedCameraTransform.Right);
        }

        // Aiming, he walks sideways or backwards without turning away from his target.
        if (playerIsAiming && horizontalInput != 0)
        {
            turnAmount = 0;
            stopRotatingOn2_5d();
        }

        // Down calls crouch only while standing, up only while crouching, so a held stick stops
        // calling it once crouching has changed.
        if (crouchVerticalInput2_5dEnabled && (crouching ? verticalInput > 0 : verticalInput < 0)) crouch();

        if (isPlayerOnFFOrZeroGravityModeOn()) movingVertically = rawAxisValues.Y != 0;

        // Checked last, so that no turn chosen above survives a pause.
        if (!canMove || moveIputPaused)
        {
            turnAmount = 0;
            stopRotatingOn2_5d();
        }
    }

    /// <summary>
    /// Sets turnAmount and says whether the turn has to go on: at 90 degrees it sets 1.57 and
    /// returns true, at 4 degrees it sets 0 and returns false, which clears the caller's flag.
    /// </summary>
    bool turnOn2_5d(Vector3 direction)
    {
        var angle = Maths.SignedAngle(playerTransformForward, direction, playerTransformUp);
        var turning = MathF.Abs(angle) > 5;
        turnAmount = turning ? angle * Maths.Deg2Rad : 0;
        return turning;
    }

    void stopRotatingOn2_5d() => rotatingPlayerIn2_5dToRight = rotatingPlayerIn2_5dToRLeft = false;

    // ---- obstacles

    /// <summary>Two feelers at the sides: what they touch is not walked into.</summary>
    public void checkObstacleToAvoidMovement()
    {
        var origin = currentPlayerPosition + playerTransformUp * (currentHeight * 0.5f + obstacleDetectionRaycastHeightOffset);
        // The feelers follow the wanted way and not currentMoveInput, which this method clears.
        var direction = (lockedCameraActive && useRelativeMovementToLockedCamera ? lockedCameraMoveInput : moveInput).Normalized;
        var side = playerTransformRight * obstacleDetectionRaycastDistanceRightAndLeft;

        // Both rays run parallel from beside the body's middle; a single hit is enough to stop the
        // whole movement.
        obstacleDetectedAtRight = feels(origin + side);
        obstacleDetectedAtLeft = feels(origin - side);
        obstacleToAvoidMovementFound = obstacleDetectedAtRight || obstacleDetectedAtLeft;
        if (obstacleToAvoidMovementFound) currentMoveInput = Vector3.Zero;

        bool feels(Vector3 from) =>
            Physics.Raycast(from, direction, obstacleDetectionToAvoidMovementRaycastDistance,
            obstacleDetectionToAvoidMovementLayermask, false);
    }

    public bool isObstacleToAvoidMovementFound() => obstacleToAvoidMovementFound;
    public Vector3 getCurrentForwardDirection() => currentForwardDirection;
    public Vector3 getCurrentRightDirection() => currentRightDirection;
    public bool isPlayerMovingOn3dWorld() => lockedPlayerMovement == lockedPlayerMovementMode.world3d;
    public bool isPlayerMovingOn2_5dWorld() => lockedPlayerMovement == lockedPlayerMovementMode.world2_5d;
    public bool isTankModeActive() => useTankControls && lockedCameraActive;

    // ---- other references for the stick

    /// <summary>On: the stick keeps to where the camera looks now, however it turns afterwards.</summary>
    public void setIgnoreCameraDirectionOnMovementState(bool state)
    {
        // Calling it with true again takes the camera's directions afresh; switching off leaves
        // the stored ones unused.
        if (state)
        {
            lastForwardDirection = cameraForward;
            lastRigthDirection = cameraRight;
        }
        ignoreCameraDirectionOnMovement = state;
    }

    public void overrideMainCameraTransformDirection(Transform newCameraDirection, bool overrideState)
    {
        overrideMainCameraTransform = newCameraDirection;
        overrideMainCameraTransformActive = overrideState;
    }

    public void setUseForwardDirectionForCameraDirectionState(bool state) => useForwardDirectionForCameraDirection = state;
    public void setUseRightDirectionForCameraDirectionState(bool state) => useRightDirectionForCameraDirection = state;
    /// <summary>
    /// getCurrentNormal only returns this value when there is no gravityManager.
    /// </summary>
    public void setCurrentNormalCharacter(Vector3 newNormal) => currentNormal = newNormal;
}
