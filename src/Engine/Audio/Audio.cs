namespace Engine;

/// <summary>
/// All sound at once. Clips run their time whether one hears them or not; a window with a sound device asks
/// <see cref="Mix"/> for what there is to hear.
/// </summary>
public static partial class Audio
{
    /// <summary>0 to 1.</summary>
    public static float Volume = 1;
    /// <summary>Silence that resumes where it stopped.</summary>
    public static bool Paused;

    static readonly List<Voice> voices = new();
    /// <summary>Voices that are over, for the next clips: a machine gun plays dozens in a second.</summary>
    static readonly Stack<Voice> spare = new();

    internal static Voice Start(AudioSource source, AudioClip clip, float volume, float from)
    {
        var voice = spare.Count > 0 ? spare.Pop() : new();
        voice.Begin(source, clip, volume, from);
        voices.Add(voice);
        return voice;
    }

    internal static bool HasVoiceBesides(AudioSource source, Voice main)
    {
        foreach (var voice in voices)
            if (ReferenceEquals(voice.Source, source) && !ReferenceEquals(voice, main) && !voice.HasEnded) return true;
        return false;
    }

    internal static void EndAllOf(AudioSource source)
    {
        foreach (var voice in voices)
            if (ReferenceEquals(voice.Source, source)) voice.End();
    }

    internal static void Advance()
    {
        if (!Paused)
            foreach (var voice in voices) voice.Advance(Time.UnscaledDelta);
        foreach (var voice in voices)
            if (voice.IsOver)
            {
                voice.Clip.Rest();
                spare.Push(voice.WithoutSource());
            }
        voices.RemoveAll(static voice => voice.IsOver);
    }

    static Audio() => Host.ResetWithWorld(Clear);

    internal static void Clear()
    {
        voices.Clear();
        spare.Clear();
        Volume = 1;
        Paused = false;
    }
}

/// <summary>One clip being played.</summary>
sealed partial class Voice
{
    public AudioSource Source { get; private set; }
    public AudioClip Clip { get; private set; }
    /// <summary>Seconds into the clip.</summary>
    public double Place;
    public bool IsPaused;
    float volume;
    double endedFor;

    public bool HasEnded { get; private set; }
    /// <summary>Ended, and its last moments have been heard.</summary>
    public bool IsOver => HasEnded && endedFor > 0.2;

    /// <summary>A spare one must not keep its last source's scene alive.</summary>
    public Voice WithoutSource()
    {
        Source = null;
        return this;
    }

    public void Begin(AudioSource source, AudioClip clip, float loudness, float from)
    {
        Source = source;
        Clip = clip;
        volume = loudness;
        Place = from;
        IsPaused = HasEnded = ranOut = started = false;
        endedFor = heard = left = right = 0;
    }

    public void End() => HasEnded = true;

    public void Advance(float seconds)
    {
        if (HasEnded)
        {
            endedFor += seconds;
            return;
        }
        if (!Source || !Clip || Clip.IsBroken || Source.HasLeft(this))
        {
            if (Source) Source.Ended(this);
            End();
            return;
        }
        if (IsPaused || !Clip.IsReady) return;
        Place += seconds * MathF.Max(0, Source.Pitch);
        if (Place < Clip.Length) return;
        if (Source.Loops(this) && Clip.Length > 0)
        {
            Place %= Clip.Length;
            return;
        }
        ranOut = true;
        End();
        Source.Ended(this);
    }
}
