namespace Game.Content;

/// <summary>
/// The game in free mode can be left and taken up again. Each subject that has something to keep brings a save component and enters it
/// with <see cref="Add{T}"/> when it wires a player.
/// </summary>
public sealed class SavingFeature : Feature
{
    /// <summary>Slots that the player fills himself. Behind them come that of the checkpoints and that for a change of scene.</summary>
    public const int OwnSlots = 4;

    /// <summary>Pixels.</summary>
    public static readonly Vector2 PictureSize = new(480, 270);

    /// <summary>
    /// Gives the player a part of the save files. They save and load in the order of <see cref="Features.All"/>.
    /// </summary>
    /// <param name="name">Names the file as well, so it never changes.</param>
    public static T Add<T>(Character player, string name) where T : saveGameInfo, new()
    {
        var saves = player.Hub.mainSaveGameSystem;
        var component = saves.SceneObject.AddComponent<T>();
        saves.saveInfoList.Add(new() { Name = name, saveFileName = name, mainSaveGameInfo = component });
        return component;
    }

    public override void AddParts(Character player)
    {
        var saves = player.Hub.mainSaveGameSystem = player.AddBeside<saveGameSystem>("Saves");
        saves.isPhysicalSaveStation = false;
        saves.usePlayerCameraOrientation = true;
        saves.mainPlayerComponentsManager = player.Hub;
        saves.playerControllerGameObject = player.Body;
        saves.captureResolution = PictureSize;

        var foothold = player.AddBeside<Foothold>("Foothold");
        foothold.Hero = player.Controller;
        saves.saveStationPosition = foothold.Transform;
    }

    public override void Wire(Character player)
    {
        var (hub, saves) = (player.Hub, player.Hub.mainSaveGameSystem);
        saves.mainPlayerController = hub.mainPlayerController;
        saves.mainPlayerCameraManager = hub.mainPlayerCamera;
        saves.playerCameraGameObject = hub.mainPlayerCamera.SceneObject;

        Add<saveStatsInfo>(player, "Stats").mainPlayerStatsSystem = hub.mainPlayerStatsSystem;
        hub.mainPlayerStatsSystem.saveCurrentPlayerStatsToSaveFile = true;
        Add<savePlayerInventoryInfo>(player, "Inventory").mainInventoryManager = hub.mainInventoryManager;

        var guns = Add<savePlayerWeaponsInfo>(player, "Weapons").mainPlayerWeaponsManager = hub.mainPlayerWeaponsManager;
        guns.saveCurrentPlayerWeaponsToSaveFile = guns.saveWeaponAttachmentsInfoToSaveFile = true;
        guns.loadCurrentPlayerWeaponsFromSaveFile = guns.loadWeaponAttachmentsInfoFromSaveFile = true;

        var elements = player.Add<elementsOnSceneSystem>();
        elements.saveCurrentPlayerElementsOnSceneToSaveFile = true;
        Add<saveElementsOnSceneInfo>(player, "Scene Elements").mainElementsOnSceneSystem = elements;
    }

    public override void AddHud(Character player, Hud hud)
    {
        StationCall.AddTo(player);
        Deals.AddTo(player);
        SavingIcon.AddTo(player.Hub.mainSaveGameSystem, hud);
        Metro.AddMenu(player, hud);
    }

    public override void AddManagers(SceneManagers managers)
    {
        var game = managers.Game;
        game.loadEnabled = ModeSelection.modeNumber == ModeSelection.FreeMode;
        game.slotBySaveStation = OwnSlots;
        game.useLoadScreen = true;
        if (SavedVehicles.OneArrives) game.layer |= Masks.WaterSkin; // a boat comes back on the sea, not on its floor

        var elements = managers.Add<elementOnSceneManager>("Elements On Scene Manager");
        elements.findDisabledElementsOnSceneGameObjects = true; // the hero's own are there before he is shown
        elements.elementsScene = Scenes.Current.BuildIndex;
        elements.currentElementID = SavedNumbers.LastPlaced;
        elements.useElementsOnSceneData = true;
        elements.mainElementsOnSceneData = LeftThings.Buildings;
        SavedVehicles.Offer(managers);
    }

    public override void Furnish(CityPlan city)
    {
        if (ModeSelection.modeNumber != ModeSelection.FreeMode) return;
        Phone(Places.Corner, number: 1);
        Phone(Places.Garage, number: 2);
        Phone(Places.Harbour, number: 3);
        Phone(Places.Market, number: 4);
        Checkpoints.AddTo(city);
        LeftThings.AddTo("City");
        SavedVehicles.AddTo(city);
        Whereabouts.AddTo(city);
        TravelPads.AddTo(city);
        Ways.AddMuseumDoor(city);
        Metro.AddStation(city.SiteOf(Places.Corner), "Corner", new(-20, 0, -30), yaw: 0);
        Metro.AddStation(city.SiteOf(Places.Harbour), "Harbour", new(-20, 0, -30), yaw: 0);

        // on the kerb side of the southern pavement, out of the way of those who walk
        void Phone(Place place, int number) => SaveStation.Put(city.SiteOf(place), place.Name, new(9, 0, -30.4f), yaw: 0, number);
    }

    public override void Furnish(MuseumPlan museum)
    {
        if (ModeSelection.modeNumber != ModeSelection.FreeMode) return;
        SceneObject.FindComponent<gameManager>().setNewChapterName("Museum");
        SaveStation.Put(museum.SiteOf(Rooms.Foyer), "Museum", Rooms.Foyer.At(3, 2, 1), yaw: 90, number: 5);
        Metro.AddStation(museum.SiteOf(Rooms.Foyer), "Museum", Rooms.Foyer.At(0, -5, 1.8f), yaw: 180);
        Ways.AddStreetDoor(museum);
        MuseumMemory.AddTo(museum);
        LeftThings.AddTo("Museum");
    }
}
