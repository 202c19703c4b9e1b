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

    /// <summary>False while its sound is on its way from a file, and for ever when that cannot be read.</summary>
    public bool IsReady { get; internal set; } = true;
    /// <summary>Its file is missing or cannot be read.</summary>
    public bool IsBroken { get; internal set; }

    /// <summary>Begins to read a .wav or .ogg file, while the game goes on. The clip bears the file's name.</summary>
    public static AudioClip Load(string path) => new() { Name = System.IO.Path.GetFileName(path), IsReady = false, IsBroken = true };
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
