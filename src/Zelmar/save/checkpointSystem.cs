/*
 * Keeps a scene's checkpoints in two parallel lists and the one last reached in
 * currentCheckpointElement. A checkpointElement reports itself through
 * setCurrentCheckpointElement; when a dead character is to get up,
 * checkCheckpointStateOnCharacterGetUp reloads the save, respawns him or lets him rise, as
 * deathLoackCheckpointType says. The building methods must change both lists together, or an index
 * found in one would point to the wrong entry of the other.
 */
namespace Zelmar;

/// <summary>Remembers the last checkpoint, and brings the dead back to it.</summary>
public class checkpointSystem : Component
{
    public bool checkpointSystemEnabled = true;
    /// <summary>Stands in each save that is made here.</summary>
    public int checkpointSceneID;

    // ---- for whoever builds the scene
    public SceneObject checkPointPrefab;
    public LayerMask layerToPlaceNewCheckpoints;
    public Vector3 checkpointsPositionOffset;
    public Vector3 triggerScale;

    public LayerMask layerToRespawn;
    /// <summary>In the same order as their components below.</summary>
    public List<Transform> checkPointList = new();
    public List<checkpointElement> checkPoinElementtList = new();
    public deathLoadCheckpoint deathLoackCheckpointType;

    /// <summary>The last one that the player came through since the scene began.</summary>
    public checkpointElement currentCheckpointElement;

    public enum deathLoadCheckpoint { reloadScene, respawn, none }

    public void setCheckpointSystemEnabledState(bool state) => checkpointSystemEnabled = state;
    public bool isCheckpointSystemEnabled() => checkpointSystemEnabled;
    public bool thereIsLastCheckpoint() => currentCheckpointElement;
    public bool isDeathLoadCheckpointRespawnActivee() => deathLoackCheckpointType == deathLoadCheckpoint.respawn;

    /// <summary>
    /// A transform that isn't in the list gives -1 and leaves the last checkpoint as it was.
    /// </summary>
    public void setCurrentCheckpointElement(Transform currentCheckpoint)
    {
        var index = checkPointList.LastIndexOf(currentCheckpoint);
        if (index >= 0) currentCheckpointElement = checkPoinElementtList[index];
    }

    /// <summary>Switches off the checkpoint at which the player has just begun, or it would save at once.</summary>
    public void disableCheckPoint(int checkpointID)
    {
        // Sets the state of each entry, not just of the one: with ID 3, checkpoints of other IDs
        // are switched on, also where they were off before.
        foreach (var checkpoint in checkPoinElementtList)
            if (checkpoint) checkpoint.SceneObject.SetActive(checkpoint.checkpointID != checkpointID);
    }

    // ---- the dead

    /// <summary>False where there is no checkpoint to go back to: then he gets up where he lies.</summary>
    public bool checkCheckpointStateOnCharacterGetUp(ragdollActivator currentRagdollActivator, SceneObject characterGameObject)
    {
        if (!thereIsLastCheckpoint()) return false;
        switch (deathLoackCheckpointType)
        {
            case deathLoadCheckpoint.reloadScene:
                var hub = characterGameObject ? characterGameObject.GetComponent<playerComponentsManager>() : null;
                var saves = hub ? hub.mainSaveGameSystem : null;
                // A checkpoint can be current with nothing saved, as checkpointElement reports
                // itself even where the hub has no save system. False then leaves the getting up
                // to the caller.
                if (!saves || !saves.isCheckpointSaved()) return false;
                saves.reloadLastCheckpoint();
                break;
            case deathLoadCheckpoint.respawn:
                currentRagdollActivator.quickGetUp();
                respawnPlayer(characterGameObject);
                break;
            case deathLoadCheckpoint.none:
                // He gets up where he lies here too, but the result is true, so the caller knows
                // that it has been seen to.
                currentRagdollActivator.getUp();
                break;
        }
        return true;
    }

    public void respawnPlayer(SceneObject currentPlayer)
    {
        if (!currentCheckpointElement || !currentPlayer) return;
        var spot = currentCheckpointElement.saveTransform ? currentCheckpointElement.saveTransform : currentCheckpointElement.Transform;
        var (place, rotation) = (spot.Position, spot.Rotation);
        // The ray starts above the spot, so that ground level with it is still hit. Where it finds
        // nothing in layerToRespawn, the spot's own position stays.
        if (Physics.Raycast(place + Vector3.Up, Vector3.Down, out var ground, layerMask: layerToRespawn)) place = ground.Point;
        place = standingRoom.near(place, currentPlayer, layerToRespawn);

        var body = currentPlayer.GetComponent<playerController>();
        if (body)
        {
            body.changeScriptState(false);
            body.changeScriptState(true);
            body.setPlayerVelocityToZero();
            body.setLastTimeFalling();
            if (body.getPlayerCameraGameObject() is var rig && rig) rig.Transform.SetPositionAndRotation(place, rotation);
        }
        currentPlayer.Transform.SetPositionAndRotation(place, rotation);
    }

    // ---- building a scene

    /// <summary>A step ahead of the last one.</summary>
    public void addNewCheckpoint()
    {
        if (!checkPointPrefab) return;
        var last = checkPointList.Count > 0 ? checkPointList[^1] : null;
        // The first one stands at this object's own position, a later one a forward vector beyond
        // the last in the list.
        var checkpoint = SceneObject.Instantiate(checkPointPrefab, last ? last.Position + last.Forward : Transform.Position,
            Quaternion.Identity, Transform);
        checkpoint.Name = $"Checkpoint {checkPointList.Count + 1}";
        if (checkpoint.GetComponent<BoxCollider>() is var box && box) box.Size = triggerScale;
        // The count is read before addCheckpoint lengthens the list, so ID and name agree: an
        // empty list gives 1 for both.
        addCheckpoint(checkpoint.GetComponent<checkpointElement>(), checkPointList.Count + 1);
    }

    /// <summary>Enters one that stands in the scene already.</summary>
    public void addCheckpoint(checkpointElement checkpoint, int checkpointID)
    {
        checkpoint.setCheckPointManager(this);
        checkpoint.checkpointID = checkpointID;
        checkPointList.Add(checkpoint.Transform);
        checkPoinElementtList.Add(checkpoint);
    }

    /// <summary>
    /// Takes an index into the lists, not a checkpointID: the first checkpoint added has ID 1 here
    /// but index 0.
    /// </summary>
    public void removeCheckpoint(int checkpointIndex)
    {
        // An entry whose object is already gone still has to leave both lists.
        if (checkPointList[checkpointIndex]) SceneObject.DestroyNow(checkPointList[checkpointIndex].SceneObject);
        checkPointList.RemoveAt(checkpointIndex);
        checkPoinElementtList.RemoveAt(checkpointIndex);
    }

    /// <summary>
    /// Goes from the end, so no remaining entry has to shift.
    /// </summary>
    public void removeAllCheckpoints()
    {
        while (checkPointList.Count > 0) removeCheckpoint(checkPointList.Count - 1);
    }
}
