namespace Zelmar.Tests;

/// <summary>Checkpoints, stations, pads, and the screen between two scenes.</summary>
public class TravelTests : IDisposable
{
    readonly SavedGame game = new();

    public void Dispose() => game.Dispose();

    static checkpointSystem AddCheckpoint(checkpointSystem.deathLoadCheckpoint death, Vector3 place)
    {
        var system = new SceneObject("Checkpoints").AddComponent<checkpointSystem>();
        system.deathLoackCheckpointType = death;
        system.layerToRespawn = LayerMask.All;
        var element = new SceneObject("Checkpoint").AddComponent<checkpointElement>();
        element.Transform.Position = place;
        system.addCheckpoint(element, 1);
        return system;
    }

    [Theory]
    [InlineData(checkpointSystem.deathLoadCheckpoint.respawn, true)]
    [InlineData(checkpointSystem.deathLoadCheckpoint.none, true)]
    [InlineData(checkpointSystem.deathLoadCheckpoint.reloadScene, false)] // nothing was saved yet
    public void The_dead_get_up_at_the_last_checkpoint(checkpointSystem.deathLoadCheckpoint death, bool handled)
    {
        var system = AddCheckpoint(death, new(20, 3, 0));
        var hero = game.Hero;
        Assert.False(system.checkCheckpointStateOnCharacterGetUp(hero.mainRagdollActivator, hero.SceneObject)); // none was passed
        system.setCurrentCheckpointElement(system.checkPointList[0]);
        hero.mainHealth.killCharacter();
        game.Host.Run(0.5f);

        Assert.Equal(handled, system.checkCheckpointStateOnCharacterGetUp(hero.mainRagdollActivator, hero.SceneObject));
        Assert.Equal(!handled, hero.mainHealth.dead);
        if (death != checkpointSystem.deathLoadCheckpoint.respawn) return;
        Assert.Equal(20, hero.Transform.Position.X, 1);
        Assert.Equal(0, hero.Transform.Position.Y, 1); // on the floor below it
    }

    static travelStationSystem AddStation(int entrance)
    {
        var station = new SceneObject("Station").AddComponent<travelStationSystem>();
        station.sceneNumberToLoad = Scenes.Current.BuildIndex;
        station.levelManagerIDToLoad = entrance;
        for (var id = 1; id <= 3; id++)
        {
            station.travelStationInfoList.Add(new()
            {
                Name = "ABC"[id - 1].ToString(), sceneNumberToLoad = Scenes.Current.BuildIndex, levelManagerIDToLoad = id,
            });
        }
        return station;
    }

    [Fact]
    public void One_travels_to_stations_that_one_has_found()
    {
        var (travel, here) = (game.Hero.mainTravelStationUISystem, AddStation(2));
        travel.setCurrentTravelStationSystem(here, settingPhysicalStation: true);
        travel.setCurrentTravelStationSystem(AddStation(3), settingPhysicalStation: true);
        travel.setCurrentTravelStationSystem(here, settingPhysicalStation: true);
        Assert.Equal([2, 3], travel.foundTravelStationInfoList.Select(static found => found.levelManagerIDToLoad));
        Assert.Equal("C Travel Station Found", travel.travelStationFoundPanelText.Content);

        travel.openOrCloseTravelStationMenu(true);
        Assert.Equal(["B", "C"], travel.travelStationPanelInfoList.Select(static panel => panel.panelText.Content));
        travel.checkPressedButton(travel.travelStationPanelInfoList[0].panelGameObject);
        travel.confirmTravelToStationSelected(); // he is there
        Assert.Empty(game.Saves.loadFile());

        game.Furnish = static _ =>
        {
            var way = new SceneObject("Way").AddComponent<levelManagerIngame>();
            way.levelManagerID = 3;
            way.spawPlayerPositionTransform = way.Transform;
            way.Transform.Position = new(30, 0, 0);
        };
        travel.checkPressedButton(travel.travelStationPanelInfoList[1].panelGameObject);
        travel.confirmTravelToStationSelected();
        game.Host.Run(0.2f);
        Assert.Equal(30, game.Hero.Transform.Position.X, 1);
        Assert.Equal(2, game.Hero.mainTravelStationUISystem.foundTravelStationInfoList.Count);
    }

    [Theory]
    [InlineData(2, 0.3f)]
    [InlineData(5, 5)] // the ground is too far below
    public void A_pad_puts_the_traveller_on_the_ground(float height, float arrives)
    {
        var pad = new SceneObject("Pad").AddComponent<quickTravelStationSystem>();
        pad.quickTravelTransform = new SceneObject("Arrival").Transform;
        pad.quickTravelTransform.Position = new(15, height, 0);
        pad.layer = LayerMask.All;
        var (count, traveller) = (0, new SceneObject("Traveller").Transform);
        pad.callEventOnTeleport = true;
        pad.eventOnTeleport.Listen(() => count++);
        pad.travelToThisStation(traveller);
        pad.travelToThisStation(traveller);
        Assert.Equal((15, arrives, 1), (traveller.Position.X, MathF.Round(traveller.Position.Y, 2), count));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_bar_is_full_before_the_scene_is_let_in(bool waitsForKey)
    {
        Scenes.Register("Bridge", () =>
        {
            var screen = new SceneObject("Loading").AddComponent<ZLMLoadingScreenSystem>();
            screen.loadScreenProgressLerpSpeed = 500;
            screen.activateChangeOfSceneOnAnyKeyPressDownEnabled = waitsForKey;
            screen.fill = SceneObject.Rectangle("Fill").AddComponent<Image>();
        });
        Settings.SetInt("SceneToLoadAsync", Scenes.IndexOf(SavedGame.Cellar));
        Scenes.Load("Bridge");
        game.Host.Run(0.05f);
        var fill = SceneObject.FindComponent<Image>();
        Assert.InRange(fill.FillAmount, 0.05f, 0.6f);
        Assert.False(Settings.Has("SceneToLoadAsync"));
        game.Host.Run(0.6f);
        Assert.Equal(waitsForKey ? "Bridge" : SavedGame.Cellar, Scenes.Current.Name);
        if (!waitsForKey) return;
        Assert.Equal(1, fill.FillAmount);
        Devices.Next.Press(Key.Space);
        game.Host.Run(0.1f);
        Assert.Equal(SavedGame.Cellar, Scenes.Current.Name);
    }
}
