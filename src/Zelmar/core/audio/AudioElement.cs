namespace Zelmar.Audio;

/// <summary>How a sound is played.</summary>
public enum AudioPlayMethod
{
    None = 0,
    /// <summary>By the engine, through an audio source.</summary>
    EngineAudio = 1,
    /// <summary>By the player on the <see cref="AudioManager"/>'s object.</summary>
    External = 2,
}

/// <summary>A sound as components describe it. <see cref="AudioPlayer"/> plays it.</summary>
public class AudioElement
{
    public AudioPlayMethod audioPlayMethod = AudioPlayMethod.EngineAudio;
    /// <summary>Its name for an external player.</summary>
    public string audioEventName;
    public AudioClip clip;
    public string audioSourceName;
    /// <summary>Taken from the playing object at first use when empty, and kept.</summary>
    public AudioSource audioSource;

    /// <summary>Takes the clip and source that its component was given, where there are any.</summary>
    public void takeOver(AudioClip newClip, AudioSource newSource)
    {
        if (newClip) clip = newClip;
        if (newSource) audioSource = newSource;
    }
}

/// <summary>An audio source that others ask for by name.</summary>
public class audioSourceInfo
{
    public string audioSourceName;
    public AudioSource audioSource;
}
