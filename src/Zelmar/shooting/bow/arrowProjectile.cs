namespace Zelmar;

/// <summary>
/// What makes a projectile an arrow: it drops by how little it was pulled, follows its way with its nose, and sticks or bounces off.
/// Bind the projectile's <see cref="projectileSystem.objectDetectedOnImpactEvent"/> to <see cref="checkObjectDetected"/>.
/// </summary>
public class arrowProjectile : Component
{
    /// <summary>Metres short of the bone that it sticks in.</summary>
    const float restingDistance = 0.15f;
    const float closeEnough = 0.01f, longestAdjustment = 3;
    const float tumble = 10, spin = 5;

    public bool rotateArrowWithGravity = true;
    public float gravityForceRotationSpeed = 5;
    public float extraRotationAmount;
    /// <summary>Without it, the arrow is pulled down by the amount below times its drop factor.</summary>
    public bool useGravityOnArrow = true;
    public float gravityForceDownAmount = 5;

    public string movingObjectsTag = "moving";
    /// <summary>The larger, the slower it settles.</summary>
    public float adjustToSurfaceSpeed = 4;

    public bool useEventOnArrowImpact;
    public EventList eventOnArrowImpact = new();
    /// <summary>For <see cref="mainSpawnObject"/> to make the pickup.</summary>
    public EventList eventToDropArrowPickupOnBounce = new();
    public bool showDebugPrint;

    public projectileSystem mainProjectileSystem;
    public Body mainRigidbody;
    public spawnObject mainSpawnObject;

    // ---- this flight

    public bool applyArrowForces = true;
    /// <summary>The drop factor.</summary>
    public float currentArrowDownForce = 1;
    public Quaternion targetRotation = Quaternion.Identity;
    public bool checkSurfaceTypeDetected;
    public List<bowSystem.arrowSurfaceTypeInfo> arrowSurfaceTypeInfoList = new();

    Routine adjustArrowCoroutine;

    projectileSystem shot => mainProjectileSystem;

    protected override void OnEnable() => resetProjectile();

    public void resetProjectile()
    {
        applyArrowForces = true;
        currentArrowDownForce = 1;
        stopAdjustArrowToSurfaceDetectedCoroutine();
        if (Transform.Parent) Transform.SetParent(null);
    }

    public void setNewArrowDownForce(float newValue) => currentArrowDownForce = newValue;
    public void disableCheckSurfaceTypeDetected() => checkSurfaceTypeDetected = false;

    public void setArrowSurfaceTypeInfoList(List<bowSystem.arrowSurfaceTypeInfo> reactions)
    {
        arrowSurfaceTypeInfoList = reactions;
        checkSurfaceTypeDetected = true;
    }

    // ---- in the air

    protected override void OnPhysicsStep()
    {
        if (!shot) return;
        shot.disableProjectileMeshOnImpact = false;
        if (shot.currentProjectileInfo is { isSeeker: true } or { isHommingProjectile: true }) applyArrowForces = false;
        if (shot.projectileUsed || !applyArrowForces) return;

        if (!useGravityOnArrow && gravityForceDownAmount > 0)
            mainRigidbody.AddForce(Vector3.Down * (currentArrowDownForce * gravityForceDownAmount * mainRigidbody.Mass), ForceMode.Force);
        if (!rotateArrowWithGravity || gravityForceRotationSpeed <= 0 || mainRigidbody.IsKinematic) return;

        targetRotation = Maths.LookRotation(mainRigidbody.Velocity - Vector3.Up * extraRotationAmount, Vector3.Up, Transform.Rotation);
        var share = Time.Delta * gravityForceRotationSpeed * currentArrowDownForce;
        Transform.Rotation = Maths.Slerp(Transform.Rotation, targetRotation, share);
    }

    // ---- the hit

