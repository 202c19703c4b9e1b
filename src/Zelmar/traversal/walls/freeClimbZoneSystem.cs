namespace Zelmar;

/// <summary>On a trigger it arms the climb of whoever enters; on a surface it holds the rules for climbing that surface.</summary>
public class freeClimbZoneSystem : traversalZone
{
    // ---- as a trigger

    public bool climbZoneActive = true;
    public bool activateClimbCheckOnTriggerEnter = true;
    public bool stopClimbOnTriggerExit;
    public bool activateClimbStateAutomaticallyOnEnter;
    public bool climbAutomaticallyOnlyIfPlayerOnAir;

    // ---- as a surface

    public bool ignoreSurfaceToClimbEnabled;
    /// <summary>The button may grab it though it lacks the tag.</summary>
    public bool allowClimbSurfaceOnInputEnabled;
    public bool activateAutoSlideDownOnSurface;
    public bool movementInputDisabledOnSurface;
    /// <summary>For a surface that moves.</summary>
    public bool setPlayerAsChild;
    public Transform playerParentTransform;

    public Transform checkPlayerParentState() => setPlayerAsChild ? playerParentTransform : null;
    public bool isIgnoreSurfaceToClimbEnabled() => ignoreSurfaceToClimbEnabled;
    public void setIgnoreSurfaceToClimbEnabledState(bool state) => ignoreSurfaceToClimbEnabled = state;
    public bool isAllowClimbSurfaceOnInputEnabled() => allowClimbSurfaceOnInputEnabled;

    protected override bool reactsTo(bool isEnter) =>
        climbZoneActive && (isEnter ? activateClimbCheckOnTriggerEnter : stopClimbOnTriggerExit);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.freeClimbSystemBehavior is not freeClimbSystem climb) return;
        climb.setCheckIfDetectClimbActiveState(isEnter);
        if (!isEnter || !activateClimbStateAutomaticallyOnEnter || climb.climbActive) return;
        if (!climbAutomaticallyOnlyIfPlayerOnAir || !character.mainPlayerController.playerOnGround) climb.activateGrabSurface();
    }
}
