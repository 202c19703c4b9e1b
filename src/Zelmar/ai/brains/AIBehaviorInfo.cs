namespace Zelmar;

/// <summary>
/// Where a way of fighting plugs into <see cref="findObjectivesSystem"/>, which knows no more of it than this. By itself it
/// does nothing.
/// </summary>
public class AIBehaviorInfo : Component
{
    public bool behaviorEnabled = true;

    /// <summary>In every frame, fight or no fight.</summary>
    public virtual void updateAI() { }
    public virtual void updateAIBehaviorState(bool state) { }
    /// <summary>Whether the target is in range, in sight and ahead.</summary>
    public virtual void updateAIAttackState(bool state) { }
    public virtual void updateInsideRangeDistance(bool state) { }
    /// <summary>In every frame in which the target is near: time to decide.</summary>
    public virtual void updateAIBehaviorState() { }

    public virtual void setDrawOrHolsterWeaponState(bool state) { }
    public virtual void setAimWeaponState(bool state) { }
    public virtual void setShootWeaponState(bool state) { }
    public virtual void setHoldShootWeaponState(bool state) { }
    public virtual void dropWeapon() { }
    public virtual void checkIfDrawWeaponsWhenResumingAI() { }

    /// <summary>The fight is over, or has been interrupted.</summary>
    public virtual void resetBehaviorStates() { }
    public virtual void resetAttackState() { }
    public virtual void stopAim() { }
    public virtual void disableOnSpottedState() { }
    public virtual void updateWeaponsAvailableState() { }
    public virtual void setBehaviorStatesPausedState(bool state) { }
    public virtual void setSystemActiveState(bool state) { }

    public virtual bool carryingWeapon() => false;
    public virtual void updateIfCarryingWeapon() { }
    /// <summary>It is somebody else's turn to attack.</summary>
    public virtual void setWaitToActivateAttackActiveState(bool state) { }
    public virtual void setUseRandomWalkEnabledState(bool state) { }
    public virtual void setOriginalUseRandomWalkEnabledState() { }
    public virtual bool isAIBehaviorAttackInProcess() => false;
    public virtual void checkNoWeaponsAvailableState() { }
}
