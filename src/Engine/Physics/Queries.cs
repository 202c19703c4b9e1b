/*
 * Finds what rays, swept shapes, boxes and convex shapes meet among the solver's parts. A query
 * walks the main box tree, and the lookouts' tree where triggers and the layer mask ask for it,
 * and then tests the candidates exactly with the part's own functions or NarrowPhase. Ray, RayAll,
 * the sweeps, Overlaps and Penetration flush the solver first; Near, Overlap, IsBuiltOver and
 * ClosestPoint take poses as they stand. The lists found, hits and overlapping and the stamp are
 * shared, so one query must be finished, and its list read or copied, before the next begins.
 * RayAll and SweepAll hand out arrays of their own.
 */
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Walks the solver's tree of boxes for casts and overlaps, without garbage.</summary>
static class Queries
{
    /// <summary>
    /// Room for nodes still to be visited. Taking one inner node and putting back its two children
    /// adds one entry per level, so 256 entries serve a tree up to 255 levels deep; beyond that the
    /// span's bounds check throws.
    /// </summary>
    const int Depth = 256;

    /// <summary>A ray, or the way of a shape that fits into a box of that half size.</summary>
    readonly struct Way
    {
        public readonly Vector3 Origin, Direction, Half;
        readonly Vector3 inverse;

        /// <summary>
        /// The direction must have length 1, or what Enters returns would not be a distance in
        /// world units. For a ray the half size is zero.
        /// </summary>
        public Way(Vector3 origin, Vector3 direction, Vector3 half)
        {
            Origin = origin;
            Direction = direction;
            Half = half;
            // a ray along an axis: nearly no slope instead of none, so that nothing becomes 0 times infinity
            inverse = Vector3.One / new Vector3(NotZero(direction.X), NotZero(direction.Y), NotZero(direction.Z));
        }

        /// <summary>
        /// One over 1e-20 is 1e20, which a float still holds. The sign is kept, even that of a
        /// negative zero, so that the slope points the right way.
        /// </summary>
        static float NotZero(float value) => MathF.Abs(value) < 1e-20f ? MathF.CopySign(1e-20f, value) : value;

        /// <summary>The distance at which the way enters a box; infinite when it misses it or comes later than asked.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float Enters(in TreeBox box, float before)
        {
            // no not-a-number comes here, so the processor's own minimum will do; the careful one takes five times the steps
            var one = (box.VectorMin.AsVector3() - Half - Origin) * inverse;
            // The box is grown by the half size of the moving shape, so that the shape's centre
            // can be treated as a plain ray.
            var two = (box.VectorMax.AsVector3() + Half - Origin) * inverse;
            var near = Vector3.MinNative(one, two);
            var far = Vector3.MaxNative(one, two);
            // The way is inside the box once it has entered on all three axes, hence the latest
            // entry and the earliest exit. From the origin along +X, a box with x from 2 to 4 and
            // y and z from -1 to 1 gives enters 2 and leaves 4. The 0 makes a start inside the box
            // count as entering at once, and makes a box lying behind fail, since it leaves below
            // 0.
            var enters = float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, 0));
            var leaves = float.MinNative(float.MinNative(far.X, far.Y), far.Z);
            return enters <= leaves && enters <= before ? enters : float.PositiveInfinity;
        }
    }

    static bool Counts(Collider collider, int layerMask, bool triggers) =>
        (layerMask & 1 << collider.SceneObject.Layer) != 0 && (triggers || !collider.IsTrigger);

    /// <summary>The length of the direction does not matter; without one nothing is hit.</summary>
    public static bool Normalize(ref Vector3 direction)
    {
        // Written as "not greater" so that a length that is not a number is refused together with
        // zero. The direction is changed only on success.
        var length = direction.Length();
        if (!(length > 0) || !float.IsFinite(length)) return false;
        direction /= length;
        return true;
    }

    // ---- rays

    public static bool Ray(Vector3 origin, Vector3 direction, float distance, int layerMask, bool triggers, out RaycastHit hit,
        Body except = null, Collider passing = null)
    {
        hit = default;
        Solver.Flush();
        if (!Normalize(ref direction) || !SolverTypes.IsFinite(origin) || !(distance > 0)) return false;
        // Begins as the limit and shrinks with each hit that is accepted. The second tree goes on
        // with the same value, so only something at least as near can replace a hit from the
        // first.
        var best = distance;
        Ray(Solver.Tree, origin, direction, ref best, layerMask, triggers, ref hit, except, passing);
        if (triggers && SeesLookouts(layerMask))
            Ray(Solver.LookoutWorld.DynamicTree, origin, direction, ref best, layerMask, true, ref hit, except, passing);
        if (hit.Collider is null) return false;
        hit.Distance = best;
        hit.Point = origin + direction * best;
        return true;
    }

    /// <summary>
    /// With DefaultLayers this bit is clear, so such a query does without the second tree; a mask
    /// of -1 has it set.
    /// </summary>
    static bool SeesLookouts(int layerMask) => (layerMask & 1 << Layers.IgnoreRaycast) != 0;

    /// <summary>
    /// Looks for the nearest hit depth first, the nearer child before the farther, so that best
    /// shrinks early and rules out more boxes. The stack memory is not cleared, so an entry may be
    /// read only below count, where it has been written.
    /// </summary>
    [SkipLocalsInit]
    static void Ray(DynamicTree tree, Vector3 origin, Vector3 direction, ref float best, int layerMask, bool triggers, ref RaycastHit hit,
        Body except, Collider passing)
    {
        var nodes = tree.Nodes;
        if (tree.Root < 0) return;

        var way = new Way(origin, direction, Vector3.Zero);
        // Two stacks that move together: the node, and the distance at which the ray enters its
        // box.
        Span<int> waiting = stackalloc int[Depth];
        Span<float> entries = stackalloc float[Depth];
        var count = 0;
        waiting[count] = tree.Root;
        entries[count++] = way.Enters(nodes[tree.Root].ExpandedBox, best);
        while (count > 0)
        {
            // Best may have shrunk since this entry was pushed, so it is checked again here.
            // Missed boxes need the second test: with an unlimited ray best is infinite too, and
            // infinity is not greater than infinity.
            if (entries[--count] > best || entries[count] == float.PositiveInfinity) continue;
            ref readonly var at = ref nodes[waiting[count]];
            if (at.Proxy is { } part)
            {
                var collider = ((IColliderPart)part).Collider;
                if (!Counts(collider, layerMask, triggers) || except is not null && ReferenceEquals(collider.Home, except)) continue;
                // A part exactly at best is let through, so that the comparison of serials below
                // can settle the tie.
                if (!RayPart(part, origin, direction, out var far, out var normal) || far > best) continue;
                // Asked only for parts the ray really hits within reach, after the simpler tests
                // have thrown out the rest.
                if (passing is not null && passing.Ignores(collider)) continue;
                // of two surfaces at the same place the older one, so that the tree's shape does not show
                if (far == best && hit.Collider is not null && hit.Collider.Serial < collider.Serial) continue;
                best = far;
                hit.Collider = collider;
                hit.Normal = normal;
                continue;
            }
            // A child that is missed gets an infinite entry. It is pushed all the same and dropped
            // when its turn comes.
            var left = way.Enters(nodes[at.Left].ExpandedBox, best);
            var right = way.Enters(nodes[at.Right].ExpandedBox, best);
            var leftFirst = left <= right;
            // The farther child goes in first, so the nearer one lies on top and is taken next.
            waiting[count] = leftFirst ? at.Right : at.Left;
            entries[count++] = leftFirst ? right : left;
            waiting[count] = leftFirst ? at.Left : at.Right;
            entries[count++] = leftFirst ? left : right;
        }
    }

    /// <summary>
    /// A part is either convex or a triangle; another kind would fail the cast. A hit at distance 0
    /// does not count.
    /// </summary>
    static bool RayPart(IDynamicTreeProxy part, Vector3 origin, Vector3 direction, out float distance, out Vector3 normal) =>
        (part is ConvexPart convex
            ? convex.CastRay(origin, direction, out distance, out normal)
            : ((TrianglePart)part).CastRay(origin, direction, out distance, out normal))
        && distance > 0;

    // ---- everything along a way

    /// <summary>Collects the parts whose boxes lie along a way.</summary>
    static void CollectAlong(in Way way, float distance, int layerMask, bool triggers)
    {
        found.Clear();
        CollectAlong(Solver.Tree, way, distance, layerMask, triggers);
        if (triggers && SeesLookouts(layerMask)) CollectAlong(Solver.LookoutWorld.DynamicTree, way, distance, layerMask, true);
    }

    /// <summary>
    /// The same walk without an order or a shrinking limit, because every part along the way is
    /// wanted. It appends to found, which the caller has cleared, so that two trees can fill one
    /// list.
    /// </summary>
    [SkipLocalsInit]
    static void CollectAlong(DynamicTree tree, in Way way, float distance, int layerMask, bool triggers)
    {
        var nodes = tree.Nodes;
        if (tree.Root < 0) return;
        Span<int> waiting = stackalloc int[Depth];
        var count = 0;
        waiting[count++] = tree.Root;
        while (count > 0)
        {
            ref readonly var at = ref nodes[waiting[--count]];
            if (way.Enters(at.ExpandedBox, distance) == float.PositiveInfinity) continue;
            if (at.Proxy is RigidBodyShape part)
            {
                if (Counts(((IColliderPart)part).Collider, layerMask, triggers)) found.Add(part);
                continue;
            }
            waiting[count++] = at.Left;
            waiting[count++] = at.Right;
        }
    }

    /// <summary>
    /// Candidates by their boxes alone, not yet tested exactly.
    /// </summary>
    static readonly List<RigidBodyShape> found = new();
    static readonly List<RaycastHit> hits = new();
    /// <summary>
    /// The number of the current query. A collider whose QueryStamp equals it has already been
    /// taken in; raising it in Begin makes all older marks void at once, without visiting the
    /// colliders.
    /// </summary>
    static int stamp;

    /// <summary>One hit per collider: its nearest.</summary>
    static void Keep(in RaycastHit hit)
    {
        // An equal stamp promises an entry in hits, which is why the search below has no end
        // condition. Nothing may therefore be removed from hits while Keep is still being called.
        if (hit.Collider.QueryStamp == stamp)
        {
            var at = 0;
            while (!ReferenceEquals(hits[at].Collider, hit.Collider)) at++;
            if (hit.Distance < hits[at].Distance) hits[at] = hit;
            return;
        }
        hit.Collider.QueryStamp = stamp;
        hits.Add(hit);
    }

    static RaycastHit[] Sorted()
    {
        if (hits.Count == 0) return [];
        // Sort does not keep the order of equal entries, so the serial settles ties and the same
        // scene gives the same order whatever the shape of the tree.
        hits.Sort(static (a, b) => a.Distance != b.Distance
            ? a.Distance.CompareTo(b.Distance) : a.Collider.Serial.CompareTo(b.Collider.Serial));
        return hits.ToArray();
    }

    public static RaycastHit[] RayAll(Vector3 origin, Vector3 direction, float distance, int layerMask, bool triggers)
    {
        Begin();
        if (!Normalize(ref direction) || !SolverTypes.IsFinite(origin) || !(distance > 0)) return [];
        CollectAlong(new Way(origin, direction, Vector3.Zero), distance, layerMask, triggers);
        foreach (var part in found)
        {
            // A part's box may begin within the distance while its surface lies beyond it, so the
            // limit is checked again.
            if (!RayPart(part, origin, direction, out var far, out var normal) || far > distance) continue;
            Keep(new() { Collider = ((IColliderPart)part).Collider, Distance = far, Normal = normal, Point = origin + direction * far });
        }
        return Sorted();
    }

    /// <summary>What the last query found would keep a scene that has ended in memory.</summary>
    public static void Forget()
    {
        hits.Clear();
        found.Clear();
    }

    /// <summary>
    /// Must run before Keep or any use of the stamp. It leaves found alone, since CollectAlong and
    /// Near clear that themselves.
    /// </summary>
    static void Begin()
    {
        Solver.Flush();
        hits.Clear();
        stamp++;
    }

    /// <summary>Sweeps a convex shape; what it touches at its start is left out.</summary>
    public static RaycastHit[] SweepAll<T>(in T shape, Vector3 half, Vector3 origin, Quaternion rotation, Vector3 direction, float distance,
        int layerMask, bool triggers) where T : ISupportMappable
    {
        // Begin empties hits even when Sweep then refuses its arguments, so a bad direction or
        // distance gives an empty array and not the last query's hits.
        Begin();
        Sweep(shape, half, origin, rotation, direction, distance, layerMask, triggers);
        return Sorted();
    }

    /// <summary>
    /// Picks from the finished sweep instead of stopping at the first near hit: a collider's hit
    /// may still be struck out when another of its parts turns out to touch the shape at the start.
    /// </summary>
    public static bool SweepNearest<T>(in T shape, Vector3 half, Vector3 origin, Quaternion rotation, Vector3 direction, float distance,
        int layerMask, bool triggers, out RaycastHit hit) where T : ISupportMappable
    {
        Begin();
        Sweep(shape, half, origin, rotation, direction, distance, layerMask, triggers);
        hit = default;
        foreach (var known in hits)
            if (hit.Collider is null || known.Distance < hit.Distance ||
                known.Distance == hit.Distance && known.Collider.Serial < hit.Collider.Serial) hit = known;
        return hit.Collider is not null;
    }

    /// <summary>
    /// Leaves its result in hits, one entry per collider and unsorted. The half size is that of an
    /// upright box around the turned shape and serves only to choose candidates; the shape itself
    /// decides the hit.
    /// </summary>
    static void Sweep<T>(in T shape, Vector3 half, Vector3 origin, Quaternion rotation, Vector3 direction, float distance, int layerMask,
        bool triggers) where T : ISupportMappable
    {
        if (!Normalize(ref direction) || !SolverTypes.IsFinite(origin) || !(distance > 0)) return;
        CollectAlong(new Way(origin, direction, half), distance, layerMask, triggers);
        // The first so many entries of found are the parts touched at the start.
        var touched = 0;
        for (var i = 0; i < found.Count; i++)
        {
            var part = found[i];
            ref var body = ref part.RigidBody.Data;
            // The part stands still, so its velocity is zero, and the shape moves by a direction
            // of length 1, which makes far a distance. No limit is passed in, hence the check
            // further down.
            if (!NarrowPhase.Sweep(shape, part, rotation.ToSolver(), body.Orientation, origin.ToSolver(), body.Position,
                direction.ToSolver(), JVector.Zero,
                    out _, out var point, out var normal, out var far)) continue;
            var collider = ((IColliderPart)part).Collider;
            if (far <= 0)
            {
                // a mesh that is touched by one triangle is touched as a whole
                (found[touched], found[i]) = (found[i], found[touched]);
                // The swap is harmless to the loop because touched never exceeds i, so only a part
                // already dealt with moves back. With A, B and C, where only C touches, the list
                // becomes C, B, A and touched is 1.
                touched++;
                continue;
            }
            if (far > distance) continue;
            Keep(new() { Collider = collider, Distance = far, Normal = -normal.ToEngine(), Point = point.ToEngine() });
        }
        // Has to wait until all parts are swept, since a collider's far part may be hit before its
        // touching part is seen, and since Keep relies on its entries staying.
        for (var i = 0; i < touched; i++)
        {
            var collider = ((IColliderPart)found[i]).Collider;
            // Backwards, so that removing an entry does not make the loop skip the next one.
            for (var at = hits.Count - 1; at >= 0; at--)
                if (ReferenceEquals(hits[at].Collider, collider)) hits.RemoveAt(at);
        }
    }

    // ---- overlaps

    /// <summary>All parts whose boxes touch this one. Good until the next query.</summary>
    public static List<RigidBodyShape> Near(in JBoundingBox box, bool withLookouts = false)
    {
        // No flush, no filter by layer or trigger, and no new stamp. Overlaps counts on the last,
        // as it calls this between Begin and its own marking.
        found.Clear();
        Near(Solver.Tree, new TreeBox(box));
        if (withLookouts) Near(Solver.LookoutWorld.DynamicTree, new TreeBox(box));
        return found;
    }

    [SkipLocalsInit]
    static void Near(DynamicTree tree, in TreeBox wanted)
    {
        var nodes = tree.Nodes;
        if (tree.Root < 0) return;
        Span<int> waiting = stackalloc int[Depth];
        var count = 0;
        waiting[count++] = tree.Root;
        while (count > 0)
        {
            ref readonly var at = ref nodes[waiting[--count]];
            // A node's box encloses those of its children, so one that lies apart rules out
            // everything below it.
            if (TreeBox.Disjoint(at.ExpandedBox, wanted)) continue;
            if (at.Proxy is RigidBodyShape part)
            {
                found.Add(part);
                continue;
            }
            waiting[count++] = at.Left;
            waiting[count++] = at.Right;
        }
    }

    /// <summary>
    /// Goes from cheap to dear: the exact boxes, then a centre lying inside the other part, then
    /// the narrow phase. Either part may be the one that holds the other, so the centre is tried
    /// both ways.
    /// </summary>
    public static bool Overlap(RigidBodyShape a, RigidBodyShape b)
    {
        if (JBoundingBox.Disjoint(a.WorldBoundingBox, b.WorldBoundingBox)) return false; // the tree's boxes are roomier
        if (a is ConvexPart one && b is ConvexPart two && (HoldsCentreOf(one, two) || HoldsCentreOf(two, one))) return true;
        ref var bodyA = ref a.RigidBody.Data;
        ref var bodyB = ref b.RigidBody.Data;
        return NarrowPhase.Overlap(a, b, bodyA.Orientation, bodyB.Orientation, bodyA.Position, bodyB.Position);
    }

    /// <summary>Most limbs in a wide trigger are deep inside it, and that is quickly seen.</summary>
    static bool HoldsCentreOf(ConvexPart outer, ConvexPart inner)
    {
        // False here means undecided, not apart: the caller still asks the narrow phase.
        if (inner is not (RoundPart or BoxPart)) return false; // a hull's centre may lie outside it
        outer.WorldPose(out var position, out var rotation);
        inner.WorldPose(out var centre, out _);
        // The conjugate of a unit rotation undoes it, which brings the centre into the outer
        // part's own space, where Contains works.
        return outer.Contains(Vector3.Transform(centre - position, Quaternion.Conjugate(rotation)));
    }

    /// <summary>Whether another steady box or hull covers that point.</summary>
    public static bool IsBuiltOver(Vector3 point, ConvexPart except)
    {
        // A box of no size finds the parts whose roomier tree boxes hold the point; Contains then
        // decides. This refills found, so it must not be called while that list is being walked.
        foreach (var part in Near(new JBoundingBox(point.ToSolver(), point.ToSolver())))
        {
            if (ReferenceEquals(part, except) || part is not ConvexPart convex || convex.Collider.IsTrigger || !convex.Collider.IsSteady)
                continue;
            convex.WorldPose(out var centre, out var rotation);
            if (convex.Contains(Vector3.Transform(point - centre, Quaternion.Conjugate(rotation)))) return true;
        }
        return false;
    }

    static readonly List<Collider> overlapping = new();

    /// <summary>Every collider that a convex shape overlaps, in the order in which they were made. Good until the next query.</summary>
    public static List<Collider> Overlaps<T>(in T shape, Vector3 half, Vector3 centre, Quaternion rotation, int layerMask, bool triggers)
        where T : ISupportMappable
    {
        Begin();
        // Cleared before the arguments are checked, so that a centre or size that is not finite
        // gives an empty list and not the last result.
        overlapping.Clear();
        if (!SolverTypes.IsFinite(centre) || !SolverTypes.IsFinite(half)) return overlapping;
        // The radius if the shape is a sphere, for which the half size must be the radius on every
        // axis; 0 turns the shortcut below off.
        var sphere = shape is SupportPrimitives.Sphere ? half.X : 0;
        var box = new JBoundingBox((centre - half).ToSolver(), (centre + half).ToSolver());
        foreach (var part in Near(box, triggers && SeesLookouts(layerMask)))
        {
            var collider = ((IColliderPart)part).Collider;
            // The stamp is set only once a part touches. A collider that is already in costs no
            // further tests, while one whose first part missed still has its other parts tried.
            if (collider.QueryStamp == stamp || !Counts(collider, layerMask, triggers)) continue;
            ref var body = ref part.RigidBody.Data;
            // For a sphere the nearest point of a convex part is enough: with radius 2 and a point
            // 1.5 away, 2.25 is not above 4, so they touch. Where the part can give no such point,
            // the narrow phase decides.
            var touches = sphere > 0 && part is ConvexPart convex && Nearest(convex, centre, out var nearest)
                ? Vector3.DistanceSquared(nearest, centre) <= sphere * sphere
                : NarrowPhase.Overlap(shape, part, rotation.ToSolver(), body.Orientation, centre.ToSolver(), body.Position);
            if (!touches) continue;
            collider.QueryStamp = stamp;
            overlapping.Add(collider);
        }
        overlapping.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
        return overlapping;
    }

    /// <summary>
    /// Takes the point into the part's space and the answer back into the world. On false the out
    /// value means nothing.
    /// </summary>
    static bool Nearest(ConvexPart part, Vector3 point, out Vector3 nearest)
    {
        part.WorldPose(out var position, out var rotation);
        if (!part.Nearest(Vector3.Transform(point - position, Quaternion.Conjugate(rotation)), out nearest)) return false;
        nearest = position + Vector3.Transform(nearest, rotation);
        return true;
    }

    /// <summary>
    /// Takes the nearest point over all parts, the earlier part winning a tie. A collider without
    /// parts gives back the point that was asked about.
    /// </summary>
    public static Vector3 ClosestPoint(Collider collider, Vector3 to)
    {
        var best = to;
        var distance = float.MaxValue;
        foreach (var part in collider.Parts)
        {
            Vector3 point;
            if (part is not ConvexPart convex || !Nearest(convex, to, out point))
            {
                ref var body = ref part.RigidBody.Data;
                // A bare point has no size or turn, so its place alone stands for the shape. When
                // no distance can be given, the asked point itself is the answer at once, whatever
                // earlier parts gave.
                if (!NarrowPhase.Distance(SupportPrimitives.CreatePoint(), part, JQuaternion.Identity, body.Orientation,
                    to.ToSolver(), body.Position,
                        out _, out var on, out _, out _)) return to;
                point = on.ToEngine();
            }
            if (Vector3.DistanceSquared(point, to) >= distance) continue;
            distance = Vector3.DistanceSquared(point, to);
            best = point;
        }
        return best;
    }

    // ---- penetration

    /// <summary>A part by itself, without its place on the body.</summary>
    readonly struct Alone(RigidBodyShape part) : ISupportMappable
    {
        /// <summary>
        /// Convex parts answer in their own space, so that Penetration can place them at any pose.
        /// Its counterpart GetCenter must use the same space, hence the zero there.
        /// </summary>
        public void SupportMap(in JVector direction, out JVector result)
        {
            if (part is ConvexPart convex) result = convex.OwnSupport(direction.ToEngine()).ToSolver();
            else part.SupportMap(direction, out result);
        }

        public void GetCenter(out JVector point)
        {
            if (part is ConvexPart) point = JVector.Zero;
            else part.GetCenter(out point);
        }
    }

    public static bool Penetration(Collider a, Vector3 positionA, Quaternion rotationA, Collider b, Vector3 positionB, Quaternion rotationB,
        out Vector3 direction, out float distance)
    {
        direction = default;
        distance = 0;
        Solver.Flush();
        // The poses come from the arguments, not from where the colliders stand, so neither
        // collider is moved by asking.
        var (atA, turnA) = a.PartPose(positionA, rotationA);
        var (atB, turnB) = b.PartPose(positionB, rotationB);
        foreach (var partA in a.Parts)
        {
            foreach (var partB in b.Parts)
            {
                // Every part of one is tried against every part of the other, 3 and 4 parts making
                // 12 tests, and the deepest pair is kept. Distance starts at 0, so a pair that
                // touches without depth does not count, and if no pair does the result is false
                // with a zero direction.
                if (!NarrowPhase.MprEpa(new Alone(partA), new Alone(partB), turnA, turnB, atA, atB, out _, out _, out var normal,
                    out var depth) || depth <= distance) continue;
                distance = depth;
                direction = -normal.ToEngine();
            }
        }
        return distance > 0;
    }
}
