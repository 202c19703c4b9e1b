namespace Game.Museum;

/// <summary>The panel in a cabin with a button for each floor.</summary>
static class FloorButtons
{
    static readonly Vector2 size = new(260, 420);
    static readonly Mesh board = new MeshBuilder().In(Paint.Iron).Block(new(0, -0.3f, 0), new(0.38f, 0.6f, 0.04f)).Build("Floor Board");

    /// <summary>On a wall of the cabin, looking along the yaw.</summary>
    public static void AddTo(elevatorSystem lift, Vector3 place, float yaw)
    {
        // what is worked at looks along its own -z; from before the door nobody reaches it
        var thing = Figures.Show("Floor Panel", lift.Transform, board, Paint.Material(Color.White), place);
        thing.Transform.LocalRotation = Quaternion.Euler(0, yaw + 180, 0);
        var device = Station.AddTo(thing, "Choose", "Floor", eye: new(0, 0.02f, -0.75f), lookAt: default, reach: 1.2f);
        Station.ClearForFingers(device);

        var canvas = Interface.Canvas("Floors", SortOrders.Hud, thing.Transform);
        canvas.Mode = CanvasMode.World;
        canvas.RectTransform.Size = size;
        canvas.Transform.SetLocalPositionAndRotation(new(0, 0, -0.03f), Quaternion.Identity);
        canvas.Transform.LocalScale = new(0.0013f);
        var list = Interface.Rectangle("Buttons", canvas.Transform).Pin(new(0.5f), default, size - new Vector2(40));
        list.Stack(Theme.Gap);

        var panel = device.SceneObject.AddComponent<elevatorFloorsPanel>();
        panel.elevatorManager = lift;
        panel.floorListContent = list;
        var button = Interface.Button("0", list, new(200, 100), primary: true);
        button.OnClick.Bind(panel, button, static (panel, button) => panel.goToFloor(button));
        panel.floorButton = button.SceneObject;
        button.SceneObject.AddComponent<OnTop>();
        device.functionToUseDevice.Bind(panel, static panel => panel.activateElevatorFloorPanel());
        device.functionToUseDevice.Bind(panel, static panel => MarkFloor(panel));
    }

    /// <summary>Of the buttons made before it: they are made from the lowest floor up.</summary>
    sealed class OnTop : Component
    {
        protected override void OnStart() => Transform.SetAsFirstSibling();
    }

    /// <summary>Nobody can go where the cabin stands.</summary>
    static void MarkFloor(elevatorFloorsPanel panel)
    {
        if (!panel.usingPanel) return;
        foreach (var (floor, button) in panel.floorButtonList.Index())
            button.GetComponent<Button>().Interactable = floor != panel.elevatorManager.currentFloor;
    }
}
