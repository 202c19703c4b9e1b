using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>
/// The animator controller of everybody who walks on two legs. "Forward" goes from 0 over a walk (0.5) and a run (1)
/// to a sprint (2); "Air ID" chooses how the body is in the air; every action is a state with the name of its clip.
/// </summary>
public sealed class HumanController
{
    const int DeathAction = 1534;

    public readonly AnimatorController Controller = new("Human");
    /// <summary>The whole body, and what is laid over it from the spine up.</summary>
    public readonly AnimatorLayer Body, UpperBody;
    /// <summary>Where those two layers rest.</summary>
    public readonly AnimatorState Grounded, UpperBodyAtRest;

    readonly List<AnimatorState> standing = [];
    readonly Dictionary<int, string> actionNames = new() { [DeathAction] = "Death" };

    static AnimatorController made;

    public static AnimatorController Get() => made ? made : made = new HumanController(Features.All).Controller;

    static Motion Clip(string name) => Moves.Get(name);

    public HumanController(IEnumerable<Feature> features)
    {
        Controller
            .Floats("Forward", "Turn", "Horizontal", "Vertical", "Horizontal Strafe", "Vertical Strafe", "Jump", "JumpLeg",
                "Movement ID", "Player Mode ID", "Movement Speed", "Player Status ID", "Idle ID", "Strafe ID", "Crouch ID",
                "Air ID", "Air Speed", "Shield Active", "Input Amount", "Use Strafe Landing", "Weapon ID")
            .Bools("OnGround", "Crouch", "Moving", "Strafe Mode Active", "Movement Input Active", "Movement Relative To Camera",
                "Last Time Input Pressed", "Carrying Weapon", "Aiming Mode Active")
            .Triggers("Quick Turn Right Direction", "Quick Turn Left Direction")
            .Ints("Quick Turn Direction ID");

        // Of the action system, the damage system, combat, traversal and talks.
        Controller
            .Floats("Horizontal Action", "Vertical Action", "Room Ahead")
            .Ints("Action ID", "Attack ID", "Raw Horizontal Action", "Raw Vertical Action", "Last Horizontal Direction",
                "Last Vertical Direction", "Right Hand Grabbing ID", "Left Hand Grabbing ID")
            .Bools("Action Active", "Action Active Upper Body", "Disable Has Exit Time State", "External Behavior Active",
                "Dead", "Driving", "Get Up From Belly", "Get Up From Back", "Dialogue Active")
            .Default("OnGround", 1).Default("Air ID", -1).Default("Air Speed", 1).Default("Movement Speed", 1).Default("Room Ahead", 1);

        Body = Controller.Layer("Base Layer");
        Grounded = Ground();
        Air();
        Fall();

        UpperBody = Controller.Layer("Upper Body", new BoneMask(Spine));
        UpperBodyAtRest = UpperBody.State("Empty", null);
        foreach (var feature in features) feature.AddStates(this);
        Grip("Right", new(RightThumbProximal, RightIndexProximal, RightMiddleProximal, RightRingProximal, RightLittleProximal));
        Grip("Left", new(LeftThumbProximal, LeftIndexProximal, LeftMiddleProximal, LeftRingProximal, LeftLittleProximal));
    }

    // ---- on the ground

