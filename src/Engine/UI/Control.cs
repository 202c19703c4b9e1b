namespace Engine;

/// <summary>Something one can operate with pointer, keys and gamepad. It draws itself in the game's one look.</summary>
public abstract class Control : Graphic, IPointerHandler
{
    public bool Interactable = true;

    protected bool Hovered { get; private set; }
    protected bool Pressed { get; private set; }
    protected bool Focused => UISystem.IsWalked && UISystem.Selected == SceneObject;

    /// <summary>Arrows and gamepad pass it by while this is hidden. None: it always counts.</summary>
    public SceneObject PassedWithout;
    public virtual bool TakesFocus => !PassedWithout || PassedWithout.ActiveInHierarchy;

    /// <summary>Also what the groups above allow.</summary>
    public bool CanBeUsed => Interactable && IsActiveAndEnabled && UISystem.GroupAllows(Transform);

    protected float Opacity(float opacity) => CanBeUsed ? opacity : opacity * Theme.DisabledOpacity;

    protected Color Surface =>
        Pressed ? Theme.SurfacePressed : Hovered && !UISystem.IsWalked || Focused ? Theme.SurfaceHover : Theme.Surface;

    (Vector2 Min, Vector2 Max, float Radius) plate;

    /// <summary>The plate that most controls lie on.</summary>
    protected void DrawPlate(UIDrawList list, in Matrix4x4 place, Vector2 min, Vector2 max, Color color, float opacity,
        float radius = Theme.Radius)
    {
        color *= Color;
        list.Box(place, min, max, color.WithAlpha(color.A * opacity), radius: radius);
        plate = (min, max, radius);
    }

    /// <summary>Marks the focus. Drawn after everything else on its canvas, so that no list cuts it off.</summary>
    internal void DrawRing(UIDrawList list, in Matrix4x4 place)
    {
        const float away = 5, width = 3;
        var edge = new Vector2(away);
        list.Box(place, plate.Min - edge, plate.Max + edge, Theme.Ink, radius: plate.Radius + away, border: width);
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
        if (CanBeUsed && !UISystem.ComesTwice(this)) Submit();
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
