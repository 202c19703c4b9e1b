using Game.Humanoid;

namespace Game.Content;

/// <summary>Into what the hero can change his build: shapes of his skin, and of all that he wears over it.</summary>
static class BodyForms
{
    public const string Muscle = "Muscle", Belly = "Belly", Legs = "Legs", Head = "Head";

    /// <summary>Each at its fullest. The joints stay where they are.</summary>
    static readonly (string Name, Build Build)[] fullest =
    [
        (Muscle, new() { Muscle = 2.2f, Chest = 1.2f, Arms = 1.4f, Neck = 1.3f }),
        (Belly, new() { Belly = 0.11f, Waist = 1.4f, Hips = 1.1f }),
        (Legs, new() { Legs = 1.4f, Feet = 1.15f }),
        (Head, new() { Head = 1.35f }),
    ];

    public static readonly string[] Names = [.. fullest.Select(static form => form.Name)];

    public static Mesh Skin => BodyMesh.Of(Looks.Hero.Build).Near;

    /// <summary>By form and vertex of the skin.</summary>
    static Vector3[][] Offsets => field ??= Compare();

    static Vector3[][] Compare()
    {
        Parallel.ForEach(fullest, static form => BodyMesh.Of(form.Build));
        var rest = Skin.Vertices;
        return [.. fullest.Select(form => BodyMesh.Of(form.Build).Near.Vertices.Zip(rest, static (full, own) => full - own).ToArray())];
    }

    /// <summary>Once for the hero's skin, which all his figures share.</summary>
    public static void AddToSkin()
    {
        if (IndexIn(Skin, Names[0]) < 0) Add(Skin, static (form, vertex) => Offsets[form][vertex]);
    }

    /// <summary>Cloth that is made from a part of the skin moves with that, other cloth with the skin that is nearest to it.</summary>
    /// <param name="from">By vertex, that of the skin; beyond the last of these there is cloth of its own.</param>
    public static void AddToCloth(Mesh cloth, int[] from)
    {
        var moves = new Vector3[from.Length][];
        Parallel.For(0, moves.Length, vertex => moves[vertex] = from[vertex] < Skin.Vertices.Length
            ? Array.ConvertAll(Offsets, form => form[from[vertex]])
            : MoveAt(cloth.Vertices[vertex]));
        Add(cloth, (form, vertex) => moves[vertex][form]);
    }

    static void Add(Mesh mesh, Func<int, int, Vector3> move)
    {
        for (var form = 0; form < Names.Length; form++)
            mesh.BlendShapes.Add(new()
            {
                Name = Names[form], Offsets = [.. Enumerable.Range(0, mesh.Vertices.Length).Select(vertex => move(form, vertex))],
            });
    }

    static Vector3[] MoveAt(Vector3 place)
    {
        var (skin, sum, moves) = (Skin.Vertices, 0f, new Vector3[Names.Length]);
        for (var vertex = 0; vertex < skin.Length; vertex++)
        {
            // a few of the nearest outweigh all others
            var near = 1 / (1e-5f + Vector3.DistanceSquared(skin[vertex], place));
            near *= near * near;
            sum += near;
            for (var form = 0; form < moves.Length; form++) moves[form] += Offsets[form][vertex] * near;
        }
        return Array.ConvertAll(moves, move => move / sum);
    }

    public static int IndexIn(Mesh mesh, string name) => mesh.BlendShapes.FindIndex(shape => shape.Name == name);
}
