namespace Zelmar;

/// <summary>
/// A mode of travel that moves the character in place of walking and falling: swimming, flying, climbing a rope.
/// The controller holds one at a time and updates it in every physics step.
/// </summary>
public abstract class externalControllerBehavior : Component
{
    public string behaviorName;
    /// <summary>A jump is the mode's affair while it runs.</summary>
    public bool externalControllerJumpEnabled;

    // taking over from another mode
    public bool canBeActivatedIfOthersBehaviorsActive;
    public bool disableAllOthersBehaviorsOnActive;
    public List<string> listOfBehaviorToDisableOnActive = new();

    /// <summary>Scripted actions of this category fit the mode, and of the other one its end; negative leaves the category as it is.</summary>
    public int customActionCategoryID = -1;
    public int regularActionCategoryID = -1;

    public bool behaviorCurrentlyActive;

    public virtual void updateControllerBehavior() { }
    public virtual bool isCharacterOnGround() => false;
    public virtual bool isBehaviorActive() => false;
    public virtual void setExternalForceActiveState(bool state) { }
    public virtual void setExternalForceEnabledState(bool state) { }
    public virtual void updateExternalForceActiveState(Vector3 forceDirection, float forceAmount) { }
    public virtual void checkIfActivateExternalForce() { }
    public virtual void setJumpActiveForExternalForce() { }
    public virtual void setExtraImpulseForce(Vector3 forceAmount, bool useCameraDirection) { }
    public virtual void disableExternalControllerState() { }
    public virtual void checkIfResumeExternalControllerState() { }

    /// <summary>Whether this mode may take over from the one of that name.</summary>
    public virtual bool checkIfCanEnableBehavior(string behaviorName) =>
        string.IsNullOrEmpty(behaviorName) || disableAllOthersBehaviorsOnActive || listOfBehaviorToDisableOnActive.Contains(behaviorName);

    public virtual void setBehaviorCurrentlyActiveState(bool state) => behaviorCurrentlyActive = state;
    public virtual void setCurrentPlayerActionSystemCustomActionCategoryID() { }
    public virtual void checkPauseStateDuringExternalForceOrBehavior() { }
    public virtual void checkResumeStateAfterExternalForceOrBehavior() { }
}
