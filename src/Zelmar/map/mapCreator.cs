namespace Zelmar;

/// <summary>The map of the scene and the players on it.</summary>
public class mapCreator : Component
{
    public void addNewPlayer(mapSystem newMapSystem, SceneObject newPlayer, bool callingFunctionOnEditor) => NotBuilt.Yet();
}
