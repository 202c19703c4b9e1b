namespace Zelmar;

public partial class applyEffectOnArea : Component
{
    public virtual void applyEffect(SceneObject objectToAffect) => NotBuilt.Yet();
}

public partial class grabObjects
{
    public class handInfo { public IKGoal IKGoal; public IKHint IKHint; public float currentHandWeight; public bool useHand, useElbow, useAnimationGrabbingHand; public Transform handTransform, elbowTransform; public Vector3 handPosition, elbowPosition; public Quaternion handRotation; public int grabbingHandID; }
}
