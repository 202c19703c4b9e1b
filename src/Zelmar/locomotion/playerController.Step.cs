namespace Zelmar;

/// <summary>
/// The physics step. Its order is what the others build on: the stick is read before the way to go, the body's
/// velocity before the turning, the ground before anything that depends on it; modes of travel act after our own
/// handling and before the velocity is written, and a push comes on top of what was written.
/// </summary>
public partial class playerController
{
    public float currentFixedUpdateDeltaTime;

    public bool externalForceActive;
    public Vector3 externalForceValue;
    public bool useMaxFallSpeedExternallyActive;
    /// <summary>0: the regular limit.</summary>
    public float customMaxFallSpeedExternally;

    /// <summary>
    /// The velocity that the last step has given the body. If it is another one by the next step, something else has moved him.
    /// </summary>
    Vector3 writtenVelocity;

    bool movedByAnimator => usingAnimator && animator && !useFirstPersonPhysicsInThirdPersonActive;

    protected override void OnPhysicsStep()
    {
        currentFixedUpdateDeltaTime = getCurrentDeltaTime();

        playerTransformUp = playerTransform.Up;
        playerTransformForward = playerTransform.Forward;
        playerTransformRight = playerTransform.Right;

        boostJumpWhileHeld();

        readAxes();
        setMoveInput();
        currentMoveInput = moveInput;
        if (useObstacleDetectionToAvoidMovement && playerOnGround) checkObstacleToAvoidMovement();

        isMoving = isPlayerMoving(0.1f);
        currentMoveInput = Maths.ClampLength(currentMoveInput, 1);

        if (!gravityPowerActive && (movedByAnimator || !playerOnGround)) currentVelocity = mainRigidbody.Velocity;

        getMoveInput();
        lookCameraDirection();
        addExtraRotation();

        if (movedByAnimator)
        {
            checkOnGround();
            updateAnimator();
        }
        else
        {
            moveWithoutAnimator();
            if (!gravityPowerActive) currentVelocity = mainRigidbody.Velocity;
            checkOnGround();
            if (animator) setOnGroundAnimatorIDValue(onGroundForAnimator()); // other components read it from the animator
        }

        if (playerOnGround) updateOnGround();
        else updateOnAir();

        if (externalControllBehaviorActive) currentExternalControllerBehavior.updateControllerBehavior();
        if (customCharacterControllerActive) currentCustomCharacterControllerBase.updateCharacterControllerState();

        if (!gravityPowerActive) writeVelocity();

        if (useLandMark && !externalControllBehaviorActive) updateLandMark();
    }

    void readAxes()
    {
        if (canMove && !usedByAI && !playerNavMeshEnabled && !moveIputPaused)
        {
            setMainAxisValues();
            (horizontalInput, verticalInput) = (axisValues.X, axisValues.Y);
        }
        else axisValues = Vector2.Zero;

        if (canMove && !moveIputPaused) setMainRawAxisValues();
        else rawAxisValues = Vector2.Zero;
    }

    void writeVelocity()
    {
        if (movedByAnimator || !playerOnGround)
        {
            if (!playerOnGround && (useMaxFallSpeed || useMaxFallSpeedExternallyActive)) limitFallSpeed();
            if (!playerOnGround) endFallOnGround();
            mainRigidbody.Velocity = writtenVelocity = currentVelocity;
        }

        if (externalForceActive)
        {
            mainRigidbody.Velocity += externalForceValue;
            externalForceActive = false;
        }
    }

    void limitFallSpeed()
    {
        var speed = upSpeed(currentVelocity);
        if (speed >= 0) return;
        var limit = customMaxFallSpeedExternally != 0 ? customMaxFallSpeedExternally : maxFallSpeed;
        currentVelocity += playerTransformUp * (Math.Clamp(speed, -limit, 100) - speed);
    }

    /// <summary>
    /// At the end of a long fall a single step covers more than the way that is left. It is cut short, so that he lands on the ground and
    /// not in it.
    /// </summary>
    void endFallOnGround()
    {
        const float harmless = 8;
        var speed = upSpeed(currentVelocity);
        if (speed > -harmless) return;
        var from = mainRigidbody.Position + playerTransformUp;
        var way = -speed * currentFixedUpdateDeltaTime;
        if (!Physics.Raycast(from, -playerTransformUp, out var ground, 1 + way, layer, false)) return;
        currentVelocity += playerTransformUp * MathF.Max(0, -speed - MathF.Max(0, ground.Distance - 1) / currentFixedUpdateDeltaTime);
    }

    /// <summary>How fast a velocity goes along the character's up.</summary>
    float upSpeed(Vector3 velocity) => Vector3.Dot(velocity, playerTransformUp);

    /// <summary>A point's height above the feet.</summary>
    float heightOf(Vector3 point) => playerTransform.InverseTransformPoint(point).Y;

    public void setUseMaxFallSpeedExternallyActiveState(bool state) => useMaxFallSpeedExternallyActive = state;
    public void setCustomMaxFallSpeedExternally(float newValue) => customMaxFallSpeedExternally = newValue;
}
