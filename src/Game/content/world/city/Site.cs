namespace Game.City;

/// <summary>A piece of ground that things are put on: boxes one can stand on, and props. All of it stands still.</summary>
public sealed class Site
{
    public Transform Root { get; }

    public Site(string name, Vector3 middle, Transform parent)
    {
        Root = new SceneObject(name, parent).Transform;
        Root.LocalPosition = middle;
    }

    /// <summary>A solid box that stands on a point of the site.</summary>
    public SceneObject Box(string name, Vector3 foot, Vector3 size, Material material, float yaw = 0, bool solid = true)
    {
        var box = Show(name, Shapes.Box, material, foot + new Vector3(0, size.Y / 2, 0), yaw, size);
        if (solid) box.AddComponent<BoxCollider>();
        return box;
    }

    public SceneObject Box(string name, Vector3 foot, Vector3 size, Color color, float yaw = 0, bool solid = true) =>
        MadeOf(color, Box(name, foot, size, Paint.Material(color), yaw, solid));

    static SceneObject MadeOf(Color color, SceneObject thing)
    {
        if (Paint.Surface(color) is { } surface) thing.AddComponent<footStepSurfaceSystem>().surfaceName = surface;
        return thing;
    }

    /// <summary>A ramp that rises along its own forward.</summary>
    public SceneObject Ramp(string name, Vector3 foot, Vector3 size, Color color, float yaw)
    {
        var ramp = Show(name, Shapes.Wedge, Paint.Material(color), foot + new Vector3(0, size.Y / 2, 0), yaw, size);
        var collider = ramp.AddComponent<MeshCollider>();
        collider.Mesh = Shapes.Wedge;
        collider.Convex = true;
        return MadeOf(color, ramp);
    }

    public SceneObject Put(Prop prop, Vector3 foot, float yaw = 0, Color? tint = null, float scale = 1)
    {
        var thing = Show(prop.Mesh.Name, prop.Mesh, Paint.Material(tint ?? Color.White), foot, yaw, new(scale));
        if (prop.Bulk == default) return thing;
        var collider = thing.AddComponent<BoxCollider>();
        (collider.Centre, collider.Size) = (new(0, prop.Bulk.Y / 2, 0), prop.Bulk);
        return thing;
    }

    /// <summary>Gives a point of the site a name, by which missions and scripts find it.</summary>
    public Spot Spot(string name, Vector3 feet, float yaw = 0)
    {
        var spot = new SceneObject(name, Root).AddComponent<Spot>();
        spot.Transform.LocalPosition = feet;
        spot.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        return spot;
    }

    /// <summary>A space that notices who is in it, and that nobody takes for ground.</summary>
    public static SceneObject Space(string name, Transform parent, Vector3 centre, Vector3 size)
    {
        var space = new SceneObject(name, parent) { Layer = Layers.IgnoreRaycast };
        var trigger = space.AddComponent<BoxCollider>();
        trigger.IsTrigger = true;
        (trigger.Centre, trigger.Size) = (centre, size);
        return space;
    }

    SceneObject Show(string name, Mesh mesh, Material material, Vector3 place, float yaw, Vector3 scale)
    {
        var thing = new SceneObject(name, Root);
        thing.Transform.LocalPosition = place;
        thing.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        thing.Transform.LocalScale = scale;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.SharedMaterial = material;
        renderer.IsStatic = true;
        return thing;
    }
}
