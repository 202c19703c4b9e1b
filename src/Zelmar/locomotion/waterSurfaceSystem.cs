namespace Zelmar;

/// <summary>
/// What a piece of water answers to those who float and swim in it. This one knows nothing: -1 is an unknown level or
/// density, so no water may lie at a height of exactly -1.
/// </summary>
public class waterSurfaceSystem : Component
{
    public virtual float GetWaterLevel(Vector3 worldPoint) => -1;
    public virtual Vector3 GetSurfaceNormal(Vector3 worldPoint) => Vector3.Zero;
    public virtual Vector3 getGravityForce() => Vector3.Zero;
    /// <summary>Nobody would see what floats on it move.</summary>
    public virtual bool isTooFarToBeSeen() => false;
    public virtual float getDensity() => -1;
    public virtual float CalculateVolume_Mesh(Mesh mesh, Transform trans) => -1;
    public virtual bool IsPointInsideCollider(Vector3 point, Collider collider, Bounds colliderBounds) => false;
}
