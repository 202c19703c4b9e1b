namespace Engine;

/// <summary>One out of a list that folds out below it, or above where there is more room. One list is open at a time.</summary>
public sealed class Dropdown : Control
{
    public EventList<int> OnChange = new();
    public List<string> Options = new();
    [SceneData] int value;

    const float Edge = 4;

    /// <summary>The list's lower edge in the own space, and the height of a row.</summary>
    float bottom, row;

    public bool IsOpen => ReferenceEquals(UISystem.OpenList, this);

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

    /// <summary>Shown as long as none of the options is chosen.</summary>
    string other = "";

    public string Chosen => value < 0 ? other : value < Options.Count ? Options[value] : "";

    /// <summary>
    /// Shows how things stand without a choice of the player's, also where that is none of the options. Nobody hears of it.
    /// </summary>
    public void Show(string state)
    {
        value = Options.IndexOf(state);
        other = state;
    }

    public override void Submit()
    {
        if (IsOpen) Choose(-1);
        else if (Options.Count > 0) Open();
    }

    void Open()
    {
        UISystem.OpenList = this;
        row = RectTransform.Size.Y;
        bottom = Min.Y - Edge - row * Options.Count;
        if (UISystem.CanvasOf(Transform) is not { Mode: not CanvasMode.World } canvas) return;

        // a long list that fits nowhere gets lower rows
        float below = RectTransform.TransformPoint(new(Min, 0)).Y / canvas.ScaleFactor,
            above = Screen.Height / canvas.ScaleFactor - below - row;
        var upwards = row * Options.Count + Edge > below && above > below;
        row = MathF.Min(row, (MathF.Max(upwards ? above : below, row) - Edge) / Options.Count);
        bottom = upwards ? Max.Y + Edge : Min.Y - Edge - row * Options.Count;
    }

    /// <summary>The option whose row lies at a point of the own space, -1 for none.</summary>
    internal int OptionAt(Vector2 point)
    {
        if (!IsOpen || point.X < Min.X || point.X > Max.X || point.Y < bottom) return -1;
        var fromBottom = (int)((point.Y - bottom) / row);
        return fromBottom < Options.Count ? Options.Count - 1 - fromBottom : -1;
    }

    internal void Choose(int option)
    {
        UISystem.OpenList = null;
        if (option >= 0) Value = option;
    }

    protected internal override bool Step(int direction)
    {
        Value += direction;
        return true;
    }

    protected internal override void OnDisable()
    {
        if (IsOpen) Choose(-1);
        base.OnDisable();
    }

    protected internal override void Draw(UIDrawList list, in Matrix4x4 place, float opacity)
    {
        opacity = Opacity(opacity);
        DrawPlate(list, place, Min, Max, Surface, opacity);
        var middle = (Min.Y + Max.Y) / 2;
        Text.DrawLine(list, place, Wording.Of(Chosen), new(Min.X + Theme.Gap, middle), Theme.Body, Theme.Ink.WithAlpha(opacity));
        var tip = new Vector2(Max.X - Theme.Margin, middle - 5);
        list.Quad(place, [tip, tip + new Vector2(-9, 11), tip + new Vector2(9, 11), tip], new Vector2[4],
            Theme.QuietInk.WithAlpha(opacity));
    }

    /// <summary>Drawn after everything else on its canvas.</summary>
    internal void DrawList(UIDrawList list, in Matrix4x4 place)
    {
        var top = bottom + row * Options.Count;
        list.Box(place, new(Min.X, bottom), new(Max.X, top), Theme.Panel.WithAlpha(1), radius: Theme.Radius);
        for (var i = 0; i < Options.Count; i++, top -= row)
        {
            if (i == value)
                list.Box(place, new(Min.X + Edge, top - row + Edge), new(Max.X - Edge, top - Edge), Theme.SurfaceHover,
                    radius: Theme.Radius - Edge);
            Text.DrawLine(list, place, Wording.Of(Options[i]), new(Min.X + Theme.Gap, top - row / 2), MathF.Min(Theme.Body, row * 0.8f),
                i == value ? Theme.Accent : Theme.Ink);
        }
    }
}
