namespace Game.Content;

/// <summary>Rings when a shell's fall is broken. It watches the speed, because every contact that is listened to is garbage.</summary>
public sealed class ShellLanding : Component
{
    const float LeastAudibleFall = 1.5f;

    public weaponShellSystem Shell;

    float fallSpeed;

    protected override void OnEnable() => fallSpeed = 0;

    protected override void OnPhysicsStep()
    {
        if (!Shell) return;
        var before = fallSpeed;
        fallSpeed = -Shell.mainRigidbody.Velocity.Y;
        if (before - fallSpeed > LeastAudibleFall) Shell.audioElementHolder.Play();
    }
}
