/*
 * Synthesizes a 0.7 second clip of seven short, rising tones on the first call, and returns the
 * same clip from then on.
 */
namespace Game.Content;

/// <summary>Breath let go under water.</summary>
static class Bubbles
{
    static AudioClip made;

    public static AudioClip Get() => made ? made : made = Synth.Make("Bubbles", 0.7f, static time =>
    {
        var sum = 0f;
        for (var i = 0; i < 7; i++)
        {
            // The remainder makes the rhythm uneven: the tones start at 0, 0.105, 0.21, 0.255,
            // 0.36, 0.465 and 0.51 seconds.
            var since = time - i * 0.085f - i % 3 * 0.02f;
            if (since > 0)
                sum += Synth.Sine(Synth.Glide(since, 210 + i % 4 * 70, 640 + i % 3 * 160, 0.09f)) * Synth.Swell(since, 0.09f, 0.02f, 0.06f);
        }
        return sum;
    }, 0.35f);
}
