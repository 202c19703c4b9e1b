namespace Zelmar;

/// <summary>Turns by some degrees, rests, and turns on.</summary>
public class rotatingPlatform : Component
{
    /// <summary>It goes on by itself; otherwise it turns once each time it is told to.</summary>
    public bool rotationActive = true;
    /// <summary>Seconds for one turn.</summary>
    public float rotationSpeed;
    public float rotationDelay;
    /// <summary>Degrees of one turn, about an axis of its own.</summary>
    public float rotationAmount;
    public Vector3 rotationAxis;

    Routine rotationCoroutine;

    protected override void OnEnable()
    {
        if (rotationActive) rotatePlatform();
    }

    public void setRotationActiveState(bool state)
    {
        rotationActive = state;
        if (state) rotatePlatform();
        else stopRotationCoroutine();
    }

    public void stopRotationCoroutine() => StopRoutine(rotationCoroutine);

    public void rotatePlatform()
    {
        stopRotationCoroutine();
        rotationCoroutine = StartRoutine(rotate());
    }

    IEnumerator rotate()
    {
        do
        {
            var start = Transform.Rotation;
            for (var time = 0f; time < rotationSpeed;)
            {
                time += Time.Delta;
                turn(MathF.Min(1, time / rotationSpeed));
                yield return null;
            }
            turn(1);
            yield return Wait.Seconds(rotationDelay);

            void turn(float share) => Transform.Rotation = start * Maths.AngleAxis(share * rotationAmount, rotationAxis);
        }
        while (rotationActive);
    }
}
