namespace Engine.Navigating;

/// <summary>The size of who walks, and what they can get up.</summary>
readonly record struct Walker(float Radius, float Height, float Step, float MaxSlope);

/// <summary>A copy of what the mesh is made from, so that it can be worked on while the scene goes on.</summary>
sealed class Scenery
{
    static (Scenery Scenery, Walker Walker, Task<Atlas> Map) last;

    public readonly List<Solid> Solids = new();
    public readonly List<(Solid Box, int Area)> Areas = new();
    public readonly List<Jump> Jumps = new();
    public readonly int Walkable = NavigationArea.MaskOf(NavigationArea.Walkable);
    public readonly int NotWalkable = NavigationArea.MaskOf(NavigationArea.NotWalkable);

    public static Scenery Gather(LayerMask layers)
    {
        var scenery = new Scenery();
        foreach (var collider in SceneObject.FindComponents<Collider>())
            if (collider.Enabled && !collider.IsTrigger && layers.Has(collider.SceneObject.Layer) && !collider.GetComponentInParent<Body>())
                scenery.Add(collider);
        foreach (var area in SceneObject.FindComponents<NavigationArea>())
            scenery.Areas.Add((Solid.Box(area.Centre, area.Size, area.Transform.LocalToWorld), NavigationArea.MaskOf(area.Area)));
        foreach (var link in SceneObject.FindComponents<NavigationLink>())
            scenery.Jumps.Add(new(link.Transform.TransformPoint(link.Start), link.Transform.TransformPoint(link.End), link.BothWays));
        return scenery;
    }

    /// <summary>Starts the work. A scene that is loaded again, as for each new try at a level, gets the mesh it had.</summary>
    public Task<Atlas> Survey(Walker walker)
    {
        if (last.Map is not null && last.Walker == walker && IsSameAs(last.Scenery)) return last.Map;
        last = (this, walker, Task.Run(new Surveyor(this, walker).Map));
        return last.Map;
    }

    bool IsSameAs(Scenery other) => Solids.Count == other.Solids.Count && Areas.Count == other.Areas.Count
        && Jumps.SequenceEqual(other.Jumps)
        && Solids.Zip(other.Solids).All(pair => pair.First.IsSameAs(pair.Second))
        && Areas.Zip(other.Areas).All(pair => pair.First.Area == pair.Second.Area && pair.First.Box.IsSameAs(pair.Second.Box));

    void Add(Collider collider)
    {
        var place = collider.Transform.LocalToWorld;
        switch (collider)
        {
            case BoxCollider box:
                Solids.Add(Solid.Box(box.Centre, box.Size, place));
                break;
            case SphereCollider ball:
                Solids.Add(Solid.Box(ball.Centre, new(ball.Radius * 2), place, round: true));
                break;
            case CapsuleCollider capsule:
                var axis = capsule.Direction.Normalized;
                if (axis == Vector3.Zero) axis[capsule.Axis] = 1;
                var size = new Vector3(capsule.Radius * 2) + Vector3.Abs(axis) * MathF.Max(0, capsule.Height - capsule.Radius * 2);
                Solids.Add(Solid.Box(capsule.Centre, size, place, round: true));
                break;
            case MeshCollider shaped when shaped.Mesh && shaped.Mesh.Triangles.Length > 0:
                Add(Array.ConvertAll(shaped.Mesh.Vertices, vertex => Vector3.Transform(vertex, place)), shaped.Mesh.Triangles,
                    shaped.Convex);
                break;
        }
    }

    void Add(Vector3[] vertices, int[] triangles, bool convex)
    {
        if (convex)
        {
            var corners = vertices.Distinct().ToArray();
            Solids.Add(new(corners, Array.ConvertAll(triangles, index => Array.IndexOf(corners, vertices[index]))));
            return;
        }
        for (var i = 0; i + 2 < triangles.Length; i += 3)
            Solids.Add(new([vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]], [0, 1, 2]));
    }
}
