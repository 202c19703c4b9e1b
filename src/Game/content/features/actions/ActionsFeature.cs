namespace Game.Content;

/// <summary>Animated actions that take a character over for a moment, and the hands and head that reach for things.</summary>
public sealed class ActionsFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Everyone;
}
