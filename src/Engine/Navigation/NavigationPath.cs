namespace Engine;

public enum PathStatus { Complete, Partial, Invalid }

/// <summary>A way over the navigation mesh. Filling the same path again makes no garbage.</summary>
public sealed class NavigationPath
{
    public PathStatus Status { get; internal set; } = PathStatus.Invalid;

    /// <summary>The start, each turn, and the end. Between them the way is straight as seen from above.</summary>
    public List<Vector3> Corners { get; } = new();

    /// <summary>For each corner, whether the way on from it is a jump.</summary>
    internal readonly List<bool> Jumps = new();

    public float Length => LengthFrom(0);

    /// <summary>The way from this corner to the next is a <see cref="NavigationLink"/>.</summary>
    public bool IsLink(int corner) => Jumps[corner];

    internal float LengthFrom(int corner)
    {
        var length = 0f;
        for (var i = corner + 1; i < Corners.Count; i++) length += Vector3.Distance(Corners[i - 1], Corners[i]);
        return length;
    }

    /// <summary>Becomes one jump.</summary>
    internal void LeadBy(Vector3 from, Vector3 to)
    {
        Clear();
        Status = PathStatus.Complete;
        Corners.AddRange([from, to]);
        Jumps.AddRange([true, false]);
    }

    public void Clear()
    {
        Status = PathStatus.Invalid;
        Corners.Clear();
        Jumps.Clear();
    }
}
