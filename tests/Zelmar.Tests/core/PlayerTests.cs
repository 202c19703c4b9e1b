/*
 * Checks how playerCharactersManager gathers characters and hands out control. Tests usually add
 * characters with Cast first and then call Registry, which creates the manager inside
 * Scenes.Populate so that it finds them. From there they cover the list itself, numbering, joining
 * and leaving, then several players on a split screen, and last one player switching between
 * characters. The list order decides names, player numbers and screen halves, so many assertions
 * compare whole lists.
 */
namespace Zelmar.Tests;

public class PlayerTests : IDisposable
{
    readonly Host host = new();
    public void Dispose() => host.Dispose();

    /// <summary>
    /// The set action runs inside Populate, right after the component is added, for settings that
    /// must be there when the manager starts up. Characters added before this call are the ones it
    /// finds.
    /// </summary>
    static playerCharactersManager Registry(Action<playerCharactersManager> set = null)
    {
        playerCharactersManager registry = null;
        Scenes.Populate(() =>
        {
            registry = new SceneObject("Players").AddComponent<playerCharactersManager>();
            set?.Invoke(registry);
        });
        return registry;
    }

    [Fact]
    public void Players_are_the_characters_that_no_AI_drives()
    {
        // The guard is added first, so a manager that merely took the first character would choose
        // wrongly.
        var guard = Cast.Add(usedByAI: true);
        var hero = Cast.Add();
        // Without a manager in the scene there is no main player, even though a fitting character
        // stands there.
        Assert.Null(ZLM_Utils.findMainPlayerOnScene());
        var registry = Registry();
        var player = Assert.Single(registry.playerList);
        Assert.Equal("Player 1", player.Name);
        Assert.Equal("Player 1", hero.Transform.Parent.Name);
        Assert.Equal(1, hero.mainPlayerController.playerID);
        Assert.Same(player, registry.currentPlayeraInfoActive);
        Assert.Same(hero.SceneObject, ZLM_Utils.findMainPlayerOnScene());
        Assert.Same(hero.mainPlayerCamera.mainCamera, ZLM_Utils.findMainPlayerCameraComponentOnScene());
        Assert.False(registry.isCharacterInList(guard.SceneObject));
        Assert.Same(hero.mainPauseManager, registry.getPauseManagerFromPlayerByIndex(0));
        Assert.Null(registry.getPauseManagerFromPlayerByIndex(1));
    }

    /// <summary>
    /// A gamepad player gets the next free number, a keyboard player the number of gamepad players
    /// so far. So "gkg" gives 1, 1, 2 and "kg" gives 0, 1, and no gamepad is skipped.
    /// </summary>
    [Theory]
    [InlineData("gkg", "1 1 2")]
    [InlineData("kg", "0 1")]
    public void Keyboard_players_take_no_gamepad(string players, string numbers)
    {
        foreach (var kind in players) Cast.Add(useOnlyKeyboard: kind == 'k');
        var registry = Registry();
        registry.setPlayerID(false);
        Assert.Equal(numbers, string.Join(' ', registry.playerList.Select(player => player.playerInput.playerID)));
        Assert.Equal(numbers, string.Join(' ', registry.playerList.Select(player => player.playerControllerManager.playerID)));
    }

    [Fact]
    public void A_character_can_join_while_the_game_runs()
    {
        var first = Cast.Add();
        var registry = Registry(registry => registry.Transform.SetAsFirstSibling()); // who joins comes before the first in the scene
        var second = Cast.Add(useOnlyKeyboard: true);
        // Goes on the root, not on the body with the hub, since the whole character is to be
        // registered. It has joined after one frame, behind the first in the list and below the
        // manager in the scene.
        second.Transform.Parent.SceneObject.AddComponent<AddPlayerSpawned>();
        host.Frame(0.02f);
        Assert.Equal([first.SceneObject, second.SceneObject], registry.playerList.Select(player => player.playerControllerGameObject));
        Assert.Equal("Player 2", second.Transform.Parent.Name);
        Assert.Equal(2, playerCharactersManager.playerListCount);
        Assert.Same(registry.Transform, second.Transform.Parent.Parent);

        // Control moves to the second, and the joining third sends it back to the first. The next
        // switch therefore gives Player 2; without the return it would be Player 3.
        registry.setNextCharacterToControl();
        registry.addNewPlayerSpawned(Cast.Add().Transform.Parent.SceneObject); // control goes back to the first
        registry.setNextCharacterToControl();
        Assert.Equal("Player 2", registry.currentPlayeraInfoActive.Name);
    }

