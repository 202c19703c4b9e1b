namespace Game.Content;

/// <summary>The cars that can be driven, as templates for <see cref="Vehicle.Spawn"/>.</summary>
public static class Cars
{
    /// <param name="Pull">Metres a second that it gains in a second, at best.</param>
    /// <param name="Beats">The pitch of its engine.</param>
    public sealed record Tuning(float Mass, float Pull, float TopSpeed, float Grip, int Beats, params float[] Shifts);

    static readonly Tuning family = new(Mass: 1400, Pull: 6.6f, TopSpeed: 110, Grip: 1.75f, Beats: 56, 45, 80);
    static readonly Tuning racing = new(Mass: 1200, Pull: 9.5f, TopSpeed: 145, Grip: 2.1f, Beats: 72, 55, 95, 125);
    static readonly Tuning hauling = new(Mass: 2100, Pull: 5, TopSpeed: 90, Grip: 1.5f, Beats: 40, 35, 62);

    public static SceneObject Saloon => field ? field : field = Make(CarShape.Saloon, Paint.Cars[1], family).Finish();
    public static SceneObject Sports => field ? field : field = WithTricks(Make(CarShape.Sports, Paint.Cars[0], racing)).Finish();
    public static SceneObject Van => field ? field : field = Dashboard.AddTo(Make(CarShape.Van, Paint.Cars[2], hauling)).Finish();

    /// <summary>It drives by itself, once its tracker has a circuit.</summary>
    public static SceneObject Taxi => field ? field : field = AsTaxi(Make(CarShape.Saloon, Paint.Cars[4], family, "Taxi")).Finish();

    public static Vehicle Make(CarShape shape, Color paint, Tuning tuning, string name = null)
    {
        var car = new Vehicle(name ?? shape.Name, shape.Bulk, tuning.Mass, massHeight: shape.WheelRadius + 0.08f);
        var model = CarModel.Show(shape, car.Body.Transform, paint, toSitIn: true);
        var drive = car.Body.AddComponent<carController>();
        drive.otherCarParts.chassis = model.Chassis.SceneObject;
        car.AddDrive(drive, tuning.TopSpeed, tuning.Shifts);
        car.AddEngine(drive.otherCarParts, tuning.Beats, pipe: new(0.5f, 0.3f, -shape.Length / 2));
        Tune(drive, shape, tuning);
        AddWheels(car, drive, shape, model, tuning.Grip);
        AddHulls(car, shape);
        AddSeats(car, drive, shape, model.Chassis);
        CarDoors.AddTo(car, shape, model.Doors);
        car.AddViews(height: shape.Height + 0.35f, distance: shape.Length + 1.2f, model.Chassis,
            shape.DriverSeat + new Vector3(0, 1.02f, -0.02f));
        Lessons.GiveAtTheWheel(car, "Cars");
        car.AddEnd(fireAt: new(0, shape.Waist, shape.Axle + 0.3f), [model.Chassis, .. model.Wheels]);
        return car;
    }

    static void Tune(carController drive, CarShape shape, Tuning tuning)
    {
        var torque = tuning.Mass * tuning.Pull * shape.WheelRadius / 2;
        drive.bounceVehicleOnPassengerGettingOnOff = true;
        drive.settings = new()
        {
            layer = Masks.Scenery | Masks.LooseThings, useCurves = true, engineTorque = torque, rearEngineTorque = torque * 0.7f,
            maxBackWardSpeed = 32, gearShiftRate = 7, brake = tuning.Mass * 1.5f, handbrakeGrip = 0.42f, antiRoll = tuning.Mass * 2.5f,
            steerAngleLimit = 34, highSpeedSteerAngle = 6, highSpeedSteerAngleAtSpeed = 75, steerInputSpeed = 9,
            chassisLean = new(2, 2), chassisLeanLimit = 3, preserveDirectionWhileInAir = true,
            horizontalLeanPassengerAmount = 2, leanPassengerSpeed = 5,
        };
    }

    static void AddWheels(Vehicle car, carController drive, CarShape shape, CarModel model, float grip)
    {
        for (var i = 0; i < 4; i++)
        {
            // more grip behind: it runs wide rather than spin
            var (front, place) = (i < 2, shape.WheelAt(i));
            drive.wheelsList.Add(new()
            {
                Name = (front ? "Front " : "Rear ") + (place.X < 0 ? "Left" : "Right"), wheelMesh = model.Wheels[i].SceneObject,
                wheelCollider = car.AddWheel(place, shape.WheelRadius, wheels: 4, front ? grip : grip * 1.35f),
                steerable = front, powered = !front, leftSide = place.X < 0, rightSide = place.X > 0,
                wheelParticleSystem = front ? null : car.TyreSmoke(place),
            });
        }
    }

