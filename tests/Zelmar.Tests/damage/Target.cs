namespace Zelmar.Tests.damage;

/// <summary>Somebody with 100 health at the origin, looking forward, and ways to hit him.</summary>
sealed class Target : IDisposable
{
    public readonly Host Host = new();
    public readonly health Health;

    /// <summary>The set-up runs before the first frame, as scene data does.</summary>
    public Target(Action<health> configure = null)
    {
        health made = null;
        Scenes.Populate(() =>
        {
            made = new SceneObject("Target").AddComponent<health>();
            configure?.Invoke(made);
        });
        Health = made;
        Host.Run(0.1f);
    }

    /// <summary>A shot that travels backwards, into his chest.</summary>
    public float Hit(float damage, Vector3? at = null, SceneObject attacker = null, SceneObject projectile = null, bool constant = false,
        bool ignoreShield = false, bool blockable = true, int type = -1)
    {
        var before = Health.healthAmount;
        applyDamage.checkCanBeDamaged(projectile, Health.SceneObject, damage, Vector3.UnitZ, at ?? new(0, 1.4f, 0.2f), attacker, constant,
            searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, blockable, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, type);
        return before - Health.healthAmount;
    }

    public void Dispose() => Host.Dispose();
}
