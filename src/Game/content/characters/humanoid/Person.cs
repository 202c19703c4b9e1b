using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>Puts a human body on an object: its bones, its skin and the animator that moves it.</summary>
public static class Person
{
    /// <summary>Bones are called as they are named in <see cref="HumanBone"/>.</summary>
    public static readonly Avatar Avatar = MakeAvatar();

    /// <summary>
    /// Adds the body below an object and its animator to it. The object stands between the feet and looks forward.
    /// The body may hang on something further down, which then has to be there already.
    /// </summary>
    public static Animator AddTo(SceneObject owner, Look look, Transform hook = null)
    {
        if (!hook) hook = owner.Transform;
        var body = BodyMesh.Of(look.Build);
        var skeleton = new SceneObject("Skeleton", hook);
        skeleton.Transform.LocalScale = new Vector3(look.Size);
        var bones = new Transform[Skeleton.Count];
        foreach (var bone in Skeleton.Order)
        {
            var parent = bone == Hips ? skeleton.Transform : bones[(int)Skeleton.Parents[(int)bone]];
            var thing = new SceneObject(Skeleton.Name(bone), parent);
            thing.Transform.LocalPosition =
                look.Build.Place(bone) - (bone == Hips ? default : look.Build.Place(Skeleton.Parents[(int)bone]));
            bones[(int)bone] = thing.Transform;
        }

        Shoulders.AddTo(skeleton, bones);

        var skin = new SceneObject("Body", hook).AddComponent<SkinnedMeshRenderer>();
        skin.Mesh = body.Near;
        skin.FarMesh = body.Far;
        skin.Bones = bones;
        skin.RootBone = bones[(int)Hips];
        skin.SharedMaterial = look.Material;

        var animator = owner.GetOrAddComponent<Animator>();
        animator.Avatar = Avatar;
        animator.Controller = HumanController.Get();
        return animator;
    }

    static Avatar MakeAvatar()
    {
        var avatar = new Avatar { Name = "Human" };
        foreach (var (goal, hand, finger) in new[] { (IKGoal.LeftHand, LeftHand, LeftMiddleProximal),
            (IKGoal.RightHand, RightHand, RightMiddleProximal) })
        {
            var along = Vector3.Normalize(Skeleton.Place(finger) - Skeleton.Place(hand));
            var outwards = new Vector3(MathF.Sign(along.X), 1, 0);
            avatar.GoalTurns[(int)goal] = Maths.LookRotation(along, outwards);
        }
        return avatar;
    }
}
