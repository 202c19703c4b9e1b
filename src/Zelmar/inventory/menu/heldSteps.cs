namespace Zelmar;

/// <summary>Two buttons that count a number up and down while they are held: one step at once, then slow ones, then fast ones.</summary>
public sealed class heldSteps
{
    int held;
    float lastTimeConfigureNumberOfObjects;
    float? lastStep;

    /// <param name="direction">1 for the button that adds, -1 for the other.</param>
    public void start(int direction, float now)
    {
        held = direction;
        lastTimeConfigureNumberOfObjects = now;
        lastStep = null;
    }

    public void stop(int direction)
    {
        if (held == direction) held = 0;
    }

    /// <returns>The direction of the step that is due, or 0.</returns>
    public int due(float now, (float slow, float fast) rates, float secondsUntilFast)
    {
        var rate = now > lastTimeConfigureNumberOfObjects + secondsUntilFast ? rates.fast : rates.slow;
        if (held == 0 || now <= lastStep + rate) return 0;
        lastStep = now;
        return held;
    }
}
