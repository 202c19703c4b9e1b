namespace Game.Museum;

/// <summary>An opening in the wall between two rooms, or to the street. Its sill is in the museum, on the floor of both.</summary>
public sealed record Doorway(string Name, Room From, Room To, Vector3 Sill, float Width = 2.4f, float Height = 2.9f)
{
    /// <summary>The side of that room which it lies in, clockwise from the north.</summary>
    public int SideOf(Room room)
    {
        var way = Sill - room.Middle;
        var (x, z) = (way.X / (room.To.X - room.From.X), way.Z / (room.To.Y - room.From.Y));
        return MathF.Abs(z) > MathF.Abs(x) ? z > 0 ? 0 : 2 : x > 0 ? 1 : 3;
    }

    /// <summary>The way through it, out of the first room.</summary>
    public float Yaw => SideOf(From) * 90;

    public Leaves Leaves { get; init; } = Leaves.Sliding;

    public bool Equals(Doorway other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public bool Joins(Room room) => From == room || To == room;
}

/// <summary>What hangs in a doorway: nothing, a door that moves, or one that only looks like it.</summary>
public enum Leaves { None, Sliding, Swinging, Shut }

public static class Doorways
{
    /// <summary>Back to the Avenue. It never locks.</summary>
    public static readonly Doorway Street = new("Street Door", Rooms.Foyer, null, new(0, 0, 0), 3) { Leaves = Leaves.Shut };
    public static readonly Doorway Cloakroom = new("Cloakroom Door", Rooms.Foyer, Rooms.Cloakroom, new(-10, 0, 5));
    public static readonly Doorway Office = new("Office Door", Rooms.Foyer, Rooms.Office, new(10, 0, 4)) { Leaves = Leaves.Swinging };
    public static readonly Doorway Hall = new("Hall Door", Rooms.Foyer, Rooms.Hall, new(0, 0, 12), 3.6f, 3.4f);
    public static readonly Doorway Guardroom = new("Guardroom Door", Rooms.Hall, Rooms.Guardroom, new(12, 0, 28));
    public static readonly Doorway Machines = new("Machines Door", Rooms.Guardroom, Rooms.Machines, new(18, 0, 36));
    public static readonly Doorway Well = new("Well Door", Rooms.Machines, Rooms.Well, new(0, 0, 52));
    public static readonly Doorway Music = new("Music Door", Rooms.Well, Rooms.Music, new(-16, 0, 36)) { Leaves = Leaves.Swinging };
    /// <summary>Closed by a wall until the busts have been pressed in their order.</summary>
    public static readonly Doorway Hidden = new("Hidden Door", Rooms.Music, Rooms.Stairs, new(-22, 0, 17)) { Leaves = Leaves.None };
    public static readonly Doorway Landing =
        new("Landing", Rooms.Stairs, Rooms.Gallery, new(-22, Room.Upstairs, 33.5f)) { Leaves = Leaves.None };
    public static readonly Doorway Gallery = new("Gallery Door", Rooms.Well, Rooms.Gallery, new(-16, Room.Upstairs, 36));
    public static readonly Doorway Antechamber = new("Antechamber Door", Rooms.Gallery, Rooms.Antechamber, new(-16, Room.Upstairs, 12));
    public static readonly Doorway Vault =
        new("Vault Door", Rooms.Antechamber, Rooms.Vault, new(-10, Room.Upstairs, 6), 4, 4.4f) { Leaves = Leaves.Swinging };
    public static readonly Doorway LiftDown = new("Lift Foyer", Rooms.Foyer, Rooms.Shaft, new(10, 0, 10));
    public static readonly Doorway LiftUp = new("Lift Vault", Rooms.Vault, Rooms.Shaft, new(10, Room.Upstairs, 10));

    public static readonly Doorway[] All = [Street, Cloakroom, Office, Hall, Guardroom, Machines, Well, Music, Hidden, Landing, Gallery,
        Antechamber, Vault, LiftDown, LiftUp];
}
