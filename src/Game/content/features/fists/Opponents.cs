namespace Game.Content;

/// <summary>
/// Tells a fighter's target matching who of the other side is near, and in sight. Whom the player has locked on to comes first there, as
/// long as the blow can reach him.
/// </summary>
public sealed class Opponents : Component
{
    const float Around = 4.5f, ChestHeight = 1.2f;

    public matchPlayerToTargetSystem Match;
    /// <summary>Told whom to spare, since a fighter may change sides.</summary>
    public closeCombatSystem Fists;

    readonly Collider[] near = new Collider[32];

    public Transform Nearest { get; private set; }
    public Transform LockedOn => Match.debugTargetToMatchTransform;

    /// <summary>Called as an attack begins.</summary>
    public void LookAround()
    {
        if (!Match) return;
        var isEnemy = SceneObject.Tag == Tags.Enemy;
        Fists.customTagsToIgnoreList.Clear();
        Fists.customTagsToIgnoreList.AddRange(isEnemy ? [Tags.Enemy] : (ReadOnlySpan<string>)[Tags.Player, Tags.Friend]);

        Match.charactersAround.Clear();
        Nearest = null;
        var count = Physics.OverlapSphere(Chest(Transform), Around, near, Masks.Characters, hitTriggers: false);
        foreach (var collider in near.AsSpan(0, count))
        {
            var other = collider.Transform;
            var isOpponent = isEnemy ? other.SceneObject.Tag is Tags.Player or Tags.Friend : other.SceneObject.Tag == Tags.Enemy;
            if (!isOpponent || applyDamage.checkIfDead(other.SceneObject) || IsBehindSomething(other)) continue;
            Match.addCharacterAround(other);
            if (!Nearest || DistanceTo(other) < DistanceTo(Nearest)) Nearest = other;
        }
        if (!Nearest && SceneObject.Tag == Tags.Player) PickOnPasserBy(near.AsSpan(0, count));
        Match.debugTargetToMatchTransform = Match.charactersAround.Find(IsLockedOn);
    }

    bool IsLockedOn(Transform other)
    {
        var (body, reach) = (Match.mainPlayerController, Match.maxDistanceToMatchPosition);
        return body.isPlayerLookingAtTarget() && body.getCurrentTargetToLook() is var target && target && target.IsBelow(other) &&
            DistanceTo(other) < reach;
    }

    /// <summary>Only when there is no enemy, and only one who is right before him: nobody should be hit by mistake.</summary>
    void PickOnPasserBy(Span<Collider> around)
    {
        foreach (var collider in around)
        {
            var other = collider.Transform;
            var isBeforeHim = DistanceTo(other) < Around / 2 && Maths.Angle(Transform.Forward, other.Position - Transform.Position) < 60;
            if (other.SceneObject.Tag != Tags.PasserBy || !isBeforeHim || IsBehindSomething(other)) continue;
            Match.addCharacterAround(Nearest = other);
            return;
        }
    }

    /// <summary>Closing in minds no walls, so the way is looked at here, at knee height. Bones lie on the walls' layer.</summary>
    bool IsBehindSomething(Transform other)
    {
        var (from, way) = (Transform.Position + Transform.Up * 0.5f, other.Position - Transform.Position);
        foreach (var hit in Physics.RaycastAll(from, way, way.Length(), Masks.Scenery | Masks.Vehicles, hitTriggers: false))
            if (!applyDamage.isCharacter(hit.Collider.SceneObject) && !hit.Collider.GetComponent<characterDamageReceiver>()) return true;
        return false;
    }

    float DistanceTo(Transform other) => Vector3.Distance(other.Position, Transform.Position);

    static Vector3 Chest(Transform body) => body.Position + body.Up * ChestHeight;
}
