namespace Game.Content;

/// <summary>The game's name over a skyline at dusk.</summary>
static class SplashScene
{
    public static void Build()
    {
        Backdrop.AddPlainCamera();
        var canvas = Interface.Canvas("Splash").Transform;
        var sky = Cards.Cover("Sky", canvas, Color.White);
        sky.GetComponent<Image>().Sprite = Backdrop.Gradient(Color.Hex(0x16233F), Color.Hex(0xE0784A), upright: true);
        Skyline(sky, Color.Hex(0x3A3552), highest: 520, seed: 3);
        Skyline(sky, Cards.Night, highest: 380, seed: 8);
        Cards.Logo(sky, new(0.5f), new(0, 220), TextAnchor.MiddleCentre);
        canvas.SceneObject.AddComponent<Splash>().filler = Cards.Bar(sky, fromBottom: 60);
    }

    static void Skyline(Transform parent, Color color, int highest, int seed)
    {
        var dice = new System.Random(seed);
        for (var x = -1400f; x < 1400;)
        {
            var size = new Vector2(dice.Next(70, 150), dice.Next(highest / 3, highest));
            Cards.Plate("House", parent, new(0.5f, 0), new(x + size.X / 2, 0), size + Vector2.UnitX * 2, color);
            x += size.X;
        }
    }
}
