/*
 * Turns the solver's shapes near a place into coloured line segments, appended to a list that the
 * caller owns and that is not cleared here. Collect brings the solver up to date, asks
 * Queries.Near for the parts around the place and picks a colour for each from its collider and
 * body. Outline then breaks the part into segments by its type, with Frame for boxes, Arc for
 * round parts and Cut for hulls. Solver.AddLines has the last word and adds lines of its own to
 * the same list.
 */
using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>A coloured line in the world.</summary>
public readonly record struct DebugLine(Vector3 From, Vector3 To, Color Color);

/// <summary>
/// The outlines of all colliders for a window to draw: scenery grey, moving bodies green, those at rest blue,
/// kinematic ones orange, triggers yellow; suspensions and joints white.
/// </summary>
public static class PhysicsLines
{
    /// <summary>Whether the window draws them over the world.</summary>
    public static bool Shown;

    static readonly Color scenery = new(0.6f, 0.6f, 0.6f), moving = new(0.2f, 1, 0.3f), resting = new(0.3f, 0.5f, 1),
        kinematic = new(1, 0.6f, 0.1f), trigger = new(1, 0.95f, 0.2f, 0.7f);

    /// <summary>Adds the lines of everything within reach of a place.</summary>
    public static void Collect(List<DebugLine> lines, Vector3 around, float reach = 50)
    {
        // Queries.Near does not flush by itself, so without this a transform written a moment ago
        // would be drawn at its old place.
        Solver.Flush();
        // The reach is half the edge of a cube, not a radius: 50 gives a cube 100 wide, whose
        // corners lie about 87 away.
        var half = new Vector3(reach);
        // The list walked here is the one that the queries share. Nothing called in this loop may
        // start a query that refills it, or the enumeration throws.
        foreach (var part in Queries.Near(new((around - half).ToSolver(), (around + half).ToSolver()), withLookouts: true))
        {
            var collider = ((IColliderPart)part).Collider;
            // The order of the tests decides: a trigger stays yellow even on a body, and a
            // kinematic body stays orange even while it moves.
            var color = collider.IsTrigger ? trigger
                : collider.Home is not { } body ? scenery
                : body.IsKinematic ? kinematic
                : body.IsMoving ? moving : resting;
            Outline(lines, part, color);
        }
        Solver.AddLines(lines, around, reach);
    }

    static void Outline(List<DebugLine> lines, RigidBodyShape part, Color color)
    {
        // Triangles must leave before the cast to ConvexPart below, which they would fail. Their
        // corners come in world space, so they need no pose.
        if (part is TrianglePart triangle)
        {
            triangle.GetWorldVertices(out var a, out var b, out var c);
            lines.Add(new(a.ToEngine(), b.ToEngine(), color));
            lines.Add(new(b.ToEngine(), c.ToEngine(), color));
            lines.Add(new(c.ToEngine(), a.ToEngine(), color));
            return;
        }
        ((ConvexPart)part).WorldPose(out var centre, out var rotation);
        // The part's own axes in world space, still of length 1, so that each case can stretch
        // them by its half sizes or radius.
        Vector3 x = Vector3.Transform(Vector3.UnitX, rotation), y = Vector3.Transform(Vector3.UnitY, rotation),
            z = Vector3.Transform(Vector3.UnitZ, rotation);
        switch (part)
        {
            case BoxPart box:
                Frame(lines, centre, x * box.Half.X, y * box.Half.Y, z * box.Half.Z, color);
                break;
            case SpherePart sphere:
                Arc(lines, centre, x * sphere.Radius, y * sphere.Radius, 1, color);
                Arc(lines, centre, y * sphere.Radius, z * sphere.Radius, 1, color);
                Arc(lines, centre, z * sphere.Radius, x * sphere.Radius, 1, color);
                break;
            case CapsulePart capsule:
                x *= capsule.Radius;
                z *= capsule.Radius;
                // Each pass draws one round end and two of the four straight edges, at +x and +z
                // for side 1 and at -x and -z for side -1, so the two passes together give all
                // four.
                for (var side = -1; side <= 1; side += 2)
                {
                    var end = centre + y * (capsule.HalfLength * side);
                    Arc(lines, end, x, z, 1, color);
                    // Multiplying y by the side makes the half circle bulge away from the
                    // capsule's middle at both ends.
                    Arc(lines, end, x, y * (capsule.Radius * side), 0.5f, color);
                    Arc(lines, end, z, y * (capsule.Radius * side), 0.5f, color);
                    lines.Add(new(end + x * side, end + x * side - y * (2 * capsule.HalfLength * side), color));
                    lines.Add(new(end + z * side, end + z * side - y * (2 * capsule.HalfLength * side), color));
                }
                break;
            case HullPart hull:
                // cuts through the hull along its own planes show its form well enough
                Cut(lines, hull, centre, x, y, color);
                Cut(lines, hull, centre, y, z, color);
                Cut(lines, hull, centre, z, x, color);
                break;
        }
    }

    static void Frame(List<DebugLine> lines, Vector3 centre, Vector3 x, Vector3 y, Vector3 z, Color color)
    {
        for (var i = 0; i < 4; i++)
        {
            // Bits 0 and 1 of i become signs: i = 0 to 3 gives (-1,-1), (1,-1), (-1,1), (1,1).
            // Each pass adds one edge along each axis, twelve in all.
            float a = (i & 1) * 2 - 1, b = (i & 2) - 1;
            lines.Add(new(centre + x * a + y * b - z, centre + x * a + y * b + z, color));
            lines.Add(new(centre + y * a + z * b - x, centre + y * a + z * b + x, color));
            lines.Add(new(centre + z * a + x * b - y, centre + z * a + x * b + y, color));
        }
    }

    /// <summary>From one axis towards the other; 1 is a full circle.</summary>
    static void Arc(List<DebugLine> lines, Vector3 centre, Vector3 from, Vector3 towards, float turns, Color color)
    {
        // Keeps the segments equally fine for any part of a circle: 20 for a full one, 10 for a
        // half.
        var steps = (int)(20 * turns);
        var last = centre + from;
        for (var i = 1; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * turns * i / steps);
            var next = centre + from * cos + towards * sin;
            lines.Add(new(last, next, color));
            last = next;
        }
    }

    static void Cut(List<DebugLine> lines, HullPart hull, Vector3 centre, Vector3 first, Vector3 second, Color color)
    {
        const int steps = 24;
        Vector3 last = default;
        // Runs to 24 inclusive: 25 rays make 24 segments. The first ray only sets the starting
        // point, and the last looks the same way as the first and closes the outline.
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / steps);
            var outwards = first * cos + second * sin;
            // from outside inwards: the first surface is the outline
            const float far = 1000;
            // The ray starts 1000 out and looks at the centre, so far minus distance is how far
            // the surface lies from the centre: a hit after 998 puts the point 2 out. A miss
            // counts as the full 1000, which puts the point on the centre itself.
            if (!hull.CastRay(centre + outwards * far, -outwards, out var distance, out _)) distance = far;
            var next = centre + outwards * (far - distance);
            if (i > 0) lines.Add(new(last, next, color));
            last = next;
        }
    }
}
