namespace Zelmar;

/// <summary>A space, or a wall, with rules of its own for ledges.</summary>
public class ledgeZoneSystem : traversalZone
{
    public bool ledgeZoneActive = true;
    /// <summary>No ledge is caught here; the rest then has no say.</summary>
    public bool avoidPlayerGrabLedge;
    public bool ledgeZoneCanBeClimbed = true;
    public bool canCheckForHangFromLedgeOnGround = true;
    public bool onlyHangFromLedgeIfPlayerIsNotMoving = true;
    public bool canGrabAnySurfaceOnAirActive = true;

    public float climbLedgeForwardRayDistance;
    public float climbLedgeDownRayDistance;
    public Vector3 checkDownRaycastOffset;

    public climbLedgeSystem climbLedgeManager;

    protected override bool reactsTo(bool isEnter) => ledgeZoneActive;

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        climbLedgeManager = character.mainClimbLedgeSystem;
        if (climbLedgeManager) climbLedgeManager.setInsideZone(this, isEnter);
    }
}