    static void AddHulls(Vehicle car, CarShape shape)
    {
        // higher than the panels look: no kerb may catch it, and those who walk round it feel for it at the height of their hips
        var (belly, top) = (0.36f, MathF.Max(shape.Waist, 1.06f));
        car.AddHull(new(0, (belly + top) / 2, 0), new(shape.Width, top - belly, shape.Length));
        if (shape.IsOpen) return;
        var (back, front) = (shape.Tail > shape.Waist ? -shape.Length / 2 : shape.Roof.X - 0.2f, shape.Roof.Y + 0.2f);
        car.AddHull(new(0, (shape.Waist + shape.Height) / 2, (back + front) / 2),
            new(shape.Width - 0.3f, shape.Height - shape.Waist, front - back));
    }

    static void AddSeats(Vehicle car, carController drive, CarShape shape, Transform chassis)
    {
        foreach (var floor in shape.Seats) car.AddSeat(chassis, floor, SeatedMoves.InCar, clear: shape.Width / 2 + 0.55f);
        var column = Marks.Put("Steering Column", chassis, shape.SteeringWheel, new(18, 0, 0));
        var wheel = drive.otherCarParts.SteeringWheel =
            Figures.Show("Steering Wheel", column, Coachwork.SteeringWheel, Paint.Material(Color.White)).Transform;
        var driver = car.Seats.IKVehiclePassengersList[0];
        Vehicle.PutHandsOn(wheel, driver);
    }

    /// <summary>A gravity of its own, an ejector seat, and a way to leave no evidence.</summary>
    static Vehicle WithTricks(Vehicle car)
    {
        var hub = car.Hub;
        car.Gravity.settings.canUseGravityControl = hub.canEjectFromVehicle = hub.canUseSelfDestruct = true;
        hub.ejectPassengerFoce = 12;
        hub.selfDestructDelay = 4;
        hub.ejectPassengerOnSelfDestruct = true;
        car.Seats.eventOnEject.Bind(car.Seats, static (_, thrown) => thrown.GetComponent<ThrownFlight>()?.Begin(landsSoftly: true));
        car.Controls.Press(car.Listed("Vehicle/Gravity"), car.Gravity, static gravity => SwitchGravity(gravity));
        car.Controls.Hold("Vehicle/Boost", car.Gravity, static (gravity, held) => gravity.inputIncreasOrDecreaseGravitySpeed(held));
        car.Controls.Press(car.Listed("Vehicle/Eject"), hub, static hub => hub.inputEject());
        car.Controls.Press(car.Listed("Vehicle/Self-Destruct"), hub, static hub => hub.inputSelfDestruct());
        return car;
    }

    /// <summary>The view from behind looks down at the road, which is not where anybody wants to fly.</summary>
    static void SwitchGravity(vehicleGravityControl gravity)
    {
        var car = gravity.Transform;
        if (gravity.isGravityPowerActive() || !gravity.vehicleCameraManager.currentState.cameraFixed)
            gravity.inputEnableOrDisableGravityControl(!gravity.isGravityPowerActive());
        else gravity.activateGravityPower((car.Forward + car.Up * 0.2f).Normalized, car.Right);
    }

    static Vehicle AsTaxi(Vehicle car)
    {
        var sign = SceneObject.Template("Taxi Sign").AddComponent<MeshRenderer>();
        sign.Mesh = new MeshBuilder().Block(default, new(0.5f, 0.16f, 0.2f), 0.8f).Build("Taxi Sign");
        sign.SharedMaterial = Paint.Material(Paint.Cream);
        car.Builder.vehiclePartInfoList.Add(new()
        {
            Name = "Sign", vehicleMeshParent = car.Hub.passengersParent, newVehicleMesh = sign.SceneObject,
            newVehicleMeshPositionOffset = new(0, CarShape.Saloon.Height, -0.2f),
        });
        car.Hub.infiniteFuel = true;
        car.Hub.damageMultiplierOnCollision = 1.5f;
        Chauffeur.AddTo(car);
        return car;
    }
}
