using Game.City;

namespace Game.Museum;

/// <summary>Locks, terminals and hiding places, each in the room of the museum where it matters.</summary>
public sealed class LocksFeature : Feature
{
    public override void AddItems(Catalog catalog) => CloakroomThings.Enter(catalog);

    public override void AddHud(Character player, Hud hud)
    {
        Taps.AddPanel(player, hud);
        KeyHints.AddPanel(hud, Guardroom.PanelKeys, ("Turn the camera", KeyLabels.Move), ("Stick and buttons", KeyLabels.Click));
        AddHiddenSign(player, hud);
    }

    /// <summary>From a hiding place he sees no sign above his own head.</summary>
    static void AddHiddenSign(Character player, Hud hud)
    {
        var sign = Interface.Panel("Hidden", hud.Piece(Hud.Region.TopCentre, "Hidden Sign", new(190, 46), rank: 20), default).RectTransform;
        sign.Stretch();
        var text = Widgets.Caption("Hidden", sign, Theme.Body);
        text.RectTransform.Stretch();
        text.Color = Theme.Good;
        var room = sign.Parent.SceneObject;
        room.SetActive(false);
        player.Controller.characterStateIconManager.characterStateInfoList.Add(new()
        {
            Name = "Not Visible", iconGameObjectFirstPerson = room,
        });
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
