namespace Game.Content;

/// <summary>The special guns.</summary>
public sealed class ArsenalFeature : Feature
{
    const float TableHeight = 0.95f, TableLength = 12;
    static readonly Vector3 Table = new(-11, 0, -21);

    public override void Furnish(CityPlan city)
    {
        var (range, guns) = (city.SiteOf(Places.Range), SpecialGuns.All);
        GunTable.Lay(range, Table, guns);
        InfoPanel.At(range, Table + new Vector3(-TableLength / 2 - 1, 0, -1), "Special guns",
            "[Weapons/Second Function] fires below the barrel, turns the cutter, switches the healer, sets off the mine.\n" +
            "The straw is for the cutter.");

        range.Spot("Before The Range's Straw", new(-19.5f, 0, -13));
        for (var i = 0; i < 3; i++) StrawRoll.Put(range, new(-19.5f - i, 0, -7 + i)).Name = $"Range Straw {i + 1}";
        range.Spot("Middle Of The Straw", new(-19.5f, 1.1f, -7));
    }
}
