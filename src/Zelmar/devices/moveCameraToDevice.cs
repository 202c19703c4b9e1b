/*
 * Passes both of its calls on to NotBuilt.Yet without using their arguments.
 */
namespace Zelmar;

public class moveCameraToDevice : Component
{
    public void setCurrentPlayer(SceneObject player) => NotBuilt.Yet();
    public void moveCamera(bool state) => NotBuilt.Yet();
}
