namespace Zelmar;

public partial class applyEffectOnArea : Component
{
    public virtual void applyEffect(SceneObject objectToAffect) => NotBuilt.Yet();
}
