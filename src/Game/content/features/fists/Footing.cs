namespace Game.Content;

/// <summary>When a character can be made to reel, and what it loses when it does.</summary>
public sealed class Footing : Component
{
    /// <summary>Shots that follow each other within so many seconds are one hail.</summary>
    const float Hail = 0.2f;
    const float FallPush = 5;
    /// <summary>Metres a second for each metre above the hips, and upwards.</summary>
    const float ToppleRate = 2.4f, ToppleLift = 2.2f;
    /// <summary>A character that is thrown this fast folds up fully; one that sinks down where it stands, half as much.</summary>
    const float FoldingSpeed = 3;

    /// <summary>
    /// What the limbs get on top as a body goes limp, in metres a second to its right, up and forward: it folds at the hips and flings
    /// its arms, the one side more than the other. At one speed they would fly like a plank, or sag over backwards.
    /// </summary>
    static readonly (HumanBone Bone, Vector3 Speed)[] folding =
    [
        (HumanBone.Hips, new(0, -0.6f, -2.6f)), (HumanBone.Chest, new(0, -0.6f, -0.6f)), (HumanBone.Head, new(0.4f, -0.4f, 1.4f)),
        (HumanBone.LeftUpperArm, new(-1, 0.5f, 0.6f)), (HumanBone.LeftLowerArm, new(-2.5f, 1.5f, 2.5f)),
        (HumanBone.RightUpperArm, new(1, 0, 0.3f)), (HumanBone.RightLowerArm, new(3, 0.5f, 1.5f)),
        (HumanBone.LeftUpperLeg, new(-0.6f, 1.4f, 2)), (HumanBone.LeftLowerLeg, new(-0.5f, 1.2f, 0.6f)),
        (HumanBone.RightUpperLeg, new(0.6f, 0.4f, 1.2f)), (HumanBone.RightLowerLeg, new(0.6f, 0, -0.4f)),
    ];

    public playerComponentsManager Hub;
    public SceneObject Attacker { get; private set; }
    /// <summary>No blow makes it reel.</summary>
    public bool Steadfast;

    /// <summary>Where a blow throws him, until he is limp.</summary>
    Vector3? thrown;
    float hurtAt = float.NegativeInfinity;

    protected override void OnFrame()
    {
        if (!Hub) return;
        var (body, reactions) = (Hub.mainPlayerController, Hub.mainDamageHitReactionSystem);
        reactions.hitReactionsEnabled =
            body.playerOnGround && !body.ragdollCurrentlyActive && !body.driving && !body.externalControllBehaviorActive &&
            (!Steadfast || Hub.mainHealth.blockDamageActive);
        // blows say themselves which reaction they cause; this is for shots. They stop a player only while he blocks, and others only with
        // the first of a hail
        reactions.hitReactionActive = body.usedByAI && Time.Now > hurtAt + Hail || Hub.mainHealth.blockDamageActive;
    }

    public void Hurt(SceneObject attacker) => (Attacker, hurtAt) = (attacker, Time.Now);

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

    public void Fall()
    {
        if (!Hub.mainPlayerController.ragdollCurrentlyActive) thrown = Away * 0.7f;
        Hub.mainRagdollActivator.pushCharacter((Away + Transform.Up * 0.3f) * FallPush);
        // some characters can't fall
        if (!Hub.mainPlayerController.ragdollCurrentlyActive) thrown = null;
    }

    /// <summary>Somebody who is felled by a blow is thrown over, head first. Otherwise he would just sink down where he stands.</summary>
    public void Die()
    {
        var boxer = Attacker ? Attacker.GetComponent<Boxer>() : null;
        if (boxer && boxer.IsStriking && !Hub.mainPlayerController.ragdollCurrentlyActive) thrown = Away;
    }

    /// <summary>Called as any fall begins, whatever its cause.</summary>
    public void GoLimp()
    {
        if (SceneObject.ActiveInHierarchy && !Hub.mainRagdollActivator.isRagdollActive())
            StartRoutine(Fold(Transform.Rotation));
    }

    IEnumerator Fold(Quaternion stance)
    {
        // by then he is a ragdoll, and the push has reached it
        yield return Wait.PhysicsStep;
        var fall = Hub.mainRagdollActivator;
        var (hips, up, away) = (fall.getHipsRigidbody(), Vector3.Transform(Vector3.Up, stance), thrown);
        thrown = null;
        if (!hips || hips.IsKinematic) yield break;

        var flight = away * FoldingSpeed ?? Maths.ProjectOnPlane(fall.speedOnFloor(hips), up);
        var force = Maths.Clamp01(flight.Length() / FoldingSpeed);
        foreach (var (name, speed) in folding)
        {
            var bone = Hub.mainPlayerController.animator.GetBone(name);
            if (!bone || bone.GetComponent<Body>() is not { IsKinematic: false } limb) continue;
            if (away is not null) limb.Velocity += flight * 1.1f + up * ToppleLift - fall.speedOnFloor(limb);
            limb.Velocity += flight.Normalized * force * ToppleRate * Vector3.Dot(limb.Position - hips.Position, up)
                + Vector3.Transform(speed, stance) * Maths.Lerp(0.5f, 1, force);
        }
    }
}
