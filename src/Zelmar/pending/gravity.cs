namespace Zelmar;

public partial class puzzleSystem : Component
{
    public void checkIfObjectGrabbed(SceneObject objectToCheck) => NotBuilt.Yet();
}
