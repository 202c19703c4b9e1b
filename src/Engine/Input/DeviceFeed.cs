namespace Engine;

public enum GamepadButton { A, B, X, Y, LeftBumper, RightBumper, Back, Start, LeftStick, RightStick }

/// <summary>
/// What happens on the devices between two frames, written by a window, a test or a script; the next frame shows it.
/// Write changes, not the state of every frame: the game holds the mouse button itself when a gamepad plays the mouse.
/// A key that is pressed and released between two frames still counts as held for one, and so does a tap of a finger.
/// </summary>
public sealed class DeviceFeed
{
    internal const int KeyCodes = (int)Key.Joystick4Button19 + 1, Gamepads = 4, ButtonsPerGamepad = 20;

    internal struct KeyState { public bool Held, WentDown, WentUp, Wanted, Flicked, Listed; }

    internal struct Gamepad
    {
        public string Name;
        public Vector2 LeftStick, RightStick, DPad;
        public float LeftTrigger, RightTrigger;
    }

    internal struct Finger { public Touch Touch; public Vector2 Position; public bool New, Lifted, Canceled; }

    internal readonly KeyState[] Keys = new KeyState[KeyCodes];
    internal readonly Gamepad[] Pads = new Gamepad[Gamepads];
    internal readonly List<Finger> Fingers = new();
    internal Vector2 MousePosition, MouseMovement;
    internal float Wheel;
    readonly List<Key> changing = new();

    // ---- keys and mouse buttons

    public void Press(Key key) => Set(key, true);
    public void Release(Key key) => Set(key, false);

    public void Set(Key key, bool held)
    {
        if (key is < 0 or >= (Key)KeyCodes || Keys[(int)key].Wanted == held) return;
        ref var state = ref Keys[(int)key];
        // A key that changes twice within one frame shows the first change now and the second in the next frame.
        if (state.Listed && state.Wanted != state.Held) state.Flicked = true;
        state.Wanted = held;
        if (state.Listed) return;
        state.Listed = true;
        changing.Add(key);
    }

    /// <summary>Everything is let go, as when the window loses the keyboard.</summary>
    public void ReleaseAll()
    {
        for (var key = Key.None; key < (Key)KeyCodes; key++) Release(key);
        for (var i = 0; i < Gamepads; i++) Pads[i] = new Gamepad { Name = Pads[i].Name };
        for (var i = 0; i < Fingers.Count; i++) Cancel(Fingers[i].Touch.Finger);
    }

    internal readonly System.Text.StringBuilder Letters = new();

    /// <summary>Letters as the keyboard's layout gives them, for text fields.</summary>
    public void Type(string letters)
    {
        foreach (var letter in letters)
            if (!char.IsControl(letter)) Letters.Append(letter);
    }

    // ---- mouse

    /// <summary>In pixels, right and up positive. Adds up until the next frame.</summary>
    public void MoveMouse(Vector2 pixels)
    {
        MouseMovement += pixels;
        MousePosition += pixels;
    }

    /// <summary>Where the pointer is, without counting as movement. Pixels, origin bottom left.</summary>
    public void PlaceMouse(Vector2 position) => MousePosition = position;

    /// <summary>Away from the player is positive; one notch is 1.</summary>
    public void TurnWheel(float notches) => Wheel += notches;

    // ---- fingers

    /// <summary>The finger lands or moves. Pixels, origin bottom left.</summary>
    public void Touch(int finger, Vector2 position)
    {
        var i = IndexOf(finger);
        if (i < 0) Fingers.Add(new Finger { Touch = new(finger, TouchPhase.Began, position), Position = position, New = true });
        else Fingers[i] = Fingers[i] with { Position = position };
    }

    public void Lift(int finger)
    {
        var i = IndexOf(finger);
        if (i >= 0) Fingers[i] = Fingers[i] with { Lifted = true };
    }

    /// <summary>The system took the finger away, for a call or a gesture of its own.</summary>
    public void Cancel(int finger)
    {
        var i = IndexOf(finger);
        if (i >= 0) Fingers[i] = Fingers[i] with { Lifted = true, Canceled = true };
    }

    int IndexOf(int finger)
    {
        for (var i = 0; i < Fingers.Count; i++)
            if (Fingers[i].Touch.Finger == finger && !Fingers[i].Lifted) return i;
        return -1;
    }

    /// <summary>How the device is tilted, in units of gravity.</summary>
    public void Tilt(Vector3 acceleration) => Devices.Acceleration = acceleration;

    // ---- gamepads 1 to 4; for the game the first of those that are there is the first player's

    public void Connect(int gamepad, string name)
    {
        if (Has(gamepad)) Change(gamepad, new Gamepad { Name = string.IsNullOrEmpty(name) ? "Gamepad" : name });
    }

    public void Disconnect(int gamepad)
    {
        if (Has(gamepad)) Change(gamepad, default);
    }

