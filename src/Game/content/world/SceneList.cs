namespace Game.Content;

/// <summary>The scenes in build order: the number of a scene stands in saved games.</summary>
public static class SceneList
{
    public const string Consent = "Consent", Splash = "Splash", Menu = "Menu", Gameplay = "Gameplay", Loading = "Loading Screen Scene";

    public static void Register()
    {
        GameLayers.Register();
        Scenes.Register(Consent, static () => Scenes.Load(Splash));
        Scenes.Register(Splash, static () => Scenes.Load(Menu));
        Scenes.Register(Menu, static () => Scenes.Load(Gameplay));
        Scenes.Register(Gameplay, GameplayScene.Build);
        Scenes.Register(Loading, static () => Scenes.Load(Gameplay));

        Scenes.RegisterUnnumbered(InterfaceSheet.Name, InterfaceSheet.Build);
        Scenes.RegisterUnnumbered(ClipSheet.Name, ClipSheet.Build);
    }
}
