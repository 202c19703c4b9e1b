namespace Zelmar;

/// <summary>An effect that waits until somebody starts it.</summary>
public class stopParticlesAtStart : Component
{
    public bool disableParticlesAtStartEnabled = true;
    public bool checkIfParticlesComponentAssigned = true;
    /// <summary>Also what is already in the air.</summary>
    public bool clearParticlesEnabled = true;
    public ParticleSystem mainParticleSystem;

    protected override void OnStart()
    {
        if (!disableParticlesAtStartEnabled) return;
        if (!mainParticleSystem && checkIfParticlesComponentAssigned) mainParticleSystem = GetComponentInChildren<ParticleSystem>();
        if (!mainParticleSystem) return;
        mainParticleSystem.Stop();
        if (clearParticlesEnabled) mainParticleSystem.Clear();
    }
}
