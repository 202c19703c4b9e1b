namespace Engine;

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
        left = Math.Clamp(left, 0, hidden.X);
        top = Math.Clamp(top, 0, hidden.Y);
        var (nowLeft, nowTop) = Offset;
        if (MathF.Abs(left - nowLeft) + MathF.Abs(top - nowTop) > 0.01f)
            Content.LocalPosition += new Vector3(nowLeft - left, top - nowTop, 0);
    }

    /// <summary>By canvas units to the right and down, as far as the content goes.</summary>
    public void Scroll(Vector2 units)
    {
        if (!Content) return;
        var (left, top) = Offset;
        SetOffset(left + (Horizontal ? units.X : 0), top + (Vertical ? units.Y : 0));
        WriteBars();
    }

    /// <summary>Just as far as it takes to see an element of the content.</summary>
    public void Reveal(RectTransform element)
    {
        var (own, inner) = (((RectTransform)Transform).Rect, element.Rect);
        var low = Transform.InverseTransformPoint(element.TransformPoint(new(inner.X, inner.Y, 0)));
        var high = Transform.InverseTransformPoint(element.TransformPoint(new(inner.X + inner.Width, inner.Y + inner.Height, 0)));
        Scroll(new(Beyond(low.X, high.X, own.X, own.X + own.Width), -Beyond(low.Y, high.Y, own.Y, own.Y + own.Height)));

        static float Beyond(float min, float max, float from, float to) =>
            min < from ? min - from - Theme.Gap : max > to ? max - to + Theme.Gap : 0;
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
        if (VerticalBar) VerticalBar.HandleSize = size.Y < Content.Size.Y ? size.Y / Content.Size.Y : 1;
        if (HorizontalBar) HorizontalBar.HandleSize = size.X < Content.Size.X ? size.X / Content.Size.X : 1;
        var position = NormalizedPosition;
        var bars = new Vector2(HorizontalBar ? HorizontalBar.Value : position.X, VerticalBar ? VerticalBar.Value : position.Y);
        // if somebody has moved a bar, the content follows it; otherwise the bar follows the content
        NormalizedPosition = barsBefore.X >= 0 && bars != barsBefore ? bars : position;
        WriteBars();
        position = NormalizedPosition;
        barsBefore = new(HorizontalBar ? HorizontalBar.Value : position.X, VerticalBar ? VerticalBar.Value : position.Y);
    }

    public virtual void OnDragBegin(PointerEvent pointer) { }
    public virtual void OnDrag(PointerEvent pointer) =>
        Scroll(new Vector2(-pointer.Delta.X, pointer.Delta.Y) / UISystem.PixelsPerUnit(Transform));
    public virtual void OnDragEnd(PointerEvent pointer) { }
}
