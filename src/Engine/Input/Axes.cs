/*
 * Turns the raw input of a DeviceFeed into axis values that are looked up by name. Advance runs
 * once a frame and stores the key, mouse and wheel state; it must come after the feed's keys have
 * moved on and before its mouse movement and wheel are zeroed, as Devices.BeginFrame does. Get
 * then answers from that state, but reads gamepads straight from the feed, so a stick written
 * between frames shows at once.
 */
namespace Engine;

/// <summary>The named axes of keyboard, mouse and gamepads, worked out once a frame.</summary>
sealed class Axes
{
    /// <summary>From rest to full deflection in a sixth of a second; a change of direction starts at rest.</summary>
    const float KeySpeed = 6;
    /// <summary>What a pixel of mouse movement and a notch of the wheel count.</summary>
    const float PerPixel = 0.1f, PerNotch = 0.1f;

    enum Kind { Horizontal, Vertical, Wheel, MouseX, MouseY, LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger, DPadX, DPadY }

    /// <summary>
    /// Names match exactly, case and blanks included; Pad counts from 0 and means nothing for keys
    /// and mouse.
    /// </summary>
    static readonly Dictionary<string, (Kind Kind, int Pad)> names = Names();

    Vector2 keys, rawKeys;
    Movement mouse;
    float wheel;
    /// <summary>Of a notch, so far.</summary>
    float turned;

    static Dictionary<string, (Kind, int)> Names()
    {
        var names = new Dictionary<string, (Kind, int)>
        {
            ["Horizontal"] = (Kind.Horizontal, 0), ["Vertical"] = (Kind.Vertical, 0), ["Mouse ScrollWheel"] = (Kind.Wheel, 0),
            ["Mouse X"] = (Kind.MouseX, 0), ["Mouse Y"] = (Kind.MouseY, 0),
        };
        for (var pad = 0; pad < DeviceFeed.Gamepads; pad++)
        {
            // Names count from 1, pads from 0: "Mouse X1" is the right stick of pad 0, while
            // "Mouse X" is the mouse.
            var number = pad + 1;
            names["Horizontal X" + number] = (Kind.LeftX, pad);
            names["Vertical Y" + number] = (Kind.LeftY, pad);
            names["Mouse X" + number] = (Kind.RightX, pad);
            names["Mouse Y" + number] = (Kind.RightY, pad);
            names["Left Trigger " + number] = (Kind.LeftTrigger, pad);
            names["Right Trigger " + number] = (Kind.RightTrigger, pad);
            names["DPad X" + number] = (Kind.DPadX, pad);
            names["DPad Y" + number] = (Kind.DPadY, pad);
        }
        return names;
    }

    public Vector2 MousePixels => mouse.Value;
    public int Notches { get; private set; }

    public void ForgetMouse() => mouse = default;

    public void Advance(DeviceFeed feed, float seconds)
    {
        // Opposite keys cancel out to 0, and two keys for the same side count once.
        rawKeys = new(Direction(Key.D, Key.RightArrow, Key.A, Key.LeftArrow), Direction(Key.W, Key.UpArrow, Key.S, Key.DownArrow));
        keys = new(Approach(keys.X, rawKeys.X, seconds), Approach(keys.Y, rawKeys.Y, seconds));
        mouse.SetFrame(feed.MouseMovement);
        wheel = feed.Wheel * PerNotch;
        // Turning back drops the part gathered the other way, so it need not be undone first.
        if (feed.Wheel * turned < 0) turned = 0;
        turned += feed.Wheel;
        // The cast cuts towards 0, so both directions work alike: 0.4 in each of three frames
        // gives 0, 0, then 1 notch, and about 0.2 stays in turned.
        Notches = (int)turned;
        turned -= Notches;

        float Direction(Key plus, Key plus2, Key minus, Key minus2) =>
            (Held(plus) || Held(plus2) ? 1 : 0) - (Held(minus) || Held(minus2) ? 1 : 0);
        bool Held(Key key) => feed.Keys[(int)key].Held;
    }

    static float Approach(float value, float target, float seconds)
    {
        // From 0.5 towards -1, a frame of 1/60 s gives -0.1, not 0.4. With target 0 the product is
        // 0, so a released key glides back.
        if (value * target < 0) value = 0;
        return Maths.MoveTowards(value, target, KeySpeed * seconds);
    }

    public float Get(DeviceFeed feed, string name, bool raw)
    {
        // The null test comes first because a dictionary lookup throws on null.
        if (name == null || !names.TryGetValue(name, out var axis)) return 0;
        ref var pad = ref feed.PadOf(axis.Pad);
        return axis.Kind switch
        {
            Kind.Horizontal => raw ? rawKeys.X : keys.X,
            Kind.Vertical => raw ? rawKeys.Y : keys.Y,
            Kind.MouseX => mouse.Value.X * PerPixel,
            Kind.MouseY => mouse.Value.Y * PerPixel,
            Kind.Wheel => wheel,
            Kind.LeftX => raw ? Maths.EightWays(pad.LeftStick).X : pad.LeftStick.X,
            Kind.LeftY => raw ? Maths.EightWays(pad.LeftStick).Y : pad.LeftStick.Y,
            Kind.RightX => raw ? Maths.EightWays(pad.RightStick).X : pad.RightStick.X,
            Kind.RightY => raw ? Maths.EightWays(pad.RightStick).Y : pad.RightStick.Y,
            Kind.LeftTrigger => pad.LeftTrigger,
            Kind.RightTrigger => pad.RightTrigger,
            Kind.DPadX => pad.DPad.X,
            // Gamepads report the upper side of the D-pad as negative, and the bindings count on it.
            Kind.DPadY => -pad.DPad.Y,
            _ => 0,
        };
    }
}
