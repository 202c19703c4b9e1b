namespace Zelmar;

/// <summary>The groups of HUD elements by name.</summary>
public class showGameInfoHud : Component
{
    public SceneObject getHudElementParent(string parentName) => NotBuilt.Yet<SceneObject>();
}