    /// <summary>Those behind it get other numbers, so all of them let go.</summary>
    void Change(int gamepad, Gamepad now)
    {
        for (var key = Key.JoystickButton0; key < (Key)KeyCodes; key++) Release(key);
        Pads[gamepad - 1] = now;
        Devices.GamepadNames = [.. Pads.Where(static pad => pad.Name != null).Select(static pad => pad.Name)];
    }

    /// <summary>The number under which the game knows it. One that nobody has plugged in keeps its own.</summary>
    int NumberOf(int gamepad) =>
        Pads[gamepad - 1].Name == null ? gamepad : Pads.Take(gamepad).Count(static pad => pad.Name != null);

    /// <summary>By the game's number, from 0.</summary>
    internal ref Gamepad PadOf(int player)
    {
        for (var (i, before) = (0, 0); i < Gamepads; i++)
            if (Pads[i].Name != null && before++ == player) return ref Pads[i];
        return ref Pads[player];
    }

    public void Press(int gamepad, GamepadButton button) => SetButton(gamepad, (int)button, true);
    public void Release(int gamepad, GamepadButton button) => SetButton(gamepad, (int)button, false);

    public void SetButton(int gamepad, int button, bool held)
    {
        if (!Has(gamepad) || button is < 0 or >= ButtonsPerGamepad) return;
        gamepad = NumberOf(gamepad);
        Set(Key.JoystickButton0 + gamepad * ButtonsPerGamepad + button, held);
        var any = false;
        for (var pad = 1; pad <= Gamepads; pad++) any |= Keys[(int)Key.JoystickButton0 + pad * ButtonsPerGamepad + button].Wanted;
        Set(Key.JoystickButton0 + button, any);
    }

    /// <summary>Right and up positive, each -1 to 1, as the device reports it: dead zones are applied here.</summary>
    public void Sticks(int gamepad, Vector2 left, Vector2 right)
    {
        if (!Has(gamepad)) return;
        Pads[gamepad - 1].LeftStick = WithoutRest(left, 0.15f);
        Pads[gamepad - 1].RightStick = WithoutRest(right, 0.15f);
    }

    /// <summary>0 to 1.</summary>
    public void Triggers(int gamepad, float left, float right)
    {
        if (!Has(gamepad)) return;
        Pads[gamepad - 1].LeftTrigger = WithoutRest(new(MathF.Max(left, 0), 0), 0.1f).X;
        Pads[gamepad - 1].RightTrigger = WithoutRest(new(MathF.Max(right, 0), 0), 0.1f).X;
    }

    /// <summary>Right and up positive, each -1, 0 or 1.</summary>
    public void DPad(int gamepad, int x, int y)
    {
        if (Has(gamepad)) Pads[gamepad - 1].DPad = new(Math.Sign(x), Math.Sign(y));
    }

    /// <summary>
    /// Worn sticks and triggers do not come back to 0 by themselves. What is beyond the rest zone is stretched to the whole range.
    /// </summary>
    static Vector2 WithoutRest(Vector2 value, float rest)
    {
        var length = value.Length();
        return length > rest ? value / length * MathF.Min((length - rest) / (1 - rest), 1) : Vector2.Zero;
    }

    static bool Has(int gamepad) => gamepad is >= 1 and <= Gamepads;

    // ---- handing over

    /// <summary>Moves every changed key on by one step; true when some key went down.</summary>
    internal bool AdvanceKeys()
    {
        var anyDown = false;
        for (var i = changing.Count - 1; i >= 0; i--)
        {
            ref var state = ref Keys[(int)changing[i]];
            var was = state.Held;
            state.Held = state.Flicked ? !was : state.Wanted;
            state.Flicked = false;
            state.WentDown = !was && state.Held;
            state.WentUp = was && !state.Held;
            anyDown |= state.WentDown;
            if (state.Held != was || state.Held != state.Wanted) continue;
            state.Listed = false;
            changing.RemoveAt(i);
        }
        return anyDown;
    }

    internal void AdvanceFingers(List<Touch> touches)
    {
        touches.Clear();
        for (var i = 0; i < Fingers.Count; i++)
        {
            var finger = Fingers[i];
            if (finger.Touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
            {
                Fingers.RemoveAt(i--);
                continue;
            }
            var delta = finger.New ? Vector2.Zero : finger.Position - finger.Touch.Position;
            var phase = finger.New ? TouchPhase.Began
                : finger.Lifted ? finger.Canceled ? TouchPhase.Canceled : TouchPhase.Ended
                : delta == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
            finger.New = false;
            finger.Touch = finger.Touch with { Phase = phase, Position = finger.Position, Delta = delta };
            Fingers[i] = finger;
            touches.Add(finger.Touch);
        }
    }

    internal void Clear()
    {
        Array.Clear(Keys);
        Array.Clear(Pads);
        Fingers.Clear();
        changing.Clear();
        MousePosition = MouseMovement = Vector2.Zero;
        Wheel = 0;
    }
}
