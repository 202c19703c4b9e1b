/*
 * Hands each check of a grabbed object to NotBuilt.Yet().
 */
namespace Zelmar;

public class puzzleSystem : Component
{
    public void checkIfObjectGrabbed(SceneObject objectToCheck) => NotBuilt.Yet();
}
