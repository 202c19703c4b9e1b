namespace Zelmar;

/// <summary>
/// Whether somebody can be put on a spot. Since he was last there, a car may have been parked on it, or a barricade put up.
/// </summary>
public static class standingRoom
{
    // it begins above the ankles, so that a kerb or a slope is no obstacle
    const float radius = 0.3f, from = 0.55f, to = 1.55f;
    /// <summary>Of somebody who crouches, and may lean on a wall.</summary>
    const float least = 0.2f, crouched = 0.9f;
    /// <summary>Metres: out of the longest vehicle.</summary>
    const int farthest = 7;
    const float highestStep = 1, steepest = 0.7f;

    public static bool isFree(Vector3 feet, Vector3 up, LayerMask solid) => occupants(feet, up, radius, to, solid).Length == 0;
    public static bool isFreeToDuck(Vector3 feet, Vector3 up, LayerMask solid) => occupants(feet, up, least, crouched, solid).Length == 0;

    /// <summary>The spot itself, or the nearest free ground beside what or who stands on it, on the same side of every wall.</summary>
    public static Vector3 near(Vector3 feet, SceneObject person, LayerMask ground)
    {
        LayerMask solid = ground | 1 << person.Layer;
        var inTheWay = Array.FindAll(occupants(feet, Vector3.Up, least, crouched, solid),
            thing => !thing.Transform.IsBelow(person.Transform));
        if (inTheWay.Length == 0) return feet;
        for (var ring = 1; ring <= farthest; ring++)
            for (var degrees = 0; degrees < 360; degrees += 30)
            {
                var way = Maths.Yawed(new(0, 0, ring), degrees);
                if (Physics.Raycast(feet + way + Vector3.Up * highestStep, -Vector3.Up, out var hit, 2 * highestStep, ground, false) &&
                    !hit.Collider.Body && hit.Normal.Y > steepest && isFree(hit.Point, Vector3.Up, solid) && !isBehindWall(way))
                    return hit.Point;
            }
        return feet;

        bool isBehindWall(Vector3 way) => Array.Exists(
            Physics.RaycastAll(feet + Vector3.Up * highestStep, way, way.Length(), ground, hitTriggers: false),
            hit => !hit.Collider.Body && !inTheWay.Contains(hit.Collider));
    }

    static Collider[] occupants(Vector3 feet, Vector3 up, float radius, float height, LayerMask solid) =>
        Physics.OverlapCapsule(feet + up * from, feet + up * height, radius, solid, hitTriggers: false);
}
