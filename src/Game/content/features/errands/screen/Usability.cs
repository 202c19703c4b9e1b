namespace Game.Content;

/// <summary>The framework tells by a plate's colour whether a button does anything. One that doesn't is pale.</summary>
sealed class Usability : Component
{
    public Button Button;
    public Image Plate;
    public Color Usable;

    protected override void OnEnable() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (Button) Button.Interactable = Plate.Color == Usable;
    }
}
