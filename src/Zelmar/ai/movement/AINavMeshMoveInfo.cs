namespace Zelmar;

/// <summary>What the path finding asks of the character controller in one step.</summary>
public class AINavMeshMoveInfo
{
    public Vector3 moveInput;
    public bool crouchInput;
    public bool jumpInput;
    public bool lookAtTarget;
    public bool strafeModeActive;
    public bool AIEnableInputMovementOnStrafe;
}
