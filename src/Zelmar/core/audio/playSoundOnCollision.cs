/*
 * Plays the holder's element when a contact begins, if the impact is fast enough. OnStart fills in
 * the source and holder from the same object and ties them together; without a holder there is no
 * sound.
 */
namespace Zelmar;

/// <summary>Sounds when its object bumps into something.</summary>
public class playSoundOnCollision : Component
{
    /// <summary>Gentle touches make no sound.</summary>
    public bool useMinSpeedForSound;
    /// <summary>Metres per second.</summary>
    public float minSpeedForSound;
    public AudioSource mainAudioSource;
    public AudioElementHolder audioElementHolder;

    protected override void OnStart() => InitializeAudioElements();

    public void InitializeAudioElements()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        if (!audioElementHolder) audioElementHolder = GetComponent<AudioElementHolder>();
        if (mainAudioSource && audioElementHolder) audioElementHolder.audioElement.audioSource = mainAudioSource;
    }

    protected override void OnContactEnter(Contact contact)
    {
        // The speed must exceed the minimum: with a minimum of 2, an impact at exactly 2 is
        // silent.
        if (!useMinSpeedForSound || contact.RelativeVelocity.Length() > minSpeedForSound) playSound();
    }

    public void playSound()
    {
        if (audioElementHolder) AudioPlayer.Play(audioElementHolder.audioElement, SceneObject);
    }
}
