namespace Zelmar;

/// <summary>
/// A gameplay scene's own settings: where its files lie, whether games are saved, and who was playing. It brings the
/// player back to where a save or the last scene left them.
/// </summary>
public partial class gameManager : Component
{
    public string chapterInfo;

    // ---- loading

    public bool loadEnabled;
    /// <summary>The slot to load when the last scene named none; -1 for none.</summary>
    public int saveNumberToLoad = -1;
    public bool loadPlayerPositionEnabled = true;
    public bool loadPlayerPositionOnSceneChangeEnabled = true;
    /// <summary>Deletes every stored setting instead of only those that carry a game into this scene.</summary>
    public bool deleteAllPlayerPrefsOnLoadEnabled;
    /// <summary>The ground that an arriving player is put on.</summary>
    public LayerMask layer;

    // ---- the loading screen

    public bool useLoadScreen;
    public int loadScreenScene = 1;
    public bool useLastSceneIndexAsLoadScreen = true;
    public string sceneToLoadAsyncPrefsName = "SceneToLoadAsync";
    public bool checkLoadingScreenSceneConfigured = true;
    public string loadingScreenSceneName = "Loading Screen Scene";

    // ---- files

    public string versionNumber = "3-01";
    public string fileExtension = ".txt";
    /// <summary>Saves lie below the working folder, not below the persistent data folder.</summary>
    public bool useRelativePath;
    public string saveGameFolderName = "Save";
    public string saveFileName = "Save State";
    public string saveCaptureFolder = "Captures";
    public string saveCaptureFileName = "Photo";
    public string touchControlsPositionFolderName = "Touch Buttons Position";
    public string touchControlsPositionFileName = "Touch Positions";
    public string saveInputFileFolderName = "Input";
    public string saveInputFileName = "Input File";
    public string defaultInputSaveFileName = "Default Input File";
    public int slotBySaveStation;
    /// <summary>A picture with each slot.</summary>
    public bool saveCameraCapture = true;

    public string currentPersistentDataPath;
    public string currentSaveDataPath;

    // ---- the running game

    public bool gamePaused;
    public bool useTouchControls;
    /// <summary>A phone or tablet.</summary>
    public bool touchPlatform;
    /// <summary>Real seconds since the last save, pauses included.</summary>
    public float playTime;
    public int lastSaveNumber = -1;
    /// <summary>The save of that number as it was then: the player may have deleted it since.</summary>
    public saveGameSystem.saveStationInfo lastSave;
    public List<saveGameSystem.saveStationInfo> saveList = new();

    public playerCharactersManager charactersManager;
    public Camera mainCamera;
    public SceneObject mainPlayerGameObject;
    public SceneObject mainPlayerCameraGameObject;
    public playerCamera currentPlayerCamera;
    public RaycastHit hit;

    protected override void OnCreate()
    {
        touchPlatform = touchJoystick.checkTouchPlatform();
        if (touchPlatform) useRelativePath = false;
        checkGameInfoToLoad();
    }

    protected override void OnFrame() => playTime += Time.UnscaledDelta;

    // ---- names and paths

    public string getDataName() => $"{saveFileName} {versionNumber}";
    public string getVersionNumber() => versionNumber;
    public string getFileExtension() => fileExtension;
    public string getSaveCaptureFolder() => saveCaptureFolder;
    public string getSaveCaptureFileName() => saveCaptureFileName;
    public string getTouchControlsPositionFolderName() => touchControlsPositionFolderName;
    public string getTouchControlsPositionFileName() => $"{touchControlsPositionFileName} {versionNumber}";

    /// <summary>The save folder with a slash at its end; it exists afterwards, unless the disk does not allow it.</summary>
    public string getDataPath()
    {
        var folder = useRelativePath ? saveGameFolderName : $"{GameFiles.Folder}/{saveGameFolderName}";
        GameFiles.MakeFolder(folder);
        return folder + "/";
    }

    public void setCurrentPersistentDataPath() => currentPersistentDataPath = GameFiles.Folder;

    // ---- state

    public bool isGamePaused() => gamePaused;
    public void setGamePauseState(bool state) => gamePaused = state;
    public bool isUsingTouchControls() => useTouchControls;
    public void setUseTouchControlsState(bool state) => useTouchControls = state;
    public void setUseTouchControlsStateFromEditor(bool state) => useTouchControls = state;
    public bool isLoadGameEnabled() => loadEnabled;
    public string getChapterName() => chapterInfo;
    public void setNewChapterName(string newName) => chapterInfo = newName;
    public float getPlayTime() => playTime;
    public void setPlayTimeValue(float newValue) => playTime = newValue;
    public List<saveGameSystem.saveStationInfo> getCurrentSaveList() => saveList;
    public void setSaveList(List<saveGameSystem.saveStationInfo> newList) => saveList = newList;

    // ---- the players

    public playerController getMainPlayerController() => charactersManager ? charactersManager.getMainPlayerController() : null;
    public bool anyCharacterDead() => charactersManager && charactersManager.anyCharacterDead();

    public void setCharactersManagerPauseState(bool state)
    {
        if (charactersManager) charactersManager.setCharactersManagerPauseState(state);
    }

    // ---- saves

    /// <summary>What follows a save file's base name.</summary>
    string fileEnding => $" {versionNumber}{fileExtension}";

    /// <summary>Loads the chosen slot into every player, or else gives their parts their first values.</summary>
    public void checkGameInfoToLoad()
    {
        if (loadEnabled && getLastSaveNumber() >= 0)
        {
            currentSaveDataPath = getDataPath();
            if (charactersManager) charactersManager.checkGameInfoToLoad(lastSaveNumber, currentSaveDataPath, fileEnding);
        }
        else if (charactersManager)
        {
            charactersManager.checkComponentsToInitialize();
        }
    }

    /// <summary>The slot that the last scene named, or else this scene's own choice; -1 for none.</summary>
    public int getLastSaveNumber() => lastSaveNumber = Settings.GetInt("saveNumber", Math.Max(-1, saveNumberToLoad));

    public void saveGameInfoFromEditor(string infoTypeName)
    {
        if (loadEnabled && saveNumberToLoad >= 0 && charactersManager)
            charactersManager.saveGameInfoFromEditor(saveNumberToLoad, infoTypeName, fileEnding);
    }

    public void saveGameWhenReturningHomeMenu()
    {
        if (loadEnabled && charactersManager) charactersManager.saveGameWhenReturningHomeMenu();
    }
}
