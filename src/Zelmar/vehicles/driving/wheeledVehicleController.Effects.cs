/*
 * Drives the sound and particles of a wheeled vehicle from its revolutions and the slip of its
 * tyres. InitializeAudioElements ties clips to sources, and prepareEngineSounds sets the engine
 * and skid loops to zero volume, from which updateEngineSound and updateSkidSound raise them.
 * updateTyres reads the ground contacts and sets anyOnGround, which updateSkidSound relies on.
 */
namespace Zelmar;

/// <summary>What is heard and seen of the ride: engine, tyres, crashes, marks on the road, smoke and flames.</summary>
public abstract partial class wheeledVehicleController
{
    const float skidSideways = 0.25f, skidForward = 0.5f, skidSpeed = 1;

    public abstract class wheeledParts : engineParts
    {
        /// <summary>The flames of its boost lie below it.</summary>
        public SceneObject boostParticles;
        public AudioClip skidClip;
        public AudioSource skidAudio, gearShiftingSound;
        public AudioElement skidAudioElement = new();

        public override void InitializeAudioElements()
        {
            base.InitializeAudioElements();
            skidAudioElement.takeOver(skidClip, skidAudio);
        }
    }

    // ---- sounds

    public override void InitializeAudioElements()
    {
        base.InitializeAudioElements();
        // The gears share one source, each with its own clip.
        foreach (var gear in gearsList) gear.gearShiftingAudioElement.takeOver(gear.gearShiftingClip, parts.gearShiftingSound);
    }

    protected override void prepareEngineSounds(bool loop, bool play)
    {
        base.prepareEngineSounds(loop, play);
        // Silent at first; updateSkidSound raises the volume once the tyres slip.
        setAudioState(parts.skidAudioElement, soundDistance, volume: 0, loop, play, stop: false);
    }

    public override void pressHorn()
    {
        base.pressHorn();
        honk();
    }

    protected void updateEngineSound(float throttle)
    {
        var (source, engine) = (parts.engineAudio, drivetrain);
        // A wreck is left alone, or the easing below would bring back the volume that
        // disableVehicle set to zero.
        if (!source || vehicleDestroyed) return;
        // With 1000 to 6000 revolutions, the pitch is about 1.05 at the bottom and 1.76 at the
        // top.
        var pitch = Maths.Lerp(1, 2, Maths.Divide(currentRPM - engine.minRPM / 1.5f, engine.minRPM + engine.maxRPM));
        source.Volume = Maths.Lerp(source.Volume, Maths.Clamp(throttle, 0.35f, 0.85f), 5 * Time.Delta);
        source.Pitch = Maths.Lerp(source.Pitch, pitch, 5 * Time.Delta);
    }

    protected void updateSkidSound(float sideways, float frontForward, float rearForward)
    {
        var source = parts.skidAudio;
        if (!source) return;
        sideways = MathF.Abs(sideways);
        frontForward = MathF.Abs(frontForward);
        rearForward = MathF.Abs(rearForward);
        // The worse of the two axles decides whether it squeals, while both add to the volume
        // below.
        var squeals = anyOnGround && slips(sideways, MathF.Max(frontForward, rearForward)) && mainRigidbody.Velocity.Length() > skidSpeed;
        // Sideways 0.4 with 0.2 and 0.6 forward gives 0.6. Without a squeal, full volume fades in
        // one second on the ground and in a tenth of that in the air.
        source.Volume = Maths.Clamp01(squeals ? sideways + (frontForward + rearForward) * 0.25f
            : source.Volume - Time.Delta * (anyOnGround ? 1 : 10));
    }

    /// <summary>
    /// Shared by sound, marks and smoke, so that they agree on what a slide is.
    /// </summary>
    static bool slips(float sideways, float forward) => sideways > skidSideways || forward > skidForward;

    // ---- marks and smoke

    /// <summary>Also finds out whether any wheel is on the ground.</summary>
    protected void updateTyres()
    {
        var velocity = mainRigidbody.Velocity;
        // Cleared first, since the loop can only set it.
        anyOnGround = false;
        for (var i = 0; i < wheels.Count; i++)
        {
            var wheel = wheels[i];
            anyOnGround |= wheel.wheelCollider.GetGroundHit(out var hit);
            var sideways = wheel.wheelSlipAmountSideways = MathF.Abs(hit.SidewaysSlip);
            var forward = wheel.wheelSlipAmountForward = MathF.Abs(hit.ForwardSlip);
            // A mark also needs speed, and takes the index of the wheel's previous one; -1 breaks
            // the chain, so that separate slides aren't joined.
            var slides = slips(sideways, forward);

            // the hit is a step old, and the wheel will be a step farther when it is drawn
            wheel.lastSkidmark = !slides || velocity.Length() <= skidSpeed || !skidMarksManager ? -1 : skidMarksManager.AddSkidMark(
                hit.Point + Maths.ProjectOnPlane(velocity, hit.Normal) * (2 * Time.Delta), hit.Normal, forward / 2.5f + sideways * 0.5f,
                wheel.lastSkidmark);
            // Smoke needs no speed, so wheels spinning on the spot smoke too.
            emit(wheel.wheelParticleSystem, slides);
        }
    }

    /// <summary>For one that has come to rest, or to its end.</summary>
    protected void stopSmoke()
    {
        for (var i = 0; i < wheels.Count; i++) emit(wheels[i].wheelParticleSystem, false);
        stopExhausts();
        // Set at once, because the fade in updateSkidSound needs further calls.
        if (parts.skidAudio) parts.skidAudio.Volume = 0;
    }

    void gatherBoostParticles()
    {
        // Replaces the listed flames when a parent object is given; inactive children count, as
        // flames are switched off until boost.
        if (parts.boostParticles) parts.boostingParticles =
            [.. parts.boostParticles.GetComponentsInChildren<ParticleSystem>(includeInactive: true)];
        // Comes after the gathering, so that the flames just found are hidden too.
        hideBoostFlames();
    }
}
