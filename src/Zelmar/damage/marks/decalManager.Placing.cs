namespace Zelmar;

// Laying marks, dust and arrows on a surface, and handing them to whatever carries them from then on.
public partial class decalManager
{
    /// <summary>Metres: the shot may have sunk in, so the surface is felt for from behind it.</summary>
    const float rayBackOff = 0.4f;
    const float aboveSurface = 0.03f;
    const int poolSize = 30;

    readonly Queue<(SceneObject mark, int timesLent, bool pooled)> lastingDecals = new();

    /// <summary>Lays a mark that a row of the table brings.</summary>
    public static void setScorchFromList(Quaternion rotation, SceneObject scorch, RaycastHit hit, SceneObject collision, float scorchScale,
        bool fadeScorch, float timeToFade, bool projectilesPoolEnabled)
    {
        var mark = create(scorch, hit, lyingOn(hit.Normal, Vector3.Transform(Vector3.Right, rotation)), projectilesPoolEnabled);
        setScorchParent(collision.Transform, mark, hit.Point);
        mark.Transform.LocalScale *= scorchScale;

        var fading = fadeScorch ? mark.GetComponent<fadeObject>() : null;
        if (fading && fading.vanishEnabled) fading.activeVanish(timeToFade);
        else if (current) current.keep(mark, projectilesPoolEnabled);
    }

    /// <summary>The mark that a shot brings along. Characters get none.</summary>
    public static void setScorch(Quaternion rotation, SceneObject scorch, RaycastHit hit, SceneObject collision,
        bool projectilesPoolEnabled)
    {
        if (collision.GetComponent<characterDamageReceiver>()) return;
        setScorchFromList(rotation, scorch, hit, collision, scorchScale: 1, fadeScorch: current && current.fadeDecals,
            current ? current.fadeSpeed : 0, projectilesPoolEnabled);
    }

    static void placeParticles(SceneObject template, Vector3 shotDirection, RaycastHit hit, SceneObject target, bool pooled)
    {
        var particles = create(template, hit, Maths.LookRotation(hit.Normal, Vector3.Cross(shotDirection, hit.Normal)), pooled);
        particles.Transform.SetParent(carrierOf(target) is var carrier && carrier ? carrier : decalParent);
    }

    static SceneObject create(SceneObject template, RaycastHit hit, Quaternion rotation, bool pooled)
    {
        var made = ZLM_PoolingSystem.SpawnOrCreate(template, hit.Point + hit.Normal * aboveSurface, rotation, pooled, poolSize);
        // a mark from the pool still has the parent and the size of its last use
        made.Transform.SetParent(null);
        made.Transform.LocalScale = template.Transform.LocalScale;
        return made;
    }

    /// <summary>Up is the normal; the axis decides the turn about it.</summary>
    static Quaternion lyingOn(Vector3 normal, Vector3 axis)
    {
        var along = Vector3.Cross(axis, normal);
        return along.LengthSquared() > 1e-6f ? Maths.LookRotation(along, normal) : Maths.FromTo(Vector3.Up, normal);
    }

    void keep(SceneObject mark, bool pooled)
    {
        lastingDecals.Enqueue((mark, ZLM_PoolingSystem.getTimesLent(mark), pooled));
        while (lastingDecals.Count > Math.Max(0, maxLastingDecals))
        {
            var oldest = lastingDecals.Dequeue();
            // the mark may have gone back to the pool by itself, and have been lent out again since
            if (!oldest.mark || ZLM_PoolingSystem.getTimesLent(oldest.mark) != oldest.timesLent) continue;
            if (oldest.pooled) ZLM_PoolingSystem.Despawn(oldest.mark);
            else SceneObject.Destroy(oldest.mark);
        }
    }

    // ---- who carries it

    public static void setScorchParent(Transform objectDetected, SceneObject newScorch, Vector3 impactPosition)
    {
        var carrier = carrierOf(objectDetected.SceneObject);
        if (!carrier && objectDetected.GetComponent<decalTypeInformation>() is var surface && surface && surface.parentScorchOnThisObject)
            carrier = objectDetected;
        newScorch.Transform.SetParent(carrier ? carrier : assignedParentOf(objectDetected.SceneObject));
    }

    public static void setImpactSoundParent(Transform newImpactSound) => newImpactSound.SetParent(decalParent);

    static Transform carrierOf(SceneObject target) =>
        applyDamage.getPlaceToShoot(target) is var place && place ? place : target.GetComponent<Body>() ? target.Transform : null;

    static Transform assignedParentOf(SceneObject target) =>
        target.GetComponent<parentAssignedSystem>() is var assigned && assigned ? assigned.getAssignedParentTransform() : decalParent;

    /// <summary>An arrow or a dart stays in what it hit.</summary>
    public static bool placeProjectileInSurface(Quaternion rotation, Transform projectile, RaycastHit hit, SceneObject objectToDamage,
        bool attachToLimbs, bool ignoreSetProjectilePositionOnImpact)
    {
        if (!ignoreSetProjectilePositionOnImpact)
            projectile.SetPositionAndRotation(hit.Point + hit.Normal * aboveSurface,
                lyingOn(hit.Normal, Vector3.Transform(Vector3.Forward, rotation)));

        var target = objectToDamage ? objectToDamage : hit.Collider.SceneObject;
        if (!target.GetComponent<Body>())
            projectile.SetParent(target.GetComponent<vehicleDamageReceiver>() ?
                applyDamage.getPlaceToShoot(target) : assignedParentOf(target));
        else if (attachToLimbs && target.GetComponent<ragdollActivator>() is var ragdoll && ragdoll)
            projectile.SetParent(applyDamage.closestBone(ragdoll, projectile.Position));
        else
            projectile.SetParent(applyDamage.wholeOf(target));
        return true;
    }
}
