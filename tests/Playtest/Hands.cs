using Game.Content;
using Pad = Zelmar.inputManager.joystickButtons;

namespace Playtest;

/// <summary>Something that a player can press: a direction, an action of the game, or a key or button by its own name.</summary>
sealed record Pressable(Key Key, inputManager.Axes Action = null, Vector2 Way = default, Pad Button = Pad.None, Vector2 View = default);

/// <summary>
/// What the player plays with. Scripts say what is to be done, and each device has its own way to do it. These are keys and mouse.
/// </summary>
class Hands(Action frame)
{
    protected const int PadNumber = 1;

    public static readonly string[] Names = ["keys", "pad", "touch"];

    /// <summary>Whoever takes a phone must do so before the game's scene begins: it asks only then.</summary>
    public static Hands Take(string device, Action frame)
    {
        Devices.Next.ReleaseAll();
        Devices.IsTouchPlatform = device == "touch";
        if (device == "pad") Devices.Next.Connect(PadNumber, "Pad");
        else Devices.Next.Disconnect(PadNumber);
        return device switch { "pad" => new PadHands(frame), "touch" => new TouchHands(frame), _ => new Hands(frame) };
    }

    protected Action Frame => frame;

    public virtual bool HaveKeys => true;

    public virtual void Set(Pressable control, bool held) => Devices.Next.Set(control.Key, held);

    public void Set(Key key, bool held) => Set(Controls.Of(key), held);

    public void Press(Pressable control, bool held)
    {
        if (control.View != default) Turning = held ? control.View : default;
        else Set(control, held);
    }

    /// <summary>For one frame. A pixel of the mouse is the measure for all devices.</summary>
    public virtual void Turn(Vector2 pixels) => Devices.Next.MoveMouse(pixels);

    /// <summary>What a steady hand does in a frame.</summary>
    protected virtual float FullTurn => 8;

    /// <summary>The way in which the view, or what is in the hand, is being turned.</summary>
    public Vector2 Turning;

    /// <summary>Before each frame, for what has to be held or let go by itself.</summary>
    public virtual void BeforeFrame()
    {
        if (Turning != default) Turn(Turning * FullTurn);
    }

    public virtual void LetGo() => Devices.Next.ReleaseAll();

    // ---- pointing

    public virtual void PointAt(Vector2 pixel) => Devices.Next.PlaceMouse(pixel);

    /// <summary>The button of the mouse, or what stands for it.</summary>
    public virtual void Hold(bool state) => Devices.Next.Set(Key.Mouse0, state);

    /// <summary>With the button held.</summary>
    public virtual void DragTo(Vector2 from, Vector2 to, float seconds)
    {
        for (var gone = 0f; gone < seconds; gone += Time.UnscaledDelta)
        {
            frame();
            PointAt(Vector2.Lerp(from, to, MathF.Min(1, gone / seconds)));
        }
        PointAt(to);
    }

    /// <summary>While the wheel's button is held.</summary>
    public virtual void ChooseOnWheel(Vector2 icon)
    {
        for (var frames = 0; frames < 3; frames++)
        {
            Devices.MovePointer(icon);
            frame();
        }
    }

    /// <summary>True when the element is chosen by walking there from control to control, and the button acts on it.</summary>
    public virtual bool WalkTo(SceneObject element) => false;
}

/// <summary>A gamepad. Its sticks also steer the game's pointer.</summary>
sealed class PadHands(Action frame) : Hands(frame)
{
    /// <summary>What counts as a full push, in pixels of the mouse, and the least that the stick's rest lets through.</summary>
    const float FullPush = 24, LeastPush = 0.17f;

    protected override float FullTurn => FullPush;

    public override bool HaveKeys => false;

    readonly HashSet<Vector2> ways = [];
    readonly HashSet<Pad> held = [];
    Vector2 look, steer;

    public override void Set(Pressable control, bool state)
    {
        var button = control.Button != Pad.None ? control.Button : control.Action?.joystickButton ?? Pad.None;
        if (control.Way != default) Keep(ways, control.Way, state);
        else if (button != Pad.None) Press(button, state);
        else if (state) throw new ScriptException(0, $"no button of the gamepad does \"{control.Action?.Name ?? control.Key.ToString()}\"");
    }

    public override void LetGo()
    {
        ways.Clear();
        held.Clear();
        base.LetGo();
    }

    static void Keep<T>(HashSet<T> set, T item, bool state)
    {
        if (state) set.Add(item);
        else set.Remove(item);
    }

