namespace Game.Content;

/// <summary>The open city.</summary>
static class GameplayScene
{
    public static void Build()
    {
        var managers = new SceneManagers();
        var city = new CityPlan();
        city.Build();
        var start = Spot.Find(Spot.Start);
        managers.AddPlayer(Hero.Template, start.Transform.Position, start.Yaw);
        foreach (var feature in Features.All) feature.Furnish(city);
        if (ModeSelection.modeNumber != ModeSelection.MissionMode)
            foreach (var feature in Features.All) feature.FurnishForFreePlay(city);
        managers.WakeGameLast();
    }
}
