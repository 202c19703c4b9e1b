/*
 * Registers the moves for beams, wall runs, grinding and sliding. Walking and running are gaits,
 * described by numbers; standing, grinding and sliding are single poses that AddSwaying turns into
 * loops. Add derives the variants from a few shared templates, so a change to a template reaches
 * each move made from it.
 */
using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>On the feet, where it is narrow, steep or slippery.</summary>
public static class BalanceMoves
{
    /// <summary>Metres per second.</summary>
    public const float BeamWalk = 1.7f, BeamRun = 3.6f, WallRun = 8;

    /// <summary>
    /// Apart is the same -0.085 as the sideways place of both feet in Beam Stand, so walking and
    /// standing keep to one line; change them together.
    /// </summary>
    static readonly Gait walk = new("Beam Walk", BeamWalk, 0.85f)
    {
        Apart = -0.085f,
        Lift = 0.09f,
        Height = -0.06f,
        Lean = 6,
        Tilt = 5,
        ArmSwing = 8,
        ArmOut = 72,
        Elbow = 20,
        ElbowWork = 6,
    };

    /// <summary>
    /// A template that is not registered itself: Add makes one move for each side from it,
    /// differing in name and in the sign of Bank.
    /// </summary>
    static readonly Gait wallRun = new("Wall Run", WallRun, 0.52f)
    {
        Contact = 0.24f,
        Swung = 0.62f,
        Ahead = -0.14f,
        Lift = 0.36f,
        LiftEarly = 0.75f,
        Land = 10,
        Leave = 60,
        Trail = 95,
        Height = -0.08f,
        Rise = -0.02f,
        Lean = 14,
        Bow = 6,
        ArmSwing = 44,
        ArmOut = 26,
        Elbow = 76,
        Fist = 0.4f,
    };

    // Side on, as on a board.
    static readonly BodyPose surfing = Guard with
    {
        Hips = new(0, -0.2f, 0),
        HipsTurn = new(14, 58, 0),
        Spine = new(12, -16, 0),
        Head = new(-12, -42, 0),
        Left = new(14, 66, 0, 24, 40, 0.15f),
        Right = new(4, 54, 0, 34, 40, 0.15f),
        LeftLeg = new() { Foot = new(-0.09f, 0, 0.3f), Yaw = -44 },
        RightLeg = new() { Foot = new(-0.09f, 0, -0.28f), Yaw = 76 },
    };

    // On the seat of the trousers, one leg ahead, down a slope of some 25 degrees.
    static readonly BodyPose sitting = Hang(new()
    {
        Hips = new(0, -0.72f, -0.05f),
        HipsTurn = new(-34, 0, 0),
        Spine = new(16, 0, 0),
        Head = new(24, 0, 0),
        Left = new(-20, 52, 0, 24, 50, 0.1f),
        Right = new(24, 56, 0, 40, 40, 0.2f),
    }, new() { Flex = 72, Bend = 84, Spread = 10, Point = 20 }, new() { Flex = 32, Bend = 10, Spread = 5, Point = 8 });

    public static void Add()
    {
        Moves.Add(walk);
        // What is not named here, such as the arms held out, stays as in the walk. A cycle covers
        // 3.6 * 0.62 = 2.2 metres, against 1.4 for the walk.
        Moves.Add(walk with { Name = "Beam Run", Speed = BeamRun, Seconds = 0.62f, Contact = 0.4f, Swung = 0.4f, Lift = 0.16f, Lean = 10 });
        Moves.Add(wallRun with { Name = "Wall Running Right", Bank = -12 });
        Moves.Add(wallRun with { Name = "Wall Running Left", Bank = 12 });

        AddSwaying("Beam Stand", Stand with
        {
            Hips = new(0, -0.06f, 0),
            Left = new(4, 72, 0, 20, 30, 0.15f),
            Right = new(4, 72, 0, 20, 30, 0.15f),
            LeftLeg = new() { Foot = new(-0.085f, 0, 0.17f), Yaw = 14 },
            RightLeg = new() { Foot = new(-0.085f, 0, -0.17f), Yaw = 24 },
        }, seconds: 2.2f);
        AddSwaying("Grind", surfing, seconds: 1.1f);
        // The hips sink by 0.16 and the trunk bends further, while the feet keep their places, so
        // the legs have to fold.
        AddSwaying("Grind Low", surfing with { Hips = new(0, -0.36f, 0), Spine = new(30, -16, 0) }, seconds: 1.1f);
        // Just the sideways tilt is replaced; the backward lean of the hips, -34, stays in all
        // three.
        foreach (var (name, tilt) in new[] { ("Slide Left", 16), ("Slide", 0), ("Slide Right", -16) })
            AddSwaying(name, sitting with { HipsTurn = sitting.HipsTurn with { Z = tilt } }, seconds: 0.9f);
    }

    /// <summary>
    /// Rocks the trunk from one side to the other and back, one arm rising by 10 degrees as the
    /// other sinks. Beam Stand holds its arms at 72, so they are at 82 and 62 at the start, at 62
    /// and 82 after 1.1 seconds, and back at 2.2. Spine.Z is overwritten rather than added to, so a
    /// sideways bend in the given pose would be lost; the slides put their tilt in the hips
    /// instead.
    /// </summary>
    static void AddSwaying(string name, BodyPose pose, float seconds) => Moves.Add(name, () => new KeyPoses(pose) { Drag = 0.1f }
        .Key(0, (ref p) => (p.Spine.Z, p.Left.Out, p.Right.Out) = (5, pose.Left.Out + 10, pose.Right.Out - 10))
        .Key(seconds / 2, (ref p) => (p.Spine.Z, p.Left.Out, p.Right.Out) = (-5, pose.Left.Out - 10, pose.Right.Out + 10))
        .Loop(seconds));
}
