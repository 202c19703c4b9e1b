/*
 * Turns a Build into two skinned meshes and keeps them for later calls. Of looks the build up, and
 * the constructor runs at its first use: BodyShape makes a coarse cage, a finer one divided from
 * it becomes the near mesh, and the cage itself the far one. Both are settled, sculpted by
 * BodyRelief and handed to Finish, which cuts the faces into triangles, lays them on the texture
 * charts and binds them to the bones. Last, the near mesh gets its expressions.
 */
using System.Collections.Concurrent;
using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>The skinned surface of a build, in a near and a far version that share one texture map.</summary>
public sealed class BodyMesh
{
    public readonly Mesh Near, Far;

    /// <summary>The parts by triangle of the near mesh, for those who paint it.</summary>
    internal readonly BodyPart[] Parts;

    /// <summary>
    /// Two threads may both run the factory of GetOrAdd, but one Lazy wins and makes the body once
    /// for both. It keeps a failure too: a build whose constructor threw will throw again.
    /// </summary>
    static readonly ConcurrentDictionary<Build, Lazy<BodyMesh>> made = [];

    /// <summary>The same object for the same build, made at the first question.</summary>
    public static BodyMesh Of(Build build) => made.GetOrAdd(build, static b => new(() => new BodyMesh(b))).Value;

    BodyMesh(Build build)
    {
        var cage = BodyShape.Make(build);
        // The second pass refines the head, the trunk and whatever comes after Skirt in BodyPart,
        // so the order of that enum counts. Divide before Settle and Sculpt change the cage below,
        // or the near mesh would carry the coarse relief as well.
        var near = cage.Divide(_ => true).Divide(f => f.Part is BodyPart.Head or BodyPart.Trunk || f.Part > BodyPart.Skirt);
        near.Settle();
        BodyRelief.Sculpt(near, build, fine: true);
        (Near, Parts) = Finish(near, build, "Body");
        AddExpressions(Near, build);

        cage.Settle();
        BodyRelief.Sculpt(cage, build, fine: false);
        Far = Finish(cage, build, "Body, far").mesh;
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
                // Takes the vertex back to a head of size 1, for which the measures of the face
                // are given; the offset is then scaled up again.
                var seen = joint + (v - joint) / build.Head;
                return seen.Y > 1.56f && seen.Z > 0.03f ? move(seen) * build.Head : default;
            }).ToArray()
        };
        static float Near(Vector3 at, float x, float y, float wide, float high) =>
            MathF.Exp(-MathF.Pow((MathF.Abs(at.X) - x) / wide, 2) - MathF.Pow((at.Y - y) / high, 2));

        // The clamp parts the lips. In the middle at 1.618 m it is 1, and the skin drops by 0.015
        // * 0.465, about 7 mm; at 1.628 m it is 0, so the upper lip stays.
        mesh.BlendShapes.Add(Shape("Mouth Open",
            at => new Vector3(0, -0.015f, -0.003f) * Near(at, 0, 1.604f, 0.034f, 0.016f) * Maths.Clamp01((1.6255f - at.Y) / 0.004f)));
        mesh.BlendShapes.Add(Shape("Smile",
            at => new Vector3(MathF.Sign(at.X) * 0.005f, 0.006f, -0.002f) * Near(at, 0.022f, 1.626f, 0.010f, 0.012f)));
    }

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
        var normals = cage.Normals();
        // One vertex for each pair of corner and texture place. A corner on a seam becomes several
        // vertices, which share its normal, so the shading runs on across the seam.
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
            // The fan below cuts a quad from corners[0] to corners[2]. After the reversal that is
            // 3 to 1 without a shift and 2 to 0 with it, so the shorter diagonal is taken.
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
            // A stronger entry takes the slot and the one pushed out moves on. Zero weights never
            // enter, so free slots stay at bone 0, weight 0.
            for (var i = 0; i < 4; i++)
                if (entry.weight > best[i].weight) (entry, best[i]) = (best[i], entry);
        }
        // Makes up for what was dropped: of 0.4, 0.3, 0.2, 0.06 and 0.04 the sum is 0.96, and 0.4
        // becomes 0.417. One weight must be above 0.
        var sum = best[0].weight + best[1].weight + best[2].weight + best[3].weight;
        return new(best[0].bone, best[0].weight / sum, best[1].bone, best[1].weight / sum,
            best[2].bone, best[2].weight / sum, best[3].bone, best[3].weight / sum);
    }
}
