namespace Game.Content;

/// <summary>Only who stands or strolls touches a wall; who runs or fights needs his arms, and a moment to calm down.</summary>
sealed class HandsOffAtARun : Component
{
    const float Stroll = 0.6f, CalmingDown = 0.35f;

    public handsOnSurfaceIKSystem Hands;
    public playerComponentsManager Hub;

    float lastRan = float.NegativeInfinity;
    bool calm = true;

    protected override void OnPhysicsStep()
    {
        if (!Hands) return;
        var (body, fists) = (Hub.mainPlayerController, Hub.mainCloseCombatSystem);
        if (body.forwardAmount > Stroll || body.isActionActive() || fists && fists.combatPlaying) lastRan = Time.Now;

        // set only when it changes, because others pause the hands, too
        var wasCalm = calm;
        calm = Time.Now >= lastRan + CalmingDown;
        if (!calm || !wasCalm) Hands.handsCheckPausedWithDelayActive = !calm;
    }
}
