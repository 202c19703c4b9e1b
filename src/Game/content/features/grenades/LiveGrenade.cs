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
        // its flight has ended inside the surface, so it is moved back out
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
        // where two lie close together, he is offered the second after he has thrown the first
        else if (!hero.Thrower.externalProjectileToFire && !hero.Enabled)
        {
            abilityBefore = hero.Abilities.currentAbilityName;
            Offer.addGrenadeToCharacterSystem(hero.SceneObject);
        }
    }

    /// <summary>
    /// Ends the offer to throw this grenade back. It had become his current ability unasked, so he gets back the one from before.
    /// </summary>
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
