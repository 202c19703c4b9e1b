using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Small short-lived things thrown out of one place, along its forward direction.</summary>
public sealed class ParticleSystem : Renderer, Rendering.ITimed
{
    public bool PlayOnStart = true;
    /// <summary>Off: it burns out by itself.</summary>
    public bool Loop = true;
    /// <summary>Seconds of throwing, when it does not loop.</summary>
    public float Duration = 5;
    /// <summary>Particles per second, and how many at once when it starts.</summary>
    public float Rate = 10;
    public int Burst;
    public float Lifetime = 1, LifetimeSpread;
    public float StartSpeed = 5, StartSize = 0.1f, EndSize = 0.1f;
    public Color StartColor = Color.White, EndColor = new(1, 1, 1, 0);
    /// <summary>Times the world's gravity; below 0 they rise.</summary>
    public float Gravity;
    /// <summary>How fast the air slows them, share per second.</summary>
    public float Drag;
    /// <summary>Degrees of the cone along forward; 180 is all around.</summary>
    public float Spread = 25;
    public float Radius;
    public bool InWorldSpace = true;
    /// <summary>Particles touch colliders and tell about it.</summary>
    public bool Collides;
    public int Most = 500;

    public struct Particle
    {
        public Vector3 Position, Velocity;
        public float Age, Lifetime, Size;
        public readonly float Share => Lifetime > 0 ? Age / Lifetime : 1;
    }

    readonly List<Particle> particles = new();
    readonly List<(SceneObject Other, ParticleHit Hit)> hits = new();
    readonly List<ParticleHit> hitsOnOne = new();
    readonly List<SceneObject> touched = new();
    // Sparks must not change the game's dice.
    readonly Random dice = new(5);
    float clock, due;
    bool playing;

    /// <summary>In the world, or in the own space when <see cref="InWorldSpace"/> is off.</summary>
    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(particles);

    /// <summary>From <see cref="Play"/> until it is stopped or has burnt out.</summary>
    public bool IsPlaying => playing;

    /// <summary>Starts again from the beginning when it has run out; goes on when it is running.</summary>
    public void Play()
    {
        if (playing) return;
        playing = true;
        clock = due = 0;
        if (IsActiveAndEnabled) for (var i = 0; i < Burst; i++) Throw(0);
    }

    /// <summary>No new ones; those in the air live out their time.</summary>
    public void Stop() => playing = false;

    /// <summary>Those in the air vanish at once.</summary>
    public void Clear()
    {
        particles.Clear();
        hits.Clear();
    }

    /// <summary>Where this system's particles touched an object in the last frame. The list holds until the next call.</summary>
    public IReadOnlyList<ParticleHit> HitsOn(SceneObject other)
    {
        hitsOnOne.Clear();
        foreach (var hit in hits)
            if (hit.Other == other) hitsOnOne.Add(hit.Hit);
        return hitsOnOne;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        if (!PlayOnStart) return;
        playing = false;
        Play();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        playing = false;
        Clear();
    }

    void Rendering.ITimed.Advance(float seconds)
    {
        hits.Clear();
        if (seconds <= 0) return;
        Move(seconds);
        if (playing)
        {
            clock += seconds;
            if (Loop || clock <= Duration)
                for (due += Rate * seconds; due >= 1; due--) Throw(dice.NextSingle() * seconds);
            else if (particles.Count == 0) playing = false;
        }
        Tell();
    }

    void Throw(float age)
    {
        if (particles.Count >= Most) return;
        var way = Direction();
        var start = Radius > 0 ? Spread >= 180 ? way * Radius * MathF.Cbrt(dice.NextSingle()) : AcrossDisc() : Vector3.Zero;
        if (InWorldSpace)
        {
            start = Transform.TransformPoint(start);
            way = Transform.TransformDirection(way);
        }
        var velocity = way * StartSpeed;
        particles.Add(new Particle
        {
            Position = start + velocity * age, Velocity = velocity, Age = age, Size = 0.8f + 0.4f * dice.NextSingle(),
            Lifetime = MathF.Max(0.01f, Lifetime + (dice.NextSingle() * 2 - 1) * LifetimeSpread),
        });
    }

    Vector3 Direction()
    {
        // Even over the cap of the ball that the cone cuts out.
        var z = Maths.Lerp(1, MathF.Cos(MathF.Min(Spread, 180) * Maths.Deg2Rad), dice.NextSingle());
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        var across = MathF.Sqrt(MathF.Max(0, 1 - z * z));
        return new(cos * across, sin * across, z);
    }

    Vector3 AcrossDisc()
    {
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        return new Vector3(cos, sin, 0) * Radius * MathF.Sqrt(dice.NextSingle());
    }

    void Move(float seconds)
    {
        var fall = Physics.Gravity * Gravity * seconds;
        var slower = MathF.Exp(-Drag * seconds);
        for (var i = particles.Count - 1; i >= 0; i--)
        {
            ref var particle = ref CollectionsMarshal.AsSpan(particles)[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                particles[i] = particles[^1];
                particles.RemoveAt(particles.Count - 1);
                continue;
            }
            particle.Velocity = particle.Velocity * slower + fall;
            var way = particle.Velocity * seconds;
            if (Collides && InWorldSpace &&
                Physics.Raycast(particle.Position, way.Normalized, out var hit, way.Length(), LayerMask.Raycast, hitTriggers: false))
            {
                hits.Add((hit.Collider.SceneObject, new(hit.Point, hit.Normal, particle.Velocity, hit.Collider)));
                particle.Position = hit.Point + hit.Normal * 0.01f;
                particle.Velocity = Vector3.Reflect(particle.Velocity, hit.Normal) * 0.25f;
            }
            else particle.Position += way;
        }
    }

    /// <summary>Each touched object is told of once, however many particles reached it.</summary>
    void Tell()
    {
        foreach (var (other, _) in hits)
            if (!touched.Contains(other)) touched.Add(other);
        foreach (var other in touched) TellOf(other);
        touched.Clear();
    }

    void TellOf(SceneObject other)
    {
        var components = SceneObject.ComponentList;
        for (var i = 0; i < components.Count; i++)
            if (other && (components[i].Hooks & HookSet.ParticleHit) != 0 && components[i].IsActiveAndEnabled)
                Guard.Run(components[i], other, static (component, other) => component.OnParticleHit(other));
    }
}

public readonly record struct ParticleHit(Vector3 Point, Vector3 Normal, Vector3 Velocity, Collider Collider);
