namespace Game.Content;

/// <summary>A body that can be hurt: flesh, bones that go limp, and the strength to get up again. Heroes and villains alike.</summary>
public static class Vitals
{
    const float HipHeight = 1;

    /// <summary>Gives a character its body, its health and its ragdoll.</summary>
    public static health AddTo(SceneObject character, Look look)
    {
        var centre = new SceneObject("Centre", character.Transform).Transform;
        centre.LocalPosition = new(0, HipHeight, 0); // in flight it leans about the hips
        var model = new SceneObject("Model", centre);
        model.Transform.LocalPosition = -centre.LocalPosition;
        var animator = Person.AddTo(character, look, model.Transform);

        var life = character.AddComponent<health>();
        var bones = character.AddComponent<ragdollBuilder>();
        var fall = character.AddComponent<ragdollActivator>();
        life.ragdollManager = fall;
        life.advancedSettings.haveRagdoll = true;

        fall.healthManager = life;
        fall.mainAnimator = animator;
        fall.playerCOM = centre;
        fall.layer = Masks.Ground;
        (fall.timeToGetUp, fall.maxVelocityToGetUp) = (0.8f, 0.35f);
        (fall.maxRagdollVelocity, fall.extraForceOnRagdoll) = (30, 4);
        fall.timeToShowMenu = 1.2f;

        bones.animator = animator;
        bones.mainRagdollActivator = fall;
        bones.totalMass = 70;
        bones.createRagdoll();
        fall.setCharacterBody(model, animator);

        // whoever lies on the ground has no capsule, and is hit in the limbs
        life.customTransformListDamageReceiver = [.. model.GetComponentsInChildren<Collider>(true).Select(static limb => limb.Transform)];
        life.setCustomTransformListDamageReceiver();
        return life;
    }
}
