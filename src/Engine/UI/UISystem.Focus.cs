namespace Engine;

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
            if (before && before != value && before.GetComponent<InputField>() is { } typed) typed.End();
        }
    }

    /// <summary>The one that has folded out its options.</summary>
    internal static Dropdown OpenList;

    static void ReadFocusKeys()
    {
        var padStep = PadStep(); // also without a focus: what is held when it comes back is no new step
        if (!Selected) return;
        var control = selected.GetComponent<Control>();
        if (control is InputField { IsTyping: true } field)
        {
            field.Type(Devices.TypedText, Devices.WentDown(Key.Backspace),
                Devices.WentDown(Key.Return) || Devices.WentDown(Key.KeypadEnter));
            return;
        }
        var step = Vector2.Zero;
        if (Devices.WentDown(Key.UpArrow)) step.Y++;
        if (Devices.WentDown(Key.DownArrow)) step.Y--;
        if (Devices.WentDown(Key.RightArrow)) step.X++;
        if (Devices.WentDown(Key.LeftArrow)) step.X--;
        if (step == Vector2.Zero) step = padStep;
        if (step != Vector2.Zero) MoveFocus(step);
        if (control && control.CanBeUsed && (Devices.WentDown(Key.Return) || Devices.WentDown(Key.JoystickButton0))) control.Submit();
    }

    static Vector2 padBefore;
    static readonly (string StickX, string StickY, string DPadX, string DPadY)[] padAxes = Enumerable.Range(1, DeviceFeed.Gamepads)
        .Select(static pad => ("Horizontal X" + pad, "Vertical Y" + pad, "DPad X" + pad, "DPad Y" + pad)).ToArray();

    /// <summary>One step each time the D-pad or the left stick leaves its rest.</summary>
    static Vector2 PadStep()
    {
        var now = Vector2.Zero;
        for (var pad = 0; pad < Devices.GamepadNames.Length; pad++)
        {
            var axes = padAxes[pad];
            now += new Vector2(Devices.GetAxisRaw(axes.DPadX) + Devices.GetAxisRaw(axes.StickX),
                Devices.GetAxisRaw(axes.StickY) - Devices.GetAxisRaw(axes.DPadY));
        }
        now = new(MathF.Sign(now.X), MathF.Sign(now.Y));
        var step = now == padBefore ? Vector2.Zero : now;
        padBefore = now;
        return step;
    }

    /// <summary>
    /// Goes to the nearest control in that direction; controls with a value take left and right for themselves, and an open
    /// list up and down.
    /// </summary>
    public static void MoveFocus(Vector2 direction)
    {
        if (!Selected) return;
        if (OpenList && OpenList.SceneObject == selected)
        {
            OpenList.Step(-MathF.Sign(direction.Y));
            return;
        }
        if (direction.Y == 0 && selected.GetComponent<Control>() is { } own && own.Step(MathF.Sign(direction.X))) return;
        var canvas = CanvasOf(selected.Transform);
        if (!canvas) return;
        var from = selected.Transform.Position;
        Control best = null;
        var bestCost = float.PositiveInfinity;
        foreach (var control in canvas.GetComponentsInChildren<Control>())
        {
            if (control.SceneObject == selected || !control.CanBeUsed) continue;
            var way = Flat(control.Transform.Position - from);
            var along = Vector2.Dot(way, Vector2.Normalize(direction));
            if (along <= 1e-3f) continue;
            // what lies aside costs more than what lies ahead
            var cost = along + 3 * MathF.Sqrt(MathF.Max(0, way.LengthSquared() - along * along));
            if (cost < bestCost) (best, bestCost) = (control, cost);
        }
        if (best is not null) Selected = best.SceneObject;
    }
}
