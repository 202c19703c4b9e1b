/*
 * Finds objects by name or tag with a walk down from the scene roots, and components by type
 * through ComponentIndex, which holds a list for each exact type. SceneObject.Attach enters a
 * component there when its object has a scene, so templates are not found. Removal shuffles those
 * lists, so SceneOrder works out the order when a question is answered. Both ways cover the
 * current scene and then the kept one, as Scenes.Roots and Scene.Order put them.
 */
namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>The first active object of that exact name, in scene order.</summary>
    public static SceneObject Find(string name) => First(thing => thing.Name == name);

    public static SceneObject FindWithTag(string tag) => First(thing => thing.Tag == tag);

    public static SceneObject[] FindAllWithTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var root in Scenes.Roots) Collect(root.SceneObject, thing => thing.Tag == tag, found);
        return found.ToArray();
    }

    /// <summary>The first active component of a type in the scene, in scene order; none when there is none.</summary>
    public static T FindComponent<T>(bool includeInactive = false) where T : class => ComponentIndex.First(typeof(T), includeInactive) as T;

    public static Component FindComponent(Type type, bool includeInactive = false) => ComponentIndex.First(type, includeInactive);

    /// <summary>All components of a type, in scene order (depth first); active objects only unless asked.</summary>
    public static T[] FindComponents<T>(bool includeInactive = false) where T : class =>
        ComponentIndex.All(typeof(T), includeInactive).Cast<T>().ToArray();

    /// <summary>The same, put into a list of the caller's: no garbage for who asks in every frame.</summary>
    public static void FindComponents<T>(List<T> found, bool includeInactive = false) where T : Component
    {
        // The index only appends and then sorts the whole list, so old entries would stay and be
        // mixed in.
        found.Clear();
        ComponentIndex.All(typeof(T), includeInactive, found);
    }

    public static Component[] FindComponents(Type type, bool includeInactive = false) =>
        ComponentIndex.All(type, includeInactive).ToArray();

    static SceneObject First(Func<SceneObject, bool> fits)
    {
        foreach (var root in Scenes.Roots)
            if (First(root.SceneObject, fits) is { } found) return found;
        return null;
    }

    static SceneObject First(SceneObject thing, Func<SceneObject, bool> fits)
    {
        // An inactive object hides its whole tree, so no parent has to be checked further down.
        if (!thing.activeSelf || thing.Destroyed) return null;
        if (fits(thing)) return thing;
        for (var i = 0; i < thing.Transform.ChildCount; i++)
            if (First(thing.Transform.GetChild(i).SceneObject, fits) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Unlike First, this goes on below a match, so a tagged child of a tagged parent is found too,
    /// after it.
    /// </summary>
    static void Collect(SceneObject thing, Func<SceneObject, bool> fits, List<SceneObject> found)
    {
        if (!thing.activeSelf || thing.Destroyed) return;
        if (fits(thing)) found.Add(thing);
        for (var i = 0; i < thing.Transform.ChildCount; i++) Collect(thing.Transform.GetChild(i).SceneObject, fits, found);
    }
}

/// <summary>All components in scenes, by their exact type, so that looking one up does not walk the city.</summary>
static class ComponentIndex
{
    static readonly Dictionary<Type, List<Component>> byExactType = new();
    /// <summary>
    /// Answers already gathered for a base class or interface. They hold the very lists of
    /// byExactType, so adding or removing a component shows here without further work.
    /// </summary>
    static readonly Dictionary<Type, List<List<Component>>> byAskedType = new();

    public static void Add(Component component)
    {
        var type = component.GetType();
        if (!byExactType.TryGetValue(type, out var list))
        {
            byExactType[type] = list = new();
            // A type seen for the first time must join the answers gathered before it, or those
            // would miss its components for good.
            foreach (var (asked, lists) in byAskedType)
                if (asked.IsAssignableFrom(type)) lists.Add(list);
        }
        component.IndexPlace = list.Count;
        list.Add(component);
    }

    public static void Remove(Component component)
    {
        // A place below zero means not in the index, so a second removal does nothing.
        if (component.IndexPlace < 0 || !byExactType.TryGetValue(component.GetType(), out var list)) return;
        // The last one fills the gap, so nothing else moves: removing B from A, B, C, D leaves A,
        // D, C, with D at place 1. When the component is itself the last, it gets its own place
        // back here, which is why -1 is set at the end.
        var last = list[^1];
        list[component.IndexPlace] = last;
        last.IndexPlace = component.IndexPlace;
        list.RemoveAt(list.Count - 1);
        component.IndexPlace = -1;
    }

    static List<List<Component>> ListsFor(Type asked) => byAskedType.TryGetValue(asked, out var lists) ? lists : Gather(asked);

    static List<List<Component>> Gather(Type asked) =>
        byAskedType[asked] = byExactType.Where(pair => asked.IsAssignableFrom(pair.Key)).Select(pair => pair.Value).ToList();

    /// <summary>
    /// A component that is leaving is passed over even when inactive ones are asked for.
    /// </summary>
    static bool Counts(Component component, bool includeInactive) =>
        !component.Leaving && (includeInactive || component.SceneObject.ActiveInHierarchy);

    public static Component First(Type type, bool includeInactive)
    {
        Component best = null;
        // The lists are in no dependable order, so all candidates are compared; a single pass does
        // it without sorting.
        foreach (var list in ListsFor(type))
            foreach (var component in list)
                if (Counts(component, includeInactive) && (best is null || SceneOrder.Compare(component, best) < 0)) best = component;
        return best;
    }

    public static List<Component> All(Type type, bool includeInactive)
    {
        var found = new List<Component>();
        All(type, includeInactive, found);
        return found;
    }

    public static void All<T>(Type type, bool includeInactive, List<T> found) where T : Component
    {
        foreach (var list in ListsFor(type))
            foreach (var component in list)
                if (Counts(component, includeInactive)) found.Add((T)component);
        if (found.Count > 1) found.Sort(SceneOrder.Compare);
    }

    static ComponentIndex() => Host.ResetWithWorld(Clear);

    public static void Clear()
    {
        // Both go together: an answer kept alone would point to lists that no longer receive
        // components.
        byExactType.Clear();
        byAskedType.Clear();
    }
}

/// <summary>Depth first through the scene, then the order of components on an object.</summary>
static class SceneOrder
{
    public static int Compare(Component a, Component b)
    {
        if (ReferenceEquals(a, b)) return 0;
        if (ReferenceEquals(a.SceneObject, b.SceneObject))
            return a.SceneObject.ComponentList.IndexOf(a).CompareTo(a.SceneObject.ComponentList.IndexOf(b));
        return Compare(a.Transform, b.Transform);
    }

    static int Compare(Transform a, Transform b)
    {
        // The deeper one climbs to the level of the other: from depths 3 and 1, a goes up two
        // steps and b stays. If they then meet, the smaller depth comes first, so a parent
        // precedes what is below it.
        int depthA = Depth(a), depthB = Depth(b);
        Transform atA = a, atB = b;
        for (var i = depthA; i > depthB; i--) atA = atA.ParentOrNull;
        for (var i = depthB; i > depthA; i--) atB = atB.ParentOrNull;
        if (ReferenceEquals(atA, atB)) return depthA.CompareTo(depthB); // one is above the other and comes first
        // Both climb in step until they share a parent, or are both roots, where the parent is
        // null for each.
        while (!ReferenceEquals(atA.ParentOrNull, atB.ParentOrNull))
        {
            atA = atA.ParentOrNull;
            atB = atB.ParentOrNull;
        }
        // Sibling places say nothing across two scenes. The kept scene has the highest Order, so
        // its objects come last.
        if (atA.ParentOrNull is null && !ReferenceEquals(atA.SceneObject.Scene, atB.SceneObject.Scene))
            return atA.SceneObject.Scene.Order.CompareTo(atB.SceneObject.Scene.Order);
        return atA.SiblingIndex.CompareTo(atB.SiblingIndex);
    }

    static int Depth(Transform at)
    {
        var depth = 0;
        while ((at = at.ParentOrNull) is not null) depth++;
        return depth;
    }
}
