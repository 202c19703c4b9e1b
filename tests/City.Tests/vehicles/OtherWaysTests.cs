using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>What vehicles can be set up to do, beyond those at the Garage.</summary>
public sealed class OtherWaysTests
{
    static IKDrivingSystem.seatInfo Animate(Driver driver)
    {
        var seat = driver.Vehicle.IKDrivingManager.IKVehiclePassengersList[0].vehicleSeatInfo;
        seat.useActionSystemToEnterExitSeat = true;
        seat.eventBeforeEnterOrExit = new();
        seat.eventOnActionToEnter = new();
        seat.eventOnActionToExit = new();
        seat.cancelActionEnterExitVehicleIfSpeedTooHigh = true;
        seat.actionSystemToEnterVehicle = Action(ActionMoves.SitDown);
        seat.actionSystemToExitVehicle = seat.actionSystemToJumpOffFromVehicle = Action(ActionMoves.StandUp);
        return seat;

        static actionSystem Action(string move)
        {
            var action = new SceneObject(move).AddComponent<actionSystem>();
            var step = WorldActions.AddStep(action, move);
            step.resumePlayerAfterAction = step.removeActionOnEnd = true;
            return action;
        }
    }

    [Fact]
    public void With_animations_he_drives_when_he_sits_and_brakes_before_he_leaves()
    {
        using var driver = new Driver(seated: false);
        var seat = Animate(driver);
        driver.Tap(Key.E);
        Assert.True(seat.enterExitActionInProcess && !driver.Vehicle.isBeingDriven);
        Assert.InRange(driver.HoldUntil(() => driver.Drive.driving), 0.4f, 2);
        driver.Host.Run(0.5f);
        Assert.InRange(Vector3.Distance(driver.Hero.Transform.Position, seat.seatTransform.Position), 0, 0.05f);

        driver.Reach(20);
        driver.Tap(Key.E);
        Assert.InRange(driver.HoldUntil(() => !driver.Hero.driving), 0.8f, 5);
        Assert.InRange(driver.Kmh, 0, 3);
        Assert.True(seat.seatIsFree);
        driver.AssertWalksAway();
    }

    [Fact]
    public void Who_gets_in_with_his_visor_on_has_the_view_that_he_had_without_it()
    {
        using var driver = new Driver(seated: false);
        driver.Hub.GetComponent<scannerSystem>().activateScanner();
        Assert.True(driver.Hub.mainPlayerCamera.isFirstPersonActive());
        driver.Tap(Key.E);
        driver.HoldUntil(() => driver.Hero.driving);
        Assert.False(driver.Vehicle.vehicleCameraManager.isFirstPersonActive() || driver.Hub.mainPlayerCamera.isFirstPersonActive());
    }

    [Fact]
    public void A_car_that_shoots_off_leaves_him_standing()
    {
        using var driver = new Driver(seated: false);
        var seat = Animate(driver);
        seat.minSpeedToCancelActionEnterExitVehicle = 5;
        driver.Tap(Key.E);
        driver.Body.Velocity = new(0, 0, 8);
        driver.Host.Run(2);
        Assert.True(seat.seatIsFree && !driver.Vehicle.passengersOnVehicle);
        driver.AssertWalksAway();
    }

    [Fact]
    public void Driven_from_afar_it_leaves_him_where_he_stands()
    {
        using var driver = new Driver(seated: false);
        driver.Vehicle.IKDrivingManager.setCanBeDrivenRemotelyState(true);
        driver.Tap(Key.E);
        driver.Hold(2, Key.W);
        Assert.InRange(driver.Vehicle.Transform.Position.Z, 6, 20);
        Assert.InRange(driver.Hero.Transform.Position.Length(), 0, 0.3f);
        driver.Tap(Key.E);
        driver.AssertWalksAway();
    }

    [Fact]
    public void He_can_start_at_the_wheel_of_a_new_vehicle()
    {
        using var driver = new Driver(seated: false);
        var van = Vehicle.Spawn(Cars.Van, new(30, 0, 0));
        van.IKDrivingManager.setPlayerToStartGameOnThisVehicle(driver.Hero.SceneObject);
        driver.Host.Run(0.2f);
        Assert.Equal(driver.Hero.SceneObject, van.getCurrentDriver());
        Assert.InRange(Vector3.Distance(van.Transform.Position, driver.Hub.mainPlayerCamera.getMainCamera().Transform.Position), 5, 9);
    }

