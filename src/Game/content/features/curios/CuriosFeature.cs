namespace Game.Content;

/// <summary>Small things about the city that answer to the hero: a radio, chimes, a shield charger, oil, a windsock, a staging.</summary>
public sealed class CuriosFeature : Feature
{
    public override void AddParts(Character player) => ShieldCharger.AddShield(player);

    public override void Furnish(CityPlan city)
    {
        var market = city.SiteOf(Places.Market);
        Radio.AddTo(market, new(18, 0, -16));
        ShieldCharger.AddTo(market, new(-20, 0, -15));
        Clatter.AddChimes(market, Grounds.On(2, 0, Grounds.Edge - 0.3f));
        Clatter.AddCans(city.SiteOf(Places.Corner), new(-11, 0, 10));

        var harbour = city.SiteOf(Places.Harbour);
        OilSlick.AddTo(harbour, new(-18, 0, -18));
        Windsock.AddTo(harbour, new(19, 0, -20));

        Ambience.AddGulls(harbour, new(0, 12, -34));
        Ambience.AddBirds(city.SiteOf(Places.Park), new(-16, 5, 12));

        Staging.AddTo(city.SiteOf(Places.BuildingSite), new(-2, 0, -15.5f));
    }
}
