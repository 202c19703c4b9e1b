namespace Zelmar;

/// <summary>The space around a rope or pole.</summary>
public class climbRopeTriggerSystem : lineZone
{
    public bool movementZoneActive = true;
    /// <summary>As low and as high as the feet get.</summary>
    public Transform bottomTransform;
    public Transform topTransform;
    public bool setPlayerAsChild = true;
    /// <summary>Its up axis is the rope. None: the zone itself.</summary>
    public Transform playerParentTransform;
    /// <summary>For later starts inside the zone.</summary>
    public bool setNewClimbActionID;
    public int newClimbActionID;

    protected override bool reactsTo(bool isEnter) => movementZoneActive && base.reactsTo(isEnter);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.climbRopeExternaControllerBehavior is not climbRopeSystem rope) return;
        if (isEnter && !rope.movementSystemActive) takeOn(rope);
        else if (!isEnter && rope.currentClimbRopeTriggerSystem == this) letOff(rope);
        checkRemoteEvents(isEnter, currentPlayer);
    }

    void takeOn(climbRopeSystem rope)
    {
        if (!playerParentTransform) playerParentTransform = Transform;
        rope.setCurrentClimbRopeTriggerSystem(this);
        rope.setSetPlayerAsChildStateState(setPlayerAsChild, playerParentTransform);
        rope.setTransformElements(bottomTransform, topTransform);
        rope.setMovementSystemActivestate(true);
        if (setNewClimbActionID) rope.setNewClimbActionID(newClimbActionID);
    }

    static void letOff(climbRopeSystem rope)
    {
        rope.setMovementSystemActivestate(false);
        rope.setSetPlayerAsChildStateState(false, null);
        rope.setTransformElements(null, null);
        rope.setOriginalClimbActionID();
    }
}

/// <summary>The wider space around a rope, from which a jump off another rope may aim at it.</summary>
public class climbRopeTriggerMatchSystem : traversalZone
{
    public bool movementZoneActive = true;
    public bool checkOnTriggerEnter = true;
    public bool checkOnTriggerExit = true;
    public climbRopeTriggerSystem mainClimbRopeTriggerSystem;

    protected override bool reactsTo(bool isEnter) => movementZoneActive && (isEnter ? checkOnTriggerEnter : checkOnTriggerExit);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.climbRopeExternaControllerBehavior is not climbRopeSystem rope) return;
        if (isEnter) rope.addClimbRopeTriggerMatchSystem(this);
        else rope.removeClimbRopeTriggerMatchSystem(this);
    }
}
