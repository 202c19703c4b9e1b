namespace Game.Content;

/// <summary>Traffic and passers-by.</summary>
public sealed class StreetLifeFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Nobody;
}
