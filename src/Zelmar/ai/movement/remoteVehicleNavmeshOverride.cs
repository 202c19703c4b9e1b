namespace Zelmar;

/// <summary>Lets the level send a vehicle's AI driver somewhere.</summary>
public class remoteVehicleNavmeshOverride : Component
{
    public bool targetIsFriendly;
    public bool targetIsObject;
    public AINavMesh mainVehicleAINavMesh;
    /// <summary>None: where this component is.</summary>
    public Transform targetTranform;

    public void setVehicleNavMeshTargetPosition()
    {
        if (!targetTranform) targetTranform = Transform;
        mainVehicleAINavMesh.follow(targetTranform);
        mainVehicleAINavMesh.setTargetType(targetIsFriendly, targetIsObject);
    }

    public void removeVehicleNavmeshTarget() => mainVehicleAINavMesh.removeTarget();
}
