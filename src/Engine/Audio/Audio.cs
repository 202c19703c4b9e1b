namespace Engine;

/// <summary>All sound at once.</summary>
public static partial class Audio
{
    /// <summary>0 to 1.</summary>
    public static float Volume = 1;
    /// <summary>Silence that resumes where it stopped.</summary>
    public static bool Paused;

    internal static void Advance() { }
}

/// <summary>A sound: samples made by content code or read from a file.</summary>
public sealed partial class AudioClip : Asset
{
    /// <summary>Seconds.</summary>
    public float Length { get; internal set; }
}

/// <summary>Plays clips from where it stands. Clips run their time also without a sound device.</summary>
public sealed partial class AudioSource : Component
{
    public AudioClip Clip;
    public float Volume = 1, Pitch = 1;
    public bool Loop, Mute, PlayOnStart;
    /// <summary>0: the same everywhere; 1: in the room.</summary>
    public float SpatialBlend = 1;
    public float MinDistance = 1, MaxDistance = 50;

    public float Time { get; set; }
    public bool IsPlaying => false;
    public void Play() { }
    /// <summary>Besides what is playing.</summary>
    public void PlayOneShot(AudioClip clip, float volume = 1) { }
    public void Stop() { }
    public void Pause() { }
    public void Resume() { }
}

/// <summary>The ear; on a camera, one enabled.</summary>
public sealed class AudioListener : Component
{
}
