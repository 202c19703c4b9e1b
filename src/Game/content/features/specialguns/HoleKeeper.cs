namespace Game.Content;

/// <summary>Makes a black hole open in the free air, where it is seen, and keeps those it holds limp and weightless.</summary>
sealed class HoleKeeper : Component
{
    const float Clearance = 2.2f, RisingSpeed = 4, WallDistance = 1.5f, ThrowingSpeed = 7;

    public blackHoleProjectile Hole;

    readonly List<ragdollActivator> held = [];
    bool grasped;

    protected override void OnPhysicsStep()
    {
        if (!Hole || !Hole.abilityActivated) return;
        if (Hole.stopBullet)
        {
            Hole.setUseGravityState(false);
            if (IsSceneryWithin(Transform.Forward, WallDistance)) Hole.setKinematicState(true);
        }
        if (Hole.mainRigidbody.IsKinematic && IsSceneryWithin(Vector3.Down, Clearance) && !IsSceneryWithin(Vector3.Up, WallDistance))
            Transform.Position += Vector3.Up * RisingSpeed * Time.Delta;

        if (Hole.blackHoleCloseActivated) LetGo();
        else if (Hole.objectsStored && !grasped) Grasp();
    }

    /// <summary>Limbs lie on the scenery's layer too, but have bodies.</summary>
    bool IsSceneryWithin(Vector3 direction, float metres) =>
        Physics.Raycast(Transform.Position - direction * 0.2f, direction, out var hit, metres, Masks.Scenery, hitTriggers: false) &&
        !hit.Collider.GetComponent<Body>();

    void Grasp()
    {
        grasped = true;
        foreach (var thing in Hole.elementsToAbsorve)
        {
            var ragdoll = thing ? thing.GetComponent<ragdollActivator>() : null;
            if (!ragdoll || !ragdoll.isRagdollActive()) continue;
            ragdoll.enableOrDisableRagdollGravityState(false);
            held.Add(ragdoll);
        }
    }

    protected override void OnDisable() => LetGo();

    void LetGo()
    {
        foreach (var ragdoll in held)
        {
            if (!ragdoll) continue;
            ragdoll.enableOrDisableRagdollGravityState(true);
            if (!ragdoll.isRagdollActive()) continue;

            // the hole throws the hips alone, which the other limbs would hold back
            var outwards = (ragdoll.getRootMotion().Position - Transform.Position) with { Y = 0 };
            ragdoll.setVelocityToRagdollInDirection((outwards.Normalized + Vector3.Up * 0.6f) * ThrowingSpeed);
        }
        held.Clear();
    }
}
