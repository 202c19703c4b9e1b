/*
 * Builds the one mesh that all beasts share, as closed tubes laid round the skeleton at rest. Make
 * adds the parts one after another, and every shape, a Knob and a Spike too, ends in Tube, which
 * alone appends to points, colors, weights and triangles. The first three lists therefore stay
 * equally long, and triangles holds indices into them. Rings name the bones that carry them by
 * their index in BeastBones, so the mesh must be worn with the bones in that order.
 */
using static Game.Content.BeastBones;

namespace Game.Content;

/// <summary>The beast's look: a great night-blue cat with a pale throat, ember stripes and a mane like flames.</summary>
public sealed class BeastSkin
{
    const int Around = 18, Between = 5;

    static readonly Color coat = Color.Hex(0x34427A), shade = Color.Hex(0x222A52), pale = Color.Hex(0xDDD6C8);
    static readonly Color ember = Color.Hex(0xF2762E), flame = Color.Hex(0xFFC04A), ivory = Color.Hex(0xFFF6E2);

    /// <summary>A cut through a limb: its middle, half its width and height, and the bone that carries it.</summary>
    readonly record struct Ring(Vector3 Middle, float Wide, float High, int Bone);

    /// <summary>The colour at a point, given how much the skin there faces up.</summary>
    delegate Color Markings(Vector3 point, float up);

    readonly List<Vector3> points = [];
    readonly List<Color> colors = [];
    readonly List<BoneWeight> weights = [];
    readonly List<int> triangles = [];

    static Mesh made;

    public static Mesh Mesh => made ? made : made = new BeastSkin().Make();

    Mesh Make()
    {
        AddTrunk();
        AddHead();
        AddMane();
        AddTail();
        foreach (var leg in Legs) AddLeg(leg);

        // At rest no bone is turned, so a bind pose has only to take the bone's place off again.
        var mesh = new Mesh
        {
            Name = "Beast",
            Vertices = [.. points],
            Colors = [.. colors],
            BoneWeights = [.. weights],
            Triangles = [.. triangles],
            TextureCoordinates = new Vector2[points.Count],
            BindPoses = [.. All.Select(bone => Matrix4x4.CreateTranslation(-bone.Place))]
        };
        mesh.RecalculateNormals();
        mesh.Changed();
        return mesh;
    }

    static Ring Cut(float y, float z, float wide, float high, int bone) => new(new(0, y, z), wide, high, bone);

    static Color Fur(Vector3 point, float up)
    {
        // A stripe shows only where this value is above 0.62. The second term lowers it by 2.4 for
        // each metre below 0.95, so under about 0.79 m no stripe is left, and the lower flanks
        // stay plain.
        var stripe = MathF.Sin(point.Z * 21 + point.Y * 7) - (0.95f - point.Y) * 2.4f;
        var flank = Color.Lerp(coat, shade, Maths.InverseLerp(0.5f, 1, up));
        if (point.Z is > -0.78f and < 0.12f) flank = Color.Lerp(flank, ember, Maths.InverseLerp(0.62f, 0.8f, stripe));
        return Color.Lerp(flank, pale, Maths.InverseLerp(-0.45f, -0.75f, up));
    }

    /// <summary>
    /// The rings go from tail to head. Tube takes its up from that direction, and in the opposite
    /// order Fur would paint the pale belly on the back. Sizes of 0 close both ends.
    /// </summary>
    void AddTrunk() => Tube(Fur,
        Cut(0.9f, -0.9f, 0, 0, Pelvis), Cut(0.88f, -0.84f, 0.13f, 0.13f, Pelvis), Cut(0.86f, -0.66f, 0.19f, 0.19f, Pelvis),
        Cut(0.86f, -0.36f, 0.165f, 0.165f, Loin), Cut(0.81f, -0.04f, 0.22f, 0.255f, Ribs), Cut(0.82f, 0.24f, 0.245f, 0.3f, Ribs),
        Cut(0.95f, 0.5f, 0.19f, 0.23f, Neck), Cut(1.1f, 0.7f, 0.15f, 0.16f, Skull), Cut(1.16f, 0.8f, 0, 0, Skull));

