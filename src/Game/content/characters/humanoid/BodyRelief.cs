using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>What stands out of a body's skin or is sunk into it: muscles, the face, hair, and the edges of hard clothes.</summary>
static class BodyRelief
{
    /// <summary>
    /// A soft bump, or a hollow where its height is below 0. Places and sizes are metres on the hero's own body. What stands to the
    /// right of the middle stands to the left of it too.
    /// </summary>
    readonly record struct Bump(string Name, Vector3 At, Vector3 Size, float Height);

    /// <summary>These stand out as far as the build is muscular.</summary>
    static readonly Bump[] muscles =
    [
        new("Chest", new(0.092f, 1.375f, 0.115f), new(0.066f, 0.044f, 0.05f), 0.017f),
        new("Below the chest", new(0.075f, 1.305f, 0.118f), new(0.06f, 0.014f, 0.04f), -0.006f),
        new("Between the chest's halves", new(0, 1.37f, 0.10f), new(0.014f, 0.055f, 0.05f), -0.008f),
        new("Down the belly", new(0, 1.17f, 0.10f), new(0.009f, 0.11f, 0.04f), -0.006f),
        new("Belly, upper row", new(0.038f, 1.250f, 0.11f), new(0.026f, 0.018f, 0.04f), 0.006f),
        new("Belly, middle row", new(0.037f, 1.200f, 0.10f), new(0.026f, 0.018f, 0.04f), 0.006f),
        new("Belly, lower row", new(0.036f, 1.150f, 0.095f), new(0.026f, 0.018f, 0.04f), 0.006f),
        new("Flank", new(0.130f, 1.130f, 0.03f), new(0.03f, 0.05f, 0.05f), 0.005f),
        new("Side of the back", new(0.155f, 1.310f, -0.05f), new(0.05f, 0.08f, 0.06f), 0.014f),
        new("Shoulder blade", new(0.085f, 1.400f, -0.12f), new(0.05f, 0.05f, 0.04f), 0.009f),
        new("Beside the neck", new(0.055f, 1.485f, -0.045f), new(0.04f, 0.03f, 0.05f), 0.006f),
        new("Along the spine", new(0, 1.24f, -0.11f), new(0.014f, 0.17f, 0.04f), -0.010f),
        new("Front of the thigh", new(0.105f, 0.690f, 0.085f), new(0.035f, 0.11f, 0.04f), 0.007f),
        new("Inside above the knee", new(0.062f, 0.560f, 0.060f), new(0.020f, 0.035f, 0.03f), 0.005f),
        new("Calf, outside", new(0.120f, 0.380f, -0.065f), new(0.025f, 0.06f, 0.04f), 0.006f),
        new("Calf, inside", new(0.072f, 0.365f, -0.065f), new(0.025f, 0.06f, 0.04f), 0.006f),
        new("Front of the upper arm", new(0.285f, 1.330f, 0.045f), new(0.045f, 0.045f, 0.03f), 0.006f),
        new("Back of the upper arm", new(0.285f, 1.350f, -0.060f), new(0.045f, 0.045f, 0.03f), 0.006f)
    ];

    static readonly Bump[] everybody =
    [
        new("Seat", new(0.072f, 0.930f, -0.11f), new(0.05f, 0.06f, 0.05f), 0.010f),
        new("Between the seat's halves", new(0, 0.91f, -0.11f), new(0.012f, 0.06f, 0.05f), -0.010f),
        new("Knee", new(0.095f, 0.500f, 0.068f), new(0.022f, 0.022f, 0.03f), 0.005f)
    ];

    static readonly Bump[] face =
    [
        new("Brow", new(0.028f, 1.700f, 0.092f), new(0.022f, 0.009f, 0.03f), 0.004f),
        new("Eye socket", new(0.032f, 1.679f, 0.092f), new(0.016f, 0.010f, 0.03f), -0.007f),
        new("Bridge of the nose", new(0, 1.676f, 0.097f), new(0.0095f, 0.020f, 0.03f), 0.009f),
        new("Tip of the nose", new(0, 1.655f, 0.100f), new(0.0120f, 0.011f, 0.03f), 0.017f),
        new("Nostril", new(0.010f, 1.652f, 0.097f), new(0.007f, 0.007f, 0.03f), 0.004f),
        new("Upper lip", new(0, 1.628f, 0.097f), new(0.018f, 0.0055f, 0.03f), 0.0045f),
        new("Lower lip", new(0, 1.618f, 0.095f), new(0.016f, 0.0050f, 0.03f), 0.0040f),
        new("Chin", new(0, 1.597f, 0.090f), new(0.018f, 0.011f, 0.03f), 0.007f),
        new("Cheekbone", new(0.052f, 1.660f, 0.065f), new(0.016f, 0.014f, 0.03f), 0.004f),
        new("Ear", new(0.080f, 1.676f, -0.008f), new(0.012f, 0.019f, 0.012f), 0.013f),
        new("Earlobe", new(0.078f, 1.655f, -0.002f), new(0.010f, 0.012f, 0.009f), 0.007f)
    ];

