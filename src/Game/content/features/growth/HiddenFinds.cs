using Game.City;

namespace Game.Content;

/// <summary>
/// Up high, under water, behind the trees: small rewards for whoever strays from the street. Each is there once, also after the game has
/// been left and taken up.
/// </summary>
static class HiddenFinds
{
    /// <summary>A pale streak over each, to be seen from afar.</summary>
    static readonly Mesh gleam = new MeshBuilder().Pillar(Vector3.Zero, 0.13f, 6, 0.02f, 8).Build("Gleam");

    static readonly Dictionary<string, SceneObject> templates = [];

    public static void AddTo(CityPlan city)
    {
        var (avenue, plaza, site) = (city.SiteOf(Places.Avenue), city.SiteOf(Places.Plaza), city.SiteOf(Places.BuildingSite));
        Lay<skillPointPickup>(avenue, new(CityPlan.Cell / 2, 52, CityPlan.Cell + 14.5f), "Golden Feather", 1, FeatherShape);
        Lay<experiencePickup>(site, new(6, BuildingSite.Floors * BuildingSite.Storey + 3.9f, 0), "Old Medal", 60, MedalShape);
        Lay<inventoryExtraSpacePickup>(city.SiteOf(Places.Harbour), Grounds.On(0, 16.5f, up: 9.35f), "Belt Bag", 4, PouchShape);
        Lay<moneyPickup>(city.SiteOf(Places.Park), new(-7, -Park.PoolDepth, -4), "Lost Purse", 45, PurseShape);

        var clover = Lay<experienceMultiplierPickup>(city.SiteOf(Places.Park), new(-24.5f, 0, 24.5f), "Lucky Clover", 1, CloverShape);
        clover.experienceMultiplierAmount = 2;
        clover.experienceMultiplierDuration = 120;
        clover.mainPickupObject.sendPickupFinder = true;
        clover.mainPickupObject.sendPickupFinderEvent.Bind(clover, static (clover, hero) =>
            ExperienceHud.ShowDoubleExperience(hero, clover.experienceMultiplierDuration));

        var manners = Lay<generalPickup>(city.SiteOf(Places.Rooftops), new(25, Plot.HeightOf(4), 16), "Book of Manners", 1, BookShape);
        manners.pickupName = "Book of Manners";
        manners.statInfoList.Add(new() { Name = ErrandsFeature.Persuasion, amountToAdd = 1 });

        var tin = Lay<rewardPickup>(plaza, Grounds.On(0, -14.6f, up: 6.9f), "Smuggler's Tin", 1, TinShape);
        var worth = tin.mainObjectExperienceSystem = tin.SceneObject.AddComponent<objectExperienceSystem>();
        worth.experienceAmount = 30;
        worth.moneyAmount = 20;
        worth.giveInventoryObject = worth.giveInventoryObjectList = true;
        worth.inventoryElementInfoList = [new() { Name = Materials.Crystal, inventoryObjectAmount = 2 }];
    }

    static T Lay<T>(Site site, Vector3 foot, string name, int amount, Action<MeshBuilder> shape) where T : pickupType, new()
    {
        if (!templates.GetValueOrDefault(name))
        {
            var mesh = new MeshBuilder();
            shape(mesh);
            var made = Pickups.ByTouch<T>(name, ThingModels.Of(name, mesh), expires: false).mainPickupObject;
            made.amount = amount;
            made.staticPickUp = true;
            made.usePickupIconOnScreen = false;
            made.usableByVehicles = false;
            Figures.Show("Gleam", made.Transform, gleam, new(gold.WithAlpha(0.4f), "Transparent"), Vector3.Up * 0.3f)
                .GetComponent<MeshRenderer>().CastsShadow = false;
            templates[name] = made.SceneObject;
        }
        var thing = SceneObject.Instantiate(templates[name], site.Root.TransformPoint(foot + Vector3.Up * 0.45f), Quaternion.Identity);
        thing.Name = name;
        site.Spot("Beside The " + name, foot + Vector3.Back * 2);

        Memory.KeepTaken(thing.Transform, name);
        return thing.GetComponent<T>();
    }

