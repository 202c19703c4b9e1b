using System.Runtime.InteropServices;

namespace Desktop.Graphics;

/// <summary>A square of the ground with all that stands on it and never moves: out of sight, it costs one look for all.</summary>
sealed class Plot
{
    public const float Width = 40;

    readonly record struct Thing(float Radius, Vector3 Centre, Shown Shown);

    readonly List<Thing> things = new();
    bool sorted = true;

    /// <summary>The ball around everything.</summary>
    public Vector3 Centre { get; private set; }
    public float Radius { get; private set; }

    public void Add(Shown shown)
    {
        shown.Plot = this;
        things.Add(new(shown.Radius, shown.Centre, shown));
        sorted = false;
    }

    public void Remove(Shown shown)
    {
        shown.Plot = null;
        things.RemoveAt(things.FindIndex(thing => ReferenceEquals(thing.Shown, shown)));
        sorted = false;
    }

    /// <summary>Adds what can be seen, and is larger than so many metres and than that share of its distance from the eye.</summary>
    public void Collect(List<Shown> seen, in Frustum frustum, float smallest, Vector3 eye = default, float share = 0)
    {
        if (!sorted) Sort();
        if (things.Count == 0 || !frustum.Sees(Centre, Radius)) return;
        smallest = MathF.Max(smallest, (Vector3.Distance(Centre, eye) - Radius) * share);
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things))
        {
            if (thing.Radius < smallest) return;
            if (frustum.Sees(thing.Centre, thing.Radius)) seen.Add(thing.Shown);
        }
    }

    /// <summary>The largest first, so that the rest can be left out at the first that is too small.</summary>
    void Sort()
    {
        sorted = true;
        things.Sort(static (a, b) => b.Radius.CompareTo(a.Radius));
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var (radius, centre, _) in things)
        {
            min = Vector3.Min(min, centre - new Vector3(radius));
            max = Vector3.Max(max, centre + new Vector3(radius));
        }
        Centre = (min + max) / 2;
        Radius = (max - min).Length() / 2;
    }
}
