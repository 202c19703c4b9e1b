using Game.Screens;

namespace Game.Content;

/// <summary>The scenes in build order: the number of a scene stands in saved games.</summary>
public static class SceneList
{
    public static void Register()
    {
        Scenes.Register(GameplayScene.Name, GameplayScene.Build);
        Scenes.Register(InterfaceSheet.Name, InterfaceSheet.Build);
        Humanoid.ClipSheet.Register();
    }
}
