namespace Game.Shell;

/// <summary>
/// Of such a component there is one at a time: the first becomes <see cref="instance"/>, a later one destroys its object.
/// </summary>
public abstract class SingleInstance<T> : Component where T : SingleInstance<T>
{
    public static T instance;

    protected sealed override void OnCreate()
    {
        if (instance)
        {
            Enabled = false;
            SceneObject.Destroy(SceneObject);
            return;
        }
        instance = (T)this;
        OnBecameInstance();
    }

    protected virtual void OnBecameInstance() { }
}
