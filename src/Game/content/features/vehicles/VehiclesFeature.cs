namespace Game.Content;

/// <summary>Cars and bikes, getting in and out of them, and being run over by them.</summary>
public sealed class VehiclesFeature : Feature
{
    /// <summary>The remote event that a vehicle sends to whoever it hits.</summary>
    public const string RunOver = "Run Over";

    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddClips() => SeatedMoves.AddClips();
    public override void AddStates(HumanController animator) => SeatedMoves.AddStates(animator);
    public override void Furnish(CityPlan city) => Forecourt.AddTo(city);

    public override void AddControls(ControlTable table)
    {
        table.Add("Vehicle/Show Controls", Key.H);
        table.Add("Vehicle/Engine", Key.N);
        table.Add("Vehicle/Dashboard", Key.K);
        table.Add("Vehicle/Gravity", Key.G);
        table.Add("Vehicle/Eject", Key.J);
        table.Add("Vehicle/Self-Destruct", Key.Delete);
    }

    /// <summary>The view of a passenger. The vehicle puts its own height and distance in.</summary>
    public override void AddParts(Character character) => character.View.playerCameraStates.Add(new()
    {
        Name = character.View.defaultVehiclePassengerStateName, pivotPositionOffset = new(0, 2.5f, 0), camPositionOffset = new(0, 0, -6),
        yLimits = new(-10, 70), initialFovValue = 66, maxFovValue = 75, minFovValue = 25, fovTransitionSpeed = 90,
    });

    public override void Wire(Character character)
    {
        (character.Controller.canGetOnVehicles, character.Controller.canDrive) = (true, character.IsPlayer);

        // the bumper has just given the body its speed
        character.RemoteEvent(RunOver).Bind(character.Hub, static victim =>
            victim.mainRagdollActivator.pushFullCharacter(victim.mainPlayerController.mainRigidbody.Velocity.Normalized + Vector3.Up));
    }
}
