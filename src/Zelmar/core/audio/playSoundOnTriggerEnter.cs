namespace Zelmar;

/// <summary>Sounds when something with one of its tags enters. The sound never overlaps itself.</summary>
public class playSoundOnTriggerEnter : Component
{
    public AudioClip soundToPlay;
    public AudioElement soundToPlayAudioElement = new();
    public List<string> tagListToCheck = new();
    public AudioSource mainAudioSource;
    /// <summary>An event plays the sound; contacts do not.</summary>
    public bool useEventTriggerSystem;
    public bool playingSound;

    protected override void OnStart() => InitializeAudioElements();

    public void InitializeAudioElements() => soundToPlayAudioElement.takeOver(soundToPlay, mainAudioSource);

    protected override void OnFrame()
    {
        if (!playingSound) return;
        var source = soundToPlayAudioElement.audioSource;
        playingSound = source && source.IsPlaying;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!useEventTriggerSystem && tagListToCheck.Contains(other.SceneObject.Tag)) playSound();
    }

    public void playSound()
    {
        if (playingSound) return;
        AudioPlayer.PlayOneShot(soundToPlayAudioElement, SceneObject, 1);
        playingSound = true;
    }
}
