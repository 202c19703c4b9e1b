namespace Zelmar;

/// <summary>A clock face. Its hands are the children called "seconds", "minutes" and "hours".</summary>
public class clock : Component
{
    /// <summary>Where it starts.</summary>
    public int minutes, hours;
    /// <summary>Clock seconds in a second.</summary>
    public float speed = 1;
    public SceneObject needleSeconds, needleMinutes, needleHours;
    public float secInterval;
    public int seconds;

    protected override void OnStart()
    {
        needleSeconds = hand("seconds");
        needleMinutes = hand("minutes");
        needleHours = hand("hours");
    }

    SceneObject hand(string name) => Transform.FindChild(name) is var found && found ? found.SceneObject : null;

    protected override void OnFrame()
    {
        secInterval += Time.Delta * speed;
        if (secInterval >= 1)
        {
            secInterval--;
            countSecond();
        }
        turn(needleSeconds, seconds * 6);
        turn(needleMinutes, minutes * 6);
        turn(needleHours, hours * 30);
    }

    void countSecond()
    {
        if (++seconds < 60) return;
        seconds = 0;
        if (++minutes < 60) return;
        minutes = 0;
        hours = (hours + 1) % 24;
    }

    /// <summary>About the clock's own axis, however it hangs.</summary>
    static void turn(SceneObject needle, float degrees)
    {
        if (needle) needle.Transform.LocalRotation = Maths.AngleAxis(degrees, Vector3.Up);
    }
}
