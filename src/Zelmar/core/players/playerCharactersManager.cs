/*
 * Finds the characters that people play, keeps them in playerList and hands questions and orders
 * on to them. OnCreate makes or refreshes the list, prepares several players if asked, and ends in
 * publish, which makes the first entry the current one and shares the list through
 * playerListValue. addNewPlayerSpawned repeats the search, the preparation and the publishing for
 * a late arrival. searchPlayersOnTheLevel replaces the entries with new objects, so a playerInfo
 * held from before a search is no longer part of the list. Other methods walk the list to pause,
 * save, load, number or place the players.
 */
namespace Zelmar;

/// <summary>
/// Everybody who is played, one entry for each; the first is the main player. The list is made from the
/// characters found in the scene and numbers them in that order.
/// </summary>
public partial class playerCharactersManager : Component
{
    /// <summary>The list of the scene's registry, for callers without one at hand.</summary>
    public static List<playerInfo> playerListValue = new();
    public static int playerListCount => playerListValue.Count;

    public bool searchPlayersAtStart;
    /// <summary>
    /// A search clears and refills this same list object, so playerListValue shows the new entries
    /// without being set again.
    /// </summary>
    public List<playerInfo> playerList = new();
    /// <summary>The character objects found by the last search.</summary>
    public List<SceneObject> auxPlayerList = new();

    // ---- several players on one screen

    public bool configureLocalMultiplayerCharactersOnAwake;
    public int numberOfPlayersOnAwake;
    public string cameraStateNameOnAwake;

    /// <summary>
    /// Counted apart from playerList: addNewPlayerSpawned raises it before the search has found the
    /// newcomer.
    /// </summary>
    public int currentNumberOfPlayers = 1;
    public string cameraStateNameToUse = "1 Player";
    public List<cameraStates> cameraStatesList = new();

    /// <summary>The first player's character: extra players are copies of it.</summary>
    public SceneObject mainCharacter;
    public List<SceneObject> extraCharacterList = new();
    /// <summary>What extra players are made from when there is no <see cref="mainCharacter"/>.</summary>
    public SceneObject extraPlayerPrefab;
    public Transform initialMultiplayerSpawnPosition;
    /// <summary>From one player to the next when they are placed.</summary>
    public Vector3 newPlayerPositionOffset;
    /// <summary>
    /// Runs along while a search places players: it starts at the first one's position and grows by
    /// newPlayerPositionOffset for each one placed.
    /// </summary>
    public Vector3 currentCharacterPosition;

    public Vector2 regularReferenceResolution = new(1280, 720);
    public Vector2 splitReferenceResolution = new(2560, 1440);
    public dynamicSplitScreenSystem mainDynamicSplitScreenSystem;

    // ---- one player with several characters

    public bool setCurrentCharacterToControlAndAIAtStart;
    /// <summary>
    /// Looked up among the names given by the search, "Player 1" being the first entry.
    /// </summary>
    public string currentCharacterToControlName = "Player 1";
    /// <summary>
    /// Set once the choice at the start is made; if it is already true by then, that choice is
    /// skipped.
    /// </summary>
    public bool characterToControlAtStartConfigured;
    /// <summary>Seconds between two switches by input.</summary>
    public float delayTimeToChangeBetweenCharacters = 1;
    /// <summary>
    /// Time of the last switch by input; switches by name, transform or object do not touch it.
    /// </summary>
    public float lastTimeCharacterChange;
    /// <summary>
    /// Index of currentPlayeraInfoActive in playerList. Set both together, as makeCurrent and
    /// publish do, or the next switch counts from the wrong character.
    /// </summary>
    public int currentCharacterToControlIndex;
    public playerInfo currentPlayeraInfoActive;
    public playerInfo previousCharacterInfoActive;

    protected override void OnCreate()
    {
        if (configureLocalMultiplayerCharactersOnAwake)
        {
            // Copied before any player is made, because the count is passed on to
            // addExtraPlayerOnSceneForMultiplayer below.
            currentNumberOfPlayers = numberOfPlayersOnAwake;
            cameraStateNameToUse = cameraStateNameOnAwake;
        }
        checkPlayerElementsOnScene();
        // Matters when the check above found the stored entries whole and kept them: this search
        // then still picks up characters who are not in the list.
        if (searchPlayersAtStart) searchPlayersOnTheLevel(creatingNewPlayers: false, creatingCharactersOnEditor: false);
        if (configureLocalMultiplayerCharactersOnAwake)
        {
            if (mainCharacter) setNumberOfPlayers(false);
            else addExtraPlayerOnSceneForMultiplayer(currentNumberOfPlayers);
            setUpPlayers();
        }
        // Comes last, as the steps before may replace the entries, and the current one must be
        // taken from the final list.
        publish();
    }

