using Engine.Navigating;

namespace Engine;

/// <summary>
/// Knows the way from wherever its object stands to a destination, and says which way to go. It never moves anything: whoever
/// walks keeps the object at their feet, and may ask right after moving it.
/// </summary>
public sealed class NavigationAgent : Component
{
    /// <summary>Near enough to a corner to head for the next, and to a link to jump.</summary>
    const float AtCorner = 0.25f, AtLink = 0.6f;
    /// <summary>Pushed this far off the way, it looks for a new one.</summary>
    const float Astray = 1.5f;

    /// <summary>The length of <see cref="DesiredVelocity"/>, m/s.</summary>
    public float Speed = 3.5f;
    public float StoppingDistance;
    public int AreaMask = NavigationMesh.AllAreas;
    /// <summary>On: a link is done when its far end is reached. Off: only <see cref="CompleteLink"/> ends it.</summary>
    public bool AutoTraverseLinks = true;
    /// <summary>Keeps its path but wants to go nowhere.</summary>
    public bool IsStopped;

    readonly NavigationPath path = new();
    /// <summary>The corner it is heading for.</summary>
    int next;
    bool onLink;
    Vector3 plannedFrom;

    public Vector3 Destination { get; private set; }
    public bool HasPath => path.Status != PathStatus.Invalid;
    public PathStatus PathStatus => path.Status;

    /// <summary>Enabled, and near enough to the mesh to find a path.</summary>
    public bool IsOnMesh => IsActiveAndEnabled && NavigationMesh.SamplePosition(Transform.Position, out _, NavigationMesh.Reach, AreaMask);

    /// <summary>Level, towards the next corner; zero when stopped, arrived or without a path.</summary>
    public Vector3 DesiredVelocity
    {
        get
        {
            if (IsStopped || !Follow()) return Vector3.Zero;
            var way = (path.Corners[next] - Transform.Position) with { Y = 0 };
            var arrived = next == path.Corners.Count - 1 && way.Length() <= MathF.Max(StoppingDistance, 0.05f);
            return arrived ? Vector3.Zero : way.Normalized * Speed;
        }
    }

    /// <summary>Along the path to its end; 0 without one.</summary>
    public float RemainingDistance => Follow() ? Vector3.Distance(Transform.Position, path.Corners[next]) + path.LengthFrom(next) : 0;

    /// <summary>It has come to a link and not finished it. Until then it keeps its path, whatever destination it is given.</summary>
    public bool IsOnLink => Follow() && onLink;
    public Vector3 LinkStart => IsOnLink ? path.Corners[next - 1] : Vector3.Zero;
    public Vector3 LinkEnd => IsOnLink ? path.Corners[next] : Vector3.Zero;

    /// <summary>False when there is not even a partial path.</summary>
    public bool SetDestination(Vector3 destination)
    {
        if (!IsActiveAndEnabled) return false;
        Destination = destination;
        if (!onLink) Plan();
        return HasPath;
    }

    /// <summary>The way from here to a point, leaving its own path as it is. A partial path counts as found.</summary>
    public bool CalculatePath(Vector3 to, NavigationPath into) => NavigationMesh.CalculatePath(Transform.Position, to, into, AreaMask);

    public void ResetPath()
    {
        path.Clear();
        onLink = false;
    }

    /// <summary>Puts its object there; the way to the destination starts anew. False when that is not on the mesh.</summary>
    public bool Warp(Vector3 position)
    {
        Transform.Position = position;
        if (HasPath) Plan();
        return IsOnMesh;
    }

    /// <summary>Leaves the mesh for a point to which no way leads: until <see cref="CompleteLink"/> its path is that jump.</summary>
    public void JumpTo(Vector3 landing)
    {
        path.LeadBy(Transform.Position, landing);
        next = 1;
        onLink = true;
    }

    /// <summary>The jump is over, wherever it ended.</summary>
    public void CompleteLink()
    {
        if (onLink) Plan();
    }

    protected internal override void OnDisable() => ResetPath();

    void Plan()
    {
        plannedFrom = Transform.Position;
        CalculatePath(Destination, path);
        next = 1;
        onLink = false;
    }

    /// <summary>Catches up with where the object stands now. False without a path.</summary>
    bool Follow()
    {
        if (!HasPath) return false;
        var here = Transform.Position;
        if (onLink)
        {
            if (!AutoTraverseLinks || Vector3.Distance(here, path.Corners[next]) > AtLink) return true;
            Plan();
        }
        else if (IsAstray(here)) Plan();
        if (!HasPath) return false;

        onLink = path.IsLink(next - 1);
        while (!onLink && next < path.Corners.Count - 1 && HasPassed(here))
        {
            onLink = path.IsLink(next);
            next++;
        }
        return true;
    }

    bool IsAstray(Vector3 here)
    {
        if (Vector3.Distance(here, plannedFrom) < Astray) return false;
        var onWay = Flat.NearestOnSegment(Flat.Of(path.Corners[next - 1]), Flat.Of(path.Corners[next]), Flat.Of(here));
        return Vector2.Distance(onWay, Flat.Of(here)) > Astray;
    }

    bool HasPassed(Vector3 here)
    {
        var corner = Flat.Of(path.Corners[next]);
        var beyond = Flat.Of(here) - corner;
        if (beyond.Length() < (path.IsLink(next) ? AtLink : AtCorner)) return true;
        return beyond.Length() < Astray && Vector2.Dot(beyond, corner - Flat.Of(path.Corners[next - 1])) > 0;
    }
}
