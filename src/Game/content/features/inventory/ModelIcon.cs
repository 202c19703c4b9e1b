namespace Game.Content;

/// <summary>A small coloured picture of a model, drawn without a window.</summary>
public static class ModelIcon
{
    const int Size = 128, Border = 6;

    static readonly Vector3 ToLight = Vector3.Normalize(new(-0.4f, 0.7f, -0.6f));

    /// <summary>Of every triangle, in the space of the model's root.</summary>
    public static IEnumerable<(Vector3 Place, Color Color)> Corners(SceneObject model) =>
        model.GetComponentsInChildren<MeshRenderer>().SelectMany(part => part.Mesh.Triangles, (part, corner) => (
            model.Transform.InverseTransformPoint(part.Transform.TransformPoint(part.Mesh.Vertices[corner])),
            part.Mesh.Colors.Length > 0 ? part.Mesh.Colors[corner] : part.SharedMaterial.Color));

    public static Bounds BoundsOf(SceneObject model) => Around([.. Corners(model).Select(static corner => corner.Place)]);

    static Bounds Around(Vector3[] points)
    {
        var (least, most) = (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        return new((least + most) / 2, most - least);
    }

    /// <summary>Long things are seen from the side, others from a corner.</summary>
    public static Vector3 BestAngles(Vector3 size) =>
        size.Z > size.X * 2 ? new(-25, 80, 0) : size.Y > size.Z * 3 && size.Y > size.X * 2 ? new(0, 20, -40) : new(-15, 30, 0);

    public static Texture Of(SceneObject model)
    {
        var corners = Corners(model).ToArray();
        var turn = Quaternion.Euler(BestAngles(BoundsOf(model).Size));
        var points = Array.ConvertAll(corners, corner => Vector3.Transform(corner.Place, turn));
        var box = Around(points);
        var scale = (Size - 2 * Border) / MathF.Max(box.Size.X, box.Size.Y);
        for (var i = 0; i < points.Length; i++) points[i] = (points[i] - box.Centre) * scale + new Vector3(Size / 2f);

        var icon = new Texture(Size, Size) { Name = model.Name + " Icon", Repeats = false, Pixels = new byte[Size * Size * 4] };
        var depths = new float[Size * Size];
        Array.Fill(depths, float.MaxValue);
        for (var i = 0; i < points.Length; i += 3) Fill(icon.Pixels, depths, points[i], points[i + 1], points[i + 2], corners[i].Color);
        return icon;
    }

    static void Fill(byte[] pixels, float[] depths, Vector3 a, Vector3 b, Vector3 c, Color color)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (MathF.Abs(normal.Z) < 0.001f) return;
        var light = 0.7f + 0.45f * Vector3.Dot(Vector3.Normalize(normal) * -MathF.Sign(normal.Z), ToLight);
        // lifted a little, since dark steel would be lost on a dark slot
        var shade = Vector3.Clamp((new Vector3(color.R, color.G, color.B) + new Vector3(0.18f)) * light, Vector3.Zero, Vector3.One) * 255;

        var (least, most) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
        for (var y = (int)least.Y; y <= most.Y; y++)
            for (var x = (int)least.X; x <= most.X; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f);
                var shares = new Vector3(Side(b, c, point), Side(c, a, point), Side(a, b, point)) / normal.Z;
                var (depth, at) = (Vector3.Dot(shares, new(a.Z, b.Z, c.Z)), (Size - 1 - y) * Size + x);
                if (shares.X < 0 || shares.Y < 0 || shares.Z < 0 || depth >= depths[at]) continue;
                depths[at] = depth;
                for (var channel = 0; channel < 4; channel++) pixels[at * 4 + channel] = (byte)(channel < 3 ? shade[channel] : 255);
            }
    }

    static float Side(Vector3 from, Vector3 to, Vector2 point) => GunIcon.Side(new(from.X, from.Y), new(to.X, to.Y), point);
}
