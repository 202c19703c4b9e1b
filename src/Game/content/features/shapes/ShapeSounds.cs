/*
 * Computes the sounds of the shapes as functions of time, once, when the class is first used.
 */
using static Engine.Synth;

namespace Game.Content;

static class ShapeSounds
{
    /// <summary>
    /// The remainder restarts the noise every 0.11 seconds, so nine bursts begin within the 0.9.
    /// </summary>
    public static readonly AudioClip Rubble = Make("Rubble", 0.9f, static t =>
        Sine(Glide(t, 80, 32, 0.9f)) * Decay(t, 0.2f) + Noise(t * 1500) * Decay(t % 0.11f, 0.025f) * Decay(t, 0.3f));

    public static readonly AudioClip Flare = Make("Flare", 0.6f, static t =>
        (Noise(Glide(t, 700, 3800, 0.6f)) + 0.5f * Sine(Glide(t, 70, 190, 0.6f))) * Swell(t, 0.6f, 0.06f, 0.45f), 0.5f);

    public static readonly AudioClip Growl = Make("Growl", 0.8f, static t =>
        (Saw(Glide(t, 125, 62, 0.8f)) + 0.6f * Noise(t * 1100)) * (0.65f + 0.35f * Sine(t * 27)) * Swell(t, 0.8f, 0.08f, 0.4f), 0.6f);
}
