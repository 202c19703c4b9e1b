namespace Zelmar;

/// <summary>Two players on one screen, with a dividing line that turns as they move about each other.</summary>
public class dynamicSplitScreenSystem : Component
{
    public void setDynamicSplitScreenActiveState(bool state, SceneObject newPlayer1, SceneObject newPlayer2,
        bool creatingCharactersOnEditor) => NotBuilt.Yet();
    public void setDynamicSplitScreenActiveState(bool state) => NotBuilt.Yet();
}
