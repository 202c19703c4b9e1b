using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>A flying chair between two rotors. It goes where its pilot looks, and stays where it is let go.</summary>
public static class Flyers
{
    const float Mass = 260;
    static readonly Vector3 bulk = new(1, 1.3f, 1.8f), seat = new(0, 0.3f, 0), arm = new(0.62f, 0.95f, -0.1f);

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        var flyer = new Vehicle("Flyer", bulk, Mass, massHeight: 0.35f);
        flyer.Hub.mainRigidbody.AngularDrag = 3;
        var frame = Figures.Show("Frame", flyer.Body.Transform, MakeFrame(), Paint.Material(Paint.Awnings[2])).Transform;
        Figures.Show("Trim", frame, MakeTrim(), Paint.Material(Color.White));

        var drive = flyer.Body.AddComponent<flyingController>();
        flyer.AddCraft(drive, topSpeed: 20, boost: 1.7f, touchButtons: "Flying");
        drive.otherCarParts.chassis = frame.SceneObject;
        flyer.AddEngine(drive.otherCarParts, beats: 84, pipe: new(0, 0.5f, -0.8f));
        flyer.AddHull(new(0, 0.5f, 0), new(0.9f, 1, 1.6f));
        Tune(drive, flyer);
        AddRotors(drive, frame);
        AddPilot(flyer, drive, frame);
        flyer.Controls.Hold(flyer.Listed("Craft/Rise"), drive, static (drive, held) => drive.inputIncreaseHeightState(held));
        flyer.Controls.Hold(flyer.Listed("Craft/Sink"), drive, static (drive, held) => drive.inputDecreaseHeightState(held));
        flyer.BindRolling(drive, static (drive, held) => drive.inputSetRotateToLeftState(held),
            static (drive, held) => drive.inputSetRotateToRightState(held));
        flyer.AddViews(height: 1.9f, distance: 5.5f, frame, seat + new Vector3(0, 1.05f, 0.05f), steeredByLooking: true);
        flyer.AddEnd(fireAt: new(0, 0.8f, -0.3f), [frame]);
        return flyer;
    }

    static void Tune(flyingController drive, Vehicle flyer)
    {
        drive.settings = new() { layer = Vehicle.HoveredOver, steerAngleLimit = 10 };
        drive.maxSpeed = 20;
        drive.forwardSpeed = 20;
        drive.rightSpeed = 11;
        drive.upSpeed = 9;
        drive.velocityChangeSpeed = 2.4f;
        drive.rollRotationSpeed = 1.9f;
        drive.stabilityForce = 1.5f;
        drive.stabilitySpeed = MathF.Sqrt(Mass * 6);
        drive.groundRaycastDistance = 1.3f;
        drive.hoverForce = 7;
        drive.hoverFoeceOnAir = 1;
        drive.increaseHeightIfSurfaceBelowFound = false;
        drive.groundRaycastPosition = drive.surfaceBelowRaycastPosition = Marks.Put("Below", flyer.Body.Transform, new(0, 0.2f, 0));
        (drive.minAudioPitch, drive.maxAudioPitch) = (0.9f, 1.5f);
        (drive.engineMinVolume, drive.engineMaxVolume) = (0.3f, 0.6f);
        drive.vehicleControllerSettings.autoBrakeOnGetOff = false;
    }

    static void AddRotors(flyingController drive, Transform frame)
    {
        drive.engineArmRotationAmountForward = 18;
        drive.engineArmRotationAmountRight = 26;
        drive.engineArmExtraRotationAmount = 8;
        drive.engineArmRotationSpeed = 6;
        drive.engineRotationSpeed = 1900;
        (drive.leftEngineArmTransform, drive.leftEngineTransform) = Rotor(-1);
        (drive.rightEngineArmTransform, drive.rightEngineTransform) = Rotor(1);

        (Transform, Transform) Rotor(int side)
        {
            var place = Figures.Show("Arm", frame, MakeArm(side), Paint.Material(Color.White), arm with { X = side * arm.X }).Transform;
            return (place, Figures.Show("Rotor", place, MakeRotor(), Paint.Material(Color.White), new(side * 0.75f, 0.1f, 0)).Transform);
        }
    }

    static void AddPilot(Vehicle flyer, flyingController drive, Transform frame)
    {
        var pilot = flyer.AddSeat(frame, seat, SeatedMoves.InCar, clear: 0.75f);
        // before the rotors, not among them
        foreach (var place in new[] { pilot.vehicleSeatInfo.leftGetOffPosition, pilot.vehicleSeatInfo.rightGetOffPosition })
            place.LocalPosition += new Vector3(0, 0, 1.1f);
        drive.otherCarParts.leftHandLebar = Lever(IKGoal.LeftHand, -1);
        drive.otherCarParts.rightHandLebar = Lever(IKGoal.RightHand, 1);

        Transform Lever(IKGoal hand, int side)
        {
            var lever = Figures.Show("Lever", frame, MakeLever(), Paint.Material(Color.White), seat +
                new Vector3(side * 0.27f, 0.3f, 0.42f));
            Vehicle.Place(pilot, hand, lever.Transform, new(0, 0.24f, -0.06f), new(-20, 0, side * -20));
            return lever.Transform;
        }
    }

    // ---- its looks

    static Mesh MakeFrame() => new MeshBuilder()
        .Loft(new(-0.85f, 0.25f, 0.32f, 0.7f), new(-0.4f, 0.42f, 0.22f, 0.55f), new(0.5f, 0.42f, 0.22f, 0.42f),
            new(0.95f, 0.22f, 0.3f, 0.5f))
        .Build("Flyer Frame");

    static Mesh MakeTrim()
    {
        var mesh = new MeshBuilder().Chair(seat);
        foreach (var side in Sides)
            mesh.In(Chrome).Bar(new(side * 0.35f, 0.4f, -0.35f), arm with { X = side * arm.X }, 0.035f)
                .In(Rubber).Bar(new(side * 0.45f, 0.03f, -0.75f), new(side * 0.45f, 0.03f, 0.8f), 0.03f)
                .Bar(new(side * 0.45f, 0.03f, -0.4f), new(side * 0.34f, 0.26f, -0.35f), 0.02f)
                .Bar(new(side * 0.45f, 0.03f, 0.45f), new(side * 0.34f, 0.26f, 0.4f), 0.02f);
        return mesh.In(Headlamp).Ball(new(0, 0.4f, 0.95f), new(0.1f, 0.08f, 0.06f)).Build("Flyer Trim");
    }

    static Mesh MakeArm(int side)
    {
        var mesh = new MeshBuilder().In(Chrome).Bar(default, new(side * 0.75f, 0.05f, 0), 0.035f);
        const int pieces = 14;
        mesh.In(Paint.Lacquer);
        for (var i = 0; i < pieces; i++) mesh.Bar(Rim(i), Rim(i + 1), 0.025f);
        return mesh.Build("Flyer Arm");

        Vector3 Rim(int i) => new(side * 0.75f + MathF.Cos(i * MathF.Tau / pieces) * 0.58f, 0.1f,
            MathF.Sin(i * MathF.Tau / pieces) * 0.58f);
    }

    static Mesh MakeRotor()
    {
        var mesh = new MeshBuilder().In(Rubber).Pillar(new(0, -0.06f, 0), 0.07f, 0.12f, sides: 8);
        for (var blade = 0; blade < 3; blade++)
            mesh.At(default, Quaternion.Euler(0, blade * 120, 0) * Quaternion.Euler(0, 0, 12)).In(Paint.Cream).Block(new(0, 0, 0.29f),
                new(0.09f, 0.015f, 0.5f));
        return mesh.Build("Rotor");
    }

    static Mesh MakeLever() => new MeshBuilder().In(Chrome).Pillar(default, 0.016f, 0.2f, sides: 6).In(Rubber).Ball(new(0, 0.23f, 0),
        new(0.045f)).Build("Lever");
}
