namespace Engine;

/// <summary>Something one can operate with pointer, keys and gamepad. It draws itself in the game's one look.</summary>
public abstract class Control : Graphic, IPointerHandler
{
    public bool Interactable = true;

    protected bool Hovered { get; private set; }
    protected bool Pressed { get; private set; }
    protected bool Focused => UISystem.Selected == SceneObject;

    /// <summary>Also what the groups above allow.</summary>
    public bool CanBeUsed => Interactable && IsActiveAndEnabled && UISystem.GroupAllows(Transform);

    protected float Opacity(float opacity) => CanBeUsed ? opacity : opacity * Theme.DisabledOpacity;

    protected Color Surface => Pressed ? Theme.SurfacePressed : Hovered || Focused ? Theme.SurfaceHover : Theme.Surface;

    /// <summary>The plate that most controls lie on, with a ring around the focused one.</summary>
    protected void DrawPlate(UIDrawList list, in Matrix4x4 place, Vector2 min, Vector2 max, Color color, float opacity, float radius = Theme.Radius)
    {
        color *= Color;
        list.Box(place, min, max, color.WithAlpha(color.A * opacity), radius: radius);
        if (Focused) list.Box(place, min - new Vector2(4), max + new Vector2(4), Theme.Accent.WithAlpha(opacity), radius: radius + 4, border: Theme.Line);
    }

    /// <summary>Clicked, or confirmed by key or gamepad.</summary>
    public virtual void Submit() { }
    /// <summary>Left and right while it has the focus; true when it took the step for itself.</summary>
    protected internal virtual bool Step(int direction) => false;

    void IPointerHandler.OnPointerEnter(PointerEvent pointer) => Hovered = true;
    void IPointerHandler.OnPointerExit(PointerEvent pointer) => Hovered = false;
    void IPointerHandler.OnPointerPress(PointerEvent pointer)
    {
        if (!CanBeUsed) return;
        Pressed = true;
        PointerMoved(pointer, true);
    }
    void IPointerHandler.OnPointerRelease(PointerEvent pointer) => Pressed = false;
    void IPointerHandler.OnPointerClick(PointerEvent pointer)
    {
        if (CanBeUsed) Submit();
    }
    void IPointerHandler.OnDrag(PointerEvent pointer)
    {
        if (Pressed) PointerMoved(pointer, false);
    }

    /// <summary>The pointer went down here, or moves while it is held.</summary>
    protected virtual void PointerMoved(PointerEvent pointer, bool first) { }

    /// <summary>Where a pointer is in the rectangle, 0 to 1 each way.</summary>
    protected Vector2 ShareAt(PointerEvent pointer)
    {
        var at = UISystem.PointOn(RectTransform, pointer.Position);
        var size = RectTransform.Size;
        return new(Maths.Clamp01(Maths.Divide(at.X - Min.X, size.X)), Maths.Clamp01(Maths.Divide(at.Y - Min.Y, size.Y)));
    }

    protected internal override void OnDisable() => Hovered = Pressed = false;
}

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

/// <summary>A value between two ends, by drag, keys or code; each change is told.</summary>
public sealed class Slider : Control
{
    public EventList<float> OnChange = new();
    [SceneData] float value, minValue, maxValue = 1;
    public bool WholeNumbers;
    /// <summary>A bar that only shows: no handle.</summary>
    public bool ShowOnly;
    public Color FillColor = Theme.Accent;

    public float MinValue { get => minValue; set { minValue = value; Value = this.value; } }
    public float MaxValue { get => maxValue; set { maxValue = value; Value = this.value; } }

    public float Value
    {
        get => value;
        set
        {
            if (float.IsNaN(value)) return;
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

    protected internal override bool Step(int direction)
    {
        if (ShowOnly) return false;
        Value += direction * (WholeNumbers ? 1 : (maxValue - minValue) / 20);
        return true;
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        if (!ShowOnly) opacity = Opacity(opacity);
        Vector2 min = Min, max = Max;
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
        var handle = Math.Clamp(HandleSize, 0, 0.95f);
        Value = ((Sideways ? share.X : share.Y) - handle / 2) / (1 - handle);
    }

    protected internal override bool Step(int direction)
    {
        Value += direction * 0.1f;
        return true;
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        Vector2 min = Min, size = RectTransform.Size;
        var radius = MathF.Min(size.X, size.Y) / 2;
        DrawPlate(list, place, min, Max, Theme.SurfacePressed, opacity, radius);
        var handle = Math.Clamp(HandleSize, 0.05f, 1);
        var along = Sideways ? new Vector2(1, 0) : new Vector2(0, 1);
        var start = min + size * along * (1 - handle) * value;
        list.Box(place, start, start + size * (along * handle + (Vector2.One - along)), (Hovered || Pressed ? Theme.Ink : Theme.QuietInk).WithAlpha(opacity), radius: radius);
    }
}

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
        var left = isOn ? max.X - height + 4 : min.X + 4;
        list.Box(place, new(left, min.Y + 4), new(left + height - 8, max.Y - 4), (isOn ? Theme.AccentInk : Theme.Ink).WithAlpha(opacity), radius: height / 2);
    }
}

