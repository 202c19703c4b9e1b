namespace Zelmar;

/// <summary>The driver's buttons, which the hub passes on.</summary>
public abstract partial class vehicleController
{
    /// <summary>So long after a jump, holding the button lifts nothing.</summary>
    const float liftDelay = 0.2f;

    /// <summary>Some kinds boost whether their settings allow it or not.</summary>
    protected virtual bool mayBoost => vehicleControllerSettings.canUseBoost;

    public virtual void inputJump()
    {
        if (obeysDriver && isTurnedOn && vehicleControllerSettings.canJump) jumpInputPressed = true;
    }

    public virtual void inputHoldOrReleaseJump(bool holdingButton)
    {
        usingImpulse = holdingButton && obeysDriver && isTurnedOn && vehicleControllerSettings.canImpulseHoldingJump &&
            Time.Now > lastTimeJump + liftDelay;
    }

    public virtual void inputHoldOrReleaseTurbo(bool holdingButton)
    {
        if (!holdingButton) endBoost(calmCamera: !usingGravityControl); // while it flies by its gravity power, the effect belongs to that
        else if (obeysDriver && isTurnedOn && mayBoost)
        {
            usingBoost = true;
            showBoostOnCamera(true);
        }
    }

    public virtual void inputSetTurnOnState()
    {
        if (obeysDriver && mainVehicleHUDManager.canSetTurnOnState) setEngineOnOrOffState();
    }

    public virtual void inputHorn()
    {
        if (obeysDriver) pressHorn();
    }

    public virtual void inputHoldOrReleaseBrake(bool holdingButton)
    {
        if (!holdingButton || obeysDriver) braking = holdingButton;
    }

    public virtual void pressHorn() => mainVehicleHUDManager.activateHorn();

    public bool isPlayerUsingInput() => rawAxisValues != Vector2.Zero;
    public float getHorizontalAxis() => horizontalAxis;
    public float getVerticalAxis() => verticalAxis;
    public Vector2 getPlayerMouseAxis() => mainInputActionManager ? mainInputActionManager.getPlayerMouseAxis() : Vector2.Zero;
    public Vector2 getPlayerMovementAxis() => mainInputActionManager ? mainInputActionManager.getPlayerMovementAxis() : Vector2.Zero;
}
