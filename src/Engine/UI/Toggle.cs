/*
 * A switch with two states: Submit flips IsOn, whose setter tells OnChange only on a real change,
 * and Draw shows the state by the plate's colour and the knob's side.
 */
namespace Engine;

public sealed class Toggle : Control
{
    public EventList<bool> OnChange = new();
    [SceneData] bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            OnChange.Invoke(value);
        }
    }

    public override void Submit() => IsOn = !IsOn;

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        var height = MathF.Min(RectTransform.Size.Y, 36);
        var min = new Vector2(Min.X, (Min.Y + Max.Y - height) / 2);
        var max = min + new Vector2(height * 1.8f, height);
        DrawPlate(list, place, min, max, isOn ? Theme.Accent : Surface, opacity, height / 2);
        // The knob keeps 4 units from the edge: at height 36 it is 28 wide and starts at 4, or at
        // 32.8 when on.
        var left = isOn ? max.X - height + 4 : min.X + 4;
        list.Box(place, new(left, min.Y + 4), new(left + height - 8, max.Y - 4), (isOn ? Theme.AccentInk : Theme.Ink).WithAlpha(opacity),
            radius: height / 2);
    }
}
