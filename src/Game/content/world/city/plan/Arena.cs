namespace Game.City;

/// <summary>
/// The part of a place where a mission is fought. Its spots are named after the place, as in "Corner Start" and "Corner Enemy 1".
/// </summary>
public sealed class Arena
{
    /// <summary>Where the hero begins, on the street and looking the way to go.</summary>
    public readonly Spot Start;
    /// <summary>Spread out, so that the first few make a good fight too.</summary>
    public readonly Spot[] Enemies;
    /// <summary>Holds all enemies' spots with room around them, in the world.</summary>
    public readonly Bounds Bounds;

    internal Arena(Site site, Place place, Vector3 start, float yaw, params Vector3[] enemies)
    {
        Start = site.Spot(place.Name + " Start", start, yaw);
        var middle = enemies.Aggregate(Vector3.Add) / enemies.Length;
        Enemies = [.. enemies.Select((feet, i) => site.Spot($"{place.Name} Enemy {i + 1}", feet, Yaw(middle - feet)))];
        Bounds = new(site.Root.TransformPoint(middle), Vector3.Zero);
        foreach (var enemy in Enemies) Bounds.Encapsulate(new Bounds(enemy.Transform.Position + Vector3.Up * 2, new(12, 6, 12)));
    }

    static float Yaw(Vector3 way) => MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg;

    /// <summary>For open ground: the hero comes from the south, over the street, and twelve stand around the middle.</summary>
    internal static Arena Open(Site site, Place place)
    {
        var enemies = Enumerable.Range(0, 12).Select(i => Maths.Yawed(new(0, 0, 7 + i * 0.7f), i * 137.5f));
        return new(site, place, new(0, 0, -CityPlan.Footway), 0, [.. enemies]);
    }

    /// <summary>
    /// Where that enemy's feet go: its spot or, if something has been put there, the nearest ground that the hero can walk to.
    /// Ask once the scene runs.
    /// </summary>
    public Vector3 FeetOf(int enemy)
    {
        var spot = Enemies[enemy % Enemies.Length].Transform.Position;
        var path = new NavigationPath();
        return NavigationMesh.CalculatePath(Start.Transform.Position, spot, path) ? path.Corners[^1] : spot;
    }
}
