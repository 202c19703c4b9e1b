namespace Zelmar;

/// <summary>Getting the character to where a step needs it: a turn, a shift, a slide, a push.</summary>
public partial class playerActionSystem
{
    const int mostTurningFrames = 100000;
    /// <summary>What a push keeps between the character's middle and a wall.</summary>
    const float wallClearance = 0.6f;

    public bool rotatingTowardFacingDirection;
    public bool movingPlayerToPositionTargetActive => movePlayerToTargetCoroutine is { IsRunning: true };
    public bool movePlayerOnDirectionActive => movePlayerCoroutine is { IsRunning: true };

    Routine movePlayerToTargetCoroutine;
    Routine movePlayerCoroutine;

    /// <summary>Ends all that would go on moving the character for a step that is no more.</summary>
    void stopPlacing()
    {
        stopCheckSetObjectParent();
        stopPlayAnimationCoroutine();
        stopSetPlayerWalkState();
        stopMovePlayerToPositionTargetCoroutine();
        stopMovePlayerOnDirectionCorotuine();
        mainAnimator.InterruptMatchTarget(complete: false);
    }

    static void putOnGround(Transform mark, actionSystem.actionInfo step, float height)
    {
        if (mark && Physics.Raycast(mark.Position + Vector3.Up, Vector3.Down, out var ground, 2, step.layerForRaycast, hitTriggers: false))
            mark.Position = ground.Point + Vector3.Up * height;
    }

    // ---- turning on the spot

    IEnumerable turnToFacingDirection(actionSystem.actionInfo step)
    {
        var facing = step.playerFacingDirectionTransform;
        if (step.adjustRotationAtOnce)
        {
            playerTransform.Rotation = facing.Rotation;
            yield break;
        }

        rotatingTowardFacingDirection = true;
        leaveStrafeMode();
        if (step.adjustFacingDirectionBasedOnPlayerPosition && step.facingDirectionPositionTransform)
        {
            facing.Position = playerTransform.Position;
            facing.LookAt(step.facingDirectionPositionTransform.Position);
        }

        for (var frames = 0; facing; frames++)
        {
            var ahead = Maths.ProjectOnPlane(facing.Forward, playerTransform.Up);
            var angle = Maths.SignedAngle(playerTransform.Forward, ahead, playerTransform.Up);
            if (MathF.Abs(angle) <= step.minRotationAngle) break;
            if (frames >= mostTurningFrames)
            {
                Log.WriteIf(showDebugPrint, "too much loops, ending rotation");
                break;
            }

            var amount = MathF.Max(MathF.Min(MathF.Abs(angle) * Maths.Deg2Rad, step.maxRotationAmount), step.minRotationAmount);
            mainPlayerController.setOverrideTurnAmount(amount * Maths.Sign(angle), true);
            yield return null;
        }

        endFacingTurn();
        if (!step.pauseStrafeState) returnToStrafeMode();
    }

    void endFacingTurn()
    {
        mainPlayerController.setOverrideTurnAmount(0, false);
        rotatingTowardFacingDirection = false;
    }

    // ---- onto the start position

    IEnumerable moveOntoStartPosition(actionSystem.actionInfo step)
    {
        var mark = step.positionToAdjustPlayer;
        if (step.useRaycastToAdjustPositionToAdjustPlayer) putOnGround(mark, step, height: 0.01f);

        var (position, rotation) = (mark.Position, mark.Rotation);
        var move = new timedMove(Vector3.Distance(playerTransform.Position, position), step.adjustPlayerPositionSpeed);
        bool there;
        do
        {
            var share = move.advance();
            playerTransform.SetPositionAndRotation(
                Maths.Lerp(playerTransform.Position, position, share), Maths.Slerp(playerTransform.Rotation, rotation, share));
            there = Maths.Angle(playerTransform.Rotation, rotation) < 0.2f && Vector3.Distance(playerTransform.Position, position) < 0.01f;
            yield return null;
        } while (!there && !move.isLateBy(0.3f));
    }

    // ---- sliding to a mark

    public void movePlayerToPositionTarget(Transform targetTransform)
    {
        stopMovePlayerToPositionTargetCoroutine();
        if (targetTransform) movePlayerToTargetCoroutine = StartRoutine(movePlayerToPositionTargetCoroutine(targetTransform));
    }

    public void stopMovePlayerToPositionTargetCoroutine() => StopRoutine(movePlayerToTargetCoroutine);

    public IEnumerator movePlayerToPositionTargetCoroutine(Transform targetTransform)
    {
        var step = currentActionInfo;
        var move = new timedMove(Vector3.Distance(playerTransform.Position, targetTransform.Position),
            step.movingPlayerToPositionTargetSpeed);
        if (step.movingPlayerToPositionTargetDelay > 0) yield return Wait.Seconds(step.movingPlayerToPositionTargetDelay);

        for (var there = false; !there && targetTransform;)
        {
            playerTransform.Position = Maths.Lerp(playerTransform.Position, targetTransform.Position, move.advance());
            there = Vector3.Distance(playerTransform.Position, targetTransform.Position) < 0.07f || move.isLateBy(1);
            yield return null;
        }
    }

    // ---- a push in one direction

    public void stopMovePlayerOnDirectionCorotuine() => StopRoutine(movePlayerCoroutine);

    public IEnumerator movePlayerOnDirectionCoroutine()
    {
        if (currentActionInfo is not { movePlayerOnDirection: true } step) yield break;

        var target = endOfPush(step);
        var move = new timedMove(Vector3.Distance(playerTransform.Position, target), step.movePlayerOnDirectionSpeed);
        for (var done = false; !done;)
        {
            var progress = move.advance();
            if (step.usePhysicsForceOnMovePlayer && mainRigidbody)
            {
                mainRigidbody.Position = Maths.MoveTowards(mainRigidbody.Position, target, Time.Delta * step.physicsForceOnMovePlayer);
                mainPlayerController.currentVelocity = mainRigidbody.Velocity;
                done = progress >= step.physicsForceOnMovePlayerDuration ||
                    step.checkIfPositionReachedOnPhysicsForceOnMovePlayer && isAt(target);
            }
            else
            {
                playerTransform.Position = Maths.Lerp(playerTransform.Position, target, progress);
                done = isAt(target) || move.isLateBy(0.3f);
            }
            yield return null;
        }
    }

    bool isAt(Vector3 place) => Vector3.Distance(playerTransform.Position, place) < 0.01f;

    Vector3 endOfPush(actionSystem.actionInfo step)
    {
        var direction = playerTransform.TransformDirection(step.movePlayerDirection);
        var distance = step.movePlayerOnDirectionRaycastDistance;
        var waist = playerTransform.Position + playerTransform.Up;
        if (Physics.Raycast(waist, direction, out var wall, distance, step.movePlayerOnDirectionLayermask, hitTriggers: false))
            distance = MathF.Max(0, wall.Distance - wallClearance);
        return playerTransform.Position + direction * distance;
    }
}
