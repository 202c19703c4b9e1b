/*
 * Keeps a combat type number as a plain field, and passes the calls for damage triggers, attacks
 * and blocking to NotBuilt.Yet without touching any state.
 */
namespace Zelmar;

/// <summary>Unarmed combos, with a hit trigger on each limb.</summary>
public class closeCombatSystem : Component
{
    public int combatTypeID;

    public void enableOrDisableTriggers(bool value) => NotBuilt.Yet();
    public void setNewParentForDamageTriggers(Transform newParent) => NotBuilt.Yet();
    public void setOriginalParentForDamageTriggers() => NotBuilt.Yet();

    public void inputAttack(string attackName) => NotBuilt.Yet();
    public void inputSetBlockState(bool state) => NotBuilt.Yet();
}
