namespace Zelmar;

public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>What is heard and seen when a weapon or a fist meets one kind of surface.</summary>
    public class surfaceInfoOnMeleeAttack
    {
        public string surfaceName;
        public bool useSoundsListOnOrder;
        public int currentSoundIndex;
        public List<AudioClip> soundsList = new();
        public List<AudioElement> soundsAudioElements = new();
        public bool useParticlesOnSurface;
        public SceneObject particlesOnSurface;
        public bool surfaceActivatesBounceOnCharacter;
        public EventList eventOnBounceCharacter = new();
        public bool stopAttackOnBounce;

        public void prepareSounds(AudioSource source)
        {
            if (soundsList.Count > 0) soundsAudioElements = soundsList.ConvertAll(static clip => new AudioElement { clip = clip });
            foreach (var sound in soundsAudioElements) sound.takeOver(null, source);
        }

        /// <summary>None when the entry has no sounds.</summary>
        public AudioElement nextSound()
        {
            var count = soundsAudioElements.Count;
            if (count == 0) return null;
            if (!useSoundsListOnOrder) return Chance.Pick(soundsAudioElements);
            currentSoundIndex = (currentSoundIndex + 1) % count;
            return soundsAudioElements[currentSoundIndex];
        }

        /// <summary>A point of zero means that the place is not known.</summary>
        public void showParticles(Vector3 point, Vector3 normal)
        {
            if (useParticlesOnSurface && particlesOnSurface && point != Vector3.Zero)
                SceneObject.Instantiate(particlesOnSurface, point, Maths.LookRotation(normal));
        }
    }
}
