/*
 * Carries the calls that findObjectivesSystem makes on an AIBehaviorInfo over to one AIBrain. A
 * concrete class holds its brain in a public field and hands it up through the brain property,
 * which the shared overrides read. Calls meant for only some brains test the brain's type first,
 * so for the others they do nothing. The melee and firearm classes add the calls about weapons in
 * the hand.
 */
namespace Zelmar;

/// <summary>Passes on to a brain what all five have in common. Switched off, it still passes on pauses and turns.</summary>
public abstract class AIBrainBehavior : AIBehaviorInfo
{
    protected abstract AIBrain brain { get; }
    /// <summary>
    /// Needs both the switch and an assigned brain, so a behavior without a brain drops these calls
    /// instead of failing on them.
    /// </summary>
    protected bool forwards => behaviorEnabled && brain;

    public override void updateAI()
    {
        if (forwards) brain.updateAI();
    }

    /// <summary>
    /// Only the overload without a parameter leads to the decision step. The one taking a bool
    /// keeps its empty base version.
    /// </summary>
    public override void updateAIBehaviorState()
    {
        if (forwards) brain.updateBehavior();
    }

    public override void updateAIAttackState(bool canUseAttack)
    {
        if (forwards) brain.updateAIAttackState(canUseAttack);
    }

    /// <summary>
    /// Ends up in insideMinDistanceToAttack, which AICombatBrain reads before planning a roll: on
    /// false a roll already waited for is forgotten.
    /// </summary>
    public override void updateInsideRangeDistance(bool state)
    {
        if (forwards) brain.updateInsideMinDistance(state);
    }

    public override void resetBehaviorStates()
    {
        if (forwards) brain.resetBehaviorStates();
    }

    public override void setSystemActiveState(bool state)
    {
        if (forwards) brain.setSystemActiveState(state);
    }

    /// <summary>
    /// Leaves out the behaviorEnabled test, so the brain knows whose turn it is when the behavior
    /// is switched on again. The brain may still ignore the call if
    /// changeWaitToActivateAttackEnabled is off.
    /// </summary>
    public override void setWaitToActivateAttackActiveState(bool state)
    {
        if (brain) brain.setWaitToActivateAttackActiveState(state);
    }

    public override void setBehaviorStatesPausedState(bool state)
    {
        if (brain is AICombatBrain main) main.setBehaviorStatesPausedState(state);
    }

    /// <summary>
    /// Overwrites the brain's setting directly. AICombatBrain noted the configured value in
    /// OnStart, which is what setOriginalUseRandomWalkEnabledState() brings back.
    /// </summary>
    public override void setUseRandomWalkEnabledState(bool state)
    {
        if (brain is AICombatBrain main) main.randomWalkEnabled = state;
    }

    public override void setOriginalUseRandomWalkEnabledState()
    {
        if (brain is AICombatBrain main) main.setOriginalUseRandomWalkEnabledState();
    }

    public override void resetAttackState()
    {
        if (forwards && brain is AIRangedBrain ranged) ranged.resetAttackState();
    }

    public override void stopAim()
    {
        if (forwards && brain is AIRangedBrain ranged) ranged.stopAim();
    }

    /// <summary>
    /// The pattern is false for a null brain and for one that is no AIHandToHandBrain, so ranged
    /// brains answer false here even while they shoot.
    /// </summary>
    public override bool isAIBehaviorAttackInProcess() => brain is AIHandToHandBrain { attackInProcess: true };
}

public class closeCombatAIBehavior : AIBrainBehavior
{
    public AICloseCombatSystemBrain mainAICloseCombatSystemBrain;

    protected override AIBrain brain => mainAICloseCombatSystemBrain;
}

public class powersAIBehavior : AIBrainBehavior
{
    public AIPowersSystemBrain mainAIPowersSystemBrain;

    protected override AIBrain brain => mainAIPowersSystemBrain;
}

public class abilitiesAIBehavior : AIBrainBehavior
{
    public AIAbilitiesSystemBrain mainAIAbilitiesSystemBrain;

    protected override AIBrain brain => mainAIAbilitiesSystemBrain;
}

public class meleeAIBehavior : AIBrainBehavior
{
    public AIMeleeCombatSystemBrain mainAIMeleeCombatSystemBrain;

    protected override AIBrain brain => mainAIMeleeCombatSystemBrain;

    /// <summary>
    /// A switched off behavior answers false, even if its brain still has a weapon equipped.
    /// </summary>
    public override bool carryingWeapon() => forwards && mainAIMeleeCombatSystemBrain.weaponEquiped;
    public override void checkNoWeaponsAvailableState() => mainAIMeleeCombatSystemBrain.checkNoMeleeWeaponsAvailableState();

    public override void dropWeapon()
    {
        if (forwards) mainAIMeleeCombatSystemBrain.dropWeapon();
    }
}

public class weaponsAIBehavior : AIBrainBehavior
{
    public AIFireWeaponsSystemBrain mainAIFireWeaponsSystemBrain;

    protected override AIBrain brain => mainAIFireWeaponsSystemBrain;

    public override bool carryingWeapon() => forwards && mainAIFireWeaponsSystemBrain.weaponEquiped;
    /// <summary>
    /// Reaches the brain whatever behaviorEnabled says, so the search for a weapon can start while
    /// the behavior is off. The field must be set.
    /// </summary>
    public override void checkNoWeaponsAvailableState() => mainAIFireWeaponsSystemBrain.checkNoFireWeaponsAvailableState();

    public override void dropWeapon()
    {
        if (forwards) mainAIFireWeaponsSystemBrain.dropWeapon();
    }

    public override void checkIfDrawWeaponsWhenResumingAI()
    {
        if (forwards) mainAIFireWeaponsSystemBrain.checkIfDrawWeaponsWhenResumingAI();
    }

    public override void updateWeaponsAvailableState()
    {
        if (forwards) mainAIFireWeaponsSystemBrain.updateWeaponsAvailableState();
    }

    public override void updateIfCarryingWeapon()
    {
        if (forwards) mainAIFireWeaponsSystemBrain.updateIfCarryingWeapon();
    }
}
