namespace Zelmar;

/// <summary>An exit to another scene, and the entrance from it. The game is saved on the way.</summary>
public class levelManagerIngame : Component
{
    /// <summary>As an entrance. No other in the scene has it.</summary>
    public int levelManagerID;
    /// <summary>Where whoever comes in stands, and where he stood when he left.</summary>
    public Transform spawPlayerPositionTransform;

    // ---- as an exit

    public bool changeSceneEnabled = true;
    public int sceneNumberToLoad;
    /// <summary>The entrance of that scene.</summary>
    public int levelManagerIDToLoad;
    public bool changeLevelWithDelay;
    /// <summary>Seconds.</summary>
    public float delayToChangeLevel = 0.1f;
    /// <summary>Off: the next scene gets what was last saved.</summary>
    public bool autoSaveGameOnSceneChangeEnabled = true;

    public bool setPlayerManually;
    public SceneObject playerToConfigure;
    public bool searchPlayerByTagIfNotAssigned = true;

    public SceneObject currentPlayer;
    public saveGameSystem currentSaveGameSystem;

    public void setCurrentPlayer(SceneObject newPlayer) => currentPlayer = newPlayer;
    public void setChangeSceneEnabledState(bool state) => changeSceneEnabled = state;

    public void setCurrentPlayerAndActivateChangeOfLevel(SceneObject newPlayer)
    {
        setCurrentPlayer(newPlayer);
        activateChangeOfLevel();
    }

    public void activateChangeOfLevel()
    {
        if (setPlayerManually) currentPlayer = playerToConfigure;
        if (!currentPlayer && searchPlayerByTagIfNotAssigned) currentPlayer = ZLM_Utils.findMainPlayerOnScene();
        var hub = findTraveller();
        currentSaveGameSystem = hub ? hub.mainSaveGameSystem : null;
        if (!currentSaveGameSystem) return;

        currentSaveGameSystem.saveGameCheckpoint(spawPlayerPositionTransform, levelManagerIDToLoad, sceneNumberToLoad,
            overwriteThisCheckpointActive: true, savingGameToChangeScene: true, autoSaveGameOnSceneChangeEnabled);
        if (!changeSceneEnabled) return;
        if (changeLevelWithDelay) StartRoutine(leaveLater());
        else currentSaveGameSystem.activateAutoLoad();
    }

    /// <summary>Or the driver of what came to the exit.</summary>
    playerComponentsManager findTraveller()
    {
        if (!currentPlayer) return null;
        var driver = applyDamage.isVehicle(currentPlayer) ? applyDamage.getVehicleDriver(currentPlayer) : null;
        if (driver) currentPlayer = driver;
        var hub = currentPlayer.GetComponent<playerComponentsManager>();
        return hub && (!driver || hub.mainPlayerController.isPlayerDriving()) ? hub : null;
    }

    IEnumerator leaveLater()
    {
        yield return Wait.Seconds(delayToChangeLevel);
        currentSaveGameSystem.activateAutoLoad();
    }
}
