namespace Game.Content;

/// <summary>Blasts for whatever has no sound and no damage of its own to go with one.</summary>
public static class Explosion
{
    /// <summary>Metres per second for what lies in the very middle.</summary>
    public const float Push = 11;

    /// <summary>The template of fire, smoke, a bang and a shaken camera. It does no harm, and removes itself.</summary>
    public static SceneObject Effect(float radius)
    {
        var effect = ShotEffects.Effect("Explosion", ShotEffects.Fire, radius, seconds: 1.9f, blast =>
        {
            ShotEffects.AddFireball(blast, radius);
            var bang = blast.AddComponent<AudioSource>();
            bang.Clip = ShotSounds.Blast;
            bang.PlayOnStart = true;
            bang.MinDistance = 14;
            bang.MaxDistance = 220;
        });
        effect.GetComponent<destroyGameObject>().changeDestroyForSetActiveFunction(false); // too rare for a pool
        return effect;
    }

    /// <summary>The effect, with the damage and the push. Its owner is spared.</summary>
    public static void At(Vector3 centre, float radius, float damage, SceneObject owner = null)
    {
        SceneObject.Instantiate(Effect(radius), centre, Quaternion.Identity);
        applyDamage.setExplosion(centre, radius, userLayerMask: true, Masks.Targets, owner, canDamageProjectileOwner: false,
            explosionDamage: damage, explosionForce: Push);
    }
}
