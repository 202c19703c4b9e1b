/*
 * Keeps a number between two ends and draws it as a filled track with a round grip. Dragging,
 * steps and a moved end all pass through the Value setter, which rounds, clamps, ignores repeats
 * and then tells OnChange. With ShowOnly, pointer and steps change nothing, while code still can.
 */
namespace Engine;

/// <summary>A value between two ends, by drag, keys or code; each change is told.</summary>
public sealed class Slider : Control
{
    public EventList<float> OnChange = new();
    [SceneData] float value, minValue, maxValue = 1;
    public bool WholeNumbers;
    /// <summary>A bar that only shows: no handle.</summary>
    public bool ShowOnly;
    public Color FillColor = Theme.Accent;

    /// <summary>Moving an end past the value takes the value along.</summary>
    public float MinValue { get => minValue; set { minValue = value; Value = this.value; } }
    public float MaxValue { get => maxValue; set { maxValue = value; Value = this.value; } }

    public float Value
    {
        get => value;
        set
        {
            if (float.IsNaN(value)) return;
            // Math.Clamp throws when the ends are crossed, so the upper one is raised: with
            // MinValue set to 10 while the maximum is still 1, the value becomes 10.
            var to = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, minValue, MathF.Max(minValue, maxValue));
            if (to == this.value) return;
            this.value = to;
            OnChange.Invoke(to);
        }
    }

    public float Share => Maths.InverseLerp(minValue, maxValue, value);

    protected override void PointerMoved(PointerEvent pointer, bool first)
    {
        if (!ShowOnly) Value = Maths.Lerp(minValue, maxValue, ShareAt(pointer).X);
    }

    public override bool TakesFocus => !ShowOnly && base.TakesFocus;

    protected internal override bool Step(int direction)
    {
        // False lets MoveFocus go on to a neighbouring control.
        if (ShowOnly) return false;
        Value += direction * (WholeNumbers ? 1 : (maxValue - minValue) / 20);
        return true;
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        if (!ShowOnly) opacity = Opacity(opacity);
        Vector2 min = Min, max = Max;
        // The track is at most 10 units thick, but a bar without a grip fills the height.
        var half = ShowOnly ? (max.Y - min.Y) / 2 : MathF.Min(5, (max.Y - min.Y) / 2);
        var middle = (min.Y + max.Y) / 2;
        Vector2 from = new(min.X, middle - half), to = new(max.X, middle + half);
        DrawPlate(list, place, from, to, Theme.SurfacePressed, opacity, half);
        var end = min.X + (max.X - min.X) * Share;
        if (end > min.X) list.Box(place, from, new(end, to.Y), (FillColor * Color).WithAlpha(FillColor.A * opacity), radius: half);
        if (ShowOnly) return;
        var grip = Hovered || Pressed || Focused ? 14 : 12;
        list.Box(place, new(end - grip, middle - grip), new(end + grip, middle + grip), Theme.Ink.WithAlpha(opacity), radius: grip);
    }
}
