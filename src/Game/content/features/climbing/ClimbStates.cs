namespace Game.Content;

/// <summary>The animator's states for all climbing, and the numbers by which the modes call them.</summary>
sealed class ClimbStates(HumanController animator)
{
    public const int Wall = 5654231, WallFromAir = 5654232, WallFromGround = 5654233, PullUp = 5654234;
    public const int Rope = 8632941, Beam = 8632942, Rail = 8632943, WallSlide = 8632944, SlideStanding = 8632945, Slide = 8632946;
    public const string OnZipline = "On Zipline";

    const string Across = "Horizontal Action", InMode = "External Behavior Active", InAction = "Action Active";

    readonly AnimatorState airborne = animator.Body.States.Find(static state => state.Name == "Airborne");

    public void Add()
    {
        var crawl = Motion.Plane(Across, "Vertical Action", (0, 0, Moves.Get("Wall Rest")), (0, 1, Moves.Get("Wall Up")),
            (0, -1, Moves.Get("Wall Down")), (1, 0, Moves.Get("Wall Right")), (-1, 0, Moves.Get("Wall Left")));
        Mode("Free Climb", Motion.Line("Idle ID", (0, crawl), (1, Moves.Get("Wall Slip"))), Wall, WallFromAir, WallFromGround)
            .SpeedParameter = "Air Speed";
        animator.Action("Stop Climb To Walk On Surface", motion: Moves.Get("Land"));

        Mode("On Rope", Blend(from: -1, "Rope Down", "Rope Rest", "Rope Up"), Rope);
        Mode("On Beam", Blend(from: 0, "Beam Stand", "Beam Walk", "Beam Run"), Beam);
        Mode("On Rail", Blend(from: 0, "Grind", "Grind Low"), Rail, SlideStanding);
        Mode("Wall Slide", Blend(from: 0, "Wall Rest", "Wall Slip"), WallSlide);
        Mode("Sliding", Blend(from: -1, "Slide Left", "Slide", "Slide Right"), Slide);

        foreach (var name in new[] { "Wall Running Right", "Wall Running Left", "Hold On Ledge" }) While(InAction, name, Moves.Get(name));
        CallBy(While(InAction, "Pull Up", Moves.Get("Pull Up")), PullUp, seconds: 0.05f);

        animator.Controller.Bools(OnZipline);
        animator.Body.AnyTo(While(OnZipline, "Zipline", Moves.Get("Zipline")), 0.2f).When(OnZipline);
    }

    static Motion Blend(int from, params string[] clips) =>
        Motion.Line(Across, [.. clips.Select((name, i) => ((float)(from + i), (Motion)Moves.Get(name)))]);

    AnimatorState Mode(string name, Motion motion, params int[] numbers)
    {
        var state = While(InMode, name, motion);
        foreach (var number in numbers) CallBy(state, number, seconds: 0.14f);
        return state;
    }

    void CallBy(AnimatorState state, int number, float seconds) =>
        animator.Body.AnyTo(state, seconds).Equal("Action ID", animator.ActionNumber(number, state.Name));

    AnimatorState While(string flag, string name, Motion motion)
    {
        var state = animator.Body.State(name, motion);
        state.To(animator.Grounded, 0.2f).Unless(flag).When("OnGround");
        state.To(airborne, 0.2f).Unless(flag);
        return state;
    }
}
