namespace Game.Content;

/// <summary>The special guns.</summary>
public sealed class ArsenalFeature : Feature
{
    static readonly Vector3 Table = new(-11, 0, -21);

    public override void Furnish(CityPlan city)
    {
        var (range, guns) = (city.SiteOf(Places.Range), SpecialGuns.All);
        GunTable.Lay(range, Table, guns);
        GunTable.Explain(range, Table, "Special guns",
            "With [Weapons/Second Function] the beam bounces, the healer drains, the cutter turns, and the prototype changes its load.\n" +
            "Try them at the proving ground, to the left of the lanes.");

        ProvingGround.AddTo(range);
    }
}
