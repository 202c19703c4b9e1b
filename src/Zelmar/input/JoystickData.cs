namespace Zelmar;

/// <summary>How gamepads number their buttons, by system and by the gamepad's name.</summary>
public static class JoystickData
{
    public enum ButtonTypes
    {
        A, B, X, Y, LeftBumper, RightBumper, Back, Start, LeftStickClick, RightStickClick,
        LeftDPadX, RightDPadX, TopDPadY, BottomDPadY, LeftTrigger, RightTrigger,
    }

    public enum AxisTypes { LEFT_HORIZONTAL, LEFT_VERTICAL, RIGHT_HORIZONTAL, RIGHT_VERTICAL, D_HORIZONTAL, D_VERTICAL }

    public static readonly Dictionary<ButtonTypes, int> joystick_default = Enum.GetValues<ButtonTypes>()
        .ToDictionary(static button => button, static button => (int)button);

    public static readonly Dictionary<string, Dictionary<ButtonTypes, int>> register_default = new() { ["default"] = joystick_default };
    public static readonly Dictionary<string, Dictionary<ButtonTypes, int>> register_windows = new() { ["default"] = joystick_default };
    public static readonly Dictionary<string, Dictionary<ButtonTypes, int>> register_osx = new();
    public static readonly Dictionary<string, Dictionary<ButtonTypes, int>> register_linux = new();
}
