namespace Game.Content;

/// <summary>Things that break, burn and blow up, and the marks that stay.</summary>
public sealed class DestructionFeature : Feature
{
    public override Carriers CarriedBy => Carriers.AI;

    public override void AddParts(Character character)
    {
        if (character.Body.Tag == Tags.Enemy) WebNet.AddTo(character);
    }

    public override void AddManagers(SceneManagers managers) => Surfaces.Fill(managers.Add<decalManager>("Decal Manager"));

    public override void Furnish(CityPlan city)
    {
        FurnishHarbour(city.SiteOf(Places.Harbour));
        FurnishCorner(city.SiteOf(Places.Corner));
        BreakersYard.AddTo(city.SiteOf(Places.Range));
    }

    /// <summary>Groups at the rim of the fight, each strung out so that one barrel sets off the next.</summary>
    static void FurnishHarbour(Site harbour)
    {
        var stock = Stock.At(harbour, "Barrels", clearance: 30);
        for (var side = 0; side < 4; side++)
        {
            foreach (var foot in new Vector3[] { new(5.5f, 0, 9.5f), new(6.3f, 0, 9.9f), new(9, 0, 12), new(12.2f, 0, 13.5f) })
                stock.Add(Breakables.BarrelTemplate, Maths.Yawed(foot, side * 90));
            stock.Add(Breakables.CrateTemplate, Maths.Yawed(new(13.6f, 0, 14.4f), side * 90), yaw: side * 25);
        }
        harbour.Spot("Before The Barrels", new(-5.5f, 0, -20));
        InfoPanel.At(harbour, new(4, 0, -21), "Barrels", "Shoot a red barrel when enemies stand near it, and keep your distance.",
            reach: 1.5f);
    }

    static void FurnishCorner(Site corner)
    {
        var stock = Stock.At(corner, "Crates", clearance: 30);
        foreach (var foot in Corner.CratePlaces) stock.Add(Breakables.CrateTemplate, foot, yaw: foot.Z * 40 % 9);
    }
}
