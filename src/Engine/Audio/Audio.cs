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

    internal static Voice Start(AudioSource source, AudioClip clip, float volume, float from)
    {
        var voice = new Voice(source, clip, volume) { Place = from };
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
        voices.RemoveAll(static voice => voice.IsOver);
    }

    static Audio() => Host.ResetWithWorld(Clear);

    internal static void Clear()
    {
        voices.Clear();
        Volume = 1;
        Paused = false;
    }
}

/// <summary>One clip being played.</summary>
sealed partial class Voice(AudioSource source, AudioClip clip, float volume)
{
    public readonly AudioSource Source = source;
    public readonly AudioClip Clip = clip;
    /// <summary>Seconds into the clip.</summary>
    public double Place;
    public bool IsPaused;
    double endedFor;

    public bool HasEnded { get; private set; }
    /// <summary>Ended, and its last moments have been heard.</summary>
    public bool IsOver => HasEnded && endedFor > 0.2;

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
