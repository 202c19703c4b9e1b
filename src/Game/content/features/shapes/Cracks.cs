namespace Game.Content;

/// <summary>Breaks space into uneven slabs, for painting stone and coal.</summary>
static class Cracks
{
    /// <returns>A number from 0 to 1 that is the same all over a slab, and about the metres to its edge.</returns>
    public static (float Slab, float ToCrack) At(Vector3 place, float slabSize)
    {
        var at = place / slabSize;
        var (nearest, second, slab) = (9f, 9f, 0f);
        for (var i = 0; i < 27; i++)
        {
            var cell = new Vector3(MathF.Floor(at.X) + i % 3 - 1, MathF.Floor(at.Y) + i / 3 % 3 - 1, MathF.Floor(at.Z) + i / 9 - 1);
            var scatter = Scatter(cell);
            var distance = Vector3.Distance(at, cell + scatter);
            if (distance < nearest)
            {
                second = nearest;
                nearest = distance;
                slab = scatter.X;
            }
            else second = MathF.Min(second, distance);
        }
        return (slab, (second - nearest) * slabSize / 2);
    }

    static Vector3 Scatter(Vector3 cell)
    {
        var bits = (uint)((int)cell.X * 73856093 ^ (int)cell.Y * 19349663 ^ (int)cell.Z * 83492791) * 2654435761;
        return new Vector3(bits >> 24, bits >> 16 & 255, bits >> 8 & 255) / 255;
    }
}