    /// <summary>
    /// Needs a finished list, because numbering and map setup go through its entries. The false
    /// passed to each step says that this is the running game, not the editor.
    /// </summary>
    void setUpPlayers()
    {
        setCameraConfiguration(false);
        updateHUD(false);
        setPlayerID(false);
        assignMapSystem(false);
    }

    void publish()
    {
        // Null when nobody was found. Control starts again from the first player, whoever had it
        // before.
        currentPlayeraInfoActive = mainPlayer;
        currentCharacterToControlIndex = 0;
        playerListValue = playerList;
    }

    protected override void OnDestroy()
    {
        // Compared by reference: if another manager has published its own list in the meantime,
        // that one stays. Otherwise the static field would keep the entries of a destroyed manager
        // alive.
        if (playerListValue == playerList) playerListValue = new();
    }

    // ---- asking for players

    playerInfo mainPlayer => playerList.Count > 0 ? playerList[0] : null;

    /// <summary>
    /// An empty list gives null here and in the getters built on it, so callers have to check the
    /// result.
    /// </summary>
    public playerController getMainPlayerController() => mainPlayer?.playerControllerManager;
    public SceneObject getMainPlayerGameObject() => mainPlayer?.playerControllerGameObject;
    public playerCamera getMainPlayerCamera() => mainPlayer?.playerCameraManager;

    public Camera getMainPlayerCameraComponent()
    {
        var rig = getMainPlayerCamera();
        return rig ? rig.getMainCamera() : null;
    }

    public Transform getMainPlayerCameraTransform()
    {
        var camera = getMainPlayerCameraComponent();
        return camera ? camera.Transform : null;
    }

    public Transform getMainPlayerTransform()
    {
        var player = getMainPlayerGameObject();
        return player ? player.Transform : null;
    }

    public int getPlayerListCount() => playerList.Count;
    /// <summary>
    /// An index outside the list gives null instead of an exception, and so does a player without a
    /// pause manager.
    /// </summary>
    public menuPause getPauseManagerFromPlayerByIndex(int index) =>
        index >= 0 && index < playerList.Count ? playerList[index].pauseManager : null;
    public bool isCharacterInList(SceneObject characterToSearch) =>
        characterToSearch && playerList.Exists(player => player.playerControllerGameObject == characterToSearch);
    /// <summary>
    /// Companions run by AI count too, as the whole list is searched; entries without a controller
    /// are passed over.
    /// </summary>
    public bool anyCharacterDead() =>
        playerList.Exists(static player => player.playerControllerManager && player.playerControllerManager.isDead);

    // ---- making the list

    /// <summary>Makes the list anew when it is empty or a character has gone.</summary>
    public void checkPlayerElementsOnScene()
    {
        // Only an empty list or a lost character leads to a search. Somebody who has merely joined
        // the scene goes unnoticed until updatePlayersInfoOnTheLevel or addNewPlayerSpawned is
        // called.
        if (checkNotNullPlayerElements()) searchPlayersOnTheLevel(creatingNewPlayers: false, creatingCharactersOnEditor: false);
    }

    /// <summary>True when the list has to be made anew.</summary>
    public bool checkNotNullPlayerElements() =>
        playerList.Count == 0 || playerList.Exists(static player => !player.playerControllerGameObject);

    public void updatePlayersInfoOnTheLevel() => searchPlayersOnTheLevel(creatingNewPlayers: false, creatingCharactersOnEditor: false);

