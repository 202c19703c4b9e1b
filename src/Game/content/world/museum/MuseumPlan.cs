namespace Game.Museum;

/// <summary>
/// The museum from its data: <see cref="Rooms"/> and <see cref="Doorways"/>. A feature furnishes a room through its site, in metres
/// from the middle of the room's floor, x to the east and z to the north.
/// </summary>
public sealed class MuseumPlan
{
    readonly Dictionary<Room, Site> sites = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Room, RoomLamps> lamps = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Doorway, Transform> places = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Doorway, doorSystem> doors = new(ReferenceEqualityComparer.Instance);

    /// <summary>Holds all that is built. None before that.</summary>
    public Transform Root { get; private set; }

    public Site SiteOf(Room room) => sites[room];
    public RoomLamps LampsOf(Room room) => lamps[room];
    /// <summary>Holds what stands in a doorway, and is seen from both its rooms.</summary>
    public Transform PlaceOf(Doorway doorway) => places[doorway];
    /// <summary>None where a doorway is open, or closed by something else than a door.</summary>
    public doorSystem DoorOf(Doorway doorway) => doors.GetValueOrDefault(doorway);

    public void Build()
    {
        Root = new SceneObject("Museum").Transform;
        Root.SceneObject.AddComponent<NavigationMesh>().Layers = Masks.Scenery;
        Root.SceneObject.AddComponent<NightWatch>().Museum = this;
        foreach (var room in Rooms.All)
        {
            var site = sites[room] = new Site(room.Name, room.Middle, Root);
            RoomShell.Build(room, site);
            Furnishings.Add(room, site);
            lamps[room] = RoomLamps.Add(room, site);
            AddSpot(site, room);
        }
        foreach (var doorway in Doorways.All)
        {
            places[doorway] = Marks.Put("Doorway", Root);
            doors[doorway] = MuseumDoors.Add(this, doorway);
            // each is seen from its own room only
            foreach (var lamp in places[doorway].GetComponentsInChildren<DoorLamp>())
                lamp.Transform.SetParent(SiteOf(Rooms.At(lamp.Transform.Position)).Root);
        }
    }

    /// <summary>Each room has a spot of its name, inside the door by which one comes in first.</summary>
    static void AddSpot(Site site, Room room)
    {
        var door = Array.Find(Doorways.All, door => door.To == room || door.From == room && door.To == null);
        var yaw = (door.SideOf(room) + 2) * 90;
        var feet = door.Sill - room.Middle + Maths.Yawed(new(0, 0, 3), yaw);
        site.Spot(room.Name, feet, yaw);
        if (room == Rooms.Foyer) site.Spot(Spot.Start, feet, yaw);
    }
}
