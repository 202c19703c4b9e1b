namespace Zelmar;

/// <summary>Drives a body that walks on walls and ceilings. Holding jump lets it fall.</summary>
public class spiderCharacterController : vehicleController
{
    public spiderControllerInterface spider;

    public bool jumpInputActive, pauseSpiderInput;

    protected override void OnStart()
    {
        if (!spider) Enabled = false;
    }

    // its own frame runs it: nothing else may be there to call it
    protected override void OnFrame()
    {
        currentSpeed = getCurrentSpeed();
        vehicleUpdate();
        if (!pauseSpiderInput) spider.setGroundcheck(!jumpInputActive);
    }

    public override void updateMovingState() => moving = verticalAxis != 0 || horizontalAxis != 0;

    /// <summary>Turning the body must not turn what the camera looks from.</summary>
    protected override void OnPhysicsStep()
    {
        if (pauseSpiderInput || !spider) return;
        var goal = getInput();
        if (usingBoost) spider.run(goal);
        else spider.walk(goal);

        var (position, rotation) = (spider.getCamTargetPosition(), spider.getCamTargetRotation());
        spider.turn(goal);
        spider.setTargetRotation(rotation);
        spider.setTargetPosition(position);
    }

    /// <summary>Where the stick points, over the ground ahead.</summary>
    public Vector3 getInput()
    {
        axisValues = obeysDriver && isTurnedOn ? getPlayerMovementAxis() : Vector2.Zero;
        var (body, camera) = (spider.Transform, spider.getCameraTarget());
        if (!camera || axisValues == Vector2.Zero) return Vector3.Zero;
        var way = Maths.ProjectOnPlane(camera.Forward, body.Up).Normalized * axisValues.Y +
            Maths.ProjectOnPlane(camera.Right, body.Up).Normalized * axisValues.X;
        var incline = Maths.SignedAngle(body.Up, spider.getGroundNormal(), body.Right);
        return Maths.ClampLength(Vector3.Transform(way, Maths.AngleAxis(incline, body.Right)), 1);
    }

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        jumpInputActive = false;
    }

    public override void inputHoldOrReleaseJump(bool holdingButton)
    {
        if (!holdingButton || obeysDriver && isTurnedOn) jumpInputActive = holdingButton;
    }

    public void setPauseSpiderInputState(bool state) => pauseSpiderInput = state;
    public override float getCurrentSpeed() => mainRigidbody ? mainRigidbody.Velocity.Length() : 0;
}
