/*
 * Takes the craft up and down and runs what goes with it: gear, wings, trails, flames and the mark
 * on the ground. One button leads to landingOrTakeOffAirCraft, which lands, cuts the engines or
 * starts them, depending on enginesOn and canLand. A leap from the ground goes through the rise
 * routine, while a craft already in the air goes straight to beginFlight. lookForGround supplies
 * canLand and hit, which land then relies on. A running routine is stopped before its successor
 * starts, so that two do not pull at the same values.
 */
namespace Zelmar;

/// <summary>Taking off and landing, with wings, gear, trails and flames.</summary>
public partial class airCraftController
{
    /// <summary>Filled from what lies below the exhausts.</summary>
    public List<exhaustsParticlesInfo> exhaustParticles = new();

    public class exhaustsParticlesInfo
    {
        public ParticleSystem particles;
        /// <summary>At full speed.</summary>
        public float startSpeed;
        /// <summary>
        /// The eased value, kept here so the flame grows and shrinks gradually.
        /// </summary>
        public float currentSpeed;
    }

    /// <summary>
    /// Describes a surface only while canLand is true; read it under that condition.
    /// </summary>
    RaycastHit hit;
    Routine placeCoroutine, stopCoroutine, trailsCoroutine;

    // ---- up and down

    public void landingOrTakeOffAirCraft()
    {
        if (!enginesOn) riseOrResume();
        else
        {
            stopSteering();
            // a take-off that is cut short must not start the engines again
            StopRoutine(placeCoroutine);
            // With no ground in reach only the engines and trails go. Gear and gravity stay as
            // they are, and the next press picks the flight up again through riseOrResume.
            if (canLand) land();
            else
            {
                enginesOn = false;
                fadeTrails(false);
            }
        }
    }

    void land()
    {
        landing = true;
        takeOff = false;
        StopRoutine(stopCoroutine);
        stopCoroutine = StartRoutine(stop());
        silence();
        endFlight();
        pauseGravity(false);
        // hit is the one from the last lookForGround, and canLand vouches for it.
        if (settings.rotateToSurfaceInLand && mainVehicleGravityControl) mainVehicleGravityControl.rotateVehicleToLandSurface(hit.Normal);
        fadeTrails(false);
    }

    /// <summary>In the air the engines catch at once.</summary>
    void riseOrResume()
    {
        // Otherwise the braking routine could eat up the leap.
        StopRoutine(stopCoroutine);
        pauseGravity(true);
        // A craft without gravity control is taken to stand on the ground and has to leap.
        if (mainVehicleGravityControl && !mainVehicleGravityControl.OnGround)
        {
            // After a take-off the gear is folded already; playing the clip again would snap it
            // back to its start.
            if (!takeOff) foldGear();
            beginFlight();
            return;
        }
        // A second press on the ground must not add a second leap while the first still waits.
        if (placeCoroutine is { IsRunning: true }) return;
        landing = false;
        takeOff = true;
        // Starts silent; updateFlightSounds sets the volume once the engines run.
        setAudioState(vehicleParts.windAudioElement, soundDistance, volume: 0, loop: true, play: true, stop: false);
        prepareEngineSounds(loop: true, play: true);
        placeCoroutine = StartRoutine(rise());
    }

    IEnumerator rise()
    {
        // An impulse of force times mass changes the speed by extraTakeOffForce whatever the mass:
        // 10 gives 10 m/s.
        mainRigidbody.AddForce(Transform.Up * (settings.extraTakeOffForce * mainRigidbody.Mass), ForceMode.Impulse);
        foldGear();
        yield return Wait.Seconds(settings.waitTimeToTakeOff);
        beginFlight();
    }

    IEnumerator stop()
    {
        while (mainRigidbody.Velocity.Length() > 0.1f && !enginesOn)
        {
            mainRigidbody.Velocity = Maths.Lerp(mainRigidbody.Velocity, Vector3.Zero, 2 * Time.Delta);
            yield return null;
        }
    }

    void beginFlight()
    {
        foreach (var exhaust in exhaustParticles)
        {
            // gatherExhausts switched the object off, so it has to be active before Play.
            exhaust.particles.SceneObject.SetActive(true);
            exhaust.particles.Loop = true;
            exhaust.particles.Play();
        }
        // From the next physics step on, this lets fly run for a driven craft.
        enginesOn = true;
        // it flies on from the speed that it has
        airCraftVelocity = mainRigidbody.Velocity;
        // Aeroplane flight needs gravity for its lift to work against; the other way sets the
        // velocity itself.
        if (realisticMovements) pauseGravity(false);
        fadeTrails(true);
    }