    void Press(Pad button, bool state)
    {
        Keep(held, button, state);
        if (button < Pad.LeftDPadX) Devices.Next.SetButton(PadNumber, (int)button, state);
        Devices.Next.DPad(PadNumber, Side(Pad.RightDPadX) - Side(Pad.LeftDPadX), Side(Pad.TopDPadY) - Side(Pad.BottomDPadY));
        Devices.Next.Triggers(PadNumber, Side(Pad.LeftTrigger), Side(Pad.RightTrigger));
    }

    int Side(Pad button) => held.Contains(button) ? 1 : 0;

    public override void Turn(Vector2 pixels)
    {
        var push = Maths.ClampLength(pixels / FullPush, 1);
        look = push == default ? default : Vector2.Normalize(push) * MathF.Max(LeastPush, push.Length());
    }

    public override void BeforeFrame()
    {
        base.BeforeFrame();
        var walk = ways.Aggregate(Vector2.Zero, static (sum, way) => sum + way);
        Devices.Next.Sticks(PadNumber, walk + steer, look);
        look = default;
    }

    /// <summary>The pointer glides and lags behind the thumb, so the thumb looks ahead.</summary>
    public override void PointAt(Vector2 pixel)
    {
        var pointer = SceneObject.FindComponent<mouseCursorController>();
        var (near, before) = (0, Devices.MousePosition);
        for (var frames = 0; frames < 900 && near < 4; frames++)
        {
            var lag = (Devices.MousePosition - before) / MathF.Max(Time.UnscaledDelta, 0.001f) * 0.1f;
            before = Devices.MousePosition;
            var way = pixel - before - lag;
            var push = new Vector2(MathF.Abs(way.X) < 4 ? 0 : MathF.Sign(way.X), MathF.Abs(way.Y) < 4 ? 0 : MathF.Sign(way.Y));
            near = push == default ? near + 1 : 0;
            if (pointer && !pointer.useRightJoystickAxis) steer = push;
            else look = push;
            Frame();
        }
        steer = default;
    }

    public override void Hold(bool state) => Press(Pad.A, state);

    public override void DragTo(Vector2 from, Vector2 to, float seconds) => PointAt(to);

    public override void ChooseOnWheel(Vector2 icon)
    {
        if (SceneObject.FindComponent<mouseCursorController>() is { cursorCurrentlyActive: true, Enabled: true })
        {
            PointAt(icon);
            return;
        }
        for (var frames = 0; frames < 12; frames++)
        {
            look = Vector2.Normalize(icon - new Vector2(Screen.Width, Screen.Height) / 2);
            Frame();
        }
    }

    /// <summary>Straight there, and from where that was no use the next best way.</summary>
    public override bool WalkTo(SceneObject element)
    {
        var tried = new HashSet<(SceneObject, Pad)>();
        for (var steps = 0; steps < 60 && UISystem.Selected is { } focus && focus != element; steps++)
        {
            var way = element.Transform.Position - focus.Transform.Position;
            var (up, aside) = (Vertical(way.Y), Horizontal(way.X));
            Pad[] wishes = MathF.Abs(way.Y) > 4 ? [up, aside, Horizontal(-way.X), Vertical(-way.Y)] : [aside, up, Vertical(-way.Y)];
            if (wishes.FirstOrDefault(wish => tried.Add((focus, wish)), Pad.None) is not Pad.None and var wish) Tap(wish);
            else return false;
        }
        return UISystem.Selected == element;

        static Pad Vertical(float way) => way > 0 ? Pad.TopDPadY : Pad.BottomDPadY;
        static Pad Horizontal(float way) => way > 0 ? Pad.RightDPadX : Pad.LeftDPadX;
        void Tap(Pad side)
        {
            Press(side, true);
            Frame();
            Press(side, false);
            Frame();
        }
    }
}

/// <summary>Two thumbs and a finger on a phone: the left one walks, the right one looks around, the finger presses.</summary>
sealed class TouchHands(Action frame) : Hands(frame)
{
    const int Walking = 1, Looking = 2, Pointing = 3, Pressing = 4;

    public override bool HaveKeys => false;

    readonly HashSet<Vector2> ways = [];
    readonly Dictionary<string, int> pressed = [];
    Vector2 thumb, finger;
    bool walks, looks, turned, points;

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
        var button = SceneObject.FindComponents<touchButtonListener>().FirstOrDefault(button => button.Name == name)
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
        (looks, turned) = (looks && turned, false);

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
