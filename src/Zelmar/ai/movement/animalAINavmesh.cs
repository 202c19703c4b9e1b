namespace Zelmar;

/// <summary>Moves an animal that can be ridden, and so reads its axes as a vehicle does.</summary>
public class animalAINavmesh : AINavMesh
{
    public inputActionManager mainInputActionManager;
    public Vector2 moveInput;

    const float footBrake = -1, handBrake = 1;

    public override void updateAIControllerInputValues()
    {
        moveInput = new(AIMoveInput.moveInput.X, AIMoveInput.moveInput.Z);
        if (mainInputActionManager) mainInputActionManager.overrideInputValues(moveInput, footBrake, handBrake, true);
        base.updateAIControllerInputValues();
        onGround = playerControllerManager && playerControllerManager.playerOnGround;
    }

    /// <summary>Its camera is its rider's.</summary>
    public override void updateAICameraInputValues() { }

    public void disableOverrideInputValues()
    {
        if (mainInputActionManager) mainInputActionManager.overrideInputValues(Vector2.Zero, footBrake, handBrake, false);
    }
}
