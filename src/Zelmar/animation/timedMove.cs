namespace Zelmar;

/// <summary>The clock of a move that runs over several frames: a distance at a speed. One of no length is over at once.</summary>
struct timedMove(float distance, float speed)
{
    readonly float duration = Maths.Divide(distance, speed);
    float elapsed;

    /// <summary>Counts this frame, and tells how far the move has come: 1 when its time is up, and more after it.</summary>
    public float advance()
    {
        elapsed += Time.Delta;
        return duration > 0 ? elapsed / duration : float.MaxValue;
    }

    public readonly bool isLateBy(float seconds) => elapsed > duration + seconds;
}
