namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Copies a template, or a live object, with its tree. References into the tree point into the copy; assets and
    /// everything outside are shared. The copy bears the original's name.
    /// </summary>
    public static SceneObject Instantiate(SceneObject original, Transform parent = null) => Instantiate(original, original.Transform.LocalPosition, original.Transform.LocalRotation, parent, false);

    /// <summary>At a pose in the world.</summary>
    public static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation, Transform parent = null) => Instantiate(original, position, rotation, parent, true);

    static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation, Transform parent, bool inWorld) => throw new NotImplementedException();

    /// <summary>Copies the object of a component and returns the copy's.</summary>
    public static T Instantiate<T>(T original, Transform parent = null) where T : Component => Instantiate(original.SceneObject, parent).GetComponent<T>();

    /// <summary>
    /// Calls the method of that name on every component of this object that has one, with none or one argument.
    /// No receiver is needed.
    /// </summary>
    public void SendMessage(string method, object argument = null) => throw new NotImplementedException();

    /// <summary>The same for this object and all below it.</summary>
    public void BroadcastMessage(string method, object argument = null) => throw new NotImplementedException();
}
