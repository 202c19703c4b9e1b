namespace Zelmar;

/// <summary>A mount for one rider.</summary>
public class ZLMSimpleRiderSystem : mainRiderSystem
{
    public bool isBeingDriven;

    public void setPlayerToStartGameOnThisVehicle(SceneObject newPlayer) => NotBuilt.Yet();
    public SceneObject getCurrentDriver() => NotBuilt.Yet<SceneObject>();
}
