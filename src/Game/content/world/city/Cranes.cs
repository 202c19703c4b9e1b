/*
 * Builds two cranes, each as one detailed mesh placed with Decor and a few plain boxes placed with
 * Bulk. The meshes are made once and shared by all cranes of their kind. Mesh and boxes are
 * measured separately from the same constants, so a change to the shape of one has to be carried
 * over to the other.
 */
namespace Game.City;

/// <summary>Landmarks that can be climbed and swung from.</summary>
static class Cranes
{
    const float MastHeight = 34, Jib = 36, Legs = 22;

    static readonly Mesh tower = MakeTower(), gantry = MakeGantry();

    /// <summary>For a building site; its jib points along the yaw.</summary>
    public static void Tower(Site site, Vector3 foot, float yaw)
    {
        site.Decor(tower, foot, yaw);
        site.Bulk("Crane", foot, new(2, MastHeight, 2), yaw);
        // The jib reaches from 10 behind the mast to 36 before it: length 46, middle at 36 / 2 - 5
        // = 13.
        site.Bulk("Jib", foot + Maths.Yawed(new(0, MastHeight, Jib / 2 - 5), yaw), new(1.4f, 1.4f, Jib + 10), yaw);
    }

    /// <summary>For the quay: one drives through between its legs, and its boom reaches south over the water.</summary>
    public static void Gantry(Site site, Vector3 foot)
    {
        site.Decor(gantry, foot);
        foreach (var corner in Kit.Corners(5, 6)) site.Bulk("Crane", foot + corner, new(1, Legs, 1));
        // Repeats the boom block of MakeGantry, from z = -32 to 12.
        site.Bulk("Boom", foot + new Vector3(0, Legs, -10), new(3, 1.6f, 44));
    }

    /// <summary>A girder of four bars with a zigzag between them.</summary>
    static void Lattice(MeshBuilder builder, Vector3 from, Vector3 to, float width)
    {
        // The square of corners lies flat, and is tilted so that it stands across the girder's
        // direction.
        var turn = Maths.FromTo(Vector3.Up, to - from);
        var corners = Array.ConvertAll(Kit.Corners(width / 2, width / 2), corner => Vector3.Transform(corner, turn));
        // Rounded down: the mast gives 34 / 1.8 / 1.3 = 14 bays. A girder shorter than 1.3 widths
        // gets none, and keeps just its four bars.
        var bays = (int)(Vector3.Distance(from, to) / width / 1.3f);
        for (var side = 0; side < 4; side++)
        {
            builder.Bar(from + corners[side], to + corners[side], 0.2f);
            // Even bays cross from this corner to the next and odd ones back, so each bar starts
            // where the last one ended. The remainder by 4 closes the ring at the last side.
            for (var i = 0; i < bays; i++)
                builder.Bar(Vector3.Lerp(from, to, i / (float)bays) + corners[(side + i % 2) % 4],
                    Vector3.Lerp(from, to, (i + 1f) / bays) + corners[(side + 1 - i % 2) % 4], 0.11f);
        }
    }

    static Mesh MakeTower()
    {
        // The girder's middle line, half of the 1.4 that the jib's box is high.
        const float jib = MastHeight + 0.7f;
        var builder = new MeshBuilder().In(Paint.Signal);
        var peak = new Vector3(0, MastHeight + 7, 0);
        Lattice(builder, Vector3.Zero, Vector3.Up * MastHeight, 1.8f);
        Lattice(builder, new(0, jib, -10), new(0, jib, Jib), 1.2f);
        builder.Bar(Vector3.Up * MastHeight, peak, 0.5f).In(Paint.Iron).Bar(peak, new(0, jib, Jib * 0.7f), 0.08f).Bar(peak,
            new(0, jib, -9), 0.08f);
        // The cable ends at 23, which is the top of the hook block: 22.3 + 0.7.
        return builder.Bar(new(0, MastHeight, 27), new(0, 23, 27), 0.06f).Block(new(0, 22.3f, 27), new(0.4f, 0.7f, 0.4f))
            .In(Paint.Concrete).Block(new(0, MastHeight - 2, -8), new(1.8f, 2.4f, 3)).Block(Vector3.Zero, new(2.1f, 0.6f, 2.1f))
            .In(Paint.Glass).Block(new(1.5f, MastHeight - 2.2f, 0.6f), new(1.4f, 2, 2)).Build("Crane");
    }

    static Mesh MakeGantry()
    {
        var builder = new MeshBuilder().In(Paint.Awnings[3] * 1.15f);
        var corners = Kit.Corners(5, 6);
        var (top, peak) = (Vector3.Up * (Legs - 0.5f), new Vector3(0, Legs + 13, -5));
        for (var i = 0; i < 4; i++)
        {
            var (here, next) = (corners[i], corners[(i + 1) % 4]);
            // Braces between the legs begin at half of top, 10.75, which keeps the way through
            // below them open.
            builder.Block(here, new(1, Legs, 1)).Bar(here + top, next + top, 0.9f).Bar(here + top / 2, next + top / 2, 0.7f);
            builder.Bar(here + top / 2, next + top, 0.4f).Bar(here + top, peak, 0.5f);
        }
        return builder.In(Paint.Signal).Block(new(0, Legs, -10), new(3, 1.6f, 44)).Block(new(0, 14, -19), new(6, 0.4f, 2.4f))
            .In(Paint.Cream).Block(new(0, Legs - 2.6f, -9), new(2.6f, 2.6f, 3))
            .In(Paint.Iron).Bar(peak, new(0, Legs + 1, -30), 0.15f).Bar(new(-1, Legs, -19), new(-2, 14, -19), 0.08f)
            .Bar(new(1, Legs, -19), new(2, 14, -19), 0.08f).Build("Gantry");
    }
}
