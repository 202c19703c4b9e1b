namespace Zelmar;

/// <summary>Heals what is inside. Whoever is whole is forgotten until they come in again.</summary>
public class applyHealOnArea : applyEffectOnArea
{
    public override void applyEffect(SceneObject objectToAffect)
    {
        if (applyValueAtOnce) valueToAdd = applyDamage.getMaxHealthAmount(objectToAffect);
        if (applyDamage.checkIfMaxHealth(objectToAffect)) removeDetectedObject(objectToAffect);
        else applyDamage.setHeal(valueToAdd, objectToAffect);
    }
}
