namespace Zelmar;

/// <summary>Along a rope, a beam or a rail: the character is put on the line first, and then follows it.</summary>
public abstract class lineMode : carryingMode
{
    /// <summary>How fast the character turns round a rope, or into the direction of a beam or rail.</summary>
    public float lookDirectionSpeed;
    public float speedOnAimMultiplier;
    /// <summary>The turbo button counts. Running is a turbo in any case.</summary>
    public bool turboEnabled;
    public Vector3 impulseOnJump;
    /// <summary>Of a push; 0 is no limit.</summary>
    public float maxVelocityChangeOnJump;

    public EventList eventBeforeActivatingState = new();
    public EventList eventOnStateEnabled = new();
    public EventList eventBeforeDeactivatingState = new();
    public EventList eventOnStateDisabled = new();
    public bool useEventUseTurbo;
    public EventList eventOnStarTurbo = new();
    public EventList eventOnEndTurbo = new();

    // ---- state

    public bool turboActive;
    public bool canUseTurboPausedState;
    public bool turnAndForwardAnimatorValuesPaused;
    public float currentAimSpeedMultipler = 1;

    /// <summary>The character is still on its way onto the line; the steps wait for that.</summary>
    protected bool placing => placingCoroutine is { IsRunning: true };
    Routine placingCoroutine;

    /// <summary>Whether the camera stops shaking. On a rail it goes on.</summary>
    protected virtual bool calmsCamera => true;

    /// <summary>False when the zone has given no line to follow.</summary>
    protected abstract bool hasLine { get; }
    /// <summary>The mode's own part of a start, with the way onto the line, and of an end.</summary>
    protected abstract void getOnOrOff(bool state);

    public override void disableExternalControllerState() => setExternalForceActiveState(false);
    public override void setJumpActiveForExternalForce() => setJumpActive(impulseOnJump);
    public override void setExtraImpulseForce(Vector3 forceAmount, bool useCameraDirection) =>
        setImpulseForce(forceAmount, useCameraDirection);

    public void setImpulseForce(Vector3 forceAmount, bool useCameraDirection) => push(forceAmount, maxVelocityChangeOnJump);

    public virtual void setJumpActive(Vector3 newImpulseOnJumpAmount)
    {
        if (!behaviorCurrentlyActive) return;
        setExternalForceActiveState(false);
        launch(along(playerTransform, newImpulseOnJumpAmount));
    }

    // ---- start and end

    protected void switchMode(bool state, bool standUpAfterwards = true)
    {
        var character = mainPlayerController;
        if (state == behaviorCurrentlyActive) return;
        if (state && (character.useExternalControllerBehaviorPaused || character.isDead || !hasLine || !takeOver(character))) return;

        Log.WriteIf(showDebugPrint, $"Setting state as {state}");
        carryCharacter(state);
        character.ignoreExternalActionsActiveState = state;
        character.setPlayerVelocityToZero();
        (state ? eventBeforeActivatingState : eventBeforeDeactivatingState).Invoke();
        becomeCurrent(state);
        (state ? eventOnStateEnabled : eventOnStateDisabled).Invoke();

        if (mainHeadTrack) mainHeadTrack.externalHeadTrackPauseActive = state;
        if (calmsCamera) character.pauseCameraShakeFromGravityActive = state;
        pauseViewChange(state);
        switchCameraState(state, newCameraStateOnThirdPerson);
        pauseTurnAndForward(false);

        getOnOrOff(state);
        if (state)
        {
            startClips(actionID);
            return;
        }
        enableOrDisableTurbo(false);
        stopPlacing();
        endClips();
        if (standUpAfterwards && !isUpright) resetPlayerRotation();
    }

    /// <summary>Ends the mode with a push along the axes that the character has now.</summary>
    protected void leaveWith(Vector3 impulse)
    {
        var force = along(playerTransform, impulse);
        setExternalForceActiveState(false);
        setImpulseForce(force, useCameraDirection: false);
    }

    // ---- onto the line

    /// <param name="point">In the world; it moves along with the character's parent.</param>
    /// <param name="rotation">None leaves it as it is.</param>
    protected void place(Vector3 point, float speed, Quaternion? rotation = null)
    {
        stopResetPlayerRotationCoroutine();
        stopPlacing();
        placingCoroutine = StartRoutine(steps(playerTransform.Parent ? playerTransform.Parent.InverseTransformPoint(point) : point));

        IEnumerator steps(Vector3 target)
        {
            var clock = new timedMove(Vector3.Distance(playerTransform.LocalPosition, target), speed);
            for (var there = false; !there;)
            {
                var share = clock.advance();
                playerTransform.LocalPosition = Maths.Lerp(playerTransform.LocalPosition, target, share);
                var wanted = rotation ?? playerTransform.Rotation;
                playerTransform.Rotation = Maths.Slerp(playerTransform.Rotation, wanted, share);
                there = Vector3.Distance(playerTransform.LocalPosition, target) < 0.01f &&
                    Maths.Angle(playerTransform.Rotation, wanted) < 0.2f || clock.isLateBy(1);
                yield return null;
            }
        }
    }

    public void stopPlacing() => StopRoutine(placingCoroutine);

    public static Vector3 getClosestPointToLine(Vector3 point, Vector3 lineStart, Vector3 lineEnd)
    {
        var line = lineEnd - lineStart;
        return lineStart + line.Normalized * Maths.Clamp(Vector3.Dot(point - lineStart, line.Normalized), 0, line.Length());
    }

    // ---- in every step

    /// <summary>False when there is nothing to do in this step. The line alone moves the body: bumps leave no velocity.</summary>
    protected bool beginStep(bool paused)
    {
        if (!behaviorCurrentlyActive) return false;
        if (!hasLine)
        {
            setExternalForceActiveState(false);
            return false;
        }
        setVelocity(Vector3.Zero);
        if (paused || placing) return false;
        enableOrDisableTurbo(mainPlayerController.running);
        return true;
    }

    protected void followAim(bool aiming)
    {
        currentAimSpeedMultipler = aiming ? speedOnAimMultiplier : 1;
        pauseTurnAndForward(aiming);
    }

    void pauseTurnAndForward(bool state)
    {
        if (turnAndForwardAnimatorValuesPaused == state) return;
        turnAndForwardAnimatorValuesPaused = mainPlayerController.turnAndForwardAnimatorValuesPaused = state;
        aimChanged(state);
    }

    protected virtual void aimChanged(bool aiming) { }

    // ---- turbo

    public void enableOrDisableTurbo(bool state)
    {
        if (state == turboActive || state && canUseTurboPausedState) return;
        turboActive = state;
        if (useEventUseTurbo) (state ? eventOnStarTurbo : eventOnEndTurbo).Invoke();
        if (!state && calmsCamera) mainPlayerController.stopShakeCamera();
    }

    public void inputChangeTurboState(bool state)
    {
        if (behaviorCurrentlyActive && turboEnabled) enableOrDisableTurbo(state);
    }

    public void setCanUseTurboPausedState(bool state)
    {
        if (!state) enableOrDisableTurbo(false);
        canUseTurboPausedState = state;
    }
}
