namespace Game.Content;

/// <summary>What the beast's pounce does to all before its paws but its friends.</summary>
public sealed class Claws : Component
{
    public float Reach = 1.4f, Damage = 45;

    public void Maul()
    {
        var paws = Transform.TransformPoint(new(0, 0.8f, 1.1f));
        foreach (var prey in Physics.OverlapSphere(paws, Reach, Masks.Characters | Masks.LooseThings, hitTriggers: false))
        {
            if (prey.SceneObject.Tag is Tags.Player or Tags.Friend) continue;
            applyDamage.checkHealth(SceneObject, prey.SceneObject, Damage, -Transform.Forward, prey.ClosestPoint(paws), SceneObject,
                damageConstant: true, searchClosestWeakSpot: false, ignoreShield: false, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally: true, damageReactionID: -1, damageTypeID: -1);
        }
    }
}
