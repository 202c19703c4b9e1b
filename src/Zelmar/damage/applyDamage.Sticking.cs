/*
 * Picks a new parent for a thing that sticks to what it touched, so that it is carried along.
 * attachObjectToSurfaceFound and setObjectParentOnDetectedSurface are separate ways in, with
 * different rules for a surface that has no Body; both can take a bone through closestBone or
 * settle for wholeOf. The second can also stop the thing from colliding with its carrier. Nothing
 * is remembered between calls: the outcome is the parent that was set and a bool.
 */
namespace Zelmar;

// Things that stay in what they hit: thrown weapons, mines.
public static partial class applyDamage
{
    /// <summary>True when it now hangs on a bone, or on a place for weapons.</summary>
    public static bool attachObjectToSurfaceFound(Transform surfaceFound, Transform objectToAttach, Vector3 positionToCheck,
        bool checkRagdoll)
    {
        var surface = surfaceFound.SceneObject;
        var isBodyPart = has(surface, out characterDamageReceiver part);
        // Without a Body the answer is false even when a parent was set. A body part is tried
        // before a vehicle panel, and a surface that is neither leaves the old parent in place.
        if (!surface.GetComponent<Body>())
        {
            if (isBodyPart) checkParentToAssign(objectToAttach, surfaceFound);
            else if (surface.GetComponent<vehicleDamageReceiver>() && getVehicle(surface) is var vehicle && vehicle)
                objectToAttach.SetParent(vehicle.Transform);
            return false;
        }

        // Null when the surface is no body part, or when checkRagdoll is set and there is no
        // ragdollActivator or no usable bone. The thing then hangs on the whole character or
        // object, and the caller gets false.
        var bone = !isBodyPart ? null
            : !checkRagdoll ? part.getTransformToAttachWeaponsByClosestPosition(positionToCheck)
            : has(surface, out ragdollActivator ragdoll) ? closestBone(ragdoll, objectToAttach.Position) : null;
        objectToAttach.SetParent(bone ? bone : wholeOf(surface));
        return bone;
    }

    /// <summary>
    /// A parentAssignedSystem on the new parent decides which transform is really used; without
    /// one, newParent is taken as given, null included.
    /// </summary>
    public static void checkParentToAssign(Transform objectToCheck, Transform newParent) =>
        objectToCheck.SetParent(newParent && has(newParent.SceneObject, out parentAssignedSystem assigned)
            ? assigned.getAssignedParentTransform()
            : newParent);

    /// <summary>False when the surface is plain scenery, which carries nothing along.</summary>
    public static bool setObjectParentOnDetectedSurface(Transform objectToSet, bool attachToLimbs, Transform surfaceDetected,
        bool ignoreCollisionsOnObjects)
    {
        var surface = surfaceDetected.SceneObject;
        // Stays null unless collisions are to be ignored, which makes passThrough and the
        // vehicle's ignore call below do nothing.
        var own = ignoreCollisionsOnObjects ? objectToSet.GetComponent<Collider>() : null;
        var moves = has(surface, out Body _);
        if (moves && attachToLimbs && has(surface, out ragdollActivator ragdoll))
        {
            // The old parent stays when no bone is found, yet the limbs are still passed through
            // and the answer is still true.
            var bone = closestBone(ragdoll, objectToSet.Position);
            if (bone) objectToSet.SetParent(bone);
            foreach (var limb in ragdoll.getBodyColliderList()) passThrough(limb);
        }
        else if (moves)
        {
            objectToSet.SetParent(wholeOf(surface));
            if (surface.GetComponent<characterDamageReceiver>()) passThrough(objectToSet.Parent.GetComponent<Collider>());
        }
        else if (has(surface, out vehicleDamageReceiver panel))
        {
            objectToSet.SetParent(panel.getPlaceToShootWithHealthManagement());
            var vehicle = panel.getVehicleHUDManagerWithHealthManagement();
            if (own && vehicle) vehicle.ignoreCollisionWithSolidVehicleColliderList(own, true);
        }
        else if (has(surface, out parentAssignedSystem assigned))
        {
            objectToSet.SetParent(assigned.getAssignedParentTransform());
            passThrough(objectToSet.Parent.GetComponent<Collider>());
        }
        else
        {
            return false;
        }
        return true;

        void passThrough(Collider other)
        {
            if (own && other) Physics.IgnoreCollision(own, other);
        }
    }

    /// <summary>The character that a body part belongs to; anything else is whole by itself.</summary>
    internal static Transform wholeOf(SceneObject surface) =>
        has(surface, out characterDamageReceiver part) && part.character ? part.character.Transform : surface.Transform;

    /// <summary>It moves by itself while its character lies limp, but is no loose thing.</summary>
    internal static bool isLimb(SceneObject thing) => wholeOf(thing) != thing.Transform;

    /// <summary>
    /// Squared distances sort like real ones and save the root. Entries whose transform is gone are
    /// dropped first; if none is left the result is null, so test it before use.
    /// </summary>
    internal static Transform closestBone(ragdollActivator ragdoll, Vector3 position) =>
        ragdoll.getBodyPartsList().Select(static part => part.transform).Where(static bone => bone)
            .MinBy(bone => Vector3.DistanceSquared(bone.Position, position));
}