    void AddHead()
    {
        static Color Face(Vector3 point, float up) => Color.Lerp(coat, pale, Maths.InverseLerp(1.15f, 1.11f, point.Y));
        Tube(Face, Cut(1.17f, 0.64f, 0, 0, Skull), Cut(1.17f, 0.7f, 0.13f, 0.125f, Skull), Cut(1.17f, 0.82f, 0.165f, 0.14f, Skull),
            Cut(1.16f, 0.94f, 0.115f, 0.095f, Skull), Cut(1.135f, 1.06f, 0.082f, 0.06f, Skull), Cut(1.13f, 1.11f, 0, 0, Skull));
        // The jaw is carried by its own bone alone and shares no ring with the skull, so it can
        // open without pulling the face along.
        Tube((_, _) => pale, Cut(1.07f, 0.78f, 0, 0, Jaw), Cut(1.06f, 0.84f, 0.1f, 0.05f, Jaw), Cut(1.055f, 1.02f, 0.06f, 0.03f, Jaw),
            Cut(1.06f, 1.06f, 0, 0, Jaw));
        Knob(new(0, 1.16f, 1.095f), new(0.036f, 0.024f, 0.026f), Color.Hex(0x14141C), Skull);

        foreach (var side in new[] { -1f, 1f })
        {
            Knob(new(side * 0.083f, 1.215f, 0.945f), new(0.028f, 0.018f, 0.036f), flame, Skull);
            Knob(new(side * 0.09f, 1.217f, 0.966f), new(0.008f, 0.016f, 0.013f), shade, Skull);
            Spike(new(side * 0.04f, 1.225f, 0.98f), new(side * 0.15f, 1.29f, 0.84f), 0.022f, shade, shade, Skull);
            Spike(new(side * 0.1f, 1.25f, 0.78f), new(side * 0.17f, 1.46f, 0.7f), 0.06f, coat, ember, Skull);
            Spike(new(side * 0.055f, 1.1f, 1.04f), new(side * 0.06f, 1.0f, 1.035f), 0.015f, ivory, ivory, Skull);
            Spike(new(side * 0.11f, 1.11f, 0.85f), new(side * 0.26f, 1.06f, 0.68f), 0.06f, pale, ivory, Skull);
        }
    }

    void AddMane()
    {
        (Ring ring, float length)[] rows =
        [
            (Cut(1.15f, 0.72f, 0.12f, 0.12f, Skull), 0.26f), (Cut(1.06f, 0.62f, 0.14f, 0.15f, Neck), 0.34f),
            (Cut(0.97f, 0.5f, 0.16f, 0.19f, Neck), 0.36f), (Cut(0.88f, 0.36f, 0.18f, 0.22f, Ribs), 0.3f)
        ];
        // Every other row starts half a tuft later and has six tufts instead of seven, so they
        // stand in the gaps of the row before.
        foreach (var (row, (ring, length)) in rows.Index())
            for (var tuft = -3 + row % 2 * 0.5f; tuft <= 3; tuft++)
            {
                // The angle counts from the top, where tuft is 0. The sides reach 3 * 0.6 = 1.8
                // rad in the first row but only 2.5 * 0.33 = 0.83 in the last, so the mane narrows
                // towards the back.
                var (sin, cos) = MathF.SinCos(tuft * (0.6f - row * 0.09f));
                var root = ring.Middle + new Vector3(sin * ring.Wide, cos * ring.High, 0);
                Spike(root, root + new Vector3(sin * 0.5f, cos * 0.55f, -0.8f) * length, 0.07f, ember, flame, ring.Bone);
            }

        // it runs out along the spine
        for (var i = 0; i < 4; i++)
        {
            var root = new Vector3(0, 1.06f - i * 0.022f, 0.16f - i * 0.15f);
            Spike(root, root + new Vector3(0, 0.15f - i * 0.025f, -0.17f), 0.055f - i * 0.006f, ember, flame, i < 2 ? Ribs : Loin);
        }
    }

    void AddTail()
    {
        const int tip = Tail + TailBones - 1;
        static Color Rings(Vector3 point, float up) =>
            Color.Lerp(Color.Lerp(coat, ember, Maths.InverseLerp(-1.56f, -1.64f, point.Z)), flame,
            Maths.InverseLerp(-1.72f, -1.95f, point.Z));
        Tube(Rings, Cut(0.91f, -2.02f, 0, 0, tip), Cut(0.91f, -1.88f, 0.045f, 0.055f, tip), Cut(0.91f, -1.72f, 0.075f, 0.09f, tip),
            Cut(0.91f, -1.52f, 0.036f, 0.036f, Tail + 2), Cut(0.92f, -1.22f, 0.042f, 0.042f, Tail + 1),
            Cut(0.94f, -0.96f, 0.052f, 0.052f, Tail),
            Cut(0.94f, -0.76f, 0.08f, 0.08f, Pelvis));
    }

