using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>
/// Turns the helper bones of the shoulders half as far as the upper arms, whoever moves these: a clip, a goal for the
/// hand, or a fall.
/// </summary>
public sealed class Shoulders : Component
{
    public Transform LeftArm, LeftHelper, RightArm, RightHelper;

    public static void AddTo(SceneObject skeleton, Transform[] bones)
    {
        var shoulders = skeleton.AddComponent<Shoulders>();
        shoulders.LeftArm = bones[(int)LeftUpperArm];
        shoulders.LeftHelper = bones[(int)Skeleton.LeftDeltoid];
        shoulders.RightArm = bones[(int)RightUpperArm];
        shoulders.RightHelper = bones[(int)Skeleton.RightDeltoid];
    }

    protected override void OnLateFrame()
    {
        // In their rest pose none of them is turned.
        LeftHelper.LocalRotation = Quaternion.Slerp(Quaternion.Identity, LeftArm.LocalRotation, 0.5f);
        RightHelper.LocalRotation = Quaternion.Slerp(Quaternion.Identity, RightArm.LocalRotation, 0.5f);
    }
}
