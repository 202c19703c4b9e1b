/*
 * Turns the camera it was given by running one of three routines. startShake looks up a wobble by
 * name and rocks the camera each physics step, and stopShake ends that and eases the camera back
 * to no rotation. A shake from outside overwrites the values of one listed wobble, starts it, and
 * stops it when its time is up. Rocking and resting write the same rotation, so starting one stops
 * the other.
 */
namespace Zelmar;

/// <summary>Rocks the driver's camera: a named wobble that goes on, or a shake that lasts a moment. It only ever turns it.</summary>
public class vehicleCameraShake : Component
{
    public bool headBobEnabled;
    public List<bobStates> bobStatesList = new();
    /// <summary>The wobble that shakes from outside are written into.</summary>
    public string externalForceStateName;
    /// <summary>How fast the camera comes to rest.</summary>
    public float ResetSpeed;

    public class bobStates
    {
        public string Name;
        /// <summary>Degrees, and radians a second, about each axis.</summary>
        public Vector3 eulAmount, eulSpeed;
        public float eulSmooth;
        public bool stateEnabled;
        public bool isCurrentState;
    }

    // ---- state

    public bool shakingActive;
    public bool externalShake;
    public bool vehicleActive;
    public string currentBobStateName = "";
    public float externalShakeDuration;

    bobStates playerBobState;
    Transform mainCamera;
    Routine rockCoroutine, restCoroutine, externalShakeCoroutine;

    public void getCurrentCameraTransform(Transform newCamera) => mainCamera = newCamera;
    public void setVehicleActiveState(bool state) => vehicleActive = state;

    /// <summary>A name that no wobble has means none.</summary>
    public void startShake(string shakeName)
    {
        // A wobble already running keeps going, and playerBobState stays valid for
        // setExternalShakeState.
        if (currentBobStateName == shakeName) return;
        playerBobState = null;
        foreach (var state in bobStatesList)
            if (state.isCurrentState = state.Name == shakeName) playerBobState = state;
        if (playerBobState == null)
        {
            // Ends the former wobble; the null left in playerBobState makes setExternalShakeState
            // give up too.
            if (shakingActive) stopShake();
            return;
        }
        currentBobStateName = shakeName;
        shakingActive = true;
        StopRoutine(restCoroutine);
        StopRoutine(rockCoroutine);
        rockCoroutine = StartRoutine(rock(playerBobState));
    }

    IEnumerator rock(bobStates wobble)
    {
        while (true)
        {
            // Checked on each step, so the flags can be switched while the routine runs; it idles
            // until they allow it.
            if (mainCamera && headBobEnabled && wobble.stateEnabled)
            {
                var phase = wobble.eulSpeed * Time.Now;
                // At phase 0 the sines are 0 and the cosine is 1, so an eulAmount of (2, 1, 0)
                // gives a target of (0, 1, 0).
                var eulTarget = new Vector3(MathF.Sin(phase.X), MathF.Cos(phase.Y), MathF.Sin(phase.Z)) * wobble.eulAmount;
                mainCamera.LocalRotation =
                    Maths.Lerp(mainCamera.LocalRotation, Quaternion.Euler(eulTarget), Time.PhysicsStep * wobble.eulSmooth);
            }
            yield return Wait.PhysicsStep;
        }
    }

    public void stopShake()
    {
        // Read before it is cleared, so that a second stop does not start another return to rest.
        var wasShaking = shakingActive;
        currentBobStateName = "";
        shakingActive = false;
        StopRoutine(rockCoroutine);
        if (!wasShaking || !mainCamera) return;
        StopRoutine(restCoroutine);
        restCoroutine = StartRoutine(comeToRest());
    }

    IEnumerator comeToRest()
    {
        // The start is fixed, so the return is even: a ResetSpeed of 2 takes half a second. It
        // breaks off when the vehicle is no longer active.
        var from = mainCamera.LocalRotation;
        for (var share = 0f; share < 1 && vehicleActive && mainCamera;)
        {
            share += Time.Delta * ResetSpeed;
            mainCamera.LocalRotation = Maths.Lerp(from, Quaternion.Identity, share);
            yield return null;
        }
    }

    public void setExternalShakeState(externalShakeInfo shake)
    {
        startShake(externalForceStateName);
        if (playerBobState is not { } wobble) return;
        // rock reads this same object on each step, so new values take effect even if the wobble
        // was already running.
        wobble.eulAmount = shake.shakeRotation;
        wobble.eulSpeed = shake.shakeRotationSpeed;
        wobble.eulSmooth = shake.shakeRotationSmooth;
        externalShakeDuration = shake.shakeDuration;
        setExternalShakeDuration();
    }

    public void setExternalShakeDuration()
    {
        externalShake = true;
        // A new shake starts the time afresh: one of 1 second, hit again after 0.6, ends at 1.6.
        StopRoutine(externalShakeCoroutine);
        externalShakeCoroutine = StartRoutine(countDown());

        IEnumerator countDown()
        {
            yield return Wait.Seconds(externalShakeDuration);
            externalShake = false;
            stopShake();
        }
    }
}
