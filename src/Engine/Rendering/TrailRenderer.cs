using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A ribbon behind a moving object.</summary>
public sealed class TrailRenderer : Renderer, Rendering.ITimed
{
    /// <summary>Closer points would cost more and show no more.</summary>
    const float Spacing = 0.05f;

    /// <summary>Seconds a point stays.</summary>
    public float Length = 1;
    public float StartWidth = 0.1f, EndWidth;
    public Color StartColor = Color.White, EndColor = new(1, 1, 1, 0);

    /// <summary>Where it was, newest last, and how long ago.</summary>
    public readonly record struct Point(Vector3 Position, float Age);

    readonly List<Point> points = new();

    public ReadOnlySpan<Point> Points => CollectionsMarshal.AsSpan(points);

    /// <summary>Forgets where it was, as after a jump to another place.</summary>
    public void Clear() => points.Clear();

    /// <summary>Starts anew at this very place: what is fast would be metres away by its first picture.</summary>
    public void BeginHere()
    {
        Clear();
        points.Add(new(Transform.Position, 0));
    }

    void Rendering.ITimed.Advance(float seconds)
    {
        foreach (ref var point in CollectionsMarshal.AsSpan(points)) point = point with { Age = point.Age + seconds };
        var gone = 0;
        while (gone < points.Count && points[gone].Age > Length) gone++;
        points.RemoveRange(0, gone);

        var here = new Point(Transform.Position, 0);
        // The newest point stays with the object until it is far enough to leave one behind.
        if (points.Count >= 2 && Vector3.DistanceSquared(points[^2].Position, here.Position) < Spacing * Spacing) points[^1] = here;
        else if (points.Count < 1 || points[^1].Position != here.Position) points.Add(here);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }
}
