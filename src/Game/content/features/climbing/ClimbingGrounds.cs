/*
 * Furnishes sites with things to climb, and with named spots and panels that explain them. Three
 * public methods serve three kinds of site: rooftops, a building site and an avenue, which gets a
 * panel alone. The private methods are parts of the building site, split by theme. The gear comes
 * from ClimbingGear; nothing is kept here, so each call only adds to the site it is given. Most
 * places are plain numbers chosen to meet each other, so a piece that is moved takes its
 * neighbours along.
 */
using static Game.Content.ClimbingGear;

namespace Game.Content;

/// <summary>Where all ways of climbing can be tried, clear of the ground on which the missions are fought.</summary>
static class ClimbingGrounds
{
    const float Parapet = 0.55f;
    const string Walls = "Jump at any house to hold on to it, and climb over the top. [Run] climbs faster, [Crouch] slides down, " +
        "[Jump] leaps off, [Activate Device] lets go.";

    public static void FurnishRooftops(Site site)
    {
        // Heights follow the buildings, while x and z are fixed: taller houses keep working, but
        // houses that are moved leave the gear hanging in the air.
        var (low, middle, high) = (Rooftops.Height, Plot.HeightOf(3), Plot.HeightOf(4));
        InfoPanel.At(site, new(-6, 0, -27.5f), "Up the wall", Walls, reach: 2);
        site.Spot("Before The House Wall", new(-24, 0, -29));

        // The ladder is longer than the wall by the parapet, so that it ends at the parapet's top
        // and not at the roof behind it.
        Ladder(site, new(8, 0, -25.8f), yaw: 90, low + Parapet);
        site.Spot("Before The Ladder", new(6.6f, 0, -25.8f), 90);
        Ladder(site, new(11, 0, 5), yaw: 90, high + Parapet);

        // over both parapets, with a plank up to each end
        var top = low + Parapet + 0.05f;
        // The middle of the beam is x 4.5, from which the landings and planks below are measured;
        // move both ends and that number together.
        Beam(site, new(1, top, -5.5f), new(8, top, -5.5f));
        // For side 1 the landing is centred on 8.6 and 1.24 wide, from 7.98 to 9.22, so it just
        // overlaps the beam's end at 8. The plank, 2 long around 10.22, begins at 9.22 where the
        // landing stops. The yaw turns with the side, so that both planks rise towards the beam.
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Landing", new(4.5f + side * 4.1f, low, -5.5f), new(1.24f, top - low, 1.2f), Paint.Wood);
            site.Ramp("Plank", new(4.5f + side * 5.72f, low, -5.5f), new(1.2f, top - low, 2), Paint.Wood, -side * 90);
        }
        site.Spot("Before The Beam", new(12.5f, low, -5.5f), 270);
        InfoPanel.At(site, new(13, low, -4), "From roof to roof",
            "Walk onto the beam to balance across; a short one on the next roof can be extended. " +
            "From the highest roof a zipline leads down: [Activate Device] takes hold, and lets go.",
            reach: 1.5f);

        // from the roof of the first house to the wall of the third
        site.Box("Landing", new(-13, low, -3.62f), new(1.2f, top - low, 1.24f), Paint.Wood);
        site.Ramp("Plank", new(-11.4f, low, -3.9f), new(0.7f, top - low, 2), Paint.Wood, 270);
        PortableBeam(site, new(-13, top + 0.02f, -3.4f), yaw: 0, length: 4.4f);
        site.Spot("Before The Portable Beam", new(-13, top, -3.9f));

