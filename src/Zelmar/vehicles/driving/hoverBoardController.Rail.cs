namespace Zelmar;

/// <summary>A hoverboard on a rail: it leaves all moving to the rail.</summary>
public partial class hoverBoardController
{
    public bool usingHoverBoardWaypoint;
    /// <summary>0 while it is on a rail.</summary>
    public float lastTimeReleasedFromWaypoint;
    public hoverBoardWayPoints wayPointsManager;

    /// <summary>The rail sets the pace.</summary>
    protected override bool mayBoost => base.mayBoost && !usingHoverBoardWaypoint;

    public void enterOrExitFromWayPoint(bool state)
    {
        usingHoverBoardWaypoint = state;
        lastTimeReleasedFromWaypoint = state ? 0 : Time.Now;
        if (GetComponent<vehicleGravityControl>() is var gravity && gravity) gravity.Enabled = !state;
        if (mainRigidbody) mainRigidbody.IsKinematic = state || vehicleDestroyed; // of a wreck only the pieces fall
    }

    public void receiveWayPoints(hoverBoardWayPoints path) => wayPointsManager = path;
    public float getLastTimeReleasedFromWaypoint() => lastTimeReleasedFromWaypoint;
    public bool isUsingHoverBoardWaypoint() => usingHoverBoardWaypoint;
}
