using System.Collections.Concurrent;
using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>The skinned surface of a build, in a near and a far version that share one texture map.</summary>
public sealed class BodyMesh
{
    public readonly Mesh Near, Far;

    /// <summary>The parts by triangle of the near mesh, for those who paint it.</summary>
    internal readonly BodyPart[] Parts;

    static readonly ConcurrentDictionary<Build, Lazy<BodyMesh>> made = [];

    /// <summary>The same object for the same build, made at the first question.</summary>
    public static BodyMesh Of(Build build) => made.GetOrAdd(build, static b => new(() => new BodyMesh(b))).Value;

    BodyMesh(Build build)
    {
        var cage = BodyShape.Make(build);
        var near = cage.Divide(_ => true).Divide(f => f.Part is BodyPart.Head or BodyPart.Trunk || f.Part > BodyPart.Skirt);
        near.Settle();
        Sculpt(near, build, fine: true);
        (Near, Parts) = Finish(near, build, "Body");
        AddExpressions(Near, build);

        cage.Settle();
        Sculpt(cage, build, fine: false);
        Far = Finish(cage, build, "Body, far").mesh;
    }

    // ---- muscles and face

    readonly record struct Bump(Vector3 Place, Vector3 Radius, float Out);

    static void Sculpt(Cage cage, Build build, bool fine)
    {
        var bumps = new List<Bump>();
        void Both(float x, float y, float z, float rx, float ry, float rz, float @out)
        {
            bumps.Add(new(new(x, y, z), new(rx, ry, rz), @out));
            bumps.Add(new(new(-x, y, z), new(rx, ry, rz), @out));
        }
        void Middle(float y, float z, float rx, float ry, float rz, float @out) => bumps.Add(new(new(0, y, z), new(rx, ry, rz), @out));

        var m = build.Muscle;
        // Chest, the groove between its halves, the belly's line and its rows, lats, blades, spine, seat.
        Both(0.092f, 1.375f, 0.115f, 0.066f, 0.044f, 0.05f, 0.017f * m);
        Both(0.075f, 1.305f, 0.118f, 0.06f, 0.014f, 0.04f, -0.006f * m);
        Middle(1.37f, 0.10f, 0.014f, 0.055f, 0.05f, -0.008f * m);
        Middle(1.17f, 0.10f, 0.009f, 0.11f, 0.04f, -0.006f * m);
        Both(0.038f, 1.250f, 0.11f, 0.026f, 0.018f, 0.04f, 0.006f * m);
        Both(0.037f, 1.200f, 0.10f, 0.026f, 0.018f, 0.04f, 0.006f * m);
        Both(0.036f, 1.150f, 0.095f, 0.026f, 0.018f, 0.04f, 0.006f * m);
        Both(0.130f, 1.130f, 0.03f, 0.03f, 0.05f, 0.05f, 0.005f * m);
        Both(0.155f, 1.310f, -0.05f, 0.05f, 0.08f, 0.06f, 0.014f * m);
        Both(0.085f, 1.400f, -0.12f, 0.05f, 0.05f, 0.04f, 0.009f * m);
        Both(0.055f, 1.485f, -0.045f, 0.04f, 0.03f, 0.05f, 0.006f * m);
        Middle(1.24f, -0.11f, 0.014f, 0.17f, 0.04f, -0.010f * m);
        Both(0.072f, 0.930f, -0.11f, 0.05f, 0.06f, 0.05f, 0.010f);
        Middle(0.91f, -0.11f, 0.012f, 0.06f, 0.05f, -0.010f);
        // Thighs, calves, and the arms' front and back as they rest.
        Both(0.105f, 0.690f, 0.085f, 0.035f, 0.11f, 0.04f, 0.007f * m);
        Both(0.062f, 0.560f, 0.060f, 0.020f, 0.035f, 0.03f, 0.005f * m);
        Both(0.095f, 0.500f, 0.068f, 0.022f, 0.022f, 0.03f, 0.005f);
        Both(0.120f, 0.380f, -0.065f, 0.025f, 0.06f, 0.04f, 0.006f * m);
        Both(0.072f, 0.365f, -0.065f, 0.025f, 0.06f, 0.04f, 0.006f * m);
        Both(0.285f, 1.330f, 0.045f, 0.045f, 0.045f, 0.03f, 0.006f * m);
        Both(0.285f, 1.350f, -0.060f, 0.045f, 0.045f, 0.03f, 0.006f * m);
        if (build.Belly > 0) Middle(1.10f, 0.09f, 0.12f, 0.12f, 0.09f, build.Belly);
        if (build.Bust > 0) Both(0.07f, 1.335f, 0.12f, 0.048f, 0.045f, 0.05f, build.Bust);

        var head = bumps.Count;
        if (build.Hair > 0)
        {
            // A cap of hair: crown, back and temples.
            Middle(1.775f, -0.010f, 0.085f, 0.036f, 0.105f, build.Hair);
            Middle(1.700f, -0.095f, 0.085f, 0.070f, 0.050f, build.Hair);
            Both(0.080f, 1.725f, -0.025f, 0.03f, 0.036f, 0.05f, build.Hair * 0.6f);
        }
        if (fine && !build.Clothes.HasFlag(Clothes.Helmet)) Face(bumps);

        var normals = Normals(cage);
        var joint = build.Place(Head);
        var worn = cage.Faces.Where(f => f.Part >= BodyPart.Skirt).SelectMany(f => f.Corners).ToHashSet();
        for (var v = 0; v < normals.Length; v++)
        {
            if (worn.Contains(v)) continue;
            var (vertex, normal) = (cage.Vertices[v], normals[v]);
            var place = vertex.Place;
            var inHead = vertex.Weights[(int)Head] > 0.5f;
            var seen = inHead ? joint + (place - joint) / build.Head : place;
            for (var i = inHead ? head : 0; i < (inHead ? bumps.Count : head); i++)
            {
                var away = (seen - bumps[i].Place) / bumps[i].Radius;
                var near = away.LengthSquared();
                if (near > 6) continue;
                // A face is pushed forward rather than outward: that keeps its features straight.
                var way = inHead && MathF.Abs(bumps[i].Place.X) < 0.06f && bumps[i].Place.Z > 0
                    ? Vector3.Normalize(normal + new Vector3(0, 0, 2)) : normal;
                vertex.Place += way * (bumps[i].Out * MathF.Exp(-near));
            }
            vertex.Place += normal * (Plate(build.Clothes, seen, inHead) +
                build.Trousers * Edge(place.Y - 0.075f) * Maths.Clamp01((0.78f - place.Y) * 4));
            // Soles are flat.
            if (vertex.Place.Y < 0.004f) vertex.Place.Y = MathF.Max(0, vertex.Place.Y * 0.3f);
        }

        // Hard clothes stand off the body, with an edge.
        static float Plate(Clothes worn, Vector3 at, bool head)
        {
            if (head)
                return worn.HasFlag(Clothes.Helmet)
                    ? 0.016f * Edge(at.Y - 1.595f) + 0.010f * Edge(0.017f - MathF.Abs(at.Y - 1.685f)) * Edge(at.Z) : 0;
            if (!worn.HasFlag(Clothes.Vest) || MathF.Abs(at.X) > 0.2f) return 0;
            return 0.020f * Edge(at.Y - 1.20f - 0.25f * MathF.Abs(at.X)) * Edge(1.452f - at.Y) * Edge(0.150f - MathF.Abs(at.X));
        }

        static float Edge(float inside) => Maths.Clamp01(inside / 0.012f + 0.5f);

        void Face(List<Bump> bumps)
        {
            // Brow, sockets, nose, lips, chin, cheekbones, jaw, ears.
            Both(0.028f, 1.700f, 0.092f, 0.022f, 0.009f, 0.03f, 0.004f);
            Both(0.032f, 1.679f, 0.092f, 0.016f, 0.010f, 0.03f, -0.007f);
            Middle(1.676f, 0.097f, 0.0095f, 0.020f, 0.03f, 0.009f);
            Middle(1.655f, 0.100f, 0.0120f, 0.011f, 0.03f, 0.017f);
            Both(0.010f, 1.652f, 0.097f, 0.007f, 0.007f, 0.03f, 0.004f);
            Middle(1.628f, 0.097f, 0.018f, 0.0055f, 0.03f, 0.0045f);
            Middle(1.618f, 0.095f, 0.016f, 0.0050f, 0.03f, 0.0040f);
            Middle(1.597f, 0.090f, 0.018f, 0.011f, 0.03f, 0.007f);
            Both(0.052f, 1.660f, 0.065f, 0.016f, 0.014f, 0.03f, 0.004f);
            Both(0.080f, 1.676f, -0.008f, 0.012f, 0.019f, 0.012f, 0.013f);
            Both(0.078f, 1.655f, -0.002f, 0.010f, 0.012f, 0.009f, 0.007f);
        }
    }

