/*
 * Turns a rotor about its local Z axis, by hand in steps or smoothly to a set angle, and raises
 * events for firing and turning. changeRotorRotation picks an absolute angle and starts turnTo,
 * and further calls are ignored while that routine runs.
 */
namespace Zelmar;

/// <summary>Turns the rotor of a plasma cutter, and with it the plane of its cut.</summary>
public class plasmaCutterSystem : Component
{
    public Transform mainRotor;
    public float initialRotorRotation;
    public bool useFixedVerticalHorizontalRotations;
    public float angleRotationAmount;
    public float rotationSpeed;
    public float manualRotationAmount;
    public EventList eventOnFireWeapon = new(), eventOnRotateWeapon = new();

    public bool rotating => rotationCoroutine is { IsRunning: true };
    bool rotationToggleState;
    Routine rotationCoroutine;

    protected override void OnStart()
    {
        if (mainRotor) mainRotor.LocalEulerAngles = new(0, 0, initialRotorRotation);
    }

    public void firePlasmaCutter() => eventOnFireWeapon.Invoke();
    public void rotateRotorToRight() => mainRotor.Rotate(new Vector3(0, 0, manualRotationAmount));
    public void rotateRotorToLeft() => mainRotor.Rotate(new Vector3(0, 0, -manualRotationAmount));

    public void changeRotorRotation()
    {
        if (rotating) return;
        var angle = angleRotationAmount > 360 ? 360 - angleRotationAmount : angleRotationAmount;
        // The first call aims at 90, the next at 0. The toggle flips before the turn, so after a
        // stop halfway to 90 the next call goes to 0.
        if (useFixedVerticalHorizontalRotations) angle = (rotationToggleState = !rotationToggleState) ? 90 : 0;
        eventOnRotateWeapon.Invoke();
        rotationCoroutine = StartRoutine(turnTo(Quaternion.Euler(0, 0, angle)));
    }

    public void stopChangeRotorRotation() => StopRoutine(rotationCoroutine);

    IEnumerator turnTo(Quaternion target)
    {
        for (var seconds = 0f; seconds < 1 && Maths.Angle(mainRotor.LocalRotation, target) >= 0.2f;)
        {
            seconds += Time.Delta;
            // The share grows with time: at a rotationSpeed of 2 it reaches 1 after half a second.
            // A slow rotor may still be short of the target when the second is over.
            mainRotor.LocalRotation = Maths.Lerp(mainRotor.LocalRotation, target, seconds * rotationSpeed);
            yield return null;
        }
    }
}
