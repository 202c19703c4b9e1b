/*
 * Accepts a colour request, a source laser and a cube, each ending in NotBuilt.Yet.
 */
namespace Zelmar;

public class laserConnector : laser
{
    public void setColor() => NotBuilt.Yet();
    public void setCurrentLaser(SceneObject newLaser) => NotBuilt.Yet();
    public void setCubeRefractionLaser(SceneObject cube) => NotBuilt.Yet();
}
