namespace Game.Content;

/// <summary>A gun that nobody holds, to be picked up: dropped by someone, or laid out on a table.</summary>
public sealed class LyingGun : Component
{
    const float SecondsOnTheGround = 120;

    public string Gun;
    /// <summary>There is always another one where it lies.</summary>
    public bool Stays;

    static readonly Dictionary<string, SceneObject> templates = [];

    /// <summary>One that falls and tumbles.</summary>
    public static SceneObject TemplateOf(Gun gun)
    {
        if (templates.TryGetValue(gun.Name, out var made) && made) return made;

        var template = templates[gun.Name] = SceneObject.Template("Dropped " + gun.Name);
        template.Layer = GameLayers.LooseThings;
        Make(gun, template);

        Vector3[] corners = [.. Corners(template)];
        var (least, most) = (corners.Aggregate(Vector3.Min), corners.Aggregate(Vector3.Max));
        var box = template.AddComponent<BoxCollider>();
        (box.Centre, box.Size) = ((least + most) / 2, Vector3.Max(most - least, new(0.06f)));
        template.AddComponent<Body>().CollisionDetection = CollisionDetection.Continuous;
        return template;
    }

    public static LyingGun Make(Gun gun, SceneObject thing, float reach = 1.3f)
    {
        gun.Model.Make(thing.Transform);
        var lying = thing.AddComponent<LyingGun>();
        lying.Gun = gun.Name;
        Usable.AddTo(thing, "Take", gun.Name, reach).Used.Bind(lying, static (lying, user) => lying.GiveTo(user));
        return lying;
    }

    /// <summary>Of every triangle of a model, in the space of its root.</summary>
    internal static IEnumerable<Vector3> Corners(SceneObject model) => model.GetComponentsInChildren<MeshRenderer>().SelectMany(
        part => part.Mesh.Triangles,
        (part, corner) => model.Transform.InverseTransformPoint(part.Transform.TransformPoint(part.Mesh.Vertices[corner])));

    protected override void OnStart()
    {
        if (!Stays) SceneObject.Destroy(SceneObject, SecondsOnTheGround);
    }

    void GiveTo(SceneObject character)
    {
        var hand = character ? character.GetComponent<GunHand>() : null;
        if (hand && hand.PickUp(Gun) && !Stays) SceneObject.Destroy(SceneObject);
    }
}
