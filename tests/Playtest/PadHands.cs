using Pad = Zelmar.inputManager.joystickButtons;

namespace Playtest;

/// <summary>A gamepad. Its sticks also steer the game's pointer.</summary>
sealed class PadHands(Action frame) : Hands(frame)
{
    /// <summary>What counts as a full push, in pixels of the mouse, and the least that the stick's rest lets through.</summary>
    const float FullPush = 24, LeastPush = 0.17f;
    /// <summary>Pixels over which the stick is only tapped, and a little more than half of what a tap covers.</summary>
    const float Tapped = 40, Close = 7;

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

    public override bool Turn(Vector2 pixels)
    {
        var push = Maths.ClampLength(pixels / FullPush, 1);
        look = push == default ? default : Vector2.Normalize(push) * MathF.Max(LeastPush, push.Length());
        return true;
    }

    public override void BeforeFrame()
    {
        base.BeforeFrame();
        var walk = ways.Aggregate(Vector2.Zero, static (sum, way) => sum + way);
        Devices.Next.Sticks(PadNumber, walk + steer, look);
        look = default;
    }

    /// <summary>The pointer may glide on behind the thumb, so the thumb looks ahead.</summary>
    public override void PointAt(Vector2 pixel)
    {
        var pointer = SceneObject.FindComponent<mouseCursorController>();
        var (near, before) = (0, Devices.MousePosition);
        for (var frames = 0; frames < 900 && near < 4; frames++)
        {
            var covered = pointer ? Maths.Clamp01(pointer.cursorLerpSpeed * Time.UnscaledDelta) : 1; // of its way, in a frame
            var lag = (Devices.MousePosition - before) * (1 / MathF.Max(covered, 0.01f) - 1);
            before = Devices.MousePosition;
            var way = pixel - before - lag;
            var push = new Vector2(MathF.Abs(way.X) < Close ? 0 : MathF.Sign(way.X), MathF.Abs(way.Y) < Close ? 0 : MathF.Sign(way.Y));
            near = push == default ? near + 1 : 0;
            if (Vector2.Distance(before, pixel) < Tapped && frames % 4 > 0) push = default; // or it would swing to and fro about its goal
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
