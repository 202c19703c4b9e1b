using static Engine.HumanBone;

namespace Zelmar.Tests.damage;

/// <summary>A human body on flat ground that can fall and get up: bones, ragdoll, health, and the few animations that takes.</summary>
sealed class Fighter : IDisposable
{
    const int ground = 8;

    public readonly Host Host = new();
    public health Health;
    public ragdollActivator Ragdoll;
    public ragdollBuilder Builder;
    public readonly Dictionary<HumanBone, Transform> Bones = new();

    public Vector3 Hips => Bones[HumanBone.Hips].Position;

    static readonly (HumanBone bone, HumanBone parent, Vector3 place)[] middle =
    [
        (HumanBone.Hips, HumanBone.Hips, new(0, 0.96f, 0)),
        (Spine, HumanBone.Hips, new(0, 1.07f, 0)),
        (Chest, Spine, new(0, 1.19f, -0.01f)),
        (Neck, Chest, new(0, 1.495f, -0.02f)),
        (Head, Neck, new(0, 1.585f, 0)),
    ];

    /// <summary>Left ones; the right ones are numbered right after them.</summary>
    static readonly (HumanBone bone, HumanBone parent, Vector3 place)[] limbs =
    [
        (LeftUpperLeg, HumanBone.Hips, new(-0.095f, 0.92f, 0)),
        (LeftLowerLeg, LeftUpperLeg, new(-0.095f, 0.495f, 0.012f)),
        (LeftFoot, LeftLowerLeg, new(-0.095f, 0.085f, -0.02f)),
        (LeftUpperArm, Chest, new(-0.185f, 1.435f, -0.015f)),
        (LeftLowerArm, LeftUpperArm, new(-0.387f, 1.233f, -0.015f)),
        (LeftHand, LeftLowerArm, new(-0.57f, 1.05f, -0.015f)),
    ];

    public Fighter(Action<Fighter> configure = null)
    {
        Scenes.Populate(() =>
        {
            var floor = new SceneObject("Ground") { Layer = ground }.AddComponent<BoxCollider>();
            floor.Size = new(60, 1, 60);
            floor.Transform.Position = new(0, -0.5f, 0);

            var character = new SceneObject("Fighter");
            var centre = new SceneObject("Centre", character.Transform);
            var model = new SceneObject("Model", centre.Transform);
            foreach (var (bone, parent, place) in middle) AddBone(bone, parent, place, model.Transform);
            foreach (var (bone, parent, place) in limbs)
            {
                AddBone(bone, parent, place, null);
                AddBone(bone + 1, parent is HumanBone.Hips or Chest ? parent : parent + 1, place with { X = -place.X }, null);
            }

            var animator = character.AddComponent<Animator>();
            animator.Avatar = new();
            animator.Controller = Moves();

            Health = character.AddComponent<health>();
            Builder = character.AddComponent<ragdollBuilder>();
            Ragdoll = character.AddComponent<ragdollActivator>();
            Health.ragdollManager = Ragdoll;
            Health.advancedSettings.haveRagdoll = true;

            Ragdoll.healthManager = Health;
            Ragdoll.mainAnimator = animator;
            Ragdoll.playerCOM = centre.Transform;
            Ragdoll.layer = 1 << ground;
            Ragdoll.timeToShowMenu = 1;
            Ragdoll.timeToGetUp = 1;
            Ragdoll.maxVelocityToGetUp = 0.3f;
            Ragdoll.maxRagdollVelocity = 30;
            Ragdoll.extraForceOnRagdoll = 3;
            Builder.animator = animator;
            Builder.mainRagdollActivator = Ragdoll;
            Builder.totalMass = 70;
            Assert.True(Builder.createRagdoll());
            Ragdoll.setCharacterBody(model, animator);
            configure?.Invoke(this);
        });
        Host.Run(0.5f);
    }

    void AddBone(HumanBone bone, HumanBone parent, Vector3 place, Transform model)
    {
        var thing = new SceneObject(bone.ToString(), Bones.GetValueOrDefault(parent, model));
        thing.Transform.Position = place;
        Bones[bone] = thing.Transform;
    }

    static AnimatorController Moves()
    {
        var controller = new AnimatorController("Fighter").Bools("Dead", "Get Up From Belly", "Get Up From Back").Ints("Action ID");
        var layer = controller.Layer("Base Layer");
        var stand = layer.State("Standing", new AnimationClip("Stand", 1, 2, true));
        var back = layer.State("Get Up From Back", GetUp("From Back", -90));
        var belly = layer.State("Get Up From Belly", GetUp("From Belly", 90));
        layer.AnyTo(back, 0.25f).When("Get Up From Back");
        layer.AnyTo(belly, 0.25f).When("Get Up From Belly");
        back.To(stand, 0.2f).After(1);
        belly.To(stand, 0.2f).After(1);
        return controller;
    }

    /// <summary>From lying flat to standing in a second and a half.</summary>
    static AnimationClip GetUp(string name, float pitch)
    {
        const int frames = 46;
        var (turns, places) = (new Quaternion[frames], new Vector3[frames]);
        for (var i = 0; i < frames; i++)
        {
            var risen = i / (frames - 1f);
            risen = risen * risen * (3 - 2 * risen);
            turns[i] = Quaternion.Euler(pitch * (1 - risen), 0, 0);
            places[i] = new(0, Maths.Lerp(0.13f, 0.96f, risen), 0);
        }
        return new AnimationClip(name, 1.5f, frames).Rotations("Hips", turns).Positions("Hips", places);
    }

    public void Dispose() => Host.Dispose();
}
