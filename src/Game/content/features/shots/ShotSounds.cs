using static Engine.Synth;

namespace Game.Content;

/// <summary>What guns sound like: a crack, a thump in the chest, and the street's answer.</summary>
public static class ShotSounds
{
    public static readonly AudioClip Pistol = Bang("Pistol Shot", depth: 190, brightness: 5200, seconds: 0.4f);
    public static readonly AudioClip Rifle = Bang("Rifle Shot", depth: 135, brightness: 7000, seconds: 0.35f);
    public static readonly AudioClip Shotgun = Make("Shotgun Shot", 0.8f, static t =>
        Report(t, depth: 85, brightness: 3400, seconds: 0.8f) + 0.3f * Clack(t - 0.35f, 1100) + 0.3f * Clack(t - 0.5f, 1500));
    public static readonly AudioClip Silenced = Make("Silenced Shot", 0.15f, static t =>
        Noise(2200 * t) * Decay(t, 0.015f) + 0.5f * Clack(t - 0.02f, 1900), loudest: 0.35f);
    public static readonly AudioClip Launch = Make("Rocket Launch", 0.9f, static t =>
        Report(t, depth: 70, brightness: 1800, seconds: 0.4f) + 0.6f * Noise(Glide(t, 4200, 900, 0.9f)) * Swell(t, 0.9f, 0.05f, 0.8f));

    public static readonly AudioClip Blast = Bang("Blast", depth: 55, brightness: 1300, seconds: 1.8f);
    public static readonly AudioClip Impact = Make("Bullet Impact", 0.1f, static t =>
        Noise(3800 * t) * Decay(t, 0.012f) + 0.5f * Sine(Glide(t, 420, 160, 0.06f)) * Decay(t, 0.015f), loudest: 0.3f);

    public static readonly AudioClip Plate = Ring("Steel Plate", 760, 0.7f);

    public static readonly AudioClip Empty = Clacks("Empty Click", (0, 2400));
    public static readonly AudioClip Reload = Clacks("Reload", (0.05f, 1300), (0.5f, 800), (0.78f, 1700), (0.88f, 1200));
    public static readonly AudioClip Draw = Clacks("Draw", (0, 900), (0.12f, 1600));
    public static readonly AudioClip PutAway = Clacks("Put Away", (0, 1200), (0.14f, 600));
    public static readonly AudioClip[] ShellDrops = [Ring("Shell", 4300, 0.2f), Ring("Shell", 4900, 0.2f), Ring("Shell", 5500, 0.2f)];

    /// <summary>The template of the sources that let one shot ring out under the next.</summary>
    public static readonly SceneObject Speaker = MakeSpeaker();

    /// <param name="depth">Hertz of the thump.</param>
    /// <param name="brightness">Hertz of the crack.</param>
    public static AudioClip Bang(string name, float depth, float brightness, float seconds) =>
        Make(name, seconds, t => Report(t, depth, brightness, seconds));

    /// <summary>Struck metal.</summary>
    public static AudioClip Ring(string name, float pitch, float seconds) => Make(name, seconds, t =>
        (Sine(pitch * t) + 0.6f * Sine(pitch * 1.51f * t) + 0.4f * Sine(pitch * 2.32f * t)) * Decay(t, seconds / 7), loudest: 0.5f);

    static float Report(float t, float depth, float brightness, float seconds) => MathF.Tanh(1.6f * (
        Noise(brightness * t) * Decay(t, seconds / 22) +
        Sine(Glide(t, depth * 2, depth * 0.6f, seconds / 4)) * Decay(t, seconds / 12) +
        0.35f * Noise(brightness / 6 * t) * Decay(t, seconds / 6)));

    public static AudioClip Clacks(string name, params (float At, float Pitch)[] clacks) => Make(name, clacks[^1].At + 0.1f, t =>
    {
        var sum = 0f;
        foreach (var (at, pitch) in clacks) sum += Clack(t - at, pitch);
        return sum;
    }, loudest: 0.4f);

    static float Clack(float t, float pitch) =>
        t is < 0 or > 0.1f ? 0 : Noise(pitch * 3 * t) * Decay(t, 0.006f) + 0.6f * Sine(pitch * t) * Decay(t, 0.011f);

    static SceneObject MakeSpeaker()
    {
        var source = SceneObject.Template("Shot Sound").AddComponent<AudioSource>();
        source.Volume = 0.7f;
        source.MinDistance = 8;
        source.MaxDistance = 160;
        return source.SceneObject;
    }
}
