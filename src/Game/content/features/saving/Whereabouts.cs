namespace Game.Content;

/// <summary>Keeps the name of the place that the hero is at: it stands beside each saved game.</summary>
sealed class Whereabouts : Component
{
    const float SecondsBetween = 0.5f;

    public gameManager Game;
    public (string Name, Vector3 Middle)[] Around = [];

    float next;

    public static void AddTo(CityPlan city)
    {
        var own = new SceneObject("Whereabouts").AddComponent<Whereabouts>();
        own.Game = SceneObject.FindComponent<gameManager>();
        own.Around = [.. Places.All.Select(place => (place.Name, city.Middle(place)))];
    }

    protected override void OnFrame()
    {
        if (Time.Now < next || !Game.mainPlayerGameObject) return;
        next = Time.Now + SecondsBetween;
        var here = Game.mainPlayerGameObject.Transform.Position;
        Game.setNewChapterName(Around.MinBy(place => Vector3.DistanceSquared(place.Middle, here)).Name);
    }
}