/// <summary>One out of a list that folds out below it.</summary>
public sealed class Dropdown : Control
{
    public EventList<int> OnChange = new();
    public List<string> Options = new();
    [SceneData] int value;

    public bool IsOpen { get; private set; }

    public int Value
    {
        get => value;
        set
        {
            var to = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (this.value == to) return;
            this.value = to;
            OnChange.Invoke(to);
        }
    }

    public string Chosen => value < Options.Count ? Options[value] : "";

    public override void Submit() => IsOpen = !IsOpen && Options.Count > 0;

    /// <summary>The option whose row lies at a point of the own space, -1 for none.</summary>
    internal int OptionAt(Vector2 point)
    {
        if (!IsOpen || point.X < Min.X || point.X > Max.X || point.Y >= Min.Y) return -1;
        var row = (int)((Min.Y - point.Y) / RectTransform.Size.Y);
        return row < Options.Count ? row : -1;
    }

    internal void Choose(int option)
    {
        IsOpen = false;
        if (option >= 0) Value = option;
    }

    protected internal override bool Step(int direction)
    {
        Value += direction;
        return true;
    }

    protected internal override void OnDisable()
    {
        IsOpen = false;
        base.OnDisable();
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        DrawPlate(list, place, Min, Max, Surface, opacity);
        var middle = (Min.Y + Max.Y) / 2;
        Text.DrawLine(list, place, Chosen, new(Min.X + Theme.Gap, middle), Theme.Body, Theme.Ink.WithAlpha(opacity));
        var tip = new Vector2(Max.X - Theme.Margin, middle - 5);
        list.Quad(place, [tip, tip + new Vector2(-9, 11), tip + new Vector2(9, 11), tip], new Vector2[4], Theme.QuietInk.WithAlpha(opacity));
    }

    /// <summary>Drawn after everything else on its canvas.</summary>
    internal void DrawList(UIDrawList list, in Matrix4x4 place)
    {
        var height = RectTransform.Size.Y;
        list.Box(place, new(Min.X, Min.Y - height * Options.Count - 4), new(Max.X, Min.Y - 4), Theme.Panel.WithAlpha(1), radius: Theme.Radius);
        for (var i = 0; i < Options.Count; i++)
        {
            var top = Min.Y - i * height - 4;
            if (i == value) list.Box(place, new(Min.X + 4, top - height + 4), new(Max.X - 4, top - 4), Theme.SurfaceHover, radius: Theme.Radius - 4);
            Text.DrawLine(list, place, Options[i], new(Min.X + Theme.Gap, top - height / 2), Theme.Body, i == value ? Theme.Accent : Theme.Ink);
        }
    }
}

/// <summary>A line to type in. Return or a click elsewhere ends it.</summary>
public sealed class InputField : Control
{
    public EventList<string> OnChange = new();
    public EventList<string> OnEnd = new();
    [SceneData] string text = "";
    public string Hint = "";
    public int MostLetters = 200;
    public bool IsTyping { get; private set; }

    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (value.Length > MostLetters) value = value[..MostLetters];
            if (text == value) return;
            text = value;
            OnChange.Invoke(value);
        }
    }

    public override void Submit()
    {
        IsTyping = true;
        UISystem.Selected = SceneObject;
    }

    internal void Type(string letters, bool backspace, bool done)
    {
        if (backspace && text.Length > 0) Text = text[..^(text.Length > 1 && char.IsSurrogate(text[^1]) ? 2 : 1)];
        if (letters.Length > 0) Text += letters;
        if (done) End();
    }

    internal void End()
    {
        if (!IsTyping) return;
        IsTyping = false;
        OnEnd.Invoke(text);
    }

    protected internal override void OnDisable()
    {
        IsTyping = false;
        base.OnDisable();
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        DrawPlate(list, place, Min, Max, Theme.SurfacePressed, opacity);
        var empty = text.Length == 0 && !IsTyping;
        var shown = (empty ? Hint : text).AsSpan();
        var room = RectTransform.Size.X - Theme.Gap * 2;
        while (shown.Length > 0 && Engine.Text.WidthOf(shown, Theme.Body) > room) shown = shown[1..];
        var at = new Vector2(Min.X + Theme.Gap, (Min.Y + Max.Y) / 2);
        Engine.Text.DrawLine(list, place, shown, at, Theme.Body, (empty ? Theme.QuietInk : Theme.Ink).WithAlpha(opacity));
        if (!IsTyping || Time.UnscaledNow % 1 > 0.6f) return;
        var caret = at.X + Engine.Text.WidthOf(shown, Theme.Body) + 2;
        list.Box(place, new(caret, at.Y - Theme.Body * 0.55f), new(caret + 2, at.Y + Theme.Body * 0.55f), Theme.Accent);
    }
}

