using Game.City;

namespace Game.Content;

/// <summary>What the hero can put up in the city, and the small kits that he carries until then.</summary>
static class Buildables
{
    public const string Barricade = "Barricade", Barrel = "Barrel", JumpPad = "Jump Pad", Sentry = "Sentry", Locker = "Locker";

    static readonly Dictionary<string, (SceneObject Built, SceneObject Preview)> made = [];

    public static void Enter(Catalog catalog)
    {
        Add(catalog, Barricade, "A wall of boards to take cover behind.", MakeBarricade(), weight: 3, size: 0.2f);
        Add(catalog, Barrel, "Full of fuel. Stand well back when it is shot at.", Breakables.BarrelTemplate, weight: 4, size: 0.35f);
        Add(catalog, JumpPad, "Throws whoever steps on it the way that its arrow points.", City.JumpPad.Make(), weight: 4, size: 0.18f);
        Add(catalog, Sentry, "A gun that fires at your enemies by itself.", Turret.MakeSentry(), weight: 6, size: 0.22f);
        Add(catalog, Locker, "Opens on the same shelf as every other locker.", Lockers.Template, weight: 5, size: 0.2f);
    }

    /// <summary>The thing itself, and what is seen of it while he looks for a place.</summary>
    public static (SceneObject Built, SceneObject Preview) Of(string name) => made[name];

    static void Add(Catalog catalog, string name, string description, SceneObject built, float weight, float size)
    {
        made[name] = (built, Picture(name + " Preview", built, Paint.Material(Theme.Accent.WithAlpha(0.55f), "Transparent")));
        var kit = SceneObject.Template(name);
        var small = Picture(name, built, paint: null);
        small.Transform.SetParent(kit.Transform);
        small.Transform.LocalScale = new(size);
        small.Transform.LocalPosition = -ModelIcon.BoundsOf(kit).Centre;
        catalog.Add(Catalog.Devices, name, description, kit).weight = weight;
    }

    /// <summary>Only what is seen of a thing.</summary>
    static SceneObject Picture(string name, SceneObject thing, Material paint)
    {
        var picture = SceneObject.Template(name);
        foreach (var part in thing.GetComponentsInChildren<MeshRenderer>())
        {
            var shown = new SceneObject("Part", picture.Transform).AddComponent<MeshRenderer>();
            shown.Mesh = part.Mesh;
            shown.SharedMaterial = paint ? paint : part.SharedMaterial;
            shown.CastsShadow = !paint;
            shown.Transform.SetLocalPositionAndRotation(part.Transform.Position, part.Transform.Rotation);
            shown.Transform.LocalScale = part.Transform.WorldScale;
        }
        return picture;
    }

    static SceneObject MakeBarricade()
    {
        var size = new Vector3(2.4f, 1.2f, 0.5f);
        var mesh = new MeshBuilder();
        foreach (var side in new[] { -1, 1 })
            mesh.In(Paint.Wood * 0.85f).At(new(side * 0.95f, 0, 0), Quaternion.Euler(12, 0, 0))
                .Block(new(0, 0, -0.08f), new(0.1f, 1.2f, 0.08f))
                .At(new(side * 0.95f, 0, 0), Quaternion.Euler(-24, 0, 0)).Block(new(0, 0, 0.1f), new(0.08f, 1.05f, 0.06f));
        for (var board = 0; board < 4; board++)
            mesh.In(Paint.Wood * (1 + board % 2 * 0.15f)).At(new(0, 0.06f + board * 0.29f, -0.14f + board * 0.06f),
                Quaternion.Euler(12, 0, board % 2 * 2 - 1)).Block(Vector3.Zero, new(size.X, 0.26f, 0.06f));

        var wall = SceneObject.Template(Barricade);
        ThingModels.Show(wall, mesh);
        var bulk = wall.AddComponent<BoxCollider>();
        (bulk.Centre, bulk.Size) = (new(0, size.Y / 2, 0), size);
        Surfaces.Set(wall, Substance.Wood);
        return wall;
    }
}
