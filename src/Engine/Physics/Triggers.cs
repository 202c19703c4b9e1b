using Jitter2.Collision.Shapes;

namespace Engine;

/// <summary>Two colliders that overlap, at least one of them a trigger.</summary>
sealed class TriggerPair(Collider first, Collider second)
{
    public readonly Collider First = first, Second = second;
    /// <summary>The objects of the bodies to which they belonged when they met: who heard of that hears of the end.</summary>
    readonly SceneObject ownerOfFirst = first.Owner, ownerOfSecond = second.Owner;
    public int Seen;
    /// <summary>What both are told next; nothing once one of them is gone.</summary>
    public HookSet Next = HookSet.TriggerEnter;

    public Collider Other(Collider than) => ReferenceEquals(than, First) ? Second : First;

    public void Tell(HookSet hook)
    {
        TouchHooks.Call(hook, First, ownerOfFirst, Second);
        TouchHooks.Call(hook, Second, ownerOfSecond, First);
    }
}

/// <summary>
/// Who is inside what. Only what has stirred since the last step is looked at again; the solver knows nothing of it,
/// so walls and animated limbs count like anybody else.
/// </summary>
static class Triggers
{
    static readonly List<Collider> stirred = new();
    static readonly List<TriggerPair> pairs = new();
    static int round;

    /// <summary>
    /// Visits that have ended because one of the two is gone: those to tell in the next step, and those that are being told.
    /// </summary>
    static List<TriggerPair> partings = new(), told = new();

    public static void Clear()
    {
        stirred.Clear();
        pairs.Clear();
        partings.Clear();
    }

    /// <summary>The collider appeared, moved or changed.</summary>
    public static void Stir(Collider collider)
    {
        if (collider.Stirred) return;
        collider.Stirred = true;
        stirred.Add(collider);
    }

    /// <summary>
    /// A wide trigger that only looks for some layers meets who stands still a little late, and is spared looking through a
    /// whole street in every step. Whoever moves is met at once.
    /// </summary>
    public static void Moved(Collider collider)
    {
        const float wide = 8, slack = 0.02f;
        if (collider.IsTrigger && collider.Notices != LayerMask.All && collider.SinglePart is { } part)
        {
            var (corner, width) = (part.WorldBoundingBox.Min.ToEngine(), part.WorldBoundingBox.Max.X - part.WorldBoundingBox.Min.X);
            if (width > wide && Vector3.Distance(corner, collider.LookedFrom) < width * slack) return;
            collider.LookedFrom = corner;
        }
        Stir(collider);
    }

    /// <summary>
    /// Switched off, destroyed or without a shape: whoever vanishes has left, and both sides are told in the next step. Is it
    /// back by then, it only enters anew.
    /// </summary>
    public static void Part(Collider collider)
    {
        foreach (var pair in collider.Pairs)
        {
            if (pair.Next == HookSet.TriggerStay) partings.Add(pair);
            pair.Next = HookSet.None;
            pair.Other(collider).Pairs.Remove(pair);
        }
        collider.Pairs.Clear();
    }

    public static void Detect()
    {
        round++;
        for (var i = 0; i < stirred.Count; i++)
        {
            var collider = stirred[i];
            collider.Stirred = false;
            Look(collider);
        }
        stirred.Clear();
    }

    static void Look(Collider collider)
    {
        foreach (var part in collider.Parts)
        {
            foreach (var near in Queries.Near(part.WorldBoundingBox, withLookouts: true))
            {
                var other = ((IColliderPart)near).Collider;
                if (!CanMeet(collider, other)) continue;
                var pair = Find(collider, other);
                if (pair?.Seen == round) continue;
                if (!Overlap(collider, part, other, near)) continue;
                if (pair is null)
                {
                    pair = collider.Serial < other.Serial ? new(collider, other) : new(other, collider);
                    collider.Pairs.Add(pair);
                    other.Pairs.Add(pair);
                    pairs.Add(pair);
                }
                pair.Seen = round;
            }
        }
        for (var i = collider.Pairs.Count - 1; i >= 0; i--)
        {
            var pair = collider.Pairs[i];
            if (pair.Seen == round) continue;
            pair.Next = HookSet.TriggerExit;
            pair.First.Pairs.Remove(pair);
            pair.Second.Pairs.Remove(pair);
        }
    }

    static bool CanMeet(Collider a, Collider b) =>
        (a.IsTrigger || b.IsTrigger)
        && a.Notices.Has(b.SceneObject.Layer) && b.Notices.Has(a.SceneObject.Layer)
        && !ReferenceEquals(a.Rigid, b.Rigid) && (a.Home is null || !ReferenceEquals(a.Home, b.Home))
        && (a.Home is not null || b.Home is not null || a.Mobile || b.Mobile)
        && !a.Ignores(b);

    public static TriggerPair Find(Collider a, Collider b)
    {
        var fewer = a.Pairs.Count <= b.Pairs.Count ? a : b;
        var other = ReferenceEquals(fewer, a) ? b : a;
        foreach (var pair in fewer.Pairs)
            if (ReferenceEquals(pair.Other(fewer), other)) return pair;
        return null;
    }

    /// <summary>The same question in the same order, whoever asks: otherwise a mere touch could flicker.</summary>
    static bool Overlap(Collider a, RigidBodyShape partA, Collider b, RigidBodyShape partB) =>
        a.Serial < b.Serial ? Queries.Overlap(partA, partB) : Queries.Overlap(partB, partA);

    // ---- telling

    public static void Report()
    {
        TellPartings();
        var count = pairs.Count; // hooks may switch colliders off and on; what is new then waits for the next step
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var pair = pairs[i];
            var hook = pair.Next;
            if (hook == HookSet.TriggerEnter) pair.Next = HookSet.TriggerStay;
            if (hook != HookSet.None) pair.Tell(hook);
            if (pair.Next == HookSet.TriggerStay) pairs[kept++] = pair;
        }
        pairs.RemoveRange(kept, count - kept);
    }

    static void TellPartings()
    {
        (partings, told) = (told, partings); // who vanishes meanwhile has left in the next step
        foreach (var pair in told)
            if (Find(pair.First, pair.Second) is null) pair.Tell(HookSet.TriggerExit);
        told.Clear();
    }
}
