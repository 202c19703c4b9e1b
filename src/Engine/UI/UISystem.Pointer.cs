namespace Engine;

public static partial class UISystem
{
    const int Mouse = -1;
    /// <summary>Pixels a finger may tremble before a press becomes a drag.</summary>
    const float DragStart = 8;

    /// <summary>One finger or the mouse, and what it is doing.</summary>
    sealed class Pointer
    {
        public readonly PointerEvent Event = new();
        public readonly List<SceneObject> Over = new();
        public SceneObject Pressed, Dragged;
        public Vector2 PressedAt;
        public bool IsDragging;
    }

    static readonly Dictionary<int, Pointer> pointers = new();
    static readonly List<SceneObject> under = new();

    /// <summary>A pointer rests on the interface, so the world behind should not take its clicks.</summary>
    public static bool IsPointerOver { get; private set; }

    static void ReadPointers()
    {
        IsPointerOver = false;
        if (canvases.Count == 0 && pointers.Count == 0) return;
        foreach (var touch in Devices.Touches)
        {
            var ended = touch.Phase is TouchPhase.Ended or TouchPhase.Canceled;
            Follow(touch.Finger, touch.Position, touch.Phase == TouchPhase.Began, ended, touch.Phase == TouchPhase.Canceled);
            if (ended && pointers.Remove(touch.Finger, out var gone)) LeaveAll(gone);
        }
        if (Devices.CursorLock != CursorLock.Locked)
            Follow(Mouse, Devices.MousePosition, Devices.WentDown(Key.Mouse0), Devices.WentUp(Key.Mouse0), false);
        else if (pointers.Remove(Mouse, out var mouse))
        {
            Release(mouse, null);
            LeaveAll(mouse);
        }
    }

    static void Follow(int finger, Vector2 position, bool wentDown, bool wentUp, bool canceled)
    {
        if (!pointers.TryGetValue(finger, out var pointer))
        {
            pointers[finger] = pointer = new Pointer();
            pointer.Event.Finger = finger;
            pointer.Event.Position = position;
        }
        pointer.Event.Delta = position - pointer.Event.Position;
        pointer.Event.Position = position;

        under.Clear();
        Gather(position, [], under);
        var top = under.Count > 0 ? under[0] : null;
        if (finger != Mouse && (wentDown || wentUp)) top = MeantBy(pointer, top, wentDown);
        IsPointerOver |= top;
        Hover(pointer, finger == Mouse && IsWalked ? null : top);

        // a window may close under the finger
        if (pointer.Pressed && !pointer.Pressed.ActiveInHierarchy) Release(pointer, null);
        if (wentDown) Press(pointer, top);
        if (pointer.Pressed) Drag(pointer);
        if (finger == Mouse && Devices.GetAxis("Mouse ScrollWheel") is not 0 and var wheel) ScrollUnder(top, wheel);
        if (wentUp) Release(pointer, canceled ? null : top);
    }

    /// <summary>Of the screen's height: so far beside a control a finger still means it.</summary>
    const float FingerReach = 0.024f;
    static readonly Vector2[] aroundFinger = [.. new[] { 0.5f, 1 }.SelectMany(static far => Enumerable.Range(0, 8)
        .Select(step => new Vector2(MathF.Cos(step * MathF.PI / 4), MathF.Sin(step * MathF.PI / 4)) * far * FingerReach))];

    /// <summary>Where a finger meets nothing that listens, it means what lies close by.</summary>
    static SceneObject MeantBy(Pointer pointer, SceneObject top, bool presses)
    {
        if (Listener(top)) return top;
        foreach (var way in aroundFinger)
        {
            under.Clear();
            Gather(pointer.Event.Position + way * Screen.Height, [], under);
            if (under.Count == 0 || Listener(under[0]) is not { } near || near.GetComponent<Control>() is not { CanBeUsed: true }) continue;
            if (presses || near == pointer.Pressed) return near;
        }
        return top;
    }

    /// <summary>Tells elements that the pointer came or went; those above the touched one count as touched too.</summary>
    static void Hover(Pointer pointer, SceneObject top)
    {
        for (var i = pointer.Over.Count - 1; i >= 0; i--)
        {
            var element = pointer.Over[i];
            if (element && top && top.Transform.IsBelow(element.Transform)) continue;
            pointer.Over.RemoveAt(i);
            if (element) Tell(element, pointer, static (handler, e) => handler.OnPointerExit(e));
        }
        for (var at = top ? top.Transform : null; at is not null; at = at.ParentOrNull)
        {
            if (pointer.Over.Contains(at.SceneObject)) continue;
            pointer.Over.Add(at.SceneObject);
            Tell(at.SceneObject, pointer, static (handler, e) => handler.OnPointerEnter(e));
        }
    }

