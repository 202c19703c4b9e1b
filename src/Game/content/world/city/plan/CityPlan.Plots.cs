namespace Game.City;

// Which houses stand where. The town is low by the sea and in the west, and rises towards the Avenue.
public sealed partial class CityPlan
{
    const float Edge = Inside / 2;

    void Parcel(CityBlock block)
    {
        var dice = new System.Random(block.Column * 131 + block.Row * 17 + 7);
        if ((block.Column, block.Row) == VacantBlock) return;
        if (block.Place == Places.Corner) Plots.AddRange(Corner.Plots(block));
        else if (block.Place == Places.Rooftops) Plots.AddRange(Rooftops.Plots(block));
        else if (block.Column >= Places.Avenue.Column) ParcelTowers(block, dice);
        else if (block.Place == null) ParcelHouses(block, dice);
    }

    /// <summary>A plot between two corners, measured from its block's middle. It fronts the streets that it touches.</summary>
    internal static Plot PlotIn(CityBlock block, HouseKind kind, Vector2 from, Vector2 to, int storeys)
    {
        var middle = (from + to) / 2;
        bool[] touches = [to.Y >= Edge, to.X >= Edge, from.Y <= -Edge, from.X <= -Edge];
        return new(kind, block.Middle + new Vector3(middle.X, 0, middle.Y), new Tier(to - from, Plot.HeightOf(storeys)))
        {
            Block = block, Fronts = [.. Enumerable.Range(0, 4).Where(side => touches[side])],
        };
    }

    /// <summary>Around a yard, three by three plots that are never quite alike.</summary>
    void ParcelHouses(CityBlock block, System.Random dice)
    {
        float[] Cuts() => [-Edge, -Edge / 3 + dice.Next(-3, 4), Edge / 3 + dice.Next(-3, 4), Edge];
        var (x, z) = (Cuts(), Cuts());
        var alley = dice.Next(2) * 2;
        for (var i = 0; i < 3; i++)
            for (var j = 0; j < 3; j++)
            {
                if (i == 1 && j == 1) continue;
                var (kind, storeys) = ChooseHouse(block, dice);
                var gap = i == 1 && j == alley ? 3 : 0; // every yard has a way out
                Plots.Add(PlotIn(block, kind, new(x[i] + gap, z[j]), new(x[i + 1], z[j + 1]), storeys));
            }
    }

    static (HouseKind Kind, int Storeys) ChooseHouse(CityBlock block, System.Random dice)
    {
        if (block.Row == 0 && dice.Next(5) < 2) return (HouseKind.Warehouse, dice.Next(2, 4));
        if (block.Row > 0 && dice.Next(12) < block.Column + 1) return (HouseKind.Office, dice.Next(6, 9 + block.Column));
        return (HouseKind.TownHouse, dice.Next(8) == 0 ? 2 : dice.Next(3, 7));
    }

    /// <summary>Four plots: towers along the Avenue, highest half way along it, and offices behind them.</summary>
    void ParcelTowers(CityBlock block, System.Random dice)
    {
        const float lane = 2;
        foreach (var east in new[] { false, true })
            foreach (var north in new[] { false, true })
            {
                var from = new Vector2(east ? lane : -Edge, north ? lane : -Edge);
                var plot = PlotIn(block, HouseKind.Office, from, from + new Vector2(Edge - lane), dice.Next(6, 14));
                var onAvenue = east == (block.Column == Places.Avenue.Column);
                if (block.Place == Places.Avenue && !north)
                {
                    if (east) Plots.Add(Avenue.Tower(plot));
                    continue;
                }
                var tallest = 42 - 4 * Math.Abs(block.Row - Places.Avenue.Row);
                Plots.Add(onAvenue ? AsTower(plot, dice.Next(Math.Max(18, tallest - 18), tallest + 1), dice) : plot);
            }
    }

    /// <summary>A podium at the street and a shaft that stands back from it, which leaves room for a swing.</summary>
    static Plot AsTower(Plot plot, int storeys, System.Random dice)
    {
        List<Tier> tiers = [new(plot.Size, Plot.HeightOf(dice.Next(2, 5)))];
        var shaft = plot.Size - new Vector2(dice.Next(3, 6));
        var setbacks = dice.Next(3);
        for (var left = setbacks; left >= 0; left--)
        {
            tiers.Add(new(shaft, Plot.HeightOf(storeys - left * storeys / 6)));
            shaft -= new Vector2(4);
        }
        return plot with { Kind = HouseKind.Tower, Tiers = [.. tiers] };
    }

    /// <summary>An unbroken row beyond the ring road, on all sides but the sea's.</summary>
    void ParcelOutskirts()
    {
        const int houses = 21;
        const float front = Rim + Pavement;
        var dice = new System.Random(23);
        foreach (var side in new[] { 0, 1, 3 })
        {
            // the rows in the east and west begin at the water; the northern one fills the corners
            var (from, to) = side == 0 ? (-front - OuterDepth, front + OuterDepth) : (-Rim - QuayWidth, front);
            var width = (to - from) / houses;
            for (var i = 0; i < houses; i++)
            {
                var (along, away) = (from + (i + 0.5f) * width, front + OuterDepth / 2);
                var foot = side == 0 ? new Vector3(along, Kerb, away) : new(side == 1 ? away : -away, Kerb, along);
                var size = side == 0 ? new Vector2(width, OuterDepth) : new(OuterDepth, width);
                var (kind, storeys) = dice.Next(4) == 0 ? (HouseKind.Office, dice.Next(7, 12)) : (HouseKind.TownHouse, dice.Next(4, 7));
                Plots.Add(new(kind, foot, new Tier(size, Plot.HeightOf(storeys))) { Fronts = [(side + 2) % 4] });
            }
        }
    }
}