    [Fact]
    public void Characters_that_left_leave_the_list()
    {
        var first = Cast.Add();
        var second = Cast.Add();
        var registry = Registry();
        // The answer is false as long as no listed character is gone.
        Assert.False(registry.checkNotNullPlayerElements());
        // Destroyed at once, so that the clean-up on the next line already finds it missing.
        SceneObject.DestroyNow(first.Transform.Parent.SceneObject);
        registry.checkPlayerElementsOnScene();
        Assert.Same(second.SceneObject, Assert.Single(registry.playerList).playerControllerGameObject);
    }

    [Fact]
    public void Players_without_a_place_of_their_own_stay()
    {
        Cast.Add();
        Cast.Add(new(5, 0, 0));
        var registry = Registry();
        var place = new SceneObject("Place").Transform;
        place.SetPositionAndRotation(new(1, 2, 3), Quaternion.Euler(0, 90, 0));
        // One place for two players: places are given out by index, and the second player keeps
        // (5, 0, 0).
        registry.setNewPositionToPlayersOnScene([place]);
        Assert.Equal([new(1, 2, 3), new(5, 0, 0)],
            registry.playerList.Select(player => player.playerControllerGameObject.Transform.Position));
    }

    // ---- several players on one screen

    static cameraStates TwoPlayers => new()
    {
        Name = "2 Players",
        cameraInfoList = [new() { newW = 1, newH = 0.5f, newY = 0.5f }, new() { newW = 1, newH = 0.5f }],
    };

    /// <summary>
    /// The second player is either a copy of the character in the scene or, with no character
    /// there, both are made from the prefab.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_players_share_the_screen(bool copyFirst)
    {
        var first = copyFirst ? Cast.Add(new(1, 0, 0)) : null;
        var registry = Registry(registry =>
        {
            registry.configureLocalMultiplayerCharactersOnAwake = true;
            registry.numberOfPlayersOnAwake = 2;
            registry.cameraStateNameOnAwake = "2 Players";
            registry.cameraStatesList = [TwoPlayers];
            registry.newPlayerPositionOffset = new(2, 0, 0);
            registry.Transform.SetAsFirstSibling(); // new players come before the first in the scene
            if (copyFirst) registry.mainCharacter = first.Transform.Parent.SceneObject;
            else registry.extraPlayerPrefab = Cast.Template();
        });

        Assert.Equal(2, registry.playerList.Count);
        if (copyFirst) Assert.Same(first.SceneObject, registry.playerList[0].playerControllerGameObject);
        var start = copyFirst ? 1 : 0;
        // Each new player stands one offset of 2 further along X: 1 and 3 beside the existing
        // character, 0 and 2 from the prefab.
        Assert.Equal([new(start, 0, 0), new(start + 2, 0, 0)],
            registry.playerList.Select(player => player.playerControllerGameObject.Transform.Position));
        // The camera entries go by list order, so the first player has the upper half and the
        // second the lower.
        Assert.Equal([0.5f, 0], registry.playerList.Select(player => player.playerCameraManager.cameraList[0].Viewport.Y));
        foreach (var player in registry.playerList)
        {
            Assert.True(player.pauseManager.mainCanvasCamera.SceneObject.ActiveSelf);
            var canvas = player.pauseManager.mainCanvas;
            // On a split screen the canvas is drawn by the player's own HUD camera, at twice the
            // 1280 by 720 used for a single player.
            Assert.Equal((CanvasMode.Camera, new Vector2(2560, 1440)), (canvas.Mode, canvas.ReferenceResolution));
        }
    }

    [Fact]
    public void Alone_again_a_player_has_the_whole_screen()
    {
        var first = Cast.Add();
        var registry = Registry(registry =>
        {
            registry.configureLocalMultiplayerCharactersOnAwake = true;
            registry.numberOfPlayersOnAwake = 3;
            registry.mainCharacter = first.Transform.Parent.SceneObject;
        });
        Assert.Equal(3, registry.playerList.Count);

        registry.cameraStatesList = [new() { Name = "1 Player", cameraInfoList = [new() { newW = 1, newH = 1 }] }];
        registry.cameraStateNameToUse = "1 Player";
        // The wanted number and the layout name are set first, since both calls below read them.
        // Going from three to one removes the two copies and keeps the original character.
        registry.currentNumberOfPlayers = 1;
        registry.setNumberOfPlayers(false);
        registry.setCameraConfiguration(false);
        Assert.Same(first.SceneObject, Assert.Single(registry.playerList).playerControllerGameObject);
        Assert.Empty(registry.extraCharacterList);
        Assert.False(first.mainPauseManager.mainCanvasCamera.SceneObject.ActiveSelf);
        Assert.Equal((CanvasMode.Overlay, new Vector2(1280, 720)),
            (first.mainPauseManager.mainCanvas.Mode, first.mainPauseManager.mainCanvas.ReferenceResolution));
    }

