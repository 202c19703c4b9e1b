namespace Game.Museum;

/// <summary>A glass tower in the Well, with a stop at its bottom, at the ledge by the door, and above that.</summary>
static class WellLift
{
    const float Bottom = -8, Half = 1.3f, Top = Room.Upstairs + 3.2f;

    static readonly Vector3 foot = new(4.68f, 0, 8);
    static readonly Vector2 door = new(1.25f, 2.3f);
    static readonly Material glass = Paint.Material(Color.Hex(0xBFE3EE).WithAlpha(0.16f), "Transparent");

    /// <summary>It has no power yet.</summary>
    public static elevatorSystem AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Well);
        AddUpperLedge(site);
        var tower = new Site("Lift Tower", foot, site.Root);
        AddGlass(tower);

        var shaft = Marks.Put("Shaft", tower.Root, degrees: new(0, 90, 0));
        var lift = LiftCabin.Add(shaft, new(2 * Half - 0.1f), metresPerSecond: 3, Bottom + LiftCabin.Floor, 0, Room.Upstairs);
        lift.SceneObject.Name = "Well Cabin";
        AddStop(0, Bottom, exit: -1);
        AddStop(1, 0, exit: 1);
        AddStop(2, Room.Upstairs, exit: 1);
        for (var i = 0; i < lift.floors.Count; i++) lift.floors[i].floorNumber = i - 1;
        lift.currentFloor = 1;
        lift.Transform.LocalPosition = Vector3.Zero;
        FloorButtons.AddTo(lift, new(-Half + 0.18f, 1.35f, 0), yaw: 90);
        lift.elevatorSystemEnabled = false;
        InfoPanel.Desk(site, new(9.3f, 0, 2.9f), 180, "Lift", "It gets its power from the gears in the Hall of Machines. " +
            "The door on the other side of the Well leads to a way round.");
        return lift;

        void AddStop(int floor, float height, int exit)
        {
            var leaves = MuseumDoors.Hang(tower.Root, $"Well Lift Door {floor}", new(exit * Half, height, 0), 90, door, Leaves.Sliding);
            leaves.doorTypeInfo = doorSystem.doorType.button;
            lift.floors[floor].outsideElevatorDoor = leaves.SceneObject;
            var post = new Vector3(exit * (Half + 0.5f), height, -1.1f);
            tower.Box("Call Post", post, new(0.12f, 1.2f, 0.2f), Paint.Steel);
            LiftCabin.AddCall(lift, floor, tower.Root, post + new Vector3(exit * 0.07f, 1.25f, 0), yaw: exit * 90);
        }
    }

    /// <summary>Where the cabin lets one out above, and from where the gliding platform leaves.</summary>
    static void AddUpperLedge(Site well)
    {
        const float thick = 0.4f;
        well.Box("Upper Ledge", new(7.9f, Room.Upstairs - thick, 4.9f), new(3.8f, thick, 11.8f), Paint.Steel);
        foreach (var z in new[] { -0.7f, 10.4f }) well.Box("Column", new(9.4f, 0, z), new(0.4f, Room.Upstairs - thick, 0.4f), Paint.Steel);
    }

    static void AddGlass(Site tower)
    {
        const float thin = 0.06f;
        foreach (var side in new[] { -1, 1 })
        {
            Pane(new(0, Bottom, side * Half), new(2 * Half, Top - Bottom, thin));
            // beside the doors, and between them
            foreach (var exit in new[] { -1, 1 })
                Pane(new(exit * Half, exit < 0 ? Bottom : 0, side * (Half + door.X / 2) / 2),
                    new(thin, Top - (exit < 0 ? Bottom : 0), Half - door.X / 2));
            foreach (var end in new[] { -1, 1 })
                tower.Box("Post", new(side * Half, Bottom, end * Half), new(0.14f, Top - Bottom, 0.14f), Paint.Steel);
        }
        Pane(new(-Half, Bottom + door.Y, 0), new(thin, Top - Bottom - door.Y, door.X));
        Pane(new(Half, door.Y, 0), new(thin, Room.Upstairs - door.Y, door.X));
        Pane(new(Half, Room.Upstairs + door.Y, 0), new(thin, Top - Room.Upstairs - door.Y, door.X));
        tower.Box("Roof", new(0, Top, 0), new(2 * Half + 0.2f, 0.15f, 2 * Half + 0.2f), Paint.Steel);

        void Pane(Vector3 low, Vector3 size)
        {
            tower.Box("Pane", low, size, glass);
        }
    }
}
