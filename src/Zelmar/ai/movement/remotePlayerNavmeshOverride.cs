/*
 * Hands the player's walking over to the level and back. The level-side component finds the
 * player-side one, switches navigation on or off, then gives it a row of waypoints or a single
 * position. The player-side component passes all this to its nav mesh system and remembers the
 * last state it sent.
 */
namespace Zelmar;

/// <summary>On a player: lets the level walk it somewhere.</summary>
public class remotePlayerNavmeshOverride : Component
{
    public playerNavMeshSystem mainPlayerNavMeshSystem;
    /// <summary>
    /// Follows the last state passed through this component; it does not read the nav mesh system
    /// back.
    /// </summary>
    public bool playerNavMeshActive;

    public void setPlayerNavMeshEnabledState(bool state)
    {
        mainPlayerNavMeshSystem.setUsingPlayerNavmeshExternallyState(state);
        mainPlayerNavMeshSystem.setPlayerNavMeshEnabledState(state);
        playerNavMeshActive = state;
    }

    public void enablePlayerNavMeshState() => setPlayerNavMeshEnabledState(true);
    public void disablePlayerNavMeshState() => setPlayerNavMeshEnabledState(false);

    public void setPlayerNavMeshTargetPosition() => setPlayerNavMeshTransformTargetPosition(Transform);

    /// <summary>
    /// Only the position at the time of the call goes on, so a target that moves later needs
    /// another call.
    /// </summary>
    public void setPlayerNavMeshTransformTargetPosition(Transform newTransformPosition) =>
        mainPlayerNavMeshSystem.checkRaycastPositionWithVector3(newTransformPosition.Position);

    public void setPlayerNavMeshWaypointTargetPosition(List<Transform> waypointList) =>
        mainPlayerNavMeshSystem.setNewWaypointList(waypointList);
}

/// <summary>In a level: walks the player to a place, or along a row of them.</summary>
public class remotePlayerNavmeshOverrideSystem : Component
{
    /// <summary>Whether <see cref="setRemoteNavmeshState"/> starts the walk or ends it.</summary>
    public bool activateNavmesh;
    public Transform navmeshTargetTransform;
    public bool useWaypointList;
    public List<Transform> waypointList = new();
    public remotePlayerNavmeshOverride mainRemotePlayerNavmeshOverride;

    public void setRemoteNavmeshState() => setRemoteNavmeshStateExternally(activateNavmesh);

    public void setRemoteNavmeshStateExternally(bool state)
    {
        // Looked up on first use and kept; without one in the scene nothing happens.
        if (!mainRemotePlayerNavmeshOverride) mainRemotePlayerNavmeshOverride = SceneObject.FindComponent<remotePlayerNavmeshOverride>();
        var player = mainRemotePlayerNavmeshOverride;
        if (!player) return;

        player.setPlayerNavMeshEnabledState(state);
        // Ending a waypoint walk hands over null in place of the list, while ending a
        // single-target walk sends no position.
        if (useWaypointList) player.setPlayerNavMeshWaypointTargetPosition(state ? waypointList : null);
        else if (state && navmeshTargetTransform) player.setPlayerNavMeshTransformTargetPosition(navmeshTargetTransform);
    }
}
