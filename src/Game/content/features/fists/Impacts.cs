/*
 * Makes the sounds and sparks of blows in code and hands them out as lists of surfaces, each a
 * surface name with its clips and, for bodies and guards, a spark. Swing, Thud and Knock are waves
 * over time and pitch, which Variants turns into three clips apiece. Clips and sparks are kept by
 * name in two static dictionaries, so whoever asks again under a known name gets the first one,
 * whatever else he passes.
 */
using static Engine.Synth;
using Surface = Zelmar.grabbedObjectMeleeAttackSystem.surfaceInfoOnMeleeAttack;

namespace Game.Content;

/// <summary>What a blow sounds and looks like: in the air, on a body, on a guard.</summary>
public static class Impacts
{
    public const string Air = "Swing On Air", Flesh = "Flesh", Guard = "Guard";

    static readonly Dictionary<string, AudioClip> sounds = [];
    static readonly Dictionary<string, SceneObject> sparks = [];

    /// <summary>Of fists and feet.</summary>
    public static List<Surface> Surfaces() =>
        Surfaces(Variants("Swing", 0.22f, 0.3f, Swing), Variants("Punch", 0.26f, 0.9f, Thud), Variants("Block", 0.18f, 0.7f, Knock));

    /// <summary>
    /// Callers with other clips share the names and the sparks; a swing that meets nothing has a
    /// sound but no spark.
    /// </summary>
    public static List<Surface> Surfaces(List<AudioClip> inTheAir, List<AudioClip> onBody, List<AudioClip> onGuard) =>
    [
        new() { surfaceName = Air, soundsList = inTheAir },
        Struck(Flesh, onBody, Color.Hex(0xFFD25A)),
        Struck(Guard, onGuard, Color.Hex(0x9FDCFF)),
    ];

    public static AudioClip Parry => Sound("Parry", 0.6f, 0.6f, static t => Decay(t, 0.09f) * (Sine(1320 * t) + 0.6f * Sine(1985 * t)));

    public static AudioClip Dodge =>
        Sound("Dodge", 0.9f, 0.6f, static t => Swell(t, 0.9f, 0.04f, 0.7f) * (Sine(Glide(t, 520, 90, 0.8f)) + 0.4f * Noise(900 * t)));

    /// <summary>
    /// The variants have the pitches 0.88, 1 and 1.12. At 1 the noise glides from 2600 down to 700,
    /// at 0.88 from 2288 to 616.
    /// </summary>
    static float Swing(float t, float pitch) => Noise(Glide(t, 2600 * pitch, 700 * pitch, 0.22f)) * Swell(t, 0.22f, 0.03f, 0.17f);

    static float Thud(float t, float pitch) =>
        Sine(Glide(t, 190 * pitch, 52 * pitch, 0.09f)) * Decay(t, 0.045f) + 0.7f * Noise(3800 * pitch * t) * Decay(t, 0.012f);

    static float Knock(float t, float pitch) =>
        Sine(Glide(t, 340 * pitch, 170 * pitch, 0.04f)) * Decay(t, 0.02f) + 0.5f * Noise(1700 * pitch * t) * Decay(t, 0.016f);

    /// <summary>One sound at three pitches; the wave gets the time and the pitch.</summary>
    public static List<AudioClip> Variants(string name, float seconds, float loudest, Func<float, float, float> wave) =>
        [.. Enumerable.Range(0, 3).Select(i => Sound($"{name} {i + 1}", seconds, loudest, t => wave(t, 0.88f + 0.12f * i)))];

    /// <summary>
    /// An unknown name yields null, which fails the test, so the clip is made and stored. A new
    /// sound needs a name of its own.
    /// </summary>
    static AudioClip Sound(string name, float seconds, float loudest, Func<float, float> wave) =>
        sounds.GetValueOrDefault(name) is var made && made ? made : sounds[name] = Make(name, seconds, wave, loudest);

    static Surface Struck(string name, List<AudioClip> heard, Color color) =>
        new() { surfaceName = name, soundsList = heard, useParticlesOnSurface = true, particlesOnSurface = Spark(name, color) };

    /// <summary>A short flash, and specks that fly from it.</summary>
    static SceneObject Spark(string name, Color color)
    {
        if (sparks.GetValueOrDefault(name) is var made && made) return made;
        var spark = sparks[name] = SceneObject.Template(name + " Spark");
        // Longer than the 0.28 seconds that the specks live, so nothing is cut off.
        spark.AddComponent<destroyGameObject>().timer = 0.5f;
        Burst("Flash", count: 2, seconds: 0.13f, speed: 0, size: 0.5f, Color.Lerp(color, Color.White, 0.6f));
        Burst("Specks", count: 16, seconds: 0.28f, speed: 5, size: 0.08f, color);
        return spark;

        void Burst(string part, int count, float seconds, float speed, float size, Color tint)
        {
            var burst = new SceneObject(part, spark.Transform).AddComponent<ParticleSystem>();
            burst.PlayOnStart = true;
            burst.Loop = false;
            // There is no steady stream: all particles come at once, in the burst.
            burst.Rate = 0;
            burst.Burst = count;
            burst.Spread = 120;
            burst.Drag = 7;
            burst.Lifetime = seconds;
            burst.StartSpeed = speed;
            burst.StartSize = size;
            burst.EndSize = size / 4;
            (burst.StartColor, burst.EndColor) = (tint, tint with { A = 0.3f });
        }
    }
}
