namespace Game.Content;

/// <summary>Only who stands or strolls touches a wall; a runner needs his arms, and a moment to calm down.</summary>
sealed class HandsOffAtARun : Component
{
    const float Stroll = 0.6f, CalmingDown = 0.35f;

    public handsOnSurfaceIKSystem Hands;

    float lastRan = float.NegativeInfinity;

    protected override void OnPhysicsStep()
    {
        if (!Hands) return;
        if (Hands.playerControllerManager.forwardAmount > Stroll) lastRan = Time.Now;
        Hands.handsCheckPausedWithDelayActive = Time.Now < lastRan + CalmingDown;
    }
}
