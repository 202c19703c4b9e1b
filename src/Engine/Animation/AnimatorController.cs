namespace Engine;

/// <summary>
/// What an animator can do: its parameters, and per layer the states with their motions and transitions.
/// Shared by all animators that use it; nothing in it changes while they run.
/// </summary>
public sealed class AnimatorController : Asset
{
    public readonly List<AnimatorParameter> Parameters = [];
    public readonly List<AnimatorLayer> Layers = [];

    readonly Dictionary<int, int> indexById = [];
    bool resolved;

    public AnimatorController(string name) => Name = name;

    public AnimatorController Floats(params ReadOnlySpan<string> names) => Add(AnimatorParameterKind.Float, names);
    public AnimatorController Ints(params ReadOnlySpan<string> names) => Add(AnimatorParameterKind.Int, names);
    public AnimatorController Bools(params ReadOnlySpan<string> names) => Add(AnimatorParameterKind.Bool, names);

    /// <summary>Bools that fall back by themselves once a transition has used them.</summary>
    public AnimatorController Triggers(params ReadOnlySpan<string> names) => Add(AnimatorParameterKind.Trigger, names);

    /// <summary>Adds a layer; later ones are laid over earlier ones.</summary>
    public AnimatorLayer Layer(string name, BoneMask mask = null)
    {
        var layer = new AnimatorLayer { Name = name, Mask = mask, IKPass = Layers.Count == 0 };
        Layers.Add(layer);
        return layer;
    }

    /// <summary>The value that a parameter starts with, where it isn't 0.</summary>
    public AnimatorController Default(string parameter, float value)
    {
        Parameters[IndexOf(parameter)].Default = value;
        return this;
    }

    AnimatorController Add(AnimatorParameterKind kind, ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            indexById.Add(Animator.Id(name), Parameters.Count);
            Parameters.Add(new AnimatorParameter(name, kind));
        }
        return this;
    }

    internal int IndexOf(string name) => indexById.TryGetValue(Animator.Id(name), out var index)
        ? index
        : throw new InvalidOperationException($"{Name}: no parameter \"{name}\"");

    internal int IndexOf(int id) => indexById.GetValueOrDefault(id, -1);

    internal IEnumerable<AnimationClip> Clips => Layers.SelectMany(l => l.States).SelectMany(s => s.Clips);

    /// <summary>Turns the names in states and transitions into indexes, once, before the first use.</summary>
    internal void Resolve()
    {
        if (resolved) return;
        resolved = true;
        foreach (var layer in Layers) layer.Resolve(this);
    }
}

public enum AnimatorParameterKind { Float, Int, Bool, Trigger }

public sealed record AnimatorParameter(string Name, AnimatorParameterKind Kind)
{
    public float Default { get; internal set; }
}

/// <summary>The bones a layer moves; without one it moves all.</summary>
public sealed class BoneMask(params HumanBone[] roots)
{
    /// <summary>Each of these with everything below it.</summary>
    public readonly HumanBone[] Roots = roots;
}

public sealed class AnimatorLayer
{
    public string Name;
    public BoneMask Mask;

    /// <summary>Weight that animators start it with.</summary>
    public float Weight = 1;

    /// <summary>Calls <see cref="Component.OnAnimatorIK"/>; off for all but the first layer.</summary>
    public bool IKPass;
    public readonly List<AnimatorState> States = [];

    /// <summary>Transitions that any state can take; they come before the states' own.</summary>
    public readonly List<AnimatorTransition> FromAny = [];

    readonly Dictionary<int, int> indexById = [];

    /// <summary>Adds a state; the first one is where the layer starts. Without a motion the layer leaves the pose alone.</summary>
    public AnimatorState State(string name, Motion motion)
    {
        var state = new AnimatorState { Name = name, Id = Animator.Id(name), Motion = motion, Index = States.Count };
        indexById.Add(state.Id, States.Count);
        States.Add(state);
        return state;
    }

    public AnimatorTransition AnyTo(AnimatorState to, float seconds)
    {
        var transition = new AnimatorTransition { To = to, Seconds = seconds };
        FromAny.Add(transition);
        return transition;
    }

    internal int IndexOf(int id) => indexById.GetValueOrDefault(id, -1);

    internal void Resolve(AnimatorController controller)
    {
        foreach (var transition in FromAny) transition.Resolve(controller);
        foreach (var state in States)
        {
            var clips = new List<AnimationClip>();
            state.Motion?.Collect(clips);
            state.Motion?.Resolve(controller);
            state.Clips = clips.ToArray();
            state.SpeedIndex = state.SpeedParameter == null ? -1 : controller.IndexOf(state.SpeedParameter);
            foreach (var transition in state.Transitions) transition.Resolve(controller);
        }
    }
}

public sealed class AnimatorState
{
    public string Name;
    public Motion Motion;
    public float Speed = 1;

