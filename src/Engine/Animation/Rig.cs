using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The moved parts of one animated object: its transforms, their rest pose, and who hangs below whom.</summary>
sealed class Rig
{
    public readonly string[] Names;
    public readonly Transform[] Parts;
    public readonly Quaternion[] RestRotations;
    public readonly Vector3[] RestPositions;

    /// <summary>By <see cref="HumanBone"/>: the part's index, -1 where the model lacks it.</summary>
    public readonly int[] Human = new int[(int)HumanBone.Count];

    /// <summary>Index of the hips, -1 without.</summary>
    public readonly int Hips;

    readonly Transform root;

    /// <summary>How each part stood when it was first seen. One left behind for another model may come back in any pose.</summary>
    readonly Dictionary<Transform, (Vector3 Position, Quaternion Rotation)> rests;

    Rig(Transform root, List<(string name, Transform part)> parts, Avatar avatar, Rig before)
    {
        this.root = root;
        Names = parts.Select(p => p.name).ToArray();
        Parts = parts.Select(p => p.part).ToArray();
        RestRotations = new Quaternion[Parts.Length];
        RestPositions = new Vector3[Parts.Length];
        rests = before?.rests ?? [];
        for (var i = 0; i < Parts.Length; i++)
        {
            rests.TryAdd(Parts[i], (Parts[i].LocalPosition, Parts[i].LocalRotation));
            (RestPositions[i], RestRotations[i]) = rests[Parts[i]];
        }
        for (var bone = 0; bone < Human.Length; bone++)
            Human[bone] = avatar && avatar.IsHuman ? Array.IndexOf(Names, ((HumanBone)bone).ToString()) : -1;
        Hips = Human[(int)HumanBone.Hips];
    }

    /// <summary>Finds the parts below an object that the avatar names or the controller's clips move.</summary>
    public static Rig Of(Transform root, Avatar avatar, AnimatorController controller, Rig before)
    {
        var parts = new List<(string, Transform)>();
        var taken = new HashSet<string>();
        if (avatar && avatar.IsHuman)
            for (var bone = HumanBone.Hips; bone < HumanBone.Count; bone++)
                Take(bone.ToString(), Below(root, avatar[bone]));
        if (controller)
            foreach (var clip in controller.Clips)
                foreach (var track in clip.Tracks)
                    if (!taken.Contains(track.Part)) Take(track.Part, Find(root, track.Part));
        return new Rig(root, parts, avatar, before);

        void Take(string name, Transform part)
        {
            if (part && taken.Add(name)) parts.Add((name, part));
        }
    }

    /// <summary>A part by its path below the root, or by its bare name at any depth.</summary>
    public static Transform Find(Transform root, string part)
    {
        if (part == "") return root;
        if (!part.Contains('/')) return Below(root, part);
        var at = root;
        foreach (var name in part.Split('/'))
        {
            Transform next = null;
            for (var i = 0; i < at.ChildCount && !next; i++)
                if (at.GetChild(i).Name == name) next = at.GetChild(i);
            if (!next) return null;
            at = next;
        }
        return at;
    }

    /// <summary>Of several models below one object, the one that is switched on counts.</summary>
    static Transform Below(Transform at, string name) => Below(at, name, false) ?? Below(at, name, true);

