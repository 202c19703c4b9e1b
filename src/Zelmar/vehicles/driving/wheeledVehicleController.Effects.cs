namespace Zelmar;

/// <summary>What is heard and seen of the ride: engine, tyres, crashes, marks on the road, smoke and flames.</summary>
public abstract partial class wheeledVehicleController
{
    const float soundDistance = 5;
    const float skidSideways = 0.25f, skidForward = 0.5f, skidSpeed = 1;

    /// <summary>Faster contacts are heard as a crash.</summary>
    public int collisionForceLimit = 5;

    public abstract class wheeledParts
    {
        /// <summary>Marks the centre of mass.</summary>
        public Transform COM;
        /// <summary>What leans.</summary>
        public SceneObject chassis;
        public SceneObject boostParticles;
        public List<ParticleSystem> normalExhaust = new(), heavyExhaust = new();

        public AudioClip engineStartClip, engineClip, engineEndClip, skidClip, hornClip;
        public AudioClip[] crashClips = [];
        public AudioSource engineStartAudio, engineAudio, skidAudio, crashAudio, gearShiftingSound, hornAudio;
        public AudioElement engineStartAudioElement = new(), engineAudioElement = new(), engineEndAudioElement = new();
        public AudioElement skidAudioElement = new(), hornAudioElement = new();
        public List<AudioElement> crashAudioElements = new();
    }

    readonly List<ParticleSystem> boostingParticles = new();

    // ---- sounds

    public override void InitializeAudioElements()
    {
        var own = parts;
        own.engineStartAudioElement.takeOver(own.engineStartClip, own.engineStartAudio);
        own.engineAudioElement.takeOver(own.engineClip, own.engineAudio);
        own.engineEndAudioElement.takeOver(own.engineEndClip, own.engineAudio);
        own.skidAudioElement.takeOver(own.skidClip, own.skidAudio);
        own.hornAudioElement.takeOver(own.hornClip, own.hornAudio);
        if (own.crashClips.Length > 0) own.crashAudioElements = [.. own.crashClips.Select(static clip => new AudioElement { clip = clip })];
        foreach (var crash in own.crashAudioElements) crash.takeOver(null, own.crashAudio);
        foreach (var gear in gearsList) gear.gearShiftingAudioElement.takeOver(gear.gearShiftingClip, own.gearShiftingSound);
    }

    void prepareEngineSounds(bool loop, bool play)
    {
        setAudioState(parts.engineAudioElement, soundDistance, volume: 0, loop, play, stop: false);
        setAudioState(parts.skidAudioElement, soundDistance, volume: 0, loop, play, stop: false);
        setAudioState(parts.engineStartAudioElement, soundDistance, volume: 0.7f, loop: false, play, stop: false);
    }

    void playOnce(AudioElement sound, float volume) => setAudioState(sound, soundDistance, volume, loop: false, play: true, stop: false);

    public override void pressHorn()
    {
        base.pressHorn();
        playOnce(parts.hornAudioElement, volume: 1);
    }

    public override void setCollisionDetected(Contact collision)
    {
        if (collision.Collider.SceneObject.Tag != "Player" && collision.RelativeVelocity.Length() > collisionForceLimit &&
            parts.crashAudioElements.Count > 0) playOnce(Chance.Pick(parts.crashAudioElements), volume: 1);
    }

    protected void updateEngineSound(float throttle)
    {
        var (source, engine) = (parts.engineAudio, drivetrain);
        if (!source || vehicleDestroyed) return;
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
        var squeals = anyOnGround && slips(sideways, MathF.Max(frontForward, rearForward)) && mainRigidbody.Velocity.Length() > skidSpeed;
        source.Volume = Maths.Clamp01(squeals ? sideways + (frontForward + rearForward) * 0.25f
            : source.Volume - Time.Delta * (anyOnGround ? 1 : 10));
    }

    static bool slips(float sideways, float forward) => sideways > skidSideways || forward > skidForward;

    // ---- marks and smoke

    /// <summary>Also finds out whether any wheel is on the ground.</summary>
    protected void updateTyres()
    {
        var velocity = mainRigidbody.Velocity;
        anyOnGround = false;
        for (var i = 0; i < wheels.Count; i++)
        {
            var wheel = wheels[i];
            anyOnGround |= wheel.wheelCollider.GetGroundHit(out var hit);
            var sideways = wheel.wheelSlipAmountSideways = MathF.Abs(hit.SidewaysSlip);
            var forward = wheel.wheelSlipAmountForward = MathF.Abs(hit.ForwardSlip);
            var skids = slips(sideways, forward) && velocity.Length() > skidSpeed;

            // the hit is a step old, and the wheel will be a step farther when it is drawn
            wheel.lastSkidmark = !skids || !skidMarksManager ? -1 : skidMarksManager.AddSkidMark(
                hit.Point + Maths.ProjectOnPlane(velocity, hit.Normal) * (2 * Time.Delta), hit.Normal, forward / 2.5f + sideways * 0.5f,
                wheel.lastSkidmark);
            emit(wheel.wheelParticleSystem, skids);
        }
    }

    /// <param name="speed">Below it the engine puffs; above it, it smokes under throttle.</param>
    protected void updateExhausts(float speed, float throttle)
    {
        foreach (var pipe in parts.normalExhaust) emit(pipe, isTurnedOn && currentSpeed < speed);
        foreach (var pipe in parts.heavyExhaust) emit(pipe, isTurnedOn && currentSpeed > speed && motorInput > throttle);
    }

    /// <summary>For one that has come to rest, or to its end.</summary>
    protected void stopSmoke()
    {
        for (var i = 0; i < wheels.Count; i++) emit(wheels[i].wheelParticleSystem, false);
        foreach (var pipe in parts.normalExhaust) emit(pipe, false);
        foreach (var pipe in parts.heavyExhaust) emit(pipe, false);
        if (parts.skidAudio) parts.skidAudio.Volume = 0;
    }

    static void emit(ParticleSystem particles, bool state)
    {
        if (!particles) return;
        if (state) particles.Play();
        else particles.Stop();
    }

    void gatherBoostParticles()
    {
        if (parts.boostParticles) parts.boostParticles.GetComponentsInChildren(boostingParticles, includeInactive: true);
        foreach (var flame in boostingParticles) flame.SceneObject.SetActive(false);
    }

    public override void usingBoosting()
    {
        foreach (var flame in boostingParticles)
        {
            flame.Loop = usingBoost;
            if (!usingBoost) continue;
            flame.SceneObject.SetActive(true);
            flame.Play();
        }
    }
}
