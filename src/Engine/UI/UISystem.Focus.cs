namespace Engine;

// Walking through the interface with keys or a gamepad.
public static partial class UISystem
{
    static SceneObject selected;

    /// <summary>The element that keys and gamepad act on; none: they act on the game.</summary>
    public static SceneObject Selected
    {
        get => selected ? selected : null;
        set
        {
            var before = Selected;
            selected = value;
            if (before != value) isHeldOver = wayBefore != Vector2.Zero;
            if (before && before != value && before.GetComponent<InputField>() is { } typed) typed.End();
        }
    }

    /// <summary>
    /// Arrows or a gamepad were used last, and not mouse or finger: the focus is marked, and no pointer lies on the screen.
    /// </summary>
    public static bool IsWalked { get; set; } = true;

    /// <summary>The left stick walks as the D-pad does, unless a screen needs it for itself.</summary>
    public static bool StickWalks = true;

    /// <summary>A stick moves the pointer, and the gamepad's A is its button, until the focus is moved.</summary>
    public static bool PointerIsSteered { get; private set; }

    /// <summary>The one that has folded out its options.</summary>
    internal static Dropdown OpenList;

    static readonly List<Control> waysBack = [];

    /// <summary>
    /// Escape and a gamepad's B press this control while it is there. Of several the one shown last counts, if the focus is on its canvas.
    /// </summary>
    public static void AddWayBack(Control control) => waysBack.Add(control);
    public static void RemoveWayBack(Control control) => waysBack.Remove(control);

    /// <summary>An open list is folded first.</summary>
    static void GoBack()
    {
        var screen = Selected && Selected.ActiveInHierarchy ? CanvasOf(Selected.Transform) : null;
        var way = waysBack.FindLast(way => way.CanBeUsed && (!screen || CanvasOf(way.Transform) == screen));
        IsPressTaken = OpenList || way;
        if (OpenList) OpenList.Choose(-1);
        else if (way) way.Submit();
    }

    static void ClearFocus()
    {
        waysBack.Clear();
        selected = heldByKey = renewed = null;
        OpenList = null;
        IsWalked = true;
        StickWalks = true;
        PointerIsSteered = false;
        wayBefore = default;
        isHeldOver = false;
        nextRepeat = 0;
    }

    /// <summary>For whoever lets a stick play the mouse, each time it has moved.</summary>
    public static void SteerPointer()
    {
        IsWalked = false;
        PointerIsSteered = true;
    }

    /// <summary>For a screen that opens by itself: the gamepad's A is for its focus, and not for wherever the pointer was left.</summary>
    public static void LeavePointer()
    {
        if (PointerIsSteered) (PointerIsSteered, IsWalked) = (false, true);
    }

    static void ReadFocusKeys()
    {
        IsPressTaken = false;
        if (Devices.WentDown(Key.Escape) || Devices.WentDown(Key.JoystickButton1)) GoBack();
        var step = FocusStep(); // asked even without a focus, so that a direction that is held when the focus comes back is no new step
        if (heldByKey && (Devices.WentUp(Key.Return) || Devices.WentUp(Key.JoystickButton0))) LetGoOfKey();
        if (!Selected) return;
        var control = selected.GetComponent<Control>();
        if (control is InputField { IsTyping: true } field && !EndsTyping(step))
        {
            field.Type(Devices.TypedText, Devices.WentDown(Key.Backspace),
                Devices.WentDown(Key.Return) || Devices.WentDown(Key.KeypadEnter));
            return;
        }
        // the press goes first, because a stick that is held makes one step after the other
        if (control && control.CanBeUsed && !ComesTwice(control) &&
            (Devices.WentDown(Key.Return) || Devices.WentDown(Key.JoystickButton0) && !PointerIsSteered)) PressByKey(control);
        else if (step != Vector2.Zero) MoveFocus(step);
    }

    const float SecondsBetweenPresses = 0.25f;
    static SceneObject renewed;
    static float renewedAt;

    /// <summary>
    /// A control that has just changed what it does ignores the second half of a hasty double press, which was meant for what it did
    /// before.
    /// </summary>
    internal static bool ComesTwice(Control control) =>
        control.SceneObject == renewed && Time.UnscaledNow < renewedAt + SecondsBetweenPresses;

    /// <summary>Call it for a control that does something else from now on, as a button that has sold the last of a thing.</summary>
    public static void AskForNewPress(SceneObject control) => (renewed, renewedAt) = (control, Time.UnscaledNow);

    /// <summary>
    /// Moves the focus from a choice to the control that does something with it. That control waits for a press of its own.
    /// </summary>
    public static void LeadFocus(SceneObject control)
    {
        Selected = control;
        AskForNewPress(control);
    }

