namespace Zelmar;

/// <summary>The arm that aims a power, and the head that looks along it.</summary>
public partial class IKSystem
{
    const float reachRayLength = 3;
    const float shortestReach = 0.1f;

    public enum aimMode { hands, weapons }

    /// <summary>What the outstretched arm draws back from.</summary>
    public LayerMask layer;
    public aimMode currentAimMode;

    public Transform rightHandIKPos;
    public Transform leftHandIKPos;
    /// <summary>The goal of the hand; its local y is how far the arm reaches.</summary>
    public Transform currentHandIKPos;
    public Transform rightElbowIKPos;
    public Transform leftElbowIKPos;
    public Transform currentElbowIKPos;

    public bool usingArms;
    public IKGoal currentHand;
    public IKHint currenElbow;
    /// <summary>The full reach, what obstacles leave of it, and the reach now.</summary>
    public float originalDist;
    public float hitDist;
    public float currentDist;

    public bool headLookStateEnabled;
    /// <summary>The look fades, and then switches itself off.</summary>
    public bool disableHeadLookState;
    public float headLookSpeed;
    public Transform headLookTarget;

    Routine recoilCoroutine;

    public void setCurrentAimModeType(string newAimModeTypeName) => currentAimMode = newAimModeTypeName switch
    {
        "Weapons" => aimMode.weapons,
        "Powers" => aimMode.hands,
        _ => currentAimMode
    };

    /// <summary>1 raises the arm, 0 lowers it.</summary>
    public void changeArmState(float value)
    {
        if (currentAimMode != aimMode.weapons) usingArms = true;
        IKWeightTargetValue = usingZipline ? 1 : value;
    }

    public void disableArmsState()
    {
        usingArms = false;
        IKWeightTargetValue = IKWeight = 0;
    }

    /// <summary>True for the right arm.</summary>
    public void changeArmSide(bool value)
    {
        currentHand = value ? IKGoal.RightHand : IKGoal.LeftHand;
        currenElbow = value ? IKHint.RightElbow : IKHint.LeftElbow;

        var (hand, elbow) = value ? (rightHandIKPos, rightElbowIKPos) : (leftHandIKPos, leftElbowIKPos);
        if (elbow && currentElbowIKPos) currentElbowIKPos.Position = elbow.Position;
        if (!hand || !currentHandIKPos) return;
        currentHandIKPos.SetPositionAndRotation(hand.Position, hand.Rotation);
        originalDist = currentDist = hitDist = currentHandIKPos.LocalPosition.Y;
    }

    void updatePowerArm()
    {
        IKWeight = blend(IKWeight, IKWeightTargetValue);
        if (IKWeight == 0 && IKWeightTargetValue == 0) usingArms = false;
        if (IKWeight <= 0 || !currentHandIKPos) return;

        if (!Physics.Raycast(currentHandIKPos.Position, Transform.Forward, out var hit, reachRayLength, layer)) hitDist = originalDist;
        else if (!hit.Collider.IsTrigger) hitDist = MathF.Min(hit.Distance, originalDist);

        hitDist = Maths.Clamp(hitDist, shortestReach, originalDist);
        currentDist = Maths.Lerp(currentDist, hitDist, IKSpeed * Time.Delta);
        currentHandIKPos.LocalPosition = currentHandIKPos.LocalPosition with { Y = currentDist };
    }

    void placePowerArm()
    {
        placeLimb(currentHand, IKWeight, currentHandIKPos);
        placeHint(currenElbow, IKWeight, currentElbowIKPos);
    }

    public void startRecoil(float recoilSpeed, float recoilAmount)
    {
        StopRoutine(recoilCoroutine);
        recoilCoroutine = StartRoutine(recoil(recoilSpeed, recoilAmount));
    }

    IEnumerator recoil(float speed, float amount)
    {
        var originalCurrentDist = currentDist;
        foreach (var reach in (float[])[originalCurrentDist - amount, originalCurrentDist])
            for (var t = 0f; t < 1;)
            {
                t += Time.Delta * speed;
                currentDist = Maths.Lerp(currentDist, reach, t);
                yield return null;
            }
    }

    public void setHeadLookState(bool state, float newHeadLookSpeed, Transform newHeadLookTarget)
    {
        if (state) headLookStateEnabled = true;
        headWeightTarget = state ? 1 : 0;
        headLookSpeed = newHeadLookSpeed;
        headLookTarget = newHeadLookTarget;
        disableHeadLookState = !state;
    }

    void lookAlongPower()
    {
        if (!disableHeadLookState) headWeightTarget = powersManager && powersManager.aimingInThirdPerson ? 1 : 0;
        else if (headWeightTarget == 0 && currentHeadWeight == 0) headLookStateEnabled = false;

        currentHeadWeight = Maths.MoveTowards(currentHeadWeight, headWeightTarget, headLookSpeed * Time.Delta);
        if (headLookTarget) turnHead(currentHeadWeight, headLookTarget.Position);
    }
}
