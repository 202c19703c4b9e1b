/*
 * Passes its own element and object to AudioPlayer with each call, so a source the element lacks
 * is looked up on the holder's object, and an external player is told of that same object.
 */
namespace Zelmar.Audio;

/// <summary>One sound as a component, so that events can play it.</summary>
public class AudioElementHolder : Component
{
    public AudioElement audioElement = new();

    public void Play() => AudioPlayer.Play(audioElement, SceneObject);
    public void PlayOneShot(float volumeScale) => AudioPlayer.PlayOneShot(audioElement, SceneObject, volumeScale);
    public void PlayOneShot() => PlayOneShot(1);
    public void Stop() => AudioPlayer.Stop(audioElement, SceneObject);
    public void Pause() => AudioPlayer.Pause(audioElement, SceneObject);
    public void UnPause() => AudioPlayer.UnPause(audioElement, SceneObject);
}
