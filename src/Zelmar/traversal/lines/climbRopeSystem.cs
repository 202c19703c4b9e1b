namespace Zelmar;

/// <summary>Up and down a straight rope or pole, round it, and off it with a jump, which may aim at the next one.</summary>
public class climbRopeSystem : steeredLineMode
{
    /// <summary>Degrees in a step, with the stick all the way to the side.</summary>
    const float turnPerStep = 4;
    /// <summary>In first person a jump goes where the player looks, once that is so many degrees off the rope.</summary>
    const float lookAwayAngle = 45;

    public float movementUpSpeed = 5;
    public float movementUpTurboSpeed = 10;
    public float movementDownSpeed = 10;
    public float movementDownTurboSpeed = 15;
    /// <summary>The longest way of one step.</summary>
    public float movementAmountMultiplierUp = 1;
    public float movementAmountMultiplierDown = 1;

    public float minDistanceToReachTopOrBottom = 0.18f;
    public bool stopClimbOnTopReached;
    public bool stopCLimbOnBottomReached;
    public Vector3 endOfSurfaceTopImpulse;
    public Vector3 endOfSurfaceBottomImpulse;

    /// <summary>A jump aims at a rope that hangs behind the character, within that angle.</summary>
    public bool checkClimbRopeTriggerMatchSystemListOnJump;
    public float minAngleWithClimbRopeTriggerMatchSystem;
    public bool setMainColliderAsTriggerOnStateActive;

    // ---- state

    public Transform bottomTransform;
    public Transform topTransform;
    public climbRopeTriggerSystem currentClimbRopeTriggerSystem;
    public List<climbRopeTriggerMatchSystem> climbRopeTriggerMatchSystemList = new();
    public float horizontalInput;
    public bool movingUp, movingDown, rotatingHorizontally, topReached;

    bool jumpActivated;
    Vector3 currentDirectionToRotatePlayer;
    int originalActionID;

    protected override bool hasLine => bottomTransform && topTransform;
    Vector3 ropeDirection => (topTransform.Position - bottomTransform.Position).Normalized;

    protected override void OnStart() => originalActionID = actionID;

    public override void setMovementSystemActivestate(bool state)
    {
        if (systemEnabled) switchMode(state, standUpAfterwards: !jumpActivated);
        jumpActivated = false;
    }

    protected override void getOnOrOff(bool state)
    {
        base.getOnOrOff(state);
        if (setMainColliderAsTriggerOnStateActive) mainPlayerController.setMainColliderTriggerState(state);
        if (!state) return;
        var point = getClosestPointToLine(playerTransform.Position, topTransform.Position, bottomTransform.Position);
        adjustPlayerToMovementOnStart(point, ropeDirection);
    }

    public void adjustPlayerToMovementOnStart(Vector3 position, Vector3 movementDirection)
    {
        if (setPlayerAsChildActive && playerParentTransform)
            position = playerParentTransform.TransformPoint(new(0, playerParentTransform.InverseTransformPoint(position).Y, 0));
        place(position, adjustPlayerToMovementSpeed,
            Maths.LookRotation(Vector3.Cross(playerTransform.Right, movementDirection), movementDirection));
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!readInput()) return;
        horizontalInput = mainPlayerController.rawAxisValues.X;
        rotatingHorizontally = horizontalInput != 0;

        var atTop = verticalInput > 0 && wayTo(topTransform) < minDistanceToReachTopOrBottom;
        var atBottom = verticalInput < 0 && -wayTo(bottomTransform) < minDistanceToReachTopOrBottom;
        (movingUp, movingDown) = (verticalInput > 0 && !atTop, verticalInput < 0 && !atBottom);
        topReached = atTop && stopClimbOnTopReached;