    // ---- what they look like

    static readonly Color gold = Color.Hex(0xE3B84F);

    static void FeatherShape(MeshBuilder mesh)
    {
        mesh.In(Paint.Cream).At(Vector3.Zero, Quaternion.Euler(0, 0, -25)).Pillar(Vector3.Zero, 0.012f, 0.6f, 0.004f, 6);
        for (var barb = 0; barb < 8; barb++)
            foreach (var side in new[] { -1, 1 })
                mesh.In(gold * (1 - barb % 2 * 0.12f)).At(Vector3.Transform(new(0, 0.14f + barb * 0.055f, 0), Quaternion.Euler(0, 0, -25)),
                    Quaternion.Euler(0, 0, -25 + side * 50)).Block(Vector3.Zero, new(0.045f, 0.15f - barb * 0.008f, 0.008f), 0.5f);
    }

    static void MedalShape(MeshBuilder mesh) => mesh
        .In(Paint.Awnings[3]).Block(new(0, 0.12f, 0), new(0.12f, 0.2f, 0.012f))
        .In(gold).At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).Pillar(new(0, -0.015f, 0), 0.12f, 0.03f, sides: 20)
        .In(gold * 0.8f).Pillar(new(0, -0.02f, 0), 0.08f, 0.04f, sides: 5);

    static void PouchShape(MeshBuilder mesh) => mesh
        .In(Paint.Wood).Block(Vector3.Zero, new(0.34f, 0.2f, 0.12f), 0.9f).In(Paint.Wood * 0.8f).Block(new(0, 0.12f, 0),
            new(0.35f, 0.09f, 0.14f)).In(gold).Block(new(0, 0.1f, -0.065f), new(0.05f, 0.06f, 0.02f))
        .In(Paint.Iron).Block(new(0, 0.07f, 0.07f), new(0.6f, 0.04f, 0.015f));

    static void PurseShape(MeshBuilder mesh) => mesh
        .In(Theme.Danger).Ball(new(0, 0.09f, 0), new(0.14f, 0.1f, 0.08f)).In(gold).Block(new(0, 0.17f, 0), new(0.18f, 0.025f, 0.05f))
        .Ball(new(-0.02f, 0.21f, 0), new(0.02f), 8).Ball(new(0.02f, 0.21f, 0), new(0.02f), 8);

    static void CloverShape(MeshBuilder mesh)
    {
        mesh.In(Color.Hex(0x3E8A3A)).Pillar(Vector3.Zero, 0.012f, 0.25f, sides: 6);
        for (var leaf = 0; leaf < 4; leaf++)
            mesh.In(Color.Hex(0x59B84C)).At(new(0, 0.26f, 0), Quaternion.Euler(0, leaf * 90, 0))
                .Ball(new(0.05f, 0, 0.075f), new(0.05f, 0.012f, 0.055f), 10).Ball(new(-0.05f, 0, 0.075f), new(0.05f, 0.012f, 0.055f), 10);
    }

    static void BookShape(MeshBuilder mesh) => mesh
        .In(Paint.Awnings[1]).Block(Vector3.Zero, new(0.26f, 0.02f, 0.34f)).Block(new(0, 0.07f, 0), new(0.26f, 0.02f, 0.34f))
        .Block(new(-0.13f, 0, 0), new(0.02f, 0.09f, 0.34f)).In(Paint.Cream).Block(new(0.01f, 0.02f, 0), new(0.23f, 0.05f, 0.32f))
        .In(gold).Block(new(0, 0.09f, 0), new(0.12f, 0.004f, 0.05f));

    static void TinShape(MeshBuilder mesh) => mesh
        .In(Paint.Steel).Block(Vector3.Zero, new(0.34f, 0.14f, 0.22f)).In(Theme.Danger).Block(new(0, 0.14f, 0), new(0.36f, 0.04f, 0.24f))
        .In(Paint.Iron).Block(new(0, 0.1f, -0.11f), new(0.05f, 0.07f, 0.02f));
}
