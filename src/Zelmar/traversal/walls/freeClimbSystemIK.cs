namespace Zelmar;

/// <summary>Puts the hands and feet of a climber who holds still onto the surface, and eases them off when he moves on.</summary>
public class freeClimbSystemIK : OnAnimatorIKComponent
{
    public LayerMask layerMask;
    /// <summary>Of each limb's ray, which starts a metre behind it.</summary>
    public float raycastDistance = 1.3f;
    public float IKWeightEnabledSpeed = 10;
    public float IKWeightDisabledSpeed = 2;
    public float minIKValue = 0.001f;
    public List<bodyPartIKInfo> bodyPartIKInfoList = new();

    public freeClimbSystem mainFreeClimbSystem;
    public Animator mainAnimator;
    public Transform playerTransform;

    public bool climbSystemIKActive;

    public override void setActiveState(bool state)
    {
        climbSystemIKActive = state;
        if (!state) return;
        foreach (var limb in bodyPartIKInfoList)
        {
            if (!limb.IKGoalTransform) limb.IKGoalTransform = mainAnimator.GetBone(limb.mainBone);
            limb.IKWeight = 0;
            limb.targetWeight = 0;
            limb.newBodyPartPosition = Vector3.Zero;
        }
    }

    public override void updateOnAnimatorIKState()
    {
        if (!updateIKEnabled || !mainFreeClimbSystem || !mainFreeClimbSystem.climbActive) return;
        foreach (var limb in bodyPartIKInfoList)
        {
            var holds = !mainFreeClimbSystem.isPlayerMoving() && findHold(limb);
            limb.targetWeight = holds ? 1 : 0;
            limb.IKWeight = Maths.Lerp(limb.IKWeight, limb.targetWeight,
                (holds ? IKWeightEnabledSpeed : IKWeightDisabledSpeed) * Time.Delta);
            if (limb.IKWeight < minIKValue) continue;
            mainAnimator.SetIKPosition(limb.IKGoal, limb.newBodyPartPosition);
            mainAnimator.SetIKPositionWeight(limb.IKGoal, limb.IKWeight);
        }
    }

    bool findHold(bodyPartIKInfo limb)
    {
        var forward = playerTransform.Forward;
        if (!Physics.Raycast(limb.IKGoalTransform.Position - forward, forward, out var hit, raycastDistance, layerMask, hitTriggers: false))
            return false;
        limb.newBodyPartPosition = hit.Point - forward * limb.bodyPartOffset;
        return true;
    }

    public class bodyPartIKInfo
    {
        public string Name = "";
        public IKGoal IKGoal;
        public HumanBone mainBone;
        /// <summary>None: the animator's bone.</summary>
        public Transform IKGoalTransform;
        /// <summary>Kept between the joint and the surface.</summary>
        public float bodyPartOffset = 0.1f;

        public float IKWeight;
        public float targetWeight;
        public Vector3 newBodyPartPosition;
    }
}
