using static Game.City.Grounds;

namespace Game.City;

/// <summary>The great square: a colonnade, a clock tower, rows of trees, and low walls to fight around.</summary>
static class Plaza
{
    static readonly Prop column = new(new MeshBuilder().In(Paint.Cream).Block(Vector3.Zero, new(1.1f, 0.4f, 1.1f))
        .Pillar(new(0, 0.4f, 0), 0.42f, 5.2f, 0.35f).Block(new(0, 5.6f, 0), new(1, 0.4f, 1)).Build("Column"), new(0.9f, 6, 0.9f));
    static readonly Prop clockTower = new(MakeClockTower(), new(4.4f, 24, 4.4f));
    static readonly Mesh rose = MakeRose();

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Plaster[3]);
        site.Decor(rose, Vector3.Zero);
        site.Put(clockTower, On(0, 0));
        foreach (var half in new[] { -1, 1 })
        {
            for (var i = 0; i < 6; i++)
                foreach (var away in new[] { 22.8f, 26.2f }) site.Put(column, On(0, half * (6 + i * 4), away));
            site.Box("Colonnade", On(0, half * 14.6f, up: 6), new(24.8f, 0.9f, 4.8f), Paint.Plaster[0]);
            for (var side = 1; side < 4; side++) Planter(site, side, half * 14);
        }
        for (var i = 0; i < 8; i++)
            site.Box("Cover", Maths.Yawed(new(0, 0, 18), 22.5f + i * 45), new(4, 1.1f, 0.8f), Paint.Stone[1], 22.5f + i * 45);
        return Arena.Open(site, Places.Plaza);
    }

    static void Planter(Site site, int side, float along)
    {
        site.Box("Planter", On(side, along), new(13, 0.6f, 3), Paint.Stone[1], side * 90);
        site.Box("Lawn", On(side, along), new(12.4f, 0.65f, 2.4f), Paint.Lawn, side * 90, solid: false);
        foreach (var aside in new[] { -4, 4 }) site.Put(Props.Trees[2], On(side, along + aside, up: 0.6f), along * aside, scale: 1.15f);
    }

    /// <summary>A compass rose set into the paving.</summary>
    static Mesh MakeRose()
    {
        var builder = new MeshBuilder().In(Paint.Brick[1]).Disc(new(0, 0.01f, 0), 12, 40).In(Paint.Plaster[0]).Disc(new(0, 0.02f, 0),
            11.2f, 40);
        for (var i = 0; i < 8; i++)
        {
            var (tip, y) = i % 2 == 0 ? (10.5f, 0.04f) : (7, 0.03f);
            builder.At(Vector3.Up * y, i * 45).In(Paint.Awnings[3]).Face(Vector3.Zero, new(-1.5f, 0, 1.5f), new(0, 0, tip))
                .In(Paint.Brick[0]).Face(Vector3.Zero, new(0, 0, tip), new(1.5f, 0, 1.5f));
        }
        return builder.Build("Compass rose");
    }

    static Mesh MakeClockTower()
    {
        var builder = new MeshBuilder().In(Paint.Brick[0]).Block(Vector3.Zero, new(4.4f, 24, 4.4f));
        foreach (var y in new[] { 0, 6, 17.5f, 23.5f }) builder.In(Paint.Cream).Block(new(0, y, 0), new(4.8f, 0.7f, 4.8f));
        builder.In(Paint.Awnings[1]).Block(new(0, 24.2f, 0), new(4.6f, 6, 4.6f), 0.02f);
        for (var side = 0; side < 4; side++)
            builder.At(Maths.Yawed(new(0, 20.8f, 2.2f), side * 90), Quaternion.Euler(90, side * 90, 0))
                .In(Paint.Cream).Pillar(Vector3.Zero, 1.7f, 0.1f, sides: 20)
                .In(Paint.Iron).Block(new(0, 0.1f, -0.6f), new(0.16f, 0.05f, 1.4f)).Block(new(0.4f, 0.1f, 0), new(1, 0.05f, 0.2f));
        return builder.Build("Clock tower");
    }
}
