namespace Zelmar;

/// <summary>Remembers the last checkpoint, and brings the dead back to it.</summary>
public class checkpointSystem : Component
{
    public bool checkpointSystemEnabled = true;

    /// <summary>False where there is no checkpoint to go back to.</summary>
    public bool checkCheckpointStateOnCharacterGetUp(ragdollActivator currentRagdollActivator, SceneObject characterGameObject) =>
        NotBuilt.Yet<bool>();
    public bool isDeathLoadCheckpointRespawnActivee() => NotBuilt.Yet<bool>();
}
