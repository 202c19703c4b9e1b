namespace Zelmar;

/// <summary>The space above a beam.</summary>
public class walkOnBalanceTriggerSystem : lineZone
{
    public bool movementZoneActive = true;
    public simpleWaypointSystem mainSimpleWaypointSystem;
    public bool setPlayerAsChild = true;
    /// <summary>None: the zone itself.</summary>
    public Transform playerParentTransform;
    /// <summary>The beam says whether its end pushes the character off.</summary>
    public bool setJumpOnEndState;
    public bool jumpOnEndState;

    protected override bool reactsTo(bool isEnter) => movementZoneActive && base.reactsTo(isEnter);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.walkOnBalanceExternaControllerBehavior is not walkOnBalanceSystem balance) return;
        if (isEnter && !balance.movementSystemActive && mainSimpleWaypointSystem) takeOn(balance);
        else if (!isEnter && balance.currentSimpleWaypointSystem == mainSimpleWaypointSystem) letOff(balance);
        checkRemoteEvents(isEnter, currentPlayer);
    }

    void takeOn(walkOnBalanceSystem balance)
    {
        if (!playerParentTransform) playerParentTransform = Transform;
        balance.setSetPlayerAsChildStateState(setPlayerAsChild, playerParentTransform);
        balance.setCurrentWaypoint(mainSimpleWaypointSystem);
        balance.setMovementSystemActivestate(true);
        if (setJumpOnEndState) balance.setJumpOnEndState(jumpOnEndState);
    }

    static void letOff(walkOnBalanceSystem balance)
    {
        balance.setMovementSystemActivestate(false);
        balance.setSetPlayerAsChildStateState(false, null);
        balance.setCurrentWaypoint(null);
        balance.setJumpOnEndState(true);
    }
}
