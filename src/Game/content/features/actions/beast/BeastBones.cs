namespace Game.Content;

/// <summary>The skeleton of the four-legged beast. At rest no bone is turned; it looks along z, and stands 1.1 m at the withers.</summary>
public static class BeastBones
{
    public readonly record struct Bone(string Name, int Parent, Vector3 Place);

    /// <summary>Four bones from the body down: the upper and the lower leg, the long foot, and the paw.</summary>
    public readonly record struct Leg(int Top, bool Front);

    public const int Pelvis = 0, Loin = 1, Ribs = 2, Neck = 3, Skull = 4, Jaw = 5, Tail = 6, TailBones = 4;

    public static readonly List<Bone> All = [];
    /// <summary>Front left, front right, hind left, hind right.</summary>
    public static readonly List<Leg> Legs = [];

    static BeastBones()
    {
        Chain(-1, ["Pelvis", "Loin", "Ribs", "Neck", "Skull", "Jaw"],
            [new(0, 0.88f, -0.68f), new(0, 0.92f, -0.3f), new(0, 0.9f, 0.14f), new(0, 0.98f, 0.46f), new(0, 1.14f, 0.72f),
            new(0, 1.08f, 0.82f)]);
        Chain(Pelvis, ["Tail 1", "Tail 2", "Tail 3", "Tail 4"],
            [new(0, 0.95f, -0.84f), new(0, 0.93f, -1.1f), new(0, 0.91f, -1.36f), new(0, 0.91f, -1.62f)]);

        foreach (var side in new[] { -1, 1 })
            AddLeg(Ribs, side, [new(0.19f, 0.86f, 0.3f), new(0.21f, 0.56f, 0.17f), new(0.19f, 0.2f, 0.27f), new(0.19f, 0.06f, 0.3f)]);
        foreach (var side in new[] { -1, 1 })
            AddLeg(Pelvis, side, [new(0.15f, 0.86f, -0.7f), new(0.2f, 0.57f, -0.53f), new(0.19f, 0.3f, -0.83f), new(0.19f, 0.06f, -0.77f)]);
    }

    static void AddLeg(int parent, int side, Vector3[] joints)
    {
        var name = (side < 0 ? "Left " : "Right ") + (parent == Ribs ? "Front " : "Hind ");
        Legs.Add(new(All.Count, parent == Ribs));
        Chain(parent, [name + "Thigh", name + "Shank", name + "Foot", name + "Paw"], [.. joints.Select(at => at with { X = at.X * side })]);
    }

    static void Chain(int parent, string[] names, Vector3[] places)
    {
        foreach (var (name, place) in names.Zip(places))
        {
            All.Add(new("Beast " + name, parent, place));
            parent = All.Count - 1;
        }
    }

    public static Vector3 Place(int bone) => All[bone].Place;
    public static Vector3 Offset(int bone) => All[bone].Parent < 0 ? Place(bone) : Place(bone) - Place(All[bone].Parent);
}
