namespace Game.Content;

/// <summary>Feet that find the ground, are heard, and leave prints.</summary>
public sealed class StepsFeature : Feature
{
    public override void AddParts(Character character) => Footsteps.AddTo(character.Hub);

    public override void Wire(Character character) => FootPlacement.AddTo(character.Hub);
}
