namespace Zelmar;

/// <summary>A body that walks on any surface, as its driver's controller sees it.</summary>
public abstract class spiderControllerInterface : Component
{
    /// <summary>Off: it lets go of what it stands on.</summary>
    public virtual void setGroundcheck(bool state) { }
    public virtual void walk(Vector3 direction) { }
    public virtual void run(Vector3 direction) { }
    public virtual void turn(Vector3 goalForward) { }
    public virtual Vector3 getGroundNormal() => Vector3.Zero;

    // ---- what its camera follows

    public virtual Vector3 getCamTargetPosition() => Vector3.Zero;
    public virtual Quaternion getCamTargetRotation() => Quaternion.Identity;
    public virtual void setTargetPosition(Vector3 position) { }
    public virtual void setTargetRotation(Quaternion rotation) { }
    public virtual Transform getCameraTarget() => null;
}
