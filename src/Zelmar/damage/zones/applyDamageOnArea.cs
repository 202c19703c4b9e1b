/*
 * Damages the targets that the base area passes to applyEffect, by the valueToAdd that a pass sets
 * to effectAmount before each call. Whoever dies of it is taken off the area's list. When a target
 * leaves alive, checkApplyEffectOnExit can start damage that goes on outside.
 */
namespace Zelmar;

/// <summary>Fire, gas, live wires: hurts what is inside, and may go on hurting after it has left.</summary>
public class applyDamageOnArea : applyEffectOnArea
{
    public bool ignoreShield;
    public bool canActivateReactionSystemTemporally;
    public int damageReactionID = -1;
    public int damageTypeID = -1;

    public bool damageObjectOverTimeOnExit;
    public float damageOverTimeOnExitAmount;
    public float damageOverTimeOnExitDuration;
    public float damageOverTimeOnExitRate;
    public bool damageOverTimeOnExitUntilDeath;

    /// <summary>Who gets the blame; the area itself when empty.</summary>
    public SceneObject attackerGameObject;

    public override void applyEffect(SceneObject objectToAffect)
    {
        // Replaces effectAmount by what the target has left: with 35 health the damage is 35.
        if (applyValueAtOnce) valueToAdd = applyDamage.getCurrentHealthAmount(objectToAffect);
        if (valueToAdd <= 0) return;

        var target = objectToAffect.Transform;
        applyDamage.checkHealth(SceneObject, objectToAffect, valueToAdd, Vector3.Zero, target.Position + target.Up,
            attackerGameObject ? attackerGameObject : SceneObject, damageConstant: true, searchClosestWeakSpot: true, ignoreShield,
            ignoreDamageInScreen: false, canActivateReactionSystemTemporally, damageReactionID, damageTypeID);
        // removeDetectedObject skips the effect of leaving, so the dead get no damage over time.
        if (applyDamage.checkIfDead(objectToAffect)) removeDetectedObject(objectToAffect);
    }

    public override void checkApplyEffectOnExit(SceneObject objectToAffect)
    {
        // Both flags are needed; the base class leaves applyEffectOnExit for its kinds to check.
        if (applyEffectOnExit && damageObjectOverTimeOnExit)
            applyDamage.setDamageTargetOverTimeState(objectToAffect, damageOverTimeDelay: 0, damageOverTimeOnExitDuration,
                damageOverTimeOnExitAmount, damageOverTimeOnExitRate, damageOverTimeOnExitUntilDeath, damageTypeID);
    }
}
