/*
 * Follows a save from one scene to the next. Leave hands a save to an old gameManager, which loads
 * the saved scene and keeps the save in Settings; Arrive then builds the new scene with its own
 * gameManager and fills the hero and game fields. Most tests let host run a frame before they read
 * positions, because the placing is checked only after it. ExpectForgotten closes those tests: a
 * save is used once, then wiped from Settings without touching other keys. The last tests cover
 * scene loading, file names and play time.
 */
namespace Zelmar.Tests;

/// <summary>A game goes on in another scene.</summary>
public class ArrivalTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> log = new();
    playerComponentsManager hero;
    gameManager game;

    public ArrivalTests()
    {
        // Settings is static, so a save left behind by another test would be picked up here. It is
        // emptied both before and after each test.
        Settings.DeleteAll();
        Settings.SetInt("Volume", 7); // somebody else's
        // The scenes are registered with nothing in them. Loading one only makes it current, and
        // Arrive does the filling afterwards.
        Scenes.Register("Menu", () => { });
        Scenes.Register("City", () => { });
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        Settings.DeleteAll();
        host.Dispose();
    }

    /// <summary>
    /// A named method, so that Dispose takes off the same handler that the constructor put on the
    /// static event.
    /// </summary>
    void Listen(string line, LogKind kind) => log.Add(line);

    /// <summary>
    /// The set action runs after the defaults, so a test can replace them: the driver test turns X
    /// from 10 into 200.
    /// </summary>
    static saveGameSystem.saveStationInfo Save(Action<saveGameSystem.saveStationInfo> set = null)
    {
        var save = new saveGameSystem.saveStationInfo
        {
            saveNumber = 4, saveStationScene = Scenes.IndexOf("City"),
            saveStationPositionX = 10, saveStationPositionY = 5, saveStationRotationY = 90,
        };
        set?.Invoke(save);
        return save;
    }

    static void Leave(saveGameSystem.saveStationInfo save) =>
        new SceneObject("Old game").AddComponent<gameManager>().getPlayerPrefsInfo(save);

    /// <summary>A city with ground at height 1, and the player at (0, 1, 0).</summary>
    void Arrive(Action<gameManager> set = null) => Scenes.Populate(() =>
    {
        // The box is 2 high around the origin, so its top is at 1. It reaches only 50 units each
        // way along X and Z, which leaves x = 200 without ground.
        var ground = new SceneObject("Ground") { Layer = 8 };
        ground.AddComponent<BoxCollider>().Size = new(100, 2, 100);
        hero = Cast.Add(new(0, 1, 0));
        game = new SceneObject("Game").AddComponent<gameManager>();
        game.loadEnabled = true;
        // The mask holds only layer 8, the layer of the ground, so a search for ground does not
        // meet the player.
        game.layer = 1 << 8;
        game.charactersManager = new SceneObject("Players").AddComponent<playerCharactersManager>();
        game.mainPlayerGameObject = hero.SceneObject;
        game.currentPlayerCamera = hero.mainPlayerCamera;
        game.currentPlayerCamera.pivotCameraTransform = new SceneObject("Pivot", hero.mainPlayerCamera.Transform).Transform;
        game.mainPlayerCameraGameObject = hero.mainPlayerCamera.SceneObject;
        // Comes last, so a test can override what was set above or add objects to the scene while
        // it is still being populated.
        set?.Invoke(game);
    });

    static void ExpectForgotten()
    {
        // The three keys stand for the whole save. Volume must survive, so forgetting cannot be
        // done with Settings.DeleteAll.
        Assert.False(Settings.Has("loadingGame") || Settings.Has("saveNumber") || Settings.Has("saveStationPositionX"));
        Assert.Equal(7, Settings.GetInt("Volume"));
    }

    /// <summary>
    /// Without the search for ground the player gets the saved height, 5; with it, the top of the
    /// ground below, 1.
    /// </summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 1)]
    public void The_player_stands_where_the_save_was_made(bool onGround, float height)
    {
        Leave(Save(save =>
        {
            save.useRaycastToPlacePlayer = onGround;
            save.usePlayerCameraOrientation = true;
            save.playerCameraRotationY = 45;
            save.playerCameraPivotRotationX = 350;
        }));
        Assert.Equal("City", Scenes.Current.Name);
        Arrive();
        Assert.Equal(4, game.lastSaveNumber);
        host.Frame(0.02f);

        Assert.Equal(new(10, height, 0), hero.Transform.Position);
        Assert.Equal(90, hero.Transform.EulerAngles.Y, 2);
        Assert.Equal(45, hero.mainPlayerCamera.Transform.EulerAngles.Y, 2);
        // The saved pivot angle of 350 is turned into a signed one for lookAngle, 350 - 360 = -10,
        // while the pivot itself still reads 350.
        Assert.Equal(new(0, -10), hero.mainPlayerCamera.lookAngle);
        Assert.Equal(350, hero.mainPlayerCamera.pivotCameraTransform.LocalEulerAngles.X, 2);
        ExpectForgotten();
    }

    /// <summary>
    /// The save lies at x = 10, but a change of scene goes by the entrance: 3 leads to x = 20, and
    /// 9 does not exist, so the player stays at 0 and a warning is logged.
    /// </summary>
    [Theory]
    [InlineData(3, 20)]
    [InlineData(9, 0)]
    public void The_player_comes_in_by_the_right_entrance_or_stays(int entrance, float x)
    {
        Leave(Save(save =>
        {
            save.savingGameToChangeScene = true;
            save.checkpointID = entrance;
        }));
        Arrive(_ =>
        {
            for (var id = 2; id < 5; id++)
            {
                var level = new SceneObject("Entrance").AddComponent<levelManagerIngame>();
                level.levelManagerID = id;
                level.spawPlayerPositionTransform = new SceneObject("Spawn").Transform;
                // Only entrance 3 lies at 20. Picking its neighbour 2 or 4 would put the player at
                // -20 and show up.
                level.spawPlayerPositionTransform.Position = new(id == 3 ? 20 : -20, 1, 0);
            }
        });
        host.Frame(0.02f);
        Assert.Equal(new(x, 1, 0), hero.Transform.Position);
        Assert.Equal(x == 0, log.Exists(line => line.StartsWith("WARNING: No level manager")));
        ExpectForgotten();
    }

    /// <summary>
    /// The name is matched regardless of case. The car stands on the ground plus its offset, 1 +
    /// 0.5 = 1.5, or without ground at the saved height plus the offset, 5 + 0.5 = 5.5. No prefab
    /// is called Tank, so no car appears.
    /// </summary>
    [Theory]
    [InlineData("sports car", 10, 1.5f)]
    [InlineData("sports car", 200, 5.5f)] // no ground there
    [InlineData("Tank", 10, null)]
    public void A_driver_arrives_with_the_vehicle(string vehicleName, float x, float? height)
    {
        Leave(Save(save =>
        {
            save.saveStationPositionX = x;
            save.isPlayerDriving = true;
            save.currentVehicleName = vehicleName;
        }));
        Arrive(_ =>
        {
            var templates = new SceneObject("Templates").AddComponent<prefabsManager>();
            templates.prefabTypeInfoList =
                [new() { prefabInfoList = [new() { Name = "Sports Car", prefabGameObject = SceneObject.Template("Car"),
                positionToSpawnOffset = 0.5f }] }];
        });
        host.Frame(0.02f);

        var car = SceneObject.Find("Car");
        Assert.Equal(height.HasValue, (bool)car);
        // With a car the player is set 4 units along X from it, at the saved height; without one,
        // at the saved spot itself.
        Assert.Equal(new(height.HasValue ? x + 4 : x, 5, 0), hero.Transform.Position);
        if (!car) return;
        Assert.Equal(new(x, height.Value, 0), car.Transform.Position);
        Assert.Equal(90, car.Transform.EulerAngles.Y, 2);
    }

    [Fact]
    public void A_scene_without_saved_games_forgets_at_once()
    {
        Leave(Save());
        Arrive(game => game.loadEnabled = false);
        host.Frame(0.02f);
        Assert.Equal(new(0, 1, 0), hero.Transform.Position);
        ExpectForgotten();
    }

    /// <summary>
    /// The keys are written by hand, without Leave. They must still be there after 0.2 seconds and
    /// be gone after 0.4, and the player must not move.
    /// </summary>
    [Fact]
    public void A_save_that_nobody_arrives_with_is_forgotten_a_moment_later()
    {
        Settings.SetInt("saveNumber", 2);
        Settings.SetInt("Delete Player Prefs Active", 1);
        Arrive();
        host.Run(0.2f);
        Assert.Equal(2, Settings.GetInt("saveNumber"));
        host.Run(0.2f);
        ExpectForgotten();
        Assert.Equal(new(0, 1, 0), hero.Transform.Position);
    }

    [Theory]
    [InlineData(false, "Menu", true)]
    [InlineData(true, "City", false)] // "Menu" is no loading screen
    public void A_scene_is_loaded_by_way_of_the_loading_screen(bool check, string loaded, bool handedOver)
    {
        // With the check on, Menu is refused because its name is not the expected one, and the
        // city is loaded directly. With it off, Menu is loaded and finds the city's index under
        // the given key.
        var city = Scenes.IndexOf("City");
        ZLM_Utils.loadScene(city, useLoadScreen: true, Scenes.IndexOf("Menu"), "SceneToLoadAsync", useLastSceneIndexAsLoadScreen: false,
            check, "Loading Screen Scene");
        Assert.Equal(loaded, Scenes.Current.Name);
        Assert.Equal(handedOver ? city : -1, Settings.GetInt("SceneToLoadAsync", -1));

        // The index -5 is no scene. It does no harm because the last registered scene is taken in
        // its place.
        ZLM_Utils.loadScene(city, useLoadScreen: true, -5, "SceneToLoadAsync", useLastSceneIndexAsLoadScreen: true,
            checkLoadingScreenSceneConfigured: false, "");
        Assert.Equal(Scenes.NameOf(Scenes.Count - 1), Scenes.Current.Name);
        // A scene index of -1 loads nothing, so the current scene stays.
        ZLM_Utils.loadScene(newSceneIndex: -1, useLoadScreen: false, 0, "", useLastSceneIndexAsLoadScreen: false,
            checkLoadingScreenSceneConfigured: false, "");
        Assert.Equal(Scenes.NameOf(Scenes.Count - 1), Scenes.Current.Name);
    }

    [Fact]
    public void Files_are_named_by_version()
    {
        var game = new SceneObject("Game").AddComponent<gameManager>();
        Assert.Equal("Save State 3-01", game.getDataName());
        Assert.Equal("Touch Positions 3-01", game.getTouchControlsPositionFileName());
        Assert.Equal(GameFiles.Folder + "/Save/", ZLM_Utils.getMainDataPath());
        Assert.True(Directory.Exists(ZLM_Utils.getMainDataPath()));
    }

    [Fact]
    public void Play_time_runs_on_in_a_pause()
    {
        var game = new SceneObject("Game").AddComponent<gameManager>();
        // At scale 0 scaled time stands still, so the two seconds can only come from a clock that
        // ignores the scale.
        Time.Scale = 0;
        host.Run(2);
        Assert.Equal(2, game.getPlayTime(), 2);
    }
}
