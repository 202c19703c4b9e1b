/*
 * Works out contacts between a round part and a box, a triangle or another round part straight
 * from geometry and hands them to the world. Take puts the pair in order and turns the round part
 * into a line with a radius. Touch then measures that line against a box or triangle through
 * ISurface, while TouchRound measures it against another line. Both end in Register, which asks
 * the filter before the world gets the contact. Nothing is kept from one pair to the next.
 */
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Contacts of balls and capsules with boxes, triangles and each other, worked out exactly. The solver would search
/// for them step by step, which takes long on round things: a crowd walking over a mesh would stall the game.
/// Fast bodies are left to the solver, because it looks ahead.
/// </summary>
sealed class RoundContacts(World world, Contacts.Filter filter)
{
    /// <summary>False when the pair is none of these.</summary>
    public bool Take(RigidBodyShape a, RigidBodyShape b)
    {
        // The round part goes second, since the switch below picks the surface by the first; two
        // round parts stay as they came.
        if (b is not RoundPart && a is RoundPart) (a, b) = (b, a);
        if (b is not RoundPart round || a is not (BoxPart or TrianglePart or RoundPart)) return false;
        if (a.RigidBody.EnableCcd || b.RigidBody.EnableCcd) return false;
        if (!Moves(a.RigidBody) && !Moves(b.RigidBody)) return false; // the solver knows best when to wake

        round.Line(out var from, out var to);
        switch (a)
        {
            case BoxPart box:
                Touch(new BoxSurface(box), box, round, from, to);
                break;
            case TrianglePart triangle:
                Touch(new TriangleSurface(triangle), triangle, round, from, to);
                break;
            case RoundPart other:
                TouchRound(other, round, from, to);
                break;
        }
        // True even when nothing touched or the filter refused: the pair is settled, and
        // PairFilter then keeps it from the solver.
        return true;
    }

    static bool Moves(RigidBody body) => body.IsActive && body.MotionType == MotionType.Dynamic;

    /// <summary>
    /// A negative distance means the point is inside. False means the surface does not count for
    /// this point, which At and Distance turn into infinity.
    /// </summary>
    interface ISurface
    {
        /// <summary>The nearest place on the surface, the way out of it there, and how far the point is outside.</summary>
        bool Nearest(Vector3 point, out Vector3 on, out Vector3 normal, out float distance);
    }

    /// <summary>Both ends of the line, and its middle part where an edge reaches in farther than at the ends.</summary>
    void Touch<T>(in T surface, RigidBodyShape other, RoundPart round, Vector3 from, Vector3 to) where T : struct, ISurface
    {
        // At registers a contact as well as measuring. A ball has no length, so both ends coincide
        // and one call is enough.
        var first = At(surface, other, round, from);
        if (round.HalfLength == 0) return;
        var last = At(surface, other, round, to);

        const float same = 0.002f;
        float low = 0, high = 1, nearest = 0;
        var best = float.PositiveInfinity;
        // Each round drops the two fifths beyond the worse probe: if 0.4 is nearer than 0.6, 0 to
        // 1 becomes 0 to 0.6. Eight rounds leave about 1.7 % of the line.
        for (var i = 0; i < 8; i++)
        {
            // the distance from a convex thing has one lowest place along a line
            float one = low + (high - low) * 0.4f, two = low + (high - low) * 0.6f;
            var atOne = Distance(surface, Vector3.Lerp(from, to, one));
            var atTwo = Distance(surface, Vector3.Lerp(from, to, two));
            if (atOne < atTwo) high = two;
            else low = one;
            if (MathF.Min(atOne, atTwo) >= best) continue;
            best = MathF.Min(atOne, atTwo);
            nearest = atOne < atTwo ? one : two;
        }
        // The middle must be nearer than both ends by more than the margin, so a capsule lying
        // flat on a face keeps just its two end contacts.
        if (best < round.Radius && best < MathF.Min(first, last) - same) At(surface, other, round, Vector3.Lerp(from, to, nearest));
    }

    static float Distance<T>(in T surface, Vector3 point) where T : struct, ISurface =>
        surface.Nearest(point, out _, out _, out var distance) ? distance : float.PositiveInfinity;

    float At<T>(in T surface, RigidBodyShape other, RoundPart round, Vector3 centre) where T : struct, ISurface
    {
        if (!surface.Nearest(centre, out var on, out var normal, out var distance)) return float.PositiveInfinity;
        // With radius 0.5 and a centre 0.1 inside, the distance is -0.1 and the depth 0.6. The
        // second point is the one on the round part farthest against the normal.
        if (distance < round.Radius) Register(other, round, on, centre - normal * round.Radius, normal, round.Radius - distance);
        return distance;
    }

    void TouchRound(RoundPart other, RoundPart round, Vector3 from, Vector3 to)
    {
        other.Line(out var otherFrom, out var otherTo);
        // The other part goes in first, so the normal from here to there leads out of it and into
        // the round one, as Register expects.
        NearestOfLines(otherFrom, otherTo, from, to, out var here, out var there);
        var apart = there - here;
        var reach = other.Radius + round.Radius;
        var distance = apart.Length();
        if (distance >= reach) return;
        // Where the centre lines cross there is no direction to divide out, so up is taken.
        var normal = distance > 1e-5f ? apart / distance : Vector3.UnitY;
        Register(other, round, here + normal * other.Radius, there - normal * round.Radius, normal, reach - distance);
    }

