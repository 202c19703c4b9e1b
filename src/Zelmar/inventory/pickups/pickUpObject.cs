namespace Zelmar;

/// <summary>A thing lying in the world, to be taken by whoever comes by.</summary>
public partial class pickUpObject : Component
{
    public void getComponents() => NotBuilt.Yet();
    public void checkTriggerInfoByGameObject(SceneObject objectToCheck) => NotBuilt.Yet();
}
