namespace Zelmar;

/// <summary>Looking, as characters and turrets do it alike.</summary>
static class AISight
{
    const int mostOwnParts = 6;

    /// <summary>The first solid thing along a ray that is no part of the one who looks: its raised arm must not blind it.</summary>
    public static bool cast(Transform looker, Vector3 origin, Vector3 direction, float distance, LayerMask layers, out Collider seen)
    {
        direction = direction.Normalized;
        for (var passed = 0; passed < mostOwnParts; passed++)
        {
            if (!Physics.Raycast(origin, direction, out var hit, distance, layers, hitTriggers: false)) break;
            seen = hit.Collider;
            if (!seen.Transform.IsBelow(looker)) return true;
            origin = hit.Point + direction * 0.01f;
            distance -= hit.Distance;
        }
        seen = null;
        return false;
    }

    /// <summary>A limp body hangs beside its character, not below it, so the damage receiver is asked too.</summary>
    public static bool belongsTo(Collider seen, SceneObject target) =>
        seen && target && (seen.Transform.IsBelow(target.Transform) || applyDamage.getCharacterOrVehicle(seen.SceneObject) == target);

    public static void turn(Transform eyes, Vector3 direction, Vector3 up, float speed) =>
        eyes.Rotation = Maths.Slerp(eyes.Rotation, Maths.LookRotation(direction, up, eyes.Rotation), speed * Time.Delta);

    /// <summary>A body hears of all its triggers: what has left one of the others may still be inside the sphere.</summary>
    public static bool isStillInside(SphereCollider sphere, Collider other) =>
        sphere && sphere.Enabled && Vector3.Distance(sphere.Transform.Position, other.Transform.Position) < sphere.Radius - 1;

    /// <summary>The first of those equally near; -1 when none is nearer than the limit. Those that are gone count for nothing.</summary>
    public static int indexOfNearest(List<SceneObject> things, Vector3 position, float limit = float.PositiveInfinity)
    {
        var nearest = -1;
        for (var i = 0; i < things.Count; i++)
        {
            if (!things[i]) continue;
            var distance = Vector3.Distance(things[i].Transform.Position, position);
            if (distance < limit)
            {
                nearest = i;
                limit = distance;
            }
        }
        return nearest;
    }

    /// <summary>The first of those equally near; -1 among none.</summary>
    public static int indexOfNearest(List<Transform> places, Vector3 position)
    {
        var (nearest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < places.Count; i++)
        {
            if (!places[i]) continue;
            var distance = Vector3.Distance(places[i].Position, position);
            if (distance < least)
            {
                nearest = i;
                least = distance;
            }
        }
        return nearest;
    }
}
