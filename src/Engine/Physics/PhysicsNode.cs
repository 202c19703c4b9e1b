namespace Engine;

/// <summary>The physics side of one object: tells the solver when its transform was written.</summary>
sealed class PhysicsNode : IPoseWatcher
{
    public readonly Transform Transform;
    public readonly List<Collider> Colliders = new(1);
    public Body Body;

    PhysicsNode(Transform transform) => Transform = transform;

    public static PhysicsNode Of(Transform transform)
    {
        if (transform.Watcher is PhysicsNode known) return known;
        var made = new PhysicsNode(transform);
        transform.Watcher = made;
        return made;
    }

    /// <summary>The body that a thing at this transform belongs to: its own or the nearest above.</summary>
    public static Body BodyOf(Transform transform)
    {
        for (var at = transform; at is not null; at = at.ParentOrNull)
            if (at.Watcher is PhysicsNode { Body: { } body }) return body;
        return null;
    }

    public void PoseChanged(Transform transform) => Solver.PoseChanged(this);

    public void LayerChanged()
    {
        foreach (var collider in Colliders) collider.CompanyChanged();
        Queue(); // on another layer a trigger may become a lookout, or cease to be one, which has another place
    }

    /// <summary>Has everything on this object looked at again before the next query or step.</summary>
    public void Queue()
    {
        if (Transform.WatcherTold) return;
        Transform.WatcherTold = true;
        Solver.PoseChanged(this);
    }

    public static void QueueBelow(Transform transform)
    {
        if (transform.Watcher is PhysicsNode node) node.Queue();
        for (var i = 0; i < transform.ChildList.Count; i++) QueueBelow(transform.ChildList[i]);
    }
}
