using static Engine.Synth;

namespace Game.Content;

/// <summary>Clicks, fanfares, screams and the two pieces of music.</summary>
static class ShellSounds
{
    static readonly Dictionary<string, AudioClip> made = [];

    public static AudioClip MenuMusic => Music("Menu Music", beat: 0.36f, drums: 0);
    public static AudioClip MissionMusic => Music("Mission Music", beat: 0.23f, drums: 1);

    public static AudioHandler_Script AddTo(SceneObject owner, AudioClip music)
    {
        var sounds = owner.AddComponent<AudioHandler_Script>();
        sounds.normalClick = Notes("Click", 0.05f, 19);
        sounds.progressionClick = Notes("Onward", 0.07f, 15, 22);
        sounds.typerClip = Once("Typing", 0.04f, time => Noise(time * 5000) * Decay(time, 0.006f), 0.2f);
        sounds.winClip = Notes("Victory", 0.16f, 3, 7, 10, 15, 10, 15, 19);
        sounds.looseClip = Notes("Defeat", 0.32f, 0, -1, -2, -9);
        sounds.maleScreams = [Scream(210), Scream(260)];
        sounds.femaleScreams = [Scream(480), Scream(570)];

        sounds.npcSource = Source();
        sounds.clickSource = Source();
        sounds.otherSource = Source();
        sounds.typingSorce = Source();
        sounds.bgSource = Source();
        sounds.bgSource.Loop = true;
        sounds.bgSource.Volume = 0.35f;
        sounds.bgClip = sounds.bgSource.Clip = music;
        return sounds;

        AudioSource Source()
        {
            var source = owner.AddComponent<AudioSource>();
            source.SpatialBlend = 0;
            return source;
        }
    }

    static AudioClip Once(string name, float seconds, Func<float, float> wave, float loudest) =>
        made.TryGetValue(name, out var clip) ? clip : made[name] = Make(name, seconds, wave, loudest);

    /// <summary>Hertz, from half tones above the A below middle C.</summary>
    static float Pitch(int halfTones) => 220 * float.Exp2(halfTones / 12f);

    static AudioClip Notes(string name, float each, params int[] halfTones) => Once(name, each * (halfTones.Length + 2), time =>
    {
        var sum = 0f;
        for (var i = 0; i < halfTones.Length; i++) sum += Triangle(Pitch(halfTones[i]) * time) * Decay(time - i * each, each * 0.6f);
        return sum;
    }, 0.4f);

    static AudioClip Scream(float pitch) => Once($"Scream {pitch}", 0.7f, time =>
    {
        var cycles = Glide(time, pitch * 1.25f, pitch * 0.8f, 0.7f) + 0.4f * Sine(time * 9);
        return (Saw(cycles) * 0.5f + Sine(cycles * 3) + Noise(time * 3000) * 0.15f) * Swell(time, 0.7f, 0.04f, 0.35f);
    }, 0.4f);

    /// <summary>Four minor-key chords as broken chords over their bass, sixteen notes each.</summary>
    static AudioClip Music(string name, float beat, float drums)
    {
        int[][] chords = [[0, 3, 7, 12], [-4, 0, 3, 8], [3, 7, 10, 15], [-2, 2, 5, 10]];
        int[] figure = [0, 1, 2, 3, 2, 1, 3, 2];
        return Once(name, beat * 64, time =>
        {
            var note = Math.Min(63, (int)(time / beat));
            var (since, chord) = (time - note * beat, chords[note / 16]);
            var soft = Swell(since, beat, 0.004f, 0.02f);
            var tune = Triangle(Pitch(chord[figure[note % 8]] + 12) * since) * Decay(since, beat * 0.4f) * 0.35f;
            var bass = Triangle(Pitch(chord[0] - 12) * since) * Decay(since, beat) * (note % 2 == 0 ? 0.6f : 0.3f);
            var drum = note % 4 == 0 ? Sine(Glide(since, 130, 45, 0.1f)) * Decay(since, 0.05f)
                : Noise(time * 9000) * Decay(since, note % 4 == 2 ? 0.035f : 0.008f) * 0.3f;
            return (tune + bass + drum * drums) * soft;
        }, 0.5f);
    }
}
