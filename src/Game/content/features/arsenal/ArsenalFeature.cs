namespace Game.Content;

/// <summary>The special guns.</summary>
public sealed class ArsenalFeature : Feature
{
    const float TableLength = 12;
    static readonly Vector3 Table = new(-11, 0, -21);

    public override void Furnish(CityPlan city)
    {
        var (range, guns) = (city.SiteOf(Places.Range), SpecialGuns.All);
        GunTable.Lay(range, Table, guns);
        InfoPanel.At(range, Table + new Vector3(-TableLength / 2 - 1, 0, -1), "Special guns",
            "[Weapons/Second Function] makes the beam bounce, lets the healer take instead of give, turns the cutter, and loads " +
            "the prototype with blades, spears, black holes, dissolvers or lifters.\n" +
            "The mine layer lays laser mines. While you aim, [Weapons/Second Function] lays a remote one, and then sets it off.\n" +
            "Straw and stooges are to the left of the lanes.");

        ProvingGround.AddTo(range);
    }
}
