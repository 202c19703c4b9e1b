namespace Engine;

/// <summary>
/// One running game, stepped by whoever owns it: a window, a test or a script. Making a new host starts the world afresh.
/// </summary>
public sealed class Host : IDisposable
{
    /// <summary>What takes longer than this is cut: after a pause of the machine the game goes on where it was.</summary>
    public const float LongestFrame = 0.25f;
    /// <summary>In a longer one a fist would pass through a chin, from one side to the other.</summary>
    const float LongestInPlay = 1 / 30f;

    double physicsClock;

    public Host(int seed = 0)
    {
        Clear();
        Chance.Seed(seed);
        Time.Reset();
    }

    internal static bool InFrame { get; private set; }

    /// <summary>How far drawing time is between the last two physics steps, 0 to 1.</summary>
    public static float StepFraction { get; private set; }

    /// <summary>The game asked to end.</summary>
    public static bool QuitRequested { get; private set; }
    /// <summary>Whoever steps the game ends it after this frame.</summary>
    public static void Quit() => QuitRequested = true;

    /// <summary>
    /// A fault in one component does not end the game for all: it is written to the log. Off for tests and scripts,
    /// which should stop at it.
    /// </summary>
    public static bool SurvivesFaults { get => !Guard.Rethrow; set => Guard.Rethrow = !value; }

    /// <summary>False while everything is torn down, so that destroy hooks can tell.</summary>
    public static bool IsPlaying { get; private set; } = true;

    /// <summary>Draws the world; set by a window, none without one.</summary>
    public Action Draw;

    /// <summary>
    /// Plays what belongs to one picture, which took that many real seconds, and draws it. On a slow machine that is several frames:
    /// the game never sees a long one. What happened on the devices is heard in the first.
    /// </summary>
    public void Picture(float realSeconds)
    {
        realSeconds = Math.Clamp(realSeconds, 0, LongestFrame);
        var frames = Math.Max(1, (int)MathF.Ceiling(realSeconds / LongestInPlay));
        for (var (left, isSeen) = (frames, false); !isSeen; left--)
        {
            isSeen = left == 1 || !Scenes.Current.HasBegun; // a new scene is seen from its first frame on
            Frame(realSeconds / frames, realSeconds, isSeen ? Draw : null);
            if (QuitRequested) return;
        }
    }

    /// <summary>Runs one frame of that many real seconds.</summary>
    public void Frame(float realSeconds)
    {
        realSeconds = Math.Clamp(realSeconds, 0, LongestFrame);
        Frame(realSeconds, realSeconds, Draw);
    }

    void Frame(float realSeconds, float sincePicture, Action draw)
    {
        InFrame = true;
        try
        {
            Time.FrameCount++;
            Time.SincePicture = sincePicture;
            Time.UnscaledDelta = realSeconds;
            Time.UnscaledPrecise += realSeconds;
            var delta = realSeconds * Time.Scale;
            Time.Delta = delta;
            Time.Precise += delta;

            Log.Advance();
            Services.Advance();
            Devices.BeginFrame();
            UISystem.BeginFrame();

            StepPhysics();

            Time.Delta = delta;
            Lifecycle.RunFrames();
            Routines.RunFrame();
            Lifecycle.RunStarts(); // what appeared in this frame is animated in it, too
            Animation.Advance();
            Lifecycle.RunLateFrames();
            UISystem.EndFrame();
            Audio.Advance();
            Rendering.Advance();

            draw?.Invoke();
            Routines.RunPhase(Wait.EndOfFrame);
            Destruction.Run();
            Time.Follow();
            if (GameFiles.MayWrite) Settings.Save();
            GameFiles.Advance();
        }
        finally
        {
            InFrame = Time.InPhysicsStep = false;
        }
        Scenes.Advance();
    }

    /// <summary>As many steps as fit into the time that has passed. In each, the clock shows the step's own time.</summary>
    void StepPhysics()
    {
        var frameTime = Time.Precise;
        while (physicsClock + Time.PhysicsStep <= frameTime + 1e-6)
        {
            var step = Time.PhysicsStep;
            physicsClock += step;
            Time.Precise = physicsClock;
            Time.Delta = step;
            Time.StepCount++;
            Time.InPhysicsStep = true;
            Lifecycle.RunPhysicsSteps();
            Animation.AdvancePhysics();
            Physics.Step(step);
            Routines.RunPhase(Wait.PhysicsStep);
            Time.InPhysicsStep = false;
        }
        Time.Precise = frameTime;
        StepFraction = Math.Clamp((float)((frameTime - physicsClock) / Time.PhysicsStep), 0, 1);
    }

    /// <summary>Steps whole frames of 1/60 s.</summary>
    public void Run(float seconds)
    {
        const float frame = 1 / 60f;
        for (var left = seconds; left > 1e-5f; left -= frame) Frame(MathF.Min(frame, left));
    }

    public void Dispose() => Clear();

    static readonly List<Action> resets = [];

    /// <summary>A service with static state says here, once, how it forgets a world: each new host finds it fresh.</summary>
    public static void ResetWithWorld(Action reset) => resets.Add(reset);

    static void Clear()
    {
        IsPlaying = false;
        Time.Delta = 0;
        QuitRequested = false;
        Scenes.Clear(); // first, while its destroy hooks still have the services
        for (var i = 0; i < resets.Count; i++) resets[i]();
        IsPlaying = true;
    }
}
