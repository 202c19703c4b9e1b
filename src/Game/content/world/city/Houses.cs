/*
 * Puts one house on a plot, its kind chosen by a roll of the dice. The kinds share a pattern:
 * GroundStorey below, plain boxes with a painted facade above it, and Roof on top; a shop leaves
 * out the middle part. All of them draw from the block's dice, so the order and number of draws
 * decide how this house and the later ones in the block turn out.
 */
namespace Game.City;

/// <summary>Houses of several kinds on a plot. Every roof can be stood on and has an edge to stop at.</summary>
static class Houses
{
    const float GroundFloor = 4.2f, Storey = 3.3f;

    /// <summary>The plot lies around its middle; the street side is where the door goes.</summary>
    public static void Build(Site site, Vector3 middle, Vector2 plot, float streetYaw, System.Random dice)
    {
        // Shares are the gaps between the limits: 14% towers, 18% offices, 58% town houses and 10%
        // shops.
        var roll = dice.NextSingle();
        if (roll < 0.14f) Tower(site, middle, plot, streetYaw, dice);
        else if (roll < 0.32f) Office(site, middle, plot, streetYaw, dice);
        else if (roll < 0.9f) TownHouse(site, middle, plot, streetYaw, dice);
        else Shop(site, middle, plot, streetYaw, dice);
    }

    static T Pick<T>(T[] from, System.Random dice) => from[dice.Next(from.Length)];

    static void Tower(Site site, Vector3 middle, Vector2 plot, float streetYaw, System.Random dice)
    {
        var stone = Pick(Paint.Stone, dice);
        var walls = Paint.Facade(stone, new(2.6f, Storey), new(0.55f, 0.62f));
        // The upper limit of Next is left out, so this is 4 to 6 storeys, 13.2 to 19.8 high, and
        // the part above it 5 to 10.
        var low = dice.Next(4, 7) * Storey;
        var high = dice.Next(5, 11) * Storey;
        GroundStorey(site, middle, plot, streetYaw, Pick(Paint.Plaster, dice), dice);
        site.Box("House", middle + new Vector3(0, GroundFloor, 0), new(plot.X, low, plot.Y), walls);
        // No dice here, so this roof stays bare: the upper part of the tower stands on it.
        Roof(site, middle + new Vector3(0, GroundFloor + low, 0), plot, stone, null);
        // Leaves a terrace of 16% of the plot on each side, 2.88 on a plot 18 wide.
        var upper = plot * 0.68f;
        site.Box("House", middle + new Vector3(0, GroundFloor + low, 0), new(upper.X, high, upper.Y), walls);
        Roof(site, middle + new Vector3(0, GroundFloor + low + high, 0), upper, stone, dice);
    }

    static void Office(Site site, Vector3 middle, Vector2 plot, float streetYaw, System.Random dice)
    {
        var stone = Pick(Paint.Stone, dice);
        var height = dice.Next(4, 9) * Storey;
        GroundStorey(site, middle, plot, streetYaw, Pick(Paint.Plaster, dice), dice);
        site.Box("House", middle + new Vector3(0, GroundFloor, 0), new(plot.X, height, plot.Y),
            Paint.Facade(stone, new(3.6f, Storey), new(0.88f, 0.6f)));
        Roof(site, middle + new Vector3(0, GroundFloor + height, 0), plot, stone, dice);
    }

    static void TownHouse(Site site, Vector3 middle, Vector2 plot, float streetYaw, System.Random dice)
    {
        var wall = Pick(dice.Next(2) == 0 ? Paint.Brick : Paint.Plaster, dice);
        var height = dice.Next(2, 5) * Storey;
        GroundStorey(site, middle, plot, streetYaw, Pick(Paint.Plaster, dice), dice);
        site.Box("House", middle + new Vector3(0, GroundFloor, 0), new(plot.X, height, plot.Y),
            Paint.Facade(wall, new(2.4f, Storey), new(0.42f, 0.55f)));
        // Starts 0.35 below the top of the wall, so its upper face is level with it, and stands
        // out by 0.25 on each side. The roof is widened by the same 0.5, which puts the parapet on
        // the cornice's edge.
        site.Box("Cornice", middle + new Vector3(0, GroundFloor + height - 0.35f, 0), new(plot.X + 0.5f, 0.35f, plot.Y + 0.5f),
            Paint.Plaster[0]);
        Roof(site, middle + new Vector3(0, GroundFloor + height, 0), plot + new Vector2(0.5f), Paint.Plaster[0], dice);
    }