    public void checkObjectDetected(SceneObject objectToDamage)
    {
        if (showDebugPrint) Log.Write("detected " + objectToDamage.Name);
        shot.projectileUsed = shot.projectilePaused = true;
        mainRigidbody.IsKinematic = true;
        mainRigidbody.UseGravity = false;

        var attached = stickIn(objectToDamage);
        shot.checkProjectilesParent();
        if (useEventOnArrowImpact) eventOnArrowImpact.Invoke();
        // a listener of the event may have ended the flight
        if (shot.currentProjectileInfo is not { } info) return;
        info.isSeeker = info.isHommingProjectile = false;

        if (bounceOn(objectToDamage) is not { } bounce) stayIn(objectToDamage, attached);
        else if (bounce.dropArrowPickupOnBounce) becomePickup(bounce);
        else fall();
    }

    /// <summary>True when it hangs on a bone.</summary>
    bool stickIn(SceneObject thing)
    {
        var feels = applyDamage.objectCanBeDamaged(thing);
        if (feels && applyDamage.attachObjectToSurfaceFound(thing.Transform, Transform, Transform.Position, checkRagdoll: true))
            return true;

        var isDead = feels && applyDamage.checkIfDead(thing);
        if (!isDead && (thing.Tag == movingObjectsTag || thing.GetComponent<Body>()))
            applyDamage.checkParentToAssign(Transform, thing.Transform);
        return false;
    }

    void stayIn(SceneObject thing, bool attached)
    {
        var hub = thing.GetComponent<playerComponentsManager>();
        var wounds = hub ? hub.mainProjectilesOnCharacterBodyManager : thing.GetComponent<projectilesOnCharacterBodyManager>();
        if (wounds) wounds.addProjectileToCharacterBody(SceneObject);
        if (!attached) return;

        stopAdjustArrowToSurfaceDetectedCoroutine();
        adjustArrowCoroutine = StartRoutine(adjustArrowToSurfaceDetectedCoroutine());
    }

    public void stopAdjustArrowToSurfaceDetectedCoroutine() => StopRoutine(adjustArrowCoroutine);

    /// <summary>It has hit the capsule around a character, and slides on into the flesh, pointing as it came.</summary>
    IEnumerator adjustArrowToSurfaceDetectedCoroutine()
    {
        var (bone, began) = (Transform.Parent, Time.Now);
        var target = Vector3.Transform(Vector3.Forward, Transform.LocalRotation) * -restingDistance;
        for (var t = 0f; Vector3.Distance(Transform.LocalPosition, target) >= closeEnough && Time.Now <= began + longestAdjustment;)
        {
            t += Maths.Divide(Time.Delta, adjustToSurfaceSpeed);
            Transform.LocalPosition = Maths.Lerp(Transform.LocalPosition, target, t);
            yield return null;
            // the arrow has dropped out of a dead body, and its place no longer counts from the bone
            if (Transform.Parent != bone) yield break;
        }
        if (showDebugPrint) Log.Write("target reached " + target);
    }

    // ---- bouncing off

    bowSystem.arrowSurfaceTypeInfo bounceOn(SceneObject thing)
    {
        var surface = thing.GetComponent<meleeAttackSurfaceInfo>();
        if (!checkSurfaceTypeDetected || !surface) return null;
        var reaction = arrowSurfaceTypeInfoList.Find(entry => entry.Name == surface.surfaceName);
        return reaction is { isObstacle: true, arrowBounceOnSurface: true } ? reaction : null;
    }

    void fall()
    {
        Transform.SetParent(null);
        mainRigidbody.IsKinematic = false;
        mainRigidbody.UseGravity = true;
        shot.enableOrDisableSecondaryMeshCollider(true);
    }

    void becomePickup(bowSystem.arrowSurfaceTypeInfo bounce)
    {
        SceneObject.SetActive(false);
        eventToDropArrowPickupOnBounce.Invoke();

        var pickup = bounce.addExtraForceOnBounce && mainSpawnObject ? mainSpawnObject.getLastObjectSpawned() : null;
        if (pickup && pickup.GetComponent<Body>() is var loose && loose)
        {
            var sign = Chance.Range(0, 2) * 2 - 1;
            loose.AddForce(-loose.Transform.Forward * bounce.extraForceOnBounce, ForceMode.Impulse);
            loose.AddTorque(sign * (Transform.Right * tumble - Transform.Up * spin), ForceMode.Impulse);
        }
        shot.destroyProjectile();
    }
}
