namespace Engine;

/// <summary>Calls bound in scene data, run in order; and listeners that code adds at run time.</summary>
public abstract class EventBase
{
    /// <summary>The calls of the scene data. They are copied with their component, and so point into the copy.</summary>
    public List<BoundCall> Calls = new();

    /// <summary>How many calls the scene data binds; run-time listeners do not count.</summary>
    public int BoundCount => Calls.Count;

    public void Clear() => Calls.Clear();

    /// <summary>
    /// Refuses a call that captures variables: copies of the component would all share those, and so act on the original's neighbours.
    /// </summary>
    private protected static void Check(Delegate call)
    {
        if (call.Target is { } closure &&
            closure.GetType().GetFields(System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public |
            System.Reflection.BindingFlags.NonPublic).Length > 0)
            throw new ArgumentException("A bound call must not capture variables: pass the target, and a value if need be, to Bind");
    }

    private protected static bool Gone(object target) => target is null or EngineObject { Destroyed: true };
}

public abstract class BoundCall
{
    public abstract object TargetObject { get; }
}

/// <summary>An event without a value.</summary>
public sealed class EventList : EventBase
{
    public abstract class Call : BoundCall
    {
        internal abstract void Run();
    }

    sealed class CallOf<T> : Call
    {
        public T Target;
        public Action<T> Action;
        public override object TargetObject => Target;
        internal override void Run() => Action(Target);
    }

    sealed class CallOf<T, TValue> : Call
    {
        public T Target;
        public TValue Value;
        public Action<T, TValue> Action;
        public override object TargetObject => Target;
        internal override void Run() => Action(Target, Value);
    }

    event Action Listeners;

    /// <summary>Adds a call of the scene data, to run after those bound before.</summary>
    public EventList Bind<T>(T target, Action<T> call)
    {
        Check(call);
        Calls.Add(new CallOf<T> { Target = target, Action = call });
        return this;
    }

    /// <summary>With a fixed value that the scene data holds.</summary>
    public EventList Bind<T, TValue>(T target, TValue value, Action<T, TValue> call)
    {
        Check(call);
        Calls.Add(new CallOf<T, TValue> { Target = target, Value = value, Action = call });
        return this;
    }

    /// <summary>Until <see cref="Unlisten"/>; copies of the component do not take it along.</summary>
    public void Listen(Action listener) => Listeners += listener;
    public void Unlisten(Action listener) => Listeners -= listener;

    /// <summary>Runs all of them inside this call. Those whose target is gone are passed over.</summary>
    public void Invoke()
    {
        var end = Calls.Count; // a call may bind or clear others
        for (var i = 0; i < end && i < Calls.Count; i++)
            if (!Gone(Calls[i].TargetObject)) ((Call)Calls[i]).Run();
        Listeners?.Invoke();
    }
}

/// <summary>An event that passes a value on.</summary>
public class EventList<TArg> : EventBase
{
    public abstract class Call : BoundCall
    {
        internal abstract void Run(TArg arg);
    }

    sealed class CallOf<T> : Call
    {
        public T Target;
        public Action<T, TArg> Action;
        public override object TargetObject => Target;
        internal override void Run(TArg arg) => Action(Target, arg);
    }

    sealed class CallOf<T, TValue> : Call
    {
        public T Target;
        public TValue Value;
        public Action<T, TValue> Action;
        public override object TargetObject => Target;
        internal override void Run(TArg arg) => Action(Target, Value);
    }

    event Action<TArg> Listeners;

    public EventList<TArg> Bind<T>(T target, Action<T, TArg> call)
    {
        Check(call);
        Calls.Add(new CallOf<T> { Target = target, Action = call });
        return this;
    }

    /// <summary>The call gets a fixed value of the scene data, such as the control that was changed, in place of the event's.</summary>
    public EventList<TArg> Bind<T, TValue>(T target, TValue value, Action<T, TValue> call)
    {
        Check(call);
        Calls.Add(new CallOf<T, TValue> { Target = target, Value = value, Action = call });
        return this;
    }

    public void Listen(Action<TArg> listener) => Listeners += listener;
    public void Unlisten(Action<TArg> listener) => Listeners -= listener;

    public void Invoke(TArg arg)
    {
        var end = Calls.Count; // a call may bind or clear others
        for (var i = 0; i < end && i < Calls.Count; i++)
            if (!Gone(Calls[i].TargetObject)) ((Call)Calls[i]).Run(arg);
        Listeners?.Invoke(arg);
    }
}

/// <summary>An event that passes two values on.</summary>
public class EventList<TArg1, TArg2> : EventBase
{
    public abstract class Call : BoundCall
    {
        internal abstract void Run(TArg1 first, TArg2 second);
    }

    sealed class CallOf<T> : Call
    {
        public T Target;
        public Action<T, TArg1, TArg2> Action;
        public override object TargetObject => Target;
        internal override void Run(TArg1 first, TArg2 second) => Action(Target, first, second);
    }

    event Action<TArg1, TArg2> Listeners;

    public EventList<TArg1, TArg2> Bind<T>(T target, Action<T, TArg1, TArg2> call)
    {
        Check(call);
        Calls.Add(new CallOf<T> { Target = target, Action = call });
        return this;
    }

    public void Listen(Action<TArg1, TArg2> listener) => Listeners += listener;
    public void Unlisten(Action<TArg1, TArg2> listener) => Listeners -= listener;

    public void Invoke(TArg1 first, TArg2 second)
    {
        var end = Calls.Count; // a call may bind or clear others
        for (var i = 0; i < end && i < Calls.Count; i++)
            if (!Gone(Calls[i].TargetObject)) ((Call)Calls[i]).Run(first, second);
        Listeners?.Invoke(first, second);
    }
}
