namespace Game.Content;

/// <summary>Flashes, sparks and marks. The same wishes give the same template, so that all who ask share one pool.</summary>
public static class ShotEffects
{
    public static readonly Color Fire = Color.Hex(0xFFB347), Smoke = Color.Hex(0xD8D5CF, 0.55f);
    static readonly Color WhiteHot = Color.Hex(0xFFF6D8);

    static readonly Dictionary<(string Name, Color Color, float Size), SceneObject> made = new();

    public static readonly SceneObject Hole = Mark("Bullet Hole", radius: 0.03f);
    /// <summary>Marks are flat and not clipped, so a larger one would hang in the air around a small thing.</summary>
    public static readonly SceneObject Soot = Mark("Soot", radius: 0.4f);

    /// <summary>A tongue of flame about that long, which stays on the muzzle, and a wisp that does not.</summary>
    public static SceneObject MuzzleFlash(Color color, float size) => Effect("Muzzle Flash", color, size, seconds: 0.45f, flash =>
    {
        FlashStar.AddTo(flash, WhiteHot, color, size);
        var flame = Puff(flash, "Spot", count: 6, seconds: 0.06f, speed: size * 16, spread: 9, WhiteHot, color);
        flame.StartSize = size * 0.35f;
        flame.EndSize = size * 0.15f;
        flame.LifetimeSpread = 0.025f;
        flame.InWorldSpace = false;
        var glow = Puff(flash, "Spot", count: 1, seconds: 0.06f, speed: size * 3, spread: 5, color.WithAlpha(0.45f), color.WithAlpha(0));
        glow.StartSize = size * 1.2f;
        glow.EndSize = size * 1.5f;
        glow.InWorldSpace = false;
        var wisp = Puff(flash, "Smoke", count: 3, seconds: 0.4f, speed: size * 5, spread: 20, Smoke.WithAlpha(0.22f), Smoke.WithAlpha(0));
        wisp.StartSize = size * 0.3f;
        wisp.EndSize = size * 1.1f;
        wisp.Drag = 5;
        wisp.Gravity = -0.1f;
    });

    /// <summary>Sparks and dust that fly back the way the shot came.</summary>
    public static SceneObject Impact(Color color, float size = 1) => Effect("Impact", color, size, seconds: 0.5f, impact =>
    {
        var sparks = Puff(impact, "Spot", count: 8, seconds: 0.22f, speed: 4.5f * size, spread: 65, WhiteHot, color, backwards: true);
        sparks.StartSize = 0.08f * size;
        sparks.EndSize = 0.02f * size;
        sparks.Gravity = 1;
        sparks.LifetimeSpread = 0.1f;
        var dust = Puff(impact, "Smoke", count: 4, seconds: 0.45f, speed: 1.6f * size, spread: 40, Smoke, Smoke.WithAlpha(0),
            backwards: true);
        dust.StartSize = 0.14f * size;
        dust.EndSize = 0.55f * size;
        dust.Drag = 4;
    });

    public static SceneObject Blast(float radius) => Effect("Blast", Fire, radius, seconds: 1.9f, blast => AddFireball(blast, radius));

    /// <summary>Fire, smoke and embers, and a jolt for the camera.</summary>
    internal static void AddFireball(SceneObject blast, float radius)
    {
        CameraShakes.AddTo(blast, CameraShakes.Blast, reach: radius * 10);
        var soot = Color.Hex(0x55504C, 0.7f);
        var smoke = Puff(blast, "Smoke", count: 18, seconds: 1.4f, speed: radius * 1.3f, spread: 180, soot, soot.WithAlpha(0));
        smoke.StartSize = 0;
        smoke.EndSize = radius * 1.1f;
        smoke.Drag = 3;
        smoke.Gravity = -0.35f;
        smoke.LifetimeSpread = 0.4f;
        var fire = Puff(blast, "Spot", count: 30, seconds: 0.45f, speed: radius * 2.6f, spread: 180, Color.Hex(0xFFE08A),
            Color.Hex(0xE8501E, 0));
        fire.StartSize = radius * 0.5f;
        fire.EndSize = radius * 0.9f;
        fire.Drag = 6;
        fire.LifetimeSpread = 0.15f;
        var embers = Puff(blast, "Glow", count: 30, seconds: 0.8f, speed: radius * 3, spread: 180, WhiteHot, Fire);
        embers.StartSize = 0.25f;
        embers.EndSize = 0.04f;
        embers.Drag = 1.5f;
        embers.Gravity = 1;
        embers.LifetimeSpread = 0.3f;
    }

