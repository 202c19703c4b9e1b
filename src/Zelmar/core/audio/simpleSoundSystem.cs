/*
 * Draws a random sound and plays it as a one-shot, so sounds may overlap. OnStart first hands each
 * sound's clip and the common source to its element, which is what AudioPlayer reads; sounds added
 * later need InitializeAudioElements again.
 */
namespace Zelmar;

/// <summary>Plays a random sound, of any of its categories or of one.</summary>
public class simpleSoundSystem : Component
{
    public bool soundsEnabled = true;
    public List<soundCategoryInfo> soundCategoryInfoList = new();
    public AudioSource mainAudioSource;

    protected override void OnStart() => InitializeAudioElements();

    public void InitializeAudioElements()
    {
        foreach (var category in soundCategoryInfoList)
            foreach (var sound in category.soundInfoList)
                sound.soundClipAudioElement.takeOver(sound.soundClip, mainAudioSource);
    }

    public void playRandomSound()
    {
        // The category is drawn first and the sound within it second, so drawing an empty category
        // gives silence even when others have sounds.
        if (soundsEnabled) playOneOf(Chance.Pick(soundCategoryInfoList));
    }

    public void playRandomSoundFromCategoryByName(string categoryName) =>
        playOneOf(soundCategoryInfoList.Find(category => category.categoryName == categoryName));

    void playOneOf(soundCategoryInfo category)
    {
        // The pattern also fails on null, which is what Find returns for an unknown category name.
        if (category is { soundInfoList.Count: > 0 })
            AudioPlayer.PlayOneShot(Chance.Pick(category.soundInfoList).soundClipAudioElement, SceneObject, 1);
    }

    public class soundCategoryInfo
    {
        public string categoryName;
        public List<soundInfo> soundInfoList = new();
    }

    public class soundInfo
    {
        public string Name;
        public AudioClip soundClip;
        public AudioElement soundClipAudioElement = new();
    }
}
