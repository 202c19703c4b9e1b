using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

/// <summary>A door whose one leaf slides a metre to the right in half a second.</summary>
public sealed class DoorTests : IDisposable
{
    readonly Host host = new();
    readonly doorSystem door;
    readonly Transform leaf;

    public DoorTests()
    {
        var root = Course.Box(Vector3.Zero, new(3, 2, 4), "door");
        root.IsTrigger = true;
        door = root.SceneObject.AddComponent<doorSystem>();
        leaf = new SceneObject("leaf", door.Transform).Transform;
        var (opened, swung) = (new SceneObject("opened", door.Transform), new SceneObject("swung", door.Transform));
        opened.Transform.LocalPosition = Vector3.Right;
        swung.Transform.LocalRotation = Quaternion.Euler(0, 80, 0);
        door.doorsInfo.Add(new() { doorMesh = leaf.SceneObject, openedPosition = opened, rotatedPosition = swung });
        door.openSpeed = 2;
        door.tagListToOpen = ["Player", "friend"];
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    static Transform Visitor(string tag = "Player", float z = -0.5f)
    {
        var visitor = Course.Box(new(0, 0, z), new(0.5f), "visitor").SceneObject;
        visitor.Tag = tag;
        visitor.AddComponent<Body>().IsKinematic = true;
        return visitor.Transform;
    }

    hologramDoor Panel(doorSystem.doorType kind)
    {
        var panel = new SceneObject("panel").AddComponent<hologramDoor>();
        panel.doorManager = door;
        door.hologramDoorManager = panel;
        door.doorTypeInfo = kind;
        panel.hologramText.Add(Interface.Text("", Interface.Canvas("board").Transform, new(100, 20)));
        panel.lockedText = "no";
        panel.unlockedText = "yes";
        return panel;
    }

    [Theory]
    [InlineData("walks off"), InlineData("is switched off"), InlineData("hides"), InlineData("is destroyed")]
    public void It_stays_open_until_the_last_visitor_is_gone(string how)
    {
        var (first, last) = (Visitor(), Visitor("friend"));
        host.Run(1);
        Assert.True(door.isDoorOpened());
        first.Position = new(0, 0, 20);
        host.Run(1);
        Assert.True(door.isDoorOpened());

        if (how == "walks off") last.Position = new(0, 0, 20);
        if (how == "is switched off") last.SceneObject.SetActive(false);
        if (how == "hides") last.GetComponent<Collider>().Enabled = false;
        if (how == "is destroyed") SceneObject.Destroy(last.SceneObject);
        host.Run(1);
        Assert.True(door.isDoorClosed());
        Assert.Equal(0, leaf.LocalPosition.X, 4);
    }

    [Theory]
    [InlineData(-1, 80), InlineData(1, 280)]
    public void It_swings_away_from_whoever_comes(float from, float angle)
    {
        door.movementType = doorSystem.doorMovementType.rotate;
        door.rotateInBothDirections = true;
        door.openSpeed = 20;
        Visitor(z: from);
        host.Run(1);
        Assert.Equal(angle, leaf.LocalEulerAngles.Y, 0.5f);
    }

    [Fact]
    public void Unlocking_opens_it_also_while_it_still_closes_and_frees_its_panel()
    {
        var panel = Panel(doorSystem.doorType.button);
        door.openDoors();
        host.Run(1);
        door.lockDoor();
        host.Run(0.2f);
        Assert.Equal((true, true, "no"), (door.locked, door.moving, panel.hologramText[0].Content));
        door.unlockDoor();
        host.Run(1);
        Assert.Equal((true, "yes"), (door.isDoorOpened(), panel.hologramText[0].Content));
    }

    [Fact]
    public void A_panel_opens_its_door_and_a_lift_that_asks_is_no_visitor()
    {
        var panel = Panel(doorSystem.doorType.hologram);
        host.Run(0.1f);
        door.openOrCloseElevatorDoor();
        host.Run(1);
        Assert.Equal((true, false), (door.isDoorOpened(), panel.inside));
        door.openOrCloseElevatorDoor();
        host.Run(1);
        Assert.True(door.isDoorClosed());

        door.lockDoor();
        host.Run(0.1f);
        panel.activateDevice();
        host.Run(1);
        Assert.True(door.isDoorClosed());
    }

    [Theory]
    [InlineData(false, false), InlineData(true, true)]
    public void Whoever_left_while_a_panel_opened_has_the_door_shut_behind_him_but_not_the_next_one(bool locked, bool open)
    {
        var panel = Panel(doorSystem.doorType.hologram);
        panel.openDelay = 0.3f;
        var visitor = Visitor();
        host.Run(0.1f);
        panel.activateDevice();
        host.Run(0.1f);
        visitor.Position = new(0, 0, 20);
        if (locked) door.lockDoor();
        host.Run(0.5f);
        Assert.Equal(!locked, door.moving);
        if (locked) door.unlockDoor();
        host.Run(1);
        if (locked) door.changeDoorsStateByButton();
        host.Run(1.5f);
        Assert.Equal(open, door.isDoorOpened());
    }

    [Fact]
    public void A_panel_that_is_left_does_not_shut_what_is_shut()
    {
        var panel = Panel(doorSystem.doorType.trigger);
        panel.openOnTrigger = door.useEventOnOpenAndClose = true;
        var shut = 0;
        door.closeEvent.Listen(() => shut++);
        panel.exitingDoor();
        Assert.Equal(0, shut);
    }

    [Fact]
    public void It_closes_by_itself_some_time_after_it_has_opened()
    {
        door.doorTypeInfo = doorSystem.doorType.button;
        door.closeAfterTime = true;
        door.timeToClose = 1;
        door.changeDoorsStateByButton();
        host.Run(1.4f);
        Assert.True(door.isDoorOpened());
        host.Run(1);
        Assert.True(door.isDoorClosed());
    }

    [Fact]
    public void It_takes_orders_for_its_lock_also_while_it_is_switched_off()
    {
        door.SceneObject.SetActive(false);
        door.unlockDoor();
        door.lockDoor(); // the last one counts
        host.Run(0.1f);
        door.SceneObject.SetActive(true);
        Visitor();
        host.Run(1);
        Assert.Equal((true, true), (door.locked, door.isDoorClosed()));
    }

    [Fact]
    public void It_does_not_wait_for_a_leaf_that_is_missing()
    {
        var gap = new SceneObject("gap").AddComponent<doorSystem>();
        gap.doorsInfo.Add(new());
        gap.openDoors();
        host.Run(0.1f);
        Assert.True(gap.isDoorOpened());
    }
}
