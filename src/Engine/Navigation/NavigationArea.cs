namespace Engine;

/// <summary>Gives the ground inside a box to a named area, so that walkers can be kept to it or off it. Later ones lie on top.</summary>
public sealed class NavigationArea : Component
{
    /// <summary>All ground that no box claims.</summary>
    public const string Walkable = "Walkable";
    /// <summary>Left out of the mesh.</summary>
    public const string NotWalkable = "Not Walkable";

    public string Area = Walkable;
    /// <summary>In the object's own space.</summary>
    public Vector3 Centre, Size = Vector3.One;

    static readonly List<string> names = [Walkable, NotWalkable];

    /// <summary>The mask that holds just this area. A name gets its bit when it is first used.</summary>
    public static int MaskOf(string area)
    {
        if (names.IndexOf(area) is >= 0 and var known) return 1 << known;
        if (names.Count == 32) throw new InvalidOperationException($"There are 32 navigation areas already; \"{area}\" is one too many");
        names.Add(area);
        return 1 << (names.Count - 1);
    }
}

/// <summary>A jump between two points of the mesh: over a gap, off a ledge. One whose end is not near the mesh is left out.</summary>
public sealed class NavigationLink : Component
{
    /// <summary>In the object's own space.</summary>
    public Vector3 Start, End;
    public bool BothWays = true;
}
