using static Game.City.Grounds;

namespace Game.City;

/// <summary>A white testing ground between glass wings, under a great dish.</summary>
static class Lab
{
    static readonly Color accent = Color.Hex(0x2BA6B8);
    static readonly Mesh dish = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 1.2f, 4, 0.5f, 8)
        .At(new(0, 4, 0), Quaternion.Euler(-40, 20, 0)).In(Paint.Cream).Pillar(Vector3.Zero, 0.8f, 1.5f, 5, 20)
        .In(accent).Pillar(new(0, 1.5f, 0), 0.3f, 3, 0.08f, 6).Ball(new(0, 4.5f, 0), new(0.4f), 8).Build("Dish");
    static readonly Prop coil = new(MakeCoil(), new(1.4f, 7, 1.4f));

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Color.Hex(0xD3DCE0));
        Gate(site, Places.Lab, accent);
        var glass = Paint.Facade(Color.Hex(0xEEF2F4), new(3, 3.5f), new(1.1f, 0.5f));
        Wing(site, 0, 0, new(53, 14), glass, accent);
        site.Decor(dish, On(0, 12, up: 14.3f));
        site.Sign("LAB", On(0, -14, up: 14.4f), new(8, 3), 180, accent, solid: true);
        foreach (var half in new[] { -1, 1 })
        {
            Wing(site, 3, half * 14, new(15, 7), glass, accent);
            site.Put(coil, On(2, half * 23));
        }
        foreach (var side in new[] { 1, 2 }) Wall(site, side, 1.2f, Paint.Cream, accent);
        return Arena.Open(site, Places.Lab);
    }

    static Mesh MakeCoil()
    {
        var builder = new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.8f, 6, 0.25f).In(Paint.Cream).Ball(new(0, 6.5f, 0),
            new(0.9f));
        for (var i = 0; i < 5; i++) builder.In(accent).Pillar(new(0, 2.2f + i * 0.7f, 0), 1.1f - i * 0.1f, 0.18f);
        return builder.Build("Coil");
    }
}
