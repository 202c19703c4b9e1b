/*
 * Draws a beam from this object to whatever the vehicle's weapons aim at, and deals damage there
 * at intervals. changeLaserState switches it and notes the driver; while it is on, OnLateFrame
 * asks the weapons for the aimed point, turns the beam, places the effects and lets burn decide
 * whether a hit is due. Without a target the beam runs straight on and the effects are hidden.
 */
namespace Zelmar;

/// <summary>The beam of a vehicle's weapon. It burns what the driver aims at, past the own hull.</summary>
public class vehicleLaser : laser
{
    /// <summary>
    /// Length of the beam when nothing is hit.
    /// </summary>
    const float emptyDistance = 1000;

    public float laserDamage = 0.3f;
    /// <summary>Seconds between two hits.</summary>
    public float laserDamageRate = 0.5f;
    public bool ignoreShield;
    public int damageTypeID = -1;
    public LayerMask layer;
    public SceneObject hitParticles, hitSparks;

    public vehicleHUDManager vehicleHUD;

    public bool laserActive;
    public Vector3 laserPosition;

    SceneObject currentDriver;
    float lastTimeDamageActive;

    protected override void OnStart() => changeLaserState(laserActive);

    public void changeLaserState(bool state)
    {
        laserActive = state;
        if (lRenderer) lRenderer.Enabled = state;
        if (!state)
        {
            showHit(false);
            return;
        }
        StartRoutine(laserAnimation());
        // Switching on starts the wait afresh: at time 12 with a rate of 0.5 the first frame on a
        // target already burns.
        lastTimeDamageActive = 0;
        // Taken only when switched on. A change of driver after that counts from the next time.
        currentDriver = vehicleHUD ? vehicleHUD.getCurrentDriver() : null;
    }

    /// <summary>After the weapons have taken aim, and the vehicle has moved.</summary>
    protected override void OnLateFrame()
    {
        var weapons = vehicleHUD ? vehicleHUD.weaponsManager : null;
        // While time stands still, or without weapons to ask, the beam stays as it was.
        if (!laserActive || Time.Delta == 0 || !weapons) return;
        if (weapons.findAimed(layer, out var hit))
        {
            laserDistance = hit.Distance;
            laserPosition = hit.Point;
            // Turned before the effects and the damage, which both use this object's directions.
            Transform.LookAt(hit.Point);
            showHit(true);
            place(hit);
            burn(hit);
        }
        else
        {
            laserDistance = emptyDistance;
            // Has to come before the end point, which lies 1000 along the new forward direction.
            Transform.Rotation = Maths.LookRotation(weapons.aim.Direction);
            laserPosition = Transform.Position + Transform.Forward * emptyDistance;
            showHit(false);
        }

        if (lRenderer)
        {
            lRenderer.PointCount = 2;
            lRenderer.SetPoint(0, Transform.Position);
            lRenderer.SetPoint(1, laserPosition);
        }
        animateLaser();
    }

    void burn(RaycastHit hit)
    {
        // With 0.3 damage and a rate of 0.5 this makes at most about 0.6 a second, whatever the
        // frame rate.
        if (Time.Now <= lastTimeDamageActive + laserDamageRate) return;
        lastTimeDamageActive = Time.Now;
        // The direction points from the target back to the laser, and the point lies 0.25 behind
        // the surface that was hit.
        applyDamage.checkHealth(SceneObject, hit.Collider.SceneObject, laserDamage, -Transform.Forward, hit.Point - hit.Normal * 0.25f,
            currentDriver, damageConstant: true, searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false,
                canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID);
    }

    void showHit(bool state)
    {
        hitSparks.showIfThere(state);
        hitParticles.showIfThere(state);
    }

    void place(RaycastHit hit)
    {
        // Two hundredths of the way back to the laser, so the effect does not sit in the surface:
        // 0.2 in front of it at a distance of 10.
        if (hitParticles)
            hitParticles.Transform.SetPositionAndRotation(Maths.Lerp(hit.Point, Transform.Position, 0.02f), Quaternion.Identity);
        if (hitSparks) hitSparks.Transform.Rotation = Maths.LookRotation(hit.Normal, Transform.Up);
    }
}
