namespace Zelmar;

/// <summary>
/// The player's own slow motion, slow motion for some seconds, and that of others, who each hold the pace that they want.
/// </summary>
public class timeBullet : Component
{
    public bool timeBulletEnabled;
    /// <summary>The time scale that the toggle switches to.</summary>
    public float timeBulletTimeSpeed = 0.1f;
    /// <summary>Sounds go back to their normal pitch when the player's own slow motion ends, and with every pace set directly.</summary>
    public bool restoreAudioPitch;
    public bool timeBulletByInputEnabled = true;

    /// <summary>The time scale last asked for.</summary>
    public float timeBulletTime = 1;
    public bool timeBulletActivated;
    /// <summary>It was on before something like the pause menu switched it off for a while.</summary>
    public bool previouslyActivated;

    public AudioSource[] audios;
    /// <summary>Real seconds.</summary>
    public float customTimeBulletDuration;
    public float originalTimeBulletTimeSpeed;

    Routine timedRun;
    LaterCall reactivation;
    float paceBefore;

    protected override void OnStart() => originalTimeBulletTimeSpeed = timeBulletTimeSpeed;

    // ---- on and off

    public void inputActivateBulletTime()
    {
        if (timeBulletEnabled && timeBulletByInputEnabled) activateTime();
    }

    /// <summary>Toggles, unless somebody else has stopped the game.</summary>
    public void activateTime()
    {
        if (gameIsStopped) return;
        if (timeBulletActivated) setTimeValues(false, 1);
        else begin(timeBulletTimeSpeed);
    }

    /// <summary>The pitches stay as they are.</summary>
    void begin(float timeScale)
    {
        if (timeBulletEnabled) apply(true, timeScale);
    }

    /// <summary>A pause menu, say. Slow motion at scale 0 stops the game too, but must be able to end itself.</summary>
    bool gameIsStopped => Time.Scale == 0 && !(timeBulletActivated && timeBulletTime == 0);

    /// <summary>Off for a while: <see cref="reActivateTime"/> brings it back.</summary>
    public void disableTimeBullet()
    {
        if (!timeBulletActivated) return;
        previouslyActivated = true;
        paceBefore = timeBulletTime;
        setTimeValues(false, 1);
    }

    public void disableTimeBulletTotally()
    {
        if (timeBulletActivated) setTimeValues(false, 1);
        previouslyActivated = false;
    }

    /// <summary>As soon as the game runs.</summary>
    public void reActivateTime()
    {
        if (!previouslyActivated) return;
        previouslyActivated = false;
        stopReactivateTime();
        reactivation = CallLater(0.001f, () => begin(paceBefore));
    }

    public void stopReactivateTime() => reactivation?.Cancel();

    // ---- direct values

    /// <summary>Slow motion can end while the game is stopped, but it can't begin then.</summary>
    public void setBulletTimeState(bool state, float timeScale)
    {
        if (!state || !gameIsStopped) setTimeValues(state, timeScale);
    }

    public void setTimeValues(bool state, float timeScale)
    {
        if (!timeBulletEnabled) return;
        apply(state, timeScale);
        if (!restoreAudioPitch) return;
        audios = SceneObject.FindComponents<AudioSource>();
        foreach (var source in audios) source.Pitch = 1;
    }

    void apply(bool state, float timeScale)
    {
        stopReactivateTime();
        timeBulletActivated = state;
        timeBulletTime = timeScale;
        if (timeScale == 1) Time.LetGo(this);
        else Time.Hold(this, timeScale);
    }

    /// <summary>Holds this pace of time for somebody, until he lets go of it: see <see cref="Time.LetGo"/>.</summary>
    public void slowDownFor(object who, float timeScale)
    {
        if (timeBulletEnabled) Time.Hold(who, timeScale);
    }

    // ---- for a time

    /// <summary>Slow motion for about that many real seconds; pauses of the game do not count.</summary>
    public void activateTimeBulletXSeconds(float timeBulletDuration, float timeScale) =>
        runFor(timeScale > 0 ? Wait.Seconds(timeBulletDuration * timeScale) : Wait.RealSeconds(timeBulletDuration), timeScale);

    /// <summary>For <see cref="customTimeBulletDuration"/> real seconds, at the given time scale.</summary>
    public void activateTimeBulletXSeconds(float timeScale) => runFor(Wait.RealSeconds(customTimeBulletDuration), timeScale);

    void runFor(Wait duration, float timeScale)
    {
        StopRoutine(timedRun);
        timedRun = KeepOn(duration, on => setBulletTimeState(on, on ? timeScale : 1));
    }

    /// <summary>Sets <see cref="customTimeBulletDuration"/>, in real seconds.</summary>
    public void setCustomTimeBulletDuration(float duration) => customTimeBulletDuration = duration;

    // ---- settings

    public void setTimeBulletByInputEnabledState(bool state) => timeBulletByInputEnabled = state;
    public void setNewTimeBulletTimeSpeedValue(float newValue) => timeBulletTimeSpeed = newValue;
    public void setOriginalTimeBulletTimeSpeed() => timeBulletTimeSpeed = originalTimeBulletTimeSpeed;
}
