/*
 * Turns a pointer position, a step or a value set by code into a number from 0 to 1, and draws it
 * as a handle on a track. All three go through the Value setter, which clamps, drops NaN and
 * repeats, and stores before it tells OnChange. Draw only reads what is stored.
 */
namespace Engine;

public sealed class Scrollbar : Control
{
    public EventList<float> OnChange = new();
    [SceneData] float value = 1;
    /// <summary>The share of the bar that the handle covers.</summary>
    public float HandleSize = 0.2f;
    public bool Sideways;

    /// <summary>0 to 1; 1 is the top, or the right end.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (float.IsNaN(value)) return;
            var to = Maths.Clamp01(value);
            if (to == this.value) return;
            this.value = to;
            OnChange.Invoke(to);
        }
    }

    protected override void PointerMoved(PointerEvent pointer, bool first)
    {
        var share = ShareAt(pointer);
        // The cap keeps the division below away from zero. The handle's middle follows the
        // pointer: with 0.2, a share of 0.1 gives 0 and 0.9 gives 1.
        var handle = Math.Clamp(HandleSize, 0, 0.95f);
        Value = ((Sideways ? share.X : share.Y) - handle / 2) / (1 - handle);
    }

    /// <summary>A list follows the focus by itself.</summary>
    public override bool TakesFocus => Sideways && base.TakesFocus;

    protected internal override bool Step(int direction)
    {
        Value += direction * 0.1f;
        return true;
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        if (HandleSize >= 1) return; // there is nothing to scroll
        opacity = Opacity(opacity);
        Vector2 min = Min, size = RectTransform.Size;
        var radius = MathF.Min(size.X, size.Y) / 2;
        DrawPlate(list, place, min, Max, Theme.SurfacePressed, opacity, radius);
        var handle = Math.Clamp(HandleSize, 0.05f, 1);
        var along = Sideways ? new Vector2(1, 0) : new Vector2(0, 1);
        // Only the free length counts: at 0.2 and value 1 the handle starts at 0.8.
        var start = min + size * along * (1 - handle) * value;
        list.Box(place, start, start + size * (along * handle + (Vector2.One - along)),
            (Hovered || Pressed ? Theme.Ink : Theme.QuietInk).WithAlpha(opacity), radius: radius);
    }
}
