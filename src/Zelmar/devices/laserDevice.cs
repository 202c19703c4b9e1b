/*
 * Holds a beam's connector object and names two kinds of laser.
 */
namespace Zelmar;

public class laserDevice : laser
{
    public enum laserType { simple, refraction }

    public SceneObject laserConnector;
}