    static IEnumerable<Bump> Body(Build build) =>
    [
        .. muscles.Select(m => m with { Height = m.Height * build.Muscle }),
        .. everybody,
        new("Big belly", new(0, 1.10f, 0.09f), new(0.12f, 0.12f, 0.09f), build.Belly),
        new("Breast", new(0.07f, 1.335f, 0.12f), new(0.048f, 0.045f, 0.05f), build.Bust)
    ];

    static IEnumerable<Bump> Hair(Build build) =>
    [
        new("Crown", new(0, 1.775f, -0.010f), new(0.085f, 0.036f, 0.105f), build.Hair),
        new("Back of the head", new(0, 1.700f, -0.095f), new(0.085f, 0.070f, 0.050f), build.Hair),
        new("Temple", new(0.080f, 1.725f, -0.025f), new(0.03f, 0.036f, 0.05f), build.Hair * 0.6f)
    ];

    static Bump[] OnBothSides(IEnumerable<Bump> bumps) => bumps.Where(b => b.Height != 0)
        .SelectMany(b => b.At.X == 0 ? [b] : new[] { b, b with { At = b.At with { X = -b.At.X } } }).ToArray();

    /// <summary>Moves the corners of the skin to where the relief has them. Only a fine surface has room for a face.</summary>
    public static void Sculpt(Cage cage, Build build, bool fine)
    {
        var hasFace = fine && !build.Clothes.HasFlag(Clothes.Helmet);
        var body = OnBothSides(Body(build));
        var head = OnBothSides(hasFace ? Hair(build).Concat(face) : Hair(build));

        var normals = cage.Normals();
        var neck = build.Place(Head);
        var worn = cage.Faces.Where(f => f.Part >= BodyPart.Skirt).SelectMany(f => f.Corners).ToHashSet();
        for (var v = 0; v < normals.Length; v++)
        {
            if (worn.Contains(v)) continue;
            var (vertex, normal) = (cage.Vertices[v], normals[v]);
            var ofHead = vertex.Weights[(int)Head] > 0.5f;
            var rest = vertex.Place;
            var onHero = ofHead ? neck + (rest - neck) / build.Head : rest;

            foreach (var bump in ofHead ? head : body)
                vertex.Place += Way(bump, normal, ofHead) * HeightAt(onHero, bump);
            vertex.Place += normal * (ofHead ? Helmet(build.Clothes, onHero) : Vest(build.Clothes, onHero) + Trousers(build, rest));
            FlattenSole(ref vertex.Place);
        }
    }

    static float HeightAt(Vector3 place, Bump bump)
    {
        var away = ((place - bump.At) / bump.Size).LengthSquared();
        return away > 6 ? 0 : bump.Height * MathF.Exp(-away);
    }

    /// <summary>A face is pushed forward rather than outward: that keeps its features straight.</summary>
    static Vector3 Way(Bump bump, Vector3 normal, bool ofHead) =>
        ofHead && MathF.Abs(bump.At.X) < 0.06f && bump.At.Z > 0 ? Vector3.Normalize(normal + new Vector3(0, 0, 2)) : normal;

    /// <summary>Its rim, and the one above the eyes.</summary>
    static float Helmet(Clothes worn, Vector3 at) => worn.HasFlag(Clothes.Helmet)
        ? 0.016f * Edge(at.Y - 1.595f) + 0.010f * Edge(0.017f - MathF.Abs(at.Y - 1.685f)) * Edge(at.Z) : 0;

    static float Vest(Clothes worn, Vector3 at) => worn.HasFlag(Clothes.Vest) && MathF.Abs(at.X) <= 0.2f
        ? 0.020f * Edge(at.Y - 1.20f - 0.25f * MathF.Abs(at.X)) * Edge(1.452f - at.Y) * Edge(0.150f - MathF.Abs(at.X)) : 0;

    /// <summary>They stand off the shins, end above the ankle and lie close at the thigh.</summary>
    static float Trousers(Build build, Vector3 at) => build.Trousers * Edge(at.Y - 0.075f) * Maths.Clamp01((0.78f - at.Y) * 4);

    /// <summary>Goes from 0 to 1 within 12 mm around an edge of hard clothes.</summary>
    static float Edge(float inside) => Maths.Clamp01(inside / 0.012f + 0.5f);

    static void FlattenSole(ref Vector3 place)
    {
        if (place.Y < 0.004f) place.Y = MathF.Max(0, place.Y * 0.3f);
    }
}
