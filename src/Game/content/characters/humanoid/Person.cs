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
        var skeleton = new SceneObject("Skeleton", hook);
        var bones = new Transform[Skeleton.Count];
        foreach (var bone in Skeleton.Order)
        {
            var parent = bone == Hips ? skeleton.Transform : bones[(int)Skeleton.Parents[(int)bone]];
            bones[(int)bone] = new SceneObject(Skeleton.Name(bone), parent).Transform;
        }

        Shoulders.AddTo(skeleton, bones);

        var skin = new SceneObject("Body", hook).AddComponent<SkinnedMeshRenderer>();
        skin.Bones = bones;
        skin.RootBone = bones[(int)Hips];
        skin.RootBone.LocalPosition = look.Build.Place(Hips);
        ChangeLook(skin, look);

        var animator = owner.GetOrAddComponent<Animator>();
        animator.Avatar = Avatar;
        animator.Controller = HumanController.Get();
        return animator;
    }

    /// <summary>Skin, build and size, on the bones that are there and in whatever pose they have.</summary>
    public static void ChangeLook(SkinnedMeshRenderer skin, Look look)
    {
        var body = BodyMesh.Of(look.Build);
        skin.Mesh = body.Near;
        skin.FarMesh = body.Far;
        skin.SharedMaterial = look.Material;
        skin.RootBone.Parent.LocalScale = new Vector3(look.Size);
        foreach (var bone in Skeleton.Order.Where(static bone => bone != Hips))
            skin.Bones[(int)bone].LocalPosition = look.Build.Place(bone) - look.Build.Place(Skeleton.Parents[(int)bone]);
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
