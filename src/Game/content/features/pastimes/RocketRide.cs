using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>A little rocket on a spring. It rocks, it hums, it has a horn, and it stays where it is.</summary>
sealed class RocketRide : Component
{
    const float Swing = 13, Dive = 9;

    public vehicleHUDManager Hub;
    public Transform Hull;

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        var ride = new Vehicle("Rocket Ride", new(1, 1.4f, 1.9f), mass: 900, massHeight: 0.3f);
        ride.Hub.mainRigidbody.IsKinematic = true;
        Figures.Show("Stand", ride.Body.Transform, new MeshBuilder().In(Paint.Steel).Pillar(Vector3.Zero, 0.5f, 0.1f)
            .In(Paint.Iron).Pillar(new(0, 0.1f, 0), 0.11f, 0.45f).Build("Stand"), Paint.Material(Color.White));
        var hull = Figures.Show("Rocket", ride.Body.Transform, MakeRocket(), Paint.Material(Color.White), new(0, 0.5f, 0)).Transform;

        var drive = ride.Body.AddComponent<dummyVehicleController>();
        ride.AddCraft(drive, topSpeed: 1, boost: 1, touchButtons: "Driving");
        ride.Pedals.Unbind("Vehicle/Handbrake", "Vehicle/Boost");
        ride.Hub.vehicleUseFuel = ride.Hub.vehicleUseBoost = ride.Hub.showVehicleSpeed = false;
        ride.Hub.invincible = true;
        ride.Body.GetComponent<deviceStringAction>().setDeviceAction("Ride");
        ride.AddHull(new(0, 0.55f, 0), new(0.7f, 0.9f, 1.7f));
        ride.DiveSpeed = float.PositiveInfinity; // it only rocks
        var seat = ride.AddSeat(hull, new(0, 0.02f, -0.25f), RidingMoves.OnBack, clear: 1);
        foreach (var (hand, side) in new[] { (IKGoal.LeftHand, -1), (IKGoal.RightHand, 1) })
            Vehicle.Place(seat, hand, hull, new(side * 0.2f, 0.72f, 0.28f), new(-10, 0, side * -70));
        ride.AddViews(height: 1.9f, distance: 4, hull, new(0, 1.5f, -0.1f), free: true);
        EngineNote.AddTo(ride, drive, beats: 40, loudest: 0.3f);

        var rocking = ride.Body.AddComponent<RocketRide>();
        rocking.Hub = ride.Hub;
        rocking.Hull = hull;
        var stagger = ride.Body.AddComponent<remoteEventActivator>();
        stagger.remoteEventToCall = Dizziness.Name;
        ride.Seats.eventOnDriverGetOff.Bind(stagger, static (stagger, rider) => stagger.callRemoteEvent(rider));
        return ride;
    }

    static Mesh MakeRocket()
    {
        var mesh = new MeshBuilder().At(new(0, 0.25f, 0), Quaternion.Euler(90, 0, 0)).In(Theme.Danger)
            .Pillar(new(0, -0.7f, 0), 0.2f, 0.3f, 0.3f).Pillar(new(0, -0.4f, 0), 0.3f, 0.8f)
            .In(Paint.Cream).Pillar(new(0, 0.4f, 0), 0.3f, 0.5f, 0.03f).At(Vector3.Zero);
        foreach (var side in new[] { -1, 1 })
            mesh.In(Theme.Accent).Block(new(side * 0.36f, 0.18f, -0.55f), new(0.3f, 0.06f, 0.4f)).Block(new(side * 0.12f, 0.6f, 0.28f),
                new(0.2f, 0.04f, 0.04f));
        return mesh.Block(new(0, 0.5f, -0.62f), new(0.06f, 0.35f, 0.35f)).In(Rubber).Bar(new(0, 0.5f, 0.3f), new(0, 0.62f, 0.28f), 0.03f)
            .Build("Rocket Ride");
    }

    protected override void OnFrame()
    {
        if (!Hub || !Hub.isBeingDriven) return;
        Hull.LocalEulerAngles = new(MathF.Sin(Time.Now * 2.6f) * Swing, 0, MathF.Sin(Time.Now * 1.7f) * Dive);
    }
}
