/*
 * Builds a wall of gears whose solution gives power to a lift passed in by the caller. Placing the
 * loose gear in the seat raises eventOnGearPlaced, which activates the biting gear's
 * mechanismPart; once that part's electronicDevice unlocks, Run starts sound, wheel, pistons and
 * lift together. AddTo makes the biting gear before the seat, because the seat's event is bound to
 * it. The lift's enabled flag also serves as the saved sign that the puzzle is solved.
 */
namespace Game.Museum;

/// <summary>
/// The machine on the east wall. A loose gear seats itself on the free axle. The one beside it must then be turned until its teeth
/// bite: wheels and pistons start, and the lift in the Well has power.
/// </summary>
sealed class GearTrain : Component
{
    /// <summary>
    /// Pitch is the distance between neighbouring small axles. It is less than two radii (1.0), so
    /// the teeth reach into each other; the wheel stands at -1.88, the free axle at -0.94 and the
    /// biting gear at 0.
    /// </summary>
    const float Radius = 0.5f, Pitch = 0.94f, Up = 1.7f, Depth = 0.35f, Speed = 60;

    public simpleObject[] Pistons = [];
    public rotateObjects Wheel;
    public putGear Seat;
    public elevatorSystem Lift;
    public AudioSource Voice;

    static readonly Mesh small = MakeGear(Radius, 12, Paint.Signal), large = MakeGear(0.85f, 20, Paint.Steel);
    /// <summary>
    /// "Rod" is the name of the child that Piston hangs under each cylinder; the two must stay the
    /// same for the clip to find it.
    /// </summary>
    static readonly AnimationClip stroke = new AnimationClip("piston", 0.55f).Move("Rod", (0, Vector3.Zero), (0.55f, new(0, 0.55f, 0)));

    public static void AddTo(Site room, elevatorSystem lift)
    {
        // the machine looks west, into the room
        var wall = Marks.Put("Gear Machine", room.Root, Rooms.Machines.At(1, along: -4, up: Up), new(0, Room.Facing(1), 0));
        var board = new MeshBuilder().In(Paint.Iron).Block(new(0, -1.3f, 0), new(6.4f, 3.2f, 0.12f)).Build("Board");
        // as deep as the gears, which would fill the picture with the camera among them
        var space = Figures.Show("Board", wall, board, Paint.Material(Color.White)).AddComponent<BoxCollider>();
        (space.Centre, space.Size) = (new(0, 0.3f, 0.2f), new(6.4f, 3.2f, 0.5f));
        // keeps people out from behind the gears
        room.Box("Machine Foot", Rooms.Machines.At(1, along: -4, away: 0.35f), new(0.7f, 0.9f, 6.4f), Paint.Iron);
        var train = wall.SceneObject.AddComponent<GearTrain>();
        train.Lift = lift;
        train.Voice = NightSounds.Put(wall, Vector3.Zero, NightSounds.Rattle, reach: 24, plays: false);
        train.Wheel = Figures.Show("Wheel", wall, small, Paint.Material(Color.White), new(-2 * Pitch, 0, Depth))
            .AddComponent<rotateObjects>();
        // The wheel stands still until Run enables it.
        train.Wheel.rotationEnabled = false;
        // Meshed neighbours turn opposite ways: wheel and biting gear take -Speed, the loose gear
        // between them +Speed in Run.
        train.Wheel.direccion = new(0, 0, -Speed);
        train.Pistons = [.. Enumerable.Range(0, 3).Select(i => Piston(wall, new(-2.5f + i * 0.75f, 1.05f, 0.3f)))];

        var biting = AddBitingGear(wall, train);
        train.Seat = AddFreeAxle(wall, biting);
        var loose = AddShelf(room);
        // A lift that is enabled counts as solved, so it must arrive here without power. Restoring
        // does not call Run: it puts the loose gear at the mark before the axle and straightens
        // the biting gear, leaving the rest to the seat and the mechanism.
        Memory.Keep(train, "Gears", static train => train.Lift.elevatorSystemEnabled, train =>
        {
            loose.Position = train.Seat.initPos.Transform.Position;
            biting.gear.Transform.LocalRotation = Quaternion.Identity;
        });
        room.Spot("Before The Gears", Rooms.Machines.At(1, along: -4, away: 2), 90);
        InfoPanel.Desk(room, Rooms.Machines.At(1, along: -7.6f, away: 1.2f), 60, "Gears",
            "One gear is missing: it lies on a shelf before the gate. " +
            "The one beside its axle must be turned by hand until its teeth bite.");
    }

