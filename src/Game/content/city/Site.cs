namespace Game.City;

/// <summary>A piece of ground that things are put on: boxes one can stand on, and props. All of it stands still.</summary>
sealed class Site(string name, Vector3 corner, Transform parent)
{
    public Transform Root { get; } = Begin(name, corner, parent);

    static Transform Begin(string name, Vector3 corner, Transform parent)
    {
        var root = new SceneObject(name, parent).Transform;
        root.LocalPosition = corner;
        return root;
    }

    /// <summary>A solid box that stands on a point of the site.</summary>
    public SceneObject Box(string name, Vector3 foot, Vector3 size, Material material, float yaw = 0, bool solid = true)
    {
        var box = new SceneObject(name, Root);
        box.Transform.LocalPosition = foot + new Vector3(0, size.Y / 2, 0);
        box.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        box.Transform.LocalScale = size;
        Show(box, Shapes.Box, material);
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
        var ramp = new SceneObject(name, Root);
        ramp.Transform.LocalPosition = foot + new Vector3(0, size.Y / 2, 0);
        ramp.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        ramp.Transform.LocalScale = size;
        Show(ramp, Shapes.Wedge, Paint.Material(color));
        ramp.AddComponent<MeshCollider>().Mesh = Shapes.Wedge;
        ramp.GetComponent<MeshCollider>().Convex = true;
        return MadeOf(color, ramp);
    }

    /// <summary>A ready mesh; its bulk is a box around the part one can bump into.</summary>
    public SceneObject Prop(string name, Mesh mesh, Vector3 foot, float yaw = 0, Color? tint = null, Vector3 bulk = default, float scale = 1)
    {
        var prop = new SceneObject(name, Root);
        prop.Transform.LocalPosition = foot;
        prop.Transform.LocalRotation = Quaternion.Euler(0, yaw, 0);
        prop.Transform.LocalScale = new(scale);
        Show(prop, mesh, Paint.Material(tint ?? Color.White));
        if (bulk == default) return prop;
        var collider = prop.AddComponent<BoxCollider>();
        (collider.Centre, collider.Size) = (new(0, bulk.Y / 2, 0), bulk);
        return prop;
    }

    static void Show(SceneObject thing, Mesh mesh, Material material)
    {
        var renderer = thing.AddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial, renderer.IsStatic) = (mesh, material, true);
    }
}
