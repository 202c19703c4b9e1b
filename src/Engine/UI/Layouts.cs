using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Arranges the rectangles below it before the frame is drawn. What is switched off takes no room.</summary>
public abstract class Layout : Component
{
    public float Spacing = Theme.Gap;
    public float Left, Right, Top, Bottom;
    /// <summary>The own size follows the content.</summary>
    public bool FitContent = true;

    bool changed = true;
    int lastState;

    public float Padding { set => Left = Right = Top = Bottom = value; }

    /// <summary>Looks at the children again before drawing.</summary>
    public void MarkChanged() => changed = true;

    protected readonly List<RectTransform> Shown = new();

    internal void Settle(bool now)
    {
        Shown.Clear();
        var state = new HashCode();
        state.Add(((RectTransform)Transform).Size);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.GetChild(i) is not RectTransform child || !child.SceneObject.ActiveSelf) continue;
            Shown.Add(child);
            state.Add(child.Size);
            state.Add(RuntimeHelpers.GetHashCode(child)); // another row of the same size may take its turn
        }
        state.Add(Shown.Count);
        var hash = state.ToHashCode();
        if (!now && !changed && hash == lastState) return;
        changed = false;
        lastState = hash;
        Arrange((RectTransform)Transform);
    }

    protected abstract void Arrange(RectTransform own);

    /// <summary>Puts a child's upper left corner that far from the own one.</summary>
    protected static void PutAt(RectTransform child, float fromLeft, float fromTop, Vector2 size)
    {
        child.AnchorMin = child.AnchorMax = new(0, 1);
        child.SizeDelta = size;
        child.AnchoredPosition = new(fromLeft + child.Pivot.X * size.X, -fromTop - (1 - child.Pivot.Y) * size.Y);
    }
}

/// <summary>One below the other, or side by side.</summary>
public sealed class ListLayout : Layout
{
    public bool Sideways;
    /// <summary>Children are as wide (or, sideways, as high) as the list.</summary>
    public bool Stretch = true;
    /// <summary>Where narrower children stand: 0 at the left (or, sideways, the top), 1 at the other side.</summary>
    public float Alignment;

    protected override void Arrange(RectTransform own)
    {
        var at = Sideways ? Left : Top;
        foreach (var child in Shown)
        {
            var size = child.Size;
            if (Stretch) size = Sideways ? new(size.X, own.Size.Y - Top - Bottom) : new(own.Size.X - Left - Right, size.Y);
            var aside = (own.Size - new Vector2(Left + Right, Top + Bottom) - size) * Alignment;
            PutAt(child, Sideways ? at : Left + aside.X, Sideways ? Top + aside.Y : at, size);
            at += (Sideways ? size.X : size.Y) + Spacing;
        }
        if (!FitContent) return;
        var length = at - (Shown.Count > 0 ? Spacing : 0) + (Sideways ? Right : Bottom);
        own.Size = Sideways ? new(length, own.Size.Y) : new(own.Size.X, length);
    }
}

/// <summary>Cells of one size, row by row.</summary>
public sealed class GridLayout : Layout
{
    public Vector2 CellSize = new(100);
    /// <summary>Cells in a row; 0: as many as fit, or as the rows ask for.</summary>
    public int Columns;
    /// <summary>The number of rows, when the number of columns is free.</summary>
    public int Rows;

    protected override void Arrange(RectTransform own)
    {
        var columns = Columns > 0 ? Columns : Rows > 0 ? Math.Max(1, (Shown.Count + Rows - 1) / Rows)
            : Math.Max(1, (int)((own.Size.X - Left - Right + Spacing) / MathF.Max(1, CellSize.X + Spacing)));
        for (var i = 0; i < Shown.Count; i++)
            PutAt(Shown[i], Left + i % columns * (CellSize.X + Spacing), Top + i / columns * (CellSize.Y + Spacing), CellSize);
        if (!FitContent) return;
        var rows = (Shown.Count + columns - 1) / columns;
        own.Size = new(own.Size.X, Top + Bottom + MathF.Max(0, rows * (CellSize.Y + Spacing) - Spacing));
    }
}
