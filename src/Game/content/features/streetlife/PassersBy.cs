using static Game.Shell.AIData_Script;

namespace Game.Content;

/// <summary>The people of the streets. They are no <see cref="Character"/>s: they have only legs, health and a ragdoll.</summary>
static class PassersBy
{
    const float Strength = 30, Mass = 70;
    /// <summary>Of whoever is on his feet: he walks on by force, and must not push anybody off the pavement.</summary>
    const float WalkingMass = 0.3f;
    /// <summary>Metres a second with which the last blow throws the body.</summary>
    const float Thrown = 3;

    public static SceneObject[] Templates => field ??= MakeAll();

    static SceneObject[] MakeAll()
    {
        Look.Prepare(Looks.PassersBy);
        return [Make(GenderType.female, Looks.Jogger), Make(GenderType.male, Looks.Clerk),
            Make(GenderType.female, Looks.Lady), Make(GenderType.male, Looks.Grandpa)];
    }

    /// <summary>Each has one look only: a body that stays switched off would be copied in vain, and they come all the time.</summary>
    static SceneObject Make(GenderType gender, Look look)
    {
        var person = SceneObject.Template("Passer-By");
        person.Tag = Tags.PasserBy;
        person.Layer = GameLayers.Characters;
        var capsule = person.AddComponent<CapsuleCollider>();
        capsule.Centre = new(0, 1.03f, 0);
        capsule.Height = 1.5f;
        capsule.Radius = 0.3f;
        var body = person.AddComponent<Body>();
        body.Mass = WalkingMass;
        body.UseGravity = false;
        body.FreezeRotation = true;

        var wardrobe = new SceneObject("Looks", person.Transform).Transform;
        person.AddComponent<RandomEnemy>().characterMesh = [Dress(person, wardrobe, look)];
        person.AddComponent<AIData_Script>().genderType = gender;
        person.AddComponent<NavigationAgent>().AreaMask = NavigationArea.MaskOf(CityPlan.FootwayArea);
        var stride = person.AddComponent<Stride>();
        stride.groundMask = Masks.Scenery;
        stride.reelState = "Hit Front";
        var mind = person.AddComponent<AICharacterControl>();
        mind.playerRoot = wardrobe;
        mind.vehicleMask = Masks.Vehicles;
        mind.peopleMask = Masks.Characters;
        mind.DisableRagdoll(false);

        var leaving = person.AddComponent<LeavesWhenFar>();
        leaving.Unseen = 60;
        leaving.Always = 110;
        AddLife(person, mind);
        Murmurs.AddTo(person, gender);
        return person;
    }

    /// <summary>The animator sits where the steps are made: feet that stand stay there, and not with the body.</summary>
    static SceneObject Dress(SceneObject person, Transform wardrobe, Look look)
    {
        var figure = new SceneObject(look.Name, wardrobe);
        var bones = figure.AddComponent<ragdollBuilder>();
        bones.animator = Person.AddTo(person, look, figure.Transform);
        bones.totalMass = Mass;
        bones.createRagdoll();
        foreach (var bone in bones.bonesTransforms) bone.SceneObject.Layer = GameLayers.Characters;
        figure.SetActive(false);
        return figure;
    }

    static void AddLife(SceneObject person, AICharacterControl mind)
    {
        var life = person.AddComponent<health>();
        life.healthAmount = Strength;
        life.maxHealthAmount = Strength;
        life.placeToShoot = Marks.Put("Place To Shoot", person.Transform, new(0, 1.3f, 0));
        person.AddComponent<meleeAttackSurfaceInfo>().surfaceName = Impacts.Flesh;

        var end = person.AddComponent<OnDead_Script>();
        end.cashReward = Cash.Template;
        life.useEventOnDamageWithAttacker = life.useEventWithAttackerOnDeath = true;
        life.eventOnDamageWithAttacker.Bind(mind, static (mind, attacker) => mind.FleeFrom(attacker));
        life.eventWithAttackerOnDeath.Bind(end, static (end, attacker) => Fell(end, attacker));
    }

    /// <summary>The body goes on as it went, which after a bumper is fast, and away from who did it.</summary>
    static void Fell(OnDead_Script end, SceneObject attacker)
    {
        var away = attacker ? (end.Transform.Position - attacker.Transform.Position).Normalized : Vector3.Zero;
        var velocity = end.GetComponent<Body>().Velocity;
        end.OnDeath();
        foreach (var limb in end.GetComponentsInChildren<Body>())
            if (!limb.IsKinematic) limb.Velocity = velocity + away * Thrown + Vector3.Up * velocity.Length() / 4;
    }
}
