/*
 * While usingWeaponRotationPoint is set, the physics step calls updateRotationPoints, which turns
 * either the single weapon's point or the right and left ones. With the upper body active they
 * follow weaponRotationPointToFollow, by pitch alone or by the whole direction. Otherwise they
 * ease back to no local rotation, and the flag clears itself when they get there. The angles pass
 * through reduce, which makes them signed, divides them and limits them.
 */
namespace Zelmar;

/// <summary>The point that a held weapon hangs on follows the aim up and down, for the part that the back does not bend.</summary>
public partial class upperBodyRotationSystem
{
    public Transform weaponRotationPointToFollow;

    /// <summary>The points take the whole direction, not only the pitch.</summary>
    public bool followFullRotationPointDirection;
    /// <summary>Divide the angles.</summary>
    public Vector3 followFullRotationPointMultipliers = Vector3.One;
    public bool useFollowFullRotationClamp;
    /// <summary>x limits the negative side, y the positive one.</summary>
    public Vector2 followFullRotationClampX;
    public Vector2 followFullRotationClampY;
    public Vector2 followFullRotationClampZ;

    public bool usingWeaponRotationPoint;
    public bool usingDualWeapon;

    readonly record struct rotationPoint(Transform transform, weaponRotationPointInfo info, int direction);

    /// <summary>
    /// Starts with direction 1, because fullDirection multiplies the limited angles by this
    /// direction, and a 0 would flatten them.
    /// </summary>
    rotationPoint currentWeaponRotationPoint = new(null, null, 1);
    rotationPoint currentRightWeaponRotationPoint;
    rotationPoint currentLeftWeaponRotationPoint;

    public void setCurrentWeaponRotationPoint(Transform newWeaponRotationPoint, weaponRotationPointInfo newRotationPointInfo,
        int newRotationDirection) => currentWeaponRotationPoint = new(newWeaponRotationPoint, newRotationPointInfo, newRotationDirection);

    public void setCurrentRightWeaponRotationPoint(Transform newWeaponRotationPoint, weaponRotationPointInfo newRotationPointInfo,
        int newRotationDirection) =>
        currentRightWeaponRotationPoint = new(newWeaponRotationPoint, newRotationPointInfo, newRotationDirection);

    public void setCurrentLeftWeaponRotationPoint(Transform newWeaponRotationPoint, weaponRotationPointInfo newRotationPointInfo,
        int newRotationDirection) =>
        currentLeftWeaponRotationPoint = new(newWeaponRotationPoint, newRotationPointInfo, newRotationDirection);

    /// <summary>
    /// The two results are joined with | and not ||, so that the left point is turned in the same
    /// step even while the right one is still on its way. The flag stays set until both are at
    /// rest.
    /// </summary>
    void updateRotationPoints()
    {
        if (IKUpperBodyActive && weaponRotationPointToFollow)
        {
            followAim(usingDualWeapon ? currentRightWeaponRotationPoint : currentWeaponRotationPoint);
            if (usingDualWeapon) followAim(currentLeftWeaponRotationPoint);
        }
        else if (usingDualWeapon)
            usingWeaponRotationPoint = returnToRest(currentRightWeaponRotationPoint) | returnToRest(currentLeftWeaponRotationPoint);
        else if (currentWeaponRotationPoint.transform) usingWeaponRotationPoint = returnToRest(currentWeaponRotationPoint);
    }

    /// <summary>
    /// A point without a transform is passed over. One with a transform needs its info too, since
    /// turn reads the speed from it.
    /// </summary>
    void followAim(rotationPoint point)
    {
        if (point.transform) turn(point, followFullRotationPointDirection ? fullDirection(point.transform) : new(pitchFor(point), 0, 0));
    }

    /// <summary>False once it is there.</summary>
    static bool returnToRest(rotationPoint point)
    {
        if (!point.transform || Maths.Same(point.transform.LocalRotation, Quaternion.Identity)) return false;
        turn(point, Vector3.Zero);
        return true;
    }

    static void turn(rotationPoint point, Vector3 angles) => point.transform.LocalRotation =
        Maths.Lerp(point.transform.LocalRotation, Quaternion.Euler(angles), Time.Delta * point.info.rotationPointSpeed);

    /// <summary>
    /// Local Euler angles run from 0 to 360, so a pitch above 180 is an upward one. With 330, an up
    /// multiplier of 2 and an up clamp of 20, the angle is 30 / 2 = 15 and comes out as -15; with a
    /// clamp of 10 it would be -10. The direction may then flip the sign.
    /// </summary>
    float pitchFor(rotationPoint point)
    {
        var info = point.info;
        var pitch = weaponRotationPointToFollow.LocalEulerAngles.X;
        // An unused clamp becomes the largest float, so that reduce can limit in every case
        // without a test of its own.
        var limits = new Vector2(
            info.useRotationUpClamp ? info.rotationUpClampAmount : float.MaxValue,
            info.useRotationDownClamp ? info.rotationDownClamp : float.MaxValue);
        return reduce(pitch, pitch > 180 ? info.rotationUpPointAmountMultiplier : info.rotationDownPointAmountMultiplier,
            limits) * point.direction;
    }

    Vector3 fullDirection(Transform point)
    {
        // turn sets a local rotation, so the world direction is first brought into the space of
        // the point's parent. Without a parent the two spaces are the same.
        var parent = point.Parent ? point.Parent.Rotation : Quaternion.Identity;
        var angles = (Quaternion.Inverse(parent) * Maths.LookRotation(weaponRotationPointToFollow.Forward)).ToEuler();
        // Without the clamp the angles go out as they are: neither the divisors nor the direction
        // are applied.
        if (!useFollowFullRotationClamp) return angles;

        var divisors = followFullRotationPointMultipliers;
        return currentWeaponRotationPoint.direction * new Vector3(
            reduce(angles.X, divisors.X, followFullRotationClampX),
            reduce(angles.Y, divisors.Y, followFullRotationClampY),
            reduce(angles.Z, divisors.Z, followFullRotationClampZ));
    }

    /// <summary>From 0 to 360 to a signed, smaller angle within its limits.</summary>
    static float reduce(float angle, float divisor, Vector2 limits) => angle > 180
        ? -Maths.Clamp(Maths.Divide(360 - angle, divisor), 0, limits.X)
        : Maths.Clamp(Maths.Divide(angle, divisor), 0, limits.Y);

    /// <summary>
    /// Has to be set for the points to move at all. Clearing it by hand leaves them where they are,
    /// while updateRotationPoints clears it only after they are back at rest.
    /// </summary>
    public void setUsingWeaponRotationPointState(bool state) => usingWeaponRotationPoint = state;
    public void setUsingDualWeaponState(bool state) => usingDualWeapon = state;
    public void setFollowFullRotationPointDirectionState(bool state) => followFullRotationPointDirection = state;
    public void setUseFollowFullRotationClampState(bool state) => useFollowFullRotationClamp = state;
    public void setNewFollowFullRotationClampX(Vector2 newValue) => followFullRotationClampX = newValue;
    public void setNewFollowFullRotationClampY(Vector2 newValue) => followFullRotationClampY = newValue;
    public void setNewFollowFullRotationClampZ(Vector2 newValue) => followFullRotationClampZ = newValue;
}
