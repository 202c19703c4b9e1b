namespace Engine.Tests;

public class WheelTests(Xunit.Abstractions.ITestOutputHelper output) : PhysicsWorld
{
    readonly List<WheelCollider> wheels = new();

    /// <summary>1,500 kg on four wheels, 2.6 m between the axles and 1.6 m across.</summary>
    Body Car(Vector3 position, Quaternion rotation)
    {
        var car = new SceneObject("car");
        car.Transform.SetPositionAndRotation(position, rotation);
        var hull = car.AddComponent<BoxCollider>();
        hull.Size = new(1.8f, 0.9f, 4);
        hull.Centre = new(0, 0.8f, 0);
        var body = car.AddComponent<Body>();
        body.Mass = 1500;
        for (var i = 0; i < 4; i++)
        {
            var wheel = new SceneObject("wheel", car.Transform).AddComponent<WheelCollider>();
            wheel.Transform.LocalPosition = new(i % 2 == 0 ? -0.8f : 0.8f, 0.6f, i < 2 ? 1.3f : -1.3f);
            wheel.Radius = 0.35f;
            wheels.Add(wheel);
        }
        return body;
    }

    float Tilt(Body car) => Maths.Angle(car.Transform.Up, Vector3.UnitY);
    string State(Body car) => $"at {car.Position} speed {car.Velocity.Length():0.00} tilt {Tilt(car):0.0} rpm {wheels[2].Rpm:0} load " +
        $"{string.Join(" ", wheels.Select(w =>
        {
            w.GetGroundHit(out var hit);
            return $"{hit.Force:0}({hit.ForwardSlip:0.00} {hit.SidewaysSlip:0.00})";
        }))}";

    [Fact]
    public void A_car_pulls_away_corners_and_stops_straight()
    {
        Box(new(0, -0.5f, 0), new(2000, 1, 2000), "road");
        var car = Car(new(0, 0.3f, 0), Quaternion.Identity);
        Run(2);
        output.WriteLine("stands " + State(car));
        Near(0, car.Velocity.Length(), 0.01f);
        Assert.All(wheels, wheel => Assert.True(wheel.IsGrounded));
        Near(1500 * 9.81f / 4, wheels.Average(wheel => wheel.GetGroundHit(out var hit) ? hit.Force : 0), 50);

        foreach (var wheel in wheels.Skip(2)) wheel.MotorTorque = 1200;
        var seconds = 0f;
        while (car.Velocity.Z < 15 && seconds < 20)
        {
            Run(0.5f);
            seconds += 0.5f;
            output.WriteLine($"{seconds} pulls " + State(car));
        }
        Assert.InRange(seconds, 2, 8);
        Near(0, car.Position.X, 0.1f);
        Near(car.Velocity.Z / 0.35f * 60 / MathF.Tau, wheels[0].Rpm, 10);

        foreach (var wheel in wheels.Skip(2)) wheel.MotorTorque = 250;
        foreach (var wheel in wheels.Take(2)) wheel.SteerAngle = 8;
        var most = 0f;
        for (var i = 0; i < 200; i++)
        {
            Steps(1);
            most = MathF.Max(most, Tilt(car));
            if (i % 25 == 0) output.WriteLine($"corners {car.Transform.EulerAngles.Y:0} " + State(car));
        }
        Assert.InRange(most, 0.3f, 12);
        Assert.InRange(car.Transform.EulerAngles.Y, 60, 300);
        Assert.True(car.Velocity.Length() > 10);

        foreach (var wheel in wheels)
        {
            wheel.SteerAngle = 0;
            wheel.MotorTorque = 0;
            wheel.BrakeTorque = 0;
        }
        Run(1);
        var heading = car.Transform.Forward;
        foreach (var wheel in wheels) wheel.BrakeTorque = 1500;
        var from = car.Position;
        var speed = car.Velocity.Length();
        for (seconds = 0; car.Velocity.Length() > 0.05f && seconds < 10; seconds += StepLength) Steps(1);
        output.WriteLine($"stopped in {seconds} s, {Vector3.Distance(from, car.Position)} m from {speed} m/s " + State(car));
        Assert.InRange(seconds, 1, 4);
        Assert.True(Maths.Angle(heading, car.Transform.Forward) < 5);
        Assert.True(Maths.Angle(heading, car.Position - from) < 5);
    }

    [Theory]
    [InlineData(0), InlineData(90), InlineData(35)]
    public void A_car_with_its_brakes_on_stands_still_on_a_slope(float yaw)
    {
        var road = Box(Vector3.Zero, new(200, 1, 200), "road");
        road.Transform.Rotation = Quaternion.Euler(15, 0, 0);
        var car = Car(road.Transform.Up * 0.75f, road.Transform.Rotation * Quaternion.Euler(0, yaw, 0));
        foreach (var wheel in wheels) wheel.BrakeTorque = 2000;
        Run(2);
        output.WriteLine(State(car));
        var start = car.Position;
        Run(5);
        output.WriteLine(State(car));
        Near(start, car.Position, 0.01f);
        foreach (var wheel in wheels) wheel.BrakeTorque = 0;
        Run(2);
        Assert.Equal(yaw < 60, Vector3.Distance(start, car.Position) > 1);
    }

    [Theory]
    [InlineData(0, 0, 60000, 400), InlineData(0, 0, 1500, 1500), InlineData(0, 0, 0, 4000)]
    [InlineData(2500, 0, 0, 0), InlineData(4000, 4000, 0, 0)]
    public void Full_throttle_and_full_brakes_in_a_bend_do_not_spin_the_car_round(float rearMotor, float frontMotor,
    float rearBrake, float frontBrake)
    {
        Box(new(0, -0.5f, 0), new(2000, 1, 2000), "road");
        var car = Car(new(0, 0.3f, 0), Quaternion.Identity);
        Run(1);
        var height = car.Position.Y;
        car.Velocity = new(0, 0, 20);
        foreach (var wheel in wheels.Take(2))
        {
            wheel.SteerAngle = 3;
            wheel.MotorTorque = frontMotor;
            wheel.BrakeTorque = frontBrake;
        }
        foreach (var wheel in wheels.Skip(2))
        {
            wheel.MotorTorque = rearMotor;
            wheel.BrakeTorque = rearBrake;
        }
        for (var i = 0; i < 100; i++)
        {
            Steps(1);
            if (car.Velocity.Length() > 3)
                Assert.True(Maths.Angle(car.Transform.Forward, car.Velocity) < 30, $"skids in step {i}: {State(car)}");
            Near(height, car.Position.Y, 0.01f);
            if (i != 25) continue;
            // skid marks and tyre smoke hang on it
            foreach (var wheel in wheels)
            {
                Assert.True(wheel.GetGroundHit(out var hit));
                var pull = (wheel.MotorTorque - wheel.BrakeTorque) / wheel.Radius;
                if (MathF.Abs(pull) > 1.2f * hit.Force) Assert.True(hit.ForwardSlip * MathF.Sign(pull) > 0.5f, State(car));
                else Assert.InRange(hit.ForwardSlip, -0.2f, 0.2f);
            }
        }
    }

    [Fact]
    public void A_parked_car_goes_down_with_its_lift_and_falls_when_that_is_gone()
    {
        var lift = Box(new(0, -0.5f, 0), new(10, 1, 10), "lift");
        var car = Car(new(0, 0.3f, 0), Quaternion.Identity);
        Run(4);
        Assert.False(car.IsMoving);
        var height = car.Position.Y;
        for (var i = 0; i < 100; i++)
        {
            lift.Transform.Position -= new Vector3(0, 0.02f, 0);
            Steps(1);
        }
        Run(2);
        Near(height - 2, car.Position.Y);
        Assert.False(car.IsMoving);
        lift.Enabled = false;
        Run(1);
        Assert.True(car.Position.Y < -5);
    }

    [Fact]
    public void A_wheel_with_settings_that_are_no_numbers_is_named_and_left_out()
    {
        Box(new(0, -0.5f, 0), new(20, 1, 20), "road");
        var car = Car(new(0, 0.3f, 0), Quaternion.Identity);
        wheels[0].Name = "culprit";
        Run(1);
        wheels[0].MotorTorque = float.NaN;
        Run(1);
        Assert.Contains("culprit", Assert.Single(Logged));
        Assert.False(wheels[0].IsGrounded);
        wheels[0].MotorTorque = 0;
        Run(2);
        Assert.True(wheels[0].IsGrounded && car.Position.Length() < 1);
    }

    [Fact]
    public void A_wheel_off_the_ground_spins_up_and_is_held_by_its_brake()
    {
        var car = Car(new(0, 10, 0), Quaternion.Identity);
        car.IsKinematic = false;
        wheels[0].MotorTorque = 100;
        Run(0.5f);
        Assert.False(wheels[0].IsGrounded);
        Assert.True(wheels[0].Rpm > 200);
        wheels[0].MotorTorque = 0;
        wheels[0].BrakeTorque = 1000;
        Run(0.2f);
        Near(0, wheels[0].Rpm);
        wheels[0].GetWorldPose(out var position, out _);
        Near(wheels[0].Transform.Position - car.Transform.Up * 0.3f, position);
    }
}
