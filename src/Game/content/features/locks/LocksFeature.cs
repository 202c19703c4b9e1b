namespace Game.Content;

/// <summary>Locks, terminals and hiding places, each in the room of the museum where it matters.</summary>
public sealed class LocksFeature : Feature
{
    public override Carriers CarriedBy => Carriers.Nobody;

    public override void Furnish(MuseumPlan museum) => PortersOffice.Furnish(museum);
}