    /// <summary>A flame that burns backwards from a place on a projectile.</summary>
    public static void Exhaust(SceneObject projectile, Vector3 nozzle)
    {
        var flame = Puff(projectile, "Spot", count: 4, seconds: 0.09f, speed: 6, spread: 8, WhiteHot, Fire.WithAlpha(0), backwards: true);
        flame.Transform.LocalPosition = nozzle;
        flame.Loop = true;
        flame.Rate = 120;
        flame.StartSize = 0.3f;
        flame.EndSize = 0.1f;
        flame.InWorldSpace = false;
    }

    public static TrailRenderer Trail(SceneObject thing, Color color, float width, float seconds, string shader = "Line")
    {
        var trail = thing.AddComponent<TrailRenderer>();
        trail.StartWidth = width;
        trail.EndWidth = width * 0.4f;
        trail.Length = seconds;
        (trail.StartColor, trail.EndColor) = (Color.Lerp(color, WhiteHot.WithAlpha(color.A), 0.5f), color.WithAlpha(0));
        trail.SharedMaterial = Paint.Material(Color.White, shader);
        trail.CastsShadow = false;
        return trail;
    }

    internal static SceneObject Effect(string name, Color color, float size, float seconds, Action<SceneObject> fill)
    {
        if (made.TryGetValue((name, color, size), out var effect)) return effect;
        effect = made[(name, color, size)] = SceneObject.Template(name);
        fill(effect);
        var end = effect.AddComponent<destroyGameObject>();
        end.timer = seconds;
        end.destroyObjectOnEnable = true;
        end.setSendObjectToPoolSystemToDisableState(true);
        return effect;
    }

    internal static ParticleSystem Puff(SceneObject effect, string shader, int count, float seconds, float speed, float spread, Color from,
        Color to, bool backwards = false)
    {
        var puff = new SceneObject(shader, effect.Transform).AddComponent<ParticleSystem>();
        if (backwards) puff.Transform.LocalRotation = Quaternion.Euler(0, 180, 0);
        puff.Loop = false;
        puff.Duration = 0;
        puff.Rate = 0;
        puff.Burst = count;
        puff.Lifetime = seconds;
        puff.StartSpeed = speed;
        puff.Spread = spread;
        puff.StartColor = from;
        puff.EndColor = to;
        puff.SharedMaterial = Paint.Material(Color.White, shader);
        puff.CastsShadow = false;
        return puff;
    }

    /// <summary>Particles that keep coming while they are asked for.</summary>
    internal static ParticleSystem Stream(SceneObject source, string shader, float rate, float seconds, float speed, float spread,
        Color from, Color to)
    {
        var stream = Puff(source, shader, count: 0, seconds, speed, spread, from, to);
        stream.Loop = true;
        stream.Rate = rate;
        return stream;
    }

    internal static LineRenderer Line(SceneObject thing, Color color, float width)
    {
        var line = thing.AddComponent<LineRenderer>();
        line.StartColor = color;
        line.EndColor = color;
        line.StartWidth = width;
        line.EndWidth = width;
        line.SharedMaterial = Paint.Material(Color.White, "Line");
        line.CastsShadow = false;
        return line;
    }

    /// <summary>A dark blot that lies across its own up.</summary>
    static SceneObject Mark(string name, float radius)
    {
        var mark = SceneObject.Template(name).AddComponent<MeshRenderer>();
        mark.Mesh = new MeshBuilder().Disc(FlatMark.Middle, radius, sides: 10).Build(name);
        mark.SharedMaterial = new(Color.Hex(0x17161A, 0.7f), "Unlit Transparent");
        mark.CastsShadow = false;
        mark.SceneObject.AddComponent<FlatMark>().Radius = radius;
        return mark.SceneObject;
    }
}
