namespace Zelmar;

/// <summary>On a part: names the whole that is grabbed in its place.</summary>
public class grabObjectParent : Component
{
    public SceneObject objectToGrab;

    public SceneObject getObjectToGrab() => objectToGrab;
}