    /// <summary>
    /// Who is in the list keeps their place before those who join. New players are placed in a row beside the first. The
    /// editor flag changes nothing in a running game.
    /// </summary>
    public void searchPlayersOnTheLevel(bool creatingNewPlayers, bool creatingCharactersOnEditor)
    {
        // The old order has to be copied before the list is cleared, since the sorting below
        // depends on it.
        var before = playerList.ConvertAll(static player => player.playerControllerManager);
        playerList.Clear();
        currentCharacterPosition = Vector3.Zero;
        // With A and B listed before and C new, the keys are 0, 1 and 4294967295, so C comes last.
        // OrderBy is stable, so several newcomers keep the order in which they were found.
        var controllers = SceneObject.FindComponents<playerController>().Where(static controller => !controller.usedByAI)
            .OrderBy(controller => (uint)before.IndexOf(controller)).ToList(); // -1, a new one, is the highest
        auxPlayerList = controllers.ConvertAll(static controller => controller.SceneObject);

        foreach (var controller in controllers)
        {
            var number = playerList.Count + 1;
            var player = describe(controller, "Player " + number);
            // A first number by place in the list; setPlayerID replaces it with one by gamepad
            // when several players are set up.
            controller.playerID = number;
            if (player.playerParentGameObject) player.playerParentGameObject.Name = player.Name;
            if (number == 1) currentCharacterPosition = controller.Transform.Position;
            // The character whose root is mainCharacter stays put. If it is first at x = 0 and the
            // offset is 2, the next two go to 2 and 4, each with its camera object.
            if (creatingNewPlayers && player.playerParentGameObject != mainCharacter)
            {
                currentCharacterPosition += newPlayerPositionOffset;
                controller.Transform.Position = currentCharacterPosition;
                if (player.playerCameraGameObject) player.playerCameraGameObject.Transform.Position = currentCharacterPosition;
            }
            playerList.Add(player);
        }
    }

    static playerInfo describe(playerController controller, string name)
    {
        var player = new playerInfo
        {
            Name = name,
            playerControllerGameObject = controller.SceneObject,
            playerCameraGameObject = controller.playerCameraGameObject,
            playerControllerManager = controller,
        };
        var hub = controller.GetComponent<playerComponentsManager>();
        // Without a hub the entry has just its name, controller and the two objects. The other
        // parts stay null, which is why users of the list test them first.
        if (!hub) return player;

        player.mainPlayerComponentsManager = hub;
        player.playerCameraManager = hub.mainPlayerCamera;
        player.playerInput = hub.mainPlayerInputManager;
        player.pauseManager = hub.mainPauseManager;
        player.mainFriendListManager = hub.mainFriendListManager;
        player.mainSwitchCompanionSystem = hub.mainSwitchCompanionSystem;
        player.mainSaveGameSystem = hub.mainSaveGameSystem;
        // The root is whatever holds the pause manager. If that has no parent the field stays
        // null, and renaming or switching the root is skipped.
        if (player.pauseManager && player.pauseManager.Transform.Parent)
            player.playerParentGameObject = player.pauseManager.Transform.Parent.SceneObject;
        return player;
    }

    /// <summary>A character that came into the scene while the game runs.</summary>
    public void addNewPlayerSpawned(SceneObject newPlayer)
    {
        // Must be set before setUpPlayers, so that the first arrival already stands as the main
        // character there.
        if (!mainCharacter) mainCharacter = newPlayer;
        currentNumberOfPlayers++;
        newPlayer.Name = "Player " + currentNumberOfPlayers;
        newPlayer.Transform.SetParent(Transform);
        // The search comes before setUpPlayers, which would otherwise pass over the newcomer. It
        // also names the root again by place in the list.
        searchPlayersOnTheLevel(creatingNewPlayers: false, creatingCharactersOnEditor: false);
        setUpPlayers();
        publish();
    }

    /// <summary>Numbers the players by gamepad. Who plays by keyboard alone takes no number and shares the one before.</summary>
    public void setPlayerID(bool creatingCharactersOnEditor)
    {
        // Gamepad, keyboard only, gamepad gives 1, 1, 2. A keyboard player at the head of the list
        // gets 0, as nothing has been counted yet.
        var number = 0;
        foreach (var player in playerList)
        {
            // A player without an input manager counts as one with a gamepad and takes a number.
            if (!player.playerInput || !player.playerInput.useOnlyKeyboard) number++;
            player.playerControllerManager.playerID = number;
            if (player.playerInput) player.playerInput.playerID = number;
        }
        Log.Write("Player IDs configured");
    }