/// <summary>A window onto a larger content, moved by drag, wheel and bars.</summary>
public class ScrollView : Component, IPointerHandler
{
    public RectTransform Content;
    public Scrollbar VerticalBar, HorizontalBar;
    public bool Vertical = true, Horizontal;

    /// <summary>How much of the content lies outside.</summary>
    Vector2 Hidden => Content ? Vector2.Max(Vector2.Zero, Content.Size - ((RectTransform)Transform).Size) : Vector2.Zero;

    /// <summary>0 to 1; vertical 1 is the top. Right after the content changed, it holds from the next frame.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (!Content) return new(0, 1);
            var hidden = Hidden;
            var (left, top) = Offset;
            return new(hidden.X > 0 ? left / hidden.X : 0, hidden.Y > 0 ? 1 - top / hidden.Y : 1);
        }
        set
        {
            if (Content) SetOffset(Maths.Clamp01(value.X) * Hidden.X, (1 - Maths.Clamp01(value.Y)) * Hidden.Y);
        }
    }

    /// <summary>How far the content has been moved out at the left and at the top.</summary>
    (float Left, float Top) Offset
    {
        get
        {
            var own = ((RectTransform)Transform).Rect;
            var place = Content.LocalPosition;
            return (own.X - (place.X + Content.Rect.X), place.Y + Content.Rect.Y + Content.Size.Y - (own.Y + own.Height));
        }
    }

    void SetOffset(float left, float top)
    {
        var hidden = Hidden;
        (left, top) = (Math.Clamp(left, 0, hidden.X), Math.Clamp(top, 0, hidden.Y));
        var (nowLeft, nowTop) = Offset;
        if (MathF.Abs(left - nowLeft) + MathF.Abs(top - nowTop) > 0.01f)
            Content.LocalPosition += new Vector3(nowLeft - left, top - nowTop, 0);
    }

    public void Scroll(Vector2 units)
    {
        if (!Content) return;
        var (left, top) = Offset;
        SetOffset(left + (Horizontal ? units.X : 0), top + (Vertical ? units.Y : 0));
        WriteBars();
    }

    void WriteBars()
    {
        var position = NormalizedPosition;
        if (VerticalBar) VerticalBar.Value = position.Y;
        if (HorizontalBar) HorizontalBar.Value = position.X;
    }

    Vector2 barsBefore = new(-1);

    /// <summary>Before drawing: keeps the content inside and the bars and it in step.</summary>
    internal void Settle()
    {
        if (!Content) return;
        var size = ((RectTransform)Transform).Size;
        if (VerticalBar) VerticalBar.HandleSize = Maths.Clamp01(Maths.Divide(size.Y, Content.Size.Y));
        if (HorizontalBar) HorizontalBar.HandleSize = Maths.Clamp01(Maths.Divide(size.X, Content.Size.X));
        var position = NormalizedPosition;
        var bars = new Vector2(HorizontalBar ? HorizontalBar.Value : position.X, VerticalBar ? VerticalBar.Value : position.Y);
        // a bar that somebody moved leads; otherwise it follows
        NormalizedPosition = barsBefore.X >= 0 && bars != barsBefore ? bars : position;
        WriteBars();
        position = NormalizedPosition;
        barsBefore = new(HorizontalBar ? HorizontalBar.Value : position.X, VerticalBar ? VerticalBar.Value : position.Y);
    }

    public virtual void OnDragBegin(PointerEvent pointer) { }
    public virtual void OnDrag(PointerEvent pointer) => Scroll(new Vector2(-pointer.Delta.X, pointer.Delta.Y) / UISystem.PixelsPerUnit(Transform));
    public virtual void OnDragEnd(PointerEvent pointer) { }
}
