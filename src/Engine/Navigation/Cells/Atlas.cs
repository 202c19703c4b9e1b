namespace Engine.Navigating;

/// <summary>
/// The mesh for each set of areas. To a walker who is kept to some, their borders are walls; one who may go anywhere gets cells
/// that no border has cut up.
/// </summary>
sealed class Atlas(Cell[] whole, Cell[] byArea, Jump[] jumps, float step)
{
    readonly int areas = byArea.Aggregate(0, (bits, cell) => bits | cell.Area);
    readonly Dictionary<int, PathSearch> made = new();

    public PathSearch For(int areaMask)
    {
        areaMask &= areas;
        return made.TryGetValue(areaMask, out var known) ? known : made[areaMask] = Make(areaMask);
    }

    PathSearch Make(int areaMask)
    {
        var cells = areaMask == areas ? whole : byArea.Where(cell => (cell.Area & areaMask) != 0).Select(cell => cell.Copy()).ToArray();
        var map = new CellMap(cells, step);
        return new(map, new(map, jumps));
    }
}
