namespace Engine.Navigating;

/// <summary>
/// Makes the mesh by cutting, not by sampling: every face that is level enough is a floor, what stands on it is punched out, and
/// what is left shrinks back from its brinks. So a street is a handful of cells however long it is, and their edges are exact.
/// </summary>
sealed class Surveyor(Scenery scenery, Walker walker)
{
    public Atlas Map()
    {
        var solids = new Buckets(scenery.Solids.Select(solid => solid.Extent).ToArray());
        var areas = new Buckets(scenery.Areas.Select(area => area.Box.Extent).ToArray());
        var floors = scenery.Solids.Select(solid => solid.Floors(walker.MaxSlope, scenery.Walkable).ToArray()).ToArray();
        var open = Each(scenery.Solids.Count, index => OpenGround(index, floors, solids));

        var brinks = new CellMap(open, walker.Step).Cells.SelectMany(Seams.Brinks).ToArray();
        var near = new Buckets(Array.ConvertAll(brinks, brink => Extent.Around(brink.From, brink.To)));
        var safe = Each(open.Length, index => Divide(KeepOff(open[index], brinks, near), open[index], areas, onlyRemove: true));
        var byArea = Each(safe.Length, index => Divide([safe[index].Copy()], safe[index], areas, onlyRemove: false));

        var atlas = new Atlas(safe, byArea, scenery.Jumps.ToArray(), walker.Step);
        atlas.For(NavigationMesh.AllAreas); // nearly everyone asks for this one
        return atlas;
    }

    /// <summary>On all cores, and yet always in the same order.</summary>
    static Cell[] Each(int count, Func<int, List<Cell>> work)
    {
        var results = new List<Cell>[count];
        Parallel.For(0, count, index => results[index] = work(index));
        return results.SelectMany(cells => cells).ToArray();
    }

    List<Cell> OpenGround(int index, Cell[][] floors, Buckets solids)
    {
        var ground = new List<Cell>();
        foreach (var floor in floors[index])
        {
            var stamps = new List<Stamp>();
            foreach (var other in solids.Meeting(floor.Extent.Grown(walker.Radius, walker.Height)))
                if (other != index)
                    AddStamps(scenery.Solids[other], floor.Slope, winsTies: other > index && floors[other].Length > 0, stamps);
            List<Cell> cells = [floor];
            foreach (var stamp in stamps.OrderByDescending(stamp => stamp.Size)) stamp.Punch(cells);
            ground.AddRange(cells);
        }
        return ground;
    }

    /// <summary>
    /// What is tall is kept at a distance at once. What is low may be the next steps of a stair, so it only takes the ground it stands
    /// on; if it leads nowhere, that leaves a brink. Of two floors at the same height one has to give way.
    /// </summary>
    void AddStamps(Solid solid, Slope floor, bool winsTies, List<Stamp> stamps)
    {
        var tall = solid.Footprint(floor, walker.Step * 2, walker.Height);
        var all = solid.Footprint(floor, winsTies ? -Flat.Touch / 2 : Flat.Touch / 2, walker.Height);
        if (tall.Length > 0) stamps.Add(new(tall, walker.Radius));
        if (all.Length > 2) stamps.Add(new(all, 0));
    }

    List<Cell> KeepOff(Cell cell, (Vector3 From, Vector3 To)[] brinks, Buckets near)
    {
        List<Cell> cells = [cell];
        var middle = Flat.Of(cell.Extent.Min + cell.Extent.Max) / 2;
        foreach (var index in near.Meeting(cell.Extent.Grown(walker.Radius, walker.Step * 2)))
        {
            var (from, to) = brinks[index];
            var beside = Flat.NearestOnSegment(Flat.Of(from), Flat.Of(to), middle);
            var height = Maths.Lerp(from.Y, to.Y, Vector2.Distance(Flat.Of(from), beside) / Flat.Of(to - from).Length());
            if (MathF.Abs(cell.Slope.HeightAt(beside) - height) > walker.Step * 2) continue;
            new Stamp([Flat.Of(from), Flat.Of(to)], walker.Radius).Punch(cells);
            if (cells.Count == 0) break;
        }
        return cells;
    }

    /// <summary>Takes away what is not to be walked on, or shares the pieces of a floor out among the other areas.</summary>
    List<Cell> Divide(List<Cell> cells, Cell floor, Buckets areas, bool onlyRemove)
    {
        if (cells.Count == 0) return cells;
        foreach (var index in areas.Meeting(floor.Extent))
        {
            var (box, area) = scenery.Areas[index];
            if (onlyRemove != (area == scenery.NotWalkable)) continue;
            if (box.Footprint(floor.Slope, -Flat.Touch, Flat.Touch) is { Length: > 2 } outline)
                new Stamp(outline, 0).Punch(cells, onlyRemove ? 0 : area);
        }
        return cells;
    }
}
