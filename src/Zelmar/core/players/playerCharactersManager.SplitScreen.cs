/*
 * Changes how many player characters there are and fits cameras, canvases and the HUD to them.
 * Both methods that add players end their changes with searchPlayersOnTheLevel; the rest work
 * through playerList, so it must be current before they are called. currentNumberOfPlayers is the
 * wanted number and decides between full-screen and shared canvases, while playerList.Count is the
 * number found. Camera following and the dynamic split are switched separately.
 */
namespace Zelmar;

public partial class playerCharactersManager
{
    // ---- extra players

    /// <summary>Copies of the first player's character join until there are as many as wanted, or leave again.</summary>
    public void setNumberOfPlayers(bool creatingCharactersOnEditor)
    {
        // The first player is not in extraCharacterList, hence the 1. For 4 wanted and 1 extra, 2
        // are missing; for 2 wanted and 3 extras the result is -2, and the last two extras go.
        var missing = currentNumberOfPlayers - 1 - extraCharacterList.Count;
        if (missing < 1)
        {
            Log.Write(-missing);
            // gone at once, or the search below would still find them
            foreach (var extra in extraCharacterList.TakeLast(-missing)) SceneObject.DestroyNow(extra);
            // Destroyed characters must leave the list, since its count decides how many are
            // missing on the next call.
            ZLM_Utils.removeNullGameObjectsFromList(extraCharacterList);
        }
        // Does not run when missing is zero or negative. For 2 missing it makes Player 2 and
        // Player 3.
        for (var number = 2; number <= missing + 1; number++)
        {
            var extra = SceneObject.Instantiate(mainCharacter, mainCharacter.Transform.Position,
                mainCharacter.Transform.Rotation, Transform);
            extra.Name = "Player " + number;
            extraCharacterList.Add(extra);
        }
        searchPlayersOnTheLevel(true, creatingCharactersOnEditor);
        Log.Write("Players configured: " + playerList.Count);
    }

    /// <summary>Players made from the template, placed in a row with those that are there.</summary>
    public void addExtraPlayerOnSceneForMultiplayer(int numberOfExtraPlayers)
    {
        if (!extraPlayerPrefab) return;
        // Numbering goes on from the players already listed: with two there, the next is Player 3.
        var number = playerList.Count;
        for (var i = 0; i < numberOfExtraPlayers; i++)
        {
            var extra = SceneObject.Instantiate(extraPlayerPrefab, Vector3.Zero, Quaternion.Identity, Transform);
            extra.Name = "Player " + ++number;
            // Without a first player, the first copy takes that role; later copies leave it alone.
            if (!mainCharacter) mainCharacter = extra;
        }
        // Comes before the placing, because the loop below goes over playerList and the new copies
        // are not added to it here.
        searchPlayersOnTheLevel(creatingNewPlayers: false, creatingCharactersOnEditor: false);

        var place = initialMultiplayerSpawnPosition;
        // Without a spawn position the row starts at the world origin, unrotated.
        var (position, rotation) = place ? (place.Position, place.Rotation) : (Vector3.Zero, Quaternion.Identity);
        foreach (var player in playerList)
        {
            player.playerControllerGameObject.Transform.SetPositionAndRotation(position, rotation);
            if (player.playerCameraGameObject) player.playerCameraGameObject.Transform.SetPositionAndRotation(position, rotation);
            // Moves on after each player: with an offset of 2 along x, three players stand at 0, 2
            // and 4 from the start. Players already in the scene are moved as well.
            position += newPlayerPositionOffset;
        }
    }

    // ---- each player's part of the screen

    public cameraStates getCameraStateByName(string cameraStateName) => cameraStatesList.Find(state => state.Name == cameraStateName);

    /// <summary>Shares the screen as <see cref="cameraStateNameToUse"/> says. Only the first player hears the scene.</summary>
    public void setCameraConfiguration(bool creatingCharactersOnEditor)
    {
        var layout = getCameraStateByName(cameraStateNameToUse);
        for (var i = 0; i < playerList.Count; i++)
        {
            var player = playerList[i];
            // The layout must have a part for each wanted player. The check on i is needed too, as
            // playerList can be longer than that: with 2 wanted, 2 parts and 3 listed, the third
            // keeps its viewport and is logged.
            if (layout != null && layout.cameraInfoList.Count >= currentNumberOfPlayers && i < layout.cameraInfoList.Count)
            {
                var part = layout.cameraInfoList[i];
                if (player.playerCameraManager)
                    foreach (var camera in player.playerCameraManager.cameraList)
                        camera.Viewport = new(part.newX, part.newY, part.newW, part.newH);
                if (player.pauseManager) setCanvases(player.pauseManager);
            }
            else
            {
                Log.Warning($"WARNING: Camera state called {cameraStateNameToUse} is not assigned");
            }
            // Outside the layout check, so listeners are switched off even when no layout fits.
            if (i > 0 && player.playerCameraManager) player.playerCameraManager.enableOrDisableCameraAudioListener(false);
        }
        Log.Write("Player cameras configured");
    }

