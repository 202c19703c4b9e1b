/*
 * Eases two levers towards the driver's input. follow smooths steering and throttle, lets
 * wantedPositions turn them into a push for each lever, smooths those pushes too, and has tilt set
 * the angles. The four fields carry the smoothing from one call to the next.
 */
namespace Zelmar;

/// <summary>Two levers that a driver pushes and pulls: both for going straight, one against the other for a bend.</summary>
sealed class steeringLevers
{
    const float smoothing = 10, idle = 0.05f;

    float steerInput, forwardInput, leftInput, rightInput;

    /// <param name="swing">Degrees, at half a push.</param>
    public void follow(Transform left, Transform right, float steering, float throttle, float swing)
    {
        var share = Time.Delta * smoothing;
        steerInput = Maths.Lerp(steerInput, steering, share);
        forwardInput = Maths.Lerp(forwardInput, throttle, share);
        var (wantedLeft, wantedRight) = wantedPositions(forwardInput, steerInput);
        leftInput = Maths.Lerp(leftInput, wantedLeft, share);
        rightInput = Maths.Lerp(rightInput, wantedRight, share);
        tilt(right, rightInput * swing * 2);
        tilt(left, leftInput * swing * 2);
    }

    /// <summary>
    /// Drops the steering alone; the levers themselves move only when follow next eases them.
    /// </summary>
    public void letGo() => steerInput = 0;

    /// <summary>
    /// The first matching case wins, so bends stand before plain throttle. Throttle 0.8 with
    /// steering 0.5 gives 0.8 left and -0.5 right: with a swing of 20, 32 and -20 degrees.
    /// </summary>
    static (float left, float right) wantedPositions(float throttle, float steering) => (throttle, steering) switch
    {
        ( > idle, >= idle) => (throttle, -steering),
        ( > idle, <= -idle) => (steering, throttle),
        ( < -idle, >= idle) => (0, -steering),
        ( < -idle, <= -idle) => (steering, 0),
        ( > idle or < -idle, _) => (throttle, throttle),
        ( > -idle and < idle, > 0) => (0, steering),
        ( > -idle and < idle, < 0) => (-steering, 0),
        _ => (0, 0),
    };

    static void tilt(Transform lever, float degrees)
    {
        if (lever) lever.LocalEulerAngles = lever.LocalEulerAngles with { X = degrees };
    }
}