    /// <summary>Blend shapes of the face, full at 100: 0 opens the mouth, 1 smiles.</summary>
    static void AddExpressions(Mesh mesh, Build build)
    {
        var joint = build.Place(Head);
        BlendShape Shape(string name, Func<Vector3, Vector3> move) => new()
        {
            Name = name,
            Offsets = mesh.Vertices.Select(v =>
            {
                var seen = joint + (v - joint) / build.Head;
                return seen.Y > 1.56f && seen.Z > 0.03f ? move(seen) * build.Head : default;
            }).ToArray()
        };
        static float Near(Vector3 at, float x, float y, float wide, float high) =>
            MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

        mesh.BlendShapes.Add(Shape("Mouth Open",
            at => new Vector3(0, -0.015f, -0.003f) * Near(at, 0, 1.604f, 0.034f, 0.016f) * Maths.Clamp01((1.6255f - at.Y) / 0.004f)));
        mesh.BlendShapes.Add(Shape("Smile",
            at => new Vector3(MathF.Sign(at.X) * 0.005f, 0.006f, -0.002f) * Near(at, 0.022f, 1.626f, 0.010f, 0.012f)));
    }

    static Vector3[] Normals(Cage cage)
    {
        var normals = new Vector3[cage.Vertices.Count];
        foreach (var face in cage.Faces)
        {
            Vector3 sum = default, first = cage.Vertices[face.Corners[0]].Place;
            for (var i = 1; i + 1 < face.Corners.Length; i++)
                sum += Vector3.Cross(cage.Vertices[face.Corners[i + 1]].Place - first, cage.Vertices[face.Corners[i]].Place - first);
            foreach (var corner in face.Corners) normals[corner] += sum;
        }
        for (var i = 0; i < normals.Length; i++) normals[i] = normals[i].Normalized;
        return normals;
    }

