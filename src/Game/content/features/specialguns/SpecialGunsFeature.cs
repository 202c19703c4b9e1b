namespace Game.Content;

/// <summary>Guns that fire something else than bullets: flames, mines, black holes, healing light; and the ground to try them on.</summary>
public sealed class SpecialGunsFeature : Feature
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
