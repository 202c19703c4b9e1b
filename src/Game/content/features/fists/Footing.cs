namespace Game.Content;

/// <summary>When a character can be made to reel, and what it loses when it does.</summary>
public sealed class Footing : Component
{
    const float FallPush = 5;
    /// <summary>Metres a second for each metre above the feet, and upwards.</summary>
    const float ToppleRate = 2.2f, ToppleLift = 1.8f;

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

    Vector3 Away =>
        Attacker ? Maths.ProjectOnPlane(Transform.Position - Attacker.Transform.Position, Transform.Up).Normalized : -Transform.Forward;

    public void Fall() => Hub.mainRagdollActivator.pushCharacter((Away + Transform.Up * 0.3f) * FallPush);

    /// <summary>Whom a blow fells, it throws over, head first. He would only sink down where he stands.</summary>
    public void Die()
    {
        var boxer = Attacker ? Attacker.GetComponent<Boxer>() : null;
        if (boxer && boxer.IsStriking && !Hub.mainPlayerController.ragdollCurrentlyActive) StartRoutine(Topple(Away, Transform.Up));
    }

    IEnumerator Topple(Vector3 away, Vector3 up)
    {
        var (feet, hips) = (Transform.Position, Hub.mainPlayerController.animator.GetBone(HumanBone.Hips));
        // until he is limp
        yield return Wait.PhysicsStep;
        foreach (var limb in hips.GetComponentsInChildren<Body>())
            if (!limb.IsKinematic) limb.Velocity = away * (1 + ToppleRate * Vector3.Dot(limb.Position - feet, up)) + up * ToppleLift;
    }
}
