namespace Engine;

/// <summary>
/// Physics steps and frames come at different rates. What a step has moved is drawn between its poses before and after
/// that step, so the picture is calm at any frame rate. Only the picture: everything else sees the true pose.
/// </summary>
public static class DrawnPoses
{
    /// <summary>Farther in one step is a jump, not a movement.</summary>
    const float Jump = 4;

    static readonly List<Transform> moved = new(), followers = new();
    static int step = -1, picture;

    internal static void Add(Transform transform)
    {
        if (step != Time.StepCount) moved.Clear();
        step = Time.StepCount;
        moved.Add(transform);
    }

    /// <summary>Call before drawing: from here on <see cref="Transform.DrawnToWorld"/> holds for this picture.</summary>
    public static void Begin()
    {
        picture++;
        if (step != Time.StepCount) moved.Clear();
        foreach (var transform in moved)
            if (!transform.Destroyed && !HasMovedAbove(transform)) Place(transform, Above(transform));

        followers.RemoveAll(static follower => follower.Destroyed || !follower.DrawnWith);
        foreach (var follower in followers)
            if (!HasMovedAbove(follower) && OffsetOf(follower) != Vector3.Zero) Place(follower, Above(follower));
    }

    /// <summary>Where a transform will be drawn in this frame, also before the picture has begun.</summary>
    public static Matrix4x4 Of(Transform transform)
    {
        if (Time.InPhysicsStep || step != Time.StepCount) return transform.LocalToWorld;
        return LocalPose(transform) * (transform.ParentOrNull is null ? Matrix4x4.Identity : Of(transform.ParentOrNull));
    }

    static Matrix4x4 Above(Transform transform) =>
        transform.ParentOrNull is null ? Matrix4x4.Identity : transform.ParentOrNull.LocalToWorld;

    static bool HasMovedAbove(Transform transform)
    {
        for (var at = transform.ParentOrNull; at is not null; at = at.ParentOrNull)
            if (at.LastStep is { } last && last.IsOf(step)) return true;
        return false;
    }

    static void Place(Transform transform, in Matrix4x4 above)
    {
        var pose = transform.Drawn ??= new();
        pose.Picture = picture;
        pose.ToWorld = LocalPose(transform) * above;
        for (var i = 0; i < transform.ChildCount; i++) Place(transform.GetChild(i), pose.ToWorld);
    }

    /// <summary>The same in the space of its parent, so that it stands still on whatever carries it.</summary>
    internal static (Vector3 Position, Quaternion Rotation) PlaceOf(Transform transform)
    {
        var (position, rotation) = (transform.LocalPosition, transform.LocalRotation);
        if (transform.LastStep is { } last)
        {
            if (last.Moved == Time.StepCount && !IsJump(last.Position, position))
                position = Vector3.Lerp(last.Position, position, Host.StepFraction);
            if (last.Turned == Time.StepCount) rotation = Quaternion.Slerp(last.Rotation, rotation, Host.StepFraction);
        }
        if (transform.DrawnWith) position += OffsetOf(transform);
        return (position, rotation);
    }

    static Matrix4x4 LocalPose(Transform transform)
    {
        var (position, rotation) = PlaceOf(transform);
        var local = Matrix4x4.CreateScale(transform.LocalScale) * Matrix4x4.CreateFromQuaternion(rotation);
        local.Translation = position;
        return local;
    }

    internal static bool IsJump(Vector3 from, Vector3 to) => Vector3.DistanceSquared(from, to) >= Jump * Jump;

    /// <summary>How far the one it follows is drawn from its true place; nothing for a follower that moves in steps itself.</summary>
    static Vector3 OffsetOf(Transform follower)
    {
        if (follower.LastStep is { } last && last.Moved == step) return Vector3.Zero;
        var offset = Of(follower.DrawnWith).Translation - follower.DrawnWith.Position;
        return follower.ParentOrNull is null ? offset : follower.ParentOrNull.InverseTransformVector(offset);
    }

