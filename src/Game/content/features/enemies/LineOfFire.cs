namespace Game.Content;

/// <summary>What a shooter does when he can't see his target: he goes round a wall, but only steps aside for a comrade.</summary>
sealed class LineOfFire : Component
{
    /// <summary>Of his distance: round the corner, and not just nearer to the wall.</summary>
    const float RoundTheCorner = 0.1f;
    const float SecondsBetweenLooks = 0.2f;

    public findObjectivesSystem Senses;

    float nextLook;

    protected override void OnFrame()
    {
        if (!Senses || !Senses.onSpotted || !Senses.placeToShoot || Time.Now < nextLook) return;
        nextLook = Time.Now + SecondsBetweenLooks;

        var blind = !Senses.checkIfTargetVisible(0);
        var (eyes, target) = (Senses.rayCastPosition.Position, Senses.placeToShoot.Position);
        var wall = blind && Physics.Linecast(eyes, target, Masks.Ground, hitTriggers: false);
        Senses.AINavMeshManager.minDistanceToTargetNotVisibleMultiplier = wall ? RoundTheCorner : 1;
        Senses.setUseRandomWalkEnabledState(blind && !wall);
    }
}
