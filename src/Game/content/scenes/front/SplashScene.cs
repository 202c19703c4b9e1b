namespace Game.Content;

/// <summary>The game's name over a skyline at dusk.</summary>
static class SplashScene
{
    public static void Build()
    {
        Backdrop.AddPlainCamera();
        var canvas = Interface.Canvas("Splash").Transform;
        var sky = Backdrop.AddDusk(canvas);
        Cards.Logo(sky, new(0.5f), new(0, 220), TextAnchor.MiddleCentre);
        canvas.SceneObject.AddComponent<Splash>().filler = Cards.Bar(sky, fromBottom: 60);
    }
}
