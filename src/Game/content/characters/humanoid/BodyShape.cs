/*
 * Builds the coarse cage of a body from the measures of a Build. Make runs the steps in a fixed
 * order: Trunk stacks rings of twelve corners from crown to groin and leaves gaps at the
 * shoulders, then Arm and Leg grow from the trunk's own corners on each side, and Dress adds the
 * clothes. Pieces are joined by sharing corner indices in the one cage, so the skin has no cracks
 * between trunk and limbs. Limbs are described for the right side; the field side, 1 or -1,
 * mirrors them and must be set before anything that uses Of, Part, Ring or Face. An instance
 * serves for one body, since its rows and cage only grow.
 */
using static Engine.HumanBone;

namespace Game.Humanoid;

/// <summary>The coarse surface of a body: rings of corners around its parts, with more of them where it bends.</summary>
sealed partial class BodyShape
{
    readonly Cage cage = new();
    readonly Build build;

    // The side being made, and where its limb goes.
    float side;
    /// <summary>
    /// Mirroring X turns a face inside out; Face asks this to know when to turn it back.
    /// </summary>
    bool Flipped => side < 0;

    BodyShape(Build build) => this.build = build;

    public static Cage Make(Build build)
    {
        var shape = new BodyShape(build);
        shape.Make();
        return shape.cage;
    }

    void Make()
    {
        // Has to come first: the limbs take their first ring from its rows. It doesn't depend on
        // side, which is still 0 here.
        Trunk();
        // Shared by both legs, as are the middle corners in front and behind, so the two limbs
        // close the groin between them.
        var crotch = cage.Add(new(0, 0.845f, -0.005f), (Hips, 1));
        for (side = 1; side >= -1; side -= 2)
        {
            // Seven corners of a row from the front over one side to the back. On the right these
            // are columns 0 to 6, on the left 0, 11, 10, 9, 8, 7, 6, so index 3 is the outermost
            // on either side.
            int[] Half(int row) => Enumerable.Range(0, 7).Select(i => rows[row][side > 0 ? i : (12 - i) % 12]).ToArray();
            int[] top = Half(shoulderRow), middle = Half(shoulderRow + 1), bottom = Half(shoulderRow + 2);
            // The rim of the shoulder gap, in the order of an arm's ring: 0 on top, 2 behind, 4
            // below, 6 in front. Join pairs corners by index, so another start or direction would
            // twist the sleeve of faces.
            Arm([top[3], top[4], middle[4], bottom[4], bottom[3], bottom[2], middle[2], top[2]]);
            // Again eight corners in the order of the limb's ring: from the front middle around
            // the outside to the back middle, and the crotch last, on the inside.
            Leg([.. Half(rows.Count - 1), crotch]);
        }
        // The loop leaves side at -3, so Dress sets it anew before it makes anything.
        Dress();
    }

    // ---- head and trunk

    /// <summary>From the crown down to the groin, each with its place on the texture of its part.</summary>
    readonly List<int[]> rows = [];
    /// <summary>
    /// Runs in step with rows: map[i] is the texture place of rows[i]. Add to both through Add, or
    /// JoinRows pairs them wrongly.
    /// </summary>
    readonly List<(BodyPart Part, float At)> map = [];

    /// <summary>The first of the three that leave room for an arm on each side.</summary>
    int shoulderRow;

    /// <summary>
    /// The rows must be added from top to bottom, because JoinRows ties each to the one before it
    /// and Make takes the last one for the legs. Closing and joining come after, when the rows are
    /// there.
    /// </summary>
    void Trunk()
    {
        AddSkull();
        AddNeck();
        AddShoulders();
        AddWaist();
        AddSeat();
        CloseCrown();
        JoinRows();
    }

    void Add(BodyPart part, float at, int[] row)
    {
        rows.Add(row);
        map.Add((part, at));
    }

    /// <summary>Half a ring from the front over the right to the back, as told corner by corner or by an oval.</summary>
    int[] Row(Vector3[] rightSide, params (HumanBone, float)[] skin)
    {
        var ring = new int[12];
        for (var i = 0; i < 12; i++)
        {
            // Needs seven corners. Those after the sixth come back along the same side with X
            // negated: ring corner 9 is rightSide[3] mirrored. Corners 0 and 6 are not mirrored
            // and should lie at X = 0.
            var place = rightSide[i <= 6 ? i : 12 - i];
            if (i > 6) place.X = -place.X;
            ring[i] = cage.Add(place, skin);
        }
        return ring;
    }

