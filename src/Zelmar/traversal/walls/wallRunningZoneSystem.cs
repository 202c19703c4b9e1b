namespace Zelmar;

/// <summary>A space in which one can run along walls, or cannot.</summary>
public class wallRunningZoneSystem : traversalZone
{
    public bool wallRunningZoneActive = true;
    public bool wallRunningEnabled = true;
    public bool autoUseDownMovementOnWallRunningActive;
    public bool autoUseStopWallRunnigAfterDelay;

    protected override bool reactsTo(bool isEnter) => wallRunningZoneActive;

    protected override void meet(playerComponentsManager character, bool isEnter)
    {
        if (character.wallRunningExternalControllerBehavior is not wallRunningSystem run) return;
        if (isEnter) run.setWallRunningEnabledState(wallRunningEnabled);
        else run.setOriginalWallRunningEnabledState();
        run.setAutoUseDownMovementOnWallRunningActiveState(isEnter && autoUseDownMovementOnWallRunningActive);
        run.setAutoUseStopWallRunningAfterDelayState(isEnter && autoUseStopWallRunnigAfterDelay);
    }
}
