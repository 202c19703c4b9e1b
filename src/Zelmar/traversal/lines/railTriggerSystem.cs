namespace Zelmar;

/// <summary>The space around a rail. It must hold the whole ride.</summary>
public class railTriggerSystem : lineZone
{
    public bool railZoneActive = true;
    public BezierSpline railSpline;
    /// <summary>Seconds from one end to the other.</summary>
    public float bezierDuration;
    /// <summary>The rail says whether one can turn round on it.</summary>
    public bool setCanChangeDirectionEnabled;
    public bool canChangeDirectionEnabled;

    protected override bool reactsTo(bool isEnter) => railZoneActive && base.reactsTo(isEnter);

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.railExternalControllerBehavior is not railSystem rail) return;
        if (isEnter && !rail.railSystemActive)
        {
            rail.setCurrentSpline(railSpline);
            rail.setCurrentBezierDuration(bezierDuration);
            rail.setRailSystemActivestate(true);
            if (setCanChangeDirectionEnabled) rail.setCanChangeDirectionEnabledState(canChangeDirectionEnabled);
        }
        else if (!isEnter && rail.currentSpline == railSpline)
        {
            rail.setRailSystemActivestate(false);
            rail.setCurrentSpline(null);
            if (setCanChangeDirectionEnabled) rail.setOriginalCanChangeDirectionEnabled();
        }
        checkRemoteEvents(isEnter, currentPlayer);
    }
}
