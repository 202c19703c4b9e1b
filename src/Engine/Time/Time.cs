namespace Engine;

/// <summary>The game's clocks, in seconds. Scaled time stands still at <see cref="Scale"/> 0 and starts at 0 with the game.</summary>
public static class Time
{
    const float RegularStep = 0.02f;

    static Pace pace = new();
    static Held<float> overruling = new();
    static float scale = 1, ownScale = 1;
    static float physicsStep = RegularStep;

    /// <summary>Scaled time since the game started.</summary>
    public static float Now => (float)Precise;
    /// <summary>The same, exact over hours.</summary>
    public static double Precise { get; internal set; }
    /// <summary>The scaled length of this frame; inside a physics step, the length of the step. 0 while the game stands still.</summary>
    public static float Delta { get; internal set; }

    /// <summary>Real time since the game started, running on in pauses.</summary>
    public static float UnscaledNow => (float)UnscaledPrecise;
    public static double UnscaledPrecise { get; internal set; }
    /// <summary>Real seconds of this frame, also in a pause.</summary>
    public static float UnscaledDelta { get; internal set; }
    /// <summary>Real seconds from the last picture to this one, which may have been played in several frames.</summary>
    public static float SincePicture { get; internal set; }

    public static int FrameCount { get; internal set; }
    /// <summary>Physics steps since the game started.</summary>
    public static int StepCount { get; internal set; }
    public static bool InPhysicsStep { get; internal set; }

    /// <summary>
    /// 0 freezes physics, animation and scaled waits; frames, UI and input go on. What is set here is the pace that nobody holds.
    /// </summary>
    public static float Scale
    {
        get => scale;
        set
        {
            ownScale = Checked(value);
            overruling = new();
            scale = pace.Of(ownScale);
        }
    }

    /// <summary>
    /// Whoever wants another pace holds it until he lets go; see <see cref="Pace"/>. Physics keeps stepping 50 times in a real second.
    /// </summary>
    public static void Hold(object who, float scale)
    {
        pace.Hold(who, Checked(scale));
        if (scale > 0) overruling = new();
        Follow();
    }

    /// <summary>
    /// This pace and no other, whoever has slowed time, until he lets go or somebody slows it anew. Who has stopped it keeps it stopped.
    /// </summary>
    public static void Overrule(object who, float scale)
    {
        overruling.Hold(who, Checked(scale));
        Follow();
    }

    /// <summary>Harmless for one who holds nothing.</summary>
    public static void LetGo(object who)
    {
        pace.LetGo(who);
        overruling.LetGo(who);
        Follow();
    }

    /// <summary>Works the pace out anew: somebody who held it may be gone.</summary>
    internal static void Follow()
    {
        var now = pace.Of(ownScale);
        if (now > 0) now = overruling.Of(now);
        if (now == scale) return;
        scale = now;
        PhysicsStep = scale * RegularStep;
    }

    static float Checked(float value) => float.IsFinite(value) && value >= 0
        ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "The time scale is 0 or more");

    /// <summary>Scaled seconds in one physics step. Slow motion shortens it, so that 50 steps run per real second.</summary>
    public static float PhysicsStep
    {
        get => physicsStep;
        set
        {
            if (value > 0 && float.IsFinite(value)) physicsStep = value;
        }
    }

    internal static void Reset()
    {
        Precise = UnscaledPrecise = 0;
        Delta = UnscaledDelta = SincePicture = 0;
        FrameCount = StepCount = 0;
        InPhysicsStep = false;
        pace = new();
        overruling = new();
        scale = ownScale = 1;
        physicsStep = RegularStep;
    }
}
