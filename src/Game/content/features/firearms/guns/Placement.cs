namespace Game.Content;

/// <summary>A place with a direction, as some parent sees it.</summary>
public readonly record struct Placement(Vector3 Place, Quaternion Turn)
{
    /// <param name="pitch">Degrees down.</param>
    /// <param name="yaw">Degrees to the right.</param>
    /// <param name="roll">Degrees with the left side down.</param>
    public Placement(float x, float y, float z, float pitch = 0, float yaw = 0, float roll = 0)
        : this(new(x, y, z), Quaternion.Euler(pitch, yaw, roll)) { }

    /// <summary>From the wrist to the middle of what the hand closes around.</summary>
    static readonly Vector3 insideOfFist = new(0, -0.032f, 0.082f);

    /// <summary>The goal of a hand that closes around a point.</summary>
    /// <param name="along">From the wrist to the knuckles.</param>
    /// <param name="back">Where the back of the hand faces.</param>
    public static Placement Holding(Vector3 point, Vector3 along, Vector3 back)
    {
        var turn = Maths.LookRotation(along, back);
        return new(point - Vector3.Transform(insideOfFist, turn), turn);
    }

    /// <summary>As its parent sees it.</summary>
    public static Placement Of(Transform thing) => new(thing.LocalPosition, thing.LocalRotation);

    public static Placement InWorld(Transform thing) => new(thing.Position, thing.Rotation);

    public Placement Mirrored => new(Place with { X = -Place.X }, new(Turn.X, -Turn.Y, -Turn.Z, Turn.W));

    /// <summary>Itself for the right side, its mirror image for the left.</summary>
    public Placement OnSide(bool right) => right ? this : Mirrored;

    public Placement Inverse => new(Vector3.Transform(-Place, Quaternion.Conjugate(Turn)), Quaternion.Conjugate(Turn));

    /// <summary>Moved along the parent's axes, and turned about its own.</summary>
    public Placement Moved(float x, float y, float z, float pitch = 0, float yaw = 0, float roll = 0) =>
        new(Place + new Vector3(x, y, z), Turn * Quaternion.Euler(pitch, yaw, roll));

    /// <summary>Where the parent sees what this spot sees as the other.</summary>
    public Placement Then(Placement inner) => new(Place + Vector3.Transform(inner.Place, Turn), Turn * inner.Turn);

    public static Placement Between(Placement from, Placement to, float share) =>
        new(Maths.Lerp(from.Place, to.Place, share), Maths.Slerp(from.Turn, to.Turn, share));

    public static implicit operator Placement(Vector3 place) => new(place, Quaternion.Identity);

    /// <summary>A new, empty object that stands there.</summary>
    public Transform Mark(string name, Transform parent)
    {
        var mark = new SceneObject(name, parent).Transform;
        Put(mark);
        return mark;
    }

    public void Put(Transform thing) => thing.SetLocalPositionAndRotation(Place, Turn);
}
