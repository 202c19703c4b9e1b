namespace Zelmar.Audio;

/// <summary>Plays sounds in place of the engine: a component beside the <see cref="AudioManager"/>.</summary>
public interface IExternalAudioPlayer
{
    void Play(AudioElement audioElement, SceneObject gameObj);
    void PlayOneShot(AudioElement audioElement, SceneObject gameObj, float volumeScale);
    void Stop(AudioElement audioElement, SceneObject gameObj);
    void Pause(AudioElement audioElement, SceneObject gameObj);
    void UnPause(AudioElement audioElement, SceneObject gameObj);
}
