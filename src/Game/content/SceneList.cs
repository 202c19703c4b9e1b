namespace Game.Content;

/// <summary>The scenes in build order: the number of a scene stands in saved games.</summary>
public static class SceneList
{
    public static void Register()
    {
        Scenes.Register(GameplayScene.Name, GameplayScene.Build);
        Humanoid.ClipSheet.Register();
    }
}
