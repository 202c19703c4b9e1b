namespace Engine;

/// <summary>
/// Where an object stands: metres, right +x, up +y, forward +z. A write is seen by every later read, cast and overlap.
/// </summary>
public partial class Transform : Component
{
    [SceneData] Vector3 localPosition;
    [SceneData] Quaternion localRotation = Quaternion.Identity;
    [SceneData] Vector3 localScale = Vector3.One;

    internal Transform ParentOrNull;
    internal readonly List<Transform> ChildList = new(0);

    Matrix4x4 toWorld = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    bool stale = true;
    int siblingIndex;
    bool siblingsStale;

    /// <summary>Told when the world pose of this transform may have changed, until it has looked.</summary>
    internal IPoseWatcher Watcher;
    internal bool WatcherTold;

    // ---- the local pose

    /// <summary>Metres, as the parent sees it.</summary>
    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            value = Finite(value);
            BeforeMove();
            localPosition = value;
            Touch();
            OnMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value) return;
            value = Unit(value);
            BeforeTurn(value);
            localRotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = Finite(value);
            Touch();
        }
    }

    /// <summary>Degrees, 0 to 360: x pitch, y yaw, z roll; yaw outermost.</summary>
    public Vector3 LocalEulerAngles
    {
        get => localRotation.ToEuler();
        set => LocalRotation = Quaternion.Euler(value);
    }

    // ---- the world pose

    /// <summary>Metres in the world.</summary>
    public Vector3 Position
    {
        get
        {
            Update();
            return toWorld.Translation;
        }
        set => LocalPosition = ParentOrNull is null ? value : ParentOrNull.InverseTransformPoint(value);
    }

    /// <summary>In the world; a rotation of any length is brought to 1.</summary>
    public Quaternion Rotation
    {
        get
        {
            Update();
            return worldRotation;
        }
        set => LocalRotation = ParentOrNull is null ? value : Quaternion.Inverse(ParentOrNull.Rotation) * Unit(value);
    }

    /// <summary>Degrees in the world, 0 to 360; see <see cref="LocalEulerAngles"/>.</summary>
    public Vector3 EulerAngles
    {
        get => Rotation.ToEuler();
        set => Rotation = Quaternion.Euler(value);
    }

    /// <summary>The size in the world; exact while no turned child hangs below an uneven scale.</summary>
    public Vector3 WorldScale => ParentOrNull is null ? localScale : ParentOrNull.WorldScale * localScale;

    public Matrix4x4 LocalToWorld
    {
        get
        {
            Update();
            return toWorld;
        }
    }

    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public void SetLocalPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        LocalPosition = position;
        LocalRotation = rotation;
    }

    /// <summary>For animators: a finite position and a rotation of length 1.</summary>
    internal void SetAnimatedPose(Vector3 position, Quaternion rotation)
    {
        if (localPosition == position && localRotation == rotation) return;
        localPosition = position;
        localRotation = rotation;
        Touch();
    }

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set => Rotation = Maths.FromTo(Vector3.UnitX, value);
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set => Rotation = Maths.FromTo(Vector3.UnitY, value);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Maths.LookRotation(value, Vector3.UnitY, Rotation);
    }

    // ---- between spaces

    /// <summary>From the own space to the world, with scale.</summary>
    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);

    /// <summary>A point below a parent scaled to zero comes back as the centre.</summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        if (Matrix4x4.Invert(LocalToWorld, out var inverse)) return Vector3.Transform(world, inverse);
        return Vector3.Zero;
    }

    /// <summary>Rotation only: the length stays.</summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 InverseTransformDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));
    /// <summary>With scale, without position.</summary>
    public Vector3 TransformVector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
    public Vector3 InverseTransformVector(Vector3 world) =>
        Matrix4x4.Invert(LocalToWorld, out var inverse) ? Vector3.TransformNormal(world, inverse) : Vector3.Zero;

    // ---- moving

    /// <summary>Turns by Euler degrees about the own axes, or about the world's.</summary>
    public void Rotate(Vector3 eulerAngles, bool aboutWorldAxes = false)
    {
        var turn = Quaternion.Euler(eulerAngles);
        if (aboutWorldAxes) Rotation = turn * Rotation;
        else LocalRotation *= turn;
    }

    /// <summary>By degrees about an own axis, or one of the world.</summary>
    public void Rotate(Vector3 axis, float degrees, bool aboutWorldAxis = false)
    {
        var turn = Maths.AngleAxis(degrees, axis);
        if (aboutWorldAxis) Rotation = turn * Rotation;
        else LocalRotation *= turn;
    }

    /// <summary>By degrees about an axis through a point in the world; it moves and turns.</summary>
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Maths.AngleAxis(degrees, axis);
        SetPositionAndRotation(point + Vector3.Transform(Position - point, turn), turn * Rotation);
    }

    /// <summary>Along the own axes, or the world's.</summary>
    public void Translate(Vector3 way, bool alongWorldAxes = false) => Position += alongWorldAxes ? way : TransformDirection(way);

    /// <summary>Turns forward to a point in the world; its own place changes nothing.</summary>
    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);
    public void LookAt(Vector3 point, Vector3 up) => Rotation = Maths.LookRotation(point - Position, up, Rotation);

    // ---- keeping the world pose right

    /// <summary>Marks the world pose of this tree as out of date. What is stale already has only stale below it.</summary>
    internal void Touch()
    {
        if (!stale)
        {
            stale = true;
            for (var i = 0; i < ChildList.Count; i++) ChildList[i].Touch();
        }
        if (Watcher is null || WatcherTold) return;
        WatcherTold = true;
        Watcher.PoseChanged(this);
    }

    void Update()
    {
        if (!stale) return;
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = localPosition;
        if (ParentOrNull is null)
        {
            toWorld = local;
            worldRotation = localRotation;
        }
        else
        {
            ParentOrNull.Update();
            toWorld = local * ParentOrNull.toWorld;
            worldRotation = Quaternion.Normalize(ParentOrNull.worldRotation * localRotation);
        }
        stale = false;
    }

    Vector3 Finite(Vector3 value)
    {
        if (float.IsFinite(value.X) && float.IsFinite(value.Y) && float.IsFinite(value.Z)) return value;
        throw new ArgumentException($"{Name}: a pose must be made of finite numbers, not {value}");
    }

    Quaternion Unit(Quaternion value)
    {
        var length = value.Length();
        if (!float.IsFinite(length)) throw new ArgumentException($"{Name}: a rotation must be made of finite numbers, not {value}");
        return length < 1e-6f ? Quaternion.Identity : Quaternion.Normalize(value);
    }
}

/// <summary>Somebody who mirrors an object elsewhere, such as the physics layer.</summary>
interface IPoseWatcher
{
    /// <summary>Comes once; clear <see cref="Transform.WatcherTold"/> when the new pose has been read.</summary>
    void PoseChanged(Transform transform);
    void LayerChanged();
}