    /// <summary>What has ended with its scene would keep it in memory until the next picture; without a window there is none.</summary>
    internal static void Forget()
    {
        moved.RemoveAll(static transform => transform.Destroyed);
        followers.RemoveAll(static follower => follower.Destroyed);
    }

    internal static void AddFollower(Transform follower)
    {
        if (!followers.Contains(follower)) followers.Add(follower);
    }

    internal sealed class Pose
    {
        public int Picture;
        public Matrix4x4 ToWorld;
    }

    /// <summary>Where a transform was before the last step that moved it.</summary>
    internal sealed class StepPose
    {
        public int Moved = -1, Turned = -1;
        public Vector3 Position;
        public Quaternion Rotation;
        public bool IsOf(int step) => Moved == step || Turned == step;
    }

    internal static bool IsCurrent(Pose pose) => pose is not null && pose.Picture == picture;
}

public partial class Transform
{
    internal DrawnPoses.StepPose LastStep;
    internal DrawnPoses.Pose Drawn;
    Transform drawnWith;

    /// <summary>
    /// Set when code in frames places this by another transform, as a camera rig by its hero: the picture then moves both alike.
    /// </summary>
    public Transform DrawnWith
    {
        get => drawnWith;
        set
        {
            if (ReferenceEquals(drawnWith, value)) return;
            drawnWith = value;
            if (value) DrawnPoses.AddFollower(this);
        }
    }

    /// <summary>The pose in the picture being drawn; otherwise the same as <see cref="LocalToWorld"/>.</summary>
    public Matrix4x4 DrawnToWorld => DrawnPoses.IsCurrent(Drawn) ? Drawn.ToWorld : LocalToWorld;

    /// <summary>Turns a direction of the true pose into the one that this frame's picture shows.</summary>
    public Quaternion DrawnTurn =>
        Rotation * Quaternion.Conjugate(LocalRotation) * DrawnPoses.PlaceOf(this).Rotation * Quaternion.Conjugate(Rotation);

    /// <summary>
    /// From the true place to where this frame's picture shows it. What must fit the ground in the picture, as a foot
    /// does, takes it into account.
    /// </summary>
    public Vector3 DrawnOffset
    {
        get
        {
            if (LastStep is not { } last || last.Moved != Time.StepCount || DrawnPoses.IsJump(last.Position, localPosition))
                return Vector3.Zero;
            var offset = (last.Position - localPosition) * (1 - Host.StepFraction);
            return ParentOrNull is { } parent ? parent.TransformVector(offset) : offset;
        }
    }

    // What a frame writes is shown as it stands; only a step's own movement is spread over the frames after it.
    void BeforeMove()
    {
        if (!Time.InPhysicsStep)
        {
            if (LastStep is not null) LastStep.Moved = -1;
            return;
        }
        LastStep ??= new();
        if (LastStep.Moved == Time.StepCount) return;
        if (LastStep.Turned != Time.StepCount) DrawnPoses.Add(this);
        LastStep.Moved = Time.StepCount;
        LastStep.Position = localPosition;
    }

    void BeforeTurn(Quaternion next)
    {
        if (!Time.InPhysicsStep)
        {
            if (LastStep is null || LastStep.Turned != Time.StepCount) return;
            // a clip adds its little turn in every frame, on top of the step's
            if (MathF.Abs(Quaternion.Dot(localRotation, next)) > 0.99f)
                LastStep.Rotation = next * Quaternion.Conjugate(localRotation) * LastStep.Rotation;
            else LastStep.Turned = -1;
            return;
        }
        LastStep ??= new();
        if (LastStep.Turned == Time.StepCount) return;
        if (LastStep.Moved != Time.StepCount) DrawnPoses.Add(this);
        LastStep.Turned = Time.StepCount;
        LastStep.Rotation = localRotation;
    }

    /// <summary>A new parent makes the old local pose meaningless.</summary>
    void ForgetStep()
    {
        if (LastStep is not null) (LastStep.Position, LastStep.Rotation) = (localPosition, localRotation);
    }
}
