namespace Zelmar;

/// <summary>The one place where a character's limbs and head are set by IK, in a fixed order.</summary>
public class IKSystem : Component
{
    /// <summary>What the body model hangs on.</summary>
    public Transform IKBodyCOM;
    public bool IKBodyPaused;
    public OnAnimatorIKComponent IKFootSystemComponent;

    protected override void OnAnimatorIK(int layer)
    {
        if (IKFootSystemComponent) IKFootSystemComponent.updateOnAnimatorIKState();
    }

    public void stopAllMovementCoroutines() => NotBuilt.Yet();
    public void setIKBodyState(bool state, string IKBodyStateName) => NotBuilt.Yet();
    public void enableOrDisableIKSystemManagerState(bool state) => NotBuilt.Yet();
    public void disableAllIKStates() => NotBuilt.Yet();
}