    static void LeaveAll(Pointer pointer) => Hover(pointer, null);

    static void Press(Pointer pointer, SceneObject top)
    {
        CloseOpenControls(pointer, top);
        pointer.Pressed = Listener(top);
        pointer.PressedAt = pointer.Event.Position;
        pointer.IsDragging = false;
        if (!pointer.Pressed) return;
        if (selected && selected != pointer.Pressed) Selected = null;
        Tell(pointer.Pressed, pointer, static (handler, e) => handler.OnPointerPress(e));
    }

    /// <summary>A press elsewhere folds a list and ends typing; one on a list's row chooses it.</summary>
    static void CloseOpenControls(Pointer pointer, SceneObject top)
    {
        if (Selected && selected != top && selected.GetComponent<InputField>() is { } field) field.End();
        if (!OpenList) return;
        var option = OpenList.OptionAt(PointOn(OpenList.RectTransform, pointer.Event.Position));
        if (option >= 0 || OpenList.SceneObject != top) OpenList.Choose(option);
    }

    static void Drag(Pointer pointer)
    {
        if (!pointer.IsDragging)
        {
            // a control follows the finger at once; a list below it moves only after a clear pull
            var pulled = Vector2.Distance(pointer.Event.Position, pointer.PressedAt) >= DragStart;
            if (pointer.Event.Delta == Vector2.Zero) return;
            if (pointer.Pressed.GetComponent<Slider>() || pointer.Pressed.GetComponent<Scrollbar>()) pointer.Dragged = pointer.Pressed;
            else if (pulled) pointer.Dragged = DragListener(pointer.Pressed);
            else return;
            pointer.IsDragging = true;
            if (pointer.Dragged) Tell(pointer.Dragged, pointer, static (handler, e) => handler.OnDragBegin(e));
        }
        if (pointer.Dragged && pointer.Event.Delta != Vector2.Zero)
            Tell(pointer.Dragged, pointer, static (handler, e) => handler.OnDrag(e));
    }

    static void Release(Pointer pointer, SceneObject top)
    {
        var pressed = pointer.Pressed;
        if (pressed)
        {
            Tell(pressed, pointer, static (handler, e) => handler.OnPointerRelease(e));
            // moving a list must not press the button that the finger started on
            var moved = pointer.IsDragging && pointer.Dragged && pointer.Dragged != pressed;
            if (!moved && pressed && Listener(top) == pressed) Tell(pressed, pointer, static (handler, e) => handler.OnPointerClick(e));
        }
        if (pointer.IsDragging && pointer.Dragged) Tell(pointer.Dragged, pointer, static (handler, e) => handler.OnDragEnd(e));
        pointer.Pressed = pointer.Dragged = null;
        pointer.IsDragging = false;
    }

    static void ScrollUnder(SceneObject top, float wheel)
    {
        if (top && top.GetComponentInParent<ScrollView>() is { } view) view.Scroll(new(0, -wheel * 600));
    }

    /// <summary>The element or the nearest above it that listens to pointers.</summary>
    static SceneObject Listener(SceneObject element)
    {
        for (var at = element ? element.Transform : null; at is not null; at = at.ParentOrNull)
            if (at.SceneObject.GetComponent<IPointerHandler>() is Component { Enabled: true }) return at.SceneObject;
        return null;
    }

    /// <summary>Lists are pulled by whatever lies on them, unless that wants the drag for itself.</summary>
    static SceneObject DragListener(SceneObject pressed)
    {
        if (pressed.GetComponent<Control>() && pressed.GetComponentInParent<ScrollView>() is { } view) return view.SceneObject;
        return pressed;
    }

    static void Tell(SceneObject element, Pointer pointer, Action<IPointerHandler, PointerEvent> what)
    {
        pointer.Event.Target = element;
        var components = element.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not (IPointerHandler handler and Component { Enabled: true, Destroyed: false })) continue;
            if (pointer == keyPointer && handler is Control) continue; // it knows of its focus
            try
            {
                what(handler, pointer.Event);
            }
            catch (Exception fault) when (!Guard.Rethrow)
            {
                Guard.Report(components[i], fault);
            }
        }
    }
}
