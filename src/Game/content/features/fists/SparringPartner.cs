namespace Game.Content;

/// <summary>Somebody who stands there, takes a beating, goes down and comes back for more.</summary>
sealed class SparringPartner : Component
{
    public Animator Animator;

    /// <summary>What it does while it waits, as the animator counts: 0 nothing, 1 looks around, 2 stretches, 3 shows off.</summary>
    public int Pastime;

    /// <summary>Stands on its own feet at a place, looking along the yaw.</summary>
    public static SparringPartner Create(Look look, Vector3 place, float yaw, int pastime = 0)
    {
        var villain = new SceneObject(look.Name) { Tag = "enemy", Layer = GameLayers.Characters };
        villain.Transform.SetPositionAndRotation(place, Quaternion.Euler(0, yaw, 0));

        var life = Vitals.AddTo(villain, look);
        var fall = villain.GetComponent<ragdollActivator>();
        var body = villain.AddComponent<Body>();
        var capsule = villain.AddComponent<CapsuleCollider>();
        capsule.Height = 1.8f;
        capsule.Radius = 0.32f;
        capsule.Centre = new(0, 0.9f, 0);
        body.IsKinematic = true;

        fall.usedByAI = true;
        fall.mainCollider = capsule;
        fall.mainRigidbody = body;
        (life.resurrectAfterDelayEnabled, life.resurrectDelay) = (true, 7);
        life.eventToResurrectAfterDelay.Bind(fall, static fall => fall.checkLastCheckpoint());

        var partner = villain.AddComponent<SparringPartner>();
        partner.Pastime = pastime;
        partner.Animator = fall.mainAnimator;
        life.useEventOnDamageWithAttacker = true;
        life.eventOnDamageWithAttacker.Bind(partner, static (partner, attacker) => partner.Stagger(attacker));
        return partner;
    }

    /// <summary>The head flies the way the blow went.</summary>
    void Stagger(SceneObject attacker)
    {
        var from = attacker ? Transform.InverseTransformDirection(attacker.Transform.Position - Transform.Position) : Vector3.UnitZ;
        var side = MathF.Abs(from.Z) >= MathF.Abs(from.X) ? from.Z > 0 ? "Front" : "Back" : from.X > 0 ? "Right" : "Left";
        Animator.CrossFade("Hit " + side, 0.06f);
    }

    /// <summary>A blow drives it back a step, as far as there is room.</summary>
    protected override void OnAnimatorMove()
    {
        var way = Animator.DeltaPosition;
        if (way == default || Physics.Raycast(Transform.Position + Transform.Up * 0.5f, way.Normalized, 0.6f, Masks.Ground, false)) return;
        Transform.Position += way;
    }

    protected override void OnStart()
    {
        Animator.SetBool("OnGround", true);
        Animator.SetFloat("Air ID", -1);
        Animator.SetFloat("Idle ID", Pastime);
    }
}
