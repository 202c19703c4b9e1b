namespace Zelmar;

/// <summary>Turns a player's map to another plane, for a stretch that is played from the side.</summary>
public class setMapOrientationSystem : Component
{
    public enum mapCameraMovement { XY, XZ, YZ }

    public mapCameraMovement mapCameraMovementType;
    /// <summary>Gives the camera's offset and rotation.</summary>
    public Transform mapOrientationTransform;
    public SceneObject currentPlayer;

    public void setCurrentPlayer(SceneObject newPlayer) => currentPlayer = newPlayer;

    public void setMapOrientation()
    {
        var hub = currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;
        if (hub && hub.mainMapSystem) hub.mainMapSystem.setMapOrientation((int)mapCameraMovementType, mapOrientationTransform);
    }
}
