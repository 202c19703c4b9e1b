namespace Game.Humanoid;

/// <summary>
/// A movement told by a few key poses, with smooth curves between them. Each key starts from the pose before it,
/// so it only says what changes.
/// </summary>
public sealed class KeyPoses
{
    public delegate void Change(ref BodyPose pose);

    readonly List<float> times = [];
    readonly List<BodyPose> poses = [];
    BodyPose pose;
    bool loops;

    /// <summary>Seconds by which arms and head trail the trunk: loose limbs follow, they don't march in step.</summary>
    public float Drag = 0.03f;

    /// <summary>The body touches the ground with more than its feet.</summary>
    public bool Lies;

    /// <summary>Small movements on top, given the time and the length of the clip.</summary>
    public Func<BodyPose, float, BodyPose> Alive;

    readonly List<(float time, string method, object argument)> events = [];

    public KeyPoses(in BodyPose start) => pose = start;

    public KeyPoses Key(float time, Change change = null)
    {
        change?.Invoke(ref pose);
        times.Add(time);
        poses.Add(pose);
        return this;
    }

    /// <summary>Ends where it began, to go round.</summary>
    public KeyPoses Loop(float time)
    {
        loops = true;
        times.Add(time);
        poses.Add(poses[0]);
        return this;
    }

    /// <summary>The same movement with the other side of the body.</summary>
    public KeyPoses Mirrored()
    {
        for (var i = 0; i < poses.Count; i++) poses[i] = poses[i].Mirrored();
        return this;
    }

    public KeyPoses Event(float time, string method, object argument = null)
    {
        events.Add((time, method, argument));
        return this;
    }

    public AnimationClip Record(string name)
    {
        var seconds = times[^1];
        var clip = Recorder.Record(name, seconds, loops, share => At(share * seconds), Lies);
        foreach (var (time, method, argument) in events) clip.Event(time, method, argument);
        return clip;
    }

    public BodyPose At(float time)
    {
        var at = Smoothed(time);
        if (Drag > 0)
        {
            var late = Smoothed(Later(time - Drag));
            at.Left = late.Left;
            at.Right = late.Right;
            at.Head = late.Head;
        }
        return Alive == null ? at : Alive(at, time);

        float Later(float earlier) => loops && earlier < 0 ? earlier + times[^1] : earlier;
    }

    BodyPose Smoothed(float time)
    {
        var result = new BodyPose();
        Span<float> line = stackalloc float[poses.Count];
        var keys = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(times);
        for (var number = 0; number < BodyPose.Numbers; number++)
        {
            for (var i = 0; i < line.Length; i++) line[i] = poses[i].Values[number];
            result.Values[number] = Smooth.Through(keys, line, time, loops);
        }
        return result;
    }
}
