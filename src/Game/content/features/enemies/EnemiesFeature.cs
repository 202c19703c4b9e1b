namespace Game.Content;

/// <summary>Those whom the game steers: their senses, their ways and their brains.</summary>
public sealed class EnemiesFeature : Feature
{
    public override Carriers CarriedBy => Carriers.AI;
}
