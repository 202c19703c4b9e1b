namespace Game.Content;

/// <summary>Keeps the name of the place that the hero is at: it stands beside each saved game.</summary>
sealed class Whereabouts : Component
{
    public gameManager Game;
    public (string Name, Vector3 Middle)[] Around = [];

    public static void AddTo(CityPlan city)
    {
        var own = new SceneObject("Whereabouts").AddComponent<Whereabouts>();
        own.Game = SceneObject.FindComponent<gameManager>();
        own.Around = [.. Places.All.Select(place => (place.Name, city.Middle(place)))];
    }

    protected override void OnFrame()
    {
        if (!Game.mainPlayerGameObject) return;
        var (here, nearest, least) = (Game.mainPlayerGameObject.Transform.Position, "", float.MaxValue);
        foreach (var (name, middle) in Around)
        {
            var apart = Vector3.DistanceSquared(middle, here);
            if (apart < least)
            {
                nearest = name;
                least = apart;
            }
        }
        Game.setNewChapterName(nearest);
    }
}
