using static Game.City.Grounds;

namespace Game.City;

/// <summary>A yard between stacks of containers. Its cranes and its ship are over the road, on the <see cref="Quay"/>.</summary>
static class Harbour
{
    static readonly Vector3 size = new(2.5f, 2.6f, 6.1f);
    static readonly Prop container = new(MakeContainer(), size);

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Concrete);
        Gate(site, Places.Harbour, Paint.Awnings[3]);
        var dice = new System.Random(14);
        foreach (var half in new[] { -1, 1 })
        {
            Wing(site, 0, half * 16.5f, new(20, 9), Paint.Facade(Paint.Brick[0], new(4, 4.5f), new(0.6f, 0.4f)), Paint.Roof);
            for (var side = 1; side < 4; side++)
                foreach (var along in new[] { 11, 17.6f })
                    Stack(site, On(side, half * along), side * 90 + 90, dice.Next(1, side == 2 ? 3 : 4), dice);
        }
        return Arena.Open(site, Places.Harbour);
    }

    public static void Stack(Site site, Vector3 foot, float yaw, int count, System.Random dice)
    {
        for (var i = 0; i < count; i++)
            Site.MadeOf(Paint.Steel, site.Put(container, foot + Vector3.Up * (i * size.Y), yaw, dice.Pick(Paint.Awnings) * 1.1f));
    }

    static Mesh MakeContainer()
    {
        var builder = new MeshBuilder().In(Color.White * 0.85f).Block(Vector3.Zero,
            size - new Vector3(0.12f, 0.03f, 0.12f)).In(Color.White);
        for (var i = -6; i <= 6; i++) builder.Block(new(0, 0.15f, i * 0.42f), new(size.X - 0.02f, size.Y - 0.3f, 0.2f));
        builder.In(Color.White * 0.7f);
        foreach (var corner in Kit.Corners(size.X / 2 - 0.08f, size.Z / 2 - 0.08f)) builder.Block(corner, new(0.16f, size.Y, 0.16f));
        foreach (var x in new[] { -0.5f, -0.15f, 0.15f, 0.5f }) builder.Block(new(x, 0.1f, 0), new(0.05f, size.Y - 0.2f, size.Z - 0.04f));
        return builder.Build("Container");
    }
}
