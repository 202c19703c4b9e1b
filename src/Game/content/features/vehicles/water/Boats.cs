/*
 * Builds the template of the sailing boat, whose boatController is driven by a motor and by the
 * wind in a sail. Make adds the hulls and the helm first, because Float picks up the hull that
 * carries the boat and alters the seats it finds. Float and Tune are kept apart from the rest so
 * that other craft can be made to swim, with forces reckoned from their own mass. AddSail adds the
 * boom, the cloth and the wind, and returns the rigging that a key switches.
 */
using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>A sailing boat with a motor.</summary>
public static class Boats
{
    const float Mass = 900, SailSwing = 80;
    static readonly Vector3 bulk = new(2.1f, 1.1f, 6.2f), helm = new(0, 0.5f, -1.75f), mast = new(0, 0.75f, 0.9f);

    public static SceneObject Sailing => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        var boat = new Vehicle("Sailing Boat", bulk, Mass, massHeight: 0.1f);
        var hull = Figures.Show("Hull", boat.Body.Transform, MakeHull(), Paint.Material(Paint.Cream)).Transform;
        Figures.Show("Trim", hull, MakeTrim(), Paint.Material(Color.White));

        var drive = boat.Body.AddComponent<boatController>();
        boat.AddCraft(drive, topSpeed: 12, boost: 1.6f, touchButtons: "Sailing");
        drive.vehicleParts.chassis = hull.SceneObject;
        // This one has to be added before the motor's: Float takes the first hull it finds as the
        // one that floats. It measures 1.68 by 1 by 5.58, a little less than the bulk.
        boat.AddHull(new(0, 0.5f, 0), new(bulk.X * 0.8f, 1, bulk.Z * 0.9f));
        boat.AddHull(new(0, 0.6f, -3), new(1.5f, 0.7f, 0.7f)); // the motor, which doesn't float
        // The helm comes before Float, which raises the places for getting off only for seats that
        // are already there.
        AddHelm(boat, drive, hull);
        Float(boat, drive);
        var rigging = AddSail(boat, drive, hull);
        EngineNote.AddTo(boat, drive, beats: 34, loudest: 0.5f);
        // The key can be bound only now, since the rigging it switches comes from AddSail.
        boat.Controls.Press(boat.Listed("Craft/Sail"), rigging, static rigging => rigging.Switch());
        boat.AddViews(height: 3, distance: 9, hull, helm + new Vector3(0, 1.05f, 0));
        boat.AddEnd(fireAt: new(0, 0.8f, -1), [hull]);
        return boat;
    }

    /// <summary>
    /// For whatever swims, once it has its hulls and seats: the first hull carries it, and its motor fits its mass. One gets in from a quay
    /// that lies higher, and back onto it.
    /// </summary>
    public static void Float(Vehicle boat, boatController drive)
    {
        var floating = boat.Body.AddComponent<FloatingObject>();
        // The search gives the first damage receiver among the children, and its box becomes the
        // floating body. A craft without a hull would fail here.
        floating.mainCollider = boat.Body.GetComponentInChildren<vehicleDamageReceiver>().GetComponent<BoxCollider>();
        floating.mainRigidbody = boat.Hub.mainRigidbody;
        floating.density = 0.42f;
        floating.normalizedVoxelSize = 0.25f;
        floating.dragInWater = 0.55f;
        floating.angularDragInWater = 7;
        drive.mainObjectOnWater = floating;
        drive.externalRotationForcePointTransform = Marks.Put("Keel", boat.Body.Transform, new(0, 0, 0.4f));
        // The mass is read from the rigidbody, so a craft has to have its final mass before it is
        // floated.
        Tune(drive, boat.Hub.mainRigidbody.Mass);

        // The seats' collider must be a box, or the cast throws. The centre is set outright but
        // the size is added to, so a second call on the same craft would make it grow again.
        var reach = (BoxCollider)boat.Seats.mainCollider;
        reach.Centre = new(0, 1.4f, 0);
        reach.Size += new Vector3(0.7f, 2.7f, 0.7f);
        // Only the height changes; how far out each place lies stays as AddSeat set it. At 2.6 it
        // is above a quay that stands higher than the deck.
        foreach (var seat in boat.Seats.IKVehiclePassengersList)
            foreach (var place in new[] { seat.vehicleSeatInfo.leftGetOffPosition, seat.vehicleSeatInfo.rightGetOffPosition })
                place.LocalPosition = place.LocalPosition with { Y = 2.6f };
    }

    /// <summary>
    /// Thrust and righting forces are multiples of the mass, so a heavier craft is pushed in
    /// proportion. For 900 that makes 2520 forward, 1440 back, and 8100 on water and 4500 in the
    /// air for righting; the other values are the same for all craft.
    /// </summary>
    static void Tune(boatController drive, float mass)
    {
        drive.settings.layer = Vehicle.HoveredOver;
        (drive.moveForwardSpeedMultiplier, drive.moveBackwardSpeedMultiplier) = (mass * 2.8f, mass * 1.6f);
        drive.forwardMovementLerpSpeed = 2.2f;
        drive.brakeForce = 1.2f;
        drive.rollRotationSpeed = 1;
        drive.airControlRotationAmount = 0.3f;
        drive.rotationLerpSpeed = 2.5f;
        drive.rollRotationReversed = true;
        drive.changeDensityEnabled = false;
        drive.autoOrientateUpOnWater = drive.autoOrientateUpOnAir = true;
        drive.minAngleToAutoOrientateUpOnWater = 25;
        drive.autoOrientateUpForceAmountOnWater = mass * 9;
        drive.minAngleToAutoOrientateUpOnAir = 25;
        drive.autoOrientateUpForceAmountOnAir = mass * 5;
    }

    static void AddHelm(Vehicle boat, boatController drive, Transform hull)
    {
        // Half the beam plus 1.2 makes 2.25, which puts the skipper out past the side and not on
        // the deck.
        var skipper = boat.AddSeat(hull, helm, SeatedMoves.InCar, clear: bulk.X / 2 + 1.2f);
        var column = Marks.Put("Steering Column", hull, helm + new Vector3(0, 0.72f, 0.46f), new(12, 0, 0));
        // The wheel hangs from the tilted column, so it can turn about its own axis while the
        // column keeps the tilt of 12 degrees.
        var wheel = drive.vehicleParts.SteeringWheel =
            Figures.Show("Steering Wheel", column, SteeringWheel, Paint.Material(Color.White)).Transform;
        drive.vehicleParts.steerAngleLimit = 110;
        drive.vehicleParts.steerRotationSpeed = 4;
        // The hands are placed on the wheel itself, which is why it has to exist first.
        Vehicle.PutHandsOn(wheel, skipper);
    }

    static Rigging AddSail(Vehicle boat, boatController drive, Transform hull)
    {
        // The boom sits at the foot of the mast and is what the drive turns. The cloth and the
        // mark across it are its children, so they swing with it.
        var boom = drive.sailTransform = Marks.Put("Boom", hull, mast);
        var rigging = boat.Body.AddComponent<Rigging>();
        rigging.Boat = drive;
        rigging.Cloth = Figures.Show("Sail", boom, MakeSail(), Paint.Material(Paint.Awnings[0])).Transform;
        // It starts furled. The scale works from the boom's origin, so the cloth shrinks down
        // towards the boom and keeps its length along it.
        rigging.Cloth.LocalScale = new(1, Rigging.Furled, 1);
        // across the cloth: the wind fills it best from there
        drive.sailDirectionTransform = Marks.Put("Across The Sail", boom, default, new(0, 90, 0));
        drive.mainWindOnObjectState = boat.Body.AddComponent<windOnObjectState>();
        // The breeze writes to the same wind state that the drive reads, so both must be given
        // this one object.
        boat.Body.AddComponent<SeaBreeze>().Wind = drive.mainWindOnObjectState;

        // For the mass of 900 this is 315; it has to be raised along with the mass if the sail is
        // to pull as well as before.
        drive.sailWindSpeedMultiplier = Mass * 0.35f;
        drive.sailRotationClamp = SailSwing;
        drive.sailRotationAmount = 1.2f;
        drive.sailRotationSpeed = 6;
        drive.addWindForceIfSailNotActive = drive.ignoreWindForcesIfNotDrivingBoat = true;
        drive.checkBoatOrientationOnWind = true;
        drive.maxAngleToReduceSpeedOnIncorrectWindDirection = 130;
        drive.reduceSpeedOnIncorrectWindDirectionMultiplier = 1;

        drive.showWindDirectionObject = true;
        drive.windDirectionRotationSpeed = 4;
        // It hangs from the hull and not from the boom, so the swinging sail doesn't carry it
        // along. The mast is 6 long, so 6.1 puts it just above the top.
        drive.windDirectionTransform =
            Figures.Show("Pennant", hull, MakePennant(), Paint.Material(Color.White), mast + Vector3.Up * 6.1f).Transform;
        return rigging;
    }

    // ---- its looks

    static Mesh MakeHull() => new MeshBuilder()
        .Loft(new(-3, 0.75f, 0.12f, 0.8f), new(-1.2f, 1, 0, 0.75f), new(0.9f, 0.98f, 0, 0.78f), new(2.2f, 0.6f, 0.1f, 0.9f),
            new(3.1f, 0.12f, 0.35f, 1.02f))
        .Build("Boat Hull");

    static Mesh MakeTrim()
    {
        // The mast stands on the same point that the boom and the pennant are placed by, so moving
        // that constant moves all three together.
        var mesh = new MeshBuilder().In(Paint.Wood).Block(new(0, 0.74f, -0.9f), new(1.75f, 0.05f, 3.4f))
            .In(Paint.Lacquer).Loft(new(-2.9f, 0.78f, 0.3f, 0.42f), new(-1.2f, 1.02f, 0.26f, 0.4f), new(0.9f, 1, 0.26f, 0.4f),
                new(2.2f, 0.62f, 0.32f, 0.46f))
            .In(Paint.Cream).Block(new(0, 0.78f, 0.35f), new(1.2f, 0.42f, 1.5f), 0.82f)
            .In(Chrome).Pillar(mast, 0.055f, 6, 0.035f, 8)
            .In(Rubber).Block(new(0, 0.35f, -3.15f), new(0.26f, 0.75f, 0.3f))
            .Chair(helm);
        // The stays meet 5.8 up the mast, just above the top of the sail at 5.7, and run down to
        // either side; the last one goes forward to the bow.
        foreach (var side in Sides) mesh.In(Chrome).Bar(mast + Vector3.Up * 5.8f, new(side * 0.95f, 0.8f, 0.5f), 0.012f);
        return mesh.In(Chrome).Bar(mast + Vector3.Up * 5.8f, new(0, 1, 3), 0.012f).Build("Boat Trim");
    }

    /// <summary>It hangs from the mast along the boom, behind it.</summary>
    static Mesh MakeSail()
    {
        const int strips = 6;
        var mesh = new MeshBuilder();
        for (var i = 0; i < strips; i++)
        {
            // The casts keep the division from being one of whole numbers, which would give 0 for
            // each low edge. Strip 2 runs from a third to a half of the height, and each strip
            // begins where the last one ended.
            float low = i / (float)strips, high = (i + 1) / (float)strips;
            Vector3[] cloth = [new(0, 0.7f + low * 5, 0), new(0, 0.7f + high * 5, 0), Leech(high), Leech(low)];
            // A face shows from one side only, so each strip is added again with its corners in
            // reverse order. The shade alternates so that the strips can be told apart.
            mesh.In(i % 2 == 0 ? Color.White : Color.White * 0.9f).Face(cloth).Face([.. Enumerable.Reverse(cloth)]);
        }
        return mesh.Build("Sail");

        // The rear edge at a given share of the height: at 0 it is 2.65 behind the mast, at 1 only
        // 0.05, which gives the sail its triangle.
        static Vector3 Leech(float share) => new(0, 0.7f + share * 5, -2.6f * (1 - share) - 0.05f);
    }

    /// <summary>
    /// Its tip points along its own forward, the way the drive turns it. The second face is the
    /// first in reverse order, to be seen from the other side.
    /// </summary>
    static Mesh MakePennant() => new MeshBuilder().In(Paint.Signal)
        .Face(new(0, 0.14f, 0), new(0, 0, 0.9f), new(0, -0.14f, 0)).Face(new(0, -0.14f, 0), new(0, 0, 0.9f),
            new(0, 0.14f, 0)).Build("Pennant");
}
