namespace Game.Content;

/// <summary>
/// Something may be waiting for it. Lost in the sea, in a pit or in the sky, from where nobody carries it away, it lies where it lay first.
/// </summary>
public sealed class ComesBack : Component
{
    /// <summary>Metres: just below the sea, and deeper than any floor.</summary>
    const float Lost = -1.5f;

    Vector3 home;

    public bool IsLost => Transform.Position.Y is < Lost or > SafetyNet.Top;

    protected override void OnStart() => home = Transform.Position;

    /// <summary>Not out of somebody's hands.</summary>
    public void Return()
    {
        var (body, hold) = (GetComponent<Body>(), GetComponent<grabbedObjectState>());
        if (!body || body.IsKinematic || hold && hold.isGrabbed()) return;
        if (GetComponent<artificialObjectGravity>() is var own && own) own.removeGravity();
        Transform.Position = home;
        body.Velocity = body.AngularVelocity = Vector3.Zero;
    }
}
