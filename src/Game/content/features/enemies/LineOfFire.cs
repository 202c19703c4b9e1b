namespace Game.Content;

/// <summary>What a shooter does when he can't see his target: he goes round a wall, but only steps aside for a comrade.</summary>
sealed class LineOfFire : Component
{
    /// <summary>Of his distance: round the corner, and not just nearer to the wall.</summary>
    const float RoundTheCorner = 0.1f;
    const float SecondsBetweenLooks = 0.2f, SecondsToStay = 4;

    public findObjectivesSystem Senses;
    /// <summary>For somebody who throws bolts. They leave from his hand and are thick, so what he just sees past may stop them.</summary>
    public bool NeedsRoom;
    /// <summary>Metres: he backs away from a target that is nearer.</summary>
    public float Shyness;

    float nextLook, staysUntil;
    bool cramped;

    /// <summary>Whether a bolt from the right hand would get there.</summary>
    public static bool HasRoom(findObjectivesSystem senses, float radius)
    {
        const float shortOfHim = 0.6f;
        var (eyes, target) = (senses.rayCastPosition.Position, senses.placeToShoot.Position);
        var right = Maths.Yawed((target - eyes) with { Y = 0 }, 90).Normalized;
        var hand = eyes + right * 0.2f - senses.Transform.Up * 0.2f;
        var way = target - hand;
        var length = MathF.Max(way.Length() - shortOfHim, 0);
        foreach (var hit in Physics.SphereCastAll(hand, radius, way.Normalized, length, Masks.Ground, hitTriggers: false))
            // people's bones are on the same layer as walls, but are none
            if (!hit.Collider.GetComponent<characterDamageReceiver>() && !hit.Collider.Transform.IsBelow(senses.Transform)) return false;
        return true;
    }

    protected override void OnFrame()
    {
        if (!Senses || !Senses.onSpotted || !Senses.placeToShoot) return;
        if (Senses.attackType == findObjectivesSystem.AIAttackType.closeCombat)
        {
            // he has lost his gun, and no longer keeps his distance
            Senses.AINavMeshManager.minDistanceToMoveBack = 0;
            return;
        }
        if (Time.Now >= nextLook) Look();
        if (cramped) Senses.AINavMeshManager.enableHalfMinDistance();
    }

    void Look()
    {
        nextLook = Time.Now + SecondsBetweenLooks;
        var blind = !Senses.checkIfTargetVisible(0);
        var (eyes, target) = (Senses.rayCastPosition.Position, Senses.placeToShoot.Position);
        var wall = blind && Physics.Linecast(eyes, target, Masks.Ground, hitTriggers: false);
        cramped = NeedsRoom && !blind && !HasRoom(Senses, radius: 0.25f);
        // once he has found a place to shoot from he stays there for a while, instead of backing out of it before the first shot
        if (wall || cramped) staysUntil = Time.Now + SecondsToStay;
        Senses.AINavMeshManager.minDistanceToMoveBack = Time.Now < staysUntil ? 0 : Shyness;
        Senses.AINavMeshManager.minDistanceToTargetNotVisibleMultiplier = wall || cramped ? RoundTheCorner : 1;
        Senses.setUseRandomWalkEnabledState(blind && !wall);
    }
}
