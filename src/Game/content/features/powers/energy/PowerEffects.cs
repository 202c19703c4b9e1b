using static Game.Content.ShotEffects;

namespace Game.Content;

/// <summary>How energy looks as it leaves the hand, flies and lands. The same wishes give the same template.</summary>
public static class PowerEffects
{
    static readonly Dictionary<(Color, float), SceneObject> orbs = [];

    /// <summary>A bolt in a halo, which sheds sparks.</summary>
    public static SceneObject Orb(Color color, float radius)
    {
        if (orbs.TryGetValue((color, radius), out var orb)) return orb;
        orb = orbs[(color, radius)] = Projectiles.Bolt("Energy Orb", color, radius);
        Wreathe(orb.GetComponent<projectileSystem>().bulletMesh, color, radius);
        return orb;
    }

    public static void Wreathe(SceneObject core, Color color, float radius)
    {
        var halo = Puff(core, "Spot", count: 2, seconds: 0.1f, speed: 0, spread: 0, color, color.WithAlpha(0));
        halo.Loop = true;
        halo.Rate = 40;
        halo.StartSize = radius * 5;
        halo.EndSize = radius * 7;
        halo.InWorldSpace = false;
        Sparks.Add(core.Transform, color, rate: 70, speed: 1.2f, size: radius);
    }

    public static SceneObject Flash(Color color) => Effect("Power Flash", color, 1, seconds: 0.35f, flash =>
    {
        var glow = Puff(flash, "Spot", count: 1, seconds: 0.1f, speed: 1, spread: 0, Pale(color), color.WithAlpha(0));
        (glow.StartSize, glow.EndSize) = (0.3f, 0.7f);
        var sparks = Puff(flash, "Spot", count: 12, seconds: 0.22f, speed: 5, spread: 50, Pale(color), color.WithAlpha(0));
        sparks.StartSize = 0.09f;
        sparks.EndSize = 0.02f;
        sparks.Drag = 6;
        sparks.LifetimeSpread = 0.08f;
    });

    /// <param name="size">About its width in metres.</param>
    public static SceneObject Burst(Color color, float size = 1) => Effect("Power Burst", color, size, seconds: 0.7f, burst =>
    {
        var glow = Puff(burst, "Spot", count: 3, seconds: 0.2f, speed: size, spread: 40, Pale(color), color.WithAlpha(0), backwards: true);
        (glow.StartSize, glow.EndSize) = (0.6f * size, 1.7f * size);
        var sparks = Puff(burst, "Spot", count: 22, seconds: 0.4f, speed: 6 * size, spread: 100, Pale(color), color, backwards: true);
        sparks.StartSize = 0.17f;
        sparks.EndSize = 0.02f;
        sparks.Drag = 4;
        sparks.Gravity = 0.5f;
        sparks.LifetimeSpread = 0.15f;
    });

    /// <summary>A wall of air that rushes ahead.</summary>
    public static SceneObject Gust(Color color) => Effect("Power Gust", color, 1, seconds: 0.6f, gust =>
    {
        var air = Puff(gust, "Smoke", count: 26, seconds: 0.45f, speed: 24, spread: 28, color.WithAlpha(0.45f), color.WithAlpha(0));
        air.StartSize = 0.3f;
        air.EndSize = 2.6f;
        air.Drag = 3;
        var motes = Puff(gust, "Spot", count: 40, seconds: 0.35f, speed: 28, spread: 32, Color.White, color.WithAlpha(0));
        motes.StartSize = 0.08f;
        motes.EndSize = 0.14f;
        motes.Drag = 2;
        motes.LifetimeSpread = 0.12f;
    });

    /// <summary>A knot of light, and sparks that travel for one second along its forward.</summary>
    public static SceneObject Stream(Color color)
    {
        var stream = Puff(SceneObject.Template("Streams"), "Spot", count: 4, seconds: 1, speed: 0.4f, spread: 2, Pale(color), color);
        stream.Loop = true;
        stream.Rate = 30;
        stream.StartSize = 0.2f;
        stream.EndSize = 0.1f;
        stream.InWorldSpace = false;
        Wreathe(stream.SceneObject, color, radius: 0.12f);
        return stream.SceneObject;
    }

    /// <summary>What plays about a palm that is ready to cast. Its colours are still to be given.</summary>
    public static ParticleSystem Glow(SceneObject palm)
    {
        var glow = Puff(palm, "Spot", count: 2, seconds: 0.35f, speed: 0.25f, spread: 180, Color.White, Color.Clear);
        glow.Loop = true;
        glow.Rate = 24;
        glow.StartSize = 0.16f;
        glow.EndSize = 0.04f;
        glow.InWorldSpace = false;
        return glow;
    }

    static Color Pale(Color color) => Color.Lerp(color, Color.White, 0.55f);
}
