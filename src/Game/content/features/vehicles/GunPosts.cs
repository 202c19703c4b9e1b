using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>The turret on the quay: its gunner turns it by looking.</summary>
public static class GunPosts
{
    static readonly Vector3 bulk = new(1.6f, 1.8f, 1.6f), stand = new(0, 0.35f, -0.75f);

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        var post = new Vehicle("Gun Turret", bulk, mass: 4000, massHeight: 0.3f);
        post.Hub.mainRigidbody.IsKinematic = true;
        post.Body.GetComponent<deviceStringAction>().setDeviceAction("Man");
        Figures.Show("Pedestal", post.Body.Transform, MakePedestal(), Paint.Material(Paint.Steel));
        var crown = Figures.Show("Crown", post.Body.Transform, MakeCrown(), Paint.Material(Paint.Signal)).Transform;

        var drive = post.Body.AddComponent<turretController>();
        post.AddCraft(drive, topSpeed: 0, boost: 1, touchButtons: "Driving");
        post.Pedals.Unbind("Vehicle/Handbrake", "Vehicle/Boost");
        drive.vehicleParts.chassis = crown.SceneObject;
        drive.settings = new()
        {
            turretCanRotate = true, rotationSpeed = 2.4f, smoothRotationSpeed = 9, vehicleCamera =
            post.View.SceneObject
        };
        post.Hub.vehicleUseFuel = post.Hub.vehicleUseBoost = post.Hub.showVehicleSpeed = false;
        post.AddHull(new(0, 0.5f, 0), new(1.1f, 1, 1.1f));

        var gunner = post.AddSeat(crown, stand, RidingMoves.AtGun, clear: 1.3f);
        foreach (var (hand, side) in new[] { (IKGoal.LeftHand, -1), (IKGoal.RightHand, 1) })
            Vehicle.Place(gunner, hand, crown, new(side * 0.2f, 1.42f, -0.42f), new(-10, 0, side * -70));
        post.AddViews(height: 2.9f, distance: 5.5f, crown, stand + new Vector3(0, 1.6f, 0.1f), steeredByLooking: true);
        MountedGuns.AddTo(post, crown, barrels: new(0, 1.35f, 0.3f), endless: true);
        post.AddEnd(fireAt: new(0, 1, 0), [crown]);
        return post;
    }

    static Mesh MakePedestal() => new MeshBuilder().Pillar(default, 0.85f, 0.35f, 0.75f, 16).Pillar(new(0, 0.35f, 0), 0.3f, 0.75f,
        0.24f).Build("Pedestal");

    static Mesh MakeCrown()
    {
        var mesh = new MeshBuilder().Block(new(0, 1.08f, 0.1f), new(0.42f, 0.5f, 0.8f), 0.85f)
            .In(Rubber).Block(new(0, 0.3f, -0.7f), new(0.8f, 0.06f, 0.6f)).Bar(new(0, 0.36f, -0.6f), new(0, 1.1f, -0.15f), 0.045f)
            .Bar(new(-0.25f, 1.42f, -0.42f), new(0.25f, 1.42f, -0.42f), 0.02f).Bar(new(0, 1.4f, -0.3f), new(0, 1.42f, -0.42f), 0.02f);
        return mesh.Build("Gun Crown");
    }
}
