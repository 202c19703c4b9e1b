namespace Zelmar;

/// <summary>What is heard and seen of any vehicle: its engine, its horn, crashes, smoke and flames.</summary>
public abstract partial class vehicleController
{
    protected const float soundDistance = 5;

    /// <summary>Faster contacts are heard as a crash.</summary>
    public int collisionForceLimit = 5;

    /// <summary>What has a sound or smokes. Each kind fills in what it has.</summary>
    public abstract class engineParts
    {
        /// <summary>Marks the centre of mass.</summary>
        public Transform COM;
        /// <summary>What leans.</summary>
        public SceneObject chassis;

        public AudioClip engineStartClip, engineClip, engineEndClip, hornClip;
        public AudioClip[] crashClips = [];
        public AudioSource engineStartAudio, engineAudio, crashAudio, hornAudio;
        public AudioElement engineStartAudioElement = new(), engineAudioElement = new(), engineEndAudioElement = new();
        public AudioElement hornAudioElement = new();
        public List<AudioElement> crashAudioElements = new();

        public List<ParticleSystem> normalExhaust = new(), heavyExhaust = new(), boostingParticles = new();

        public virtual void InitializeAudioElements()
        {
            engineStartAudioElement.takeOver(engineStartClip, engineStartAudio);
            engineAudioElement.takeOver(engineClip, engineAudio);
            engineEndAudioElement.takeOver(engineEndClip, engineAudio);
            hornAudioElement.takeOver(hornClip, hornAudio);
            if (crashClips.Length > 0) crashAudioElements = [.. crashClips.Select(static clip => new AudioElement { clip = clip })];
            foreach (var crash in crashAudioElements) crash.takeOver(null, crashAudio);
        }
    }

    /// <summary>None for a kind without an engine of its own.</summary>
    protected virtual engineParts parts => null;

    // ---- sounds

    public virtual void InitializeAudioElements() => parts?.InitializeAudioElements();

    public void setAudioState(AudioElement element, float distance, float volume, bool loop, bool play, bool stop)
    {
        if (element?.audioSource is var source && source)
        {
            source.MinDistance = distance;
            source.Volume = volume;
            source.Loop = loop;
            source.SpatialBlend = 1;
        }
        if (play) AudioPlayer.Play(element, SceneObject);
        if (stop) AudioPlayer.Stop(element, SceneObject);
    }

    protected void playOnce(AudioElement sound, float volume) =>
        setAudioState(sound, soundDistance, volume, loop: false, play: true, stop: false);

    protected virtual void prepareEngineSounds(bool loop, bool play)
    {
        setAudioState(parts.engineAudioElement, soundDistance, volume: 0, loop, play, stop: false);
        setAudioState(parts.engineStartAudioElement, soundDistance, volume: 0.7f, loop: false, play, stop: false);
    }

    protected void stopEngineSounds()
    {
        AudioPlayer.Stop(parts.engineAudioElement, SceneObject);
        playOnce(parts.engineEndAudioElement, volume: 1);
    }

    protected void honk() => playOnce(parts.hornAudioElement, volume: 1);

    /// <param name="power">0 is the first of each pair, 1 the second.</param>
    protected void setEngineNote(float power, Vector2 volume, Vector2 pitch)
    {
        if (parts.engineAudio is var source && source)
        {
            source.Volume = Maths.Lerp(volume.X, volume.Y, power);
            source.Pitch = Maths.Lerp(pitch.X, pitch.Y, power);
        }
    }

    public virtual void setCollisionDetected(Contact collision)
    {
        if (parts is { crashAudioElements.Count: > 0 } own && collision.Collider.SceneObject.Tag != "Player" &&
            collision.RelativeVelocity.Length() > collisionForceLimit) playOnce(Chance.Pick(own.crashAudioElements), volume: 1);
    }

    // ---- smoke and flames

    protected static void emit(ParticleSystem particles, bool state)
    {
        if (!particles) return;
        if (state) particles.Play();
        else particles.Stop();
    }

    /// <summary>Slower than the first speed the engine puffs; faster than the second it smokes under throttle.</summary>
    protected void updateExhausts(float puffsBelow, float smokesAbove, float throttle)
    {
        foreach (var pipe in parts.normalExhaust) emit(pipe, isTurnedOn && currentSpeed < puffsBelow);
        foreach (var pipe in parts.heavyExhaust) emit(pipe, isTurnedOn && currentSpeed > smokesAbove && motorInput > throttle);
    }

    protected void stopExhausts()
    {
        foreach (var pipe in parts.normalExhaust) emit(pipe, false);
        foreach (var pipe in parts.heavyExhaust) emit(pipe, false);
    }

    protected void hideBoostFlames()
    {
        foreach (var flame in parts.boostingParticles) flame.SceneObject.SetActive(false);
    }

    /// <summary>Boost goes on, or has just ended. A flame that is no longer wanted burns out by itself.</summary>
    public virtual void usingBoosting()
    {
        if (parts == null) return;
        foreach (var flame in parts.boostingParticles)
        {
            flame.Loop = usingBoost;
            if (!usingBoost) continue;
            flame.SceneObject.SetActive(true);
            flame.Play();
        }
    }
}
