using static Game.City.Grounds;

namespace Game.City;

/// <summary>A forecourt before a row of workshops, open to the streets on three sides.</summary>
static class Garage
{
    static readonly Prop tyres = new(MakeTyres(), new(0.8f, 1.1f, 0.8f));
    static readonly Prop pump = new(new MeshBuilder().In(Paint.Lacquer).Block(Vector3.Zero, new(0.9f, 1.8f, 0.5f))
        .In(Paint.Cream).Block(new(0, 1.1f, 0), new(0.7f, 0.5f, 0.54f)).Build("Pump"), new(0.9f, 1.8f, 0.5f));

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Asphalt * 1.25f);
        Wing(site, 0, 0, new(53, 6.5f), Paint.Material(Paint.Plaster[0]), Paint.Lacquer);
        site.Sign("GARAGE", On(0, 0, up: 7), new(14, 2.8f), 180, Paint.Lacquer, solid: true);
        for (var bay = -3; bay <= 3; bay++)
        {
            site.Box("Roller door", On(0, bay * 7, 22.2f), new(5, 4.4f, 0.1f),
                Paint.Facade(Paint.Steel * 1.3f, new(1.25f, 1.1f), new(0.7f, 0.2f)), solid: false);
            site.Letters((bay + 4).ToString(), On(0, bay * 7, 22.15f, 5.3f), 180, 1.2f, Paint.Lacquer);
        }
        AddBack(site);
        foreach (var half in new[] { -1, 1 })
        {
            site.Put(pump, On(3, 15 + half * 2), 90);
            site.Box("Post", On(3, 15 + half * 4.5f), new(0.3f, 4.6f, 0.3f), Paint.Cream);
            for (var i = 0; i < 3; i++) site.Put(tyres, On(1, -17 + half * 2 + i * 0.9f, 25 + i % 2 * 0.7f));
        }
        site.Box("Canopy", On(3, 15, up: 4.6f), new(4.8f, 0.6f, 12), Paint.Lacquer);
        return Arena.Open(site, Places.Garage);
    }

    /// <summary>Towards the Park: high windows between piers, and a door at either end for whoever works there.</summary>
    static void AddBack(Site site)
    {
        const float wall = Edge - 0.2f, bay = 7;
        var glass = Paint.Facade(Paint.Steel * 1.3f, new(1.25f, 1.7f), new(0.85f, 0.8f));
        site.Box("Plinth", On(0, 0, wall), new(53, 0.7f, 0.16f), Paint.Steel, solid: false);
        for (var i = -3; i <= 3; i++)
        {
            site.Box("Windows", On(0, i * bay, wall, 3.6f), new(5, 1.7f, 0.1f), glass, solid: false);
            site.Box("Pier", On(0, (i + 0.5f) * bay, wall), new(0.6f, 6.5f, 0.24f), Paint.Cream, solid: false);
        }
        foreach (var half in new[] { -1, 1 })
            site.Box("Back door", On(0, half * 2 * bay, wall), new(1.4f, 2.4f, 0.2f), Paint.Lacquer, solid: false);
    }

    static Mesh MakeTyres()
    {
        var builder = new MeshBuilder();
        for (var i = 0; i < 4; i++) builder.In(i == 2 ? Paint.Cream : Paint.Iron).Pillar(new(i % 2 * 0.04f, i * 0.28f, 0), 0.42f, 0.26f);
        return builder.Build("Tyres");
    }
}
