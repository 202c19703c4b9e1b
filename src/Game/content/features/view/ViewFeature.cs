namespace Game.Content;

/// <summary>What a player does with the camera.</summary>
public sealed class ViewFeature : Feature
{
    public override void AddParts(Character character) => FadesUpClose.AddTo(character.Hub);

    public override void Bind(Character player, Bindings controls) =>
        controls.Press("Camera/Change View", player.View, static view => view.inputChangeCameraView());
}
