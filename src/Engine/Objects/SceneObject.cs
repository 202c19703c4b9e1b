namespace Engine;

/// <summary>A named thing in the scene: a transform and the components that make it what it is.</summary>
public sealed partial class SceneObject : EngineObject
{
    /// <summary>A new list takes its place when a component goes, so that a loop over the old one meets each component once.</summary>
    internal List<Component> ComponentList = new();
    /// <summary>
    /// Every hook that some component of this object has, or had. If a hook is missing here, none of them needs to be asked for it.
    /// </summary>
    internal HookSet HooksOfAll;
    bool activeSelf = true;
    /// <summary>Set before the destroy hooks run, because those may destroy this object once more.</summary>
    bool isEnding;

    /// <summary>Creates an object in the active scene, or below a parent (in a template when the parent is in one).</summary>
    public SceneObject(string name = "", Transform parent = null) : this(name, false, parent ? parent.SceneObject.Scene : Scenes.Current)
    {
        TakePlace(parent);
    }

    internal SceneObject(string name, bool rectangle, Scene scene)
    {
        Name = name;
        Scene = scene;
        Transform = rectangle ? new RectTransform() : new Transform();
        Attach(Transform);
    }

    /// <summary>
    /// An object tree that is not in a scene: no hook runs on it, <see cref="Instantiate(SceneObject, Transform)"/> copies it.
    /// </summary>
    public static SceneObject Template(string name) => new(name, false, null as Scene);

    /// <summary>An object of the user interface: its transform is a <see cref="RectTransform"/>.</summary>
    public static SceneObject Rectangle(string name, Transform parent = null)
    {
        var made = new SceneObject(name, true, parent ? parent.SceneObject.Scene : Scenes.Current);
        made.TakePlace(parent);
        return made;
    }

    /// <summary>A new object takes its first place in the tree.</summary>
    void TakePlace(Transform parent)
    {
        if (parent)
        {
            parent.Adopt(Transform);
            Transform.OnParentChanged();
        }
        else
        {
            Scene?.Add(Transform);
        }
    }

    public static SceneObject RectangleTemplate(string name) => new(name, true, null);

    public override string Name { get; set; }
    /// <summary>One text per object, compared exactly.</summary>
    public string Tag = "Untagged";

