/*
 * Holds the gaits as sets of numbers and registers a clip for each variation. Walk, run, sprint
 * and sneak are written out, and the others are copies that change only what differs. Walking adds
 * the base gaits, then curves and turns to both sides, then the eight directions of strafing. Each
 * copy it adds needs a Name of its own, because Add throws on a name that is already there.
 */
namespace Game.Humanoid;

public static partial class Moves
{
    /// <summary>
    /// Its speed also sets the slide and lean of the quick turn and the pace of the strafing walk,
    /// so a change here reaches those clips too.
    /// </summary>
    static readonly Gait walk = new("Walk", 1.38f, 1.0f)
    {
        Contact = 0.59f, Swung = 0.12f, Ahead = -0.075f, Height = -0.006f, Rise = 0.009f, Sway = 0.024f, Twist = 9,
        Tilt = 4.5f, Counter = 19,
        ArmSwing = 22, ArmMiddle = -1, ArmOut = 9, Elbow = 27, ElbowWork = 13, Fist = 0.35f
    };

    static readonly Gait run = new("Run", 4.6f, 0.70f)
    {
        Contact = 0.30f, Swung = 0.62f, Ahead = -0.12f, Apart = -0.055f, Lift = 0.30f, LiftEarly = 0.75f,
        Land = -6, Leave = 58, Trail = 88,
        Height = -0.045f, Rise = -0.030f, Sway = 0.008f, Twist = 9, Tilt = 2, Lean = 8, Bow = 4, Counter = 20,
        ArmSwing = 38, ArmMiddle = -6, ArmOut = 12, Elbow = 88, ElbowWork = 16, Fist = 0.6f
    };

    static readonly Gait sprint = new("Sprint", 8.0f, 0.54f)
    {
        Contact = 0.22f, Swung = 0.62f, Ahead = -0.16f, Apart = -0.065f, Lift = 0.42f, LiftEarly = 0.75f,
        Land = 14, Leave = 64, Trail = 105,
        Height = -0.055f, Rise = -0.030f, Sway = 0.004f, Twist = 11, Tilt = 2, Lean = 13, Bow = 7, Counter = 24,
        ArmSwing = 56, ArmMiddle = -4, ArmOut = 11, Elbow = 92, ElbowWork = 22, Fist = 0.4f
    };

    static readonly Gait sneak = new("Crouch Walk", 1.15f, 1.05f)
    {
        Contact = 0.64f, Ahead = 0.02f, Apart = 0.005f, Lift = 0.09f, Land = -8, Leave = 38, Trail = 40,
        Height = -0.36f, Rise = 0.014f, Sway = 0.022f, Twist = 8, Tilt = 2, Lean = 27, Bow = 22, Counter = 14,
        ArmSwing = 16, ArmMiddle = 22, ArmOut = 13, Elbow = 62, ElbowWork = 8, Fist = 0.3f
    };

    /// <summary>
    /// Steps on the spot: what isn't named here stays as in walk. Static fields are set in the
    /// order they are written, so this has to stay below walk, or it would copy a gait not yet set.
    /// </summary>
    static readonly Gait turn = walk with
    {
        Speed = 0,
        Seconds = 0.9f,
        Apart = 0.02f,
        Lift = 0.10f,
        Land = -4,
        Leave = 24,
        Trail = 26,
        ArmSwing = 6,
        Ahead = 0
    };
    static readonly Gait crouchedTurn =
        sneak with { Speed = 0, Seconds = 0.9f, Apart = 0.05f, Lift = 0.06f, Land = -2, Leave = 22, Trail = 24, ArmSwing = 6, Ahead = 0 };

    /// <summary>The eight ways to go without turning the chest: names and degrees to the right.</summary>
    public static readonly (string name, float direction)[] Ways =
    [
        ("Forward", 0), ("Forward Right", 45), ("Right", 90), ("Back Right", 135),
        ("Back", 180), ("Back Left", -135), ("Left", -90), ("Forward Left", -45)
    ];

    static void Walking()
    {
        Add(walk);
        Add(run);
        Add(sprint);
        Add(sneak);
        Add(sneak with
        {
            Name = "Crouch Run",
            Speed = 2.6f,
            Seconds = 0.78f,
            Contact = 0.42f,
            Lift = 0.12f,
            Height = -0.34f,
            ArmSwing = 24,
            Trail = 55
        });

        // Leaning into curves.
        foreach (var (side, sign) in new[] { ("Left", -1), ("Right", 1) })
        {
            // The sign turns one set of numbers into both sides, so Left gets an Arc of -40 and
            // Right 40. Bank grows with the speed, from 2.5 to 9 to 13.
            Add(walk with { Name = $"Walk {side}", Arc = 40 * sign, Bank = 2.5f * sign });
            Add(run with { Name = $"Run {side}", Arc = 40 * sign, Bank = 9 * sign });
            Add(sprint with { Name = $"Sprint {side}", Arc = 28 * sign, Bank = 13 * sign });
            Add(sneak with { Name = $"Crouch Walk {side}", Arc = 40 * sign, Bank = 2 * sign });
            // Without the new Name this would clash with the walk, whose name turn still carries.
            Add(turn with { Name = $"Turn {side}", Arc = 110 * sign });
            Add(crouchedTurn with { Name = $"Crouch Turn {side}", Arc = 110 * sign });
        }

        foreach (var (name, direction) in Ways)
        {
            // Backwards and sideways the steps are shorter.
            var share = 0.72f + 0.28f * MathF.Cos(direction * Maths.Deg2Rad);
            // The share is 1 forwards, about 0.92 at 45 degrees, 0.72 sideways, 0.52 at 135 and
            // 0.44 backwards, so walking back goes at about 0.61 instead of 1.38.
            Add(walk with { Name = "Strafe Walk " + name, Direction = direction, Speed = walk.Speed * share, ArmSwing = 14, Lean = 2 });
            // Starts from its own 3.6 rather than the speed of run, so even forwards it is slower
            // than the plain run; backwards it comes to about 1.58.
            Add(run with
            {
                Name = "Strafe Run " + name,
                Direction = direction,
                Speed = 3.6f * share,
                Seconds = 0.64f,
                Contact = 0.36f,
                ArmSwing = 26,
                Lean = 5,
                Lift = 0.16f,
                Trail = 62
            });
            Add(sneak with { Name = "Crouch Strafe " + name, Direction = direction, Speed = sneak.Speed * share, ArmSwing = 8 });
        }
    }
}
