namespace Game.Content;

/// <summary>The motorbike, as a template for <see cref="Vehicle.Spawn"/>.</summary>
public static class Bikes
{
    const float Mass = 320;

    public static SceneObject Motorbike => field ? field : field = Make(Paint.Signal).Finish();

    public static Vehicle Make(Color paint)
    {
        var bike = new Vehicle("Motorbike", new(0.6f, 1.1f, 2.1f), Mass, massHeight: 0.22f);
        var chassis = Figures.Show("Chassis", bike.Body.Transform, BikeShape.Panels, Paint.Material(paint)).Transform;
        Figures.Show("Trim", chassis, BikeShape.Trim, Paint.Material(Color.White));
        var drive = bike.Body.AddComponent<motorBikeController>();
        drive.otherCarParts.chassis = chassis.SceneObject;
        drive.otherCarParts.steeringHandlebar =
            Figures.Show("Fork", chassis, BikeShape.Fork, Paint.Material(Color.White), BikeShape.Head).Transform;

        bike.AddDrive(drive, topSpeed: 150, 55, 100);
        bike.AddEngine(drive.otherCarParts, beats: 88, pipe: new(0.2f, 0.53f, -0.97f));
        bike.AddHull(new(0, 0.68f, 0), new(0.6f, 0.7f, 2.1f));
        Tune(drive, bike.Hub);
        foreach (var side in Enum.GetValues<motorBikeController.wheelType>())
        {
            var rear = side == motorBikeController.wheelType.rear;
            var place = new Vector3(0, BikeShape.WheelRadius, rear ? -BikeShape.Axle : BikeShape.Axle);
            drive.wheelsList.Add(new()
            {
                Name = side.ToString(), wheelSide = side, wheelParticleSystem = rear ? bike.TyreSmoke(place) : null,
                wheelCollider = bike.AddWheel(place, BikeShape.WheelRadius, wheels: 2, grip: rear ? 2.6f : 1.9f),
                wheelMesh = Figures.Show("Wheel", bike.Body.Transform, BikeShape.Wheel, Paint.Material(Color.White), place),
            });
        }
        AddRider(bike, drive, chassis);
        AddStand(drive, chassis);
        bike.AddViews(height: 1.7f, distance: 4, chassis, eyes: new(0, 1.42f, -0.08f));
        bike.AddEnd(fireAt: new(0, 0.7f, 0.2f), [chassis, .. drive.wheelsList.Select(static wheel => wheel.wheelMesh.Transform)]);
        return bike;
    }

    static void Tune(motorBikeController drive, vehicleHUDManager hub)
    {
        drive.stabilitySpeed = 130;
        drive.stabilityForce = 8;
        drive.settings = new()
        {
            layer = Masks.Scenery | Masks.LooseThings, useCurves = true, engineTorque = Mass * 7.5f * BikeShape.WheelRadius, brake = 320,
            reverseInputBrake = 2, maxBackwardSpeed = 12, gearShiftRate = 7, steerAngleLimit = 22, highSpeedSteerAngle = 2.5f,
            highSpeedSteerAngleAtSpeed = 70, steerInputSpeed = 7, chassisLean = new(30, 2), chassisLeanLimit = new(32, 4),
            preserveDirectionWhileInAir = true,
        };
        hub.launchDriverOnCollision = true;
        hub.minCollisionVelocityToLaunch = 11;
        hub.launchDirectionOffset = new(0, 1.2f, 0);
        hub.applyDamageToDriver = true;
        hub.useCollisionVelocityAsDamage = true;
        hub.ignoreRagdollCollider = true;
    }

    static void AddStand(motorBikeController drive, Transform chassis)
    {
        Figures.Show("Stand", chassis, BikeShape.Stand, Paint.Material(Color.White), BikeShape.StandHinge);
        var folding = new AnimationClip("Fold The Stand", 0.35f).Turn("Stand", (0, default), (0.35f, new(100, 0, 0)));
        drive.mainAnimation = chassis.SceneObject.AddComponent<ClipPlayer>();
        drive.mainAnimation.Clips.Add(folding);
        drive.useStandAnimation = true;
        drive.standAnimationName = folding.Name;
    }

    static void AddRider(Vehicle bike, motorBikeController drive, Transform chassis)
    {
        var rider = bike.AddSeat(chassis, new(0, 0, -0.3f), SeatedMoves.OnBike, clear: 0.9f);
        HopOn.AddTo(bike.Body, rider);
        var (bar, grip) = (drive.otherCarParts.steeringHandlebar, BikeShape.Grip + new Vector3(0, 0.04f, -0.08f));
        Vehicle.Place(rider, IKGoal.LeftHand, bar, grip with { X = -grip.X }, new(0, -12, 0));
        Vehicle.Place(rider, IKGoal.RightHand, bar, grip, new(0, 12, 0));
        (drive.lefFootTransform, drive.originalLeftFootPosition, drive.leftRaycastPositionToFeet) = Foot(IKGoal.LeftFoot, -1);
        (drive.rightFootTransform, drive.originalRightFootPosition, drive.rightRaycastPositionToFeet) = Foot(IKGoal.RightFoot, 1);

        drive.placeDriverFeetOnGroundOnLowSpeed = true;
        drive.lowSpeedChassisRotationAmount = 9;
        drive.footPositionOnGroundParent = bike.Body.Transform;
        drive.footOnGroundPositionOffset = new(0, 0.09f, 0);
        drive.footPositionOnGround = Marks.Put("Foot On The Ground", bike.Body.Transform, Vector3.Zero);

        (Transform, Transform, Transform) Foot(IKGoal foot, int side)
        {
            var rest = BikeShape.Peg * new Vector3(side, 1, 1) + new Vector3(0, 0.11f, -0.05f);
            return (Vehicle.Place(rider, foot, chassis, rest, new(12, 0, 0)), Marks.Put("Footrest", chassis, rest, new(12, 0, 0)),
                Marks.Put("Beside", bike.Body.Transform, new(side * 0.42f, 0.6f, -0.2f)));
        }
    }
}
