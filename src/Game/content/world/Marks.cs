namespace Game.Content;

/// <summary>Empty objects that only say where something is: a grip, a seat, a muzzle.</summary>
public static class Marks
{
    public static Transform Put(string name, Transform parent, Vector3 place = default, Vector3 degrees = default)
    {
        var mark = new SceneObject(name, parent).Transform;
        mark.SetLocalPositionAndRotation(place, Quaternion.Euler(degrees));
        return mark;
    }
}
