namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Copies a template, or a live object, with its tree. References into the tree point into the copy; assets and
    /// everything outside are shared. The copy bears the original's name.
    /// </summary>
    public static SceneObject Instantiate(SceneObject original, Transform parent = null) =>
        Instantiate(original, original.Transform.LocalPosition, original.Transform.LocalRotation, parent, false);

    /// <summary>At a pose in the world.</summary>
    public static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation, Transform parent = null) =>
        Instantiate(original, position, rotation, parent, true);

    static SceneObject Instantiate(SceneObject original, Vector3 position, Quaternion rotation, Transform parent, bool inWorld)
    {
        if (!original) throw new ArgumentException("There is nothing to copy: the original is none");
        var context = CopyContext.Begin();
        var scene = parent ? parent.SceneObject.Scene : Scenes.Current;
        var copy = CopyTree(original, scene, context);
        FillTree(original, context);
        context.End();

        copy.TakePlace(parent);
        if (inWorld) copy.Transform.SetPositionAndRotation(position, rotation);
        Lifecycle.Enter(copy);
        return copy;
    }

    /// <summary>Copies the object of a component and returns the copy's.</summary>
    public static T Instantiate<T>(T original, Transform parent = null)
        where T : Component => Instantiate(original.SceneObject, parent).GetComponent<T>();

    /// <summary>Empty objects and components first: data may point at any of them.</summary>
    static SceneObject CopyTree(SceneObject original, Scene scene, CopyContext context)
    {
        var copy = new SceneObject(original.Name, original.Transform is RectTransform, scene)
        {
            Tag = original.Tag, layer = original.layer,
            activeSelf = original.activeSelf
        };
        context.Pair(original, copy);
        context.Pair(original.Transform, copy.Transform);
        for (var i = 0; i < original.ComponentList.Count; i++)
        {
            var component = original.ComponentList[i];
            if (component is Transform || component.Leaving) continue;
            var made = (Component)Copier.For(component.GetType()).New();
            copy.Attach(made);
            context.Pair(component, made);
        }
        for (var i = 0; i < original.Transform.ChildCount; i++)
            copy.Transform.Adopt(CopyTree(original.Transform.GetChild(i).SceneObject, scene, context).Transform);
        return copy;
    }

    static void FillTree(SceneObject original, CopyContext context)
    {
        for (var i = 0; i < original.ComponentList.Count; i++)
        {
            var component = original.ComponentList[i];
            if (!component.Leaving) Copier.For(component.GetType()).Fill(component, context.Of(component), context);
        }
        for (var i = 0; i < original.Transform.ChildCount; i++) FillTree(original.Transform.GetChild(i).SceneObject, context);
    }
}
