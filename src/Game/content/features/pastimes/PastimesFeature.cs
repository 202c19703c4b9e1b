using Game.City;

namespace Game.Content;

/// <summary>What one does in the city for no reason at all, in free mode. It comes last, for its stat stands in saved games.</summary>
public sealed class PastimesFeature : Feature
{
    public override void AddParts(Character player)
    {
        Dizziness.AddTo(player);
        player.Add<coinPocketSystem>();
    }

    public override void Wire(Character player) => HighStriker.AddRecord(player);

    public override void AddHud(Character player, Hud hud) => TokenCounter.AddTo(player, hud);

    public override void FurnishForFreePlay(CityPlan city)
    {
        SwungLoad.AddTo(city.SiteOf(Places.BuildingSite));
        TokenTrail.AddTo(city.SiteOf(Places.Rooftops));
        BuriedChest.AddTo(city.SiteOf(Places.Park), new(24.3f, 0, -24.3f));
        var plaza = city.SiteOf(Places.Plaza);
        Busker.AddTo(plaza, new(5.5f, 0, 20.6f));
        Balloons.AddTo(plaza, new(10.5f, 0, 20.6f));
        Berth.Add(plaza, RocketRide.Template, new(-12, 0, 20.2f), yaw: 180, new(1.6f, 2, 2.2f));
        plaza.Spot("Beside The Rocket", new(-10.4f, 0, 20));
        Fireworks.AddTo(plaza, new(0, 0, 12));
        Foghorn.AddTo(city.SiteOf(Places.Harbour), new(11, 0, -19));
        HighStriker.AddTo(plaza, new(-8, 0, 20.6f));
    }
}
