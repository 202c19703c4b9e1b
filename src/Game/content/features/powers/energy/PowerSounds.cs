/*
 * Computes the sounds of the powers from formulas over time, once, when the class is initialised.
 * Zap holds the formula that Bolt, Spark and Volley share, and the others pass their own to Make.
 * Pitches reach the oscillators as cycles counted so far, either as a rate times t or as the
 * result of Glide.
 */
using static Engine.Synth;

namespace Game.Content;

/// <summary>Energy sings where guns bang.</summary>
public static class PowerSounds
{
    public static readonly AudioClip Bolt = Zap("Energy Bolt", from: 1500, to: 220, seconds: 0.28f);
    public static readonly AudioClip Spark = Zap("Spark", from: 900, to: 1900, seconds: 0.14f);
    public static readonly AudioClip Volley = Zap("Volley", from: 260, to: 1200, seconds: 0.5f);
    public static readonly AudioClip Whoosh = Make("Whoosh", 0.4f, static t =>
        Noise(Glide(t, 2400, 500, 0.4f)) * Swell(t, 0.4f, 0.04f, 0.33f), loudest: 0.6f);
    public static readonly AudioClip Shove = Make("Shove", 0.6f, static t =>
        Sine(Glide(t, 130, 38, 0.3f)) * Decay(t, 0.09f) + 0.5f * Noise(Glide(t, 1500, 250, 0.5f)) * Decay(t, 0.1f));
    /// <summary>
    /// The three tones are not whole multiples of one another, so they ring like ice or glass and
    /// not like one note.
    /// </summary>
    public static readonly AudioClip Frost = Make("Frost", 0.5f, static t =>
        (Sine(2600 * t) + Sine(3470 * t) + Sine(4910 * t)) * Decay(t, 0.08f) + Noise(9000 * t) * Decay(t, 0.05f), loudest: 0.4f);
    /// <summary>There is not enough energy.</summary>
    public static readonly AudioClip Fizzle = Make("Fizzle", 0.16f, static t =>
        Square(Glide(t, 190, 90, 0.16f)) * Decay(t, 0.04f), loudest: 0.2f);
    public static readonly AudioClip Tick = Make("Tick", 0.04f, static t => Sine(1500 * t) * Decay(t, 0.007f), loudest: 0.25f);
    public static readonly AudioClip Impact = Make("Energy Impact", 0.3f, static t =>
        Sine(Glide(t, 260, 70, 0.15f)) * Decay(t, 0.04f) + 0.5f * Noise(5200 * t) * Square(70 * t) * Decay(t, 0.05f), loudest: 0.55f);

    /// <summary>Two voices, a little apart, that glide from one pitch to another over a thump.</summary>
    static AudioClip Zap(string name, float from, float to, float seconds) => Make(name, seconds, t =>
    {
        // The pitch arrives after 70 percent of the clip: for Bolt, 0.28 seconds long, after about
        // 0.2.
        var cycles = Glide(t, from, to, seconds * 0.7f);
        // The second voice runs 2 percent faster, so the two beat: 30 times a second at a pitch of
        // 1500, about 4 at 220.
        var voices = (Sine(cycles) + 0.4f * Saw(cycles * 1.02f)) * Swell(t, seconds, 0.005f, seconds * 0.9f);
        return voices + 0.8f * Sine(Glide(t, 170, 60, 0.1f)) * Decay(t, 0.03f) + 0.3f * Noise(4000 * t) * Decay(t, 0.02f);
    }, loudest: 0.6f);
}