    void setCanvases(menuPause menu)
    {
        // The canvas camera is needed only when canvases are drawn in front of it, so it is off
        // for a single player.
        if (menu.mainCanvasCamera) menu.mainCanvasCamera.SceneObject.SetActive(currentNumberOfPlayers > 1);
        // An empty list gets the main canvas first, or the loop below would have nothing to set.
        if (menu.canvasInfoList.Count == 0) menu.addNewCanvasToList(menu.mainCanvas);
        foreach (var info in menu.canvasInfoList) setCanvas(info.mainCanvas, menu.mainCanvasCamera);
    }

    /// <summary>One player's canvases lie over the screen, those of several in front of their cameras.</summary>
    void setCanvas(Canvas canvas, Camera camera)
    {
        var shared = currentNumberOfPlayers > 1;
        canvas.Camera = camera;
        canvas.ReferenceResolution = shared ? splitReferenceResolution : regularReferenceResolution;
        canvas.Mode = shared ? CanvasMode.Camera : CanvasMode.Overlay;
    }

    public void updateHUD(bool creatingCharactersOnEditor)
    {
        foreach (var player in playerList)
            if (player.pauseManager) player.pauseManager.setCanvasInfo(creatingCharactersOnEditor);
        Log.Write("Player HUD Updated");
    }

    /// <summary>A canvas that was created at run time joins those of its player, who is known by either object.</summary>
    public void updateCanvasValuesByPlayer(SceneObject playerControllerGameObject, SceneObject pauseManagerObject,
        SceneObject newCanvasPanel)
    {
        // The null checks on the arguments keep a missing argument from matching a player whose
        // own object is missing.
        var player = playerList.Find(player =>
            pauseManagerObject && player.pauseManager && player.pauseManager.SceneObject == pauseManagerObject ||
            playerControllerGameObject && player.playerControllerGameObject == playerControllerGameObject);
        var canvas = newCanvasPanel ? newCanvasPanel.GetComponent<Canvas>() : null;
        if (player == null || !player.pauseManager || !canvas) return;

        var menu = player.pauseManager;
        menu.addNewCanvasToList(canvas);
        // For a single player the new canvas joins the list but keeps its own settings.
        if (currentNumberOfPlayers > 1 && menu.mainCanvasCamera && menu.getCanvasInfoListByCanvasObject(canvas) != null)
            setCanvas(canvas, menu.mainCanvasCamera);
    }

    // ---- one camera for all, or two that part and join

    public void enableOrDisableSingleCameraState(bool state, bool creatingCharactersOnEditor)
    {
        // Switching off passes null instead of a list. When switching on, all camera managers
        // receive the same list, which includes their own player.
        var targets = state ? playerList.ConvertAll(static player => player.playerControllerGameObject.Transform) : null;
        foreach (var player in playerList)
        {
            if (!player.playerCameraManager) continue;
            player.playerCameraManager.setFollowingMultipleTargetsState(state, creatingCharactersOnEditor);
            player.playerCameraManager.setMultipleTargetsToFollowList(targets, creatingCharactersOnEditor);
        }
        Log.Write("Single Camera State configured as " + state);
    }

    /// <summary>Takes two players; a single one gets the whole screen back.</summary>
    public void enableOrDisableDynamicSplitCameraState(bool state, bool creatingCharactersOnEditor)
    {
        if (mainDynamicSplitScreenSystem)
        {
            // With fewer than two players the split is turned off whatever state asks for, as
            // there is no second object to follow.
            if (playerList.Count > 1)
                mainDynamicSplitScreenSystem.setDynamicSplitScreenActiveState(state, playerList[0].playerControllerGameObject,
                    playerList[1].playerControllerGameObject, creatingCharactersOnEditor);
            else
                mainDynamicSplitScreenSystem.setDynamicSplitScreenActiveState(false);
        }
        // Runs even without a dynamic split system, and on at most two players. The value is
        // inverted: turning the split on hides these elements, turning it off brings them back.
        foreach (var player in playerList.Take(2))
            if (player.pauseManager) player.pauseManager.enableOrDisableDynamicElementsOnScreen(!state);
    }
}