    AnimatorState Ground()
    {
        var idle = Turning("Turn Left", "Idle", "Turn Right");
        var crouch = Turning("Crouch Turn Left", "Crouch Idle", "Crouch Turn Right");
        // only tank controls go below 0
        var grounded = Body.State("Grounded", Motion.Line("Forward",
            (-0.5f, Clip("Strafe Walk Back")),
            (0, idle),
            (0.5f, Turning("Walk Left", "Walk", "Walk Right")),
            (1, Turning("Run Left", "Run", "Run Right")),
            (2, Turning("Sprint Left", "Sprint", "Sprint Right"))));
        var strafe = Body.State("Strafe", Motion.Line("Movement Speed", (1, Ways("Strafe Walk ", idle)), (2, Ways("Strafe Run ", idle))));
        var crouched = Body.State("Crouched", Motion.Line("Forward",
            (-0.5f, Clip("Crouch Strafe Back")),
            (0, crouch),
            (0.5f, Turning("Crouch Walk Left", "Crouch Walk", "Crouch Walk Right")),
            (1, Clip("Crouch Run"))));
        var crouchedStrafe = Body.State("Crouched Strafe", Ways("Crouch Strafe ", crouch));
        standing.AddRange([grounded, strafe, crouched, crouchedStrafe]);
        foreach (var state in standing)
        {
            state.FollowsTravel = true;
            state.SetsOffAt = 0.2f;
        }

        Step(grounded, crouched, 0.25f).When("Crouch");
        Step(grounded, strafe, 0.2f).When("Strafe Mode Active");
        Step(strafe, crouchedStrafe, 0.25f).When("Crouch");
        Step(strafe, grounded, 0.2f).Unless("Strafe Mode Active");
        Step(crouched, grounded, 0.25f).Unless("Crouch");
        Step(crouched, crouchedStrafe, 0.2f).When("Strafe Mode Active");
        Step(crouchedStrafe, strafe, 0.25f).Unless("Crouch");
        Step(crouchedStrafe, crouched, 0.2f).Unless("Strafe Mode Active");

        string[] idles = ["Idle Look Around", "Idle Stretch", "Idle Proud"];
        for (var i = 0; i < idles.Length; i++)
        {
            var pastime = Body.State(idles[i], Clip(idles[i]));
            Near(grounded.To(pastime, 0.4f).Below("Forward", 0.05f), "Idle ID", i + 1);
            pastime.To(grounded, 0.2f).Above("Forward", 0.05f);
            pastime.To(grounded, 0.4f).Below("Idle ID", i + 0.7f);
            pastime.To(grounded, 0.4f).Above("Idle ID", i + 1.3f);
            pastime.To(crouched, 0.25f).When("Crouch");
            standing.Add(pastime);
        }

        // Somebody who lets go of the stick at speed brakes with the foot that comes next, or has just come. "Forward" has already begun to
        // fall by then.
        foreach (var (pace, least) in new[] { ("Sprint", 1.05f), ("Run", 0.52f) })
            foreach (var (side, from) in new[] { ("Right", 0.72f), ("Left", 0.22f) })
            {
                var stop = Body.State($"Stop {pace} {side}", Clip($"Stop {pace} {side}"));
                var brakes = grounded.To(stop, 0.12f).Fell("Movement Input Active").Above("Forward", least).During(from, from + 0.5f);
                brakes.Underway = true;
                stop.To(grounded, 0.15f).When("Movement Input Active");
                stop.To(crouched, 0.25f).When("Crouch");
                stop.To(grounded, 0.2f).After(0.97f);
                standing.Add(stop);
            }

        (int id, string pace)[] paces = [(0, "Walk"), (1, "Run"), (2, "Sprint")];
        foreach (var side in new[] { "Right", "Left" })
            foreach (var (id, pace) in paces)
            {
                var turn = Body.State($"Quick Turn {pace} {side}", Clip($"Quick Turn {pace} {side}"));
                grounded.To(turn, 0.12f).When($"Quick Turn {side} Direction").Equal("Quick Turn Direction ID", id);
                turn.To(grounded, 0.2f).After(0.95f);
                standing.Add(turn);
            }
        return grounded;
    }

    static Motion Turning(string left, string straight, string right) =>
        Motion.Line("Turn", (-1, Clip(left)), (0, Clip(straight)), (1, Clip(right)));

    /// <summary>The eight ways around a middle in which nobody moves.</summary>
    static Motion Ways(string gait, Motion middle)
    {
        var points = new List<(float, float, Motion)> { (0, 0, middle) };
        foreach (var (name, direction) in Moves.Ways)
        {
            var way = Maths.Yawed(Vector3.UnitZ, direction);
            points.Add((way.X, way.Z, Clip(gait + name)));
        }
        return Motion.Plane("Horizontal Strafe", "Vertical Strafe", points.ToArray());
    }

    static AnimatorTransition Step(AnimatorState from, AnimatorState to, float seconds)
    {
        var transition = from.To(to, seconds);
        transition.InStep = true;
        return transition;
    }

    // Numbers come as floats that slide to their new value: only where they come to rest they count.
    static AnimatorTransition Near(AnimatorTransition way, string parameter, float value) =>
        way.Above(parameter, value - 0.2f).Below(parameter, value + 0.2f);

    // ---- in the air and in the water

