namespace Game.City;

// From the plan to the scene.
public sealed partial class CityPlan
{
    /// <summary>The navigation area of <see cref="Footways"/>.</summary>
    public const string FootwayArea = "NPCWalkable";

    /// <summary>Each lays its own ground, and says where a fight there takes place.</summary>
    static readonly Dictionary<Place, Func<Site, Arena>> architects = new()
    {
        [Places.Corner] = Corner.Build, [Places.Avenue] = Avenue.Build, [Places.Rooftops] = Rooftops.Build, [Places.Park] = Park.Build,
        [Places.BuildingSite] = BuildingSite.Build, [Places.Plaza] = Plaza.Build, [Places.Harbour] = Harbour.Build,
        [Places.Garage] = Garage.Build, [Places.Range] = ShootingRange.Build, [Places.Dojo] = Dojo.Build, [Places.Lab] = Lab.Build,
        [Places.Market] = Market.Build,
    };

    readonly Dictionary<Place, Site> sites = [];
    readonly Dictionary<Place, Arena> arenas = [];

    /// <summary>Holds all that is built. None before that.</summary>
    public Transform Root { get; private set; }

    /// <summary>A block beside the Harbour without a house or a name of its own: the customs house stands there.</summary>
    static readonly (int Column, int Row) VacantBlock = (4, 0);
    public Site Vacant { get; private set; }

    public Site SiteOf(Place place) => sites[place];
    public Arena ArenaOf(Place place) => arenas[place];

    /// <summary>The navigation mesh is made when the scene wakes up, and so knows what features have put into the city.</summary>
    public void Build()
    {
        Root = new SceneObject("City").Transform;
        Root.SceneObject.AddComponent<NavigationMesh>().Layers = Masks.Scenery;
        var streets = new Site("Streets", Vector3.Zero, Root);
        Roads.Build(streets, this);
        foreach (var footway in Footways) streets.Area(FootwayArea, footway);
        streets.Spot(Spot.Start, StartFeet);

        foreach (var block in Blocks) Build(block);
        var outskirts = new Site("Outskirts", Vector3.Zero, Root);
        Outskirts.Build(outskirts);
        foreach (var plot in Plots.Where(plot => plot.Block == null)) Houses.Build(outskirts, plot);
        Quay.Build(new Site("Quay", new(0, Kerb, -Rim - QuayWidth), Root));
        Avenue.Span(streets, this);
    }

    void Build(CityBlock block)
    {
        var site = new Site($"Block {block.Column}-{block.Row}", block.Middle, Root);
        Pavements.Furnish(site, block);
        foreach (var plot in Plots.Where(plot => plot.Block == block)) Houses.Build(site, plot);
        if (block.Place is not { } place)
        {
            Pavements.Lay(site);
            if ((block.Column, block.Row) == VacantBlock) Vacant = site;
            else if (block.Column < Places.Avenue.Column) Houses.Yard(site);
            return;
        }
        sites[place] = site;
        site.Spot(place.Name, new(0, 0, -Inside / 2 - 1.5f));
        arenas[place] = architects[place](site);
    }
}