    [Fact]
    public void As_a_passenger_he_keeps_his_own_view()
    {
        using var driver = new Driver(seated: false);
        driver.Hero.canDrive = driver.Vehicle.IKDrivingManager.playerIsAlwaysDriver = false;
        driver.Tap(Key.E);
        Assert.True(driver.Hero.driving && !driver.Vehicle.isBeingDriven);
        driver.Body.Velocity = new(0, 0, 12);
        driver.Host.Run(8);
        var lens = driver.Hub.mainPlayerCamera.getMainCamera().Transform;
        Assert.InRange(Vector3.Distance(driver.Vehicle.Transform.Position, lens.Position), 2, 9);
        driver.Tap(Key.E);
        driver.AssertWalksAway();
    }

    [Fact]
    public void Steered_by_the_camera_it_goes_where_he_looks()
    {
        using var driver = new Driver();
        var rig = driver.Vehicle.vehicleCameraManager;
        rig.currentState.cameraFixed = false;
        rig.currentState.useCameraSteer = true;
        rig.Transform.Rotation = Quaternion.Euler(0, 120, 0);
        driver.Hold(6, Key.W);
        Assert.Equal(120, driver.Vehicle.Transform.EulerAngles.Y, 6f);
    }

    [Fact]
    public void The_triggers_of_a_gamepad_are_its_pedals()
    {
        using var driver = new Driver();
        var pedals = driver.Vehicle.IKDrivingManager.GetComponent<Pedals>();
        pedals.Accelerate(true);
        driver.Hold(1.5f, Key.D);
        Assert.InRange(driver.Vehicle.Transform.EulerAngles.Y, 20, 120);
        pedals.Accelerate(false);
        driver.Host.Run(0.1f);
        Assert.Equal(0, driver.Drive.motorInput);
    }

    [Fact]
    public void It_drives_all_round_a_ball()
    {
        using var driver = new Driver();
        var ball = new SceneObject("Ball") { Tag = Tags.Sphere };
        ball.Transform.Position = new(0, 100, 0);
        ball.AddComponent<SphereCollider>().Radius = 30;
        driver.Vehicle.Transform.Position = new(0, 130.1f, 0);
        driver.Vehicle.vehicleGravitymanager.circumnavigateCurrentSurfaceActive = true;
        driver.Drive.vehicleControllerSettings.maxForwardSpeed = 30;
        driver.HoldUntil(() => driver.Vehicle.Transform.Up.Y < -0.95f, Key.W);
        Assert.Equal(70, driver.Vehicle.Transform.Position.Y, 3f);
    }

    [Fact]
    public void For_a_killed_riding_beast_another_comes_that_hears_the_whistle()
    {
        using var host = new Host(1);
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(1);
        var killed = SceneObject.FindComponent<Steed>();
        killed.Creature.mainHealth.killByButton();
        host.Run(20);
        Assert.False(killed);
        Assert.Equal(SceneObject.FindComponent<Steed>().SceneObject,
            SceneObject.FindWithTag(Tags.Player).GetComponent<AIMountManager>().currentMountGameObject);
    }

    [Fact]
    public void An_AI_finds_its_way_over_the_navigation_mesh()
    {
        using var host = new Host(1);
        SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(1);
        var (start, goal) = (SceneObject.Find("Garage Start").Transform, SceneObject.Find("Beside The Van").Transform);
        var taxi = Vehicle.Spawn(Cars.Taxi, start.Position, yaw: 40);
        var mind = taxi.GetComponentInChildren<vehicleAINavMesh>();
        mind.agent = new SceneObject("Agent").AddComponent<NavigationAgent>();
        mind.minDistanceToObjects = 10;
        mind.autoBrakeOnRemoveTarget = true;
        mind.follow(goal);
        mind.setTargetType(isFriendly: false, isObject: true);
        host.Run(18);
        Assert.InRange(Vector3.Distance(taxi.Transform.Position, goal.Position), 2, 11);
    }

    [Fact]
    public void An_AI_swerves_round_a_car_that_it_runs_into()
    {
        using var driver = new Driver(seated: false);
        var circuit = new SceneObject("Circuit").AddComponent<WaypointCircuit>();
        foreach (var z in new[] { 0, 40, 80, 120, 160 }) circuit.addNewWayPoint().Position = new(50, 0, z);
        circuit.addNewWayPoint().Position = new(90, 0, 80);
        circuit.CachePositionsAndDistances();
        var taxi = Chauffeur.Send(Cars.Taxi, circuit);
        Vehicle.Spawn(Cars.Van, new(51.3f, 0, 60));
        var farthestLeft = 50f;
        driver.HoldUntil(() =>
        {
            if (taxi.Transform.Position.Z > 50) farthestLeft = MathF.Min(farthestLeft, taxi.Transform.Position.X);
            return taxi.Transform.Position.Z > 90;
        });
        Assert.InRange(taxi.Transform.Position.Z, 90, 95);
        Assert.InRange(farthestLeft, 45, 48.6f);
    }
}
