namespace Playtest;

/// <summary>Two thumbs and a finger on a phone: the left one walks, the right one looks around, the finger presses.</summary>
class TouchHands(Action frame) : Hands(frame)
{
    protected const int Walking = 1, Looking = 2, Pointing = 3, Pressing = 4;

    public override bool HaveKeys => false;
    public override bool HoldsAim => false;
    /// <summary>A pixel under the thumb turns the view further than one of the mouse: in a hurry it would swing to and fro.</summary>
    public override float QuickestTurn => 25;

    protected virtual void Land(int finger, Vector2 pixel) => Devices.Next.Touch(finger, pixel);
    protected virtual void Lift(int finger) => Devices.Next.Lift(finger);

    readonly HashSet<Vector2> ways = [];
    readonly Dictionary<string, int> pressed = [];
    Vector2 thumb, finger;
    bool walks, looks, turned, points;

    /// <summary>Each thing that a key does has its own button here, and only those for what is in hand are on the screen.</summary>
    public override void Set(Key key, bool held)
    {
        var control = Controls.Of(key);
        var actions = Controls.ActionsOf(key).Where(static action => action.touchButtonPanelIndex > 0).ToArray();
        var down = Array.Find(actions, action => pressed.ContainsKey(action.Name));
        if (down != null && held) return;
        if (down == null && held) down = Array.Find(actions, static action => ButtonOf(action));
        Set(control with { Action = down ?? control.Action }, held);
    }

    /// <summary>None while it is not on the screen.</summary>
    static touchButtonListener ButtonOf(inputManager.Axes action) => action is { touchButtonPanelIndex: > 0 } &&
        SceneObject.FindComponent<inputManager>().touchButtonList[action.currentTouchButtonIndex] is var button &&
        button.SceneObject.ActiveInHierarchy ? button : null;

    /// <summary>Before keys that fingers need, the prompt stands in for the button.</summary>
    static RectTransform PlaceOf(touchButtonListener button) => (RectTransform)
        (button.GetComponent<CanvasGroup>() is { BlocksPointer: false } ? SceneObject.Find("Use Prompt") : button.SceneObject).Transform;

    public override void Set(Pressable control, bool held)
    {
        if (control.Way != default)
        {
            if (held) ways.Add(control.Way);
            else ways.Remove(control.Way);
            return;
        }
        var name = control.Action?.Name ?? "";
        if (!held)
        {
            if (pressed.Remove(name, out var up)) Lift(up);
            return;
        }
        if (pressed.ContainsKey(name)) return;
        var button = ButtonOf(control.Action)
            ?? throw new ScriptException(0, $"no touch button on the screen does \"{control.Action?.Name ?? control.Key.ToString()}\"");
        Land(pressed[name] = Pressing + pressed.Count, Session.OnScreen(PlaceOf(button)));
    }

    public override void LetGo()
    {
        ways.Clear();
        pressed.Clear();
        base.LetGo();
    }

    /// <summary>The thumb wipes over the free screen, and lands anew when it comes to an edge.</summary>
    public override bool Turn(Vector2 pixels)
    {
        var size = new Vector2(Screen.Width, Screen.Height);
        turned = true;
        if (!looks)
        {
            thumb = Free;
            Land(Looking, thumb);
            looks = true;
            return false;
        }
        thumb += pixels * Sixtieths;
        looks = thumb.X > size.X * 0.1f && thumb.X < size.X * 0.9f && thumb.Y > size.Y * 0.1f && thumb.Y < size.Y * 0.9f;
        if (looks) Land(Looking, thumb);
        else Lift(Looking);
        return looks;
    }

    /// <summary>Where the left thumb rests, and where no button is.</summary>
    protected static Vector2 Home => new(Screen.Width * 0.14f, Screen.Height * 0.25f);
    protected static Vector2 Free => new(Screen.Width * 0.5f, Screen.Height * 0.6f);

    public override void BeforeFrame()
    {
        base.BeforeFrame();
        if (looks && !turned) Lift(Looking);
        looks = looks && turned;
        turned = false;

        var walk = ways.Aggregate(Vector2.Zero, static (sum, way) => sum + way);
        if (walk != default) Land(Walking, walks ? Home + walk * Screen.Height * 0.2f : Home);
        else if (walks) Lift(Walking);
        walks = walk != default;
    }

    /// <summary>One tap has opened it, the next one chooses. On the wheel of powers the finger that opened it slides there.</summary>
    public override void ChooseOnWheel(Vector2 icon)
    {
        if (pressed.TryGetValue("Power Wheel", out var thumb))
        {
            Land(thumb, icon);
            Rest();
        }
        foreach (var up in pressed.Values) Lift(up);
        pressed.Clear();
        Rest();
        if (thumb != 0) return;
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
        if (points) Land(Pointing, finger);
    }

    public override void Hold(bool state)
    {
        points = state;
        if (state) Land(Pointing, finger);
        else Lift(Pointing);
    }
}
