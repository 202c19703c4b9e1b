using static Engine.Synth;

namespace Game.Content;

/// <summary>What a shoe sounds like on each kind of ground: heel, then ball, never twice the same.</summary>
static class StepSounds
{
    const int Variants = 4;

    public static readonly string[] Surfaces = ["Concrete", "Grass", "Sand", "Metal", "Wood", "Water"];

    static readonly Dictionary<string, AudioClip[]> made = new();

    public static AudioClip[] On(string surface)
    {
        if (!made.TryGetValue(surface, out var clips))
            made[surface] = clips = [.. Enumerable.Range(0, Variants).Select(variant => Make(surface, variant))];
        return clips;
    }

    static AudioClip Make(string surface, int variant)
    {
        var pitch = 1 + (variant - 1.5f) * 0.07f;
        var ball = 0.07f + variant * 0.008f; // seconds from the heel to the ball of the foot
        Func<float, float> touch = surface switch
        {
            "Grass" => t => Brush(t, 2600 * pitch, 0.03f) + 0.25f * Thump(t, 70 * pitch),
            "Sand" => t => 0.8f * Brush(t, 4800 * pitch, 0.04f) + 0.3f * Thump(t, 60 * pitch),
            "Metal" => t => 0.6f * Thump(t, 110 * pitch) + 0.5f * Click(t) + Ring(t, pitch),
            "Wood" => t => Thump(t, 150 * pitch) + 0.5f * Sine(390 * pitch * t) * Decay(t, 0.018f) + 0.3f * Click(t),
            "Water" =>
                t => Brush(t, 1700 * pitch, 0.05f) +
                0.5f * Sine(Glide(MathF.Max(t, 0), 260 * pitch, 820 * pitch, 0.12f)) * Swell(t, 0.12f, 0.03f, 0.08f),
            _ => t => 0.8f * Thump(t, 95 * pitch) + 0.5f * Click(t) + 0.22f * Brush(t, 4200 * pitch, 0.02f),
        };
        return Synth.Make($"Step on {surface} {variant + 1}", 0.32f, t => touch(t) + 0.6f * touch(t - ball), 0.7f);
    }

    // each is silent before its time

    static float Thump(float time, float pitch) => time < 0 ? 0 : Sine(Glide(time, pitch * 1.6f, pitch, 0.03f)) * Decay(time, 0.016f);
    static float Click(float time) => time < 0 ? 0 : Noise(7000 * time) * Decay(time, 0.003f);
    static float Brush(float time, float brightness, float halfLife) =>
        time < 0 ? 0 : Noise(brightness * time + 31) * MathF.Min(1, time / 0.012f) * Decay(time, halfLife);

    static float Ring(float time, float pitch) => time < 0 ? 0 :
        0.3f * Decay(time, 0.05f) * (Sine(417 * pitch * time) + 0.7f * Sine(1129 * pitch * time) + 0.4f * Sine(1873 * pitch * time));
}
