namespace Engine;

/// <summary>
/// A recorded movement: local poses of named parts, sampled at even steps from 0 to <see cref="Length"/>.
/// A part is named by its object's name, or by its path below the object that plays the clip ("Door/Handle").
/// What a clip doesn't name keeps its rest pose.
/// </summary>
public sealed class AnimationClip : Asset
{
    /// <summary>Seconds from the first frame to the last.</summary>
    public readonly float Length;
    public readonly int Frames;

    /// <summary>Starts again at its end; its first and last frame must then be the same pose.</summary>
    public bool Loops;

    /// <summary>
    /// Height of the hips of the body it was made for, so that others can take its steps in their own size; 0 for things.
    /// </summary>
    public float HipsHeight;

    /// <summary>Calls made while the clip plays, in the order of their times.</summary>
    public readonly List<ClipEvent> Events = [];

    internal readonly List<ClipTrack> Tracks = [];
    internal bool[][] Standing;
    internal bool OnFoot;
    internal Vector3[] RootPositions;
    internal float[] RootYaws;

    public AnimationClip(string name, float length, int frames, bool loops = false)
    {
        Name = name;
        Length = MathF.Max(length, 1e-4f);
        Frames = Math.Max(frames, 2);
        Loops = loops;
    }

    /// <summary>For movements told by a few keys: see <see cref="Move"/>, <see cref="Turn"/> and <see cref="Grow"/>.</summary>
    public AnimationClip(string name, float length, bool loops = false) : this(name, length, (int)MathF.Ceiling(length * 30) + 1, loops) { }

    /// <summary>Carries a part smoothly through local positions, each at its second.</summary>
    public AnimationClip Move(string part, params (float time, Vector3 position)[] keys) => Positions(part, Through(keys));

    /// <summary>Turns a part through local Euler angles; more than half a turn between two keys is a longer way round.</summary>
    public AnimationClip Turn(string part, params (float time, Vector3 eulerAngles)[] keys) =>
        Rotations(part, Array.ConvertAll(Through(keys), static angles => Quaternion.Euler(angles)));

    public AnimationClip Grow(string part, params (float time, Vector3 scale)[] keys) => Scales(part, Through(keys));

    Vector3[] Through((float time, Vector3 value)[] keys)
    {
        var times = Array.ConvertAll(keys, static k => k.time);
        var values = Array.ConvertAll(keys, static k => k.value);
        var frames = new Vector3[Frames];
        for (var i = 0; i < frames.Length; i++) frames[i] = Smooth.Through(times, values, Length * i / (Frames - 1), Loops);
        return frames;
    }

    /// <summary>Speed over ground that the clip's root motion makes, in metres per second.</summary>
    public float TravelSpeed => RootPositions == null ? 0 : (RootPositions[^1] - RootPositions[0]).Length() / Length;

    internal bool Travels => RootPositions != null;

    public AnimationClip Rotations(string part, Quaternion[] frames)
    {
        // Neighbours on the same side of the sphere, so that sampling can blend them without asking.
        for (var i = 1; i < frames.Length; i++)
            if (Quaternion.Dot(frames[i - 1], frames[i]) < 0) frames[i] = -frames[i];
        Track(part).Rotations = Checked(frames);
        return this;
    }

    public AnimationClip Positions(string part, Vector3[] frames)
    {
        Track(part).Positions = Checked(frames);
        return this;
    }

    public AnimationClip Scales(string part, Vector3[] frames)
    {
        Track(part).Scales = Checked(frames);
        return this;
    }

    /// <summary>How the whole body travels: its place and heading (degrees) relative to where the clip began.</summary>
    public AnimationClip Root(Vector3[] positions, float[] yaws)
    {
        RootPositions = Checked(positions);
        RootYaws = Checked(yaws);
        return this;
    }

    /// <summary>Tells in which frames the left and the right foot stand on the ground.</summary>
    public AnimationClip Feet(bool[] left, bool[] right)
    {
        Standing = [Checked(left), Checked(right)];
        OnFoot = left.Contains(true) || right.Contains(true);
        return this;
    }

    /// <summary>Calls the method of that name on every component of the playing object.</summary>
    public AnimationClip Event(float time, string method, object argument = null)
    {
        var at = Events.FindIndex(e => e.Time > time);
        Events.Insert(at < 0 ? Events.Count : at, new ClipEvent(time, method, argument));
        return this;
    }

    ClipTrack Track(string part)
    {
        var track = Tracks.Find(t => t.Part == part);
        if (track == null) Tracks.Add(track = new ClipTrack { Part = part });
        return track;
    }

    T[] Checked<T>(T[] frames) => frames.Length == Frames
        ? frames
        : throw new ArgumentException($"{Name}: {frames.Length} frames given, {Frames} expected");

    /// <summary>The frame before <paramref name="phase"/> (0 to 1) and the share of the next one.</summary>
    internal int FrameAt(float phase, out float share)
    {
        var at = Math.Clamp(phase, 0, 1) * (Frames - 1);
        var frame = Math.Min((int)at, Frames - 2);
        share = at - frame;
        return frame;
    }

    /// <summary>
    /// How the root travels between two phases that count loops in their whole part: the way as seen at the start,
    /// and the turn in degrees.
    /// </summary>
    public (Vector3 way, float turn) Travel(double from, double to)
    {
        if (RootPositions == null || from == to) return default;
        if (to < from)
        {
            var (back, turned) = Travel(to, from);
            return (-Maths.Yawed(back, -turned), -turned);
        }
        if (!Loops) return Within((float)Math.Min(from, 1), (float)Math.Min(to, 1));

        double start = Math.Floor(from), end = Math.Floor(to);
        if (start == end) return Within((float)(from - start), (float)(to - end));
        var (way, turn) = Within((float)(from - start), 1);
        for (var loop = start + 1; loop < end; loop++) Go(Within(0, 1));
        Go(Within(0, (float)(to - end)));
        return (way, turn);

        void Go((Vector3 way, float turn) next)
        {
            way += Maths.Yawed(next.way, turn);
            turn += next.turn;
        }
    }

    (Vector3 way, float turn) Within(float from, float to)
    {
        RootAt(from, out var start, out var startYaw);
        RootAt(to, out var end, out var endYaw);
        return (Maths.Yawed(end - start, -startYaw), endYaw - startYaw);
    }

    void RootAt(float phase, out Vector3 position, out float yaw)
    {
        var frame = FrameAt(phase, out var share);
        position = Vector3.Lerp(RootPositions[frame], RootPositions[frame + 1], share);
        yaw = float.Lerp(RootYaws[frame], RootYaws[frame + 1], share);
    }
}

/// <summary>One call out of a clip.</summary>
/// <param name="Time">Seconds from the clip's start.</param>
/// <param name="Method">Name of the method to run.</param>
/// <param name="Argument">What it is given; none for a method without arguments.</param>
public sealed record ClipEvent(float Time, string Method, object Argument);

sealed class ClipTrack
{
    public string Part;
    public Quaternion[] Rotations;
    public Vector3[] Positions;
    public Vector3[] Scales;
}
