/*
 * Lays a grid over the ground and lists in each square the indices of the boxes that overlap it,
 * seen from above. The constructor fills it once and queries only read it, which is why threads
 * can share it. Meeting gathers from the squares under a box, while SquareOf, Margin and In let a
 * caller search outwards ring by ring.
 */
namespace Engine.Navigating;

/// <summary>Boxes sorted into squares of ground, to find those near a place. Any number of threads may ask.</summary>
sealed class Buckets
{
    const int MostAcross = 256;

    readonly Extent[] extents;
    readonly List<int>[] squares;
    readonly Vector2 origin;

    public readonly float Side = 8;
    public readonly int Columns, Rows;

    public Buckets(Extent[] extents)
    {
        this.extents = extents;
        // Starts from a real box, since a default one would stretch the grid to the world's
        // origin. Without boxes there is one empty square.
        var all = extents.Length > 0 ? extents[0] : default;
        foreach (var extent in extents) all = new(Vector3.Min(all.Min, extent.Min), Vector3.Max(all.Max, extent.Max));
        var size = Flat.Of(all.Max - all.Min);
        origin = Flat.Of(all.Min);
        // Squares grow with the ground to bound their number: 1000 across keeps a side of 8 and
        // gives 126 columns, 4096 gives a side of 16.
        Side = MathF.Max(Side, MathF.Max(size.X, size.Y) / MostAcross);
        Columns = (int)(size.X / Side) + 1;
        Rows = (int)(size.Y / Side) + 1;
        squares = new List<int>[Columns * Rows];
        for (var i = 0; i < extents.Length; i++)
        {
            var (from, to) = (SquareOf(extents[i].Min), SquareOf(extents[i].Max));
            for (var row = from.Row; row <= to.Row; row++)
                for (var column = from.Column; column <= to.Column; column++) (squares[row * Columns + column] ??= new()).Add(i);
        }
    }

    /// <summary>The nearest square, for a point outside.</summary>
    public (int Column, int Row) SquareOf(Vector3 point) =>
        ((int)Maths.Clamp((point.X - origin.X) / Side, 0, Columns - 1), (int)Maths.Clamp((point.Z - origin.Y) / Side, 0, Rows - 1));

    /// <summary>How far a point is from leaving its square.</summary>
    public float Margin(Vector3 point)
    {
        var (column, row) = SquareOf(point);
        var within = Flat.Of(point) - origin - new Vector2(column, row) * Side;
        // With a side of 8, a point at (3, 6) in its square has a margin of 2. Outside the grid it
        // is 0.
        return MathF.Max(0, MathF.Min(MathF.Min(within.X, within.Y), Side - MathF.Max(within.X, within.Y)));
    }

    /// <summary>
    /// A square no box touches has a null list, which AsSpan turns into an empty span.
    /// </summary>
    public ReadOnlySpan<int> In(int column, int row) => column < 0 || row < 0 || column >= Columns || row >= Rows
        ? []
        : System.Runtime.InteropServices.CollectionsMarshal.AsSpan(squares[row * Columns + column]);

    /// <summary>The numbers of the boxes that meet this one, rising.</summary>
    public List<int> Meeting(Extent wanted)
    {
        var found = new List<int>();
        var (from, to) = (SquareOf(wanted.Min), SquareOf(wanted.Max));
        for (var row = from.Row; row <= to.Row; row++)
            for (var column = from.Column; column <= to.Column; column++)
                foreach (var index in In(column, row))
                    if (wanted.Meets(extents[index])) found.Add(index);
        found.Sort();
        // A box in several squares is found several times; sorting puts the repeats together, so
        // 2, 2, 5 closes up to 2, 5 in place.
        var kept = 0;
        for (var i = 0; i < found.Count; i++)
            if (i == 0 || found[i] != found[kept - 1]) found[kept++] = found[i];
        found.RemoveRange(kept, found.Count - kept);
        return found;
    }
}
