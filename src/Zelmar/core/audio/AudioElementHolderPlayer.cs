/*
 * Relays its calls to a holder that may sit on another object. The holder supplies both the
 * element and the object to play from, so nothing on this component's own object is used, and
 * without a holder the calls do nothing.
 */
namespace Zelmar.Audio;

/// <summary>Plays the sound of a holder elsewhere, from where that holder stands.</summary>
public class AudioElementHolderPlayer : Component
{
    public AudioElementHolder audioElementHolder;

    public void Play()
    {
        if (audioElementHolder) audioElementHolder.Play();
    }

    public void PlayOneShot(float volumeScale)
    {
        if (audioElementHolder) audioElementHolder.PlayOneShot(volumeScale);
    }

    public void PlayOneShot() => PlayOneShot(1);

    public void Stop()
    {
        if (audioElementHolder) audioElementHolder.Stop();
    }

    public void Pause()
    {
        if (audioElementHolder) audioElementHolder.Pause();
    }

    public void UnPause()
    {
        if (audioElementHolder) audioElementHolder.UnPause();
    }
}
