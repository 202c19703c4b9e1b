namespace Zelmar;

/// <summary>A vehicle's seats: getting in, sitting, getting out.</summary>
public partial class IKDrivingSystem : mainRiderSystem
{
    public void setPlayerToStartGameOnThisVehicle(SceneObject newPlayer) => NotBuilt.Yet();
}
