namespace Engine;

/// <summary>
/// Plays named clips on an object without a state machine: doors, lifts, gadgets. Runs on scaled time.
/// A clip that has reached its end stops by itself; its last pose stays.
/// </summary>
public sealed class ClipPlayer : Component
{
    public List<AnimationClip> Clips = new();

    /// <summary>The main clip, for calls without a name.</summary>
    public AnimationClip Clip;

    /// <summary>Starts the main clip when the object appears.</summary>
    public bool PlaysAtStart;

    readonly Dictionary<string, ClipState> states = [];
    readonly List<ClipState> playing = [];

    protected internal override void OnEnable() => Animation.Add(this);
    protected internal override void OnDisable() => Animation.Remove(this);
    protected internal override void OnStart()
    {
        if (PlaysAtStart) Play();
    }

    /// <summary>Keeps playing when it plays already. No name: the main clip.</summary>
    public void Play(string clip = null)
    {
        if (this[clip] is not { } state) return;
        foreach (var other in playing)
            if (other != state) other.Stop();
        playing.RemoveAll(static s => !s.Playing);
        Start(state, 1);
    }

    /// <summary>From what plays now into a clip, in scaled seconds.</summary>
    public void CrossFade(string clip, float seconds = 0.3f)
    {
        if (this[clip] is not { } state) return;
        if (playing.Count == 0 || seconds <= 0)
        {
            Play(clip);
            return;
        }
        foreach (var other in playing) other.FadeTo(0, seconds);
        Start(state, state.Playing ? state.Weight : 0);
        state.FadeTo(1, seconds);
    }

    void Start(ClipState state, float weight)
    {
        if (!state.Playing)
        {
            // Played to its end before: from the beginning again. A time set by hand stays.
            if (state.Ended) state.Time = state.Speed < 0 ? state.Length : 0;
            state.Ended = false;
            state.Playing = true;
            playing.Add(state);
        }
        state.Weight = weight;
        state.FadeTo(weight, 0);
    }

    /// <summary>Stops and rewinds one clip, or all.</summary>
    public void Stop(string clip = null)
    {
        foreach (var state in playing)
            if (clip == null || state.Clip.Name == clip)
            {
                state.Stop();
                state.Time = 0;
            }
        playing.RemoveAll(static s => !s.Playing);
    }

    /// <summary>Back to the start; a playing clip goes on from there.</summary>
    public void Rewind(string clip = null)
    {
        if (this[clip] is { } state) state.Time = 0;
    }

    /// <summary>False once a clip has reached its end. No name: any clip.</summary>
    public bool IsPlaying(string clip = null) =>
        clip == null ? playing.Count > 0 : states.TryGetValue(clip, out var state) && state.Playing;

    /// <summary>The clip's speed and place; none when the player lacks it.</summary>
    public ClipState this[string clip]
    {
        get
        {
            if (clip == null && !Clip) return Clips.Count > 0 ? this[Clips[0].Name] : null;
            var name = clip ?? Clip.Name;
            if (states.TryGetValue(name, out var state)) return state;
            var found = Clip && Clip.Name == name ? Clip : Listed(name);
            return found ? states[name] = new ClipState(found, Transform) : null;
        }
    }

    /// <summary>Often asked for a clip that is not there.</summary>
    AnimationClip Listed(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    internal void Step(float seconds)
    {
        if (playing.Count == 0 || seconds <= 0) return;
        var total = 0f;
        for (var i = 0; i < playing.Count; i++)
        {
            playing[i].Advance(seconds);
            total += playing[i].Weight;
        }
        // One after the other, each by its share of what has been shown so far.
        var shown = 0f;
        for (var i = 0; i < playing.Count; i++)
        {
            shown += playing[i].Weight;
            if (playing[i].Weight > 0) playing[i].Show(total <= 0 ? 1 : playing[i].Weight / shown);
        }
        for (var i = 0; i < playing.Count; i++) playing[i].RunEvents(SceneObject);
        playing.RemoveAll(static s => !s.Playing);
    }
}

/// <summary>One clip on a player: -1 as speed and the time at its end play it backwards.</summary>
public sealed class ClipState
{
    public float Speed = 1;
    float time;

    /// <summary>Seconds from the clip's start. Setting it makes the next play begin there.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            Ended = false;
        }
    }

    public float Length { get; }
    public float NormalizedTime { get => Length > 0 ? Time / Length : 0; set => Time = value * Length; }
    public AnimationClip Clip { get; }

    internal bool Playing, Ended;
    internal float Weight { get; set; }

    readonly (Transform part, ClipTrack track)[] parts;
    float fadeTo, fadeRate, eventFrom, eventTo;

    internal ClipState(AnimationClip clip, Transform root)
    {
        Clip = clip;
        Length = clip.Length;
        parts = clip.Tracks.Select(t => (Rig.Find(root, t.Part), t)).Where(p => p.Item1).ToArray();
    }

    internal void FadeTo(float weight, float seconds)
    {
        fadeTo = weight;
        fadeRate = seconds <= 0 ? 1e6f : 1 / seconds;
    }

    internal void Stop() => Playing = false;

    internal void Advance(float seconds)
    {
        Weight = Maths.MoveTowards(Weight, fadeTo, fadeRate * seconds);
        if (Weight <= 0 && fadeTo <= 0)
        {
            Stop();
            return;
        }
        eventFrom = time;
        time += seconds * Speed;
        eventTo = time;
        if (Clip.Loops)
        {
            if (time >= Length || time < 0) time = Maths.Repeat(time, Length);
        }
        else if (time >= Length && Speed > 0 || time <= 0 && Speed < 0)
        {
            time = Math.Clamp(time, 0, Length);
            Playing = false;
            Ended = true;
        }
    }

    /// <summary>Puts the clip's pose on the parts; below a full share it blends with what they show.</summary>
    internal void Show(float share)
    {
        var frame = Clip.FrameAt(time / Length, out var next);
        foreach (var (part, track) in parts)
        {
            if (!part) continue;
            if (track.Rotations is { } turns)
                part.LocalRotation = Maths.Slerp(part.LocalRotation, Quaternion.Lerp(turns[frame], turns[frame + 1], next), share);
            if (track.Positions is { } places)
                part.LocalPosition = Vector3.Lerp(part.LocalPosition, Vector3.Lerp(places[frame], places[frame + 1], next), share);
            if (track.Scales is { } scales)
                part.LocalScale = Vector3.Lerp(part.LocalScale, Vector3.Lerp(scales[frame], scales[frame + 1], next), share);
        }
    }

    internal void RunEvents(SceneObject on)
    {
        if (Clip.Events.Count == 0 || eventTo == eventFrom) return;
        foreach (var call in Clip.Events)
        {
            var at = call.Time;
            if (Clip.Loops && at < eventFrom && Speed > 0) at += Length;
            var passed = Speed > 0 ? at > eventFrom && at <= eventTo || at == 0 && eventFrom == 0 : at < eventFrom && at >= eventTo;
            if (passed) on.SendMessage(call.Method, call.Argument);
        }
    }
}
