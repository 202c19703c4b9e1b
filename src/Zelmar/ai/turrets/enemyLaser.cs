/*
 * Casts a ray forward each frame, and fits the beam's length, hit effects and damage to what it
 * meets. The turret turns it on and off by activating its object, and setOwner says who is
 * answerable for the damage.
 */
namespace Zelmar;

/// <summary>A turret's beam, which burns whatever it touches.</summary>
public class enemyLaser : laser
{
    public LayerMask layer;
    /// <summary>In a sixtieth of a second.</summary>
    public float laserDamage = 0.2f;
    public bool ignoreShield;
    public int damageTypeID = -1;
    public SceneObject hitParticles;
    public SceneObject hitSparks;
    public SceneObject owner;

    const float lengthIntoNothing = 1000;

    protected override void OnStart() => StartRoutine(laserAnimation());

    protected override void OnFrame()
    {
        var touches = Physics.Raycast(Transform.Position, Transform.Forward, out var hit, layerMask: layer, hitTriggers: false);
        // Meeting nothing, the beam is still drawn, 1000 long.
        laserDistance = touches ? hit.Distance : lengthIntoNothing;
        if (hitSparks) hitSparks.SetActive(touches);
        if (hitParticles) hitParticles.SetActive(touches);
        if (touches) burn(hit);

        if (!lRenderer) return;
        lRenderer.PointCount = 2;
        lRenderer.SetPoint(1, new(0, 0, laserDistance));
        animateLaser();
    }

    void burn(in RaycastHit hit)
    {
        // Set back by 2% of the way, 0.2 at a distance of 10, to keep the particles out of the
        // surface.
        if (hitParticles)
            hitParticles.Transform.SetPositionAndRotation(Vector3.Lerp(hit.Point, Transform.Position, 0.02f), Quaternion.Identity);
        if (hitSparks) hitSparks.Transform.Rotation = Maths.LookRotation(hit.Normal);
        // While time stands still the effects are placed but nothing is hurt.
        if (Time.Delta <= 0) return;

        // The amount is a rate: 0.2 with 60 nominal frames gives 12 a second. The point lies 0.25
        // beneath the surface, inside what was hit.
        applyDamage.checkHealth(SceneObject, hit.Collider.SceneObject, laserDamage * ZLM_Utils.nominalFrames, -Transform.Forward,
            hit.Point - hit.Normal * 0.25f, owner, damageConstant: true, searchClosestWeakSpot: true, ignoreShield,
            ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false, damageReactionID: -1, damageTypeID);
    }

    public void setOwner(SceneObject newOwner) => owner = newOwner;
}
