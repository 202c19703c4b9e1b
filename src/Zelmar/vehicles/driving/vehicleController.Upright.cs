namespace Zelmar;

/// <summary>Getting right side up again, and being thrown by jump pads.</summary>
public abstract partial class vehicleController
{
    const float overturnedAngle = 60;

    /// <summary>It is being turned upright, and held still meanwhile.</summary>
    public bool rotating => rotateCoroutine is { IsRunning: true };

    protected float originalJumpPower;
    /// <summary>Seconds that it has lain on its side or roof.</summary>
    protected float resetTimer;
    Routine rotateCoroutine;

    protected bool isOverturned => Maths.Angle(currentNormal, Transform.Up) > overturnedAngle;

    /// <summary>Counts a frame in which the vehicle lies overturned. After so many seconds it turns back.</summary>
    protected void countTilt(float secondsToFlip)
    {
        if (rotating || !isOverturned) return;
        resetTimer += Time.Delta;
        if (resetTimer <= secondsToFlip) return;
        resetTimer = 0;
        StopRoutine(rotateCoroutine);
        rotateCoroutine = StartRoutine(rotateVehicle());
    }

    IEnumerator rotateVehicle()
    {
        var (from, to) = (Transform.Rotation, Maths.LookRotation(Maths.Level(Transform.Forward, currentNormal), currentNormal));
        for (var share = 0f; share < 1;)
        {
            share += 3 * Time.Delta;
            Transform.Rotation = Maths.Slerp(from, to, share);
            mainRigidbody.Velocity = mainRigidbody.AngularVelocity = Vector3.Zero;
            yield return null;
        }
    }

    // ---- jump pads

    /// <param name="direction">The velocity that it gains.</param>
    public virtual void useVehicleJumpPlatform(Vector3 direction) =>
        mainRigidbody.AddForce(direction * mainRigidbody.Mass, ForceMode.Impulse);

    public void useJumpPlatformParable(Vector3 direction) => mainRigidbody.AddForce(direction, ForceMode.VelocityChange);
    public virtual void setNewJumpPower(float newJumpPower) => vehicleControllerSettings.jumpPower = newJumpPower;
    public void setOriginalJumpPower() => vehicleControllerSettings.jumpPower = originalJumpPower;
    public void setCanJumpState(bool state) => vehicleControllerSettings.canJump = state;
}