        Zipline(site, new(12.2f, high + 0.65f, 12), new(-15, middle + 0.5f, 12), posts: 0.65f);
        site.Spot("Before The Zipline", new(13.3f, high, 12), 270);
    }

    public static void FurnishBuildingSite(Site site)
    {
        Ropes(site);
        SmoothWalls(site);
        NetAndSlab(site);

        // The points run from the top floor, at 12, down to 0.7; the first lies 0.45 ahead of the
        // spot where the hero is put.
        Rail(site, seconds: 4.5f, new(-1, 12.08f, 9), new(-1.5f, 11.2f, 14), new(-6, 8.5f, 20.5f), new(-13, 5, 22), new(-18, 2, 18.5f),
            new(-17, 0.7f, 13));
        site.Spot("Before The Rail", new(-1, 12, 8.55f));

        // The tower is 3 wide around x 24 and z 0, so its faces lie 1.5 from there: the ladder,
        // the slide and the net in NetAndSlab stand on three of them, and all use its height of 7.
        site.Box("Slide Tower", new(24, 0, 0), new(3, 7, 3), Paint.Concrete);
        Ladder(site, new(24, 0, 1.5f), yaw: 180, 7);
        Slide(site, new(24, 7, -1.5f), yaw: 180, length: 15);
        site.Spot("Above The Slide", new(24, 7, 0), 180);
        InfoPanel.At(site, new(26, 0, 4), "The slide",
            "Walk into the ladder or the net to climb, or jump at the moving wall. On the slide, [Run] is faster and [Jump] leaps off. " +
            "[Crouch] in a sprint slides anywhere.", reach: 2);
    }

    static void Ropes(Site site)
    {
        const float x = -8, hook = 14.4f;
        site.Box("Mast", new(x, 12, 7), new(0.25f, hook - 12, 0.25f), Paint.Steel, solid: false);
        // Reaches from z 6.8 to 14.6, and so passes over the mast at 7, the rope at 10.9 and the
        // yard at 13.2.
        site.Box("Outrigger", new(x, hook, 10.7f), new(0.25f, 0.25f, 7.8f), Paint.Signal, solid: false);
        Rope(site, new(x, hook, 10.9f));
        // aside, out of the picture of who climbs the rope
        site.Box("Yard", new(x + 1, hook, 13.2f), new(2.2f, 0.25f, 0.25f), Paint.Signal, solid: false);
        Rope(site, new(x + 2, hook, 13.2f), pole: true);
        site.Spot("Before The Rope", new(x, 0, 12.5f), 180);
        InfoPanel.At(site, new(x - 2.5f, 0, 12.5f), "Ropes and rails",
            "Walk into the rope to climb it. [Jump] leaps to the pole behind you. From the top floor a rail leads down.", reach: 1.5f);
    }

    static void NetAndSlab(Site site)
    {
        Net(site, new(22.5f, 0, 0), yaw: 90, new(2.4f, 7));
        site.Spot("Before The Net", new(21, 0, 0), 90);
        MovingWall(site, new(23, 0, 11), new(3, 5, 1.6f), rise: 3);
        site.Spot("Before The Moving Wall", new(23, 0, 8.8f));
    }

    static void SmoothWalls(Site site)
    {
        SmoothWall(site, new(14, 0, -26.3f), new(18, 5, 0.6f), Paint.Awnings[3]);
        // Lies on the front face of the smooth wall, at -26.3 + 0.3, and has its size. The wall
        // alone would not do, since HeroWalls leaves wall running off until a zone allows it.
        RunningWall(site, new(14, 0, -26), yaw: 180, new(18, 5));
        site.Spot("Beside The Running Wall", new(3, 0, -25.4f), 90);
        InfoPanel.At(site, new(4, 0, -23.5f), "Along the wall", "Run beside the striped wall and [Jump] to run along it.", reach: 2);

        Chimney(site, new(3.5f, 0, 21), height: 11);
        site.Spot("In The Chimney", new(3.5f, 0, 21), 90);
        SmoothWall(site, new(15, 0, 15), new(4, 3.7f, 3), Paint.Awnings[3]);
        site.Spot("Before The Ledge", new(15, 0, 12));
        // Set along the top edge of the block's back, at 15 + 1.5, and as wide as the block; the
        // front edge stays free for the ledge.
        Spikes(site, new(15, 3.7f, 16.5f), yaw: 180, width: 4);
        site.Spot("Below The Spikes", new(15, 0, 18), 180);
        InfoPanel.At(site, new(9, 0, 17), "Blue walls",
            "These are too smooth to climb. [Jump] from tower to tower to get up, or catch the edge of the block and pull up. " +
            "A tap towards a drop hangs you from its edge.", reach: 2);
    }

    public static void FurnishAvenue(Site site) => InfoPanel.At(site, new(-4, 0, -27), "Up the wall", Walls, reach: 2);
}