    /// <summary>A player with a gamepad can't type, so his next step leaves the field.</summary>
    static bool EndsTyping(Vector2 step) => step != Vector2.Zero && !arrowsHeld;

    static void SeeWhichHand()
    {
        if (Devices.MouseDelta != Vector2.Zero || Devices.WentDown(Key.Mouse0) && !PointerIsSteered || Devices.Touches.Count > 0 ||
            Devices.GetAxis("Mouse ScrollWheel") != 0)
        {
            IsWalked = false;
            PointerIsSteered = false;
        }
        for (var button = Key.JoystickButton1; button <= Key.JoystickButton9; button++)
            if (Devices.WentDown(button))
            {
                IsWalked = true;
                PointerIsSteered = false;
            }
        Hover(keyPointer, IsWalked ? Selected : null);
    }

    // ---- pressing

    /// <summary>In this frame a key or the gamepad has pressed a control, so it means nothing else.</summary>
    public static bool IsPressTaken { get; private set; }

    /// <summary>Stands for the focus towards components that only know pointers.</summary>
    static readonly Pointer keyPointer = new();
    static SceneObject heldByKey;

    /// <summary>What listens to a finger on the control hears of the key as well, so that it can be held.</summary>
    static void PressByKey(Control control)
    {
        IsPressTaken = IsWalked = true;
        PointerIsSteered = false;
        heldByKey = control.SceneObject;
        keyPointer.Event.Position = Flat(control.Transform.Position);
        Tell(heldByKey, keyPointer, static (handler, e) => handler.OnPointerPress(e));
        control.Submit();
    }

    static void LetGoOfKey()
    {
        Tell(heldByKey, keyPointer, static (handler, e) => handler.OnPointerRelease(e));
        heldByKey = null;
    }

    // ---- steps

    /// <summary>Seconds until a direction that is held steps again, and between the steps from then on.</summary>
    const float RepeatAfter = 0.4f, RepeatEvery = 0.11f;

    static Vector2 wayBefore;
    static float nextRepeat;
    static bool arrowsHeld;
    /// <summary>
    /// A direction was held already when the focus came here, as by a player who is still running. It makes no step until it has been let
    /// go.
    /// </summary>
    static bool isHeldOver;
    static readonly (string StickX, string StickY, string DPadX, string DPadY)[] padAxes = Enumerable.Range(1, DeviceFeed.Gamepads)
        .Select(static pad => ("Horizontal X" + pad, "Vertical Y" + pad, "DPad X" + pad, "DPad Y" + pad)).ToArray();

    /// <summary>One when an arrow, the D-pad or the left stick leaves its rest, and more while it is held.</summary>
    static Vector2 FocusStep()
    {
        var now = Arrows();
        arrowsHeld = now != Vector2.Zero;
        if (!arrowsHeld) now = PadWay();
        if (now.Y != 0) now.X = 0;
        if (now == wayBefore && (now == Vector2.Zero || Time.UnscaledNow < nextRepeat)) return Vector2.Zero;
        nextRepeat = Time.UnscaledNow + (now == wayBefore ? RepeatEvery : RepeatAfter);
        wayBefore = now;
        isHeldOver &= now != Vector2.Zero;
        return isHeldOver ? Vector2.Zero : now;
    }

    static Vector2 Arrows() => new(Held(Key.RightArrow) - Held(Key.LeftArrow), Held(Key.UpArrow) - Held(Key.DownArrow));

    static int Held(Key key) => Devices.IsHeld(key) ? 1 : 0;

    static Vector2 PadWay()
    {
        var now = Vector2.Zero;
        for (var pad = 0; pad < Devices.GamepadNames.Length; pad++)
        {
            var axes = padAxes[pad];
            now += new Vector2(Devices.GetAxisRaw(axes.DPadX), -Devices.GetAxisRaw(axes.DPadY));
            if (StickWalks) now += new Vector2(Devices.GetAxisRaw(axes.StickX), Devices.GetAxisRaw(axes.StickY));
        }
        return new(MathF.Sign(now.X), MathF.Sign(now.Y));
    }

    /// <summary>
    /// Goes to the nearest control in that direction; controls with a value take left and right for themselves, and an open
    /// list up and down.
    /// </summary>
    public static void MoveFocus(Vector2 direction)
    {
        IsWalked = true;
        PointerIsSteered = false;
        if (!Selected) return;
        if (OpenList && OpenList.SceneObject == selected)
        {
            OpenList.Step(-MathF.Sign(direction.Y));
            return;
        }
        if (direction.Y == 0 && selected.GetComponent<Control>() is { } own && own.Step(MathF.Sign(direction.X))) return;
        if (selected.Transform is not RectTransform from || !CanvasOf(from)) return;
        if (NextControl(from, direction) is not { } next) return;
        Selected = next.SceneObject;
        isHeldOver = false;
        Reveal(next);
    }

