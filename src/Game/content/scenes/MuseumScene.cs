namespace Game.Content;

/// <summary>The museum at night.</summary>
static class MuseumScene
{
    public static void Build()
    {
        var managers = new SceneManagers();
        var museum = new MuseumPlan();
        museum.Build();
        var start = Spot.Find(Spot.Start);
        managers.AddPlayer(Hero.Template, start.Transform.Position, start.Yaw);
        foreach (var feature in Features.All) feature.Furnish(museum);
        managers.WakeGameLast();
    }
}
