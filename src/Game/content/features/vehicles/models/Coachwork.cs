namespace Game.Content;

/// <summary>The colours and shapes that cars and bikes are made of.</summary>
static class Coachwork
{
    public static readonly Color Rubber = Color.Hex(0x23282F), Chrome = Color.Hex(0xC9CED2), Leather = Color.Hex(0x6B5646);
    public static readonly Color Headlamp = Color.Hex(0xFFF6DD), TailLamp = Color.Hex(0xD42424);
    public static readonly int[] Sides = [-1, 1];
    /// <summary>Lays a pillar along x.</summary>
    public static readonly Quaternion Sideways = Quaternion.Euler(0, 0, -90);

    public static readonly Mesh SteeringWheel = MakeSteeringWheel();

    /// <summary>A cut across a body, with its corners taken off.</summary>
    public readonly record struct Rib(float Z, float Half, float Bottom, float Top)
    {
        /// <summary>Clockwise as seen from behind.</summary>
        public Vector3[] Outline()
        {
            var cut = MathF.Min(0.09f, MathF.Min(Half, Top - Bottom) * 0.4f);
            return [new(-Half, Bottom + cut / 2, Z), new(-Half, Top - cut, Z), new(cut - Half, Top, Z), new(Half - cut, Top, Z),
                new(Half, Top - cut, Z), new(Half, Bottom + cut / 2, Z), new(Half - cut, Bottom, Z), new(cut - Half, Bottom, Z)];
        }
    }

    /// <summary>A closed skin over ribs, from back to front.</summary>
    public static MeshBuilder Loft(this MeshBuilder mesh, params Rib[] ribs)
    {
        var outlines = Array.ConvertAll(ribs, static rib => rib.Outline());
        foreach (var (back, front) in outlines.Zip(outlines.Skip(1)))
            for (var i = 0; i < back.Length; i++)
                mesh.Face(back[i], front[i], front[(i + 1) % back.Length], back[(i + 1) % back.Length]);
        return mesh.Face(outlines[0]).Face([.. Enumerable.Reverse(outlines[^1])]);
    }

    public static MeshBuilder Bar(this MeshBuilder mesh, Vector3 from, Vector3 to, float radius) =>
        mesh.At(from, Maths.FromTo(Vector3.Up, to - from)).Pillar(Vector3.Zero, radius, Vector3.Distance(from, to), sides: 6)
            .At(Vector3.Zero);

    /// <param name="floor">Below the hips of who sits there.</param>
    public static MeshBuilder Chair(this MeshBuilder mesh, Vector3 floor, bool headrest = true)
    {
        mesh.In(Leather).At(floor).Block(new(0, 0.02f, 0.08f), new(0.52f, 0.22f, 0.52f))
            .At(floor + new Vector3(0, 0.2f, -0.2f), Quaternion.Euler(-14, 0, 0)).Block(Vector3.Zero, new(0.52f, 0.62f, 0.11f), 0.85f);
        if (headrest) mesh.Block(new(0, 0.64f, 0), new(0.24f, 0.17f, 0.09f));
        return mesh.At(Vector3.Zero);
    }

    /// <summary>With spokes on both sides, so that one sees it turn.</summary>
    public static Mesh Wheel(float radius, float width)
    {
        var mesh = new MeshBuilder().At(Vector3.Zero, Sideways).In(Rubber).Pillar(new(0, -width / 2, 0), radius, width, sides: 18)
            .In(Chrome * 0.45f).Pillar(new(0, -width / 2 - 0.004f, 0), radius * 0.66f, width + 0.008f, sides: 14).In(Chrome);
        for (var spoke = 0; spoke < 5; spoke++)
            mesh.At(Vector3.Zero, Quaternion.Euler(spoke * 72, 0, 0))
                .Block(Vector3.Zero, new(width + 0.024f, radius * 0.66f, radius * 0.2f));
        return mesh.Build("Wheel");
    }

    static Mesh MakeSteeringWheel()
    {
        const int pieces = 12;
        var mesh = new MeshBuilder().In(Rubber);
        for (var i = 0; i < pieces; i++)
        {
            mesh.Bar(Rim(i), Rim(i + 1), 0.018f);
            if (i is 0 or 6 or 9) mesh.Bar(Vector3.Zero, Rim(i), 0.018f);
        }
        return mesh.Build("Steering Wheel");

        static Vector3 Rim(int i) => new Vector3(MathF.Cos(i * MathF.Tau / pieces), MathF.Sin(i * MathF.Tau / pieces), 0) * 0.18f;
    }
}
