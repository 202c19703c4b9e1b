namespace Game.Content;

/// <summary>What the hero becomes by his Sphere ability: a ball that jumps, clings to walls and floats.</summary>
public static class Balls
{
    public const string Hint = "[Rise] jump    [Vehicle/Boost] faster    [Sink] hold on to walls    [Activate Device] let go";

    const float Mass = 90, Radius = 0.5f;

    public static SceneObject Template => field ? field : field = Make().Finish();

    static Vehicle Make()
    {
        // its middle is the origin
        var ball = new Vehicle("Hero Ball", new(2 * Radius), Mass, massHeight: 0);
        var body = ball.Hub.mainRigidbody;
        body.FreezeRotation = true;
        body.CollisionDetection = CollisionDetection.Continuous;
        var look = Figures.Show("Look", ball.Body.Transform, Rollers.Striped(Paint.Lacquer, Rollers.Glow),
            Paint.Material(Color.White)).Transform;
        var shell = new SceneObject("Shell", ball.Body.Transform) { Layer = GameLayers.Vehicles };
        shell.AddComponent<SphereCollider>().Radius = Radius;
        shell.GetComponent<SphereCollider>().Material = Vehicle.Slippery;
        // only a trigger hears of the water that it is in
        var skin = new SceneObject("Skin", ball.Body.Transform) { Layer = GameLayers.Vehicles }.AddComponent<SphereCollider>();
        skin.Radius = Radius;
        skin.IsTrigger = true;
        skin.Notices = Masks.Water;

        var drive = ball.Body.AddComponent<sphereController>();
        ball.AddCraft(drive, topSpeed: 12, boost: 1.7f, touchButtons: "Rolling");
        drive.vehicleParts.chassis = look.SceneObject;
        drive.sphereTransform = look;
        drive.settings.layer = Masks.Ground;
        drive.settings.vehicleCamera = ball.View.SceneObject;
        Tune(drive);

        var rider = ball.AddSeat(ball.Body.Transform, Vector3.Down * Radius, SeatedMoves.InCar, clear: 0.9f);
        rider.useIKOnVehicle = false;
        ball.Hub.infiniteFuel = ball.Hub.invincible = true;
        ball.Hub.damageMultiplierOnCollision = 5;
        ball.Controls.Press("Craft/Rise", drive, static drive => drive.inputJump());
        ball.Controls.Hold("Craft/Sink", drive, static (drive, held) => drive.inputSetClimbState(held));
        foreach (var control in new[] { "Abilities/Use Ability", "World/Activate Device" })
            ball.Controls.Press(control, ball.Hub, static hub => Unroll(hub));
        EngineNote.AddTo(ball, drive, beats: 48, loudest: 0.25f);
        ball.AddViews(height: 1, distance: 4.5f, ball.View.Transform, eyes: Vector3.Up * 0.6f, free: true);
        return ball;
    }

    static void Tune(sphereController drive)
    {
        drive.maxSpeed = 12;
        drive.maxClimbSpeed = 6;
        drive.maxBoostClimbSpeed = 9;
        drive.maxSwimSpeed = 7;
        drive.maxAcceleration = 18;
        drive.maxAirAcceleration = 5;
        drive.maxSwimAcceleration = 5;
        drive.maxGroundAngle = 40;
        drive.maxSnapSpeed = 14;
        drive.probeDistance = Radius + 0.4f;
        drive.probeMask = drive.climbMask = Masks.Ground;
        // it lifts more than the water slows, or a ball that has dived would hang there
        drive.waterMask = Masks.Water;
        drive.buoyancy = 2.5f;
        drive.submergenceOffset = Radius;
        drive.vehicleControllerSettings.canJump = true;
        // here it is metres
        drive.vehicleControllerSettings.jumpPower = 2.2f;
        drive.useHorizontalInputLerp = false;
    }

    static void Unroll(vehicleHUDManager hub)
    {
        if (hub.getCurrentDriver() is var hero && hero && hero.GetComponent<Pilot>() is var pilot && pilot) pilot.Roll();
    }
}
