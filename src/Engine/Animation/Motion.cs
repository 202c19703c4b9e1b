/*
 * Turns animator parameters into one weight per clip, for a single clip or a tree of blends.
 * Collect flattens the tree depth first and Weigh fills its span in that same order, so a weight
 * belongs to the clip at its index. A blend shares 1 among its children, and BlendMotion
 * multiplies these shares down the tree. Resolve has to run before Weigh, because it turns
 * parameter names into the indices by which the values are read.
 */
namespace Engine;

/// <summary>What a state plays: a clip, or clips blended by parameters.</summary>
public abstract class Motion
{
    /// <summary>Writes the weight of each of the motion's clips, in the order of <see cref="Collect"/>.</summary>
    internal abstract void Weigh(ReadOnlySpan<float> parameters, Span<float> weights);
    internal abstract void Collect(List<AnimationClip> clips);
    internal virtual void Resolve(AnimatorController controller) { }

    /// <summary>All its clips go round.</summary>
    public bool Loops
    {
        get
        {
            var clips = new List<AnimationClip>();
            Collect(clips);
            // A blend without clips counts as looping, since TrueForAll holds for an empty list.
            return clips.TrueForAll(clip => clip.Loops);
        }
    }

    public static implicit operator Motion(AnimationClip clip) => new ClipMotion(clip);

    /// <summary>Blends neighbours along one parameter.</summary>
    public static Motion Line(string parameter, params (float at, Motion motion)[] points) =>
        new LineBlend(parameter, points);

    /// <summary>Blends points of a plane spanned by two parameters; each point is pure where it stands.</summary>
    public static Motion Plane(string x, string y, params (float x, float y, Motion motion)[] points) =>
        new PlaneBlend(x, y, points);
}

sealed class ClipMotion(AnimationClip clip) : Motion
{
    internal override void Weigh(ReadOnlySpan<float> parameters, Span<float> weights) => weights[0] = 1;
    internal override void Collect(List<AnimationClip> clips) => clips.Add(clip);
}

abstract class BlendMotion : Motion
{
    protected readonly Motion[] Motions;
    /// <summary>
    /// Counted once, by collecting each child's whole subtree, so a child must keep its number of
    /// clips afterwards.
    /// </summary>
    readonly int[] clipCounts;

    protected BlendMotion(IEnumerable<Motion> motions)
    {
        Motions = motions.ToArray();
        clipCounts = Motions.Select(m =>
        {
            var clips = new List<AnimationClip>();
            m.Collect(clips);
            return clips.Count;
        }).ToArray();
    }

    internal override void Collect(List<AnimationClip> clips)
    {
        foreach (var motion in Motions) motion.Collect(clips);
    }

    internal override void Resolve(AnimatorController controller)
    {
        foreach (var motion in Motions) motion.Resolve(controller);
    }

    internal override void Weigh(ReadOnlySpan<float> parameters, Span<float> weights)
    {
        Span<float> shares = stackalloc float[Motions.Length];
        Share(parameters, shares);
        var at = 0;
        for (var i = 0; i < Motions.Length; i++)
        {
            // Children with 1 and 3 clips get the slices 0..1 and 1..4.
            var part = weights.Slice(at, clipCounts[i]);
            at += clipCounts[i];
            // A negligible child is not descended into, but its slice must be cleared, as the
            // caller's span may hold old weights.
            if (shares[i] <= 0.001f)
            {
                part.Clear();
                continue;
            }
            Motions[i].Weigh(parameters, part);
            // A nested blend's 0.25 and 0.75 under a share of 0.4 become 0.1 and 0.3.
            for (var k = 0; k < part.Length; k++) part[k] *= shares[i];
        }
    }

    /// <summary>How much each child counts; together 1.</summary>
    protected abstract void Share(ReadOnlySpan<float> parameters, Span<float> shares);
}

sealed class LineBlend : BlendMotion
{
    readonly string name;
    readonly float[] points;
    int parameter;

    /// <summary>
    /// The base constructor runs first, so motions and points are sorted separately, by the same
    /// key, to keep their indices paired.
    /// </summary>
    public LineBlend(string name, (float at, Motion motion)[] points) : base(points.OrderBy(p => p.at).Select(p => p.motion))
    {
        this.name = name;
        this.points = points.Select(p => p.at).Order().ToArray();
    }

    internal override void Resolve(AnimatorController controller)
    {
        parameter = controller.IndexOf(name);
        base.Resolve(controller);
    }

    /// <summary>
    /// Writes just one or two entries and relies on the others being zero already.
    /// </summary>
    protected override void Share(ReadOnlySpan<float> parameters, Span<float> shares)
    {
        var value = parameters[parameter];
        var last = points.Length - 1;
        // Negated so that NaN also lands on the first point.
        if (!(value > points[0])) { shares[0] = 1; return; }
        if (value >= points[last]) { shares[last] = 1; return; }
        // The loop stops at points[i] <= value < points[i + 1], so the divisor below is above zero
        // even with duplicate points.
        var i = 0;
        while (value >= points[i + 1]) i++;
        // With points 0, 2, 6 and value 3, i is 1 and the shares are 0.75 and 0.25.
        var share = (value - points[i]) / (points[i + 1] - points[i]);
        shares[i] = 1 - share;
        shares[i + 1] = share;
    }
}

sealed class PlaneBlend : BlendMotion
{
    readonly string nameX, nameY;
    readonly Vector2[] points;
    int parameterX, parameterY;

    public PlaneBlend(string x, string y, (float x, float y, Motion motion)[] points) : base(points.Select(p => p.motion))
    {
        (nameX, nameY) = (x, y);
        this.points = points.Select(p => new Vector2(p.x, p.y)).ToArray();
    }

    internal override void Resolve(AnimatorController controller)
    {
        (parameterX, parameterY) = (controller.IndexOf(nameX), controller.IndexOf(nameY));
        base.Resolve(controller);
    }

    protected override void Share(ReadOnlySpan<float> parameters, Span<float> shares)
    {
        // A point loses its influence on the way to every other point: full at itself, none beside the other.
        var value = new Vector2(parameters[parameterX], parameters[parameterY]);
        var sum = 0f;
        for (var i = 0; i < points.Length; i++)
        {
            var share = 1f;
            var away = value - points[i];
            for (var j = 0; j < points.Length && share > 0; j++)
            {
                if (j == i) continue;
                var toOther = points[j] - points[i];
                // Measures progress along the line to the other point; a value behind this point
                // would give more than 1, which Min holds at 1.
                share = MathF.Min(share, 1 - Vector2.Dot(away, toOther) / toOther.LengthSquared());
            }
            shares[i] = share = MathF.Max(share, 0);
            sum += share;
        }
        if (sum <= 0) { shares[0] = 1; return; }
        // For points (0,0), (1,0), (0,1) and value (0.5,0.5) each share is 0.5, so dividing by 1.5
        // leaves a third each.
        for (var i = 0; i < points.Length; i++) shares[i] /= sum;
    }
}