    int layer;
    /// <summary>0 to 31; see <see cref="Layers"/>. Another number, as an unknown name gives it, changes nothing and is logged.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value is < 0 or > 31)
            {
                Log.Error($"{Name}: there is no layer {value}; they go from 0 to 31");
                return;
            }
            if (layer == value) return;
            layer = value;
            Transform.Watcher?.LayerChanged();
        }
    }

    public Transform Transform { get; private set; }
    /// <summary>None for templates.</summary>
    public Scene Scene { get; internal set; }
    public bool IsTemplate => Scene is null;

    public bool ActiveSelf => activeSelf;

    /// <summary>The object only hangs below its parent for a while. When that is destroyed, this one stays, without a parent.</summary>
    public bool OutlivesParent;

    /// <summary>Own flag and those of all parents.</summary>
    public bool ActiveInHierarchy
    {
        get
        {
            for (var at = Transform; at is not null; at = at.ParentOrNull)
                if (!at.SceneObject.activeSelf) return false;
            return !Destroyed;
        }
    }

    /// <summary>
    /// Takes effect inside the call: hooks run, and what is switched off loses its routines. The same again does nothing.
    /// </summary>
    public void SetActive(bool active)
    {
        if (activeSelf == active || Destroyed) return;
        activeSelf = active;
        if (IsTemplate || !Scenes.HooksRun(this)) return;
        var parent = Transform.ParentOrNull;
        if (parent is not null && !parent.SceneObject.ActiveInHierarchy) return;
        if (active) Lifecycle.Enter(this);
        else SwitchOffBelow();
    }

    internal void SwitchOffBelow()
    {
        Routines.EndAllBelow(this);
        Lifecycle.RefreshBelow(this);
    }

    // ---- components

    /// <summary>Its creation hook runs inside this call, its start hook before its first frame.</summary>
    public T AddComponent<T>() where T : Component, new() => (T)Add(new T());

    public Component AddComponent(Type type) => Add((Component)Activator.CreateInstance(type));

    Component Add(Component component)
    {
        // an old component of this type that would leave at the end of the frame leaves now: an object can only have one body, for instance
        foreach (var other in ComponentList)
            if (other.Leaving && other.GetType() == component.GetType()) DestroyNow(other);
        Attach(component);
        component.OnAdded();
        Begin(component);
        return component;
    }

    internal void Attach(Component component)
    {
        component.SceneObject = this;
        component.Hooks = HookSets.Of(component.GetType());
        HooksOfAll |= component.Hooks;
        ComponentList.Add(component);
        if (Scene is not null) ComponentIndex.Add(component);
    }

    void Begin(Component component)
    {
        if (IsTemplate || !Scenes.HooksRun(this) || !ActiveInHierarchy) return;
        Lifecycle.Create(component);
        Lifecycle.Refresh(component);
    }

    /// <summary>The first on this object, also by base class or interface; none when there is none.</summary>
    public T GetComponent<T>() where T : class
    {
        var list = ComponentList;
        for (var i = 0; i < list.Count; i++)
            if (list[i] is T found && !list[i].Leaving) return found;
        return null;
    }

    public Component GetComponent(Type type) => ComponentList.Find(c => !c.Leaving && type.IsInstanceOfType(c));

    /// <summary>The one that is there, or else a new one.</summary>
    public T GetOrAddComponent<T>() where T : Component, new()
    {
        var found = GetComponent<T>();
        return found ? found : AddComponent<T>();
    }

    public T[] GetComponents<T>() where T : class => ComponentList.Where(c => !c.Leaving).OfType<T>().ToArray();

    /// <summary>On this object or the first below it, depth first.</summary>
    public T GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy && !IsTemplate) return null;
        return FirstBelow<T>(includeInactive);
    }

    T FirstBelow<T>(bool includeInactive) where T : class
    {
        if (!activeSelf && !includeInactive) return null;
        if (GetComponent<T>() is { } own) return own;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject.FirstBelow<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>On this object and all below it, depth first.</summary>
    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found.ToArray();
    }

    /// <summary>The same, added to a list of the caller's.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (includeInactive || IsTemplate || ActiveInHierarchy) AllBelow(found, includeInactive);
    }

    void AllBelow<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!activeSelf && !includeInactive) return;
        for (var i = 0; i < ComponentList.Count; i++)
            if (ComponentList[i] is T match && !ComponentList[i].Leaving) found.Add(match);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).SceneObject.AllBelow(found, includeInactive);
    }

    /// <summary>On this object or the nearest above it.</summary>
    public T GetComponentInParent<T>() where T : class
    {
        for (var at = Transform; at is not null; at = at.ParentOrNull)
            if (at.SceneObject.GetComponent<T>() is { } found) return found;
        return null;
    }

    // ---- the end

    /// <summary>Destroys an object with its tree, or one component, at the end of the frame, or after scaled seconds.</summary>
    public static void Destroy(EngineObject thing, float afterSeconds = 0)
    {
        if (thing) Destruction.Later(thing, afterSeconds);
    }

    /// <summary>The same at once, inside this call.</summary>
    public static void DestroyNow(EngineObject thing)
    {
        switch (thing)
        {
            case SceneObject { isEnding: false } sceneObject:
                Routines.EndAllWith(sceneObject); // they tidy up while all of it is still there
                sceneObject.End();
                var parent = sceneObject.Transform.ParentOrNull; // a hook may have moved it
                if (parent is not null) parent.Forget(sceneObject.Transform);
                else sceneObject.Scene?.Remove(sceneObject.Transform);
                break;
            case Engine.Transform _:
                throw new InvalidOperationException($"{thing.Name}: an object cannot lose its transform; destroy the object");
            case Component { Destroyed: false } component:
                Lifecycle.End(component);
                component.SceneObject.ComponentList =
                    component.SceneObject.ComponentList.FindAll(other => !ReferenceEquals(other, component));
                break;
            case Asset:
                thing.Destroyed = true;
                break;
        }
    }

    void End()
    {
        if (isEnding) return;
        isEnding = true;
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            if (i >= Transform.ChildCount) continue;
            var child = Transform.GetChild(i);
            if (child.SceneObject.OutlivesParent) child.SetParent(null);
            else child.SceneObject.End();
        }
        var components = ComponentList;
        for (var i = 0; i < components.Count; i++) Lifecycle.End(components[i]);
        Destroyed = true;
        // A collider may still lie in an array that somebody reuses. It must not keep its neighbours in memory, and with them its whole
        // scene.
        ComponentList = [];
    }

    /// <summary>Moves a root object out of its scene: it and its routines live on when another is loaded.</summary>
    public void KeepAcrossScenes()
    {
        var root = Transform.Root;
        Scenes.MoveToKept(root.SceneObject);
    }
}
