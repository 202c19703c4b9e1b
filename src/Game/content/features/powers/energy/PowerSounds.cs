using static Engine.Synth;

namespace Game.Content;

/// <summary>Energy sings where guns bang.</summary>
public static class PowerSounds
{
    public static readonly AudioClip Bolt = Zap("Energy Bolt", from: 1500, to: 220, seconds: 0.28f);
    public static readonly AudioClip Impact = Make("Energy Impact", 0.3f, static t =>
        Sine(Glide(t, 260, 70, 0.15f)) * Decay(t, 0.04f) + 0.5f * Noise(5200 * t) * Square(70 * t) * Decay(t, 0.05f), loudest: 0.55f);

    /// <summary>Two voices, a little apart, that glide from one pitch to another over a thump.</summary>
    static AudioClip Zap(string name, float from, float to, float seconds) => Make(name, seconds, t =>
    {
        var cycles = Glide(t, from, to, seconds * 0.7f);
        var voices = (Sine(cycles) + 0.4f * Saw(cycles * 1.02f)) * Swell(t, seconds, 0.005f, seconds * 0.9f);
        return voices + 0.8f * Sine(Glide(t, 170, 60, 0.1f)) * Decay(t, 0.03f) + 0.3f * Noise(4000 * t) * Decay(t, 0.02f);
    }, loudest: 0.6f);
}
