namespace Game.Content;

/// <summary>A body that can be hurt: flesh, bones that go limp, and the strength to get up again. Heroes and villains alike.</summary>
public static class Vitals
{
    const float HipHeight = 1;

    /// <summary>Gives a character its body, its health and its ragdoll.</summary>
    public static health AddTo(SceneObject character, Look look)
    {
        var life = AddUnassembled(character, look);
        var fall = life.ragdollManager;
        character.GetComponent<ragdollBuilder>().createRagdoll();
        fall.setCharacterBody(fall.characterBody, fall.mainAnimator);
        ExposeLimbs(life);
        return life;
    }

    /// <summary>Whoever lies on the ground has no capsule, and is hit in the limbs. Call it once the ragdoll is made.</summary>
    public static void ExposeLimbs(health life)
    {
        var limbs = life.ragdollManager.characterBody.GetComponentsInChildren<Collider>(true);
        life.customTransformListDamageReceiver = [.. limbs.Select(static limb => limb.Transform)];
        life.setCustomTransformListDamageReceiver();
    }

    /// <summary>The same for a character whose builder will make the ragdoll.</summary>
    public static health AddUnassembled(SceneObject character, Look look)
    {
        var centre = new SceneObject("Centre", character.Transform).Transform;
        centre.LocalPosition = new(0, HipHeight, 0); // in flight it leans about the hips
        var model = new SceneObject("Model", centre);
        model.Transform.LocalPosition = -centre.LocalPosition;
        var animator = Person.AddTo(character, look, model.Transform);

        // the model's own animator plays nothing: it tells which bone is which
        var guide = model.AddComponent<Animator>();
        guide.Avatar = animator.Avatar;
        guide.Enabled = false;

        var life = character.AddComponent<health>();
        var bones = character.AddComponent<ragdollBuilder>();
        var fall = character.AddComponent<ragdollActivator>();
        life.ragdollManager = fall;
        life.advancedSettings.haveRagdoll = true;
        life.placeToShoot = new SceneObject("Place To Shoot", character.Transform).Transform;
        life.placeToShoot.LocalPosition = new(0, 1.35f, 0);

        fall.healthManager = life;
        fall.mainAnimator = animator;
        fall.playerCOM = centre;
        fall.layer = Masks.Ground;
        fall.timeToGetUp = 0.8f;
        fall.maxVelocityToGetUp = 0.35f;
        fall.maxRagdollVelocity = 30;
        fall.extraForceOnRagdoll = 4;
        fall.timeToShowMenu = 1.2f;

        bones.animator = animator;
        bones.mainRagdollActivator = fall;
        bones.totalMass = 70;
        fall.characterBody = model;
        return life;
    }
}
