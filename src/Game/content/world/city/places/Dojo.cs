using static Game.City.Grounds;

namespace Game.City;

/// <summary>A wooden court behind white walls, with red gates, a hall, and cherry trees in the corners.</summary>
static class Dojo
{
    static readonly Color tiles = Color.Hex(0x46525E);
    static readonly Mesh roof = new MeshBuilder().In(tiles).Block(Vector3.Zero, new(1, 0.4f, 1), new Vector2(0.86f, 0.5f))
        .Block(new(0, 0.4f, 0), new(0.86f, 0.6f, 0.5f), new Vector2(0.9f, 0.04f)).Build("Tiled roof");
    static readonly Prop lantern = new(new MeshBuilder().In(Paint.Concrete).Block(Vector3.Zero, new(0.6f, 1, 0.6f), 0.5f)
        .Block(new(0, 1.4f, 0), new(0.9f, 0.35f, 0.9f), 0.1f).In(Color.Hex(0xFFE2A8)).Block(new(0, 1, 0), new(0.45f, 0.4f, 0.45f))
        .Build("Lantern"), new(0.6f, 1.7f, 0.6f));

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Wood);
        for (var side = 0; side < 4; side++)
        {
            Wall(site, side, 2.4f, Paint.Cream, tiles);
            site.Put(Props.CherryTree, On(side, 24, 24), side * 50, scale: 1.4f);
            foreach (var half in new[] { -1, 1 }) site.Put(lantern, On(side, half * 16));
            if (side > 0) RedGate(site, side);
        }
        site.Sign("DOJO", On(2, 0, Edge + 0.05f, 4.5f), new(3.6f, 1.1f), 180, Paint.Iron);
        Hall(site);
        return Arena.Open(site, Places.Dojo);
    }

    static void RedGate(Site site, int side)
    {
        foreach (var half in new[] { -1, 1 })
            site.Box("Gatepost", On(side, half * 5.7f, Edge - 0.4f), new(0.7f, 5.8f, 0.7f), Paint.Lacquer);
        site.Box("Beam", On(side, 0, Edge - 0.4f, 4.6f), new(13.5f, 0.5f, 0.4f), Paint.Lacquer, side * 90);
        site.Decor(roof, On(side, 0, Edge - 0.4f, 5.8f), side * 90, scale: new(16, 1.2f, 2.6f));
    }

    static void Hall(Site site)
    {
        var screens = Paint.Facade(Paint.Lacquer, new(2, 4.5f), new(0.7f, 0.6f));
        site.Box("Hall", On(0, 0, 24.7f), new(22, 4.5f, 4.4f), screens);
        site.Decor(roof, On(0, 0, 24.7f, 4.5f), scale: new(26, 2, 8));
        site.Box("Hall", On(0, 0, 24.7f, 4.5f), new(12, 4, 3.2f), screens);
        site.Decor(roof, On(0, 0, 24.7f, 8.5f), scale: new(16, 2.6f, 6.5f));
    }
}
