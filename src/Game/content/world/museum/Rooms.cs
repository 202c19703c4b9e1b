namespace Game.Museum;

/// <summary>
/// A room as the plan knows it: a rectangle of the museum, x to the east and z to the north, with a floor and a height. Walls
/// stand inside the rectangle. Whoever furnishes it measures from the middle of its floor.
/// </summary>
public sealed record Room(string Name, Vector2 From, Vector2 To, float Floor = 0, float Height = Room.Storey)
{
    /// <summary>From a floor to its ceiling, and to the floor above.</summary>
    public const float Storey = 5.4f, Upstairs = 6;
    public const float WallThickness = 0.25f;

    public Color Wall { get; init; } = Color.Hex(0x5E6B7A);
    public Color Tiles { get; init; } = Color.Hex(0xB9AE9C);
    public Paving Paving { get; init; } = Paving.Marble;
    /// <summary>Panels on the walls, and beams under the ceiling.</summary>
    public bool IsStately { get; init; }
    /// <summary>A hole in the floor, from the room's middle; none without a depth.</summary>
    public Bounds Pit { get; init; }
    public float LampHeight { get; init; } = 4.7f;
    /// <summary>Its lamps are off until somebody lights them.</summary>
    public bool IsDark { get; init; }

    /// <summary>There is one of each: no need to compare what they are made of.</summary>
    public bool Equals(Room other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    /// <summary>Of its floor, in the museum.</summary>
    public Vector3 Middle => new((From.X + To.X) / 2, Floor, (From.Y + To.Y) / 2);
    /// <summary>Between its walls.</summary>
    public Vector3 Inside => new(To.X - From.X - 2 * WallThickness, Height, To.Y - From.Y - 2 * WallThickness);

    /// <summary>
    /// A point in front of a wall, from the room's middle. Sides count clockwise from the north, and so does the way along them;
    /// what hangs there looks into the room with <see cref="Facing"/>.
    /// </summary>
    public Vector3 At(int side, float along = 0, float away = 0, float up = 0) =>
        Maths.Yawed(new(along, up, (side % 2 == 0 ? Inside.Z : Inside.X) / 2 - away), side * 90);

    public static float Facing(int side) => side * 90 + 180;

    /// <summary>From the bottom of its pit to its ceiling, in the museum.</summary>
    public bool Holds(Vector3 place) => place.X >= From.X && place.X <= To.X && place.Z >= From.Y && place.Z <= To.Y &&
        place.Y >= Floor - Pit.Size.Y - 0.5f && place.Y <= Floor + Height + 0.3f;
}

public enum Paving { Marble, Planks, Slabs }

/// <summary>The museum, ground floor first; upstairs the way leads back over the foyer.</summary>
public static class Rooms
{
    public static readonly Room Foyer = new("Foyer", new(-10, 0), new(10, 12)) { Wall = Color.Hex(0x7A4B46), IsStately = true };
    public static readonly Room Cloakroom = new("Cloakroom", new(-18, 0), new(-10, 10)) { Wall = Color.Hex(0x66705A), IsDark = true };
    public static readonly Room Office = new("Porter's Office", new(10, 0), new(18, 8))
    {
        Wall = Color.Hex(0x8A7556), Tiles = Paint.Wood, Paving = Paving.Planks,
    };
    public static readonly Room Hall = new("Great Hall", new(-12, 12), new(12, 36), Height: Room.Upstairs + Room.Storey)
    {
        Wall = Color.Hex(0x3F566E), Tiles = Color.Hex(0xC4BBAA), IsStately = true,
    };
    public static readonly Room Guardroom = new("Guardroom", new(12, 22), new(24, 36))
    {
        Wall = Color.Hex(0x97A092), Tiles = Paint.Lino * 0.8f, Paving = Paving.Slabs,
    };

    /// <summary>A chasm with a bridge lies before its western door.</summary>
    public static readonly Room Machines = new("Hall of Machines", new(0, 36), new(24, 60), Height: 8)
    {
        Wall = Color.Hex(0x7C5F4A), Tiles = Paint.Concrete, Paving = Paving.Slabs, Pit = Hole(new(-8.5f, -3), new(-3.5f, 11.75f), 3),
    };

    /// <summary>One comes in on a ledge along its eastern and southern walls. The rest is a shaft.</summary>
    public static readonly Room Well = new("The Well", new(-20, 36), new(0, 58), Height: Room.Upstairs + Room.Storey)
    {
        Wall = Color.Hex(0x4A6265), Tiles = Paint.Concrete, Paving = Paving.Slabs,
        Pit = Hole(new(-9.75f, -7.5f), new(6, 10.75f), 8), LampHeight = 9.6f,
    };
    public static readonly Room Music = new("Music Room", new(-22, 14), new(-12, 36))
    {
        Wall = Color.Hex(0x6A4A66), Tiles = Paint.Wood, Paving = Paving.Planks, IsStately = true,
    };

    /// <summary>Behind the music room's wall, up to the gallery.</summary>
    public static readonly Room Stairs = new("Stairs", new(-26, 14), new(-22, 36), Height: Room.Upstairs + Room.Storey)
    {
        Wall = Color.Hex(0x8B7A70), LampHeight = 9.2f,
    };

    public static readonly Room Gallery = new("Laser Gallery", new(-22, 12), new(-12, 36), Room.Upstairs) { Wall = Color.Hex(0x3C4150) };
    public static readonly Room Antechamber = new("Antechamber", new(-22, 0), new(-10, 12), Room.Upstairs)
    {
        Wall = Color.Hex(0x6E6350), IsStately = true,
    };

    public static readonly Room Vault = new("Vault", new(-10, 0), new(10, 12), Room.Upstairs)
    {
        Wall = Color.Hex(0x596070), Tiles = Paint.Steel * 1.3f, Paving = Paving.Slabs,
    };
    /// <summary>From the vault down to the foyer, whose floor it has. Its pit is too deep for the way of anybody to lead there.</summary>
    public static readonly Room Shaft = new("Lift Shaft", new(10, 8), new(14, 12), Height: Room.Upstairs + Room.Storey)
    {
        Wall = Paint.Concrete, Pit = Hole(new(-1.75f, -1.75f), new(1.75f, 1.75f), 0.5f), LampHeight = 10.9f,
    };

    public static readonly Room[] All =
        [Foyer, Cloakroom, Office, Hall, Guardroom, Machines, Well, Music, Stairs, Gallery, Antechamber, Vault, Shaft];

    /// <summary>None in a wall, and outside.</summary>
    public static Room At(Vector3 place)
    {
        foreach (var room in All)
            if (room.Holds(place)) return room;
        return null;
    }

    static Bounds Hole(Vector2 from, Vector2 to, float depth) =>
        new(new((from.X + to.X) / 2, -depth / 2, (from.Y + to.Y) / 2), new(to.X - from.X, depth, to.Y - from.Y));
}
