using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Lifts, doors and pistons are moved by writing their transforms, so they have no speed that the solver could pass
/// on. What they have moved into since the last step is put out of their way first; a crate on a rising lift would
/// sink into it otherwise.
/// </summary>
static class Shoves
{
    readonly record struct Move(RigidBody Mover, Vector3 From, Quaternion Turned);

    static readonly List<Move> moves = new();

    public static void Clear() => moves.Clear();

    /// <summary>A steady body is about to be put elsewhere by hand.</summary>
    public static void Note(RigidBody mover)
    {
        const int most = 32; // parts: a landscape does not push anybody
        if (mover.Shapes.Count is 0 or > most) return;
        foreach (var move in moves)
            if (ReferenceEquals(move.Mover, mover)) return;
        moves.Add(new(mover, mover.Position.ToEngine(), mover.Orientation.ToEngine()));
    }

    /// <summary>Before each step.</summary>
    public static void Work()
    {
        foreach (var move in moves)
        {
            if (!move.Mover.IsValid) continue; // gone since
            foreach (var shape in move.Mover.Shapes)
            {
                if (((IColliderPart)shape).Collider.IsTrigger) continue;
                foreach (var near in Queries.Near(shape.WorldBoundingBox))
                    if (near.RigidBody.Tag is Body { IsKinematic: false } body) PutOut(move, shape, near, body);
            }
        }
        moves.Clear();
    }

    static void PutOut(in Move move, RigidBodyShape shape, RigidBodyShape near, Body body)
    {
        const float rest = 0.005f; // how deep things lie in each other at rest
        const float farthest = 0.5f; // a longer way was a jump, not a push
        var pushed = ((IColliderPart)near).Collider;
        if (pushed.IsTrigger || pushed.Ignores(((IColliderPart)shape).Collider)) return;
        ref var mover = ref move.Mover.Data;
        ref var other = ref body.Rigid.Data;
        if (!NarrowPhase.MprEpa(shape, near, mover.Orientation, other.Orientation, mover.Position, other.Position, out var point, out _,
            out var normal, out var depth) || depth <= rest) return;

        // the body is pushed no farther than the surface has moved at that point
        var back = Quaternion.Conjugate(mover.Orientation.ToEngine());
        var before = move.From + Vector3.Transform(Vector3.Transform((point - mover.Position).ToEngine(), back), move.Turned);
        var way = point.ToEngine() - before;
        var outwards = normal.ToEngine();
        var come = Vector3.Dot(way, outwards);
        if (come <= 0 || way.LengthSquared() > farthest * farthest) return;
        body.Shift(outwards * MathF.Min(come, depth - rest));
    }
}
