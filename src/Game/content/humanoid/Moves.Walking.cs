/*
 * Describes the four ways of moving on foot as sets of numbers and registers them as clips. Each
 * Gait carries its own name, which becomes the recipe's key, and records itself when Get first
 * asks. HumanController looks these clips up by the same names, so rename them in both places.
 */
namespace Game.Humanoid;

public static partial class Moves
{
    static readonly Gait walk = new("Walk", 1.45f, 1.02f);

    static readonly Gait run = new("Run", 4.6f, 0.70f)
    {
        Contact = 0.30f, Swung = 0.62f, Ahead = -0.12f, Apart = -0.055f, Lift = 0.30f, LiftEarly = 0.75f,
        Land = -6, Leave = 58, Trail = 88,
        Height = -0.045f, Rise = -0.030f, Sway = 0.008f, Twist = 9, Tilt = 2, Lean = 8, Bow = 4, Counter = 20,
        ArmSwing = 38, ArmMiddle = -6, ArmOut = 12, Elbow = 88, ElbowWork = 16, Fist = 0.6f
    };

    static readonly Gait sprint = new("Sprint", 8.0f, 0.54f)
    {
        Contact = 0.22f, Swung = 0.7f, Ahead = -0.16f, Apart = -0.065f, Lift = 0.42f, LiftEarly = 0.75f,
        Land = 14, Leave = 64, Trail = 105,
        Height = -0.055f, Rise = -0.030f, Sway = 0.004f, Twist = 11, Tilt = 2, Lean = 13, Bow = 7, Counter = 24,
        ArmSwing = 56, ArmMiddle = -4, ArmOut = 11, Elbow = 92, ElbowWork = 22, Fist = 0.4f
    };

    static readonly Gait sneak = new("Crouch Walk", 1.15f, 1.05f)
    {
        Contact = 0.64f, Ahead = 0.02f, Apart = 0.005f, Lift = 0.09f, Land = -8, Leave = 38, Trail = 40,
        Height = -0.33f, Rise = 0.014f, Sway = 0.022f, Twist = 8, Tilt = 2, Lean = 24, Bow = 20, Counter = 14,
        ArmSwing = 16, ArmMiddle = 22, ArmOut = 13, Elbow = 62, ElbowWork = 8, Fist = 0.3f
    };

    static void Walking()
    {
        // Static field initialisers run before the body of the static constructor, so the gaits
        // and the recipe table exist by now.
        Add(walk);
        Add(run);
        Add(sprint);
        Add(sneak);
    }
}
