namespace Game.Content;

/// <summary>The motor of a vehicle whose controller has no ear for it: higher and louder with throttle and speed.</summary>
public sealed class EngineNote : Component
{
    public vehicleController Drive;
    public AudioSource Motor;
    public float Loudest, TopSpeed;

    public static void AddTo(Vehicle vehicle, vehicleController drive, int beats, float loudest)
    {
        var note = vehicle.Body.AddComponent<EngineNote>();
        note.Drive = drive;
        note.Motor = vehicle.Speaker("Motor");
        note.Loudest = loudest;
        note.TopSpeed = drive.vehicleControllerSettings.maxForwardSpeed;
        note.Motor.Clip = VehicleSounds.Engine(beats);
        note.Motor.Loop = true;
        note.Motor.SpatialBlend = 1;
        note.Motor.MinDistance = 5;
    }

    protected override void OnFrame()
    {
        if (!Motor) return;
        var runs = Drive.isTurnedOn && Drive.driving && Drive is not boatController { checkWindState: true };
        if (runs != Motor.IsPlaying)
        {
            if (runs) Motor.Play();
            else Motor.Stop();
        }
        if (!runs) return;
        var load = Maths.Clamp01(0.5f * MathF.Abs(Drive.motorInput) + 0.5f * MathF.Abs(Drive.currentSpeed) / TopSpeed);
        Motor.Volume = Maths.Lerp(Motor.Volume, Loudest * (0.35f + 0.65f * load), 4 * Time.Delta);
        Motor.Pitch = Maths.Lerp(Motor.Pitch, 0.8f + load * (Drive.usingBoost ? 1.1f : 0.8f), 4 * Time.Delta);
    }
}