    void Air()
    {
        var land = Body.State("Landing", Clip("Land"));
        var landHard = Body.State("Landing Hard", Clip("Land Hard"));
        var free = Motion.Line("Jump",
            (-16, Clip("Fall")), (-8, Clip("Jump Down")), (0, Clip("Jump Top")),
            (6, Motion.Line("JumpLeg", (-0.5f, Clip("Jump Rise Left")), (0, Clip("Jump Rise")), (0.5f, Clip("Jump Rise Right")))));
        var airborne = Body.State("Airborne", free);
        var roll = Body.State("Air Roll", Clip("Air Roll"));
        (int id, AnimatorState state)[] ways =
        [
            (-1, airborne),
            (0, Body.State("Swimming", Motion.Line("Idle ID", (0, Clip("Swim Idle")), (1, Clip("Dive Idle"))))),
            (0, Body.State("Swimming Ahead", Motion.Line("Idle ID", (0, Stroke("Swim Idle", "Swim")), (1, Stroke("Dive Idle", "Dive"))))),
            (1, Body.State("Gliding", Clip("Glide"))),
            (2, Body.State("Jetpack", Clip("Jetpack"))),
            (3, Body.State("Free Fall", Clip("Free Fall"))),
            (4, Body.State("Flying", Clip("Fly Idle"))),
            (4, Body.State("Flying Ahead", Motion.Line("Air Speed", (1, Clip("Fly")), (2, Clip("Fly Fast")))))
        ];

        foreach (var (id, state) in ways)
        {
            foreach (var from in standing) Near(from.To(state, id == -1 ? 0.15f : 0.3f).Unless("OnGround"), "Air ID", id);
            Near(land.To(state, 0.15f).Unless("OnGround"), "Air ID", id);
            Near(landHard.To(state, 0.15f).Unless("OnGround"), "Air ID", id);
            foreach (var (otherId, other) in ways)
                if (otherId != id) Near(other.To(state, 0.35f).Unless("OnGround"), "Air ID", id);

            if (id != -1) state.Easing = 0.1f;
            if (id != -1) Near(roll.To(state, 0.3f).Unless("OnGround"), "Air ID", id);
            Land(state);
        }
        // Upright at rest and flat at speed: too far apart for a blend.
        foreach (var rest in ways)
            foreach (var ahead in ways)
                if (ahead.id == rest.id && ahead.state.Name == rest.state.Name + " Ahead")
                {
                    rest.state.To(ahead.state, 0.4f).Above("Input Amount", 0.4f);
                    ahead.state.To(rest.state, 0.5f).Below("Input Amount", 0.3f);
                }
        Land(roll);
        roll.To(airborne, 0.2f).After(0.94f);

        void Land(AnimatorState state)
        {
            state.To(landHard, 0.06f).When("OnGround").Below("Jump", -16).Below("Forward", 0.3f);
            // from a tower nobody runs on
            state.To(landHard, 0.06f).When("OnGround").Below("Jump", -28);
            // on with the run, on the left foot: it was ahead
            state.To(Grounded, 0.12f).When("OnGround").Above("Forward", 0.3f).Offset = 0.57f;
            state.To(land, 0.08f).When("OnGround");
        }

        // Whoever wants to go on needn't wait.
        land.To(Grounded, 0.2f).Above("Forward", 0.2f);
        // nobody jumps before he is back there: the knees stretch on the way
        land.To(Grounded, 0.15f).After(0.3f);
        landHard.To(Grounded, 0.35f).Above("Forward", 0.2f).After(0.35f);
        landHard.To(Grounded, 0.2f).After(0.97f);
    }

    /// <summary>Who swims lies flat, but comes upright before a wall.</summary>
    static Motion Stroke(string rest, string stroke) =>
        Motion.Line("Room Ahead", (0, Clip(rest)), (1, Clip(stroke)));

    // ---- down and up again

    void Fall()
    {
        var death = Body.State("Death", Clip("Death"));
        Body.AnyTo(death, 0.12f).When("Dead").Equal("Action ID", DeathAction);
        foreach (var side in new[] { "Belly", "Back" })
        {
            var up = Body.State("Get Up From " + side, Clip("Get Up From " + side));
            Body.AnyTo(up, 0.25f).When("Get Up From " + side);
            // Stands until the one who asked has seen it.
            up.To(Grounded, 0.2f).After(0.97f).Unless("Get Up From " + side);
        }
        death.To(Grounded, 0.4f).Unless("Dead");
    }

    // ---- actions

    /// <summary>
    /// A movement that is called by its name, or by its number in "Action ID". It ends by itself; one that goes round, when no
    /// action is active any more.
    /// </summary>
    /// <param name="number">0 for none.</param>
    /// <param name="motion">Without one, the clip of that name.</param>
    public AnimatorState Action(string name, int number = 0, bool upperBody = false, Motion motion = null)
    {
        var (layer, rest) = upperBody ? (UpperBody, UpperBodyAtRest) : (Body, Grounded);
        var action = layer.State(name, motion ?? Clip(name));
        action.To(rest, 0.15f).When("Disable Has Exit Time State");
        action.To(rest, 0.2f).Fell(upperBody ? "Action Active Upper Body" : "Action Active");
        if (!action.Motion.Loops) action.To(rest, 0.2f).After(0.96f);
        else action.To(rest, 0.2f).After(0.1f).Unless("Action Active").Unless("Action Active Upper Body");
        if (number != 0) layer.AnyTo(action, 0.1f).Equal("Action ID", ActionNumber(number, name));
        return action;
    }

    /// <summary>Takes a value of "Action ID" for one use; for states with transitions of their own.</summary>
    public int ActionNumber(int number, string name) => actionNames.TryAdd(number, name)
        ? number
        : throw new WiringException($"the action number {number} is used by \"{actionNames[number]}\" and by \"{name}\"");

    void Grip(string side, BoneMask fingers)
    {
        var layer = Controller.Layer($"{side} Fingers", fingers);
        var open = layer.State("Open", null);
        var closed = layer.State("Closed", Clip("Grip"));
        open.To(closed, 0.2f).NotEqual($"{side} Hand Grabbing ID", 0);
        closed.To(open, 0.2f).Equal($"{side} Hand Grabbing ID", 0);
    }
}
