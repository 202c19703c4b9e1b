namespace Engine;

// Parents and children.
public partial class Transform
{
    public Transform Parent
    {
        get => ParentOrNull;
        set => SetParent(value);
    }

    public Transform Root
    {
        get
        {
            var at = this;
            while (at.ParentOrNull is not null) at = at.ParentOrNull;
            return at;
        }
    }

    public int ChildCount => ChildList.Count;
    public Transform GetChild(int index) => ChildList[index];

    /// <summary>The children of this moment; the tree may change while they are walked.</summary>
    public Transform[] Children => ChildList.ToArray();

    /// <summary>A child by its name, or by a path of names with slashes; none when there is none.</summary>
    public Transform FindChild(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = at.ChildList.Find(child => child.SceneObject.Name == name);
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>True for the transform itself, too.</summary>
    public bool IsBelow(Transform above)
    {
        if (!above) return false;
        for (var at = this; at is not null; at = at.ParentOrNull)
            if (ReferenceEquals(at, above)) return true;
        return false;
    }

    /// <summary>None makes it a root of the scene. Keeps the pose in the world, or else the local one.</summary>
    public void SetParent(Transform parent, bool keepWorldPose = true)
    {
        if (!parent) parent = null;
        if (ReferenceEquals(parent, ParentOrNull)) return;
        if (parent is not null && parent.IsBelow(this)) throw new InvalidOperationException($"{Name} cannot hang below itself");
        if (parent is not null && parent.SceneObject.IsTemplate && !SceneObject.IsTemplate)
            throw new InvalidOperationException($"{Name}: what is in a scene cannot become part of a template");

        var (position, rotation, scale) = keepWorldPose ? (Position, Rotation, WorldScale) : default;
        var thing = SceneObject;
        var wasActive = thing.ActiveInHierarchy;
        if (ParentOrNull is not null) ParentOrNull.Forget(this);
        else thing.Scene?.Remove(this);

        ParentOrNull = parent;
        var scene = parent is null ? thing.Scene ?? Scenes.Current : parent.SceneObject.Scene;
        if (parent is null)
        {
            scene.Add(this);
        }
        else
        {
            siblingIndex = parent.ChildList.Count;
            parent.ChildList.Add(this);
        }
        var fromTemplate = thing.IsTemplate;
        MoveToScene(thing, scene);

        if (keepWorldPose)
        {
            SetPositionAndRotation(position, rotation);
            var above = parent is null ? Vector3.One : parent.WorldScale;
            // a parent with a scale of zero hides it: then it keeps its own scale, and is seen again when the parent is
            if (above.X * above.Y * above.Z != 0) LocalScale = scale / above;
            OnMoved(); // the local pose may be the same numbers as before, but means another place now
        }
        ForgetStep();
        Touch();
        OnParentChanged();
        if (scene is null || !fromTemplate && wasActive == thing.ActiveInHierarchy) return;
        if (thing.ActiveInHierarchy) Lifecycle.Enter(thing);
        else thing.SwitchOffBelow();
    }

    static void MoveToScene(SceneObject thing, Scene scene)
    {
        if (ReferenceEquals(thing.Scene, scene)) return;
        foreach (var part in thing.GetComponentsInChildren<Transform>(true))
        {
            var fromTemplate = part.SceneObject.Scene is null;
            part.SceneObject.Scene = scene;
            if (!fromTemplate) continue;
            foreach (var component in part.SceneObject.ComponentList) ComponentIndex.Add(component);
        }
    }

    /// <summary>A child of a tree that is still being put together.</summary>
    internal void Adopt(Transform child)
    {
        child.ParentOrNull = this;
        child.siblingIndex = ChildList.Count;
        ChildList.Add(child);
    }

    internal void Forget(Transform child)
    {
        ChildList.RemoveAt(child.SiblingIndex);
        siblingsStale = true;
    }

    /// <summary>The place among the siblings: order of drawing in the UI, order of look-ups everywhere.</summary>
    public int SiblingIndex
    {
        get
        {
            if (ParentOrNull is null) return SceneObject.Scene is null ? 0 : SceneObject.Scene.IndexOf(this);
            if (ParentOrNull.siblingsStale)
            {
                for (var i = 0; i < ParentOrNull.ChildList.Count; i++) ParentOrNull.ChildList[i].siblingIndex = i;
                ParentOrNull.siblingsStale = false;
            }
            return siblingIndex;
        }
        set
        {
            if (ParentOrNull is null && SceneObject.IsTemplate) return;
            var siblings = ParentOrNull is null ? SceneObject.Scene.RootList : ParentOrNull.ChildList;
            var from = SiblingIndex;
            siblings.RemoveAt(from);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            if (ParentOrNull is null) SceneObject.Scene.OrderChanged();
            else ParentOrNull.siblingsStale = true;
            OnParentChanged();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    internal int RootIndex { get => siblingIndex; set => siblingIndex = value; }

    internal virtual void OnMoved() { }
    internal virtual void OnParentChanged() { }
}
