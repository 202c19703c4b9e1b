namespace Game.Content;

/// <summary>Nothing hurts during a dash, and one that slips a blow at the last moment is a perfect dodge.</summary>
public sealed class Dodger : Component
{
    const float Untouchable = 0.3f, LastMoment = 0.3f, InDanger = 2.2f;

    public playerComponentsManager Hub;
    public Opponents Opponents;
    public perfectDodgeSystem Reward;

    public void Dash()
    {
        Hub.mainCloseCombatSystem.stopAllAttacks();
        Opponents.Match.stopMovement();
        if (!Hub.mainHealth.invincible)
        {
            Hub.mainHealth.setInvincibleStateDurationWithoutDisableDamageOverTime(Untouchable);
            Hub.mainHealth.setCheckEventsOnTemporalInvincibilityActiveState(true);
        }

        // a dash is so fast that the fist which it slips touches nothing
        Opponents.LookAround();
        if (Opponents.Match.charactersAround.Exists(IsAboutToHit)) Reward.activatePerfectDodge();
    }

    bool IsAboutToHit(Transform other)
    {
        var boxer = other.GetComponent<Boxer>();
        if (!boxer || !boxer.IsStriking || Vector3.Distance(other.Position, Transform.Position) > InDanger) return false;
        return boxer.StruckAt + Blow.AnnouncedContact - Time.Now is > 0 and < LastMoment;
    }
}
