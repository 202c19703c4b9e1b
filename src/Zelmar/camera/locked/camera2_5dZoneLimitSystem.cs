/*
 * Hands a set of limits, measured from this object's position, to the camera of a player.
 * setCurrentPlayer first finds who views through the given object and remembers him with his
 * camera; the parameterless setCameraLimitOnPlayer then sends the values there. At the start this
 * can run for one player or for a list, after which the last one found is the one remembered.
 */
namespace Zelmar;

/// <summary>The edges of a level, round its own place: beyond them a view from the side or from above doesn't follow.</summary>
public class camera2_5dZoneLimitSystem : Component
{
    public bool useCameraLimit = true;
    public bool useWidthLimit = true;
    public float widthLimitRight, widthLimitLeft;
    public bool useHeightLimit = true;
    public float heightLimitUpper, heightLimitLower;
    public bool useDepthLimit;
    public float depthLimitFront, depthLimitBackward;

    /// <summary>Also moves the camera of a side view to that distance from its plane.</summary>
    public bool setCameraForwardPosition;
    public float cameraForwardPosition;

    public bool startGameWithThisLimit;
    public SceneObject playerForView;
    public bool useMultiplePlayers;
    public List<SceneObject> playerForViewList = new();

    public SceneObject currentPlayer;
    playerCamera playerCameraManager;

    protected override void OnStart()
    {
        if (!startGameWithThisLimit) return;
        foreach (var player in useMultiplePlayers ? playerForViewList : [playerForView]) setCameraLimitOnPlayer(player);
    }

    /// <summary>A player, or the vehicle that one drives.</summary>
    public void setCurrentPlayer(SceneObject newPlayer)
    {
        if (!newPlayer)
        {
            Log.Warning("WARNING: the zone limit system is trying to assign an empty player, make sure the system is properly configured");
            return;
        }
        // With nobody found, as with an empty argument, the earlier player and camera stay
        // remembered.
        var viewer = lockedCameraSystem.viewerIn(newPlayer);
        if (!viewer) return;
        currentPlayer = viewer;
        playerCameraManager = viewer.GetComponent<playerComponentsManager>().mainPlayerCamera;
    }

    public void setCameraLimitOnPlayer(SceneObject newPlayer)
    {
        setCurrentPlayer(newPlayer);
        setCameraLimitOnPlayer();
    }

    public void setConfigurationToPlayer() => setCameraLimitOnPlayer();

    public void setCameraLimitOnPlayer()
    {
        if (!currentPlayer || !playerCameraManager) return;
        // The position goes over as a value, so after this object is moved or a limit changed the
        // call must be made again. It is made with useCameraLimit false too, so that the camera
        // gets that flag as well.
        playerCameraManager.setCameraLimit(useCameraLimit, useWidthLimit, widthLimitRight, widthLimitLeft, useHeightLimit,
            heightLimitUpper, heightLimitLower, Transform.Position, useDepthLimit, depthLimitFront, depthLimitBackward);
        if (setCameraForwardPosition) playerCameraManager.setNewCameraForwardPosition(cameraForwardPosition);
    }
}
