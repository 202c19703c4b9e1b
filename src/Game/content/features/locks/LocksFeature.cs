namespace Game.Content;

/// <summary>Locks, terminals and hiding places, each in the room of the museum where it matters.</summary>
public sealed class LocksFeature : Feature
{
    public override void AddItems(Catalog catalog) => CloakroomThings.Enter(catalog);

    public override void AddHud(Character player, Hud hud) => Taps.AddPanel(player, hud);

    public override void Furnish(MuseumPlan museum)
    {
        Notice.Furnish(museum);
        CloakroomThings.Furnish(museum);
        PortersOffice.Furnish(museum);
        HidingPlaces.Furnish(museum);
        Guardroom.Furnish(museum);
        Antechamber.Furnish(museum);
    }
}
