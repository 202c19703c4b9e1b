namespace Zelmar;

/// <summary>
/// The characters that players control, one entry for each; the first is the main player. The list is made from the
/// characters found in the scene and numbers them in that order.
/// </summary>
public partial class playerCharactersManager : Component
{
    /// <summary>The list of the scene's registry, for callers without one at hand.</summary>
    public static List<playerInfo> playerListValue = new();
    public static int playerListCount;

    public bool searchPlayersAtStart;
    public List<playerInfo> playerList = new();
    /// <summary>The character objects found by the last search.</summary>
    public List<SceneObject> auxPlayerList = new();

    // ---- several players on one screen

    public bool configureLocalMultiplayerCharactersOnAwake;
    public int numberOfPlayersOnAwake;
    public string cameraStateNameOnAwake;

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
    public Vector3 currentCharacterPosition;

    public Vector2 regularReferenceResolution = new(1280, 720);
    public Vector2 splitReferenceResolution = new(2560, 1440);
    public dynamicSplitScreenSystem mainDynamicSplitScreenSystem;

    // ---- one player with several characters

    public bool setCurrentCharacterToControlAndAIAtStart;
    public string currentCharacterToControlName = "Player 1";
    public bool characterToControlAtStartConfigured;
    /// <summary>Seconds between two switches by input.</summary>
    public float delayTimeToChangeBetweenCharacters = 1;
    public float lastTimeCharacterChange;
    public int currentCharacterToControlIndex;
    public playerInfo currentPlayeraInfoActive;
    public playerInfo previousCharacterInfoActive;

    // ---- asking for players

    playerInfo mainPlayer => playerList.Count > 0 ? playerList[0] : null;

    public playerController getMainPlayerController() => mainPlayer?.playerControllerManager;
    public SceneObject getMainPlayerGameObject() => mainPlayer?.playerControllerGameObject;
    public playerCamera getMainPlayerCamera() => mainPlayer?.playerCameraManager;
    public Camera getMainPlayerCameraComponent() => NotBuilt.Yet<Camera>();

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
    public menuPause getPauseManagerFromPlayerByIndex(int index) => index >= 0 && index < playerList.Count ? playerList[index].pauseManager : null;
    public bool isCharacterInList(SceneObject characterToSearch) => characterToSearch && playerList.Exists(player => player.playerControllerGameObject == characterToSearch);
    public bool anyCharacterDead() => NotBuilt.Yet<bool>();

    // ---- making the list

    /// <summary>Makes the list anew when it is empty or a character has gone.</summary>
    public void checkPlayerElementsOnScene()
    {
        if (checkNotNullPlayerElements()) searchPlayersOnTheLevel(false, false);
    }

    /// <summary>True when the list has to be made anew.</summary>
    public bool checkNotNullPlayerElements() => playerList.Count == 0 || playerList.Exists(player => !player.playerControllerGameObject);

    /// <summary>New players are placed in a row beside the first.</summary>
    public void searchPlayersOnTheLevel(bool creatingNewPlayers, bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void updatePlayersInfoOnTheLevel() => searchPlayersOnTheLevel(false, false);
    public void addNewPlayerSpawned(SceneObject newPlayer) => NotBuilt.Yet();
    public void setPlayerID(bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void assignMapSystem(bool creatingCharactersOnEditor) => NotBuilt.Yet();

    // ---- all players at once

    public void setCharactersManagerPauseState(bool state) => NotBuilt.Yet();
    public static void checkPanelsActiveOnGamepadOrKeyboard(bool checkKeyboard, int playerID) => NotBuilt.Yet();
    public void checkIfPlayerIsLookingAtDeadTarget(Transform deadTarget, Transform placeToShoot) => NotBuilt.Yet();
    public void setNewPositionToPlayersOnScene(List<Transform> positionList) => NotBuilt.Yet();

    // ---- saving and loading

    public void checkGameInfoToLoad(int lastSaveNumber, string currentSaveDataPath, string extraFileString) => NotBuilt.Yet();
    public void checkComponentsToInitialize() => NotBuilt.Yet();
    public void saveGameInfoFromEditor(int lastSaveNumber, string infoTypeName, string extraFileString) => NotBuilt.Yet();
    public void saveGameWhenReturningHomeMenu() => NotBuilt.Yet();
}
