namespace Game.Museum;

/// <summary>Light that fills the picture for a moment, and hides that the hero is suddenly somewhere else.</summary>
sealed class Blaze : Component
{
    const float Seconds = 0.8f;

    public Color Color;
    public Canvas Canvas;
    public Image Veil;

    public static Blaze AddTo(SceneObject thing, Color color)
    {
        var blaze = thing.AddComponent<Blaze>();
        blaze.Color = color;
        blaze.Canvas = Interface.Canvas("Blaze", SortOrders.Markers, thing.Transform);
        blaze.Veil = Interface.Rectangle("Light", blaze.Canvas.Transform).Stretch().Plate(color, 0);
        blaze.Veil.PointerTarget = false;
        blaze.Canvas.SceneObject.SetActive(false);
        return blaze;
    }

    public void Flare() => KeepOn(Fade(), Canvas.SceneObject.SetActive);

    IEnumerator Fade()
    {
        for (var left = 1f; left > 0; left -= Time.Delta / Seconds)
        {
            Veil.Color = Color.WithAlpha(Maths.Ease(left));
            yield return null;
        }
    }
}
