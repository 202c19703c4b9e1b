namespace Game.Content;

/// <summary>Small things about the city that answer to the hero: a radio, chimes, a shield charger, oil, a windsock, a staging.</summary>
public sealed class CuriosFeature : Feature
{
    public static readonly Curio[] All =
    [
        Radio.Curio, ShieldCharger.Curio, Clatter.Chimes, Clatter.Cans, OilSlick.Curio, Windsock.Curio, Ambience.Gulls, Ambience.Birds,
        Staging.Curio,
    ];

    public override void AddParts(Character player) => ShieldCharger.AddShield(player);

    public override void Furnish(CityPlan city)
    {
        foreach (var curio in All) curio.Build(city.SiteOf(curio.Place), curio.Foot);
    }
}
