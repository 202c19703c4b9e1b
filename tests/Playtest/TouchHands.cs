namespace Playtest;

/// <summary>Two thumbs and a finger on a phone: the left one walks, the right one looks around, the finger presses.</summary>
sealed class TouchHands(Action frame) : Hands(frame)
{
    const int Walking = 1, Looking = 2, Pointing = 3, Pressing = 4;

    public override bool HaveKeys => false;

    readonly HashSet<Vector2> ways = [];
    readonly Dictionary<string, int> pressed = [];
    Vector2 thumb, finger;
    bool walks, looks, turned, points;

    /// <summary>Each thing that a key does has its own button here, and only those for what is in hand are on the screen.</summary>
    public override void Set(Key key, bool held)
    {
        var control = Controls.Of(key);
        var actions = Controls.ActionsOf(key).Where(static action => action.touchButtonName is not (null or "")).ToArray();
        var down = Array.Find(actions, action => pressed.ContainsKey(action.touchButtonName));
        if (down != null && held) return;
        if (down == null && held) down = Array.Find(actions, static action => ButtonOf(action));
        Set(control with { Action = down ?? control.Action }, held);
    }

    static touchButtonListener ButtonOf(inputManager.Axes action) =>
        SceneObject.FindComponents<touchButtonListener>().FirstOrDefault(button => button.Name == action?.touchButtonName);

    public override void Set(Pressable control, bool held)
    {
        if (control.Way != default)
        {
            if (held) ways.Add(control.Way);
            else ways.Remove(control.Way);
            return;
        }
        var name = control.Action?.touchButtonName ?? "";
        if (!held)
        {
            if (pressed.Remove(name, out var up)) Devices.Next.Lift(up);
            return;
        }
        if (pressed.ContainsKey(name)) return;
        var button = ButtonOf(control.Action)
            ?? throw new ScriptException(0, $"no touch button on the screen does \"{control.Action?.Name ?? control.Key.ToString()}\"");
        Devices.Next.Touch(pressed[name] = Pressing + pressed.Count, Session.OnScreen((RectTransform)button.Transform));
    }

    public override void LetGo()
    {
        ways.Clear();
        pressed.Clear();
        base.LetGo();
    }

    /// <summary>The thumb wipes over the free screen, and lands anew when it comes to an edge.</summary>
    public override void Turn(Vector2 pixels)
    {
        var size = new Vector2(Screen.Width, Screen.Height);
        turned = true;
        if (!looks)
        {
            thumb = size * new Vector2(0.5f, 0.6f);
            Devices.Next.Touch(Looking, thumb);
            looks = true;
            return;
        }
        thumb += pixels;
        looks = thumb.X > size.X * 0.1f && thumb.X < size.X * 0.9f && thumb.Y > size.Y * 0.1f && thumb.Y < size.Y * 0.9f;
        if (looks) Devices.Next.Touch(Looking, thumb);
        else Devices.Next.Lift(Looking);
    }

    public override void BeforeFrame()
    {
        base.BeforeFrame();
        if (looks && !turned) Devices.Next.Lift(Looking);
        looks = looks && turned;
        turned = false;

        var home = new Vector2(Screen.Width * 0.14f, Screen.Height * 0.25f);
        var walk = ways.Aggregate(Vector2.Zero, static (sum, way) => sum + way);
        if (walk != default) Devices.Next.Touch(Walking, walks ? home + walk * Screen.Height * 0.2f : home);
        else if (walks) Devices.Next.Lift(Walking);
        walks = walk != default;
    }

    /// <summary>One tap has opened it, the next one chooses.</summary>
    public override void ChooseOnWheel(Vector2 icon)
    {
        foreach (var up in pressed.Values) Devices.Next.Lift(up);
        pressed.Clear();
        Rest();
        PointAt(icon);
        Hold(true);
        Rest();
        Hold(false);
        Rest();

        void Rest()
        {
            for (var frames = 0; frames < 4; frames++) Frame();
        }
    }

    public override void PointAt(Vector2 pixel)
    {
        finger = pixel;
        if (points) Devices.Next.Touch(Pointing, finger);
    }

    public override void Hold(bool state)
    {
        points = state;
        if (state) Devices.Next.Touch(Pointing, finger);
        else Devices.Next.Lift(Pointing);
    }
}
