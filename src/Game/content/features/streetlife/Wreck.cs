namespace Game.Content;

/// <summary>What is left of a car of the streets: a smoking shell that leaps up once, and four loose wheels.</summary>
public sealed class Wreck : Component
{
    const float Stays = 12;
    /// <summary>The parts have to be light for the gentle push that throws them. In the air the shell gets its weight.</summary>
    const float ThrownShell = 1.2f, ThrownWheel = 0.9f, Shell = 700;

    static readonly Dictionary<CarShape, SceneObject> made = [];

    public Body Hull;

    public static SceneObject Of(CarShape shape) => made.TryGetValue(shape, out var wreck) ? wreck : made[shape] = Make(shape);

    public static void Replace(SceneObject car, SceneObject template)
    {
        var velocity = car.GetComponent<Body>().Velocity;
        car.SetActive(false);
        var wreck = SceneObject.Instantiate(template, car.Transform.Position, car.Transform.Rotation);
        foreach (var part in wreck.GetComponentsInChildren<Body>())
        {
            part.Velocity = velocity / 2 + (part.Position - wreck.Transform.Position) * 2;
            part.AngularVelocity = Chance.InsideUnitSphere * 1.5f;
        }
    }

    static SceneObject Make(CarShape shape)
    {
        var wreck = SceneObject.Template("Wreck");
        var model = CarModel.Show(shape, wreck.Transform, Vehicle.Soot);
        var shell = model.Chassis.SceneObject;
        shell.Layer = GameLayers.Vehicles;
        foreach (var part in shell.GetComponentsInChildren<MeshRenderer>()) part.SharedMaterial = Paint.Material(Vehicle.Soot);
        Traffic.AddBulk(shell, shape, belly: 0.2f);
        var hull = wreck.AddComponent<Wreck>().Hull = shell.AddComponent<Body>();
        hull.Mass = ThrownShell;
        var hearth = Marks.Put("Fire", model.Chassis, new(0, shape.Waist, shape.Axle), new(-90, 0, 0));
        foreach (var flames in Vehicle.AddFire(hearth)) flames.PlayOnStart = true;

        foreach (var wheel in model.Wheels)
        {
            // out of the arches, or they would lie inside the shell
            wheel.LocalPosition += Vector3.Right * MathF.CopySign(0.3f, wheel.LocalPosition.X);
            wheel.SceneObject.Layer = Layers.IgnoreRaycast;
            wheel.SceneObject.AddComponent<BoxCollider>().Size = new(0.25f, shape.WheelRadius * 1.7f, shape.WheelRadius * 1.7f);
            wheel.SceneObject.AddComponent<Body>().Mass = ThrownWheel;
        }
        wreck.AddComponent<DestroyedCar>();
        wreck.AddComponent<DisableDestroyAfterTime>().life = Stays;
        return wreck;
    }

    protected override void OnStart()
    {
        if (Hull) CallLater(0.1f, () => Hull.Mass = Shell);
    }
}
