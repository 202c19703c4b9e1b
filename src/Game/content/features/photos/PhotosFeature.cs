using Game.City;

namespace Game.Content;

/// <summary>The phone, its gallery, photo mode, and what is worth a picture.</summary>
public sealed class PhotosFeature : Feature
{
    public override void AddControls(ControlTable table) => PhotoStudio.AddControls(table);

    public override void AddParts(Character character)
    {
        var gallery = character.Hub.mainCameraCaptureSystem = character.View.mainCameraCaptureSystem = character.Add<cameraCaptureSystem>();
        gallery.useScreenResolution = true;
        PhotoStudio.AddTo(character);
    }

    public override void Bind(Character player, Bindings controls)
    {
        player.Get<PhotoStudio>().Bind(controls);
        controls.Press("Weapons/Reload", player.Get<smartphoneDevice>(), static phone =>
        {
            if (phone.isActivated) phone.changeZoom();
        });
    }

    public override void AddHud(Character player, Hud hud)
    {
        var (studio, screen) = (player.Get<PhotoStudio>(), PauseScreen.Of(player.Hub));
        studio.AddCard(hud);
        GalleryPage.Build(player, screen, hud.Screen("Photos", SortOrders.Pause).Transform);
        screen.AddPageButton("Photos");
    }

    public override void Furnish(CityPlan city) => Landmark.AddAll(city);
}
