namespace Engine;

/// <summary>A finger, or the mouse as one, on an element.</summary>
public sealed class PointerEvent
{
    /// <summary>-1 for the mouse.</summary>
    public int Finger { get; internal set; }
    /// <summary>Pixels, origin bottom left.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    /// <summary>The element it acts on.</summary>
    public SceneObject Target { get; internal set; }
}

/// <summary>
/// What a component on an element is told of pointers. Enter and exit reach every element below the pointer's, the rest the
/// nearest one that listens. A release arrives where the press did, even when the finger has left.
/// </summary>
public interface IPointerHandler
{
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    void OnPointerPress(PointerEvent pointer) { }
    void OnPointerRelease(PointerEvent pointer) { }
    /// <summary>Pressed and released on the same element.</summary>
    void OnPointerClick(PointerEvent pointer) { }
    void OnDragBegin(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer) { }
    void OnDragEnd(PointerEvent pointer) { }
}

/// <summary>The same, bound in scene data.</summary>
public sealed class PointerEvents : Component, IPointerHandler
{
    public EventList OnEnter = new(), OnExit = new(), OnPress = new(), OnRelease = new(), OnClick = new();
    public EventList<PointerEvent> OnDragBegin = new(), OnDrag = new(), OnDragEnd = new();

    void IPointerHandler.OnPointerEnter(PointerEvent pointer) => OnEnter.Invoke();
    void IPointerHandler.OnPointerExit(PointerEvent pointer) => OnExit.Invoke();
    void IPointerHandler.OnPointerPress(PointerEvent pointer) => OnPress.Invoke();
    void IPointerHandler.OnPointerRelease(PointerEvent pointer) => OnRelease.Invoke();
    void IPointerHandler.OnPointerClick(PointerEvent pointer) => OnClick.Invoke();
    void IPointerHandler.OnDragBegin(PointerEvent pointer) => OnDragBegin.Invoke(pointer);
    void IPointerHandler.OnDrag(PointerEvent pointer) => OnDrag.Invoke(pointer);
    void IPointerHandler.OnDragEnd(PointerEvent pointer) => OnDragEnd.Invoke(pointer);
}
