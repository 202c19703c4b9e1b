namespace Zelmar;

/// <summary>Writes a player's game into slots and reads it back.</summary>
public class saveGameSystem : Component
{
    public void checkGameInfoToLoad(int lastSaveNumber, string currentSaveDataPath, string extraFileString) => NotBuilt.Yet();
    public void checkComponentsToInitialize() => NotBuilt.Yet();
    public void saveGameInfoFromEditor(int saveNumberToLoad, string infoTypeName, string extraFileString) => NotBuilt.Yet();
    public void saveGameWhenReturningHomeMenu() => NotBuilt.Yet();

    /// <summary>One slot: where the player was, and in what.</summary>
    public class saveStationInfo
    {
        public int saveNumber;
        /// <summary>Of the save station.</summary>
        public int id;
        public float saveStationPositionX, saveStationPositionY, saveStationPositionZ;
        public float saveStationRotationX, saveStationRotationY, saveStationRotationZ;
        public bool usePlayerCameraOrientation;
        public float playerCameraRotationX, playerCameraRotationY, playerCameraRotationZ;
        public float playerCameraPivotRotationX;
        public bool useRaycastToPlacePlayer;
        public bool savingGameToChangeScene;
        /// <summary>The entrance of the next scene.</summary>
        public int checkpointID;
        public bool isPlayerDriving;
        public string currentVehicleName = "";
        public int currentVehicleElementScene, currentVehicleElementID;
        /// <summary>Its place in the build list.</summary>
        public int saveStationScene;
    }
}
