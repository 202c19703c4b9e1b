namespace Zelmar;

/// <summary>
/// A four-legged character that is ridden: the rider's stick becomes the creature's. While nobody rides, it minds itself.
/// </summary>
public class wolfCharacterController : vehicleController
{
    public customCharacterControllerBase mainCustomCharacterControllerBase;
    public playerController mainPlayerController;
    public Transform vehicleTransform;
    /// <summary>The stick goes by it.</summary>
    public Transform vehicleCameraTransform;

    // ---- state

    /// <summary>In radians.</summary>
    public float turnAmount;
    public float forwardAmount;
    public bool playerUsingInput;
    public Vector3 currentMoveInput, currentForwardDirection, currentRightDirection;
    public Transform currentCameraPivotTransform, currentMainCameraTranform;
    public bool useForwardDirectionForCameraDirection, useRightDirectionForCameraDirection;
    public bool addExtraRotationPaused;
    /// <summary>Where it won't go, however it is urged: it is asked for the way that its rider wants.</summary>
    public Predicate<Vector3> shiesAt;

    protected override void OnStart()
    {
        if (!mainPlayerController)
        {
            Enabled = false;
            return;
        }
        if (mainCustomCharacterControllerBase)
            mainPlayerController.setCustomCharacterControllerActiveState(true, mainCustomCharacterControllerBase);
        currentCameraPivotTransform = currentMainCameraTranform = vehicleCameraTransform;
    }

    // its own frame runs it: nothing else may be there to call it
    protected override void OnFrame() => vehicleUpdate();

    public override void updateMovingState() => moving = verticalAxis != 0 || horizontalAxis != 0;

    protected override void OnPhysicsStep()
    {
        if (!driving || !mainCustomCharacterControllerBase || !currentCameraPivotTransform || !currentMainCameraTranform) return;
        mainPlayerController.setCustomAxisValues(new(horizontalAxis, verticalAxis));
        currentForwardDirection = currentCameraPivotTransform.Forward;
        currentRightDirection = currentMainCameraTranform.Right;
        currentMoveInput = Maths.ClampLength(currentForwardDirection * verticalAxis + currentRightDirection * horizontalAxis, 1);

        if (shiesAt?.Invoke(currentMoveInput) == true) currentMoveInput = Vector3.Zero;

        // a mount that an AI moves doesn't read the stick: it is told where its rider wants to go
        if (mainPlayerController.usedByAI) mainPlayerController.Move(new() { moveInput = currentMoveInput });
        if (usingBoost) mainPlayerController.inputStartToRun();

        var local = vehicleTransform.InverseTransformDirection(currentMoveInput);
        turnAmount = currentMoveInput == Vector3.Zero ? 0 : MathF.Atan2(local.X, local.Z);
        forwardAmount = Maths.Clamp(local.Z * boostInput, -boostInput, boostInput);
        // when it walks backwards in first person, the mount does not turn round
        if (addExtraRotationPaused && forwardAmount < 0.0001f && verticalAxis < 0) turnAmount = 0;

        var creature = mainCustomCharacterControllerBase;
        creature.updateForwardAmountInputValue(forwardAmount);
        creature.updateTurnAmountInputValue(turnAmount);
        creature.updatePlayerUsingInputValue(playerUsingInput = isPlayerUsingInput());
        creature.updateCharacterControllerAnimator();
        creature.updateCharacterControllerState();
    }

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        if (!driving) letGo();
    }

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        letGo();
    }

    void letGo()
    {
        mainPlayerController.setCustomAxisValues(Vector2.Zero);
        if (mainPlayerController.usedByAI) mainPlayerController.Move(new());
        mainPlayerController.inputStopToRun();
    }

    // ---- where the camera looks

    public override void setNewMainCameraTransform(Transform newTransform)
    {
        mainPlayerController.setNewMainCameraTransform(newTransform);
        currentMainCameraTranform = newTransform;
    }

    public override void setNewPlayerCameraTransform(Transform newTransform)
    {
        mainPlayerController.setNewPlayerCameraTransform(newTransform);
        currentCameraPivotTransform = newTransform;
    }

    public override void setUseForwardDirectionForCameraDirectionState(bool state)
    {
        useForwardDirectionForCameraDirection = state;
        currentCameraPivotTransform = state ? vehicleTransform : vehicleCameraTransform;
    }

    public override void setUseRightDirectionForCameraDirectionState(bool state)
    {
        useRightDirectionForCameraDirection = state;
        currentMainCameraTranform = state ? vehicleTransform : vehicleCameraTransform;
    }

    public override void setAddExtraRotationPausedState(bool state)
    {
        addExtraRotationPaused = state;
        mainPlayerController.turningHold.Hold(this, true, state);
    }

    // ---- the rider's buttons

    public override void inputJump()
    {
        if (!obeysDriver || !isTurnedOn || !vehicleControllerSettings.canJump || !mainPlayerController.playerOnGround) return;
        // a mount that an AI moves takes no input, so the jump's button would do nothing
        if (mainPlayerController.usedByAI) mainPlayerController.activateJump();
        else mainPlayerController.inputJump();
    }

    public override void inputHoldOrReleaseTurbo(bool holdingButton)
    {
        var boosted = usingBoost;
        base.inputHoldOrReleaseTurbo(holdingButton);
        if (usingBoost == boosted) return;
        if (usingBoost) mainPlayerController.inputStartToRun();
        else mainPlayerController.inputStopToRun();
    }

    /// <summary>It has no brake.</summary>
    public override void inputHoldOrReleaseBrake(bool holdingButton) { }

    public override bool standsAnywhere => true;
    public override bool isVehicleOnGround() => mainPlayerController.playerOnGround;
    public override float getCurrentSpeed() => mainRigidbody ? mainRigidbody.Velocity.Length() : 0;
}