    static void Shop(Site site, Vector3 middle, Vector2 plot, float streetYaw, System.Random dice)
    {
        GroundStorey(site, middle, plot, streetYaw, Pick(Paint.Plaster, dice), dice);
        // The roof lies straight on the ground storey, at 4.2.
        Roof(site, middle + new Vector3(0, GroundFloor, 0), plot, Pick(Paint.Brick, dice), dice);
    }

    /// <summary>Shop windows, a door and mostly an awning towards the street.</summary>
    static void GroundStorey(Site site, Vector3 middle, Vector2 plot, float streetYaw, Color wall, System.Random dice)
    {
        site.Box("House", middle, new(plot.X, GroundFloor, plot.Y), Paint.Facade(wall, new(4, GroundFloor), new(0.78f, 0.62f)));
        var turn = Quaternion.Euler(0, streetYaw, 0);
        // The plot is given along x and z, so a house facing 90 or 270 swaps them: a plot of 15 by
        // 20 then has a front 20 wide. This holds for quarter turns only.
        var (width, depth) = streetYaw % 180 == 0 ? (plot.X, plot.Y) : (plot.Y, plot.X);
        // Counts from the middle of the front wall: aside along it, away out into the street.
        Vector3 OnStreet(float aside, float up, float away) => middle + Vector3.Transform(new(aside, up, depth / 2 + away), turn);

        site.Box("Door", OnStreet(width * 0.25f, 0, 0.02f), new(1.5f, 2.6f, 0.12f), Color.Hex(0x3B4450), streetYaw, false);
        if (dice.NextSingle() < 0.65f)
            site.Box("Awning", OnStreet(-width * 0.12f, 3, 0.7f), new(width * 0.55f, 0.16f, 1.5f), Pick(Paint.Awnings, dice), streetYaw);
        // Its top meets the top of the ground storey, and it stands out 0.12 all round.
        site.Box("Band", middle + new Vector3(0, GroundFloor - 0.3f, 0), new(plot.X + 0.24f, 0.3f, plot.Y + 0.24f), wall * 0.9f);
    }

    /// <summary>A low wall all around, and on most roofs something to take cover behind.</summary>
    static void Roof(Site site, Vector3 middle, Vector2 plot, Color edge, System.Random dice)
    {
        const float high = 0.55f, thick = 0.35f;
        site.Box("Roof", middle, new(plot.X - thick, 0.08f, plot.Y - thick), Paint.Roof);
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Parapet", middle + new Vector3(side * (plot.X - thick) / 2, 0, 0), new(thick, high, plot.Y), edge);
            // Shorter by both thicknesses, so that it fits between the other two walls without
            // overlapping them at the corners.
            site.Box("Parapet", middle + new Vector3(0, 0, side * (plot.Y - thick) / 2), new(plot.X - thick * 2, high, thick), edge);
        }
        if (dice is null) return;
        // Keeps 3 away from each edge of the plot: on one 12 wide it strays at most 3 from the
        // middle. The 0.08 is the thickness of the roof slab.
        var spot = middle + new Vector3((dice.NextSingle() - 0.5f) * (plot.X - 6), 0.08f, (dice.NextSingle() - 0.5f) * (plot.Y - 6));
        // One roof in four gets a tank, two in four a pair of air units, and the last a stairhead.
        switch (dice.Next(4))
        {
            case 0:
                site.Put(Props.WaterTank, spot);
                break;
            case 1 or 2:
                site.Put(Props.AirUnit, spot, dice.Next(2) * 90);
                site.Put(Props.AirUnit, spot + new Vector3(0, 0, 1.8f), 0);
                break;
            default:
                site.Box("Stairhead", spot, new(2.6f, 2.5f, 3), edge);
                break;
        }
    }
}
