namespace Game.Content;

/// <summary>The framework tells by a plate's colour whether a button does anything. One that doesn't is pale.</summary>
sealed class Usability : Component
{
    public Button Button;
    public Image Plate;
    public Text Label;
    public Color NotUsable;

    protected override void OnEnable() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (!Button) return;
        Button.Interactable = Plate.Color != NotUsable;
        Label.Color = Button.Primary && Button.Interactable ? Theme.AccentInk : Theme.Ink;
    }
}