    /// <summary>Multiplies the speed, when given.</summary>
    public string SpeedParameter;

    /// <summary>
    /// Without root motion, steps follow the way the body really travels, so that feet stay put at any speed.
    /// </summary>
    public bool FollowsTravel;

    /// <summary>Seconds by which the blend trails its parameters, for poses that lie far apart.</summary>
    public float Easing;

    /// <summary>
    /// Place in the cycle where a body that stood still sets off, so that it leaves one foot where it stands;
    /// none when negative.
    /// </summary>
    public float SetsOffAt = -1;

    /// <summary>
    /// Called with the animator when the state is entered, the layer's first one included, and when another one begins to
    /// take its place. They may play other states or exchange the controller.
    /// </summary>
    public Action<Animator> Entered, Left;

    public readonly List<AnimatorTransition> Transitions = [];

    internal int Id, Index, SpeedIndex;
    internal AnimationClip[] Clips;

    public AnimatorTransition To(AnimatorState to, float seconds)
    {
        var transition = new AnimatorTransition { To = to, Seconds = seconds };
        Transitions.Add(transition);
        return transition;
    }
}

/// <summary>A way from one state to another, open when its exit time has come and all its conditions hold.</summary>
public sealed class AnimatorTransition
{
    public AnimatorState To;

    /// <summary>How long the old movement takes to fade into the new one.</summary>
    public float Seconds;

    /// <summary>Place in the running state (0 to 1, counting loops) from which the way is open; none when negative.</summary>
    public float ExitTime = -1;

    /// <summary>Place in the new state where it begins.</summary>
    public float Offset;

    /// <summary>Keeps the place in the cycle: a walk goes on in step as a run.</summary>
    public bool InStep;

    /// <summary>Open only to a body that really gets ahead, not to one that pushes against a wall.</summary>
    public bool Underway;

    /// <summary>For transitions from any state: may restart the state it leads to.</summary>
    public bool Restarts;

    float from, to = 1;

    readonly List<(string name, Test test, float value)> conditions = [];
    (int parameter, Test test, float value)[] resolved;

    enum Test { Set, Unset, Fell, Above, Below, Equal, NotEqual }

    /// <summary>Open while the bool or trigger is set.</summary>
    public AnimatorTransition When(string parameter) => Add(parameter, Test.Set, 0);
    public AnimatorTransition Unless(string parameter) => Add(parameter, Test.Unset, 0);

    /// <summary>Open in the moment in which the bool falls.</summary>
    public AnimatorTransition Fell(string parameter) => Add(parameter, Test.Fell, 0);
    public AnimatorTransition Above(string parameter, float value) => Add(parameter, Test.Above, value);
    public AnimatorTransition Below(string parameter, float value) => Add(parameter, Test.Below, value);
    public AnimatorTransition Equal(string parameter, int value) => Add(parameter, Test.Equal, value);
    public AnimatorTransition NotEqual(string parameter, int value) => Add(parameter, Test.NotEqual, value);

    /// <summary>Open from that place of the running state on.</summary>
    public AnimatorTransition After(float exitTime)
    {
        ExitTime = exitTime;
        return this;
    }

    /// <summary>Open in a part of the running cycle; beyond 1 it goes on at the start.</summary>
    public AnimatorTransition During(float from, float to)
    {
        (this.from, this.to) = (from, to);
        return this;
    }

    AnimatorTransition Add(string parameter, Test test, float value)
    {
        conditions.Add((parameter, test, value));
        return this;
    }

    internal void Resolve(AnimatorController controller) =>
        resolved = conditions.Select(c => (controller.IndexOf(c.name), c.test, c.value)).ToArray();

    internal bool Open(ReadOnlySpan<float> parameters, ReadOnlySpan<float> before, double phase)
    {
        if (phase < ExitTime) return false;
        if (to - from < 1)
        {
            var place = phase - Math.Floor(phase);
            if ((place < from ? place + 1 : place) >= to) return false;
        }
        foreach (var (parameter, test, wanted) in resolved)
        {
            var value = parameters[parameter];
            var holds = test switch
            {
                Test.Set => value != 0,
                Test.Unset => value == 0,
                Test.Fell => value == 0 && before[parameter] != 0,
                Test.Above => value > wanted,
                Test.Below => value < wanted,
                Test.Equal => value == wanted,
                _ => value != wanted
            };
            if (!holds) return false;
        }
        return true;
    }

    /// <summary>Lowers the triggers that opened this way.</summary>
    internal void UseTriggers(AnimatorController controller, Span<float> parameters)
    {
        foreach (var (parameter, test, _) in resolved)
            if (test == Test.Set && controller.Parameters[parameter].Kind == AnimatorParameterKind.Trigger)
                parameters[parameter] = 0;
    }
}
