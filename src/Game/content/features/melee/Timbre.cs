/*
 * Computes the sounds of a weapon from noise and sine waves instead of recordings. Each Timbre
 * holds three functions of time and pitch, put together from the private helpers below. Surfaces
 * turns them into lists of variants, which Wielder takes over when the weapon in the hand changes.
 */
using static Engine.Synth;
using static Game.Content.Impacts;
using Surface = Zelmar.grabbedObjectMeleeAttackSystem.surfaceInfoOnMeleeAttack;

namespace Game.Content;

/// <summary>What a weapon sounds like: in the air, on a body and on a guard. A wave gets the time and a pitch about 1.</summary>
public sealed record Timbre(string Name, Func<float, float, float> Swing, Func<float, float, float> Hit, Func<float, float, float> Clash)
{
    /// <summary>
    /// The short half-lives keep wood dull: after 0.1 seconds the clash has rung through five of
    /// 0.02, down to a thirty-second.
    /// </summary>
    public static readonly Timbre Wood = new("Wood",
        static (t, pitch) => Rush(t, 1300 * pitch, 380 * pitch),
        static (t, pitch) => Ring(t, 610 * pitch, 0.014f) + Body(t, 150 * pitch, 0.05f) + Snap(t, 5200),
        static (t, pitch) => Ring(t, 840 * pitch, 0.02f) + Snap(t, 4200));

    /// <summary>
    /// The 0.3 in the whistle repeats SwingSeconds; change both together.
    /// </summary>
    public static readonly Timbre Blade = new("Blade",
        static (t, pitch) => Rush(t, 7500 * pitch, 2400 * pitch) + 0.12f * Sine(Glide(t, 2900 * pitch, 1900 * pitch, 0.3f)) * Gust(t),
        static (t, pitch) => Noise(Glide(t, 9000 * pitch, 2600, 0.12f)) * Decay(t, 0.045f) + 0.3f * Ring(t, 2350 * pitch, 0.06f) +
            0.5f * Body(t, 170 * pitch, 0.03f),
        static (t, pitch) => Ring(t, 1750 * pitch, 0.075f) + Snap(t, 8000));

    public static readonly Timbre Iron = new("Iron",
        static (t, pitch) => Rush(t, 700 * pitch, 190 * pitch),
        static (t, pitch) => 1.4f * Body(t, 105 * pitch, 0.08f) + 0.35f * Ring(t, 470 * pitch, 0.06f) + Snap(t, 2200),
        static (t, pitch) => Ring(t, 560 * pitch, 0.08f) + Body(t, 130 * pitch, 0.03f) + Snap(t, 3000));

    const float SwingSeconds = 0.3f, HitSeconds = 0.5f;

    /// <summary>
    /// Impacts is spelled out because a bare Surfaces would mean this method.
    /// </summary>
    public List<Surface> Surfaces() => Impacts.Surfaces(Variants(Name + " Swing", SwingSeconds, 0.4f, Swing),
        Variants(Name + " Hit", HitSeconds, 0.9f, Hit), Variants(Name + " Clash", HitSeconds, 0.7f, Clash));

    static float Gust(float t) => Swell(t, SwingSeconds, 0.06f, 0.22f);
    /// <summary>
    /// Glide stands where hertz * t would, so the pitch of the noise can slide during the swing.
    /// </summary>
    static float Rush(float t, float from, float to) => Noise(Glide(t, from, to, SwingSeconds)) * Gust(t);
    static float Snap(float t, float hertz) => 0.7f * Noise(hertz * t) * Decay(t, 0.008f);
    /// <summary>
    /// The tone falls to 35 percent within 0.1 seconds, for Blade from 170 to 59.5, which makes it
    /// a thud.
    /// </summary>
    static float Body(float t, float hertz, float halfLife) => Sine(Glide(t, hertz, hertz * 0.35f, 0.1f)) * Decay(t, halfLife);

    /// <summary>The overtones of a struck bar are no multiples of its tone.</summary>
    static float Ring(float t, float hertz, float halfLife) =>
        (Sine(hertz * t) + 0.6f * Sine(hertz * 2.76f * t) * Decay(t, halfLife * 2)) * Decay(t, halfLife);
}
