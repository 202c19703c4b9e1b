namespace Game.Content;

/// <summary>When a character can be made to reel, and what it loses when it does.</summary>
public sealed class Footing : Component
{
    const float FallPush = 5;

    public playerComponentsManager Hub;
    public SceneObject Attacker;
    /// <summary>No blow makes it reel.</summary>
    public bool Steadfast;

    protected override void OnFrame()
    {
        if (!Hub) return;
        var (body, reactions) = (Hub.mainPlayerController, Hub.mainDamageHitReactionSystem);
        reactions.hitReactionsEnabled =
            body.playerOnGround && !body.ragdollCurrentlyActive && !body.driving && !body.externalControllBehaviorActive &&
            (!Steadfast || Hub.mainHealth.blockDamageActive);
        // blows bring their reaction along; shots don't stop a player, who minds them only behind a block
        reactions.hitReactionActive = body.usedByAI || Hub.mainHealth.blockDamageActive;
    }

    /// <summary>A blow that the guard has taken costs nothing.</summary>
    public void Struck()
    {
        var reaction = Hub.mainDamageHitReactionSystem.getCurrentHitReactionInfo();
        if (!reaction.reactionOnBlock || reaction.playHitAction) StopFighting();
    }

    public void StopFighting()
    {
        var (fists, melee) = (Hub.mainCloseCombatSystem, Hub.mainGrabbedObjectMeleeAttackSystem);
        if (melee)
        {
            melee.disableCurrentAttackInProcess();
            melee.disableBlockStateInProcess();
        }
        if (!fists) return;
        fists.stopAllAttacks();
        fists.disableBlockStateInProcess();
        fists.mainMatchPlayerToTargetSystem.stopMovement();
    }

    public void Fall()
    {
        var away = Attacker ? Maths.ProjectOnPlane(Transform.Position - Attacker.Transform.Position, Transform.Up) : -Transform.Forward;
        Hub.mainRagdollActivator.pushCharacter((away.Normalized + Transform.Up * 0.3f) * FallPush);
    }
}
