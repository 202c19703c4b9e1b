namespace Zelmar;

/// <summary>What only a firearm tells its projectiles.</summary>
public partial class weaponInfo
{
    public override void describeShot(projectileInfo shot)
    {
        base.describeShot(shot);
        shot.useRaycastShootDelay = useRaycastShootDelay;
        shot.raycastShootDelay = raycastShootDelay;
        shot.getDelayWithDistance = getDelayWithDistance;
        shot.delayWithDistanceSpeed = delayWithDistanceSpeed;
        shot.maxDelayWithDistance = maxDelayWithDistance;
        shot.useFakeProjectileTrails = useFakeProjectileTrails;
        shot.setProjectileMeshRotationToFireRotation = setProjectileMeshRotationToFireRotation;
        shot.allowDamageForProjectileOwner = allowDamageForProjectileOwner;
        shot.showSliceGizmo = showSliceGizmo;
        shot.activateRigidbodiesOnNewObjects = activateRigidbodiesOnNewObjects;
        shot.useGeneralProbabilitySliceObjects = useGeneralProbabilitySliceObjects;
        shot.generalProbabilitySliceObjects = generalProbabilitySliceObjects;
    }
}
