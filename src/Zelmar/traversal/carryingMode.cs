namespace Zelmar;

/// <summary>
/// A mode that takes the character off its feet and moves it itself. The controller's flags for that are set and cleared here
/// and nowhere else, so that no mode leaves one behind.
/// </summary>
public abstract class carryingMode : traversalMode
{
    public int actionID = 8632946;
    public string externalControlleBehaviorActiveAnimatorName = "External Behavior Active";
    public string actionIDAnimatorName = "Action ID";
    public string horizontalAnimatorName = "Horizontal Action";
    /// <summary>Damping time of the values that the animator gets.</summary>
    public float inputLerpSpeed = 3;
    public string newCameraStateOnThirdPerson = "";

    public float resetPlayerRotationSpeed = 5;
    /// <summary>The turn after a jump lasts half a second divided by this.</summary>
    public float jumpRotationSpeedThirdPerson = 1;
    public float jumpRotationSpeedFirstPerson = 0.5f;

    protected int externalControlleBehaviorActiveAnimatorID => Animator.Id(externalControlleBehaviorActiveAnimatorName);
    protected int actionIDAnimatorID => Animator.Id(actionIDAnimatorName);
    protected int horizontalAnimatorID => Animator.Id(horizontalAnimatorName);
    bool animatorTold;
    Routine resetPlayerRotationCoroutine, jumpRotationCoroutine;

    protected bool isUpright => Maths.Same(playerTransform.Up, getCurrentNormal());
    /// <summary>In first person the body follows the camera, so that is what has to turn.</summary>
    protected Transform turnedByView => isFirstPersonActive ? playerCameraTransform : playerTransform;

    public Vector3 getCurrentNormal()
    {
        var normal = mainPlayerController.getCurrentNormal();
        return normal == Vector3.Zero ? mainPlayerController.currentNormal : normal;
    }

    // ---- start and end

    /// <param name="endsOnGround">The character stands at once, without a fall between.</param>
    protected void carryCharacter(bool state, bool endsOnGround = false)
    {
        var character = mainPlayerController;
        if (state)
        {
            character.letGoOfHold();
            stopResetPlayerRotationCoroutine();
            stopRotateCharacterOnJumpCoroutine();
            character.setPlayerVelocityToZero();
            character.overrideOnGroundAnimatorValue(0);
            character.playerOnGroundAnimatorStateOnOverrideOnGround = false;
            character.jumpsAmount = 0;
        }
        else
        {
            character.disableOverrideOnGroundAnimatorValue();
            character.pauseResetAnimatorStateFOrGroundAnimator = true;
        }

        markAsActive(state);
        character.externalControlBehaviorForAirTypeActive = state;
        character.groundHold.Hold(this, true, state);
        character.turningHold.Hold(this, true, state);
        character.playerOnGroundAnimatorStateOnOverrideOnGroundWithTime = !state;
        character.playerOnGround = !state && endsOnGround;
        character.setOnGroundAnimatorIDValue(character.playerOnGround);
        character.setFootStepManagerState(state);
        character.setLastTimeFalling();
        character.stopShakeCamera();
    }

    /// <summary>Makes this the controller's mode, or no longer. Another that has taken its place stays.</summary>
    protected void becomeCurrent(bool state)
    {
        var current = mainPlayerController.currentExternalControllerBehavior;
        if (state || !current || current == this) mainPlayerController.setExternalControllerBehavior(state ? this : null);
        mainPlayerController.softLanding.Hold(this, true, state);
    }

    // ---- the animator

    protected void startClips(int number)
    {
        animatorTold = true;
        mainAnimator.SetInteger(actionIDAnimatorID, number);
        mainAnimator.SetBool(externalControlleBehaviorActiveAnimatorID, true);
    }

    protected void endClips()
    {
        if (!animatorTold) return;
        animatorTold = false;
        mainAnimator.SetInteger(actionIDAnimatorID, 0);
        mainAnimator.SetBool(externalControlleBehaviorActiveAnimatorID, false);
    }

    protected void animate(int id, float value) => mainAnimator.SetFloat(id, value, inputLerpSpeed, Time.Delta);

    // ---- turns

    /// <summary>Stands the body along its gravity again.</summary>
    public void resetPlayerRotation()
    {
        stopResetPlayerRotationCoroutine();
        resetPlayerRotationCoroutine = StartRoutine(standUpright(playerTransform));
    }

    public void stopResetPlayerRotationCoroutine() => StopRoutine(resetPlayerRotationCoroutine);
    public void stopRotateCharacterOnJumpCoroutine() => StopRoutine(jumpRotationCoroutine);

    /// <summary>Gravity may change meanwhile.</summary>
    protected IEnumerator standUpright(Transform part) =>
        turn(part, () => uprightAlong(part.Right), duration: 1, resetPlayerRotationSpeed, tolerance: 0.01f);

    protected Quaternion uprightAlong(Vector3 right) => Maths.LookRotation(Vector3.Cross(right, getCurrentNormal()), getCurrentNormal());

    protected void turnAfterJump(Quaternion target, bool thenUpright = false)
    {
        stopRotateCharacterOnJumpCoroutine();
        jumpRotationCoroutine = StartRoutine(steps());

        IEnumerator steps()
        {
            var speed = isFirstPersonActive ? jumpRotationSpeedFirstPerson : jumpRotationSpeedThirdPerson;
            yield return turn(turnedByView, () => target, Maths.Divide(0.5f, speed), speed: 1, tolerance: 0.2f);
            if (thenUpright && !isUpright) resetPlayerRotation();
        }
    }

    static IEnumerator turn(Transform part, Func<Quaternion> target, float duration, float speed, float tolerance)
    {
        var clock = new timedMove(duration, 1);
        while (true)
        {
            part.Rotation = Maths.Slerp(part.Rotation, target(), clock.advance() * speed);
            if (Maths.Angle(part.Rotation, target()) < tolerance || clock.isLateBy(1)) yield break;
            yield return null;
        }
    }
}