    // ---- into a mesh

    /// <summary>Each part's place in the texture: left, top, width, height.</summary>
    static readonly Dictionary<BodyPart, Vector4> charts = new()
    {
        [BodyPart.Head] = new(0.00f, 0.00f, 0.56f, 0.42f),
        [BodyPart.Trunk] = new(0.56f, 0.00f, 0.44f, 0.50f),
        [BodyPart.RightLeg] = new(0.00f, 0.42f, 0.25f, 0.58f),
        [BodyPart.LeftLeg] = new(0.25f, 0.42f, 0.25f, 0.58f),
        [BodyPart.RightArm] = new(0.50f, 0.50f, 0.16f, 0.38f),
        [BodyPart.LeftArm] = new(0.66f, 0.50f, 0.16f, 0.38f),
        [BodyPart.RightHand] = new(0.82f, 0.50f, 0.09f, 0.25f),
        [BodyPart.LeftHand] = new(0.91f, 0.50f, 0.09f, 0.25f),
        [BodyPart.Skirt] = new(0.50f, 0.88f, 0.16f, 0.12f),
        [BodyPart.Hair] = new(0.66f, 0.88f, 0.04f, 0.06f),
        [BodyPart.Cap] = new(0.70f, 0.88f, 0.04f, 0.06f),
        [BodyPart.Armour] = new(0.66f, 0.94f, 0.04f, 0.06f),
        [BodyPart.Pack] = new(0.70f, 0.94f, 0.04f, 0.06f),
        [BodyPart.RightFoot] = new(0.82f, 0.75f, 0.18f, 0.125f),
        [BodyPart.LeftFoot] = new(0.82f, 0.875f, 0.18f, 0.125f)
    };

