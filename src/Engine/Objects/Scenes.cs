namespace Engine;

/// <summary>One loaded scene: its root objects in order.</summary>
public sealed class Scene
{
    internal readonly List<Transform> RootList = new();
    internal int Order;
    bool orderStale;

    public string Name { get; internal set; }
    /// <summary>The place in the build list, -1 for a scene that is in none.</summary>
    public int BuildIndex { get; internal set; } = -1;
    public bool IsLoaded { get; internal set; }
    /// <summary>A whole frame has passed in it: everything has started.</summary>
    internal bool HasBegun;

    /// <summary>In scene order, as they stand now.</summary>
    public SceneObject[] Roots => RootList.ConvertAll(root => root.SceneObject).ToArray();

    internal void Add(Transform root)
    {
        root.RootIndex = RootList.Count;
        RootList.Add(root);
    }

    internal void Remove(Transform root)
    {
        RootList.RemoveAt(IndexOf(root));
        orderStale = true;
    }

    internal int IndexOf(Transform root)
    {
        if (orderStale)
        {
            for (var i = 0; i < RootList.Count; i++) RootList[i].RootIndex = i;
            orderStale = false;
        }
        return root.RootIndex;
    }

    internal void OrderChanged() => orderStale = true;
}

/// <summary>The build list and the scenes now loaded. Content code says how a scene is made; loading runs that code.</summary>
public static class Scenes
{
    sealed record Entry(string Name, Action Build);

    static readonly List<Entry> buildList = new();
    static readonly Dictionary<string, Action> unnumbered = new();
    static Scene kept = new() { Name = "Kept", IsLoaded = true, Order = int.MaxValue };
    static bool building, replacing;
    static SceneLoad pending;

    /// <summary>The active scene. Static fields and stored settings outlive it.</summary>
    public static Scene Current { get; private set; } = new() { Name = "", IsLoaded = true };

    /// <summary>Everything in the current scene has started, and no other scene has been asked for: what it holds may be saved.</summary>
    public static bool InPlay => Current.HasBegun && pending is null && !replacing;

    /// <summary>Counts loads, so that static state can tell that its scene has gone.</summary>
    public static int LoadCount { get; private set; }

    /// <summary>A scene has been built and all its creation hooks have run.</summary>
    public static event Action<Scene> Loaded;

    public static int Count => buildList.Count;

    /// <summary>Adds a scene to the build list; its index is its place there. The same name again replaces the code.</summary>
    public static void Register(string name, Action build)
    {
        var at = buildList.FindIndex(entry => entry.Name == name);
        if (at < 0) buildList.Add(new(name, build));
        else buildList[at] = new(name, build);
    }

    /// <summary>A scene for developers: it is loaded by name only, and has no number that a saved game could hold.</summary>
    public static void RegisterUnnumbered(string name, Action build) => unnumbered[name] = build;

    /// <summary>All that can be loaded by name.</summary>
    public static IEnumerable<string> Names => buildList.Select(entry => entry.Name).Concat(unnumbered.Keys);

    /// <summary>The name at an index, empty when there is none.</summary>
    public static string NameOf(int buildIndex) => buildIndex >= 0 && buildIndex < buildList.Count ? buildList[buildIndex].Name : "";

    /// <summary>-1 when there is none.</summary>
    public static int IndexOf(string name) => buildList.FindIndex(entry => entry.Name == name);

    /// <summary>Replaces the current scene at the end of this frame; at once when no frame is running.</summary>
    public static void Load(string name)
    {
        var index = IndexOf(name);
        if (index < 0 && !unnumbered.ContainsKey(name)) throw new ArgumentException($"There is no scene \"{name}\" in the build list");
        LoadSoon(new SceneLoad(index) { Name = name });
    }

    public static void Load(int buildIndex) => LoadSoon(new SceneLoad(Checked(buildIndex)));

    static void LoadSoon(SceneLoad load)
    {
        load.Immediate = true;
        pending = load;
        if (!Host.InFrame && !replacing) FinishPending(); // if a scene asks for another one while it is made, it is finished first
    }

