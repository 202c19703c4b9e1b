namespace Engine;

/// <summary>Carries components through their life and calls each of their hooks at its time.</summary>
static class Lifecycle
{
    /// <summary>Components with a hook that runs every frame or step, in the order they were switched on.</summary>
    sealed class HookList(HookSet hook, int index)
    {
        Component[] items = new Component[256];
        int count, holes;

        public void Add(Component component)
        {
            if ((component.Hooks & hook) == 0) return;
            if (count == items.Length) Array.Resize(ref items, count * 2);
            (component.HookSlots ??= [-1, -1, -1])[index] = count;
            items[count++] = component;
        }

        public void Remove(Component component)
        {
            if (component.HookSlots is null) return;
            var slot = component.HookSlots[index];
            if (slot < 0) return;
            items[slot] = null;
            component.HookSlots[index] = -1;
            holes++;
        }

        void Compact()
        {
            var to = 0;
            for (var from = 0; from < count; from++)
            {
                if (items[from] is not { } component) continue;
                component.HookSlots[index] = to;
                items[to++] = component;
            }
            Array.Clear(items, to, count - to);
            count = to;
            holes = 0;
        }

        public void Run()
        {
            if (holes > 0) Compact();
            var end = count; // what is added meanwhile waits for the next round
            for (var i = 0; i < end; i++)
            {
                try
                {
                    // one loop per hook, so that a quiet component costs no more than its virtual call
                    switch (hook)
                    {
                        case HookSet.PhysicsStep:
                            for (; i < end; i++) items[i]?.OnPhysicsStep();
                            break;
                        case HookSet.Frame:
                            for (; i < end; i++) items[i]?.OnFrame();
                            break;
                        case HookSet.LateFrame:
                            for (; i < end; i++) items[i]?.OnLateFrame();
                            break;
                    }
                }
                catch (Exception fault) when (!Guard.Rethrow)
                {
                    Guard.Report(items[i], fault);
                }
            }
        }

        public void Clear()
        {
            Array.Clear(items);
            count = holes = 0;
        }
    }

    static readonly HookList physicsSteps = new(HookSet.PhysicsStep, 0);
    static readonly HookList frames = new(HookSet.Frame, 1);
    static readonly HookList lateFrames = new(HookSet.LateFrame, 2);
    static readonly List<Component> awaitingStart = new();

    static Lifecycle() => Host.ResetWithWorld(Clear);

    public static void Clear()
    {
        physicsSteps.Clear();
        frames.Clear();
        lateFrames.Clear();
        awaitingStart.Clear();
    }

    public static void RunPhysicsSteps()
    {
        RunStarts();
        physicsSteps.Run();
    }

    public static void RunFrames()
    {
        RunStarts();
        frames.Run();
    }

    public static void RunLateFrames()
    {
        RunStarts();
        lateFrames.Run();
    }

    /// <summary>Start hooks of all that appeared since the last call, also of what they create themselves.</summary>
    public static void RunStarts()
    {
        for (var i = 0; i < awaitingStart.Count; i++)
        {
            var component = awaitingStart[i];
            if ((component.Stage & Component.Phase.AwaitsStart) == 0) continue;
            component.Stage = component.Stage & ~Component.Phase.AwaitsStart | Component.Phase.Started;
            if ((component.Hooks & HookSet.Start) != 0) Guard.Run(component, static c => c.OnStart());
        }
        awaitingStart.Clear();
    }

    /// <summary>Brings a whole tree to life: all creation hooks first, then the enable hooks.</summary>
    public static void Enter(SceneObject root) => EnterAll([root.Transform]);

    /// <summary>The same for many trees. A hook may move, switch off or destroy any of them.</summary>
    public static void EnterAll(ReadOnlySpan<Transform> roots)
    {
        var things = Borrow();
        foreach (var root in roots)
            if (root && root.SceneObject.ActiveInHierarchy && Scenes.HooksRun(root.SceneObject)) Collect(root.SceneObject, things);
        foreach (var thing in things)
        {
            if (!thing.ActiveInHierarchy) continue;
            var components = thing.ComponentList;
            for (var i = 0; i < components.Count; i++) Create(components[i]);
        }
        RefreshAll(things);
    }