    /// <summary>What lies aside costs more than what lies ahead. Nothing is chosen that a finger could not press.</summary>
    static Control NextControl(RectTransform from, Vector2 direction)
    {
        var canvas = CanvasOf(from);
        var found = new List<(float Cost, Control Control)>();
        var start = Area.Of(from, canvas).Turned(direction);
        foreach (var control in canvas.GetComponentsInChildren<Control>())
        {
            if (control.SceneObject == selected || !control.CanBeUsed || !control.TakesFocus) continue;
            if (Area.Of(control.RectTransform, canvas).ShownTo(from, control.RectTransform, canvas) is not { } shown) continue;
            if (start.CostTo(shown.Turned(direction)) is var cost and < float.PositiveInfinity) found.Add((cost, control));
        }
        // up and down one stays in a grid as long as it goes on, also from a full row to a short one
        var grid = direction.Y != 0 && from.GetComponentInParent<GridLayout>() is { } around ? around.Transform : null;
        return found.OrderBy(way => grid && way.Control.Transform.Parent != grid).ThenBy(static way => way.Cost)
            .FirstOrDefault(way => CanBeReached(way.Control, from, canvas)).Control;
    }

    /// <summary>Not covered by something in front of it. What has been scrolled away comes back when it is chosen.</summary>
    static bool CanBeReached(Control control, RectTransform from, Canvas canvas)
    {
        if (canvas.Mode != CanvasMode.Overlay || ListAround(control) is { } list && from.IsBelow(list.Transform)) return true;
        if (Area.Of(control.RectTransform, canvas).ShownTo(from, control.RectTransform, canvas) is not { } shown) return false;
        var middle = canvas.Transform.TransformPoint(new((shown.Min + shown.Max) / 2, 0));
        return Listener(ElementsAt(Flat(middle)).FirstOrDefault()) == control.SceneObject;
    }

    static ScrollView ListAround(Control control) => control.GetComponentInParent<ScrollView>();

    /// <summary>Scrolls the lists around a control until it is seen.</summary>
    public static void Reveal(Control control)
    {
        if (ListAround(control) is { } list) list.Reveal(control.RectTransform);
    }

    /// <summary>A rectangle on its canvas.</summary>
    readonly record struct Area(Vector2 Min, Vector2 Max)
    {
        public static Area Of(RectTransform element, Canvas canvas)
        {
            var rect = element.Rect;
            Vector2 a = Corner(rect.X, rect.Y), b = Corner(rect.X + rect.Width, rect.Y + rect.Height);
            return new(Vector2.Min(a, b), Vector2.Max(a, b));

            Vector2 Corner(float x, float y) => Flat(canvas.Transform.InverseTransformPoint(element.TransformPoint(new(x, y, 0))));
        }

        /// <summary>What masks leave of it for somebody who comes from outside them; none: nothing.</summary>
        public Area? ShownTo(RectTransform from, RectTransform element, Canvas canvas)
        {
            var (min, max) = (Min, Max);
            for (var at = element.ParentOrNull; at is RectTransform above && !from.IsBelow(above); at = above.ParentOrNull)
            {
                if (above.SceneObject.GetComponent<Mask>() is not { Enabled: true }) continue;
                var window = Of(above, canvas);
                (min, max) = (Vector2.Max(min, window.Min), Vector2.Min(max, window.Max));
            }
            return max.X - min.X > 2 && max.Y - min.Y > 2 ? new(min, max) : null;
        }

        /// <summary>As seen by one who looks in that direction: it lies along X.</summary>
        public Area Turned(Vector2 direction) => direction switch
        {
            { Y: > 0 } => new(new(Min.Y, Min.X), new(Max.Y, Max.X)),
            { Y: < 0 } => new(new(-Max.Y, Min.X), new(-Min.Y, Max.X)),
            { X: < 0 } => new(new(-Max.X, Min.Y), new(-Min.X, Max.Y)),
            _ => this,
        };

        /// <summary>Infinite for what does not lie ahead.</summary>
        public float CostTo(Area other)
        {
            var overlap = Max.X - other.Min.X;
            if (overlap > MathF.Min(Max.X - Min.X, other.Max.X - other.Min.X) / 2) return float.PositiveInfinity;
            var aside = MathF.Max(0, MathF.Max(other.Min.Y - Max.Y, Min.Y - other.Max.Y));
            return MathF.Max(0, -overlap) + 3 * aside + 0.1f * MathF.Abs(Min.Y + Max.Y - other.Min.Y - other.Max.Y);
        }
    }
}
