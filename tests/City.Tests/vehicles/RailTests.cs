using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>A board stands at the start of a rail that goes 10 m north, then 10 m east.</summary>
public sealed class RailTests : IDisposable
{
    readonly Driver driver = new(seated: false);
    readonly hoverBoardWayPoints rail = new SceneObject("Rail").AddComponent<hoverBoardWayPoints>();
    readonly vehicleHUDManager board;

    public RailTests()
    {
        driver.Vehicle.destroyVehicleAtOnce();
        var made = new Vehicle("Board", new(0.4f, 0.2f, 1), mass: 20, massHeight: 0.1f);
        made.Body.AddComponent<hoverBoardController>();
        made.AddHull(new(0, 0.1f, 0), new(0.4f, 0.2f, 1));
        made.AddSeat(made.Body.Transform, Vector3.Zero, SeatedMoves.OnBike, clear: 1);
        made.AddViews(height: 2, distance: 4, made.Body.Transform, eyes: Vector3.UnitY);
        board = Vehicle.Spawn(made.Finish(), new(1, 0, 0));

        rail.movementSpeed = 10;
        rail.forceAtEnd = 6;
        foreach (var (x, z, yaw) in new[] { (1, -1, 0), (1, 10, 90), (11, 10, 90) })
        {
            var point = new Placement(x, 0.5f, z, yaw: yaw).Mark("Point", rail.Transform);
            rail.wayPoints.Add(new() { wayPoint = point, direction = point });
        }
        driver.Host.Run(0.5f);
    }

    public void Dispose() => driver.Dispose();

    void Touch()
    {
        var reach = rail.SceneObject.AddComponent<SphereCollider>();
        reach.IsTrigger = true;
        reach.Radius = 2;
        driver.Host.Run(0.06f);
    }

    [Theory]
    [InlineData(Key.D, 2, 2.4f), InlineData(Key.W, 1, 1.5f)]
    public void It_is_carried_round_the_corner_and_pushed_off_the_end(Key throttle, float least, float most)
    {
        driver.Tap(Key.E);
        Touch();
        Assert.True(rail.moving && board.mainRigidbody.IsKinematic);
        Assert.InRange(driver.HoldUntil(() => !rail.inside, throttle), least, most);
        driver.Host.Frame(0.02f);
        Assert.InRange(Vector3.Distance(board.Transform.Position, new(13, 0.5f, 10)), 0, 0.5f);
        Assert.Equal(6, board.mainRigidbody.Velocity.X, 0.5f);
    }

    [Fact]
    public void It_goes_on_to_the_end_when_its_rider_gets_off()
    {
        driver.Tap(Key.E);
        Touch();
        driver.Host.Run(0.3f);
        driver.Tap(Key.E);
        driver.HoldUntil(() => !rail.inside);
        Assert.False(driver.Hero.driving);
        Assert.InRange(board.Transform.Position.X, 12, 14);
    }

    [Fact]
    public void A_point_is_put_between_two_others_and_taken_out_again()
    {
        var between = rail.addNewWayPointAtIndex(0);
        between.wayPoint.Position = new(-5, 0.5f, 10);
        rail.layOut();
        Assert.Equal(between, rail.wayPoints[1]);
        Assert.Equal(Vector3.UnitX, between.direction.Forward, (a, b) => Vector3.Distance(a, b) < 0.01f);

        rail.removeWaypoint(1);
        Assert.False(between.wayPoint);
        Assert.Equal(3, rail.wayPoints.Count);
    }

    [Fact]
    public void On_the_rail_there_is_no_boost()
    {
        var drive = (hoverBoardController)board.mainVehicleController;
        drive.vehicleControllerSettings.canUseBoost = true;
        driver.Tap(Key.E);
        Touch();
        drive.inputHoldOrReleaseTurbo(true);
        Assert.False(drive.usingBoost);
        driver.HoldUntil(() => !rail.inside);
        drive.inputHoldOrReleaseTurbo(true);
        Assert.True(drive.usingBoost);
    }

    [Fact]
    public void One_without_a_rider_is_left_alone()
    {
        Touch();
        Assert.False(rail.inside);
    }

    [Fact]
    public void Entered_past_the_end_it_lets_go_at_once()
    {
        rail.wayPoints.RemoveRange(1, 2);
        driver.Tap(Key.E);
        Touch();
        Assert.False(rail.inside);
        Assert.InRange(board.mainRigidbody.Velocity.Z, 4, 6.5f);
    }
}
