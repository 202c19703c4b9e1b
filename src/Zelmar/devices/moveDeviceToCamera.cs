/*
 * Hands both calls to NotBuilt.Yet, whatever the player or the state.
 */
namespace Zelmar;

public class moveDeviceToCamera : Component
{
    public void setCurrentPlayer(SceneObject player) => NotBuilt.Yet();
    public void moveCamera(bool state) => NotBuilt.Yet();
}
