namespace Game.Content;

/// <summary>A power as this game shows it.</summary>
public sealed class Power : otherPowers.Powers
{
    public Color Color;
    /// <summary>One line on the wheel.</summary>
    public string Hint = "";

    /// <summary>What every power has: a price, a pace, a sound, a flash at the hand and a small kick.</summary>
    public static Power Named(string name, Texture icon, Color color, float cost, float secondsBetween, AudioClip sound,
        string hint)
    {
        var kick = new Vector3(1, 0.3f, 0.6f) * (0.3f + cost / 30);
        return new()
        {
            Name = name, texture = icon, Color = color, Hint = hint,
            amountPowerNeeded = cost, useFireRate = true, fireRate = secondsBetween,
            shootSoundEffect = sound, shootParticles = PowerEffects.Flash(color),
            recoilAmount = 0.12f, recoilSpeed = 14, useShake = true, sameValueBothViews = true,
            thirdPersonShakeInfo = new() { shotForce = 45, shakeSmooth = 20, shakeDuration = 0.12f, shakeRotation = kick },
        };
    }

    public Power Throwing(SceneObject template, float damage, float speed)
    {
        projectile = template;
        GunRecipes.Flies(this, damage, speed);
        impactParticles = PowerEffects.Burst(Color);
        impactSoundEffect = PowerSounds.Impact;
        noImpactDisableTimer = 4;
        return this;
    }

    /// <summary>In place of a projectile.</summary>
    public Power Calling<T>(T part, Action<T> call) where T : Component
    {
        powerWithAbility = useDownButton = true;
        downButtonAction.Bind(part, call);
        return this;
    }
}