    /// <summary>
    /// Seven corners of half an oval, from front to back. An exponent of 1 gives a plain ellipse;
    /// below 1 it pushes the slanting corners outwards, towards a box. Front and back are Z places,
    /// not radii, so the oval need not be centred on the axis.
    /// </summary>
    static Vector3[] Oval(float y, float width, float front, float back, float square = 1, float tilt = 0)
    {
        var rightSide = new Vector3[7];
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            // A negative number to a broken power is NaN, and the sine of nearly pi can fall just
            // below 0, hence the absolute value.
            sin = MathF.Pow(MathF.Abs(sin), square);
            // The sign is put back after the power. At i = 3 the cosine is a tiny leftover instead
            // of 0; rounding makes its sign 0, so the side corner lies exactly midway between
            // front and back.
            cos = MathF.Sign(MathF.Round(cos, 4)) * MathF.Pow(MathF.Abs(cos), square);
            // Rounding takes a little off: give it beforehand.
            var z = (front + back) / 2 + (front - back) / 2 * cos * 1.045f;
            rightSide[i] = new(sin * width * 1.045f, y + tilt * cos, z);
        }
        return rightSide;
    }

    /// <summary>Ovals about the joint of the head. All but the place on the texture are metres; the tilt raises the front.</summary>
    static readonly (float At, float Y, float Width, float Front, float Back, float Tilt)[] skull =
    [
        (0.02f, 1.802f, 0.030f, 0.030f, -0.050f, 0),
        (0.10f, 1.787f, 0.058f, 0.062f, -0.078f, 0),
        (0.22f, 1.752f, 0.075f, 0.088f, -0.094f, 0),
        (0.34f, 1.715f, 0.078f, 0.096f, -0.097f, 0),
        (0.44f, 1.688f, 0.0765f, 0.093f, -0.095f, 0),
        (0.54f, 1.662f, 0.0745f, 0.094f, -0.088f, 0),
        (0.65f, 1.634f, 0.070f, 0.093f, -0.076f, -0.004f),
        (0.76f, 1.608f, 0.0625f, 0.089f, -0.066f, -0.012f),
        (0.84f, 1.588f, 0.050f, 0.070f, -0.060f, -0.014f),
    ];

    void AddSkull()
    {
        foreach (var (at, y, width, front, back, tilt) in skull)
            Add(BodyPart.Head, at, Row(Array.ConvertAll(Oval(y, width, front, back, 0.93f, tilt), OnHead), (Head, 1)));
        // The last skull row gives a little to the neck, so the jaw bends softly into it. This
        // counts on AddNeck not having added its rows yet.
        foreach (var corner in rows[^1]) Skin(corner, (Head, 0.85f), (Neck, 0.15f));
    }

    /// <summary>A big head is big about its joint.</summary>
    Vector3 OnHead(Vector3 place)
    {
        // With build.Head at 1.2 a corner 0.10 m above the joint goes to 0.12 m. BodyRelief.Sculpt
        // and BodyMesh.AddExpressions undo just this scaling to find places on the face, so change
        // it there as well.
        var joint = build.Place(Head);
        return joint + (place - joint) * build.Head;
    }

    void AddNeck()
    {
        var neck = build.Neck;
        // Still part of the head's texture; the next row begins the trunk's. The bone weights pass
        // from head to neck to upper chest over these three rows.
        Add(BodyPart.Head, 0.92f, Row(Oval(1.562f, 0.056f * neck, 0.034f * neck, -0.066f * neck, 1, -0.010f),
            (Head, 0.35f), (Neck, 0.65f)));
        Add(BodyPart.Trunk, 0.00f, Row(Oval(1.528f, 0.059f * neck, 0.030f * neck, -0.072f * neck, 1, -0.012f),
            (Neck, 0.85f), (UpperChest, 0.15f)));
        // Only the width follows the neck here. The depth is fixed, as this row already leads into
        // the shoulders.
        Add(BodyPart.Trunk, 0.06f, Row(Oval(1.503f, 0.090f * neck, 0.040f, -0.084f, 1, -0.018f), (Neck, 0.3f), (UpperChest, 0.7f)));
    }

    /// <summary>Here the sides belong to the arms as well.</summary>
    void AddShoulders()
    {
        // Taken before the three rows are added, so it is the index of the first. With nine skull
        // rows and three of the neck it is 12.
        shoulderRow = rows.Count;
        Add(BodyPart.Trunk, 0.14f, Shoulder([
            new(0, 1.435f, 0.068f), new(0.082f, 1.462f, 0.064f), new(0.150f, 1.474f, 0.040f), new(0.172f, 1.497f, -0.012f),
            new(0.154f, 1.482f, -0.068f), new(0.084f, 1.482f, -0.096f), new(0, 1.482f, -0.092f)], arm: 0.55f));
        Add(BodyPart.Trunk, 0.28f, Shoulder([
            new(0, 1.385f, 0.090f), new(0.085f, 1.392f, 0.104f), new(0.160f, 1.395f, 0.066f), new(0.180f, 1.40f, -0.012f),
            new(0.166f, 1.395f, -0.088f), new(0.085f, 1.392f, -0.120f), new(0, 1.395f, -0.110f)], arm: 0.5f));
        Add(BodyPart.Trunk, 0.42f, Shoulder([
            new(0, 1.318f, 0.104f), new(0.092f, 1.312f, 0.124f), new(0.158f, 1.322f, 0.076f), new(0.178f, 1.335f, -0.012f),
            new(0.160f, 1.320f, -0.088f), new(0.085f, 1.312f, -0.122f), new(0, 1.312f, -0.108f)], arm: 0.28f));
    }

    /// <param name="arm">The share that the arm has at its side.</param>
    int[] Shoulder(Vector3[] rightSide, float arm)
    {
        for (var i = 0; i < rightSide.Length; i++)
        {
            // The widening grows with the distance from the middle: with build.Shoulders at 1.1 a
            // corner at 0.085 m moves by 5 percent, one at 0.17 m by 10. Lerp does not clamp, so
            // corners further out get slightly more than the full factor.
            var wide = i is 0 or 6 ? 1 : float.Lerp(1, build.Shoulders, rightSide[i].X / 0.17f);
            rightSide[i] *= new Vector3(wide, 1, build.Chest);
        }
        var ring = Row(rightSide, (UpperChest, 1));
        for (var i = 0; i < 12; i++)
        {
            var column = i <= 6 ? i : 12 - i;
            // The arm pulls hardest at the side column, less at the two beside it, and not at all
            // towards the breastbone and spine.
            var share = column is 3 ? 1 : column is 2 or 4 ? 0.62f : 0;
            var clavicle = column is 3 ? 0.25f : column is 2 or 4 ? 0.2f : column is 1 or 5 ? 0.12f : 0;
            var first = i <= 6 ? 1 : 0;
            // The three shares add up to 1. At the side of the top row, with arm 0.55, the
            // clavicle has 0.25, the deltoid 0.55 and the upper chest what is left, 0.20. Adding
            // first to a left bone relies on its right twin being the next number.
            Skin(ring[i], (UpperChest, 1 - clavicle - share * arm), (LeftShoulder + first, clavicle),
                (Skeleton.LeftDeltoid + first, share * arm));
        }
        return ring;
    }

    void AddWaist()
    {
        var (chest, waist, hips) = (build.Chest, build.Waist, build.Hips);
        Add(BodyPart.Trunk, 0.55f,
            Row(Oval(1.245f, 0.166f * chest, 0.106f * chest, -0.112f * chest, 0.9f), (UpperChest, 0.35f), (Chest, 0.65f)));
        Add(BodyPart.Trunk, 0.68f,
            Row(Oval(1.170f, 0.144f * waist, 0.092f * waist, -0.094f * waist, 0.9f), (Chest, 0.55f), (Spine, 0.45f)));
        Add(BodyPart.Trunk, 0.80f, Row(Oval(1.090f, 0.131f * waist, 0.084f * waist, -0.084f * waist, 0.9f), (Spine, 0.65f), (Hips, 0.35f)));
        // The front follows the waist and the back the hips, so belly and seat can differ in one
        // ring.
        Add(BodyPart.Trunk, 0.90f, Row(Oval(1.010f, 0.149f * hips, 0.086f * waist, -0.102f * hips, 0.88f), (Hips, 1)));
    }

    /// <summary>The groin rises to the sides, the seat hangs.</summary>
    void AddSeat()
    {
        Vector3[] seat =
        [
            new(0, 0.905f, 0.080f), new(0.066f, 0.915f, 0.092f), new(0.132f, 0.945f, 0.064f), new(0.164f, 0.945f, -0.010f),
            new(0.152f, 0.915f, -0.090f), new(0.080f, 0.885f, -0.128f), new(0, 0.900f, -0.100f),
        ];
        // Width and depth grow with the hips but the height does not, so the row still meets the
        // thighs, whose heights are fixed.
        var last = Row(Array.ConvertAll(seat, place => new Vector3(place.X * build.Hips, place.Y, place.Z * build.Hips)), (Hips, 1));
        for (var i = 0; i < 12; i++)
        {
            // Out to the sides the thighs take part.
            var share = new[] { 0, 0.18f, 0.3f, 0.32f, 0.35f, 0.25f, 0 }[i <= 6 ? i : 12 - i];
            // In the middle, columns 0 and 6, the share is 0, so it makes no difference that
            // column 6 and column 0 name the right thigh.
            Skin(last[i], (Hips, 1 - share), (i <= 6 ? RightUpperLeg : LeftUpperLeg, share));
        }
        // Must stay the last row: Make takes it by rows.Count - 1 as the rim of both legs.
        Add(BodyPart.Trunk, 1, last);
    }

    /// <summary>Quads around a point.</summary>
    void CloseCrown()
    {
        // Six quads close the top, each from the crown over three neighbouring corners of the
        // first row. Stepping by two from 0 keeps them clear of the texture's seam: i = 4 ends at
        // 10/12 + 2/12 = 1, and i = 6 starts again at 0.
        var crown = cage.Add(OnHead(new(0, 1.808f, -0.008f)), (Head, 1));
        for (var i = 0; i < 12; i += 2)
            cage.AddFace(BodyPart.Head, [new(Column(i) + 1 / 12f, 0), new(Column(i) + 2 / 12f, 0.02f), new(Column(i) + 1 / 12f, 0.02f),
                new(Column(i), 0.02f)],
                crown, rows[0][(i + 2) % 12], rows[0][i + 1], rows[0][i]);
    }

    void JoinRows()
    {
        for (var row = 1; row < rows.Count; row++)
        {
            var (part, at) = map[row - 1];
            // Where the part changes, the upper one runs out to the end of its own chart: the last
            // ring of the head goes from 0.92 to 1, while the trunk starts at 0 with the next row.
            var end = map[row].Part == part ? map[row].At : 1;
            for (var i = 0; i < 12; i++)
            {
                // Two rows and two columns on each side are left open for the arm.
                if (row > shoulderRow && row <= shoulderRow + 2 && (i is 2 or 3 or 8 or 9)) continue;
                // The right edge is counted from the left one, not taken from Column(next): at i =
                // 5 it must be 1, but Column(6) is 0, which would squeeze the whole chart
                // backwards into one face.
                var (left, next) = (Column(i), (i + 1) % 12);
                var right = left + 1 / 12f;
                cage.AddFace(part, [new(left, at), new(right, at), new(right, end), new(left, end)],
                    rows[row - 1][i], rows[row - 1][next], rows[row][next], rows[row][i]);
            }
        }
    }

    /// <summary>Across the texture, whose seam runs down the back.</summary>
    static float Column(int i) => (i + 6) % 12 / 12f;

    /// <summary>
    /// Replaces the weights a corner was made with, in the cage's own array. Bones not named drop
    /// to 0, and one named twice gets the sum. Nothing here scales the weights, so callers pass
    /// shares that add up to 1.
    /// </summary>
    void Skin(int vertex, params ReadOnlySpan<(HumanBone bone, float weight)> skin)
    {
        var weights = cage.Vertices[vertex].Weights;
        Array.Clear(weights);
        foreach (var (bone, weight) in skin) weights[(int)bone] += weight;
    }

    // ---- limbs

    HumanBone Of(HumanBone right) => side > 0 ? right : Skeleton.Mirror(right);
    /// <summary>
    /// Asked with the left part, whereas Of is asked with the right bone. It relies on BodyPart
    /// listing each right limb directly after its left one.
    /// </summary>
    BodyPart Part(BodyPart left) => side > 0 ? left + 1 : left;

    /// <summary>
    /// Corners around a centre: the first towards one axis, a quarter on towards the other. Made for the right, mirrored for the left.
    /// </summary>
    int[] Ring(int count, Vector3 centre, Vector3 towards, Vector3 then, float first, float second,
        params ReadOnlySpan<(HumanBone, float)> skin)
    {
        var ring = new int[count];
        // Rounding a coarse ring draws it in.
        var swell = 6 / (4 + 2 * MathF.Cos(2 * MathF.PI / count));
        // With eight corners the swell is 6 / 5.414, about 1.108. That is the reverse of averaging
        // a corner at weight 4 with its two neighbours at weight 1. The place is worked out for
        // the right and mirrored only when it is added.
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(2 * MathF.PI * i / count);
            var place = centre + towards * (cos * first * swell) + then * (sin * second * swell);
            ring[i] = cage.Add(new(place.X * side, place.Y, place.Z), skin);
        }
        return ring;
    }

    void Face(BodyPart part, Vector2[] map, params int[] corners)
    {
        // Corners and map are reversed together, so the outside stays outside and each corner
        // keeps its texture place. Both become new arrays, which lets callers use one map for
        // several faces.
        if (Flipped)
        {
            corners = corners.Reverse().ToArray();
            map = map.Reverse().ToArray();
        }
        cage.AddFace(part, map, corners);
    }

    /// <summary>
    /// Both rings need the same number of corners in the same order. A face is named by its first
    /// corner, and leaveOut gets that number.
    /// </summary>
    void Join(BodyPart part, int[] from, int[] to, float top, float bottom, Func<int, bool> leaveOut = null)
    {
        var count = from.Length;
        for (var i = 0; i < count; i++)
        {
            if (leaveOut != null && leaveOut(i)) continue;
            // The last face closes the ring at corner 0, yet its right edge is 1 on the texture:
            // with eight corners it runs from 0.875 to 1.
            var next = (i + 1) % count;
            float left = i / (float)count, right = (i + 1f) / count;
            Face(part, [new(left, top), new(right, top), new(right, bottom), new(left, bottom)], from[i], from[next], to[next], to[i]);
        }
    }

    void Arm(int[] hole)
    {
        var shoulder = build.Place(RightUpperArm);
        var down = Vector3.Normalize(build.Place(RightHand) - shoulder);
        // The arm's direction turned by a quarter in the plane of X and Y, which points outwards
        // and up from a slanting arm. Rings start here and go on to the back, matching the rim
        // that Make hands over.
        var outer = new Vector3(-down.Y, down.X, 0);
        var back = -Vector3.UnitZ;
        HumanBone upper = Of(RightUpperArm), lower = Of(RightLowerArm), hand = Of(RightHand), deltoid = Of(Skeleton.RightDeltoid);
        var size = build.Arms;

        // Only thickness follows build.Arms. The distances along the arm and the shift are fixed
        // metres from the shoulder joint, so a build with longer bones would need other values.
        int[] Around(float at, float thick, float wide, float shift, params ReadOnlySpan<(HumanBone, float)> skin) =>
            Ring(8, shoulder + down * at + outer * shift, outer, back, thick * size, wide * size, skin);

        (float at, int[] ring)[] rings =
        [
            (0.02f, Around(0.022f, 0.068f, 0.069f, 0.002f, (upper, 0.30f), (deltoid, 0.70f))),
            (0.14f, Around(0.080f, 0.062f, 0.063f, 0.004f, (upper, 0.82f), (deltoid, 0.18f))),
            (0.28f, Around(0.148f, 0.050f, 0.056f, -0.001f, (upper, 1))),
            (0.40f, Around(0.215f, 0.044f, 0.047f, 0, (upper, 1))),
            (0.47f, Around(0.258f, 0.0385f, 0.040f, 0, (upper, 0.88f), (lower, 0.12f))),
            (0.52f, Around(0.286f, 0.038f, 0.040f, 0, (upper, 0.5f), (lower, 0.5f))),
            (0.57f, Around(0.315f, 0.0395f, 0.041f, 0, (upper, 0.12f), (lower, 0.88f))),
            (0.67f, Around(0.360f, 0.043f, 0.047f, 0.002f, (lower, 1))),
            (0.80f, Around(0.445f, 0.0315f, 0.034f, 0, (lower, 1))),
            (0.92f, Around(0.515f, 0.0225f, 0.0285f, 0, (lower, 0.8f), (hand, 0.2f))),
            (1.00f, Around(0.548f, 0.0215f, 0.0295f, 0, (lower, 0.3f), (hand, 0.7f)))
        ];
        // The trunk's rim serves as the first ring, so no new corners are made at the seam.
        Join(Part(BodyPart.LeftArm), hole, rings[0].ring, 0, rings[0].at);
        for (var i = 1; i < rings.Length; i++) Join(Part(BodyPart.LeftArm), rings[i - 1].ring, rings[i].ring, rings[i - 1].at, rings[i].at);
        Palm(rings[^1].ring, build.Place(RightHand), down, outer);
    }

    void Palm(int[] wrist, Vector3 joint, Vector3 down, Vector3 outer)
    {
        var hand = Of(RightHand);
        var size = build.Hands;
        var part = Part(BodyPart.LeftHand);
        var back = -Vector3.UnitZ;
        int[] heel = Ring(8, joint + down * 0.026f * size, outer, back, 0.0185f * size, 0.036f * size, (hand, 1));
        int[] palm = Ring(8, joint + down * 0.066f * size, outer, back, 0.0160f * size, 0.0415f * size, (hand, 1));
        Join(part, wrist, heel, 0, 0.1f);
        // The thumb grows out of the two faces on the front.
        Join(part, heel, palm, 0.1f, 0.25f, i => i is 5 or 6);

        // Knuckles: five corners over the back of the hand, five below, so that each finger has its own four.
        HumanBone[] fingers = [RightLittleProximal, RightRingProximal, RightMiddleProximal, RightIndexProximal];
        // Scales the knuckles about the wrist, as the palm is, so that they stay together for big
        // and small hands.
        var places = fingers.Select(f => joint + (build.Place(f) - joint) * size).ToArray();
        int[] top = new int[5], below = new int[5];
        for (var i = 0; i < 5; i++)
        {
            // Corners lie halfway between neighbouring knuckles, and half a gap beyond the outer
            // ones. Knuckles at 0, 20, 40 and 60 mm give corners at -10, 10, 30, 50 and 70.
            var place = i == 0 ? places[0] + (places[0] - places[1]) * 0.5f
                : i == 4 ? places[3] + (places[3] - places[2]) * 0.5f
                : (places[i - 1] + places[i]) / 2;
            place += down * 0.004f;
            // The fingers on either side of the corner. At the ends both are the same one: i = 0
            // gives 0 and 0, i = 4 gives 3 and 3.
            var (one, two) = (Of(fingers[Math.Max(i - 1, 0)]), Of(fingers[Math.Min(i, 3)]));
            top[i] = Corner(place + outer * 0.0165f * size, one, two);
            below[i] = Corner(place - outer * 0.0165f * size, one, two);
        }
        int Corner(Vector3 place, HumanBone one, HumanBone two) =>
            cage.Add(new(place.X * side, place.Y, place.Z), (hand, 0.5f), (one, 0.25f), (two, 0.25f));

        // Six of these five-cornered faces lead from the palm's eight corners to the ten of the
        // knuckles. The map depends only on a corner's number, so all six lie on the same small
        // patch of texture.
        void Web(params int[] corners) =>
            Face(part, corners.Select((_, i) => new Vector2(0.1f + 0.02f * i, 0.3f + 0.02f * (i & 1))).ToArray(), corners);
        Web(palm[0], palm[1], top[0], top[1], top[2]);
        Web(palm[1], palm[2], palm[3], below[0], top[0]);
        Web(palm[3], palm[4], below[2], below[1], below[0]);
        Web(palm[4], palm[5], below[4], below[3], below[2]);
        Web(palm[5], palm[6], palm[7], top[4], below[4]);
        Web(palm[7], palm[0], top[2], top[3], top[4]);

        for (var finger = 0; finger < 4; finger++)
        {
            var thick = new[] { 0.0072f, 0.0082f, 0.0088f, 0.0085f }[finger] * size;
            // Front above, back above, back below, front below: the order in which Finger makes
            // its own rings. Neighbouring fingers share the edge between them.
            Finger(fingers[finger], [top[finger + 1], top[finger], below[finger], below[finger + 1]], places[finger], thick, down,
                outer, back);
        }
        // The rim of the two faces left out above: three corners on the wrist's side from below to
        // above, then three on the fingers' side back down.
        Thumb([heel[5], heel[6], heel[7], palm[7], palm[6], palm[5]], joint, outer);
    }

    void Finger(HumanBone bone, int[] from, Vector3 knuckle, float thick, Vector3 down, Vector3 outer, Vector3 back)
    {
        // Relies on the three bones of a finger being numbered in a row from the knuckle outwards.
        HumanBone first = Of(bone), second = first + 1, third = first + 2;
        var size = build.Hands;
        var one = (build.Place(bone + 1) - build.Place(bone)).Length() * size;
        var two = (build.Place(bone + 2) - build.Place(bone + 1)).Length() * size;
        var part = Part(BodyPart.LeftHand);
        int[] Around(float at, float slim, params ReadOnlySpan<(HumanBone, float)> skin)
        {
            // Four corners, the first above and to the front.
            var corners = new int[4];
            var radius = thick * slim * 1.28f;
            for (var i = 0; i < 4; i++)
            {
                var place = knuckle + down * at + outer * (i is 0 or 1 ? radius : -radius) + back * (i is 1 or 2 ? radius : -radius);
                corners[i] = cage.Add(new(place.X * side, place.Y, place.Z), skin);
            }
            return corners;
        }
        int[][] rings =
        [
            from,
            Around(one * 0.45f, 1.02f, (first, 1)),
            Around(one, 1f, (first, 0.5f), (second, 0.5f)),
            Around(one + two * 0.5f, 0.95f, (second, 1)),
            Around(one + two, 0.92f, (second, 0.5f), (third, 0.5f)),
            Around(one + two + 0.017f * size, 0.82f, (third, 1))
        ];
        // Five stretches from 0.5 to 1 down the chart. The four fingers and the thumb use the same
        // ones, so what is painted there shows on all of them.
        for (var i = 1; i < rings.Length; i++) Join(part, rings[i - 1], rings[i], 0.4f + i * 0.1f, 0.5f + i * 0.1f);
        Face(part, [new(0, 1), new(0.1f, 1), new(0.1f, 0.98f), new(0, 0.98f)], rings[^1]);
    }

    void Thumb(int[] from, Vector3 wrist, Vector3 outer)
    {
        HumanBone first = Of(RightThumbProximal), second = first + 1, third = first + 2;
        var size = build.Hands;
        var root = wrist + (build.Place(RightThumbProximal) - wrist) * size;
        var way = build.Place(RightThumbDistal) - build.Place(RightThumbProximal);
        var direction = Vector3.Normalize(way);
        // Takes out of outer what runs along the thumb, so that up stands square to it and the
        // rings are not skewed.
        var up = Vector3.Normalize(outer - Vector3.Dot(outer, direction) * direction);
        // From the wrist's side over the top towards the fingers.
        var across = Vector3.Cross(up, direction);
        // The cross product may point either way. It has to point from the fingers to the wrist,
        // because the rim starts with the wrist's three corners; otherwise the joint would be
        // twisted by half a turn.
        if (Vector3.Dot(across, build.Place(RightHand) - build.Place(RightIndexProximal)) < 0) across = -across;
        var part = Part(BodyPart.LeftHand);
        int[] Around(float at, float thick, params ReadOnlySpan<(HumanBone, float)> skin)
        {
            var corners = new int[6];
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos((i - 1) * MathF.PI / 3);
                var place = root + direction * at + (across * cos + up * sin) * (thick * size * 1.2f);
                corners[i] = cage.Add(new(place.X * side, place.Y, place.Z), skin);
            }
            return corners;
        }
        var hand = Of(RightHand);
        // The ring at this length shares its weight between the last two bones. The one before it
        // lies at 0.062 * size, so the two thumb joints must be more than 62 mm apart or the rings
        // would cross.
        var length = way.Length() * size;
        int[][] rings =
        [
            from,
            Around(0.020f * size, 0.0125f, (first, 0.7f), (hand, 0.3f)),
            Around(0.045f * size, 0.0102f, (first, 0.5f), (second, 0.5f)),
            Around(0.062f * size, 0.0098f, (second, 1)),
            Around(length, 0.0095f, (second, 0.5f), (third, 0.5f)),
            Around(length + 0.018f * size, 0.0080f, (third, 1))
        ];
        for (var i = 1; i < rings.Length; i++) Join(part, rings[i - 1], rings[i], 0.4f + i * 0.1f, 0.5f + i * 0.1f);
        var end = rings[^1];
        Vector2[] tip = [new(0, 1), new(0.1f, 1), new(0.1f, 0.98f), new(0, 0.98f)];
        // Two quads close the six corners, with the edge from 0 to 3 in common.
        Face(part, tip, end[0], end[1], end[2], end[3]);
        Face(part, tip, end[3], end[4], end[5], end[0]);
    }

    void Leg(int[] hole)
    {
        Vector3 hip = build.Place(RightUpperLeg), knee = build.Place(RightLowerLeg), ankle = build.Place(RightFoot);
        HumanBone upper = Of(RightUpperLeg), lower = Of(RightLowerLeg), foot = Of(RightFoot), toes = Of(RightToes);
        var size = build.Legs;
        Vector3 right = Vector3.UnitX, forward = Vector3.UnitZ;
        // The corner that comes first lies in front and inside.
        var first = Vector3.Normalize(forward - right);
        var then = Vector3.Normalize(forward + right);

        int[] Around(float y, float x, float z, float wide, float front, float back, params ReadOnlySpan<(HumanBone, float)> skin)
        {
            // A ring of radius 1 is made first and then shaped, so that front and back can bulge
            // differently. Its X is already mirrored: multiplying by side undoes that, and the
            // outer side puts it back. The outermost corner of the top ring lands at 0.093 + 1.108
            // * 0.084, about 0.186 m.
            var ring = Ring(8, Vector3.Zero, first, then, 1, 1, skin);
            foreach (var corner in ring)
            {
                var vertex = cage.Vertices[corner];
                var p = vertex.Place;
                vertex.Place = new(side * (x + p.X * side * wide * size), y, z + p.Z * (p.Z > 0 ? front : back) * size);
            }
            return ring;
        }

        (float at, int[] ring)[] rings =
        [
            (0.05f, Around(0.825f, 0.093f, -0.008f, 0.0840f, 0.096f, 0.097f, (upper, 0.86f), (Hips, 0.14f))),
            (0.14f, Around(0.755f, 0.094f, -0.004f, 0.0830f, 0.096f, 0.088f, (upper, 1))),
            (0.26f, Around(0.665f, 0.095f, 0.002f, 0.0745f, 0.088f, 0.078f, (upper, 1))),
            (0.37f, Around(0.585f, 0.096f, 0.006f, 0.0605f, 0.068f, 0.064f, (upper, 1))),
            (0.43f, Around(0.535f, 0.096f, 0.010f, 0.0545f, 0.061f, 0.056f, (upper, 0.85f), (lower, 0.15f))),
            (0.47f, Around(0.495f, 0.095f, 0.012f, 0.0525f, 0.060f, 0.054f, (upper, 0.5f), (lower, 0.5f))),
            (0.51f, Around(0.455f, 0.095f, 0.008f, 0.0510f, 0.055f, 0.058f, (upper, 0.15f), (lower, 0.85f))),
            (0.60f, Around(0.385f, 0.097f, -0.002f, 0.0580f, 0.052f, 0.073f, (lower, 1))),
            (0.71f, Around(0.295f, 0.096f, -0.006f, 0.0480f, 0.046f, 0.058f, (lower, 1))),
            (0.83f, Around(0.195f, 0.095f, -0.012f, 0.0345f, 0.034f, 0.038f, (lower, 1))),
            (0.92f, Around(0.125f, 0.095f, -0.016f, 0.0305f, 0.033f, 0.036f, (lower, 0.75f), (foot, 0.25f)))
        ];
        Join(Part(BodyPart.LeftLeg), hole, rings[0].ring, 0, rings[0].at);
        for (var i = 1; i < rings.Length; i++) Join(Part(BodyPart.LeftLeg), rings[i - 1].ring, rings[i].ring, rings[i - 1].at, rings[i].at);

        // The foot: the rings turn forward until they stand upright, their back becoming the sole.
        var feet = build.Feet;
        int[] Along(Vector3 centre, float degrees, float radius, float wide, params ReadOnlySpan<(HumanBone, float)> skin)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            // At 0 degrees the first axis points forward, as in the rings of the shin; at 90 it
            // points up. So corner 1 goes from the front of the leg to the instep, and corner 5
            // from the back to the sole.
            var top = new Vector3(0, sin, cos) * radius;
            var corners = new int[8];
            var swell = 6 / (4 + MathF.Sqrt(2));
            for (var i = 0; i < 8; i++)
            {
                var (s, c) = MathF.SinCos((i - 1) * MathF.PI / 4);
                var place = centre + top * (c * swell) + right * (s * wide * swell);
                // The foot grows about the ankle in width and length only. Its height stays, so a
                // big foot doesn't sink into the ground.
                place = ankle + (place - ankle) * new Vector3(feet, 1, feet);
                corners[i] = cage.Add(new(place.X * side, place.Y, place.Z), skin);
            }
            return corners;
        }
        var x = ankle.X;
        int[][] sole =
        [
            rings[^1].ring,
            Along(new(x, 0.070f, -0.022f), 22, 0.050f, 0.0345f, (foot, 0.85f), (lower, 0.15f)),
            Along(new(x, 0.046f, -0.006f), 55, 0.062f, 0.0365f, (foot, 1)),
            Along(new(x, 0.036f, 0.045f), 84, 0.040f, 0.0400f, (foot, 1)),
            Along(new(x + 0.002f, 0.028f, 0.098f), 90, 0.030f, 0.0465f, (foot, 0.7f), (toes, 0.3f)),
            Along(new(x + 0.002f, 0.023f, 0.135f), 90, 0.0245f, 0.0475f, (toes, 0.9f), (foot, 0.1f)),
            Along(new(x, 0.019f, 0.172f), 90, 0.0180f, 0.0390f, (toes, 1))
        ];
        for (var i = 1; i < sole.Length; i++) Join(Part(BodyPart.LeftFoot), sole[i - 1], sole[i], (i - 1) / 6f, i / 6f);
        var end = sole[^1];
        Vector2[] tip = [new(0, 1), new(0.1f, 1), new(0.1f, 0.98f), new(0, 0.98f)];
        // Three quads close the eight corners at the toes, side by side, with the edges 2 to 7 and
        // 3 to 6 in common.
        Face(Part(BodyPart.LeftFoot), tip, end[0], end[1], end[2], end[7]);
        Face(Part(BodyPart.LeftFoot), tip, end[7], end[2], end[3], end[6]);
        Face(Part(BodyPart.LeftFoot), tip, end[6], end[3], end[4], end[5]);
    }
}
