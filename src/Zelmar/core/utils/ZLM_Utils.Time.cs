namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>The factor that undoes slow motion: 1 over the time scale, and 1 while the game stands still.</summary>
    public static float getCurrentDeltaTime() => Time.Scale > 0 ? 1 / Time.Scale : 1;

    /// <summary>The same factor as the physics step tells it.</summary>
    public static float getCurrentScaleTime() => Time.Scale == 1 ? 1 : 0.02f / Time.PhysicsStep;

    /// <summary>For what is told per frame: how many sixtieths of a second this one takes.</summary>
    public static float nominalFrames => Time.Delta * 60;

    /// <summary>Lets a sound slow down with the game.</summary>
    public static void checkAudioSourcePitch(AudioSource audioSourceToCheck)
    {
        if (audioSourceToCheck) audioSourceToCheck.Pitch = Time.Scale;
    }

    /// <summary>Slow motion for some seconds; with no duration, until it is set to 1 again.</summary>
    public static void activateTimeBulletXSeconds(float timeBulletDuration, float timeScale)
    {
        var slowMotion = SceneObject.FindComponent<timeBullet>();
        if (!slowMotion) return;
        if (timeBulletDuration > 0) slowMotion.activateTimeBulletXSeconds(timeBulletDuration, timeScale);
        else slowMotion.setBulletTimeState(timeScale != 1, timeScale);
    }

    public static bool isApplicationPlaying() => true;
}
