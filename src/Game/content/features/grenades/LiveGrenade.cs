namespace Game.Content;

/// <summary>Runs while a grenade lies with its fuse burning: the hero who comes near may take it up and throw it back.</summary>
public sealed class LiveGrenade : Component
{
    const float Reach = 2.2f;
    /// <summary>Of its speed, so that it stays near the end of its arc.</summary>
    const float KeptAtLanding = 0.12f;

    public addGrenadeToThrowAwayFromCharacter Offer;

    ThrowingArm hero;
    string abilityBefore;

    projectileSystem Shot => Offer.mainProjectileSystem;

    public void Land()
    {
        var body = Shot.mainRigidbody;
        // out of the surface in which its flight has ended
        Transform.Position -= body.Velocity.Normalized * 0.12f;
        body.Velocity = body.Velocity * KeptAtLanding;
        body.Drag = 0.8f;
        body.AngularDrag = 12;
        hero = SceneObject.FindComponent<ThrowingArm>();
        Enabled = true;
    }

    protected override void OnFrame()
    {
        if (!hero) return;
        var near = Vector3.Distance(hero.Transform.Position, Transform.Position) < Reach && !hero.Body.driving;
        if (!near) Withdraw();
        // of two that lie close together, one after the other
        else if (!hero.Thrower.externalProjectileToFire && !hero.Enabled)
        {
            abilityBefore = hero.Abilities.currentAbilityName;
            Offer.addGrenadeToCharacterSystem(hero.SceneObject);
        }
    }

    /// <summary>He did not choose the grenade, so he gets his web back.</summary>
    void Withdraw()
    {
        if (!Offer.currentPlayer) return;
        Offer.removeGrenadeToCharacterSystem();
        if (hero.Abilities.currentAbilityName == GrenadesFeature.ThrowGrenade) hero.Abilities.setCurrentAbilityByName(abilityBefore);
    }

    /// <param name="hand">None lets it fall again.</param>
    public void Hold(Transform hand)
    {
        if (!Enabled) return;
        Transform.SetParent(hand);
        if (hand) Transform.LocalPosition = Vector3.Zero;
        Shot.enableOrDisableProjectileCollider(!hand);
    }

    public void FlyBack()
    {
        Offer.confirmThrowAwayGrenade();
        Leave();
    }

    /// <summary>It lies there no more: it is thrown, or has gone off.</summary>
    public void Leave()
    {
        Shot.mainRigidbody.Drag = 0;
        Enabled = false;
        Transform.SetParent(null);
        Shot.enableOrDisableSecondaryMeshCollider(false);
        Withdraw();
    }
}
