/*
 * Passes particle hits on to event listeners, with the point of the first hit, the object hit, or
 * both. Each report from the engine goes through the switches, the layer filter and the optional
 * limit in OnParticleHit before an event is raised. A missing particle system silences the
 * component.
 */
namespace Zelmar;

/// <summary>Tells where the particles of a spray, beam or flame hit, and what.</summary>
public class particleCollisionDetection : Component
{
    public bool detectionEnabled = true;

    public bool useLayermaskOnObjectsDetected;
    public LayerMask layermaskToCheck;

    /// <summary>Reports so many hits in all, then none.</summary>
    public bool useCollisionMaxAmount;
    public int collisionMaxAmount;
    /// <summary>
    /// Goes up by one for each call that passes the filters, however many particles hit: a call
    /// with five hits still adds one.
    /// </summary>
    public int currentCollisionCounter;

    public ParticleSystem mainParticleSystem;
    public bool debugCollisionPrintActive;

    public bool useEventOnCollision = true;
    /// <summary>Gets the point of the first particle.</summary>
    public eventParameters.eventToCallWithVector3 eventOnCollision = new();
    public bool useEventOnCollisionWithGameObject;
    public eventParameters.eventToCallWithGameObject eventOnCollisionWithGameObject = new();

    protected override void OnParticleHit(SceneObject other)
    {
        if (!detectionEnabled || !mainParticleSystem) return;
        var hits = mainParticleSystem.HitsOn(other);
        if (debugCollisionPrintActive) Log.Write(hits.Count);
        if (hits.Count < 1) return;
        // Stands before the counting, so objects on other layers don't use up the limit.
        if (useLayermaskOnObjectsDetected && !layermaskToCheck.Has(other.Layer)) return;
        if (useCollisionMaxAmount)
        {
            // With a limit of 3, calls that find 0, 1 and 2 go through; the next finds 3 and
            // stops.
            if (currentCollisionCounter >= collisionMaxAmount) return;
            currentCollisionCounter++;
        }

        var point = hits[0].Point;
        if (useEventOnCollision) eventOnCollision.Invoke(point);
        if (useEventOnCollisionWithGameObject) eventOnCollisionWithGameObject.Invoke(other);
        if (!debugCollisionPrintActive) return;
        Log.Write(point);
        Log.Write("Particle Collision Detected with object " + other.Name);
    }

    public void setDetectionEnabledState(bool state) => detectionEnabled = state;
}
