namespace Game.Content;

/// <summary>Between blows, hands and feet needn't feel their way through the world. A blow switches its own limb on again.</summary>
sealed class RestingLimbs : Component
{
    public closeCombatSystem Fists;

    protected override void OnLateFrame()
    {
        if (Fists && !Fists.combatPlaying) Fists.enableOrDisableCloseCombatTriggers(false);
    }
}