    [Fact]
    public void A_layout_for_fewer_players_changes_nothing()
    {
        Cast.Add();
        Cast.Add();
        var registry = Registry();
        registry.cameraStatesList = [TwoPlayers];
        registry.cameraStateNameToUse = "2 Players";
        // The layout has two entries for three wanted players. It is refused as a whole, so no
        // camera is left with half a screen.
        registry.currentNumberOfPlayers = 3;
        registry.setCameraConfiguration(false);
        Assert.All(registry.playerList, player => Assert.Equal(1, player.playerCameraManager.cameraList[0].Viewport.Height));
    }

    // ---- one player with several characters

    [Fact]
    public void Control_passes_from_character_to_character()
    {
        Cast.Add();
        Cast.Add();
        var registry = Registry();
        var log = new List<string>();
        foreach (var player in registry.playerList)
        {
            player.eventToSetCharacterAsPlayer.Listen(() => log.Add(player.Name + " plays"));
            player.eventToSetCharacterAsAI.Listen(() => log.Add(player.Name + " follows"));
        }

        registry.setAsCurrentCharacterToControlByName("Player 3"); // there is none
        Assert.Empty(log);
        Assert.Equal("Player 1", registry.currentPlayeraInfoActive.Name);

        // Switching by input needs some time since the last switch. After 1.1 seconds the first
        // press counts, and the second, at the same moment, does not.
        host.Run(1.1f);
        registry.inputSetNextCharacterToControl();
        registry.inputSetNextCharacterToControl(); // too soon
        Assert.Equal(["Player 1 follows", "Player 2 plays"], log);
        Assert.Equal(("Player 2", "Player 1"), (registry.currentPlayeraInfoActive.Name, registry.previousCharacterInfoActive.Name));
        // One person plays all the characters, so they share input number 1 instead of being
        // numbered in turn.
        Assert.All(registry.playerList, player => Assert.Equal(1, player.playerInput.playerID));

        host.Run(1.1f);
        registry.playerList[1].playerControllerManager.usingDevice = true;
        registry.inputSetNextCharacterToControl(); // busy
        Assert.Equal(1, registry.currentCharacterToControlIndex);
        // Unlike the input method, this one switches even when the character is using a device.
        // From the last index, 1, it wraps round to 0.
        registry.setNextCharacterToControl(); // round to the first
        Assert.Equal(0, registry.currentCharacterToControlIndex);
        Assert.True(registry.playerList[1].useByAI);
    }

    /// <summary>
    /// With one character there is no Player 2, and the first keeps control instead of nobody
    /// having it.
    /// </summary>
    [Theory]
    [InlineData(2, "Player 2")]
    [InlineData(1, "Player 1")]
    public void The_scene_can_choose_who_is_played_first(int characters, string played)
    {
        for (var i = 0; i < characters; i++) Cast.Add();
        var registry = Registry(registry =>
        {
            registry.setCurrentCharacterToControlAndAIAtStart = true;
            registry.currentCharacterToControlName = "Player 2";
        });
        // Gives the manager time to make its choice after the scene has started.
        host.Run(0.2f);
        Assert.Equal(played, registry.currentPlayeraInfoActive.Name);
    }

    [Fact]
    public void A_character_can_step_into_the_place_of_another()
    {
        var first = Cast.Add(new(3, 0, 0));
        var second = Cast.Add();
        var registry = Registry();
        // The second starts switched off, so the test can tell that stepping in turns it on. An
        // unknown name must leave the first one active.
        second.Transform.Parent.SceneObject.SetActive(false);
        registry.setAsCurrentPlayerActive("Player 9");
        Assert.True(first.SceneObject.ActiveInHierarchy);
        registry.setAsCurrentPlayerActive("Player 2");
        Assert.False(first.SceneObject.ActiveInHierarchy);
        Assert.True(second.SceneObject.ActiveInHierarchy);
        // The newcomer takes over the position of the one it replaces, not its own at the origin.
        Assert.Equal(new(3, 0, 0), second.Transform.Position);
    }
}