    /// <summary>Loads while the game goes on; see <see cref="SceneLoad"/>.</summary>
    public static SceneLoad LoadInBackground(int buildIndex) => pending = new SceneLoad(Checked(buildIndex));
    public static SceneLoad LoadInBackground(string name) => LoadInBackground(IndexOf(name));

    static int Checked(int buildIndex) => buildIndex >= 0 && buildIndex < buildList.Count
        ? buildIndex
        : throw new ArgumentOutOfRangeException(nameof(buildIndex), buildIndex, $"The build list has {buildList.Count} scenes");

    /// <summary>At the end of each frame.</summary>
    internal static void Advance()
    {
        Current.HasBegun = true;
        if (pending is null) return;
        if (!pending.Immediate)
        {
            pending.Progress = MathF.Min(0.9f, pending.Progress + 0.3f);
            if (pending.Progress < 0.9f || !pending.AllowActivation) return;
        }
        FinishPending();
    }

    static void FinishPending()
    {
        var load = pending;
        pending = null;
        Replace(load.BuildIndex, load.BuildIndex < 0 ? new(load.Name, unnumbered[load.Name]) : buildList[load.BuildIndex]);
        load.Progress = 1;
        load.IsDone = true;
    }

    static void Replace(int buildIndex, Entry entry)
    {
        replacing = true;
        try
        {
            Current.IsLoaded = false;
            Empty(Current);
            LoadCount++;
            Current = new Scene { Name = entry.Name, BuildIndex = buildIndex };
            Populate(entry.Build);
            Loaded?.Invoke(Current);
        }
        finally
        {
            replacing = false;
        }
    }

    /// <summary>Destroy hooks may leave new objects behind: those go as well.</summary>
    static void Empty(Scene scene)
    {
        Routines.EndAllIn(scene); // while the whole scene is there for what they have to put back
        for (var round = 0; scene.RootList.Count > 0 && round < 10; round++)
            foreach (var root in scene.Roots) SceneObject.DestroyNow(root);
        Queries.Forget();
        DrawnPoses.Forget();
        Time.Follow();
    }

    /// <summary>
    /// Runs content code that fills the current scene. No hook runs until all its objects and their data are in place;
    /// then all creation hooks do.
    /// </summary>
    public static void Populate(Action build)
    {
        var outermost = !building;
        building = true;
        try
        {
            build();
        }
        finally
        {
            if (outermost) building = false;
        }
        if (!outermost) return;
        Current.IsLoaded = true;
        Lifecycle.EnterAll(Current.RootList.ToArray());
    }

    internal static bool HooksRun(SceneObject thing) => !building && thing.Scene is not null;

    internal static IEnumerable<Transform> Roots => Current.RootList.ToArray().Concat(kept.RootList.ToArray());

    internal static void MoveToKept(SceneObject root)
    {
        if (ReferenceEquals(root.Scene, kept)) return;
        root.Scene?.Remove(root.Transform);
        kept.Add(root.Transform);
        foreach (var part in root.GetComponentsInChildren<Transform>(true)) part.SceneObject.Scene = kept;
    }

    /// <summary>Everything gone, for a new host. The build list stays.</summary>
    internal static void Clear()
    {
        Empty(Current);
        Empty(kept);
        pending = null;
        building = replacing = false;
        kept = new() { Name = "Kept", IsLoaded = true, Order = int.MaxValue };
        Current = new Scene { Name = "", IsLoaded = true };
        Loaded = null;
    }
}

/// <summary>A scene being loaded in the background: 0 to 0.9 while it loads, then it waits to be allowed in.</summary>
public sealed class SceneLoad(int buildIndex)
{
    public int BuildIndex { get; } = buildIndex;
    public float Progress { get; internal set; }
    public bool IsDone { get; internal set; }
    public bool AllowActivation = true;
    internal bool Immediate;
    internal string Name;
}
