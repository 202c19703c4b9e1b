namespace Engine.Navigating;

/// <summary>A convex shape that is punched out of cells, with a margin around it.</summary>
sealed class Stamp
{
    /// <summary>Around anything thinner, square corners lengthen no path to speak of, and they make half the cells.</summary>
    const float Slim = 1.2f;

    /// <summary>The sides, then the bevels of the corners.</summary>
    readonly List<Line> lines = new();
    readonly int sides;
    readonly bool keepsDistance;
    readonly Extent extent;

    /// <summary>The length of its diagonal.</summary>
    public float Size => Flat.Of(extent.Max - extent.Min).Length();

    /// <summary>The outline may be a mere line, of two points.</summary>
    public Stamp(Vector2[] outline, float margin)
    {
        keepsDistance = margin > 0;
        Span<Vector3> corners = stackalloc Vector3[outline.Length];
        for (var i = 0; i < outline.Length; i++)
        {
            corners[i] = new(outline[i].X, 0, outline[i].Y);
            lines.Add(Line.Along(outline[i], outline[(i + 1) % outline.Length], margin));
        }
        var bevelled = Flat.Of(Extent.Around(corners).Max - Extent.Around(corners).Min).Length() > Slim;
        extent = Extent.Around(corners).Grown(margin * 1.5f, float.MaxValue);
        sides = lines.Count;
        if (margin == 0) return;
        for (var i = 0; i < sides; i++) Round(outline[i], lines[(i + sides - 1) % sides].Normal, lines[i].Normal, margin, bevelled);
    }

    void Round(Vector2 corner, Vector2 before, Vector2 after, float margin, bool bevelled)
    {
        var agreement = Vector2.Dot(before, after);
        if (agreement > (bevelled ? 0.5f : -0.1f)) return;
        var between = agreement < -0.99f ? Flat.Left(before) : Vector2.Normalize(before + after);
        lines.Add(new(corner + between * margin, between));
        Round(corner, before, between, margin, bevelled);
        Round(corner, between, after, margin, bevelled);
    }

    /// <summary>Cuts its shape out of the cells. With an area's bit, what is cut out stays, as ground of that area.</summary>
    public void Punch(List<Cell> cells, int area = 0)
    {
        for (var i = cells.Count - 1; i >= 0; i--)
        {
            var cell = cells[i];
            if (!extent.Meets(cell.Extent) || !Covers(cell)) continue;
            cells[i] = cells[^1];
            cells.RemoveAt(cells.Count - 1);
            var inner = CutAround(cell, cells);
            if (area == 0 || inner is null) continue;
            inner.Area = area;
            cells.Add(inner);
        }
    }

    bool Covers(Cell cell)
    {
        foreach (var line in lines)
        {
            var outside = true;
            foreach (var vertex in cell.Outline) outside &= line.Beyond(vertex.At) > -Flat.Touch / 4;
            if (outside) return false;
        }
        for (var i = 0; i < lines.Count && cell is not null; i++) cell = cell.Split(lines[i], keepsDistance).Inner;
        return cell is not null;
    }

    /// <summary>The shortest cuts come first, which keeps the pieces stout.</summary>
    Cell CutAround(Cell cell, List<Cell> pieces)
    {
        Span<bool> used = stackalloc bool[lines.Count];
        for (var cut = 0; cut < lines.Count && cell is not null; cut++)
        {
            var (best, least) = (0, float.MaxValue);
            for (var i = 0; i < lines.Count; i++)
            {
                if (used[i]) continue;
                var slanted = i >= sides && MathF.Abs(Flat.Cross(lines[i].Normal, lines[0].Normal)) < 0.99f;
                var chord = slanted ? 1e6f : cell.Chord(lines[i]);
                if (chord < least)
                {
                    best = i;
                    least = chord;
                }
            }
            used[best] = true;
            (cell, var outer) = cell.Split(lines[best], keepsDistance);
            if (outer is not null) pieces.Add(outer);
        }
        return cell;
    }
}
