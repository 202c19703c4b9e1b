/*
 * A component whose one method only forwards to NotBuilt.Yet.
 */
namespace Zelmar;

public class objectStatsSystem : Component
{
    public void addObjectStatsToMainManager() => NotBuilt.Yet();
}
