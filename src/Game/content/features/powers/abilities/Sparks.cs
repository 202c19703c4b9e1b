namespace Game.Content;

/// <summary>The glow with which abilities show themselves.</summary>
static class Sparks
{
    static readonly Material glow = new(Color.White, "Glow");

    /// <summary>With a rate they fly as long as their object is on; without, in one burst each time they are played.</summary>
    public static ParticleSystem Add(Transform parent, Color color, float rate = 0, float speed = 4, float size = 0.16f)
    {
        var sparks = new SceneObject("Sparks", parent).AddComponent<ParticleSystem>();
        sparks.SharedMaterial = glow;
        sparks.Rate = rate;
        sparks.Burst = rate > 0 ? 0 : 70;
        sparks.Duration = 0.1f;
        sparks.PlayOnStart = sparks.Loop = rate > 0;
        sparks.Lifetime = 0.45f;
        sparks.LifetimeSpread = 0.15f;
        sparks.StartSpeed = speed;
        sparks.Spread = 180;
        sparks.Drag = 3;
        sparks.StartSize = size;
        sparks.EndSize = size / 4;
        sparks.StartColor = color;
        sparks.EndColor = color.WithAlpha(0);
        return sparks;
    }

    /// <summary>A burst from the character's chest, and its sound.</summary>
    public static ParticleSystem On(EventList moment, Character character, Color color, AudioClip sound, float speed = 5, float size = 0.2f)
    {
        var burst = Add(character.Body.Transform, color, speed: speed, size: size);
        burst.Transform.LocalPosition = Vector3.Up;
        var voice = burst.SceneObject.AddComponent<AudioSource>();
        voice.Clip = sound;
        voice.MinDistance = 6;
        moment.Bind(burst, static burst => burst.Play()).Bind(voice, static voice => voice.Play());
        return burst;
    }
}
