/*
 * Strikes what it meets and, if a one-shot kill leaves a dead character with a ragdoll, carries
 * the body on until a wall stops both. checkObjectDetected decides the hit; carry reparents the
 * ragdoll's root to the spear and starts a routine that calls updateSystem after each physics
 * step. The spear is then moved by its Transform, and surfaceFound ends the ride, whether a wall
 * was found or the time ran out. releaseRagdoll undoes the parenting and must run before the
 * projectile is used again, which resetProjectile sees to.
 */
namespace Zelmar;

/// <summary>Carries whom it kills along its line, and pins the body to the next wall.</summary>
public class spearProjectile : specialProjectile
{
    public LayerMask layer;
    public float rayDistance = 1;
    public float extraDistanceRaycast = 5;
    public float carryingRagdollSpeedMultiplier = 3;
    /// <summary>Metres in one physics step; 0 for no limit.</summary>
    public float maxProjectileSpeedClamp = 30;
    public float delayToDropSpearIfNotSurfaceFound = 10;
    public bool useGeneralProbabilityToKillTargets;
    /// <summary>Percent.</summary>
    public float generalProbabilityToKillTargets;
    /// <summary>Templates may set these two; the wall is found by a plain ray from the hips.</summary>
    public float capsuleCastRadius = 2;
    public Transform raycastPositionTransform;

    public bool surfaceFound, carryingRagdoll, firstSurfaceDetected;

    Vector3 previousVelocity, surfacePoint;
    Transform currentRagdollRootMotion;
    Transform previousRootParent;
    float lastTimeSpearCarryingRagdoll;
    Routine updateCoroutine;

    public void checkObjectDetected(Collider col)
    {
        if (!spendOn(col)) return;
        if (carryingRagdoll) return;
        previousVelocity = mainRigidbody.Velocity;
        setKinematicState(true);

        var currentRagdoll = objectToDamage.GetComponent<ragdollActivator>();
        if (!currentRagdoll)
        {
            hangOnWhatWasHit();
        }
        else if (currentRagdoll.bodyParts.Count > 0 && applyDamage.checkIfDead(objectToDamage))
        {
            flyOn(previousVelocity);
            currentRagdoll.setRagdollOnExternalParent(Transform);
        }
        checkProjectilesParent();

        // With a probability of 30, a draw of 45 means plain damage and a draw of 12 a kill. The
        // draw can withhold a one-shot kill but cannot grant one without killInOneShot.
        var kills = shot.killInOneShot && !(useGeneralProbabilityToKillTargets && generalProbabilityToKillTargets < Chance.Range(0, 101));
        strike(kills);
        if (kills && currentRagdoll && currentRagdoll.currentRootMotion && applyDamage.checkIfDead(objectToDamage)) carry(currentRagdoll);
    }

    void carry(ragdollActivator ragdoll)
    {
        projectilePaused = true;
        projectileUsed = false;
        carryingRagdoll = true;
        Transform.SetParent(null);
        currentRagdollRootMotion = ragdoll.currentRootMotion;
        previousRootParent = currentRagdollRootMotion.Parent;
        currentRagdollRootMotion.SetParent(Transform);
        // Kinematic, so that the root follows the spear instead of its own physics; releaseRagdoll
        // turns this off again.
        if (currentRagdollRootMotion.GetComponent<Body>() is var body && body) body.IsKinematic = true;
        ragdoll.setRagdollOnExternalParent(Transform);
        lastTimeSpearCarryingRagdoll = Time.Now;
        updateCoroutine = StartRoutine(keepCarrying());

        IEnumerator keepCarrying()
        {
            while (!surfaceFound && currentRagdollRootMotion)
            {
                yield return Wait.PhysicsStep;
                updateSystem();
            }
        }
    }

    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);

    public void updateSystem()
    {
        if (!carryingRagdoll || surfaceFound || !currentRagdollRootMotion) return;
        // Asked only until the first success, since wallWithin overwrites the point on a miss too.
        if (!firstSurfaceDetected) firstSurfaceDetected = wallWithin(extraDistanceRaycast, out surfacePoint);

        var left = firstSurfaceDetected ? Vector3.Distance(currentRagdollRootMotion.Position, surfacePoint) : float.PositiveInfinity;
        surfaceFound = left < rayDistance || wallWithin(rayDistance, out _);

        // Slower near the wall, so that a step is less likely to overshoot it: at 20 m/s, a
        // multiplier of 3 and steps of 0.02 s the spear moves 1.2 m a step, and near the wall 0.4
        // m.
        var multiplier = left < extraDistanceRaycast ? MathF.Min(carryingRagdollSpeedMultiplier, 1) : carryingRagdollSpeedMultiplier;
        var speed = previousVelocity.Length() * multiplier;
        var step = speed * Time.Delta;
        Transform.Position += Transform.Forward * (maxProjectileSpeedClamp == 0 ? step : MathF.Min(step, maxProjectileSpeedClamp));

        if (Time.Now <= lastTimeSpearCarryingRagdoll + delayToDropSpearIfNotSurfaceFound) return;
        // No wall came in time: this ends the routine, and gravity and a last push take over the
        // spear.
        surfaceFound = true;
        setKinematicState(false);
        setUseGravityState(true);
        mainRigidbody.AddForce(Transform.Forward * speed);
    }

    bool wallWithin(float metres, out Vector3 point)
    {
        var ahead = new Ray(currentRagdollRootMotion.Position, Transform.Forward);
        var found = weaponAids.castPast(objectToDamage, ahead, layer, out var hit, metres); // past the victim's own limbs
        point = hit.Point;
        // What has a Body can move and is no wall. Just the one hit is tested, so a loose crate
        // hides the wall behind it.
        return found && !hit.Collider.GetComponent<Body>();
    }

    /// <summary>The body falls off the spear, which would otherwise take it along into the pool.</summary>
    public void releaseRagdoll()
    {
        stopUpdateCoroutine();
        var root = currentRagdollRootMotion;
        currentRagdollRootMotion = null;
        carryingRagdoll = false;
        // A root that now hangs elsewhere is no longer the spear's to put back.
        if (!root || root.Parent != Transform) return;

        if (!previousRootParent)
        {
            SceneObject.Destroy(root.SceneObject); // the rest of the character has gone meanwhile
            return;
        }
        root.SetParent(previousRootParent);
        if (root.GetComponent<Body>() is var body && body) body.IsKinematic = false;
    }

    public override void resetProjectile()
    {
        base.resetProjectile();
        releaseRagdoll();
        // A surfaceFound left over would end the next ride before its first step.
        surfaceFound = firstSurfaceDetected = false;
    }
}
