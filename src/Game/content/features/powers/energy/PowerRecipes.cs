using static Game.Content.Glyphs;
using Power = Zelmar.otherPowers.Powers;

namespace Game.Content;

/// <summary>The powers that throw something: their numbers, their looks and their sounds.</summary>
public static class PowerRecipes
{
    public static readonly Color Violet = Color.Hex(0xA66BFF);

    public static readonly Texture BoltIcon =
        Draw(Line(0.25f, 0.9f, -0.5f, -0.12f, -0.05f, -0.12f, -0.25f, -0.9f, 0.5f, 0.18f, 0.05f, 0.18f, 0.25f, 0.9f));

    /// <summary>One after another while the button is held.</summary>
    public static Power Bolt(Color color, float damage, float speed)
    {
        var bolt = Begin("Energy Bolt", BoltIcon, color, cost: 6, secondsBetween: 0.26f, PowerSounds.Bolt);
        bolt.automatic = true;
        Throws(bolt, PowerEffects.Orb(color, radius: 0.13f), color, damage, speed);
        return bolt;
    }

    // ---- the steps

    /// <summary>What every power has: a price, a pace, a sound, a flash at the hand and a small kick.</summary>
    public static Power Begin(string name, Texture icon, Color color, float cost, float secondsBetween, AudioClip sound) => new()
    {
        Name = name, texture = icon, amountPowerNeeded = cost, useFireRate = true, fireRate = secondsBetween,
        shootSoundEffect = sound, shootParticles = PowerEffects.Flash(color), recoilAmount = 0.16f, recoilSpeed = 12,
        useShake = true, sameValueBothViews = true,
        thirdPersonShakeInfo = new()
        {
            shotForce = 45, shakeSmooth = 20, shakeDuration = 0.12f, shakeRotation = new Vector3(1, 0.3f, 0.6f) * (0.3f + cost / 30),
        },
    };

    public static void Throws(Power power, SceneObject projectile, Color color, float damage, float speed)
    {
        power.projectile = projectile;
        GunRecipes.Flies(power, damage, speed);
        (power.impactParticles, power.impactSoundEffect, power.noImpactDisableTimer) = (PowerEffects.Burst(color), PowerSounds.Impact, 4);
    }
}
