using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>A board to stand on. It grinds along rails: see <see cref="BoardRail"/>.</summary>
public static class Hoverboards
{
    const float Mass = 60, HoverHeight = 1.2f, Deck = 0.1f;
    static readonly Vector3 bulk = new(0.5f, 0.2f, 1.7f);

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        var board = new Vehicle("Hoverboard", bulk, Mass, massHeight: 0);
        board.Hub.mainRigidbody.AngularDrag = 4;
        var deck = Figures.Show("Deck", board.Body.Transform, MakeDeck(), Paint.Material(Paint.Awnings[1])).Transform;
        Figures.Show("Trim", deck, MakeTrim(), Paint.Material(Color.White));

        var drive = board.Body.AddComponent<hoverBoardController>();
        board.AddCraft(drive, topSpeed: 18, boost: 1.6f, touchButtons: "Driving");
        drive.otherCarParts.chassis = deck.SceneObject;
        board.AddEngine(drive.otherCarParts, beats: 96, pipe: new(0, 0.02f, -0.85f));
        board.AddHull(new(0, 0.04f, 0), new(bulk.X, 0.12f, bulk.Z));
        Tune(drive);
        AddEngines(board, drive);
        AddRider(board, drive, deck);
        board.AddViews(height: 1.8f, distance: 4.2f, deck, eyes: new(0, 1.6f, 0.05f));
        Lessons.GiveAtTheWheel(board, "Hoverboards");
        board.AddEnd(fireAt: new(0, 0.1f, 0), [deck]);
        board.Hub.launchDriverOnCollision = true;
        board.Hub.minCollisionVelocityToLaunch = 12;
        board.Hub.launchDirectionOffset = new(0, 1.2f, 0);
        board.Hub.ignoreRagdollCollider = true;
        return board;
    }

    static void Tune(hoverBoardController drive)
    {
        drive.settings = new()
        {
            layer = Vehicle.HoveredOver,
            maxSpeed = 18,
            maxForwardAcceleration = 10,
            maxReverseAcceleration = 7,
            maxBrakingDeceleration = 16,
            autoBrakingDeceleration = 3,
            accelerationCurve = Curve.Linear(0, 1, 1, 0.3f),
            inAirMovementMultiplier = 0.3f,
            extraRigidbodyForce = new(3.2f, 2.5f, 0.1f),
            steeringTorque = Mass * 3.4f,
            brakingTorque = Mass * 0.9f,
            rollOnTurns = 22,
            rollOnTurnsTorque = Mass * 0.08f,
            timeToFlip = 0.8f,
            minAudioPitch = 0.8f,
            maxAudioPitch = 1.8f,
            engineMinVolume = 0.12f,
            engineMaxVolume = 0.5f,
        };
        drive.stabilityForce = Mass * 0.5f;
        drive.stabilitySpeed = 4;
        drive.vehicleControllerSettings.canJump = true;
        drive.vehicleControllerSettings.jumpPower = 6.5f;
    }

    static void AddEngines(Vehicle board, hoverBoardController drive)
    {
        foreach (var corner in Kit.Corners(bulk.X / 2, bulk.Z / 2 - 0.15f))
            drive.hoverEngineList.Add(new()
            {
                Name = "Pad",
                engineTransform = Marks.Put("Pad", board.Body.Transform, corner with { Y = 0.1f }),
                maxHeight = HoverHeight,
                // it floats where a seventh of the force is enough, and has the rest for ramps
                engineForce = Mass * Physics.Gravity.Length() * 1.8f,
                damping = Mass * 0.5f,
            });
        drive.hoverEngineList[0].ParticleSystem = board.AddSpray("Dust", size: 0.6f);
        drive.hoverEngineList[0].maxEmission = 14;
        drive.hoverEngineList.Add(new()
        {
            Name = "Thrust", mainEngine = true, maxHeight = 2.5f, engineTransform =
                Marks.Put("Thrust", board.Body.Transform, new(0, 0.1f, -0.5f)),
        });
    }

    static void AddRider(Vehicle board, hoverBoardController drive, Transform deck)
    {
        var balance = Marks.Put("Balance", deck, new(0, Deck, 0));
        var rider = board.AddSeat(balance, default, RidingMoves.OnBoard, clear: 0.8f);
        rider.useIKOnVehicle = false;

        var stance = drive.mainHoverBoardAnimationSystem = board.Body.AddComponent<hoverBoardAnimationSystem>();
        stance.mainHoverBoardController = drive;
        stance.mainRigidbody = board.Hub.mainRigidbody;
        stance.hoverBoardTransform = board.Body.Transform;
        stance.playerGravityCenter = balance;
        stance.extraBodyRotation = -8;
        stance.limitBodyRotationX = 14;
        stance.limitBodyRotationZ = 14;
        stance.addMovementToArms = true;
        stance.maxArmsRotation = 25;
    }

    // ---- its looks

    static Mesh MakeDeck() => new MeshBuilder()
        .Loft(new(-0.85f, 0.14f, 0.06f, Deck + 0.05f), new(-0.6f, 0.24f, 0.02f, Deck), new(0.6f, 0.24f, 0.02f, Deck),
            new(0.85f, 0.12f, 0.07f, Deck + 0.07f))
        .Build("Board Deck");

    static Mesh MakeTrim()
    {
        var mesh = new MeshBuilder().In(Rubber).Block(new(0, Deck, 0), new(0.4f, 0.012f, 1.1f));
        foreach (var z in new[] { -0.5f, 0.5f })
            mesh.In(Color.Hex(0x7FE7F2)).Pillar(new(0, 0, z), 0.16f, 0.03f, 0.2f, 12);
        return mesh.Build("Board Trim");
    }
}
