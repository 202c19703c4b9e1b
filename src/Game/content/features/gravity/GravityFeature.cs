namespace Game.Content;

/// <summary>Which way is down for a character.</summary>
public sealed class GravityFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Everyone;

    public override void AddParts(Character character) => character.Hub.mainGravitySystem = character.Add<gravitySystem>();

    public override void Wire(Character character)
    {
        var gravity = character.Hub.mainGravitySystem;
        gravity.playerCameraManager = character.View;
        character.Controller.gravityManager = gravity;
        character.View.gravityManager = gravity;
        character.Hub.mainRagdollActivator.gravityManager = gravity;
    }
}