    static (Mesh mesh, BodyPart[] parts) Finish(Cage cage, Build build, string name)
    {
        var normals = Normals(cage);
        var known = new Dictionary<(int, Vector2), int>();
        var vertices = new List<int>();
        var map = new List<Vector2>();
        var triangles = new List<int>();
        var parts = new List<BodyPart>();
        foreach (var face in cage.Faces)
        {
            var chart = charts[face.Part];
            // Corners run against the clock, triangles with it.
            var corners = face.Corners.Select((c, i) => Corner(c, face.Map[i], chart)).Reverse().ToArray();
            var shift = corners.Length == 4 && Length(face, 0, 2) > Length(face, 1, 3) ? 0 : 1;
            if (corners.Length == 4) corners = [.. corners[shift..], .. corners[..shift]];
            for (var i = 1; i + 1 < corners.Length; i++)
            {
                triangles.AddRange([corners[0], corners[i], corners[i + 1]]);
                parts.Add(face.Part);
            }
        }

        float Length(Cage.Face face, int a, int b) =>
            (cage.Vertices[face.Corners[a]].Place - cage.Vertices[face.Corners[b]].Place).LengthSquared();

        int Corner(int corner, Vector2 at, Vector4 chart)
        {
            const float edge = 0.004f;
            at = new(chart.X + edge + at.X * (chart.Z - 2 * edge), chart.Y + edge + at.Y * (chart.W - 2 * edge));
            if (known.TryGetValue((corner, at), out var index)) return index;
            vertices.Add(corner);
            map.Add(at);
            return known[(corner, at)] = vertices.Count - 1;
        }

        var mesh = new Mesh
        {
            Name = name,
            Vertices = vertices.Select(v => cage.Vertices[v].Place).ToArray(),
            Normals = vertices.Select(v => normals[v]).ToArray(),
            TextureCoordinates = map.ToArray(),
            Triangles = triangles.ToArray(),
            BoneWeights = vertices.Select(v => Strongest(cage.Vertices[v].Weights)).ToArray(),
            BindPoses = Enumerable.Range(0, Skeleton.Count).Select(b => Matrix4x4.CreateTranslation(-build.Place((HumanBone)b))).ToArray()
        };
        mesh.Changed();
        return (mesh, parts.ToArray());
    }

    static BoneWeight Strongest(float[] weights)
    {
        Span<(int bone, float weight)> best = stackalloc (int, float)[4];
        best.Clear();
        for (var bone = 0; bone < weights.Length; bone++)
        {
            var entry = (bone, weight: weights[bone]);
            for (var i = 0; i < 4; i++)
                if (entry.weight > best[i].weight) (entry, best[i]) = (best[i], entry);
        }
        var sum = best[0].weight + best[1].weight + best[2].weight + best[3].weight;
        return new(best[0].bone, best[0].weight / sum, best[1].bone, best[1].weight / sum,
            best[2].bone, best[2].weight / sum, best[3].bone, best[3].weight / sum);
    }
}