    public void assignMapSystem(bool creatingCharactersOnEditor)
    {
        foreach (var player in playerList)
        {
            // Looked up again for each player, so a scene without a map creator logs the warning
            // once per player.
            var map = SceneObject.FindComponent<mapCreator>();
            if (!map) Log.Warning("WARNING: There is no map creator in the scene, make sure to drag and drop the prefab and configure " +
                "as you need if you want to use the map system");
            else if (player.pauseManager)
                map.addNewPlayer(player.pauseManager.GetComponent<mapSystem>(), player.playerControllerGameObject,
                    creatingCharactersOnEditor);
        }
        Log.Write("Map systems configured");
    }

    // ---- all players at once

    public void setCharactersManagerPauseState(bool state)
    {
        // Companions are left out, and so is a player already in the wanted state, so
        // setMenuPausedState is called just for a real change.
        foreach (var player in playerList)
            if (!player.useByAI && player.pauseManager && player.pauseManager.gamePaused != state)
                player.pauseManager.setMenuPausedState(state);
    }

    public static void checkPanelsActiveOnGamepadOrKeyboard(bool checkKeyboard, int playerID)
    {
        // Takes the first match in the published list. Where a keyboard player shares a number
        // with the one before, the one before is found.
        var player = playerListValue.Find(player => player.playerControllerManager && player.playerControllerManager.playerID == playerID);
        if (player != null && player.playerInput) player.playerInput.checkPanelsActiveOnGamepadOrKeyboard(checkKeyboard);
    }

    /// <summary>Cameras locked on somebody who has just died let go.</summary>
    public void checkIfPlayerIsLookingAtDeadTarget(Transform deadTarget, Transform placeToShoot)
    {
        foreach (var player in playerList)
        {
            var rig = player.playerCameraManager;
            if (!rig || !rig.isPlayerLookingAtTarget()) continue;
            var target = rig.getCurrentTargetToLook();
            // Hit points of the dead one count as well: the target may be the body itself, the
            // place to shoot at, or one of its weak spots. The last test needs deadTarget and is
            // skipped when that is null.
            if (target && (target == deadTarget || target == placeToShoot ||
                deadTarget && applyDamage.checkIfWeakSpotListContainsTransform(deadTarget.SceneObject, target)))
            {
                Log.Write("target found, disabling look at target");
                rig.checkIfPlayerIsLookingAtDeadTarget(false);
                rig.checkEventOnLockOnEnd();
            }
            else
            {
                Log.Write("TARGET NOT FOUND");
            }
        }
    }

    /// <summary>One place for each player, in order; players without one stay.</summary>
    public void setNewPositionToPlayersOnScene(List<Transform> positionList)
    {
        // Zip stops at the shorter list. An empty place still uses up its turn: with A, null, C
        // the first and third players move and the second stays.
        foreach (var (player, place) in playerList.Zip(positionList))
            if (player.playerControllerGameObject && place)
                player.playerControllerGameObject.Transform.SetPositionAndRotation(place.Position, place.Rotation);
    }

    // ---- saving and loading

    public void checkGameInfoToLoad(int lastSaveNumber, string currentSaveDataPath, string extraFileString)
    {
        // Has to come first: with an empty list the loop would load nothing and give no sign of
        // it.
        checkPlayerElementsOnScene();
        foreach (var saves in saveSystems()) saves.checkGameInfoToLoad(lastSaveNumber, currentSaveDataPath, extraFileString);
    }

    public void checkComponentsToInitialize()
    {
        checkPlayerElementsOnScene();
        foreach (var saves in saveSystems()) saves.checkComponentsToInitialize();
    }

    public void saveGameInfoFromEditor(int lastSaveNumber, string infoTypeName, string extraFileString)
    {
        foreach (var saves in saveSystems()) saves.saveGameInfoFromEditor(lastSaveNumber, infoTypeName, extraFileString);
    }

    public void saveGameWhenReturningHomeMenu()
    {
        foreach (var saves in saveSystems()) saves.saveGameWhenReturningHomeMenu();
    }

    /// <summary>
    /// Evaluated while the caller loops, so playerList must not be changed meanwhile: a search
    /// started from inside the loop would make the enumeration throw.
    /// </summary>
    IEnumerable<saveGameSystem> saveSystems() => playerList.Select(static player => player.mainSaveGameSystem).Where(static saves => saves);
}