    static Mesh MakeGear(float radius, int teeth, Color color)
    {
        // Pillars grow along y, so the quarter turn lays them along z, the axis the gears spin
        // about.
        var gear = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0))
            .In(color).Pillar(new(0, -0.07f, 0), radius * 0.88f, 0.14f, sides: 28)
            .In(color * 0.6f).Pillar(new(0, 0.07f, 0), radius * 0.6f, 0.01f, sides: 24)
            .In(Paint.Iron).Pillar(new(0, -0.1f, 0), radius * 0.18f, 0.24f);
        // Tooth width is radius * 2.6 / teeth: about 0.108 for the small gear and 0.11 for the
        // large, near enough for them to mesh. The first tooth has its own colour.
        for (var i = 0; i < teeth; i++)
            gear.At(Vector3.Zero, Quaternion.Euler(0, 0, i * 360f / teeth)).In(i == 0 ? Paint.Lacquer : color)
                .Block(new(0, radius * 0.84f, 0), new(radius * 2.6f / teeth, radius * 0.22f, 0.14f), new Vector2(0.6f, 1));
        return gear.Build("Gear");
    }

    static simpleObject Piston(Transform wall, Vector3 place)
    {
        var look = new MeshBuilder().In(Paint.Steel).Pillar(new(0, -0.45f, 0), 0.2f, 0.55f).Build("Cylinder");
        var piston = Figures.Show("Piston", wall, look, Paint.Material(Color.White), place);
        var rod = new MeshBuilder().In(Paint.Cream).Pillar(new(0, -0.3f, 0), 0.09f, 0.5f)
            .In(Paint.Signal).Pillar(new(0, 0.2f, 0), 0.15f, 0.1f);
        Figures.Show("Rod", piston.Transform, rod.Build("Rod"), Paint.Material(Color.White));
        piston.AddComponent<ClipPlayer>().Clips.Add(stroke);
        return piston.AddComponent<simpleObject>();
    }

    /// <summary>It hangs askew until somebody turns it.</summary>
    static mechanismPart AddBitingGear(Transform wall, GearTrain train)
    {
        var gear = Figures.Show("Biting Gear", wall, small, Paint.Material(Color.White), new(0, 0, Depth));
        // Twelve teeth repeat every 30 degrees, and 140 is 20 past a multiple of that, so the
        // teeth visibly do not fit.
        gear.Transform.LocalRotation = Quaternion.Euler(0, 0, 140);
        gear.AddComponent<BoxCollider>().Size = new(2 * Radius, 2 * Radius, 0.3f);
        gear.AddComponent<rotatoryGear>();
        // No tag is set here, and HandHold offers the gear only while its tag is Tags.Box.
        HandHold.AddTo(gear, new(3, 3, 3.4f));

        var part = wall.SceneObject.AddComponent<mechanismPart>();
        part.mechanimType = 1;
        part.enableRotation = true;
        part.rotationSpeed = -Speed;
        part.gear = gear;
        part.rotor = Figures.Show("Rotor", wall, large, Paint.Material(Color.White), new(1.23f, 0.35f, Depth));
        // Evaluated left to right as a vector, giving 0.6 along z. Bracketing 12 / 20 would make
        // it an integer division, and zero.
        part.rotateDirection = Vector3.Forward * 12 / 20; // as many teeth have they
        part.electronicDeviceManager = wall.SceneObject.AddComponent<electronicDevice>();
        part.electronicDeviceManager.unlockFunctionCall.Bind(train, static train => train.Run());
        return part;
    }

    static putGear AddFreeAxle(Transform wall, mechanismPart next)
    {
        var axle = new MeshBuilder().At(Vector3.Zero, Quaternion.Euler(90, 0, 0)).In(Paint.Cream).Pillar(Vector3.Zero, 0.09f, 0.5f);
        Figures.Show("Axle", wall, axle.Build("Axle"), Paint.Material(Color.White), new(-Pitch, 0, 0.05f));
        var space = Site.Space("Gear Seat", wall, default, new(1.5f, 1.9f, 1.8f));
        space.Transform.LocalPosition = new(-Pitch, -0.1f, 0.8f);
        // The shift binds tighter than the bar, so the seat notices a gear both lying loose and
        // held in the hands.
        space.GetComponent<Collider>().Notices = Masks.LooseThings | 1 << GameLayers.Held;
        var seat = space.AddComponent<putGear>();
        seat.parent = wall.SceneObject;
        seat.initPos = Marks.Put("Before The Axle", wall, new(-Pitch, 0, 0.9f)).SceneObject;
        // 15 degrees is half the 30 between teeth, so this gear shows gaps where its upright
        // neighbours on both sides show teeth.
        seat.finalPos = Marks.Put("On The Axle", wall, new(-Pitch, 0, Depth), new(0, 0, 15)).SceneObject;
        seat.eventOnGearPlaced.Bind(next, static next => next.setGearActivatedState(true));
        seat.eventOnGearPlaced.Bind(seat, static seat => seat.gear.Tag = "Untagged"); // no power pulls it off again
        return seat;
    }

    static Transform AddShelf(Site room)
    {
        var place = Rooms.Machines.At(1, along: 8, away: 0.45f);
        room.Box("Shelf", place, new(0.8f, 0.8f, 1.8f), Paint.Wood);
        var gear = Loads.Disc(room, "Loose Gear", place + new Vector3(0, 0.8f, 0), Radius, small);
        gear.AddComponent<rotatoryGear>();
        // The gear is modelled standing, facing along z; this lays it flat on the shelf.
        gear.Transform.LocalRotation = Quaternion.Euler(90, 0, 0);
        gear.Transform.LocalPosition = place + new Vector3(0, 0.9f, 0);
        room.Spot("Before The Shelf", place + new Vector3(-1.05f, 0, 0), 90);
        return gear.Transform;
    }

    void Run()
    {
        Voice.Play();
        Wheel.enableRotation();
        foreach (var piston in Pistons) piston.activate();
        // The loose gear has no rotateObjects until now, and each run adds one. Without a seated
        // gear this step is left out.
        if (Seat.gear) Seat.gear.AddComponent<rotateObjects>().direccion = new(0, 0, Speed);
        Lift.setElevatorSystemEnabledState(true);
    }
}
