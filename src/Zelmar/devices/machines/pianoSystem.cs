/*
 * Sounds a key and dips its transform when its name reaches checkPressedKey, which does nothing
 * unless usingPiano is on. Songs take the same path: playSong splits the text into names and a
 * routine sends them one by one, so a song is silent while usingPiano is off. Each key has its own
 * dip routine and the piano has one song routine, so a new press or song replaces the one under
 * way.
 */
namespace Zelmar;

/// <summary>A piano. Its keys sound and dip when their names are pressed, by hand or by a song.</summary>
public class pianoSystem : Component
{
    public class keyInfo
    {
        public string keyName = "";
        public AudioClip keySound;
        public AudioElement keySoundAudioElement = new();
        public Transform keyTransform;

        internal Routine dip;
    }

    /// <summary>Degrees that a pressed key dips.</summary>
    public int keyRotationAmount = 30;
    public float keyRotationSpeed = 30;
    /// <summary>Names of keys, parted by spaces or line ends.</summary>
    public string songToPlay = "";
    /// <summary>Seconds from note to note, and more of them at the end of each line.</summary>
    public float playRate = 0.3f;
    public int songLineLength;
    public float songLineDelay;
    public List<keyInfo> keyInfoList = new();
    public bool showDebugPrint;
    public bool usingPiano;
    public bool useEventWhenAutoPlaySongEnds;
    public EventList eventWhenAutoPlaySongEnds = new();
    public AudioSource mainAudioSource;

    Routine song;

    protected override void OnStart()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        foreach (var key in keyInfoList) key.keySoundAudioElement.takeOver(key.keySound, mainAudioSource);
    }

    public void startOrStopUsingPiano() => setUsingPianoState(!usingPiano);
    public void setUsingPianoState(bool state) => usingPiano = state;

    public void checkPressedKey(string keyName)
    {
        if (!usingPiano) return;
        foreach (var key in keyInfoList)
        {
            if (key.keyName != keyName) continue;
            playSound(key.keySoundAudioElement);
            rotatePressedKey(key);
        }
    }

    public void playSound(AudioElement keySound)
    {
        if (mainAudioSource) ZLM_Utils.checkAudioSourcePitch(mainAudioSource);
        AudioPlayer.PlayOneShot(keySound, SceneObject, 1);
    }

    public void rotatePressedKey(keyInfo key)
    {
        // Two routines on one key would pull its rotation in opposite directions. The new dip
        // starts from the angle that the key has now.
        StopRoutine(key.dip);
        key.dip = StartRoutine(dip(key.keyTransform));
    }

    IEnumerator dip(Transform key)
    {
        if (!key) yield break;
        // The way back ends at the identity, so a key's rest pose must be an unrotated local
        // rotation.
        foreach (var target in new[] { Quaternion.Euler(-keyRotationAmount, 0, 0), Quaternion.Identity })
        {
            while (!Maths.Same(key.LocalRotation, target))
            {
                // Takes a share of the angle that is left: at speed 30 and a frame of 0.02 seconds
                // it is 0.6, so 30 degrees shrink to 12, then to 4.8.
                key.LocalRotation = Maths.Slerp(key.LocalRotation, target, Time.Delta * keyRotationSpeed);
                yield return null;
            }
        }
    }

    // ---- songs

    public void autoPlaySong() => playSong(songToPlay);

    public void playSong(string songNotes)
    {
        StopRoutine(song);
        // Two separators in a row give an empty name. It still takes its playRate, so it works as
        // a rest unless a key has an empty name.
        song = StartRoutine(play(songNotes.Split(' ', '\n')));
    }

    IEnumerator play(string[] notes)
    {
        if (showDebugPrint) Log.Write($"notes: {notes.Length}");
        yield return Wait.Seconds(1);
        for (var i = 0; i < notes.Length; i++)
        {
            if (showDebugPrint) Log.Write(notes[i]);
            // Splitting at the line feed leaves the carriage return of a Windows line end on the
            // name, which would then match no key.
            checkPressedKey(notes[i].TrimEnd('\r'));
            yield return Wait.Seconds(playRate);
            // Lines are counted in notes, not by line ends: with a length of 8 the extra wait
            // follows notes 8, 16 and so on. Zero is tested first because a remainder by zero
            // throws.
            if (songLineLength != 0 && (i + 1) % songLineLength == 0) yield return Wait.Seconds(songLineDelay);
        }
        if (useEventWhenAutoPlaySongEnds) eventWhenAutoPlaySongEnds.Invoke();
    }
}
