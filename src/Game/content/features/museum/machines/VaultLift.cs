namespace Game.Museum;

/// <summary>From the vault straight down to the foyer. It has no power until the Night Star is safe.</summary>
static class VaultLift
{
    public static elevatorSystem AddTo(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Shaft);
        var shaft = Marks.Put("Vault Lift", site.Root, degrees: new(0, 90, 0));
        var lift = LiftCabin.Add(shaft, new(3.4f, 3.4f), metresPerSecond: 2.5f, 0, Room.Upstairs);
        foreach (var (floor, doorway) in new[] { Doorways.LiftDown, Doorways.LiftUp }.Index())
        {
            var door = museum.DoorOf(doorway);
            door.doorTypeInfo = doorSystem.doorType.button;
            lift.floors[floor].outsideElevatorDoor = door.SceneObject;
            var room = doorway.From;
            LiftCabin.AddCall(lift, floor, museum.SiteOf(room).Root,
                doorway.Sill - room.Middle + new Vector3(-Room.WallThickness - 0.03f, 1.3f, -1.75f), yaw: -90);
        }
        // on a board at the back, before whoever comes in
        var board = new MeshBuilder().In(Paint.Steel).Block(Vector3.Zero, new(0.7f, LiftCabin.Height - 0.1f, 0.04f)).Build("Lift Board");
        Figures.Show("Lift Board", lift.Transform, board, Paint.Material(Color.White), new(0, 0, 1.64f));
        // also for one who stops in the middle of the cabin
        var button = Switches.Button(lift.Transform, new(0, 1.3f, 1.6f), yaw: 180, "Go", "Lift", Paint.Signal, reach: 2.3f);
        button.objectToCallFunctions.Bind(lift, static lift => lift.goToNumberFloor(1 - lift.currentFloor));
        lift.elevatorSystemEnabled = false;
        lift.currentFloor = 1;
        lift.Transform.LocalPosition = new(0, Room.Upstairs, 0);
        return lift;
    }
}
