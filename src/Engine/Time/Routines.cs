namespace Engine;

/// <summary>What a routine can wait for, besides another routine and <c>null</c>, the next frame.</summary>
public abstract class Wait
{
    /// <summary>After the next physics step.</summary>
    public static readonly Wait PhysicsStep = new PhaseWait();
    /// <summary>After drawing.</summary>
    public static readonly Wait EndOfFrame = new PhaseWait();

    /// <summary>Scaled seconds: stands still while the game does. Less than a frame means the next frame.</summary>
    public static Wait Seconds(float seconds) => new TimeWait(seconds, false);
    /// <summary>Goes on in pauses. Less than a frame means the next frame.</summary>
    public static Wait RealSeconds(float seconds) => new TimeWait(seconds, true);
    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new ConditionWait(condition);
    public static Wait While(Func<bool> condition) => new ConditionWait(() => !condition());

    /// <summary>Is asked as the wait begins; the routine keeps the answer, so that several may share a wait.</summary>
    internal virtual double Until() => 0;
    internal virtual bool IsOver(double until) => true;

    sealed class PhaseWait : Wait;

    sealed class TimeWait(float seconds, bool real) : Wait
    {
        double Now => real ? Time.UnscaledPrecise : Time.Precise;

        internal override double Until() => Now + seconds;
        // the clock adds up frame lengths: a hair's breadth short is on time
        internal override bool IsOver(double until) => Now >= until - 1e-6;
    }

    sealed class ConditionWait(Func<bool> condition) : Wait
    {
        internal override bool IsOver(double until) => condition();
    }
}

/// <summary>
/// A running routine. However it ends, its <c>finally</c> blocks run: what it switches on it switches off there. Only who
/// <see cref="LetGo">lets go</see> of it wants nothing undone.
/// </summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = new();
    internal readonly Component Owner;
    internal Wait Waiting;
    double waitingUntil;
    internal Routine Inner;
    internal SceneLoad Load;
    internal int WaitingSinceFrame;
    internal bool IsAwaited;
    /// <summary>Its code is being run, be it a step or a <c>finally</c> block.</summary>
    internal bool Running;
    bool letGo;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
        IsRunning = true;
    }

    public bool IsRunning { get; private set; }

    /// <summary>
    /// Never resumed again; harmless when it has ended. What it borrowed is back when this returns. One that stops itself
    /// finishes its stretch first.
    /// </summary>
    public void Stop()
    {
        IsRunning = false;
        if (!Running) Unwind();
    }

    /// <summary>
    /// Never resumed again either, but everything stays as it is: its <c>finally</c> blocks never run. For a wait that is called
    /// off or begun anew.
    /// </summary>
    public void LetGo()
    {
        IsRunning = false;
        letGo = true;
    }

    /// <summary>Runs to the next wait, if this one is over.</summary>
    internal void Advance()
    {
        Running = true;
        try
        {
            if (IsDue) RunStretch();
        }
        catch (Exception fault) when (!Guard.Rethrow)
        {
            IsRunning = false;
            Guard.Report(Owner, fault);
        }
        catch
        {
            IsRunning = false;
            throw;
        }
        finally
        {
            Running = false;
            if (!IsRunning) Unwind();
        }
    }

    void RunStretch()
    {
        Waiting = null;
        Inner = null;
        Load = null;
        WaitingSinceFrame = Time.FrameCount;
        while (IsRunning)
        {
            if (!steps.Peek().MoveNext())
            {
                steps.Pop();
                if (steps.Count > 0) continue;
                IsRunning = false;
                return;
            }
            if (!IsRunning) return;
            switch (steps.Peek().Current)
            {
                case Wait wait:
                    Waiting = wait;
                    waitingUntil = wait.Until();
                    return;
                case Routine other:
                    if (!other.IsRunning) continue;
                    Inner = other;
                    other.IsAwaited = true;
                    return;
                case IEnumerator nested:
                    steps.Push(nested);
                    continue;
                case SceneLoad load:
                    Load = load;
                    return;
                default:
                    return;
            }
        }
    }

    /// <summary>Ends what it was in the middle of, the innermost first.</summary>
    void Unwind()
    {
        if (letGo) return;
        Running = true; // a block that stops the routine once more changes nothing
        try
        {
            while (steps.TryPop(out var step))
                if (step is IDisposable left) Guard.Run(Owner, left, static (_, left) => left.Dispose());
        }
        finally
        {
            Running = false;
        }
    }

    bool IsDue =>
        Waiting is not null ? Waiting.IsOver(waitingUntil) : Inner is not null ? !Inner.IsRunning : Load is null || Load.IsDone;
}

/// <summary>Something that a component will do later, to call it off by.</summary>
public sealed class LaterCall
{
    readonly Action call;
    internal readonly Component Owner;
    internal readonly double At;

    internal LaterCall(Component owner, Action call, double at) => (Owner, this.call, At) = (owner, call, at);

