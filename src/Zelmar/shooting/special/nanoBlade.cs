/*
 * Hangs itself on the limb nearest to it, or on what else was hit, then deals the shot's damage.
 */
namespace Zelmar;

/// <summary>Lodges in the nearest limb, and passes through the dead.</summary>
public class nanoBlade : specialProjectile
{
    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        // flyOn gives this back after the kinematic stop.
        var velocity = mainRigidbody.Velocity;
        setKinematicState(true);

        var ragdoll = objectToDamage.GetComponent<ragdollActivator>();
        if (ragdoll && ragdoll.bodyParts.Count > 0)
        {
            Transform.SetParent(ragdoll.getBodyPartsTransformList().MinBy(limb => Vector3.Distance(limb.Position, Transform.Position)));
            // Asked before strike, so a target that this very hit kills still holds the blade.
            if (applyDamage.checkIfDead(objectToDamage)) flyOn(velocity);
        }
        else
        {
            hangOnWhatWasHit();
        }
        checkProjectilesParent();
        strike(kills: shot.killInOneShot);
    }
}
