using Game.City;

namespace Game.Content;

/// <summary>Locks, terminals and hiding places, each in the room of the museum where it matters.</summary>
public sealed class LocksFeature : Feature
{
    public override void AddItems(Catalog catalog) => CloakroomThings.Enter(catalog);

    public override void AddHud(Character player, Hud hud)
    {
        Taps.AddPanel(player, hud);
        KeyHints.AddPanel(hud, Guardroom.PanelKeys, ("Turn the camera", KeyLabels.Move), ("Work stick and buttons", "Attack"));
    }

    public override void Furnish(CityPlan city) => WatchPole.AddTo(city.SiteOf(Places.Lab), new(-2.2f, 0, -12));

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