    void endFlight()
    {
        // Flames that no longer loop burn out instead of vanishing.
        foreach (var exhaust in exhaustParticles) exhaust.particles.Loop = false;
        enginesOn = false;
        // The two clips run opposite ways: forward folds the gear, but brings the wings to the
        // pose that OnStart gives a parked craft.
        play(vehicleParts.landingGear, settings.landingGearAnimation, forward: false);
        play(vehicleParts.wings, settings.wingsAnimation, forward: true);
    }

    void pauseGravity(bool state)
    {
        if (mainVehicleGravityControl) mainVehicleGravityControl.pauseDownForce(state);
    }

    // ---- where it can land

    void lookForGround()
    {
        var from = vehicleParts.landMarkRaycasPosition;
        // The ray follows the craft's own down, so a steep bank can lose the ground beneath it.
        canLand = from && Physics.Raycast(from.Position, -Transform.Up, out hit, settings.distanceToLand, settings.layer,
            hitTriggers: false);
        if (settings.useLandMark && vehicleParts.landMark is var mark && mark)
        {
            mark.SetActive(canLand);
            if (canLand) showLandMark(mark.Transform);
        }
        if (!interfaceInfo) return;
        interfaceInfo.shipCanLand(canLand);
        interfaceInfo.shipEnginesState(enginesOn);
    }

    void showLandMark(Transform mark)
    {
        // Lifted 0.2 along the normal to keep it clear of the surface, and turned to the craft's
        // heading as laid on that surface.
        mark.SetPositionAndRotation(hit.Point + hit.Normal * 0.2f,
            Maths.LookRotation(Vector3.Cross(Transform.Right, hit.Normal), hit.Normal));
        if (mark.ChildCount > 0) mark.GetChild(0).Rotate(Vector3.Up, 100 * Time.Delta);
    }

    // ---- wings, gear, trails and flames

    void foldGear()
    {
        play(vehicleParts.landingGear, settings.landingGearAnimation, forward: true);
        play(vehicleParts.wings, settings.wingsAnimation, forward: false);
    }

    /// <summary>
    /// Backwards means starting at the end with speed -1: a clip of 3 seconds starts at 3 and runs
    /// to 0. A missing part, player or clip is passed over.
    /// </summary>
    void play(SceneObject part, string clip, bool forward)
    {
        var player = settings.useAnimations && part ? part.GetComponent<ClipPlayer>() : null;
        if (!player || player[clip] is not { } state) return;
        player.Play(clip);
        (state.Speed, state.Time) = forward ? (1, 0) : (-1, state.Length);
    }

    void fadeTrails(bool shown)
    {
        StopRoutine(trailsCoroutine);
        if (vehicleParts.trails.Count > 0) trailsCoroutine = StartRoutine(fade());

        IEnumerator fade()
        {
            // Lasts about a second. The growing factor works on the length already reached, so the
            // change comes early: at 60 frames a second over four fifths is done after a quarter
            // of a second.
            for (var time = 0f; time < 1;)
            {
                time += Time.Delta;
                foreach (var trail in vehicleParts.trails)
                    if (trail) trail.Length = Maths.Lerp(trail.Length, shown ? settings.trailsTime : 0, time);
                yield return null;
            }
        }
    }

    void gatherExhausts()
    {
        if (!vehicleParts.exhausts) return;
        // The speeds are noted before the loop below sets them to 0; a second call would note the
        // zeros.
        exhaustParticles = [.. vehicleParts.exhausts.GetComponentsInChildren<ParticleSystem>(includeInactive: true)
            .Select(static flame => new exhaustsParticlesInfo { particles = flame, startSpeed = flame.StartSpeed })];
        foreach (var exhaust in exhaustParticles)
        {
            exhaust.particles.StartSpeed = 0;
            exhaust.particles.SceneObject.SetActive(false);
        }
    }

    void updateExhaustSpeeds()
    {
        var extra = usingBoost ? 0.5f * boostInput : 0;
        foreach (var exhaust in exhaustParticles)
        {
            var wanted = Maths.Divide(currentSpeed, nonRealisticSettings.maxForwardSpeed) * exhaust.startSpeed + extra;
            // With a startSpeed of 10 and a top speed of 50, 25 m/s aims at 5, and 200 m/s is held
            // at 10. Boost raises both the aim and the ceiling by half of boostInput.
            exhaust.currentSpeed = Maths.Lerp(exhaust.currentSpeed, Maths.Clamp(wanted, 0, exhaust.startSpeed + extra), 5 * Time.Delta);
            exhaust.particles.StartSpeed = exhaust.currentSpeed;
        }
    }
}
