/*
 * Works out the force of the wind on the boat and lets the throttle axis turn the sail. While
 * checkWindState is set, vehicleUpdate calls turnSail each frame and vehicleFixedUpdate calls sail
 * each physics step, where it takes the place of the motor. sail multiplies the wind by what the
 * sail catches and by how well the bow follows it, and leaves the result in forceToApply for
 * handOver to smooth and pass on. Without a wind state object no wind is felt.
 */
namespace Zelmar;

/// <summary>Under sail: the wind drives the boat, and the throttle turns the sail.</summary>
public partial class boatController
{
    /// <summary>
    /// Chooses between sail and motor: while true, the motor gives no force.
    /// </summary>
    public bool checkWindState;
    public bool sailActive;
    public bool ignoreWindForcesIfNotDrivingBoat;
    public bool addWindForceIfSailNotActive;
    /// <summary>
    /// Without a sail set the hull takes this share of the wind, whatever way the boat points.
    /// </summary>
    public float windForceMultiplierIfSailNotActive = 0.5f;
    public windOnObjectState mainWindOnObjectState;

    /// <summary>The sail, and what measures it against the wind.</summary>
    public Transform sailTransform, sailDirectionTransform;
    /// <summary>Newtons, for each unit of wind.</summary>
    public float sailWindSpeedMultiplier;
    /// <summary>Degrees to either side, and in a sixtieth of a second.</summary>
    public float sailRotationClamp, sailRotationAmount;
    public float sailRotationSpeed;

    /// <summary>Pointing further away from the wind than this, it is driven less and less.</summary>
    public bool checkBoatOrientationOnWind;
    public float maxAngleToReduceSpeedOnIncorrectWindDirection, reduceSpeedOnIncorrectWindDirectionMultiplier;

    public bool showWindDirectionObject;
    public Transform windDirectionTransform;
    public float windDirectionRotationSpeed;

    public EventList eventOnActiveWindDetection = new(), eventOnDeactiveWindDetection = new();
    public EventList eventOnActiveSail = new(), eventOnDeactiveSail = new();

    // ---- state

    /// <summary>The share of the wind that the sail catches.</summary>
    public float windAirSpeedMultiplier;
    /// <summary>
    /// windAngle carries a sign for the side, regularWindAngle is the plain 0 to 180 degrees.
    /// </summary>
    public float windAngle, regularWindAngle;
    public bool sailLookingRight;
    public float boatAngleWithWind, reducedSpeedOnIncorrectWindMultiplier;
    /// <summary>
    /// The angle asked for; the sail itself follows it with a delay.
    /// </summary>
    float currentSailYAxisAngle;

    void turnSail()
    {
        // Any push counts in full: 0.2 turns the sail as fast as 1.
        var wish = rawAxisValues.Y > 0 ? 1 : rawAxisValues.Y < 0 ? -1 : 0;
        currentSailYAxisAngle = Maths.Clamp(currentSailYAxisAngle + wish * sailRotationAmount * ZLM_Utils.nominalFrames,
            -sailRotationClamp, sailRotationClamp);
        if (sailTransform)
            sailTransform.LocalRotation = Maths.Lerp(sailTransform.LocalRotation, Quaternion.Euler(0, currentSailYAxisAngle, 0),
                sailRotationSpeed * Time.Delta);
    }

    void sail()
    {
        // Starting from zero means that a windless step asks for no force, and handOver lets the
        // old one die away.
        forceToApply = Vector3.Zero;
        var feelsWind = mainWindOnObjectState && mainWindOnObjectState.isWindDetected() && (driving || !ignoreWindForcesIfNotDrivingBoat);
        var wind = feelsWind ? mainWindOnObjectState.getwindDirection() : Vector3.Zero;
        // Stands before the early return so that the pointer can swing to its rest, straight up,
        // when the wind is gone.
        if (showWindDirectionObject && windDirectionTransform && (sailActive || !feelsWind))
            windDirectionTransform.Rotation = Maths.Lerp(windDirectionTransform.Rotation,
                Maths.LookRotation(feelsWind ? wind : Vector3.Up, Vector3.Up), Time.Delta * windDirectionRotationSpeed);
        if (!feelsWind) return;

        var force = mainWindOnObjectState.getWindForce();
        if (sailActive) forceToApply = wind * (caughtBySail(wind) * force * sailWindSpeedMultiplier * heading(wind));
        else if (addWindForceIfSailNotActive) forceToApply = wind * (force * windForceMultiplierIfSailNotActive);
    }

    float caughtBySail(Vector3 wind)
    {
        // The clamp is a divisor below, so 0 has to leave here.
        if (!sailDirectionTransform || sailRotationClamp == 0) return 0;
        windAngle = Maths.SignedAngle(wind, sailDirectionTransform.Forward, sailDirectionTransform.Up);
        regularWindAngle = Maths.Angle(wind, sailDirectionTransform.Forward);
        // Euler angles run from 0 to 360, so 180 and more stands for a turn to the negative side.
        sailLookingRight = sailTransform && sailTransform.LocalEulerAngles.Y >= 180;
        // The two cases differ at exactly 90 degrees.
        var ahead = sailLookingRight ? MathF.Abs(windAngle) < 90 : MathF.Abs(windAngle) <= 90;
        var off = ahead ? sailRotationClamp - regularWindAngle : regularWindAngle - sailRotationClamp;
        // With a clamp of 60, a sail 15 degrees off the wind's course catches (60 - 15) / 60 =
        // 0.75, at 60 nothing, and at 120, counted from behind, the full 1.
        return windAirSpeedMultiplier = Maths.Clamp01(off / sailRotationClamp);
    }

    /// <summary>The further the bow points away from where the wind goes, the weaker.</summary>
    float heading(Vector3 wind)
    {
        boatAngleWithWind = MathF.Abs(Maths.SignedAngle(wind, Transform.Forward, Transform.Up));
        // Full force up to the limit. Beyond it, 90 degrees with a multiplier of 0.8 leaves (1 -
        // 0.5) * 0.8 = 0.4, so the force may drop in a step at the limit.
        return reducedSpeedOnIncorrectWindMultiplier =
            !checkBoatOrientationOnWind || boatAngleWithWind <= maxAngleToReduceSpeedOnIncorrectWindDirection ? 1
            : (1 - boatAngleWithWind / 180) * reduceSpeedOnIncorrectWindDirectionMultiplier;
    }

    // ---- switches

    public void inputToggleWindCheckState()
    {
        // The driver's button asks for a driver; setWindCheckState can be called without one.
        if (driving) setWindCheckState(!checkWindState);
    }

    public void setWindCheckState(bool state)
    {
        // Set before the event, so that listeners already find the new value.
        checkWindState = state;
        (state ? eventOnActiveWindDetection : eventOnDeactiveWindDetection).Invoke();
    }

    public void inputToggleSailActive()
    {
        if (driving) setSailActiveState(!sailActive);
    }

    /// <summary>
    /// Shows in the force only while checkWindState is on, since sail does not run otherwise.
    /// </summary>
    public void setSailActiveState(bool state)
    {
        sailActive = state;
        (state ? eventOnActiveSail : eventOnDeactiveSail).Invoke();
    }
}