    /// <summary>The normal leads out of the first and into the second.</summary>
    void Register(RigidBodyShape first, RigidBodyShape second, Vector3 onFirst, Vector3 onSecond, Vector3 normal, float depth)
    {
        // The lower id goes first, whichever way round the pair came; points and normal must turn
        // with it.
        if (first.ShapeId > second.ShapeId)
        {
            (first, second) = (second, first);
            (onFirst, onSecond) = (onSecond, onFirst);
            normal = -normal;
        }
        var (one, two, way) = (onFirst.ToSolver(), onSecond.ToSolver(), normal.ToSolver());
        // The filter takes these by reference, so what is registered below is what it leaves in
        // them.
        if (!filter.Counts(first, second, ref one, ref two, ref way, ref depth)) return;
        world.RegisterContact(first.ShapeId, second.ShapeId, first.RigidBody, second.RigidBody, one, two, way);
    }

    readonly struct BoxSurface : ISurface
    {
        readonly Vector3 centre, half;
        readonly Quaternion rotation;

        public BoxSurface(BoxPart box)
        {
            box.WorldPose(out centre, out rotation);
            half = box.Half;
        }

        public bool Nearest(Vector3 point, out Vector3 on, out Vector3 normal, out float distance)
        {
            // In the box's own axes, clamping to the half sizes gives the nearest point; a point
            // inside comes back unchanged.
            var local = Vector3.Transform(point - centre, Quaternion.Conjugate(rotation));
            var nearest = Vector3.Clamp(local, -half, half);
            var away = local - nearest;
            distance = away.Length();
            if (distance > 1e-6f)
            {
                normal = away / distance;
            }
            else
            {
                // inside: out through the nearest face
                var depth = half - Vector3.Abs(local);
                // The axis with the least way out wins: half sizes of 1 and a point at (0.9, 0.2,
                // 0) leave 0.1, 0.8 and 1, so the way is +X and the distance -0.1.
                var axis = depth.X < depth.Y ? depth.X < depth.Z ? 0 : 2 : depth.Y < depth.Z ? 1 : 2;
                normal = Vector3.Zero;
                normal[axis] = MathF.CopySign(1, local[axis]);
                nearest[axis] = normal[axis] * half[axis];
                distance = -depth[axis];
            }
            normal = Vector3.Transform(normal, rotation);
            on = centre + Vector3.Transform(nearest, rotation);
            return true;
        }
    }

    readonly struct TriangleSurface : ISurface
    {
        /// <summary>What has sunk in deeper than this came from behind.</summary>
        const float Deepest = 0.5f;

        readonly Vector3 a, b, c, face;

        public TriangleSurface(TrianglePart triangle)
        {
            triangle.Corners(out a, out b, out c);
            // The order of the corners decides which side is the front.
            face = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        }

        public bool Nearest(Vector3 point, out Vector3 on, out Vector3 normal, out float distance)
        {
            var height = Vector3.Dot(point - a, face);
            on = NearestOnTriangle(point, a, b, c, out var inside);
            normal = face;
            distance = height;
            // Over the face the height keeps its sign, so a point slightly behind is still pushed
            // out of the front.
            if (inside) return height > -Deepest;
            var away = point - on;
            distance = away.Length();
            // Beside the face, a point behind the plane gets no contact, nor does one on the edge
            // itself, where no direction can be formed.
            if (height < 0 || distance < 1e-6f) return false;
            normal = away / distance;
            return true;
        }
    }

    /// <summary>
    /// Rules out corners and edges in turn by the signs of the dot products; what is left projects
    /// onto the face, and only then is inside true.
    /// </summary>
    static Vector3 NearestOnTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c, out bool inside)
    {
        inside = false;
        Vector3 ab = b - a, ac = c - a, ap = point - a;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return a;
        var bp = point - b;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return b;
        var vc = d1 * d4 - d3 * d2;
        if (vc <= 0 && d1 >= 0 && d3 <= 0) return a + ab * (d1 / (d1 - d3));
        var cp = point - c;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return c;
        var vb = d5 * d2 - d1 * d6;
        if (vb <= 0 && d2 >= 0 && d6 <= 0) return a + ac * (d2 / (d2 - d6));
        var va = d3 * d6 - d5 * d4;
        if (va <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        inside = true;
        // The three areas serve as weights: for corners (0,0,0), (1,0,0), (0,1,0) and point (0.25,
        // 0.25, 1) they are 0.5, 0.25 and 0.25, giving (0.25, 0.25, 0).
        var all = va + vb + vc;
        return a + ab * (vb / all) + ac * (vc / all);
    }

    /// <summary>The nearest points of two lines with ends.</summary>
    static void NearestOfLines(Vector3 from, Vector3 to, Vector3 otherFrom, Vector3 otherTo, out Vector3 here, out Vector3 there)
    {
        // Lines whose squared length is no more than this count as points, which keeps the
        // divisions below from zero.
        const float none = 1e-9f;
        Vector3 one = to - from, two = otherTo - otherFrom, between = from - otherFrom;
        float a = one.LengthSquared(), e = two.LengthSquared(), f = Vector3.Dot(two, between);
        float s, t;
        if (a <= none)
        {
            s = 0;
            t = e <= none ? 0 : Maths.Clamp01(f / e);
        }
        else
        {
            var c = Vector3.Dot(one, between);
            if (e <= none)
            {
                t = 0;
                s = Maths.Clamp01(-c / a);
            }
            else
            {
                var b = Vector3.Dot(one, two);
                var denominator = a * e - b * b;
                // Parallel lines have no single answer, so the search starts from the middle.
                s = denominator > none ? Maths.Clamp01((b * f - c * e) / denominator) : 0.5f;
                t = Maths.Clamp01((b * s + f) / e);
                // Clamping t may have moved it, so s is fitted again. For x from 0 to 2 beside a
                // parallel line from 3 to 5, s starts at 0.5, t is clamped to 0, and s ends at 1.
                s = Maths.Clamp01((b * t - c) / a);
            }
        }
        here = from + one * s;
        there = otherFrom + two * t;
    }
}
