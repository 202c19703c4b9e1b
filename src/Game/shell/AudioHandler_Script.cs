/*
 * Plays the shell's clips as one-shots on a few audio sources, and mutes or unmutes the sources of
 * the scene together. StopSounds remembers what it muted, and ResumeSounds works from that list.
 * Clicks, win and lose sounds and the background music lift the mute on their own source first,
 * whereas typing and screams stay under it.
 */
namespace Game.Shell;

/// <summary>The shell's own sounds, and silence for the pause and the end of a level.</summary>
public sealed class AudioHandler_Script : SingleInstance<AudioHandler_Script>
{
    public AudioClip normalClick, progressionClick, typerClip, winClip, looseClip, bgClip;
    public AudioClip[] maleScreams = [], femaleScreams = [];
    public AudioSource npcSource, clickSource, otherSource, typingSorce, bgSource;

    AudioSource[] muteSources = [];

    public void PlayBgm()
    {
        if (!bgSource) return;
        bgSource.Mute = false;
        bgSource.Play();
    }

    public void NormalClick() => PlayAloud(clickSource, normalClick);
    public void ProgressionClick() => PlayAloud(clickSource, progressionClick);
    public void PlayWinSound() => PlayAloud(otherSource, winClip);
    public void PlayLooseSound() => PlayAloud(otherSource, looseClip);
    public void PlayTyping() => Play(typingSorce, typerClip);
    public void PlayMaleScreamsClip() => Play(npcSource, Chance.Pick(maleScreams));
    public void PlayFemaleScreamsClip() => Play(npcSource, Chance.Pick(femaleScreams));

    public void StopSounds()
    {
        muteSources = SceneObject.FindComponents<AudioSource>();
        foreach (var source in muteSources) source.Mute = true;
    }

    public void ResumeSounds()
    {
        // Before the first StopSounds the list is empty and nothing happens. A source destroyed
        // since then tests false and is skipped; earlier mute states are not recorded.
        foreach (var source in muteSources)
            if (source) source.Mute = false;
    }

    /// <summary>Is heard also while everything else is muted.</summary>
    static void PlayAloud(AudioSource source, AudioClip clip)
    {
        if (source) source.Mute = false;
        Play(source, clip);
    }

    static void Play(AudioSource source, AudioClip clip)
    {
        if (source && clip) source.PlayOneShot(clip);
    }
}