        var (position, up) = (playerTransform.Position, playerTransform.Up);
        if (movingUp) moveTowards(position + up * movementAmountMultiplierUp, turboActive ? movementUpTurboSpeed : movementUpSpeed);
        if (movingDown)
            moveTowards(position - up * movementAmountMultiplierDown, turboActive ? movementDownTurboSpeed : movementDownSpeed);

        targetRotation = Maths.Lerp(targetRotation, horizontalInput, lookDirectionSpeed * Time.Delta);
        if (MathF.Abs(targetRotation) > 0.001f) playerTransform.Rotate(Vector3.Up, targetRotation * turnPerStep);
        animate(horizontalAnimatorID, (movingUp ? 1 : movingDown ? -1 : 0) * (turboActive ? 2 : 1));

        if (topReached || atBottom && stopCLimbOnBottomReached) stopMovement();
    }

    /// <summary>Along the rope, so that a long step cannot miss an end.</summary>
    float wayTo(Transform end) => Vector3.Dot(end.Position - playerTransform.Position, ropeDirection);

    public void stopMovement() => leaveWith(topReached ? endOfSurfaceTopImpulse : endOfSurfaceBottomImpulse);

    // ---- jumping off

    public override void setJumpActive(Vector3 newImpulseOnJumpAmount)
    {
        if (!movementSystemActive) return;
        jumpActivated = true;
        setMovementSystemActivestate(false);

        var facing = playerTransform.Forward;
        currentDirectionToRotatePlayer = -facing;
        if (isFirstPersonActive &&
            MathF.Abs(Maths.SignedAngle(facing, mainPlayerCamera.Transform.Forward, playerTransform.Up)) > lookAwayAngle)
            currentDirectionToRotatePlayer = mainPlayerCamera.Transform.Forward;

        if (checkClimbRopeTriggerMatchSystemListOnJump && findRopeBehind() is >= 0 and var index)
        {
            Log.WriteIf(showDebugPrint, $"jumping to trigger match with index {index}");
            currentDirectionToRotatePlayer = directionTo(climbRopeTriggerMatchSystemList[index]);
            facing = -currentDirectionToRotatePlayer;
        }

        launch(facing * newImpulseOnJumpAmount.Z + playerTransform.Up * newImpulseOnJumpAmount.Y);
        rotateCharacterOnJump();
    }

    int findRopeBehind()
    {
        var (best, smallest) = (-1, minAngleWithClimbRopeTriggerMatchSystem);
        for (var i = 0; i < climbRopeTriggerMatchSystemList.Count; i++)
        {
            var other = climbRopeTriggerMatchSystemList[i];
            if (!other || other.mainClimbRopeTriggerSystem == currentClimbRopeTriggerSystem) continue;
            var angle = Maths.Angle(directionTo(other), -playerTransform.Forward);
            if (angle < smallest)
            {
                best = i;
                smallest = angle;
            }
        }
        return best;
    }

    Vector3 directionTo(Component other) => ((other.Transform.Position - playerTransform.Position) with { Y = 0 }).Normalized;

    public void rotateCharacterOnJump() =>
        turnAfterJump(Maths.LookRotation(currentDirectionToRotatePlayer, turnedByView.Up), thenUpright: true);

    // ---- told by the zones

    public void setTransformElements(Transform bottom, Transform top) => (bottomTransform, topTransform) = (bottom, top);
    public void setCurrentClimbRopeTriggerSystem(climbRopeTriggerSystem zone) => currentClimbRopeTriggerSystem = zone;
    public void setNewClimbActionID(int newValue) => actionID = newValue;
    public void setOriginalClimbActionID() => actionID = originalActionID;

    public void addClimbRopeTriggerMatchSystem(climbRopeTriggerMatchSystem zone)
    {
        if (!climbRopeTriggerMatchSystemList.Contains(zone)) climbRopeTriggerMatchSystemList.Add(zone);
    }

    public void removeClimbRopeTriggerMatchSystem(climbRopeTriggerMatchSystem zone) => climbRopeTriggerMatchSystemList.Remove(zone);
}
