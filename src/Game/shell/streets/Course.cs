namespace Game.Shell;

/// <summary>
/// The way of a lane past one node: straight up to it, a bend, and straight on. Places on it are metres from the bend's beginning.
/// </summary>
readonly struct Course
{
    /// <summary>The bend begins and ends so far from the node.</summary>
    public const float Reach = 7;

    public readonly Vector3 In, Out;
    public readonly float BendLength;

    readonly Vector3 entry, corner, exit;

    /// <param name="lane">Metres to the right of the middle line.</param>
    public Course(Vector3 from, Vector3 node, Vector3 to, float lane)
    {
        (In, Out) = ((node - from).Normalized, (to - node).Normalized);
        var (before, after) = (Maths.Yawed(In, 90) * lane, Maths.Yawed(Out, 90) * lane);
        entry = node - In * Reach + before;
        exit = node + Out * Reach + after;
        corner = node + (before + after) / MathF.Max(0.5f, 1 + Vector3.Dot(In, Out));
        BendLength = (2 * Vector3.Distance(entry, exit) + Vector3.Distance(entry, corner) + Vector3.Distance(corner, exit)) / 3;
    }

    public bool Turns => Vector3.Dot(In, Out) < 0.9f;
    bool TurnsLeft => Maths.SignedAngle(In, Out, Vector3.Up) < -25;

    public Vector3 At(float metres)
    {
        if (metres <= 0) return entry + In * metres;
        if (metres >= BendLength) return exit + Out * (metres - BendLength);
        var share = metres / BendLength;
        return Vector3.Lerp(Vector3.Lerp(entry, corner, share), Vector3.Lerp(corner, exit, share), share);
    }

    /// <summary>The place beside a point, from a guess that is near it or, like it, before the bend.</summary>
    public float PlaceOf(Vector3 point, float guess) => guess + Vector3.Dot(point - At(guess), (At(guess) - At(guess - 0.5f)).Normalized);

    /// <summary>Two may be in a junction together if one follows the other, or if they meet and neither turns across.</summary>
    public bool Crosses(in Course other) => Vector3.Dot(In, other.In) switch
    {
        > 0.9f => false,
        < -0.9f => TurnsLeft || other.TurnsLeft,
        _ => true,
    };
}
