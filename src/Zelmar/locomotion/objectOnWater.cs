namespace Zelmar;

/// <summary>Something afloat, as boats see it: they push it, turn it and make it heavier.</summary>
public abstract class objectOnWater : Component
{
    public virtual void updateExternalForces(Vector3 newValues, bool externalForcesActiveValue) { }
    public virtual bool isObjectOnWaterActive() => false;
    public virtual void updateExternalRotationForces(float rotationAmount, Vector3 rotationAxis, Vector3 externalRotationForcePoint) { }
    public virtual float getDensity() => -1;
    public virtual void setNewDensity(float newValue) { }
    public virtual void addOrRemoveDensity(float newValue) { }
}
