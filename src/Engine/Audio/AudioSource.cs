namespace Engine;

/// <summary>Plays clips from where it stands. Clips run their time also without a sound device, in real seconds.</summary>
public sealed class AudioSource : Component
{
    public AudioClip Clip;
    [SceneData] float volume = 1, pitch = 1;
    public bool Loop, Mute, PlayOnStart;
    /// <summary>0: the same everywhere; 1: in the room.</summary>
    public float SpatialBlend = 1;
    public float MinDistance = 1, MaxDistance = 50;

    public float Volume { get => volume; set => Take(ref volume, value, "volume"); }
    /// <summary>How fast it plays: at 2 twice as fast, an octave higher.</summary>
    public float Pitch { get => pitch; set => Take(ref pitch, value, "pitch"); }

    Voice main;
    float time, start;

    /// <summary>
    /// The place in the clip, seconds; after the end it stays at the clip's length. Writing it goes there, or lets the next
    /// <see cref="Play"/> begin there.
    /// </summary>
    public float Time
    {
        get => main is null ? time : (float)main.Place;
        set
        {
            time = MathF.Max(0, value);
            if (main is not null) main.Place = time;
            else start = time;
        }
    }

    /// <summary>Something sounds: the clip, or one that was played besides. False in a pause.</summary>
    public bool IsPlaying => main is { IsPaused: false } || Audio.HasVoiceBesides(this, main);

    /// <summary>From the start; a paused clip goes on where it was. A source that is switched off stays silent.</summary>
    public void Play()
    {
        if (!Clip || !IsActiveAndEnabled) return;
        if (main is { IsPaused: true } && ReferenceEquals(main.Clip, Clip))
        {
            main.IsPaused = false;
            return;
        }
        main?.End();
        main = Audio.Start(this, Clip, 1, start < Clip.Length ? start : 0);
        start = 0;
    }

    /// <summary>Besides what is playing.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1)
    {
        var loudness = 1f;
        Take(ref loudness, volume, "volume");
        if (clip && IsActiveAndEnabled) Audio.Start(this, clip, loudness, 0);
    }

    /// <summary>What is no number would silence all that sounds with it.</summary>
    void Take(ref float field, float value, string what)
    {
        if (float.IsFinite(value)) field = value;
        else Log.Error($"{Name}: the {what} of a sound cannot be {value}");
    }

    /// <summary>Ends the clip and all that was played besides it.</summary>
    public void Stop()
    {
        Audio.EndAllOf(this);
        main = null;
        time = start = 0;
    }

    /// <summary>Silent from now on, keeping its place; see <see cref="Resume"/>.</summary>
    public void Pause()
    {
        if (main is not null) main.IsPaused = true;
    }

    public void Resume()
    {
        if (main is not null) main.IsPaused = false;
    }

    /// <summary>The clip has run out.</summary>
    internal void Ended(Voice voice)
    {
        if (!ReferenceEquals(voice, main)) return;
        time = voice.Clip.Length;
        main = null;
    }

    internal bool Loops(Voice voice) => Loop && ReferenceEquals(voice, main);
    internal bool HasLeft(Voice voice) => ReferenceEquals(voice, main) && !ReferenceEquals(Clip, voice.Clip);

    protected internal override void OnEnable()
    {
        if (PlayOnStart) Play();
    }

    protected internal override void OnDisable() => Stop();
}

/// <summary>The ear; on a camera, one enabled.</summary>
public sealed class AudioListener : Component
{
}
