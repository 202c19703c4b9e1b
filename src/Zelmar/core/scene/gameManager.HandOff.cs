namespace Zelmar;

public partial class gameManager
{
    /// <summary>The stored settings that carry a game from one scene into the next, where they are read once and deleted.</summary>
    static readonly string[] handOffKeys =
    [
        "loadingGame", "saveNumber", "currentSaveStationId",
        "saveStationPositionX", "saveStationPositionY", "saveStationPositionZ",
        "saveStationRotationX", "saveStationRotationY", "saveStationRotationZ",
        "usePlayerCameraOrientation", "playerCameraRotationX", "playerCameraRotationY", "playerCameraRotationZ",
        "playerCameraPivotRotationX",
        "useRaycastToPlacePlayer", "savingGameToChangeScene", "levelManagerIDToLoad",
        "isPlayerDriving", "currentVehicleName", "currentVehicleElementScene", "currentVehicleElementID",
        deleteSoonKey,
    ];

    /// <summary>Set by a save that is to be forgotten although nobody arrives with it.</summary>
    const string deleteSoonKey = "Delete Player Prefs Active";

    /// <summary>Writes down how to go on with this save, and loads its scene.</summary>
    public void getPlayerPrefsInfo(saveGameSystem.saveStationInfo save)
    {
        forgetHandOff();
        setFlag("loadingGame", true);
        Settings.SetInt("saveNumber", save.saveNumber);
        Settings.SetInt("currentSaveStationId", save.id);
        setVector("saveStationPosition", new(save.saveStationPositionX, save.saveStationPositionY, save.saveStationPositionZ));
        setVector("saveStationRotation", new(save.saveStationRotationX, save.saveStationRotationY, save.saveStationRotationZ));
        setFlag("usePlayerCameraOrientation", save.usePlayerCameraOrientation);
        setVector("playerCameraRotation", new(save.playerCameraRotationX, save.playerCameraRotationY, save.playerCameraRotationZ));
        Settings.SetFloat("playerCameraPivotRotationX", save.playerCameraPivotRotationX);
        if (save.useRaycastToPlacePlayer) setFlag("useRaycastToPlacePlayer", true);
        setFlag("savingGameToChangeScene", save.savingGameToChangeScene);
        Settings.SetInt("levelManagerIDToLoad", save.checkpointID);
        setFlag("isPlayerDriving", save.isPlayerDriving);
        if (save.isPlayerDriving)
        {
            Settings.SetString("currentVehicleName", save.currentVehicleName);
            Settings.SetInt("currentVehicleElementScene", save.currentVehicleElementScene);
            Settings.SetInt("currentVehicleElementID", save.currentVehicleElementID);
        }

        ZLM_Utils.loadScene(save.saveStationScene, useLoadScreen, loadScreenScene, sceneToLoadAsyncPrefsName,
            useLastSceneIndexAsLoadScreen, checkLoadingScreenSceneConfigured, loadingScreenSceneName);
    }

    static bool isSet(string key) => Settings.GetInt(key) == 1;
    static void setFlag(string key, bool value) => Settings.SetInt(key, value ? 1 : 0);

    static Vector3 vectorOf(string key) => new(Settings.GetFloat(key + "X"), Settings.GetFloat(key + "Y"), Settings.GetFloat(key + "Z"));

    static void setVector(string key, Vector3 value)
    {
        Settings.SetFloat(key + "X", value.X);
        Settings.SetFloat(key + "Y", value.Y);
        Settings.SetFloat(key + "Z", value.Z);
    }

    // ---- forgetting

    /// <summary>Nothing is carried into the next scene any more.</summary>
    public void deletePlayerPrefsOnLoad()
    {
        if (deleteAllPlayerPrefsOnLoadEnabled) Settings.DeleteAll();
        else forgetHandOff();
    }

    internal static void forgetHandOff()
    {
        foreach (var key in handOffKeys) Settings.Delete(key);
    }

    public void deletePlayerPrefByName(string newName) => Settings.Delete(newName);

    /// <summary>Every stored setting of the game.</summary>
    public void deletePlayerPrefs()
    {
        Settings.DeleteAll();
        Log.Write("Player Prefs Deleted");
    }

    IEnumerator deleteIfAsked()
    {
        yield return Wait.Seconds(0.3f);
        if (isSet(deleteSoonKey)) deletePlayerPrefsOnLoad();
    }
}
