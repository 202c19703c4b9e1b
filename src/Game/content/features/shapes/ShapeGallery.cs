namespace Game.Content;

/// <summary>The menu's cards of the shapes: the figure on the roof takes the one that is selected.</summary>
public sealed class ShapeGallery : Component
{
    public Costume Figure;
    public SceneObject Beast;
    public SceneObject[] Cards = [];

    int shown;

    public void StandOn(SceneObject hero)
    {
        Figure = Costume.AddTo(hero);
        Beast = new("Beast");
        Beast.SetActive(false);
        Beast.Transform.SetPositionAndRotation(hero.Transform.Position, hero.Transform.Rotation * Quaternion.Euler(0, 80, 0));
        BeastFeature.AddFigure(Beast);
    }

    protected override void OnFrame()
    {
        if (Array.IndexOf(Cards, UISystem.Selected) is >= 0 and var card) Show(card);
    }

    protected override void OnDisable() => Show(Transformations.Hero);

    /// <summary>A click leaves no button selected by itself.</summary>
    public void Select(int shape) => UISystem.Selected = Cards[shape];

    void Show(int shape)
    {
        if (shape == shown || !Figure || !Beast) return;
        shown = shape;
        Figure.Wear(shape);
        Figure.Skin.SceneObject.SetActive(shape != Transformations.Beast);
        Beast.SetActive(shape == Transformations.Beast);
    }
}
