namespace Engine;

/// <summary>
/// A rectangle of the user interface, placed between its anchors: shares of the parent's rectangle, 0 to 1 from its lower
/// left corner. On an overlay canvas its position in the world is its place on the screen in pixels.
/// </summary>
public sealed class RectTransform : Transform
{
    [SceneData] Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);

    [SceneData] Vector2 size = new(100);
    /// <summary>The rectangle, as it was when those below were last placed in it.</summary>
    [SceneData] Rect placed;
    bool placing;

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    /// <summary>The point of the rectangle that is placed and turned about, 0 to 1.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }
    /// <summary>The size, less the distance between the anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>The size as laid out.</summary>
    public Vector2 Size
    {
        get => size;
        set => SizeDelta = value - (size - sizeDelta);
    }

    /// <summary>The rectangle seen from its pivot.</summary>
    public Rect Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>Fills its parent up to these margins.</summary>
    public RectTransform Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (anchorMin, anchorMax) = (Vector2.Zero, Vector2.One);
        sizeDelta = new(-left - right, -bottom - top);
        anchoredPosition = new(left + pivot.X * sizeDelta.X, bottom + pivot.Y * sizeDelta.Y);
        Place();
        return this;
    }

    /// <summary>Hangs with one point of its own on the same point of its parent, that far away.</summary>
    public RectTransform Pin(Vector2 point, Vector2 offset, Vector2 ofSize)
    {
        anchorMin = anchorMax = pivot = point;
        anchoredPosition = offset;
        sizeDelta = ofSize;
        Place();
        return this;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        if (!float.IsFinite(value.X) || !float.IsFinite(value.Y))
            throw new ArgumentException($"{Name}: a rectangle must be made of finite numbers, not {value}");
        field = value;
        Place();
    }

    (Vector2 Corner, Vector2 Size) ParentRect() =>
        ParentOrNull is RectTransform above ? (new(above.Rect.X, above.Rect.Y), above.size) : default;

    /// <summary>Where the pivot would be without an offset.</summary>
    Vector2 AnchorPoint()
    {
        var (corner, parentSize) = ParentRect();
        return corner + parentSize * (anchorMin + (anchorMax - anchorMin) * pivot);
    }

    /// <summary>Works out size and position; what hangs below follows when the size or the pivot moved its edges.</summary>
    internal void Place()
    {
        size = ParentRect().Size * (anchorMax - anchorMin) + sizeDelta;
        placing = true;
        LocalPosition = new(AnchorPoint() + anchoredPosition, LocalPosition.Z);
        placing = false;
        if (Rect == placed) return;
        placed = Rect;
        for (var i = 0; i < ChildCount; i++)
            if (GetChild(i) is RectTransform child) child.Place();
    }

    /// <summary>Somebody wrote the position itself: the offset follows.</summary>
    internal override void OnMoved()
    {
        if (!placing) anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - AnchorPoint();
    }

    internal override void OnParentChanged()
    {
        Place();
        if (ParentOrNull is not null) ParentOrNull.GetComponent<Layout>()?.MarkChanged();
    }
}
