namespace Game.Content;

/// <summary>The hero's feet find the ground under them: on stairs and kerbs one stands higher than the other.</summary>
public static class FootPlacement
{
    public static IKFootSystem AddTo(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var feet = hub.SceneObject.AddComponent<IKFootSystem>();
        feet.playerControllerManager = hero;
        feet.playerTransform = hero.Transform;
        feet.mainAnimator = hero.animator;
        feet.layerMask = hero.layer;
        feet.IKWeightEnabledSpeed = 25;
        feet.hipsMovementSpeed = 4;

        feet.legInfoList.Add(new() { Name = "Left", IKGoal = IKGoal.LeftFoot });
        feet.legInfoList.Add(new() { Name = "Right", IKGoal = IKGoal.RightFoot });
        feet.setLegsInfo(Bone(HumanBone.Hips), Bone(HumanBone.RightLowerLeg), Bone(HumanBone.LeftLowerLeg),
            Bone(HumanBone.RightFoot), Bone(HumanBone.LeftFoot), Bone(HumanBone.RightToes), Bone(HumanBone.LeftToes));

        if (!hub.mainIKSystem) hub.mainIKSystem = hub.SceneObject.AddComponent<IKSystem>();
        hub.mainIKSystem.IKFootSystemComponent = feet;
        hero.IKSystemManager = hub.mainIKSystem;
        return feet;

        Transform Bone(HumanBone bone) => hero.animator.GetBone(bone);
    }
}
