/*
 * Beeps from the physics step, raising the pitch and shortening the interval each time until
 * playTime has passed. The interval and pitch are changed in place, so intializeBip keeps the
 * starting interval and resetRate restores it before a new countdown. Beeping begins at start, on
 * enable, or through increasePlayTime.
 */
namespace Zelmar;

/// <summary>A beep that comes ever faster and higher, for things about to blow up.</summary>
public class audioClipBip : Component
{
    const float shortestRate = 0.1f;

    /// <summary>Seconds the beeping lasts.</summary>
    public float playTime;
    /// <summary>Seconds to the next beep.</summary>
    public float playRate;
    /// <summary>Added at each beep.</summary>
    public float increasePitchSpeed;
    /// <summary>Taken off <see cref="playRate"/> at each beep.</summary>
    public float increasePlayRateSpeed;

    public bool playBipAtStart = true;
    public bool playBipOnEnable;

    public AudioClip soundClip;
    public AudioElement soundClipAudioElement = new();
    public AudioSource mainAudioSource;
    public bool showDebugPrint;

    public float lastTimePlayed;
    /// <summary>When the beeping began.</summary>
    public float totalTimePlayed;
    /// <summary>The beeping is over.</summary>
    public bool audioPlayed;
    /// <summary>Somebody asked for it.</summary>
    public bool bipActivated;
    public float originalPlayRate;
    public bool initialized;

    protected override void OnEnable()
    {
        if (playBipOnEnable) intializeBip();
    }

    protected override void OnStart()
    {
        if (playBipAtStart) intializeBip();
    }

    protected override void OnPhysicsStep()
    {
        if (audioPlayed || !(bipActivated || playBipAtStart || playBipOnEnable)) return;
        if (Time.Now <= lastTimePlayed + playRate) return;

        if (mainAudioSource) mainAudioSource.Pitch += increasePitchSpeed;
        AudioPlayer.PlayOneShot(soundClipAudioElement, SceneObject, 1);
        // The end is tested only after a beep, so the last one can fall slightly later than
        // playTime.
        lastTimePlayed = Time.Now;
        playRate -= increasePlayRateSpeed;
        // With a rate of 0.5 and 0.3 taken off each time, the intervals run 0.5, 0.2, then -0.1,
        // which becomes 0.1 and stays there.
        if (playRate <= 0) playRate = shortestRate;
        if (Time.Now > totalTimePlayed + playTime) audioPlayed = true;
    }

    /// <summary>Beeps for so many seconds from now.</summary>
    public void increasePlayTime(float extraTime)
    {
        // This has to come before the lines below, because initializing clears bipActivated and
        // restarts the clock.
        if (!initialized || !playBipOnEnable) intializeBip();
        totalTimePlayed = Time.Now;
        playTime = extraTime;
        audioPlayed = false;
        bipActivated = true;
        if (showDebugPrint) Log.Write("Activate bip");
    }

    public void disableBip()
    {
        bipActivated = false;
        resetRate();
    }

    public void intializeBip()
    {
        if (!mainAudioSource) mainAudioSource = GetComponent<AudioSource>();
        soundClipAudioElement.takeOver(soundClip, mainAudioSource);
        // Kept once only: by a later call playRate may already have been shortened by beeps. Zero
        // means not kept yet.
        if (originalPlayRate == 0) originalPlayRate = playRate;
        resetBip();
        if (showDebugPrint) Log.Write("Initialize bip");
        initialized = true;
    }

    public void resetBip()
    {
        totalTimePlayed = Time.Now;
        audioPlayed = false;
        bipActivated = false;
        resetRate();
    }

    void resetRate()
    {
        // With zero here the next beep is due as soon as the game time exceeds playRate, without
        // waiting a full interval from now.
        lastTimePlayed = 0;
        playRate = originalPlayRate;
        if (mainAudioSource) mainAudioSource.Pitch = 1;
    }
}
