/*
 * Holds the needed colour; laserConnected leads to NotBuilt.Yet.
 */
namespace Zelmar;

public class laserReceiver : Component
{
    public Color colorNeeded;
    public void laserConnected(Color color) => NotBuilt.Yet();
}
