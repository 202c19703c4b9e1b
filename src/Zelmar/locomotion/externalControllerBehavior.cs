namespace Zelmar;

/// <summary>
/// A mode of travel that moves the character in place of walking and falling: swimming, flying, climbing a rope.
/// The controller holds one at a time and updates it in every physics step.
/// </summary>
public abstract class externalControllerBehavior : Component
{
    public string behaviorName;
    /// <summary>While the mode runs, the jump button belongs to it.</summary>
    public bool externalControllerJumpEnabled;

    // taking over from another mode
    public bool canBeActivatedIfOthersBehaviorsActive;
    public bool disableAllOthersBehaviorsOnActive;
    public List<string> listOfBehaviorToDisableOnActive = new();

    /// <summary>
    /// The category of scripted actions that can be used during the mode, and the one after it. Negative: the category stays as it is.
    /// </summary>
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

    // ---- what every mode does when it starts and when it ends

    /// <summary>
    /// Ends the mode that moves the character now, if this one may follow it. False: it goes on, and this one must not start,
    /// for two at once would never let go of the character.
    /// </summary>
    protected bool takeOver(playerController character)
    {
        var current = character.currentExternalControllerBehavior;
        if (!current || current == this) return true;
        if (!canBeActivatedIfOthersBehaviorsActive || !checkIfCanEnableBehavior(current.behaviorName)) return false;
        current.disableExternalControllerState();
        return !character.currentExternalControllerBehavior;
    }

    /// <summary>
    /// Makes this the character's mode, or no longer. False when it ends after another has taken its place: that one stays.
    /// </summary>
    protected bool setAsCurrent(playerController character, bool state)
    {
        if (state) character.letGoOfHoldAndHover();
        setBehaviorCurrentlyActiveState(state);
        setCurrentPlayerActionSystemCustomActionCategoryID();

        var current = character.currentExternalControllerBehavior;
        if (!state && current && current != this) return false;
        character.setExternalControllerBehavior(state ? this : null);
        return true;
    }

    protected void setActionCategory(playerController character)
    {
        var category = behaviorCurrentlyActive ? customActionCategoryID : regularActionCategoryID;
        if (category >= 0) character.setCurrentCustomActionCategoryID(category);
    }

    /// <summary>What a turbo in the air looks like: the view widens and shakes, the body stretches.</summary>
    protected static void showTurbo(bool state, playerController character, playerCamera view, string shakeName)
    {
        character.currentAirSpeed = state ? 2 : 1;
        if (!view) return;
        view.changeCameraFov(state);
        view.setShakeCameraState(state, state ? shakeName : "");
        if (!state) view.stopShakeCamera();
    }
}
