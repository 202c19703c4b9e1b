/*
 * Routes each call either to an engine audio source or to the external player, depending on the
 * element's play method. findSource decides first: it accepts only engine elements and fills in a
 * missing source from the object. When it fails, externalFor is asked, and it answers only for
 * external elements, so an engine element without a source ends in silence and does not fall
 * through to the external player.
 */
namespace Zelmar.Audio;

/// <summary>Plays sound descriptions for an object. What is missing (element, source, clip, external player) is silence.</summary>
public static class AudioPlayer
{
    public static void Play(AudioElement audioElement, SceneObject gameObj)
    {
        if (findSource(audioElement, gameObj, out var source))
        {
            // An element without a clip leaves the source's present clip in place, and that one is
            // played.
            if (audioElement.clip) source.Clip = audioElement.clip;
            if (source.Enabled) source.Play();
        }
        else
        {
            externalFor(audioElement)?.Play(audioElement, gameObj);
        }
    }

    /// <summary>Besides what the source already plays.</summary>
    public static void PlayOneShot(AudioElement audioElement, SceneObject gameObj, float volumeScale)
    {
        if (findSource(audioElement, gameObj, out var source))
        {
            if (audioElement.clip && source.Enabled) source.PlayOneShot(audioElement.clip, volumeScale);
        }
        else
        {
            externalFor(audioElement)?.PlayOneShot(audioElement, gameObj, volumeScale);
        }
    }

    public static void Stop(AudioElement audioElement, SceneObject gameObj)
    {
        if (findSource(audioElement, gameObj, out var source)) source.Stop();
        else externalFor(audioElement)?.Stop(audioElement, gameObj);
    }

    public static void Pause(AudioElement audioElement, SceneObject gameObj)
    {
        if (findSource(audioElement, gameObj, out var source)) source.Pause();
        else externalFor(audioElement)?.Pause(audioElement, gameObj);
    }

    public static void UnPause(AudioElement audioElement, SceneObject gameObj)
    {
        if (findSource(audioElement, gameObj, out var source)) source.Resume();
        else externalFor(audioElement)?.UnPause(audioElement, gameObj);
    }

    public static void GetComponentAudioSourceIfNull(AudioElement audioElement, SceneObject gameObj)
    {
        // The source found is stored in the element, so an element shared by two objects stays
        // with the source found first.
        if (!audioElement.audioSource && gameObj) audioElement.audioSource = gameObj.GetComponent<AudioSource>();
    }

    static bool findSource(AudioElement audioElement, SceneObject gameObj, out AudioSource source)
    {
        source = null;
        // A null element compares as unequal here and returns before the lines below dereference
        // it.
        if (audioElement?.audioPlayMethod != AudioPlayMethod.EngineAudio) return false;
        GetComponentAudioSourceIfNull(audioElement, gameObj);
        source = audioElement.audioSource;
        return source;
    }

    static IExternalAudioPlayer externalFor(AudioElement audioElement) =>
        audioElement?.audioPlayMethod == AudioPlayMethod.External && AudioManager.Instance
        ? AudioManager.Instance.GetExternalAudioPlayer() : null;
}