    public bool IsPending { get; private set; } = true;

    /// <summary>Harmless when it has been done.</summary>
    public void Cancel() => IsPending = false;

    internal void Run()
    {
        if (!Owner || !IsPending) return;
        IsPending = false;
        Guard.Run(Owner, this, static (_, later) => later.call());
    }
}

/// <summary>Steps all routines, in the order they were started.</summary>
static class Routines
{
    static readonly List<Routine> running = new();
    static readonly List<LaterCall> calls = new(); // the next one first
    static readonly List<LaterCall> due = new();

    public static Routine Start(Component owner, IEnumerator steps)
    {
        if (!owner || !owner.SceneObject.ActiveInHierarchy)
        {
            Log.Warning($"{owner}: a routine cannot start on an object that is switched off");
            return null;
        }
        owner.Stage |= Component.Phase.Timed;
        var routine = new Routine(owner, steps);
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    public static LaterCall CallLater(Component owner, float seconds, Action call)
    {
        owner.Stage |= Component.Phase.Timed;
        var later = new LaterCall(owner, call, Time.Precise + seconds);
        var place = calls.FindIndex(other => other.At > later.At);
        calls.Insert(place < 0 ? calls.Count : place, later);
        return later;
    }

    public static void CancelCalls(Component owner)
    {
        foreach (var later in due)
            if (ReferenceEquals(later.Owner, owner)) later.Cancel();
        foreach (var later in calls)
            if (ReferenceEquals(later.Owner, owner)) later.Cancel();
    }

    static void RunCalls()
    {
        calls.RemoveAll(static later => !later.IsPending);
        while (calls.Count > 0 && calls[0].At <= Time.Precise + 1e-6)
        {
            due.Add(calls[0]);
            calls.RemoveAt(0);
        }
        for (var i = 0; i < due.Count; i++) due[i].Run();
        due.Clear();
    }

    /// <summary>After the frame hooks: what waits for a frame, for time, for a condition or for another routine.</summary>
    public static void RunFrame()
    {
        RunCalls();
        var end = running.Count; // what starts now has had its first stretch
        for (var i = 0; i < end; i++)
        {
            var routine = running[i];
            if (!routine.IsRunning || routine.Running) continue;
            if (routine.Waiting == Wait.PhysicsStep || routine.Waiting == Wait.EndOfFrame) continue;
            if (routine.WaitingSinceFrame == Time.FrameCount) continue; // no wait ends in the frame it began in
            Advance(routine);
        }
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    public static void RunPhase(Wait phase)
    {
        var end = running.Count;
        for (var i = 0; i < end; i++)
            if (running[i].IsRunning && ReferenceEquals(running[i].Waiting, phase)) Advance(running[i]);
    }

    /// <summary>Whoever waits for a routine goes on in the moment it ends.</summary>
    static void Advance(Routine routine)
    {
        routine.Advance();
        if (routine.IsRunning || !routine.IsAwaited) return;
        for (var i = 0; i < running.Count; i++)
            if (running[i].IsRunning && ReferenceEquals(running[i].Inner, routine)) Advance(running[i]);
    }

    public static void StopAllOf(Component owner) => StopAll(owner, static (routine, owner) => ReferenceEquals(routine.Owner, owner));

    public static void EndAllOf(Component owner)
    {
        if ((owner.Stage & Component.Phase.Timed) == 0) return;
        StopAllOf(owner);
        CancelCalls(owner);
    }

    /// <summary>An object was switched off: its routines end, and those of all below it.</summary>
    public static void EndAllBelow(SceneObject thing) =>
        StopAll(thing.Transform, static (routine, root) => routine.Owner.Transform.IsBelow(root));

    /// <summary>An object is about to be destroyed, and all below it but what hangs there on loan.</summary>
    public static void EndAllWith(SceneObject thing) =>
        StopAll(thing.Transform, static (routine, root) => GoesWith(root, routine.Owner.Transform));

    static bool GoesWith(Transform root, Transform at)
    {
        while (at is not null && !ReferenceEquals(at, root) && !at.SceneObject.OutlivesParent) at = at.ParentOrNull;
        return ReferenceEquals(at, root);
    }

    public static void EndAllIn(Scene scene) =>
        StopAll(scene, static (routine, scene) => ReferenceEquals(routine.Owner.SceneObject.Scene, scene));

    /// <summary>What their <c>finally</c> blocks start is not among them.</summary>
    static void StopAll<T>(T whose, Func<Routine, T, bool> isMeant)
    {
        var end = running.Count;
        for (var i = 0; i < end && i < running.Count; i++)
            if (running[i].IsRunning && isMeant(running[i], whose)) running[i].Stop();
    }

    static Routines() => Host.ResetWithWorld(Clear);

    public static void Clear()
    {
        StopAll(0, static (_, _) => true);
        running.Clear();
        calls.Clear();
        due.Clear();
    }
}