    /// <summary>Switches the components of a tree on or off, as its active flags now say.</summary>
    public static void RefreshBelow(SceneObject root)
    {
        var things = Borrow();
        Collect(root, things);
        RefreshAll(things);
    }

    static void RefreshAll(List<SceneObject> things)
    {
        foreach (var thing in things)
        {
            var components = thing.ComponentList;
            for (var i = 0; i < components.Count; i++) Refresh(components[i]);
        }
        things.Clear();
        spareLists.Push(things);
    }

    // hooks change the tree while it is walked, so the walk goes over a list, depth first
    static readonly Stack<List<SceneObject>> spareLists = new();

    static List<SceneObject> Borrow() => spareLists.TryPop(out var list) ? list : new();

    static void Collect(SceneObject thing, List<SceneObject> into)
    {
        into.Add(thing);
        for (var i = 0; i < thing.Transform.ChildCount; i++)
            if (thing.Transform.GetChild(i).SceneObject is { ActiveSelf: true } child) Collect(child, into);
    }

    public static void Create(Component component)
    {
        if ((component.Stage & Component.Phase.Created) != 0 || component.Destroyed) return;
        component.Stage |= Component.Phase.Created;
        if ((component.Hooks & HookSet.Create) != 0) Guard.Run(component, static c => c.OnCreate());
    }

    public static void Refresh(Component component)
    {
        if ((component.Stage & Component.Phase.Created) == 0) return;
        var run = component.IsActiveAndEnabled && (component.Stage & Component.Phase.Ending) == 0;
        if (run == ((component.Stage & Component.Phase.Running) != 0)) return;
        if (run) SwitchOn(component);
        else SwitchOff(component);
    }

    static void SwitchOn(Component component)
    {
        component.Stage |= Component.Phase.Running;
        physicsSteps.Add(component);
        frames.Add(component);
        lateFrames.Add(component);
        if ((component.Hooks & HookSet.Enable) != 0) Guard.Run(component, static c => c.OnEnable());
        if ((component.Stage & (Component.Phase.Started | Component.Phase.AwaitsStart | Component.Phase.Running)) !=
            Component.Phase.Running) return;
        component.Stage |= Component.Phase.AwaitsStart;
        awaitingStart.Add(component);
    }

    static void SwitchOff(Component component)
    {
        component.Stage &= ~(Component.Phase.Running | Component.Phase.AwaitsStart);
        physicsSteps.Remove(component);
        frames.Remove(component);
        lateFrames.Remove(component);
        if ((component.Hooks & HookSet.Disable) != 0) Guard.Run(component, static c => c.OnDisable());
    }

    /// <summary>The end of one component: off, then its destroy hook, then it reads as none.</summary>
    public static void End(Component component)
    {
        if ((component.Stage & Component.Phase.Ending) != 0) return;
        component.Stage |= Component.Phase.Ending;
        Routines.EndAllOf(component);
        if ((component.Stage & Component.Phase.Running) != 0) SwitchOff(component);
        if ((component.Stage & Component.Phase.Created) != 0 && (component.Hooks & HookSet.Destroy) != 0)
            Guard.Run(component, static c => c.OnDestroy());
        component.Destroyed = component.Leaving = true;
        Routines.EndAllOf(component); // what its last hooks started
        ComponentIndex.Remove(component);
    }
}

/// <summary>
/// One component's exception must not stop the frame for all others: in play it is written to the log with the
/// component's name; see <see cref="Host.SurvivesFaults"/>.
/// </summary>
static class Guard
{
    public static bool Rethrow = true;

    public static void Run(Component component, Action<Component> hook) =>
        Run(component, hook, static (component, hook) => hook(component));

    public static void Run<T>(Component component, T argument, Action<Component, T> hook)
    {
        if (Rethrow)
        {
            hook(component, argument);
            return;
        }
        try
        {
            hook(component, argument);
        }
        catch (Exception fault)
        {
            Report(component, fault);
        }
    }

    public static void Report(Component component, Exception fault) =>
        Log.Error(component is null ? fault.ToString() : $"{component.GetType().Name} on {component.Name}: {fault}");
}
