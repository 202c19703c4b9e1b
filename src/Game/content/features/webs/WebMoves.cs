using static Game.Humanoid.Stances;

namespace Game.Content;

/// <summary>The hero on a web. The poses stand upright below the hand: the whole body is turned into line with the rope.</summary>
static class WebMoves
{
    public const string SwingRight = "Swing Right", SwingLeft = "Swing Left", Zip = "Web Zip", Cast = "Cast";
    /// <summary>From -1, diving into the arc, to 1, rising out of it.</summary>
    public const string Arc = "Swing Arc";
    /// <summary>Set between two webs.</summary>
    public const string Soaring = "Soaring";

    static readonly (string Name, float At, Func<KeyPoses> Poses)[] phases = [("Dive", -1, Dive), ("Low", 0, Low), ("Rise", 1, Rise)];

    public static void AddClips()
    {
        foreach (var (name, _, poses) in phases)
        {
            Moves.Add($"{SwingRight} {name}", poses);
            Moves.Add($"{SwingLeft} {name}", () => poses().Mirrored());
        }
        Moves.Add(Zip, static () => Hanging(free: new(150, 4, 0, 50, 60, 1), left: (6, 24), right: (-6, 10), bend: -6));
        Moves.Add("Soar Up", static () => Flying(pitch: 34, arms: new(-42, 34, 0, 14, 20, 0.2f), left: (-14, 16), right: (40, 104)));
        Moves.Add("Soar Down", static () => Flying(pitch: 52, arms: new(10, 82, 0, 38, 10, 0.1f), left: (34, 92), right: (4, 56)));
        Moves.Add(Cast, static () => new KeyPoses(Stand)
            .Key(0, static (ref p) => (p.Right, p.Spine.Y) = (new(40, 20, 0, 110, 0, 0.8f), 14))
            .Key(0.1f, static (ref p) => (p.Right, p.Spine.Y) = (new(90, 12, 0, 4, -70, 0.3f) { Wrist = -50, Reach = 14 }, -20))
            .Key(0.3f, static (ref p) => p.Right.Elbow = 12)
            .Key(0.5f, static (ref p) => p = Stand));
    }

    public static void AddStates(HumanController animator)
    {
        animator.Controller.Floats(Arc).Bools(Soaring);
        animator.Action(Cast, upperBody: true);
        var airborne = animator.Body.States.Find(static state => state.Name == "Airborne");
        var soar = animator.Body.State("Soar", Motion.Line("Jump", (-5, Moves.Get("Soar Down")), (7, Moves.Get("Soar Up"))));
        airborne.To(soar, 0.25f).When(Soaring);
        soar.To(airborne, 0.12f).Unless(Soaring);
        foreach (var swing in new[] { SwingRight, SwingLeft })
            Add(swing, Motion.Line(Arc, [.. phases.Select(phase => (phase.At, (Motion)Moves.Get($"{swing} {phase.Name}")))]));
        Add(Zip, Moves.Get(Zip));

        void Add(string name, Motion motion)
        {
            var hanging = animator.Body.State(name, motion);
            hanging.To(soar, 0.3f).Unless("Action Active").When(Soaring);
            hanging.To(airborne, 0.25f).Unless("Action Active");
        }
    }

    /// <summary>The right arm shoots out, whatever the legs do.</summary>
    public static void PlayCast(playerController hero, float fromSeconds = 0) =>
        hero.animator.CrossFade(Cast, 0.08f, hero.animator.LayerIndex("Upper Body"), fromSeconds);

    // legs trailing, then drawn up over the street, then kicked ahead
    static KeyPoses Dive() => Hanging(free: new(-38, 48, 0, 20, 20, 0.2f), left: (-22, 62), right: (-8, 22), bend: -14);
    static KeyPoses Low() => Hanging(free: new(-12, 66, 0, 34, 20, 0.3f), left: (74, 112), right: (36, 84), bend: 8);
    static KeyPoses Rise() => Hanging(free: new(-44, 40, 0, 16, 20, 0.6f), left: (44, 14), right: (62, 34), bend: 10);

    /// <summary>By the right hand.</summary>
    static KeyPoses Hanging(BodyPose.Arm free, (float, float) left, (float, float) right, float bend) => InWind(Air with
    {
        HipsTurn = default,
        Spine = new(bend, -8, 6),
        Head = new(-8 - bend, 8, -6),
        Right = new(172 + bend, 2, 0, 6, 60, 1) { Shrug = 18 },
        Left = free,
    }, left, right);

    static KeyPoses Flying(float pitch, BodyPose.Arm arms, (float, float) left, (float, float) right) => InWind(
        Air with { HipsTurn = new(pitch, 0, 0), Spine = new(-14, 0, 0), Head = new(-pitch / 2, 0, 0), Left = arms, Right = arms }, left,
            right);

    /// <summary>Each leg is given as the angles of hip and knee.</summary>
    static KeyPoses InWind(BodyPose body, (float Flex, float Bend) left, (float Flex, float Bend) right) => new KeyPoses(body)
        .Key(0, (ref p) =>
        {
            p.LeftLeg = new() { Free = 1, Flex = left.Flex, Bend = left.Bend, Spread = 7, Point = 42 };
            p.RightLeg = new() { Free = 1, Flex = right.Flex, Bend = right.Bend, Spread = 4, Point = 46 };
        })
        .Key(0.3f, static (ref p) =>
        {
            p.Left.Out += 5;
            p.LeftLeg.Flex += 4;
            p.RightLeg.Flex -= 4;
        })
        .Loop(0.6f);
}
