namespace Zelmar;

/// <summary>An AI character moves at a share of its speed for a while.</summary>
public class characterSlowDownVelocity : characterStateAffectedInfo
{
    public bool animationSpeedCanBeChanged = true;
    public playerController mainPlayerController;

    protected override void OnFrame() =>
        stateAffectedActive = stateAffectedActive && mainPlayerController &&
            mainPlayerController.isAnimSpeedMultiplierChangedDuringXTimeActive();

    public override void activateStateAffected(float stateDuration, float stateAmount)
    {
        if (!animationSpeedCanBeChanged || !mainPlayerController || !mainPlayerController.usedByAI) return;
        stateAffectedActive = true;
        mainPlayerController.setNewAnimSpeedMultiplierDuringXTime(stateDuration);
        mainPlayerController.setReducedVelocity(stateAmount);
        if (stateAmount < slowObjectsColor.frozenBelow) mainPlayerController.setCanMoveAIState(false);
    }
}
