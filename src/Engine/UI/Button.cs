namespace Engine;

public sealed class Button : Control
{
    public EventList OnClick = new();
    /// <summary>No plate of its own: a picture on the same object is the button.</summary>
    public bool Bare;
    /// <summary>The one that matters most on its screen.</summary>
    public bool Primary;

    public override void Submit() => OnClick.Invoke();

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        if (Bare && !Focused) return;
        var plate = Bare ? Color.Clear : Primary ? Theme.Accent * (Pressed ? 0.8f : Hovered ? 1.08f : 1) : Surface;
        DrawPlate(list, place, Min, Max, Primary ? plate.WithAlpha(1) : plate, Opacity(opacity));
    }
}
