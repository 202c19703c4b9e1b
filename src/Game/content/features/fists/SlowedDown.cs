namespace Game.Content;

/// <summary>What a perfect dodge does to the others: they move at a share of their speed for a while.</summary>
public sealed class SlowedDown : characterStateAffectedInfo
{
    public playerController Body;

    protected override void OnFrame() => stateAffectedActive &= Body && Body.isAnimSpeedMultiplierChangedDuringXTimeActive();

    public override void activateStateAffected(float stateDuration, float stateAmount)
    {
        stateAffectedActive = true;
        Body.setNewAnimSpeedMultiplierDuringXTime(stateDuration);
        Body.setReducedVelocity(stateAmount);
    }
}
