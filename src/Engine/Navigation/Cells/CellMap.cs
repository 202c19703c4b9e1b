namespace Engine.Navigating;

/// <summary>A <see cref="NavigationLink"/> in world space.</summary>
readonly record struct Jump(Vector3 Start, Vector3 End, bool BothWays);

/// <summary>Cells that know their neighbours, and can be found by place.</summary>
sealed class CellMap
{
    public readonly Cell[] Cells;

    readonly Buckets buckets;

    /// <summary>Joins the cells wherever their edges meet within a step of each other.</summary>
    public CellMap(Cell[] cells, float step)
    {
        Cells = cells;
        for (var i = 0; i < cells.Length; i++) cells[i].Index = i;
        buckets = new(Array.ConvertAll(cells, cell => cell.Extent));
        Parallel.ForEach(cells, cell => cell.Portals = Seams.Of(cell, cells, buckets, step));
    }

    /// <summary>The nearest cell within a distance, or none; of those in reach of a walker, if that is given.</summary>
    public Cell Nearest(Vector3 position, float within, out Vector3 nearest, Network inReach = null)
    {
        nearest = position;
        Cell best = null;
        var (column, row) = buckets.SquareOf(position);
        var margin = buckets.Margin(position);
        for (var ring = 0; ring <= Math.Max(buckets.Columns, buckets.Rows); ring++)
        {
            if (ring > 0 && (ring - 1) * buckets.Side + margin > within) break;
            for (var up = -ring; up <= ring; up++)
                for (var aside = -ring; aside <= ring; aside += Math.Abs(up) == ring ? 1 : ring * 2)
                    foreach (var index in buckets.In(column + aside, row + up))
                    {
                        var cell = Cells[index];
                        if (inReach?.IsInReach(cell) == false) continue;
                        var toBox = Vector3.ClampNative(position, cell.Extent.Min, cell.Extent.Max) - position;
                        if (toBox.LengthSquared() > within * within) continue;
                        var point = cell.Nearest(position);
                        var distance = Vector3.Distance(point, position);
                        if (distance <= within)
                        {
                            best = cell;
                            nearest = point;
                            within = distance;
                        }
                    }
        }
        return best;
    }
}
