namespace Engine;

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
