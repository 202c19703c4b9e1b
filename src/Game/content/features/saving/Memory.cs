using System.Diagnostics;

namespace Game.Content;

/// <summary>
/// What the world remembers of what was done to it, in saved games and on the way to another scene alike. Whoever has something to
/// remember gives it a name, says how it stands now, and how it is put back there. A place's memory stands by itself, so that it still
/// speaks for what is gone.
/// </summary>
public sealed class Memory : elementOnScene
{
    /// <summary>Machines need a moment before they can be put into a state.</summary>
    public const float WakingTime = 0.1f;

    public Component Owner;
    public Func<Component, IEnumerable<float>> Tell;
    public Action<Component, float[]> Recall;
    /// <summary>Seconds from a load until it is given back.</summary>
    public float Delay;

    float[] known = [];
    /// <summary>Loaded, and not yet given back.</summary>
    bool isOwed;

    // ---- who remembers

    /// <summary>A place that can be in many states.</summary>
    /// <param name="name">By which saved games know it: one of its own, which never changes.</param>
    public static Memory Keep<T>(T place, string name, Func<T, IEnumerable<float>> tell, Action<T, float[]> recall,
        float after = WakingTime) where T : Component
    {
        var memory = new SceneObject(name + " Memory").AddComponent<Memory>();
        memory.Enter(name, Scenes.Current.BuildIndex);
        memory.SpeakFor(place, tell, recall, after);
        return memory;
    }

    /// <summary>For a thing that is either as it was or changed for good: solved, opened, mended.</summary>
    /// <param name="redo">Brings it into that state without the hero's help.</param>
    public static void Keep<T>(T place, string name, Func<T, bool> isDone, Action<T> redo, float after = WakingTime)
        where T : Component => Keep(place, name, place => [isDone(place) ? 1 : 0], (place, state) =>
        {
            if (state is [> 0, ..] && !isDone(place)) redo(place);
        }, after);

    /// <summary>A thing that can be taken once.</summary>
    public static void KeepTaken(Component thing, string name) => Keep(thing, name,
        static thing => !thing || !thing.SceneObject.ActiveSelf, static thing => thing.SceneObject.SetActive(false), after: 0);

    /// <summary>What a hero has with him wherever he goes.</summary>
    public static void KeepOf<T>(Character hero, T part, string name, Func<T, IEnumerable<float>> tell, Action<T, float[]> recall,
        float after = WakingTime) where T : Component
    {
        var memory = hero.Hub.mainSaveGameSystem.SceneObject.AddComponent<Memory>();
        memory.Enter(name, everyScene);
        memory.SpeakFor(part, tell, recall, after);
    }

    void Enter(string name, int scene)
    {
        elementID = SavedNumbers.OfElement(name);
        elementScene = scene;
        objectOriginallyOnScene = true;
        ExpectAlone(name);
    }

    /// <summary>Two of one name would write over each other. What a hero has with him is all on one object.</summary>
    [Conditional("DEBUG")]
    void ExpectAlone(string name)
    {
        var others = elementScene == everyScene ? GetComponents<Memory>() : SceneObject.FindComponents<Memory>(includeInactive: true);
        if (others.Any(other => other != this && other.elementID == elementID && other.elementScene == elementScene))
            throw new WiringException($"Two things are saved as \"{name}\"");
    }

    void SpeakFor<T>(T owner, Func<T, IEnumerable<float>> tell, Action<T, float[]> recall, float after) where T : Component
    {
        Owner = owner;
        Delay = after;
        useStats = true;
        (Tell, Recall) = (owner => tell((T)owner), (owner, state) => recall((T)owner, state));
        // games saved by an older version only say that something is done for good, or gone
        eventOnObjectInactive.Bind(this, static memory => memory.Owe([1]));
    }

    // ---- a save, a load

    /// <summary>A place that can't tell costs no other: it stays as it was known last.</summary>
    public override (List<float>, List<bool>) tellStats()
    {
        if (!isOwed) Try(() => known = [.. Tell(Owner)], "told");
        return ([.. known], []);
    }

    public override void takeStats(List<float> amounts, List<bool> flags) =>
        Owe([.. amounts, .. flags.Select(static flag => flag ? 1f : 0)]);

    void Owe(float[] state)
    {
        setElementActiveState(true);
        known = state;
        isOwed = true;
        if (Delay > 0) CallLater(Delay, GiveBack);
        else GiveBack();
    }

    void GiveBack()
    {
        isOwed = false;
        Try(() => Recall(Owner, known), "put back");
    }

    void Try(Action act, string deed)
    {
        try
        {
            act();
        }
        catch (Exception fault) when (Host.SurvivesFaults)
        {
            Log.Error($"Saved thing {elementID} can't be {deed}: {fault}");
        }
    }
}
