namespace Zelmar;

/// <summary>One hit, as a caller of <see cref="applyDamage"/> describes it.</summary>
public class damageInfo
{
    public SceneObject projectile;
    public SceneObject objectToDamage;
    public float damageAmount;
    public Vector3 direction;
    public Vector3 position;
    public SceneObject projectileOwner;
    public bool damageConstant;
    public bool searchClosestWeakSpot;
    public bool ignoreShield;
    public bool ignoreDamageInScreen;
}
