namespace Zelmar;

/// <summary>Pins hands and feet to wheel and pedals, for a figure that sits in a vehicle without being a character.</summary>
public class DriveAnimationIK : Component
{
    /// <summary>A limb without a target is left to the animation.</summary>
    public Transform leftFootTarget, rightFootTarget, leftHandTarget, rightHandTarget;

    public Animator animator;
    public Transform leftFoot, rightFoot, leftHand, rightHand;

    protected override void OnStart()
    {
        animator = GetComponent<Animator>();
        if (!animator) return;
        (leftFoot, rightFoot) = (animator.GetBone(HumanBone.LeftFoot), animator.GetBone(HumanBone.RightFoot));
        (leftHand, rightHand) = (animator.GetBone(HumanBone.LeftHand), animator.GetBone(HumanBone.RightHand));
    }

    protected override void OnAnimatorIK(int layer)
    {
        pin(IKGoal.LeftFoot, leftFootTarget);
        pin(IKGoal.RightFoot, rightFootTarget);
        pin(IKGoal.LeftHand, leftHandTarget);
        pin(IKGoal.RightHand, rightHandTarget);
    }

    void pin(IKGoal limb, Transform target)
    {
        if (animator && target) animator.SetIK(limb, 1, target.Position, target.Rotation);
    }
}