    void AddLeg(Leg leg)
    {
        static Color Socks(Vector3 point, float up) => Color.Lerp(shade, coat, Maths.InverseLerp(0.15f, 0.5f, point.Y));
        // The value down runs from one joint to the next but may lie outside 0 to 1: -0.6 starts
        // the front leg at 0.86 + 0.6 * 0.3 = 1.04 m, above its joint. The bone is given apart
        // from the joint, since the far end of the foot already moves with the paw.
        Ring At(int joint, float down, float wide, float deep, int bone) =>
            new(Vector3.Lerp(Place(leg.Top + joint), Place(leg.Top + joint + 1), down), wide, deep, leg.Top + bone);

        var thigh = leg.Front ? 0.145f : 0.19f;
        Tube(Socks, At(0, -0.6f, 0, 0, 0), At(0, -0.35f, 0.07f, thigh * 0.7f, 0), At(0, 0.2f, 0.105f, thigh, 0),
            At(0, 0.85f, 0.08f, 0.105f, 0),
            At(1, 0.3f, 0.068f, 0.08f, 1), At(1, 0.85f, 0.048f, 0.052f, 1), At(2, 0.25f, 0.05f, 0.054f, 2), At(2, 1, 0.056f, 0.056f, 3));

        var paw = Place(leg.Top + 3);
        // The sole just touches the ground at rest: 0.06 - 0.005 - 0.055 = 0.
        Knob(paw + new Vector3(0, -0.005f, 0.035f), new(0.08f, 0.055f, 0.115f), shade, leg.Top + 3);
        for (var claw = -1; claw <= 1; claw++)
            Spike(paw + new Vector3(claw * 0.04f, -0.01f, 0.11f), paw + new Vector3(claw * 0.052f, -0.05f, 0.19f), 0.018f, ivory,
                ivory, leg.Top + 3);
    }

    // ---- shapes

    void Knob(Vector3 middle, Vector3 radii, Color color, int bone) => Tube((_, _) => color, between: 2,
        [.. new[] { -1, -0.7f, 0, 0.7f, 1 }.Select(along => new Ring(middle + new Vector3(0, 0, along * radii.Z),
            radii.X * MathF.Sqrt(1 - along * along), radii.Y * MathF.Sqrt(1 - along * along), bone))]);

    /// <summary>
    /// The first colour holds up to 0.45 of the length, where the middle ring lies too, and then
    /// fades into the second. Root and tip must differ, or the share divides by zero.
    /// </summary>
    void Spike(Vector3 root, Vector3 tip, float radius, Color from, Color to, int bone) => Tube(
        (point, _) => Color.Lerp(from, to, Maths.InverseLerp(0.45f, 1, Vector3.Distance(point, root) / Vector3.Distance(tip, root))),
        between: 1,
        [new(root, radius, radius, bone), new(Vector3.Lerp(root, tip, 0.45f), radius * 0.8f, radius * 0.8f, bone), new(tip, 0, 0, bone)]);

    void Tube(Markings markings, params Ring[] rings) => Tube(markings, Between, rings);

    /// <summary>A smooth skin through the rings; between two of them it belongs to both their bones.</summary>
    void Tube(Markings markings, int between, Ring[] rings)
    {
        var times = Enumerable.Range(0, rings.Length).Select(i => (float)i).ToArray();
        var middles = Array.ConvertAll(rings, ring => ring.Middle);
        var sizes = Array.ConvertAll(rings, ring => new Vector3(ring.Wide, ring.High, 0));
        // The trunk's 9 rings make last 8 * 5 = 40, so it gets 41 rows of 18 points.
        var (first, last) = (points.Count, (rings.Length - 1) * between);

        for (var row = 0; row <= last; row++)
        {
            var time = (float)row / between;
            // In the last row, time is the number of the last ring, which has no next one. The
            // limit keeps the last pair, with weights 0 and 1.
            var from = Math.Min((int)time, rings.Length - 2);
            var along = Smooth.Through(times, middles, time + 0.3f) - Smooth.Through(times, middles, time - 0.3f);
            // Sideways is x, made square to the tube's direction, so the rows don't twist along a
            // limb. A tube that ran straight along x would have no right.
            var right = Maths.ProjectOnPlane(Vector3.Right, along).Normalized;
            var up = Vector3.Cross(along.Normalized, right);
            var (middle, size) = (Smooth.Through(times, middles, time), Smooth.Through(times, sizes, time));

            for (var i = 0; i < Around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
                // The least size of 1 mm keeps the points of a closed end apart, so its triangles
                // have an area to take a normal from.
                points.Add(middle + right * sin * MathF.Max(size.X, 0.001f) + up * cos * MathF.Max(size.Y, 0.001f));
                colors.Add(markings(points[^1], cos));
                weights.Add(new(rings[from].Bone, from + 1 - time, rings[from + 1].Bone, time - from));

                // After the 18th point, i + 1 wraps round to the first, which closes the tube
                // without doubled points.
                int here = first + row * Around + i, next = first + row * Around + (i + 1) % Around;
                if (row < last) triangles.AddRange([here, here + Around, next + Around, here, next + Around, next]);
            }
        }
    }
}
