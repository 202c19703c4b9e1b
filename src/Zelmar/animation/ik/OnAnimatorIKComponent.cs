namespace Zelmar;

/// <summary>One thing that the character's IK pass does: feet on the ground, the head towards a target, a hand on a wall.</summary>
public class OnAnimatorIKComponent : Component
{
    public bool updateIKEnabled = true;

    public virtual void updateOnAnimatorIKState() { }
    public virtual void setActiveState(bool state) { }
    public void setUpdateIKEnabledState(bool state) => updateIKEnabled = state;
}
