namespace Zelmar;

/// <summary>
/// Slow motion. The time scale and the length of the physics step change together, so that physics keeps stepping
/// 50 times in a real second.
/// </summary>
public class timeBullet : Component
{
    const float regularPhysicsStep = 0.02f;

    public bool timeBulletEnabled;
    /// <summary>The time scale that the toggle switches to.</summary>
    public float timeBulletTimeSpeed = 0.1f;
    /// <summary>Sounds go back to their normal pitch with every change of pace.</summary>
    public bool restoreAudioPitch;
    public bool timeBulletByInputEnabled = true;

    /// <summary>The time scale last applied.</summary>
    public float timeBulletTime = 1;
    public bool timeBulletActivated;
    /// <summary>It was on before something like the pause menu switched it off for a while.</summary>
    public bool previouslyActivated;

    public AudioSource[] audios;
    /// <summary>Real seconds.</summary>
    public float customTimeBulletDuration;
    public float originalTimeBulletTimeSpeed;

    Routine reactivation;
    Routine timedRun;

    protected override void OnStart() => originalTimeBulletTimeSpeed = timeBulletTimeSpeed;

    /// <summary>The next scene begins at its own pace.</summary>
    protected override void OnDestroy()
    {
        if (timeBulletActivated) setTimeValues(false, 1);
    }

    // ---- on and off

    public void inputActivateBulletTime()
    {
        if (timeBulletEnabled && timeBulletByInputEnabled) activateTime();
    }

    /// <summary>Toggles, unless somebody else has stopped the game.</summary>
    public void activateTime()
    {
        if (gameIsStopped || !timeBulletEnabled) return;
        timeBulletActivated = !timeBulletActivated;
        timeBulletTime = timeBulletActivated ? timeBulletTimeSpeed : 1;
        if (!timeBulletActivated) changeAudioPitch();
        applyTimeValues();
    }

    /// <summary>A pause menu, say. Slow motion at scale 0 stops the game too, but must be able to end itself.</summary>
    bool gameIsStopped => Time.Delta == 0 && !(timeBulletActivated && timeBulletTime == 0);

    /// <summary>Off for a while: <see cref="reActivateTime"/> brings it back.</summary>
    public void disableTimeBullet()
    {
        if (!timeBulletActivated) return;
        activateTime();
        if (!timeBulletActivated) previouslyActivated = true;
    }

    public void disableTimeBulletTotally()
    {
        if (timeBulletActivated) activateTime();
        previouslyActivated = false;
    }

    public void reActivateTime()
    {
        if (!previouslyActivated) return;
        stopReactivateTime();
        reactivation = StartRoutine(reActivateTimeCoroutine());
        previouslyActivated = false;
    }

    public void stopReactivateTime() => StopRoutine(reactivation);

    IEnumerator reActivateTimeCoroutine()
    {
        yield return Wait.Seconds(0.001f);
        activateTime();
    }

    // ---- direct values

    /// <summary>Ignored while somebody else has stopped the game.</summary>
    public void setBulletTimeState(bool state, float timeScale)
    {
        if (!gameIsStopped) setTimeValues(state, timeScale);
    }

    /// <summary>Holds also while the game is stopped.</summary>
    public void setTimeValues(bool state, float timeScale)
    {
        if (!timeBulletEnabled) return;
        stopReactivateTime();
        timeBulletActivated = state;
        timeBulletTime = timeScale;
        applyTimeValues();
        changeAudioPitch();
    }

    void applyTimeValues()
    {
        Time.Scale = timeBulletTime;
        Time.PhysicsStep = timeBulletTime * regularPhysicsStep;
    }

    void changeAudioPitch()
    {
        if (!restoreAudioPitch) return;
        audios = SceneObject.FindComponents<AudioSource>();
        foreach (var source in audios) source.Pitch = 1;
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
        timedRun = StartRoutine(timedRunCoroutine(duration, timeScale));
    }

    IEnumerator timedRunCoroutine(Wait duration, float timeScale)
    {
        setBulletTimeState(true, timeScale);
        try
        {
            yield return duration;
            while (gameIsStopped) yield return null;
        }
        finally
        {
            setBulletTimeState(false, 1);
        }
    }

    /// <summary>Sets <see cref="customTimeBulletDuration"/>, in real seconds.</summary>
    public void setCustomTimeBulletDuration(float duration) => customTimeBulletDuration = duration;

    // ---- settings

    public void setTimeBulletByInputEnabledState(bool state) => timeBulletByInputEnabled = state;
    public void setNewTimeBulletTimeSpeedValue(float newValue) => timeBulletTimeSpeed = newValue;
    public void setOriginalTimeBulletTimeSpeed() => timeBulletTimeSpeed = originalTimeBulletTimeSpeed;
}
