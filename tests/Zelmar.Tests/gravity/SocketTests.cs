/*
 * Checks a socket that draws in a matching object, holds it and reports when it is placed or
 * removed. The constructor builds one socket and writes its events to `told`, so the tests can
 * compare their exact order. `Offer` brings a fitting cell close to the seat and gives the socket
 * a second to react.
 */
using Game.Content;

namespace Zelmar.Tests;

public sealed class SocketTests : Testbed
{
    static readonly Vector3 seat = new(0, 1, 4);

    readonly putObjectSystem socket;
    readonly List<string> told = [];

    public SocketTests()
    {
        socket = Zone<putObjectSystem>(seat, size: 1);
        socket.objectNameToPlace = Loads.CellName;
        socket.placeObjectPositionSpeed = 1;
        socket.objectPlacedEvent.Listen(() => told.Add("placed"));
        socket.objectRemovedEvent.Listen(() => told.Add("removed"));
    }

    SceneObject Offer(float yaw = 0)
    {
        var cell = Loads.Cell(Site, seat + new Vector3(0.2f, 0, 0));
        cell.Transform.EulerAngles = new(0, yaw, 0);
        // The seat is 1 above the floor, and without this the cell would fall away before it is
        // seated.
        cell.GetComponent<Body>().UseGravity = false;
        Host.Run(1);
        return cell;
    }

    [Fact]
    public void It_seats_what_fits_and_gives_it_back_to_a_grab()
    {
        var cell = Offer(yaw: 70);
        Near(seat, cell.Transform.Position);
        Near(Vector3.Forward, cell.Transform.Forward);

        Hands.grabCurrenObject(cell);
        Host.Run(0.5f);
        Hands.dropObject();
        Assert.Equal(["placed", "removed"], told);
        // Gravity is expected to be on although `Offer` switched it off, so taking the cell out
        // and dropping it has to restore it.
        AssertAsNew(cell.GetComponent<Body>());
    }

    /// <summary>
    /// Each row switches on one condition that the cell fails. Afterwards the cell is straightened,
    /// the allowed distance raised to 0.5, above its 0.2, and one earlier placement counted. That
    /// meets every condition except the name list, so only this row stays unplaced.
    /// </summary>
    [Theory, InlineData("other name"), InlineData("turned"), InlineData("too far"), InlineData("too early")]
    public void It_waits_for_its_conditions(string hindrance)
    {
        socket.useObjectNameListToPlace = hindrance == "other name";
        socket.useRotationLimit = hindrance == "turned";
        socket.usePositionLimit = hindrance == "too far";
        socket.needsOtherObjectPlacedBefore = hindrance == "too early";
        socket.numberOfObjectsToPlaceBefore = 1;
        var cell = Offer(yaw: 40);
        Assert.Empty(told);

        cell.Transform.Rotation = Quaternion.Identity;
        socket.maxPositionDistance = 0.5f;
        socket.increaseNumberObjectsPlaced();
        Host.Run(0.1f);
        Assert.Equal(hindrance != "other name", socket.objectPlaced);
    }

    [Fact]
    public void Let_go_within_the_limit_it_slips_back_without_a_word()
    {
        socket.useLimitToCheckIfObjectRemoved = true;
        // At 9 the limit is far beyond the reach of a grab, so the cell never counts as removed
        // and its return isn't a new placement.
        socket.minDistanceToRemoveObject = 9;
        var cell = Offer();
        Hands.grabCurrenObject(cell);
        Host.Run(0.5f);
        Hands.dropObject();
        Host.Run(2);
        Near(seat, cell.Transform.Position);
        Assert.Equal(["placed"], told);
    }

    [Fact]
    public void It_is_free_again_when_its_object_is_destroyed()
    {
        SceneObject.Destroy(Offer());
        // `Destroy` is deferred, so the socket needs a few frames to notice the loss, report it
        // and become free.
        Host.Run(0.1f);
        Near(seat, Offer().Transform.Position);
        Assert.Equal(["placed", "removed", "placed"], told);
    }
}
