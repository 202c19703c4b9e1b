namespace Game.Content;

/// <summary>
/// The measures of a car, from which its meshes are made. It stands on its origin and looks along z.
/// <see cref="CarModel.Show"/> puts one together.
/// </summary>
public sealed partial class CarShape
{
    public static readonly CarShape Saloon = new()
    {
        Name = "Saloon", Length = 4.5f, Width = 1.86f, Waist = 0.93f, Nose = 0.72f, Tail = 0.9f, Height = 1.52f,
        Cabin = new(-1.5f, 1.05f), Roof = new(-0.95f, 0.35f), Axle = 1.38f, WheelRadius = 0.34f, Seat = new(0.4f, 0.22f, -0.1f),
        HasBackSeats = true,
    };

    public static readonly CarShape Sports = new()
    {
        Name = "Sports Car", Length = 4.3f, Width = 1.94f, Waist = 0.82f, Nose = 0.5f, Tail = 0.84f, Height = 1.24f,
        Cabin = new(-0.95f, 0.75f), Roof = new(0.25f, 0.25f), Axle = 1.33f, WheelRadius = 0.34f, Seat = new(0.42f, 0.12f, -0.42f),
    };

    public static readonly CarShape Van = new()
    {
        Name = "Van", Length = 5, Width = 2.02f, Waist = 1.26f, Nose = 1, Tail = 2.12f, Height = 2.12f,
        Cabin = new(0.05f, 1.75f), Roof = new(0.05f, 1.2f), Axle = 1.58f, WheelRadius = 0.38f, Seat = new(0.46f, 0.62f, 0.6f),
    };

    public string Name;
    public float Length, Width, Height;
    /// <summary>Heights: below the windows, of the bonnet's tip and of the rear end.</summary>
    public float Waist, Nose, Tail;
    /// <summary>From where to where along the car, back to front. A roof without length leaves only the windscreen.</summary>
    public Vector2 Cabin, Roof;
    /// <summary>From the middle to each axle.</summary>
    public float Axle;
    public float WheelRadius;
    /// <summary>The floor below the hips of the right front seat.</summary>
    public Vector3 Seat;
    public bool HasBackSeats;

    public bool IsOpen => Roof.X == Roof.Y;
    public Vector3 Bulk => new(Width, Height, Length);
    public Vector3 DriverSeat => Seat with { X = -Seat.X };
    public Vector3 SteeringWheel => DriverSeat + new Vector3(0, 0.68f, 0.44f);

    /// <summary>Where a front door ends, along the car.</summary>
    public float DoorPost => Seat.Z - 0.3f;

    /// <param name="side">-1 is the left, 1 the right.</param>
    public Vector3 HingeAt(int side) => new(side * Width / 2, 0, MathF.Min(Cabin.Y - 0.2f, Axle - WheelRadius - 0.06f));

    /// <summary>The driver's first.</summary>
    public IEnumerable<Vector3> Seats => HasBackSeats
        ? [DriverSeat, Seat, DriverSeat - Vector3.Forward * 0.82f, Seat - Vector3.Forward * 0.82f] : [DriverSeat, Seat];

    /// <summary>Front left, front right, rear left, rear right.</summary>
    public Vector3 WheelAt(int i) => new((i % 2 * 2 - 1) * (Width / 2 - 0.1f), WheelRadius, i < 2 ? Axle : -Axle);
}
