/*
 * Adds two settings that only firearms have to a projectile's description, after the base class
 * has written its share.
 */
namespace Zelmar;

/// <summary>What only a firearm tells its projectiles.</summary>
public partial class weaponInfo
{
    public override void describeShot(projectileInfo shot)
    {
        base.describeShot(shot);
        shot.setProjectileMeshRotationToFireRotation = setProjectileMeshRotationToFireRotation;
        shot.allowDamageForProjectileOwner = allowDamageForProjectileOwner;
    }
}
