namespace Game.Content;

/// <summary>
/// Something may be waiting for it. Lost in the sea, in a pit or in the sky, from where nobody carries it away, it lies where it lay first.
/// </summary>
public sealed class ComesBack : Component
{
    /// <summary>Metres: just below the sea, and deeper than any floor.</summary>
    const float Lost = -1.5f;

    Vector3 home;
    bool hangsAtTheEdge;

    public bool IsLost => hangsAtTheEdge || Transform.Position.Y < Lost;

    protected override void OnStart() => home = Transform.Position;

    /// <summary>By its own gravity it would stay on the city's unseen bounds, high above the roofs.</summary>
    protected override void OnContactEnter(Contact contact) =>
        hangsAtTheEdge |= contact.SceneObject.Layer == Layers.IgnoreRaycast && GetComponent<artificialObjectGravity>();

    /// <summary>Not out of somebody's hands.</summary>
    public void Return()
    {
        var (body, hold) = (GetComponent<Body>(), GetComponent<grabbedObjectState>());
        if (!body || body.IsKinematic || hold && hold.isGrabbed()) return;
        if (GetComponent<artificialObjectGravity>() is var own && own) own.removeGravity();
        hangsAtTheEdge = false;
        Transform.Position = home;
        body.Velocity = body.AngularVelocity = Vector3.Zero;
    }
}