    static Transform Below(Transform at, string name, bool inactive)
    {
        for (var i = 0; i < at.ChildCount; i++)
            if (at.GetChild(i) is var child && child.Name == name && (inactive || child.SceneObject.ActiveSelf)) return child;
        for (var i = 0; i < at.ChildCount; i++)
            if (at.GetChild(i) is var child && (inactive || child.SceneObject.ActiveSelf) && Below(child, name, inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The body's forward as a bone sees it at rest.</summary>
    public Vector3 Forward(HumanBone bone)
    {
        var index = Human[(int)bone];
        if (index < 0) return Vector3.UnitZ;
        var turn = Quaternion.Identity;
        for (var at = Parts[index]; at && at != root; at = at.Parent)
        {
            var part = IndexOf(at);
            turn = (part < 0 ? at.LocalRotation : RestRotations[part]) * turn;
        }
        return Vector3.Transform(Vector3.UnitZ, Quaternion.Conjugate(turn));
    }

    public void Rest(Pose pose)
    {
        for (var i = 0; i < Parts.Length; i++)
        {
            pose.Turns[i] = RestRotations[i].AsVector4();
            pose.Places[i] = RestPositions[i];
        }
    }

    public int IndexOf(Transform part) => Array.IndexOf(Parts, part);

    /// <summary>How much a layer moves each part: 1 below the mask's bones, 0 elsewhere; none for a layer that moves all.</summary>
    public bool[] Masked(BoneMask mask)
    {
        if (mask == null) return null;
        var moved = new bool[Parts.Length];
        foreach (var bone in mask.Roots)
        {
            if (Human[(int)bone] < 0) continue;
            var top = Parts[Human[(int)bone]];
            for (var i = 0; i < Parts.Length; i++) moved[i] |= Parts[i].IsBelow(top);
        }
        return moved;
    }
}

/// <summary>A clip laid out for rigs whose parts have the same names: frame by frame, part by part.</summary>
sealed class BoundClip
{
    public readonly AnimationClip Clip;
    public readonly int[] Turned, Moved, TurnRests, MoveRests;
    readonly Vector4[] turns;
    readonly Vector3[] places;

    static readonly ConditionalWeakTable<AnimationClip, List<(string[] names, BoundClip bound)>> known = [];

    public static BoundClip Of(AnimationClip clip, string[] names)
    {
        var layouts = known.GetOrCreateValue(clip);
        lock (layouts)
        {
            foreach (var (other, bound) in layouts)
                if (other.AsSpan().SequenceEqual(names)) return bound;
            var made = new BoundClip(clip, names);
            layouts.Add((names, made));
            return made;
        }
    }

    BoundClip(AnimationClip clip, string[] names)
    {
        Clip = clip;
        var turning = new List<(int part, Quaternion[] frames)>();
        var moving = new List<(int part, Vector3[] frames)>();
        foreach (var track in clip.Tracks)
        {
            var part = Array.IndexOf(names, track.Part);
            if (part < 0) continue;
            if (track.Rotations != null) turning.Add((part, track.Rotations));
            if (track.Positions != null) moving.Add((part, track.Positions));
        }
        Turned = turning.Select(t => t.part).ToArray();
        Moved = moving.Select(t => t.part).ToArray();
        TurnRests = Enumerable.Range(0, names.Length).Except(Turned).ToArray();
        MoveRests = Enumerable.Range(0, names.Length).Except(Moved).ToArray();
        turns = new Vector4[clip.Frames * Turned.Length];
        places = new Vector3[clip.Frames * Moved.Length];
        for (var frame = 0; frame < clip.Frames; frame++)
        {
            for (var i = 0; i < Turned.Length; i++)
                turns[frame * Turned.Length + i] = turning[i].frames[frame].AsVector4();
            for (var i = 0; i < Moved.Length; i++) places[frame * Moved.Length + i] = moving[i].frames[frame];
        }
    }

    /// <summary>Adds the clip's pose with a weight; the sum of all weights must come to 1.</summary>
    public void Add(float phase, float weight, Rig rig, Pose pose)
    {
        var frame = Clip.FrameAt(phase, out var share);
        var count = Turned.Length;
        var from = turns.AsSpan(frame * count, count);
        var to = turns.AsSpan((frame + 1) * count, count);
        float fromWeight = weight * (1 - share), toWeight = weight * share;
        var sums = pose.Turns;
        for (var i = 0; i < count; i++)
        {
            var turn = from[i] * fromWeight + to[i] * toWeight;
            ref var sum = ref sums[Turned[i]];
            sum = Vector4.Dot(sum, turn) < 0 ? sum - turn : sum + turn;
        }
        foreach (var part in TurnRests)
        {
            var turn = rig.RestRotations[part].AsVector4() * weight;
            sums[part] = Vector4.Dot(sums[part], turn) < 0 ? sums[part] - turn : sums[part] + turn;
        }

        // A body of another build moves its hips in its own measure.
        var size = Clip.HipsHeight > 0 && rig.Hips >= 0 ? rig.RestPositions[rig.Hips].Y / Clip.HipsHeight : 1;
        for (var i = 0; i < Moved.Length; i++)
        {
            var place = places[frame * Moved.Length + i] * fromWeight + places[(frame + 1) * Moved.Length + i] * toWeight;
            pose.Places[Moved[i]] += Moved[i] == rig.Hips ? place * size : place;
        }
        foreach (var part in MoveRests) pose.Places[part] += rig.RestPositions[part] * weight;
    }
}

/// <summary>Local rotations and positions of a rig's parts.</summary>
sealed class Pose(int parts)
{
    public readonly Vector4[] Turns = new Vector4[parts];
    public readonly Vector3[] Places = new Vector3[parts];

    public Quaternion Turn(int part) => new(Turns[part].X, Turns[part].Y, Turns[part].Z, Turns[part].W);

    public void Clear()
    {
        Array.Clear(Turns);
        Array.Clear(Places);
    }

    public void Normalize()
    {
        var turns = Turns;
        for (var i = 0; i < turns.Length; i++) turns[i] /= MathF.Sqrt(Vector4.Dot(turns[i], turns[i]));
    }

    public void CopyTo(Pose other)
    {
        Turns.CopyTo(other.Turns, 0);
        Places.CopyTo(other.Places, 0);
    }
}
