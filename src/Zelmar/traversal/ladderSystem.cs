namespace Zelmar;

/// <summary>The space in front of a ladder, and a little over its top.</summary>
public class ladderSystem : traversalZone
{
    public bool ladderActive = true;
    public bool useLadderHorizontalMovement = true;
    public bool moveInLadderCenter;
    /// <summary>Seen from the side, left and right on the stick climb.</summary>
    public bool useLocalMovementDirection;

    /// <summary>Up is the way to climb, and forward points into the ladder. None: the zone itself.</summary>
    public Transform ladderDirectionTransform;
    /// <summary>Its forward is the way off at the top. None: the zone itself.</summary>
    public Transform ladderRaycastDirectionTransform;

    public bool useEventsEnterExitLadder;
    public eventParameters.eventToCallWithGameObject eventToSendCurrentPlayerOnEnter = new();
    public eventParameters.eventToCallWithGameObject eventToSendCurrentPlayerOnExit = new();

    public bool showGizmo = true;
    public Color gizmoColor = Color.Red;
    public float gizmoLength = 4;

    protected override bool reactsTo(bool isEnter) => ladderActive;

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        var climber = character.mainPlayerLadderSystem;
        if (!climber) return;
        climber.setLadderFoundState(isEnter, this);
        // also when he doesn't take hold of the ladder; another one that he is on goes on steering him
        if (isEnter && (!climber.currentLadderSystem || climber.currentLadderSystem == this)) describeTo(climber);
        if (useEventsEnterExitLadder) (isEnter ? eventToSendCurrentPlayerOnEnter : eventToSendCurrentPlayerOnExit).Invoke(currentPlayer);
    }

    void describeTo(playerLadderSystem climber)
    {
        if (!ladderDirectionTransform) ladderDirectionTransform = Transform;
        if (!ladderRaycastDirectionTransform) ladderRaycastDirectionTransform = Transform;
        climber.setLadderDirectionTransform(ladderDirectionTransform, ladderRaycastDirectionTransform);
        climber.setLadderHorizontalMovementState(useLadderHorizontalMovement);
        climber.setMoveInLadderCenterState(moveInLadderCenter);
        climber.setUseLocalMovementDirectionState(useLocalMovementDirection);
    }
}
